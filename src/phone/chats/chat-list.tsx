/** The list of chats. */
import { useState } from 'preact/hooks'
import { leadsOn, openChat } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Touch } from '../pieces/button'
import { Field } from '../pieces/field'
import { Icon } from '../pieces/icon'
import { Caption, Empty, Head } from '../pieces/page'
import { NewsDot } from '../pieces/tile'
import { at } from '../routes'
import { phone } from '../session'
import { openSheet } from '../sheets'
import { slot } from '../slot'
import { MyFace } from './faces'
import { conversationPreviewText } from './preview'
import { type ContactRecord, lastMessage, totalUnread } from './records'
import './chat-list.css'

/** For what waits above all chats, such as a request to become a contact. */
export const AboveTheChats = slot()

const RECEIPTS = { sent: '✓ 未读', delivered: '✓✓ 未读', read: '✓✓ 已读' }

const pinnedFirst = () => [...phone.contacts].sort((a, b) => Number(!!b.pinned) - Number(!!a.pinned))

export function ChatList() {
  const [search, setSearch] = useState('')
  const query = search.trim().toLowerCase()
  const found = query
    ? phone.contacts.filter(({ name, preview }) => `${name}${preview}`.toLowerCase().includes(query))
    : pinnedFirst()
  return (
    <section class="page">
      <Head>
        <MyFace />
        <h1>讯息{totalUnread() > 0 && ` (${totalUnread()})`}</h1>
        <Touch label="新建聊天" icon="plus" onClick={startChat} />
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
        {found.length > 0 ? <Talks contacts={found} /> : <Empty>未找到相关联系人</Empty>}
        <p class="footnote">所有消息已同步至本机</p>
      </div>
    </section>
  )
}

const startChat = () =>
  openSheet({
    title: '发起聊天',
    body: () => (
      <>
        <p>选择联系人</p>
        <Talks contacts={pinnedFirst()} />
      </>
    ),
  })

const Talks = ({ contacts }: { contacts: ContactRecord[] }) => (
  <div>
    {contacts.map((contact) => (
      <Talk key={contact.id} contact={contact} />
    ))}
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
          <time>{time}</time>
        </p>
        <p>
          <span>{conversationPreviewText(contact)}</span>
          {latest?.sender === 'me' && <small>{RECEIPTS[latest.status ?? 'sent']}</small>}
          {muted && <Icon name="mute" />}
          {unread > 0 && (
            <b class="badge" role="img" aria-label={`${unread}条未读`}>
              {unread}
            </b>
          )}
          {awaited && <NewsDot />}
        </p>
      </div>
    </button>
  )
}
