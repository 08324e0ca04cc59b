/**
 * A stored game in which something is damaged goes on where it stood. Whatever it has lost comes back from its last
 * checkpoint, which is an older copy of the same game.
 */
import { ownerOfChat, PEOPLE } from '../cast/people'
import { dayNumber } from '../phone/dates'
import type { GameState } from '../phone/records'
import { state } from '../phone/session'
import { ChoiceNodeStorage } from '../runtime/archive'
import { type Fields, fieldsOf, isRecord, listFrom } from '../runtime/json'
import { contain } from '../runtime/trouble'
import type { ChoiceNodeRecord } from './checkpoints'
import { fits, withDefaults } from './defaults'
import { isOnThisPhone, ownerOf, recordOf, type Segment, segments } from './segment'

const DATE = /^\d{4}-\d\d-\d\d$/
const TIME = /^\d\d:\d\d$/

/** What each of them always has. */
const PROFILE = { name: '', avatar: '' }
const CONTACT = { id: '', name: '', avatar: '', status: '', preview: '', time: '', unread: 0 }
const MESSAGE = { id: '', type: 'text', text: '', time: '' }
const POST = { id: '', author: '', name: '', category: '', title: '', body: '', time: '', likes: 0 }

const OPTIONAL_WORDS = ['gameDate', 'timeLabel', 'sender', 'name', 'hgWho', 'src', 'title']

/** Repairs in place what the defaults of a `fresh` game would set back to its first evening. */
export function mend(game: unknown, fresh: GameState) {
  if (!isRecord(game) || !(hasBegun(game) || game.timeline)) return
  let checkpoint: Fields | undefined
  const before = () => (checkpoint ??= fieldsOf(lastCheckpoint(game)))
  standAt(fieldsOf(fieldsOf(game.timeline).position), game)
  if (!hasBegun(game)) Object.assign(game, { story: {} }, before())
  Object.assign(fieldsOf(game.story), { started: true })
  takeBack(game, { ...fresh, profile: PROFILE }, before)
  for (const part of ['contacts', 'forumPosts'] as const) bringBackLost(part, game, fresh, before)
  game.contacts = [...recordsIn(game.contacts), ...contactsWithoutARecord(game)]
  for (const { id } of recordsIn(game.contacts))
    takeBack(fieldsOf(game.messages), { [String(id)]: [] }, () => fieldsOf(before().messages))
  mendWords(game)
  mendThreads(game.story)
}

const hasBegun = ({ story }: Fields) =>
  isRecord(story) && (story.started === true || segments.some((one) => one.starts && isRecord(story[one.shelf.key])))

/** Every save notes the moment a second time, and the day follows from the date. */
function standAt({ date, time }: Fields, game: Fields) {
  const system = { ...fieldsOf(game.system) }
  if (!DATE.test(String(system.date))) system.date = date
  if (!TIME.test(String(system.time))) system.time = time
  game.system = system
  if (isRecord(game.game) && system.date) game.game.day = dayNumber(String(system.date))
}

/** Those of the `usual` fields that a record lacks, or holds in another form, become what they were `before`, if known. */
function takeBack(record: Fields, usual: object, before: () => Fields) {
  for (const [key, first] of Object.entries(usual)) {
    const value = record[key]
    if (isRecord(first) && isRecord(value)) takeBack(value, first, () => fieldsOf(before()[key]))
    else if (!fits(value, first) && key in before()) withDefaults(record, { [key]: before()[key] })
  }
}

/** Nobody ever leaves the list of contacts, and no post the wall. */
function bringBackLost(part: 'contacts' | 'forumPosts', game: Fields, fresh: GameState, before: () => Fields) {
  const known = recordsIn(game[part]).filter(({ id }) => typeof id === 'string')
  const isWhole = known.length === listFrom(game[part]).length && missingIn(known, fresh[part]).length === 0
  if (!isWhole) game[part] = [...known, ...missingIn(known, before()[part] ?? fresh[part])]
}

