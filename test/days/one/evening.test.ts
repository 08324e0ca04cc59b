/*
 * Plays the evening of day one, from the pickup record to the questionnaire, and checks what
 * different answers leave in the saved state. The starting points are chained: the notice begins
 * where the noodles ended, and the noodles begin at the record. A test takes a player from one of
 * them, in some cases after editing the state there, walks a list of steps and reads the state
 * again. Shared lists are cut with upTo, which keeps the step it names, so a test can leave the
 * road right after that answer.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../../src/phone/records'
import { goHome, reloadAndContinue, stateOf } from '../../her-game'
import { endOf, morningOf } from '../../main-road'
import { upTo, walk } from '../../walk'
import { TO_THE_RECORD } from '../pickups'
import { FIVE_ANSWERS, FREE_HOURS, NOODLES_FOR_TWO, QUESTIONNAIRE, TO_NOON, WRONG_CODES } from './day-one'

const atTheRecord = endOf('at-the-record', () => morningOf(1), [...TO_NOON, ...FREE_HOURS, ...TO_THE_RECORD])
const afterTheNoodles = endOf('after-the-noodles', atTheRecord, ['暂时不说', ...NOODLES_FOR_TWO])
const atTheNotice = endOf('at-the-notice', afterTheNoodles, [...WRONG_CODES, { until: '你有一份必须完成的问卷' }])

/**
 * Strikes one action from the completed ones but leaves its clue in place. A state without free
 * hours passes through unchanged.
 */
const without = (action: string) => (game: GameState) => {
  const hours = game.story.freeAction
  if (hours) hours.completed = hours.completed.filter((done) => done !== action)
}

/**
 * Gives undefined when there is no entry of that name, but 0 for an entry that has been used up.
 * The tests tell these two apart.
 */
const held = ({ game }: GameState, item: string) => game.inventory.find(({ name }) => name === item)?.quantity

test.each([
  { lacks: 'members', says: [], result: 'quiet', lines: 11, last: '16:29', trust: 0 },
  {
    lacks: 'wen',
    says: [{ until: '缺少前置线索' }, '因为七楼'],
    result: 'distance',
    lines: 26,
    last: '16:34',
    trust: -5,
  },
  { lacks: 'door', says: ['八点多根本没有'], result: 'conflict', lines: 31, last: '16:36', trust: 5 },
])('without $lacks the debate ends in $result', async ({ lacks, says, result, lines, last, trust }) => {
  const she = await atTheRecord(without(lacks))
  const before = await stateOf(she)
  await walk(she, ['把取件记录发到群里', ...says, { until: '时间来到17:00' }])
  const { game, story, messages } = await stateOf(she)
  const written = messages['girls2-help']?.filter(({ id, type }) => type === 'text' && id.startsWith('pickup-public'))
  // The length must be read before pop takes the last line away, or the count would be one short:
  // with 11 lines it gives 11 and then the time of the eleventh. The filter made a new array, so
  // the messages keep their last line.
  expect([written?.length, written?.pop()?.time]).toEqual([lines, last])
  expect(story.pickupRecordDiscussion).toMatchObject({ phase: 'done', result })
  // A missing trust value becomes NaN here and fails, even in the row that expects 0.
  expect(Number(game.otherTrust) - Number(before.game.otherTrust)).toBe(trust)
  expect(story.freeAction?.clues.some(({ id }) => id === 'wen-pickup-conflict')).toBe(result === 'conflict')
})

test('who lied at noon and goes on lying loses trust, and eats all the same', async () => {
  // The lie is written into the noon scene already saved, so the road to the record stays the same
  // as in the other tests.
  const she = await atTheRecord(({ story }) => story.foodCG && Object.assign(story.foodCG, { choice: 0 }))
  const before = await stateOf(she)
  await walk(she, ['暂时不说', { until: '中午你才跟她说' }, '继续掩饰', '很好吃', { until: '时间来到17:50' }])
  const now = await stateOf(she)
  expect(now.story.noodleEvening?.choices).toEqual({ borrow: 0, taste: 0 })
  expect(now.game).toMatchObject({
    health: Number(before.game.health) + 5,
    trust: { linqing: Number(before.game.trust.linqing) - 10 },
  })
  expect([held(now, '桶装泡面'), held(now, '矿泉水')]).toEqual([0, Number(held(before, '矿泉水')) - 1])
})

