import { FIRST_DAYS } from '../../../src/progress/map/tabs/first-days'
import { FIND_CHENG } from '../../days/one/walks'
import { AGAINST_ZHAO } from '../../days/three/roads'
import { storeAtMorning } from '../../road'
import { goHome } from '../../walks'
import { from, toThe } from './detours'
import { exploreEveryOption } from './explorer'

const { label } = FIRST_DAYS

exploreEveryOption({
  tab: FIRST_DAYS,
  mainRoad: () => storeAtMorning(2),
  detours: {
    'to the endings that no option leads to': toThe('014', '018'),
    'buying nothing': from([label, '物资中心开启'], /^物资中心/, goHome),
    'finding 程昕': from([label, '自由行动选择'], goHome, ...FIND_CHENG, '在群内和程昕对峙', '开始调查'),
    'against 程昕': from([label, '把取件记录发到群里'], '把取件记录发到群里', '因为七楼离取件平台最近'),
    'against 赵诗雨': from(
      [label, '自由行动选择'],
      '自由行动',
      ...AGAINST_ZHAO.slice(0, AGAINST_ZHAO.indexOf('是你先主动引导我的')),
    ),
  },
})
