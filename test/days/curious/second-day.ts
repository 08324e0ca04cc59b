/** From the first report's result to the third morning, with what a reader would know on the way. */
import type { Stretch } from '../../curious-player'
import { morningOf } from '../../main-road'
import { walk } from '../../walk'
import { ONLY_WATER, reporting } from '../nights'
import { atNine } from '../one/at-nine'
import { typing } from '../pickups'
import { withoutJiang } from '../two/mornings'

const SHOPPING: Stretch['solves'] = [[/^(睡前储备物资|储备明日物资)$/m, ['前往购买', ...ONLY_WATER]]]

const TO_SLEEP = /^(提前睡觉|提前入眠|继续睡觉)$/

export const FIRST_NIGHT: Stretch = {
  day: 1,
  async from() {
    const she = await atNine()
    await walk(she, [...reporting('温宁'), { until: '检举结果：有效' }])
    return she
  },
  isOver: ({ story }) => story.secondMorningReady === true,
  solves: SHOPPING,
  heeds: [TO_SLEEP],
}

/** Every other player has told 孟舒 of the warning. */
export const SECOND_DAY: Stretch = {
  day: 2,
  from: (seed) => (seed % 2 ? morningOf(2, { seed }) : withoutJiang()),
  isOver: ({ story }) => story.dayTwoNight?.phase === 'done',
  knows: [
    [/^楼层$/, '8'],
    [/^宿舍号/, '4'],
    [/^输入真实姓名$/, '孟舒'],
  ],
  solves: [...SHOPPING, [/^输入取件码$/m, typing('1365')]],
  heeds: [
    TO_SLEEP,
    // Without her chocolate bar she would not see the third day.
    /^(查看背包并进食|使用士力架|确认使用)$/,
    /^(确认前往|提交检举|确认提交|打开宿舍门|进入一间宿舍|完成调查|开始行动|发送好友申请|点击继续|点击玻璃门开门|睡一觉)$/,
    /^(公开|决定|仅第3|NEW).*(限时可|江晓|周茉).*可调查$/,
    /私聊(江晓|周茉).*可调查$/,
    /休息一下/,
  ],
  // Her spirit lasts for three actions, and she spends none of it on a question that leads nowhere.
  shuns: /约好了|保孟舒|一伙的|什么也不说|暂时什么也不做|私聊(孟舒|林晴|叶琳)/,
}
