/** 10:48: she asks her question before everybody, and 沈可欣 has the answer ready. 11:23: only 林晴 stays beside her. */
import { line, picture, type Scripts } from '../../story/chat/rows'
import { choice, say } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'
import { ON_HER_BED, supporter } from './common'

/**
 * The questioning and the defeat share this record; what follows in the chats has a record of its
 * own.
 */
export interface ConfrontationRecord {
  /**
   * `cg` is also the key of the step in `THE_DEFEAT`, and the two must be spelled alike.
   */
  phase: 'unlocked' | 'chat' | 'cg' | 'done'
  index: number
  remaining: number
  /**
   * The place in the scene with the picture, kept apart from `index`.
   */
  cgIndex: number
  /**
   * Once set, the first line of the defeat is shown without its shaking.
   */
  shaken?: boolean
}

/**
 * `group` and `defense` name no chat of their own, while the other three are set in 林晴's.
 */
export type AfterScript = 'group' | 'defense' | 'private' | 'gift' | 'stock'

export interface AfterRecord {
  /**
   * The phase `done` is what lets the search for building A begin.
   */
  phase: 'wait' | 'chat' | 'choice' | 'private-wait' | 'cg' | 'done'
  script: AfterScript
  chat: string
  index: number
  remaining: number
  /**
   * Keyed by script, though only `group` and `private` offer a choice.
   */
  decisions: Partial<Record<AfterScript, number>>
  cgIndex: number
}

declare module '../../phone/records' {
  interface Story {
    dayFourConfrontation?: ConfrontationRecord
    dayFourAfterConfrontation?: AfterRecord
  }
}

/**
 * A plain list without choices or branches, so whatever she suspects, the questioning runs the
 * same way. The last entry is a picture whose `text` is empty; its `title` says what the picture
 * shows.
 */
export const THE_QUESTIONING = [
  line('me', '@沈可欣', { forceTap: true }),
  line('me', '前天取件，你是和谁一起坐的电梯？'),
  line('shen', '怎么突然问这个，我没太明白'),
  line('shen', '我那天没有出过宿舍'),
  line('me', '你没坐电梯怎么会知道电梯楼层被打乱了？'),
  line('shen', '梁音告诉我的'),
  line('shen', '她私聊我说电梯不对劲，我怕大家出事，才在群里提了'),
  line('shen', '我自己一次件都没取过，没关系，问清楚也好'),
  picture('shen', {
    src: 'assets/day4-shen-logistics.svg',
    text: '',
    title: '物流记录：没有购买记录，也没有待取包裹',
  }),
]

/**
 * The third type argument hands the record to `rows`, which is why the lines can depend on it.
 */
export const THE_DEFEAT: Steps<ConfrontationRecord['phase'], never, ConfrontationRecord> = {
  cg: {
    picture: ON_HER_BED,
    // A function and not a list, because the look of the first line depends on `shaken`. The other
    // lines are the same every time.
    rows: ({ shaken }) => [
      { text: '她连想都没想。这个问题，她早就等着了。', look: shaken ? undefined : 'shaking' },
      '你把截图放大。和宋妍昨天那张几乎一模一样，只换了名字。',
      '梁音前天傍晚就被移出了群。她说过什么，现在全凭沈可欣一张嘴。',
      '能陪她坐那趟电梯的，只有许蓁蓁。一个人还敢坐的，只有学生会。',
      '可许蓁蓁一开口，就把自己也交代了。她也想活过今晚。',
      '你打了一行字，删掉。又打了半行。',
      '群里没有人接话。那张截图一直停在最底下。',
      '你知道她在撒谎。光你知道，没有用。',
    ],
    next: 'done',
  },
}

/**
 * Both answers in `group` lead to `defense`. That script ends in a cue and has no `next`, and no
 * other script names `private`, so going on to 林晴's chat is up to whoever handles `falls-quiet`.
 * `gift` and `stock` tell the same memory in different words and both end in `cg`. The speaker
 * given as `supporter` is 程昕, or 温宁 if 程昕 has departed.
 */
export const AFTERWARDS: Scripts<AfterRecord, AfterScript | 'cg', 'falls-quiet'> = {
  group: {
    arrives: 'then-in-chat',
    rows: [
      line('baizhi', '【玩家名字】，你这几天把人挨个怀疑了一遍，现在连可欣都不放过了'),
      line('baizhi', '是不是没睡好？你绷得太紧了，大家看着也累'),
    ],
    choice: choice({ id: 'day4-after-group-choice', title: '回应白栀的质疑' }, [
      say('我这些天怀疑的人有错吗？', { next: 'defense' }),
      say('现在这种情况你让我怎么做到不紧绷', { next: 'defense' }),
    ]),
  },
  defense: {
    rows: [
      line('baizhi', '没人怪你，大家都不容易'),
      line('baizhi', '可是可欣连记录都给你看了，还要她怎么样呢'),
      line('baizhi', '就剩今天了，我们信她一回，别再吵了'),
      line(supporter, '这个时候把票分开，对谁都没有好处'),
      line('linqing', '谁能担保沈可欣不是学生会'),
      line('linqing', '拿自己那一票担保的，现在说一声'),
      line('linqing', '【玩家名字】没让你们替谁担保，她就问了一句', { wait: 0 }),
    ],
    cue: 'falls-quiet',
  },
  private: {
    chat: 'linqing',
    arrives: 'then-in-chat',
    rows: [
      line('linqing', '先别回了，得有一样她赖不掉的证据'),
      line('linqing', '吃东西了吗'),
      line('linqing', '没有，我看着呢'),
      line('linqing', '手伸过来'),
      line('linqing', '士力架，还有好几根'),
    ],
    choice: choice({ id: 'day4-lin-snicker-choice', title: '询问林晴与士力架' }, [
      say('那天你为什么要给我士力架', { next: 'gift' }),
      say('你为什么有这么多士力架', { next: 'stock' }),
    ]),
  },
  gift: {
    chat: 'linqing',
    rows: [
      line('linqing', '你果然忘了'),
      line('linqing', '上学期有一天，我回宿舍'),
      line('linqing', '桌上有两根，你放的'),
      line('linqing', '你没问我为什么不吃饭'),
      line('linqing', '我一直记着'),
      line('linqing', '所以就……算了，你快吃'),
    ],
    next: 'cg',
  },
  stock: {
    chat: 'linqing',
    rows: [
      line('linqing', '你先给我的'),
      line('linqing', '上学期，你在我桌上放了两根'),
      line('linqing', '也没问我为什么不吃饭'),
      line('linqing', '你大概不记得了，我记得'),
      line('linqing', '后来看见就买一根，放着'),
      line('linqing', '万一哪天你也没吃饭'),
    ],
    next: 'cg',
  },
}

/**
 * Needs nothing from the record, so its lines are a plain list, unlike those of `THE_DEFEAT`. It
 * follows whichever of the two answers she chose, and must therefore make sense after both.
 */
export const THE_MEMORY: Steps<AfterRecord['phase']> = {
  cg: {
    picture: ON_HER_BED,
    rows: [
      '你想了想，好像从没在食堂碰见过林晴。外卖她也不点。',
      '饭点的时候，她削一个苹果，或者去接一杯水。',
      '你一直以为她在减肥。',
      '有一天她脸白得吓人。你往她桌上放了两根士力架，转头就忘了。',
      '可是减肥的人，囤士力架干什么。',
      '刚才她拉开抽屉，里面码得整整齐齐，一根都没拆过。',
      '她不吃饭，真的是因为减肥吗？',
    ],
    next: 'done',
  },
}
