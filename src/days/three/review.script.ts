/** Two answer sheets without a name. Whoever she rates lower has to leave, and she is never told who wrote which. */
import type { PersonId } from '../../cast/people'

export type Paper = 'A' | 'B'
export type Scores = Record<Paper, number | null>

export interface ReviewRecord {
  phase: 'waiting' | 'notice' | 'instructions' | 'cards' | 'content' | 'done'
  date: string
  remaining: number
  scores: Scores
  read: Partial<Record<Paper, true>>
  /** The sheet whose circles are open, and the one that she reads. */
  rating: Paper | null
  paper?: Paper
  instructionsAccepted: boolean
  /** When the sheets were sent, on the clock of play and in the story. */
  sentAt?: number
  time?: string
  submittedAt?: number
  target?: (typeof AUTHORS)[Paper]
  departureRemaining?: number
  departureApplied?: boolean
}

declare module '../../phone/records' {
  interface Story {
    dayThreeReview?: ReviewRecord
  }
}

declare module '../../phone/routes' {
  interface Views {
    'day3-review': true
  }
}

export const REMOVED_AT = '10:30'

export const ASSIGNMENT = '问卷已收集完毕，请查看你被分配到的问卷答案'

export const REVIEW_NOTES = [
  '请分别对申请人的「留校价值」进行评分。',
  '评分范围：1—5分。',
  '两份答卷不得给予相同分数。',
  '所有评分将计入最终综合评价。',
  '综合评分最低者，取消留校资格。',
]

export const AUTHORS = { A: 'zhoumo', B: 'xianing' } as const satisfies Record<Paper, PersonId>

export const PAPERS: Record<Paper, string> = {
  A: `我想了很久，想不出哪里比人强。
我胆子小，要开着台灯才敢睡。
这几天没帮上忙，光顾着哭了。

谁对我好，我就相信谁。
都说这样很傻，可我一个人不行。

我想活下去，我还想回家。
可要是有人因为我不见了，
我以后还睡得着吗？我不知道。`,

  B: `我没有违反过任何一条规则，也没有在群里传过未经证实的话。
我也害怕，但没有影响过任何人。

我只根据事实作判断。每晚的检举，我都按时提交，不掺个人好恶。

名额有限，应当留给可靠的人。
情绪不稳定的人值得同情，但她的一次误判，要由其他人来付代价。`,
}
