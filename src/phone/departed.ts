/** Who has left the school, as far as this phone knows. The dormitory writes the ledger; everybody may read it. */
import { type PersonId, personOf } from '../cast/people'
import { phone } from './session'

export type DepartureCause =
  | 'day0-rule'
  | 'departed-reply'
  | 'day1-rule'
  | 'evening-anomaly'
  | 'group-suspicion'
  | 'personal-report-error'
  | 'night-death'
  | 'day2-evening'
  | 'day2-after-vote'
  | 'day3-morning'
  | 'day3-anonymous-review'
  | 'day4-night-death'
  | 'day4-final-report'

export interface DepartureRecord {
  date: string
  cause: DepartureCause
  status?: '已离校'
  /** For each group whose list no longer has the name, the id of the line that told of it. */
  groupSync?: Partial<Record<string, string>>
  /** The campus counts one student fewer for it. */
  populationApplied?: true
}

export interface CampusPopulation {
  scope: string
  alive: number
  /** How the identities were dealt; these three never change. */
  ordinary: number
  council: number
  special: number
  progressVersion: number
}

declare module './records' {
  interface Game {
    /** The player stands in it too, as "me", once the group has voted her out. */
    departedNpcs?: Partial<Record<string, DepartureRecord>>
    campusPopulation?: CampusPopulation
  }
}

export const departedPeople = (): PersonId[] =>
  Object.keys(phone.game.departedNpcs ?? {}).flatMap((key) => personOf(key) ?? [])

export const hasDeparted = (who: PersonId | 'me'): boolean => phone.game.departedNpcs?.[who] !== undefined
