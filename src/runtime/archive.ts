/**
 * The archive of checkpoints, by the id of their choice. It is read from the store soon after the start and then
 * stays in memory as a table of entries; a game is unpacked only when somebody asks for it.
 */
import { after, afterNextFrame, type Cancel, onFlush } from './clock'
import {
  addValue,
  type EntryTable,
  emptyTable,
  parseTable,
  printTable,
  readValue,
  unusedShare,
  withFields,
  withoutUnused,
} from './entry-table'
import { type Failure, failureOf, type Notify } from './failure'
import { type Fields, isRecord } from './json'
import { GameStorage, isPending } from './storage'
import { atOnce, type Stretches, whileIdle } from './stretches'

const MADE_WAY = '以前的抉择记录读不出来，已原样留存；之后的抉择会照常保存。'

const WARNINGS: Record<Failure, string> = {
  quota: '浏览器存储空间不足，新抉择暂未保存；请勿刷新，程序会自动重试。',
  security: '浏览器不允许保存抉择，请检查此页面的存储权限。',
  data: '抉择记录暂时无法保存或读取，请勿刷新。',
}

/** Sweeping renumbers the entries, so the whole text is compressed anew: it waits until that is worth it. */
const TOLERATED_UNUSED_SHARE = 1 / 4

const WRITE_LATER_MS = 1000

let home: { key: string; notify: Notify }
let table: EntryTable | undefined
/** The stored text that the table stands for. */
let text: string | null | undefined
let reading: Stretches<void>
let unreadable = false
let cancelLateWrite: Cancel | undefined

export const ChoiceNodeStorage = { ids, details, record, lookAgain, put, putLater, annotate, foresee, clear }

export function startArchive(key: string, notify: Notify) {
  home = { key, notify }
  reading = readAhead()
  // A full archive takes a slow phone half a second to read: better under the title menu than at a choice.
  afterNextFrame(() => whileIdle(reading))
  document.addEventListener('visibilitychange', () => {
    if (table && !document.hidden) whileIdle(readAhead())
  })
  onFlush(writeWhatWaits)
}

function ids(): string[] {
  return [...(table ?? load()).root.keys()]
}

/** A record without its `checkpoint`, which makes it cheap enough to ask for at every redraw. */
function details<Details = Fields>(id: string): Details | undefined {
  return read(id, 'checkpoint') as Details | undefined
}

/** A fresh copy of a record. */
function record<NodeRecord = Fields>(id: string): NodeRecord | undefined {
  return read(id) as NodeRecord | undefined
}

/**
 * Another tab may have stored more. Comparing takes too long for every question, so all others are answered from memory.
 * An archive that has not been read yet can wait for the first of them.
 */
function lookAgain() {
  if (table) load()
}

/** True when the record is in the store. After a failed write it is still known, and the store keeps trying. */
function put(id: string, value: object): boolean {
  return write((current) => {
    const replaces = current.root.has(id)
    current.root.set(id, addValue(current, value))
    return replaces ? swept(current) : current
  })
}

/** The record is known at once, but the store gets it a moment later. For one that it can do without. */
function putLater(id: string, value: object) {
  const current = load()
  if (unreadable) return
  current.root.set(id, addValue(current, value))
  cancelLateWrite ??= after(WRITE_LATER_MS, writeWhatWaits)
}

function writeWhatWaits() {
  if (!cancelLateWrite) return
  cancelLateWrite()
  cancelLateWrite = undefined
  write(swept)
}

const swept = (current: EntryTable) =>
  unusedShare(current) > TOLERATED_UNUSED_SHARE ? withoutUnused(current) : current

/** Sets the fields that `notes` answers for the details of each record, all with one write. */
function annotate<Details = Fields>(notes: (details: Details) => Partial<Details> | undefined) {
  write((current) => {
    for (const [id, item] of current.root) {
      const known = details<Details>(id)
      const fields = known && notes(known)
      if (fields) current.root.set(id, withFields(current, item, fields))
    }
    return current
  })
}

function write(change: (current: EntryTable) => EntryTable): boolean {
  // Loading again notices what the game has stored meanwhile in another tab.
  const current = load()
  if (unreadable) return false
  const alreadyWarned = isPending(home.key)
  try {
    table = change(current)
    const printed = printTable(table)
    text = printed.text
    GameStorage.setVitalItem(home.key, printed)
    return true
  } catch (error) {
    if (!alreadyWarned) warn(error)
    return false
  }
}

/** Looks ahead at frozen records that the next checkpoint will hold, so that storing it is quick. */
function foresee(records: readonly object[]) {
  whileIdle(lookAt(records))
}

function* lookAt(records: readonly object[]): Stretches<void> {
  yield* reading
  for (const record of records) {
    if (table) addValue(table, record)
    yield
  }
}

function clear() {
  GameStorage.removeItem(home.key)
  unreadable = false
  table = emptyTable()
  text = null
}

function read(id: string, omittedField?: string): Fields | undefined {
  const current = table ?? load()
  const value = readValue(current, current.root.get(id) ?? null, omittedField)
  return isRecord(value) ? value : undefined
}

function load(): EntryTable {
  try {
    if (!unreadable) catchUp()
  } catch {
    makeWay()
  }
  table ??= emptyTable()
  return table
}

/** An archive that cannot be read is put aside. Where there is no room for that, it is left alone. */
function makeWay() {
  try {
    GameStorage.setAside(home.key)
    text = null
    home.notify(MADE_WAY)
  } catch (error) {
    unreadable = true
    warn(error)
  }
}

function catchUp() {
  if (!table) atOnce(reading)
  const stored = GameStorage.getItem(home.key)
  if (stored !== text) table = atOnce(parseTable([stored ?? '']))
  text = stored
}

/** If it fails, the player hears of it when the archive is needed. */
function* readAhead(): Stretches<void> {
  const before = text
  try {
    const stored = yield* GameStorage.readAhead(home.key)
    if (stored.text === text) return
    const read = yield* parseTable(stored.parts)
    // Whoever could not wait has read or written the archive meanwhile, and may know more.
    if (text === before) [table, text] = [read, stored.text]
  } catch {}
}

function warn(error: unknown) {
  home.notify(WARNINGS[failureOf(error)])
}
