/** Writes a line of the story into a chat. */
import { A_GROUP_ID, type ChatId, HG_ID } from '../../cast/chats'
import { nameWithRoom, PEOPLE, type Speaker } from '../../cast/people'
import { hasMessage, type MessageRecord, receive } from '../../phone/chats/records'
import { withPlayerName } from '../../phone/owner'
import { phone } from '../../phone/session'
import { setClock } from '../time'
import type { Content } from './rows'

export interface Line extends Partial<Content> {
  id: string
  /** Nobody, for what the system notes. */
  who?: Speaker
  text: string
  /** Sets the story's clock. */
  at?: string
  /** Her own words, which stay as she wrote them. */
  literal?: true
}

/** An id is never written twice. */
export function writeLine(chat: ChatId, { who, at, literal, type = who ? 'text' : 'system', text, ...rest }: Line) {
  if (hasMessage(chat, rest.id)) return
  if (at) setClock(at)
  const words = literal ? { text, preservePunctuation: literal } : { text: withPlayerName(text) }
  receive(chat, { ...rest, type, ...words, time: phone.system.time, ...signature(chat, who) })
}

function signature(chat: ChatId, who: Speaker | undefined): Partial<MessageRecord> {
  if (!who) return {}
  if (who === 'me') return { sender: 'me', status: 'read' }
  const { avatar: sender, name } = PEOPLE[who]
  if (chat !== HG_ID && chat !== A_GROUP_ID) return { sender, name }
  // She need not be told where her own roommate lives.
  return { sender, name: who === 'linqing' ? name : nameWithRoom(who), hgWho: who }
}
