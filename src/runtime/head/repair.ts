/** The repair of the saves, step by step, and the note that it leaves for the page that opens afterwards. */
import { failureOf } from '../failure'
import { isRecord } from '../json'
import { MAIN_SAVE, putAside, TEST_SAVE } from '../keys'
import type { SaveTools } from '../window'
import { backup, dropStoredBackup, originals } from './backup'

/** Where the player wants to go after the repair. */
export type Route = 'continue' | 'menu'

/** What the repair is about to do, or has just done, for the screen to show. */
export interface Progress {
  step: number
  status: string
  description?: string
}

const SAVES = [MAIN_SAVE, `${MAIN_SAVE}-continue`, TEST_SAVE]
const ROUTE_KEY = 'campus-recovery-route'
const PROGRESS_KEY = 'campus-recovery-progress'

/** She has been told that no save can be read. The title menu still leads to her checkpoints. */
let isKnownToBeLost = false

/** Rests at each progress, so that the screen can be drawn. When it fails, the saves are as they were. */
export function* repair(route: Route, tools: SaveTools | undefined, note: (error: Error) => void): Generator<Progress> {
  yield { step: 0, status: '正在备份原始存档…' }
  backup()

  yield { step: 1, status: '正在检查存档结构…' }
  if (!tools) throw new Error('游戏文件未完整加载，请保留存档并重新解压完整游戏包。')
  const stored = [...originals].filter(([key]) => SAVES.includes(key))
  const saves = new Map<string, unknown>()
  const failures: unknown[] = []
  for (const [key, form] of stored) {
    try {
      const save = JSON.parse(tools.decode(form))
      if (!isRecord(save)) throw new Error(`存档内容无法识别：${key}`)
      saves.set(key, tools.normalize(save))
    } catch (error) {
      failures.push(error)
    }
    const status = `已检查 ${saves.size + failures.length} / ${stored.length} 份存档`
    yield { step: 1, status, description: '检查原有进度，不会重新开始剧情。' }
  }
  // The game can go on from one alone; the next start puts the other aside.
  if (saves.size === 0 && failures.length > 0) {
    if (route === 'continue' || !isKnownToBeLost) {
      isKnownToBeLost = true
      throw failures[0]
    }
    for (const [key] of stored) makingRoom(() => putAside(key))
  }

  yield { step: 2, status: '正在修复存档…' }
  const repaired = new Map<string, string>()
  for (const [key, save] of saves) {
    repaired.set(key, tools.encode(JSON.stringify(save)))
    const status = `已处理 ${repaired.size} / ${saves.size} 份存档`
    yield { step: 2, status, description: '保留剧情进度、角色好感和已收集内容。' }
  }

  const written: string[] = []
  try {
    for (const [key, form] of repaired) {
      makingRoom(() => localStorage.setItem(key, form))
      written.push(key)
    }
    yield { step: 3, status: '正在重新打开游戏…' }
    sessionStorage.setItem(ROUTE_KEY, route)
    sessionStorage.setItem(PROGRESS_KEY, 'restoring')
  } catch (error) {
    // Backwards, the store passes only through fillings that it has already held.
    for (const key of written.reverse()) writeBack(key, note)
    takeRepairNote()
    throw error
  }
}

/** Defined when this page was opened by a repair. The note is good for one start. */
export function takeRepairNote(): { route: string | null } | undefined {
  try {
    const route = sessionStorage.getItem(ROUTE_KEY)
    const isRestoring = sessionStorage.getItem(PROGRESS_KEY) === 'restoring'
    sessionStorage.removeItem(ROUTE_KEY)
    sessionStorage.removeItem(PROGRESS_KEY)
    return isRestoring ? { route } : undefined
  } catch {
    return undefined
  }
}

function makingRoom(write: () => void) {
  try {
    write()
  } catch (error) {
    if (failureOf(error) !== 'quota') throw error
    dropStoredBackup()
    write()
  }
}

function writeBack(key: string, note: (error: Error) => void) {
  try {
    localStorage.setItem(key, originals.get(key) ?? '')
  } catch (error) {
    note(new Error(`原存档回写失败，请保留备份：${Object(error).message}`))
  }
}
