/** The second report, which follows the visit to 316. */
import type { ReportTable } from '../../dorm/report/record'
import { linesOf, nightlyReport } from '../../dorm/report/report'
import { state } from '../../phone/session'
import { reached } from '../../story/time'
import { FIRST_REPORT } from '../one/report'
import type {} from './visit.script'

/**
 * Describes day two's report as a table and hands it to nightlyReport. It opens by the time that
 * the visit stored in reportReadyAt, and its list extends day one's, so a name added there can be
 * reported here too.
 */
export const SECOND_REPORT: ReportTable = {
  key: 'dayTwoReport',
  day: 2,
  label: '第二日',
  starts: () => reached(state.story.dayTwoVisit?.reportReadyAt),
  reportable: [...FIRST_REPORT.reportable, 'yelin', 'zhoumo', 'mengshu'],
  deniesTheDeparted: true,
  lineId: linesOf('day2'),
  results: { id: 'day2-report-results-issued', title: '检举结果' },
  votedOut: 'group-vote',
  passesOver: 'mengshu',
}

export const dayTwoReport = nightlyReport(SECOND_REPORT)
