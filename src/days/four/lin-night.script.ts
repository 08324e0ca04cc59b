/** 21:37, from bed to bed: 林晴 asks for one more hour, in every way but outright. */
import type { MinutePhase } from '../../dorm/night/last-minute'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { line, type Scripts } from '../../story/chat/rows'
import type { Checkpoint } from '../../story/checkpoints'
import { say } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'

export type Topic = 'hobbies' | 'song' | 'impression'
type Asking = 'opening' | 'regret' | 'pastime' | 'oden' | 'oden-confirm' | 'topics' | 'song-choice'
type Telling = 'friend' | 'promise' | 'explain' | 'rest' | 'phone' | 'oden-now' | 'oden-wait' | 'chat-invite'
type Closing = 'hobbies-answer' | 'song-share' | 'song-taste' | 'impression-answer'
export type LinScript = Topic | Asking | Telling | Closing | 'cg'
export type LinCue = 'picks-a-topic' | 'topic-ends'

export interface LinNightRecord {
  phase: 'choice' | 'chat' | 'input' | 'cg' | MinutePhase | 'done'
  script: LinScript
  index: number
  remaining: number
  decisions: Partial<Record<string, LinScript>>
  asked: Topic[]
  answers: Partial<Record<LinScript, string>>
  /** It was in what she has written last. */
  despairs?: boolean
  draft: string
  cgIndex: number
  explorePromptSeen?: true
}

declare module '../../phone/records' {
  interface Story {
    dayFourLinNight?: LinNightRecord
  }
}

const node = (key: string, title: string): Checkpoint => ({
  id: key === 'opening' ? 'day4-final-lin-night' : `day4-lin-night-${key}`,
  title,
  chat: 'linqing',
  route: at('chat', 'linqing'),
})

/** The places at which she is asked that are no plain choice, by their keys. */
export const FURTHER_NODES: Partial<Record<string, Checkpoint>> = {
  'topics-1': node('topics-1', '选择第一个睡前话题'),
  'topics-2': node('topics-2', '选择第二个睡前话题'),
  hobbies: node('hobbies-input', '分享自己的爱好'),
  impression: node('impression-input', '告诉林晴你眼中的她'),
}

export const THE_MINUTE: Checkpoint = { id: 'day4-lin-night-explore', title: '自由探索60秒', route: at('home') }

const asks = (key: Asking, title: string, ...options: [label: string, next: LinScript][]) => ({
  choice: { checkpoint: node(key, title), options: options.map(([label, next]) => say(label, { id: next, next })) },
})

const lin = (...texts: string[]) => texts.map((text) => line('linqing', text))

const AT_HER_FEET = lin('【玩家名字】', '我在这头，脚别收回去')

const topic = (label: string, next: Topic) =>
  say(label, {
    id: next,
    next,
    cue: 'picks-a-topic',
    value: next,
    when: () => !state.story.dayFourLinNight?.asked.includes(next),
  })

const inHerWords = (label: string) => ({ label, placeholder: '输入你想说的话…', maxLength: 500 })

export const THE_LAST_TALK: Scripts<LinNightRecord, LinScript, LinCue> = {
  opening: asks('opening', '林晴的深夜消息', ['什么意思？', 'friend'], ['林晴，这到底是怎么回事？', 'friend']),
  friend: { rows: lin('没什么，不是那个意思', '你累了一天，我还说这个', '不该发的，现在也撤不回了'), next: 'regret' },
  regret: asks('regret', '回应林晴的后悔', ['我不会离开你的', 'promise'], ['到底发生什么了？', 'explain']),
  promise: { rows: lin('……这条你别撤回'), next: 'rest' },
  explain: { rows: lin('什么都没发生，就是楼里太安静了'), next: 'rest' },
  rest: { rows: lin('别管我了，躺着玩会儿手机吧'), next: 'pastime' },
  pastime: asks('pastime', '选择睡前的消遣', ['手机什么都看不了诶', 'phone'], ['我不要，我要和你聊天', 'chat-invite']),

  phone: { rows: lin('那就别躺着了', '吃不吃关东煮'), next: 'oden' },
  oden: asks('oden', '回应关东煮的邀请', ['好呀好呀', 'oden-wait'], ['现在吗？', 'oden-now']),
  'oden-now': { rows: lin('就现在，你只说想不想'), next: 'oden-confirm' },
  'oden-confirm': asks('oden-confirm', '确认想吃关东煮', ['想！', 'oden-wait']),
  'oden-wait': { rows: lin('我跑着去，你先别睡'), next: 'cg' },

  'chat-invite': { rows: lin('脚都挨着了还要打字……行，你问'), next: 'topics' },
  topics: {
    choice: {
      options: [
        topic('我想知道你的爱好是什么？', 'hobbies'),
        topic('你有喜欢听的歌吗？', 'song'),
        topic('你觉得我是一个什么样的人？', 'impression'),
      ],
    },
  },

  hobbies: {
    rows: lin('切水果算吗，每块都一样大那种', '还有半夜的电台，报路况的', '织东西你见过了', '你呢，说长一点也行'),
    typed: inHerWords('说说你喜欢做什么'),
    next: 'hobbies-answer',
  },
  'hobbies-answer': {
    rows: ({ despairs }) => (despairs ? AT_HER_FEET : lin('该早点问你的')),
    cue: 'topic-ends',
  },

  song: { rows: lin('《数到第九盏》，我就听这一首'), next: 'song-choice' },
  'song-choice': asks(
    'song-choice',
    '回应林晴喜欢的歌',
    ['原来你只是喜欢听，没有别的暗示吗', 'song-share'],
    ['我也觉得很好听', 'song-taste'],
  ),
  'song-share': { rows: lin('没有，它刚好够我从店里走回来', '……也想让你听一下，这算吗'), cue: 'topic-ends' },
  'song-taste': { rows: lin('最后有一段没词的，别切', '我每次都等它放完才上楼'), cue: 'topic-ends' },

  impression: {
    rows: lin(
      '给人东西的时候不看人',
      '越害怕话越多',
      '我回来得再晚，过道上都没有你的椅子',
      '就是睡觉不老实，老踢到我',
      '那我呢，【玩家名字】觉得我是什么样的人',
    ),
    typed: inHerWords('说说你眼中的林晴'),
    next: 'impression-answer',
  },
  'impression-answer': {
    rows: ({ despairs }) => (despairs ? AT_HER_FEET : lin('原来在你那里，我是这样的', '等一下，我再看一遍')),
    cue: 'topic-ends',
  },
}

export const ODEN: Steps<'cg', 'has-eaten'> = {
  cg: {
    picture: { src: 'assets/day4-night-oden.png', alt: '夜晚桌上的便利店关东煮' },
    rows: [
      '纸杯搁在你桌上，还烫手。她坐在旁边，气没喘匀。',
      '萝卜，鸡蛋，两串丸子。又全是你爱吃的。',
      '这么晚，那么长一条路，她一趟一趟地出去，就为了这个。',
      '你咬了一口。汤是清的，萝卜刚煮透。',
      '那家店已经四天没有人了。这一锅，怎么还没坏？',
    ],
    cue: 'has-eaten',
  },
}

export const FREE_MINUTE = { title: '自由行动', text: '该阶段你有60s可以进行购物和其他探索，也可以选择提前睡觉。' }
