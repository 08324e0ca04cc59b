/** When something was written, as seen from today. */
import { DAY_ZERO_DATE, dayLabel } from '../dates'

export interface Moment {
  date?: string
  time?: string
}

export function wallDateLabel({ date = DAY_ZERO_DATE, time }: Moment, today: string): string {
  return `${dayLabel(date, today)}${/\d{1,2}:\d\d/.exec(String(time))?.[0] ?? '00:00'}`
}
