/** What the help group adds to the messenger: 沈可欣's screenshot, and the list of members. */
import { HG_ID } from '../../cast/chats'
import { nameWithRoom } from '../../cast/people'
import { listMembersOf } from '../../dorm/members'
import { addMessageKinds } from '../../phone/chats/kinds'
import { Avatar, DepartedTag } from '../../phone/pieces/avatar'
import { REQUEST_TO_REJOIN } from './help-group.script'
import './help-group.css'

/**
 * The view of 沈可欣's request. helpGroup registers it with addFriendRequest and sends her to it
 * while the request is pending.
 */
declare module '../../phone/routes' {
  interface Views {
    'hg-friend': true
  }
}

/**
 * The kind that the card row in help-group.script.ts names; declaring it here lets the
 * registration below be checked by type.
 */
declare module '../../phone/chats/kinds' {
  interface MessageKinds {
    'hg-capture': true
  }
}

export function setUpHelpGroupPages() {
  // The summary stands for the picture wherever a message is given as text.
  addMessageKinds({ 'hg-capture': { draw: Screenshot, summary: () => '[图片]' } })
  listMembersOf(HG_ID)
}

/**
 * Takes nothing from the message: name, room and request are fixed, so every message of this kind
 * draws the same picture.
 */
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
