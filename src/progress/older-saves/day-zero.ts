/** The first evening and night of an older game. */
import { FIRST_MINUTE } from '../../days/zero/after-wall'
import { THREAD } from '../../days/zero/after-wall.script'
import { CORE_POST } from '../../days/zero/after-wall-heat'
import { isParcel, nextDeliveryDate } from '../../dorm/supplies/parcels'
import { addDays, addMinutes } from '../../phone/dates'
import type { GameState } from '../../phone/records'
import { at } from '../../phone/routes'
import { STORY_VERSION } from '../../story/saving'
import { AT_ONCE, contactIn, linesOf, older, postIn, put, savedAt } from './older'

/**
 * Brings the first evening and night of a saved game up to the present: the group the story began
 * in, the wall after nine, the school's services, supplies, parcels and the closing wait. The
 * functions change the game in place and do not call one another. They tell an earlier state by
 * version marks, missing flags or exact clock times, so that what has moved on is left alone.
 */
const FIRST_GROUP = 'help2'
const IDENTITY_ONCE_READ_MS = 25_000

/** The story once began in a group that no longer exists. It is put aside, and not thrown away. */
export function withoutTheFirstGroup(game: GameState) {
  const story = older(game.story)
  if (story.version !== 1 && story.version !== 2) return
  // The version is raised here, so a second run stops at the check above.
  put(game.story, { version: STORY_VERSION, invited: false, joined: false, inviteDue: null })
  if (story.read) story.stage = 'forum_read'
  if (story.route?.active === FIRST_GROUP) story.route = at('messages')
  const contact = contactIn(game, FIRST_GROUP)
  if (!contact) return
  // Contact and lines are stored before both are removed from the phone below; the other way round
  // there would be nothing left to keep.
  story.deferredGroup = { contact, messages: linesOf(game, FIRST_GROUP) }
  game.contacts = game.contacts.filter((other) => other !== contact)
  delete game.messages[FIRST_GROUP]
}

/** 陈妍 writes from the supermarket a minute before nine. */
export function aMinuteToNine(game: GameState) {
  const [early, right] = ['20:56', '20:59']
  // The pattern takes zero-refuse-4 and zero-refuse-4-1, but not zero-refuse-45.
  const lines = linesOf(game, 'room408').filter(({ id, time }) => /^zero-refuse-[456](-|$)/.test(id) && time === early)
  // A line of type time shows the hour as its text, so both change together.
  for (const line of lines) put(line, { time: right, text: line.type === 'time' ? right : line.text })
  if (lines.length === 0) return
  // The clocks move only if they still stand at 20:56; a later time is kept.
  for (const clock of [contactIn(game, 'room408'), game.system]) if (clock?.time === early) clock.time = right
}

export function theWallAfterNine(game: GameState) {
  const wall = game.story.afterWall
  if (!wall) return
  if (!wall.coreReturned && !game.story.helpGroup?.joined) {
    game.forumPosts = game.forumPosts.filter(({ recruit }) => !recruit)
    put(wall, { pendingPosts: wall.pendingPosts.filter(({ recruit }) => !recruit), recruitment: false })
  }
  // A post's place in the thread is also its minute: the first appears at FIRST_MINUTE, the fourth
  // three minutes later.
  for (const [publishOrder, { id, title, body, recruit, preview }] of THREAD.entries()) {
    const post = postIn(game, `aw-${id}`)
    put(post, { publishOrder, time: addMinutes(FIRST_MINUTE, publishOrder) })
    if (recruit) put(post, { category: '互助问答' })
    if (`aw-${id}` === CORE_POST.active) put(post, { title })
    if (id === 'panic-teachers') put(post, { body })
    // A published post bears the prefix aw-, while a queued one is stored under the bare id, hence
    // the two lookups.
    if (preview) for (const row of [post, wall.pendingPosts.find((queued) => queued.id === id)]) put(row, { preview })
  }
}

export function theSchoolTakesOver(game: GameState) {
  const night = older(game.story.nightServices)
  if (!night) return
  // A night without healthEntryVersion counts as looked at, since it could not have recorded the
  // visit.
  const hasLooked =
    !night.healthEntryVersion || night.healthSeen || night.healthAt || game.story.route?.view === 'health'
  if (night.life && night.healthUnlocked && hasLooked && !night.nightStarted) {
    put(night, { healthSeen: true, nightStarted: true, nightDue: AT_ONCE })
  }
  if (night.identityConfirmed && !night.productDue) night.productsUpdated ??= true
  // Dates in this form sort as text, so an earlier one can be compared directly. Date and day
  // number move together.
  if (night.rules && game.system.date < '2045-09-08') {
    game.system.date = '2045-09-08'
    game.game.day = 1
  }
  // The wait runs from the moment of saving, and a fallback time that is already set stays.
  if (night.rulesRead && !night.identityReady) night.identityFallbackAt ||= savedAt(game) + IDENTITY_ONCE_READ_MS
}

export function suppliesOfToday(game: GameState) {
  for (const product of ['ns-basic-water', 'ns-tissue', 'ns-pad', 'ns-fever']) delete game.cart[product]
  for (const item of game.game.inventory) {
    // One of each starter item goes, unless that was done before: 3 become 2, and 0 stays 0.
    const isStarter = item.id === 'starter-water' || item.id === 'starter-biscuit'
    if (isStarter && !game.story.starterSuppliesRemoved) item.quantity = Math.max(0, item.quantity - 1)
  }
}

/** What was ordered in the small hours once came a day later. */
export function parcelsOfTheSameMorning({ orders }: GameState) {
  for (const parcel of orders.filter(isParcel)) {
    const [date = '', time = ''] = parcel.time.split(' ')
    // Only a parcel still on its way and due exactly the day after its order is reckoned anew.
    if (parcel.status !== '已完成' && parcel.deliveryDate === addDays(date, 1))
      parcel.deliveryDate = nextDeliveryDate({ date, time })
  }
}

/** 沈可欣 now tells of the water as the shop is opened, so a night that is still waiting hears it again. */
export function theWaterIsToldAtOnce(game: GameState) {
  const night = older(game.story.dayZeroEnding)
  if (night?.phase !== 'waiting' || night.waterNoticeImmediateV3) return
  delete night.waterNoticeAt
  delete night.waterNoticeDeadline
}
