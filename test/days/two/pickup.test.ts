/*
 * Plays the second day's pickup, from the summons through the choice of company, the locker and
 * the renumbered lift, to the right room or to one of the deaths. summoned brings her to the call,
 * and the step lists branch from there. The lift hides the way home: her notebook pairs old floor
 * numbers with new ones, and only room 804 is right.
 */
import { expect, test } from 'vitest'
import { stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { expectReloadsToChangeNothing, type Step, transcriptOf, walk } from '../../walk'
import { AT_THE_SECOND_LOCKER, atFour, intoRoom, SECOND_PICKUP, TO_THE_COUNTER, toFloor, typing } from '../pickups'

/**
 * Walks on from the first morning with bread ordered. An empty list means she is called up with no
 * order.
 */
const summoned = async (ordered = ['面包']) => atFour(await morningOf(1), 2, ordered)

const TOGETHER: Step[] = ['立即前往取件', '邀请林晴']
const ALONE: Step[] = ['立即前往取件', '自己去', '你去哪了？']
const TO_THE_BUTTONS: Step[] = [...TOGETHER, '我相信你是好人', ...AT_THE_SECOND_LOCKER, { until: '前往几楼？' }]

/**
 * Tries several wrong floors, one of them twice, before floor 8 and door 4, which make up the room
 * 804 expected in the state.
 */
const THE_LONG_WAY: Step[] = [
  ...ALONE,
  '是的',
  ...AT_THE_SECOND_LOCKER,
  ...['2', '1', '3'].flatMap(toFloor),
  '再去其他楼层看看',
  ...['2', '8'].flatMap(toFloor),
  ...intoRoom('4'),
  { until: '18:09' },
]

test('林晴 runs after her, and they try every kind of floor before they are home', async () => {
  const she = await summoned()
  await expect(await transcriptOf(she, THE_LONG_WAY)).toMatchFileSnapshot('../transcripts/day-two-pickup.txt')
  expect(await stateOf(she)).toMatchObject({
    game: { inventory: [{ name: '面包', quantity: 1 }] },
    story: {
      secondDayPickupCommonReady: true,
      dayTwoPickup: { done: true, elevatorSolved: true, roomSelected: '804' },
    },
  })
})

test.each([
  ['大不了就重开', 0],
  ['我相信你是好人', 5],
  ['检举过你', 5],
])('after "%s" 林晴’s trust has grown by %i', async (reply, gain) => {
  const she = await summoned()
  // Trust that is not stored yet counts as 30, so a gain of 5 must then end at 35.
  const { linqing: before = 30 } = (await stateOf(she)).game.trust
  await walk(she, [...TOGETHER, reply, { until: '正在前往7楼' }])
  expect((await stateOf(she)).game.trust.linqing).toBe(before + gain)
})

test('she is called up without an order too, and can still look up the code', async () => {
  const she = await summoned([])
  await walk(she, [...TOGETHER, '检举过你', ...TO_THE_COUNTER, '忘记取件码'])
  expect(await she.text()).toMatch(/—\s*号柜\s*取件码\s*1365/)
  await walk(she, ['继续取件', ...typing('1365'), { until: '订单领取成功' }])
})

test('who lies to 林晴 rides alone, and is asked where she is', async () => {
  const she = await summoned()
  await walk(she, ALONE)
  await she.press('Escape')
  await she.wait(3700)
  // The lookahead demands that the reply about having company is not on the screen yet. It turns
  // up later, and the next step waits for it.
  expect(await she.text()).toMatch(/你要一个人去取物资吗？(?!.*约好了)/s)
  await she.tapWhenShown('我和其他人约好了', 600)
  await walk(she, [
    { until: 'ok' },
    '信息更新成功',
    { until: '小满，你在哪？' },
    /^继续$/,
    { until: '你已被请离学校。\n已解锁结局 005' },
  ])
  expect((await stateOf(she)).story.dayTwoSoloElevatorDeath).toBe(true)
})

// One row has the right door on the wrong floor, the other the right floor with the wrong door.
test.each([
  ['3', '4'],
  ['8', '8'],
])('behind door %s0%s the game ends without a word from 林晴', async (floor, door) => {
  const she = await summoned()
  await walk(she, [...TO_THE_BUTTONS, ...toFloor(floor), ...intoRoom(door), '信息更新成功'])
  await she.waitFor('你已被请离学校。\n已解锁结局 006', 1200)
  const { story, game } = await stateOf(she)
  // The flag for a finished pickup must stay unset after such a death.
  expect([story.dayTwoWrongDormDeath, story.secondDayPickupCommonReady, game.deaths]).toEqual([true, undefined, 1])
})

test('the lift has no fourth floor, and her notebook and the plates are enough to find the way', async () => {
  const she = await summoned()
  // Neither 4 nor 6 occurs in the new row 1758392, and 0 and an empty entry are no floors either,
  // so she stays at the buttons.
  await walk(she, [...TO_THE_BUTTONS, ...['4', '6', '0', ''].flatMap(toFloor), '打开备忘录'])
  // The two rows are read by position: the fourth old floor, 4, stands over 8, which is why she
  // goes to 8 next.
  expect((await she.text()).replace(/\n/g, '')).toContain('408原本的电梯楼层1234567现在的电梯楼层1758392')
  await walk(she, ['返回输入楼层', ...toFloor('8'), '进入一间宿舍'])
  // A missing 804 would give -1 + 1 = 0, so this also proves that the plate is shown.
  expect((await she.text()).split('\n').indexOf('804') + 1).toBe(8)
})

// Each list sits in an array of its own because test.each spreads a row into arguments. Otherwise
// the test would get only the first step.
test.each([[SECOND_PICKUP], [THE_LONG_WAY]])('a reload at every step changes nothing (way %#)', (steps) =>
  expectReloadsToChangeNothing(summoned, steps),
)
