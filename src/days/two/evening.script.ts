/** 18:09: sixteen people fewer, and somebody asks for a biscuit. */
import { PEOPLE, type PersonId } from '../../cast/people'
import { added } from '../../dorm/help-group'
import { state } from '../../phone/session'
import { line, type Row, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'
import { hasSharedNoodles } from '../one/noodles.script'
import { hasLetJiangDown } from './free-action.script'

/**
 * The union is put together from parts: Food gives LinFood here and eveningLinFood below. A
 * script's key in EVENING has to match one of these names exactly.
 */
type WithLinqing = `Lin${'Food' | 'Give' | 'Worry' | 'Empty' | 'AskOthers' | 'Unsure' | 'Snacks'}`
export type EveningScript = `evening${'FloorWarning' | 'JiangHelp' | 'ZhouHelp' | WithLinqing}`

/** In these the story waits until she has read a chat to its end. */
export type Unread = 'departures' | 'removal-read' | 'group-read' | 'help-read' | 'visit-wait'
/**
 * The steps of the reflection are phases of the evening as well, so the names here, in the record
 * and in REFLECTION have to agree.
 */
type Reflecting = 'reflection' | 'reflection-choice'

/**
 * The phase tells who moves the evening on. 'chat' and 'choice' belong to the paced chat, the two
 * reflecting phases to the scene, 'transition' and 'explore' to a countdown, and the unread phases
 * to her reading.
 */
export interface EveningRecord {
  dayTwoVersion: 1
  kind: 'evening'
  date: string
  phase: Unread | 'chat' | 'choice' | 'transition' | 'explore' | Reflecting | 'visit' | 'done'
  script?: EveningScript
  index: number
  /**
   * The moment from which the next step may follow. It is pushed back for as long as she is not
   * reading the chat in question.
   */
  due: number | null
  decisions: Partial<Record<string, number>>
  effects: Partial<Record<string, true>>
  result?: 'eveningGroupDone' | 'eveningHelpDone' | 'eveningLinDone'
  jiangAlive: boolean
  departuresApplied: true
  departureNoticeVersion: 2
  rosterVersion: 2
  populationBalanceVersion: 1
  population: number
  /**
   * It has to fit the count beside it: 47 in the morning less 16 leaves 31.
   */
  populationLoss: number
  /**
   * The place of the next name in lostFromTheGroup. It equals the length of removed after each
   * removal.
   */
  removalIndex: number
  removed: PersonId[]
  groupOpened?: true
  /** Of the card at 18:30, and then of her twenty seconds. */
  remaining: number
  exploreStarted?: true
  helpStarted?: true
  /**
   * The reflection has a cursor of its own, so it does not disturb the index of the chat.
   */
  reflectionIndex?: number
  /**
   * Set when she tells 林晴, from what is in the backpack at that moment.
   */
  hasFood?: boolean
  toldLin?: true
}

declare module '../../phone/records' {
  interface Story {
    dayTwoEvening?: EveningRecord
  }
}

/** Those of the sixteen who were in the help group. 戚悦 may have gone in the night already. */
export const lostFromTheGroup = ({ jiangAlive }: EveningRecord): PersonId[] =>
  jiangAlive ? ['liangyin', 'linxia', 'xutang'] : ['liangyin', 'linxia', 'qiyue', 'xutang']

/**
 * The outlook is printed on the card and in the prompt, and it also sets how long the card stands.
 * Its 20s have to agree with BREAK_MS in the evening's segment.
 */
export const A_BREAK = { time: '18:30', outlook: '你有20s可以选择进食/自由探索' }

/**
 * For eveningLinFood this gives the id tree-day2-eveningLinFood. Both forks lie in 林晴's chat, so
 * the chat is fixed here.
 */
const fork = (script: EveningScript, title: string) => ({ id: `tree-day2-${script}`, title, chat: 'linqing' }) as const

/** In 316 there are two of them, or only 周茉. */
const isJiangThere = () => state.story.dayTwoEvening?.jiangAlive === true
/**
 * With a string as pattern, replace changes only the first match, so a text given to this should
 * name them once. With 江晓 gone, 我想分一些给她们 becomes 我想分一些给她.
 */
const of316 = (text: string) => (isJiangThere() ? text : text.replace('她们', '她'))
/**
 * The choices are built when the module loads, before there is an evening to ask. The fixed text
 * therefore keeps the plural, and reads works out the wording later.
 */
const about316 = (text: string, next: EveningScript) => say(text, { next, reads: () => of316(text) })

/**
 * Both ways of telling 林晴 open like this, and only the row about her own stores differs. It has to
 * be called from a rows function, since who wrote to her is known only once the evening runs.
 */
const tellsLinqing = (ownStores: string): Row[] => [
  line('me', '晴，有件事，我打字跟你说', { forceTap: true }),
  line('me', isJiangThere() ? '江晓刚发消息来，周茉两天多没吃东西了' : '周茉刚发消息来，她两天多没吃东西了'),
  line('me', ownStores),
]

/**
 * An entry with a quantity of zero may still lie in the inventory, so the name alone is not
 * enough.
 */
const hasWater = () => state.game.inventory.some(({ name, quantity }) => name === '矿泉水' && quantity > 0)

/**
 * The script for the warning has six rows, at 0 to 5. The insert at 6 therefore puts these two
 * after the last of them.
 */
const UNDER_THE_WARNING = added('day2-floors', [
  line('heyu', '我在窗边晾袜子，往下看了半天，连只猫都没有！'),
  line('shen', '名单我对了三遍，漏了谁一定跟我说一声'),
])

/**
 * Each path ends in a cue that the evening's segment answers: 'warned' in the group, 'asked' with
 * either girl from 316, 'offered' with 林晴. Food leads to Give or Worry and straight to the offer;
 * Empty leads to AskOthers or Unsure, and both go on to Snacks, which makes it. A script that
 * names no chat is played in the help group.
 */
export const EVENING: Scripts<EveningRecord, EveningScript, 'warned' | 'asked' | 'offered'> = {
  eveningFloorWarning: {
    rows: [
      // Only somebody who has been in the lift can know this. The fourth day turns on these two rows.
      line('shen', '楼层混乱的事情大家应该已经发现了'),
      line('shen', '大家今天更要注意规则，凡事都要小心'),
      line('songyan', '刚看了校园墙的人数，一下午少了十几个'),
      line('songyan', '光是楼层乱了，少不了这么多，我看是有人把她们约进了电梯'),
      line('songyan', '不敢一个人坐，就得找伴，学生会等的就是这个'),
      line('yeshu', '照这么下去，我们普通生会不会根本没机会了呀'),
    ],
    inserts: { 6: () => UNDER_THE_WARNING },
    cue: 'warned',
  },

  eveningJiangHelp: {
    chat: PEOPLE.jiang.chat,
    // A function, because the first row depends on what she did in the afternoon, and that is not
    // known when the module loads.
    rows: () => [
      line('jiang', hasLetJiangDown() ? '下午的事先放着，我来求你，不是为我自己' : '有件事想求你，不是为我自己'),
      line('jiang', '你那里还有吃的吗，水也行'),
      line('me', '怎么了？'),
      line('jiang', '周茉两天多没吃东西了'),
      line('jiang', '她一直说吃过了，我今天才看见她的抽屉是空的'),
      line('jiang', '刚才她想下床，没站住'),
      line('jiang', '我的昨天就吃完了，现在下单也要明天才到'),
      line('jiang', '先说清楚，我知道谁都不宽裕'),
      line('jiang', '你先看看自己的，再回我，没有也没关系'),
    ],
    cue: 'asked',
  },
  eveningZhouHelp: {
    chat: PEOPLE.zhoumo.chat,
    rows: [
      line('zhoumo', '在吗'),
      line('zhoumo', '对不起'),
      line('zhoumo', '我就问一句好不好'),
      line('zhoumo', '你还有吃的吗'),
      line('zhoumo', '一点点就行'),
      line('zhoumo', '水也可以'),
      line('zhoumo', '我两天多没吃了'),
      line('zhoumo', '晓晓的抽屉我也翻了'),
      line('zhoumo', '晓晓会不会怪我'),
      line('zhoumo', '刚才站起来，眼前是黑的'),
      line('zhoumo', '你要是也没有就算了'),
      line('zhoumo', '真的真的没关系'),
    ],
    cue: 'asked',
  },

  eveningLinFood: {
    chat: 'linqing',
    rows: () => tellsLinqing('我这儿还剩一点吃的'),
    choice: choice(fork('eveningLinFood', '背包还有食物 · 与林晴商量'), [
      about316('我想分一些给她们', 'eveningLinGive'),
      say('我是想分，但还是有点担心后面不够', { next: 'eveningLinWorry' }),
    ]),
  },
  eveningLinGive: {
    chat: 'linqing',
    // Her first row repeats the choice she has just taken. It goes through of316 as the choice
    // did, so what she sends matches what she picked.
    rows: () => [
      line('me', of316('我想分一些给她们')),
      line('linqing', '分完你吃什么'),
      line('me', '少吃两口嘛，又饿不坏'),
      line('linqing', '你的留着'),
      line('linqing', '拿我的'),
      line('linqing', '放着也是放着'),
      line('linqing', '昨天吃了你的面，算我还的', { when: hasSharedNoodles }),
      line('linqing', '电梯不能一个人坐，我跟你去'),
    ],
    cue: 'offered',
  },
  eveningLinWorry: {
    chat: 'linqing',
    rows: [
      line('me', '我是想分，但还是有点担心后面不够'),
      line('linqing', '担心是对的'),
      line('linqing', '还有两天，你的别动'),
      line('linqing', '拿我的，刚好多几包'),
      line('linqing', '水也有'),
      line('linqing', '穿件外套，我跟你下去'),
    ],
    cue: 'offered',
  },

  eveningLinEmpty: {
    chat: 'linqing',
    // This script is for a backpack without food, which may still hold water. That is why water is
    // asked about separately here.
    rows: () => tellsLinqing(hasWater() ? '可我自己就剩水了，吃的一口都没有' : '可我自己也没吃的了'),
    choice: choice(fork('eveningLinEmpty', '背包没有食物 · 与林晴商量'), [
      say('我们要不帮忙问问其他人？', { next: 'eveningLinAskOthers' }),
      about316('我不知道该怎么帮她们', 'eveningLinUnsure'),
    ]),
  },
  eveningLinAskOthers: { chat: 'linqing', rows: [line('me', '我们要不帮忙问问其他人？')], next: 'eveningLinSnacks' },
  eveningLinUnsure: {
    chat: 'linqing',
    // The wording again follows the choice that led here, for one girl or for two.
    rows: () => [line('me', of316('我不知道该怎么帮她们'))],
    next: 'eveningLinSnacks',
  },
  eveningLinSnacks: {
    chat: 'linqing',
    rows: [
      line('linqing', '别急'),
      line('linqing', '我这有零食'),
      line('me', '那是你的，你自己都没怎么吃'),
      line('linqing', '我不饿'),
      line('linqing', '饼干，面包，还有水'),
      line('me', '诶，你哪来这么多'),
      line('linqing', '够撑两天'),
      line('linqing', '袋子在你脚边，递我一下'),
      line('linqing', '我跟你一起去'),
    ],
    cue: 'offered',
  },
}

const picture = { src: 'assets/day2-evening-phone.jpg', alt: '夜晚宿舍桌上的手机' }
/**
 * It is the last row of the first step and the prompt of the second, so the text stays the same
 * when the choice appears.
 */
const SHE_TURNS = '你转过头。林晴的台灯还亮着。'

/**
 * The first step runs into the second, whose single option is silent and gives the cue
 * 'tells-linqing'. In the evening's segment that cue picks the script for 林晴's chat.
 */
export const REFLECTION: Steps<Reflecting, 'tells-linqing'> = {
  reflection: {
    picture,
    rows: [
      '屏幕暗下去，你又把它按亮。',
      '你拉开抽屉，算自己还要撑几天。',
      '算完又算了一遍，没有多出来。',
      '316就在楼下。隔着一层地板，有个女孩饿得站不起来。',
      '你把抽屉推回去，推到一半，推不下去了。',
      SHE_TURNS,
    ],
    next: 'reflection-choice',
  },
  'reflection-choice': {
    picture,
    prompt: SHE_TURNS,
    choice: { options: [say('把这件事告诉林晴', { silent: true, cue: 'tells-linqing' })] },
  },
}
