/** What a browser has and the simulated document lacks. */
import type { Store } from './page'

/** The characters that Chromium's local storage holds, keys included. */
export const STORE_ROOM = 5 * 2 ** 20

export function storageOver(store: Store): Storage {
  return {
    get length() {
      return store.size
    },
    key: (index) => [...store.keys()][index] ?? null,
    getItem: (key) => store.get(key) ?? null,
    setItem(key, value) {
      let used = key.length + value.length
      for (const [other, stored] of store) if (other !== key) used += other.length + stored.length
      if (used > STORE_ROOM) throw new DOMException('The store is full', 'QuotaExceededError')
      store.set(key, value)
    },
    removeItem: (key) => void store.delete(key),
    clear: () => store.clear(),
  }
}

/** Mulberry32. */
export function seededRandom(seed: number): () => number {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Without layout nothing comes into view by itself; everything does when the player scrolls to the end. */
export function intersections() {
  const reveals = new Set<() => void>()

  function IntersectionObserver(callback: (entries: Partial<IntersectionObserverEntry>[], observer: object) => void) {
    const targets = new Set<Element>()
    const reveal = () => {
      const shown = [...targets].filter((target) => target.isConnected)
      const entries = shown.map((target) => ({ target, isIntersecting: true, intersectionRatio: 1 }))
      if (entries.length > 0) callback(entries, observer)
    }
    const observer = {
      observe(target: Element) {
        targets.add(target)
        reveals.add(reveal)
      },
      unobserve: (target: Element) => targets.delete(target),
      disconnect() {
        targets.clear()
        reveals.delete(reveal)
      },
    }
    return observer
  }

  function revealAll() {
    for (const reveal of [...reveals]) reveal()
  }

  return { IntersectionObserver, revealAll }
}
