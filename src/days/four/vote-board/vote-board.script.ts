/** 19:57: from the counts alone she works out who holds the union's votes. The six steps, and what each proves. */
import type { PuzzleStep } from '../../../dorm/board/puzzle'
import type { CounterattackRecord } from '../counterattack.script'

export interface Counts {
  shen: number
  me: number
}

export interface CountPoint extends Counts {
  label: string
}

export type Asked = keyof typeof OPTIONS

export interface VoteRecord {
  step: number
  crossed: number[]
  delegate: number | null
  support: number[]
  /** The member whom she has tapped last, and who waits to be put somewhere; and those who wait with her. */
  selected: number | null
  alongside: number[]
  slider: number
  timeline: number
  photoIndex: number
  photoRemaining: number
  answers: Partial<Record<Asked, number>>
  hypothesis: (number | null)[]
  slots: (string | null)[]
  /** The slot that the next phrase goes into. */
  slot: number
  result: boolean
  sub: 'hypothesis' | 'assemble'
  feedback: string
  done: boolean
  wordOrder: number[]
}

declare module '../../../phone/records' {
  interface Story {
    dayFourVoteReasoning?: VoteRecord
  }
}

declare module '../../../phone/routes' {
  interface Views {
    'day4-vote-reasoning': true
  }
}

export const UNION = { dealt: 13, gone: 3, left: 10, fixedVotes: 9 }
export const SHENS_FIRST_VOTES = 12

/** The second is right in each. */
export const OPTIONS = {
  count: ['9人', '10人', '11人', '无法判断'],
  stable: ['她最初拥有12票', '她始终保有至少9票', '她曾经失去普通生的委托', '她的票数有时比你更少'],
  photo: ['学生会', '普通生', '沈可欣'],
}

export const HYPOTHESIS = [
  { around: ['其他学生会成员', '你的身份。'], words: ['知道', '不知道'], right: 0 },
  { around: ['她们应该将', '交给你。'], words: ['固定票', '浮动票'], right: 0 },
  { around: ['照片出现后，她们', '转移自己的票。'], words: ['会', '不会'], right: 1 },
]

export const VOTE_PHRASES = ['10名学生会', '9张阵营票', '知道彼此身份', '普通生的浮动票', '沈可欣']

/** What the steps have proved stands in the last sentence already. The rest is hers to say. */
export const PROVED = ['10名学生会', '9张阵营票', null, '普通生的浮动票', null]

export const SENTENCES = [
  ['第四日仍有', '。'],
  ['除去委托人本人，其余成员最多可以提供', '。'],
  ['学生会', '，不会因为照片动摇自己的委托。'],
  ['照片出现后，从你这里流失的是', '。'],
  ['真正始终获得固定阵营支持的人是', '。'],
]

interface VoteStep extends PuzzleStep<VoteRecord> {
  title: string
  result: string[]
}

export const DELEGATE_FIRST = '先定下谁是委托人，其他人的票才有地方交。'

const unless = (isRight: boolean, feedback: string) => (isRight ? undefined : feedback)

export const VOTE_STEPS: VoteStep[] = [
  {
    name: '人数',
    title: '今天还剩多少名学生会？',
    judge({ crossed, answers }) {
      if (crossed.length < UNION.gone) return '前三晚，每晚都有一名学生会被检举出去。还没划完。'
      if (answers.count === undefined) return '学生会还剩余10人，检查看看是否漏作答了一题。'
      return unless(answers.count === 1, '13人里划去3人，再数一遍。')
    },
    result: ['已确认：', '今天还剩10名学生会。'],
  },
  {
    name: '阵营票',
    title: '如果一名委托人是学生会，她最多拥有多少张阵营票？',
    judge: ({ support }) =>
      unless(support.length === UNION.fixedVotes, '委托人不能委托给自己。先确定一名委托人，再把其余九人放入委托区域。'),
    result: ['10名学生会－委托人本人＝9份委托', '一名学生会委托人', '理论上可以获得另外9名学生会的固定支持。'],
  },
  {
    name: '初始票数',
    title: '重新观察委托行动刚开放时的票数',
    judge: ({ slider }) =>
      unless(
        slider === UNION.fixedVotes,
        '再想想吧，委托人不能给自己投票。十名学生会中，最多只有另外九人能够委托给她。',
      ),
    result: ['可能的阵营票　9', '来源未知的票　3'],
  },
  {
    name: '票数变化',
    title: '这些票曾经动摇过吗？',
    judge: ({ answers }) =>
      unless(answers.stable === 1, '不要只看双方谁的票数更多。寻找那部分从始至终没有发生变化的票。'),
    result: ['发现异常：', '无论出现什么证据', '无论沈可欣的说法产生多少矛盾', '这9份委托从未动摇'],
  },
  {
    name: '照片',
    title: '照片出现后，哪些票发生了变化？',
    judge: ({ answers }) => unless(answers.photo === 1, '学生会知道彼此身份。照片影响的是依赖公开信息判断身份的人。'),
    result: ['已确认：', '被照片影响并转移的，是会被公开信息动摇的普通生浮动票。'],
  },
  {
    name: '验证',
    title: '沈可欣的说法能够成立吗？',
    judge: ({ sub, hypothesis, slots }) =>
      sub === 'hypothesis'
        ? unless(
            HYPOTHESIS.every(({ right }, row) => hypothesis[row] === right),
            '从学生会知道彼此身份、固定支持不会因照片改变这两点继续推导。',
          )
        : unless(
            VOTE_PHRASES.every((word, slot) => slots[slot] === word),
            '按人数、阵营票上限、身份信息、浮动票、固定支持对象的顺序，重新核对词条。',
          ),
    result: ['假设无法解释当前票数。', '你从未得到学生会应有的固定支持。', '沈可欣却始终拥有9张不会动摇的委托。'],
  },
]

export const IN_THE_END = ['你是学生会推出来的委托人？', '那最稳的九张票呢？', '为什么一张都没到过你手里？']

const SINCE_THE_PHOTO = ['目击指控后', '同伴关系遭质疑后', '照片公开后', '照片引发的委托变化']
const AFTER_THE_PHOTO: Counts = { shen: 16, me: 3 }

export const timelineOf = ({ history }: CounterattackRecord) =>
  history.filter(({ label }) => !SINCE_THE_PHOTO.includes(label))

/** One vote after the other leaves her. */
export function photoFramesOf({ before, withdrawn }: CounterattackRecord): CountPoint[] {
  const frames = [{ label: '指控前', ...before }]
  let { shen, me } = before
  while (shen < AFTER_THE_PHOTO.shen && me > AFTER_THE_PHOTO.me)
    frames.push({ label: '委托转向沈可欣', shen: ++shen, me: --me })
  if (shen === AFTER_THE_PHOTO.shen && me === AFTER_THE_PHOTO.me) return frames
  return [...frames, { label: withdrawn ? '另有1份委托撤回，暂未委托' : '委托变化结束', ...AFTER_THE_PHOTO }]
}
