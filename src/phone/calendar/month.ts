/** Months as the calendar pages through them, "2045-09". All is reckoned in UTC, like the story's dates. */
import { addDays, dayNumber, daysBetween } from '../dates'

export const monthOf = (date: string) => date.slice(0, 7)

export function shiftMonth(month: string, by: number): string {
  const first = new Date(`${month}-01`)
  first.setUTCMonth(first.getUTCMonth() + by)
  return monthOf(first.toISOString())
}

export function daysOf(month: string): string[] {
  const first = `${month}-01`
  return Array.from({ length: daysBetween(first, `${shiftMonth(month, 1)}-01`) }, (_, day) => addDays(first, day))
}

/** Sunday is 0. */
export const weekdayOf = (date: string) => new Date(date).getUTCDay()

/** "2045年9月" */
export const monthLabel = (month: string) => `${month.slice(0, 4)}年${Number(month.slice(5))}月`

/** The day of the new rules: a Chinese numeral up to ten, digits beyond. */
export const dayNumeral = (date: string) => '零一二三四五六七八九十'[dayNumber(date)] ?? String(dayNumber(date))
