/*
 * Tests the second day, both with 江晓 and without her, from the morning's title card to the calls
 * of the evening. Some tests play a whole way and compare its transcript, or reload at every step;
 * others change the stored records first, to reach a case that the usual road does not give. After
 * the walk they read the state for scores, trust, times and removals. Long waits check that events
 * hold back until she has done what they depend on.
 */
import { expect, test } from 'vitest'
import { SECOND_AFTERNOON } from '../../../src/days/two/free-action.script'
import type { GameState } from '../../../src/phone/records'
import { continueWith, goHome, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { after, expectReloadsToChangeNothing, type Step, transcriptOf, walk } from '../../walk'
import {
  DAY_TWO_WITHOUT_JIANG,
  eating,
  HER_QUESTION,
  KNITTING,
  PRESSING_MENGSHU,
  TO_THE_BREAK,
  TWO_CONFIDENCES,
  ZHOUMO_CRIES,
} from './day-two'
import { SLEEP } from './free-hours'
import { withoutJiang } from './mornings'

type Change = (game: GameState) => unknown

const THE_KNITTING: Step = { until: '你把手机放回桌上' }

/** The group has voted her out, and not 温宁. */
const votedOut =
  (who: string): Change =>
  ({ game }) => {
    // Takes 温宁 out of the departed and hands her record on, so the date and cause stay as they
    // were. A new object is built, and the others who have gone are kept.
    const { wen, ...others } = game.departedNpcs ?? {}
    game.departedNpcs = { ...others, [who]: wen }
  }

test('what she reads on the day without 江晓', async () => {
  const she = await withoutJiang()
  const transcript = await transcriptOf(she, DAY_TWO_WITHOUT_JIANG)
  await expect(transcript).toMatchFileSnapshot('../transcripts/day-two-without-jiang.txt')
  const { game, story } = await stateOf(she)
  // With 江晓 gone already, four more are removed this evening, which leaves 30 on the campus and 22
  // in the group.
  expect(story.dayTwoEvening).toMatchObject({ removed: ['liangyin', 'linxia', 'qiyue', 'xutang'], hasFood: true })
  expect([game.campusPopulation?.alive, story.helpGroup?.count]).toEqual([30, 22])
})

test('a reload at every step changes nothing without 江晓', () =>
  expectReloadsToChangeNothing(withoutJiang, DAY_TWO_WITHOUT_JIANG))

test('the school’s news waits for her parcel, and the group’s until she has read the school’s', async () => {
  const she = await morningOf(2)
  expect(await she.text()).toBe('第二日\n新规实施剩余2日\n生命值\n45\n－30\n精力值\n30\n－10')
  // While the parcel's notice is still open, half a minute must not bring the result of the night.
  await she.wait(30_000)
  expect((await stateOf(she)).story.secondNightResult).toBeUndefined()
  await she.tap('关闭通知')
  await she.wait(30_000)
  // The school's news is there by now, but unread, so the group still has 28 members; it falls to
  // 27 only further on.
  expect(await stateOf(she)).toMatchObject({ system: { time: '08:40' }, story: { helpGroup: { count: 28 } } })
  // The parcel's notice was closed above, so the walk takes up the road behind that step.
  await walk(she, [...after(TWO_CONFIDENCES, '你的订单已送达'), THE_KNITTING])
  expect(await stateOf(she)).toMatchObject({
    system: { time: '09:51' },
    story: { helpGroup: { count: 27 } },
    game: { campusPopulation: { alive: 47 }, npcSecrets: { jiangxiao: { archivistDisclosedToPlayer: true } } },
  })
})

test('whoever has reported 林晴 on the first night says so, to 江晓 and at the lift', async () => {
  const she = await morningOf(2)
  await continueWith(she, ({ game }) => {
    // Every personal report made so far is turned against 林晴, whoever it named before.
    for (const report of Object.values(game.personalReports ?? {})) Object.assign(report ?? {}, { target: 'lin' })
  })
  const toTheLift: Step[] = [...SLEEP, ...SLEEP, ...SLEEP, ...SLEEP, '立即前往取件', '邀请林晴', '其实我昨天检举过你']
  const transcript = await transcriptOf(she, [...TWO_CONFIDENCES, ...KNITTING, ...toTheLift, { until: '气完了' }])
  expect(transcript).toContain('我也填了她')
  expect(transcript).toContain('怪不得敢跟我坐电梯')
})

const IN_PRIVATE = ['私聊孟舒', '为什么要打听江晓']
/** Her banner goes on asking. */
const LEAVING_HER_WAITING: Step[] = [{ until: HER_QUESTION }, goHome, (she) => she.wait(30_000)]
const TURNED_ROUND = ['在群里公开质疑孟舒', '你就不怕我跟江晓是一伙的？']

// A row lists only what its way changes; me, mengshu and trust count as 0 otherwise. The index in
// the title tells apart rows that end in the same result.
test.each([
  { result: 'none', steps: ['暂时什么也不做'] },
  { result: 'private', steps: [...IN_PRIVATE, '江晓都跟你说什么了？'] },
  { result: 'private', steps: [...IN_PRIVATE, '你为什么会觉得她在骗你？'] },
  { result: 'playerSuspicion', steps: [...TURNED_ROUND, '太巧了'], me: 80 },
  { result: 'voteOutcome', steps: [...TURNED_ROUND, '编动机'] },
  {
    result: 'publicSuccess',
    steps: [...PRESSING_MENGSHU, '保孟舒', ...LEAVING_HER_WAITING, HER_QUESTION, '因为我不觉得你会害我'],
    mengshu: 50,
    trust: 5,
    doomed: true,
  },
  {
    result: 'publicSuccess',
    steps: [...PRESSING_MENGSHU, '没证据', HER_QUESTION, '就是想给你也尝尝', /^什么？$/],
    mengshu: 50,
  },
])('the quarrel ends in $result (way %#)', async ({ result, steps, me = 0, mengshu = 0, trust = 0, doomed }) => {
  const she = await withoutJiang()
  // Read before the quarrel, so that trust can be checked as a difference.
  const before = (await stateOf(she)).game.trust.linqing ?? 0
  await walk(she, [...ZHOUMO_CRIES, ...steps, THE_KNITTING])
  const { game, story } = await stateOf(she)
  const scores = game.groupSuspicionDays?.['2045-09-09']?.scores
  // A score that was never written counts as 0, so the row for doing nothing expects none, 0 and
  // 0.
  expect([story.mengshuLeakConfrontation?.result, scores?.me ?? 0, scores?.mengshu ?? 0]).toEqual([result, me, mengshu])
  // The way that ends with 因为我不觉得你会害我 gains 5 and has a death scheduled. Rows without doomed
  // expect undefined, which also holds when there is no such record.
  expect([game.trust.linqing, story.dayTwoNightDeath?.scheduled]).toEqual([before + trust, doomed])
})

test.each([
  { gone: 'zhao', heard: '程昕（602）：没必要', unheard: '赵诗雨' },
  { gone: 'cheng', heard: '温宁（701）：她不回答', unheard: '程昕' },
])('the quarrel closes over $gone, and without noodles 林晴 has no question', async ({ gone, heard, unheard }) => {
  const she = await withoutJiang()
  // votedOut returns a change, which is applied at once to the same records before the noodle
  // answer is deleted.
  await continueWith(she, (game) => {
    votedOut(gone)(game)
    delete game.story.noodleEvening?.choices.taste
  })
  const transcript = await transcriptOf(she, [...ZHOUMO_CRIES, ...PRESSING_MENGSHU, '没证据', THE_KNITTING])
  expect(transcript).toContain(heard)
  expect(transcript).not.toContain(unheard)
})

test('keeping 林晴 company wins her trust, and the first day’s clues stay in the notebook', async () => {
  const she = await morningOf(2)
  const before = await stateOf(she)
  await walk(she, [...TWO_CONFIDENCES, ...KNITTING, { until: '第二日 · 午后' }])
  const { game, story } = await stateOf(she)
  expect(game.trust.linqing).toBe((before.game.trust.linqing ?? 0) + 10)
  // The second day keeps its own list of clues, which must start as a full copy of the first day's
  // and not come out empty.
  expect(story.dayTwoFreeAction?.clues).toEqual(before.story.freeAction?.clues)
})

/** Back from the lockers, at 18:09. */
async function atDusk(...inventory: GameState['game']['inventory']) {
  const she = await morningOf(2)
  await walk(she, [...TWO_CONFIDENCES, ...KNITTING])
  // The afternoon and the pickup are marked as finished instead of being played, and the backpack
  // is replaced outright, so each test decides alone what she has to eat.
  await continueWith(she, ({ story, game }) => {
    story.dayTwoFreeAction = { ...SECOND_AFTERNOON, unlocked: true, finished: true }
    Object.assign(story, { dayTwoPickup: { phase: 'done', done: true }, secondDayPickupCommonReady: true })
    game.inventory = inventory
  })
  return she
}

test('the evening’s removals and requests wait for her, and drinks are no food', async () => {
  // The coffee is there but is a drink, and the bread is food but its quantity is 0, so neither
  // may count.
  const she = await atDusk({ id: 'a', name: '即饮咖啡', quantity: 1 }, { id: 'b', name: '面包', quantity: 0 })
  await she.wait(30_000)
  // Only the first removal happens on its own; the others wait until she moves on.
  expect((await stateOf(she)).story.dayTwoEvening?.removed).toEqual(['liangyin'])
  await walk(she, [...TO_THE_BREAK, /^自由探索$/, '有件事想求你', { until: '周茉两天多没吃东西了' }, goHome])
  // After a minute on the home screen the answer can still be given, so the request has not run
  // out.
  await she.wait(60_000)
  await she.tap('没有也没关系')
  await she.wait(2000)
  expect(await she.text()).toContain('刚才她想下床')
  await walk(she, ['我不知道该怎么帮她', { until: '正在前往3楼' }])
  expect(await she.sounds()).toContainEqual(expect.stringContaining('elevator-descent'))
  await walk(she, [{ until: '你能来……我没想到' }])
})

test('her twenty seconds begin with her answer, and the next call leaves her at her backpack', async () => {
  // Exactly three loaves are needed: one at once, one after the wait, and one while the next call
  // is already showing.
  const she = await atDusk({ id: 'b', name: '面包', quantity: 3 })
  await walk(she, [...TO_THE_BREAK, { until: '查看背包并进食' }])
  // A minute of doing nothing before she opens her backpack must not use up the twenty seconds.
  await she.wait(60_000)
  await walk(she, ['查看背包并进食', ...eating('面包')])
  // Nineteen seconds after the first loaf is one short of the limit, so the call may not have come
  // yet.
  await she.wait(19_000)
  expect(await she.text()).not.toContain('有件事想求你')
  await she.tap('使用面包')
  // The question whether to use the bread stays open all this time, and the next step can still
  // confirm it.
  await she.wait(60_000)
  // Eating again without reopening the backpack proves that the call has not taken her away from
  // it.
  await walk(she, ['确认使用', { until: '有件事想求你' }, ...eating('面包')])
  await walk(she, ['有件事想求你', { until: '周茉两天多没吃东西了' }])
})
