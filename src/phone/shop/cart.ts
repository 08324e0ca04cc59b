/** Her shopping bag, and the order that it becomes. */

import { sheDecides } from '../deciding'
import { balance, changeBalance } from '../money'
import { isOpen } from '../navigation'
import { persist, phone } from '../session'
import { type CartLine, type OrderRecord, type ProductRecord, totalOf } from './records'
import { goods } from './shop'

const MOST_OF_A_KIND = 99

export function quantityOf({ id }: ProductRecord): number {
  const quantity = phone.cart[id] ?? 0
  return Number.isInteger(quantity) && quantity > 0 ? quantity : 0
}

export function changeQuantity(product: ProductRecord, step: 1 | -1) {
  const quantity = quantityOf(product) + step
  if (quantity < 0 || quantity > MOST_OF_A_KIND) return
  phone.cart[product.id] = quantity
  persist()
}

export const cartLines = (): CartLine[] =>
  goods()
    .products.map((product) => ({ ...product, quantity: quantityOf(product) }))
    .filter(({ quantity }) => quantity > 0)

export const cartTotal = () => totalOf(cartLines())

export const canPay = () => cartTotal() <= balance()

/** She is in the shop or looks at her orders there, with something in her bag. */
export const isShopping = () => (isOpen('supply') || isOpen('orders')) && cartLines().length > 0

/** Takes the money, files the order and gives her a new bag. */
export function placeOrder(order: OrderRecord) {
  sheDecides('a payment')
  changeBalance(-order.total)
  phone.orders.unshift(order)
  phone.cart = {}
  persist()
}
