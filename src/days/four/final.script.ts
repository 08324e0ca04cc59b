/** 20:03 to 21:37: she pulls the chair away leg by leg, writes one name, and then it is simply night. */
import { A_GROUP_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import type { Declaration, Roll } from '../../dorm/report/record'
import type { Suspect } from '../../dorm/suspicion'
import { messageSendDelay } from '../../phone/preferences'
import { card, line, pause, type Scripts } from '../../story/chat/rows'
import { choice } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'
import { retort, supporter } from './common'
import type { Effects, VoteEvent } from './votes/ledger'

// biome-ignore format: a list of names
export type FinalScript =
  | 'opening' | 'claim' | 'initial' | 'first' | 'excuse' | 'isolated' | 'faction' | 'second'
  | 'support' | 'three' | 'reported' | 'fixed' | 'identity' | 'deadline' | 'last'

export type Afterwards = 'a-unread' | 'huang-wait' | 'huang-chat' | 'farewell-wait' | 'farewell' | 'cg' | 'lin-wait'

export interface FinalRecord extends Declaration {
  phase: 'chat' | 'choice' | 'vote' | 'winner' | 'report' | 'confirm' | 'dead' | Afterwards | 'done'
  script: FinalScript
  index: number
  remaining: number
  decisions: Partial<Record<FinalScript, number>>
  effects: Effects
  date: string
  cgIndex: number
  submittedAt: number | null
  target?: Suspect
  name?: string
  correct?: boolean
  winner?: 'me'
}

declare module '../../phone/records' {
  interface Story {
    dayFourFinal?: FinalRecord
  }
}

/** The scripts that bring votes back to her, and what follows. */
export const RETURNS: Partial<Record<FinalScript, [event: VoteEvent, next: FinalScript | 'winner']>> = {
  first: ['final-first', 'excuse'],
  second: ['final-second', 'support'],
  support: ['final-support', 'three'],
  fixed: ['final-fixed', 'identity'],
  last: ['final-last', 'winner'],
}

/** However she puts it, it leads to the same. */
const presses = (from: FinalScript, title: string, labels: string[], next: FinalScript) =>
  choice(
    { id: `day4-final-${from}`, title },
    labels.map((label) => retort(label, next)),
  )

export const THE_EXCHANGE: Scripts<FinalRecord, FinalScript, 'wins-votes'> = {
  opening: {
    choice: presses(
      'opening',
      '反击骗取委托的指控',
      ['你们刚才说，我申请成为委托人，是为了骗走普通生的票，对吧？'],
      'claim',
    ),
  },
  claim: {
    rows: [line(supporter, '照片都在上面了，还要再问一遍吗'), line('yeshu', '对，学生会推你出来收票的，怎么了')],
    choice: presses('claim', '回顾初始委托票数', ['委托刚开始的时候沈可欣有12票，对吧？'], 'initial'),
  },
  initial: {
    clock: '20:40',
    rows: [line('me', '那时候我几票，还有人记得吗'), line('me', '零票')],
    choice: presses(
      'initial',
      '质疑缺失的学生会支持',
      ['不仅一开始没有一个人投给我，马上都要21点了还只有3票？', '没有一个学生会的人，把票交给我？'],
      'first',
    ),
  },
  first: { cue: 'wins-votes' },
  excuse: {
    rows: [
      line('shen', '委托随时可以改，她们不用现在就给你'),
      line('shen', '等到最后两分钟再一起改，大家连反应的时间都没有'),
    ],
    choice: presses('excuse', '回应最后两分钟的说法', ['那我这个学生会还挺惨的'], 'isolated'),
  },
  isolated: {
    rows: [
      line('me', '被围着骂了一天，队友全在等最后两分钟'),
      line('me', '再看你那边，跟排过队似的，一个说完下一个上'),
      line('me', '四天了，室友都不敢信室友，她们几个一次都没怀疑过你'),
    ],
    choice: presses(
      'isolated',
      '指出毫无保留的信任',
      ['做出的每个选择，都像是早已确认过谁是自己人', '对彼此的信任毫无保留，就好像从一开始就知道谁可以相信'],
      'faction',
    ),
  },
  faction: {
    rows: [
      line('me', '第二章第三条，学生会知晓彼此身份，你刚让大家去看的'),
      line('me', '那我的自己人呢'),
      line('me', '票可以等到最后，嘴也要等吗？'),
    ],
    choice: presses(
      'faction',
      '追问沉默的同伙',
      ['至少多派几个人帮我说话吧？', '至少装装样子，为我说几句话吧？'],
      'second',
    ),
  },
  second: { cue: 'wins-votes' },
  support: {
    rows: [
      line('gunian', '林晴不是一直在帮你说吗'),
      line('heyu', '还有A栋那个黄依依！你们三个，学生会全在这儿了'),
      line('yelin', '等会儿，这句不对'),
      line('yelin', '都闭嘴，让【玩家名字】说完'),
    ],
    cue: 'wins-votes',
  },
  three: { choice: presses('three', '质疑三名学生会的说法', ['所以你的意思是学生会一共就三个人？'], 'reported') },
  reported: {
    rows: [line('me', '第一天的公告还挂在墙上，学生会13人')],
    choice: presses('reported', '回顾已确认的学生会', ['我们前面已经检举对了3个学生会'], 'fixed'),
  },
  fixed: {
    rows: [
      line('me', '还剩10个，一个出来当委托人，她手里最少该有几票？'),
      line('yelin', '九票'),
      line('yelin', '下午吵成那样，沈可欣掉到九票，就再也不掉了'),
      line('yelin', '九个，加她自己，正好十个，当我们不会数数是吧'),
    ],
    cue: 'wins-votes',
  },
  identity: {
    rows: [
      card('linqing', 'd4-lin-identity'),
      line('linqing', '规则不许出示身份档案，我没有档案'),
      line('linqing', '发身份那天晚上，我什么都没收到'),
      line('linqing', '规则不管我，所以我能出去，照片是真的'),
      line('linqing', '一直没说，是怕你们觉得我……'),
      line('linqing', '是我自己要去的，和【玩家名字】没有关系'),
      line('yelin', '憋了四天，现在倒肯说了？'),
      line('linqing', '快九点了'),
      line('shen', '大家先别改，这张图也可能是修的，先听我说'),
    ],
    choice: presses('identity', '回应林晴公开身份', ['沈可欣，你是很聪明，但你的队友们都太着急太愚蠢了'], 'deadline'),
  },
  deadline: {
    clock: '20:59',
    rows: [line('me', '还剩一分钟，你说的最后两分钟过去一半了'), line('me', '去看那九票，有一张到我这儿来了吗')],
    choice: presses('deadline', '最后的反问', ['你们还不明白吗？', '你们还没看清楚是怎么一回事吗？'], 'last'),
  },
  last: { cue: 'wins-votes' },
}

export const AT_THE_FORM = { id: 'day4-final-report', title: '提交最终日检举' }

export const LAST_ROLL: Roll = {
  // biome-ignore format: a list of names
  reportable: [
    'lin', 'wen', 'zhao', 'cheng', 'shen', 'jiang', 'yelin', 'zhoumo', 'mengshu', 'jiangning', 'zhengning', 'yeshu',
    'gunian', 'heyu', 'yuwei', 'baizhi',
  ],
  deniesTheDeparted: true,
}

/** The two members of the student union in building A. */
export const UNMASKED = ['a-zhangxin', 'a-lixiaoxiao'] as const

/** Its first line finds her wherever she is. */
const CALLS = { arrives: 'then-in-chat', announces: true } as const

const aBreath = () => [pause(messageSendDelay())]

const thanks = (text: string, row: number) => line('huang', text, { id: `d4-final-huang-thanks-${row}` })

/** It is true whichever name was written, and 沈可欣 writes it even if the name was 沈可欣. */
const confesses = (text: string, wait?: number) => line('shen', text, { echo: true, wait })

export const AFTERWARDS: Scripts<FinalRecord, Afterwards | 'done'> = {
  'a-unread': { chat: A_GROUP_ID, arrives: 'in-chat', lead: 0, next: 'huang-wait' },
  'huang-wait': { rows: aBreath, next: 'huang-chat' },
  'huang-chat': {
    ...CALLS,
    chat: PEOPLE.huang.chat,
    clock: '21:03',
    undisturbed: true,
    rows: ['姐妹，谢谢你', '这就算结束了是吧', '张昕睡我对床的，她那碗面还泡着……'].map(thanks),
    next: 'farewell-wait',
  },
  'farewell-wait': { rows: aBreath, next: 'farewell' },
  farewell: {
    remindsHer: true,
    ...CALLS,
    departed: 'cost-a-wait',
    rows: [
      line('songjia', '那个……可欣？'),
      confesses('建这个群的时候，我是认真的'),
      confesses('我室友就在我面前没的，耳机里的歌还在放，我怕得要命，只想找点人待在一起'),
      confesses('然后零点，档案来了'),
      confesses('第一天早上不到八点，我一个人上了楼顶，去取件'),
      confesses('想看看规则是不是真的不管我'),
      confesses('真的不管，我抱着那个包裹，高兴得不行'),
      confesses('后来每次想起来都觉得丢人'),
      confesses('每天早上数你们，不是装的，不全是'),
      confesses('我就是想当留下来的那个'),
      confesses('别回我了，第四条', 4000),
    ],
    next: 'cg',
  },
  'lin-wait': {
    chat: PEOPLE.linqing.chat,
    lead: 3000,
    rows: [line('linqing', '我明天睡醒，还能见到你吗？', { id: 'day4-final-lin-night', at: '21:37', wait: 0 })],
    next: 'done',
  },
}

export const THE_SILENCE: Steps<'cg', 'lets-go'> = {
  cg: {
    picture: { src: 'assets/day4-final-bed-phone.png', alt: '夜晚躺在宿舍床上，看着手机' },
    rows: [
      '没有人回她。',
      '你爬上床，举着手机。群里停在那一句，再没有动过。',
      '校园墙没有新公告。校园通也没有。',
      '你以为会有点什么。铃声，广播，哪怕走廊里有人喊一嗓子。',
      '只有灯管在响。就是一个晚上。',
    ],
    cue: 'lets-go',
  },
}
