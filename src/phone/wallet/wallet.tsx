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
import { device } from '../session'
import { closeSheet, openSheet } from '../sheets'
import { slot } from '../slot'
import { account } from './account'
import { type Expense, expenses } from './expenses'
import { Figure } from './price'
import '../pieces/card.css'

/**
 * Drawn near the foot of each receipt, with the expense it belongs to, so other modules can add
 * something there.
 */
export const OnTheReceipt = slot<{ expense: Expense }>()

export const setUpWallet = () => addPages({ wallet: { Page: WalletPage } })

function WalletPage() {
  // Asked for at every drawing, because the story can put another account in force; title, unit,
  // name and small print then change together.
  const { title, unit, name, smallPrint } = account()
  // Orders that cost nothing are already left out and the latest comes first. Both figures below
  // rest on this list: payments of 12, 0 and 30 give a sum of 42 and a count of 2.
  const paid = expenses()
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
          <Figure unit={unit}>{money(sum(paid.map(({ total }) => total)))}</Figure>
        </Row>
        <Row>
          消费笔数
          <Figure unit="笔">{paid.length}</Figure>
        </Row>
      </Panel>
      <Caption note="最近优先">消费记录</Caption>
      <Panel>
        {paid.map((expense) => (
          <Payment key={expense.id} expense={expense} />
        ))}
        {paid.length === 0 && (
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

/**
 * Takes the fields of an expense as its props, which is why callers spread the expense. The minus
 * sign is written here, as totals are stored as positive amounts.
 */
const Spent = ({ total }: Expense) => <Figure unit={account().unit}>−{money(total)}</Figure>

/**
 * An expense without a seller is an order from 物资中心. The receipt uses the same rule to decide
 * whether there is an order number to show.
 */
const sellerOf = ({ seller = '物资中心' }: Expense) => seller

/**
 * One line for each payment: the seller, the goods with their quantities, and the time. A tap
 * opens the receipt for the same expense object, so nothing has to be looked up by id.
 */
const Payment = ({ expense }: { expense: Expense }) => (
  <Row icon="box" onClick={() => showReceipt(expense)}>
    <span>
      {sellerOf(expense)}
      <small>{expense.lines.map(({ name, quantity }) => `${name} ×${quantity}`).join(' · ')}</small>
      <small>{expense.time}</small>
    </span>
    <Spent {...expense} />
  </Row>
)

const showReceipt = (expense: Expense) =>
  openSheet({
    title: '消费详情',
    // The amount at the head is the stored total and isn't added up from the lines. Each line
    // shows its price times its quantity: three at 5 are shown as 15. These figures carry no unit;
    // the one at the head does.
    body: () => (
      <>
        <div class="total">
          {sellerOf(expense)}
          <Spent {...expense} />
        </div>
        <Panel>
          {expense.lines.map(({ id, name, price, quantity }) => (
            <Row key={id}>
              {name} ×{quantity}
              <Figure>{money(price * quantity)}</Figure>
            </Row>
          ))}
        </Panel>
        <p>
          支付时间：{expense.time}
          <br />
          {!expense.seller && `订单编号：${expense.id}`}
        </p>
        <OnTheReceipt expense={expense} />
        <Button confirms onClick={closeSheet}>
          完成
        </Button>
      </>
    ),
  })
