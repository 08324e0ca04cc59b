/**
 * The stored form of the checkpoints: a table in which each distinct list and record stands once, and refers to its
 * children by their places in the table. New entries go to the end, so the beginning of the text stays as it was.
 */
import { LONGEST_PIECE } from './deflate'
import { type Fields, isRecord, setField } from './json'
import { type Assembled, assemble } from './packing'
import type { Stretches } from './stretches'

/** A plain value, or the index of an entry in brackets. */
export type Item = string | number | boolean | null | [index: number]

type Entry = [type: typeof LIST, items: Item[]] | [type: typeof RECORD, fields: [key: string, item: Item][]]

export interface EntryTable {
  /** Entries are kept as their JSON text, which is their identity and also what is stored. */
  entries: { json: string; children: number[] }[]
  indexOf: Map<string, number>
  /** The fields of the top record. It changes with every write, so it joins the entries only in the text. */
  root: Map<string, Item>
  /** A frozen record, such as a message, is looked at only once. */
  frozen: WeakMap<Fields, Item>
  /** The entries, each followed by a comma, in parts of which only the last still grows. */
  parts: string[]
}

const FORMAT = 'nerrowin-choice-nodes/1'
const HEAD = `{"format":"${FORMAT}","entries":[`
const LIST = 0
const RECORD = 1

export const emptyTable = (): EntryTable => ({
  entries: [],
  indexOf: new Map(),
  root: new Map(),
  frozen: new WeakMap(),
  parts: [],
})

/** Adds what the table lacks of a value. Like JSON, it leaves out fields that are undefined. */
export function addValue(table: EntryTable, value: unknown): Item {
  if (Array.isArray(value)) return addEntry(table, [LIST, value.map((element) => addValue(table, element))])
  return isRecord(value) ? (table.frozen.get(value) ?? addFields(table, value)) : ((value ?? null) as Item)
}

function addFields(table: EntryTable, record: Fields): Item {
  const fields: [string, Item][] = []
  for (const key in record) if (record[key] !== undefined) fields.push([key, addValue(table, record[key])])
  const item = addEntry(table, [RECORD, fields])
  if (Object.isFrozen(record)) table.frozen.set(record, item)
  return item
}

/** A record of the table with some fields set anew. The others are not unpacked. */
export function withFields(table: EntryTable, item: Item, given: Fields): Item {
  const entry = Array.isArray(item) ? entryAt(table, item[0]) : undefined
  if (entry?.[0] !== RECORD) return item
  const fields = new Map(entry[1])
  for (const key in given) fields.set(key, addValue(table, given[key]))
  return addEntry(table, [RECORD, [...fields]])
}

/** A fresh copy that shares nothing, not even with other parts of itself. */
export function readValue(table: EntryTable, item: Item, omittedField?: string): unknown {
  if (!Array.isArray(item)) return item
  const [type, items] = entryAt(table, item[0])
  if (type === LIST) return items.map((element) => readValue(table, element))
  // A game has ten thousand fields, and pairs are slow to take apart and to put together.
  const record: Fields = {}
  for (const { 0: key, 1: field } of items) {
    if (key === '__proto__') setField(record, key, readValue(table, field))
    else if (key !== omittedField) record[key] = readValue(table, field)
  }
  return record
}

export const printTable = ({ entries, parts, root }: EntryTable): Assembled =>
  assemble([HEAD, ...parts, `${JSON.stringify([RECORD, [...root]])}],"root":[${entries.length}]}`])

/**
 * Takes the text in the parts in which it was stored, or whole. Also reads the older form, a plain record of records.
 */
export function* parseTable(parts: readonly string[]): Stretches<EntryTable> {
  const table = emptyTable()
  let text = ''
  for (const part of parts.slice(0, -1)) {
    text += part
    const entries = text.startsWith(HEAD) ? wholeEntries(text.slice(HEAD.length, -1)) : undefined
    if (!entries) continue
    yield* addStored(table, entries)
    text = HEAD
  }
  const stored: unknown = JSON.parse(text + parts.slice(-1).join('') || '{}')
  if (!isRecord(stored)) throw new Error('Invalid node archive')
  if (stored.format !== FORMAT) return fromPlainRecord(stored)
  yield* addTheRest(table, stored)
  return table
}

/** The share of the table's text that nothing refers to any more. */
export function unusedShare(table: EntryTable): number {
  const used = usedEntries(table)
  const length = (entries: EntryTable['entries']) => entries.reduce((sum, entry) => sum + entry.json.length, 0)
  return length(table.entries.filter((_, index) => !used[index])) / length(table.entries)
}

