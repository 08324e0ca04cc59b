/*
 * Explores every option of day four from a store at morning 5. Two detours try the wrong answers
 * on its boards first, and a third starts without 程昕 and 江晓 and simply plays on.
 */
import { DAY_FOUR } from '../../../src/progress/map/tabs/day-four'
import { TESTIMONY_BOARD, VOTE_BOARD } from '../../days/four/board-solutions'
import { withoutChengAndJiang } from '../../days/three/starting-points'
import { storeAtMorning } from '../../main-road'
import { from, fumbling } from './detours'
import { exploreEveryOption } from './explorer'

exploreEveryOption({
  tab: DAY_FOUR,
  mainRoad: () => storeAtMorning(5),
  detours: {
    'fumbling at the testimony': from(['第四日', '整理证词'], ...fumbling(TESTIMONY_BOARD)),
    'fumbling at the votes': from(['第四日', '从委托票数寻找反击'], ...fumbling(VOTE_BOARD)),
    'without 程昕 and 江晓': [withoutChengAndJiang, []],
  },
})
