/** 19:57: somebody has seen 林晴 outside. It is the truth, and it is used as a lie. */
import { line, picture, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'
import { supporter } from './common'
import type { CountPoint, Counts, Effects, VoteEvent } from './votes/ledger'

/**
 * They run in this order. The first two and 'photo' hand on through BLOWS, 'defend' through her
 * answer, and 'last' ends the chat in the collapse.
 */
export type CounterScript = 'opening' | 'accuse' | 'defend' | 'photo' | 'last'

export interface CounterattackRecord {
  phase: 'waiting' | 'chat' | 'vote' | 'choice' | 'collapse' | 'narration' | 'prompt' | 'reasoning' | 'done'
  script: CounterScript
  index: number
  /**
   * Shared by the wait before the first line, the pacing of the chat, the collapse and the dark
   * scene. That works because one phase at a time counts it down.
   */
  remaining: number
  effects: Effects
  /** The counts of the whole day, and those with which the counterattack began. */
  history: CountPoint[]
  before: Counts
  /**
   * Null until she answers in 'defend', then 0 or 1, the value of the option she took. Both
   * options go on to 'photo', so it records her words and does not change the route.
   */
  choice: number | null
  /**
   * The place in the dark scene, kept apart from index, which belongs to the chat.
   */
  narrationIndex: number
  /** Votes that have left her and gone to nobody. */
  withdrawn?: number
}

/**
 * The key must match the name given to the segment. It is optional because there is no record
 * before the counterattack starts, so readers have to allow for undefined.
 */
declare module '../../phone/records' {
  interface Story {
    dayFourCounterattack?: CounterattackRecord
  }
}

/**
 * 'loses-a-vote' and 'collapses' are given at the end of a script, 'denies' by either answer in
 * 'defend'.
 */
export type CounterCue = 'loses-a-vote' | 'denies' | 'collapses'

/** The scripts that cost her a vote, and what follows. */
export const BLOWS: Partial<Record<CounterScript, [event: VoteEvent, next: CounterScript]>> = {
  opening: ['counter-first', 'accuse'],
  accuse: ['counter-second', 'defend'],
  photo: ['counter-third', 'last'],
}

const PHOTO = { src: 'assets/day4-lin-outside-evidence.png', text: '', title: '林晴离开宿舍楼的照片' }

/**
 * A script that ends on 'loses-a-vote' names no next: the handler looks it up in BLOWS, so a new
 * script with that cue needs an entry there or the chat stops after it.
 */
export const COUNTERATTACK: Scripts<CounterattackRecord, CounterScript, CounterCue> = {
  opening: {
    arrives: 'then-in-chat',
    announces: true,
    rows: [
      line('shen', '大家都在吗，有件事需要让所有人知道'),
      line('shen', '下午就有同学告诉我了，我一直在想要不要说'),
      line('shen', '可是只剩一个小时了，我不能替大家瞒着'),
      line('shen', '何雨，你看见什么就说什么，不用怕'),
      line('heyu', '四点半多，我在窗边收袜子，一低头楼下有个人！'),
      line('heyu', '就从我们楼大门走出去的，往校门口那边'),
      line('heyu', '我想完了完了又要少一个，袜子都没敢收'),
      line('heyu', '结果二十分钟她回来了！好好的！还拎着个便利店的袋子'),
      line('gunian', '看清是谁了吗'),
      line('heyu', '林晴，408的林晴'),
      line('heyu', '我三楼，连她头上的发卡都看得见，不可能认错'),
      line('shen', '新规第一条，所有学生不得离开宿舍楼'),
      line('shen', '第一晚出去的同学，一个都没有回来'),
      line('shen', '什么人可以不受新规约束，第二章写得很清楚'),
      line('shen', '我也不愿意往那边想，大家自己看吧'),
    ],
    cue: 'loses-a-vote',
  },
  accuse: {
    rows: [
      line('gunian', '那我就想起一件事，没别的意思'),
      line('gunian', '这几天林晴去哪，【玩家名字】就去哪，电梯都是一起坐的'),
      line('gunian', '普通生不能和学生会同乘，【玩家名字】坐了三天，一点事没有，挺巧的'),
      line('jiangning', '奇怪，怎么没人问她'),
      line(supporter, '两个人都没事，那就只能是同一种人'),
    ],
    cue: 'loses-a-vote',
  },
  defend: {
    rows: [
      line('heyu', '难怪【玩家名字】一大早就抢着当委托人！'),
      line('heyu', '就是要把我们的票全骗过去，九点想写谁写谁'),
      line('linqing', '不是这样'),
    ],
    answerId: 'd4-counter-choice',
    choice: choice({ id: 'day4-counter-choice', title: '回应林晴离楼的指控' }, [
      say('一张嘴就在这造谣，好威风啊', { next: 'photo', cue: 'denies', value: 0 }),
      say('光说谁不会，证据呢？我还说我看见何雨出宿舍楼了呢', { next: 'photo', cue: 'denies', value: 1 }),
    ]),
  },
  photo: {
    rows: [
      line('heyu', '我就知道你不认，还好我拍了'),
      picture('heyu', PHOTO),
      line('heyu', '她回来的时候拍的，一点没修'),
      line('heyu', '蓝外套，发卡，自己放大看'),
      line('heyu', '袋子上那三个字总认识吧！'),
      line('baizhi', '唉，还真是林晴，我下午都差点信了你们'),
      line('gunian', '随便问问，便利店的东西好吃吗'),
    ],
    cue: 'loses-a-vote',
  },
  last: { rows: [line('shen', '【玩家名字】，到现在了，你还要骗大家多久？')], cue: 'collapses' },
}

/**
 * The last option leads to 'reasoning', which has no step here, so the scene ends its part with
 * that phase.
 */
export const IN_THE_DARK: Steps<CounterattackRecord['phase']> = {
  narration: {
    look: 'dark',
    rows: [
      '沈可欣没有再说话。她用不着了。',
      '一下午争来的票，一张一张从你的名字下面撤走。',
      '照片是真的，那个袋子就在你的抽屉里。可你不能认，林晴也不能。',
      '还有一个小时。你得找到一样她们拍不到、也改不了的东西。',
    ],
    next: 'prompt',
  },
  prompt: { look: 'dark', prompt: '或许可以从票数入手', choice: { options: [say('开始推理', { next: 'reasoning' })] } },
}
