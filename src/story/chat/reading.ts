/** She gets to read a line before she is asked about it: answers wait until it has been on the screen one interval. */
import { browsing } from '../../phone/browsing'
import { lastMessage } from '../../phone/chats/records'
import { type Answer, type Composer, director } from '../../phone/director'
import { isOpen, route } from '../../phone/navigation'
import { messageSendDelay } from '../../phone/preferences'
import type { Route } from '../../phone/routes'
import { phone } from '../../phone/session'
import { now } from '../../runtime/clock'

/** All the time that she needs for a line that she knows. */
export const GLANCE_MS = 500

const lastSeen = browsing(() => new Map<string, { id?: string; at: number; isKnown?: true }>())

export const isReading = (chat: string) => isOpen('chat', chat) && !director.cover()

export function noteLastLine() {
  const { view, active } = route()
  if (view !== 'chat' || !active) return
  const id = lastMessage(active)?.id
  if (lastSeen().get(active)?.id !== id) lastSeen().set(active, { id, at: now() })
}

/** A game that comes back shows its answers at once. */
export function takeLinesAsRead() {
  for (const { id: chat } of phone.contacts) lastSeen().set(chat, { id: lastMessage(chat)?.id, at: 0 })
}

export function glanceAtLastLine(chat: string) {
  lastSeen().set(chat, { id: lastMessage(chat)?.id, at: now(), isKnown: true })
}

export function lastLineReadAt(chat: string): number {
  const { at = 0, isKnown } = lastSeen().get(chat) ?? {}
  return at + (isKnown ? GLANCE_MS : messageSendDelay())
}

/** She has had her answers on the screen. Whoever then leaves needs no call back to them, only the dots on the way. */
export function hasSeenTheQuestion({ view, active }: Route): boolean {
  const { answers, typed, answersAt = 0 } = (view === 'chat' && active && director.composer(active)) || {}
  return !!(answers ?? typed) && answersAt <= now()
}

/** The composer of a chat in which she is asked. */
export const asking = (chat: string, answers: Answer[]): Composer => ({
  placeholder: '选择一条回复…',
  answers,
  answersAt: lastLineReadAt(chat),
})
