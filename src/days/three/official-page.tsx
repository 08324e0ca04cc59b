/** The frame that the application and the review share: words above, and the way on under her thumb. */
import type { ComponentChildren } from 'preact'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { useFocus } from '../../phone/pieces/hooks'
import '../../dorm/official-page.css'
import './application/application.css'

interface Props {
  class?: string
  children: ComponentChildren
}

export const OfficialPage = ({ footer, children, ...rest }: Props & { footer?: ComponentChildren }) => (
  <section class={classes('official application cold', rest.class)}>
    <div class="scroll">{children}</div>
    {footer && <footer>{footer}</footer>}
  </section>
)

/** The button that led here is gone with its page, so keyboard and screen reader go on from the heading. */
export function Heading(props: Props) {
  const heading = useFocus<HTMLHeadingElement>()
  return <h1 ref={heading} tabIndex={-1} {...props} />
}

interface InstructionsProps {
  title: string
  notes: string[]
  label: string
  accept(): void
}

export function Instructions({ title, notes, label, accept }: InstructionsProps) {
  const footer = (
    <Button confirms onClick={accept}>
      {label}
    </Button>
  )
  return (
    <OfficialPage footer={footer}>
      <Heading>{title}</Heading>
      <ol>
        {notes.map((note) => (
          <li key={note}>{note}</li>
        ))}
      </ol>
    </OfficialPage>
  )
}
