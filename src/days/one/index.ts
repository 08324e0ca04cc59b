/** 8 September, from the first morning to the first report and the night after it. */
import { addSegments } from '../../story/segment'
import { firstMorning } from './first-morning'
import { identityNotice } from './identity-notice'
import { jiangxiao } from './jiangxiao'
import { afternoonPickup } from './pickup'

export function addDayOne() {
  addSegments(firstMorning)
  addSegments(jiangxiao)
  addSegments(identityNotice)
  addSegments(afternoonPickup)
}
