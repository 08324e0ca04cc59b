/** The steps of a night's report: the orders, her name, the results, and the way home. */
import { HG_ID, REPORT_CHAT_ID } from '../../cast/chats'
import { contactOf } from '../../phone/chats/records'
import { sheDecides } from '../../phone/deciding'
import { changeBalance } from '../../phone/money'
import { isOpen, turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { writeLine } from '../../story/chat/lines'
import { captureStoryNode } from '../../story/checkpoints'
import { beginLateDeath } from '../../story/endings/late-death'
import { amend } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { removalNotice, sendAway } from '../departures'
import { ORDINARY_STUDENT } from '../identity/identity-file'
import { personBehind, settleGroupSuspicion, suspicionDay } from '../suspicion'
import { reportContact, tell } from './account'
import { reportStudent } from './names'
import type { PersonalReport, ReportRound, ReportTable } from './record'
import { ORDERS, opening, REWARD, summary, WARNING } from './report.script'

export const REPORT_PAGE = at('report-input', REPORT_CHAT_ID)
export const TIME_TO_WRITE_MS = 300_000
export const RESULTS_AFTER_MS = 5000

const RESULTS_AT = '21:05'

export const secondsLeft = ({ deadline }: ReportRound, time = now()) =>
  Math.max(0, Math.ceil(((deadline ?? 0) - time) / 1000))

export const herReport = ({ date }: ReportRound) => state.game.personalReports?.[date]

export function openChannel(round: ReportRound, { label, lineId }: ReportTable) {
  const first = opening(label)
  const lines = [first, ...ORDERS]
  for (const [index, text] of lines.entries()) tell({ id: `${lineId('start')}-${index}`, text })
  amend(reportContact(), { preview: first, unread: isOpen('chat', REPORT_CHAT_ID) ? 0 : lines.length })
  amend(round, { phase: 'open', startedAt: now(), deadline: inMs(TIME_TO_WRITE_MS) })
}

export function timeOut(round: ReportRound) {
  amend(round, { phase: 'dead', expired: true, failed: true })
  beginLateDeath('report-timeout')
}

export function submit(round: ReportRound, table: ReportTable) {
  if (round.phase !== 'confirm') return
  if (reached(round.deadline)) return timeOut(round)
  const candidate = reportStudent(round.confirmName ?? '', table)
  if (!candidate) return amend(round, { phase: 'open' })
  sheDecides('a report')
  const { key: target, name, faction } = candidate
  const { date } = round
  const filed = { name, submittedAt: now() }
  const correct = faction === '学生会'
  state.game.personalReports = {
    [date]: { ...filed, target, correct, date, status: 'pending', settled: false, rewardApplied: false },
    ...state.game.personalReports,
  }
  amend(round, { ...filed, draft: name, remainingAtSubmit: secondsLeft(round) })
  amend(round, { phase: 'submitted', deadline: inMs(RESULTS_AFTER_MS) })
}

export function publish(round: ReportRound, table: ReportTable) {
  const hers = herReport(round)
  if (state.system.time < RESULTS_AT) setClock(RESULTS_AT)
  removeTheMostSuspected(round, table)
  if (hers && !hers.settled) settle(hers)
  amend(reportContact(), { preview: `${table.label}检举结果已公布`, time: RESULTS_AT, unread: 0 })
  amend(round, { phase: 'result', resultPublished: true, publicationComplete: true })
  if (state.game.reportErrorStatus === 'left') {
    state.game.reportErrorEnding = true
    beginLateDeath('report-errors')
  } else if (round.groupResult?.target === 'me') beginLateDeath(table.votedOut)
  else {
    const group = isOpen('chat', HG_ID) ? contactOf(HG_ID) : undefined
    turnTo(REPORT_PAGE)
    // The results have taken her out of the group before she could read who is gone.
    if (group && round.groupResult) group.unread = 1
    captureStoryNode(table.results.id)
  }
}

function removeTheMostSuspected(round: ReportRound, { lineId }: ReportTable) {
  settleGroupSuspicion(round.date)
  const { result } = suspicionDay(round.date)
  round.groupResult = result && { target: result.target, name: result.name }
  if (!result) return
  const who = personBehind(result.target)
  const line = lineId('group-removal')
  sendAway(who, { cause: 'group-suspicion', line, counted: true })
  if (who !== 'me') writeLine(HG_ID, { id: line, text: removalNotice(who) })
  result.populationApplied = true
  round.groupApplied = true
}

function settle(hers: PersonalReport) {
  state.game.identity ??= { ...ORDINARY_STUDENT }
  const { identity } = state.game
  if (hers.correct) {
    changeBalance(REWARD * 100)
    amend(hers, { rewardApplied: true, reward: REWARD })
  } else identity.wrongReports += 1
  amend(hers, { status: 'settled', settled: true, wrongReports: identity.wrongReports })
  state.game.reportErrorStatus = (['safe', 'warning'] as const)[identity.wrongReports] ?? 'left'
}

/** She leaves the results, and finds them once more in the account's chat. */
export function returnHome(round: ReportRound, { label, lineId }: ReportTable) {
  const hers = herReport(round)
  const lines = hers ? summary(label, hers) : []
  for (const [index, text] of lines.entries()) tell({ id: `${lineId('result-summary')}-${index}`, text })
  const { preview, unread } = reportContact()
  if (round.groupResult) tell({ id: lineId('result'), text: `${round.groupResult.name}已被请离` })
  tell({ id: lineId('result-warning'), text: WARNING })
  // The list of chats tells only of her own result.
  amend(reportContact(), { preview, unread })
  amend(round, { homeReturned: true })
  turnTo(at('home'))
}
