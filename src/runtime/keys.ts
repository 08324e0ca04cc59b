/** The keys of the browser's store that belong to the game. */

export const MAIN_SAVE = 'nerrowin-v1'
export const TEST_SAVE = 'nerrowin-day1-test'

export const isTestRun = () => new URLSearchParams(location.search).get('dev') === '1'

/** The key of the saved game; a test run plays on a save of its own. */
export const saveKey = (): string => (isTestRun() ? TEST_SAVE : MAIN_SAVE)

const ownKeys = () =>
  Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '').filter((key) =>
    /^(nerrowin|quillmere)-/i.test(key),
  )

/** Every value of the game as it is stored, in the store's order. */
export const ownStoredValues = (): [key: string, stored: string][] =>
  ownKeys().map((key) => [key, localStorage.getItem(key) ?? ''])

/**
 * Frees a key from a value that can't be read. The value stays as it is, under the key in capitals, which is never written
 * again. It is moved, and to a name that is no longer, because a full store has no room for one character more.
 */
export function putAside(key: string) {
  const form = localStorage.getItem(key)
  if (form === null) return
  let place = key.toUpperCase()
  while ((localStorage.getItem(place) ?? form) !== form) place += '+'
  localStorage.removeItem(key)
  try {
    localStorage.setItem(place, form)
  } catch (error) {
    localStorage.setItem(key, form)
    throw error
  }
}

/** False when there was nothing put aside. */
export function dropWhatWasPutAside(): boolean {
  const places = ownKeys().filter((key) => key === key.toUpperCase())
  for (const place of places) localStorage.removeItem(place)
  return places.length > 0
}
