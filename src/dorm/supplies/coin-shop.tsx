/** The shop of the campus phone: shut until the school has restocked it, and from then on by drone only. */
import { Empty, Page } from '../../phone/pieces/page'
import { Panel, Row } from '../../phone/pieces/panel'
import { Tile } from '../../phone/pieces/tile'
import type { OrderRecord } from '../../phone/shop/records'
import { addShop } from '../../phone/shop/shop'
import { rule } from '../../story/segment'
import { drawingOf, SUPPLIES } from './catalogue'
import { checkout } from './ordering'
import { isOutstanding, isParcel } from './parcels'

export const coinShop = rule({
  setUp: () =>
    addShop({ goods: { products: SUPPLIES, drawingOf, Display }, motto: '校园自营 · 无人机配送', checkout, Progress }),
  standIn: (story, { view }) => (view === 'supply' && !story.nightServices?.productsUpdated ? <Shut /> : undefined),
})

const Shut = () => (
  <Page title="物资中心">
    <Empty>
      <Tile icon="lock" />
      <h2>异常封禁中</h2>
      <p>物资中心尚未解锁</p>
    </Empty>
  </Page>
)

const Display = () => (
  <Panel>
    <Row icon="drone">
      <div>
        <small>配送方式</small>
        无人机配送
      </div>
      <span class="tag">校园专送</span>
    </Row>
    <Row icon="map">女生B栋无人机接收点</Row>
    <Row>
      到店自取
      <button type="button" class="value" disabled>
        新规实施期间暂停自取
      </button>
    </Row>
  </Panel>
)

function Progress({ order }: { order: OrderRecord }) {
  if (!isParcel(order) || !isOutstanding(order) || order.status !== '待配送') return null
  return (
    <Row icon="drone">
      <div>
        <small>无人机配送 · {order.address}</small>
        <small>预计送达：{order.eta}</small>
      </div>
    </Row>
  )
}
