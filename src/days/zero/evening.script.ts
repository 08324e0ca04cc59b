/** 20:45 to 21:03 in the chat of room 408: 陈妍 goes shopping, and does not get back in. */
import { line, mark, picture, type Scripts, system } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import type { Picture } from '../../story/scene/steps'

export type WallNoticeKind = 'minute' | 'campus' | 'effective' | 'departure'

/**
 * Of these, idle, invited and finished have no script in EVENING: idle waits for its due moment,
 * and finished is what hasBeenWarned looks for.
 */
type InTheRoom = 'idle' | 'invited' | 'invitation' | 'choice' | 'refuse' | 'warning' | 'finished'
/**
 * Only accept is scripted here. From cg on, the evening is carried by other segments that work on
 * the same record.
 */
type Outside = 'accept' | 'cg' | 'supplies' | 'queue' | 'minute' | 'profile' | 'departing' | 'dead'
export type DayZeroPhase = InTheRoom | Outside | 'pickup-code-death'

/**
 * One record is shared by the chat of the evening and by the first death, so a change of phase in
 * one decides what the other does next.
 */
export interface DayZeroRecord {
  phase: DayZeroPhase
  /** The phase, for as long as it is one in which rows come. */
  script: DayZeroPhase | null
  step: number
  /**
   * What falls due depends on the phase: the invitation in idle, the stroke of nine in minute,
   * 林晴's question in profile. Whoever leaves such a phase clears it, or the next phase would
   * inherit the old moment.
   */
  due: number | null
  /**
   * There is room for one banner at a time, so a new one replaces the one before it.
   */
  banner: 'invitation' | 'warning' | WallNoticeKind | null
  notices: WallNoticeKind[]
  invitationTriggered: boolean
  nodeUnlocked: boolean
  /**
   * Set together with branch by the cue of the option she picks: accept goes with supermarket,
   * refuse with dormitory. Both are null until then.
   */
  choice: 'accept' | 'refuse' | null
  branch: 'supermarket' | 'dormitory' | null
  rulesActive: boolean
  chenyanLeft: boolean
  warningReadStarted?: boolean
  enteredCG: boolean
  narrationIndex?: number
  selected: string[]
  suppliesDone: boolean
  queueEntered: boolean
  /** She was outside when the rules took effect. */
  playerLeft: boolean
  /**
   * Set three seconds after 林晴's question is written, and handed to TapAnywhere as the moment its
   * taps count from.
   */
  firstDeathReadyAt?: number
  firstDeathClicked?: boolean
}

declare module '../../phone/records' {
  interface Story {
    zero?: DayZeroRecord
  }
}

/**
 * The picture row in the refuse script names only the asset 'shelves'; evening.ts turns that name
 * into this source.
 */
export const SHELVES: Picture = { src: 'assets/supermarket-shelves.png', alt: '校园超市货架' }

/**
 * Also the text of the banner in evening.ts, so the banner and the first row of the chat read the
 * same.
 */
export const INVITATION = '要不要一起去超市买点东西？'
export const WARNING = '你先别回复她'

/**
 * Each answer is used twice, as the option she taps and as the first row she then sends, so the
 * two cannot drift apart.
 */
const ACCEPT = '好呀，刚好我也去买点东西'
const REFUSE = '我等会没空诶TT你先去吧'

/**
 * Every name here has its handler under `on` in evening.ts. A new cue needs one there too.
 */
type Cue = 'goes-along' | 'stays-in' | 'enters-the-shop' | 'rules-take-effect' | 'chenyan-departs' | 'linqing-warns'

/**
 * The choice splits the path. Accept ends in cg, which has no script here; refuse runs on through
 * the warning to finished. The marks stand between rows because their place matters: the rules
 * take effect at 21:00, after 陈妍's photograph and before her first question at 21:02.
 */
export const EVENING: Scripts<DayZeroRecord, DayZeroPhase, Cue> = {
  invitation: {
    arrives: 'once-opened',
    lead: 0,
    rows: [
      line('chenyue', INVITATION, { at: '20:45' }),
      line('chenyue', '万一真关四天，我那点零食撑不到明天中午'),
      line('linqing', '现在？'),
      line('chenyue', '趁早啊，等下全是人', { at: '20:46' }),
      line('chenyue', '【玩家名字】，走不走'),
    ],
    next: 'choice',
  },

  choice: {
    choice: choice({ id: 'day0-supermarket', title: '陈妍邀请前往超市', chat: 'room408' }, [
      say(ACCEPT, { next: 'accept', cue: 'goes-along' }),
      say(REFUSE, { next: 'refuse', cue: 'stays-in' }),
    ]),
  },

  accept: {
    rows: [
      line('me', ACCEPT, { at: '20:47' }),
      line('chenyue', '走，十分钟就回来'),
      line('chenyue', '林晴要带啥不，我请'),
      line('linqing', '不用，我有', { wait: 2000 }),
    ],
    cue: 'enters-the-shop',
    next: 'cg',
  },

  refuse: {
    departed: 'still-write',
    rows: [
      line('me', REFUSE, { at: '20:47' }),
      line('chenyue', 'ok，回来别抢我的'),
      line('linqing', '路上小心，早点回来'),
      system('陈妍离开了宿舍', { at: '20:48', wait: 2000 }),
      picture('chenyue', { asset: 'shelves', text: '超市货架照片' }, { at: '20:59' }),
      line('chenyue', '我的天 全是人'),
      line('chenyue', '都在抢泡面，就剩香菜味的了'),
      mark('rules-take-effect', { at: '21:00', wait: 2000 }),
      line('chenyue', '？', { at: '21:02' }),
      line('chenyue', '校园通说我学籍注销了'),
      line('chenyue', '门禁也刷不开，刷了三遍'),
      line('linqing', '怎么回事'),
      mark('chenyan-departs', { at: '21:03', wait: 2000 }),
      line('chenyue', '离校是什么意思啊'),
      line('chenyue', '我就在楼下，穿着拖鞋，有点冷'),
      line('chenyue', '林晴？'),
      line('chenyue', '【玩家名字】，你下来帮我开下门', { wait: 2000 }),
    ],
    cue: 'linqing-warns',
    next: 'warning',
  },

  warning: {
    chat: 'linqing',
    arrives: 'once-opened',
    resumesAfter: 2000,
    clock: '21:03',
    rows: [
      line('linqing', WARNING),
      line('linqing', '墙上第四条写了'),
      line('linqing', '对公示“已经离校”的同学，请勿作出任何形式的回复'),
      line('linqing', '我不知道是不是真的'),
      line('linqing', '但九点的时候，陈妍在楼外面'),
    ],
    next: 'finished',
  },
}
