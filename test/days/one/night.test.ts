/*
 * Plays the night of day one: the report's aftermath in the group, the shopping at 22:00 and the
 * way to bed. Tests start either at nine, with suspicion scores set so that a chosen person is
 * removed, or at ten with a given number of coins. From ten on a minute runs, and the tests check
 * where it may end: in bed, in the shop, or not before she has paid or eaten.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../../src/phone/records'
import { continueWith, goHome, stateOf } from '../../her-game'
import type { Player } from '../../player'
import { after, expectReloadsToChangeNothing, type Step, transcriptOf, walk } from '../../walk'
import { ordering, payingFor, reporting, TO_BED } from '../nights'
import { eating } from '../two/day-two'
import { atNine, atTen, suspected, TO_TEN } from './at-nine'
import { firstNight, KEEPING_THE_WARNING, LINQING_LOOKS_IN, TELLING_OF_THE_WARNING } from './day-one'

/**
 * One second more than the minute, so that it has surely run out. It also serves as a step in a
 * list.
 */
const pastTheMinute = (she: Player) => she.wait(61_000)
const THE_DEBATE = '有人开始讨论刚才的错误检举'

/**
 * Leaves the state as if she had accused 赵诗雨 in public at 温宁's hint: the score of 70, the answer
 * about the coat and the clue. All three are set together, since the free hours record them
 * together when they are really played.
 */
function afterHerHint(game: GameState) {
  suspected({ zhao: 70 })(game)
  Object.assign(game.story.freeAction?.decisions ?? {}, { 'wen:wenCoat:3': 0 })
  game.story.freeAction?.clues.push({ id: 'wen-public', title: '', text: '', result: 'wenPublic' })
}

test('with 宋佳 gone the group is ashamed, and she does not wake', async () => {
  const she = await atNine(suspected({}))
  // No scores are set, so the group has nobody else to turn on and removes 宋佳.
  const steps = [...reporting('温宁'), ...LINQING_LOOKS_IN, THE_DEBATE, ...TO_TEN, ...ordering('面包'), ...TO_BED]
  const transcript = await transcriptOf(she, [...steps, '点击查看', /^继续$/, { until: '你已被学生会清理。' }])
  await expect(transcript).toMatchFileSnapshot('../transcripts/night-one-songjia.txt')
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe('day1-songjia-uninformed')
})

test.each([
  { name: '温宁', answer: '我刚才检举的是你', file: 'exposed', trust: 0 },
  { name: '程昕', answer: '是你先主动引导我的', file: 'blamed', trust: -10 },
])('with 赵诗雨 gone on her hint, she answers 温宁: $answer', async ({ name, answer, file, trust }) => {
  const she = await atNine(afterHerHint)
  const { otherTrust = 0 } = (await stateOf(she)).game
  await walk(she, [...reporting(name), ...LINQING_LOOKS_IN])
  const transcript = await transcriptOf(she, [THE_DEBATE, answer, { until: '讯息 · 21:20' }])
  await expect(transcript).toMatchFileSnapshot(`../transcripts/night-one-wen-${file}.txt`)
  const { game, story } = await stateOf(she)
  expect(game.otherTrust ?? 0).toBe(otherTrust + trust)
  expect(game.dangerValue).toBe(30)
  // A save without notebook clues counts as not having this one. It is won only by reporting 温宁
  // herself.
  expect(story.notebookClues?.some(({ id }) => id === 'wen-report-result') ?? false).toBe(name === '温宁')
})

test('22:00 waits for a debate that she has walked out of', async () => {
  const she = await atNine(afterHerHint)
  await walk(she, [...reporting('温宁'), ...LINQING_LOOKS_IN, { until: THE_DEBATE }, '返回聊天列表', '孟舒，待通过'])
  await walk(she, ['同意', KEEPING_THE_WARNING, { until: '室友也别说' }])
  // The debate still lacks her answer, so the clock must not reach 22:00 in this time. The step
  // that answers comes before the wait for the hour.
  await she.wait(30_000)
  await walk(she, ['返回聊天列表', '女生B栋临时互助群', '是你先主动引导我的', { until: '时间来到22点' }])
})

