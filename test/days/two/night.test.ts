/*
 * Plays the second night from just before the report, through the wait and the bed, to the
 * midnight chapter or to her death. atNine skips the day by writing a finished visit and a chosen
 * suspect into the save of the second morning. The tests then follow the form, the orders, the
 * next day's start and the checkpoints, which a worse run must leave alone.
 */
import { expect, test } from 'vitest'
import type { Route } from '../../../src/phone/routes'
import { continueWith, stateOf } from '../../her-game'
import { morningOf, storeAtTheEnd } from '../../main-road'
import { openGame } from '../../player'
import { checkpointsIn } from '../../progress/legacy'
import { checkpointAt } from '../../progress/older-games'
import { expectReloadsToChangeNothing, type Step, transcriptOf, upTo, walk } from '../../walk'
import { ordering, readingTheChapter, reporting, TO_BED, TO_THE_FORM } from '../nights'

const THROUGH_THE_MINUTE: Step[] = [...ordering('面包'), ...TO_BED]

/** Back from the visit, on a day that has turned against `suspect`. */
async function atNine(suspect: string, route?: Route) {
  const she = await morningOf(2)
  await continueWith(she, (game) => {
    Object.assign(game.system, { time: '20:59' })
    // Replaces this day's entry and keeps the others. The morning's save must already hold
    // groupSuspicionDays, or the entry would land in a temporary object.
    Object.assign(game.game.groupSuspicionDays ?? {}, {
      '2045-09-09': { scores: { [suspect]: 100 }, events: {}, result: null },
    })
    // Without a route the last argument is undefined, which Object.assign skips, so the saved page
    // stays.
    Object.assign(game.story, { secondNightResult: { phase: 'done' } }, route && { route })
    game.story.dayTwoVisit = { scene: 'back', index: 0, jiangAlive: true, done: true, reportReadyAt: 1 }
  })
  return she
}

test('the second report takes more names, and denies the departed', async () => {
  const she = await atNine('mengshu')
  // A refused name is turned down before any confirmation and leaves the form open, so the next
  // walk can start at the field again.
  await walk(she, [...TO_THE_FORM, { field: '输入真实姓名', text: '温宁' }, '提交检举', { until: '没这个人' }])
  await walk(she, [{ field: '输入真实姓名', text: '叶琳' }, '提交检举', '确认提交', { until: '检举结果：错误' }])
})

test('orders that come while she reads the chat of the account are read, and no banner follows her to the form', async () => {
  const she = await atNine('mengshu', { view: 'chat', active: 'mandatory-day1-report' })
  await she.tapWhenShown('前往检举')
  expect(await she.text()).not.toContain('所有人必须于五分钟内提交结果')
})

test('with 孟舒 gone the night goes straight on to the fourth chapter, whenever she reloads', async () => {
  // One list serves both the reload check and the walk below, which stops at the chapter's notice
  // to look at the screen and the state.
  const steps = [...reporting('孟舒'), ...THROUGH_THE_MINUTE, ...readingTheChapter('第四章')]
  await expectReloadsToChangeNothing(() => atNine('mengshu'), steps)
  const she = await atNine('mengshu')
  await walk(she, upTo(steps, '第四章规则已发布'))
  expect((await she.buttons()).map(({ name }) => name).join()).not.toContain('返回')
  expect(await stateOf(she)).toMatchObject({ system: { date: '2045-09-10', time: '00:00' }, game: { day: 3 } })
  await she.tap('继续睡觉')
  expect((await stateOf(she)).story.dayTwoNight?.phase).toBe('done')
})

test('a wrong vote costs five more, once she has come to the group, and then her own night', async () => {
  const she = await atNine('jiang')
  // Read before the report, as the base for the losses below. If 1784 were alive now, 1778 would
  // be expected after the night.
  const { game, story } = await stateOf(she)
  await walk(she, [...reporting('孟舒'), '返回主页', '关闭消息通知'])
  const transcript = await transcriptOf(she, ['你收到一条新消息', ...THROUGH_THE_MINUTE, { until: '校园通已更新' }])
  await expect(transcript).toMatchFileSnapshot('../transcripts/night-two-jiang.txt')
  expect(await stateOf(she)).toMatchObject({
    game: { campusPopulation: { alive: (game.campusPopulation?.alive ?? 0) - 6 } },
    story: {
      helpGroup: { count: (story.helpGroup?.count ?? 0) - 3 },
      lateDayDeath: { reason: 'day2-jiang-unsupported' },
    },
  })
})

test('a night that starves her takes the place of no checkpoint of a better one', async () => {
  const { checkpoint: game } = await checkpointAt('tree-day2-night-bed')
  // With health at 45 this night kills her. The run id of its own keeps the game apart from the
  // finished run in the store.
  Object.assign(game.game, { health: 45 })
  Object.assign(game.timeline ?? {}, { runId: 'hungry' })
  const she = await openGame({ store: await storeAtTheEnd() })
  const before = checkpointsIn(she.store)
  // Swaps in the whole save while no game has been continued yet, so the next tap loads the hungry
  // one.
  await she.inPage((window, text) => window.localStorage.setItem('nerrowin-v1-continue', text), JSON.stringify(game))
  await walk(she, ['继续上次游戏', '上床睡觉', ...readingTheChapter('第四章'), '校园通已更新，点击查看'])
  expect(checkpointsIn(she.store)).toEqual(before)
})
