/** What stays with her from the first night on. */
import { addSegments } from '../story/segment'
import { dangerLedger } from './danger'
import { freeActionApp } from './free-action'
import { setUpIdentityFile } from './identity/identity-file'
import { reportAccount } from './report/account'
import { coinShop } from './supplies/coin-shop'
import { deliveries } from './supplies/deliveries'
import { setUpHealth } from './supplies/health'
import { vitals } from './supplies/vitals'

/**
 * Registers the dormitory's lasting parts at start-up: health and the identity file add themselves
 * to the phone through their own set-up, while the others are segments handed to the story
 * together.
 */
export function setUpDormitory() {
  setUpHealth()
  setUpIdentityFile()
  addSegments(coinShop, deliveries, vitals, freeActionApp, reportAccount, dangerLedger)
}
