/** After the second report: what a wrong vote costs, and the fourth chapter. */
import { removal } from '../../dorm/departures'
import type { MinutePhase } from '../../dorm/night/last-minute'
import type { Chapter, MidnightPhase } from '../../dorm/night/midnight'
import { state } from '../../phone/session'
import { line, mark, type Scripts } from '../../story/chat/rows'
import type { DeathReason } from '../../story/endings/late-death'
import type {} from './free-action.script'

export type Fallout = 'group-wait' | 'warning-read' | 'removals-read'

export interface SecondNightRecord {
  date: string
  /** Whom the group has removed. */
  target: 'jiang' | 'yelin' | 'mengshu'
  phase: Fallout | MinutePhase | MidnightPhase | 'done'
  step: number
  due: number | null
  remaining: number
  extraRemoved?: true
  otherDormRemovalsApplied?: true
  endingReason?: DeathReason
  rulesNotified?: true
}

declare module '../../phone/records' {
  interface Story {
    dayTwoNight?: SecondNightRecord
  }
}

declare module '../../dorm/report/record' {
  interface ReportRound {
    /** A second banner calls her to the group, once, should she have put the first away. */
    afterVoteSafety?: { armed: true; shown: true; finished: boolean }
  }
}

/** Where nobody has said a word against her all day, it was no quarrel that led them. */
function hanluOn(target: SecondNightRecord['target']): string {
  const { dayTwoPublicOutcome: confrontation, dayTwoFreeAction: afternoon } = state.story
  if (target === 'jiang' && !confrontation) return '我填了江晓，显示错误，想了一下，早上孟舒也私聊过你们吧'
  if (target === 'yelin' && !afternoon?.effects.d2publicYelin) return '我填了叶琳，显示错误，想了一下，她也就是说话难听'
  return '我填了她，显示错误，想了一下，我们好像都被带着走了'
}

const penalty = (who: 'xianing' | 'hanlu') =>
  removal(who, { cause: 'day2-after-vote', counted: true }, { id: `day2-after-vote-remove-${who}` })

/** An ordinary student was voted out, so five more go. Two of them lived in this building. */
export const FALLOUT: Scripts<SecondNightRecord, Fallout, 'three-elsewhere' | 'ten'> = {
  'group-wait': {
    rows: ({ target }) => [line('hanlu', hanluOn(target), { id: 'day2-after-vote-hanlu' })],
    next: 'warning-read',
  },
  'warning-read': { rows: [penalty('xianing'), penalty('hanlu'), mark('three-elsewhere')], next: 'removals-read' },
  'removals-read': { cue: 'ten' },
}

export const CHAPTER_FOUR: Chapter = {
  id: 'chapter-four-midnight-rules',
  title: '【校园新规·第四章】',
  news: '第四章规则已发布',
  body: [
    '新规进入后半程，留校名额有限。',
    '1. 新增2名志愿校医。志愿校医可于每日22:00前，选择一名除自己以外的学生进行保护。',
    '2. 今日09:00，所有留校普通生将收到“留校资格申请”，请按时作答。',
    '3. 申请没有标准答案，请如实描述自己的经历、能力与贡献。',
    '4. 作答结束后进行匿名评审。每名留校学生将随机收到两份匿名答卷，并为其“留校价值”评分。每份答卷的评审次数相同。',
    '5. 综合评分最低者，取消留校资格。',
    '任何人都没有义务，为没有价值的人让出名额。',
  ].join('\n\n'),
}
