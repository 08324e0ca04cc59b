/** Every way in which the second evening ends her game, played from the day before. */
import { expect, test } from 'vitest'
import { morningOf } from '../../road'
import { type Step, walk } from '../../walk'
import { stateOf } from '../../walks'
import { ordering, reporting, TO_BED } from '../nights'
import { KEEPING_THE_WARNING } from '../one/walks'
import { SECOND_PICKUP } from '../pickups'
import { act, OVER, SLEEP, TO_THE_CONFRONTATION } from './free-hours'
import { morningAfter, withoutJiang } from './mornings'
import { HER_QUESTION, KNITTING, PRESSING_MENGSHU, TO_THE_BREAK, TWO_CONFIDENCES, ZHOUMO_CRIES } from './walks'

/**
 * Differs from SENT_AWAY in the closing words alone, which tell the two kinds of ending apart.
 */
const CLEARED: Step[] = ['点击查看', /^继续$/, { until: '你已被学生会清理。' }]
const SENT_AWAY: Step[] = ['点击查看', /^继续$/, { until: '你已被请离学校。' }]
/**
 * For the endings that come only after she has gone to bed; the others follow straight from the
 * report.
 */
const LYING_DOWN: Step[] = [...ordering('面包'), ...TO_BED, ...CLEARED]

const DOZING: Step[] = [...KNITTING, ...SLEEP, ...SLEEP, ...SLEEP, ...SLEEP, OVER]

/**
 * The request is passed in because it depends on the day: 在吗 without 江晓, 有件事想求你 with her.
 */
const toTheReport = (request: string): Step[] => [
  ...SECOND_PICKUP,
  ...TO_THE_BREAK,
  /^自由探索$/,
  request,
  '我想分一些给她们',
]

/**
 * She gets through the vote itself, so the walk waits for the removal and then goes on to bed.
 */
const AFTER_A_WRONG_VOTE: Step[] = [...reporting('孟舒'), '移出群聊', ...LYING_DOWN]

const AGAINST_YELIN: Step[] = [
  ...['私聊孟舒', '为什么要打听江晓', '江晓都跟你说什么了？', ...KNITTING, ...SLEEP, ...SLEEP],
  ...[...act('私聊叶琳'), '发送好友申请', '你和江晓关系怎么样？', ...act('公开孟舒、叶琳的信息'), OVER],
]

// The last two rows share one night, so the reason can differ only through the day: in one she
// spreads what she knows of 叶琳, in the other she does nothing. The timeout is raised because each
// row plays on from the morning to her death.
test.each([
  {
    reason: 'day2-council-accusation',
    day: [...PRESSING_MENGSHU, '保孟舒', HER_QUESTION, '因为我不觉得你会害我', ...DOZING],
    night: [...reporting('孟舒'), ...LYING_DOWN],
  },
  {
    reason: 'group-vote',
    day: ['在群里公开质疑孟舒', '你就不怕我跟江晓是一伙的？', '太巧了', ...DOZING],
    night: [...reporting('孟舒'), ...SENT_AWAY],
  },
  { reason: 'day2-yelin-misled', day: AGAINST_YELIN, night: AFTER_A_WRONG_VOTE },
  { reason: 'day2-yelin-no-clues', day: ['暂时什么也不做', ...DOZING], night: AFTER_A_WRONG_VOTE },
])('without 江晓: $reason', { timeout: 120_000 }, async ({ reason, day, night }) => {
  // Every day here starts with 周茉 crying, so the rows begin at the quarrel that follows.
  const she = await withoutJiang()
  await walk(she, [...ZHOUMO_CRIES, ...day, ...toTheReport('在吗'), ...night])
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe(reason)
})

/**
 * She goes to the confrontation but says nothing there, which is what the reason checked below
 * depends on.
 */
const SILENT: Step[] = [...KNITTING, ...TO_THE_CONFRONTATION, '什么也不说', OVER]

test('left alone in the group, 江晓 is voted out, five more go, and she is the next', {
  timeout: 120_000,
}, async () => {
  const she = await morningOf(2)
  await walk(she, [...TWO_CONFIDENCES, ...SILENT, ...toTheReport('有件事想求你'), ...AFTER_A_WRONG_VOTE])
  // The reason alone would not show the five others leaving, so the campus and the group are
  // counted as well.
  expect(await stateOf(she)).toMatchObject({
    game: { campusPopulation: { alive: 25 } },
    story: { helpGroup: { count: 21 }, lateDayDeath: { reason: 'day2-jiang-unsupported' } },
  })
})

test('a wrong name on both evenings is one too many', { timeout: 120_000 }, async () => {
  // The first wrong name, 江晓, is given on the evening before. Here 叶琳 is the second, and she is
  // sent away without reaching her bed.
  const she = await morningAfter(KEEPING_THE_WARNING, { reported: '江晓', bought: '矿泉水' })
  await walk(she, [...TWO_CONFIDENCES, ...DOZING, ...toTheReport('有件事想求你'), ...reporting('叶琳'), ...SENT_AWAY])
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe('report-errors')
})
