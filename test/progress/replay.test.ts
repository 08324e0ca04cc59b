/*
 * Checks that skipping a scene or a pickup which was played before leaves the same game as playing
 * it by hand. A Passage names a checkpoint, the steps by hand, the steps with skipping and the
 * words that end both. It is played once by hand, the two replay histories are taken from that
 * store, and a second game starts at the same moment with those histories and skips. Further cases
 * cover interrupted replays, returns to checkpoints, plans that do not fit, and the keyboard in
 * the offer.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../src/phone/records'
import type { PickupReplayPlan } from '../../src/progress/replay/pickups/plans'
import type { ChoiceNodeRecord } from '../../src/story/checkpoints'
import { TO_THE_LOCKER } from '../days/four/debate-to-night'
import { AT_THE_SECOND_LOCKER, intoRoom, TO_THE_COUNTER, toFloor, typing } from '../days/pickups'
import { FEVER } from '../days/three/fever-to-plan'
import { THIRD_PICKUP } from '../days/three/plan-to-letter'
import { reloadAndContinue, stateOf } from '../her-game'
import { storeAtMorning } from '../main-road'
import { openGame, openInBrowser, type Player, type Store } from '../player'
import { type Step, walk } from '../walk'
import { checkpointsIn, legacyOf, stored } from './legacy'

const [SCENES, PICKUPS] = ['nerrowin-v1-cg-replay-history', 'nerrowin-v1-pickup-replay-history']
const SEEN = '这段画面已经看过'
const FETCHED = '这段取件剧情已经完成过，是否跳过？'

/**
 * Filled by the first call of before and shared by the later ones, so the checkpoints in it must
 * not be changed.
 */
let onTheRoad: Record<string, ChoiceNodeRecord> | undefined

interface Passage {
  /** A checkpoint of the main road, and what takes its game back to the passage's first moment. */
  from: string
  /**
   * Changes the story in place; what it returns is ignored, which lets a bare delete expression
   * serve.
   */
  rewind?(story: GameState['story']): unknown
  /**
   * The closing words are not among these steps: until is kept apart, because both ways of playing
   * must end at the same moment.
   */
  byHand: Step[]
  skipped: Step[]
  until: string
}

/** A store with nothing but a game to continue, and the given histories. */
async function before({ from, rewind }: Passage, histories: Iterable<[string, string]> = []): Promise<Store> {
  onTheRoad ??= checkpointsIn(await storeAtMorning(5))
  // The clone keeps rewind away from the shared checkpoints. An unknown name gives undefined here
  // and is reported by the throw.
  const game = structuredClone(onTheRoad[from]?.checkpoint)
  if (!game) throw new Error(`The main road has no checkpoint ${from}`)
  rewind?.(game.story)
  // The game comes last, so it would win over an entry of the same key among the histories.
  return new Map([...histories, ['nerrowin-v1-continue', JSON.stringify(game)]])
}

async function play(passage: Passage, steps: Step[], histories?: Iterable<[string, string]>): Promise<Player> {
  const she = await openGame({ store: await before(passage, histories) })
  await walk(she, ['继续上次游戏', ...steps], { looks: () => she.wait(100) })
  return she
}

async function historiesOf(she: Player) {
  await she.reload()
  // Only the plans go on to the next game. The first game's progress and checkpoints stay behind,
  // so they cannot make the second one look right.
  return new Map([...she.store].filter(([key]) => key === SCENES || key === PICKUPS))
}

const afterPlaying = async (passage: Passage) =>
  historiesOf(await play(passage, [...passage.byHand, { until: passage.until }]))

async function legacyLeftBy(she: Player) {
  await she.reload()
  return legacyOf(she.store)
}

const NOODLES: Passage = {
  from: 'tree-noodles',
  byHand: ['小晴，我想泡面', '你要不要尝尝？'],
  skipped: ['跳过'],
  until: '时间来到17:50',
}

