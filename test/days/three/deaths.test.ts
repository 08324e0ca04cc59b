/** The three ways in which the third day ends her game, each played from the choice that leads to it. */
import { expect, test } from 'vitest'
import { continueWith, reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { after, type Step, transcriptOf, upTo, walk } from '../../walk'
import { reporting } from '../nights'
import { DAY_TWO } from '../two/day-two'
import { DEDUCTION, FEVER } from './fever-to-plan'
import { DEFENCE, rating, THIRD_MORNING, TO_THE_QUARREL, TO_THE_REVIEW } from './morning-to-quarrel'
import { PROBE, THIRD_PICKUP, TO_HER_WISH, TO_THE_BEDTIME, TO_THE_MINUTE } from './plan-to-letter'
import { withoutChengAndJiang, withoutZhao } from './starting-points'

/**
 * A test here plays through one or more whole days, hence three minutes for each.
 */
const THREE_DAYS = { timeout: 180_000 }

/**
 * The first tap fits the notice as well as the bare button, whichever is shown.
 */
const TO_THE_LAST_PAGE: Step[] = [/校园通已更新|^点击查看$/, /^继续$/]

test('who has not eaten sees what the night has cost her, and no more of the day', THREE_DAYS, async () => {
  const she = await morningOf(2)
  // Without the steps that mention 使用 she uses no food. A step that is a plain object reads as
  // `[object Object]` here and so stays in.
  const fasting = DAY_TWO.filter((step) => !/使用/.test(String(step))).map((step) =>
    step === '我们要不帮忙问问其他人？' ? '我想分一些给她' : step,
  )
  await walk(she, [...fasting, ...TO_THE_LAST_PAGE, { until: '已解锁结局 013' }])
  expect((await stateOf(she)).system).toMatchObject({ date: '2045-09-10', time: '08:56' })
})

test('who had 赵诗雨 voted out is voted out herself, though she names the right one', THREE_DAYS, async () => {
  const she = await withoutZhao()
  const probe = ['没什么，想了解一下情况', '光说有什么用', '早上许蓁蓁不也是']
  const evening = [...TO_HER_WISH, '我还没想好', '你的计划里会有我吗', ...reporting('江柠')]
  const fever = ['这个药是哪里来的', /^嗯$/, '可以告诉我为什么', '你那天晚上开门']
  // The fever, the probing and the evening have answers of their own, while the reasoning is still
  // `DEDUCTION`, the one that names the right person.
  const day = [...THIRD_MORNING, ...fever, ...DEDUCTION, ...probe, ...THIRD_PICKUP, ...evening]
  const transcript = await transcriptOf(she, [...day, ...TO_THE_LAST_PAGE, { until: '已解锁结局 015' }])
  await expect(transcript).toMatchFileSnapshot('../transcripts/day-three-without-zhao.txt')
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe('day3-lost-support')
})

test('without 江晓 and then 周茉 nobody takes her side, and no letter comes', THREE_DAYS, async () => {
  const she = await withoutChengAndJiang()
  // She has not spoken for 周茉, she has crossed 温宁, and she has no coin left for water.
  await continueWith(she, ({ story, game }) => {
    // Emptying the list in place takes back all that she did in the second afternoon.
    story.dayTwoFreeAction?.completed.splice(0)
    Object.assign(story.pickupRecordDiscussion ?? {}, { result: 'conflict' })
    game.wallet = 0
  })
  // Noted before the morning is played, so that the check below can tell that it has neither won
  // nor lost her trust.
  const { trust } = (await stateOf(she)).game
  // The check in the middle is itself a step, as it has to read the page while 保持沉默 is still
  // waiting to be tapped.
  const morning = await transcriptOf(she, [
    ...[...TO_THE_REVIEW, ...rating(1, 2), ...TO_THE_QUARREL, { until: '保持沉默' }],
    async () => expect(await she.text()).not.toContain('弄错了'),
    ...[
      '保持沉默',
      ...after(upTo(DEFENCE, '你是不是有什么事瞒着我'), '所以呢，你想表达什么？'),
      '我们是好朋友',
      { until: '三个档案员' },
    ],
  ])
  // The last thought needs no tap.
  await she.wait(5000)
  // After 5 seconds the fever has not begun, and 1.2 seconds later it has. Looking twice pins down
  // the pause from both sides.
  expect((await stateOf(she)).story.dayThreeFever).toBeUndefined()
  await she.wait(1200)
  const { game, story } = await stateOf(she)
  expect([game.campusPopulation?.alive, game.trust, story.dayThreeZhou]).toEqual([26, trust, undefined])
  expect(story.dayThreeFever).toBeDefined()

  await walk(she, [...upTo(FEVER, '你就这么担心我出事'), '无敌', ...DEDUCTION])
  const evening = [...TO_HER_WISH, '去逛商场', '你呢，你最想做什么？', ...reporting('林晴')]
  const bedtime = ['刚看完新规则', '应该是在上课吧', '嗯嗯', /^看过$/, '温蒂或许', '嗯，晚安']
  const night = [...TO_THE_MINUTE, '知道了', ...TO_THE_BEDTIME, ...bedtime, { until: '校园通已更新，点击查看' }]
  const late = await transcriptOf(she, [...PROBE, ...THIRD_PICKUP, ...evening, ...night])
  // The two transcripts share one file. The fever and the reasoning between them are walked but
  // not recorded.
  await expect(morning + late).toMatchFileSnapshot('../transcripts/day-three-without-zhoumo.txt')
  // She reloads first, so the ending has to come in a game that is taken up again, too.
  await walk(she, [reloadAndContinue, ...TO_THE_LAST_PAGE, { until: '你已被学生会清理。\n已解锁结局 016' }])
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe('day3-unprotected')
})
