/** The line under a chat's name in the list. */
import { PEOPLE, withoutBrackets } from '../../cast/people'
import { playerName } from '../owner'
import { phone } from '../session'
import { authorOf, type ContactRecord, isNote, lastMessage, type MessageRecord, messagesOf, summaryOf } from './records'

/** Nobody, for what the system notes. */
export function speakerOf(message: MessageRecord): string | undefined {
  if (isNote(message)) return
  const author = authorOf(message)
  // The name stored with the message goes before the one in the cast, so a group shows what the
  // writer was called there.
  return message.sender === 'me' ? '我' : (message.name ?? (author && PEOPLE[author].name))
}

/** A group's preview names the speaker; that of a private chat does not. */
export function conversationPreviewText(contact: ContactRecord): string {
  const preview = contact.preview ?? ''
  const latest = lastMessage(contact.id)
  // A group's line is built afresh from its newest message. Without text in that message, as with
  // a photo without caption, the stored preview is used below.
  if (contact.members && latest?.text) {
    const speaker = speakerOf(latest)
    return speaker ? `${speaker}：${summaryOf(latest)}` : summaryOf(latest)
  }
  // When the preview is the message's own text, a colon in it belongs to the words and nothing is
  // cut off.
  return latest?.text === preview ? preview : withoutSpeaker(preview, contact)
}

function withoutSpeaker(preview: string, contact: ContactRecord): string {
  // Splits at the first colon, full or half width. "我：好的" gives 我 and 好的, and the line alone is
  // returned. "20:41 见" gives the speaker "20", whom nobody is called, so the preview stays whole.
  const [, speaker, line] = /^(.+?)[：:]\s*(.*)$/s.exec(preview) ?? []
  if (speaker === undefined || line === undefined) return preview
  const named = [...phone.contacts, ...Object.values(PEOPLE), ...messagesOf(contact.id)]
  const isSpeaker = (name?: string) => name === speaker || (name !== undefined && withoutBrackets(name) === speaker)
  return ['我', playerName()].some(isSpeaker) || named.some(({ name }) => isSpeaker(name)) ? line : preview
}
