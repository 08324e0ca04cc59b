/** Earlier versions stored a face as its picture, as the name of its file, or as one of eight stock faces. */
import { A_GROUP_ID, HG_ID } from '../../cast/chats'
import { ownerOfChat, PEOPLE, personNamed, personOf } from '../../cast/people'
import { PLAYER_AVATARS, portraitOf } from '../../cast/portraits'
import type { GameState } from '../../phone/records'
import { type Fields, isRecord } from '../../runtime/json'
import { contactIn, linesOf, put } from './older'

/** For each face, the hashes of the pictures under which it has been stored. */
const HASHES = {
  student0: 'a8146060 7fc7a849 2d5ee7b8 76e770e5',
  student1: '941b6d51 975896c7 885c2447 6633518d',
  student2: '52a8320a 8a709f2b 4dd9bf95 b6556892',
  student3: '7377f706 d4a8b460 a15caaf4 de6e4066',
  student4: '525f3078 558a5901 f1a0dae6 ce449bf0',
  student5: '3ea659e e9e5553e a2cd0eaa 8db6c07d',
  student6: '69fb9b06 f4a80752 9839cb76 936a51f6',
  student7: '4774405 a659270e 7c37c79f 36b525fe',
  'player-01': '9356599d 31e618ec 7068c275',
  'player-03': '33e3e223',
  'player-04': 'c33e005e e7b6d3a5 78854a65',
  'player-06': '20af6a32',
  'player-07': '887eba76 3c89af83 1b4ad5dd',
  'player-09': '99e8f1f2',
  'player-10': 'fd06308f',
  'player-11': '7d073c61 4084692e a3e87572',
  'player-12': 'e655e43a',
  'reward-1': '1a9a3541',
  'reward-2': '74eb2848',
  'reward-3': '1c866acd',
  'reward-4': '1d84c48',
}

/**
 * Turned round for lookup: a face with four hashes is reached by four keys.
 */
const BY_HASH = new Map(Object.entries(HASHES).flatMap(([id, hashes]) => hashes.split(' ').map((hash) => [hash, id])))

/**
 * Each pattern covers the whole file name, so the replacement leaves nothing but the id:
 * 'avatar-3.svg' becomes 'student3' and 'player-approved-12.svg' becomes 'player-12'.
 */
const BY_FILE: [file: RegExp, id: string][] = [
  [/^(?:npc-ordinary|avatar)-([0-7])\.svg$/, 'student$1'],
  [/^player-approved-(0[134679]|1[012])\.svg$/, 'player-$1'],
  [/^(reward-[1-4])\.svg$/, '$1'],
  [/^player-twintails\.svg$/, 'player-01'],
  [/^player-hime\.svg$/, 'player-04'],
  [/^player-buns\.svg$/, 'player-07'],
  [/^player-bob\.svg$/, 'player-11'],
]

/** FNV-1a in 32 bits. */
export function portraitHash(value: string): string {
  let hash = 2166136261
  // Math.imul keeps the low 32 bits exactly; an ordinary product would grow too large for a number
  // to hold without rounding.
  for (const character of value) hash = Math.imul(hash ^ character.charCodeAt(0), 16777619)
  // The shift makes the number unsigned before it is written in hex. Leading zeros are not added,
  // so a hash in the table may have fewer than eight digits.
  return (hash >>> 0).toString(16)
}

function currentAvatarId(value: string): string {
  // This has to come first: the name has no dot or slash and would pass below as an id of today.
  if (value === 'record-zhou') return PEOPLE.zhoumo.avatar
  // An id of today is no address.
  if (!/[./\\]/.test(value)) return value
  const file = value.split(/[/\\]/).pop() ?? ''
  const named = BY_FILE.find(([pattern]) => pattern.test(file))
  // The hash of the whole value is tried before the file name, and a value that neither knows is
  // returned unchanged.
  return BY_HASH.get(portraitHash(value)) ?? (named ? file.replace(...named) : value)
}

/**
 * Walks the record and all that it holds, writing changed strings back in place. Items of a list
 * come with their index as key. The record must be a plain tree, since a loop in it would never
 * end.
 */
function changeTexts(record: Fields, change: (text: string, key: string) => string) {
  for (const [key, value] of Object.entries(record)) {
    if (typeof value === 'string') record[key] = change(value, key)
    else if (typeof value === 'object' && value) changeTexts(value as Fields, change)
  }
}

/**
 * A picture under 'src' is replaced by the current one for its face, or kept if there is none;
 * avatars and senders get the id itself.
 */
export function facesByTheirIds(game: GameState) {
  changeTexts(game as object as Fields, (text, key) => {
    if (key === 'avatar' || key === 'sender') return currentAvatarId(text)
    return key === 'src' ? (portraitOf(currentAvatarId(text)) ?? text) : text
  })
  // This follows the conversion because the profile may have held a file until then. 'student3'
  // picks the fourth of the player's faces; any other form gives NaN, which finds none.
  const hers = PLAYER_AVATARS[Number(/^student([0-7])$/.exec(game.profile?.avatar ?? '')?.[1])]
  if (hers) put(game.profile, { avatar: hers.id })
  if (isRecord(game.preferences)) delete game.preferences.npcPortraits
}

/** The name says who somebody is, whatever face came with it then. */
export function everybodyTheirOwnFace(game: GameState) {
  for (const contact of game.contacts) {
    const who = ownerOfChat(contact.id) ?? personNamed(contact.name ?? '')
    if (who) contact.avatar = PEOPLE[who].avatar
    if (contact.id === HG_ID || contact.id === A_GROUP_ID) contact.avatar = 'chat_help_group'
    for (const line of linesOf(game, contact.id)) {
      // In a group the owner of the chat cannot speak for each line, so the line's own name and
      // hgWho are asked first.
      const author = personNamed(line.name ?? '') ?? personOf(line.hgWho) ?? who
      // Her own lines, system lines and lines without a sender keep what they have.
      if (author && line.sender && line.sender !== 'me' && line.type !== 'system') line.sender = PEOPLE[author].avatar
    }
  }
  put(contactIn(game, PEOPLE.mengshu.chat), { name: PEOPLE.mengshu.name })
}

/** Records of deliveries and of refusals are drawings to this day. */
const FACE_AS_A_DRAWING = /^(assets\/(?!.*-(?:logistics|rejected)\.svg).+)\.svg(\?.*)?$/

/**
 * Goes through every string of the game, whatever its key. Anything after a question mark is
 * dropped: 'assets/a.svg?v=2' becomes 'assets/a.webp'.
 */
export const facesArePictures = (game: GameState) =>
  changeTexts(game as object as Fields, (text) => text.replace(FACE_AS_A_DRAWING, '$1.webp'))
