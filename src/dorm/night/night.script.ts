/** What every night says between 22:00 and her bed. */
import type { Picture } from '../../story/scene/steps'

export const BEDROOM: Picture = { src: 'assets/day-zero-bedroom.jpg', alt: '夜晚的408宿舍' }

export const ONE_MINUTE = '该阶段你有60s可以进行购物和其他探索'

export const ORDER_AHEAD = '明天的物资需要提前订购。睡觉前，先购买至少一件食物或饮用水。'

export const keepAReserve = (coins: number) =>
  `睡前需要购买至少一件食物或饮用水。请先完成订购，或保留${coins}校园币购买基础物资。`
