/** What a page remembers between two visits but the game does not save: a tab, a search, a scroll position. */
import type { PhoneRecord } from './records'
import { persist, phone, redraw } from './session'

/** Each phone has its own, and a new or restored game starts afresh. Call `redraw` after changing it. */
export function browsing<Memory extends object>(fresh: () => Memory): () => Memory {
  const memories = new WeakMap<PhoneRecord, Memory>()
  return () => {
    const memory = memories.get(phone) ?? fresh()
    memories.set(phone, memory)
    return memory
  }
}

/** Where she has left her apps. A phone whose record has these fields keeps them with the game. */
export interface Bookmarks {
  forumCategory: string
  /** The ids of the comments whose answers she has unfolded. */
  expanded: string[]
  shopCategory: string
  shopQuery: string
  calendarMonth: string
  calendarSelected: string
}

const passing = browsing((): Partial<Bookmarks> => ({}))

export const keepsBookmarks = () => 'forumCategory' in phone

export const bookmarks = () => (keepsBookmarks() ? phone : passing()) as Partial<Bookmarks>

export function setBookmarks(change: Partial<Bookmarks>) {
  Object.assign(bookmarks(), change)
  if (keepsBookmarks()) persist()
  else redraw()
}
