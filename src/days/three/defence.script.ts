/** 10:30 in the help group: three people question 林晴, who offers no defence. Then 林晴 asks for it to stop. */
import { HG_ID } from '../../cast/chats'
import { added } from '../../dorm/help-group'
import { trust } from '../../dorm/trust'
import { hasDeparted } from '../../phone/departed'
import { state } from '../../phone/session'
import { line, type Scripts } from '../../story/chat/rows'
import { say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'
import { hasWenClaimedFailure } from '../one/wrong-report.script'
import { hasDone } from '../two/free-action.script'

/**
 * The keys of QUARREL, and so the values the record's script may hold during the group chat.
 */
export type QuarrelScript = 'intro' | 'answer' | 'file' | 'yourself' | 'debate'
/**
 * The aside's questions. These names serve twice: as steps of ASIDE and as keys under which the
 * decisions are kept.
 */
type Asked = 'cgChoice' | 'secretChoice' | 'reassure'
type Told = 'intro' | 'worry' | 'angry' | 'identity' | 'hidden' | 'friends' | 'wait' | 'reflection'
/**
 * done has no entry in ASIDE. It is where reflection leads, and it ends the scene.
 */
export type AsideStep = Asked | Told | 'done'

export interface DefenceRecord {
  flowVersion: 2
  presentationVersion: 1
  /**
   * chat and choice belong to the quarrel, cg-wait is the pause after it, and cg and cg-choice
   * belong to the aside. One phase field serves both, so they cannot run at the same time.
   */
  phase: 'chat' | 'choice' | 'cg-wait' | 'cg' | 'cg-choice' | 'done'
  date: string
  /** Her place in the group's quarrel, and in the scene after it. */
  script: QuarrelScript
  index: number
  /**
   * The aside keeps its place in fields of its own, apart from script and index, which the quarrel
   * uses. They are absent until the aside begins.
   */
  cgScript?: AsideStep
  cgPrevious?: AsideStep
  cgIndex?: number
  /**
   * Milliseconds left of whatever is being waited for: a message, the pause before the aside, or
   * the last thought. Sharing one number works because these waits follow one another.
   */
  remaining: number
  /**
   * Partial, because an answer is missing until it is given.
   */
  decisions: Partial<Record<'opening' | 'proof' | Asked, string>>
}

declare module '../../phone/records' {
  interface Story {
    dayThreeLinDefense?: DefenceRecord
  }
}

/**
 * Puts the shared prefix before the key: 'opening' becomes 'day3-lin-defense-opening'.
 */
const checkpoint = (key: string, title: string) => ({
  id: `day3-lin-defense-${key}`,
  title,
})

/** The group was told yesterday, by 江晓 or through 周茉, that the warning had been a mistake. */
function wasTakenBack(): boolean {
  // Which proof counts depends on the morning. Unless jiangAlive is set, both of the 周茉 steps must
  // have been done, since one alone does not show that the group heard. Otherwise the public step
  // with 江晓 must have been done and its effect must be recorded as true.
  const { dayTwoFreeAction: afternoon, dayThreeMorning: morning } = state.story
  if (!morning?.jiangAlive) return hasDone('d2zhou') && hasDone('d2publicZhou')
  // The comparison with true turns a missing afternoon or effect into a plain false.
  return hasDone('d2publicJiang') && afternoon?.effects.d2publicHelp === true
}

/** 江晓 has told her that the checks on 林晴 contradict each other. */
export const knowsOfTheChecks = ({ game } = state) => game.npcSecrets?.jiangxiao?.archivistDisclosedToPlayer === true

const AFTER_THE_REVIEW = added('day3-review', [line('zhao', '分最低的就这么没了？？那苏沐陪我去拿饼干，算几分')])

const NOT_ENOUGH = added('day3-lin', [line('wen', '一句不知道，所以这件事就算过去了吗')])

/**
 * Takes the place of NOT_ENOUGH once zhao has departed: the group then holds that vote against the
 * player, not just the silence against 林晴.
 */
const FOR_ZHAO = added('day3-lin-zhao-departed', [
  line('wen', '一问到林晴，【玩家名字】总是向着她的'),
  line('yuwei', '我不是怪你，可是诗雨就是因为你才被投出去的'),
  line('yuwei', '你现在说谁没问题，我都不敢信了'),
  line('wen', '诗雨当时也说自己忘了，好像没有人放过她'),
  line('linqing', '要怪就怪我，别扯【玩家名字】'),
])

/**
 * Both rows carry the same condition, so the question and its answer appear together or not at
 * all.
 */
const WHO_HAS_SEEN_IT = added('day3-wens-result', [
  line('hanlu', '温宁，第一晚你说自己也填错了，不过那一页谁看过', { when: hasWenClaimedFailure }),
  line('wen', '没有人看过，所以你也可以不信', { when: hasWenClaimedFailure }),
])

const SEEN_TOGETHER = added('day3-together', [line('gunian', '坐了两趟吧，晚上你们还来过三楼，挺巧的')])

/**
 * Used for both the option and the message it sends, so the two read the same.
 */
const YOURSELF = '你怎么不证明一下自己不是学生会？'

/**
 * Every opening leads to answer, and both proofs meet again in debate. What differs is trust:
 * either spoken opening adds 10 for linqing and silence adds nothing. debate has no next; its cue
 * hands over to the pause that defence.ts sets up.
 */
export const QUARREL: Scripts<DefenceRecord, QuarrelScript, 'is-outnumbered'> = {
  intro: {
    inserts: { 0: () => AFTER_THE_REVIEW },
    rows: [line('zhengning', '江晓怀疑林晴的事，就这么算了？')],
    answerId: 'day3-lin-defense-choice-opening',
    choice: {
      checkpoint: { ...checkpoint('opening', '回应对林晴的怀疑'), chat: HG_ID },
      decision: 'opening',
      options: [
        say('所以呢，你想表达什么？', { id: 'challenge', next: 'answer', does: trust('linqing', 10) }),
        say('……不然呢？不是都说了弄错了吗', {
          id: 'mistake',
          when: wasTakenBack,
          next: 'answer',
          does: trust('linqing', 10),
        }),
        say('保持沉默', { id: 'silent', silent: true, next: 'answer' }),
      ],
    },
  },

  answer: {
    inserts: {
      // Evaluated when needed, because who has departed is not known when the module loads. The
      // key is a position among the rows below, so adding or removing a row before it means moving
      // the key too.
      1: () => [...(hasDeparted('zhao') ? FOR_ZHAO : NOT_ENOUGH), ...WHO_HAS_SEEN_IT],
    },
    rows: [
      line('linqing', '我不知道她为什么怀疑我'),
      line('zhengning', '林晴，你什么身份'),
      line('linqing', '我不是学生会'),
      line('zhengning', '你怎么证明？'),
    ],
    answerId: 'day3-lin-defense-choice-proof',
    choice: {
      decision: 'proof',
      options: [
        say('身份档案不能给别人看，你让她怎么证明？', { id: 'file', next: 'file' }),
        say(YOURSELF, { id: 'yourself', text: YOURSELF, next: 'yourself' }),
      ],
    },
  },

  file: { rows: [line('zhengning', '那是她的事，我只要个交代')], next: 'debate' },

  yourself: {
    rows: [line('me', '点到谁谁就得自证，哪有这种道理'), line('zhengning', '话是江晓说的，找她去')],
    next: 'debate',
  },

  debate: {
    // A function, since the wait on 江柠's line depends on whether 周茉 has departed by then. With 周茉
    // gone it is 0, the same as on the closing line.
    rows: () => [
      line('yeshu', '【玩家名字】，你怎么老替她说话呀'),
      line('yeshu', '我就随口一问哈，她自己都不急'),
      line('me', '我昨天和她坐的同一趟电梯，不是好好回来了吗'),
      line('jiangning', '奇怪，两个学生会一起坐，不也回得来', { wait: hasDeparted('zhoumo') ? 0 : undefined }),
      line('zhoumo', '不是这样的，你们怎么什么都反着说', { wait: 0 }),
    ],
    inserts: { 3: () => SEEN_TOGETHER },
    cue: 'is-outnumbered',
  },
}

const picture = { src: 'assets/day3-linqing-confession.jpg', alt: '身旁的林晴' }

/**
 * From here to WAIT, each text is used twice: as the option she taps and as the first line she
 * speaks in the step it opens. Keeping them as constants makes the two match.
 */
const WORRY = '她们这样在群里引导，你今晚可能会被投出去的'
const ANGRY = '为什么，要眼睁睁地看着她们颠倒黑白吗'
const IDENTITY = '为什么你的身份是矛盾的'
const HIDDEN = '你是不是有什么事瞒着我'
const FRIENDS = '我们是好朋友，对吧？'
const WAIT = '没事，我会等到你愿意告诉我的时候。'

/** Not everybody has heard that 江晓 was one of the three. */
export const lastThought = () =>
  knowsOfTheChecks() || hasDone('d2zhou')
    ? '还有两个档案员一直没露面，也许走了，也许不在B栋。'
    : '三个档案员，到现在一个都没露过面。'

/**
 * The branches keep closing again: worry and angry meet at secretChoice, identity and hidden at
 * reassure, friends and wait at reflection. Asking about the contradiction needs knowledge of the
 * checks, but hidden has no condition, so that question cannot be left without an option. Of these
 * choices wait alone adds trust, another 10, which makes 20 together with a spoken opening in the
 * group.
 */
export const ASIDE: Steps<AsideStep> = {
  intro: {
    picture,
    rows: [speaks('linqing', '【玩家名字】，别跟她们吵了'), '她不知什么时候把椅子挪到了你旁边。'],
    next: 'cgChoice',
  },

  cgChoice: {
    picture,
    choice: { options: [say(WORRY, { id: 'worry', next: 'worry' }), say(ANGRY, { id: 'angry', next: 'angry' })] },
  },
  worry: { picture, rows: [speaks('me', WORRY), speaks('linqing', '我会想办法')], next: 'secretChoice' },
  angry: { picture, rows: [speaks('me', ANGRY), speaks('linqing', '别急，让我想想')], next: 'secretChoice' },

  secretChoice: {
    picture,
    choice: {
      options: [
        say(IDENTITY, { id: 'identity', when: knowsOfTheChecks, next: 'identity' }),
        say(HIDDEN, { id: 'hidden', next: 'hidden' }),
      ],
    },
  },
  identity: {
    picture,
    rows: [
      speaks('me', IDENTITY),
      speaks('linqing', '我其实……'),
      speaks('linqing', '我也不知道'),
      speaks('linqing', '是我自私'),
      '她低下头，去揪袖口上的一个线头。',
      '线头越揪越长，她没有再开口。',
    ],
    next: 'reassure',
  },
  hidden: {
    picture,
    rows: [
      speaks('me', HIDDEN),
      speaks('linqing', '我没想瞒你'),
      speaks('linqing', '只是现在还说不出来'),
      speaks('linqing', '对不起'),
      '群里又响了一声。她只是看着你。',
    ],
    next: 'reassure',
  },

  reassure: {
    picture,
    choice: {
      checkpoint: checkpoint('reassure', '回应林晴的隐瞒'),
      options: [
        say(FRIENDS, { id: 'friends', next: 'friends' }),
        say(WAIT, { id: 'wait', next: 'wait', does: trust('linqing', 10) }),
      ],
    },
  },
  friends: {
    picture,
    rows: [
      speaks('me', FRIENDS),
      speaks('linqing', '嗯'),
      speaks('me', '那就别一副对不起我的样子啦'),
      speaks('linqing', '……谢谢'),
    ],
    next: 'reflection',
  },
  wait: {
    picture,
    rows: [speaks('me', WAIT), '她愣了一会儿，攥着的手松开了。', speaks('linqing', '……好')],
    next: 'reflection',
  },

  reflection: {
    picture: { src: 'assets/day2-midday-desk.jpg', alt: '书桌上的手机' },
    // lastThought has to stay the final row. The beat in defence.ts recognises that page by its
    // text and moves on from it without a tap, so a row placed after it would lose the untapped
    // ending.
    rows: () => [
      '林晴的事，你决定先不问了。',
      '你把群消息翻回去，从头看了一遍。',
      '许蓁蓁起头，江柠收尾，句句冲着你们两个来。',
      '接得这么顺，多半事先对过。',
      '再怎么对，也会有漏的地方，你得把它找出来。',
      lastThought(),
    ],
    next: 'done',
  },
}
