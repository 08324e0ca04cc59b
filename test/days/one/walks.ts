/** The ways through day one. */
import type { Step } from '../../walk'

export const TO_THE_INVITATION: Step[] = ['你的订单已送达', '赵诗雨（214）：']

export const TO_THE_ROOF: Step[] = [...TO_THE_INVITATION, '我也去', '前往取件', '信息更新成功']

export const MORNING: Step[] = [
  ...TO_THE_INVITATION,
  '我晚点自己去吧',
  '有件事只能单独和你说',
  '同意',
  '你和林晴都住408',
  '怎么了？',
  '我凭什么相信你？',
  '新的身份说明已发布',
]

export const TO_HER_QUESTION: Step[] = ['程昕（602）：转发了', { until: '你有吃的吗？' }]

export const NOON: Step[] = [
  ...TO_HER_QUESTION,
  '如实回答',
  '知道了',
  { until: '我还有很多' },
  { until: '留一点时间给自己' },
]

/** The main road, as far as it goes without a break. */
export const DAY_ONE: Step[] = [...MORNING, ...NOON]
