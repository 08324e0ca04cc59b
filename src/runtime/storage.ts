/**
 * The one road to the browser's store. Long values are compressed, a write that fails waits in memory and is tried
 * again, and a value that cannot be read is put aside before another takes its place. After a start that failed nothing
 * is written at all.
 */
import { after, type Cancel, now, onFlush } from './clock'
import { type Failure, failureOf, type Notify } from './failure'
import { dropWhatWasPutAside, ownStoredValues, putAside } from './keys'
import { type Assembled, asAssembled, isPacked, type Packed, pack, unpack, unpackInStretches } from './packing'
import type { Stretches } from './stretches'

export { saveKey } from './keys'

interface PendingWrite {
  text: string
  /** The stored text that it is to replace. */
  replaces?: string
  error: unknown
  retryAt: number
}

const RETRY_MS = 30_000
const QUIET_MS = 60_000
const WARNINGS: Record<Failure, string> = {
  quota: '浏览器存储空间不足，最新进度暂未保存；请勿刷新，程序会自动重试。',
  security: '浏览器禁止保存本地数据，最新进度暂未保存；请勿刷新。',
  data: '存档处理失败，最新进度暂未保存；请勿刷新。',
}

/** For each key, the value last read or written. */
const known = new Map<string, Packed>()
const pending = new Map<string, PendingWrite>()
let cancelRetry: Cancel | undefined
let lastWarning: { failure: Failure; at: number } | undefined
let clockSaveQueued = false

export const GameStorage = {
  getItem,
  readAhead,
  setItem,
  setVitalItem,
  removeItem,
  setAside,
  compact,
  retry,
  report,
  encode,
  decode,
}

export function startStorage() {
  onFlush(retry)
  window.addEventListener('focus', retry)
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) retry()
  })
}

/** Whether the newest text of a key is in memory only. */
export const isPending = (key: string): boolean => pending.has(key)

/** The text last written, even if it still waits. Fails when the stored value cannot be decoded. */
function getItem(key: string): string | null {
  const waiting = waitingFor(key)
  if (waiting) return waiting.text
  const form = storedForm(key)
  return form === null ? null : read(key, form).text
}

/** The same text, and the parts in which it was stored. Afterwards `getItem` has it at once. */
function* readAhead(key: string): Stretches<{ text: string | null; parts: readonly string[] }> {
  const waiting = waitingFor(key)
  if (waiting) return { text: waiting.text, parts: [waiting.text] }
  const form = storedForm(key)
  if (form === null) return { text: null, parts: [] }
  const last = known.get(key)
  const value = last?.form === form ? last : yield* unpackInStretches(form)
  known.set(key, value)
  return { text: value.text, parts: value.pieces.length > 0 ? value.pieces.map(({ text }) => text) : [value.text] }
}

/** Fails when the text is not in the store afterwards; pass the error to `report`. */
function setItem(key: string, value: string | Assembled) {
  refuseAfterFailedStart()
  const { text, parts } = asAssembled(value)
  const waiting = waitingFor(key)
  if (waiting && now() < waiting.retryAt) {
    waiting.text = text
    throw waiting.error
  }
  try {
    commitMakingRoom(key, { text, parts })
  } catch (error) {
    postpone(key, text, error)
    throw error
  }
}

/**
 * For her game and its checkpoints. What was put aside makes way for them, or after a loss in a full store she could
 * begin again but never be saved.
 */
function setVitalItem(key: string, value: string | Assembled) {
  try {
    setItem(key, value)
  } catch (error) {
    if (failureOf(error) !== 'quota' || !dropWhatWasPutAside()) throw error
    retry()
    if (isPending(key)) throw error
  }
}

function removeItem(key: string) {
  refuseAfterFailedStart()
  known.delete(key)
  settle(key)
  if (storedForm(key) !== null) localStorage.removeItem(key)
}

function setAside(key: string) {
  refuseAfterFailedStart()
  putAside(key)
  known.delete(key)
}

