/** 校园物流: her parcels, and for one that has come, its locker and its code. */
import type { ComponentChildren } from 'preact'
import { browsing } from '../../phone/browsing'
import { addPages, open } from '../../phone/navigation'
import { classes } from '../../phone/pieces/classes'
import { Icon } from '../../phone/pieces/icon'
import { Empty, Page } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { Poster } from '../../phone/pieces/poster'
import { Tabs } from '../../phone/pieces/tabs'
import { at } from '../../phone/routes'
import { redraw, state } from '../../phone/session'
import { statusOf } from '../../phone/shop/records'
import { Price } from '../../phone/wallet/price'
import {
  dayOfDelivery,
  isInItsLocker,
  isOutstanding,
  isParcel,
  MORNING_ROUND,
  PARCEL_STATUSES,
  type Parcel,
  type ParcelStatus,
} from './parcels'
import { Thing } from './thing'
import '../../phone/pieces/card.css'
import './logistics.css'

/**
 * The array is new at each call, but the parcels in it are the very objects of state.orders, so a
 * status or seenStatus written through it stays. It also keeps their order: the arrival banner
 * takes the last one as the oldest.
 */
export const deliveryOrders = (): Parcel[] => state.orders.filter(isParcel)

export const pageOfParcel = ({ id }: Parcel) => at('delivery-detail', id)

/**
 * A null or unknown id gives undefined, and so does the id of an order that does not go by drone.
 */
const parcelOf = (id: string | null) => deliveryOrders().find((parcel) => parcel.id === id)

/**
 * A parcel just ordered has no seenStatus, so it is news from the start. It stops being news when
 * the deliveries rule settles with the list or this parcel's page open, and becomes news again
 * when it lands. Collected and expired parcels are left out.
 */
const isNews = (parcel: Parcel) => isOutstanding(parcel) && parcel.seenStatus !== parcel.status

export function addLogisticsPages() {
  addPages({
    logistics: {
      Page: ParcelList,
      reachableWhileHeld: true,
      launched: turnToTheNews,
      news: () => (deliveryOrders().some(isNews) ? '有待处理订单' : undefined),
    },
    'delivery-detail': {
      Page: ParcelPage,
      reachableWhileHeld: true,
      parent: () => at('logistics'),
      backLabel: '返回校园物流',
      exists: (id) => parcelOf(id) !== undefined,
      // The way back leads to the list that this parcel is on.
      opened(id) {
        looking().tab = parcelOf(id)?.status ?? '待配送'
      },
    },
  })
}

/**
 * Not the order of PARCEL_STATUSES, which the tabs follow: here a parcel that waits in its locker
 * comes before one still on its way.
 */
const MOST_URGENT_FIRST: ParcelStatus[] = ['待领取', '待配送', '已完成']

const looking = browsing((): { tab: ParcelStatus } => ({ tab: '待配送' }))

/**
 * An expired parcel keeps the status it had, since moveAlong only sets the flag. Without the
 * second test it would go on being listed and counted as ready to collect.
 */
const listedUnder = (tab: ParcelStatus) => deliveryOrders().filter(({ status, expired }) => status === tab && !expired)

function turnToTab(tab: ParcelStatus) {
  looking().tab = tab
  redraw()
}

/** Where a parcel has moved since she last looked, or else where she has one that matters most. */
function turnToTheNews() {
  const inOrder = MOST_URGENT_FIRST.filter((status) => listedUnder(status).length > 0)
  // News outranks urgency. With a landed parcel she has already seen and a new order on its way,
  // inOrder is 待领取, 待配送; the first has no news, so the second is opened. Had she seen both,
  // inOrder[0] would open 待领取. With no parcels at all both are undefined, and the next line falls
  // back to 待配送.
  const tab = inOrder.find((status) => listedUnder(status).some(isNews)) ?? inOrder[0]
  turnToTab(tab ?? '待配送')
}

const WORDS = { 待配送: '补给，正在路上', 待领取: '补给，已经送达', 已完成: '补给，已经取回' }

function ParcelList() {
  const listed = listedUnder(looking().tab)
  // Looks across all the tabs, not only the open one, and in the order of PARCEL_STATUSES: one
  // parcel still on its way sets the poster's words even when another has landed.
  const furthestBehind = PARCEL_STATUSES.find((status) => listedUnder(status).length > 0)
  return (
    <Page title="校园物流" class="logistics">
      <Poster
        above="我的校园包裹"
        words={furthestBehind ? WORDS[furthestBehind] : '补给，暂无订单'}
        below="无人机配送 · 女生B栋"
        icon="drone"
      />
      <Tabs
        names={PARCEL_STATUSES}
        current={looking().tab}
        count={(tab) => listedUnder(tab).length}
        onPick={turnToTab}
      />
      {listed.map((parcel) => (
        <ParcelCard key={parcel.id} parcel={parcel}>
          <button type="button" onClick={() => open(pageOfParcel(parcel))}>
            查看详情 ›
          </button>
        </ParcelCard>
      ))}
      {listed.length === 0 && (
        <Empty>
          <Icon name="box" />
          <h2>这里还没有包裹</h2>
          <p>你的订单会收在这里</p>
        </Empty>
      )}
    </Page>
  )
}

function ParcelPage({ active }: { active: string | null }) {
  // May be undefined, so both parts below test for it, and the page then shows its title alone.
  const parcel = parcelOf(active)
  return (
    <Page title="包裹详情" class="logistics">
      {parcel && isInItsLocker(parcel) && <Ticket locker={parcel.locker} label="专属领取码" code={parcel.pickupCode} />}
      {parcel && <ParcelCard parcel={parcel} />}
    </Page>
  )
}

/**
 * The list passes a button as children, the parcel's own page passes none. The day word is worked
 * out from the story's date at each drawing, unlike the parcel's eta, which is fixed when it is
 * packed: ordered at 20:00, a parcel reads 次日 until midnight and 今日 after it.
 */
export const ParcelCard = ({ parcel, children }: { parcel: Parcel; children?: ComponentChildren }) => (
  <Panel>
    <Row icon="box">
      无人机配送
      <span class={classes('tag', isInItsLocker(parcel) && 'lit')}>{statusOf(parcel)}</span>
    </Row>
    {parcel.lines.map(({ id, name, quantity }) => (
      <Row key={id} value={`×${quantity}`}>
        <Thing name={name} />
        {name}
      </Row>
    ))}
    <Row icon="map">
      <div>
        <small>送到这里</small>
        {parcel.address}
      </div>
    </Row>
    <Row icon="calendar">
      <div>
        <small>{parcel.status === '待配送' ? '预计送达' : '已送达'}</small>
        {parcel.status === '待配送' && `${dayOfDelivery(parcel.deliveryDate, state.system)} `}
        {MORNING_ROUND}
        <small>{parcel.deliveryDate}</small>
      </div>
    </Row>
    <footer class="strip">
      <span>
        实付 <Price of={parcel.total} />
      </span>
      {children}
    </footer>
  </Panel>
)

/**
 * The hour in the footer is written out here, while moveAlong expires parcels by HOURS.roofCloses,
 * so the two must be changed together.
 */
export const Ticket = ({ locker, label, code }: Record<'locker' | 'label' | 'code', string>) => (
  <article class="card lit ticket">
    <dl>
      <div>
        <dt>领取柜号</dt>
        <dd class="amount">
          {locker}
          <small>号柜</small>
        </dd>
      </div>
      <div>
        <dt>{label}</dt>
        <dd class="amount">{code}</dd>
      </div>
    </dl>
    <footer>请于今日22:00前领取</footer>
  </article>
)
