/** 16:00: the loveliest afternoon. 林晴 gives everything away, like somebody who is packing, and never says so. */
import type { PickupRecord } from '../../dorm/pickup/record'
import { trust } from '../../dorm/trust'
import { say } from '../../story/choices'
import { type CgDialogueRow, type Picture, type Steps, speaks } from '../../story/scene/steps'
import { setClock } from '../../story/time'
import type { MealChoice, MealStep } from './meal.script'

/**
 * Lays out the steps on either side of the parcel pickup, keyed by phase. The first stretch goes
 * from the door through the gift of the scarf to the lift; the second starts back in the room,
 * lets twenty minutes pass and hands over to the meal. The options send cues with a value that
 * ends up in the record, and some steps move the clock as well. The meal's step names are part of
 * the same record type, so one saved phase can stand anywhere in the afternoon.
 */
export type ScarfAnswer = 'd4-scarf-knit' | 'd4-scarf-thanks' | 'd4-scarf-promise'

type SettingOut = 'd4-door' | 'd4-scarf' | 'd4-scarf-choice' | ScarfAnswer | 'd4-scarf-go' | 'd4-depart'
type Waiting = 'd4-return' | 'd4-wait-choice' | 'd4-wait-ask' | 'd4-wait-agree' | 'd4-wait-return' | 'd4-gift-bag'

/**
 * The phase doubles as the key of the step at hand, so renaming a step changes what saved records
 * must contain. 'order-required' is the exception: it has no step and marks an afternoon with no
 * parcels due.
 */
export interface FourthPickup extends PickupRecord<SettingOut | Waiting | MealStep | MealChoice | 'order-required'> {
  scarfChoice?: ScarfAnswer
  /**
   * 0 when she asked where 林晴 is going, 1 when she agreed to wait; the numbers are written out in
   * the options below.
   */
  returnChoice?: number
  /**
   * For each question, the place of the chosen option counted from 0. Questions that her path did
   * not touch have no entry.
   */
  mealChoices?: Partial<Record<MealChoice, number>>
}

declare module '../../phone/records' {
  interface Story {
    dayFourPickup?: FourthPickup
  }
}

/**
 * The names that tie options and steps to the handlers under "on" in the pickup; a new cue needs
 * an entry there too.
 */
export type PickupCue = 'takes-the-scarf' | 'lets-linqing-go' | 'answers' | 'has-eaten'

/**
 * A table of this type may hold just some of the phases, which lets the walk, the memory and the
 * meal each be written apart and spread together.
 */
export type Afternoon = Steps<FourthPickup['phase'], PickupCue, FourthPickup>

export const NO_ORDER = ['当前没有第四日待领取的物资。可以通过「再一次抉择」回到第三晚，完成购物后继续。']

export const AT_THE_KEYPAD = { id: 'day4-pickup-code', title: '第四日输入取件码' }

const together = (src: string): Picture => ({ src, alt: '与林晴一同取件' })

const DOOR = together('assets/day4-pickup-door.jpg')
const SCARF = { src: 'assets/day4-pickup-scarf.jpg', alt: '胸前的紫色围巾' }
const LIFT = together('assets/pickup-day2-p3.png')
const ROOM = { src: 'assets/day2-return-dorm.png', alt: '回到宿舍' }
const HER_DESK = { src: 'assets/day4-wait-desk.jpg', alt: '林晴的空椅子' }
export const BAG = { src: 'assets/day4-convenience-bag.png', alt: '便利店袋子' }

const me = (text: string) => speaks('me', text)
const linqing = (text: string) => speaks('linqing', text)
const heard = (text: string, sfx: CgDialogueRow['sfx']): CgDialogueRow => ({ text, sfx })

/**
 * Both the last row of the scarf step and the prompt of the question after it, so the text stays
 * in place while the answers appear. ONCE_MORE does the same for the wait.
 */
const STILL_WARM = '是那团紫色的毛线。她在背后藏了半天，都捂热了。'
const FOR_ME = '原来是给我织的'
const THANK_YOU = '林晴，谢谢你'
const FROM_NOW_ON = '那以后也帮我戴，好不好？'

const ONCE_MORE = linqing('你先坐，我还得出去一趟')
const WHERE_TO = '你要去哪里？'
const I_WILL_WAIT = '好，我等你'

/**
 * The step's name serves as id, target and value at once, so scarfChoice stores where the answer
 * led: the third option saves 'd4-scarf-promise'. The other two pass no effect and leave trust as
 * it was.
 */
const takes = (label: string, next: ScarfAnswer, does?: () => void) =>
  say(label, { id: next, next, cue: 'takes-the-scarf', value: next, does })

/**
 * Wrapped in a function so that the clock moves when the step runs, not while the table is being
 * built. It is twenty minutes after the 16:31 set on the return, and both answers to the wait use
 * it.
 */
