/** 19:57: somebody has seen 林晴 outside. It is the truth, and it is used as a lie. */
import type { CountPoint, Counts } from './vote-board.script'

export type CounterScript = 'opening' | 'accuse' | 'defend' | 'photo' | 'last'

export type Blow = 'first' | 'second' | 'third'

export interface CounterattackRecord {
  phase: 'waiting' | 'chat' | 'vote' | 'choice' | 'collapse' | 'narration' | 'prompt' | 'reasoning' | 'done'
  script: CounterScript
  index: number
  remaining: number
  /** The votes that each blow has moved, and those that left her in the end. */
  effects: Partial<Record<Blow | 'final', Counts>>
  /** The counts of the whole day, and those with which the counterattack began. */
  history: CountPoint[]
  before: Counts
  choice: number | null
  narrationIndex: number
  collapseFrom?: Counts
  withdrawn?: number
}

declare module '../../phone/records' {
  interface Story {
    dayFourCounterattack?: CounterattackRecord
  }
}
