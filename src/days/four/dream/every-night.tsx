/** The end of one who has stayed: 林晴 asks what she asks every night, and only one of the two answers still works. */
import { withPlayerName } from '../../../phone/owner'
import { Avatar } from '../../../phone/pieces/avatar'
import { TapAnywhere } from '../../../phone/pieces/black'
import { classes } from '../../../phone/pieces/classes'
import { Icon } from '../../../phone/pieces/icon'
import { deathPage } from '../../../story/endings/death-page'
import { returnToTitle } from '../../../story/run'
import { type Answers, amend } from '../../../story/segment'
import { EVERY_NIGHT } from './dream.script'
import type { DreamEndingRecord as Dream } from './record'
import './every-night.css'

const CHARACTER_MS = 100

type Message = NonNullable<Dream['stayMessage']>

/**
 * Spreading splits by code point, so a character in the name that takes two code units is not cut
 * in half. Both the beat and the view count this list, which keeps the typing and its end in step.
 */
const question = () => [...withPlayerName(EVERY_NIGHT.question)]

/**
 * Called by arrive whenever 'stay-message' begins, so the question starts from its first character
 * with no answer sent. The ending 020 is recorded here and not when she offered to stay.
 */
export const beginTheQuestion = (dream: Dream) =>
  amend(dream, { endingId: '020', stayMessage: { elapsed: 0, sent: false, due: 0 } })

export const everyNight: Answers<Dream> = {
  beat({ phase, stayMessage: message }, elapsed) {
    // The same beat is called in every phase of the sleep, and the message stays in the record
    // after its phase is over, so both are tested.
    if (phase !== 'stay-message' || !message) return
    // A question of 20 characters takes 2000 ms. At 1950 a beat of 120 is cut to 2000, and from
    // then on the record is left untouched.
    const whole = question().length * CHARACTER_MS
    if (message.elapsed < whole) amend(message, { elapsed: Math.min(whole, message.elapsed + elapsed) })
  },
  scene(dream) {
    // Tested before the message, which still exists in this phase. The other phases get nothing
    // from here and leave the screen to the dream's own covers.
    if (dream.phase === 'hidden-ending') return deathPage(EVERY_NIGHT.ending, returnToTitle)
    if (dream.phase !== 'stay-message' || !dream.stayMessage) return
    const end = () => amend(dream, { phase: 'hidden-ending' })
    return { key: 'every-night', view: <Question message={dream.stayMessage} onEnd={end} /> }
  },
}

/**
 * Time is not kept here: beat advances the elapsed count in the record and this only draws it.
 * Sending the first answer shows it, disables both buttons and puts up the tap that calls onEnd;
 * the other answer changes nothing, so there is one way out. The unseen paragraph holds the whole
 * question for screen readers, and the half-typed copy is hidden from them.
 */
function Question({ message, onEnd }: { message: Message; onEnd(): void }) {
  const characters = question()
  // Whole characters only: 250 ms shows two, and the third appears at 300.
  const typed = Math.floor(message.elapsed / CHARACTER_MS)
  const isWhole = typed >= characters.length
  // The buttons work between the last character and the sent answer, not before and not after.
  const isAsked = isWhole && !message.sent
  return (
    <section class="every-night">
      <Icon name="heart" />
      <div class="hers">
        <Avatar id="linqing" />
        <div>
          <small>林晴</small>
          <p class="unseen" role="status">
            {characters.join('')}
          </p>
          <p aria-hidden="true">
            <span class={classes(!isWhole && 'being-typed')}>{characters.slice(0, typed).join('')}</span>
            <span class="untyped">{characters.slice(typed).join('')}</span>
          </p>
        </div>
      </div>
      <div class="promised" aria-live="polite">
        {message.sent && (
          <>
            <p>
              {EVERY_NIGHT.stay}
              <Icon name="heart" />
            </p>
            <Avatar id="me" />
          </>
        )}
      </div>
      <fieldset class={classes(isAsked && 'offered')} data-decides aria-label="剧情回复">
        <button type="button" disabled={!isAsked} onClick={() => amend(message, { sent: true })}>
          {EVERY_NIGHT.stay}
          <Icon name="heart" />
        </button>
        {/* It can be pressed as often as she likes. */}
        <button type="button" disabled={!isAsked}>
          {EVERY_NIGHT.leave}
          <Icon name="heart" />
        </button>
      </fieldset>
      {message.sent && <TapAnywhere label="继续" from={0} onTap={onEnd} />}
    </section>
  )
}
