/**
 * A stored game in which something is damaged goes on where it stood. Whatever it has lost comes back from its last
 * checkpoint, which is an older copy of the same game.
 */
import type { GameState } from '../phone/records'
import { state } from '../phone/session'
import { ChoiceNodeStorage } from '../runtime/archive'
import { type Fields, fieldsOf, isRecord, listFrom } from '../runtime/json'
import { contain } from '../runtime/trouble'
import type { ChoiceNodeRecord } from './checkpoints'
import { fits, withDefaults } from './defaults'
import { isOnThisPhone, ownerOf, recordOf, type Segment, segments } from './segment'

const RECORDS = ['story', 'game', 'messages', 'profile'] as const
const LISTS = ['contacts', 'forumPosts'] as const

/** What each of them always has. Only words can be drawn where words belong. */
const PROFILE = { name: '', avatar: '' }
const CONTACT = { id: '', name: '', avatar: '', status: '', preview: '', time: '', unread: 0 }
const MESSAGE = { id: '', type: 'text', text: '', time: '' }
const POST = { id: '', author: '', name: '', category: '', title: '', body: '', time: '', likes: 0 }

const STARTED_ANEW = { story: { started: true } }

const DATE = /^\d{4}-\d\d-\d\d$/
const TIME = /^\d\d:\d\d$/

/** Repairs in place what the defaults of a `fresh` game would set back to its first evening. */
export function mend(stored: unknown, fresh: GameState) {
  if (!isRecord(stored) || !(stored.story || stored.game)) return
  if (hasBegun(stored)) Object.assign(fieldsOf(stored.story), { started: true })
  if (!isWhole(stored, fresh)) takeBack(stored, fresh, fieldsOf(lastCheckpoint(stored)))
  for (const message of Object.values(fieldsOf(stored.messages)).flatMap(recordsIn)) withDefaults(message, MESSAGE)
  for (const post of recordsIn(stored.forumPosts)) withDefaults(post, POST)
  mendThreads(stored.story)
  standAt(fieldsOf(fieldsOf(stored.timeline).position), stored)
}

const isWhole = (game: Fields, fresh: GameState) =>
  RECORDS.every((part) => isRecord(game[part])) &&
  LISTS.every((part) => listFrom(game[part]).every(isRecord) && missing(fresh[part], game[part]).length === 0) &&
  Object.keys(fresh.messages).every((chat) => chat in fieldsOf(game.messages)) &&
  has(fresh.story)(game.story) &&
  has(PROFILE)(game.profile) &&
  recordsIn(game.contacts).every(has(CONTACT))

const isStory = (story: unknown) => isRecord(story) && ('started' in story || 'version' in story)

const hasBegun = (game: Fields) =>
  isRecord(game.story) && segments.some((one) => one.starts && isRecord(recordOf(one, game as unknown as GameState)))

function takeBack(game: Fields, fresh: GameState, before: Fields) {
  // The first checkpoint comes after some minutes, and a game without a run is older than them all.
  if (!isStory(game.story)) return Object.assign(game, before.story ? before : game.timeline && STARTED_ANEW)
  const story = Object.entries(fieldsOf(before.story)).filter(([key]) => key in fresh.story)
  withDefaults(fieldsOf(game.story), Object.fromEntries(story))
  for (const part of RECORDS) if (!isRecord(game[part])) game[part] = before[part]
  if (!has(PROFILE)(game.profile)) game.profile = before.profile
  game.messages = { ...fieldsOf(before.messages), ...fieldsOf(game.messages) }
  for (const part of LISTS) game[part] = [...recordsIn(game[part]), ...missing(before[part] ?? fresh[part], game[part])]
  for (const contact of recordsIn(game.contacts)) {
    const older = recordsIn(before.contacts).find(({ id }) => id === contact.id)
    if (!has(CONTACT)(contact)) withDefaults(contact, { ...CONTACT, ...older })
  }
}

/** Wherever somebody is answered, the answers are a list. */
function mendThreads(part: unknown) {
  for (const [key, value] of Object.entries(part ?? {})) {
    if (key === 'replies') Object.assign(part as Fields, { replies: recordsIn(value) })
    if (typeof value === 'object') mendThreads(value)
  }
}

/** Every save notes the moment a second time. */
function standAt({ date, time, day }: Fields, stored: Fields) {
  const system = { ...fieldsOf(stored.system) }
  if (!DATE.test(String(system.date))) system.date = date
  if (!TIME.test(String(system.time))) system.time = time
  stored.system = system
  if (isRecord(stored.game) && typeof stored.game.day !== 'number') stored.game.day = day
}

/** Neither a chat nor a post is ever taken away. */
const missing = (older: unknown, list: unknown) =>
  recordsIn(older).filter(({ id }) => !recordsIn(list).some((one) => one.id === id))

const recordsIn = (value: unknown) => listFrom(value).filter(isRecord)

const has = (fields: object) => (record: unknown) =>
  isRecord(record) && Object.entries(fields).every(([key, fallback]) => fits(record[key], fallback))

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
    owner[one.shelf.key] = isPast ? ended(one, record) : record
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

const ended = (one: Segment, record: Fields) =>
  [{}, ...ENDS].map((end) => ({ ...record, ...end })).find((each) => contain(one.shelf.key, () => one.over?.(each))) ??
  record
