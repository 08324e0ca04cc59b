/** The sheet behind a chat's three dots. */
import { isPerson } from '../../cast/people'
import { departedPeople } from '../departed'
import { nameOf } from '../owner'
import { Avatar, DepartedTag } from '../pieces/avatar'
import { classes } from '../pieces/classes'
import { Caption } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { persist } from '../session'
import { openSheet, type Sheet } from '../sheets'
import { Face } from './faces'
import { type ContactRecord, contactOf } from './records'
import './chat-options.css'

const ownSheets = new Map<string, Sheet>()

/** Gives a chat a sheet of its own in place of the usual one. */
export const setChatOptions = (chat: string, sheet: Sheet) => ownSheets.set(chat, sheet)

export function showChatOptions(chat: string) {
  openSheet(ownSheets.get(chat) ?? { title: '聊天信息', body: () => <Options contact={contactOf(chat)} /> })
}

function Options({ contact }: { contact?: ContactRecord }) {
  if (!contact) return null
  const { avatar, members, name, status } = contact
  const toggle = (key: 'pinned' | 'muted') => ({
    value: contact[key] ? '已开启' : '已关闭',
    onClick() {
      contact[key] = !contact[key]
      persist()
    },
  })
  return (
    <>
      <Row>
        <Avatar id={avatar} members={members} />
        <div>
          {name}
          <small>{status}</small>
        </div>
      </Row>
      {members && <Members members={members} />}
      <Panel>
        <Row {...toggle('pinned')}>置顶聊天</Row>
        <Row {...toggle('muted')}>消息免打扰</Row>
      </Panel>
    </>
  )
}

function Members({ members }: { members: string[] }) {
  const departed: string[] = departedPeople()
  return (
    <>
      <Caption>群聊成员</Caption>
      <ul class="members">
        {members.map((id) => (
          <li key={id} class={classes(departed.includes(id) && 'departed')}>
            <Face id={id} />
            {id === 'me' || isPerson(id) ? nameOf(id) : id}
            {departed.includes(id) && <DepartedTag />}
          </li>
        ))}
      </ul>
    </>
  )
}
