/** One portion of her favourite food, two chairs, and why 林晴 never eats. */
import { trust } from '../../dorm/trust'
import { state } from '../../phone/session'
import { choice, type Option, say } from '../../story/choices'
import { type CgDialogueRow, type Picture, type Step, speaks } from '../../story/scene/steps'
import type { Afternoon, FourthPickup, PickupCue } from './pickup.script'

/**
 * Builds the meal as a graph of named steps. MEAL joins spoken steps to question steps, from the
 * reveal to the closing step that sends 'has-eaten'. Each answer in MEAL_CHOICES names the step it
 * leads to, and asking() turns an entry into a step whose options send 'answers' with the
 * question's id. The food is read from the shared profile, while the stored answer to
 * 'd4-meal-memory' decides what is shown and said once the memory is over or skipped.
 */
export type MealChoice = `d4-meal-${'reply' | 'flirt' | 'money' | 'memory' | 'memory-response' | 'taste'}`

type Unpacking = 'reveal' | 'remember' | 'rely' | 'flirt-why' | 'flirt-insist'
type Eating = 'eat' | 'money-why' | 'money-identity' | 'invite'
/**
 * The inner template spreads into memory-p1 up to memory-p8, so with the prefix added below a page
 * is called, for example, 'd4-meal-memory-p3'.
 */
type Remembering = `memory-${`p${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}` | 'sorry' | 'stay' | 'share' | 'merge'}`
type Tasting = 'taste-ask' | 'taste-good' | 'taste-you' | 'emotion'

export type MealStep = `d4-meal-${Unpacking | Eating | Remembering | Tasting}`

type Course = Step<FourthPickup['phase'], PickupCue, FourthPickup>

/**
 * The keys are matched exactly against the favourite food in the profile. Renaming one sends every
 * profile that holds the old name to the fallback in food().
 */
export const MEAL_PICTURES = {
  三明治: 'assets/day4-food-sandwich.png',
  意大利面: 'assets/day4-food-pasta.png',
  烤鸡盖饭: 'assets/day4-food-chicken.png',
  蛋包饭: 'assets/day4-food-omurice.png',
  韩式拌饭: 'assets/day4-food-bibimbap.png',
  饭团: 'assets/day4-food-onigiri.png',
  寿司: 'assets/day4-food-sushi.png',
  牛角面包: 'assets/day4-food-croissant.png',
}

type Food = keyof typeof MEAL_PICTURES

export const FOODS = Object.keys(MEAL_PICTURES) as Food[]

/**
 * Looking the name up, instead of casting it, guarantees a key of MEAL_PICTURES. Without a
 * profile, or with a favourite that is not in the list, the meal is 三明治.
 */
export const food = (): Food => FOODS.find((name) => name === state.profile?.favoriteFood) ?? '三明治'

const talking = (src: string): Picture => ({ src, alt: '与林晴的对话' })

/**
 * Stays a function, and is handed on uncalled, so that the profile is read when the picture is
 * asked for and not when this module loads.
 */
const onTheTable = () => talking(MEAL_PICTURES[food()])

const NINE_LAMPS = talking('assets/day4-lin-memory-8.png')

const me = (text: string) => speaks('me', text)
const linqing = (text: string) => speaks('linqing', text)
/**
 * Carries the memory and her first words after it. The speaker is still 'linqing'; the flag on the
 * row is the difference from linqing().
 */
const quietly = (text: string) => speaks('linqing', text, { silentBlip: true })

const atTable = (rows: Course['rows'], next: MealStep | MealChoice): Course => ({ picture: onTheTable, rows, next })

/**
 * Whichever of the three answers to her past was given, its step leads back to the merge under the
 * same lamps.
 */
const underTheLamps = (...rows: CgDialogueRow[]): Course => ({
  picture: NINE_LAMPS,
  rows,
  next: 'd4-meal-memory-merge',
})

/**
 * The picture can be built at once, because a memory page does not depend on the profile. map also
 * passes an index and the array, which quietly ignores since it takes the text alone.
 */
const page = (src: string, lines: string[], next: MealStep | MealChoice): Course => ({
  picture: talking(src),
  rows: lines.map(quietly),
  next,
})

/**
 * The 1 is the place of 跳过回忆 in the options of 'd4-meal-memory', counted from 0, so swapping those
 * two options would reverse this test. A missing answer also counts as heard, because undefined is
 * not 1.
 */
