/** A full-screen scene is a graph of steps. Moving through it is pure, so a scene can be replayed without a screen. */
import type { Speaker } from '../../cast/people'
import type { InteractionSound } from '../../phone/sounds'
import type { Choice } from '../choices'
import { cgSentencePages, cgText } from './text'

export interface Picture {
  src: string
  alt: string
}

export type Look = 'blurred' | 'shaking' | 'dark'

export interface CgDialogueRow {
  text: string
  /** Nobody, for narration. */
  speaker?: Speaker
  sfx?: InteractionSound
  /** From this row on. */
  picture?: Picture
  look?: Look
}

export interface Step<Phase, Cue> {
  picture?: Picture
  look?: Look
  rows?: (string | CgDialogueRow)[]
  /** After the rows it ends in one of three ways: she chooses, time passes, or its panel says so. Else at once. */
  choice?: Choice<Phase, Cue>
  /** What stands under the choice, when it is not the last page. */
  prompt?: string
  lasts?: number
  waitsForPanel?: true
  /** The title of a day or an hour, on a picture that grows dark. */
  card?: string
  /** As it ends. */
  cue?: Cue
  next?: Phase
}

export type Steps<Phase extends string, Cue extends string = never> = { [Name in Phase]?: Step<Phase, Cue> }

export interface Place<Phase> {
  step: Phase
  row: number
  page: number
  /** She has tapped this row, which is hers. */
  replied: boolean
}

export interface Page {
  text: string
  speaker?: Speaker
}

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

const rowsOf = (step?: Step<unknown, unknown>): CgDialogueRow[] =>
  (step?.rows ?? []).map((row) => (typeof row === 'string' ? { text: row } : row))

const pagesOf = ({ text, speaker }: CgDialogueRow): Page[] =>
  cgSentencePages(text).map((page) => ({ text: cgText(page, speaker), speaker }))

const lastPageOf = (row?: CgDialogueRow) => row && pagesOf(row).pop()

export function momentAt(step: Step<unknown, unknown>, place: Place<unknown>): Moment {
  const rows = rowsOf(step)
  const [row, previous] = [rows[place.row], rows[Math.min(place.row, rows.length) - 1]]
  const picture = rows.slice(0, place.row + 1).reduce((shown, { picture }) => picture ?? shown, step.picture)
  const seen = { picture, look: row?.look ?? step.look }
  if (!row) {
    if (!step.choice) return { ...seen, waitsFor: step.waitsForPanel ? 'panel' : 'time' }
    return { ...seen, waitsFor: 'choice', page: lastPageOf(step.prompt ? { text: step.prompt } : previous) }
  }
  if (row.speaker === 'me' && previous?.speaker !== 'me' && !place.replied) {
    return { ...seen, waitsFor: 'reply', page: lastPageOf(previous), reply: cgText(row.text, 'me') }
  }
  const pages = pagesOf(row)
  return { ...seen, waitsFor: 'tap', page: pages[Math.min(place.page, pages.length - 1)], sfx: row.sfx }
}

/** Gives a place what it waits for, and tells where that leads. `option` answers a choice. */
export function moveOn<Phase extends string, Cue extends string>(
  steps: Steps<Phase, Cue>,
  place: Place<Phase>,
  option = 0,
): { place: Place<Phase>; cues: Cue[] } {
  const step: Step<Phase, Cue> | undefined = steps[place.step]
  if (!step) return { place, cues: [] }
  const { waitsFor } = momentAt(step, place)
  if (waitsFor === 'reply') return { place: { ...place, replied: true }, cues: [] }
  if (waitsFor === 'tap') {
    const rows = rowsOf(step)
    const pages = pagesOf(rows[place.row] ?? { text: '' })
    if (place.page + 1 < pages.length) return { place: { ...place, page: place.page + 1 }, cues: [] }
    const goesOn = place.row + 1 < rows.length || step.choice || step.lasts || step.waitsForPanel
    if (goesOn) return { place: { ...place, row: place.row + 1, page: 0, replied: false }, cues: [] }
  }
  const chosen = step.choice?.options[option]
  // The words she has just chosen are not asked of her again when the next step opens with them.
  const next = { step: chosen?.next ?? step.next ?? place.step, row: 0, page: 0, replied: chosen !== undefined }
  return { place: next, cues: [chosen?.cue, step.cue].flatMap((cue) => cue ?? []) }
}
