/** The end of day zero: the water is off, she may order some, and then there is nothing left but to sleep. */
import { HG_ID } from '../../cast/chats'
import { grantWaterIfPenniless, hasOrderedForTheMorning } from '../../dorm/supplies/ordering'
import { contactOf } from '../../phone/chats/records'
import { director } from '../../phone/director'
import { isOpen, turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { playing, state } from '../../phone/session'
import { canPay, isShopping } from '../../phone/shop/cart'
import { now } from '../../runtime/clock'
import { writeLine } from '../../story/chat/lines'
import { clearAllNotices } from '../../story/notices'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setMoment } from '../../story/time'
import { BEDTIME, type BedtimePhase, type BedtimeRecord, NO_WATER } from './bedtime.script'
import { callToTheGroup } from './help-group'

const WAIT = { toOrder: 30_000, afterOrdering: 3000 }

const bedroom = scene<BedtimeRecord, BedtimePhase, 'morning'>({
  id: 'bedtime',
  steps: BEDTIME,
  fields: { step: 'line' },
  on: { morning: wakeUp },
})

const hasTheShopReopened = () => state.story.nightServices?.productsUpdated === true

/** A stored game may have this record long before its time. */
const isStayingUp = ({ phase }: BedtimeRecord) => phase === 'waiting' && hasTheShopReopened()

export const bedtime = segment('dayZeroEnding', {
  setUp() {
    for (const touch of ['click', 'input', 'scroll']) document.addEventListener(touch, noticeHerInTheShop, true)
  },
  starts: hasTheShopReopened,
  defaults: { phase: 'waiting', line: 0 },
  over: ({ phase }) => phase === 'finished',
  plays: [bedroom],
  settle(night) {
    if (!isStayingUp(night)) return
    if (!night.waterNoticeAt && isOpen('supply')) tellOfTheWater(night)
    if (hasOrderedWater()) night.waterPurchaseCgDue ??= inMs(WAIT.afterOrdering)
  },
  opened(night, { view }) {
    if (view === 'supply') giveHerTime(night)
  },
  beat(night) {
    if (!isStayingUp(night)) return
    // Here she has no way to bed of her own, so a bag that is too dear keeps nobody up.
    const isBuying = isShopping() && canPay()
    if (isBuying || contactOf(HG_ID)?.unread) giveHerTime(night)
    if (isBuying && night.waterPurchaseCgDue) night.waterPurchaseCgDue = inMs(WAIT.afterOrdering)
    if (reached(night.waterPurchaseCgDue) || reached(night.waterNoticeDeadline)) goToBed(night)
  },
  awaits(night) {
    if (!isStayingUp(night)) return
    if (night.waterNoticeAt && contactOf(HG_ID)?.unread) return at('chat', HG_ID)
    return hasOrderedForTheMorning() ? undefined : at('supply')
  },
})

const hasOrderedWater = () => state.orders.some(({ lines }) => lines.some(({ name }) => name === '矿泉水'))

function tellOfTheWater(night: BedtimeRecord) {
  night.waterNoticeAt = now()
  night.waterNoticeDeadline = inMs(WAIT.toOrder)
  writeLine(HG_ID, { id: 'ending-water-notice', who: 'shen', text: NO_WATER })
  const [group, { nightServices }] = [contactOf(HG_ID), state.story]
  if (group) group.preview = `沈可欣：${NO_WATER}`
  // She may have been standing in the shop as it opened: its own banner would cover the group's.
  if (nightServices) nightServices.banner = null
  callToTheGroup()
}

/** However late she reads of the water, and however long she chooses, she then has the whole time to order. */
function giveHerTime(night: BedtimeRecord) {
  if (night.waterNoticeDeadline) night.waterNoticeDeadline = inMs(WAIT.toOrder)
}

function noticeHerInTheShop() {
  const night = playing && isOpen('supply') ? state.story.dayZeroEnding : undefined
  if (night) giveHerTime(night)
}

function goToBed(night: BedtimeRecord) {
  if (director.locked()) return
  clearAllNotices()
  grantWaterIfPenniless()
  amend(night, { phase: 'dialogue', line: 0 })
}

function wakeUp() {
  state.story.firstMorningReady = true
  state.game.period = '早晨'
  setMoment('2045-09-08', '08:32')
  turnTo(at('home'))
}
