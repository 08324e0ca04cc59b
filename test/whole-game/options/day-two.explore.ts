import { DAY_TWO } from '../../../src/progress/map/tabs/day-two'
import { firstNight, QUESTIONNAIRE, TELLING_OF_THE_WARNING, WRONG_CODES } from '../../days/one/walks'
import { withoutJiang } from '../../days/two/mornings'
import { DAY_TWO_WITHOUT_JIANG, PRESSING_MENGSHU, ZHOUMO_CRIES } from '../../days/two/walks'
import { storeAtMorning } from '../../road'
import { from, toThe } from './detours'
import { exploreEveryOption } from './explorer'

exploreEveryOption({
  tab: DAY_TWO,
  mainRoad: () => storeAtMorning(3),
  detours: {
    'without 江晓': [withoutJiang, DAY_TWO_WITHOUT_JIANG],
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
