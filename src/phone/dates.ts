/** Dates as the records hold them, "2045-09-07", and times such as "20:41". */
import { twoDigits } from '../runtime/numbers'

export const DAY_ZERO_DATE = '2045-09-07'

const DAY_MS = 86_400_000

export const daysBetween = (from: string, to: string) => Math.round((Date.parse(to) - Date.parse(from)) / DAY_MS)

export const addDays = (date: string, days: number) =>
  new Date(Date.parse(date) + days * DAY_MS).toISOString().slice(0, 10)

/** The day of the new rules that a date falls on. */
export const dayNumber = (date: string) => Math.max(0, daysBetween(DAY_ZERO_DATE, date))

const NEAR_DAYS = ['', '昨天 ', '前天 ']

/** "9月7日" */
export const monthAndDay = (date: string) => `${Number(date.slice(5, 7))}月${Number(date.slice(8, 10))}日`

/** "2045年9月7日" */
export const fullDate = (date: string) => `${date.slice(0, 4)}年${monthAndDay(date)}`

/** What goes before a time to say on which day it was, as seen from today. */
export function dayLabel(date: string, today: string): string {
  if (!today.startsWith(date.slice(0, 5))) return `${fullDate(date)} `
  return NEAR_DAYS[daysBetween(date, today)] ?? `${monthAndDay(date)} `
}

/** Since midnight. */
export const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3))

export const timeOf = (minutes: number) => `${twoDigits((minutes / 60) % 24)}:${twoDigits(minutes % 60)}`

export const addMinutes = (time: string, minutes: number) => timeOf(minutesOf(time) + minutes)

export const isDaylight = (time: string) => time >= '06:00' && time < '18:00'