const twentyMinutesPass = () => setClock('16:51')

/**
 * Two chains share this table, and no step leads from one to the other. The first ends in
 * 'elevator', which is not a key here; the second is entered through returnsAt, at 'd4-return',
 * and leaves for 'd4-meal-reveal' in MEAL. The three answers to the scarf meet again at
 * 'd4-scarf-go'.
 */
export const FOURTH_WALK: Afternoon = {
  'd4-door': {
    picture: DOOR,
    rows: [
      '你还在找另一只鞋，林晴已经站在门口了，一只手背在身后。',
      me('今天这么积极，陪我上去？'),
      linqing('嗯，最后一趟了'),
    ],
    next: 'd4-scarf',
  },
  'd4-scarf': {
    picture: SCARF,
    rows: [
      '你刚要迈出门，袖子被她拉住了。',
      '有什么软软的东西落到脖子上，绕了一圈，又绕了一圈。',
      me('诶，这是……'),
      linqing('昨晚织完的，别动'),
      linqing('外面冷'),
      STILL_WARM,
    ],
    next: 'd4-scarf-choice',
  },
  'd4-scarf-choice': {
    picture: SCARF,
    prompt: STILL_WARM,
    choice: {
      checkpoint: { id: 'day4-scarf-choice', title: '回应林晴送的围巾' },
      decision: 'scarfChoice',
      options: [
        takes(FOR_ME, 'd4-scarf-knit'),
        takes(THANK_YOU, 'd4-scarf-thanks'),
        takes(FROM_NOW_ON, 'd4-scarf-promise', trust('linqing', 20)),
      ],
    },
  },
  'd4-scarf-knit': {
    picture: SCARF,
    rows: [
      me(FOR_ME),
      linqing('这屋里还有别人吗'),
      linqing('中间漏了一针，你别找'),
      '你低头就找。她伸手把那一截翻到了里面。',
    ],
    next: 'd4-scarf-go',
  },
  'd4-scarf-thanks': {
    picture: SCARF,
    rows: [me(THANK_YOU), linqing('不用谢，线是现成的'), linqing('以后要手洗，别拧')],
    next: 'd4-scarf-go',
  },
  'd4-scarf-promise': {
    picture: SCARF,
    rows: [
      me(FROM_NOW_ON),
      '她的手停在流苏上。',
      '走廊那头，电梯叮了一声。门开了，又关上。',
      linqing('很简单的，绕两圈就行'),
      me('学不会'),
      me('我手笨，每年冬天都学不会'),
      linqing('……好'),
      '两头已经一样长了。她又比了一次。',
    ],
    next: 'd4-scarf-go',
  },
  'd4-scarf-go': {
    picture: SCARF,
    rows: [linqing('走吧，热就摘了'), me('才九月，我也不摘')],
    next: 'd4-depart',
  },
  'd4-depart': { picture: LIFT, rows: ['电梯门合上，映出两个人。她在看那条围巾。'], next: 'elevator' },

  'd4-return': {
    picture: ROOM,
    rows: ['回到宿舍，林晴替你把包裹码好。她没换鞋，又拿起了外套。', ONCE_MORE],
    // Must come before the wait, whose 16:51 is counted from this time.
    does: () => setClock('16:31'),
    next: 'd4-wait-choice',
  },
  'd4-wait-choice': {
    picture: ROOM,
    prompt: ONCE_MORE,
    choice: {
      checkpoint: { id: 'day4-wait-choice', title: '回应林晴暂时离开' },
      decision: 'returnChoice',
      options: [
        say(WHERE_TO, { next: 'd4-wait-ask', cue: 'lets-linqing-go', value: 0 }),
        say(I_WILL_WAIT, { next: 'd4-wait-agree', cue: 'lets-linqing-go', value: 1 }),
      ],
    },
  },
  'd4-wait-ask': {
    picture: ROOM,
    rows: [me(WHERE_TO), linqing('不远，包裹先别拆')],
    does: twentyMinutesPass,
    next: 'd4-wait-return',
  },
  'd4-wait-agree': {
    picture: ROOM,
    rows: [me(I_WILL_WAIT), linqing('嗯，先别吃东西')],
    does: twentyMinutesPass,
    next: 'd4-wait-return',
  },
  'd4-wait-return': {
    picture: HER_DESK,
    rows: [
      '二十分钟过去了。太阳从她的桌上，挪到了她的椅子上。',
      '那张桌子今天收得很干净。围巾的流苏你数了两遍，两遍不一样。',
      heard('门锁响了。', 'doorOpen'),
      '是她。头发跑散了，还在喘。',
    ],
    next: 'd4-gift-bag',
  },
  'd4-gift-bag': {
    picture: BAG,
    rows: ['她从背后拎出一个袋子，放到你面前。上面印着“便利店”。', linqing('给你的，刚好还剩一份')],
    next: 'd4-meal-reveal',
  },
}
