/** What the school's questionnaires are made of: a black page, a question, a line that types itself. */
import type { ComponentChildren } from 'preact'
import { classes } from '../../phone/pieces/classes'
import { useDeadline, useFocus } from '../../phone/pieces/hooks'
import { Summons } from '../../phone/pieces/summons'
import { now } from '../../runtime/clock'
import './survey.css'

/** As long as `.question.leaving` takes to go. */
export const QUESTION_FADE_MS = 450
export const TYPING_MS = 110

export const SurveyNotice = ({ look }: { look(): void }) => <Summons text="你有一份必须完成的问卷" look={look} />

interface PageProps {
  progress?: string
  class?: string
  children?: ComponentChildren
}

export const SurveyPage = ({ progress, children, ...rest }: PageProps) => (
  <section class={classes('survey cold', rest.class)}>
    {progress && <small>{progress}</small>}
    {children}
  </section>
)

interface QuestionProps {
  text: string
  options: readonly string[]
  /** Without it the options can't be tapped. */
  answer?(option: number): void
  taken?: number
  leaving?: boolean
  class?: string
  children?: ComponentChildren
}

export function Question({ text, options, answer, taken, leaving, children, ...rest }: QuestionProps) {
  // The heading takes the focus, not an option: the key that gave the last answer must not give this one.
  const heading = useFocus<HTMLHeadingElement>(text)
  return (
    <div class={classes('question', rest.class, leaving && 'leaving')}>
      <h1 ref={heading} tabIndex={-1}>
        {text}
      </h1>
      {options.map((label, option) => (
        <button
          key={`${text} ${option}`}
          type="button"
          class={classes(option === taken && 'taken')}
          data-decides
          disabled={!answer}
          onClick={() => answer?.(option)}
        >
          {label}
        </button>
      ))}
      {children}
    </div>
  )
}

/** How many strokes have fallen since a moment, up to the last. The component is drawn again with each. */
export function useStrokes(since: number, strokeMs: number, last: number): number {
  const momentOf = (stroke: number) => since + Math.round(stroke * strokeMs)
  const time = now()
  let strokes = 0
  while (strokes < last && time >= momentOf(strokes + 1)) strokes += 1
  useDeadline(strokes < last ? momentOf(strokes + 1) : 0, time)
  return strokes
}

/** It counts from a moment of the record, so a reload finds it as far as it was. A screen reader hears it whole. */
export function Typed({ text, since, pace = TYPING_MS }: { text: string; since: number; pace?: number }) {
  const characters = [...text]
  const shown = useStrokes(since, pace, characters.length)
  return (
    <>
      <span class="unseen">{text}</span>
      <span class="caret" aria-hidden="true">
        {characters.slice(0, shown).join('')}
      </span>
    </>
  )
}
