/** The ways from 林晴's question at 21:37 to the five endings. */
import { stateOf } from '../../her-game'
import type { Player } from '../../player'
import type { Step } from '../../walk'
import { TO_BED } from '../nights'

const TO_THE_PASTIME: Step[] = ['还能见到你吗', '什么意思？', '我不会离开你的']

export const TO_THE_TOPICS: Step[] = [...TO_THE_PASTIME, '我要和你聊天']

export const ODEN: Step[] = [...TO_THE_PASTIME, '手机什么都看不了', '现在吗？', '我知道了']

export const TO_THE_TEN_SECONDS: Step[] = [...TO_BED, '30分钟后解除', '继续睡觉', '好，晚安']

export const LAST_NIGHT: Step[] = [...ODEN, ...TO_THE_TEN_SECONDS]

/** Her worry adds ten to 林晴's trust. */
export const following = (concern: '我担心你' | '你为什么不睡觉'): Step[] => ['起来跟上她', concern]

export const STAYING: Step[] = ['我留下来陪你', '我也不想离开你', { until: '我明天要走了' }]
export const REFUSED: Step[] = ['我留下来陪你', '我就想留下来陪你', '我就是想去看看她', '快醒来吧']
export const LEFT_AT_THE_GATE: Step[] = ['和我一起走', '你相信我', '你让我去见见林晴', '不管发生什么']
export const TOGETHER: Step[] = ['和我一起走', '不用再一个人面对', '陪我去逛街吧']

/** From the last scene in hospital, through the black, to her phone. */
export async function waking(she: Player) {
  while ((await stateOf(she)).story.dayFourSleep?.phase === 'cg') await she.tap('继续对话')
  await she.wait(1600)
}
