/** Her scripted lines are not written for her: each waits as a button, one in each chat, until she taps it. */
import { isNote, lastMessage } from '../../phone/chats/records'
import { persist, state } from '../../phone/session'

interface PendingReply {
  text: string
  token: string
}

declare module '../../phone/records' {
  interface Story {
    pendingPlayerReply?: Partial<Record<string, PendingReply>>
    replyConfirmations?: Partial<Record<string, true>>
  }
}

export const pendingReply = (chat: string) => state.story.pendingPlayerReply?.[chat]

/** A line that follows her own goes out with it, unless the tap is forced. */
export function needsHerTap(chat: string, token: string, { forceTap }: { forceTap?: true }): boolean {
  if (state.story.replyConfirmations?.[token]) return false
  return forceTap || lastMessage(chat, (message) => !isNote(message))?.sender !== 'me'
}

/** True while the line has to wait. */
export function storyReplyGate(chat: string, reply: PendingReply, row: { forceTap?: true }): boolean {
  if (!needsHerTap(chat, reply.token, row)) return false
  if (!pendingReply(chat)) {
    state.story.pendingPlayerReply = { ...state.story.pendingPlayerReply, [chat]: reply }
    persist()
  }
  return true
}

export function confirmStoryReply(chat: string, token: string) {
  state.story.replyConfirmations = { ...state.story.replyConfirmations, [token]: true }
  if (pendingReply(chat)?.token === token) delete state.story.pendingPlayerReply?.[chat]
}
