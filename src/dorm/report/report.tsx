/** At 21:00 everybody has five minutes to write a name. A day asks for its report with a table. */
import { HG_ID } from '../../cast/chats'
import { browsing } from '../../phone/browsing'
import { contactOf, lastMessage } from '../../phone/chats/records'
import type { Notice } from '../../phone/director'
import { home, route, turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { captureStoryNode } from '../../story/checkpoints'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { REPORT_AVATAR, REPORT_CHAT, reportContact, UnderTheOrders } from './account'
import { Channel, ReportPage } from './pages'
import type { ReportRound, ReportTable } from './record'
import { opening, SUMMONS } from './report.script'
import { openChannel, publish, returnHome, timeOut } from './round'

const RESULT_STAYS_MS = 5000

const resultShown = browsing(() => ({ ms: 0 }))

const isOnItsPage = () => route().view === 'report-input'
const isWriting = ({ phase }: ReportRound) => phase === 'open' || phase === 'confirm'
const isRunning = (round: ReportRound) => isWriting(round) || round.phase === 'submitted'
const isAtTheResult = ({ phase, homeReturned }: ReportRound) => phase === 'result' && !homeReturned

/** The ids of a later night's lines: "day2-report-start". */
export const linesOf = (day: string) => (line: string) => `${day}-report-${line}`

export function nightlyReport(table: ReportTable) {
  const { key, day, label, lead = 0, lineId, before, results } = table

  function step(round: ReportRound, elapsed: number) {
    if (round.phase === 'home-wait' && reached(round.homeReadyAt)) openChannel(round, table)
    else if (isWriting(round) && reached(round.deadline)) timeOut(round)
    else if (round.phase === 'submitted' && reached(round.deadline)) {
      resultShown().ms = 0
      publish(round, table)
    } else if (isAtTheResult(round)) {
      resultShown().ms += elapsed
      if (resultShown().ms >= RESULT_STAYS_MS) returnHome(round, table)
    }
  }

  const isRemovalUnread = ({ groupResult }: ReportRound) =>
    groupResult?.target !== table.passesOver &&
    lastMessage(HG_ID)?.id === lineId('group-removal') &&
    !!contactOf(HG_ID)?.unread

  function notice(round: ReportRound): Notice | undefined {
    if (round.homeReturned) return chatNotice(HG_ID, { id: lineId('group-removal') })
    if (!isRunning(round) || reportContact().unread === 0) return
    const words = { avatar: REPORT_AVATAR, title: opening(label), text: SUMMONS }
    return { id: lineId('start'), kind: 'message', cold: true, ...words, target: REPORT_CHAT, insists: true }
  }

  return segment(key, {
    checkpoints: before ? [before, results] : [results],
    setUp() {
      UnderTheOrders.fill(() => {
        const round = state.story[key]
        return round && isRunning(round) ? <Channel round={round} table={table} /> : null
      })
    },
    starts: table.starts,
    defaults: {
      phase: 'home-wait',
      date: '',
      homeReadyAt: 0,
      deadline: null,
      draft: '',
      name: null,
      submittedAt: null,
    },
    begin(round) {
      setClock('21:00')
      state.game.period = '晚上'
      amend(round, { day, date: state.system.date, homeReadyAt: inMs(lead) })
      if (lead > 0) turnTo(at('home'))
      if (before) captureStoryNode(before.id)
      step(round, 0)
    },
    over: (round) => !!round.homeReturned && !isRemovalUnread(round),
    beat: step,
    settle(round) {
      if (isAtTheResult(round) && !isOnItsPage()) returnHome(round, table)
    },
    restored(round) {
      if (isAtTheResult(round)) returnHome(round, table)
    },
    // She sees her phone as it is, and for a moment nothing on it answers.
    detour: ({ phase }) => phase === 'home-wait',
    locked: ({ phase }) => phase === 'confirm',
    scene(round) {
      if (!isOnItsPage() || round.homeReturned) return
      const back = round.phase === 'confirm' ? undefined : home
      return { key: 'report', manner: 'cut', undisturbed: true, view: <ReportPage round={round} table={table} />, back }
    },
    notice,
    awaits: (round) => (isWriting(round) ? REPORT_CHAT : undefined),
  })
}