const hasHeardIt = ({ mealChoices }: Pick<FourthPickup, 'mealChoices'>) => mealChoices?.['d4-meal-memory'] !== 1
/**
 * Reads the saved record for callers that have none at hand. Before the pickup begins the empty
 * object stands in and the result is true, so it means "did not skip", not "has listened".
 */
export const hasHeardHerStory = () => hasHeardIt(state.story.dayFourPickup ?? {})

const itIs = () => `你打开袋子。是${food()}，你最喜欢的那种。`
const isItGood = () => linqing(`${food()}，好吃吗`)

/**
 * The texts from here on are used twice, which is why they have names. An answer is first the
 * label of an option and then the row spoken in the next step; a line of hers ends one step and
 * stays as the prompt of the question after it.
 */
const HOW_DID_YOU_KNOW = '你怎么知道我喜欢吃这个？'
const I_WILL_NEED_YOU = '你这样，我会越来越离不开你的'
const DO_NOT_SAY_IT = linqing('别说这种话')
const WHY = '为什么？'
const I_WILL_SAY_IT = '我就要说'
const NOT_ENOUGH = linqing('……记两份，我还不起')
const BUT_WHY = '为什么呀'
const NO_COINS = '是因为没有身份，所以也不会获得校园币吗？'
const DO_YOU_WANT_TO_HEAR = linqing('【玩家名字】，有点长，你想听吗')
/**
 * Kept as plain text, unlike her other prompts, because page() wraps its lines in quietly itself;
 * the question wraps it separately.
 */
const NO_END = '就是看不到头'
const I_AM_SORRY = '对不起，我不知道是这样的原因'
const I_WILL_STAY = '谁说看不到头？我会一直陪着你的'
const LET_ME_SHARE = '林晴，你该早点和我说的，我会帮你分担这些的'
const IT_IS_GOOD = '嗯，很好吃！'
const BECAUSE_OF_YOU = '只要是你买的，不好吃也是好吃的'

/**
 * An entry without a picture of its own gets the food on the table from asking().
 */
interface Question extends Pick<Course, 'picture' | 'prompt'> {
  title: string
  options: Option<MealStep, never>[]
}

/**
 * The order of the options is saved data: mealChoices keeps the place of the chosen one. Within
 * one question the options must also lead to different steps, because the chosen one is found
 * again by its next step.
 */
export const MEAL_CHOICES: Record<MealChoice, Question> = {
  'd4-meal-reply': {
    title: '回应林晴记得你的喜好',
    prompt: itIs,
    options: [
      say(HOW_DID_YOU_KNOW, { next: 'd4-meal-remember' }),
      say(I_WILL_NEED_YOU, { next: 'd4-meal-rely', does: trust('linqing', 20) }),
    ],
  },
  'd4-meal-flirt': {
    title: '回应林晴的认真',
    prompt: DO_NOT_SAY_IT,
    options: [say(WHY, { next: 'd4-meal-flirt-why' }), say(I_WILL_SAY_IT, { next: 'd4-meal-flirt-insist' })],
  },
  'd4-meal-money': {
    title: '询问林晴没钱的原因',
    prompt: NOT_ENOUGH,
    options: [say(BUT_WHY, { next: 'd4-meal-money-why' }), say(NO_COINS, { next: 'd4-meal-money-identity' })],
  },
  'd4-meal-memory': {
    title: '是否听林晴的回忆',
    prompt: DO_YOU_WANT_TO_HEAR,
    options: [say('进入林晴回忆', { next: 'd4-meal-memory-p1' }), say('跳过回忆', { next: 'd4-meal-memory-merge' })],
  },
  'd4-meal-memory-response': {
    title: '回应林晴的过去',
    picture: NINE_LAMPS,
    prompt: quietly(NO_END),
    options: [
      say(I_AM_SORRY, { next: 'd4-meal-memory-sorry' }),
      say(I_WILL_STAY, { next: 'd4-meal-memory-stay', does: trust('linqing', 5) }),
      say(LET_ME_SHARE, { next: 'd4-meal-memory-share', does: trust('linqing', 5) }),
    ],
  },
  'd4-meal-taste': {
    title: '回应林晴询问食物味道',
    prompt: isItGood,
    options: [
      say(IT_IS_GOOD, { next: 'd4-meal-taste-good' }),
      say(BECAUSE_OF_YOU, { next: 'd4-meal-taste-you', does: trust('linqing', 5) }),
    ],
  },
}

