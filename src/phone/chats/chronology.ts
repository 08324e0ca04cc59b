/** When messages were written: how that is said, where a chat has paused, and which chat has spoken last. */
import { twoDigits } from '../../runtime/numbers'
import { DAY_ZERO_DATE, dayLabel } from '../dates'
import { phone } from '../session'
import { type ContactRecord, lastMessage, type MessageRecord } from './records'

const MINUTE_MS = 60_000
const LONGEST_PAUSE_MS = 5 * MINUTE_MS
const QUARTERS_OF_THE_DAY = ['凌晨', '上午', '下午', '晚上']

interface Stamp {
  date: string
  /** Since midnight. */
  minutes: number
}

/** "昨天 晚上9:05". Empty for a time that holds no clock. */
export function messageTimeLabel({ gameDate = phone.system.date, time }: Pick<MessageRecord, 'gameDate' | 'time'>) {
  const minutes = minutesIn(time)
  return minutes === undefined ? '' : labelOf({ date: gameDate, minutes })
}

/** What stands above the first message of a chat, and above one that follows a pause or a step back in time. */
export function dividerAbove(rows: readonly MessageRecord[], index: number): string | undefined {
  const stamp = stampOf(rows, index)
  if (!stamp || rows[index]?.timeLabel) return rows[index]?.timeLabel
  const before = neighbourOf(rows, index, -1)
  if (before === undefined) return labelOf(stamp)
  const pause = millisecondsOf(stamp) - millisecondsOf(stampOf(rows, before) ?? stamp)
  return pause < 0 || pause > LONGEST_PAUSE_MS ? labelOf(stamp) : undefined
}

/** The place of the message before or after a row. Stored dividers are no messages. */
export function neighbourOf(rows: readonly MessageRecord[], index: number, step: 1 | -1): number | undefined {
  for (let at = index + step; rows[at]; at += step) if (rows[at]?.type !== 'time') return at
}

/** The system's own account first, then those that she has pinned, then the chat that has spoken last. */
export function chronologicalContacts(contacts: ContactRecord[]): ContactRecord[] {
  const ranked = contacts.map((contact) => {
    const latest = lastMessage(contact.id)
    const stamp = { date: latest?.gameDate ?? DAY_ZERO_DATE, minutes: minutesIn(latest?.time || contact.time) ?? 0 }
    return {
      contact,
      rank: contact.systemAccount ? 2 : Number(!!contact.pinned),
      // A chat in which nothing has ever been said stands last.
      at: latest || contact.time ? millisecondsOf(stamp) : 0,
      order: latest?.messageOrder ?? 0,
    }
  })
  return ranked.sort((a, b) => b.rank - a.rank || b.at - a.at || b.order - a.order).map(({ contact }) => contact)
}

/** A row without a clock borrows that of the nearest earlier one. */
function stampOf(rows: readonly MessageRecord[], index: number): Stamp | undefined {
  const date = rows[index]?.gameDate ?? phone.system.date
  for (let at = index; at >= 0; at--) {
    const row = rows[at]
    const minutes = minutesIn(row?.time || (row?.type === 'time' ? row.text : ''))
    if (minutes !== undefined) return { date, minutes }
  }
}

function minutesIn(text: string): number | undefined {
  const clock = /(\d{1,2}):(\d\d)/.exec(text)
  return clock ? Number(clock[1]) * 60 + Number(clock[2]) : undefined
}

const millisecondsOf = ({ date, minutes }: Stamp) => Date.parse(date) + minutes * MINUTE_MS

function labelOf({ date, minutes }: Stamp): string {
  const hour = Math.floor(minutes / 60)
  const quarter = QUARTERS_OF_THE_DAY[Math.min(3, Math.floor(hour / 6))]
  return `${dayLabel(date, phone.system.date)}${quarter}${hour % 12 || 12}:${twoDigits(minutes % 60)}`
}
