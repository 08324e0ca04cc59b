/** A record that outlives every game, stored beside the save. The game can do without it: it never fails. */
import type { Fields } from '../runtime/json'
import { readSettings, writeSetting } from '../runtime/settings'
import { saveKey } from '../runtime/storage'

/** `from` makes the record of whatever is stored; for one that is missing or can't be read, that is `{}`. */
export function lasting<Value extends object>(
  name: string,
  from: (stored: Fields) => Value,
  changedElsewhere?: () => void,
) {
  const key = () => `${saveKey()}-${name}`
  let known: Value | undefined

  /** The game has been played in another tab, or the whole store was cleared. */
  function forget(event: StorageEvent) {
    if (event.key !== null && event.key !== key()) return
    known = undefined
    changedElsewhere?.()
  }

  return {
    /** Only the first reading goes to the store. */
    read(): Value {
      if (known) return known
      window.addEventListener('storage', forget)
      known = from(readSettings(key()))
      return known
    },
    write(value: Value) {
      known = value
      window.addEventListener('storage', forget)
      writeSetting(key(), JSON.stringify(value))
    },
  }
}
