/** The list of chats, the one that has spoken last at the top. */
import type { ComponentType } from 'preact'
import { searchByHandle } from '../contacts/search'
import { leadsOn, openChat, thisVisit } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Touch } from '../pieces/button'
import { Field } from '../pieces/field'
import { Icon } from '../pieces/icon'
import { Caption, Empty, Head } from '../pieces/page'
import { NewsDot, UnreadCount } from '../pieces/tile'
import { at } from '../routes'
import { phone, redraw } from '../session'
import { slot } from '../slot'
import { chronologicalContacts, messageTimeLabel } from './chronology'
import { MyFace } from './faces'
import { FoundLines, linesWith } from './found-lines'
import { conversationPreviewText } from './preview'
import { type ContactRecord, lastMessage, totalUnread } from './records'
import './chat-list.css'

/** For what waits above all chats, such as a request to become a contact. */
export const AboveTheChats = slot()

const RECEIPTS = { sent: '✓ 未读', delivered: '✓✓ 未读', read: '✓✓ 已读' }

const ownRows = new Map<string, ComponentType<{ contact: ContactRecord }>>()

/** Gives a chat a row of its own in place of the usual one. */
export const setChatRow = (chat: string, Row: ComponentType<{ contact: ContactRecord }>) => ownRows.set(chat, Row)

export function ChatList() {
  const visit = thisVisit()
  const query = (visit.query ?? '').trim().toLowerCase()
  const lines = query ? linesWith(query) : []
  // A chat that is found by what it has said is shown with that line.
  const isFound = (contact: ContactRecord) =>
    contact.name.toLowerCase().includes(query) ||
    (contact.preview.toLowerCase().includes(query) && !lines.some((line) => line.contact === contact))
  const found = phone.contacts.filter((contact) => !contact.directoryOnly && isFound(contact))
  function search(words: string) {
    visit.query = words
    redraw()
  }
  return (
    <section class="page messenger">
      <Head>
        <MyFace />
        <h1>讯息{totalUnread() > 0 && ` (${totalUnread()})`}</h1>
        <Touch label="新建聊天" icon="plus" onClick={searchByHandle} />
      </Head>
      <div class="scroll">
        <Field
          label="搜索联系人和消息"
          placeholder="搜索联系人和消息"
          icon="search"
          value={visit.query ?? ''}
          onInput={search}
        />
        <AboveTheChats />
        {(found.length > 0 || !query) && <Caption note="校内加密连接">全部讯息</Caption>}
        <Talks contacts={chronologicalContacts(found)} />
        {lines.length > 0 && <FoundLines lines={lines} query={query} />}
        {found.length + lines.length === 0 && <Empty>没有找到相关讯息</Empty>}
        <p class="footnote">所有消息已同步至本机</p>
      </div>
    </section>
  )
}

const Talks = ({ contacts }: { contacts: ContactRecord[] }) => (
  <div>
    {contacts.map((contact) => {
      const Row = ownRows.get(contact.id) ?? Talk
      return <Row key={contact.id} contact={contact} />
    })}
  </div>
)

function Talk({ contact }: { contact: ContactRecord }) {
  const { id, name, avatar, members, online, pinned, muted, time, unread } = contact
  const latest = lastMessage(id)
  const awaited = unread === 0 && leadsOn(at('chat', id))
  return (
    <button type="button" class="talk" data-name={id} onClick={() => openChat(id)}>
      <Avatar id={avatar} members={members} lit={unread > 0 || awaited} />
      <div>
        <p>
          <strong>{name}</strong>
          {online && <i class="here" />}
          {pinned && <small>⌃</small>}
          <time>{latest ? messageTimeLabel({ ...latest, time: latest.time || time }) : time}</time>
        </p>
        <p>
          <span>{conversationPreviewText(contact)}</span>
          {latest?.sender === 'me' && <small>{RECEIPTS[latest.status ?? 'sent']}</small>}
          {muted && <Icon name="mute" />}
          {unread > 0 && <UnreadCount of={unread} />}
          {awaited && <NewsDot />}
        </p>
      </div>
    </button>
  )
}
