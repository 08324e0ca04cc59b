/** What the help group adds to the messenger: 沈可欣's screenshot, and the list of members. */
import { HG_ID } from '../../cast/chats'
import { isPerson, nameWithRoom, PEOPLE } from '../../cast/people'
import { setChatOptions } from '../../phone/chats/chat-options'
import { messageRenderers } from '../../phone/chats/message'
import { contactOf } from '../../phone/chats/records'
import { playerName } from '../../phone/owner'
import { Avatar, DepartedTag } from '../../phone/pieces/avatar'
import { Row } from '../../phone/pieces/panel'
import { REQUEST_TO_REJOIN } from './help-group.script'
import './help-group.css'

declare module '../../phone/routes' {
  interface Views {
    'hg-friend': true
  }
}

export function setUpHelpGroupPages() {
  messageRenderers.set('hg-capture', Screenshot)
  setChatOptions(HG_ID, { title: '群聊成员', body: () => <Members /> })
}

const Screenshot = () => (
  <figure class="join-request departed">
    <figcaption>群聊申请</figcaption>
    <div class="attachment">
      <Avatar id="xu" />
      <p>
        {nameWithRoom('xu')}
        <DepartedTag />
      </p>
    </div>
    <p>{REQUEST_TO_REJOIN}</p>
  </figure>
)

function Members() {
  const { status, members = [] } = contactOf(HG_ID) ?? {}
  return (
    <>
      <p>{status}</p>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it */}
      <div class="member-list" tabIndex={0}>
        {members.map((id) => (
          <Row key={id} value={relationTo(id)}>
            <Avatar id={id} />
            {nameOf(id)}
          </Row>
        ))}
      </div>
    </>
  )
}

function nameOf(member: string): string {
  if (member === 'me') return playerName()
  if (!isPerson(member)) return '群成员'
  return member === 'linqing' ? PEOPLE.linqing.name : nameWithRoom(member)
}

function relationTo(member: string): string | undefined {
  if (member === 'me') return '你'
  if (isPerson(member) && contactOf(PEOPLE[member].chat)) return '联系人'
}
