/** A full-screen scene is a graph of steps. Moving through it is pure, so a scene can be replayed without a screen. */
import type { Speaker } from '../../cast/people'
import type { InteractionSound } from '../../phone/sounds'
import type { Checkpoint } from '../checkpoints'
import type { Choice, Option, Value } from '../choices'
import { cgSentencePages, cgText } from './text'

export interface Picture {
  src: string
  alt: string
}

export type Look = 'blurred' | 'shaking' | 'dark' | 'light'

export interface CgDialogueRow {
  text: string
  /** Nobody, for narration. */
  speaker?: Speaker
  sfx?: InteractionSound
  /** It is said without the small sound of a voice. */
  silentBlip?: true
  /** It holds words that she has typed. They stay as she wrote them, and she is not asked to say them again. */
  literal?: true
  /** From this row on. */
  picture?: Picture
  look?: Look
}

/** What may differ from game to game is written as a function of the segment's record. */
type Either<Kept, Thing> = Thing | ((record: Kept) => Thing)

export interface Step<Phase, Cue, Kept = unknown> {
  picture?: Either<Kept, Picture>
  look?: Look
  rows?: Either<Kept, (string | CgDialogueRow)[]>
  /** After the rows it ends in one of three ways: she chooses, time passes, or its panel says so. Else at once. */
  choice?: Pick<Choice<Phase, Cue>, 'decision'> & {
    options: Either<Kept, Option<Phase, Cue>[]>
    /** One that differs from game to game is listed by the segment. */
    checkpoint?: Either<Kept, Checkpoint | undefined>
  }
  /** What stands under the choice, when it is not the last page. */
  prompt?: Either<Kept, string | CgDialogueRow>
  /** Nobody has asked: the picture alone stands behind the choice. */
  unasked?: true
  lasts?: number
  waitsForPanel?: true
  /** The title of a day or an hour, on a picture that grows dark. */
  card?: string
  /** As it ends. */
  cue?: Cue
  value?: Value
  does?(): void
  next?: Either<Kept, Phase>
}

export type Steps<Phase extends string, Cue extends string = never, Kept = unknown> = {
  [Name in Phase]?: Step<Phase, Cue, Kept>
}

/** A step as it is in one game. */
export interface SettledStep<Phase = unknown, Cue = unknown>
  extends Omit<Step<Phase, Cue>, 'picture' | 'rows' | 'choice' | 'prompt' | 'next'> {
  choice?: Choice<Phase, Cue>
  picture?: Picture
  rows: CgDialogueRow[]
  prompt?: CgDialogueRow
  next?: Phase
}

/** Within a step. */
export interface Place {
  row: number
  page: number
  /** She has tapped this row, which is hers. */
  replied: boolean
}

export type Page = Pick<CgDialogueRow, 'text' | 'speaker' | 'silentBlip' | 'literal'>

/** What a place shows, and what it waits for. */
export interface Moment {
  waitsFor: 'tap' | 'reply' | 'choice' | 'time' | 'panel'
  picture?: Picture
  look?: Look
  page?: Page
  /** Her line, before she has said it. */
  reply?: string
  sfx?: InteractionSound
}

export const speaks = (speaker: Speaker, text: string, marks?: Omit<CgDialogueRow, 'text'>): CgDialogueRow => ({
  speaker,
  text,
  ...marks,
})

const asRow = (row: string | CgDialogueRow): CgDialogueRow => (typeof row === 'string' ? { text: row } : row)

export function settled<Phase, Cue, Kept>(step: Step<Phase, Cue, Kept>, record: Kept): SettledStep<Phase, Cue> {
  const pick = <Thing>(given: Either<Kept, Thing>) =>
    typeof given === 'function' ? (given as (record: Kept) => Thing)(record) : given
  const prompt = step.prompt && asRow(pick(step.prompt))
  return {
    ...step,
    picture: pick(step.picture),
    rows: pick(step.rows ?? []).map(asRow),
    choice: step.choice && {
      ...step.choice,
      options: pick(step.choice.options),
      checkpoint: pick(step.choice.checkpoint),
    },
    prompt: prompt || undefined,
    next: pick(step.next),
  }
}

export const picturesOf = (step?: SettledStep): string[] =>
  [step, ...(step?.rows ?? [])].flatMap((shown) => shown?.picture?.src ?? [])

const pagesOf = ({ text, speaker, silentBlip, literal }: CgDialogueRow): Page[] =>
  literal
    ? [{ text, speaker, literal }]
    : cgSentencePages(text).map((page) => ({ text: cgText(page, speaker), speaker, silentBlip }))

const lastPageOf = (row?: CgDialogueRow) => row && pagesOf(row).pop()

/** Until a step has said something itself, the last words of the one `before` it stay under her answers. */
export function momentAt(step: SettledStep, place: Place, before?: SettledStep): Moment {
  const { rows } = step
  const [row, previous] = [rows[place.row], rows[Math.min(place.row, rows.length) - 1]]
  const lastWords = previous ?? before?.rows[before.rows.length - 1]
  const picture = rows.slice(0, place.row + 1).reduce((shown, { picture }) => picture ?? shown, step.picture)
  const seen = { picture, look: row?.look ?? step.look }
  if (!row) {
    if (!step.choice) return { ...seen, waitsFor: step.waitsForPanel ? 'panel' : 'time' }
    return { ...seen, waitsFor: 'choice', page: lastPageOf(step.prompt ?? lastWords) }
  }
  if (row.speaker === 'me' && previous?.speaker !== 'me' && !place.replied && !row.literal) {
    return { ...seen, waitsFor: 'reply', page: lastPageOf(lastWords), reply: cgText(row.text, 'me') }
  }
  const pages = pagesOf(row)
  return { ...seen, waitsFor: 'tap', page: pages[Math.min(place.page, pages.length - 1)], sfx: row.sfx }
}

/** Where a place leads once it has what it waits for; nowhere, when that ends the step. */
export function placeAfter(step: SettledStep, place: Place): Place | undefined {
  const row = step.rows[place.row]
  if (!row) return
  if (momentAt(step, place).waitsFor === 'reply') return { ...place, replied: true }
  if (place.page + 1 < pagesOf(row).length) return { ...place, page: place.page + 1 }
  const goesOn = place.row + 1 < step.rows.length || step.choice || step.lasts || step.waitsForPanel
  return goesOn ? { row: place.row + 1, page: 0, replied: false } : undefined
}
