/** What the steps of all deductions are laid out with. */
import type { ComponentChildren } from 'preact'
import { classes } from '../../phone/pieces/classes'
import { Icon } from '../../phone/pieces/icon'
import '../../phone/pieces/paper.css'
import './pieces.css'

export const Question = ({ kicker, line, children }: { kicker?: string; line?: string; children: string }) => (
  <>
    {kicker && <p class="reason-kicker">{kicker}</p>}
    <h2>{children}</h2>
    {line && <p class="reason-line">{line}</p>}
  </>
)

/** On a small screen, what appears further down would otherwise go unseen. */
const bringIntoSight = (element: HTMLElement | null) => void element?.scrollIntoView({ block: 'nearest' })

/** A question that comes up once she has answered the one above it. */
export const FollowUp = ({ question, children }: { question: string; children: ComponentChildren }) => (
  <section ref={bringIntoSight}>
    <h3>{question}</h3>
    {children}
  </section>
)

/** With a heading it is something that she has established. */
export const Note = ({ heading, children }: { heading?: string; children: ComponentChildren }) => (
  <p
    class={classes('reason-note', heading && 'confirmed')}
    role={heading ? 'status' : undefined}
    ref={heading ? bringIntoSight : undefined}
  >
    {heading && <strong>{heading}</strong>}
    {children}
  </p>
)

/** What a step has proved, or the contradiction that it has found. */
export const Result = ({
  heading,
  lines,
  clash,
}: {
  heading?: string
  lines: ComponentChildren[]
  clash?: boolean
}) => (
  <section class={classes('reason-result', clash && 'clash')} role="status" ref={bringIntoSight}>
    {heading && <h3>{heading}</h3>}
    {lines.map((line, index) => (
      <p key={index}>{line}</p>
    ))}
  </section>
)

export const Thoughts = ({ lines }: { lines: string[] }) => (
  <div class="reason-thoughts">
    {lines.map((line) => (
      <p key={line}>{line}</p>
    ))}
  </div>
)

interface OptionsProps {
  options: (readonly [id: string, label: string])[]
  picked: string | null
  lettered?: true
  onPick(id: string): void
}

export const Options = ({ options, picked, lettered, onPick }: OptionsProps) => (
  <div class="reason-options">
    {options.map(([id, label], index) => (
      <button key={id} type="button" aria-pressed={id === picked} onClick={() => onPick(id)}>
        {lettered && <b>{'ABCD'[index]}</b>}
        {label}
        <Icon name="check" />
      </button>
    ))}
  </div>
)

interface SlotProps {
  /** What she has put into it. */
  word?: ComponentChildren
  placeholder: string
  /** The next word goes here. */
  selected?: boolean
  /** How the sentence goes on. A mark that comes first stays with the gap, so no line begins with it. */
  after?: string
  onClick(): void
}

/** A gap in a sentence. */
export function Slot({ word, placeholder, selected, after = '', onClick }: SlotProps) {
  const [mark = ''] = /^[，。]/.exec(after) ?? []
  return (
    <>
      <span class="reason-gap">
        <button
          type="button"
          class={classes('reason-slot', !!word && 'filled')}
          aria-pressed={selected}
          ref={selected ? bringIntoSight : undefined}
          onClick={() => onClick()}
        >
          {word || placeholder}
        </button>
        {mark}
      </span>
      {after.slice(mark.length)}
    </>
  )
}
