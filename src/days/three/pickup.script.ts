/** 16:00: the two of them know the way by now. */
import type { PickupRecord } from '../../dorm/pickup/record'
import { type Steps, speaks } from '../../story/scene/steps'

export interface ThirdPickup extends PickupRecord<'d3-depart' | 'd3-return' | 'order-required'> {
  /** Nothing waits in the lockers, and the day can't go on. */
  noOrder?: true
}

declare module '../../phone/records' {
  interface Story {
    dayThreePickup?: ThirdPickup
  }
}

export const THIRD_WALK: Steps<ThirdPickup['phase'], 'is-home'> = {
  'd3-depart': {
    picture: { src: 'assets/pickup-day2-p3.png', alt: '和林晴一起乘电梯' },
    rows: ['林晴等你站稳，电梯门才在你们身后合上。'],
    next: 'elevator',
  },
  'd3-return': {
    picture: { src: 'assets/day2-return-dorm.png', alt: '回到408宿舍' },
    rows: [
      '回到宿舍，林晴接过你的包裹。',
      speaks('linqing', '【玩家名字】，你还没好'),
      speaks('linqing', '喝点水，上去躺着'),
      '你点点头，把水喝完，爬上了床。',
    ],
    cue: 'is-home',
  },
}

export const NO_ORDER = [
  '当前读档进度中没有第二晚购买、第三日待领取的物资。',
  '请通过「再一次抉择」回到第二晚，完成购物后再继续。',
]
