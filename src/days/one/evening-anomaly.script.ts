/** 17:50: six more are gone at one stroke, for nothing but a wrong number. */
import type { Nickname } from '../../cast/accounts'
import { removal } from '../../dorm/departures'
import { added } from '../../dorm/help-group'
import { addMinutes } from '../../phone/dates'
import { card, line, pause, type Scripts } from '../../story/chat/rows'

export interface EveningAnomalyRecord {
  phase: 'transition' | 'notice' | 'messages' | 'post' | 'choice' | 'done'
  index: number
  due: number | null
  date: string
  removed: ('fangtian' | 'guyao')[]
  replyChosen: boolean
  postRead?: boolean
  populationApplied?: boolean
}

declare module '../../phone/records' {
  interface Story {
    eveningAnomaly?: EveningAnomalyRecord
    eveningAnomalyComplete?: boolean
  }
}

export const HOUR = '17:50'
export const STILL_COUNTED = 51

export const WARNING = {
  id: 'evening-code-warning',
  time: '17:49',
  category: '校园日常',
  title: '⚠️大家取件一定要核对好取件码！！',
  body: [
    '取件机现在不能扫码了，只能手输取件码',
    '我室友就瞟了一眼，输完机器报错，她人当场就没了，我就站在她旁边',
    '就输错一个数啊，就一个数',
  ].join('\n'),
}

export const WARNING_COMMENTS: { name: Nickname; text: string; replyTo?: Nickname }[] = [
  { name: 'momo', text: '我室友也没了，她是输错了宿舍门锁的密码' },
  { name: '开水鉴心', replyTo: 'momo', text: '2045年了还用密码锁，NFC是摆设？' },
  { name: 'momo', replyTo: '开水鉴心', text: '不知道，跟扫码突然没了一样怪' },
  { name: 'momo', replyTo: '开水鉴心', text: '她随手试了一个，一按确认就不见了，后来我才在校园通里翻到对的' },
  { name: '冰美式', replyTo: 'momo', text: '懂了，不光取件码，干什么都不许错' },
]

/** What she taps. It goes out in two halves. */
export const HER_CONCLUSION = '所以只要干了客观意义上错误的事，就会被请离'

const BY_MISTAKE = { cause: 'evening-anomaly' } as const

type Cue = 'fang-is-removed' | 'gu-is-removed' | 'shen-forwards' | 'she-may-answer' | 'falls-quiet'

const SHEN_OFFERS = added('day1-codes', [
  line('shen', '取件码拿不准的，先发给我，我陪你对一遍再输'),
  line('baizhi', '可欣你先吃点东西，从早上忙到现在'),
])

export const EVENING_ROWS: Scripts<EveningAnomalyRecord, 'messages', Cue> = {
  messages: {
    clock: (row) => addMinutes(HOUR, Math.floor(row / 3)),
    rows: [
      removal('fangtian', BY_MISTAKE, { cue: 'fang-is-removed' }),
      removal('guyao', BY_MISTAKE, { cue: 'gu-is-removed' }),
      line('jiangning', '怎么回事，现在不是能出门了吗'),
      line('zhoumo', '是不是有条规则藏起来了，她们不小心碰到的'),
      card('shen', { type: 'evening-forward', text: '【转发校园墙帖子】' }, { cue: 'shen-forwards' }),
      line('zhao', '天哪，你们看校园墙显示的人数，51人'),
      line('zhao', '一下子少了六个？？饼干我刚拿回来，分给谁啊'),
      line('shen', '怪我大意了，没注意到第二章还有隐藏的行为规则'),
      line('jiang', '先别自责，再对一遍规则'),
      line('jiang', '第二章我看了两遍，没有明写，不是你的错', { cue: 'she-may-answer' }),
      pause(0),
      line('me', '所以只要干了客观意义上错误的事'),
      line('me', '就会被请离?'),
      line('jiang', '凡是要输入的东西，都别顺手就填'),
      line('jiang', '先确定，再动手，每一次都是', { wait: 0 }),
    ],
    inserts: { 15: () => SHEN_OFFERS },
    cue: 'falls-quiet',
  },
}

/** The first half of her conclusion. */
export const HER_ROW = 11
