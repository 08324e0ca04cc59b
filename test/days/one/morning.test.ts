/*
 * Plays the first morning, from the title card through the parcel, the invitation to the roof and
 * 江晓's warning. Each test starts at the beginning of the day and mixes shared step lists with
 * waits, reloads and trips home, to see that messages come in their order and are not repeated.
 */
import { expect, test } from 'vitest'
import { continueWith, goHome, reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { after, transcriptOf, walk } from '../../walk'
import { MORNING, TO_THE_ROOF, TO_ZHAOS_INVITATION } from './day-one'

test('the group calls her once, and again when it is her turn', async () => {
  const she = await morningOf(1)
  await walk(she, ['关闭通知', '赵诗雨（214）：我的饼干到了', goHome])
  // Long enough for a second call to show up, if leaving the group led to one.
  await she.wait(3500)
  expect(await she.text()).not.toContain('谁陪我去楼顶拿')
  await she.waitFor('秦琦（417）：带上我')
})

test('who leaves while she is asked is not called back, and the way there stays lit', async () => {
  const she = await morningOf(1)
  await walk(she, [...TO_ZHAOS_INVITATION, { until: '我晚点自己去吧' }, '返回聊天列表'])
  await she.wait(60_000)
  expect((await she.buttons()).map(({ name }) => name)).not.toContain('关闭消息通知')
  await walk(she, [goHome, '讯息，有新内容', /^女生B栋.*有新内容/, '我晚点自己去吧'])
})

test('the parcel is announced after the title card, and the invitation waits until she has seen to it', async () => {
  const she = await morningOf(1)
  // Compares the whole text of the screen, so the parcel's notice must not be there yet.
  expect(await she.text()).toBe('第一日\n新规实施剩余3日\n生命值\n70\n－30\n精力值\n60\n无变化')
  await she.waitFor('楼顶接收平台，请于今日22:00前领取')
  await she.wait(60_000)
  await reloadAndContinue(she)
  await she.tap('关闭通知')
  await she.waitFor('我的饼干到了', 3000)
})

test('who goes up to the roof is sent away, once', async () => {
  const she = await morningOf(1)
  // The reload falls in the middle of the ending, which has to carry on from there. The later
  // reload must not count the death again.
  const transcript = await transcriptOf(she, [...TO_THE_ROOF, reloadAndContinue, { until: '你已被请离学校。' }])
  await expect(transcript).toMatchFileSnapshot('../transcripts/day-one-roof.txt')
  await reloadAndContinue(she)
  expect(await stateOf(she)).toMatchObject({ game: { deaths: 1 }, story: { firstMorning: { phase: 'dead' } } })
})

test('who has ordered nothing can only say so, and sees two leave the group', async () => {
  const she = await morningOf(1)
  await continueWith(she, (game) => game.orders.splice(0))
  // With no orders there is no parcel to announce, so the list is entered after that step. Waiting
  // for the announcement would never end well.
  await walk(she, [...after(TO_ZHAOS_INVITATION, '你的订单已送达'), { until: '我昨天根本没买' }])
  expect(await she.text()).not.toContain('我也去（')
  await walk(she, [{ until: '有件事只能单独和你说' }])
  expect(await she.text()).toMatch(/群成员：31人.*苏沐（214）\s*已离校.*秦琦（417）\s*已离校/s)
  expect((await stateOf(she)).story.firstMorning).toMatchObject({ choice: 2, left: ['su', 'qin'] })
})

test('after 江晓’s warning the school counts 57, and the comments come while she looks', async () => {
  const she = await morningOf(1)
  await walk(she, [...MORNING, { until: '档案不能给人看' }, '返回校园墙', { until: '当前存活：57人' }])
  expect((await stateOf(she)).game).toMatchObject({
    trust: { jiangxiao: 20 },
    npcSecrets: { jiangxiao: { identity: '档案员' } },
  })
})
