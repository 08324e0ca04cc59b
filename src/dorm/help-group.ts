/** The help group of building B, in which every day is talked over: who is in it. */
import { HG_ID } from '../cast/chats'
import type { PersonId } from '../cast/people'
import { type ContactRecord, contactOf } from '../phone/chats/records'
import { state } from '../phone/session'
import type { Row } from '../story/chat/rows'

/** The first evening, on which she joins, adds its own fields. */
export interface HelpGroupRecord {
  count: number
}

declare module '../phone/records' {
  interface Story {
    helpGroup?: HelpGroupRecord
  }
}

/** Members whom she has not noticed yet stand in the list without a name. */
export const isStranger = (member: string) => member.startsWith('stranger-')

export const headcount = (count: number) => `群成员：${count}人`

/** A small group may have its number in its name as well. */
export function recount(group: ContactRecord) {
  const count = group.members?.length ?? 0
  group.status = headcount(count)
  group.name = group.name.replace(/（\d+）$/, `（${count}）`)
}

export const groupCount = () => state.story.helpGroup?.count ?? 0

export function setGroupCount(count: number) {
  const [group, contact] = [state.story.helpGroup, contactOf(HG_ID)]
  if (group) group.count = Math.max(0, count)
  if (contact) contact.status = headcount(groupCount())
}

/** Lines that come between those of a talk in the group, and so bear ids of their own. */
export const added = (talk: string, rows: Row[]) =>
  rows.map((row, index) => ({ ...row, id: `group-addition-${talk}-${index}` }))

/** She has been in the group all along; from now on the list of members shows her. */
export function nameMember(who: PersonId) {
  const members = contactOf(HG_ID)?.members ?? []
  const place = members.findIndex(isStranger)
  if (place >= 0 && !members.includes(who)) members[place] = who
}
