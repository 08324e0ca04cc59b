/*
 * Plays the afternoon cards of the second day in different orders and checks what each order
 * leaves behind: the group's transcript, the day's suspicion events, the clues gathered and the
 * target of the night. atTheCards walks the morning, then may edit her save, and the step lists go
 * on from there. The morning matters because it decides which questions and publications the cards
 * later offer.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../../src/phone/records'
import { continueWith, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { after, expectReloadsToChangeNothing, type Step, transcriptOf, walk } from '../../walk'
import { SECOND_PICKUP } from '../pickups'
import { KNITTING, TO_THE_BREAK, TWO_CONFIDENCES, ZHOUMO_CRIES } from './day-two'
import { act, OVER, SLEEP, SPEAKING_FOR_ZHOU, STANDING_BY_JIANG, TO_THE_CONFRONTATION } from './free-hours'
import { withoutJiang } from './mornings'

/**
 * The key under which this day's suspicion is stored. `suspected` writes there and the afternoon
 * test reads there.
 */
const DATE = '2045-09-09'

/**
 * Edits the game in place. Its return value is dropped, so a bare `delete` or `push` can serve as
 * the body.
 */
type Change = (game: GameState) => unknown

/** At 11:50, on the cards. Without 江晓 there is a `quarrel` to get through first. */
async function atTheCards({ quarrel, change }: { quarrel?: Step[]; change?: Change } = {}) {
  // `quarrel` picks both the stored morning here and the matching steps below. An empty array is
  // truthy and would still choose the morning without 江晓.
  const she = await (quarrel ? withoutJiang() : morningOf(2))
  await walk(she, [...(quarrel ? [...ZHOUMO_CRIES, ...quarrel] : TWO_CONFIDENCES), ...KNITTING])
  // The edit comes after the morning has been walked, so nothing in the morning can overwrite it.
  if (change) await continueWith(she, change)
  return she
}

const KEEPING_OUT = ['暂时什么也不做']
const WARNED_OF_YELIN = ['私聊孟舒', '为什么要打听江晓', '江晓都跟你说什么了？']

/**
 * Puts 温宁 back among those present by removing her record as departed.
 */
const withWen: Change = ({ game }) => delete game.departedNpcs?.wen

/**
 * Replaces the records of all days. The highest score is 叶琳's 130, and helping 江晓 is then expected
 * to give 孟舒 131, one above it.
 */
const suspected: Change = ({ game }) => {
  game.groupSuspicionDays = { [DATE]: { scores: { me: 80, yelin: 130 }, events: {}, result: null } }
}

/**
 * This list and the next two extend each other: befriend 叶琳, ask her about 江晓, then publish what
 * she said.
 */
const YELIN = [...act('私聊叶琳'), '发送好友申请']
const YELINS_ANSWER = [...YELIN, '你和江晓关系怎么样？']
const AGAINST_YELIN = [...YELINS_ANSWER, ...act('公开孟舒、叶琳的信息')]

// The name also forms the path of the snapshot, so renaming a row points it at another transcript.
// A row without `nightTarget` demands that none was set.
test.each([
  {
    name: 'standing-by-jiang',
    morning: { change: suspected },
    // Nobody sleeps while 江晓 needs her, so she comes to the confrontation with 15 spirit.
    steps: [...act('私聊林晴'), ...after(STANDING_BY_JIANG, /^睡一觉$/)],
    events: { 'day2-midday-help': { mengshu: 131 } },
    results: ['d2aliveLin', 'd2jiang', 'd2check', 'd2publicHelp'],
    nightTarget: 'jiang',
  },
  {
    name: 'speaking-for-zhou',
    morning: { quarrel: KEEPING_OUT },
    steps: SPEAKING_FOR_ZHOU,
    events: { 'day2-midday-zhou': { mengshu: 40, me: -30 } },
    results: ['d2zhouWhy', 'd2publicZhou', 'd2linTrust'],
  },
  {
    name: 'against-yelin',
    morning: { quarrel: WARNED_OF_YELIN, change: withWen },
    steps: [...SLEEP, ...act('私聊周茉'), '发送好友申请', '她有让你小心林晴吗', ...AGAINST_YELIN, '暂不补充', OVER],
    events: { 'day2-midday-yelin': { yelin: 80 } },
    results: ['d2zhouLin', 'd2yelinJiang', 'd2publicYelin'],
  },
])('an afternoon of $name', async ({ name, morning, steps, events, results, nightTarget }) => {
  const she = await atTheCards(morning)
  await expect(await transcriptOf(she, steps)).toMatchFileSnapshot(`../transcripts/day-two-${name}.txt`)
  const { game, story } = await stateOf(she)
  expect(game.groupSuspicionDays?.[DATE]?.events).toEqual(events)
  // The second day's list begins with the clues of the first, so those are cut off by their
  // number: with three carried over, today's start at index 3.
  const todays = story.dayTwoFreeAction?.clues.slice(story.freeAction?.clues.length)
  expect(todays?.map(({ result }) => result)).toEqual(results)
  expect(story.dayTwoPublicOutcome?.nightTarget).toBe(nightTarget)
})

