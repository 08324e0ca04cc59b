/** The lines that she has read, in any game. */
import { after, type Cancel } from '../../runtime/clock'
import type { Latecomer } from '../catch-up'
import { lasting } from '../lasting'

const VERSION = 1
const LONGEST_ID = 511

/** A chat brings a line every few seconds, and the record is written whole. It is also written as she leaves. */
const WRITE_AFTER_MS = 30_000

const isValidId = (id: unknown): id is string => typeof id === 'string' && id.length > 0 && id.length <= LONGEST_ID

const validIds = (list: unknown) => (Array.isArray(list) ? list.filter(isValidId) : [])

/** In memory a set, and in the store a list. */
function storedSet(ids: string[]) {
  const set = new Set(ids)
  return Object.assign(set, { toJSON: () => [...set] })
}

const history = lasting('read-history', (stored) => ({
  readHistoryVersion: stored.readHistoryVersion,
  seenMessageIds: storedSet(validIds(stored.seenMessageIds)),
  seenStoryNodeIds: validIds(stored.seenStoryNodeIds),
  seenCgIds: validIds(stored.seenCgIds),
}))

/** Kept apart until they are written, because another tab may replace the record meanwhile. */
const unwritten = new Set<string>()
let cancelWriting: Cancel | undefined

const keyOf = (chat: string, id: string) => JSON.stringify([chat, id])

export function hasRead(chat: string, id: string): boolean {
  const key = keyOf(chat, id)
  return unwritten.has(key) || history.read().seenMessageIds.has(key)
}

export function noteAsRead(chat: string, id: string) {
  if (hasRead(chat, id)) return
  unwritten.add(keyOf(chat, id))
  cancelWriting ??= after(WRITE_AFTER_MS, flushHistory)
}

export function flushHistory() {
  if (unwritten.size > 0) write()
}

function write() {
  cancelWriting?.()
  cancelWriting = undefined
  const record = history.read()
  for (const key of unwritten) record.seenMessageIds.add(key)
  unwritten.clear()
  history.write({ ...record, readHistoryVersion: VERSION })
}

/** All that stands in her games from before there was a history counts as read. */
export const linesOfStoredGames: Latecomer = {
  isBehind: () => history.read().readHistoryVersion !== VERSION,
  learnFrom({ messages }) {
    for (const [chat, lines = []] of Object.entries(messages)) {
      for (const { id, type } of lines) if (type !== 'time' && isValidId(id)) noteAsRead(chat, id)
    }
  },
  caughtUp: write,
}
