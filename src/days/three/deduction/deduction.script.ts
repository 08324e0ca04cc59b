/** 11:51 to 15:56: who can have ridden the lift with whom. The five steps, their answers, and what she has to go by. */
import { HG_ID } from '../../../cast/chats'
import { type Pair, type PuzzleStep, type ReasoningClue, signatureOf } from '../../../dorm/board/puzzle'
import { ROSTER } from '../../../dorm/roster'
import { hasMessage, messagesOf } from '../../../phone/chats/records'
import { hasDeparted } from '../../../phone/departed'
import { playerName } from '../../../phone/owner'
import { postOf } from '../../../phone/wall/records'
import { wasQiyueStillThere } from '../../two/clearance.script'

export const FIFTH_FLOOR = ['hanlu', 'shen', 'zhengning', 'hean'] as const
export const FOURTH_FLOOR = ['songyan', 'jiangning', 'xutang'] as const
export type Suspect = (typeof FIFTH_FLOOR | typeof FOURTH_FLOOR)[number]

export type Gap = keyof typeof GAPS

export interface DeductionRecord {
  version: number
  step: number
  phase: 'investigation' | 'group'
  /** The two cards that she has picked, the older first. */
  clues: string[]
  premisePending?: boolean
  premiseConfirmed?: boolean
  fivePairs: Pair<Suspect>[]
  /** The signatures of the pairings that she has recorded. */
  fiveAttempts: string[]
  fourPairs: Pair<Suspect>[]
  pending: Suspect | null
  slots: Partial<Record<Gap, string>>
  feedback: string
  /** The steps whose time has passed. */
  timedSteps: number[]
  plan?: typeof PLAN
}

declare module '../../../phone/records' {
  interface Story {
    dayThreeReasoning?: DeductionRecord
  }
}

export const PLAN = { claim: 'songyan', ask: 'jiangning', record: 'logistics', verified: false }

export const ALL_PAIRINGS = 3
export const ONE_MORE_PAIRING = '记下一种可能。再组成一套不同的配对。'
export const TWO_RULES = '严禁使用宿舍楼楼梯。\n不要独自进入电梯。后果自负。'
export const ON_ONES_OWN_FLOOR = `${TWO_RULES}\n\n出发之前，谁也不能走楼梯换层，也不能一个人乘电梯，所以搭档只能在本层找。`

export const PREMISES = [
  { id: 'same-floor', label: '不能走楼梯，也不能独自乘梯，要先在本层找出发搭档' },
  { id: 'other-floor', label: '先独自坐电梯去其他楼层找人', wrong: '规则禁止独自进入电梯，也不能走楼梯去其他层。' },
  { id: 'accusation', label: '谁在群里帮谁说话，谁就是搭档', wrong: '在群里针对谁，并不能证明她与谁同行。' },
] as const

const SOMEBODY = {
  placeholder: '选择人物',
  options: { songyan: '宋妍', jiangning: '江柠', zhengning: '许蓁蓁', shen: '沈可欣' },
  right: 'jiangning',
}

export const GAPS = {
  target: SOMEBODY,
  identity: { placeholder: '选择身份', options: { ordinary: '普通生', council: '学生会' }, right: 'ordinary' },
  ask: SOMEBODY,
  record: {
    placeholder: '选择资料',
    options: { logistics: '物流平台记录', roster: '楼层名单', elevator: '电梯规则' },
    right: 'logistics',
  },
}

export const qiyueIsGone = () => `508戚悦 · ${wasQiyueStillThere() ? '取件后' : '取件前'}已被请离`

export const noSinglePartner = () =>
  wasQiyueStillThere()
    ? '还在的四个人就有三种组合，再算上戚悦，更无法锁定许蓁蓁的搭档。'
    : '看来五楼存在三种组合，暂时无法锁定许蓁蓁的搭档。'

export const evidenceGap = () => (hasDeparted('xutang') ? undefined : '李恬401仍在群中。还没有足够依据将她排除。')

export const AIM = '查出许蓁蓁和江柠昨天跟谁一起取的件，今晚的票才不会落到你和林晴头上。'

