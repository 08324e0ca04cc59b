/** Chats and their messages, and the one way in which a message gets into a chat. */
import { type PersonId, personNamed, personOf } from '../../cast/people'
import { sum } from '../../runtime/numbers'
import { tellOnce } from '../../runtime/trouble'
import { isOpen } from '../navigation'
import { collectEvidence } from '../notebook/clues'
import { persist, phone } from '../session'
import { type MessageKind, mannerOf } from './kinds'

export interface ContactRecord {
  id: string
  name: string
  avatar: string
  status: string
  online?: boolean
  preview: string
  time: string
  unread: number
  /** Only groups have them. */
  members?: string[]
  pinned?: boolean
  muted?: boolean
  typing?: boolean
  /** No person. It heads the list of chats, and is not in the address book. */
  systemAccount?: boolean
  /** He is in the address book, but has neither chat nor profile. */
  directoryOnly?: boolean
}

/** A message is frozen, so that saving and drawing know it by its identity. To change one, `revise` it. */
export type MessageRecord = Readonly<MessageFields>

interface MessageFields {
  id: string
  type: MessageKind
  text: string
  time: string
  gameDate?: string
  /** What stands above it on any day, in place of the usual words for its time. */
  timeLabel?: string
  /** Its place among the messages of all chats. */
  messageOrder?: number
  /** It is a letter, or words that she has typed herself, and keeps its full stops. */
  preservePunctuation?: true
  /** "me", or the avatar of whoever writes. */
  sender?: string
  name?: string
  /** In the help group: who writes. */
  hgWho?: string
  status?: 'sent' | 'delivered' | 'read'
  src?: string
  /** A picture with a title opens in a sheet. */
  title?: string
  /** The first night's two photos are stored by these marks, without an address. */
  asset?: string
  nsRoof?: true
  amount?: number
  /** The money has been taken. */
  received?: true
}

export const contactOf = (chat: unknown) => phone.contacts.find(({ id }) => id === chat)

export const messagesOf = (chat: string): readonly MessageRecord[] => phone.messages[chat] ?? []

export const hasMessage = (chat: string, id: string) => messagesOf(chat).some((message) => message.id === id)

export const totalUnread = () => sum(phone.contacts.map(({ unread }) => unread || 0))

/** The newest message that passes a test; dividers never count. */
export function lastMessage(chat: string, passes: (message: MessageRecord) => boolean = () => true) {
  const messages = messagesOf(chat)
  for (let index = messages.length - 1; index >= 0; index--) {
    const message = messages[index]
    if (message && message.type !== 'time' && passes(message)) return message
  }
}

export const isNote = ({ type }: MessageRecord) => type === 'system' || type === 'recalled'

/** The name decides before the avatar does: several people share one stock avatar in stored games. */
export function authorOf({ hgWho, name, sender }: MessageRecord): PersonId | undefined {
  if (sender === 'me') return
  return personOf(hgWho) ?? personNamed(name ?? '') ?? personOf(sender)
}

/** Writes a message with a divider before it when the minute has changed. */
export function receive(chat: string, message: MessageRecord) {
  const { id, time } = message
  const messages = messagesOf(chat)
  if (messages[messages.length - 1]?.time !== time) append(chat, { id: `${id}-time`, type: 'time', text: time, time })
  append(chat, message)
  // What she has written herself is no news to her, wherever she is by then.
  const tell = message.sender === 'me' ? showAsLatest : announce
  tell(chat, message, message.name ? `${message.name}：${summaryOf(message)}` : summaryOf(message))
}

export function append(chat: string, message: MessageRecord) {
  const written = asStored({ gameDate: phone.system.date, messageOrder: highestOrder() + 1, ...message })
  phone.messages[chat] ??= []
  phone.messages[chat].push(written)
  collectEvidence(chat, written)
}

export function revise(chat: string, id: string, change: Partial<MessageRecord>) {
  phone.messages[chat] = messagesOf(chat).map((old) => (old.id === id ? asStored({ ...old, ...change }) : old))
}

/** Nobody ends a chat line with a full stop. */
export const cleanChatText = (text: string) => text.replace(/。/g, '')

function asStored(message: MessageRecord): MessageRecord {
  const stays = message.preservePunctuation || typeof message.text !== 'string'
  return Object.freeze(stays ? message : { ...message, text: cleanChatText(message.text) })
}

/** Chats only grow at their end, so their last rows tell. */
const highestOrder = () =>
  Math.max(0, ...Object.values(phone.messages).map((rows = []) => Number(rows[rows.length - 1]?.messageOrder) || 0))

/** Lets the chat's row in the list tell of a new message. */
export function announce(chat: string, message: MessageRecord, preview: string) {
  const contact = contactOf(chat)
  if (contact && !isOpen('chat', chat)) contact.unread += 1
  showAsLatest(chat, message, preview)
}

function showAsLatest(chat: string, { time, preservePunctuation }: MessageRecord, preview: string) {
  const contact = contactOf(chat)
  if (contact) {
    contact.time = time
    contact.preview = preservePunctuation ? preview : cleanChatText(preview)
  }
  persist()
}

export function summaryOf(message: MessageRecord): string {
  const manner = isNote(message) ? undefined : mannerOf(message)
  const summary = manner?.summary(message) ?? message.text
  if (manner && !summary)
    tellOnce('the list of chats', `a "${message.type}" says nothing there: give its kind a \`summary\``)
  return summary
}