/** Whom she has met since the last checkpoint, only their chat still tells. */
function contactsWithoutARecord({ contacts, messages }: Fields) {
  const chats = Object.keys(fieldsOf(messages)).map((id) => {
    const who = ownerOfChat(id)
    const { name, avatar } = who ? PEOPLE[who] : CONTACT
    return { id, name, avatar }
  })
  return missingIn(recordsIn(contacts), chats)
}

const missingIn = (list: Fields[], older: unknown) =>
  recordsIn(older).filter(({ id }) => !list.some((one) => one.id === id))

const recordsIn = (value: unknown) => listFrom(value).filter(isRecord)

/** Only words can be drawn where words belong. */
function mendWords({ profile, contacts, messages, forumPosts }: Fields) {
  withDefaults(fieldsOf(profile), PROFILE)
  for (const contact of recordsIn(contacts)) withDefaults(contact, CONTACT)
  for (const post of recordsIn(forumPosts)) withDefaults(post, POST)
  for (const message of Object.values(fieldsOf(messages)).flatMap(recordsIn)) {
    withDefaults(message, MESSAGE)
    for (const key of OPTIONAL_WORDS) if (key in message && typeof message[key] !== 'string') delete message[key]
  }
}

/** Wherever somebody is answered, the answers are a list. */
function mendThreads(part: unknown) {
  for (const [key, value] of Object.entries(part ?? {})) {
    if (key === 'replies') Object.assign(part as Fields, { replies: recordsIn(value) })
    if (typeof value === 'object') mendThreads(value)
  }
}

function lastCheckpoint({ timeline }: { timeline?: unknown }): GameState | undefined {
  const { runId } = fieldsOf(timeline)
  const known = ChoiceNodeStorage.ids().map((id) => ({ id, ...ChoiceNodeStorage.details<ChoiceNodeRecord>(id) }))
  const [last] = known
    .filter((record) => !runId || record.runId === runId)
    .sort((a, b) => Number(b.reachedAt) - Number(a.reachedAt))
  return last && contain('a checkpoint', () => ChoiceNodeStorage.record<ChoiceNodeRecord>(last.id)?.checkpoint)
}

/** A part of the story that doesn't know where it stood would begin once more and bring its day back, or stand still. */
export function recoverLostRecords() {
  const lost = segments.filter((one) => one.starts && isOnThisPhone(one) && isLost(one, recordOf(one)))
  const before = lost.length > 0 ? lastCheckpoint(state) : undefined
  for (const one of lost) {
    const [owner, older] = [ownerOf(one), before && recordOf(one, before)]
    const isPast = segments.slice(0, segments.indexOf(one)).some(hasMovedOn)
    if (!owner || !(older || isPast || recordOf(one))) continue
    const record = fieldsOf(older ?? { ...fieldsOf(recordOf(one)), ...fieldsOf(one.defaults) })
    owner[one.shelf.key] = (isPast && ended(one, record)) || record
  }
}

function isLost(one: Segment, record: unknown) {
  if (!isRecord(record)) return contain(one.shelf.key, () => one.starts?.())
  const answers = one.plays?.map((played) => contain(one.shelf.key, () => played.runs?.(record))) ?? []
  return !hasPhase(one, record) || (answers.includes(false) && !answers.includes(true))
}

/** Whether a record says where it stands, if it is one that should. */
export const hasPhase = ({ defaults }: Segment, record: Fields) =>
  typeof fieldsOf(defaults).phase !== 'string' || typeof record.phase === 'string'

function hasMovedOn(one: Segment): boolean {
  const record = one.starts && recordOf(one)
  return isRecord(record) && JSON.stringify(record) !== JSON.stringify(one.defaults)
}

/** What the segments call their end. */
const ENDS = [...['done', 'finished', 'common', 'registered', 'group'].map((phase) => ({ phase })), { done: true }]

/** The record as it stands once its segment is over, if that can be told from the record alone. */
export function ended(one: Segment, record: Fields): Fields | undefined {
  const isOver = (each: Fields) => contain(one.shelf.key, () => (one.over ? one.over(each) : each.phase === 'done'))
  return [{}, ...ENDS].map((end) => ({ ...record, ...end })).find(isOver)
}
