/** The lines in which a search finds her words, however far up they stand in their chats. */
import { openAt } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Caption } from '../pieces/page'
import { at } from '../routes'
import { phone } from '../session'
import { messageTimeLabel } from './chronology'
import { speakerOf } from './preview'
import { type ContactRecord, type MessageRecord, messagesOf } from './records'

interface Line {
  contact: ContactRecord
  message: MessageRecord
}

/** With a longer word she finds the older ones too. */
const LINES_AT_MOST = 50
const LETTERS_BEFORE = 8
/** Some of what was said before it stays in sight. */
const ROOM_ABOVE_PX = 140

/** The newest first. What the system writes is no chat. */
export const linesWith = (query: string): Line[] =>
  phone.contacts
    .filter(({ systemAccount }) => !systemAccount)
    .flatMap((contact) =>
      messagesOf(contact.id)
        .filter(({ type, text }) => type !== 'time' && text?.toLowerCase().includes(query))
        .map((message) => ({ contact, message })),
    )
    .sort((a, b) => (b.message.messageOrder ?? 0) - (a.message.messageOrder ?? 0))

export const FoundLines = ({ lines, query }: { lines: Line[]; query: string }) => (
  <>
    <Caption note={lines.length > LINES_AT_MOST && `最近 ${LINES_AT_MOST} 条`}>聊天记录</Caption>
    <div>
      {lines.slice(0, LINES_AT_MOST).map(({ contact, message }) => (
        <FoundLine key={message.id} {...{ contact, message, query }} />
      ))}
    </div>
  </>
)

function FoundLine({ contact, message, query }: Line & { query: string }) {
  const { id, avatar, members, name } = contact
  const speaker = members || message.sender === 'me' ? speakerOf(message) : undefined
  const start = message.text.toLowerCase().indexOf(query)
  const end = start + query.length
  const from = start > LETTERS_BEFORE ? start - LETTERS_BEFORE : 0
  return (
    <button
      type="button"
      class="talk"
      onClick={() => openAt(at('chat', id), { key: message.id, offset: ROOM_ABOVE_PX })}
    >
      <Avatar id={avatar} members={members} />
      <div>
        <p>
          <strong>{name}</strong>
          <time>{messageTimeLabel(message)}</time>
        </p>
        <p>
          <span>
            {speaker && `${speaker}：`}
            {from > 0 && '…'}
            {message.text.slice(from, start)}
            <mark>{message.text.slice(start, end)}</mark>
            {message.text.slice(end)}
          </span>
        </p>
      </div>
    </button>
  )
}
