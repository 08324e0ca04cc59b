/** The taxi to 东川中心: booking, the ride of 22 seconds, and what 林晴 writes meanwhile. */
import { contactOf, lastMessage } from '../../../phone/chats/records'
import { balance } from '../../../phone/money'
import { isOpen, openChat } from '../../../phone/navigation'
import { persist, redraw } from '../../../phone/session'
import { toast } from '../../../phone/toast'
import { chatNotice } from '../../../story/chat/chat-notice'
import { writeLine } from '../../../story/chat/lines'
import { pacedChat } from '../../../story/chat/paced-chat'
import { amend } from '../../../story/segment'
import { setClock } from '../../../story/time'
import { ON_THE_WAY, type RidePhase } from './chats.script'
import { payWithHelp } from './mother'
import { closer } from './records'

/**
 * Fares are in whole units, unlike the wallet's hundredths, hence the factor of 100 wherever they
 * meet a balance or a payment.
 */
export const taxiCars = [
  { id: 'express', name: '舒适型', detail: '宽敞安静 · 4座', fare: 32 },
  { id: 'comfort', name: '无人驾驶', detail: '智能出行 · 4座', fare: 45 },
  { id: 'business', name: '商务型', detail: '舒适空间 · 6座', fare: 68 },
] as const

export type TaxiCar = (typeof taxiCars)[number]

export interface TaxiRecord {
  phase: 'booking' | 'riding' | 'arrived'
  /**
   * The text as typed, kept apart from `destination` so that typing alone doesn't bring up the
   * cars.
   */
  query: string
  /** Empty until she has taken the suggestion. */
  destination: string
  car: TaxiCar['id']
  /**
   * Milliseconds of the ride, at most `TRIP.ms`; clock, distance and map are derived from it.
   */
  elapsed: number
  shared: boolean
  /**
   * Set once 林晴 has asked about the ride; sharing after that earns no affection.
   */
  asked: boolean
  /**
   * This and the next two fields are where `onTheWay` keeps its place in the chat.
   */
  replyPhase: RidePhase | null
  replyIndex?: number
  messageRemaining?: number
  fare?: number
  paid?: true
  proactiveShareAffectionGranted?: true
  arrivalScene?: 'playing' | 'done'
  arrivalIndex?: number
}

declare module '../record' {
  interface HospitalPhoneRecord {
    taxiUnlocked?: true
    taxi?: TaxiRecord
  }
}

/**
 * These figures hang together: 22 seconds make the 22 minutes from 16:32 to 16:54, and half a
 * kilometre a second uses up the 11 km. `taxiClock` has the start written in as well, so change
 * them as one.
 */
export const TRIP = {
  from: '东川大学南门',
  to: '东川中心北区A口',
  km: 11,
  plate: '东A·D6279',
  leaves: '16:32',
  arrives: '16:54',
  ms: 22_000,
}

const LINQING_ASKS_AFTER_MS = 6000

export const carOf = ({ car }: TaxiRecord): TaxiCar => taxiCars.find(({ id }) => id === car) ?? taxiCars[0]

/**
 * Rounded down to whole seconds, so clock and distance move in steps rather than with each beat.
 */
const secondsOf = ({ elapsed }: TaxiRecord) => Math.floor(elapsed / 1000)

/** A second of the ride is a minute of the story, and half a kilometre. */
const taxiClock = (taxi: TaxiRecord) => `16:${32 + secondsOf(taxi)}`
/**
 * At 9500 ms, 9 seconds count: 11 - 4.5 leaves '6.5 km', and the clock shows 16:41.
 */
export const distanceLeft = (taxi: TaxiRecord) => `${(TRIP.km - secondsOf(taxi) / 2).toFixed(1)} km`

export const onTheWay = pacedChat<TaxiRecord, RidePhase>({
  prefix: 'taxi',
  chat: 'linqing',
  scripts: ON_THE_WAY,
  fields: { phase: 'replyPhase', step: 'replyIndex', remaining: 'messageRemaining' },
})

export function taxiBoard(taxi: TaxiRecord) {
  const { fare } = carOf(taxi)
  // Being short of money stops her only if some car is within reach. With 4000 the fare of 68 is
  // refused, because 32 would do; with 3000 none fits, so the ride goes ahead through
  // `payWithHelp`.
  const canTakeAnother = taxiCars.some((car) => car.fare * 100 <= balance())
  if (taxi.phase !== 'booking') return
  if (balance() < fare * 100 && canTakeAnother) return toast('小金库余额不足')
  setClock(TRIP.leaves)
  payWithHelp(fare * 100)
  // The fare is copied onto the record, and the wallet lists the ride from that copy.
  amend(taxi, { phase: 'riding', elapsed: 0, fare, paid: true })
}

export function taxiShare(taxi: TaxiRecord) {
  // Sharing works once, and only during the ride, even if it is called again.
  if (taxi.shared || taxi.phase !== 'riding') return
  if (!taxi.asked) {
    // The 10 points are for sharing unasked.
    closer(10)()
    taxi.proactiveShareAffectionGranted = true
  }
  taxi.shared = true
  openChat('linqing')
  const text = `行程分享：${TRIP.from} → ${TRIP.to} · ${TRIP.plate}`
  writeLine('linqing', { id: 'taxi-player-share', who: 'me', type: 'trip', text })
  onTheWay.start(taxi, 'shared')
}

/** 林晴 has more to write, or waits for an answer. Her last line is read before she has done. */
function isTalking({ replyPhase, replyIndex = 0 }: TaxiRecord): boolean {
  // A script with a `next` or a choice counts as talk throughout. Otherwise it lasts until the
  // index has passed the number of rows: with 3 rows, index 3 still counts and 4 doesn't.
  const script = replyPhase && ON_THE_WAY[replyPhase]
  return !!script && (!!script.next || !!script.choice || replyIndex <= (script.rows?.length ?? 0))
}

/** The car waits while she talks with 林晴. */
export function drive(taxi: TaxiRecord, elapsed: number) {
  if (taxi.phase !== 'riding' || (isOpen('chat', 'linqing') && isTalking(taxi))) return
  const before = secondsOf(taxi)
  // The cap makes the last step land exactly on `TRIP.ms`, which the test for arrival below
  // depends on.
  taxi.elapsed = Math.min(TRIP.ms, taxi.elapsed + elapsed)
  // Within the same second only the screen is refreshed: from 5400 to 5700 ms the map moves on,
  // but the clock isn't set and nothing is stored.
  if (secondsOf(taxi) === before) return redraw()
  setClock(taxiClock(taxi))
  if (taxi.elapsed === TRIP.ms) {
    // Clearing `replyPhase` breaks off the chat of the ride, and `arrivalScene` hands over to the
    // arrival.
    amend(taxi, { phase: 'arrived', replyPhase: null, arrivalScene: 'playing' })
  } else if (taxi.elapsed >= LINQING_ASKS_AFTER_MS && !taxi.shared && !taxi.asked) {
    // Marked before the chat starts, so she asks once.
    taxi.asked = true
    onTheWay.start(taxi, 'choice-wait')
  }
  persist()
}

export function rideNotice({ phase }: TaxiRecord) {
  // The notice stands for the latest message and goes once the chat is read or the taxi has
  // arrived.
  const id = phase !== 'arrived' && contactOf('linqing')?.unread ? lastMessage('linqing')?.id : undefined
  return id ? chatNotice('linqing', { id, time: contactOf('linqing')?.time }) : undefined
}
