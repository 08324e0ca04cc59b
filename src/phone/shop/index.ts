/** 物资中心, the shop. */
import { addPages } from '../navigation'
import { at } from '../routes'
import { OrdersPage } from './orders-page'
import { ShopPage } from './shop-page'

export function setUpShop() {
  addPages({
    supply: { Page: ShopPage },
    orders: { Page: OrdersPage, parent: () => at('supply'), backLabel: '返回物资中心' },
  })
}
