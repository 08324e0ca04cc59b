/** Noon in 408, and a very small lie. 林晴 asks only to be able to give, and gives whatever the answer is. */
import { trust } from '../../dorm/trust'
import { choice, say } from '../../story/choices'
import { type Steps, speaks } from '../../story/scene/steps'

export interface NoonFoodRecord {
  phase: 'intro' | 'choice' | 'answer' | 'gift' | 'bag-teaching' | 'done'
  index: number
  /** She hides her noodles, or owns to them. */
  choice: number | null
  giftReceived: boolean
  bagTeachingSeen?: boolean
}

declare module '../../phone/records' {
  interface Story {
    foodCG?: NoonFoodRecord
  }
}

export const HIDES_HER_FOOD = 0

/** The rows of `gift` at which the bar is hers, and before which she is told where it has gone. */
export const GIFT_ROW = { taken: 1, thanks: 2 }

export const BAG_TEACHING = { title: '物品已放入背包', text: '点击“健康状态”App即可查看背包并使用物品。' }

const picture = { src: 'assets/food-cg-dorm.png', alt: '宿舍场景' }

export const NOON_FOOD: Steps<NoonFoodRecord['phase'], 'answers' | 'ends', NoonFoodRecord> = {
  intro: { picture, rows: [speaks('linqing', '【玩家名字】'), speaks('me', '嗯？怎么啦')], next: 'choice' },

  choice: {
    picture,
    prompt: speaks('linqing', '你有吃的吗？'),
    choice: choice({ id: 'day1-linqing-food', title: '回应林晴食物询问', chat: 'room408' }, [
      say('有所隐瞒', { next: 'answer', cue: 'answers', value: 0, does: trust('linqing', -5) }),
      say('如实回答', { next: 'answer', cue: 'answers', value: 1, does: trust('linqing', 5) }),
    ]),
  },

  answer: {
    picture,
    rows: ({ choice }) => [speaks('me', choice === HIDES_HER_FOOD ? '没有了' : '还剩一桶泡面，就是没水泡')],
    next: 'gift',
  },

  gift: {
    picture,
    rows: [
      '她从床的另一头探过身，递来一根士力架。',
      '你接过来放进背包，包装纸还是温的。\n获得：士力架×1',
      speaks('me', '诶，给我的？谢谢'),
      speaks('linqing', '我还有很多'),
    ],
    cue: 'ends',
    next: 'done',
  },

  'bag-teaching': { picture, waitsForPanel: true },
}
