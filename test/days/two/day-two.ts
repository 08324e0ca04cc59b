/** The ways through day two, with 江晓 and without her. */
import { goHome } from '../../her-game'
import type { Step } from '../../walk'
import { ordering, payingFor, readingTheChapter, reporting, TO_BED } from '../nights'
import { SECOND_PICKUP } from '../pickups'
import { SPEAKING_FOR_ZHOU, STANDING_BY_JIANG } from './free-hours'

export const THE_CLEARANCE: Step[] = ['你的订单已送达', '已被清理']

export const TWO_CONFIDENCES: Step[] = [
  ...THE_CLEARANCE,
  '是508的戚悦',
  '我会自己想想的',
  '有些话昨天没说',
  '你去找孟舒了吗？',
]

export const ZHOUMO_CRIES: Step[] = [...THE_CLEARANCE, '周茉（316）：']

export const PRESSING_MENGSHU: Step[] = [
  '在群里公开质疑孟舒',
  '你是在确认她有没有骗你吗？',
  '你为什么不追问？',
  '所以江晓找没找过我',
]

export const HER_QUESTION = '江晓什么时候跟你说的'

export const KNITTING: Step[] = ['你在织什么？', '那你怎么不找我呀？', '我可以陪你', '进行自由行动']

export const TO_THE_BREAK: Step[] = ['移出群聊', { until: '查看背包并进食' }]

export const eating = (...things: string[]): Step[] => things.flatMap((thing) => [`使用${thing}`, '确认使用'])

const SECOND_NIGHT: Step[] = [
  ...reporting('孟舒'),
  ...ordering('自嗨锅'),
  // One would not bring her through the fourth morning.
  ...payingFor('自嗨锅'),
  '继续逛逛',
  ...TO_BED,
  ...readingTheChapter('第四章'),
  { until: '第三日' },
]

/** The main road. She eats all that she has, or she would not see the third day. */
export const DAY_TWO: Step[] = [
  ...TWO_CONFIDENCES,
  ...KNITTING,
  ...STANDING_BY_JIANG,
  ...SECOND_PICKUP,
  ...TO_THE_BREAK,
  '查看背包并进食',
  ...eating('士力架', '面包'),
  '有件事想求你',
  '我们要不帮忙问问其他人？',
  ...SECOND_NIGHT,
]

export const DAY_TWO_WITHOUT_JIANG: Step[] = [
  ...ZHOUMO_CRIES,
  ...PRESSING_MENGSHU,
  '但我也确实没证据',
  HER_QUESTION,
  '就是想给你也尝尝',
  '你都给我士力架了',
  '你还会这个？',
  '你家里人呢？',
  '进行自由行动',
  ...SPEAKING_FOR_ZHOU,
  ...SECOND_PICKUP,
  ...TO_THE_BREAK,
  /^自由探索$/,
  '在吗',
  '我想分一些给她',
  ...SECOND_NIGHT,
]

/** The bar in her backpack is what brings her through the third morning. */
export const HAVING_EATEN_WITHOUT_JIANG: Step[] = DAY_TWO_WITHOUT_JIANG.flatMap((step) =>
  step === '在吗' ? [goHome, /^健康/, ...eating('士力架'), step] : step,
)
