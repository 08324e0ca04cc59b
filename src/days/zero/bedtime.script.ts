/** Room 408 after midnight: two made beds in the dark, two girls who do not say it. */
import { BEDROOM } from '../../dorm/night/night.script'
import { say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'

/**
 * BEDTIME has steps for dialogue, rest and sleep alone. The segment in bedtime.ts sits in
 * 'waiting' until goToBed enters 'dialogue', and is over once 'finished' is reached.
 */
export type BedtimePhase = 'waiting' | 'dialogue' | 'rest' | 'sleep' | 'finished'

export interface BedtimeRecord {
  phase: BedtimePhase
  line: number
  due?: number | null
  /**
   * Set once, as the notice is written; a value here keeps settle from writing it again.
   */
  waterNoticeAt?: number
  waterNoticeDeadline?: number
  /**
   * Whichever comes first, this moment or waterNoticeDeadline, sends her to bed.
   */
  waterPurchaseCgDue?: number
}

declare module '../../phone/records' {
  interface Story {
    dayZeroEnding?: BedtimeRecord
    firstMorningReady?: boolean
  }
}

export const NO_WATER = '水房没水了，没水的买点矿泉水吧'

const NOD = '你点了点头。'

/**
 * The rest step waits for her to choose, while sleep lasts five seconds and then gives the cue
 * that runs wakeUp.
 */
export const BEDTIME: Steps<BedtimePhase, 'morning'> = {
  dialogue: {
    picture: BEDROOM,
    rows: [
      speaks('linqing', '【玩家名字】，还不睡？'),
      speaks('me', '陈妍和周姐，真的不会回来了吗'),
      speaks('linqing', '至少今天不会'),
      NOD,
    ],
    next: 'rest',
  },
  rest: { picture: BEDROOM, prompt: NOD, choice: { options: [say('回床休息', { silent: true, next: 'sleep' })] } },
  sleep: { picture: BEDROOM, card: '第零日结束', lasts: 5000, cue: 'morning', next: 'finished' },
}
