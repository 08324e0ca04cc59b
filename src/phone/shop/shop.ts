/** What sets one phone's shop apart from another's. The pages are the same for all. */
import type { ComponentType } from 'preact'
import { CAMPUS_PHONE, type Device } from '../device'
import type { Good } from '../pieces/glyphs'
import { device } from '../session'
import { EVERYDAY_GOODS } from './everyday'
import type { OrderRecord, ProductRecord } from './records'

export interface Goods {
  products: readonly ProductRecord[]
  /** Between the search and the shelves. */
  Display: ComponentType
  /** Without it, a product is pictured by its glyph and label. */
  drawingOf?(product: ProductRecord): Good
}

interface Shop {
  /** The everyday goods, unless given. */
  goods?: Goods
  /** The line under the title. */
  motto: string
  /** Asks her to confirm the order, which ends in `placeOrder`. */
  checkout(): void
  /** What an order's card says of its way to her. */
  Progress?: ComponentType<{ order: OrderRecord }>
}

const shops = new Map<Device, Shop>()

export function addShop(shop: Shop, on: Device = CAMPUS_PHONE) {
  shops.set(on, shop)
}

export const shop = () => shops.get(device)

export const goods = (): Goods => shop()?.goods ?? EVERYDAY_GOODS
