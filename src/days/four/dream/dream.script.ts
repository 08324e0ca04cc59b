/** One o'clock. The rules are about to end, and 林晴 says good night. Whoever lies awake hears 林晴 go out. */
import type { Chapter } from '../../../dorm/night/midnight'
import { trust } from '../../../dorm/trust'
import { speaks } from '../../../story/scene/steps'
import { food, hasHeardHerStory } from '../meal.script'
import { decisionOn } from './endings'
import { answer, asked, type DreamScenes, deed, me, told } from './steps'

/**
 * Used twice in dream.tsx: release forwards it dated to the day after bedtime, and the 'notice'
 * phase then shows the same object as the waking notice.
 */
export const THE_RELEASE: Chapter = {
  id: 'day4-one-am-release',
  title: '校园新规将于30分钟后解除',
  news: '校园新规将于30分钟后解除',
  body: '解除后可自由活动，明日假期将至，今日可提前出校回家',
}

/**
 * Shared with dream.tsx, where the ten-second 'sleep-choice' phase is drawn over this picture, so
 * the room does not change between the good-night answer and the wait that follows it.
 */
export const IN_BED = { picture: { src: 'assets/day3-night-bed.png', alt: '夜晚的宿舍' } }
/**
 * Also the backdrop of the 'blur' phase in dream.tsx. SENT_HOME ends on this picture, so the
 * reeling starts from what was already on screen.
 */
export const BENCH = { picture: { src: 'assets/day5-lin-night-bench.png', alt: '坐在校门旁长椅上的林晴' } }
const ROAD = { picture: { src: 'assets/day5-lin-night-road.png', alt: '夜晚通往校门的小路' } }
const GATE = { picture: { src: 'assets/day5-campus-gate.png', alt: '敞开的校门，门外全是光' } }
const LATER = { picture: { src: 'assets/day5-lin-stay-later.jpg', alt: '留在校园的日子' } }
/**
 * Spread into a single row of 'stay-later' instead of serving as a scene's setting, so the picture
 * changes in the middle of the telling, at the line where the sea appears.
 */
const SEASIDE = { picture: { src: 'assets/day5-lin-stay-seaside.jpg', alt: '夕阳下在海边牵着的手' } }
const LOVE = { picture: { src: 'assets/day5-lin-stay-love.png', alt: '林晴握着你的手' } }
/**
 * A look without a picture. darkening lays it under an existing picture and blanks the alt text,
 * so that a picture on its way out is no longer described.
 */
const DARK = { look: 'dark' } as const

/** The picture that was there goes out slowly. */
const darkening = ({ picture }: typeof LOVE) => ({ ...DARK, picture: { ...picture, alt: '' } })

const lin = (text: string) => speaks('linqing', text)

/**
 * Kept as one constant because checkpoint in dream.tsx finds this moment by comparing the text of
 * the page or the reply with it. A reworded copy in the rows of 'stay-promise' would no longer
 * match, and that checkpoint would be lost.
 */
export const HER_VOW = '我愿意，我会一直陪着你的'

/**
 * The question goes through withPlayerName before it is typed out, so its length in time depends
 * on the player's name. The text under `ending` is what the death page is given once she has
 * answered.
 */
export const EVERY_NIGHT = {
  question: '明天【玩家名字】也还是不会离开我的，对吧？',
  stay: '嗯，不离开你',
  leave: '我明天要走了，对不起',
  ending: '解锁结局020：\n明天也请留在这里吧。',
}

/**
 * The way runs from 'bedtime' to 'goodnight' and then into the phase 'sleep-choice', which is no
 * scene: 'follow-awake' is entered from lieAwake when the ten seconds run out. Both answers at
 * 'follow-concern' meet again in 'follow-confession', but the worried one also touches her trust
 * before the last choice reads it. If ten points take 165 to 175, the offer to stay leads to
 * 'stay-invited' instead of 'reunion-refusal'.
 */
