/** Plans, in a place without a tomorrow; and after the vote 周茉, who has already chosen and says nothing of it. */
import { PEOPLE } from '../../cast/people'
import { trust } from '../../dorm/trust'
import { line, type Scripts } from '../../story/chat/rows'
import type { Checkpoint } from '../../story/checkpoints'
import { type Option, say } from '../../story/choices'
import type { Steps } from '../../story/scene/steps'

type Asked = 'wish' | 'plan' | 'zhou' | 'kind'
/**
 * EVENING holds two separate talks, one before the report and one after it. No script of one leads
 * into the other.
 */
type WithLinqing = 'intro' | 'unsure' | 'nice' | 'ask' | 'together'
type WithZhoumo = 'zhou' | 'lucky' | 'thanks' | 'joke' | 'better'
type Script = WithLinqing | WithZhoumo

export interface EveningRecord {
  /**
   * The usual way is home-wait, the talk with 林晴, cg, report-wait, report, then the talk with 周茉
   * and done. chat and choice thus come twice, and the phase alone does not tell which talk is
   * running; script does.
   */
  phase: 'home-wait' | 'chat' | 'choice' | 'cg' | 'report-wait' | 'report' | 'done'
  remaining: number
  date: string
  /**
   * Whose chat the running script plays in. It starts as 'linqing'.
   */
  chat: string
  script?: Script
  index: number
  decisions: Partial<Record<Asked, string>>
  /** Her own wish, while she types it and once she has sent it. */
  draft?: string
  customWish?: string
  /** It is none that 林晴 wants to come true. */
  wishRefused?: boolean
  /** 林晴 is close enough to her to say the rest. */
  affectionReached?: boolean
  cgIndex?: number
}

declare module '../../phone/records' {
  interface Story {
    dayThreeEvening?: EveningRecord
  }
}

/**
 * cg and done are phases of the record and not scripts, so EVENING has no entry for them: the
 * first leaves the chat for the scene in bed, the second ends the evening.
 */
type Next = Script | 'cg' | 'done'
type Cue = 'asks-for-a-place'

/**
 * Builds the parts of a script that end in a question, all from one key: 'wish' gives the answer
 * id 'day3-evening-choice-wish', the checkpoint 'day3-evening-wish' and the decision stored as
 * wish. Spread into a script, it takes the place of next.
 */
const asks = (key: Asked, title: string, options: Option<Next, Cue>[]) => ({
  answerId: `day3-evening-choice-${key}`,
  choice: {
    checkpoint: { id: `day3-evening-${key}`, title },
    decision: key,
    options,
  },
})

/**
 * Shared by unsure and nice, so the talk joins up again whatever she wished for. The cue on
 * together has the trust measured, which decides how much 林晴 says in reply.
 */
const LINQINGS_PLANS = asks('plan', '林晴的计划', [
  say('你呢，你最想做什么？', { id: 'ask', next: 'ask' }),
  say('你呢，你的计划里会有我吗？', {
    id: 'together',
    next: 'together',
    does: trust('linqing', 10),
    cue: 'asks-for-a-place',
  }),
])

/**
 * Each script of the second talk names this chat, because without it the default for these talks
 * is linqing.
 */
const { chat } = PEOPLE.zhoumo

/**
 * Entered by name at two places, intro and zhou. In the second talk, asking why leads straight to
 * thanks and skips the question under lucky.
 */
export const EVENING: Scripts<EveningRecord, Next, Cue> = {
  intro: {
    lead: 0,
    rows: [line('linqing', '要是后天能出去'), line('linqing', '你最想做什么')],
    ...asks('wish', '出校后的愿望', [
      say('我还没想好', { id: 'unsure', next: 'unsure' }),
      say('吃一顿大餐', { id: 'meal', next: 'nice' }),
      say('去逛商场，看电影', { id: 'movie', next: 'nice' }),
      say('自己输入想做的事', { id: 'custom', inHerWords: true, next: 'nice' }),
    ]),
  },
  unsure: { rows: [line('linqing', '不急，还有一天可以想')], ...LINQINGS_PLANS },
  nice: {
    // wishRefused is written only for a wish in her own words. The ready-made ones leave it unset
    // and get the friendly answer, and both answers go on to the same question.
    rows: ({ wishRefused }) =>
      wishRefused
        ? [line('linqing', '这个不行'), line('linqing', '后天还早，你慢慢想，我陪着')]
        : [line('linqing', '那天你先叫我一声')],
    ...LINQINGS_PLANS,
  },
  ask: { rows: [line('linqing', '我啊'), line('linqing', '还没想过那么远')], next: 'cg' },
  together: {
    // Below the needed trust, or with nothing measured, she stops after the first line. Otherwise
    // two more rows follow, three in all.
    rows: ({ affectionReached }) => [
      line('linqing', '我还没有计划'),
      ...(affectionReached ? [line('linqing', '要是有的话，我想有你'), line('linqing', '很想')] : []),
    ],
    next: 'cg',
  },

  zhou: {
    chat,
    rows: [line('zhoumo', '【玩家名字】，能遇到你和林晴，我运气真好')],
    ...asks('zhou', '周茉的感谢', [
      say('遇到你我也很幸运', { id: 'lucky', next: 'lucky' }),
      say('怎么了，为什么突然这么说', { id: 'why', next: 'thanks' }),
    ]),
  },
  lucky: {
    chat,
    rows: [line('zhoumo', '以后可能都遇不到你们这么好的人了')],
    ...asks('kind', '回应周茉', [
      say('我们有那么好吗哈哈哈', { id: 'joke', next: 'joke' }),
      say('不会的，你还会遇到比我更好的人', { id: 'better', next: 'better' }),
    ]),
  },
  thanks: { chat, rows: [line('zhoumo', '没怎么，就是想再谢你一次，今晚好好睡')], next: 'done' },
  joke: { chat, rows: [line('zhoumo', '有的，真的真的有')], next: 'done' },
  better: { chat, rows: [line('zhoumo', '不用更好的，你们就够了')], next: 'done' },
}

/**
 * The title goes to the sheet, and the other entries are passed to the input field as they are.
 */
export const WISH_FORM = { title: '你最想做什么？', label: '想做的事', placeholder: '输入你想做的事', maxLength: 200 }

/**
 * A single step. Its cue sets the clock and the screen for the wait, and its next is that wait's
 * phase, after which the report begins.
 */
export const IN_BED: Steps<'cg' | 'report-wait', 'has-lain-long'> = {
  cg: {
    picture: { src: 'assets/bed-phone-evening-screen-off.png', alt: '宿舍床上的手机' },
    rows: [
      '除了中午那些，林晴还有事没说。',
      '她就在你脚那头躺着，每句话都只回一半。',
      '你想追问，又想起那条拧干了的毛巾，连气都生不起来。',
    ],
    cue: 'has-lain-long',
    next: 'report-wait',
  },
}

/**
 * One object both registers the checkpoint and supplies the id when it is captured, so the two ids
 * match.
 */
export const BEFORE_THE_REPORT: Checkpoint = { id: 'day3-before-report', title: '第三日检举' }
