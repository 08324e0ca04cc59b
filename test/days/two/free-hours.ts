/** The ways through the second afternoon. Each begins on the cards. */
import type { Step } from '../../walk'

export const act = (card: string): Step[] => [card, '开始行动']

export const OVER: Step = { until: '宿舍禁令已解除' }

export const SLEEP: Step[] = [...act('休息一下'), /^睡一觉$/]

/**
 * The order is bound by the query card, which is open for the third action only and after a talk
 * with 江晓: rest first, talk second, query third, publication fourth.
 */
export const TO_THE_CONFRONTATION: Step[] = [
  ...SLEEP,
  ...act('询问她与戚悦的事'),
  '孟舒和我说',
  ...act('限时可调查'),
  ...act('公开江晓和孟舒的信息'),
]

export const STANDING_BY_JIANG: Step[] = [...TO_THE_CONFRONTATION, '帮助江晓', OVER]

export const SPEAKING_FOR_ZHOU: Step[] = [
  ...SLEEP,
  ...act('私聊周茉'),
  '发送好友申请',
  '她为什么告诉你',
  ...act('公开周茉的私聊信息'),
  ...act('私聊林晴'),
  '我相信你，一直都会的',
  OVER,
]
