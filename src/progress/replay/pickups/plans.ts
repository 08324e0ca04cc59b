/** All that she did on a pickup from which she came home: kept in its record, in its run, and beyond all games. */
import { HER_ROOM } from '../../../days/two/lift.script'
import { parcelsDue } from '../../../dorm/pickup/locker'
import type { PickupRecord } from '../../../dorm/pickup/record'
import { deliveryCodeForDate } from '../../../dorm/supplies/parcels'
import { addDays, DAY_ZERO_DATE } from '../../../phone/dates'
import { persist } from '../../../phone/session'
import { isRecord, listOf } from '../../../runtime/json'
import { addLatecomer } from '../../catch-up'
import { replayHistory } from '../replay'
import { noteInThisRun, notesOfThisRun } from '../runs'
import { isTyped, PICKUPS, type PickupDay } from './table'

const KINDS = ['action', 'dialogue', 'code', 'floor', 'room', 'scarf'] as const

export interface PickupReplayStep {
  phase: string
  kind: (typeof KINDS)[number]
  value?: string
  after: string
}

export interface PickupReplayPlan {
  version: 1
  day: number
  context: string
  steps: PickupReplayStep[]
  complete: true
}

declare module '../../../dorm/pickup/record' {
  interface PickupRecord<Own extends string = string> {
    pickupReplayTrace?: PickupReplayPlan
  }
}

const MOST_STEPS = 500

/** Older saves have a phase in which nothing happened between the last words and the end. */
const BEFORE_THE_END = ['d2-common', 'd3-done']

const contextOf = ({ companion, day }: PickupDay) => JSON.stringify({ companion, day })

const isStep = (step: unknown): step is PickupReplayStep =>
  isRecord(step) &&
  typeof step.phase === 'string' &&
  typeof step.after === 'string' &&
  KINDS.some((kind) => kind === step.kind) &&
  typeof step.value === (step.kind === 'dialogue' ? 'undefined' : 'string')

/** Three mistakes would cost her her life, and none can be taken back: a wrong code, a wrong door, a lie to 林晴. */
function isSafe(day: number, steps: PickupReplayStep[]): boolean {
  let floor: string | undefined
  return steps.every(({ phase, kind, value, after }) => {
    if (isTyped(kind) && after === phase) return false
    if (kind === 'floor') floor = value
    if (kind === 'code') return value === deliveryCodeForDate(addDays(DAY_ZERO_DATE, day))
    return kind === 'room' ? `${floor}0${value}` === HER_ROOM : value !== 'd2-solo-lie'
  })
}

function validPlan(plan: unknown): plan is PickupReplayPlan {
  if (!isRecord(plan) || plan.version !== 1 || plan.complete !== true || typeof plan.context !== 'string') return false
  const [pickup, { steps }] = [PICKUPS.find(({ day }) => day === plan.day), plan]
  if (!pickup || !Array.isArray(steps) || steps.length > MOST_STEPS || !steps.every(isStep)) return false
  return (
    pickup.entries.includes(steps[0]?.phase ?? '') &&
    [pickup.end, ...BEFORE_THE_END].includes(steps[steps.length - 1]?.after ?? '') &&
    steps.filter(({ kind }) => kind === 'code').length === 1 &&
    isSafe(pickup.day, steps)
  )
}

const plansIn = (list: unknown) => listOf(list).filter(validPlan)

/** The newest first. */
const store = replayHistory('pickup-replay-history', ({ version, plans }) => ({
  version,
  plans: version === 1 ? plansIn(plans) : [],
}))

/** Of those that would be offered at the same place, only the newest is ever used. */
function newestOf(plans: PickupReplayPlan[]): PickupReplayPlan[] {
  const placeOf = ({ day, context, steps }: PickupReplayPlan) => `${day} ${context} ${steps[0]?.phase}`
  return plans.filter((plan) => plans.find((other) => placeOf(other) === placeOf(plan)) === plan)
}

export function keepThePlan(pickup: PickupDay, record: PickupRecord, steps: PickupReplayStep[]) {
  const plan = { version: 1, day: pickup.day, context: contextOf(pickup), steps, complete: true }
  if (!validPlan(plan)) return
  record.pickupReplayTrace = plan
  store.write({ version: 1, plans: newestOf([plan, ...store.read().plans]) })
  noteInThisRun((notes) => ({
    pickupReplayHistories: [...plansIn(notes.pickupReplayHistories).filter(({ day }) => day !== plan.day), plan],
  }))
  persist()
}

/** Those of an earlier pickup of this day, from the phase at which this one stands. */
export function stepsAhead(pickup: PickupDay, { phase }: PickupRecord): PickupReplayStep[] | undefined {
  if (parcelsDue().length === 0) return without('当前没有待领取订单')
  const known = [...plansIn(notesOfThisRun().pickupReplayHistories), ...store.read().plans]
  const ofTheDay = known.filter(({ day }) => day === pickup.day)
  for (const { context, steps } of ofTheDay) {
    const from = steps.findIndex((step) => step.phase === phase)
    const to = steps.findIndex((step) => step.phase === pickup.leavesHerAt)
    if (context === contextOf(pickup) && from >= 0) return steps.slice(from, to < 0 ? undefined : to)
  }
  return without(ofTheDay.length > 0 ? '线路不匹配' : '没有完成记录')
}

function without(reason: string): undefined {
  console.debug(`[PickupReplay] ${reason}`)
}

/** Stored games that have come without this store carry their own recordings. */
export function learnFromStoredGames() {
  const found: PickupReplayPlan[] = []
  addLatecomer({
    isBehind: () => store.read().version !== 1,
    learnFrom: (game) => found.unshift(...plansIn(PICKUPS.map(({ recordIn }) => recordIn(game)?.pickupReplayTrace))),
    caughtUp: () => store.write({ version: 1, plans: newestOf(found.splice(0)) }),
  })
}
