/** The ways through day one. */
import { goHome } from '../../her-game'
import type { Step } from '../../walk'
import { ordering, readingTheChapter, reporting, TO_BED } from '../nights'
import { TO_THE_RECORD } from '../pickups'

export const TO_ZHAOS_INVITATION: Step[] = ['你的订单已送达', '赵诗雨（214）：']

/**
 * Parts from MORNING right after the invitation: here she goes along, there she puts it off.
 */
export const TO_THE_ROOF: Step[] = [...TO_ZHAOS_INVITATION, '我也去', '前往取件', '信息更新成功']

export const MORNING: Step[] = [
  ...TO_ZHAOS_INVITATION,
  '我晚点自己去吧',
  '有件事只能单独和你说',
  '同意',
  '你和林晴都住408',
  '怎么了？',
  '我凭什么相信你？',
  '新的身份说明已发布',
]

/**
 * Stops before she answers, so that a test can give another answer than the one in NOON.
 */
export const TO_HER_QUESTION: Step[] = ['程昕（602）：转发了', { until: '你有吃的吗？' }]

export const NOON: Step[] = [
  ...TO_HER_QUESTION,
  '如实回答',
  '知道了',
  { until: '我还有很多' },
  { until: '留一点时间给自己' },
]

export const TO_NOON: Step[] = [...MORNING, ...NOON]

/**
 * Ends with the start of the inquiry, because cards go on differently: some are closed with 完成调查,
 * others open a conversation.
 */
export const investigate = (card: string): Step[] => [card, '开始调查']

/** Three hours of the afternoon in which she speaks to nobody. */
export const ASKING_NOBODY: Step[] = ['查看408智能门锁', '整理群成员楼层', '调查黑头像发布者'].flatMap((card) => [
  ...investigate(card),
  '完成调查',
])

/** From the home screen to the cards, by way of the handle that 程昕 left on the wall. */
export const FIND_CHENG: Step[] = [
  '讯息',
  '通讯录',
  { field: '搜索讯息号', text: ' Celine07' },
  '查找',
  goHome,
  '自由行动',
]

/**
 * 程昕 has to be looked up before the card that confronts her in the group. The two conversations
 * and the two silent inquiries then fill the time until the ban on leaving the dormitory is
 * lifted.
 */
export const FREE_HOURS: Step[] = [
  '开始调查',
  goHome,
  ...FIND_CHENG,
  ...investigate('在群内和程昕对峙'),
  ...investigate('私聊温宁'),
  '添加温宁',
  '黄色外套？',
  '好的，我知道了',
  ...investigate('整理群成员楼层'),
  '完成调查',
  ...investigate('调查黑头像发布者'),
  '完成调查',
  { until: '宿舍禁令已解除' },
]

/**
 * Waits for 17:00, where NOODLES_FOR_TWO begins; that list in turn waits for 17:50. EVENING
 * depends on this order.
 */
export const THE_CONTRADICTION: Step[] = ['把取件记录发到群里', '八点多根本没有取件记录', { until: '时间来到17:00' }]

export const NOODLES_FOR_TWO: Step[] = ['小晴，我想泡面', '你要不要尝尝？', { until: '时间来到17:50' }]

export const WRONG_CODES: Step[] = ['你收到新的群消息', '点击查看完整帖子', '返回群聊', { until: '就会被请离?' }]

/**
 * The first step opens the form and the other five answer it. The patterns are anchored at both
 * ends, so that 否 or 2人 matches only the whole name of a button and not a longer one that contains
 * it.
 */
export const FIVE_ANSWERS: Step[] = [/^点击查看$/, /^否$/, '无法确认', /^2人$/, /^愿意$/, /^林晴$/]

export const QUESTIONNAIRE: Step[] = [
  ...FIVE_ANSWERS,
  { field: '输入文字', text: '在宿舍啊' },
  /^发送$/,
  '返回主页',
  { until: '一不小心就睡着了' },
  { until: '21:00' },
]

export const EVENING: Step[] = [...THE_CONTRADICTION, ...NOODLES_FOR_TWO, ...WRONG_CODES, ...QUESTIONNAIRE]

export const TO_NINE: Step[] = [...TO_NOON, ...FREE_HOURS, ...TO_THE_RECORD, ...EVENING]

export const LINQING_LOOKS_IN: Step[] = ['移出群聊', '头晕不晕', '我睡了多久？']

export const MENGSHU_ASKS: Step[] = ['孟舒（312） · 好友申请', '同意']

/** To this answer the night takes 戚悦; to the other, 江晓. */
export const KEEPING_THE_WARNING = '她没和我说过什么'
export const TELLING_OF_THE_WARNING = '只是提醒了我'

/**
 * From 21:00 to the second morning. The answer to 孟舒 is the one choice that must be given; without
 * options she reports 温宁 and buys 面包. The report has to come first, and the order waits for the
 * reminder at 22:00.
 */
export const firstNight = (answer: string, { reported = '温宁', bought = '面包' } = {}): Step[] => [
  ...reporting(reported),
  ...LINQING_LOOKS_IN,
  ...MENGSHU_ASKS,
  answer,
  ...ordering(bought),
  ...TO_BED,
  ...readingTheChapter('第三章'),
  { until: /08:40|第二日/ },
]

/** The main road. */
export const DAY_ONE: Step[] = [...TO_NINE, ...firstNight(KEEPING_THE_WARNING)]
