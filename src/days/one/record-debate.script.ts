/** 16:26 in the help group: somebody fetched a parcel at 07:38 and is still here. Being clever among people unseen. */

export type DebateResult = 'quiet' | 'distance' | 'conflict'

type Argument = 'intro' | 'ask' | 'noMembers' | 'quietEnd' | 'members' | 'floor'
export type DebateScript = Argument | 'distance' | 'distanceEnd' | 'conflict' | 'challenge'

export interface RecordDebateRecord {
  phase: 'script' | 'choice' | 'done'
  script: DebateScript
  index: number
  due: number | null
  /** By script and row. */
  decisions: Record<string, number>
  date: string
  result?: DebateResult
  effectApplied?: boolean
}

declare module '../../phone/records' {
  interface Story {
    pickupRecordDiscussion?: RecordDebateRecord
  }
}
