/** The ways through day zero, as the buttons that she taps, each as soon as it is there. */
import type { Step } from '../walk'

export const TO_THE_INVITATION = ['你看到校园墙上的东西没？', '先看看林晴提到的校园墙。', '展开全文', '陈妍：要不要']

export const TO_THE_SUPERMARKET = [...TO_THE_INVITATION, '好呀，刚好我也去买点东西']

export const TO_ENDING_001 = [...TO_THE_SUPERMARKET, '泡面', '选好了', '将在一分钟后生效', '信息更新成功', '继续']

export const DECLINING = ['我等会没空诶TT你先去吧', '你先别回复她', '嗯嗯，谢谢你提醒我']

export const STAYING_IN = [...TO_THE_INVITATION, ...DECLINING]

export const TO_THE_GROUP = [
  ...STAYING_IN,
  '校园墙，有新内容',
  '校园墙置顶的事情说的是真的',
  '返回校园墙',
  /^申请加入.*有新内容/,
]

export const TO_THE_REQUEST = [...TO_THE_GROUP, '请求添加你为好友', '同意', '许知夏（417）：']

export const TO_THE_SHOP = [
  ...TO_THE_REQUEST,
  '看来被请离的人会消失',
  '新规实施期间校内生活保障安排',
  '校园钱包已更新',
  '我知道了',
  '健康状态已解锁',
  '赵诗雨（214）：',
  '新的校园新规已发布',
  '你的身份档案已生成',
  '确认并查看',
  '物资已更新。',
]

export const DAY_ZERO: Step[] = [...TO_THE_SHOP, '购买矿泉水', '去结账', '确认支付', '回床休息', { until: '第一日' }]
