/*
 * Plays the wallet, the shop, the parcels and the use of food in a running game, and checks them
 * by the words on the page and by the stored state. A test gives its starting point as a change to
 * that state, which `continueFrom` passes on; `shopIsOpen` builds on `fileIsReady`. From there she
 * taps and waits as a player would, and `stateOf` shows what has been kept. Wallets count in
 * coins, but the total of an order in hundredths of one.
 */
import { expect, test } from 'vitest'
import { SUPPLIES } from '../../src/dorm/supplies/catalogue'
import { packParcel } from '../../src/dorm/supplies/parcels'
import type { Game, GameState } from '../../src/phone/records'
import { atLeisure, goHome, reloadAndContinue, stateOf } from '../her-game'
import { openGame, type Player } from '../player'
import { walk } from '../walk'

const MIDNIGHT = { date: '2045-09-08', time: '00:01' }

const continueFrom = async (change?: (state: GameState) => unknown) => atLeisure(await openGame(), change)

/**
 * Leaves her identity ready but not confirmed, and her wallet empty, so that the five coins can be
 * seen to come from the confirmation.
 */
function fileIsReady({ story, system, game }: GameState) {
  const done = { life: true, walletSeen: true, healthUnlocked: true, nightStarted: true, rules: true }
  Object.assign(story.nightServices ?? {}, { ...done, identityReady: true })
  Object.assign(story.zero ?? {}, { phase: 'finished' })
  Object.assign(system, MIDNIGHT)
  Object.assign(game, { wallet: 0, health: 100 })
}

/**
 * `change` goes in last, or the wallet of 0 and the health of 100 from `fileIsReady` would
 * overwrite it.
 */
const shopIsOpen = (change: Partial<Game>) => (state: GameState) => {
  fileIsReady(state)
  Object.assign(state.story.nightServices ?? {}, { identityConfirmed: true, productsUpdated: true })
  Object.assign(state.game, change)
}

/**
 * The id is the same every time, so this serves games with one such parcel. It is also what gives
 * locker 68.
 */
function parcelOf(name: string) {
  const lines = SUPPLIES.filter((product) => product.name === name).map((product) => ({ ...product, quantity: 1 }))
  return packParcel('DR1', lines, MIDNIGHT)
}

const pressBack = (she: Player) => she.inPage((window) => window.androidGameBack?.())

test('the wallet insists on its new terms, even when she is looking at it as they come', async () => {
  const she = await continueFrom(({ story }) => Object.assign(story.helpGroup ?? {}, { phase: 'done' }))
  await she.tap('钱包')
  expect(await she.text()).toContain('268.50\n元')
  await she.waitFor('购买物资只能使用校园钱包。', 2000)
  // Going back does not get her past the terms: their one button is all that is left to press.
  await pressBack(she)
  expect((await she.buttons()).map(({ name }) => name)).toEqual(['我知道了'])

  await goHome(she)
  await she.tap('钱包')
  await she.tap('我知道了')
  expect(await she.text()).toContain('0.00\n校园币')
  await she.tapWhenShown('健康状态已解锁', 1200)
  expect(await she.text()).toMatch(/100 \/ 100.*60 \/ 100.*桶装泡面\n剩余 1 份/s)

  await goHome(she)
  await she.tap('钱包')
  expect(await she.text()).not.toContain('我知道了')
})

test('the shop is shut on the first evening', async () => {
  const she = await continueFrom()
  await she.tap('物资中心')
  expect(await she.text()).toContain('异常封禁中')
})

test('her identity earns her five coins, and they buy water for the morning', async () => {
  const she = await continueFrom(fileIsReady)
  await she.tap('校园通，有新内容')
  await she.tap(/身份档案.*有新内容/)
  await she.tap('确认并查看')
  expect(await she.text()).toMatch(/普通生阵营.*0\/1\n安全.*校园币＋5/s)
  await she.tapWhenShown('物资已更新。', 3000)
  expect(await she.text()).not.toContain('校园币＋5')

  await she.type('搜索商品', ' 水')
  // The space before 水 must not spoil the search. The pattern takes the word right above each 生命+,
  // which is the name of the product.
  expect((await she.text()).match(/\S+(?=\n生命\+)/g)).toEqual(['水果罐头', '矿泉水'])
  // Water costs 2 coins, so three bottles come to 6 and are refused with 5 in the wallet. Two come
  // to 4 and leave the 1 that is checked below.
  for (let bottle = 0; bottle < 3; bottle++) await she.tap('购买矿泉水')
  await she.tap('去结账')
  expect(await she.text()).toContain('余额不足')
  expect((await she.buttons()).map(({ name }) => name)).toEqual(['关闭', '返回购物袋'])
  await she.tap('返回购物袋')
  await she.tap('减少矿泉水')
  await she.tap('去结账')
  await she.tap('确认支付')
  await she.tap('查看订单')
  expect(await she.text()).toMatch(/包裹详情.*待配送.*矿泉水 ?×2.*今日 07:30.*2045-09-08.*实付 4.00 校园币/s)
  expect(await she.text()).not.toContain('领取码')

  const { game, cart, orders } = await stateOf(she)
  expect([game.wallet, game.inventory, cart, orders.length]).toEqual([1, [], {}, 1])
  await goHome(she)
  await she.tap('钱包')
  await she.tap('矿泉水 ×2')
  expect(await she.text()).toMatch(/消费详情.*−4.00 校园币.*支付时间：2045-09-08 00:01/s)
})

