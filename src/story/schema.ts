/**
 * Repairs the shape of a loaded save: what must be a list is a list, what must have a value has one. It drops only
 * what is no record from a list of records, and leaves the story to the defaults of its segments.
 * `define` gives it the form of a new game.
 */
import { copy, type Fields, isRecord, listFrom, ownField, setField } from '../runtime/json'

interface Defaults {
  system: object
  game: object
  contacts: readonly { id: string; members?: readonly unknown[] }[]
  /** For a chat's id, the messages it starts with. */
  messages: object
  forumPosts: readonly object[]
}

let defaults: Defaults | undefined
const nestedPhones = new Set<string>()

export const SaveSchema = { define, nestedPhone, normalize }

function define(given: Defaults) {
  defaults = given
}

/** Names a record by its path within `story` that is a phone of its own, and is repaired like a whole save. */
function nestedPhone(path: string) {
  nestedPhones.add(path)
}

/** Repairs in place and answers the same save. Fails when the save, a contact or a post is no record at all. */
function normalize<Save = Fields>(save: unknown): Save {
  if (!defaults) throw new Error('Save defaults are not defined')
  if (!isRecord(save)) throw new Error('Invalid save root: expected an object')
  fill(recordAt(save, 'system'), defaults.system)
  repairGame(recordAt(save, 'game'), defaults.game)
  repairChats(save, defaults)
  repairWall(listAt(save, 'forumPosts', defaults.forumPosts))
  for (const order of recordsAt(save, 'orders')) {
    recordsAt(order, 'lines')
    optionalListAt(order, 'items')
  }
  recordAt(save, 'cart')
  optionalListAt(save, 'expanded')
  for (const path of nestedPhones) {
    const phone = follow(save.story, path.split('.'))
    if (isRecord(phone)) normalize(phone)
  }
  const profiles = isRecord(save.contactProfiles) ? Object.values(save.contactProfiles) : []
  for (const profile of profiles.filter(isRecord)) recordsAt(profile, 'moments')
  return save as Save
}

function repairGame(game: Fields, initial: object) {
  fill(game, initial)
  recordsAt(game, 'inventory')
  for (const key of ['unlockedApps', 'triggeredEvents']) listAt(game, key)
  for (const key of ['trust', 'flags']) recordAt(game, key)
  optionalListAt(game, 'orders')
}

function repairChats(save: Fields, initial: Defaults) {
  const contacts = listAt(save, 'contacts', initial.contacts)
  const messages = recordAt(save, 'messages')
  for (const chat of Object.keys(messages)) recordsAt(messages, chat)
  for (const contact of contacts) {
    if (!isRecord(contact)) throw new Error('Invalid contact record')
    const chat = String(contact.id)
    const configured = initial.contacts.find(({ id }) => id === contact.id)
    if (configured) fill(contact, configured)
    optionalListAt(contact, 'members', configured?.members)
    listAt(messages, chat, ownField(initial.messages, chat) as unknown[] | undefined)
  }
}

function repairWall(posts: unknown[]) {
  for (const post of posts) {
    if (!isRecord(post)) throw new Error('Invalid forum record')
    listAt(post, 'replies')
    repairThread(post)
  }
}

function repairThread(post: Fields) {
  for (const key of ['comments', 'replies']) if (post[key] !== undefined) recordsAt(post, key).forEach(repairThread)
}

const follow = (from: unknown, keys: string[]) =>
  keys.reduce<unknown>((value, key) => (isRecord(value) ? value[key] : undefined), from)

function fill(record: Fields, source: object) {
  for (const [key, value] of Object.entries(source)) if (value !== undefined) record[key] ??= copy(value)
}

function recordAt(owner: Fields, key: string): Fields {
  const value = owner[key]
  const record = isRecord(value) ? value : {}
  owner[key] = record
  return record
}

function listAt(owner: Fields, key: string, fallback?: readonly unknown[]): unknown[] {
  const list = listFrom(ownField(owner, key), fallback)
  setField(owner, key, list)
  return list
}

function recordsAt(owner: Fields, key: string, fallback?: readonly unknown[]): Fields[] {
  const list = listAt(owner, key, fallback)
  if (list.every(isRecord)) return list
  const records = list.filter(isRecord)
  setField(owner, key, records)
  return records
}

const optionalListAt = (owner: Fields, key: string, fallback?: readonly unknown[]) =>
  owner[key] === undefined ? [] : listAt(owner, key, fallback)
