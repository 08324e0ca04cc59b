/** The four walks to the lockers, as far as a replay has to know them. */
import { fourthWalk } from '../../../days/four/pickup'
import { firstWalk } from '../../../days/one/pickup'
import { thirdWalk } from '../../../days/three/pickup'
import { secondWalk } from '../../../days/two/pickup'
import type { Pickup } from '../../../dorm/pickup/pickup'
import type { PickupRecord } from '../../../dorm/pickup/record'
import type { GameState } from '../../../phone/records'

export interface PickupDay {
  day: number
  walk: Pickup<PickupRecord>
  recordIn(game: GameState): PickupRecord | undefined
  /** On the second day that is hers to choose. */
  companion?: 'alone' | 'linqing'
  /** The phases from which it is recorded and offered: its first, and those to which the map leads back. */
  entries: string[]
  end: string
  /** From this phase on she decides anew each time. */
  leavesHerAt?: string
}

const USUALLY = { entries: ['notice'], end: 'done' }

export const PICKUPS: PickupDay[] = [
  {
    ...USUALLY,
    day: 1,
    walk: firstWalk,
    recordIn: ({ story }) => story.afternoonPickup,
    companion: 'alone',
    leavesHerAt: 'record',
  },
  {
    ...USUALLY,
    day: 2,
    walk: secondWalk,
    recordIn: ({ story }) => story.dayTwoPickup,
    entries: ['notice', 'd2-choice'],
  },
  { ...USUALLY, day: 3, walk: thirdWalk, recordIn: ({ story }) => story.dayThreePickup, companion: 'linqing' },
  {
    ...USUALLY,
    day: 4,
    walk: fourthWalk,
    recordIn: ({ story }) => story.dayFourPickup,
    companion: 'linqing',
    end: 'd4-return',
  },
]

/** What she types, by the action that confirms it, and the field of the record that holds it until then. */
export const TYPED = { code: 'input', floor: 'floor', room: 'roomDigit' } as const

export const isTyped = (kind: string): kind is keyof typeof TYPED => Object.keys(TYPED).includes(kind)