const FOLLOWING: DreamScenes = {
  bedtime: told(IN_BED, [lin('别看了，手机放下，睡吧'), lin('睡醒了，一切就都正常了')], 'goodnight'),
  goodnight: asked(IN_BED, [deed('好，晚安', 'sleep-choice')]),

  'follow-awake': told(
    darkening(IN_BED),
    [
      '你没有闭眼。她刚才没说晚安。',
      '脚那头的床板响了一下。有人在下梯子，一级一停。',
      '门开了，又合上。锁舌是用手按着放回去的。',
    ],
    'follow-rise',
  ),
  'follow-rise': asked(DARK, [deed('起来跟上她', 'follow-corridor')]),
  'follow-corridor': told(
    DARK,
    ['你摸到拖鞋，抓起围巾。走廊那头只有她一个人。', '没拿手机，没拿袋子。两只手都空着。'],
    'follow-road',
  ),
  'follow-road': told(
    ROAD,
    [
      '第一盏路灯，第二盏。你不敢眨眼，怕下一盏底下就没有她了。',
      '校门开着，外面亮得什么也看不见。到第九盏，她停下了。',
    ],
    'follow-bench',
  ),
  'follow-bench': told(
    BENCH,
    [
      '她在长椅的一头坐下，空出另一头。',
      lin('你该在睡觉的，跟出来干什么'),
      '她没有回头。那双拖鞋响了一路。',
      '你坐过去。椅子是凉的。',
    ],
    'follow-concern',
  ),
  'follow-concern': asked(BENCH, [
    answer('你为什么不睡觉，要来这里', 'follow-walk'),
    { ...answer('我担心你', 'follow-worried'), does: trust('linqing', 10) },
  ]),
  'follow-walk': told(BENCH, [lin('出来走走，这条路我熟')], 'follow-confession'),
  'follow-worried': told(BENCH, ['她低下头，看自己的手，看了很久。'], 'follow-confession'),
  'follow-confession': told(
    BENCH,
    [
      lin('我也不知道这是什么地方'),
      lin('我比你们都来得早，十天，一个人也没有'),
      lin('后来有天晚上，你坐在床上，骂你的充电器'),
      lin('我就想，挺好的，那我不走了'),
      lin('可是到了一点半，你就要回去了'),
      lin('我不想看着你的床空掉，就先出来了'),
    ],
    'follow-stay-choice',
  ),
  'follow-stay-choice': asked(BENCH, (dream) => [
    {
      ...answer(
        '我留下来陪你，好不好？',
        decisionOn('stay', dream).endingId === '020' ? 'stay-invited' : 'reunion-refusal',
      ),
      cue: 'offers-to-stay',
    },
    answer('和我一起走，好不好？', 'leave-invitation'),
  ]),
}

/** It begins sweetly and goes wrong. 林晴 is as lost in it as she is. */
const STAYING: DreamScenes = {
  'stay-invited': told(BENCH, [lin('……你，留下来？')], 'stay-promise-choice'),
  'stay-promise-choice': asked(BENCH, [
    answer('嗯，我会一直陪着你，直到你愿意离开这里为止', 'stay-wind'),
    answer('林晴，我也不想离开你', 'stay-wind'),
  ]),
  'stay-wind': told(
    BENCH,
    ['风从校门那边吹进来，有一点消毒水的味道。', '她很久没说话。', '你等着她说不行。她每次都说不行的。'],
    'stay-promise',
  ),
  'stay-promise': told(
    BENCH,
    [
      lin('要是我一直不想走呢，你也等吗'),
      me('等啊，反正又不用上课'),
      lin('待久了，外面的事会忘掉的，我已经忘了一些了'),
      me('那你提醒我嘛'),
      lin('要是到最后，外面没有你这个人了呢'),
      '这回你没能马上接话。',
      '门外好像有人在叫你，叫的是小名。',
      '她也听见了。她伸手把你的围巾往上拉了拉，盖住耳朵。',
      lin('这样，你也愿意吗'),
      me(HER_VOW),
      '她握住你的手。她的手第一次比你的热。',
      lin('我问过你了，是你自己说的'),
      me('嗯，我说的……晴，有点疼'),
      '她说了声对不起。',
      '手没有松。',
      '你试着动了动手指，后来就不试了。',
      lin('回去吧，外面冷'),
      me('好，回去'),
    ],
    'stay-gate',
  ),
  'stay-gate': told(
    BENCH,
    ['校门在你们身后合上了，没有声音。', '手机上是一点半。走到楼下再看，还是一点半。'],
    'stay-later',
  ),
  'stay-later': told(
    LATER,
    [
      '后来的日子很好过。',
      '她去店里拿早饭，两杯豆浆，总是刚好烫嘴。',
      '没有上课铃。图书馆的位子随便坐。',
      '她又织了一条围巾，然后又一条。那团线不见小。',
      '天亮是一点半，天黑也是一点半。',
      '你问过一次今天几号。她想了想，问你饿不饿。',
      { text: '有一天你说想看海，操场后面就有了海。', ...SEASIDE },
      lin('以前每个星期天，是不是有人给你打电话'),
      lin('我说好要提醒你的……是谁来着'),
      '你们一起想了一会儿。沙滩很长，前面也有你们的脚印。',
    ],
    'stay-love',
  ),
  'stay-love': told(
    LOVE,
    [lin('想不起来就算了，你看着我'), lin('【玩家名字】，我今天比昨天还喜欢你，怎么办')],
    'stay-forgotten',
  ),
  'stay-forgotten': told(
    darkening(LOVE),
    () => [
      '先忘掉的，是你家那个地方叫什么。',
      '然后是一串号码。十一位，你从小就会背。',
      `她天天带${food()}回来，说你最爱吃。你就点点头。`,
      '有几个字她常常念。你要过一会儿，才知道是在叫你。',
      '林晴。这两个字你记得。',
    ],
    'stay-message',
  ),
}

