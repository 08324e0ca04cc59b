/** What the repairs have in common. They work on a game that has just been read: it is not in play, and nothing in it is frozen. */
import { HG_ID } from '../../cast/chats'
import { nameWithRoom, ownerOfChat, PEOPLE, type PersonId, personOf } from '../../cast/people'
import { headcount, isStranger } from '../../dorm/help-group'
import type { MessageRecord } from '../../phone/chats/records'
import type { DepartureRecord } from '../../phone/departed'
import type { GameState, PhoneRecord } from '../../phone/records'
import type { Writing } from '../../phone/wall/records'
import { now } from '../../runtime/clock'
import type { Fields } from '../../runtime/json'

/** A record as an earlier version may have left it: with other phases, and with fields that it no longer has. */
export type Older<Kept> = { -readonly [Key in keyof Kept]: Key extends 'phase' ? string : Kept[Key] } & Fields

export const older = <Kept extends object | null | undefined>(record: Kept) =>
  record as Kept extends object ? Older<Kept> : Kept

/** Changes a record, if there is one; the compiler checks the fields. */
export function put<Kept extends object>(record: Kept | null | undefined, change: Partial<NoInfer<Kept>>) {
  if (record) Object.assign(record, change)
}

/**
 * When a record changed its meaning, earlier versions noted that by a mark. Some marks they only set as a page was loaded:
 * a game that was played in one sitting lacks those however new it is, so a step that has one of them asks the lines too.
 * This program has never written any of them, and it names its runs in its own way.
 */
export function isOlder(game: GameState): boolean {
  const { continuityVersion, zhaoSplitVersion } = older(game.story)
  const stamps = [
    continuityVersion,
    zhaoSplitVersion,
    older(game.game).groupSuspicionVersion,
    older(game).forumAvatarVersion,
  ]
  return !/^run-\d+-/.test(game.timeline?.runId ?? '') || stamps.some((stamp) => stamp !== undefined)
}

/** A deadline that has passed, whatever the clock says. */
export const AT_ONCE = 1

/** A game's deadlines count from here: going on with it moves them to the present. */
export const savedAt = ({ timeline }: GameState) => timeline?.snapshotAt ?? now()

export type Line = Older<MessageRecord>

export const linesOf = ({ messages }: PhoneRecord, chat: string) => (messages[chat] ?? []) as Line[]

export const allLines = (phone: PhoneRecord) => Object.keys(phone.messages).flatMap((chat) => linesOf(phone, chat))

export const lineOf = (phone: PhoneRecord, chat: string, id: string) =>
  linesOf(phone, chat).find((line) => line.id === id)

export const lastLineOf = (phone: PhoneRecord, chat: string) =>
  linesOf(phone, chat)
    .filter(({ type }) => type !== 'time')
    .pop()

export const idBegins = ({ id }: Line, prefix: string) => String(id).startsWith(prefix)

export const contactIn = ({ contacts }: PhoneRecord, chat: string) => contacts.find(({ id }) => id === chat)

/** How somebody signs in the help group. */
export const spokenBy = (who: PersonId) => ({ hgWho: who, name: nameWithRoom(who), sender: PEOPLE[who].avatar })

/** The list of chats follows, if it showed that line. */
export function reword(phone: PhoneRecord, chat: string, line: Line | undefined, text: string) {
  if (!line) return
  const contact = contactIn(phone, chat)
  if (line.text && contact?.preview?.endsWith(line.text)) {
    contact.preview = contact.preview.slice(0, -line.text.length) + text
  }
  line.text = text
}

/** The same for the list of chats. Answers whether any was dropped. */
export function dropLines(phone: PhoneRecord, chat: string, isDropped: (line: Line) => boolean): boolean {
  const [lines, last] = [linesOf(phone, chat), lastLineOf(phone, chat)]
  if (!lines.some(isDropped)) return false
  phone.messages[chat] = lines.filter((line) => !isDropped(line))
  if (last && isDropped(last)) showTheLastLine(phone, chat)
  return true
}

export function showTheLastLine(phone: PhoneRecord, chat: string) {
  const { text = '', time = '' } = lastLineOf(phone, chat) ?? {}
  put(contactIn(phone, chat), { preview: text, time })
}

export function oneFewerUnread(phone: PhoneRecord, chat: string) {
  const contact = contactIn(phone, chat)
  if (contact) contact.unread = Math.max(0, contact.unread - 1)
}

/** These and all that has been written under them. */
export const withReplies = <Row extends Writing>(rows: Row[] = []): Older<Writing & { id?: string; text?: string }>[] =>
  rows.flatMap((row) => [
    older<Writing>(row),
    ...withReplies(row.replies),
    ...withReplies(older<Writing>(row).comments as Writing[]),
  ])

export const postIn = ({ forumPosts }: PhoneRecord, id: string) => forumPosts.find((post) => post.id === id)

export function lowerTheCount({ game: { campusPopulation } }: GameState, by: number) {
  if (campusPopulation) campusPopulation.alive = Math.max(0, campusPopulation.alive - by)
}

/** A member of the help group who, as the story goes now, would have left by this time. */
export function departLate(game: GameState, who: PersonId, entry: DepartureRecord, line: string) {
  const hadLeft = game.game.departedNpcs?.[who] !== undefined
  const record: DepartureRecord = { ...entry, status: '已离校', groupSync: { [HG_ID]: line } }
  game.game.departedNpcs = { ...game.game.departedNpcs, [who]: record }
  for (const contact of game.contacts) if (ownerOfChat(contact.id) === who) put(contact, GONE)
  const [group, { helpGroup }] = [contactIn(game, HG_ID), game.story]
  if (hadLeft || !group?.members || !helpGroup) return
  const own = group.members.find((member) => personOf(member) === who || member === PEOPLE[who].avatar)
  const leaving = own ?? group.members.filter(isStranger).pop()
  helpGroup.count = Math.max(0, helpGroup.count - 1)
  put(group, { members: group.members.filter((member) => member !== leaving), status: headcount(helpGroup.count) })
}

export const GONE = { online: false, status: '已离校' }
