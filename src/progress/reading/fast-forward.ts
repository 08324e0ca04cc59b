/** "已读加速": lines that she has read before come at a glance each, until something needs her. */
import { today } from '../../dorm/free-action/afternoon'
import { messagesOf } from '../../phone/chats/records'
import { director } from '../../phone/director'
import { route } from '../../phone/navigation'
import { at, sameRoute } from '../../phone/routes'
import { redraw, state } from '../../phone/session'
import { sheet } from '../../phone/sheets'
import { toast } from '../../phone/toast'
import { after, type Cancel } from '../../runtime/clock'
import { BEAT_MS } from '../../story/beat'
import { GLANCE_MS, isReading } from '../../story/chat/reading'
import { ask, type NextLine, storyEndingOwner } from '../../story/segment'
import { hasRead } from './history'

interface Candidate extends NextLine {
  hurry(): void
}

/** Longer than any silence in which a chat only takes its time. */
const PATIENCE_MS = 15_000

interface Run {
  chat: string
  /** How many messages the chat held when they were last looked at. */
  known: number
  /** The line that it waits for, if it is certain which comes next. */
  awaited?: string
  cancel?: Cancel
}

let running: Run | undefined

export const isAccelerating = () => running !== undefined

function isBlocked(chat: string): boolean {
  if (!isReading(chat) || sheet || director.interlude()) return true
  if (storyEndingOwner() || state.game.survivalEnding || today()?.record.run) return true
  const { answers, typed } = director.composer(chat) ?? {}
  return !!(answers ?? typed)
}

const isCalledAway = (chat: string) => director.awaited().some((page) => !sameRoute(page, at('chat', chat)))

/** The next line of the open chat, if it is certain and will come without her. */
function candidate(): Candidate | undefined {
  const chat = route().active
  if (!chat || isBlocked(chat)) return
  const [line, rival] = ask((asked, record) => {
    const next = asked.nextLine?.(record)
    return next?.chat === chat && !next.needsTap ? { ...next, hurry: () => asked.hurry?.(record) } : undefined
  })
  return rival ? undefined : line
}

export function isOffered(): boolean {
  const line = candidate()
  return !!line && hasRead(line.chat, line)
}

export function start(chat: string) {
  running = { chat, known: messagesOf(chat).length }
  redraw()
}

export function stop() {
  if (!running) return
  running.cancel?.()
  running = undefined
  redraw()
}

/** After every drawing. Through pauses and whatever else takes its own time it stays on, until something needs her. */
export function inspect() {
  if (!running) return
  const { chat } = running
  const line = candidate()
  if (isBlocked(chat) || (!line && isCalledAway(chat))) return stop()
  const fresh = messagesOf(chat).slice(running.known)
  const lines = [...fresh.filter(({ type }) => type !== 'time'), ...(line ? [line] : [])]
  if (!lines.every((one) => hasRead(chat, one))) {
    stop()
    return toast('已进入未读内容，快进已停止')
  }
  if (fresh.length === 0 && line?.id === running.awaited && running.cancel) return
  running.cancel?.()
  running.known += fresh.length
  running.awaited = line?.id
  // Ahead of the beat, which would bring the line as if she didn't know it.
  running.cancel = line
    ? after(Math.min(line.wait - BEAT_MS, GLANCE_MS), () => release(line))
    : after(PATIENCE_MS, stop)
}

/** It may end only the wait of a skipped row, and then has to wait for the same line anew. */
function release({ chat, hurry }: Candidate) {
  start(chat)
  hurry()
}
