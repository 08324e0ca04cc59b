/** 17:00 in 408: one cup of noodles, and a kettle that is not hers. Sounds and hands; nobody names a feeling. */
import { trust } from '../../dorm/trust'
import { state } from '../../phone/session'
import type { Checkpoint } from '../../story/checkpoints'
import { choice, say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'

type Dry = 'noWaterIntro' | 'noWaterChoice'
/**
 * All four ways of asking, `direct`, `gentle`, `cover` and `admit`, lead to `boil`. They differ in
 * what is said and in 林晴's trust, not in whether she lends the kettle.
 */
type Borrowing = 'intro' | 'kettle' | 'lieReminder' | 'borrow' | 'direct' | 'gentle' | 'cover' | 'admit'
type Eating = 'boil' | 'pour' | 'coverBowl' | 'eat' | 'taste' | 'alone' | 'share' | 'smallBowl' | 'more' | 'together'
/**
 * The phases between `transition` and `done` are also the keys of NOODLES. Those two have no step:
 * the first is the time of the hour card, the second ends the evening.
 */
export type NoodlePhase = 'transition' | Dry | Borrowing | Eating | 'done'

export interface NoodleRecord {
  phase: NoodlePhase
  index: number
  /**
   * The moment at which the 17:00 card gives way to the first step.
   */
  due: number | null
  /** At noon she told 林晴 that she had nothing to eat. */
  lied: boolean
  /** `taste` is 1 when she has shared her noodles, which is remembered for days. */
  choices: Partial<Record<'noWaterChoice' | 'borrow' | 'taste', number>>
  /**
   * Decided once, when the evening begins, and read when the card is over. What happens to the
   * bottle in between does not change the way the scene goes.
   */
  route: 'water' | 'no-water'
  /** The cup is taken from her backpack at the start, the bottle at the end. */
  settled: boolean
  /**
   * True from the taking of the cup until the clearing up. It stays false without water, so the
   * ending there takes no bottle from her.
   */
  waterConsumptionPending: boolean
  /**
   * Set only if there was still a bottle to take at the end, so it can be absent even on the
   * `water` route.
   */
  storyWaterConsumed?: 1
}

declare module '../../phone/records' {
  interface Story {
    noodleEvening?: NoodleRecord
    /**
     * Set on both routes, because the ending without water gives the same `clears-up` cue as the
     * two endings with it.
     */
    eveningNoodlesComplete?: boolean
  }
}

/**
 * 1 is the place of the second option at `taste`, counted from 0; those options state no value of
 * their own, so their order matters. The answer is false if the evening has not begun, or if there
 * was no water and she was never asked.
 */
export const hasSharedNoodles = () => state.story.noodleEvening?.choices.taste === 1

const inTheRoom = (src: string) => ({ src, alt: '宿舍场景' })

const DRAWER = inTheRoom('assets/noodle-cg/cg1-v1.png')
const LINQINGS_DESK = inTheRoom('assets/noodle-cg/cg2-v1.jpg')
const THE_CUP = inTheRoom('assets/noodle-cg/cg3-v1.png')
const STEAM = inTheRoom('assets/noodle-cg/cg4-v1.png')
const EXERCISE_BOOK = inTheRoom('assets/noodle-cg/cg6-v1.png')
const LINQING_WATCHES = inTheRoom('assets/noodle-cg/cg6.5-v1.png')
const SMALL_BOWL = inTheRoom('assets/noodle-cg/cg7-v1.png')
const ENOUGH = inTheRoom('assets/noodle-cg/cg8-v1.png')
const LINQING_TASTES = inTheRoom('assets/noodle-cg/cg9-v1.png')
const SIDE_BY_SIDE = inTheRoom('assets/noodle-cg/cg-window-v1.png')

/**
 * The id is built from the phase, as in `noodle-choice-borrow`. Renaming a phase therefore renames
 * its checkpoint too.
 */
const checkpointAt = (phase: NoodlePhase, title: string): Checkpoint => ({
  id: `noodle-choice-${phase}`,
  title,
})

/**
 * Used as the last row of one step and as the prompt of the next, so the words stay on the screen
 * when the choice appears.
 */
const NO_WATER = '没有水，泡不了面。你把翘起来的封口按了回去。'
const LINQINGS_KETTLE = '水房停了水，开水机也是凉的。林晴桌上倒是有个烧水壶。'
const THE_LIE = '中午你才跟她说，没有了。现在要借的偏偏是她的壶。早知道就不说那三个字了。'

/**
 * Two ways in and three ways out. Without water, `noWaterIntro` leads to a choice with a single
 * option. With water the steps run from `intro` through the borrowing to `boil`, and on to
 * `taste`, where `alone` ends at once and `share` goes by way of the small bowl to `together`.
 * Each way out must give the cue `clears-up`, because that is what takes the bottle, marks the
 * evening complete and brings her home.
 */
export const NOODLES: Steps<NoodlePhase, 'is-touched' | 'clears-up', NoodleRecord> = {
  noWaterIntro: {
    picture: DRAWER,
    // Three rows if she lied at noon and two if she did not, so a row's number does not mean the
    // same line in both cases.
    rows: ({ lied }) => [
      { text: '你从抽屉里翻出最后一桶泡面。包装撕到一半，手停住了。', sfx: 'tear' },
      ...(lied ? ['林晴朝你手里看了一眼，没有问。中午你才跟她说，没有了。'] : []),
      NO_WATER,
    ],
    next: 'noWaterChoice',
  },
  noWaterChoice: {
    picture: DRAWER,
    prompt: NO_WATER,
    choice: choice(checkpointAt('noWaterChoice', '收起泡面'), [
      say('把泡面收起来', { next: 'done', cue: 'clears-up' }),
    ]),
  },

  intro: {
    picture: THE_CUP,
    rows: ['抽屉里只剩最后一桶泡面。平时都是端去水房接热水，你连个烧水的东西都没有。'],
    next: 'kettle',
  },
  kettle: { picture: LINQINGS_DESK, rows: [LINQINGS_KETTLE], next: ({ lied }) => (lied ? 'lieReminder' : 'borrow') },
  lieReminder: { picture: THE_CUP, rows: [THE_LIE], next: 'borrow' },

  borrow: {
    picture: LINQINGS_DESK,
    // Repeats the row she has just read: the lie follows `lieReminder`, the kettle follows
    // `kettle`. It has to test `lied` in the same way as the step before it.
    prompt: ({ lied }) => (lied ? THE_LIE : LINQINGS_KETTLE),
    choice: {
      checkpoint: checkpointAt('borrow', '借烧水壶'),
      // The two pairs share one step and one stored choice, so a number under `borrow` means
      // little without `lied`. The second option is `admit` after a lie and `gentle` otherwise.
      // Both add 5 to 林晴's trust, but only `gentle` has the cue that shows a toast about it.
      options: ({ lied }) =>
        lied
          ? [
              say('继续掩饰', { next: 'cover', does: trust('linqing', -10) }),
              say('实话实说', { next: 'admit', does: trust('linqing', 5) }),
            ]
          : [
              say('你的烧水壶借我用一下呗', { next: 'direct' }),
              say('小晴，我想泡面，方便借一下烧水壶嘛？', {
                next: 'gentle',
                cue: 'is-touched',
                does: trust('linqing', 5),
              }),
            ],
    },
  },

  direct: {
    picture: LINQINGS_DESK,
    rows: [speaks('me', '你的烧水壶借我用一下呗'), speaks('linqing', '用吧'), speaks('linqing', '在桌上，插头有点松')],
    next: 'boil',
  },
  gentle: {
    picture: LINQINGS_DESK,
    rows: [
      speaks('me', '小晴，我想泡面，方便借一下烧水壶嘛？'),
      speaks('me', '用完我给你洗得干干净净'),
      speaks('linqing', '烧个水，洗什么'),
      speaks('linqing', '用完放回来就行'),
    ],
    next: 'boil',
  },
  cover: {
    picture: LINQINGS_DESK,
    rows: [
      speaks('me', '诶，抽屉最里面居然还有一桶'),
      speaks('me', '我也是刚翻到的，壶能借我一下嘛'),
      '她看了一眼那桶面，抿了抿嘴。',
      speaks('linqing', '……运气挺好'),
      speaks('linqing', '壶在桌上'),
    ],
    next: 'boil',
  },
  admit: {
    picture: LINQINGS_DESK,
    rows: [
      speaks('me', '晴，跟你坦白个事'),
      speaks('me', '中午我说没有了，其实还有一桶面'),
      speaks('me', '你一问，我就怕了，嘴比脑子快'),
      speaks('me', '结果你转头给了我一根士力架'),
      speaks('me', '对不起啊，我难受一下午了'),
      speaks('linqing', '我知道，你抽屉没关严'),
      speaks('linqing', '心里没底才会藏，很正常'),
      speaks('linqing', '壶在桌上，去烧吧'),
    ],
    next: 'boil',
  },

  boil: { picture: STEAM, rows: ['水开了。壶盖轻轻跳了两下。'], next: 'pour' },
  pour: {
    picture: STEAM,
    rows: [{ text: '你把调料包抖干净，热水一直倒到那条线。', sfx: 'pour' }],
    next: 'coverBowl',
  },
  coverBowl: {
    picture: EXERCISE_BOOK,
    // Only the last row depends on the lie, and there are three rows either way.
    rows: ({ lied }) => [
      '纸盖老是翘起来。林晴抽出一本旧练习册，压在上面。',
      speaks('linqing', '三分钟，别老掀'),
      lied
        ? '中午的事，她一个字也没再提。一包纸巾从她那边推了过来。'
        : '她把壶线绕好，顺手擦掉桌上的水。一包纸巾从她那边推了过来。',
    ],
    next: 'eat',
  },
  eat: {
    picture: LINQING_WATCHES,
    rows: [
      '三分钟到了。第一口太急，烫得你直哈气。',
      '手机扣在桌上。校园墙上又少了谁，谁在怀疑谁，你有一会儿没去想。',
      speaks('linqing', '味道怎么样？'),
    ],
    next: 'taste',
  },
  taste: {
    picture: LINQING_WATCHES,
    prompt: speaks('linqing', '味道怎么样？'),
    choice: choice(checkpointAt('taste', '林晴：味道怎么样？'), [
      say('很好吃', { next: 'alone' }),
      say('你要不要尝尝？', { next: 'share', does: trust('linqing', 5) }),
    ]),
  },

  alone: {
    picture: LINQING_WATCHES,
    rows: [speaks('me', '很好吃'), '她笑了一下，把椅子转回自己桌前。', '那边响起撕包装的声音。她吃得很慢。'],
    cue: 'clears-up',
    next: 'done',
  },

  share: {
    picture: LINQING_WATCHES,
    rows: [speaks('me', '你要不要尝尝？'), speaks('linqing', '一点就行')],
    next: 'smallBowl',
  },
  smallBowl: { picture: SMALL_BOWL, rows: ['她拿来一只很小的碗。', '夹了两根面。'], next: 'more' },
  more: {
    picture: ENOUGH,
    rows: [
      '你又给她添了一大筷子。',
      '汤溅到了练习册上。',
      speaks('linqing', '够了够了'),
      speaks('me', '两根面，你闻味儿呢'),
      '她低头吹了很久。',
      speaks('me', '怎么样？'),
      speaks('linqing', '有点咸', { picture: LINQING_TASTES }),
    ],
    next: 'together',
  },
  together: {
    picture: SIDE_BY_SIDE,
    rows: ['一碗泡面，两个人都没吃饱。旁边有人，也还行。'],
    cue: 'clears-up',
    next: 'done',
  },
}
