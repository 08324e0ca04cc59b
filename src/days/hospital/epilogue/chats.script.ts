/** What is written between the discharge and the outing, and on the way home. */
import { at } from '../../../phone/routes'
import { card, line, pause, type Scripts } from '../../../story/chat/rows'
import { choice, say } from '../../../story/choices'
import type { Steps } from '../../../story/scene/steps'
import type { OutingRecord } from './outing.script'
import { closer, epilogueNode } from './records'

const lin = (text: string, details?: Parameters<typeof line<never>>[2]) => line<never>('linqing', text, details)

// 17 September, in 408宿舍

export type DischargePhase = 'waiting' | 'zhou' | 'choice' | 'cg-wait' | 'cg' | 'done'

export interface DischargeRecord {
  phase: DischargePhase
  remaining: number
  index: number
  choice?: number
}

export const OUT_OF_HOSPITAL = '我今天出院了，这些天谢谢你们'

const dischargeChoices = ['今天最好的消息！', '不用谢我们，大家都是自愿帮你的', '太好了，恭喜你']

export const DISCHARGE: Scripts<DischargeRecord, DischargePhase, 'discharged' | 'answered'> = {
  waiting: {
    lead: 3000,
    rows: [line('linqing', OUT_OF_HOSPITAL, { id: 'epilogue-023-discharge-lin', at: '11:08', cue: 'discharged' })],
    next: 'zhou',
  },
  zhou: {
    rows: [line('zhouhe', '谢什么，人好好的就行，中午记得吃饭', { id: 'epilogue-023-discharge-zhou' })],
    next: 'choice',
  },
  choice: {
    answerId: 'epilogue-023-discharge-player',
    choice: choice(
      epilogueNode('discharge', '林晴出院的消息', at('chat', 'room408')),
      dischargeChoices.map((label, value) => say(label, { next: 'cg-wait', cue: 'answered', value })),
    ),
  },
  'cg-wait': { lead: 3000, next: 'cg' },
}

export const AT_THE_DESK: Steps<DischargePhase, 'decided', DischargeRecord> = {
  cg: {
    picture: { src: 'assets/day4-wait-desk.jpg', alt: '宿舍书桌' },
    rows: [
      '你把那条消息看了三遍，还在笑。出院是不是该送点什么？',
      '她的衣架上，来来回回就那几件。那就送一身新衣服吧。',
    ],
    cue: 'decided',
    next: 'done',
  },
}

// 20 September

export type GiftPhase =
  'paid-wait' | 'calendar20' | 'thanks' | 'cost-answer' | 'answer' | 'reply-wait' | 'calendar22' | 'done'

export interface GiftThanksRecord {
  phase: GiftPhase
  remaining: number
  index: number
  /** Of September, while the calendar turns. */
  day?: number
  introViewed?: boolean
  costChoice?: number
  choice?: number
}

export const LAST_WORD_MS = 3000

const giftCostReplies = ['不贵不贵，很便宜的，你放心穿好了', '都是我妈妈买的，别有心理负担']
const giftReplies = ['喜欢就好', '快试试合不合身']

export const THANKS: Scripts<GiftThanksRecord, GiftPhase, 'toldThePrice' | 'answered' | 'twoDaysPass'> = {
  thanks: {
    arrives: 'once-opened',
    announces: true,
    rows: ['谢谢你', '快递拿到了，好大一个箱子', '很好看，我很喜欢', '就是……这些衣服很贵吧'].map((text) => lin(text)),
    answerId: 'epilogue-023-gift-cost-reply',
    choice: {
      options: giftCostReplies.map((label, value) => say(label, { next: 'cost-answer', cue: 'toldThePrice', value })),
    },
  },
  'cost-answer': {
    rows: ({ costChoice }) => [lin('嗯嗯'), lin(costChoice === 1 ? '那也替我谢谢阿姨吧' : '谢谢你')],
    answerId: 'epilogue-023-gift-reply',
    choice: { options: giftReplies.map((label, value) => say(label, { next: 'answer', cue: 'answered', value })) },
  },
  answer: { rows: [lin('好', { id: 'epilogue-023-gift-answer', wait: 0 })], next: 'reply-wait' },
  'reply-wait': { rows: [pause(LAST_WORD_MS)], cue: 'twoDaysPass' },
}

// 22 September

export type InviteNode =
  | 'invite'
  | 'health'
  | 'only'
  | 'always'
  | 'promise'
  | 'laugh'
  | 'joke'
  | 'say'
  | 'shy'
  | 'want'
  | 'tease'
  | 'meet'
  | 'taxi-ready'

export interface ShoppingInviteRecord {
  phase: 'waiting' | 'rows' | 'choice' | 'done'
  remaining: number
  node: InviteNode
  index: number
  /** How close the two have become since the discharge. It decides how the evening ends. */
  affection: number
  decisions: Partial<Record<InviteNode, number>>
}

const reply = (label: string, next: InviteNode, gain = 0) => say(label, { next, does: closer(gain) })

