/*
 * Puts her back in front of deduction boards that she has already solved, and checks what comes of
 * skipping them or of solving them again. backAt opens a store from the morning after the board's
 * day and goes to the card, while the first test swaps steps of the main road and compares what
 * both ways leave behind. The history entry in the store and the games stored beside it both tell
 * what has been solved.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../src/phone/records'
import { TESTIMONY_BOARD, VOTE_BOARD } from '../days/four/board-solutions'
import { DEDUCTION } from '../days/three/fever-to-plan'
import { continueWith, reloadAndContinue, stateOf } from '../her-game'
import { MAIN_ROAD, storeAtMorning, unhurried } from '../main-road'
import { openGame, type Player, type Store } from '../player'
import { STORE_ROOM } from '../player/stand-ins'
import { after, type Step, upTo, walk } from '../walk'
import { legacyOf, stored } from './legacy'

const HISTORY = 'nerrowin-v1-reasoning-history'
const [SKIP, AGAIN] = ['跳过推理', '重新推理']
const KEPT = '试探计划已保留'
const ONE_PAIRING = after(upTo(DEDUCTION, '记录这组配对'), '进行推理')

const isOffered = async (she: Player) => (await she.text()).includes('这段推理已经完成过，是否跳过？')

async function backAt(day: string, card: string, change?: (store: Store) => unknown) {
  // Day three is over by morning 4 and day four by morning 5, so the store that is chosen has the
  // board solved already.
  const store = await storeAtMorning(day === '第三日' ? 4 : 5)
  change?.(store)
  const she = await openGame({ store })
  await walk(she, ['再一次抉择', day, card], unhurried(she))
  return she
}

/**
 * Steps are compared by identity, so byHand has to be cut from the very steps that the road is
 * made of; an equal pattern or object built anew would not be found. From [a, b, c, d], with
 * byHand [b, c] and skipping [s], comes [a, s, d].
 */
function replacing(steps: readonly Step[], [byHand, skipping]: Step[][]): Step[] {
  const start = steps.findIndex((_, at) => byHand?.every((step, offset) => steps[at + offset] === step))
  // A run that is not found gives -1, which would otherwise cut the road in the wrong place
  // without a word.
  expect(start).toBeGreaterThan(0)
  return [...steps.slice(0, start), ...(skipping ?? []), ...steps.slice(start + (byHand?.length ?? 0))]
}

/** How far she has looked through the counts is no part of the story, nor is the order of the shuffled phrases. */
const withoutBrowsing = (legacy: object) =>
  JSON.parse(
    JSON.stringify(legacy, (key, value) => (/^(timeline|photoIndex|wordOrder)$/.test(key) ? undefined : value)),
  )

test.each([
  { day: 3, boards: [[after(DEDUCTION, '进行推理'), [SKIP, { until: KEPT }, '返回群聊']]] },
  { day: 4, boards: [TESTIMONY_BOARD, VOTE_BOARD].map((board) => [board.slice(0, -1), [SKIP]]) },
])('day $day leaves the same game when she skips its deductions', async ({ day, boards }) => {
  const [store, byHand] = [await storeAtMorning(day), await storeAtMorning(day + 1)]
  // The history is borrowed from the morning after, since on her first way through the day nothing
  // would be offered.
  const she = await openGame({ store: store.set(HISTORY, byHand.get(HISTORY) ?? '') })
  await she.tap('继续上次游戏')
  // Day 4 has two boards, so the second swap works on the road that the first one returned.
  await walk(she, boards.reduce(replacing, MAIN_ROAD[day] ?? []), unhurried(she))
  await she.reload()
  expect(withoutBrowsing(legacyOf(store))).toEqual(withoutBrowsing(legacyOf(byHand)))
})

test.each([
  { day: '第三日', card: '开始推理', begun: [...ONE_PAIRING, /^韩露 ?\d/, /^许蓁蓁 ?\d/, /^何安/], conclusion: KEPT },
  { day: '第四日', card: '整理证词', begun: [/^何安/, /^沈可欣/, '提交验证', /^韩露/], conclusion: '推理完成' },
  { day: '第四日', card: '从委托票数', begun: upTo(VOTE_BOARD, '提交验证'), conclusion: '获得反击结论' },
])('$card is skipped from where her hand or a reload has left it', async ({ day, card, begun, conclusion }) => {
  const she = await backAt(day, card)
  await walk(she, [AGAIN, ...begun], unhurried(she))
  expect(await isOffered(she)).toBe(false)
  await reloadAndContinue(she)
  await she.tap(SKIP)
  // Any figure from 30% to 99% will do: the skip is under way but not over, so the next reload
  // interrupts it.
  await she.waitFor(/^[3-9]\d%$/m)
  await reloadAndContinue(she)
  await she.tap(SKIP)
  await she.waitFor(conclusion, 2000)
  expect(await isOffered(she)).toBe(false)
})

test.each<[string, (game: GameState) => unknown]>([
  [
    'somebody else has gone',
    ({ game }) => Object.assign(game.departedNpcs ?? {}, { gunian: { cause: 'night-death' } }),
  ],
  ['the board is beyond solving', ({ story }) => story.dayThreeReasoning?.fiveAttempts.push('nobody')],
])('nothing is offered when %s', async (_, change) => {
  const she = await backAt('第三日', '开始推理')
  // Offered at first, so that its absence below can be put down to the change.
  expect(await isOffered(she)).toBe(true)
  await continueWith(she, change)
  await she.waitFor('从哪两份资料', 1000)
  expect(await isOffered(she)).toBe(false)
})

test.each<[string, (store: Store) => unknown]>([
  ['missing', (store) => store.delete(HISTORY)],
  ['unreadable', (store) => store.set(HISTORY, '\u0001QVZ1:broken')],
  ['missing from a full store', (store) => store.delete(HISTORY) && store.set('other', 'x'.repeat(STORE_ROOM))],
])('with a history that is %s, her stored games tell what she has solved', async (_, change) => {
  const she = await backAt('第三日', '开始推理', change)
  await walk(she, [SKIP, { until: KEPT }])
  expect((await stateOf(she)).system.time).toBe('15:56')
})

test('solving it again by hand is noted in the place of the first time', async () => {
  const she = await backAt('第四日', '整理证词')
  await walk(she, [AGAIN, ...TESTIMONY_BOARD, she.reload])
  const { records } = JSON.parse(stored(she.store, HISTORY))
  // One record for each board: the testimony, solved again, now stands after the votes and is not
  // listed twice.
  expect(records.map(({ id }: { id: string }) => id)).toEqual(['day3-floor', 'day4-votes', 'day4-testimony'])
})
