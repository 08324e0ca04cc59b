/** The end of day zero: the water is off, she may order some, and then there is nothing left but to sleep. */
import { HG_ID } from '../../cast/chats'
import { grantWaterIfPenniless } from '../../dorm/supplies/ordering'
import { contactOf } from '../../phone/chats/records'
import { director } from '../../phone/director'
import { isOpen, turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { now } from '../../runtime/clock'
import { writeLine } from '../../story/chat/lines'
import { clearAllNotices } from '../../story/notices'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setMoment } from '../../story/time'
import { BEDTIME, type BedtimePhase, type BedtimeRecord, NO_WATER } from './bedtime.script'
import { callToTheGroup } from './help-group'

const WAIT = { toOrder: 30_000, afterOrdering: 3000, afterReading: 2000 }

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
  starts: hasTheShopReopened,
  defaults: { phase: 'waiting', line: 0 },
  over: ({ phase }) => phase === 'finished',
  plays: [bedroom],
  settle(night) {
    if (!isStayingUp(night)) return
    if (!night.waterNoticeAt && isOpen('supply')) tellOfTheWater(night)
    if (hasOrderedWater()) night.waterPurchaseCgDue ??= inMs(WAIT.afterOrdering)
  },
  beat(night) {
    if (!isStayingUp(night)) return
    if (reached(night.waterPurchaseCgDue) || (reached(night.waterNoticeDeadline) && hasReadTheGroup(night)))
      goToBed(night)
  },
  awaits(night) {
    if (!isStayingUp(night)) return
    if (!night.waterNoticeAt) return at('supply')
    return contactOf(HG_ID)?.unread ? at('chat', HG_ID) : undefined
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

/** Who reads the group only after her time is up gets a moment to take it in. */
function hasReadTheGroup(night: BedtimeRecord): boolean {
  if (contactOf(HG_ID)?.unread) {
    night.waitingForFinalRead = true
    night.cgReadReadyAt = null
    return false
  }
  if (!night.waitingForFinalRead) return true
  night.cgReadReadyAt ??= inMs(WAIT.afterReading)
  return reached(night.cgReadReadyAt)
}

function goToBed(night: BedtimeRecord) {
  if (director.locked()) return
  closeSheet()
  clearAllNotices()
  grantWaterIfPenniless()
  amend(night, { phase: 'dialogue', line: 0, waitingForFinalRead: false })
}

function wakeUp() {
  state.story.firstMorningReady = true
  state.game.period = '早晨'
  setMoment('2045-09-08', '08:32')
  turnTo(at('home'))
}
