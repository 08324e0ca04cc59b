/** The lines that she has read, in any game. One id may bear other words on another branch, so these count too. */
import { cleanChatText } from '../../phone/chats/records'
import { playerName } from '../../phone/owner'
import { after, type Cancel } from '../../runtime/clock'
import { listOf } from '../../runtime/json'
import { hashOf } from '../../runtime/numbers'
import type { Latecomer } from '../catch-up'
import { lasting } from '../lasting'

interface Line {
  id: string
  /** A card of an older save may have none. */
  text?: unknown
}

/** For each line, the fingerprints of the words that she has seen under its id. An older record has none. */
type Seen = Map<string, string[]>

const VERSION = 1
const LONGEST_ID = 511

/** They only have to tell a handful of wordings apart. */
const FINGERPRINTS = 36 ** 4

/** A chat brings a line every few seconds, and the record holds thousands. It is also written as she leaves. */
const WRITE_AFTER_MS = 30_000

const isValidId = (id: unknown): id is string => typeof id === 'string' && id.length > 0 && id.length <= LONGEST_ID

/** In the store the ids are one list, and their fingerprints another in the same order. */
const history = lasting('read-history', (stored) => {
  const words = listOf(stored.seenWords)
  const seen: Seen = new Map()
  for (const [place, key] of listOf(stored.seenMessageIds).entries()) {
    if (isValidId(key)) seen.set(key, listOf(words[place]).map(String))
  }
  return {
    seen,
    version: stored.readHistoryVersion,
    toJSON: () => ({
      readHistoryVersion: VERSION,
      seenMessageIds: [...seen.keys()],
      seenStoryNodeIds: listOf(stored.seenStoryNodeIds).filter(isValidId),
      seenCgIds: listOf(stored.seenCgIds).filter(isValidId),
      seenWords: [...seen.values()],
    }),
  }
})

/** Kept apart until they are written, because another tab may replace the record meanwhile. */
const unwritten: Seen = new Map()
let cancelWriting: Cancel | undefined

const keyOf = (chat: string, { id }: Line) => JSON.stringify([chat, id])

const seenUnder = (key: string) => unwritten.get(key) ?? history.read().seen.get(key)

const joined = (...lists: string[][]) => [...new Set(lists.flat())]

/** Without her name, which is another in the next game; and with it, since a name like 晴 is part of other words. */
function fingerprintsOf({ text }: Line, name: string): string[] {
  const words = cleanChatText(String(text ?? ''))
  return [words, words.replaceAll(name, '')].map((form) => (hashOf(form) % FINGERPRINTS).toString(36))
}

export function hasRead(chat: string, line: Line): boolean {
  const seen = seenUnder(keyOf(chat, line))
  return !!seen && (seen.length === 0 || fingerprintsOf(line, playerName()).some((one) => seen.includes(one)))
}

export function noteAsRead(chat: string, line: Line, name = playerName()) {
  const key = keyOf(chat, line)
  const before = seenUnder(key) ?? []
  const now = joined(before, fingerprintsOf(line, name))
  if (now.length === before.length) return
  unwritten.set(key, now)
  cancelWriting ??= after(WRITE_AFTER_MS, flushHistory)
}

export function flushHistory() {
  if (unwritten.size > 0) write()
}

function write() {
  cancelWriting?.()
  cancelWriting = undefined
  const record = history.read()
  for (const [key, words] of unwritten) record.seen.set(key, joined(record.seen.get(key) ?? [], words))
  unwritten.clear()
  history.write({ ...record, version: VERSION })
}

/** All that stands in her games from before there was a history counts as read. */
export const linesOfStoredGames: Latecomer = {
  isBehind: () => history.read().version !== VERSION,
  learnFrom({ messages, profile }) {
    for (const [chat, lines = []] of Object.entries(messages)) {
      for (const line of lines) if (line.type !== 'time' && isValidId(line.id)) noteAsRead(chat, line, profile?.name)
    }
  },
  caughtUp: write,
}
