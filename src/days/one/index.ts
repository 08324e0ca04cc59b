/** 8 September, from the first morning to the first report and the night after it. */
import { addSegments } from '../../story/segment'
import { eveningAnomaly } from './evening-anomaly'
import { firstMorning } from './first-morning'
import { firstAfternoon } from './free-action'
import { identityNotice } from './identity-notice'
import { jiangxiao } from './jiangxiao'
import { firstNight } from './night'
import { noodleEvening } from './noodles'
import { noonFood } from './noon-food'
import { afternoonPickup } from './pickup'
import { questionnaire } from './questionnaire'
import { recordDebate } from './record-debate'
import { dayOneReport } from './report'
import { roleDiscussion } from './role-discussion'
import { wrongReport } from './wrong-report'

/**
 * Registers the day's segments roughly in the order in which they happen. What opens each one is
 * its own `starts`, not its place here: the identity notice, for example, waits for 江晓's warning
 * to be finished.
 */
export function addDayOne() {
  addSegments(firstMorning)
  addSegments(jiangxiao)
  addSegments(identityNotice)
  addSegments(roleDiscussion, noonFood)
  // The afternoon is a list, the opening followed by the segments of its free hours, and so has to
  // be spread.
  addSegments(...firstAfternoon)
  addSegments(afternoonPickup, recordDebate)
  addSegments(noodleEvening, eveningAnomaly, questionnaire)
  addSegments(dayOneReport)
  addSegments(wrongReport, ...firstNight)
}
