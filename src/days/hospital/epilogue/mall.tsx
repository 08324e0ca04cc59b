/** 购物商城: two outfits, a bundle, and the sheets of the purchase. */
import { addApp } from '../../../phone/apps'
import { balance, money } from '../../../phone/money'
import { addPages } from '../../../phone/navigation'
import { Button, Touch } from '../../../phone/pieces/button'
import { Icon } from '../../../phone/pieces/icon'
import { Head } from '../../../phone/pieces/page'
import { at } from '../../../phone/routes'
import { closeSheet, openSheet } from '../../../phone/sheets'
import { toast } from '../../../phone/toast'
import { rule } from '../../../story/segment'
import { HOSPITAL_PHONE, hospitalPhone } from '../record'
import {
  bought,
  type MallProduct,
  mallPay,
  mallProducts,
  mallQuote,
  refusalOf,
  type Selection,
  seeToOnePresent,
} from './presents'
import { epilogueNode, ON_THIS_PHONE } from './records'
import './mall.css'

declare module '../../../phone/routes' {
  interface Views {
    'hospital-shopping-mall': true
  }
}

const MALL = at('hospital-shopping-mall')
/**
 * Carries the mall's route, so that this checkpoint and the page the rule waits for are the same
 * place.
 */
const CHOOSING = epilogueNode('gift-shopping', '为林晴选购礼物', MALL)

/**
 * The flag is absent until the discharge scene sets it; the comparison turns that into a plain
 * false.
 */
const isOpenToHer = () => hospitalPhone().shoppingMallUnlocked === true
/**
 * Any one purchase ends the choosing. The mall itself stays open, so a second outfit can still be
 * looked at.
 */
const isChoosing = () => isOpenToHer() && bought().length === 0

export function setUpMall() {
  // The page and its tile share one condition, so there is no tile that leads to a page that does
  // not exist.
  addPages({ [MALL.view]: { Page: Mall, exists: isOpenToHer } })
  addApp({ id: MALL.view, name: '购物商城', icon: 'bag', tone: 'rose', shown: isOpenToHer }, HOSPITAL_PHONE)
}

export const mall = rule({
  ...ON_THIS_PHONE,
  checkpoints: [CHOOSING],
  checkpoint: () => (isChoosing() ? CHOOSING : undefined),
  // While she has bought nothing the story waits for her in the mall. After the first purchase
  // both this and the checkpoint give undefined, and the rule no longer holds anything up.
  awaits: () => (isChoosing() ? MALL : undefined),
})

/**
 * Sums in the mall are whole hundredths of a yuan, and become text only here or where a price is
 * divided by 100. Adding or comparing is done before that, on the whole numbers.
 */
const yuan = (hundredths: number) => `¥ ${money(hundredths)}`

const Mall = () => (
  <section class="page mall">
    <Head>
      <h1>
        购物商城<small>THE EVERYDAY EDIT</small>
      </h1>
      <Icon name="bag" />
    </Head>
    <div class="scroll">
      <p class="purse">
        小金库可用余额<b>{yuan(balance())}</b>
      </p>
      <h2 class="caption">
        女装精选<span> / 02</span>
        <small>为她挑选</small>
      </h2>
      <div class="goods">
        {mallProducts.map((product) => (
          <Product key={product.id} product={product} />
        ))}
      </div>
      {bought().length === 0 && <Bundle />}
      <p class="footnote">送给重要的人</p>
    </div>
  </section>
)

function Product({ product }: { product: MallProduct }) {
  const { id, name, image, number, price } = product
  // The comparison is by identity, so it relies on bought handing out the same objects that
  // mallProducts lists. A copy with equal fields would count as not bought.
  const isHers = bought().includes(product)
  // For an outfit she owns, the round button gives way to a disabled one with a spoken label. The
  // picture stays a button either way and leaves it to select to decide what a press may do.
  return (
    <article class="good outfit">
      <button type="button" class="outfit-art" aria-label={`查看${name}`} onClick={() => select(id)}>
        <img src={image} alt="" />
        <i data-number={number} />
      </button>
      {isHers && <span class="tag">已购买</span>}
      <h3>{name}</h3>
      <Pieces of={product} />
      <p>
        <b class="price">¥{price / 100}</b>
        {isHers ? (
          <button type="button" class="touch" disabled>
            <span aria-hidden="true">已购</span>
            <span class="unseen">已购买</span>
          </button>
        ) : (
          <Touch label={`选购${name}`} icon="plus" onClick={() => select(id)} />
        )}
      </p>
    </article>
  )
}

