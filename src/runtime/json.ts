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
