/** The banner with which a chat tells of its newest line. */
import type { ChatId } from '../../cast/chats'
import { conversationPreviewText } from '../../phone/chats/preview'
import { contactOf, lastMessage } from '../../phone/chats/records'
import type { Notice } from '../../phone/director'
import { at } from '../../phone/routes'

export function chatNotice(chat: ChatId, own: Partial<Notice> & Pick<Notice, 'id'>): Notice | undefined {
  const contact = contactOf(chat)
  if (!contact) return
  const { name: title, avatar, members } = contact
  const text = conversationPreviewText(contact)
  const target = at('chat', chat)
  if (members) return { kind: 'group', title, text: text || '你收到一条群消息', target, ...own }
  // Under the other's name and face, her own words would pass for the other's.
  const words = lastMessage(chat)?.sender === 'me' ? `我：${text}` : text
  return { kind: 'message', avatar, title, text: words || '你收到一条消息', target, ...own }
}