test('who says nothing writes nothing, and is left to the night; 江晓 has not forgotten it at 18:57', async () => {
  const she = await atTheCards()
  const transcript = await transcriptOf(she, [...TO_THE_CONFRONTATION, '什么也不说', OVER])
  // 小满 is the default name from startNewGame, under which her own words in the group would appear.
  expect(transcript).not.toContain('互助群｜小满')
  await walk(she, [
    ...SECOND_PICKUP,
    ...TO_THE_BREAK,
    /^自由探索$/,
    '下午的事先放着',
    /我(想分|不知道)/,
    { until: '下午你没说话' },
  ])
  expect((await stateOf(she)).story.dayTwoPublicOutcome).toMatchObject({ nightTarget: 'me' })
})

test('without 周茉’s word there is nothing to add, and 温宁 puts in hers only while she is there', async () => {
  // 周茉 is never asked here and 温宁 has not been put back, so neither the choice to add nothing nor
  // 温宁's name may appear.
  const transcript = await transcriptOf(await atTheCards({ quarrel: WARNED_OF_YELIN }), [
    ...AGAINST_YELIN,
    { until: '时间来到14:00' },
  ])
  expect(transcript).toContain('都填我')
  expect(transcript).not.toMatch(/暂不补充|温宁/)
})

const ZHOU = [...act('私聊周茉'), '发送好友申请', '她为什么告诉你']

// The same two publications in both orders. Whichever comes second must not break the news again:
// after 周茉's chat is public, the line about 江晓 confiding in 周茉 is no longer offered.
test.each([
  {
    steps: [...act('公开孟舒、叶琳的信息'), '江晓还和周茉坦白', ...act('公开周茉的私聊信息')],
    heard: '刚才有一句话没人接',
    unheard: '有件事，我觉得大家应该知道',
  },
  {
    steps: [...act('公开周茉的私聊信息'), ...act('公开孟舒、叶琳的信息')],
    heard: '有件事，我觉得大家应该知道',
    unheard: '江晓还和周茉坦白',
  },
])('that 江晓 was an archivist is news to the group once: $heard', async ({ steps, heard, unheard }) => {
  // Four cards are played here without a rest, so her spirit is set to 60 first.
  const she = await atTheCards({ quarrel: WARNED_OF_YELIN, change: ({ game }) => Object.assign(game, { spirit: 60 }) })
  const transcript = await transcriptOf(she, [...ZHOU, ...YELINS_ANSWER, ...steps, OVER])
  expect(transcript).toContain(heard)
  expect(transcript).not.toContain(unheard)
})

test('without the morning’s warning she can’t ask 叶琳 about 江晓', async () => {
  const she = await atTheCards({ quarrel: KEEPING_OUT })
  // Waits for another question to 叶琳 to show. Without that, the absence checked next would also
  // hold on a screen that has not yet filled.
  await walk(she, [...YELIN, { until: '你和周茉是什么情况？' }])
  expect(await she.text()).not.toContain('你和江晓关系怎么样？')
})

test('江晓’s query has its one hour, and the door is not read twice', async () => {
  const she = await atTheCards({ change: ({ story }) => story.freeAction?.completed.push('door') })
  expect(await she.text()).toMatch(/第3次行动开放.*第一日已调查\s*已完成/s)
  await walk(she, [
    ...act('查看各宿舍楼人数'),
    '完成调查',
    ...act('私聊林晴'),
    { until: '时间来到14:00' },
    '决定今天查谁',
  ])
  // Two cards are spent, so this is the third action, but she has not yet talked with 江晓. The talk
  // that would unlock the query uses up that action itself, and the query is then missed.
  expect(await she.text()).toContain('仅第3次行动可用，且需先与江晓私聊')
  await walk(she, [...act('询问她与戚悦的事'), '没什么，就是突然好奇', { until: '已错过可用时段' }])
})

test('a reload at every step changes nothing', () =>
  expectReloadsToChangeNothing(() => atTheCards({ quarrel: KEEPING_OUT }), SPEAKING_FOR_ZHOU))
