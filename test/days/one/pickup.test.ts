/*
 * Plays the pickup at four, from the summons through the lift and the code to the record. Most
 * tests begin with summoned, which brings a player to that hour with a given list of orders, and
 * then type a code, keep or publish the record, or reload on the way. The state shows whether the
 * evening may begin.
 */
import { expect, test } from 'vitest'
import { reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { expectReloadsToChangeNothing, walk } from '../../walk'
import { atFour, TO_THE_COUNTER, TO_THE_RECORD, typing } from '../pickups'

/**
 * Water is ordered twice by default, so three parcels must end up as two entries in the backpack.
 * An empty list has to be passed explicitly to order nothing.
 */
const summoned = async (ordered = ['矿泉水', '面包', '矿泉水']) => atFour(await morningOf(1), 1, ordered)

test('one code brings all her parcels into the backpack, and the small print a clue', async () => {
  const she = await summoned()
  await walk(she, ['立即前往取件', ...TO_THE_COUNTER, '忘记取件码'])
  expect(await she.text()).toContain('取件码\n6116')
  await walk(she, [
    '继续取件',
    '输入取件码',
    ...'619',
    '删除最后一位',
    ...'16',
    '确认',
    /^继续$/,
    '取件记录',
    '暂时不说',
  ])
  const { game, orders, story } = await stateOf(she)
  expect(game.inventory).toMatchObject([
    { name: '矿泉水', quantity: 2 },
    { name: '面包', quantity: 1 },
  ])
  expect(orders).toMatchObject(Array(3).fill({ status: '已完成', collectedAt: '2045-09-08 16:00' }))
  expect(story).toMatchObject({ afternoonCommonReady: true, freeAction: { clues: [{ id: 'pickup16-record' }] } })
})

test('who has ordered nothing is not called', async () => {
  const she = await summoned([])
  expect(await she.text()).not.toContain('立即前往取件')
  expect((await stateOf(she)).story).toMatchObject({ afternoonPickup: { done: true }, afternoonCommonReady: true })
})

test('publishing the record keeps the evening waiting, and leaves both ways to be chosen again', async () => {
  const she = await summoned()
  await walk(she, [...TO_THE_RECORD, '把取件记录发到群里'])
  // Publishing finishes the pickup but not the common part of the afternoon, which keeping silent
  // completes at once.
  expect((await stateOf(she)).story).toMatchObject({ afternoonPickup: { phase: 'done' }, afternoonCommonReady: false })
  expect(await she.inPage((window) => window.DayZero.getUnlockedNodes())).toEqual(
    expect.arrayContaining(['day1-before-pickup', 'day1-publish-pickup-record']),
  )
})

test('no key leads out of the lift, and a reload does not start the ride anew', async () => {
  const she = await summoned()
  await walk(she, ['立即前往取件', { until: '正在前往7楼' }])
  await she.press('Escape')
  await she.inPage((window) => window.androidGameBack?.())
  await she.wait(1200)
  await reloadAndContinue(she)
  // The 1200 ms before the reload and these 600 count together. A ride begun anew would not be
  // over within the next 300.
  await she.wait(600)
  expect(await she.text()).toBe('正在前往7楼……')
  await she.tapWhenShown('点击继续', 300)
})

// One digit too few, the right code with one digit too many, and four wrong digits.
test.each(['611', '61160', '1365'])('%s is a wrong code, and there is no second try', async (code) => {
  const she = await summoned()
  await walk(she, ['立即前往取件', ...TO_THE_COUNTER, ...typing(code), reloadAndContinue, { until: '信息更新成功' }])
  expect(await she.buttons(), 'nothing but the notice can be opened').toHaveLength(1)
  await walk(she, [
    '信息更新成功',
    { until: '小满，你在哪？' },
    /^继续$/,
    { until: '你已被请离学校。\n已解锁结局 003' },
  ])
  expect(await stateOf(she)).toMatchObject({ game: { deaths: 1, inventory: [] }, story: { pickupCodeDeath: true } })
})

test('a reload at every step of the pickup changes nothing', () =>
  expectReloadsToChangeNothing(summoned, [...TO_THE_RECORD, '暂时不说']))
