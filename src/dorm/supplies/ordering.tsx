/** From her bag to a parcel: a reminder to eat, the order, and its payment in campus coins. */
import { balance } from '../../phone/money'
import { openFromHere } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { Panel, Row } from '../../phone/pieces/panel'
import { openPrompt } from '../../phone/pieces/prompt'
import { persist, state } from '../../phone/session'
import { closeSheet, openSheet } from '../../phone/sheets'
import { canPay, cartLines, cartTotal, placeOrder } from '../../phone/shop/cart'
import { cartSheet } from '../../phone/shop/cart-sheet'
import { Lines, Total } from '../../phone/shop/lines'
import type { CartLine } from '../../phone/shop/records'
import { now } from '../../runtime/clock'
import { isNourishing, SUPPLIES } from './catalogue'
import { WATER } from './items'
import { deliveryOrders, pageOfParcel } from './logistics-pages'
import { dayOfDelivery, isOutstanding, MORNING_ROUND, nextDeliveryDate, type Parcel, packParcel } from './parcels'
import { HEALTH_FOR_A_NIGHT, vitalOf, willNotSeeTheMorning } from './vitals'

/**
 * Strictly below: at 60 she is not reminded, at 59 she is. It lies above HEALTH_FOR_A_NIGHT, which
 * is 50, so from 50 up to 60 she gets the milder of the two reminders.
 */
const REMINDED_BELOW_HEALTH = 60

/** She is reminded once for each bag. */
const reminded = new WeakSet<object>()

/**
 * Asked in the order they were added, and the first that answers true ends the asking, so the
 * later ones neither run nor show their reasons.
 */
const objections: (() => boolean)[] = []

/** Asked before she pays. True refuses the payment; the objection says why itself. */
export const addObjection = (objects: () => boolean) => void objections.push(objects)

/**
 * Also what the reminder's 继续结算 button calls. By then the bag is in `reminded`, so the second call
 * goes on to the confirmation. The set knows a bag by its object, so a new cart object can be
 * reminded afresh.
 */
export function checkout() {
  if (vitalOf(state.game, 'health') < REMINDED_BELOW_HEALTH && !reminded.has(state.cart)) remindToEat()
  else openSheet({ title: '确认订单', body: () => <Confirmation /> })
}

/**
 * For every bedtime. Nobody goes to bed without having ordered something to eat or drink, so who has not, and can
 * afford none of it, is given a bottle of water.
 */
export function grantWaterIfPenniless() {
  // A price equal to the balance still counts as affordable.
  const canAfford = SUPPLIES.some((product) => isNourishing(product) && product.price <= balance())
  if (canAfford || hasOrderedForTheMorning()) return
  const water = SUPPLIES.filter(({ name }) => name === WATER)
  const parcel = parcelWith(water.map((product) => ({ ...product, price: 0, quantity: 1 })))
  // Put at the front, because announceArrivals takes the last of the landed parcels for the
  // oldest.
  state.orders.unshift(parcel)
  persist()
  openSheet({
    title: '基础物资保障',
    rings: true,
    body: () => (
      <>
        <p>你的校园币余额不足。物资中心已为你免费订购矿泉水 ×1，请按时领取。</p>
        <Outlook parcel={parcel} />
        <Button confirms onClick={closeSheet}>
          知道了
        </Button>
      </>
    ),
  })
}

/**
 * Asks about the next round, not the next calendar day: at 23:00 on the 10th and at 01:00 on the
 * 11th it looks for parcels due on the 11th. From 06:00 on, it asks about the 12th. Collected or
 * expired parcels do not count.
 */
export const hasOrderedForTheMorning = () =>
  deliveryOrders()
    .filter((parcel) => isOutstanding(parcel) && parcel.deliveryDate === nextDeliveryDate(state.system))
    .some(({ lines }) => lines.some(isNourishing))

/**
 * The id must be unique, since pages and banners find a parcel by it; if now() gives a number
 * already in use, it counts up to a free one. The locker is derived from the id too, but the
 * delivery date comes from the story's clock.
 */
function parcelWith(lines: CartLine[]): Parcel {
  let serial = now()
  while (state.orders.some(({ id }) => id === `DR${serial}`)) serial += 1
  return packParcel(`DR${serial}`, lines, state.system)
}

/**
 * The bag is marked before the prompt opens; otherwise 继续结算 would lead back to this reminder each
 * time. The sterner words begin below 50: a morning takes 30, so 50 leaves 20, which is just
 * enough, and 49 leaves 19, which counts as starving.
 */
function remindToEat() {
  reminded.add(state.cart)
  openPrompt({
    title: '进食提醒',
    lines: [
      willNotSeeTheMorning(state.game)
        ? `你的生命值已经很低，撑不到次日取件。请务必在今晚进食，至少恢复到${HEALTH_FOR_A_NIGHT}点。`
        : '你的生命值已经很低，次日取件后记得及时进食。',
    ],
    lit: ['继续结算', checkout],
    quiet: ['返回选购'],
  })
}

const Confirmation = () => (
  <>
    <Panel>
      <Row icon="drone">
        <div>
          无人机配送
          <small>女生B栋楼顶接收点</small>
          <small>
            预计送达：{dayOfDelivery(nextDeliveryDate(state.system), state.system)}
            {MORNING_ROUND}
          </small>
        </div>
      </Row>
    </Panel>
    <Panel>
      <Lines of={cartLines()} />
    </Panel>
    <Total of={cartTotal()} />
    <p>校园钱包余额：{state.game.wallet}</p>
    <Button confirms data-decides disabled={!canPay()} onClick={pay}>
      {canPay() ? '确认支付' : '余额不足'}
    </Button>
    <Button quiet onClick={cartSheet}>
      返回购物袋
    </Button>
  </>
)

function pay() {
  // Comes before anything is packed or placed, so a refused payment creates no parcel and places
  // no order.
  if (objections.some((objects) => objects())) return
  const parcel = parcelWith(cartLines())
  placeOrder(parcel)
  openSheet({
    title: '购买成功',
    body: () => (
      <>
        <p>购买成功，请在无人机送达后前往接收平台领取。</p>
        <Outlook parcel={parcel} />
        <Button onClick={() => openFromHere(pageOfParcel(parcel))}>查看订单</Button>
        <Button quiet onClick={closeSheet}>
          继续逛逛
        </Button>
      </>
    ),
  })
}

/**
 * Serves both the paid order and the free water. The status is read from the parcel at each
 * drawing, while eta is text fixed at packing, so its 次日 or 今日 is meant from the moment of
 * ordering.
 */
const Outlook = ({ parcel }: { parcel: Parcel }) => (
  <Panel>
    <Row icon="drone">
      <div>
        订单状态：{parcel.status}
        <small>预计送达：{parcel.eta}</small>
      </div>
    </Row>
  </Panel>
)