const SECOND_PICKUP: Passage = {
  from: 'day2-pickup-companion',
  // Without the pickup's record the game stands before setting out. The passage 'from its choice'
  // uses the same checkpoint without this rewind, and so begins by choosing a companion.
  rewind: (story) => delete story.dayTwoPickup,
  byHand: [
    ...['立即前往取件', '自己去', '你去哪了', '是的', ...TO_THE_COUNTER, '忘记取件码', '继续取件'],
    ...[
      ...typing('1365'),
      /^继续$/,
      ...toFloor('2'),
      '打开备忘录',
      '返回输入楼层',
      ...toFloor('3'),
      '再去其他楼层看看',
    ],
    ...[...toFloor('8'), ...intoRoom('4')],
  ],
  skipped: ['跳过取件'],
  until: '18:09',
}

const PASSAGES: Record<string, Passage> = {
  'the noodles': NOODLES,
  'the knitting': {
    from: 'day2-midday-knitChoice',
    rewind: (story) => delete story.dayTwoFreeAction,
    byHand: ['你还会这个？', '那你怎么不找我呀？', '我可以陪你'],
    skipped: ['跳过'],
    until: '进行自由行动',
  },
  'the visit': {
    from: 'day2-report-start',
    rewind(story) {
      // The undefined values disappear when before writes the game as JSON, so the two records are
      // then missing altogether.
      Object.assign(story, { dayTwoVisit: undefined, dayTwoReport: undefined })
      Object.assign(story.dayTwoEvening ?? {}, { phase: 'visit' })
    },
    byHand: [],
    skipped: ['跳过'],
    until: '20:59',
  },
  'her secret, and the fever': {
    from: 'day3-lin-defense-reassure',
    // Puts the talk back to its intro with no decisions made. If the story had no such talk, the
    // assignment would go to a throwaway object and change nothing.
    rewind: ({ dayThreeLinDefense: talk }) =>
      Object.assign(talk ?? {}, { phase: 'cg', cgScript: 'intro', decisions: {} }),
    byHand: ['她们这样在群里引导', '你是不是有什么事瞒着我', '没事，我会等到', ...FEVER],
    skipped: ['跳过', { until: SEEN }, '跳过'],
    until: '我的日常',
  },
  'the scarf': {
    from: 'day4-scarf-choice',
    // This passage ends on the way to floor 7, with the pickup not yet done. The second run
    // therefore sets out by its own tap and skips only the scene.
    rewind: (story) => delete story.dayFourPickup,
    byHand: ['立即前往取件', '那以后也帮我戴'],
    skipped: ['立即前往取件', '跳过'],
    until: '正在前往7楼',
  },
  'the first pickup': {
    from: 'day1-before-pickup',
    byHand: ['立即前往取件', ...TO_THE_COUNTER, ...typing('6116'), /^继续$/, '取件记录', '暂时不说'],
    skipped: ['跳过取件', '暂时不说'],
    until: '时间来到17:00',
  },
  'the second pickup, set out on alone': SECOND_PICKUP,
  'the second pickup, from its choice': {
    from: 'day2-pickup-companion',
    byHand: ['邀请林晴', '大不了就重开', ...AT_THE_SECOND_LOCKER, ...toFloor('8'), ...intoRoom('4')],
    skipped: ['跳过取件'],
    until: '18:09',
  },
  'the third pickup': {
    from: 'day3-probe-pressure',
    byHand: ['因为我怀疑你是学生会', ...THIRD_PICKUP],
    skipped: ['因为我怀疑你是学生会', '跳过取件'],
    until: '要是后天能出去',
  },
  'the fourth pickup, the meal and the memory': {
    from: 'day4-scarf-choice',
    // The same starting moment as the scarf, but played on through the pickup, so here the pickup
    // itself can be skipped first.
    rewind: (story) => delete story.dayFourPickup,
    byHand: [
      ...[...TO_THE_LOCKER('那以后也帮我戴'), ...typing('8757'), /^继续$/, '好，我等你', '越来越离不开你', '我就要说'],
      ...['是因为没有身份', '进入林晴回忆', '谁说看不到头'],
    ],
    skipped: ['跳过取件', '跳过', '进入林晴回忆', '跳过'],
    until: '只要是你买的',
  },
}

