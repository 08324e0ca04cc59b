/*
 * Plays the report at nine: she enters a name, the result is announced and the group removes
 * somebody. The scores set at the start decide whom the group turns on, while the name she gives
 * decides her reward or her count of wrong reports. Tests read the results from the saved state as
 * well as from the screen, partly after a reload or a walk through the messages.
 */
import { expect, test } from 'vitest'
import { continueWith, reloadAndContinue, stateOf } from '../../her-game'
import { expectReloadsToChangeNothing, upTo, walk } from '../../walk'
import { reporting, TO_THE_FORM } from '../nights'
import { atNine, suspected } from './at-nine'

const UNKNOWN = '你暂未掌握她的信息，无法检举'

test('a right name pays once, and the group removes 宋佳 when it has nobody else', async () => {
  const she = await atNine(suspected({}))
  const before = await stateOf(she)
  // The spaces around the name, one of them full-width, must not make it wrong.
  await walk(she, [...reporting(' 程昕　'), { until: '检举结果：有效' }])
  expect(await she.text()).toMatch(/获得校园币\s*×50.*宋佳\s*已被请离/s)
  await reloadAndContinue(she)
  await she.waitFor('沈可欣已将宋佳（112）移出群聊', 0)
  const { game, story, system, messages } = await stateOf(she)
  expect(system.time).toBe('21:05')
  expect(game.wallet).toBe(before.game.wallet + 50)
  expect(game.campusPopulation?.alive).toBe((before.game.campusPopulation?.alive ?? 0) - 1)
  expect(story.helpGroup?.count).toBe((before.story.helpGroup?.count ?? 0) - 1)
  // The first four messages of this thread are left out, and those of the result must follow in
  // exactly this order.
  expect(messages['mandatory-day1-report']?.slice(4).map(({ text }) => text)).toEqual([
    '第一日检举结果已公布',
    '你的检举结果：有效，获得校园币 ×50',
    '奖励已发放至校园钱包，可以前往物资中心使用',
    '宋佳已被请离',
    '不要将检举结果截屏发给任何人，否则后果自负',
  ])
})

test('who waits for the results in the group is called back to it afterwards', async () => {
  const she = await atNine(suspected({}))
  await walk(she, reporting('程昕'))
  await she.inPage((window) => window.androidGameBack?.())
  await walk(she, [/^讯息/, /^女生B栋/, { until: '检举结果：有效' }, '返回主页'])
  await she.waitFor('沈可欣已将宋佳（112）移出群聊', 0)
})

test('a name that is refused costs nothing but time, and her draft outlives a reload', async () => {
  const she = await atNine((game) => Object.assign(game.profile ?? {}, { name: '林晴' }))
  await walk(she, TO_THE_FORM)
  for (const name of ['温宁（701）', '叶琳', '林晴', '<b>温</b>']) {
    await she.type('输入真实姓名', name)
    // Typing must clear the refusal of the name before, or the check after the tap would pass on
    // the old message.
    expect(await she.text()).not.toContain(UNKNOWN)
    await she.tap('提交检举')
    expect(await she.text()).toContain(UNKNOWN)
  }
  await she.wait(100_000)
  await reloadAndContinue(she)
  // Five minutes less the 100 seconds waited are 200 seconds, or 03:20. The four refusals and the
  // reload do not set the clock back.
  expect(await she.text()).toContain('03:20')
  expect((await stateOf(she)).story.dayOneReport).toMatchObject({ phase: 'open', draft: '<b>温</b>' })
})

test('the five minutes run out under the last question, too', async () => {
  const she = await atNine()
  await walk(she, upTo(reporting('温宁'), '提交检举'))
  // One second is left of the 300, and the question to confirm is still open. It must not hold
  // back the end.
  await she.wait(299_000)
  await she.waitFor('确认提交', 0)
  await she.waitFor('校园通已更新', 1200)
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe('report-timeout')
})

test.each([
  { scores: { wen: 50, cheng: 50 }, removed: '程昕', fewer: 1 },
  { scores: { lin: 21 }, removed: '林晴', fewer: 0 },
])('with $scores the group removes $removed; a first wrong name is only noted', async ({ scores, removed, fewer }) => {
  const she = await atNine(suspected(scores))
  const { alive = 0 } = (await stateOf(she)).game.campusPopulation ?? {}
  await walk(she, [...reporting('江晓'), { until: '你只剩最后一次机会' }])
  await she.waitFor(`沈可欣已将${removed}`, 5200)
  expect((await stateOf(she)).game).toMatchObject({
    campusPopulation: { alive: alive - fewer },
    identity: { wrongReports: 1 },
  })
})

test.each([
  { wrongBefore: 0, reason: 'group-vote' },
  { wrongBefore: 1, reason: 'report-errors' },
])('voted out with $wrongBefore wrong names behind her, she dies of $reason', async ({ wrongBefore, reason }) => {
  const she = await atNine(suspected({ me: 80 }))
  await continueWith(she, ({ game }) => Object.assign(game.identity ?? {}, { wrongReports: wrongBefore }))
  await walk(she, [...reporting('江晓'), { until: '校园通已更新' }])
  expect((await stateOf(she)).story.lateDayDeath?.reason).toBe(reason)
})

test('a reload at every step of the report changes nothing', () =>
  expectReloadsToChangeNothing(atNine, [...reporting('温宁'), { until: '移出群聊' }]))
