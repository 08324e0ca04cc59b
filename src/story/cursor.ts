/** Where a chat or a scene stands within its segment's record. Records name these fields each in their own way. */
import { now } from '../runtime/clock'
import type { Fields } from '../runtime/json'

export interface FieldNames<Record> {
  /** The running script or step. */
  phase?: keyof Record
  /** The next row. */
  step?: keyof Record
  /** A wait is a moment on the clock, unless `remaining` is named: that runs down only while the story may go on. */
  due?: keyof Record
  remaining?: keyof Record
  /** Whether she has had the chat open since the script began. */
  read?: keyof Record
}

export type Cursor<Phase> = ReturnType<typeof cursorIn<object, Phase>>

export function cursorIn<Record extends object, Phase>(record: Record, names: FieldNames<Record> = {}) {
  const { phase = 'phase', step = 'step', due = 'due', read = 'readStarted', remaining } = names as FieldNames<Fields>
  const fields = record as Fields
  const left = () => (remaining ? Number(fields[remaining] ?? 0) : Number(fields[due] ?? 0) - now())

  function wait(ms: number) {
    if (remaining) fields[remaining] = ms
    else fields[due] = now() + ms
  }

  return {
    phase: () => fields[phase] as Phase,
    step: () => Number(fields[step] ?? 0),
    isRead: () => fields[read] === true,
    isWaitSet: () => typeof fields[remaining ?? due] === 'number' && (!!remaining || fields[due] !== 0),
    setStep: (index: number) => Object.assign(fields, { [step]: index }),
    setRead: (value: boolean) => Object.assign(fields, { [read]: value }),
    enter: (next: Phase) => Object.assign(fields, { [phase]: next, [step]: 0, [remaining ?? due]: null }),
    wait,
    waitAtMost(ms: number) {
      if (left() > ms) wait(ms)
    },
    /** While something stands in the way: once it is gone, this much is still to wait. */
    holdBack(ms: number) {
      if (!remaining) wait(ms)
    },
    /** Lets time pass, and tells whether the wait is over. */
    runDown(elapsed: number): boolean {
      if (remaining) wait(Math.max(0, left() - elapsed))
      return left() <= 0
    },
  }
}
