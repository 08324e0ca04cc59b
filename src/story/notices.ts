/**
 * Of the notices that the segments answer, the newest stands. Each rings once. One that it has covered stands again
 * afterwards if the story still waits for it, and is otherwise put away.
 */
import { contactOf } from '../phone/chats/records'
import { director, type Notice } from '../phone/director'
import { route } from '../phone/navigation'
import type { GameState } from '../phone/records'
import { type Route, sameRoute } from '../phone/routes'
import { state } from '../phone/session'
import { sheet } from '../phone/sheets'
import { playNotificationSound } from '../phone/sounds'
import { ask } from './segment'

interface Memory {
  /** The oldest first. */
  rung: string[]
  /** Those that have no `clear`, and so would follow from their record for ever. A game that comes back has none. */
  dismissed: Set<string>
}

const memories = new WeakMap<GameState, Memory>()

function memory(): Memory {
  const kept = memories.get(state) ?? { rung: [], dismissed: new Set() }
  memories.set(state, kept)
  return kept
}

const leadsTo = ({ target }: Notice, page: Route) => target !== undefined && sameRoute(target, page)

const isMuted = ({ target }: Notice) => target?.view === 'chat' && !!contactOf(target.active)?.muted

const raised = (): Notice[] =>
  ask((asked, record) => asked.notice?.(record)).filter(
    (notice) => !memory().dismissed.has(notice.id) && (notice.clear || !leadsTo(notice, route())),
  )

export function noticeOnTop(): Notice | undefined {
  const { rung } = memory()
  const [top] = raised().sort((a, b) => rung.indexOf(b.id) - rung.indexOf(a.id))
  return top && { ...top, clear: () => putAway(top) }
}

/** No banner, sheet or scene is in the way of something new. */
export const isScreenFree = () => raised().length === 0 && !sheet && !director.cover()

/** Whether a notice is still to be dealt with: on the screen, or under one that is. */
export const isRaised = (id: string) => raised().some((notice) => notice.id === id)

export function ringNewNotice() {
  const { rung } = memory()
  const notices = raised()
  const fresh = notices.filter(({ id }) => !rung.includes(id))
  const [newest] = fresh
  if (!newest) return
  rung.push(...fresh.map(({ id }) => id).reverse())
  const awaited = ask((asked, record) => asked.awaits?.(record))
  const isWaitedFor = (notice: Notice) =>
    notice.insists || (!notice.passes && awaited.some((page) => leadsTo(notice, page)))
  for (const notice of notices) if (notice !== newest && !isWaitedFor(notice)) putAway(notice)
  if (!isMuted(newest)) playNotificationSound(newest.kind)
}

/** The notices of a game that comes back stand again, but they have rung already. */
export function takeNoticesAsRung() {
  memory().rung = raised()
    .map(({ id }) => id)
    .reverse()
}

/** One that insists and follows from its record only steps aside while she is there. */
export function clearNoticesFor(page: Route) {
  for (const notice of ask((asked, record) => asked.notice?.(record))) {
    if (leadsTo(notice, page) && (notice.clear || !notice.insists)) putAway(notice)
  }
}

export function clearAllNotices() {
  for (const notice of raised()) putAway(notice)
}

/** What has been taken out of its record can be raised anew, and then rings anew. */
function putAway({ id, clear }: Notice) {
  if (!clear) return void memory().dismissed.add(id)
  clear()
  memory().rung = memory().rung.filter((other) => other !== id)
}