/**
 * Entered when the offer to stay is decided as 021, for instance at a trust of 170. Asking why
 * takes one scene more than asking what will become of her, and both reach 'reunion-promise'. That
 * leads to 'blur', a timed phase, which passes on to 'white-wait' and the hospital. These keys
 * share the prefix 'reunion-' with the hospital visit, so a new one must not repeat a key used
 * there.
 */
const SENT_HOME: DreamScenes = {
  'reunion-refusal': told(
    BENCH,
    [
      '她一下子抬起头。',
      '有那么一会儿，你以为她要说好。',
      '她把你围巾松掉的那头掖了回去，掖得很仔细。',
      lin('不好'),
      lin('别为了我'),
      lin('你妈妈星期天还要给你打电话'),
      lin('没人接的电话，会一直响的，我知道'),
    ],
    'reunion-why',
  ),
  'reunion-why': asked(BENCH, [
    answer('为什么？我就想留下来陪你', 'reunion-trapped'),
    answer('那你怎么办？', 'reunion-promise'),
  ]),
  'reunion-trapped': told(BENCH, [lin('那就成了我把你关在这里'), lin('我会天天记着，这个我还不起')], 'reunion-promise'),
  'reunion-promise': told(
    BENCH,
    [
      lin('我再坐一会儿'),
      lin('没说不走，就是要比你慢一点'),
      me('慢多少？你还没陪我逛过街呢'),
      lin('不知道……逛街先欠着，我欠的都会还'),
      me('那我在外面等你，你不许把我忘了'),
      lin('【玩家名字】，你也别忘了我'),
      lin('好了，一点半了'),
      '你想去拉她，没够着。路灯一盏一盏转了起来。',
    ],
    'blur',
  ),
}

/**
 * The cue of 'leave-invitation' must stand after the spread, since told sets 'moves-on' itself.
 * Written before it, the cue would be overwritten and the leave decision would not be recorded.
 * The fork asks decisionOn too, so route and record agree: a trust of 161 gives 023 and the high
 * road, 160 gives 021 and the low one. Both roads end in 'white-wait', and from there the endingId
 * alone tells the hospital scenes which was taken.
 */
const LEAVING: DreamScenes = {
  'leave-invitation': {
    ...told(
      BENCH,
      () => [
        lin('出去了，什么都还在'),
        lin('电话还是会响，一笔都不会少'),
        me(hasHeardHerStory() ? '我知道' : '你还欠我一段呢，出去了慢慢讲'),
        me('外面也有我啊，还有周姐，还有陈妍'),
        '她朝校门看了一眼，很快又看回地上。',
        lin('那十天，我天天走到这里'),
        lin('就剩这几步，一次都没走过去'),
      ],
      (dream) => (decisionOn('leave', dream).endingId === '023' ? 'leave-high-choice' : 'leave-low-choice'),
    ),
    cue: 'asks-linqing-along',
  },

  'leave-low-choice': asked(BENCH, [
    answer('林晴，有什么事我们都一起面对，好吗？', 'leave-low-hand'),
    answer('林晴，你相信我，一切都会好起来的', 'leave-low-hand'),
  ]),
  'leave-low-hand': told(BENCH, ['她把手给了你。只给了指尖。'], 'leave-low-gate'),
  'leave-low-gate': told(
    GATE,
    [
      '离校门还有一步，你的胳膊被扯直了。',
      lin('就到这里吧'),
      me('就一步了，晴'),
      lin('我知道'),
      lin('今天还不行'),
      lin('已经比以前远了，以前只到椅子'),
      me('那我陪你等到明天，再一起去逛街'),
      lin('你先走，等我胆子再大一点，我去找你'),
      lin('说好了，陪你逛街'),
      '你还想说什么。背上被轻轻推了一把。',
    ],
    'white-wait',
  ),

  'leave-high-choice': asked(BENCH, [
    answer('林晴，有些事你不用再一个人面对了', 'leave-high-hand'),
    answer('林晴，我不能没有你', 'leave-high-hand'),
  ]),
  'leave-high-hand': told(
    BENCH,
    [
      '她的手在膝盖上攥紧，松开，又攥紧。你没有催。',
      lin('我会很麻烦的，要麻烦你们很久'),
      me('那就麻烦啊，先从陪我逛街开始'),
      '她用袖子擦了一下脸，站了起来。',
    ],
    'leave-high-gate',
  ),
  'leave-high-gate': told(GATE, ['是她先伸的手。你们谁也没数那是几步，就走过去了。'], 'white-wait'),
}

/**
 * A key that appeared in two of these tables would be replaced without a sound by the later one.
 * Three roads out of here end in timed phases; the staying road ends in 'stay-message', which
 * every-night.tsx plays.
 */
export const AT_THE_GATE: DreamScenes = { ...FOLLOWING, ...STAYING, ...SENT_HOME, ...LEAVING }
