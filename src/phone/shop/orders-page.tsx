/** All that she has ordered, the newest first. */
import { openApp } from '../navigation'
import { Button } from '../pieces/button'
import { Empty, Page } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { Tile } from '../pieces/tile'
import { device, phone } from '../session'
import { Price } from '../wallet/price'
import { Lines } from './lines'
import { type OrderRecord, statusOf } from './records'
import { shop } from './shop'

export const OrdersPage = () => (
  <Page title="我的订单">
    {phone.orders.map((order) => (
      <OrderCard key={order.id} order={order} />
    ))}
    {phone.orders.length === 0 && <Empty>{device.wording?.noOrders ?? <Invitation />}</Empty>}
  </Page>
)

const Invitation = () => (
  <>
    <Tile icon="box" tone="blue" />
    <h2>还没有订单</h2>
    <Button onClick={() => openApp('supply')}>去挑选物资</Button>
  </>
)

function OrderCard({ order }: { order: OrderRecord }) {
  const Progress = shop()?.Progress
  return (
    <Panel>
      <Row>
        <small>{order.time}</small>
        <span class="tag">{statusOf(order)}</span>
      </Row>
      <Lines of={order.lines} />
      {Progress && <Progress order={order} />}
      <Row>
        <small>订单号 {order.id}</small>
        <span class="value">
          实付 <Price of={order.total} />
        </span>
      </Row>
    </Panel>
  )
}
