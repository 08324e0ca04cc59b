/** Small stored values that the game can do without. Neither reading nor writing them ever fails. */
import { type Fields, fieldsOf } from './json'
import { GameStorage } from './storage'

export function readSetting(key: string): string | null {
  try {
    return GameStorage.getItem(key)
  } catch {
    return null
  }
}

/** Empty, unless a record is stored. */
export function readSettings(key: string): Fields {
  try {
    return fieldsOf(JSON.parse(readSetting(key) ?? '{}'))
  } catch {
    return {}
  }
}

/** What can't be written now is kept by the store, which goes on trying. */
export function writeSetting(key: string, text: string) {
  try {
    GameStorage.setItem(key, text)
  } catch {}
}
