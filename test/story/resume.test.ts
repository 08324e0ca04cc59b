import { expect, test } from 'vitest'
import { HG_ID } from '../../src/cast/chats'
import type { Story } from '../../src/phone/records'
import { at } from '../../src/phone/routes'
import { stateOf } from '../her-game'
import type { Player } from '../player'
import { checkpointAt, goingOnFrom } from '../progress/older-games'

const INTERVAL = 2700

/** She left the questioning of the third day for her home screen, nine seconds before one of its rows. */
async function awayFromTheGroup(script: string, index: number) {
  const { checkpoint: game } = await checkpointAt('day3-probe-pressure')
  Object.assign(game.story.dayThreeReasoningProbe ?? {}, { phase: 'chat', script, index, remaining: 9000 })
  game.story.route = at('home')
  const before = game.messages[HG_ID]?.length ?? 0
  const she = await goingOnFrom(game)
  const written = async () =>
    (await stateOf(she)).messages[HG_ID]?.slice(before).filter(({ type }) => type !== 'time').length
  return { she, written }
}

const hasABanner = (she: Player) => she.inPage(({ document }) => !!document.querySelector('.banner'))

const leaveAndComeBack = (she: Player) =>
  she.inPage(({ AndroidGameRuntime }) => {
    AndroidGameRuntime.setActive(false)
    AndroidGameRuntime.setActive(true)
  })

test('each time she comes back, a chat that waits for her writes one line after one interval, and calls her once', async () => {
  const { she, written } = await awayFromTheGroup('counter', 0)
  await she.wait(INTERVAL - 200)
  expect(await written()).toBe(0)
  await she.wait(300)
  expect([await written(), await hasABanner(she)]).toEqual([1, true])
  await she.tap('关闭消息通知')
  await she.wait(60_000)
  await leaveAndComeBack(she)
  expect([await written(), await hasABanner(she)]).toEqual([1, false])
  await she.wait(60_000)
  expect([await written(), await hasABanner(she)]).toEqual([2, true])
})

test.each([
  ['the next line is her own', 'intro', undefined],
  ['she has moved on', 'counter', /^设置/],
])('no line comes when %s', async (_, script, tap) => {
  const { she, written } = await awayFromTheGroup(script, 0)
  if (tap) await she.tap(tap)
  await she.wait(60_000)
  expect(await written()).toBe(0)
})

test.each<[string, string, keyof Story, object, string]>([
  [
    'has lost the hour of her waking',
    'meng-private-first-choice',
    'postReportEvening',
    { phase: 'sleep', due: null },
    '第二日',
  ],
  [
    'waits too long for midnight',
    'tree-day2-night-bed',
    'dayTwoNight',
    { phase: 'midnight-wait', remaining: 1e9 },
    '第四章规则已发布',
  ],
])('a night that %s goes on', async (_, id, key, change, next) => {
  const { checkpoint: game } = await checkpointAt(id)
  Object.assign(game.story[key] ?? {}, change)
  await (await goingOnFrom(game)).waitFor(next, 2000)
})

test('a chapter that has been announced is on the wall', async () => {
  const { checkpoint: game } = await checkpointAt('tree-day2-night-bed')
  Object.assign(game.story.dayTwoNight ?? {}, { phase: 'midnight-notice' })
  const she = await goingOnFrom(game)
  await she.tap(/第四章规则已发布/)
  expect(await she.text()).toContain('【校园新规·第四章】')
})
