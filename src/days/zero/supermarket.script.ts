/** She has gone along to the supermarket. */
import type { Picture, Steps } from '../../story/scene/steps'
import { type DayZeroPhase, SHELVES } from './evening.script'

const QUEUE: Picture = { src: 'assets/supermarket-queue.png', alt: '校园超市收银台排队' }

export const SUPPLIES = ['矿泉水', '泡面', '面包', '八宝粥', '午餐罐头', '士力架', '可乐', '常用药品']

export const SUPERMARKET: Steps<DayZeroPhase, 'joins-the-queue'> = {
  cg: {
    picture: SHELVES,
    rows: [
      '超市里的人比中午的食堂还多。泡面那一排挤不进去，陈妍从别人胳膊底下掏出来两桶。',
      '前面两个女生在笑那条帖子，说傻子才信。她们的篮子已经满了。',
    ],
    next: 'supplies',
  },
  supplies: { picture: SHELVES, look: 'blurred', waitsForPanel: true, cue: 'joins-the-queue', next: 'queue' },
  queue: { picture: QUEUE, waitsForPanel: true, next: 'minute' },
}
