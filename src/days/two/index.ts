/** 9 September, from the second morning to the second report and the night after it. */
import { addSegments } from '../../story/segment'
import { dayTwoPickup } from './pickup'

export function addDayTwo() {
  addSegments(dayTwoPickup)
}
