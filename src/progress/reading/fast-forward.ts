/** "已读加速": lines that she has read before come at a glance each, until something needs her. */
import { today } from '../../dorm/free-action/afternoon'
import { director } from '../../phone/director'
import { route } from '../../phone/navigation'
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

/** While it is on: the chat that it runs in, and the line that it is waiting for. */
let running: { chat: string; awaited?: string; cancel?: Cancel } | undefined

export const isAccelerating = () => running !== undefined

function isBlocked(chat: string): boolean {
  if (!isReading(chat) || sheet || director.interlude()) return true
  if (storyEndingOwner() || state.game.survivalEnding || today()?.record.run) return true
  const { answers, typed } = director.composer(chat) ?? {}
  return !!(answers ?? typed)
}

/** The next line of the open chat, if it is certain and will come without her. */
function candidate(): Candidate | undefined {
  const chat = route().active
  if (!chat || isBlocked(chat)) return
  const [line, rival] = ask((asked, record) => {
    const next = asked.nextLine?.(record)
    // In the probe she only says what she has planned on the board.
    const comesAlone = !next?.needsTap || record === state.story.dayThreeReasoningProbe
    return next?.chat === chat && comesAlone ? { ...next, hurry: () => asked.hurry?.(record) } : undefined
  })
  return rival ? undefined : line
}

export function isOffered(): boolean {
  const line = candidate()
  return !!line && hasRead(line.chat, line)
}

export function start(chat: string) {
  running = { chat }
  redraw()
}

export function stop() {
  if (!running) return
  running.cancel?.()
  running = undefined
  redraw()
}

/** After every drawing: it keeps waiting for its line, turns to the next one, or stops. */
export function inspect() {
  if (!running) return
  const line = candidate()
  if (line?.chat !== running.chat) return stop()
  if (!hasRead(line.chat, line)) {
    stop()
    return toast('已进入未读内容，快进已停止')
  }
  if (line.id === running.awaited) return
  running.cancel?.()
  running.awaited = line.id
  // Ahead of the beat, which would bring the line as if she didn't know it.
  running.cancel = after(Math.min(line.wait - BEAT_MS, GLANCE_MS), () => release(line))
}

/** It may end only the wait of a skipped row, and then has to wait for the same line anew. */
function release({ chat, hurry }: Candidate) {
  start(chat)
  hurry()
}