// At 5 coins each, 99 biscuits cost 495 and the single one afterwards the last 5, which empties
// the wallet. A hundredth is not added to the bag, and the product that is no longer sold does not
// count. The first bag's second checkout goes straight to payment, while the new bag brings the
// reminder back.
test('when she is weak she is reminded to eat, once for each bag, which holds 99 of a kind', async () => {
  const she = await continueFrom((state) => {
    shopIsOpen({ health: 59, wallet: 500 })(state)
    state.cart = { 'ns-biscuits': 99, 'no-longer-sold': 3 }
  })
  await she.tap('物资中心')
  await she.tap('购买饼干')
  expect(await she.text()).toContain('购物袋 99 件')
  await she.tap('去结账')
  await she.tap('返回选购')
  await she.tap('去结账')
  await she.tap('确认支付')
  await she.tap('继续逛逛')
  await she.tap('购买饼干')
  await she.tap('去结账')
  await she.tap('继续结算')
  await she.tap('确认支付')
  const { game, orders } = await stateOf(she)
  expect([game.wallet, new Set(orders.map(({ id }) => id)).size]).toEqual([0, 2])
})

// 50 less 30 leaves 20, and 49 leaves 19. The last test here shows that she lives with the first
// and dies with the second.
test.each([
  [50, '次日取件后记得及时进食'],
  [49, '请务必在今晚进食，至少恢复到50点'],
])('with health %i, which the morning lowers by 30, she reads: %s', async (health, advice) => {
  const she = await continueFrom(shopIsOpen({ health, wallet: 2 }))
  await walk(she, ['物资中心', '购买矿泉水', '去结账'])
  expect(await she.text()).toContain(advice)
})

// The buttons and the back key take two steps, by way of 校园物流, while Escape takes one.
test.each<[string, (she: Player) => Promise<unknown>]>([
  ['the buttons', (she) => she.tap('返回校园物流').then(() => she.tap('返回桌面'))],
  ['Escape', (she) => she.press('Escape')],
  ['the back key', (she) => pressBack(she).then(() => pressBack(she))],
])('a parcel that lands during a scene can be looked at, and by %s she is back in the scene', async (_, goBack) => {
  const she = await continueFrom((state) => {
    shopIsOpen({})(state)
    state.system.time = '07:30'
    state.orders = [parcelOf('面包')]
    state.story.dayZeroEnding = { phase: 'rest', line: 0 }
  })
  await reloadAndContinue(she)
  await she.tap('你的订单已送达女生B栋无人机接收平台')
  expect(await she.text()).toMatch(/68\n号柜\n专属领取码\n6116/)
  await goBack(she)
  await she.tap('回床休息')
  await she.waitFor('小满的手机')
  await reloadAndContinue(she)
  expect((await she.buttons()).map(({ name }) => name).join()).not.toMatch(/已送达|有待处理订单/)
})

// In the middle row the parcel is stored as still on its way, so opening the page at 07:30 has to
// move it on first. A finished one stays finished.
test.each([
  ['00:01', '待配送', '补给，正在路上'],
  ['07:30', '待配送', '补给，已经送达'],
  ['07:30', '已完成', '补给，已经取回'],
] as const)('校园物流 opens at %s with the parcel that was %s, and says: %s', async (time, status, words) => {
  const she = await continueFrom((state) => {
    shopIsOpen({})(state)
    state.system.time = time
    state.orders = [{ ...parcelOf('面包'), status }]
  })
  await she.tap(/^校园物流/)
  expect(await she.text()).toContain(words)
  expect(await she.text()).toContain('面包')
})

// Noodles give 5 points, but from 97 the limit of 100 leaves room for 3. The only bottle goes with
// the first helping, so the second is refused although noodles are left.
test('noodles take a bottle of water, and she is told beforehand what they will do', async () => {
  const inventory = [
    { id: 'starter-noodles', name: '桶装泡面', quantity: 2 },
    { id: 'ns-water', name: '矿泉水', quantity: 1 },
  ]
  const she = await continueFrom(shopIsOpen({ health: 97, inventory }))
  await she.tap('健康')
  await she.tap('使用桶装泡面')
  expect(await she.text()).toMatch(/、矿泉水 ×1.*97\/100 → 100\/100\n实际恢复3点生命值/s)
  await she.tap('确认使用')
  expect(await she.text()).toMatch(/100 \/ 100.*桶装泡面\n剩余 1 份\n使用\n关于健康状态/s)
  await she.tap('使用桶装泡面')
  expect(await she.text()).toContain('背包中没有可用的矿泉水')
})

// A bottle costs 2 coins: with 1.99 and nothing ordered she is sent a free one, with 2 she is not.
// Biscuits on the way rule out the gift, painkillers do not.
test.each([
  [1.99, [], ['矿泉水 0']],
  [2, [], []],
  [0, ['饼干'], ['饼干 500']],
  [0, ['止痛药'], ['矿泉水 0', '止痛药 2000']],
])('with %s coins and orders for %j, she goes to bed with %j on the way', async (wallet, ordered, onTheWay) => {
  const she = await continueFrom((state) => {
    shopIsOpen({ wallet })(state)
    state.orders = ordered.map(parcelOf)
  })
  await she.tap('物资中心')
  await she.wait(30_500)
  expect(await she.text()).toContain(onTheWay.length > ordered.length ? '免费订购矿泉水' : '还不睡')
  const { orders, game } = await stateOf(she)
  expect(orders.map(({ lines, total }) => `${lines[0]?.name} ${total}`)).toEqual(onTheWay)
  expect(game.wallet).toBe(wallet)
})

test.each([
  [50, undefined],
  [49, 'forgot-food'],
])('with health %i before the morning, her death is %s, and never within a scene', async (health, reason) => {
  const she = await continueFrom((state) => {
    shopIsOpen({ health })(state)
    state.system.time = '06:00'
    state.story.dayZeroEnding = { phase: 'rest', line: 0 }
  })
  await she.tap('回床休息')
  await she.wait(10_500)
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe(reason)
})