test('without water she keeps her noodles, and is asked another last question', async () => {
  const she = await atTheRecord(({ game }) => {
    game.inventory = game.inventory.filter(({ name }) => name !== '矿泉水')
  })
  const { health } = (await stateOf(she)).game
  await walk(she, [
    '暂时不说',
    '把泡面收起来',
    ...WRONG_CODES,
    ...upTo(FIVE_ANSWERS, /^愿意$/),
    { until: '分给你食物' },
  ])
  const now = await stateOf(she)
  expect([now.game.health, held(now, '桶装泡面')]).toEqual([health, 1])
})

test('the group is opened from the list, loses two, and waits until she has read the post', async () => {
  const she = await afterTheNoodles()
  await walk(she, [{ until: '你收到新的群消息' }, /^讯息，/, /^女生B栋临时互助群/, { until: '查看帖子后' }])
  // A full minute shows that the group really waits for her. The number 51 must first meet her in
  // the post, and only then does the talk of six fewer follow: 57 were alive in the morning.
  await she.wait(60_000)
  expect(await she.text()).toMatch(/群成员：29人/)
  expect(await she.text()).not.toContain('51人')
  await walk(she, [
    goHome,
    /^校园墙(，|$)/,
    { until: '当前存活：51人' },
    '核对好取件码',
    '返回群聊',
    { until: '一下子少了六个' },
  ])
})

// Rows one and two follow the right answers up to a named one and then go wrong. Row three gives
// all five and fails on what comes after.
test.each([
  { wrong: 'the hour', steps: [...upTo(FIVE_ANSWERS, /^否$/), /^21:00$/] },
  { wrong: 'her will', steps: [...upTo(FIVE_ANSWERS, /^2人$/), '拒绝回答', { until: '已记录用户主动终止观察。' }] },
  { wrong: 'the sixth of five questions', steps: [...FIVE_ANSWERS, '我不知道'] },
])('a wrong answer about $wrong sends her away', async ({ steps }) => {
  const she = await atTheNotice()
  await walk(she, [
    ...steps,
    { until: '校园通已更新' },
    '点击查看',
    /^继续$/,
    { until: '你已被请离学校。\n已解锁结局 004' },
  ])
  expect((await stateOf(she)).story).toMatchObject({
    questionnaire: { phase: 'dead', failed: true },
    lateDayDeath: { reason: 'questionnaire' },
  })
})

test('what she sends is erased from its end, through a reload and whatever key she presses, and is not kept', async () => {
  const she = await atTheNotice()
  const field = () => she.inPage(({ document }) => document.querySelector('input')?.value)
  await walk(she, [...FIVE_ANSWERS, { field: '输入文字', text: '<b>😀【玩家名字】' }, /^发送$/])
  await she.wait(500)
  await she.press('Escape')
  await reloadAndContinue(she)
  // The six characters of the bracketed name are gone, while the emoji, which takes two UTF-16
  // units, is still whole and the tag is still plain text.
  expect(await field()).toBe('<b>😀')
  await she.waitFor('正在退出问卷……', 500)
  expect((await stateOf(she)).story.questionnaire).not.toHaveProperty('eraseText')
  expect(await she.sounds()).toContainEqual(expect.stringContaining('questionnaire-monitor'))
})

test('a long line is erased without a halt, although every look at the clock takes time', async () => {
  const she = await atTheNotice()
  await walk(she, [...FIVE_ANSWERS, { field: '输入文字', text: '在'.repeat(1000) }])
  await she.inPage(({ GameClock }) => {
    const { now } = GameClock
    let looks = 0
    // Adds one more millisecond at each call, so a loop that asks for the time on every pass sees
    // it move on. Of the 1000 characters, more than 400 must be gone half a second after sending.
    GameClock.now = () => now() + looks++
  })
  await she.tap(/^发送$/)
  await she.wait(500)
  expect(await she.inPage(({ document }) => document.querySelector('input')?.value.length)).toBeLessThan(600)
})

test('who has come through once may skip it, or answer again without being asked twice', async () => {
  const she = await atTheNotice()
  // The reload is handed over uncalled, as a step for walk to run. The list is used twice: after
  // the finished questionnaire, and after a second attempt broken off midway, which must not take
  // away the right to skip.
  const chooseAgain = [she.reload, '再一次抉择', '？？？问卷']
  await walk(she, [
    ...QUESTIONNAIRE,
    ...chooseAgain,
    '重新作答',
    ...upTo(FIVE_ANSWERS, /^否$/),
    ...chooseAgain,
    '跳过问卷',
  ])
  expect(await stateOf(she)).toMatchObject({ system: { time: '21:00' }, story: { questionnaireComplete: true } })
  expect(she.store.has('nerrowin-v1-questionnaire-history')).toBe(true)
})
