/** After midnight, in the dark: 林晴 asks her to go home, and wonders why not everybody can. Every answer comes a little late. */
import { trust } from '../../dorm/trust'
import type { Checkpoint } from '../../story/checkpoints'
import { type Option, say } from '../../story/choices'
import { type CgDialogueRow, type Steps, speaks } from '../../story/scene/steps'

type Asked = 'awake' | 'meaning' | 'memory' | 'know' | 'storyChoice' | 'read' | 'home' | 'night'
type Doubting = 'intro' | 'question' | 'blur' | 'doubt' | 'morning' | 'class' | 'forgot' | 'recall'
type Telling = 'offer' | 'laugh' | 'pan' | 'story' | 'neverland' | 'goodnight' | 'end'
export type BedtimeStep = Asked | Doubting | Telling | 'finished'

export interface Bedtime {
  script?: BedtimeStep
  previous?: BedtimeStep
  cgIndex?: number
  remaining: number
  decisions: Partial<Record<Asked, string>>
}

export const BLUR_MS = 1000

const node = (id: string, title: string): Checkpoint => ({ id, title })

export const THE_STORY_BEGINS = node('day3-night-story', '林晴的睡前故事')

const picture = { src: 'assets/day3-night-bed.png', alt: '夜晚的宿舍床铺' }

const ANSWERS: Record<Asked, Option<BedtimeStep, never>[]> = {
  awake: [
    say('还没有', { id: 'awake', next: 'question' }),
    say('刚看完新规则，怎么了', { id: 'rules', next: 'question' }),
  ],
  meaning: [say('什么意思？', { id: 'meaning', next: 'morning' })],
  memory: [
    say('应该是在上课吧？', { id: 'class', next: 'class' }),
    say('我……不记得了', { id: 'forgot', next: 'forgot' }),
  ],
  know: [say('林晴，你是不是知道些什么', { id: 'know', next: 'offer' })],
  storyChoice: [
    say('好啊，我准备好了', { id: 'ready', next: 'pan' }),
    say('嗯嗯', { id: 'yes', next: 'pan' }),
    say('恐怖故事我可不听哦', { id: 'scary', next: 'laugh', does: trust('linqing', 10) }),
  ],
  read: [say('看过', { id: 'read', next: 'neverland' }), say('没有看过诶', { id: 'unread', next: 'story' })],
  home: [
    say('可能因为她的家不在那里', { id: 'home', next: 'goodnight' }),
    say('温蒂或许只把梦幻岛当一次冒险', { id: 'adventure', next: 'goodnight' }),
  ],
  night: [say('嗯，晚安', { id: 'night', next: 'end' })],
}

const asks = (key: Asked, checkpoint?: Checkpoint) => ({ picture, choice: { checkpoint, options: ANSWERS[key] } })

/** A step that her answer has led to opens with that answer. */
const after = (key: Asked, rows: (string | CgDialogueRow)[], next: BedtimeStep) => ({
  picture,
  rows({ previous, decisions }: Bedtime) {
    const answer = previous === key && ANSWERS[key].find(({ id }) => id === decisions[key])
    return answer ? [speaks('me', answer.label), ...rows] : rows
  },
  next,
})

const lin = (text: string) => speaks('linqing', text)

export const BEDTIME: Steps<BedtimeStep, never, Bedtime> = {
  intro: { picture, rows: [lin('【玩家名字】，睡了吗'), '脚那头的床板响了一下。'], next: 'awake' },
  awake: asks('awake'),
  question: after('awake', [lin('你还记得，你是怎么来这里的吗')], 'blur'),
  blur: { picture, lasts: BLUR_MS, next: 'doubt' },
  doubt: {
    picture,
    rows: ['当然记得，考进来的，还能怎么来。', '校门，行李箱，408，然后是……', '那是哪一天的事？'],
    next: 'meaning',
  },

  meaning: asks('meaning'),
  morning: after('meaning', [lin('9月7号那天早上，你在做什么')], 'memory'),
  memory: asks('memory'),
  class: after('memory', [lin('哪一门')], 'recall'),
  forgot: after('memory', [lin('才过了三天')], 'recall'),
  recall: {
    picture,
    rows: [
      '你闭上眼，去找那个早上。',
      '没有早饭，没有闹钟，天亮没亮都不知道。',
      '那一段被剪掉了，边上齐齐的。',
      '前一天倒是都在，你还洗了头。',
      '再往后，就已经是晚上了。',
      '手机亮着，林晴问你，看到校园墙上的东西没。',
    ],
    next: 'know',
  },

  know: asks('know'),
  offer: after(
    'know',
    [lin('我还不确定'), lin('算了，当我没问'), lin('你刚发过烧，这几天又太累'), lin('给你讲个故事吧，讲完就睡')],
    'storyChoice',
  ),
  storyChoice: asks('storyChoice', node('day3-night-storyChoice', '回应林晴的睡前故事')),
  laugh: after('storyChoice', ['她闷在被子里笑了一声，你好几天没听见她笑了。'], 'pan'),
  pan: after('storyChoice', [lin('你看过《彼得潘》吗')], 'read'),

  read: asks('read'),
  story: after(
    'read',
    [
      lin('有个男孩，不想长大'),
      lin('他把别的小孩带到一个岛上，叫梦幻岛'),
      lin('在那里谁都不会变老，也没人催你上床'),
      lin('有个叫温蒂的女孩，在岛上住了一阵'),
      speaks('me', '然后呢？'),
      lin('然后她回家了'),
      lin('家里一直给她留着灯'),
      lin('那个男孩怎么也想不通，她为什么要走'),
    ],
    'home',
  ),
  neverland: after(
    'read',
    [lin('我小时候很喜欢梦幻岛'), lin('那时候想，换了我，肯定不走'), lin('一直没弄懂，温蒂为什么要回家')],
    'home',
  ),

  home: asks('home'),
  goodnight: after('home', [lin('……嗯，也是'), lin('没什么，就是想讲给你听'), lin('很晚了，被子盖好')], 'night'),
  night: asks('night'),
  end: after('night', [], 'finished'),
}
