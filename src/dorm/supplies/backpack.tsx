/** Her backpack. Before anything is used up, she is told exactly what it will do. */
import { dayNumber } from '../../phone/dates'
import { Button } from '../../phone/pieces/button'
import { Empty } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { openPrompt } from '../../phone/pieces/prompt'
import type { InventoryItem } from '../../phone/records'
import { persist, state } from '../../phone/session'
import { closeSheet, openSheet } from '../../phone/sheets'
import { toast } from '../../phone/toast'
import { Figure } from '../../phone/wallet/price'
import { consume, effectOf, type ItemEffect, lacksWaterFor, painOf } from './items'
import { Thing } from './thing'
import { FULL, VITAL_NAMES, vitalAfter, vitalOf } from './vitals'

export function Backpack() {
  const held = state.game.inventory.filter(({ quantity }) => quantity > 0)
  return (
    <Panel>
      {held.map((item) => (
        <Row key={item.id}>
          <Thing name={item.name} />
          <div>
            {item.name}
            <small>剩余 {item.quantity} 份</small>
          </div>
          <Button quiet aria-label={`使用${item.name}`} disabled={!effectOf(item)} onClick={() => askToUse(item)}>
            使用
          </Button>
        </Row>
      ))}
      {held.length === 0 && <Empty>背包暂时空空的</Empty>}
    </Panel>
  )
}

function askToUse(item: InventoryItem) {
  const effect = effectOf(item)
  if (!effect) return
  if (lacksWaterFor(state.game, effect)) return sayThereIsNoWater()
  openSheet({
    title: `确认使用${item.name}？`,
    body: () => (
      <>
        <p>
          将消耗：{item.name} ×1{effect.kind === 'noodles' && '、矿泉水 ×1'}
        </p>
        {effect.kind === 'noodles' && <p>水房停水，使用泡面必须额外消耗一瓶矿泉水。</p>}
        {effect.kind === 'pain' ? <Relief effect={effect} /> : <Recovery effect={effect} />}
        <Button confirms data-decides onClick={() => takeOne(item)}>
          确认使用
        </Button>
        <Button quiet onClick={closeSheet}>
          取消
        </Button>
      </>
    ),
  })
}

function takeOne(item: InventoryItem) {
  closeSheet()
  if (!consume(state.game, item)) return
  toast(`已使用${item.name}`)
  persist()
}

function Recovery({ effect: { stat, value } }: { effect: ItemEffect }) {
  const name = VITAL_NAMES[stat]
  const before = vitalOf(state.game, stat)
  const after = vitalAfter(state.game, stat, value)
  return (
    <>
      <Panel>
        <Row>
          {name}
          <Figure>{`${before}/${FULL} → ${after}/${FULL}`}</Figure>
        </Row>
      </Panel>
      <p>
        {after === before
          ? `${name}已满，本次恢复0点，仍会消耗物品。`
          : `实际恢复${after - before}点${name}（最高100点）。`}
      </p>
    </>
  )
}

const Relief = ({ effect: { stat, value } }: { effect: ItemEffect }) => (
  <>
    <p>
      {painOf(state.game) ? '移除一次当前的疼痛类负面效果。' : '当前没有疼痛类负面效果，将抵消下一次疼痛类负面效果。'}
    </p>
    <p>{`${VITAL_NAMES[stat]}+${value}（最高100点）。`}</p>
  </>
)

/** The taps run until the first midnight. */
const sayThereIsNoWater = () =>
  openPrompt({
    title: dayNumber(state.system.date) > 0 ? '水房停水' : '没有矿泉水',
    lines: ['使用泡面必须额外消耗一瓶矿泉水。背包中没有可用的矿泉水，请在领取后再使用。'],
    lit: ['知道了'],
    confirms: true,
  })
