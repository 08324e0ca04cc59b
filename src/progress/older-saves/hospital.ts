/** The second phone of an older game. */
import { PEOPLE } from '../../cast/people'
import { HANGS_UP_AT } from '../../days/hospital/call'
import { LINS_YEARS } from '../../days/hospital/epilogue/moments.script'
import { LINQINGS_LAST_MESSAGE } from '../../days/hospital/people.script'
import { hospitalEndingId, hospitalPhoneIn, WAKING } from '../../days/hospital/record'
import { whatIsOnThePhone } from '../../days/hospital/waking'
import { CLOSURE, DREAM_COMMENT, IN_EVERY_ENDING, JUST_NOW, SIGNS_OF_LIFE } from '../../days/hospital/wall.script'
import type { GameState } from '../../phone/records'
import { at, type Route } from '../../phone/routes'
import { copy, isRecord } from '../../runtime/json'
import { lineOf, linesOf, older, postIn, put, reword, withReplies } from './older'

/** It has gained her parents, a phone book, profiles and 周禾's fright. What it has is kept. */
export function thePhoneIsComplete(game: GameState) {
  const phone = hospitalPhoneIn(game)
  if (!phone) return
  const fresh = whatIsOnThePhone(game, phone.telephone?.contacts)
  phone.telephone = { ...fresh.telephone, records: phone.telephone?.records ?? [] }
  phone.contactProfiles = { ...fresh.contactProfiles, ...phone.contactProfiles }
  for (const contact of fresh.contacts) {
    const known = phone.contacts.find(({ id }) => id === contact.id)
    const { name, avatar, members, status, online } = contact
    if (known) put(known, { name, avatar, members, status, online })
    else phone.contacts.push(contact)
  }
  for (const [chat, lines = []] of Object.entries(fresh.messages)) {
    const missing = lines.filter(({ id }) => !lineOf(phone, chat, id))
    phone.messages[chat] = [...linesOf(phone, chat), ...missing]
  }
  for (const who of ['zhouhe', 'chenyue']) {
    const [profile, { signature, moments = [] } = {}] = [phone.contactProfiles[who], fresh.contactProfiles[who]]
    const missing = moments.filter(({ id }) => !profile?.moments?.some((moment) => moment.id === id))
    put(profile, { signature, moments: [...(profile?.moments ?? []), ...missing] })
  }
}

export function theRealWallOfToday(game: GameState) {
  const phone = hospitalPhoneIn(game)
  if (!phone) return
  for (const { id, date } of IN_EVERY_ENDING) put(postIn(phone, id), { date })
  const post = postIn(phone, SIGNS_OF_LIFE)
  const [hers, given] = [post, IN_EVERY_ENDING.find(({ id }) => id === SIGNS_OF_LIFE)].map((one) =>
    one?.replies.find(({ id }) => id === DREAM_COMMENT),
  )
  if (post && given) post.replies = [hers ?? copy(given), ...post.replies.filter((reply) => reply !== hers)]
  if (hospitalEndingId(game) === '023') phone.forumPosts = phone.forumPosts.filter(({ id }) => id !== CLOSURE.id)
}

/** In yuan: what her mother's transfer has left in the wallet, in two earlier versions and now. */
const AFTER_THE_TRANSFER = { first: 2947.5, adjusted: 8147.5, now: 5468.5 }

export function theEpilogueOfToday(game: GameState) {
  const phone = older(hospitalPhoneIn(game))
  if (!phone) return
  const mother = PEOPLE['epilogue-mother']
  for (const line of linesOf(phone, mother.chat))
    if (line.sender === 'hospital-mother-empty') line.sender = mother.avatar
  if (lineOf(phone, mother.chat, 'epilogue-mother-transfer') && phone.motherTransferBalanceVersion !== 2) {
    const earlier = phone.motherTransferBalanceAdjusted ? AFTER_THE_TRANSFER.adjusted : AFTER_THE_TRANSFER.first
    phone.game.wallet = Math.round((phone.game.wallet + AFTER_THE_TRANSFER.now - earlier) * 100) / 100
  }
  // It is made anew, and plays from its wait.
  if (phone.epilogueCalendar?.version !== 2) delete phone.epilogueCalendar
  const mall = older(phone.mall)
  if (mall) mall.clothingAffectionGranted ??= mall.bothAffectionGranted ? 15 : 0
  reword(phone, 'linqing', lineOf(phone, 'linqing', 'epilogue-023-gift-thanks-0'), '谢谢你')
  reword(phone, 'linqing', lineOf(phone, 'linqing', 'reality-lin-friend'), LINQINGS_LAST_MESSAGE)
  for (const { id, text, image, imageAlt } of LINS_YEARS) {
    put(
      phone.contactProfiles?.linqing?.moments?.find((moment) => moment.id === id),
      { text, image, imageAlt },
    )
  }
  // The invitation once ended before she had answered.
  const invitation = phone.epilogueShopping
  if (invitation?.phase === 'done' && invitation.node === 'meet' && invitation.decisions.meet === undefined) {
    put(invitation, { phase: 'choice', index: 1 })
  }
}

/** The real wall has its likes and its minutes from the story. Her own like counts on top, and her own answers keep their time. */
export function theRealWallKeepsItsCounts(game: GameState) {
  const phone = hospitalPhoneIn(game)
  if (!phone) return
  const given = new Map(withReplies(IN_EVERY_ENDING).map((row) => [row.id, row]))
  for (const row of withReplies(phone.forumPosts)) {
    const likes = given.get(row.id)?.likes
    if (likes) row.likes = likes + Number(!!row.liked)
  }
  for (const row of withReplies(postIn(phone, SIGNS_OF_LIFE)?.replies)) {
    if (row.id === DREAM_COMMENT) Object.assign(row, { pinned: true, time: given.get(row.id)?.time })
    else if (row.author !== 'me' && row.id !== `${DREAM_COMMENT}-response`) row.time = JUST_NOW.time
  }
}

/** It kept its open page beside its story. */
export function thePageOfTheSecondPhone(game: GameState) {
  const phone = older(hospitalPhoneIn(game))
  if (!phone || phone.story?.route) return
  phone.story = { ...phone.story, route: isRecord(phone.route) ? (phone.route as object as Route) : at('home') }
  delete phone.route
}

/** The card that names her ending once came after a wait of its own, and in 021 before 周禾 had written. */
export function theCardFollowsTheCall(game: GameState) {
  const phone = hospitalPhoneIn(game)
  const call = phone?.motherCall
  if (call?.phase !== 'done' || !phone) return
  if (phone.system.time === WAKING.time) phone.system.time = HANGS_UP_AT
  if (call.endingConfirmed) return
  call.noticePhase = hospitalEndingId(game) === '021' && phone.reunionHope?.phase !== 'done' ? 'reunion' : 'prompt'
}
