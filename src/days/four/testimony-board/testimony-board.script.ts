/** 09:41: if 何安 tells the truth, with whom did 沈可欣 ride the lift? The six steps, and what each of them proves. */
import { PEOPLE } from '../../../cast/people'
import { type PuzzleStep, type ReasoningClue, signatureOf } from '../../../dorm/board/puzzle'
import { messagesOf } from '../../../phone/chats/records'
import { wasQiyueStillThere } from '../../two/clearance.script'

export const FIFTH_FLOOR = ['hanlu', 'shen', 'zhengning', 'hean'] as const
export type Neighbour = (typeof FIFTH_FLOOR)[number]

export interface TestimonyRecord {
  step: number
  phase: 'investigation' | 'complete' | 'group'
  pending: Neighbour | null
  pair: Neighbour[]
  quote: string | null
  evidence: string | null
  identity: string | null
  claim: string | null
  slots: (string | null)[]
  completed: number[]
  /** How often she has asked for one. */
  hints: number
  feedback: string
  /** The step is solved, and shows what it has proved. */
  result: boolean
}

export type Picked = 'quote' | 'evidence' | 'identity' | 'claim'

declare module '../../../phone/records' {
  interface Story {
    dayFourReasoning?: TestimonyRecord
  }
}

declare module '../../../phone/routes' {
  interface Views {
    'day4-reasoning': true
  }
}

/** The fifth on her floor. If she lived to see that day, it is 何安 who says where she was. */
export const qiyueIsOut = () => (wasQiyueStillThere() ? '戚悦 · 取件那天扭了脚，没有出门' : '戚悦 · 已离校')

export const SHENS_STATEMENTS = [
  '大家今天更要注意规则。',
  '凡事都要小心。',
  '楼层混乱的事情大家应该已经发现了。',
  '怪我大意了，没注意到第二章还有隐藏的行为规则。',
]

export const LIFT_RULES = {
  stairs: '严禁使用宿舍楼楼梯。',
  digits: '电梯楼层数字被打乱',
  alone: '不要独自进入电梯。',
  factions: '普通生无权与学生会成员同时处于电梯内。',
}

export const CONCLUSIONS = {
  ordinary: '她们都是普通生',
  council: '她们都是学生会',
  same: '她们属于同一阵营',
  none: '无法得到任何结论',
}

export const CLAIMS = { identity: '我认为许蓁蓁就是学生会。', delegate: '我会把许蓁蓁投出去' }

export const AGAINST_THE_CLAIM = {
  same: '沈可欣与许蓁蓁属于同一阵营',
  pair: '何安与韩露：同行',
  digits: '电梯楼层数字被打乱',
}

export const TESTIMONY_WORDS = '韩露 许蓁蓁 楼层混乱 同一阵营 学生会 普通生 何安 不同阵营 取件码错误'.split(' ')

export const SENTENCES = [
  { around: ['何安选择与', '一起取件。'], word: '韩露', wrong: '第一句需要和何安亲口描述的同行经历一致。' },
  {
    around: ['沈可欣曾提到', '，说明她当天进入过电梯。'],
    word: '楼层混乱',
    wrong: '第二句要填写能说明电梯内部状况的信息，而非一般提醒。',
  },
  {
    around: ['在五楼剩余成员中，她唯一可能的同行者是', '。'],
    word: '许蓁蓁',
    wrong: '第三句需要排除已锁定的搭档，再考虑剩下的人。',
  },
  {
    around: ['两人共同乘坐电梯后都没有消失，说明她们属于', '。'],
    word: '同一阵营',
    wrong: '第四句只能推导身份之间的关系，不能直接指定阵营。',
  },
  {
    around: ['如果沈可欣所说的“许蓁蓁是学生会”成立，那么沈可欣也是', '。'],
    word: '学生会',
    wrong: '最后一句要同时符合“同阵营”和沈可欣自己的指控。',
  },
]

interface TestimonyStep extends PuzzleStep<TestimonyRecord> {
  hint: string
  /** What hangs on the thread of evidence once it is solved, and under which caption. */
  proves: [fact: string, caption: string]
  /** Its card: a heading and lines. The last step has none. */
  result?: string[]
}

const NO_PROOF_OF_THE_LIFT: Partial<Record<string, string>> = {
  0: '这只是提醒大家注意规则，不能证明她亲自坐过电梯。',
  1: '这只是一般性的提醒，无法证明她亲自进入过电梯。',
  3: '这句话只是在反省疏忽，没有说明她是否亲历电梯内的异常。',
}

