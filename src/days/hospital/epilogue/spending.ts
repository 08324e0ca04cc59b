/** What her wallet knows of the epilogue: the clothes, the taxi, and what she has paid for on the outing. */
import { addExpenses, type Expense } from '../../../phone/wallet/expenses'
import { sum } from '../../../runtime/numbers'
import { HOSPITAL_PHONE, hospitalPhone } from '../record'
import { YEARS } from './desk-calendar'
import { bought } from './presents'
import { carOf, TRIP } from './ride'

const SHOPS: Partial<Record<string, string>> = {
  'jewelry-paid': '银栖饰集',
  'charm-paid': '小岛杂货',
  'tea-paid': '一川茶饮',
}

/** A drink goes by its own name. */
const THINGS: Partial<Record<string, string>> = {
  earrings: '银杏叶耳坠',
  hairclip: '发卡',
  both: '银杏叶耳坠和发卡',
  'bird-charms': '小鸟包挂',
}

export const setUpSpending = () => addExpenses(() => [...clothes(), ...taxiRide(), ...onTheOuting()], HOSPITAL_PHONE)

const paid = (expense: Omit<Expense, 'total'>): Expense => ({
  ...expense,
  total: sum(expense.lines.map(({ price, quantity }) => price * quantity)),
})

/** A bundle is paid for once. */
function clothes(): Expense[] {
  const { mall } = hospitalPhone()
  const outfits = bought().flatMap(({ id, name }) => {
    const purchase = mall?.purchased[id]
    return purchase ? [{ ...purchase, id, name, quantity: 1 }] : []
  })
  const payments = outfits.some(({ bundle }) => bundle) ? [outfits] : outfits.map((outfit) => [outfit])
  return payments.map((lines) =>
    paid({ id: `mall-${lines[0]?.id}`, seller: '购物商城', time: `${lines[0]?.date} ${lines[0]?.time}`, lines }),
  )
}

function taxiRide(): Expense[] {
  const { taxi } = hospitalPhone()
  if (!taxi?.fare) return []
  const ride = { id: 'ride', name: `${carOf(taxi).name} · ${TRIP.to}`, price: taxi.fare * 100, quantity: 1 }
  return [paid({ id: 'taxi', seller: '打车', time: `${YEARS.from} ${TRIP.leaves}`, lines: [ride] })]
}

/** From her arrival until dinner the clock stands still. */
const onTheOuting = (): Expense[] =>
  Object.entries(hospitalPhone().epilogueMall?.receipts ?? {}).flatMap(([node, receipt]) => {
    if (!receipt) return []
    const { amount, item, quantity = 1 } = receipt
    const thing = { id: item, name: THINGS[item] ?? item, price: (amount * 100) / quantity, quantity }
    return [paid({ id: node, seller: SHOPS[node], time: `${YEARS.from} ${TRIP.arrives}`, lines: [thing] })]
  })
