/** Stored records are mended by what they are compared with: a new game, or the record with which a segment begins. */
import { copy, type Fields, isRecord, listFrom } from '../runtime/json'

/** Fills in what is missing, and mends what is of another kind than its default. */
export function withDefaults<Kept extends object>(record: Kept, defaults: Kept): Kept {
  for (const [key, fallback] of Object.entries(defaults)) {
    const value = (record as Fields)[key]
    const mended = Array.isArray(fallback)
      ? mendedList(value, fallback)
      : fits(value, fallback)
        ? value
        : copy(fallback)
    if (mended !== value) Object.assign(record, { [key]: mended })
  }
  return record
}

/** Among records stands nothing else. */
function mendedList(value: unknown, fallback: unknown[]): unknown[] {
  const list = listFrom(value, fallback)
  return list.some(isRecord) && !list.every(isRecord) ? list.filter(isRecord) : list
}

/** A default of null admits any. */
const fits = (value: unknown, fallback: unknown) =>
  fallback === null ? value !== undefined : kindOf(value) === kindOf(fallback)

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : value === null ? 'nothing' : typeof value)
