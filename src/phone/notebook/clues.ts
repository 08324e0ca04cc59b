/** What she has found out. The story notes a clue once, and the phone says so, one clue after the other. */
import { browsing } from '../browsing'
import type { MessageRecord } from '../chats/records'
import { persist, phone } from '../session'
import { NOTEBOOK_STORY_EVIDENCE } from './evidence.script'

export interface NotebookClue {
  id: string
  title: string
  text: string
  date?: string
  time?: string
  /** The outcome of the investigation that brought it. */
  result?: string
}

declare module '../records' {
  interface PhoneStory {
    /** The clues that she has taken from chats. */
    notebookClues?: NotebookClue[]
  }
}

const lists: (() => readonly NotebookClue[] | undefined)[] = []

/** The clues that wait to be announced; the first is on the screen. */
export const unannounced = browsing((): NotebookClue[] => [])

/** Makes a list in one of the story's records a part of the notebook. */
export function addClueList(list: (typeof lists)[number]) {
  lists.push(list)
}

/** A clue without a date of its own is of this moment. False when the list holds it already. */
export function addNotebookClue<Clue extends NotebookClue>(clue: Clue, list: Clue[]): boolean {
  if (list.some(({ id }) => id === clue.id)) return false
  list.push({ ...clue, date: clue.date ?? phone.system.date, time: clue.time ?? phone.system.time })
  unannounced().push(clue)
  persist()
  return true
}

/** The oldest first. A clue that stands in several lists keeps its first place and takes its last wording. */
export function notebookCollectedClues(): NotebookClue[] {
  const all = [...lists.flatMap((list) => list() ?? []), ...(phone.story.notebookClues ?? [])]
  const when = ({ date = '', time = '' }: NotebookClue) => `${date} ${time}`
  const merged = [...new Map(all.map((clue) => [clue.id, clue])).values()]
  return merged.sort((a, b) => Number(when(a) > when(b)) - Number(when(a) < when(b)))
}

/** Notes the clue that a line gives away, if it is such a line. */
export function collectEvidence(chat: string, { id, gameDate: date, time }: MessageRecord) {
  const evidence = NOTEBOOK_STORY_EVIDENCE.find((row) => row.chat === chat && row.message === id)
  if (!evidence) return
  phone.story.notebookClues ??= []
  addNotebookClue({ ...evidence.clue, date, time }, phone.story.notebookClues)
}

export function dropClueNotices() {
  unannounced().length = 0
}
