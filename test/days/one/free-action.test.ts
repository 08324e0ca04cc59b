/*
 * Plays the free hours of the first afternoon, in which she has four actions to spend on talks,
 * searches, the door log or sleep. The step lists build on one another: 温宁's story opens the
 * accusation, which together with 赵诗雨, the door and 林晴 makes up the loud afternoon. Every test
 * starts from noon, walks such lists and checks the clues, trust, clock or text that come of them.
 */
import { expect, test } from 'vitest'
import { continueWith, goHome, reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import type { Player } from '../../player'
import { expectReloadsToChangeNothing, transcriptOf, walk } from '../../walk'
import { FIND_CHENG, FREE_HOURS, investigate, TO_NOON } from './day-one'

async function atNoon(): Promise<Player> {
  const she = await morningOf(1)
  await walk(she, TO_NOON)
  return she
}

const WENS_STORY = [...investigate('私聊温宁'), '添加温宁']

/**
 * Ends at home while the talk in the group is still running, so whoever uses this list must open
 * the app again to finish the action.
 */
const ACCUSATION = [...WENS_STORY, '黄色外套？', '有没有可能就是她？', { until: '诗雨，想问一下' }, goHome]

const DOOR = [...investigate('查看408智能门锁'), '完成调查']

const OVER = { until: '宿舍禁令已解除' }

const ZHAO = [...investigate('私聊赵诗雨'), '发送好友申请']

/**
 * Exactly four actions, which use up the afternoon. Their order counts, because the clues are
 * later compared in the order in which they were won.
 */
const LOUD = [
  '开始调查',
  ...ACCUSATION,
  '自由行动',
  ...ZHAO,
  '你早上没去取快递吗？',
  ...DOOR,
  ...investigate('私聊林晴'),
  '门开了整整五分钟',
  OVER,
]

test.each([
  {
    name: 'loud',
    steps: LOUD,
    game: { suspectLabels: { zhao: '群体高度怀疑', lin: '凌晨门锁异常' } },
    results: ['wenPublic', 'zhaoDeny', 'door', 'linPress'],
    lin: -5,
    others: -5,
    scores: { zhao: 70 },
  },
  {
    name: 'gentle',
    steps: [
      ...['开始调查', ...WENS_STORY, '你们七楼是连着', ...ZHAO, '早上到底发生了什么？'],
      ...[...DOOR, ...investigate('私聊林晴'), '你在外面看见什么了？', OVER],
    ],
    game: { suspectLabels: { lin: '凌晨门锁异常' } },
    results: ['wenFloor', 'zhaoStory', 'door', 'linKind'],
    lin: 5,
    others: 10,
    scores: undefined,
  },
])('a $name afternoon', async ({ name, steps, game, results, lin, others, scores }) => {
  const she = await atNoon()
  const { trust, otherTrust = 0 } = (await stateOf(she)).game
  // The file snapshot is checked asynchronously, so without the outer await the test could go on
  // before a difference is reported.
  await expect(await transcriptOf(she, steps)).toMatchFileSnapshot(`../transcripts/day-one-afternoon-${name}.txt`)
  const after = await stateOf(she)
  expect(after.game).toMatchObject({
    ...game,
    spirit: 40,
    otherTrust: otherTrust + others,
    trust: { linqing: (trust.linqing ?? 30) + lin },
  })
  // In the gentle row the scores are undefined, which demands that no public accusation was
  // recorded at all.
  expect(after.game.groupSuspicionDays?.['2045-09-08']?.events['free-wen-public']).toEqual(scores)
  expect(after.story.freeAction?.clues.map(({ result }) => result)).toEqual(results)
})

test('a reload at every step changes nothing', () => expectReloadsToChangeNothing(atNoon, LOUD))

test('程昕’s card lies face down until her handle is looked up, and is new once', async () => {
  const she = await atNoon()
  await walk(she, ['开始调查', '不妨去校园墙找找'])
  expect(await she.text()).not.toContain('本次调查')
  await walk(she, [goHome, ...FIND_CHENG])
  expect(await she.text()).toMatch(/NEW\s*在群内和程昕对峙/)
  await walk(she, [goHome, '自由行动'])
  expect(await she.text()).not.toContain('NEW')
})

test('a talk waits for her at the hand-over and at its end, and the app leads back to it', async () => {
  const she = await atNoon()
  await walk(she, ['开始调查', ...ACCUSATION])
  await she.wait(60_000)
  // After a minute the script still stands at index 1, with her four answers kept. Nothing is
  // completed yet, and two more minutes at home do not change that. The talk ends, and the clock
  // moves to 13:00, once she comes back to it.
  expect((await stateOf(she)).story.freeAction).toMatchObject({
    run: { script: 'wenPublic', index: 1 },
    decisions: { 'wen:wen:1': 0, 'wen:wenAnswer:2': 0, 'wen:wenCoat:3': 0, 'wen:wenSuspect:3': 0 },
  })
  await walk(she, ['自由行动', goHome])
  await she.wait(120_000)
  expect(await stateOf(she)).toMatchObject({ system: { time: '12:13' }, story: { freeAction: { completed: [] } } })
  await she.tap('自由行动')
  await she.waitFor('时间来到13:00', 2500)
})

test('the publisher’s page takes its time, also over a reload; the door’s log stays in 校园通', async () => {
  const she = await atNoon()
  await walk(she, ['开始调查', ...investigate('调查黑头像发布者'), { until: '该账号不存在。' }, reloadAndContinue])
  // The reload comes right after the account is reported missing, and the button to finish must
  // still be held back then.
  expect(await she.text()).not.toContain('完成调查')
  await walk(she, ['完成调查', ...DOOR, { until: '剩余行动' }, goHome, /^校园通/, '住宿服务', '408智能门锁'])
  expect(await she.text()).toContain('01:22')
  expect(await she.text()).not.toContain('完成调查')
})

test('worn out, she is told so once, can’t investigate, and may sleep more than once', async () => {
  const she = await atNoon()
  await continueWith(she, ({ game }) => Object.assign(game, { spirit: 5 }))
  await walk(she, ['打开健康背包', '返回自由行动', /^私聊温宁.*精力不足/])
  expect(await she.text()).toContain('你的精力太差 无法进行探索')
  const sleep = [...investigate('休息一下'), /^睡一觉$/]
  await walk(she, [...sleep, ...sleep, { until: '你还可以调查两次。' }])
  // Two sleeps lift her from 5 to 45, so 20 for each, and use two of the four actions without
  // yielding a clue.
  expect(await stateOf(she)).toMatchObject({ game: { spirit: 45 }, story: { freeAction: { clues: [] } } })
  await walk(she, [...sleep, ...WENS_STORY, '你们七楼是连着', OVER])
  expect(await she.text()).not.toContain('私聊赵诗雨')
})

test('after four actions the app is locked, and her list of floors keeps up with the group', async () => {
  const she = await atNoon()
  await walk(she, [...FREE_HOURS, { until: '立即前往取件' }])
  // Writes the outcome of the pickup into the save instead of playing it. If there were no record
  // of departed characters, the entry for 顾遥 would go into a throwaway object and the last check
  // would fail.
  await continueWith(she, ({ game, story }) => {
    Object.assign(game.departedNpcs ?? {}, { guyao: { date: '2045-09-08', cause: 'evening-anomaly' } })
    Object.assign(story, {
      helpGroup: { ...story.helpGroup, count: 30 },
      afternoonPickup: { phase: 'done', done: true },
    })
  })
  await walk(she, ['自由行动，今日已结束', { until: '今日自由行动已结束' }, '备忘录'])
  expect(await she.text()).toMatch(/目前30名.*当前成员：30人.*小满408、林晴408.*顾遥606\s*（已离校）/s)
})

test('the afternoon can be chosen anew from noon', async () => {
  const she = await atNoon()
  await walk(she, ['开始调查', ...DOOR, { until: '剩余行动' }, () => she.reload(), '再一次抉择', '自由行动选择'])
  await she.waitFor('自由行动已开放', 2000)
  expect(await stateOf(she)).toMatchObject({ system: { time: '12:00' }, story: { freeAction: { completed: [] } } })
})
