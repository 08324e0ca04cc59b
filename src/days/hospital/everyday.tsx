/** The shop, the wallet, the notebook and the campus app, in a world where all of them simply work. */
import { UnderTheCard } from '../../phone/campus/campus'
import { balance, money } from '../../phone/money'
import { openApp } from '../../phone/navigation'
import { Slips } from '../../phone/notebook/notebook'
import { Button } from '../../phone/pieces/button'
import { Caption, Empty } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { Picks } from '../../phone/pieces/picks'
import { Tile } from '../../phone/pieces/tile'
import { phone } from '../../phone/session'
import { closeSheet, openSheet } from '../../phone/sheets'
import { canPay, cartLines, cartTotal, placeOrder } from '../../phone/shop/cart'
import { cartSheet } from '../../phone/shop/cart-sheet'
import { Lines } from '../../phone/shop/lines'
import type { OrderRecord } from '../../phone/shop/records'
import { addShop } from '../../phone/shop/shop'
import { toast } from '../../phone/toast'
import { Price } from '../../phone/wallet/price'
import { OnTheReceipt } from '../../phone/wallet/wallet'
import { amend, rule } from '../../story/segment'
import { storyRunId } from '../../story/timeline'
import { MEDICAL_AID_NOTE } from './people.script'
import { HOSPITAL_PHONE, hospitalPhone } from './record'

/**
 * Fits the hospital phone with its shop, a delivery line on receipts, a notebook slip and two
 * campus panels, and carries an order from the bag to payment. The bill writes her delivery choice
 * into the phone's record; paying reads it back, builds the order and hands it to placeOrder.
 * After the date has changed, the rule's settle moves the order's status on. Payment and settle
 * take their words from one table keyed by delivery name, so the names here and the keys there
 * must stay the same.
 */
const DELIVERIES = ['到店自取', '无人机派送'] as const
const STATUSES = {
  到店自取: { ordered: '待自提', fetched: '已自提' },
  无人机派送: { ordered: '待配送', fetched: '已送达' },
}
const SERVICES = ['学生信息', '校园卡', '课程表', '校园公告', '网络状态']
const IN_ORDER = ['校园网络', '校园卡服务', '教务服务']

export const everydayApps = rule({
  on: HOSPITAL_PHONE,
  setUp() {
    addShop({ motto: '校园自营 · 到店自取 / 无人机派送', checkout }, HOSPITAL_PHONE)
    // An expense without a delivery adds nothing to its receipt.
    OnTheReceipt.fill(({ expense: { delivery } }) => (delivery ? <p>配送方式：{delivery}</p> : null), HOSPITAL_PHONE)
    Slips.fill(AidNote, HOSPITAL_PHONE)
    UnderTheCard.fill(AllIsWell, HOSPITAL_PHONE)
  },
  settle() {
    for (const order of phone.orders) {
      const way = DELIVERIES.find((name) => name === order.delivery)
      // This works because pay puts the phone's date at the head of order.time. An order stamped
      // "2045-09-09 10:00" for 到店自取 stays 待自提 all that day and turns 已自提 once the phone's date is
      // 2045-09-10. Orders with some other delivery, or none, keep their status, and setting it
      // again changes nothing.
      if (way && !order.time.startsWith(phone.system.date)) order.status = STATUSES[way].fetched
    }
  },
})

function checkout() {
  if (cartLines().length === 0) toast('请先选择商品')
  else openSheet({ title: '确认订单', body: () => <Bill /> })
}

/**
 * The choice lives in the phone's record and not in the sheet, so pay finds it there and a bill
 * opened again still shows it.
 */
const Bill = () => (
  <>
    <Caption>配送方式</Caption>
    <Picks
      things={DELIVERIES}
      across={2}
      isPicked={(way) => way === hospitalPhone().delivery}
      onPick={(delivery) => amend(hospitalPhone(), { delivery })}
    >
      {(way) => way}
    </Picks>
    <Panel>
      <Lines of={cartLines()} />
    </Panel>
    <div class="total">
      实付款 <Price of={cartTotal()} />
    </div>
    <p>钱包支付 · 余额 {money(balance())} 元</p>
    <Button confirms data-decides disabled={!canPay()} onClick={pay}>
      确认支付
    </Button>
    <Button quiet onClick={cartSheet}>
      返回购物袋
    </Button>
  </>
)

function pay() {
  // The button is disabled by canPay as well, but a total of zero is turned away only here.
  if (cartTotal() <= 0 || !canPay()) return
  const { delivery } = hospitalPhone()
  const order: OrderRecord = {
    id: `REAL-${storyRunId()}`,
    time: `${phone.system.date} ${phone.system.time}`,
    total: cartTotal(),
    lines: cartLines(),
    delivery,
    status: STATUSES[delivery].ordered,
  }
  placeOrder(order)
  // The sheet is drawn from the finished order, not from the cart, so it shows what was paid
  // whatever the cart holds by then.
  openSheet({ title: '支付成功', body: () => <Paid {...order} /> })
}

const Paid = ({ delivery, total }: OrderRecord) => (
  <>
    <Empty>
      <Tile icon="check" tone="jade" />
      <h2>支付成功</h2>
      <p>{delivery}</p>
      <Price of={total} />
    </Empty>
    <Button onClick={() => openApp('orders')}>查看订单</Button>
    <Button quiet onClick={closeSheet}>
      继续逛逛
    </Button>
  </>
)

const AidNote = () => (
  <article class="paper clue">
    <time>{MEDICAL_AID_NOTE.date}</time>
    <h3>【{MEDICAL_AID_NOTE.title}】</h3>
    {MEDICAL_AID_NOTE.paragraphs.map((paragraph) => (
      <p key={paragraph}>{paragraph}</p>
    ))}
  </article>
)

const AllIsWell = () => (
  <>
    <Caption>账户信息</Caption>
    <Panel>
      {IN_ORDER.map((name) => (
        <Row key={name} value="正常">
          {name}
        </Row>
      ))}
    </Panel>
    <Caption>校园服务</Caption>
    <Panel>
      {SERVICES.map((name) => (
        <Row key={name}>{name}</Row>
      ))}
    </Panel>
  </>
)
