/** Nobody goes to bed without having ordered something to eat or drink for the morning. */
import { balance } from '../../phone/money'
import { openPrompt } from '../../phone/pieces/prompt'
import { state } from '../../phone/session'
import { cartLines, cartTotal } from '../../phone/shop/cart'
import { openShelves } from '../../phone/shop/shop-page'
import { isNourishing } from '../supplies/catalogue'
import { addObjection, grantWaterIfPenniless, hasOrderedForTheMorning } from '../supplies/ordering'
import { keepAReserve } from './night.script'

const RESERVE_COINS = 2
const RESERVE_FROM = '21:00'

export interface Reminder {
  title?: string
  text: string
  /** The label of the button that only closes it. */
  later?: string
  /** That button clicks like glass. */
  confirms?: boolean
}

export function sendShopping({ title = '睡前储备物资', text, later = '再看看', confirms }: Reminder) {
  openPrompt({
    title,
    lines: [text],
    lit: ['前往购买', openShelves],
    quiet: [later],
    quietConfirms: confirms,
  })
}

/** Whether her morning is provided for, if only by the school's bottle of water. */
export function provide(): 'ordered' | 'granted' | undefined {
  if (hasOrderedForTheMorning()) return 'ordered'
  grantWaterIfPenniless()
  return hasOrderedForTheMorning() ? 'granted' : undefined
}

/** On that evening the shop does not let her spend the price of a bottle of water on something else. */
export function keepReserveOn(date: string) {
  addObjection(() => {
    if (state.system.date !== date || state.system.time < RESERVE_FROM) return false
    if (hasOrderedForTheMorning() || cartLines().some(isNourishing)) return false
    if (balance() - cartTotal() >= RESERVE_COINS * 100) return false
    sendShopping({ title: '请先储备明天的物资', text: keepAReserve(RESERVE_COINS), later: '返回订单' })
    return true
  })
}
