/** The small print on the counter, and the one entry behind it. */
import { useLayoutEffect, useState } from 'preact/hooks'
import { Machine } from '../../dorm/pickup/machine'
import { type PickupPanelProps, Stop } from '../../dorm/pickup/panels'
import { Button } from '../../phone/pieces/button'
import { classes } from '../../phone/pieces/classes'
import { amend } from '../../story/segment'
import type { FirstPickup } from './pickup.script'
import './pickup-log.css'

/**
 * Shows the link as new on her first visit and as plain afterwards. Pressing it sends the move
 * `record`, which the pickup answers with `readTheLog`.
 */
export function SmallPrint({ record, act }: PickupPanelProps<FirstPickup>) {
  // Kept in state because the effect below sets the flag as soon as the panel is up. Read from the
  // record at each drawing, the mark would be gone at the next one.
  const [isNew] = useState(!record.recordHotspotSeen)
  // Runs after the first drawing, so `isNew` has already caught the old value.
  useLayoutEffect(() => amend(record, { recordHotspotSeen: true }), [record])
  return (
    <Machine label="取货柜台屏幕">
      <button type="button" class={classes('small-print', isNew && 'new')} onClick={() => act('record')}>
        取件记录
      </button>
      <p class="small-print-hint">点击屏幕上的“取件记录”</p>
    </Machine>
  )
}

/**
 * Changes nothing by itself. Each button sends the name of a move, and these names must match the
 * keys under `record` in the pickup's `moves`.
 */
export const PickupLog = ({ act }: PickupPanelProps) => (
  <Stop label="订单领取记录" class="pickup-log at-the-foot">
    <article class="cold">
      <small>校园物流 · 取件记录</small>
      <h1>订单领取记录</h1>
      <p>
        <time>07:38</time> 领取完成
      </p>
    </article>
    <div class="ask" data-decides>
      <h1>是否将取件记录发送到群内？</h1>
      <Button onClick={() => act('publish-record')}>把取件记录发到群里</Button>
      <Button quiet onClick={() => act('keep-record')}>
        暂时不说
      </Button>
    </div>
  </Stop>
)
