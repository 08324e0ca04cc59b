/** The record of the last sleep. Its ending is what the second phone wakes up to. */

export type LastEnding = '019' | '020' | '021' | '022' | '023'

/** Made once, from 林晴's trust at that moment. */
export interface EndingDecision {
  affection: number
  endingId: LastEnding
}

export type DreamPhase =
  | 'bed'
  | 'sleep-wait'
  | 'notice'
  | 'reading'
  | 'cg'
  | 'choice'
  | 'sleep-choice'
  | 'white-wait'
  | 'white-fade'
  | 'blur'
  | 'recall-shake'
  | 'end-black'
  | 'stay-message'
  | 'hidden-ending'
  | 'done'

type Following = 'awake' | 'rise' | 'corridor' | 'road' | 'bench' | 'concern' | 'walk' | 'worried' | 'confession'
type Staying = 'invited' | 'promise-choice' | 'wind' | 'promise' | 'gate' | 'later' | 'love' | 'forgotten'
type Leaving = 'invitation' | `${'low' | 'high'}-${'choice' | 'hand' | 'gate'}`
type Parting = 'refusal' | 'why' | 'trapped' | 'promise'
type Waking = 'light' | 'wake' | 'nurse' | 'nurse-question' | 'ask-lin' | 'cause' | 'door' | 'visit'
type News = 'zhou-question' | 'zhoumo' | 'yelin' | 'linqing' | 'recall' | 'sleep-low-followup'
type Visiting = 'location' | 'rise' | 'visit-choice' | 'nurse' | 'wheelchair' | 'door' | 'bed' | 'bed-choice' | 'touch'

/** Where a scene may lead: to another, or to a phase in which none runs. */
export type DreamKey =
  | 'bedtime'
  | 'goodnight'
  | `follow-${Following | 'stay-choice'}`
  | `stay-${Staying}`
  | `leave-${Leaving}`
  | `reunion-${Parting | Visiting}`
  | `together-${'hand' | 'call-choice' | 'awake'}`
  | Waking
  | News
  | DreamPhase

export interface DreamEndingRecord {
  phase: DreamPhase
  /** The day on which she went to bed. */
  date: string
  remaining: number
  script: DreamKey | null
  previous?: DreamKey | null
  /** The answer that led to this scene, which she says first. */
  reply?: string | null
  cgIndex: number
  /** For each choice the option's number; under `sleep`, "continue" or "follow". */
  decisions: Partial<Record<string, number | string>>
  /** The ward's monitor can be heard. */
  monitor: boolean
  endingId?: LastEnding
  sleepDecision?: EndingDecision
  stayAffection?: number
  stayDecision?: EndingDecision
  leaveDecision?: EndingDecision
  blurNext?: 'white-wait'
  stayMessage?: { elapsed: number; sent: boolean; due: number }
}

declare module '../../../phone/records' {
  interface Story {
    dayFourSleep?: DreamEndingRecord
  }
}