test('the minute ends in the shop until she has ordered, and her last coins are kept for that', async () => {
  const she = await atTen(21)
  await walk(she, ['我知道了', '提前睡觉', { until: '先去买一点吧' }, '再看看'])
  await she.waitFor('睡前，请先完成物资订购。', 60_000)
  await walk(she, ['前往购买', ...payingFor('止痛药'), { until: '请先储备明天的物资' }])
  // The payment was refused and nothing was taken. The cart is emptied next, or the painkillers
  // would still be in it when she orders water.
  expect((await stateOf(she)).game.wallet).toBe(21)
  await continueWith(she, (game) => Object.assign(game, { cart: {} }))
  await walk(she, ['提前睡觉', ...ordering('矿泉水')])
  // Nothing calls her to a bed in which she would starve. Her food does.
  const inventory = [{ id: 'a', name: '面包', quantity: 1 }]
  await continueWith(she, ({ game }) => Object.assign(game, { health: 48, inventory }))
  expect((await she.buttons()).map(({ name }) => name)).toContain('提前睡觉')
  await walk(she, [goHome, /^健康.*有新内容/, ...eating('面包'), /^提前睡觉.*有新内容/])
  await walk(she, [...after(TO_BED, '提前睡觉'), { until: '第三章规则已发布' }])
})

test('who is filling her bag when the minute is over can pay for it', async () => {
  const she = await atTen(21)
  await walk(she, [...ordering('矿泉水'), '购买面包'])
  await pastTheMinute(she)
  await walk(she, ['去结账', '确认支付', '继续逛逛', { until: '上床睡觉' }])
  // The newest order stands first: the bread was bought after the water and is found at index 0.
  expect((await stateOf(she)).orders[0]?.lines[0]?.name).toBe('面包')
})

test.each<[string, Step[]]>([
  ['leaves the reminder open', [pastTheMinute, '前往购买']],
  ['looks around in the shop', ['前往购买', pastTheMinute]],
])('who %s until the minute is over can shop without a second one', async (_, steps) => {
  const she = await atTen(21)
  await walk(she, [{ until: '储备明日物资' }, ...steps])
  await she.wait(1000)
  // The button to go to bed has just been tapped by the pattern, so the shared list is entered
  // after it.
  await walk(she, [...payingFor('矿泉水'), '继续逛逛', /^提前睡觉.*有新内容/, ...after(TO_BED, '提前睡觉')])
  await she.waitFor('第三章规则已发布')
})

test('who can pay for nothing is given water, and the minute ends in her bed', async () => {
  const she = await atTen(1)
  await walk(she, [{ until: '基础物资保障' }, '知道了'])
  // The minute and a fifth of a second for the screen to follow.
  await she.waitFor('上床睡觉', 60_200)
  expect((await stateOf(she)).orders[0]).toMatchObject({ total: 0, deliveryDate: '2045-09-09' })
})

test('who would not see the morning is not sent to bed between two bites', async () => {
  const she = await atTen(1)
  const inventory = [{ id: 'a', name: '面包', quantity: 3 }]
  // From 45, two meals bring her to 51, so 3 for each. After the first she stands at 48, which is
  // still too little to see the morning, and she must be left alone to eat again.
  await continueWith(she, ({ game }) => Object.assign(game, { health: 45, inventory }))
  await walk(she, ['知道了', /^健康/])
  await she.wait(70_000)
  await walk(she, eating('面包'))
  await she.wait(10_000)
  await walk(she, [...eating('面包'), { until: '上床睡觉' }])
  expect((await stateOf(she)).game.health).toBe(51)
})

test('a reload at every step from 21:00 to the morning changes nothing', () =>
  expectReloadsToChangeNothing(atNine, firstNight(TELLING_OF_THE_WARNING)))
