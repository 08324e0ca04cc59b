/** 物资中心: the shelves, and her bag at their foot. */
import { sum } from '../../runtime/numbers'
import { bookmarks, setBookmarks } from '../browsing'
import { openApp } from '../navigation'
import { Touch } from '../pieces/button'
import { Field } from '../pieces/field'
import { Drawing, Icon } from '../pieces/icon'
import { Empty, Page } from '../pieces/page'
import { Tabs } from '../pieces/tabs'
import { Price } from '../wallet/price'
import { cartLines, cartTotal, changeQuantity, quantityOf } from './cart'
import { CheckoutButton, cartSheet } from './cart-sheet'
import type { ProductRecord } from './records'
import { goods, shop } from './shop'
import './shop.css'

const ALL = '全部'

/** Opens the shop with all its goods in sight. */
export function openShelves() {
  setBookmarks({ shopCategory: ALL, shopQuery: '' })
  openApp('supply')
}

export function ShopPage() {
  const { products, Display } = goods()
  const { shopCategory: category = ALL, shopQuery: query = '' } = bookmarks()
  const categories = [ALL, ...new Set(products.map((product) => product.category))]
  const found = products.filter((one) => [ALL, one.category].includes(category) && one.name.includes(query.trim()))
  return (
    <Page title="物资中心" class="shop" foot={<BagBar />}>
      <p class="strip">
        {shop()?.motto}
        <button type="button" onClick={() => openApp('orders')}>
          我的订单 ›
        </button>
      </p>
      <Field
        label="搜索商品"
        placeholder="搜索你需要的物资"
        icon="search"
        value={query}
        onInput={(shopQuery) => setBookmarks({ shopQuery })}
      />
      <Display />
      <Tabs names={categories} current={category} onPick={(shopCategory) => setBookmarks({ shopCategory })} />
      <div class="goods">
        {found.map((product) => (
          <ProductCard key={product.id} product={product} />
        ))}
      </div>
      {found.length === 0 && <Empty>没有找到商品</Empty>}
    </Page>
  )
}

function ProductCard({ product }: { product: ProductRecord }) {
  const { name, detail, price, tone, icon, label } = product
  const drawing = goods().drawingOf?.(product)
  const quantity = quantityOf(product)
  return (
    <article class="good">
      <div class={`pack ${tone}`}>
        {drawing ? <Drawing of={drawing} /> : <Icon name={icon} />}
        {!drawing && <small>{label}</small>}
        <h2>{name}</h2>
      </div>
      <p class="deal">
        <small>
          {detail} {quantity > 0 && <mark>已选 {quantity} 件</mark>}
        </small>
        <Price of={price} />
        <Touch label={`购买${name}`} icon="plus" onClick={() => changeQuantity(product, 1)} />
      </p>
    </article>
  )
}

const BagBar = () => (
  <footer class="checkout">
    <button type="button" class="bag" onClick={cartSheet}>
      <Icon name="wallet" />
      <span aria-live="polite">
        <small>购物袋 {sum(cartLines().map(({ quantity }) => quantity))} 件</small>
        <Price of={cartTotal()} />
      </span>
    </button>
    <CheckoutButton />
  </footer>
)
