/** What holds for every chat of today, and did not always. */
import { HG_ID, REPORT_CHAT_ID } from '../../cast/chats'
import { ownerOfChat, PEOPLE } from '../../cast/people'
import { hospitalPhoneIn } from '../../days/hospital/record'
import { THAT_NIGHT } from '../../days/hospital/waking'
import { AVATAR_TIP } from '../../days/zero/help-group.script'
import { ADDED } from '../../dorm/friends'
import { REPORT_AVATAR } from '../../dorm/report/account'
import { FIRST_CONTACTS, FIRST_MESSAGES } from '../../phone/chats/first-chats.script'
import { addDays, DAY_ZERO_DATE } from '../../phone/dates'
import type { GameState } from '../../phone/records'
import { allLines, contactIn, dropLines, GONE, idBegins, type Line, lineOf, linesOf, older, put } from './older'

const FIRST_MORNING = /^(fm|jx|rd)-/

/** A line without a date was written on the day of the one before it, unless midnight lies between them. */
export function datedLines(game: GameState) {
  let order = Object.values(game.messages).reduce(
    (highest, lines = []) =>
      lines.reduce((high, { messageOrder }) => Math.max(high, Number(messageOrder) || 0), highest),
    0,
  )
  for (const chat of Object.keys(game.messages)) {
    let [date, before] = [DAY_ZERO_DATE as string, '']
    for (const line of linesOf(game, chat)) {
      const clock = /\d?\d:\d\d/.exec(line.time || (line.type === 'time' ? line.text : ''))?.[0].padStart(5, '0')
      const isPastMidnight = clock && before >= '18:00' && clock < '06:00'
      if (FIRST_MORNING.test(line.id) ? date === DAY_ZERO_DATE : isPastMidnight) date = addDays(date, 1)
      line.gameDate ??= /^\d{4}-\d\d-\d\d$/.test(String(line.date)) ? String(line.date) : date
      line.messageOrder ||= ++order
      ;[date, before] = [line.gameDate, clock ?? before]
    }
  }
}

export function theDayBefore(game: GameState) {
  for (const { id, text, time, gameDate } of FIRST_MESSAGES.room408 ?? []) {
    put(lineOf(game, 'room408', id), { text, time, gameDate })
  }
}

/** The chat with somebody whom she has added begins by saying so, once. */
export function friendsAreIntroduced(game: GameState) {
  const introduces = ({ type, text }: Line) => type === 'system' && text?.trim() === ADDED
  for (const { id, members, systemAccount } of game.contacts) {
    if (members || systemAccount || id === REPORT_CHAT_ID || FIRST_CONTACTS.some((first) => first.id === id)) continue
    const lines = linesOf(game, id)
    const { time = game.system.time, gameDate = game.system.date } = lines[0] ?? {}
    const note = lines.find(introduces) ?? { id: `friend-added-${id}`, type: 'system', time, gameDate }
    game.messages[id] = [{ ...note, text: ADDED }, ...lines.filter((line) => !introduces(line))]
  }
  put(lineOf(game, PEOPLE.shen.chat, AVATAR_TIP.id), AVATAR_TIP)
}

export function whoIsStillThere(game: GameState) {
  for (const contact of game.contacts) {
    const who = ownerOfChat(contact.id)
    if (!who) continue
    const hasLeft = [who, contact.id, contact.name].some((key) => game.game.departedNpcs?.[key])
    if (hasLeft || /已离校|已注销|已请离|被请离|已被?清理/.test(contact.status)) put(contact, GONE)
    else if (contact.status === '已保存联系人') put(contact, { online: true, status: '在线' })
  }
}

/** Only 沈可欣 and 黄依依 tell a group who has gone. */
export function noAutomaticFarewells(game: GameState) {
  const isAutomatic = (line: Line) =>
    ['zero-departure-chenyue', 'aw-departure-zhouhe'].includes(line.id) ||
    idBegins(line, 'meng-error-removal-') ||
    /^d4-final-remove-(?!a-)/.test(line.id) ||
    /^[^：:。\n]{1,16}(已离校|已请离|已被请离|已清理)[。.]?$/.test(line.text)
  for (const { id, members } of game.contacts) {
    if (members) dropLines(game, id, (line) => line.type === 'system' && isAutomatic(line))
  }
}

export function theAccountHasNoFace(game: GameState) {
  const account = older(contactIn(game, REPORT_CHAT_ID))
  if (!account) return
  put(account, { name: '', status: '', avatar: REPORT_AVATAR, online: false, muted: false, systemAccount: true })
  for (const field of ['handle', 'account', 'studentId', 'department', 'room']) delete account[field]
}

/** There was once one waiting reply for the whole game. */
export function repliesBelongToTheirChats({ story }: GameState) {
  const { chat, text, token }: Record<string, unknown> = story.pendingPlayerReply ?? {}
  if (typeof chat === 'string') story.pendingPlayerReply = { [chat]: { text: String(text), token: String(token) } }
}

export function forwardsAreCards(game: GameState) {
  for (const line of linesOf(game, HG_ID)) if (line.roleForward) line.type = 'role-forward'
}

/** The pictures that open in a sheet, whose text was their title. */
const EVIDENCE = ['day4-confront-8', 'd4-a-lie-3', 'd4-debate-aEvidence-2', 'd4-counter-photo-1']

/** How a message was drawn once followed from its id, or from a mark on it. */
export function messagesSayWhatTheyAre(game: GameState) {
  for (const line of allLines(game)) if (EVIDENCE.includes(line.id)) line.title ??= line.text
  const phone = hospitalPhoneIn(game)
  if (!phone) return
  for (const line of linesOf(phone, 'linqing')) {
    if (line.epilogueSticker) line.type = 'sticker'
    if (line.id === 'taxi-player-share') line.type = 'trip'
    if (line.id === 'reality-lin-friend') line.timeLabel = THAT_NIGHT.timeLabel
  }
}

/** One that no script knows any longer would block its chat. Those that are still due are asked of her again. */
export function noReplyIsLeftWaiting(game: GameState) {
  for (const chat of Object.keys(game.story.pendingPlayerReply ?? {})) delete game.story.pendingPlayerReply?.[chat]
}
