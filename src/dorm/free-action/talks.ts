/** The words in which the talks of an afternoon are written, beyond those of every chat. */
import { minutesOf, timeOf } from '../../phone/dates'
import { phone } from '../../phone/session'
import { pause, type Row, type Script, type Scripts } from '../../story/chat/rows'
import type { FreeActionRun } from './records'

export type Talks<Name extends string> = Scripts<FreeActionRun, Name, 'complete'>

const READS_MS = { theirs: 2000, herOwn: 1000 }

/** The last script of a talk. The action is over once she has read it; without rows, her answer was its last word. */
export function ending<Result extends string>(
  result: Result,
  rows: Row[] = [],
): Script<FreeActionRun, never, 'complete'> {
  const end = { cue: 'complete', value: result } as const
  const last = rows[rows.length - 1]
  if (!last) return { ...end, lead: READS_MS.herOwn, untilRead: READS_MS.herOwn }
  if (last.who === 'me') return { ...end, rows, untilRead: READS_MS.herOwn }
  return { ...end, rows: [...rows, pause(READS_MS.theirs)], untilRead: READS_MS.theirs }
}

/** A script's clock: for each row, and for her answer after them, the minutes since the action began. */
export const minutesIn =
  (...offsets: number[]) =>
  (row: number, { chatClockBase }: FreeActionRun) =>
    timeOf(Math.max(chatClockBase + (offsets[row] ?? 0), minutesOf(phone.system.time)))
