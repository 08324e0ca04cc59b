/** The core post grows hotter for as long as she looks at it, until the girl of whom it tells writes under it. */
import { browsing } from '../../phone/browsing'
import { isOpen } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { persist } from '../../phone/session'
import { whereIs } from '../../phone/wall/reading-place'
import { type ForumPost, postOf } from '../../phone/wall/records'
import { type CommentRow, commentFrom } from '../../phone/wall/rows'
import { type AfterWallRecord, FROM_THE_DEPARTED, GROWING } from './after-wall.script'

/**
 * Turns the time she spends looking at the core post into steps of heat. Each step raises the
 * likes and the departures and adds the comments whose threshold is reached. Past the uncanny mark
 * the departed girl's comment appears and the caller is told, once. The heat lives in the saved
 * record, the fraction of a step in the browsing state.
 */
export const CORE_POST = at('post', 'aw-core')
export const DEPARTED_COMMENT = 'aw-xiaomian'

export const FIRST_HEAT = 10
export const FIRST_DEPARTURES = 1327

const STEP_MS = 1000
/**
 * Starting from 10, the heat runs 22, 34, 58, 83, 91, 99, 111, 125, 139, 153: hot at the second
 * step, uncanny at the seventh, full at the tenth.
 */
const GAINS = [12, 12, 24, 25, 8, 8, 12, 14, 14, 14]
const HEAT = { hot: 30, uncanny: 100, full: 153 }
const ALL_DEPARTURES = 1784

const watched = browsing(() => ({ ms: 0 }))

export const isHot = ({ heat }: AfterWallRecord) => heat >= HEAT.hot

/** Far more people answer than the page shows. */
export const repliesClaimed = ({ ticks }: AfterWallRecord, core: ForumPost) =>
  12 + 3 * ticks + core.replies.filter(({ author }) => author === 'me').length

export function heatWhileWatched(wall: AfterWallRecord, elapsed: number, onAnomaly: () => void) {
  const core = wall.heat < HEAT.full && postOf(CORE_POST.active)
  if (!core || !(isOpen('post', core.id) || whereIs(core.id) === 'in-sight')) return
  watched().ms += elapsed
  if (watched().ms < STEP_MS) return
  // The remainder is kept, and a call makes one step at most: 2500 ms gives one step and leaves
  // 1500 for the next call.
  watched().ms -= STEP_MS
  heatUp(wall, core)
  if (wall.heat <= HEAT.uncanny || wall.anomaly) return
  wall.anomaly = true
  addComment(core, DEPARTED_COMMENT, FROM_THE_DEPARTED)
  onAnomaly()
}

function heatUp(wall: AfterWallRecord, core: ForumPost) {
  wall.heat = Math.min(HEAT.full, wall.heat + (GAINS[wall.ticks] ?? 10))
  wall.ticks += 1
  // Her own like is added on top and never enters the heat, so it cannot hasten a threshold.
  core.likes = wall.heat + (core.liked ? 1 : 0)
  const departures = wall.departures + 18 + Math.floor(Math.random() * 43)
  // Random growth stops at 1783 until the heat is full; only then does the count become 1784.
  wall.departures = wall.heat === HEAT.full ? ALL_DEPARTURES : Math.min(departures, ALL_DEPARTURES - 1)
  for (const [index, { at, comment }] of GROWING.entries()) {
    if (wall.heat >= at) addComment(core, `aw-growing-${index}`, comment)
  }
  persist()
}

function addComment({ replies }: ForumPost, id: string, row: CommentRow) {
  // heatUp offers every comment already due again at each step, so the id check is what prevents
  // duplicates.
  if (!replies.some((comment) => comment.id === id)) replies.push(commentFrom(id, row))
}
