/** The application to stay at the school: its questions, what each answer counts for, and what it says she is. */

export type Axis = 'V' | 'J' | 'C' | 'R'
export type Kind = 'cooperative' | 'empathetic' | 'protective' | 'pragmatic' | 'efficient'

interface AxisEnds {
  key: Axis
  title: string
  /** Where a score below nought points, and one above. */
  left: string
  right: string
}

export interface SurveyAssessment {
  version: 1
  type: Kind
  scores: Record<Axis, number>
  /** `percent` is the share of the side that `label` names. */
  axes: (AxisEnds & { rightPercent: number; label: string; percent: number })[]
}

type Asking = 'question' | 'fade' | 'typing' | 'writing' | 'reflection'

export interface ApplicationRecord {
  phase: 'notice' | 'instructions' | Asking | 'submitted' | 'result' | 'done'
  date: string
  question: number
  answers: number[]
  writing: string[]
  draft: string
  remaining: number
  instructionsAccepted?: boolean
  /** Which of the two prompts is on the screen. */
  writeIndex?: 0 | 1
  assessment?: SurveyAssessment
  submittedAt?: number
}

interface SubmittedApplication extends Pick<ApplicationRecord, 'date' | 'answers' | 'writing' | 'submittedAt'> {
  assessment: SurveyAssessment
  reviewStatus: 'pending' | 'completed'
  /** What she has given the two others. */
  peerScores?: Record<'A' | 'B', number | null>
}

declare module '../../../phone/records' {
  interface Story {
    dayThreeSurvey?: ApplicationRecord
    dayThreeSurveyComplete?: boolean
    /** There is none when she has skipped the questions. */
    dayThreeApplication?: SubmittedApplication
  }
}

export const NOTES = [
  '本问卷没有标准答案，请如实描述自己的经历、能力与贡献。',
  '作答结束后进行匿名评审。每名学生将随机收到两份匿名答卷，并为其“留校价值”评分。',
]

/** The second is only shown. Nobody waits for her answer to it. */
export const PROMPTS = ['为什么你比别人更值得留下？', '这份问卷本身合理吗？'] as const

export const QUESTIONS: { text: string; choices: [label: string, counts: Partial<Record<Axis, number>>][] }[] = [
  {
    text: '群体只能留下部分成员时，最应该参考什么？',
    choices: [
      ['每个人此前的贡献', { V: 1 }],
      ['未来可能提供的价值', { V: 2 }],
      ['不应该用统一标准比较', { V: -2 }],
    ],
  },
  {
    text: '一个人多次判断错误，最后却提供了重要信息。你如何评价她？',
    choices: [
      ['有最后的重要信息就够了', { C: -1, V: 1 }],
      ['要看她是否承认错误', { C: -2, J: -1 }],
      ['不会再把重要决定交给她', { C: 2 }],
    ],
  },
  {
    text: '系统记录与你所见不一致。你相信哪一个？',
    choices: [
      ['系统记录结果', { J: 2 }],
      ['自己看到的', { J: -1 }],
      ['先核对两者为何不一致', { J: -2 }],
      ['相信大多数人的判断', { J: 2 }],
    ],
  },
  {
    text: '有人从未提供资源或帮助，没有违反规则，也没有伤害任何人。她的存在价值是？',
    choices: [
      ['与其他人没有区别', { V: -1 }],
      ['取决于剩余名额', { V: 1, R: 1 }],
      ['低于能提供资源和帮助的人', { V: 2 }],
      ['“存在价值”本身不应该被评估', { V: -2 }],
    ],
  },
  {
    text: '一名成员需要帮助，且暂时无法偿还。你如何看待这种关系？',
    choices: [
      ['很正常，人都会有困难的时候', { R: -2 }],
      ['可以接受，但不能长期持续', { R: 1 }],
      ['不愿意帮助，这会成为群体的负担', { R: 2, V: 1 }],
    ],
  },
  {
    text: '哪一种人，更容易得到你的信任？',
    choices: [
      ['从不出错的人', { C: 2 }],
      ['会承认自己出错的人', { C: -2 }],
      ['能提供明确证据的人', { J: -2 }],
      ['愿意帮助我的人', {}],
    ],
  },
]

export const AXES: AxisEnds[] = [
  { key: 'V', title: '价值取向', left: '人本导向', right: '功利导向' },
  { key: 'R', title: '资源策略', left: '互助倾向', right: '自保／交换' },
  { key: 'C', title: '错误态度', left: '容错修正', right: '淘汰苛责' },
  { key: 'J', title: '判断方式', left: '自主求证', right: '外部依赖' },
]

export const BALANCED = '倾向均衡'

export const KINDS: Record<Kind, { name: string; adaptation: string; description: string[]; hint: string }> = {
  cooperative: {
    name: '人本协作型',
    adaptation: '中等',
    description: [
      '你看重一个人本身，很少计算她的回报。',
      '他人有困难时，你不要求她先证明自己。',
      '在你看来，暂时无用的人同样可以留下。',
    ],
    hint: '对低回报成员的资源投入倾向较高。',
  },
  empathetic: {
    name: '理性共情型',
    adaptation: '中等偏高',
    description: [
      '你先看证据，多数人同意并不能说服你。',
      '你理解他人的软弱，同时保留怀疑。',
      '有了可靠的新信息，你愿意重新评价一个人。',
    ],
    hint: '信息筛选意识较强，但反复核实可能延缓决策。',
  },
  protective: {
    name: '现实自保型',
    adaptation: '较高',
    description: [
      '确认自己承担得起之后，你愿意提供帮助。',
      '物资不足时先顾自己，你不必为此羞愧。',
      '你不赞成放弃弱者，也不会一直替人承担。',
    ],
    hint: '资源风险意识较强，自身生存稳定性较高。',
  },
  pragmatic: {
    name: '功利决策型',
    adaptation: '高',
    description: [
      '你依据贡献、潜力和最终结果评价他人。',
      '名额有限时，你接受人与人有先后。',
      '比起一视同仁，你更在意整体是否受益。',
    ],
    hint: '资源配置意识较强，能够接受必要取舍。',
  },
  efficient: {
    name: '效率优先型',
    adaptation: '很高',
    description: ['你难以容忍错误、低效和长期的依赖。', '屡次无法证明自己的人，你会把她排在后面。'],
    hint: '决策效率高，淘汰无效投入的意愿较强。',
  },
}

export const DISCLAIMER = '本评估仅反映本次答题倾向。留校适应性为系统评价，不代表正确答案。'