function retry() {
  for (const key of [...pending.keys()]) {
    const waiting = waitingFor(key)
    if (!waiting) continue
    try {
      commit(key, { text: waiting.text })
    } catch (error) {
      postpone(key, waiting.text, error)
    }
  }
}

/** What another tab has written meanwhile is newer than a text that still waits here. */
function waitingFor(key: string): PendingWrite | undefined {
  const waiting = pending.get(key)
  if (!waiting) return
  const stored = storedText(key)
  if (stored === undefined || stored === waiting.replaces) return waiting
  settle(key)
}

/** Packs the game's long plain values. It is only ever an attempt to gain room, so it never fails. */
function compact() {
  if (window.BootRecovery?.blocked) return
  attempt(() => {
    const plain = ownStoredValues().filter(([, form]) => !isPacked(form))
    for (const [key, text] of plain.sort(([, a], [, b]) => b.length - a.length)) {
      const form = encode(text)
      if (form !== text) attempt(() => localStorage.setItem(key, form))
    }
  })
}

/** Tells the player of a failure, but of the same kind only once a minute. */
function report(error: unknown, notify: Notify) {
  const failure = failureOf(error)
  if (lastWarning?.failure === failure && now() - lastWarning.at < QUIET_MS) return
  lastWarning = { failure, at: now() }
  notify(WARNINGS[failure])
}

function encode(text: string): string {
  return pack(text).form
}

function decode(form: string): string {
  return unpack(form).text
}

/** A store that the browser forbids holds nothing; the player hears of it at the first write. */
function storedForm(key: string): string | null {
  try {
    return localStorage.getItem(key)
  } catch (error) {
    if (failureOf(error) === 'security') return null
    throw error
  }
}

function storedText(key: string): string | undefined {
  try {
    const form = storedForm(key)
    return form === null ? undefined : read(key, form).text
  } catch {}
}

function read(key: string, form: string): Packed {
  const last = known.get(key)
  if (last?.form === form) return last
  const value = findKnown((other) => other.form === form) ?? unpack(form)
  known.set(key, value)
  return value
}

/** The save and the continue slot hold the same text, which is packed and unpacked once for both. */
const findKnown = (matches: (value: Packed) => boolean) => [...known.values()].find(matches)

function commitMakingRoom(key: string, value: Assembled) {
  try {
    commit(key, value)
  } catch (error) {
    if (failureOf(error) !== 'quota') throw error
    compact()
    commit(key, value)
  }
}

function commit(key: string, { text, parts }: Assembled) {
  refuseAfterFailedStart()
  const form = localStorage.getItem(key)
  const stored = form === null ? undefined : readOrSetAside(key, form)
  const isTheSame = (other: Packed) => (parts ? other.parts === parts : other.text === text)
  if (!stored || !isTheSame(stored)) {
    const value = findKnown(isTheSame) ?? pack({ text, parts }, stored)
    localStorage.setItem(key, value.form)
    known.set(key, value)
    saveClockSoon()
  }
  settle(key)
}

function readOrSetAside(key: string, form: string): Packed | undefined {
  try {
    return read(key, form)
  } catch {
    setAside(key)
  }
}

function postpone(key: string, text: string, error: unknown) {
  pending.set(key, { text, replaces: storedText(key), error, retryAt: now() + RETRY_MS })
  cancelRetry ??= after(RETRY_MS, () => {
    cancelRetry = undefined
    retry()
  })
}

/** Once nothing waits any more, the next failure is news again. */
function settle(key: string) {
  if (!pending.delete(key) || pending.size > 0) return
  cancelRetry?.()
  cancelRetry = undefined
  lastWarning = undefined
}

/** The next start continues from the time of the last write; all writes of one moment share one note of it. */
function saveClockSoon() {
  if (clockSaveQueued) return
  clockSaveQueued = true
  queueMicrotask(() => {
    clockSaveQueued = false
    window.AndroidGameRuntime.saveClock()
  })
}

function refuseAfterFailedStart() {
  if (window.BootRecovery?.blocked) throw new Error('Startup failed; original save is protected')
}

function attempt(run: () => void) {
  try {
    run()
  } catch {}
}
