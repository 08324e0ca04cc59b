/** What the help group adds to the messenger: 沈可欣's request, her screenshot, and the list of members. */
import { HG_ID } from '../../cast/chats'
import { isPerson, nameWithRoom, PEOPLE } from '../../cast/people'
import { AboveTheChats } from '../../phone/chats/chat-list'
import { setChatOptions } from '../../phone/chats/chat-options'
import { messageRenderers } from '../../phone/chats/message'
import { contactOf } from '../../phone/chats/records'
import { addPages, open } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import { Avatar, DepartedTag } from '../../phone/pieces/avatar'
import { Button } from '../../phone/pieces/button'
import { Empty, Page } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { NewsDot } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import type { HelpGroupRecord } from './help-group'
import { GROUP_NAME, REQUEST_TO_REJOIN } from './help-group.script'
import './help-group.css'

declare module '../../phone/routes' {
  interface Views {
    'hg-friend': true
  }
}

interface Wiring {
  accept(group: HelpGroupRecord): void
}

export function setUpHelpGroupPages(wiring: Wiring) {
  addPages({ 'hg-friend': { Page: () => <FriendRequest {...wiring} />, resumesAt: 'home' } })
  AboveTheChats.fill(RequestRow)
  messageRenderers.set('hg-capture', Screenshot)
  setChatOptions(HG_ID, { title: '群聊成员', body: () => <Members /> })
}

function RequestRow() {
  if (state.story.helpGroup?.phase !== 'friend') return null
  return (
    <Panel>
      <Row icon="user" value="沈可欣 ›" onClick={() => open(at('hg-friend'))}>
        新的好友申请
        <NewsDot />
      </Row>
    </Panel>
  )
}

function FriendRequest({ accept }: Wiring) {
  const group = state.story.helpGroup
  return (
    <Page title="好友申请" class="friend-request">
      <Empty>
        <Avatar id="shen" />
        <h2>沈可欣</h2>
        <p>来自{GROUP_NAME}</p>
        {group?.phase === 'friend' ? (
          <Button confirms onClick={() => accept(group)}>
            同意
          </Button>
        ) : (
          <p class="tag" role="status">
            已添加为联系人
          </p>
        )}
      </Empty>
    </Page>
  )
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
  if (member === 'linqing' || (member === 'shen' && state.story.helpGroup?.accepted)) return '联系人'
}