export const DEDUCTION_STEPS: PuzzleStep<DeductionRecord>[] = [
  {
    name: '关联线索',
    judge: ({ clues }) =>
      signatureOf([clues]) === 'elevator+roster' ? undefined : '把“谁住在哪层”和“如何乘坐电梯”的资料放在一起。',
  },
  {
    name: '五楼配对',
    judge({ fivePairs, fiveAttempts }) {
      if (fiveAttempts.length >= ALL_PAIRINGS) return
      if (new Set(fivePairs.flat()).size !== FIFTH_FLOOR.length) return '让四个人各有一位搭档，每人只能出现在一组里。'
      if (fiveAttempts.includes(signatureOf(fivePairs))) return '这组配对已经试过了，换一种搭配再看看。'
    },
  },
  {
    name: '聚焦四楼',
    judge: ({ fourPairs }) =>
      evidenceGap() ??
      (signatureOf(fourPairs) === 'jiangning+songyan' ? undefined : '先核对已排除的人，再连接405与410的两位待查对象。'),
  },
  {
    name: '拼出办法',
    judge({ slots }) {
      const gaps = Object.entries(GAPS).map(([gap, { right }]) => ({ word: slots[gap as Gap], right }))
      if (gaps.some(({ word }) => !word)) return '这几句话还有空着的地方。'
      if (gaps.some(({ word, right }) => word !== right)) return '学生会不受规则约束，是可以独自取件的，再想想吧。'
    },
  },
  { name: '赌一把', judge: () => undefined },
]

export const NOTES = {
  fourthFloor:
    '408的行程已核实，401李恬已被请离。四楼在校的只剩宋妍405和江柠410，先列为一组待查。请离记录不能证明她们同行。',
  plan: '宋妍的身份还不清楚，这个办法未必能让江柠露馅。眼下只能先定一个调查计划。',
  kept: '试探计划已保留。先问问宋妍是否有去取件，再追问江柠的物流记录。',
}

export const BEFORE_THE_GAMBLE = [
  '你把记录又翻了一遍，还是看不出宋妍是哪边的。',
  '这条路通不通，要等她开了口才知道。',
  '林晴在旁边晾那条毛巾，四个角都拉平了。那就赌一把。',
]

function theQuarrel(): string {
  const lines = messagesOf(HG_ID).filter(({ id, type }) => type === 'text' && id.startsWith('day3-lin-defense'))
  const told = lines.map(({ sender, name, text }) => `${sender === 'me' ? playerName() : name}：${text}`)
  return told.join('\n') || '当前进度没有可查看的争执记录。'
}

export const deductionClues = (): ReasoningClue[] => [
  {
    id: 'roster',
    title: '楼层名单',
    source: '备忘录 · 最初登记的楼层名单',
    text: ROSTER,
    note: '原始登记保留原文。当前在校名单需结合请离记录核对。',
  },
  {
    id: 'elevator',
    title: '电梯规则',
    source: '校园墙 · 校园新规第三章',
    text: postOf('chapter-three-midnight-rules')?.body ?? TWO_RULES,
  },
  {
    id: 'debate',
    title: '群聊中的针对',
    source: '互助群 · 上午的争执',
    text: theQuarrel(),
    note: '这是调查动机，不能直接证明身份或串通。',
  },
  {
    id: 'actions',
    title: '408的行动记录',
    source: '你的经历 · 第二日',
    text: '你和林晴一起乘电梯，给316送过吃的。\n林晴后来说，她没有得到身份，规则对她不起作用。',
    note: '林晴的特殊情况不能用于判断其他人的阵营。',
  },
  {
    id: 'review',
    title: '四楼的成员变化',
    source: '互助群 · 第二日18:09取件结束后',
    text: hasDeparted('xutang') ? '沈可欣已将李恬（401）移出群聊' : '李恬（401）仍在群中。现有资料尚不能排除她。',
    note: '请离记录只排除当前在校调查对象，不证明她昨天没有与任何人同行。',
  },
  {
    id: 'logistics',
    title: '物流记录',
    source: '物资配送 · 群聊核验',
    text: hasMessage(HG_ID, 'day3-probe-evidence-1')
      ? '宋妍发了截图：这两天没有下单，也没有待取的包裹。\n江柠没有出示自己的记录。'
      : '两个人的记录都还没有拿到。\n要先听宋妍怎么说，再向江柠要记录。',
  },
  {
    id: 'boarding',
    title: '取件时的乘梯范围',
    source: '已取得的行动线索',
    text: ON_ONES_OWN_FLOOR,
  },
]