test.each(Object.entries(PASSAGES))('skipping %s leaves the game that her hand leaves', async (_, passage) => {
  const { byHand, skipped, until } = passage
  const first = await play(passage, [...byHand, { until }])
  // The argument is awaited before play begins, so the first game has been reloaded and its plans
  // collected by then.
  const second = await play(passage, [...skipped, { until }], await historiesOf(first))
  expect(await legacyLeftBy(second)).toEqual(await legacyLeftBy(first))
})

test('a replay is not heard, and after a reload in its middle she is offered the rest', async () => {
  const first = await play(NOODLES, [...NOODLES.byHand, { until: NOODLES.until }])
  // Stops with the offer on the screen and not yet answered, so that the next tap starts the
  // replay.
  const she = await play(NOODLES, [{ until: SEEN }], await historiesOf(first))
  await she.tap('跳过')
  // Matches 60% to 79%, a point inside the replay, so that the reload falls in its middle.
  await she.waitFor(/[67]\d%/)
  expect(await she.sounds()).toEqual([])
  await reloadAndContinue(she)
  await walk(she, ['跳过', { until: NOODLES.until }])
  expect((await legacyLeftBy(she)).game).toEqual((await legacyLeftBy(first)).game)
})

test('when another tab changes the plans, the scene is hers again where the replay had come to', async () => {
  const she = await play(NOODLES, [{ until: SEEN }], await afterPlaying(NOODLES))
  await she.tap('跳过')
  // Browsers send a storage event to other tabs and not to the one that wrote, so it is dispatched
  // by hand here, with the key of the scene plans.
  await she.inPage((page, key) => page.dispatchEvent(Object.assign(new page.Event('storage'), { key })), SCENES)
  await walk(she, ['很好吃', { until: NOODLES.until }])
  // The plan holds 1 for both choices. borrow was already replayed from it, while taste is 0
  // because she answered that one herself.
  expect((await stateOf(she)).story.noodleEvening?.choices).toEqual({ borrow: 1, taste: 0 })
})

test('a return to a checkpoint offers the choices of its own run, and not the latest', async () => {
  const she = await play(NOODLES, [...NOODLES.byHand, { until: NOODLES.until }])
  const backTo = (card: string): Step[] => [she.reload, '再一次抉择', '第一日', card]
  await walk(she, [...backTo('味道怎么样'), '很好吃', { until: NOODLES.until }])
  // The latest run chose taste 0, but the earlier checkpoint belongs to the first run, which chose
  // 1. The skip must bring back that 1.
  await walk(she, [...backTo('拿出泡面'), '跳过', { until: NOODLES.until }])
  expect((await stateOf(she)).story.noodleEvening?.choices).toEqual({ borrow: 1, taste: 1 })
})

test('the fever counts as played with its last words', async () => {
  const she = await openGame({ store: await storeAtMorning(4) })
  const back: Step[] = [she.reload, '再一次抉择', '第三日', '回应林晴的呼唤']
  // Stops right after the last words, before the page that the next walk ends on. The plan must
  // exist by then, or there would be no skip to tap.
  await walk(she, [...back, /^嗯$/, '可以告诉我为什么了', '那你岂不是无敌了', { until: '时间来到' }])
  await walk(she, [...back, '跳过', { until: '我的日常' }])
  expect((await stateOf(she)).story.dayThreeFever?.decisions).toMatchObject({
    answerChoice: 'yes',
    revealChoice: 'why',
  })
})

test('scenes that were played before there were replays are offered too', async () => {
  const store = await storeAtMorning(2)
  store.delete(SCENES)
  const she = await openGame({ store })
  await walk(she, ['再一次抉择', '第一日', '拿出泡面'])
  expect(await she.text()).toContain(SEEN)
  // The plan was written back to the deleted key. An array must match in length too, so there is
  // exactly one plan for the noodles.
  expect(JSON.parse(stored(she.store, SCENES)).plans.noodles).toMatchObject([{ choices: { borrow: 1, taste: 1 } }])
})

