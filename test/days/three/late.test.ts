/*
 * Plays the third day from her plan to the letter after midnight, and tries the places where that
 * road could go on too early or lose something. Each test takes its own game from the shared
 * starting point, bends its records where the case needs it, walks on, and then reads the screen
 * and the stored state. Reloads and long waits stand between the steps to show what may move
 * without her and what may not.
 */
import { expect, test } from 'vitest'
import { continueWith, goHome, reloadAndContinue, stateOf } from '../../her-game'
import { walk } from '../../walk'
import { TO_THE_COUNTER, typing } from '../pickups'
import { PROBE, THIRD_PICKUP, TO_HER_WISH, TO_THE_LETTER } from './plan-to-letter'
import { withAPlan } from './starting-points'

test('the letter comes once, after midnight, and the night is not taken for a morning', async () => {
  const she = await withAPlan()
  await continueWith(she, ({ game, story, messages }) => {
    // Begins at 100, so the 120 expected at the end shows a gain of exactly 20.
    game.trust.linqing = 100
    // She has left 周茉's thanks of the morning after their first line.
    messages.zhoumo?.splice(messages.zhoumo.findIndex(({ id }) => id === 'day3-zhou-1'))
    Object.assign(story.dayThreeZhou ?? {}, { phase: 'chat', index: 1 })
  })
  await walk(she, TO_THE_LETTER)
  await she.press('Escape')
  // The s flag lets the dots run across line breaks, so the three passages must stand in this
  // order, however far apart.
  expect(await she.text()).toMatch(/亲爱的小满：.*不在学校了。.*小满，看完别回我/s)
  const { game, story, messages } = await stateOf(she)
  // Here the dot stops at line breaks, so the pattern asks for exactly 24 lines, the last ending
  // in 。）.
  expect(messages.zhoumo?.filter(({ type }) => type === 'text').pop()).toMatchObject({
    id: 'day3-zhou-last-letter',
    text: expect.stringMatching(/^(.*\n){23}.*。）$/),
    gameDate: '2045-09-11',
    time: '01:03',
  })
  expect(messages.zhoumo?.map(({ id }) => id)).not.toContain('day3-zhou-1')
  expect(game).toMatchObject({ day: 4, trust: { linqing: 120 } })
  // The day already counts as 4 after midnight, but the fourth morning must not be marked as
  // survived yet.
  expect(game.survivalDays?.[4]).toBeUndefined()
  expect(story).toMatchObject({
    dayThreeEvening: { affectionReached: true, decisions: { wish: 'meal', plan: 'together', kind: 'joke' } },
    dayThreeReport: { groupResult: { target: 'jiangning' } },
    dayThreeLastLetter: { phase: 'reading' },
  })
})

test('the probe stands still while she is away, and a wrong code begins no evening', async () => {
  const she = await withAPlan()
  await walk(she, ['想核对一些事情', goHome])
  // A whole minute on the home screen must not carry the probe past its first line, index 0.
  await she.wait(60_000)
  expect((await stateOf(she)).story.dayThreeReasoningProbe).toMatchObject({ script: 'jiang', index: 0 })
  await reloadAndContinue(she)
  // The same way as in THIRD_PICKUP, except that 1365 is typed in place of 4132.
  await walk(she, [...PROBE, '立即前往取件', ...TO_THE_COUNTER, ...typing('1365')])
  await she.wait(10_000)
  expect((await stateOf(she)).story.dayThreeEvening).toBeUndefined()
})

test('with nothing in the lockers, the way back to the second night stands whenever she returns', async () => {
  const she = await withAPlan()
  await continueWith(she, ({ orders }) => orders.splice(0))
  await walk(she, [...PROBE, { until: '未找到待取订单' }])
  await she.press('Escape')
  await she.wait(10_000)
  expect(await she.text()).toContain('未找到待取订单')
  await reloadAndContinue(she)
  await she.tap('前往再一次抉择')
  expect(await she.text()).toContain('再一次抉择')
  await walk(she, ['返回主页', '继续上次游戏'])
  expect(await she.text()).toContain('未找到待取订单')
  expect((await stateOf(she)).story.dayThreeEvening).toBeUndefined()
})

test('her own wish outlives a reload half typed, and is sent as she wrote it', async () => {
  // Markup, a bracketed placeholder and $&, which a string replacement would expand to the matched
  // text, come through unchanged only if the wish is handled as plain text.
  const wish = '<b>回家</b>。找【玩家名字】$&'
  const she = await withAPlan()
  await walk(she, [
    ...PROBE,
    ...THIRD_PICKUP,
    ...TO_HER_WISH,
    '自己输入想做的事',
    { field: '想做的事', text: ' ' },
    '发送',
  ])
  await she.type('想做的事', ` ${wish} `)
  await reloadAndContinue(she)
  // The blank message sent before has decided nothing, and neither has the text that was only
  // typed.
  expect((await stateOf(she)).story.dayThreeEvening?.decisions).toEqual({})
  // Nothing is typed again here, so what is sent can only be the draft kept over the reload,
  // without the spaces around it.
  await walk(she, ['自己输入想做的事', '发送'])
  expect(await she.text()).toContain(wish)
  await she.press('Escape')
  expect(await she.text()).toContain(wish)
  expect((await stateOf(she)).story.dayThreeEvening).toMatchObject({ customWish: wish, decisions: { wish: 'custom' } })
})
