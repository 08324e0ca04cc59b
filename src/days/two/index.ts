/** 9 September, from the second morning to the second report and the night after it. */
import { addSegments } from '../../story/segment'
import { secondAfternoon } from './free-action'
import { secondNight } from './night'
import { dayTwoPickup } from './pickup'
import { dayTwoReport } from './report'

export function addDayTwo() {
  addSegments(...secondAfternoon)
  addSegments(dayTwoPickup)
  addSegments(dayTwoReport, secondNight)
}
