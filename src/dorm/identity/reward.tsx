/** The five coins for having looked into her file: the first money of the new order. */
import { browsing } from '../../phone/browsing'
import { director } from '../../phone/director'
import { changeBalance } from '../../phone/money'
import { useDeadline } from '../../phone/pieces/hooks'
import { playNotificationSound } from '../../phone/sounds'
import { inMs } from '../../story/time'

/**
 * Pays the coins and shows a passing note of them, joined by the deadline in `shown`.
 */
const COINS = 5
const SHOWN_MS = 2600

const shown = browsing(() => ({ until: 0 }))

/**
 * The balance counts hundredths: five coins are added as 500.
 */
export function payReward() {
  changeBalance(COINS * 100)
  shown().until = inMs(SHOWN_MS)
  playNotificationSound('system')
}

export function Reward() {
  // `until` starts at 0, so nothing shows before a payment. The status element stays mounted,
  // letting screen readers announce the text put into it.
  const isOver = useDeadline(shown().until) || director.cover() !== undefined
  return (
    <div class="beneath" role="status">
      {!isOver && (
        <p class="reward" style={{ animationDuration: `${SHOWN_MS}ms` }}>
          <strong>身份确认完成</strong>
          校园币＋{COINS}
        </p>
      )}
    </div>
  )
}