export const TESTIMONY_STEPS: TestimonyStep[] = [
  {
    name: '证词',
    hint: '先确认何安选择了谁。',
    judge: ({ pair }) =>
      signatureOf([pair]) === 'hanlu+hean' ? undefined : '何安明确表示，她拒绝沈可欣后，选择了与韩露同行。',
    proves: ['何安 ＋ 韩露', '已知搭档'],
    result: ['已知搭档已锁定', '已知组合：何安＋韩露', '尚未确定：沈可欣、许蓁蓁'],
  },
  {
    name: '行动',
    hint: '沈可欣说过什么，能证明她坐过电梯？',
    judge: ({ quote }) => (quote === '2' ? undefined : NO_PROOF_OF_THE_LIFT[quote ?? 0]),
    proves: ['沈可欣曾乘坐电梯', '行动线索'],
    result: ['确认行动线索', '沈可欣知道电梯楼层数字被打乱，说明她当天坐过电梯。'],
  },
  {
    name: '配对',
    hint: '何安和韩露已经组成一组后，五楼还剩哪两个人？',
    judge: ({ pair }) =>
      signatureOf([pair]) === 'shen+zhengning'
        ? undefined
        : '已经确定同行的两个人不能重复配对；请核对剩下的人与“不独自进入电梯”的规则。',
    proves: ['沈可欣 ＋ 许蓁蓁', '排除其他组合'],
    result: [
      '五楼的唯一组合',
      '何安：已与韩露同行\n韩露：已与何安同行\n沈可欣：确认乘坐过电梯\n剩余可同行成员：许蓁蓁',
      '在何安没有撒谎的前提下，这是五楼唯一能够成立的组合。',
    ],
  },
  {
    name: '身份',
    hint: '哪条规则说的是谁不能和谁同乘？她们俩坐完，都还在。',
    judge({ evidence, identity }) {
      if (evidence !== 'factions') return '这条规则没有说明不同身份共同乘梯会怎样，无法推导阵营关系。'
      if (identity === 'none') return '规则限制了不同阵营共同乘梯；两人都回来，是可以利用的信息。'
      if (identity !== 'same') return '共同乘梯只能排除身份不相容的情况，还不能单独确定她们是哪一个阵营。'
    },
    proves: ['同一阵营', '电梯身份规则'],
    result: [
      '只能确定同一阵营',
      '目前只能证明两人的身份相同。',
      '她们可能都是普通生，也可能都是学生会。',
      '还缺少决定身份的最后一条信息。',
    ],
  },
  {
    name: '矛盾',
    hint: '既然她们是一边的，她早上向大家保证要做什么？',
    judge({ claim, evidence }) {
      if (claim === 'identity')
        return '这句话是在判断许蓁蓁的身份，还不能直接说明两人处于对立阵营。\n再找找沈可欣承诺要对许蓁蓁采取什么行动。'
      if (claim !== 'delegate') return '先选择沈可欣承诺要采取的行动。'
      if (evidence !== 'same') return '这条证据没有把她与被指控者的身份联系起来，暂时无法反驳这句指控。'
    },
    proves: ['沈可欣的指控', '与同阵营证据相连'],
    result: [
      '发言与证据发生矛盾',
      '沈可欣承诺把许蓁蓁投出去，是在向所有人表明她们处于对立阵营。',
      '可取件当天的同行关系却说明，她们属于同一阵营。',
      '沈可欣正在欺骗大家。',
    ],
  },
  {
    name: '结论',
    hint: '前四格都是你刚证明过的。最后一格，看她自己说许蓁蓁是什么人。',
    judge: ({ slots }) => SENTENCES.find(({ word }, index) => slots[index] !== word)?.wrong,
    proves: ['沈可欣＝学生会', '若何安及沈可欣的陈述成立'],
  },
]

export const COMPLETE = {
  opening: '沈可欣靠一句指控换来了委托。现在，也是这句指控把她带了出来。',
  dilemma: [
    '如果沈可欣坚持许蓁蓁是学生会，那么她也只能是学生会。',
    '如果她改口说自己不能确定许蓁蓁的身份，那么她早晨以此为理由收集所有委托票的行为，同样是在欺骗大家。',
    '无论她选择哪一种说法，她“最可靠的人”这一形象都会出现裂缝。',
  ],
  closing: ['只是这一整条，都压在一件没法核对的事上。', '何安没有撒谎。'],
}

const heansWords = () =>
  messagesOf(PEOPLE.hean.chat).flatMap(({ type, sender, text }) => (type === 'text' && sender !== 'me' ? text : []))

export const testimonyClues = (): ReasoningClue[] => [
  {
    id: 'testimony',
    title: '何安的私聊证词',
    source: '讯息 · 何安（519）',
    text: heansWords().join('\n'),
    note: '何安的证词尚未得到独立验证。',
  },
  {
    id: 'rules',
    title: '取件规则与电梯现象',
    source: '校园墙 · 校园新规与取件经历',
    text: Object.values(LIFT_RULES).join('\n'),
  },
  {
    id: 'statements',
    title: '沈可欣的群聊发言',
    source: '女生B栋临时互助群 · 前两日',
    text: SHENS_STATEMENTS.join('\n'),
  },
  {
    id: 'delegation',
    title: '早晨的拉票发言',
    source: '女生B栋临时互助群 · 第四日',
    text: '我向大家保证，我会检举许蓁蓁\n她和江柠是站在一边的，一定是学生会',
  },
]