export function withoutUnused(table: EntryTable): EntryTable {
  const swept = emptyTable()
  const moved: Item[] = []
  const follow = (item: Item) => (Array.isArray(item) ? (moved[item[0]] ?? null) : item)
  usedEntries(table).forEach((used, index) => {
    if (used) moved[index] = addEntry(swept, mapItems(entryAt(table, index), follow))
  })
  for (const [key, item] of table.root) swept.root.set(key, follow(item))
  return swept
}

function addEntry(table: EntryTable, entry: Entry): Item {
  const json = JSON.stringify(entry)
  return [table.indexOf.get(json) ?? append(table, entry, json)]
}

function append(table: EntryTable, entry: Entry, json: string): number {
  const index = table.entries.push({ json, children: references(itemsOf(entry)) }) - 1
  table.indexOf.set(json, index)
  for (let start = 0; start <= json.length; start += LONGEST_PIECE)
    appendText(table, `${json},`.slice(start, start + LONGEST_PIECE))
  return index
}

function appendText({ parts }: EntryTable, text: string) {
  const last = parts[parts.length - 1]
  if (last && last.length + text.length <= LONGEST_PIECE) parts[parts.length - 1] = last + text
  else parts.push(text)
}

const entryAt = (table: EntryTable, index: number): Entry => JSON.parse(table.entries[index]?.json ?? '')

const itemsOf = ([type, items]: Entry): Item[] => (type === LIST ? items : items.map(([, item]) => item))

const references = (items: Item[]): number[] => items.filter((item) => Array.isArray(item)).map(([index]) => index)

const mapItems = ([type, items]: Entry, change: (item: Item) => Item): Entry =>
  type === LIST ? [LIST, items.map(change)] : [RECORD, items.map(([key, item]) => [key, change(item)])]

/** Children always stand before their parents, so one pass from the end finds them all. */
function usedEntries({ entries, root }: EntryTable): Uint8Array {
  const used = new Uint8Array(entries.length)
  for (const index of references([...root.values()])) used[index] = 1
  for (let index = entries.length - 1; index >= 0; index--) {
    if (used[index]) for (const child of entries[index]?.children ?? []) used[child] = 1
  }
  return used
}

function fromPlainRecord(records: Fields): EntryTable {
  const table = emptyTable()
  for (const [key, record] of Object.entries(records)) table.root.set(key, addValue(table, record))
  return table
}

/** Nothing, while the last of them goes on in the next part. */
function wholeEntries(list: string): unknown[] | undefined {
  try {
    return JSON.parse(`[${list}]`)
  } catch {}
}

function* addStored(table: EntryTable, entries: unknown[]): Stretches<void> {
  for (const entry of entries) {
    const { length } = table.parts
    append(table, checkEntry(entry, table.entries.length), JSON.stringify(entry))
    if (table.parts.length === length) continue
    layOut(table.parts[length - 1])
    yield
  }
}

const looked = new Set<string | undefined>()

/** The engine joins a text that grew bit by bit only when it is first looked up, and the first save would wait for that. */
function layOut(part?: string) {
  looked.add(part)
  looked.clear()
}

function* addTheRest(table: EntryTable, { entries, root }: Fields): Stretches<void> {
  if (!Array.isArray(entries)) throw new Error('Invalid node archive')
  const count = table.entries.length + entries.length
  checkItem(root, count)
  const at = Array.isArray(root) ? Number(root[0]) : Number.NaN
  const last = at === count - 1 ? checkEntry(entries.pop(), at) : undefined
  yield* addStored(table, entries)
  const [type, fields] = last ?? entryAt(table, at)
  if (type !== RECORD) throw new Error('Invalid node archive')
  table.root = new Map(fields)
}

function checkEntry(entry: unknown, index: number): Entry {
  if (!Array.isArray(entry) || !Array.isArray(entry[1])) throw new Error('Invalid node entry')
  if (entry[0] !== LIST && entry[0] !== RECORD) throw new Error('Invalid node entry type')
  if (entry[0] === RECORD && !entry[1].every(Array.isArray)) throw new Error('Invalid node entry')
  for (const item of itemsOf(entry as Entry)) checkItem(item, index)
  return entry as Entry
}

function checkItem(item: unknown, entriesBefore: number) {
  if (!Array.isArray(item)) return
  const [index] = item
  const valid = item.length === 1 && Number.isInteger(index) && index >= 0 && index < entriesBefore
  if (!valid) throw new Error('Invalid node reference')
}
