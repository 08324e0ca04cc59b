/** The card that asks whether to skip, and then tells how far the skipping has come. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect, useRef } from 'preact/hooks'
import { Button } from '../../phone/pieces/button'
import { useFocusWithin } from '../../phone/pieces/hooks'
import { Icon } from '../../phone/pieces/icon'
import { ProgressLine } from '../../phone/pieces/progress-line'
import './card.css'

/**
 * Draws one modal card in two states. Offer puts the choice to skip or decline on it, and Progress
 * shows a share as a bar and a number; both hand their texts to Card, which builds the dialog and
 * sees to the focus. The share comes from the caller, and nothing is counted here.
 */
interface Words {
  heading: string
  description: string
}

export interface ReplayTexts {
  offer: Words & { skip: string; decline: string }
  /** `bar` names the progress bar. */
  running: Words & { bar: string }
}

export const Offer = ({ texts: { offer }, skip, decline }: { texts: ReplayTexts; skip(): void; decline(): void }) => (
  <Card {...offer}>
    <div class="replay-options" data-decides>
      <Button onClick={skip}>
        <Icon name="forward" />
        {offer.skip}
      </Button>
      <Button quiet onClick={decline}>
        {offer.decline}
      </Button>
    </div>
  </Card>
)

export function Progress({ texts: { running }, share }: { texts: ReplayTexts; share: number }) {
  // The share is expected between 0 and 1. Rounding down keeps 0.999 at 99%, so 100% waits for the
  // very end.
  const percent = Math.floor(share * 100)
  return (
    <Card {...running} busy>
      <ProgressLine label={running.bar} value={percent} max={100} />
      <p class="percent">{`${percent}%`}</p>
    </Card>
  )
}

function Card({ heading, description, busy, children }: Words & { busy?: true; children: ComponentChildren }) {
  const card = useRef<HTMLElement>(null)
  useFocusWithin(card, heading)
  // A busy card holds no button, so the section takes the focus itself, which its tabIndex of -1
  // allows. Only a change of busy repeats this, not each new percentage.
  useLayoutEffect(() => {
    if (busy) card.current?.focus({ preventScroll: true })
  }, [busy])
  return (
    <div class="overlay centred replay-layer">
      <section
        class="replay"
        role="dialog"
        aria-modal="true"
        aria-label={heading}
        aria-describedby="replay-description"
        aria-busy={busy}
        ref={card}
        tabIndex={-1}
      >
        <h2>{heading}</h2>
        <p id="replay-description">{description}</p>
        {children}
      </section>
    </div>
  )
}
