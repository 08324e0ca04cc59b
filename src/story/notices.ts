/** Of the notices that the segments raise, the newest stands and rings once. */
import type { Notice } from '../phone/director'
import { type Route, sameRoute } from '../phone/routes'
import { playNotificationSound } from '../phone/sounds'
import { ask } from './segment'

let rung: string[] = []

export const standingNotices = (): Notice[] => ask((voice, record) => voice.notice?.(record))

export function ringNewNotice() {
  const notices = standingNotices()
  const newest = notices.find(({ id }) => !rung.includes(id))
  rung = (newest ? [newest] : notices).map(({ id }) => id)
  if (!newest) return
  for (const notice of notices) if (notice !== newest) notice.clear()
  playNotificationSound(newest.kind)
}

/** The notices of a game that comes back stand again, but they have rung already. */
export function takeNoticesAsRung() {
  rung = standingNotices().map(({ id }) => id)
}

export function clearNoticesFor(route: Route) {
  for (const { target, clear } of standingNotices()) if (target && sameRoute(target, route)) clear()
}

export function clearAllNotices() {
  for (const { clear } of standingNotices()) clear()
}
