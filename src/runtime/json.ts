/** Handling of parsed JSON that comes from a store, where any key may occur, "__proto__" too. */

export type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Whatever is not of that form counts as empty. */
export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {})

export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

/** A deep copy, as it would come back from a save. */
export const copy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value))

/** What stands where a list belongs. One that was stored as a record keeps its values. */
export function listFrom(value: unknown, fallback: readonly unknown[] = []): unknown[] {
  if (Array.isArray(value)) return value
  return isRecord(value) ? Object.values(value) : copy([...fallback])
}

export const ownField = (record: object, key: string): unknown => Object.getOwnPropertyDescriptor(record, key)?.value

export function setField(record: object, key: string, value: unknown) {
  Object.defineProperty(record, key, { value, writable: true, enumerable: true, configurable: true })
}

/** So many messages are about one piece of a packed save. */
const RUN = 20
const runs = new WeakMap<object, { records: readonly object[]; text: string }>()

/** The JSON of a long list of records that never change, in parts. A run that was written before is not written again. */
export function partsOfFrozen(list: readonly object[]): string[] {
  const parts: string[] = []
  for (let start = 0; start < list.length; start += RUN)
    parts.push(textOfRun(list.slice(start, start + RUN), start ? ',' : '['))
  return [...parts, parts.length > 0 ? ']' : '[]']
}

function textOfRun(records: readonly object[], lead: string): string {
  const [first] = records
  const known = first && runs.get(first)
  const isSame = known?.records.length === records.length && known.records.every((one, at) => one === records[at])
  if (isSame && known.text.startsWith(lead)) return known.text
  const text = lead + JSON.stringify(records).slice(1, -1)
  if (records.every(isRecord) && records.every(Object.isFrozen) && first) runs.set(first, { records, text })
  return text
}