/** A line breaks only between two garments. */
const Pieces = ({ of }: { of: MallProduct }) => (
  <small>{of.subtitle.match(/[^+]+\+?/g)?.map((piece) => [piece, <wbr key={piece} />])}</small>
)

function Bundle() {
  // The prices come from the same quote that the confirmation uses, so the offer here and the sum
  // to pay cannot drift apart. The caller shows the bundle only while nothing has been bought.
  const { original, total, discount } = mallQuote('both')
  return (
    <button type="button" class="bundle" onClick={() => select('both')}>
      <span>
        <b>两件打包</b>
        <small class="tag">限时 20% OFF</small>
      </span>
      <span>
        <small>打包价</small>
        <strong>{yuan(total)}</strong>
        <small>
          <s>{money(original)}</s>
        </small>
      </span>
      <small>立省 {yuan(discount)}</small>
      <svg viewBox="0 0 60 48" aria-hidden="true">
        <path d="M30 22C22 6 6 6 6 17s14 9 24 5zm0 0C38 6 54 6 54 17s-14 9-24 5zm0 0L18 42m12-20 12 20" />
        <circle cx="30" cy="22" r="5.5" />
      </svg>
    </button>
  )
}

/**
 * Each way to buy, by picture, plus button or bundle, goes through here. A refusal is shown as a
 * toast and ends it, so no sheet opens and seeToOnePresent is not reached.
 */
function select(selection: Selection) {
  const refusal = refusalOf(selection)
  if (refusal) return toast(refusal)
  // This runs before the sheet is opened, so the balance that the sheet reads when drawn is the
  // one that stands afterwards.
  seeToOnePresent(selection)
  openSheet({ title: '确认购买', class: 'mall-sheet', body: () => <Confirmation selection={selection} /> })
}

function Confirmation({ selection }: { selection: Selection }) {
  const { items, original, total, discount } = mallQuote(selection)
  // Above zero she is short by that much; at zero or below she can pay. With a total of 30000 and
  // a balance of 25000, 5000 are missing, which is 50 yuan, and the button is disabled. An exact
  // balance is enough.
  const missing = total - balance()
  // The lines for the original price and the saving appear only with a discount. On the button,
  // showPaid runs only if mallPay gives a truthy result; otherwise no receipt is opened.
  return (
    <>
      <div class="panel">
        {items.map((item) => (
          <div key={item.id} class="row">
            <img src={item.image} alt="" />
            <div>
              {item.name}
              <Pieces of={item} />
            </div>
            <b class="price">{yuan(item.price)}</b>
          </div>
        ))}
      </div>
      <dl class="receipt-lines">
        <Line term="购买数量" value={`${items.length}件`} />
        {discount > 0 && <Line term="商品原价" value={yuan(original)} class="struck" />}
        {discount > 0 && <Line term="两件打包 · 限时 20% OFF" value={`− ${yuan(discount)}`} class="saving" />}
        <Line term="付款方式" value="小金库余额" />
        <Line term="可用余额" value={yuan(balance())} />
      </dl>
      <p class="total">
        实付款<strong>{yuan(total)}</strong>
      </p>
      {missing > 0 && (
        <p class="saving" role="status">
          余额不足，还差 {yuan(missing)}
        </p>
      )}
      <Button confirms data-decides disabled={missing > 0} onClick={() => mallPay(selection) && showPaid(selection)}>
        {missing > 0 ? '余额不足' : `确认付款 · ${yuan(total)}`}
      </Button>
    </>
  )
}

/**
 * Whatever is left after term and value goes on the value's element, so the class marks the figure
 * and not its label.
 */
const Line = ({ term, value, ...rest }: { term: string; value: string; class?: string }) => (
  <div>
    <dt>{term}</dt>
    <dd {...rest}>{value}</dd>
  </div>
)

function showPaid(selection: Selection) {
  // The quote is taken once, for the receipt to keep. The balance is read inside the body instead,
  // after the payment, and so shows what remains.
  const { items, total } = mallQuote(selection)
  const body = () => (
    <>
      <div class="payment-done">
        <Icon name="check" />
        <small>PAYMENT COMPLETE</small>
        <b>商品正在等待揽件……</b>
      </div>
      <p class="total">
        {items.map(({ name }) => name).join('、')}
        <strong>{yuan(total)}</strong>
      </p>
      <dl class="receipt-lines">
        <Line term="小金库剩余" value={yuan(balance())} />
      </dl>
      <Button onClick={closeSheet}>继续逛逛</Button>
    </>
  )
  openSheet({ title: '付款成功', class: 'mall-sheet', body })
}
