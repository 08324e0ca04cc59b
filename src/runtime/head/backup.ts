/** The game's stored values as they were when the page opened, and the backup that is made of them. */
import { failureOf } from '../failure'
import { isRecord } from '../json'
import { ownStoredValues } from '../keys'
import { askHost } from '../window'

const BACKUP_KEY = 'campus-recovery-backup'

export const originals = new Map<string, string>()

/** Where the backup is: a path of the desktop host, a key of the store, or nowhere yet. */
let place = ''

export const hasBackup = (): boolean => place !== ''

export function setOriginalsAside() {
  try {
    for (const [key, stored] of ownStoredValues()) originals.set(key, stored)
  } catch (error) {
    // Where the store is forbidden there is no save to protect, and the game warns when it cannot write one.
    if (failureOf(error) !== 'security') throw error
  }
}

/** The desktop host gets its backup at every start, and may take its time to answer. Fails when it refuses. */
export async function offerBackupToDesktop() {
  if (originals.size > 0) noteAnswer(await askDesktop())
}

/** A store that is more than half full has no room for a backup. The originals in memory still undo a failed repair. */
export function backup(): string {
  if (hasBackup() || originals.size === 0) return place
  noteAnswer(askDesktop())
  if (!hasBackup()) backUpInStore()
  return place
}

/** Gives the backup's room back to the saves. */
export function dropStoredBackup() {
  localStorage.removeItem(BACKUP_KEY)
  if (place === BACKUP_KEY) place = ''
}

const backupText = () => JSON.stringify({ format: 1, origin: location.origin, storage: Object.fromEntries(originals) })

const askDesktop = (): unknown => askHost(() => window.desktopWindow?.backupStorage?.(backupText()))

function noteAnswer(answer: unknown) {
  // A repair can't wait for a promise.
  if (!isRecord(answer) || answer instanceof Promise) return
  if (answer.ok !== true) throw new Error(`存档备份失败：${answer.error}`)
  place = String(answer.path)
}

function backUpInStore() {
  try {
    localStorage.setItem(BACKUP_KEY, backupText())
    place = BACKUP_KEY
  } catch (error) {
    if (failureOf(error) !== 'quota') throw error
  }
}
