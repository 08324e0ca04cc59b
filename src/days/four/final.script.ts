/** 20:03 to 21:37: she pulls the chair away leg by leg, writes one name, and then it is simply night. */
import type { Declaration } from '../../dorm/report/record'
import type { Suspect } from '../../dorm/suspicion'
import type { Counts } from './vote-board.script'

// biome-ignore format: a list of names
export type FinalScript =
  | 'opening' | 'claim' | 'initial' | 'first' | 'excuse' | 'isolated' | 'faction' | 'second'
  | 'support' | 'three' | 'reported' | 'fixed' | 'identity' | 'deadline' | 'last'

export type Afterwards = 'a-unread' | 'huang-wait' | 'huang-chat' | 'farewell-wait' | 'farewell' | 'cg' | 'lin-wait'

export interface FinalRecord extends Declaration {
  phase: 'chat' | 'choice' | 'vote' | 'winner' | 'report' | 'confirm' | 'dead' | Afterwards | 'done'
  script: FinalScript
  index: number
  remaining: number
  decisions: Partial<Record<FinalScript, number>>
  /** The votes that each script has brought back to her. */
  effects: Partial<Record<FinalScript, Counts>>
  date: string
  cgIndex: number
  submittedAt: number | null
  target?: Suspect
  name?: string
  correct?: boolean
  winner?: 'me'
}

declare module '../../phone/records' {
  interface Story {
    dayFourFinal?: FinalRecord
  }
}
