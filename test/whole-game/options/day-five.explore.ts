/*
 * Explores every option of day five from a store at morning 6; the detours replay 022 and 021,
 * then the other finishes.
 */
import { DAY_FIVE } from '../../../src/progress/map/tabs/day-five'
import { storeAtMorning } from '../../main-road'
import { FINISHES } from '../ways-to-endings'
import { toThe } from './detours'
import { exploreEveryOption } from './explorer'

exploreEveryOption({
  tab: DAY_FIVE,
  mainRoad: () => storeAtMorning(6),
  detours: {
    'with less trust': toThe('022', '021'),
    'to the other finishes': toThe(...FINISHES),
  },
})