function asking(id: MealChoice): Course {
  const { title, picture = onTheTable, prompt, options } = MEAL_CHOICES[id]
  // The value is the question's id, not the answer, so that one handler can serve all the
  // questions and work out the answer from the step reached. "as const" keeps the cue a literal
  // type instead of a plain string.
  const answers = options.map((option) => ({ ...option, cue: 'answers' as const, value: id }))
  return { picture, prompt, choice: choice({ id, title }, answers) }
}

/**
 * Eight pages in a chain, each naming the next. The last shares its picture with the question
 * after it and ends on NO_END, so the question comes up over an unchanged scene with her last
 * words still standing.
 */
const MEMORY: Afternoon = {
  'd4-meal-memory-p1': page(
    'assets/day4-lin-memory-1.png',
    [
      '我小时候跟外婆住',
      '爸妈很早就分开了，谁也没空带我',
      '外婆会织毛衣，线都是拆旧衣服攒的',
      '有一团紫色的，她一直舍不得用',
      '她说等我考上大学，给我织条围巾',
      '后来我考上了',
      '她没等到',
      '就是你脖子上这条',
    ],
    'd4-meal-memory-p2',
  ),
  'd4-meal-memory-p2': page(
    'assets/day4-lin-memory-2.png',
    [
      '上大学前那个夏天，我爸忽然来看我',
      '他说帮我办学校的手续，要用一下身份证',
      '又让我对着手机眨了眨眼',
      '我当时挺高兴的，他好多年没来过了',
      '还给他煮了碗面，卧了两个蛋',
    ],
    'd4-meal-memory-p3',
  ),
  'd4-meal-memory-p3': page(
    'assets/day4-lin-memory-3.png',
    [
      '开学第二个月，有人打电话来，说我借了钱',
      '我说打错了',
      '他把我的身份证照片发过来，问是不是本人',
      '一共十一笔',
      '我给我爸打电话',
      '他说先帮他顶一下，过年就还',
      '过年他没回来，号码也停了',
      '电话越来越多，半夜也打',
      '我怕你们听见，就去楼道里接',
      '后来我想，那我先还着吧',
    ],
    'd4-meal-memory-p4',
  ),
  'd4-meal-memory-p4': page(
    'assets/day4-lin-memory-4.png',
    ['晚上去便利店上夜班，白天去给小孩补课', '剩下的时间，上课，睡觉'],
    'd4-meal-memory-p5',
  ),
  'd4-meal-memory-p5': page(
    'assets/day4-lin-memory-5.png',
    ['吃饭最容易省', '食堂太香了，后来我都绕着走'],
    'd4-meal-memory-p6',
  ),
  'd4-meal-memory-p6': page(
    'assets/day4-lin-memory-6.png',
    ['有天回来，桌上放着两根士力架', '你在打游戏，头都没抬，说买多了', '别的什么都没问'],
    'd4-meal-memory-p7',
  ),
  'd4-meal-memory-p7': page(
    'assets/day4-lin-memory-7.png',
    [
      '那天我一整天没吃东西',
      '第一根是在楼道里吃的，吃得太快，噎着了',
      '第二根没舍得',
      '在枕头底下放了一个多星期',
      '发了工资，我买了两根想还你',
      '走到你桌边又不敢了',
      '怕你问我，我一开口就停不下来',
      '就越攒越多',
    ],
    'd4-meal-memory-p8',
  ),
  'd4-meal-memory-p8': page(
    NINE_LAMPS.src,
    [
      '我算过',
      '照这样还，要还到二十九岁',
      '店在校门口，走回宿舍有九盏路灯',
      '我每天都数',
      '数到第九盏就到楼下了，我就跟自己说，今天过完了',
      '第二天再从第一盏开始',
      '我不怕累的',
      '也不是不想跟你说',
      NO_END,
    ],
    'd4-meal-memory-response',
  ),
}

/**
 * Branches part and join again. Choosing I_WILL_NEED_YOU, for example, runs rely, flirt, then
 * flirt-why or flirt-insist, and meets the other answer at 'd4-meal-eat'. Skipping the memory
 * jumps from its question straight to 'd4-meal-memory-merge', past the pages and the response.
 */
