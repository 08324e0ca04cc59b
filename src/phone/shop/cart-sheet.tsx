/** The bag, opened: here she can put things back. */
import { Button, Touch } from '../pieces/button'
import { Empty } from '../pieces/page'
import { Panel, Row } from '../pieces/panel'
import { openSheet } from '../sheets'
import { Price } from '../wallet/price'
import { cartLines, cartTotal, changeQuantity } from './cart'
import { Total } from './lines'
import type { CartLine } from './records'
import { shop } from './shop'

export const cartSheet = () => openSheet({ title: '购物袋', body: () => <Bag /> })

export const CheckoutButton = () => (
  <Button disabled={cartLines().length === 0} onClick={shop()?.checkout}>
    去结账
  </Button>
)

function Bag() {
  const lines = cartLines()
  return (
    <>
      <Panel>
        {lines.map((line) => (
          <Stepper key={line.id} line={line} />
        ))}
        {lines.length === 0 && <Empty>购物袋还是空的，先挑点喜欢的吧。</Empty>}
      </Panel>
      <Total of={cartTotal()} />
      <CheckoutButton />
    </>
  )
}

const Stepper = ({ line }: { line: CartLine }) => (
  <Row>
    <div>
      {line.name}
      <small>
        <Price of={line.price} />
      </small>
    </div>
    <div class="stepper">
      <Touch label={`减少${line.name}`} icon="minus" onClick={() => changeQuantity(line, -1)} />
      <output>{line.quantity}</output>
      <Touch label={`增加${line.name}`} icon="plus" onClick={() => changeQuantity(line, 1)} />
    </div>
  </Row>
)
