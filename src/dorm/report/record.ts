/** What is kept of a night's report, and the table with which a day asks for one. */

import { state } from '../../phone/session'
import type { Checkpoint } from '../../story/checkpoints'
import type { Suspect } from '../suspicion'

/** A name on its way from her hand to the school. */
export interface Declaration {
  draft: string
  confirmName?: string
}

export interface ReportRound extends Declaration {
  /** Absent on the first night. */
  day?: number
  phase: 'home-wait' | 'open' | 'confirm' | 'submitted' | 'result' | 'dead'
  date: string
  homeReadyAt: number
  startedAt?: number
  /** Until she has submitted, the end of her five minutes; then the moment of the results. */
  deadline: number | null
  name: string | null
  submittedAt: number | null
  /** Nothing reads these two here. They belong to the form in which a report is stored. */
  remainingAtSubmit?: number
  resultPublished?: true
  publicationComplete?: true
  groupResult?: { target: Suspect; name: string } | null
  groupApplied?: true
  homeReturned?: true
  expired?: true
  failed?: true
}

export interface PersonalReport {
  target: Suspect
  name: string
  correct: boolean
  date: string
  status: 'pending' | 'settled'
  submittedAt: number
  settled: boolean
  rewardApplied?: boolean
  reward?: number
  /** How many of her reports have been wrong, this one included. */
  wrongReports?: number
  /** On the last night she has written it for everybody. */
  finalDelegated?: true
}

declare module '../../phone/records' {
  interface Story {
    dayOneReport?: ReportRound
    dayTwoReport?: ReportRound
    dayThreeReport?: ReportRound
  }
  interface Game {
    /** By the story's date. */
    personalReports?: Partial<Record<string, PersonalReport>>
    reportErrorStatus?: 'safe' | 'warning' | 'left'
    reportErrorEnding?: true
  }
}

declare module '../../phone/routes' {
  interface Views {
    'report-input': true
  }
}

/** Whether she has written this name on any night. */
export const hasReported = (who: Suspect) =>
  Object.values(state.game.personalReports ?? {}).some((report) => report?.target === who)

/** Whose name the school takes from her. */
export interface Roll {
  reportable: readonly Suspect[]
  /** Of somebody who has left, it says that there is no such person. */
  deniesTheDeparted?: true
}

export interface ReportTable extends Roll {
  key: 'dayOneReport' | 'dayTwoReport' | 'dayThreeReport'
  day?: number
  /** "第一日". */
  label: string
  starts(): boolean
  /** For so long she looks at 21:00 on her home screen before the orders come. */
  lead?: number
  /** The id of one of the night's lines. */
  lineId(line: 'start' | 'result' | 'group-removal' | 'result-summary' | 'result-warning'): string
  /** Stored as the report begins. */
  before?: Checkpoint
  results: Checkpoint
  /** How she dies when it is her whom the group removes. */
  votedOut: 'group-vote' | 'day3-lost-support'
  /** After this one's removal the night goes on at once, and no banner calls her to the group. */
  passesOver?: Suspect
}
