/** What is kept of one day's walk to the lockers on the roof. */
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { amend } from '../../story/segment'

/** The phases of every day. Each day adds its own, before the lift and after the locker. */
export type SharedPhase =
  'notice' | 'elevator' | 'door' | 'opening' | 'counter' | 'input' | 'order' | 'success' | 'done' | 'failed'

export interface PickupRecord<Own extends string = string> {
  phase: SharedPhase | Own
  /** Finished, left out or failed. */
  done: boolean
  startedTime: string
  orderIds: string[]
  /** The digits on the keypad's display. */
  input: string
  dialogueIndex: number
  /** The code was right, and the parcels are in her backpack. */
  received?: true
  failed?: true
  /** When the lift reaches the seventh floor. */
  readyAt?: number
  due?: number | null
}

declare module '../../phone/records' {
  interface Story {
    /** She has confirmed a wrong code, on whichever day. */
    pickupCodeDeath?: true
  }
}

export const NEW_PICKUP: PickupRecord<never> = {
  phase: 'notice',
  done: false,
  startedTime: '16:00',
  orderIds: [],
  input: '',
  dialogueIndex: 0,
}

export function finishPickup(record: PickupRecord) {
  amend(record, { phase: 'done', done: true })
  turnTo(at('home'))
}

export function failPickup(record: PickupRecord) {
  amend(record, { phase: 'failed', done: true, failed: true })
  turnTo(at('home'))
}
