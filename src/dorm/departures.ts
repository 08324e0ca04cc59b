/** The one way in which somebody leaves the school: ledger, contact, group and counts. Twice changes nothing. */
import { type GroupId, HG_ID } from '../cast/chats'
import { nameWithRoom, ownerOfChat, PEOPLE, type PersonId, personOf } from '../cast/people'
import { contactOf } from '../phone/chats/records'
import type { DepartureCause, DepartureRecord } from '../phone/departed'
import { persist, state } from '../phone/session'
import { isRecord } from '../runtime/json'
import { type Row, system } from '../story/chat/rows'
import { groupCount, isStranger, recount, setGroupCount } from './help-group'
import { lowerPopulation } from './population'

export interface Departure {
  cause: DepartureCause
  /** The id of the line that tells the group of it. Until it is given, the group's list stays as it was. */
  line?: string
  /** The help group, unless given. */
  group?: GroupId
  /** The campus counts one student fewer. Left out where the scene sets the count itself, or there is none yet. */
  counted?: true
}

export function sendAway(who: PersonId | 'me', { cause, line, group = HG_ID, counted }: Departure) {
  if (!isRecord(state.game.departedNpcs)) state.game.departedNpcs = {}
  state.game.departedNpcs[who] ??= { date: state.system.date, cause }
  const entry = state.game.departedNpcs[who]
  persist()
  if (who === 'me') return
  entry.status = '已离校'
  for (const contact of state.contacts) {
    if (ownerOfChat(contact.id) !== who) continue
    contact.online = false
    contact.status = '已离校'
  }
  if (line) takeOffTheList(who, entry, group, line)
  if (counted && !entry.populationApplied) {
    entry.populationApplied = true
    // Nobody has ever counted 林晴.
    if (who !== 'linqing') lowerPopulation(1)
  }
}

/** What 沈可欣 does whenever somebody has gone, as the group is told it. */
export const removalNotice = (who: PersonId) => `沈可欣已将${nameWithRoom(who)}移出群聊。`

/** The row of the help group with which somebody is sent away. */
export const removal = <Cue extends string = never>(
  who: PersonId,
  departure: Omit<Departure, 'line' | 'group'>,
  { text = removalNotice(who), ...details }: Parameters<typeof system<Cue>>[1] & { text?: string } = {},
): Row<never, Cue> => system(text, { ...details, does: (line) => sendAway(who, { ...departure, line }) })

function takeOffTheList(who: PersonId, entry: DepartureRecord, chat: GroupId, line: string) {
  const group = contactOf(chat)
  if (!group?.members || entry.groupSync?.[chat]) return
  entry.groupSync = { ...entry.groupSync, [chat]: line }
  const own = group.members.filter((member) => personOf(member) === who || member === PEOPLE[who].avatar)
  const leaving = own.length > 0 ? own : group.members.filter(isStranger).slice(-1)
  group.members = group.members.filter((member) => !leaving.includes(member))
  if (chat === HG_ID) setGroupCount(groupCount() - 1)
  else recount(group)
}
