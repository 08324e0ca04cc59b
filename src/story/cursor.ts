/** Where a chat or a scene stands within its segment's record. Records name these fields each in their own way. */
import { now } from '../runtime/clock'
import { type Fields, isRecord } from '../runtime/json'

export interface FieldNames<Kept> {
  phase?: keyof Kept
  /**
   * The running script or step is the phase itself, unless this field is named. Then it runs in the phase `telling`,
   * a choice waits in the phase `asking`, and a `next` that is no script names the phase that follows.
   */
  script?: keyof Kept
  telling?: string
  asking?: string
  /** The phase in which she is asked for words of her own, when it is not `asking`. */
  writing?: string
  /** Keeps those words while she types them. */
  draft?: keyof Kept
  /** The next row. */
  step?: keyof Kept
  /** A wait is a moment on the clock, unless `remaining` is named: that runs down only while the story may go on. */
  due?: keyof Kept
  remaining?: keyof Kept
  /** Whether she has had the chat open since the script began. */
  read?: keyof Kept
  /** Which option she took at each choice. It is noted in every record that has this field. */
  decisions?: keyof Kept
  /** Written where it is named: the chat of the running script. */
  chat?: keyof Kept
  /** The step before the running one. Its last words stay above the answers of a step that only asks. */
  previous?: keyof Kept
}

/** The form of most records: `{ phase: 'chat' | 'choice', script, index, decisions }`. */
export const BY_SCRIPT = { script: 'script', step: 'index', telling: 'chat', asking: 'choice' } as const

/** The form of the later records whose phase says where they stand; and that of a scene among such phases. */
export const BY_PHASE = { step: 'index', remaining: 'remaining' } as const
export const BY_SCENE_PHASE = { ...BY_PHASE, step: 'cgIndex' } as const

export function cursorIn<Kept extends object, Name>(record: Kept, given: FieldNames<Kept> = {}) {
  const names = given as FieldNames<Fields>
  const { phase = 'phase', step = 'step', due = 'due', read = 'readStarted', decisions = 'decisions' } = names
  const { script, telling, asking = telling, writing = asking, draft, remaining, chat, previous } = names
  const fields = record as Fields
  const left = () => (remaining ? Number(fields[remaining] ?? 0) : Number(fields[due] ?? 0) - now())

  function set(field: string | undefined, value: unknown) {
    if (field) fields[field] = value
  }

  const wait = (ms: number) => (remaining ? set(remaining, ms) : set(due, now() + ms))

  function runningScript(): Name | undefined {
    if (!script) return fields[phase] as Name
    const runs = !telling || [telling, asking, writing].includes(fields[phase] as string)
    return runs ? (fields[script] as Name) : undefined
  }

  return {
    script: runningScript,
    phase: () => String(fields[phase]),
    previous: () => (previous ? (fields[previous] as Name) : undefined),
    step: () => Number(fields[step] ?? 0),
    isRead: () => fields[read] === true,
    isWaitSet: () => typeof fields[remaining ?? due] === 'number' && fields[remaining ?? due] !== 0,
    setStep: (index: number) => set(step, index),
    setRead: (value: boolean) => set(read, value),
    setChat: (id: string) => set(chat, id),
    /** To the first row of a script. */
    enter(next: Name) {
      set(previous, fields[script ?? phase])
      set(script ?? phase, next)
      if (telling) set(phase, telling)
      set(step, 0)
      set(remaining ?? due, remaining ? 0 : null)
    },
    /** To a phase in which none of the scripts runs. */
    leave(next: Name) {
      set(phase, next)
      if (!script) set(step, 0)
      set(remaining ?? due, remaining ? 0 : null)
    },
    markAsAsking: () => asking && set(phase, asking),
    markAsWriting: () => writing && set(phase, writing),
    draft: () => (draft ? String(fields[draft] ?? '') : ''),
    setDraft: (text: string) => set(draft, text),
    noteDecision(key: string, option: number | string) {
      const taken = fields[decisions]
      if (isRecord(taken)) taken[key] = option
    },
    left,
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

/** For a wait outside chats and scenes: lets time pass, and tells whether it is over. */
export function runsOut(wait: { remaining: number }, elapsed: number): boolean {
  wait.remaining = Math.max(0, wait.remaining - elapsed)
  return wait.remaining === 0
}
