/** The two outfits in the mall, what they cost, and what buying them sets going. Prices are in hundredths. */

import { sheDecides } from '../../../phone/deciding'
import { balance, changeBalance } from '../../../phone/money'
import { persist, phone } from '../../../phone/session'
import { sum } from '../../../runtime/numbers'
import { type HospitalPhoneRecord, hospitalPhone } from '../record'
import type { Outfit } from './meeting.script'
import { askMotherFor } from './mother'
import { closer } from './records'

/**
 * A price of 71900 is 719.00. `as const` keeps the ids literal, and the types below are derived
 * from them, so a new product widens `Selection` and the keys of `purchased` by itself.
 */
export const mallProducts = [
  {
    id: 'knit',
    name: '秋冬复古风',
    subtitle: '毛衣内搭+毛呢外套+打底裤+靴子',
    price: 71900,
    image: 'assets/epilogue-mall-retro.jpg',
    number: '01',
    outfit: '1',
  },
  {
    id: 'skirt',
    name: '温柔千金风',
    subtitle: '毛呢外套+长裙+皮鞋+袜子',
    price: 53900,
    image: 'assets/epilogue-mall-elegant.jpg',
    number: '02',
    outfit: '2',
  },
] as const

export type MallProduct = (typeof mallProducts)[number]
/**
 * 'both' is a way of buying, not a product: no purchase is stored under it.
 */
export type Selection = MallProduct['id'] | 'both'

interface MallPurchase {
  /**
   * What was paid for this outfit, after the bundle's reduction; `listPrice` is the price without
   * it.
   */
  price: number
  listPrice: number
  bundle: boolean
  date: string
  time: string
}

declare module '../record' {
  interface HospitalPhoneRecord {
    /**
     * The affection given for clothes so far. It lets a second purchase add just the difference.
     */
    mall?: { purchased: Partial<Record<MallProduct['id'], MallPurchase>>; clothingAffectionGranted: number }
  }
}

/** Until the parcel is fetched, she can still add the other outfit. */
const UNTIL_FETCHED_MS = 11_000

/**
 * A bundle takes a fifth off each outfit: 71900 becomes 57520 and 53900 becomes 43120. Rounding
 * per outfit keeps the stored prices adding up to the total.
 */
const priceIn = (selection: Selection, { price }: MallProduct) =>
  selection === 'both' ? Math.round((price * 80) / 100) : price

/**
 * For 'both' this gives an original of 125800, a total of 100640 and a discount of 25160; for a
 * single outfit the discount is 0.
 */
export function mallQuote(selection: Selection) {
  const items = mallProducts.filter(({ id }) => selection === 'both' || id === selection)
  const original = sum(items.map(({ price }) => price))
  const total = sum(items.map((item) => priceIn(selection, item)))
  return { items, original, total, discount: original - total }
}

/**
 * Follows the order of `mallProducts`, not of purchase, and is empty before the first one. It
 * returns the very objects of that list, which `refusalOf` relies on when it uses `includes`.
 */
export const bought = (record = hospitalPhone()) => mallProducts.filter(({ id }) => record.mall?.purchased[id])

/** Why a selection can't be bought any more. */
export function refusalOf(selection: Selection): string | undefined {
  // One outfit already owned is enough to refuse 'both'.
  if (mallQuote(selection).items.some((item) => bought().includes(item))) return '这件衣服已经买过啦'
  // No gift yet counts as 'paid-wait', so the first purchase gets through.
  if ((hospitalPhone().epilogueGift?.phase ?? 'paid-wait') !== 'paid-wait') return '礼物已经送出啦'
}

/** Nobody has to go without any present at all. */
export function seeToOnePresent(selection: Selection) {
  // Goes by single prices: a balance of 53899 buys neither outfit, 53900 buys the skirt and no
  // help is asked. The sum passed on is the selection's full price, not the shortfall.
  const canBuyNone = bought().length === 0 && mallProducts.every(({ price }) => price > balance())
  if (canBuyNone && selection !== 'both') askMotherFor(mallQuote(selection).total)
}

/**
 * Returns false before anything is changed if the selection is refused or the balance too small;
 * otherwise it pays, notes the purchase, grants affection and starts the wait for the parcel.
 */
export function mallPay(selection: Selection): boolean {
  const { items, total } = mallQuote(selection)
  if (refusalOf(selection) || balance() < total) return false
  const record = hospitalPhone()
  const { date, time } = phone.system
  record.mall ??= { purchased: {}, clothingAffectionGranted: 0 }
  sheDecides('a payment')
  changeBalance(-total)
  for (const item of items) {
    const price = priceIn(selection, item)
    record.mall.purchased[item.id] = { price, listPrice: item.price, bundle: selection === 'both', date, time }
  }
  // Counted after the new outfits are stored. One outfit is worth 5 and two are worth 15, so the
  // second adds 10, and a bundle gives 15 at once.
  const due = bought().length === 2 ? 15 : 5
  closer(due - record.mall.clothingAffectionGranted)()
  record.mall.clothingAffectionGranted = due
  // A second purchase replaces the gift, so its wait starts again at the full 11 seconds.
  record.epilogueGift = { phase: 'paid-wait', remaining: UNTIL_FETCHED_MS, index: 0 }
  persist()
  return true
}

/** Of two outfits 林晴 picks one, but not the one that was just `seen`. */
export function outfitFor(record: HospitalPhoneRecord, seen?: Outfit): Outfit {
  const all = bought(record).map(({ outfit }) => outfit)
  // `seen` is left out only if she owns more than one outfit, since otherwise nothing would remain
  // to pick. With none bought the list is empty and the result falls back to '1'.
  const fresh = all.length > 1 ? all.filter((outfit) => outfit !== seen) : all
  return fresh[Math.floor(Math.random() * fresh.length)] ?? '1'
}
