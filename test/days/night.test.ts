/*
 * Tests the evening of day zero and the first morning after it. A new player walks one of the step
 * lists of day-zero to a branch, and then the waiting begins: much of what is checked is whether
 * the game goes on, or holds back, while she reads, shops or does nothing. The remaining tests
 * return to stored checkpoints or read the trust that an answer has earned.
 */
import { expect, test } from 'vitest'
import { HG_ID } from '../../src/cast/chats'
import { goHome, newPlayer, reloadAndContinue, stateOf } from '../her-game'
import { type Step, upTo, walk } from '../walk'
import { DAY_ZERO, TO_THE_GROUP, TO_THE_REQUEST, TO_THE_SHOP } from './day-zero'
import { payingFor } from './nights'

test('day zero ends in the first morning, and each of its branch points can be played again from there', async () => {
  const she = await newPlayer()
  await walk(she, DAY_ZERO)
  await she.waitFor('你的订单已送达')
  expect(await stateOf(she)).toMatchObject({
    system: { date: '2045-09-08', time: '08:32' },
    game: { day: 1, period: '早晨', wallet: 3, health: 70, spirit: 60, trust: { linqing: 35 }, otherTrust: 10 },
    story: { firstMorningReady: true },
  })
  await she.reload()

  // Each checkpoint is paired with an answer that must be on offer there. The reload after it
  // leads back to the title page, from which the next one can be opened.
  const offered = {
    物资中心开启: '物资已更新。',
    回应入群申请: '不要理会这个申请',
    回复林晴的提醒: '嗯嗯',
    陈妍邀请前往超市: '好呀',
  }
  for (const [checkpoint, answer] of Object.entries(offered)) {
    await walk(she, ['再一次抉择', checkpoint])
    await she.tap(answer)
    await she.reload()
  }
})

test('the group goes on without her until 沈可欣 is her contact; then it calls, and waits', async () => {
  const she = await newPlayer()
  await walk(she, TO_THE_GROUP)
  await goHome(she)
  await she.waitFor('请求添加你为好友')
  await walk(she, ['关闭消息通知', '讯息，6条未读', '新的好友申请', '同意'])
  await she.wait(60_000)
  await reloadAndContinue(she)
  // A minute and a reload later the group still stands at its first event, since it goes on only
  // when she opens the chat.
  expect((await stateOf(she)).messages[HG_ID]?.at(-1)?.id).toBe('hg-event-0')
  await she.tap('许知夏（417）：')
  await she.waitFor('移出群聊')
  expect((await she.lines()).filter((line) => line.includes('已离校'))).toHaveLength(2)
  await she.tap('更多选项')
  expect(await she.text()).toContain('群成员：33人')
  expect(await she.text()).not.toContain('许知夏')
})

test('warning against the request wins no trust, and 秦琦 answers', async () => {
  const she = await newPlayer()
  await walk(she, [...TO_THE_REQUEST, '不要理会这个申请'])
  await she.waitFor('十点以后不能出门')
  expect((await she.lines()).at(-2)).toMatch(/^秦琦/)
  // The whole of day zero ends with 10 here, so this answer must not earn what the other way does.
  expect((await stateOf(she)).game.otherTrust).toBe(0)
})

test('who has read of the water has half a minute to order, and nobody sends her to bed while she shops', async () => {
  const she = await newPlayer()
  await walk(she, TO_THE_SHOP)
  // A minute in which she has not yet opened the message about the water must not use up her time
  // to order.
  await she.wait(60_000)
  await she.tap('水房没水了')
  // Each pause of 25 seconds is shorter than the half minute, but together they are longer: what
  // she does in between has to start the count afresh.
  await she.wait(25_000)
  await walk(she, ['返回聊天列表', '返回桌面，有新内容', '物资中心，有新内容'])
  await she.wait(25_000)
  await she.tap('饮水')
  await she.wait(25_000)
  await walk(she, ['购买矿泉水', '去结账'])
  // A full minute over the bill, with water in the bag, brings no reminder.
  await she.wait(60_000)
  await walk(she, ['返回购物袋', '减少矿泉水', '关闭'])
  // With the bag emptied the count runs again: nothing after 29 seconds, and the reminder within
  // the next 1.2.
  await she.wait(29_000)
  expect(await she.text()).not.toContain('还不睡')
  await she.waitFor('还不睡', 1200)
})

test.each<[string, Step[]]>([
  ['goes home', [goHome]],
  ['stays in the shop', []],
])('no night waits for a bag that she can not pay for, also if she %s', async (_, steps) => {
  const she = await newPlayer()
  // The biscuits are bought first so that too little is left for the water; the bag then stays
  // full but cannot be paid for.
  await walk(she, [...TO_THE_SHOP, ...payingFor('饼干'), '继续逛逛', '水房没水了', goHome])
  await walk(she, [/^物资中心/, '购买矿泉水', '去结账', { until: '余额不足' }, '关闭', ...steps])
  await she.waitFor('还不睡', 31_000)
})

test('a checkpoint that holds later progress is refused', async () => {
  const she = await newPlayer()
  await walk(she, TO_THE_GROUP)
  const later = { checkpoint: await stateOf(she) }
  await she.reload()
  // Stores a state from the group scene under the name of an earlier checkpoint, which the game
  // has to notice when she opens it.
  she.store.set('nerrowin-v1-choice-nodes', JSON.stringify({ 'day0-linqing-reply': later }))
  await walk(she, ['再一次抉择', '回复林晴的提醒'])
  expect(await she.text()).toContain('这个旧节点记录异常')
})

test('who closes a notice is still shown the way, from whatever page she is on', async () => {
  const she = await newPlayer()
  await walk(she, upTo(TO_THE_SHOP, '新规实施期间校内生活保障安排'))
  await she.waitFor('校园钱包已更新')
  await she.tap('关闭消息通知')
  // The notice is closed unread, so the names of the buttons alone have to lead her from the wall
  // to the wallet.
  await walk(she, ['返回校园墙，有新内容', '返回桌面，有新内容', '钱包，有新内容', '我知道了'])
  await she.waitFor('健康状态已解锁')
})