test('a plan that does not fit is not offered', async () => {
  // The later entry for PICKUPS replaces one that the noodles may have left, so both plans are
  // present together.
  const histories = new Map([
    ...(await afterPlaying(NOODLES)),
    [PICKUPS, (await afterPlaying(SECOND_PICKUP)).get(PICKUPS) ?? ''],
  ])
  const changed = (key: string, was: string, is: string) => {
    // Makes sure that there is something to replace; otherwise an unchanged plan would be tested
    // under the name of a misfit. Only the first occurrence is changed.
    expect(stored(histories, key)).toContain(was)
    return new Map([[key, stored(histories, key).replace(was, is)]])
  }
  const misfits: Record<string, [Passage, Store]> = {
    'after a lie': [
      { ...NOODLES, rewind: ({ noodleEvening }) => Object.assign(noodleEvening ?? {}, { lied: true }) },
      histories,
    ],
    'an unknown option': [NOODLES, changed(SCENES, '"taste":1', '"taste":7')],
    'an unreadable store': [NOODLES, changed(SCENES, '{', '')],
    'a wrong code': [SECOND_PICKUP, changed(PICKUPS, '"1365"', '"1366"')],
    'a wrong floor': [SECOND_PICKUP, changed(PICKUPS, '"value":"8"', '"value":"5"')],
    'a lie to 林晴': [SECOND_PICKUP, changed(PICKUPS, '"value":"d2-solo-yes"', '"value":"d2-solo-lie"')],
    'a later version': [SECOND_PICKUP, changed(PICKUPS, '"version":1', '"version":2')],
  }
  for (const [name, [passage, store]] of Object.entries(misfits)) {
    // The shorter word is also part of '跳过取件', so this rules out both offers. The name tells which
    // misfit failed.
    expect(await (await play(passage, [], store)).text(), name).not.toContain('跳过')
  }
})

test('a pickup that leaves its plan is given back to her, and her own way replaces the plan', async () => {
  const plansIn = (store: Store): PickupReplayPlan[] =>
    JSON.parse(stored(store, PICKUPS)).plans.filter(({ day }: PickupReplayPlan) => day === 2)
  const plans = plansIn(await afterPlaying(SECOND_PICKUP))
  // Without its 'leave' steps the plan no longer leads through the pickup, and the replay has to
  // give up on the way.
  for (const plan of plans) plan.steps = plan.steps.filter(({ value }) => value !== 'leave')
  const she = await play(SECOND_PICKUP, ['跳过取件'], [[PICKUPS, JSON.stringify({ version: 1, plans })]])
  await she.waitFor('取件记录不匹配，已恢复正常体验')
  await walk(she, [/^继续$/, ...toFloor('8'), ...intoRoom('4'), { until: '18:09' }])
  const floors = plansIn(await historiesOf(she)).map(({ steps }) => steps.filter(({ kind }) => kind === 'floor').length)
  // One entry means that the old plan for day 2 is gone. Its single floor step is her own way to
  // 8, whereas the passage by hand goes to 2, 3 and 8.
  expect(floors).toEqual([1])
})

test('the offer keeps the keys to itself', async () => {
  const she = await openInBrowser({ store: await before(SECOND_PICKUP, await afterPlaying(SECOND_PICKUP)) })
  const focused = () => she.inPage(({ document }) => document.activeElement?.textContent)
  await walk(she, ['继续上次游戏', { until: FETCHED }])
  expect(await focused()).toBe('跳过取件')
  // Escape must not close the offer. From the first button three Tabs go to the second, back, and
  // to the second again, which needs the focus to wrap inside the offer.
  for (const key of ['Escape', 'Tab', 'Tab', 'Tab']) await she.press(key)
  expect(await focused()).toBe('重新体验')
  expect(await she.barriers()).toEqual([])
  await she.press('Enter')
  await she.tap('立即前往取件')
})
