/** Handling of parsed JSON that comes from a store, where any key may occur, "__proto__" too. */

export type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** A deep copy, as it would come back from a save. */
export const copy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value))

export const ownField = (record: object, key: string): unknown => Object.getOwnPropertyDescriptor(record, key)?.value

export function setField(record: object, key: string, value: unknown) {
  Object.defineProperty(record, key, { value, writable: true, enumerable: true, configurable: true })
}

/**
 * Remembers what was made of a record of plain values, such as a message, for as long as none of them changes. A late
 * game holds thousands of these, and comparing them is several times quicker than writing them out again.
 */
export function whileUnchanged<Result>(make: (record: Fields) => Result): (record: Fields) => Result {
  const made = new WeakMap<Fields, { fields: unknown[]; result: Result }>()
  return (record) => {
    const last = made.get(record)
    if (last && hasFields(record, last.fields)) return last.result
    const result = make(record)
    if (isFlat(record)) made.set(record, { fields: Object.entries(record).flat(), result })
    return result
  }
}

const isFlat = (record: Fields) => Object.values(record).every((value) => typeof value !== 'object' || value === null)

/** `fields` holds keys and values by turns. */
function hasFields(record: Fields, fields: unknown[]): boolean {
  let index = 0
  for (const key in record) if (fields[index++] !== key || fields[index++] !== record[key]) return false
  return index === fields.length
}
