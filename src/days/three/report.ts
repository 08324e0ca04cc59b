/** The third report. Whom the group removes was decided on the first night: it has not forgotten 赵诗雨. */
import type { ReportTable } from '../../dorm/report/record'
import { linesOf, nightlyReport } from '../../dorm/report/report'
import { setTargetRule } from '../../dorm/suspicion'
import { state } from '../../phone/session'
import { SECOND_REPORT } from '../two/report'

/**
 * It takes over everybody who could be reported on the second day and adds three more, so a change
 * to the second list reaches this one too.
 */
const THIRD_REPORT: ReportTable = {
  key: 'dayThreeReport',
  day: 3,
  label: '第三日',
  starts: () => state.story.dayThreeEvening?.phase === 'report',
  reportable: [...SECOND_REPORT.reportable, 'jiangning', 'zhengning', 'yeshu'],
  deniesTheDeparted: true,
  lineId: linesOf('day3'),
  results: { id: 'day3-report-results-issued' },
  votedOut: 'day3-lost-support',
}

export const dayThreeReport = nightlyReport(THIRD_REPORT)

export function setThirdVote() {
  // The first night's result is looked up when this function is called, not when the rule is set.
  // With 'zhao' as that night's target it gives 'me'; any other target, or no result at all, gives
  // 'jiangning'.
  const target = () => (state.story.dayOneReport?.groupResult?.target === 'zhao' ? 'me' : 'jiangning')
  setTargetRule('2045-09-10', { target, source: 'day3-support' })
}
