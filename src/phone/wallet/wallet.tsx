/** 钱包: her balance, and a receipt for everything she has paid. */
import { sum } from '../../runtime/numbers'
import { balance, money } from '../money'
import { addPages } from '../navigation'
import { playerName } from '../owner'
import { Button } from '../pieces/button'
import { Flower, Icon } from '../pieces/icon'
import { OwnerLine } from '../pieces/owner-line'
import { Caption, Empty, Page } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { device, phone } from '../session'
import { closeSheet, openSheet } from '../sheets'
import type { OrderRecord } from '../shop/records'
import { slot } from '../slot'
import { account } from './account'
import { Figure } from './price'
import '../pieces/card.css'

export const OnTheReceipt = slot<{ order: OrderRecord }>()

export const setUpWallet = () => addPages({ wallet: { Page: WalletPage } })

function WalletPage() {
  const { title, unit, name, smallPrint } = account()
  const expenses = phone.orders.filter(({ total }) => total > 0).sort((a, b) => b.time.localeCompare(a.time))
  return (
    <Page title={title}>
      <OwnerLine>{playerName()}的钱包</OwnerLine>
      <article class="card lit">
        <header>
          可用余额
          <Icon name="wallet" />
        </header>
        <p class="amount">
          {money(balance())}
          <small>{unit}</small>
        </p>
        <footer>
          {name}
          <Flower />
        </footer>
      </article>
      <Panel>
        <Row>
          累计消费
          <Figure unit={unit}>{money(sum(expenses.map(({ total }) => total)))}</Figure>
        </Row>
        <Row>
          消费笔数
          <Figure unit="笔">{expenses.length}</Figure>
        </Row>
      </Panel>
      <Caption note="最近优先">消费记录</Caption>
      <Panel>
        {expenses.map((order) => (
          <Expense key={order.id} order={order} />
        ))}
        {expenses.length === 0 && (
          <Empty>
            <Icon name="file" />
            <h2>{device.wording?.noExpenses ?? '还没有消费记录'}</h2>
            <p>购买物资后，账单会记录在这里。</p>
          </Empty>
        )}
      </Panel>
      <footer class="footnote">
        {smallPrint.map((line) => (
          <p key={line}>{line}</p>
        ))}
      </footer>
    </Page>
  )
}

const Spent = ({ order }: { order: OrderRecord }) => <Figure unit={account().unit}>−{money(order.total)}</Figure>

const Expense = ({ order }: { order: OrderRecord }) => (
  <Row icon="box" onClick={() => showReceipt(order)}>
    <span>
      物资中心
      <small>{order.lines.map(({ name, quantity }) => `${name} ×${quantity}`).join(' · ')}</small>
      <small>{order.time}</small>
    </span>
    <Spent order={order} />
  </Row>
)

const showReceipt = (order: OrderRecord) =>
  openSheet({
    title: '消费详情',
    body: () => (
      <>
        <div class="total">
          物资中心
          <Spent order={order} />
        </div>
        <Panel>
          {order.lines.map(({ id, name, price, quantity }) => (
            <Row key={id}>
              {name} ×{quantity}
              <Figure>{money(price * quantity)}</Figure>
            </Row>
          ))}
        </Panel>
        <p>
          支付时间：{order.time}
          <br />
          订单编号：{order.id}
        </p>
        <OnTheReceipt order={order} />
        <Button confirms onClick={closeSheet}>
          完成
        </Button>
      </>
    ),
  })
