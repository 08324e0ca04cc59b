/** How somebody becomes a contact, and the page on which she asks to. */
import { GROUP_NAME } from '../cast/chats'
import { type Friend, PEOPLE } from '../cast/people'
import { AboveTheChats } from '../phone/chats/chat-list'
import { Face } from '../phone/chats/faces'
import { append, contactOf } from '../phone/chats/records'
import { hasDeparted } from '../phone/departed'
import { addPages, open } from '../phone/navigation'
import { Button } from '../phone/pieces/button'
import { Empty, Page } from '../phone/pieces/page'
import { Panel, Row } from '../phone/pieces/panel'
import { NewsDot } from '../phone/pieces/tile'
import { at, type View } from '../phone/routes'
import { persist, state } from '../phone/session'
import './friends.css'

export const ADDED = '你们已成为联系人'

/** Opens a chat with a new friend, unless there is one. `line` is the id of the note with which it begins. */
export function befriend(who: Friend, line = `friend-added-${PEOPLE[who].chat}`) {
  const { chat: id, name, avatar } = PEOPLE[who]
  if (contactOf(id)) return
  const { time } = state.system
  state.contacts.push({ id, name, avatar, online: true, status: '在线', time, preview: ADDED, unread: 0 })
  append(id, { id: line, type: 'system', text: ADDED, time })
  persist()
}

export interface FriendRequest {
  view: View
  who: Friend
  /** How `who` signs it, when that is more than the name. */
  name?: string
  from?: string
  /** The words that come with it. */
  message?: string
  /** What those words are called, and whether the list of chats shows the signature. */
  messageLabel?: string
  listedAsSigned?: true
  isPending(): boolean
  /** It has to `befriend` them. */
  accept(): void
}

/** Gives a request its page, and its row above the chats for as long as it is pending. */
export function addFriendRequest(request: FriendRequest) {
  const Page = () => <RequestPage {...request} />
  addPages({ [request.view]: { Page, parent: () => at('messages'), backLabel: '返回聊天列表' } })
  AboveTheChats.fill(() => (request.isPending() ? <RequestRow {...request} /> : null))
}

const RequestRow = ({ view, who, name, listedAsSigned }: FriendRequest) => (
  <Panel>
    <Row
      icon="user"
      value={`${listedAsSigned ? name : PEOPLE[who].name} ›`}
      label={`新的好友申请，${PEOPLE[who].name}，待通过`}
      onClick={() => open(at(view))}
    >
      新的好友申请
      <NewsDot />
    </Row>
  </Panel>
)

function RequestPage(request: FriendRequest) {
  const { who, name, from = `来自${GROUP_NAME}`, message, messageLabel = '验证消息', isPending, accept } = request
  return (
    <Page title="好友申请" class="friend-request">
      <Empty>
        <Face id={who} />
        <h2>{name ?? PEOPLE[who].name}</h2>
        <p>{from}</p>
        {message && <p>{`${messageLabel}：${message}`}</p>}
        {isPending() ? (
          <Button confirms onClick={accept}>
            同意
          </Button>
        ) : (
          <p class="tag" role="status">
            {hasDeparted(who) ? '已离校' : '已添加为联系人'}
          </p>
        )}
      </Empty>
    </Page>
  )
}
