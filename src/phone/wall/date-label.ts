/** When something was written, as seen from today. */
import { DAY_ZERO_DATE, daysBetween } from '../dates'

export interface Moment {
  date?: string
  time?: string
}

const NEAR_DAYS = ['', '昨天 ', '前天 ']

export function wallDateLabel({ date = DAY_ZERO_DATE, time }: Moment, today: string): string {
  const clock = /\d{1,2}:\d\d/.exec(String(time))?.[0] ?? '00:00'
  const [year, month, day] = date.split('-').map(Number)
  if (!today.startsWith(`${year}-`)) return `${year}年${month}月${day}日 ${clock}`
  return `${NEAR_DAYS[daysBetween(date, today)] ?? `${month}月${day}日 `}${clock}`
}
