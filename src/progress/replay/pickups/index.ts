/** Follows a pickup from its entry: notes all that she does in it, and offers to do for her what she did before. */
import { acted } from '../../../dorm/pickup/pickup'
import type { PickupRecord } from '../../../dorm/pickup/record'
import { director } from '../../../phone/director'
import { route } from '../../../phone/navigation'
import { state } from '../../../phone/session'
import { toast } from '../../../phone/toast'
import { answered } from '../../../story/choices'
import { amend, rule } from '../../../story/segment'
import type { ReplayTexts } from '../card'
import { giveTheAnswer, patiently, readTheStep } from '../moves'
import { offerToSkip } from '../replay'
import { keepThePlan, learnFromStoredGames, type PickupReplayStep, stepsAhead } from './plans'
import { isTyped, PICKUPS, type PickupDay, TYPED } from './table'

const textsOf = ({ leavesHerAt }: PickupDay): ReplayTexts => ({
  offer: {
    heading: '这段取件剧情已经完成过，是否跳过？',
    description: leavesHerAt
      ? '跳过取件过程，停在取件记录页面，由你决定是否发到群里。'
      : '按上次的选择完成取件，停留在返回宿舍后的原页面。',
    skip: '跳过取件',
    decline: '重新体验',
  },
  running: { heading: '正在跳过已完成的取件剧情', description: '正在恢复上次的选择……', bar: '取件跳过进度' },
})

type Input = Pick<PickupReplayStep, 'kind' | 'value'>

interface Trip {
  pickup: PickupDay
  record: PickupRecord & Partial<Record<(typeof TYPED)[keyof typeof TYPED], string>>
  steps: PickupReplayStep[]
  /** Where the record stood when it was last looked at, and what she has done since. */
  phase: string
  input?: Input
  isAsked?: boolean
}

let trip: Trip | undefined

export const pickupReplay = rule({
  setUp() {
    learnFromStoredGames()
    acted.listen((action) => {
      if (!trip) return
      trip.input = isTyped(action)
        ? { kind: action, value: trip.record[TYPED[action]]?.trim() }
        : { kind: 'action', value: action }
    })
    answered.listen((id) => {
      if (trip) trip.input = { kind: trip.phase === 'd4-scarf-choice' ? 'scarf' : 'action', value: String(id) }
    })
  },
  settle() {
    if (trip?.record !== trip?.pickup.recordIn(state)) trip = undefined
    trip ??= tripFromAnEntry()
    if (!trip) return
    noteTheStep(trip)
    trip.isAsked ||= ask(trip)
    if (trip.phase !== trip.pickup.end && !trip.record.done) return
    keepThePlan(trip.pickup, trip.record, trip.steps)
    trip = undefined
  },
})

function tripFromAnEntry(): Trip | undefined {
  for (const pickup of PICKUPS) {
    const record = pickup.recordIn(state)
    if (record && !record.done && pickup.entries.includes(record.phase)) {
      return { pickup, record, steps: [], phase: record.phase }
    }
  }
}

/** A phase that has ended without an answer or an action was either read to its end, or ended by itself. */
function noteTheStep(trip: Trip) {
  const { pickup, record, steps, phase } = trip
  const wasRead = record.phase !== phase && pickup.walk.step(record, phase)?.rows.length
  const input = trip.input ?? (wasRead ? { kind: 'dialogue' } : undefined)
  if (input) steps.push({ phase, ...input, after: record.phase })
  trip.phase = record.phase
  trip.input = undefined
}

/** False while the question has to wait. */
function ask(trip: Trip): boolean {
  const { pickup, record } = trip
  const steps = stepsAhead(pickup, record)
  if (!steps) return true
  const hasArrived = () => record.phase === (pickup.leavesHerAt ?? pickup.end)
  return offerToSkip({
    texts: textsOf(pickup),
    steps: () => [...steps.map((step) => () => patiently(record, () => attempt(trip, step))), hasArrived],
    lost: () => toast('取件记录不匹配，已恢复正常体验'),
  })
}

/** It fails while the lift is on its way, the door is opening, or 林晴 is still writing. */
function attempt(trip: Trip, { phase, after, ...input }: PickupReplayStep): boolean {
  if (trip.record.phase !== phase) return false
  give(trip, input)
  if (trip.record.phase !== phase || after === phase) return true
  // What was refused is no part of the new recording.
  trip.input = undefined
  return false
}

function give({ pickup: { walk }, record }: Trip, { kind, value = '' }: Input) {
  if (kind === 'dialogue') return readTheStep(walk, record)
  if (isTyped(kind)) {
    amend(record, { [TYPED[kind]]: value })
    return walk.act(record, kind)
  }
  const inTheChat = director.composer(route().active ?? '')?.answers ?? []
  if (!giveTheAnswer([...walk.answers(record), ...inTheChat], value)) walk.act(record, value)
}
