/** What the account without a face says every night. */
import type { PersonalReport } from './record'

export const REWARD = 50

export const opening = (day: string) => `${day}检举已经开始`

export const ORDERS = ['所有人必须在五分钟内提交一名学生的姓名', '检举结果提交后不可修改', '请确认你输入的是对方的姓名']

export const SUMMONS = '所有人必须于五分钟内提交结果'

export const WARNING = '不要将检举结果截屏发给任何人，否则后果自负'

export const chancesLeft = ({ wrongReports = 0 }: PersonalReport) =>
  wrongReports >= 2 ? '你的检举机会已用尽' : '你只剩最后一次机会'

export const summary = (day: string, hers: PersonalReport) => [
  `${day}检举结果已公布`,
  ...(hers.correct
    ? [`你的检举结果：有效，获得校园币 ×${REWARD}`, '奖励已发放至校园钱包，可以前往物资中心使用']
    : ['你的检举结果：错误', `本次错误已被记录，${chancesLeft(hers)}`]),
]

/** Its chat has words of its own for some hours: these over its first line, and others over the lines with these ids. */
export const FIRST_HOUR = '晚上09:00'

export const HOURS: Partial<Record<string, string>> = {
  'second-night-result': '上午8:41',
  'day2-evening-departures': '18:09',
  'day2-report-start-0': '晚上21:00',
  'day3-report-start-0': '晚上21:00',
  'day3-review-assigned': '09:00',
}
