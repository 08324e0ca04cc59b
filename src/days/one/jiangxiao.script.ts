/** 09:18: 江晓 of room 316 has something to say that is not for the group. It is honest, and wrong. */
import { PEOPLE } from '../../cast/people'
import { trust } from '../../dorm/trust'
import type { MomentPost } from '../../phone/moments/records'
import { line, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'

/**
 * These phases are also the names of the scripts in WARNING. The other three have no script:
 * `idle` and `friend` are handled by the segment, and `done` is where the talk stops.
 */
type Talking = 'greeting' | 'intro-ready' | 'intro-choice' | 'warning' | 'warning-ready' | 'warning-choice' | 'reply'
export type JiangxiaoPhase = 'idle' | 'friend' | Talking | 'done'

export interface JiangxiaoRecord {
  phase: JiangxiaoPhase
  step: number
  due: number | null
  /**
   * Set when she accepts the request, just before the greeting starts.
   */
  accepted: boolean
  /** Her answer to the warning: she asks what it means, or why she should believe it. */
  choice: number | null
  banner: 'friend' | 'message' | null
  readStarted?: boolean
  /**
   * The moment of 江晓's last line. The identity notice takes it as a sign that the warning has been
   * given.
   */
  finishedAt?: number
}

/** What 江晓 knows and tells nobody. Later days add to it. */
export interface JiangxiaosSecrets extends Partial<typeof HIDDEN> {
  /** 江晓 has told the player of being an archivist, and what the checks showed. */
  archivistDisclosedToPlayer?: boolean
}

/**
 * Each character has a field of their own, so that secrets can be written for one without touching
 * the others.
 */
export interface NpcSecrets {
  jiangxiao?: JiangxiaosSecrets
}

declare module '../../phone/records' {
  interface Story {
    jiangxiao?: JiangxiaoRecord
  }
  interface Game {
    npcSecrets?: NpcSecrets
  }
}

declare module '../../phone/routes' {
  interface Views {
    'jx-friend': true
  }
}

/**
 * Shown twice, in the friend request itself and, joined by a dot, in its banner.
 */
export const REQUEST = { from: '来自“女生B栋临时互助群”', message: '有件事只能单独和你说' }

/**
 * Runs from `greeting` to `done`, with each name serving as the next phase. Both answers to the
 * greeting lead to the same warning; only the second choice matters later. Its `value` reaches the
 * record through the cue `answers`, and it costs 5 trust or earns 10. The cue names have to match
 * the handlers given to `pacedChat`.
 */
export const WARNING: Scripts<JiangxiaoRecord, JiangxiaoPhase, 'answers' | 'has-said-it'> = {
  greeting: {
    arrives: 'once-opened',
    announces: true,
    rows: [line('jiang', '先确认一下，你和林晴都住408？', { id: 'jx-greeting', at: '09:19', wait: 0 })],
    next: 'intro-ready',
  },
  'intro-ready': { lead: 0, untilRead: 0, next: 'intro-choice' },
  'intro-choice': {
    answerId: 'jx-intro-answer',
    choice: { options: [say('对', { next: 'warning' }), say('怎么了？', { next: 'warning' })] },
  },

  warning: { rows: [line('jiang', '小心你的室友，林晴', { id: 'jx-warning', wait: 0 })], next: 'warning-ready' },
  'warning-ready': { lead: 0, untilRead: 0, next: 'warning-choice' },
  'warning-choice': {
    answerId: 'jx-warning-answer',
    choice: choice({ id: 'day1-jiangxiao-warning', title: '回应江晓提醒', chat: PEOPLE.jiang.chat }, [
      say('什么意思？可以说清楚一点吗', { next: 'reply', cue: 'answers', value: 0, does: trust('jiangxiao', -5) }),
      say('我凭什么相信你？', { next: 'reply', cue: 'answers', value: 1, does: trust('jiangxiao', 10) }),
    ]),
  },

  reply: {
    // A function, because the answer is known only once she has chosen. Value 0 gives one line of
    // apology and then the two common ones, three in all; value 1 gives four. The closing cue sits
    // on a common line, so both ways finish the warning.
    rows: ({ choice }) => [
      ...(choice === 0
        ? [line('jiang', '抱歉，现在只能说到这里')]
        : [line('jiang', '先记着，信不信以后再说'), line('jiang', '我只是提醒一句')]),
      line('jiang', '别的先不谈，我不是学生会', { at: '09:20' }),
      line('jiang', '我能保证的只有这一点', { cue: 'has-said-it' }),
    ],
    next: 'done',
  },
}

/**
 * Why 江晓 warns her: the query on 林晴 and 唐瑶 came back as different, 唐瑶 is taken for an ordinary
 * student, and so 林晴 is inferred to be of the student union. It is a conclusion, not something the
 * query stated.
 */
export const HIDDEN = {
  faction: '普通生',
  identity: '档案员',
  ability: '每日可查询两名存活学生是否属于同一阵营。',
  lastQuery: { targets: ['林晴', '唐瑶'], result: '不同' },
  tangyaoLeftForRuleViolation: true,
  tangyaoFaction: '普通生',
  inferredLinqingFaction: '学生会',
  cannotProveIdentity: true,
  playerFactionUnknown: true,
  discloseEvidence: false,
  linqingAwareOfContact: false,
}

/**
 * The numbers agree between text and replies: of eight pieces 江晓 had one, 周茉 five, and two are
 * left with 唐瑶.
 */
export const HOTPOT: MomentPost = {
  id: 'jiangxiao-hotpot',
  date: '2045年9月2日 19:26',
  text: '开学第一顿火锅\n毛肚一共八片，我只吃到一片',
  image: 'assets/jiangxiao-hotpot.jpg',
  imageAlt: '一口正在翻滚的火锅，旁边摆着几盘菜',
  replies: [
    { name: '周茉', text: '不是我，真的真的不是我' },
    { name: '江晓', replyTo: '周茉', text: '你吃了五片，我数了' },
    { name: '唐瑶', text: '剩下两片在我这，下次我请' },
    { name: '江晓', replyTo: '唐瑶', text: '记下了，下周六' },
    { name: '何安', text: '哪家？锅底看着不错' },
    { name: '江晓', replyTo: '何安', text: '东门二楼，先取号再去买水' },
  ],
}
