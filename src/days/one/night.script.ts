/** After the first report: 林晴 looks in on her, and 孟舒 fishes for the archivist. Then the third chapter. */
import { PEOPLE } from '../../cast/people'
import { changeDanger } from '../../dorm/danger'
import type { MinutePhase } from '../../dorm/night/last-minute'
import type { Chapter, MidnightPhase } from '../../dorm/night/midnight'
import { ORDER_AHEAD } from '../../dorm/night/night.script'
import { trust } from '../../dorm/trust'
import type { MomentPost } from '../../phone/moments/records'
import { card, line, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'

type WithLinqing = 'lin' | 'linTime' | 'linFine'
type WithMengshu = 'meng' | 'mengWarn' | 'mengExplain' | 'mengSecret' | 'mengQuiet' | 'mengQuietAfter'
/**
 * `friend` and `explore-wait` have no rows in TALKS. They are also phases of the record, and a
 * talk that names one as its `next` gives the night back to the segment: 林晴's two endings lead to
 * the friend request, 孟舒's two to the wait before the last minute.
 */
export type Talk = WithLinqing | WithMengshu | 'friend' | 'explore-wait'

/**
 * One record serves the chat, the last minute and midnight in turn, and `phase` says whose turn it
 * is. A field added for one of them is therefore seen by the others.
 */
export interface FirstNightRecord {
  phase: 'chat' | 'choice' | 'friend' | 'explore-wait' | MinutePhase | MidnightPhase | 'sleep' | 'done'
  script: Talk
  index: number
  /**
   * Shared by several waits, one after the other. The segment fills it in `explore-wait` only if
   * it is null, so a value left over from an earlier wait would be taken for the new one.
   */
  due: number | null
  /** Under "meng": 0 when she has kept 江晓's warning to herself, 1 when she has told of it. */
  decisions: Partial<Record<Talk, number>>
  removalRead: boolean
  accepted?: true
  /**
   * Set together with 江晓's three secrets when 孟舒 learns of the warning, so the record and the
   * secrets tell the same story.
   */
  jiangNightDeath?: true
  /**
   * The end of the last minute itself. It is kept apart from `due`, which the same part of the
   * night uses for its other waits.
   */
  exploreUntil?: number
  /**
   * Set once the union's verdict has been stored, whether it spares her or not.
   */
  nightSettled?: true
  /** While the next morning's card is up. */
  morningTransitionUntil?: number
}

declare module '../../phone/records' {
  interface Story {
    postReportEvening?: FirstNightRecord
    secondMorningReady?: boolean
  }
  interface Game {
    /** What the union decided about her, by the date of the night. */
    wolfVoteResults?: Record<string, { dangerValue: number; threshold: number; votedOut: boolean; reason?: string }>
  }
}

declare module '../../phone/routes' {
  interface Views {
    'post-meng-friend': true
  }
}

declare module './jiangxiao.script' {
  interface NpcSecrets {
    /**
     * False is not the same as absent here: true is written when she keeps the warning to herself,
     * false when she tells of it, and nothing until she has answered.
     */
    mengshu?: { impersonatingArchivist?: boolean }
  }
  interface JiangxiaosSecrets {
    nightDeathScheduled?: true
    secondDayAlive?: boolean
    nextDayConfrontationAllowed?: true
  }
}

export const MENGSHUS_QUESTION = '江晓有没有和你说过什么？'

export const WALLET = { src: 'assets/story/mengshu-wallet-v1.png', alt: '孟舒发来的校园钱包余额截图：52.00校园币' }

/**
 * The talks form two chains. `lin` runs through one of two replies to `friend`; once the request
 * is accepted, `meng` runs either through `mengWarn`, `mengExplain` and `mengSecret`, or through
 * `mengQuiet` and `mengQuietAfter`. Talks without a `chat` of their own belong to 孟舒's, the
 * default given to the paced chat. The cues on `meng` are what change the story beyond this night.
 */
export const TALKS: Scripts<FirstNightRecord, Talk, 'keeps-it' | 'tells-it'> = {
  lin: {
    chat: 'linqing',
    rows: [line('linqing', '【玩家名字】，头晕不晕'), line('linqing', '刚才怎么叫你都不醒')],
    choice: {
      options: [
        say('我睡了多久？', { next: 'linTime' }),
        say('没事，我就是太累了', { next: 'linFine', does: trust('linqing', -5) }),
      ],
    },
  },
  linTime: { chat: 'linqing', rows: [line('linqing', '三个小时，一下都没动')], next: 'friend' },
  linFine: { chat: 'linqing', rows: [line('linqing', '那就好，是累的就好')], next: 'friend' },

  meng: {
    rows: [line('mengshu', '这么晚加你，不算打扰吧？江晓今天有没有和你说过什么？')],
    choice: choice({ id: 'meng-private-first-choice', title: '孟舒私聊', chat: PEOPLE.mengshu.chat }, [
      say('她没和我说过什么', { text: '她没和我说过什么。', next: 'mengWarn', cue: 'keeps-it' }),
      say('只是提醒了我，有什么事吗', { text: '只是提醒了我，有什么事吗？', next: 'mengQuiet', cue: 'tells-it' }),
    ]),
  },

  mengWarn: {
    rows: [
      line('mengshu', '没有最好，她真找上你了，你不会替她瞒着吧？'),
      line('mengshu', '我刚才填了她，五十块都到账了，你说她是什么人呢'),
      card('mengshu', { type: 'post-wallet', text: '[校园钱包余额截图]' }),
    ],
    choice: { options: [say('你为什么把这些告诉我', { text: '你为什么把这些告诉我？', next: 'mengExplain' })] },
  },
  mengExplain: {
    rows: [
      line('mengshu', '这话我只跟你说'),
      line('mengshu', '中午说有三个档案员，我要说我就是一个，你信吗'),
      line('mengshu', '我查过两次，都拿自己去比'),
      line('mengshu', '第一次查的就是我和你，相同，没生气吧？'),
      line('mengshu', '我是普通生，那你也是，对吧'),
      line('mengshu', '第二次换成江晓，不同，你算算她是什么'),
      line('mengshu', '她跟我就隔一间屋，我今晚都不敢睡'),
      line('mengshu', '整栋楼我能确定的只有你一个，不找你还能找谁，你觉得呢'),
    ],
    choice: {
      options: [
        say('好，我知道了，谢谢你', {
          text: '好，我知道了，谢谢你。',
          next: 'mengSecret',
          // Wrapped in a function so that it happens when she picks the answer and not when this
          // table is built. It can decide the night: a danger of 304 would come down to 299, just
          // under the 300 at which the union votes her out.
          does: () => changeDanger(-5),
        }),
      ],
    },
  },
  mengSecret: { rows: [line('mengshu', '室友也别说，我要是出了事，那只能是你说出去的，对吧')], next: 'explore-wait' },

  mengQuiet: {
    rows: [line('mengshu', '提醒你？她提醒你什么了？')],
    choice: { options: [say('只让我最近小心一个人', { text: '只让我最近小心一个人', next: 'mengQuietAfter' })] },
  },
  mengQuietAfter: {
    rows: [
      line('me', '诶，是出什么事了吗'),
      line('mengshu', '没事，你紧张什么呢'),
      line('mengshu', '她今天也来找过我，说的差不多，你不觉得巧吗'),
      line('mengshu', '我就是想确认一下，现在确认了，你早点睡'),
    ],
    next: 'explore-wait',
  },
}

export const PENGUINS: MomentPost = { date: '2045年8月21日 21:33', text: '好想去南极看企鹅，看一下午，谁也不用理' }

/** On the first night she is told once how the nights work, whether or not she has ordered. */
export const REMINDERS = {
  atFirst: { title: '储备明日物资', text: ORDER_AHEAD, later: '我知道了', confirms: true },
  tooEarly: { text: '你还没有订购明天的物资，先去买一点吧。' },
  timeIsUp: { text: '睡前，请先完成物资订购。' },
}

/**
 * Midnight receives this as its chapter. The paragraphs are joined by a blank line, while the
 * first of them has a single line break inside it.
 */
export const CHAPTER_THREE: Chapter = {
  id: 'chapter-three-midnight-rules',
  title: '【校园新规·第三章】',
  news: '第三章规则已发布',
  body: [
    '无法作出判断的群体，需要共同为错误的决定付出代价。\n有限的资源，只留给能够证明自身价值的人。',
    '1. 即日起，凡因检举导致任意普通生离校，将随机请离另外5名普通生作为惩罚。',
    '2. 严禁使用宿舍楼楼梯。',
    '3. 不要独自进入电梯。后果自负。',
    '4. 普通生无权与学生会成员同时处于电梯内。',
    '5. 随意更换宿舍者将被直接抹除。',
  ].join('\n\n'),
}
