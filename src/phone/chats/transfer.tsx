/** Money in a chat. Once it has been taken, one card says so to the sender and another is her receipt. */
import { money } from '../money'
import { Icon } from '../pieces/icon'
import type { MessageRecord } from './records'

const TAKEN = { mark: 'exchange', status: '已被领取', kind: '转账' } as const
const RECEIPT = { mark: 'check', status: '已收款', kind: '转账收款' } as const

export function Transfer({ amount = 0, text, sender, received }: MessageRecord) {
  const settled = received && (sender === 'me' ? RECEIPT : TAKEN)
  return (
    <div class={settled ? 'settled-transfer' : undefined}>
      <div class="attachment">
        <Icon name={settled ? settled.mark : 'wallet'} />
        <div>
          ¥ {money(Math.round(amount * 100))}
          <small>{settled ? settled.status : text || '转账'}</small>
        </div>
      </div>
      {settled && (
        <small>
          <span>{settled.kind}</span> <span>小金库</span>
        </small>
      )}
    </div>
  )
}
