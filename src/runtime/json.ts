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

const RUN = 50
const runs = new WeakMap<object, { records: readonly object[]; text: string }>()

/** The JSON of a long list of records that never change. Runs of them that were written before are not written again. */
export function stringifyFrozen(list: readonly object[]): string {
  const texts: string[] = []
  for (let start = 0; start < list.length; start += RUN) texts.push(textOfRun(list.slice(start, start + RUN)))
  return `[${texts.join()}]`
}

function textOfRun(records: readonly object[]): string {
  const [first] = records
  const known = first && runs.get(first)
  const isSame = known?.records.length === records.length && known.records.every((one, at) => one === records[at])
  if (isSame) return known.text
  const text = JSON.stringify(records).slice(1, -1)
  if (records.every(isRecord) && records.every(Object.isFrozen) && first) runs.set(first, { records, text })
  return text
}