export const MEAL: Afternoon = {
  'd4-meal-reveal': atTable(() => [itIs()], 'd4-meal-reply'),
  'd4-meal-reply': asking('d4-meal-reply'),
  'd4-meal-remember': atTable(
    [me(HOW_DID_YOU_KNOW), linqing('你说过，有天熄了灯，说连吃一个月都行'), me('我自己都忘了')],
    'd4-meal-eat',
  ),
  'd4-meal-rely': atTable([me(I_WILL_NEED_YOU), DO_NOT_SAY_IT], 'd4-meal-flirt'),
  'd4-meal-flirt': asking('d4-meal-flirt'),
  'd4-meal-flirt-why': atTable([me(WHY), linqing('我会当真')], 'd4-meal-eat'),
  'd4-meal-flirt-insist': atTable([me(I_WILL_SAY_IT), linqing('……那你小点声，我听得见')], 'd4-meal-eat'),
  'd4-meal-eat': atTable(
    [
      '她把椅子拖过来，替你拆了包装。然后两手搁在膝盖上，看着你。',
      linqing('吃吧，围巾别沾上'),
      me('你的呢？'),
      me('袋子空了诶，你就买了一份？'),
      me('林晴'),
      linqing('我不饿'),
      NOT_ENOUGH,
    ],
    'd4-meal-money',
  ),
  'd4-meal-money': asking('d4-meal-money'),
  'd4-meal-money-why': atTable([me(BUT_WHY)], 'd4-meal-invite'),
  'd4-meal-money-identity': atTable(
    [
      me(NO_COINS),
      linqing('嗯，这份记在店里的本子上了，以后还'),
      linqing('也不全怪校园币，我以前也没钱'),
      me('以前？你从来没说过'),
    ],
    'd4-meal-invite',
  ),
  'd4-meal-invite': atTable([DO_YOU_WANT_TO_HEAR], 'd4-meal-memory'),
  'd4-meal-memory': asking('d4-meal-memory'),

  ...MEMORY,
  'd4-meal-memory-response': asking('d4-meal-memory-response'),
  'd4-meal-memory-sorry': underTheLamps(me(I_AM_SORRY), quietly('是我没说，而且你已经给过我两根了')),
  'd4-meal-memory-stay': underTheLamps(
    me(I_WILL_STAY),
    quietly('【玩家名字】，到二十九岁，很久的'),
    quietly('……刚才那一下，我都想好了要请你吃什么'),
  ),
  'd4-meal-memory-share': underTheLamps(
    me(LET_ME_SHARE),
    quietly('【玩家名字】，你生活费自己都不够花'),
    quietly('早点说的话……嗯，也许是该早点说'),
  ),
  'd4-meal-memory-merge': {
    // Two routes meet here, so the record has to tell them apart: a stored 0 keeps the lamps, a
    // stored 1 goes back to the food. onTheTable is called, not passed, because this function must
    // itself return a picture.
    picture: (record) => (hasHeardIt(record) ? NINE_LAMPS : onTheTable()),
    // Uses the same test as the picture, so that the words cannot refer to a memory that was
    // skipped.
    rows: (record) =>
      hasHeardIt(record)
        ? [quietly('好了，不说了，你一口都还没动'), me('嗯，我吃，我现在就吃')]
        : [linqing('也好，不是下饭的事，你先吃'), me('那你先欠着，下次讲给我听')],
    next: 'd4-meal-taste-ask',
  },

  'd4-meal-taste-ask': atTable(() => [isItGood()], 'd4-meal-taste'),
  'd4-meal-taste': asking('d4-meal-taste'),
  'd4-meal-taste-good': atTable([me(IT_IS_GOOD)], 'd4-meal-emotion'),
  'd4-meal-taste-you': atTable([me(BECAUSE_OF_YOU)], 'd4-meal-emotion'),
  'd4-meal-emotion': {
    picture: onTheTable,
    rows: [
      linqing('嘴里还有东西呢，咽了再说'),
      '她笑了，拿手背挡了一下，没挡住。',
      '从这里到校门口，来回二十分钟。她是跑着回来的。',
      '你把剩下的分成两半，大的那半推了过去。',
      me('谢谢你，晴，这半是我买多了'),
      linqing('……明明是我买的'),
      '她看了一会儿，还是接了。',
      '她吃得很慢。你也跟着慢下来。',
      '那个袋子被她抹平，对折，再对折，收进了你的抽屉。',
      '光从桌面退到了墙上。两把椅子挨着，谁也没去开灯。',
      '脖子上出了一层汗。你没摘。',
      '你想，九点可以晚一点再来。',
    ],
    cue: 'has-eaten',
  },
}
