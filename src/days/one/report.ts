/** The first report. She knows six people well enough to name them. */
import type { ReportTable } from '../../dorm/report/record'
import { nightlyReport } from '../../dorm/report/report'
import { state } from '../../phone/session'

export const FIRST_REPORT: ReportTable = {
  key: 'dayOneReport',
  label: '第一日',
  // The questionnaire sets this flag both when it is played to the end and when it is skipped.
  starts: () => state.story.questionnaireComplete === true,
  lead: 2000,
  reportable: ['lin', 'wen', 'zhao', 'cheng', 'shen', 'jiang'],
  // Two lines carry the day in their id and the rest do not: 'result' becomes
  // 'day1-report-result', while a line called 'x' would become 'report-x'.
  lineId: (line) => (line === 'result' || line === 'group-removal' ? `day1-report-${line}` : `report-${line}`),
  before: { id: 'day1-before-report', title: '第一日检举开始前' },
  results: { id: 'day1-report-results-issued', title: '检举结果发放' },
  votedOut: 'group-vote',
}

export const dayOneReport = nightlyReport(FIRST_REPORT)
