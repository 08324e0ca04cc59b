/** The way from her plan to the last letter. */
import { goHome } from '../../her-game'
import type { Step } from '../../walk'
import { ordering, readingTheChapter, reporting, TO_BED } from '../nights'
import { TO_THE_COUNTER, typing } from '../pickups'
import { eating } from '../two/day-two'

export const PROBE: Step[] = ['想核对一些事情', '发一下物流记录看看', '因为我怀疑你是学生会']

/**
 * 4132 is the code that lets the evening begin. The last pattern takes only a button named exactly
 * 继续, not a longer name that starts with it.
 */
export const THIRD_PICKUP: Step[] = ['立即前往取件', ...TO_THE_COUNTER, ...typing('4132'), /^继续$/]

/**
 * Ends with the choice still open, so a test can write a wish of its own where PLANS picks the
 * meal.
 */
export const TO_HER_WISH: Step[] = ['要是后天能出去', { until: '自己输入想做的事' }]

export const PLANS: Step[] = [...TO_HER_WISH, '吃一顿大餐', '你的计划里会有我吗']

export const ZHOUMOS_EVENING: Step[] = ['我运气真好', '遇到你我也很幸运', '我们有那么好吗']

export const TO_THE_MINUTE: Step[] = ['我把今天的记录', { until: '时间来到22点' }]

/** Without it the next morning would be her last. */
const SUPPER: Step[] = [goHome, /^健康/, ...eating('自嗨锅', '自嗨锅')]

export const TO_THE_BEDTIME: Step[] = [...TO_BED, ...readingTheChapter('终章')]

export const BEDTIME: Step[] = [
  '还没有',
  '我……不记得了',
  '恐怖故事我可不听哦',
  '没有看过诶',
  '可能因为她的家不在那里',
  '嗯，晚安',
]

/**
 * PLANS already begins with TO_HER_WISH. The two 自嗨锅 of the supper must be in her backpack
 * beforehand, since only 面包 is ordered here.
 */
export const TO_THE_LETTER: Step[] = [
  ...PROBE,
  ...THIRD_PICKUP,
  ...PLANS,
  ...reporting('江柠'),
  ...ZHOUMOS_EVENING,
  ...TO_THE_MINUTE,
  ...ordering('面包'),
  ...SUPPER,
  ...TO_THE_BEDTIME,
  ...BEDTIME,
  '亲爱的',
]
