/** The list behind the three dots of a building's group. */
import type { GroupId } from '../cast/chats'
import { isPerson, nameWithRoom, PEOPLE } from '../cast/people'
import { setChatOptions } from '../phone/chats/chat-options'
import { Face } from '../phone/chats/faces'
import { contactOf } from '../phone/chats/records'
import { playerName } from '../phone/owner'
import { Row } from '../phone/pieces/panel'
import './members.css'

/**
 * Puts a member list behind a group chat's options. The body reads the group's contact record when
 * it is drawn, and each member id yields a face, a listed name and a relation to her.
 */
export const listMembersOf = (group: GroupId) =>
  setChatOptions(group, { title: '群聊成员', body: () => <Members group={group} /> })

function Members({ group }: { group: GroupId }) {
  // A group without a record gives an empty list and no status.
  const { status, members = [] } = contactOf(group) ?? {}
  return (
    <>
      <p>{status}</p>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it */}
      <div class="member-list" tabIndex={0}>
        {members.map((id) => (
          <Row key={id} value={relationTo(id)}>
            <Face id={id} />
            {listedAs(id)}
          </Row>
        ))}
      </div>
    </>
  )
}

/**
 * Ids that are neither 'me' nor a person, such as strangers, share one general label. Linqing
 * alone is listed without a room.
 */
function listedAs(member: string): string {
  if (member === 'me') return playerName()
  if (!isPerson(member)) return '群成员'
  return member === 'linqing' ? PEOPLE.linqing.name : nameWithRoom(member)
}

/**
 * Members who are no contacts get undefined, and so no relation beside the name.
 */
function relationTo(member: string): string | undefined {
  if (member === 'me') return '你'
  if (isPerson(member) && contactOf(PEOPLE[member].chat)) return '联系人'
}
