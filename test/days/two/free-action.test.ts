import { expect, test } from 'vitest'
import { SECOND_AFTERNOON } from '../../../src/days/two/free-action.script'
import type { GameState } from '../../../src/phone/records'
import { morningOf } from '../../road'
import { expectReloadsToChangeNothing, transcriptOf, walk } from '../../walk'
import { continueWith, stateOf } from '../../walks'
import { TO_NOON } from '../one/walks'
import { act, OVER, SLEEP, SPEAKING_FOR_ZHOU, STANDING_BY_JIANG, TO_THE_CONFRONTATION } from './free-hours'

const DATE = '2045-09-09'

type Change = (game: GameState) => unknown

/** At 11:50 of the second day, on the cards. */
async function atTheCards(...changes: Change[]) {
  const she = await morningOf(1)
  await walk(she, [...TO_NOON, '开始调查'])
  await continueWith(she, (game) => {
    Object.assign(game.system, { date: DATE, time: '11:50' })
    Object.assign(game.game, { day: 2, spirit: 30, survivalDays: { 1: true, 2: true } })
    Object.assign(game.story.freeAction ?? {}, { finished: true, completed: ['door', 'wen', 'author', 'members'] })
    game.story.dayTwoFreeAction = { ...SECOND_AFTERNOON, started: true, unlocked: true }
    game.orders = []
    for (const change of changes) change(game)
  })
  return she
}

const without =
  (who: string): Change =>
  ({ game }) =>
    Object.assign(game.departedNpcs ?? {}, { [who]: { date: DATE, cause: 'night-death' } })

const warnedOfYelin: Change = ({ story }) =>
  Object.assign(story, { mengshuLeakConfrontation: { phase: 'done', decisions: { private: 0 } } })

const suspected: Change = ({ game }) => {
  game.groupSuspicionDays = { [DATE]: { scores: { me: 80, yelin: 130 }, events: {}, result: null } }
}

const YELIN = [...act('私聊叶琳'), '发送好友申请']
const AGAINST_YELIN = [...YELIN, '你和江晓关系怎么样？', ...act('公开孟舒、叶琳的信息')]

test.each([
  {
    name: 'standing-by-jiang',
    changes: [suspected],
    steps: STANDING_BY_JIANG,
    events: { 'day2-midday-help': { mengshu: 131 } },
    results: ['d2jiang', 'd2check', 'd2publicHelp'],
    nightTarget: 'jiang',
  },
  {
    name: 'speaking-for-zhou',
    changes: [without('jiang')],
    steps: SPEAKING_FOR_ZHOU,
    events: { 'day2-midday-zhou': { mengshu: 40, me: -30 } },
    results: ['d2zhouWhy', 'd2publicZhou', 'd2linTrust'],
  },
  {
    name: 'against-yelin',
    changes: [without('jiang'), warnedOfYelin],
    steps: [...SLEEP, ...act('私聊周茉'), '发送好友申请', '她有让你小心林晴吗', ...AGAINST_YELIN, '暂不补充', OVER],
    events: { 'day2-midday-yelin': { yelin: 80 } },
    results: ['d2zhouLin', 'd2yelinJiang', 'd2publicYelin'],
  },
])('an afternoon of $name', async ({ name, changes, steps, events, results, nightTarget }) => {
  const she = await atTheCards(...changes)
  await expect(await transcriptOf(she, steps)).toMatchFileSnapshot(`../transcripts/day-two-${name}.txt`)
  const { game, story } = await stateOf(she)
  expect(game.groupSuspicionDays?.[DATE]?.events).toEqual(events)
  expect(story.dayTwoFreeAction?.clues.map(({ result }) => result)).toEqual(results)
  expect(story.dayTwoPublicOutcome?.nightTarget).toBe(nightTarget)
})

test('who says nothing writes nothing, and is left to the night', async () => {
  const she = await atTheCards()
  const transcript = await transcriptOf(she, [...TO_THE_CONFRONTATION, '什么也不说', OVER])
  expect(transcript).not.toContain('互助群｜小满')
  expect((await stateOf(she)).story.dayTwoPublicOutcome).toMatchObject({ nightTarget: 'me' })
})

test('without 周茉’s word there is nothing to add, and 温宁 puts in hers only while she is there', async () => {
  const transcript = await transcriptOf(await atTheCards(without('jiang'), without('wen'), warnedOfYelin), [
    ...AGAINST_YELIN,
    { until: '时间来到14:00' },
  ])
  expect(transcript).toContain('都填我')
  expect(transcript).not.toMatch(/暂不补充|温宁/)
})

test('without the morning’s warning she can’t ask 叶琳 about 江晓', async () => {
  const she = await atTheCards(without('jiang'))
  await walk(she, [...YELIN, { until: '你和周茉是什么情况？' }])
  expect(await she.text()).not.toContain('你和江晓关系怎么样？')
})

test('江晓’s query has its one hour, and the door is not read twice', async () => {
  const she = await atTheCards()
  expect(await she.text()).toMatch(/第3次行动开放.*第一日已调查\s*已完成/s)
  await walk(she, [
    ...act('查看各宿舍楼人数'),
    '完成调查',
    ...act('私聊林晴'),
    { until: '时间来到14:00' },
    '决定今天查谁',
  ])
  expect(await she.text()).toContain('仅第3次行动可用，且需先与江晓私聊')
  await walk(she, [...act('询问她与戚悦的事'), '没什么，就是突然好奇', { until: '已错过可用时段' }])
})

test('a reload at every step changes nothing', () =>
  expectReloadsToChangeNothing(() => atTheCards(without('jiang')), SPEAKING_FOR_ZHOU))
