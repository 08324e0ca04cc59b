import { expect, test } from 'vitest'
import { voteCounts } from '../../../src/days/four/votes/ledger'
import { goHome, reloadAndContinue, stateOf } from '../../her-game'
import { expectReloadsToChangeNothing, transcriptOf, upTo, walk } from '../../walk'
import { typing } from '../pickups'
import {
  AFTER_THE_REPORT,
  debating,
  FIRST_STAGE,
  FROM_THE_DEBATE,
  naming,
  PLAIN_MEAL,
  SCARF_AND_MEAL,
  SECOND_STAGE,
  TO_THE_ATTACK,
  TO_THE_LAST_FORM,
  TO_THE_LOCKER,
} from './debate-to-night'
import { afterTheDebate, afterTheMeal, beforeTheDebate } from './starting-points'

test('what she reads from the debate to the last night', async () => {
  const she = await beforeTheDebate()
  await expect(await transcriptOf(she, FROM_THE_DEBATE)).toMatchFileSnapshot('../transcripts/day-four-late.txt')
  const { story, game } = await stateOf(she)
  expect(voteCounts(story)).toEqual({ shen: 9, me: 10 })
  expect(story.dayFourCounterattack).toMatchObject({ before: { shen: 9, me: 11 }, choice: 1, withdrawn: 1 })
  expect(story.dayFourCounterattack?.history).toHaveLength(10)
  expect(game.campusPopulation?.alive).toBe(13)
})

test('what she reads when she argues badly and does not ask', async () => {
  const transcript = await transcriptOf(await beforeTheDebate(), [...debating('bad', 'bad', '前提是'), ...PLAIN_MEAL])
  await expect(transcript).toMatchFileSnapshot('../transcripts/day-four-rescued.txt')
})

test.each([
  ['bad', 'bad', 4],
  ['bad', 'good', 2],
  ['good', 'bad', 2],
  ['good', 'good', undefined],
] as const)('a %s and a %s stage end at 9 against 11', async (first, second, rescued) => {
  const she = await beforeTheDebate()
  await walk(she, debating(first, second))
  const { story } = await stateOf(she)
  expect(voteCounts(story)).toEqual({ shen: 9, me: 11 })
  expect(story.dayFourDebate?.effects.rescue?.me).toBe(rescued)
})

test('she can choose again in the debate, at the meal and at the form', async () => {
  const she = await beforeTheDebate()
  await walk(she, FROM_THE_DEBATE)
  const again = (checkpoint: string) => [she.reload, '再一次抉择', '第四日', checkpoint]
  await walk(she, [...again('质疑沈可欣邀请同行的理由'), SECOND_STAGE.bad, { until: '沈可欣：12票｜你：7票' }])
  await walk(she, [...again('回应林晴的过去'), '对不起，我不知道', { until: '是我没说' }])
  await walk(she, [...again('提交最终日检举'), ...naming('顾念'), '确认提交', ...AFTER_THE_REPORT])
})

test('the debate waits while she is elsewhere, and shows where', async () => {
  const she = await beforeTheDebate()
  await walk(she, [...TO_THE_ATTACK, { until: '昨天谁说的' }])
  await goHome(she)
  const { messages } = await stateOf(she)
  await she.wait(60_000)
  expect((await stateOf(she)).messages).toEqual(messages)
  await walk(she, [/^讯息.*有新/, /女生B栋临时互助群/, { until: FIRST_STAGE.good }])
})

test('no reload changes a debate that begins badly', () =>
  expectReloadsToChangeNothing(beforeTheDebate, debating('bad', 'good')))

test.each([
  [50, SCARF_AND_MEAL, { scarfChoice: 'd4-scarf-promise', returnChoice: 1, mealChoices: { 'd4-meal-taste': 1 } }],
  [0, PLAIN_MEAL, { scarfChoice: 'd4-scarf-knit', returnChoice: 0, mealChoices: { 'd4-meal-memory': 1 } }],
])('the afternoon can raise her trust by %i', async (gain, steps, answers) => {
  const she = await afterTheDebate(({ game }) => Object.assign(game.trust, { linqing: 100 }))
  await walk(she, steps)
  const { story, game } = await stateOf(she)
  expect(game.trust.linqing).toBe(100 + gain)
  expect(story.dayFourPickup).toMatchObject({ ...answers, startedTime: '16:00' })
})

test('a wrong code ends the game before the counterattack', async () => {
  const she = await afterTheDebate()
  await walk(she, [...TO_THE_LOCKER('林晴，谢谢你'), ...typing('1111')])
  await she.wait(10_000)
  const { story } = await stateOf(she)
  expect([story.pickupCodeDeath, story.dayFourCounterattack]).toEqual([true, undefined])
})

test('without a parcel the way back stands again in a continued game', async () => {
  const she = await beforeTheDebate(({ orders }) => orders.splice(0))
  await walk(she, [...upTo(debating('good', 'good'), /^讯息.*你11票了/), { until: '未找到待取订单' }])
  await reloadAndContinue(she)
  expect(await she.text()).toContain('回到第三晚')
})

test('the school refuses who has left or is unknown, and an ordinary student is her end', async () => {
  const she = await afterTheMeal()
  await walk(she, [...TO_THE_LAST_FORM, ...naming('温宁'), { until: '没这个人' }])
  await walk(she, [
    ...naming('宋佳'),
    { until: '你暂未掌握' },
    ...naming('叶琳'),
    '确认提交',
    { until: '校园通已更新' },
  ])
  const { story } = await stateOf(she)
  expect([story.dayFourFinal?.correct, story.lateDayDeath?.reason]).toEqual([false, 'day4-final-report-wrong'])
})

test('with whichever of them all of the union leaves both groups, and 沈可欣 still says farewell', async () => {
  const she = await beforeTheDebate()
  await walk(she, [...debating('good', 'good'), ...PLAIN_MEAL, ...TO_THE_LAST_FORM])
  await walk(she, [...naming(' 余薇 '), '确认提交', ...AFTER_THE_REPORT])
  const { contacts, game, messages } = await stateOf(she)
  const statusOf = (chat: string) => contacts.find(({ id }) => id === chat)?.status
  expect([statusOf('girls2-help'), statusOf('day4-a-group')]).toEqual(['群成员：10人', '群成员：7人'])
  expect(Object.keys(game.departedNpcs ?? {})).toEqual(expect.arrayContaining(['yuwei', 'shen', 'zhengning', 'wen']))
  expect(messages['girls2-help']?.slice(-1)).toMatchObject([{ id: 'd4-final-farewell-10' }])
})
