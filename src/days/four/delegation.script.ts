/** Until 09:37: it has all gone too smoothly, and she will not hand her vote to anybody. */
import type { Steps } from '../../story/scene/steps'
import { ON_HER_BED } from './common'
import type { Delegations } from './votes/ledger'

export interface DelegationRecord extends Delegations {
  /**
   * 'ready' opens the app with her decision still to make; 'registered' is set by the button there
   * and ends the segment.
   */
  phase: 'waiting' | 'narration' | 'ready' | 'registered'
  remaining: number
  index: number
  /** Both from 21:00. */
  finalDelegate?: 'me'
  finalized?: boolean
}

declare module '../../phone/records' {
  interface Story {
    dayFourDelegation?: DelegationRecord
  }
}

/**
 * Makes 'delegation' a view that at() accepts, without a parameter.
 */
declare module '../../phone/routes' {
  interface Views {
    delegation: true
  }
}

/**
 * The last row does two things: next makes the record 'ready', and the cue unlocks the app.
 */
export const HER_UNEASE: Steps<DelegationRecord['phase'], 'resolves'> = {
  narration: {
    picture: { ...ON_HER_BED, alt: '坐在宿舍床上看着手机' },
    rows: [
      '太顺了。这个群从来没有这么快商量好过一件事。',
      '你往上翻了一遍。谁来收票，检举谁，谁先点头，一句接着一句，像对过词。',
      '九点整她写下谁的名字，没有人看得见。也可以不是许蓁蓁。',
      '你掀开被子。不能再这么坐着等了。',
    ],
    cue: 'resolves',
    next: 'ready',
  },
}

export const RESOLVE = {
  question: '把选择权交给别人？',
  answer: '这种情况下，和把自己的命交给别人有什么区别。',
  lead: '现在摆在你面前的只有一个选择——',
}
