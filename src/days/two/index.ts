/** 9 September, from the second morning to the second report and the night after it. */
import { addSegments } from '../../story/segment'
import { clearance } from './clearance'
import { secondEvening } from './evening'
import { secondAfternoon } from './free-action'
import { secondMidday } from './knitting'
import { linqingAsks } from './linqing-asks'
import { secondMorning } from './morning'
import { secondNight } from './night'
import { dayTwoPickup } from './pickup'
import { dayTwoReport } from './report'
import { visit } from './visit'
import { waking } from './waking'

export function addDayTwo() {
  addSegments(waking, clearance)
  addSegments(...secondMorning, linqingAsks)
  addSegments(...secondMidday, ...secondAfternoon)
  addSegments(dayTwoPickup)
  addSegments(secondEvening, visit)
  addSegments(dayTwoReport, secondNight)
}
