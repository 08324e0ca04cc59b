/*
 * Explores every option of day three from a store at morning 4. One detour fumbles through the
 * deduction once its first question is up; the others play on with somebody missing, two of them
 * by way of an ending.
 */
import { DAY_THREE } from '../../../src/progress/map/tabs/day-three'
import { DEDUCTION } from '../../days/three/fever-to-plan'
import { withoutChengAndJiang } from '../../days/three/starting-points'
import { storeAtMorning } from '../../main-road'
import { after } from '../../walk'
import { from, fumbling, toThe } from './detours'
import { exploreEveryOption } from './explorer'

exploreEveryOption({
  tab: DAY_THREE,
  mainRoad: () => storeAtMorning(4),
  detours: {
    'fumbling at the board': from(
      ['第三日', '开始推理'],
      { until: '从哪两份资料' },
      ...fumbling(after(DEDUCTION, '进行推理')),
    ),
    'without 程昕 and 江晓': [withoutChengAndJiang, []],
    'without 周茉': toThe('016'),
    'without 赵诗雨': toThe('015'),
  },
})
