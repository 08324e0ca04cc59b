/** 09:51 in 408, between two quarrels. 林晴 lets slip the most important sentence of the day, and it passes as nothing. */
import { choice, say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'

type Choices = 'knitChoice' | 'familyChoice' | 'companyChoice'
type Talk = 'intro' | 'needle' | 'knitIntro' | 'scarf' | 'skill' | 'alone' | 'family' | 'askMe' | 'chat' | 'company'
export type KnittingStep = Talk | Choices | 'finish'

export interface KnittingRecord {
  script: KnittingStep
  previous?: KnittingStep
  index: number
  decisions: Partial<Record<Choices, number>>
  done?: true
  /** The end of the card that follows. */
  transitionUntil?: number | null
}

declare module './free-action.script' {
  interface SecondAfternoon {
    cg?: KnittingRecord
  }
}

export const AT_MIDDAY = { time: '11:50', outlook: '你可以选择进食，或进行自由行动。' }

const DESK = { src: 'assets/day2-midday-desk.jpg', alt: '上午的书桌，手机黑着屏' }
const FINGER = { src: 'assets/day2-midday-linqing.jpg', alt: '林晴侧身坐着，看自己的手指' }
const picture = { src: 'assets/day2-midday-knitting.png', alt: '林晴在织一段紫色的毛线' }

const fork = (key: Choices, title: string) => ({ id: `day2-midday-${key}`, title })

export const KNITTING: Steps<KnittingStep, 'ends' | 'keeps-linqing-company'> = {
  intro: {
    picture: DESK,
    rows: ['你把手机放回桌上。', '一早上的话还在脑子里转。太阳挪到了杯子边上，你也没动。', speaks('linqing', '嘶')],
    next: 'needle',
  },
  needle: {
    picture: FINGER,
    rows: ['林晴举着一根手指，正对着光看。', speaks('me', '怎么啦？'), speaks('linqing', '没事，针戳了一下')],
    next: 'knitIntro',
  },
  knitIntro: {
    picture,
    rows: ['你走过去。她腿上搁着一团紫色的毛线，两根针上已经挂了巴掌长的一截。'],
    next: 'knitChoice',
  },
  knitChoice: {
    picture,
    choice: choice(fork('knitChoice', '林晴在织什么'), [
      say('你在织什么？', { next: 'scarf' }),
      say('你还会这个？', { next: 'skill' }),
    ]),
  },
  scarf: { picture, rows: [speaks('me', '你在织什么？'), speaks('linqing', '围巾，现在还看不出来')], next: 'alone' },
  skill: { picture, rows: [speaks('me', '你还会这个？'), speaks('linqing', '会一点，只会织直的')], next: 'alone' },

  alone: {
    picture,
    rows: [
      '两根针轻轻碰着，线团在她腿上转了小半圈。',
      speaks('linqing', '一个人的时候织这个，天黑得快'),
      speaks('me', '你什么时候一个人啦？'),
      '她数着针脚，没有抬头。',
      speaks('linqing', '前些天这里只有我……'),
      speaks('linqing', '我是说暑假，在家'),
    ],
    next: 'familyChoice',
  },
  familyChoice: {
    picture,
    choice: choice(fork('familyChoice', '林晴一个人的时候'), [
      say('你家里人呢？', { next: 'family' }),
      say('那你怎么不找我呀？', { next: 'askMe' }),
    ]),
  },
  family: {
    picture,
    rows: [
      speaks('me', '你家里人呢？'),
      speaks('linqing', '不常在'),
      speaks('me', '一整个暑假，多闷啊'),
      speaks('linqing', '习惯了就还好，你踩着我的线了'),
    ],
    cue: 'ends',
    next: 'finish',
  },
  askMe: {
    picture,
    rows: [speaks('me', '那你怎么不找我呀？'), speaks('linqing', '找你做什么')],
    next: 'companyChoice',
  },
  companyChoice: {
    picture,
    choice: choice(fork('companyChoice', '陪伴林晴'), [
      say('无聊的时候可以找我聊天嘛', { next: 'chat' }),
      say('不想一个人的时候，我可以陪你', { next: 'company' }),
    ]),
  },
  chat: {
    picture,
    rows: [
      speaks('me', '无聊的时候可以找我聊天嘛'),
      speaks('linqing', '你们都有自己的事'),
      speaks('me', '回你几句话能花多久，我打字很快的'),
      speaks('linqing', '是快，错字也多'),
    ],
    cue: 'ends',
    next: 'finish',
  },
  company: {
    picture,
    rows: [
      speaks('me', '不想一个人的时候，我可以陪你'),
      '针停了。',
      speaks('linqing', '不用，我又不是……'),
      speaks('me', '那就当你陪我'),
      speaks('linqing', '随你'),
      '她低下头接着织，比刚才快了一点。',
    ],
    cue: 'keeps-linqing-company',
    next: 'finish',
  },
}
