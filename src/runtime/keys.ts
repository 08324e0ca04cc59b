/** The keys of the browser's store that belong to the game. */

export const MAIN_SAVE = 'nerrowin-v1'
export const TEST_SAVE = 'nerrowin-day1-test'

export const isTestRun = () => new URLSearchParams(location.search).get('dev') === '1'

/** The key of the saved game; a test run plays on a save of its own. */
export const saveKey = (): string => (isTestRun() ? TEST_SAVE : MAIN_SAVE)

/** Every value of the game as it is stored, in the store's order. */
export function ownStoredValues(): [key: string, stored: string][] {
  return Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '')
    .filter((key) => key.startsWith('nerrowin-') || key.startsWith('quillmere-'))
    .map((key) => [key, localStorage.getItem(key) ?? ''])
}

/** Frees a key from a value that can't be read. The value stays as it is, under a key that is never written again. */
export function putAside(key: string) {
  const form = localStorage.getItem(key)
  if (form === null) return
  let place = `${key}-unreadable`
  while ((localStorage.getItem(place) ?? form) !== form) place += '+'
  localStorage.setItem(place, form)
  localStorage.removeItem(key)
}
