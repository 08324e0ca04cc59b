/** What a page remembers between two visits but the game does not save: a tab, a search, a scroll position. */
import type { PhoneRecord } from './records'
import { phone } from './session'

/** Each phone has its own, and a new or restored game starts afresh. Call `redraw` after changing it. */
export function browsing<Memory extends object>(fresh: () => Memory): () => Memory {
  const memories = new WeakMap<PhoneRecord, Memory>()
  return () => {
    const memory = memories.get(phone) ?? fresh()
    memories.set(phone, memory)
    return memory
  }
}
