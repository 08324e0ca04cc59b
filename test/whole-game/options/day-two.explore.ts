/*
 * Explores every option of day two from a store at morning 3. The detours supply what that road
 * lacks: a day without 江晓, a return to the roof, the wrong votes, and a first day on which she ate
 * alone.
 */
import { DAY_TWO } from '../../../src/progress/map/tabs/day-two'
import { firstNight, QUESTIONNAIRE, TELLING_OF_THE_WARNING, WRONG_CODES } from '../../days/one/day-one'
import { toFloor } from '../../days/pickups'
import { DAY_TWO_WITHOUT_JIANG, KNITTING, PRESSING_MENGSHU, ZHOUMO_CRIES } from '../../days/two/day-two'
import { act } from '../../days/two/free-hours'
import { withoutJiang } from '../../days/two/mornings'
import { storeAtMorning } from '../../main-road'
import type { Step } from '../../walk'
import { from, toThe } from './detours'
import { exploreEveryOption } from './explorer'

/**
 * Follows ZHOUMO_CRIES in its detour. She hears 周茉 and 叶琳 in one day, and each has to be sent a
 * friend request before she can be asked.
 */
const BOTH_SIDES: Step[] = [
  ...['私聊孟舒', '为什么要打听江晓', '江晓都跟你说什么了？', ...KNITTING],
  ...[...act('私聊周茉'), '发送好友申请', '她为什么告诉你'],
  ...[...act('私聊叶琳'), '发送好友申请', '你和江晓关系怎么样？', ...act('公开孟舒、叶琳的信息')],
]

exploreEveryOption({
  tab: DAY_TWO,
  mainRoad: () => storeAtMorning(3),
  detours: {
    'without 江晓': [withoutJiang, DAY_TWO_WITHOUT_JIANG],
    'hearing both 周茉 and 叶琳': [withoutJiang, [...ZHOUMO_CRIES, ...BOTH_SIDES]],
    'back on the roof': from(['第二日', '首次输入楼层'], ...toFloor('1'), ...toFloor('2')),
    'to the wrong votes': toThe('009', '024', '010', '008', '007'),
    'having eaten her noodles alone': from(
      ['第零日 + 第一日', '林晴：味道怎么样？'],
      '很好吃',
      ...WRONG_CODES,
      ...QUESTIONNAIRE,
      ...firstNight(TELLING_OF_THE_WARNING),
      ...ZHOUMO_CRIES,
      ...PRESSING_MENGSHU,
      '但我也确实没证据',
    ),
  },
})
