/** The endings that she has reached, in any game. The record only grows. */
import { toast } from '../../phone/toast'
import { now } from '../../runtime/clock'
import { type Fields, isRecord } from '../../runtime/json'
import { readSettings } from '../../runtime/settings'
import { signal } from '../../runtime/signal'
import { GameStorage, saveKey } from '../../runtime/storage'
import type { EndingId } from '../../story/endings/table.script'

interface EndingUnlock {
  unlockedAt: number
  /** She has yet to be told that it is in the gallery. */
  noticePending: boolean
}

export type EndingRecord = Partial<Record<EndingId, EndingUnlock>>

export const FORMER_IDS: Partial<Record<string, '019' | '020'>> = { 'hidden-stay': '020', 'survival-001': '019' }

const key = () => `${saveKey()}-ending-gallery`

export const endingUnlocked = signal()

export function readEndings(): EndingRecord {
  const record: Fields = readSettings(key())
  for (const [former, id] of Object.entries(FORMER_IDS)) {
    if (id && isRecord(record[former])) record[id] ??= record[former]
    delete record[former]
  }
  return record
}

/** Every save after an ending asks for it again, and a record that can't be written is to be complained of once. */
const refused = new Set<EndingId>()

export function unlock(id: EndingId, { notify }: { notify: boolean }) {
  const record = readEndings()
  if (record[id] || refused.has(id)) return
  write({ ...record, [id]: { unlockedAt: now(), noticePending: notify } })
  if (readEndings()[id]) endingUnlocked.tell()
  else refused.add(id)
}

export function acknowledge(id: EndingId) {
  const record = readEndings()
  if (record[id]) write({ ...record, [id]: { ...record[id], noticePending: false } })
}

function write(record: EndingRecord) {
  try {
    GameStorage.setItem(key(), JSON.stringify(record))
  } catch {
    toast('无法保存结局，请检查浏览器存储权限')
  }
}
