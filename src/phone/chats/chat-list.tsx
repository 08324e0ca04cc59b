/** The list of chats, the one that has spoken last at the top. */
import type { ComponentType } from 'preact'
import { useState } from 'preact/hooks'
import { searchByHandle } from '../contacts/search'
import { leadsOn, openChat } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Touch } from '../pieces/button'
import { Field } from '../pieces/field'
import { Icon } from '../pieces/icon'
import { Caption, Empty, Head } from '../pieces/page'
import { NewsDot, UnreadCount } from '../pieces/tile'
import { at } from '../routes'
import { phone } from '../session'
import { slot } from '../slot'
import { chronologicalContacts, messageTimeLabel } from './chronology'
import { MyFace } from './faces'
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
  const [search, setSearch] = useState('')
  const query = search.trim().toLowerCase()
  const found = phone.contacts.filter(
    ({ name, preview, directoryOnly }) => !directoryOnly && `${name}${preview}`.toLowerCase().includes(query),
  )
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
          value={search}
          onInput={setSearch}
        />
        <AboveTheChats />
        <Caption note="校内加密连接">全部讯息</Caption>
        {found.length > 0 ? <Talks contacts={chronologicalContacts(found)} /> : <Empty>没有找到相关讯息</Empty>}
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
    <button type="button" class="talk" onClick={() => openChat(id)}>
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
