/** The second afternoon, with 江晓 and without her: whom she can question, what they say, and what she notes of it. */
import { type FreeActionState, UNOPENED } from '../../dorm/free-action/records'

export interface SecondAfternoon extends FreeActionState {
  version: number
  /** The knitting, with which the day's record begins. */
  started: boolean
  /** Every outcome that she has come to. */
  effects: Partial<Record<string, true>>
}

export const SECOND_AFTERNOON: SecondAfternoon = { ...UNOPENED, version: 1, started: false, effects: {} }

declare module '../../phone/records' {
  interface Story {
    dayTwoFreeAction?: SecondAfternoon
    /** Whether she stood by 江晓 in the group, and whom that costs the night. */
    dayTwoPublicOutcome?: {
      date: string
      choice: 'd2publicHelp' | 'd2publicSilent'
      nightTarget: 'jiang' | 'me'
      applied: boolean
    }
  }
}
