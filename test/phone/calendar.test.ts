/*
 * Checks the month arithmetic by itself, then the calendar app, where today and the selected day
 * are marked separately.
 */
import { expect, test } from 'vitest'
import { dayNumeral, daysOf, shiftMonth, weekdayOf } from '../../src/phone/calendar/month'
import { atLeisure } from '../her-game'
import { openGame, type Player } from '../player'

// Covers a step over the year's end and a leap February. Weekdays count from Sunday as 0, so
// Friday, 1 September 2045, gives 5.
test.each([
  { from: '2045-10', by: -1, month: '2045-09', days: 30, firstWeekday: 5 },
  { from: '2045-12', by: 1, month: '2046-01', days: 31, firstWeekday: 1 },
  { from: '2048-03', by: -1, month: '2048-02', days: 29, firstWeekday: 6 },
])('$by from $from is $month, with $days days', ({ from, by, month, days, firstWeekday }) => {
  expect(shiftMonth(from, by)).toBe(month)
  expect(daysOf(month)).toHaveLength(days)
  expect(weekdayOf(`${month}-01`)).toBe(firstWeekday)
})

// Day zero is 7 September. The day before is held at zero, and after ten the numeral turns to
// digits.
test.each([
  ['2045-09-06', '零'],
  ['2045-09-17', '十'],
  ['2045-09-18', '11'],
])('%s is day %s of the new rules', (date, numeral) => {
  expect(dayNumeral(date)).toBe(numeral)
})

/**
 * Gives today's mark first, then the selection. A mark that is not on the page gives undefined.
 */
const marks = (she: Player) =>
  she.inPage(({ document }) =>
    ['[aria-current=date]', '[aria-pressed=true]'].map((mark) => document.querySelector(mark)?.textContent),
  )

test('the selection moves and stays through paging, while today keeps its mark', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('日历')
  expect(await she.text()).toContain('2045年9月7日新规实施第零日')
  await she.tap('2045年9月20日')
  expect(await marks(she)).toEqual(['7', '20'])
  await she.tap('下个月')
  expect(await she.text()).toMatch(/2045年10月\n.*2045年9月20日/s)
  await she.tap('今天')
  expect(await marks(she)).toEqual(['7', '7'])
})
