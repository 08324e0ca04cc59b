/** From 21:27 on, her wallet holds campus coins, and will not be used until she has taken note of that. */
import { isOpen } from '../../phone/navigation'
import { openPrompt } from '../../phone/pieces/prompt'
import { persist, state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { type Account, addAccount } from '../../phone/wallet/account'
import { segment } from '../../story/segment'
import { inMs } from '../../story/time'
import type { NightServicesRecord } from './night-services.script'

const HEALTH_UNLOCKS_MS = 1000

const CAMPUS_ACCOUNT: Account = {
  title: '校园钱包',
  unit: '校园币',
  name: '校园专用账户',
  smallPrint: ['购买物资仅支持校园钱包', '银行卡及第三方支付暂不可用'],
}

export const campusWallet = segment('nightServices', {
  setUp: () => addAccount(() => (state.story.nightServices?.life ? CAMPUS_ACCOUNT : undefined)),
  opened(night, { view }) {
    if (view === 'wallet') stateTheTerms(night)
  },
  // She may be looking at her money at the very moment it is taken.
  settle(night) {
    if (!night.walletSeen && isOpen('wallet')) stateTheTerms(night)
  },
})

function stateTheTerms(night: NightServicesRecord) {
  if (!night.life || night.walletPaymentConfirmed || night.healthUnlocked) return
  night.walletSeen = true
  openPrompt({
    title: '校园钱包',
    insists: true,
    lines: ['购买物资只能使用校园钱包。', '银行卡及第三方支付暂不可用。'],
    lit: ['我知道了', () => acceptTheTerms(night)],
    confirms: true,
  })
}

function acceptTheTerms(night: NightServicesRecord) {
  night.walletPaymentConfirmed = true
  night.healthUnlockDue = inMs(HEALTH_UNLOCKS_MS)
  closeSheet()
  persist()
}
