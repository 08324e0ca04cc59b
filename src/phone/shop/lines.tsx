/** The pieces of every bill: what was bought, and what it comes to. */
import { Row } from '../pieces/panel'
import { Price } from '../wallet/price'
import type { CartLine } from './records'

export const Lines = ({ of }: { of: CartLine[] }) => (
  <>
    {of.map(({ id, name, price, quantity }) => (
      <Row key={id}>
        {name} × {quantity}
        <Price of={price * quantity} />
      </Row>
    ))}
  </>
)

export const Total = ({ of }: { of: number }) => (
  <div class="total">
    合计 <Price of={of} />
  </div>
)