export const shoppingScript: Scripts<ShoppingInviteRecord, InviteNode | 'done'> = {
  invite: {
    rows: [lin('【玩家名字】，今天要不要去逛街', { at: '16:28' })],
    choice: choice(epilogueNode('shopping-invite', '林晴的逛街邀请', at('chat', 'linqing')), [
      reply('你身体没事吗？现在流感很多诶', 'health'),
      reply('是只邀请我一个人，还是也邀请别人了？', 'only', 10),
      reply('你说想要我陪你去，我就去', 'say', 10),
    ]),
  },
  health: {
    rows: [lin('我又不是纸糊的'), lin('躺了那么久，早歇够了')],
    choice: { options: [reply('好吧，那我在哪找你？', 'meet')] },
  },
  only: {
    rows: [lin('哈哈'), lin('你怎么跟林黛玉似的'), lin('今天只叫了你一个')],
    choice: {
      options: [reply('只是今天邀请我一个人嘛……', 'always', 10), reply('哈哈逗你玩的啦，算你过关了！', 'joke')],
    },
  },
  always: {
    rows: [lin('那你是想，以后都只叫你一个？')],
    choice: {
      options: [reply('我想', 'promise', 15), reply('不可以吗？', 'promise', 10), reply('我开玩笑啦', 'laugh')],
    },
  },
  promise: {
    rows: [lin('我也想'), lin('可是周姐一个人在408，会把我们的床也拆了洗'), lin('那就叫她两次，不叫她一次')],
    choice: { options: [reply('嗯嗯', 'meet'), reply('好呀', 'meet')] },
  },
  laugh: { rows: [lin('哈哈，我差点开始排日子了')], next: 'meet' },
  joke: { rows: [lin('你还是这样'), lin('跟在那边的时候一样')], next: 'meet' },
  say: {
    rows: [lin('一定要说吗')],
    choice: { options: [reply('你不想说的话，不说也行', 'shy'), reply('看来你也没有那么想陪我去嘛', 'want', 10)] },
  },
  shy: {
    rows: [lin('没有不想，就是说出来怪怪的'), lin('是想和你去的')],
    choice: { options: [reply('哈哈我知道，我去哪找你呢？', 'meet')] },
  },
  want: {
    rows: [lin('我想要你陪我去逛街'), lin('说完了'), lin('好怪，能撤回吗')],
    choice: { options: [reply('哈哈哈哈，我去哪找你？', 'tease')] },
  },
  tease: { rows: [lin('就知道你又在逗我')], next: 'meet' },
  meet: {
    rows: [lin('五点，东川中心北区，我在一楼门口等你')],
    choice: { options: [reply('好哦，我打车过去', 'taxi-ready')] },
  },
  'taxi-ready': { rows: [lin('路上小心'), lin('上车了把行程分享给我', { wait: 0 })], next: 'done' },
}

// In the taxi

export type RidePhase = 'choice-wait' | 'choice' | 'answered' | 'shared'

export const ON_THE_WAY: Scripts<unknown, RidePhase> = {
  'choice-wait': { lead: 0, rows: [lin('上车了吗', { id: 'taxi-boarded-question', wait: 0 })], next: 'choice' },
  choice: {
    answerId: 'taxi-player-boarded',
    choice: { options: [say('上了', { next: 'answered' })] },
  },
  answered: { rows: [lin('那行程呢，说好发给我的', { id: 'taxi-share-request' })] },
  shared: { rows: [lin('嗯', { id: 'taxi-share-ok' }), lin('我也快到了', { id: 'taxi-share-soon' })] },
}

// That night, or three years later

export type ClosingNode = 'high-ask' | 'high-answer' | 'trip-ask' | 'trip-now' | 'trip-when' | 'finish-travel'

export interface PhoneEndingRecord {
  node: ClosingNode
  phase: 'rows' | 'choice'
  index: number
  remaining: number
  decisions: Partial<Record<ClosingNode, number>>
}

const YES = { options: [say('好！', { next: 'finish-travel' })] }

export const endingPhoneScript: Scripts<PhoneEndingRecord, ClosingNode, 'finish'> = {
  'high-ask': {
    lead: 3000,
    rows: [lin('我到了，你到家了吗')],
    choice: { options: [say('到家了', { next: 'high-answer' }), say('嗯嗯，刚到', { next: 'high-answer' })] },
  },
  'high-answer': {
    rows: [lin('好'), card('linqing', { type: 'sticker', text: '[表情包]' }, { wait: 4000 })],
    cue: 'finish',
    value: 'blush' satisfies OutingRecord['finish'],
  },
  'trip-ask': {
    lead: 4000,
    rows: [lin('【玩家名字】，我们一起去旅行吧')],
    choice: { options: [say('现在出发？', { next: 'trip-now' }), say('什么时候？', { next: 'trip-when' })] },
  },
  'trip-now': { rows: [lin('你想的话，现在就走，我箱子都收好了')], choice: YES },
  'trip-when': { rows: [lin('你说哪天就哪天，我现在有的是明天')], choice: YES },
  'finish-travel': { cue: 'finish', value: 'travel' satisfies OutingRecord['finish'] },
}

declare module '../record' {
  interface HospitalPhoneRecord {
    epilogueDischarge?: DischargeRecord
    shoppingMallUnlocked?: true
    epilogueGift?: GiftThanksRecord
    epilogueShopping?: ShoppingInviteRecord
  }
}

declare module './outing.script' {
  interface OutingRecord {
    phoneEnding?: PhoneEndingRecord
  }
}
