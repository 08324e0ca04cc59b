/** 21:00: she writes one name for everybody. There is no clock on this page, and no way back from it. */
import { A_GROUP_ID } from '../../cast/chats'
import { nameWithRoom } from '../../cast/people'
import { sendAway } from '../../dorm/departures'
import { lowerPopulation } from '../../dorm/population'
import { Confirmation, NameForm } from '../../dorm/report/form'
import { COUNCIL, reportStudent } from '../../dorm/report/names'
import { contactOf } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { writeLine } from '../../story/chat/lines'
import { captureStoryNode } from '../../story/checkpoints'
import { beginLateDeath } from '../../story/endings/late-death'
import { type Answers, amend } from '../../story/segment'
import { AT_THE_FORM, type FinalRecord, LAST_ROLL, UNMASKED } from './final.script'
import { UNION } from './vote-board/vote-board.script'

const CAUSE = 'day4-final-report'

const isWriting = ({ phase }: FinalRecord) => phase === 'report' || phase === 'confirm'

export function openTheForm(final: FinalRecord) {
  amend(final, { phase: 'report' })
  captureStoryNode(AT_THE_FORM.id)
}

/** `wasRight` lets the evening go on. */
export function finalReport(wasRight: (final: FinalRecord) => void): Answers<FinalRecord> {
  function submit(final: FinalRecord) {
    const candidate = reportStudent(final.confirmName ?? '', LAST_ROLL)
    if (!candidate) return amend(final, { phase: 'report' })
    const { key: target, name, faction } = candidate
    const filed = { target, name, correct: faction === '学生会', submittedAt: now(), date: final.date }
    amend(final, filed)
    state.game.personalReports = {
      ...state.game.personalReports,
      [final.date]: { ...filed, status: 'settled', settled: true, finalDelegated: true },
    }
    if (!filed.correct) return fail(final)
    removeTheUnion()
    turnTo(at('home'))
    wasRight(final)
  }

  return {
    checkpoints: [AT_THE_FORM],
    locked: isWriting,
    scene: (final) =>
      isWriting(final)
        ? {
            key: 'final-report',
            manner: 'cut',
            undisturbed: true,
            view: <ReportPage final={final} submit={() => submit(final)} />,
          }
        : undefined,
  }
}

function fail(final: FinalRecord) {
  final.phase = 'dead'
  beginLateDeath('day4-final-report-wrong')
}

/** The ordinary students are more, whichever name it was: all of the union go at once. */
function removeTheUnion() {
  lowerPopulation(UNION.left)
  // It was always 沈可欣 who told the help group, so this time no line does.
  for (const who of COUNCIL.filter((member) => !hasDeparted(member))) {
    sendAway(who, { cause: CAUSE, line: CAUSE })
    if (contactOf(A_GROUP_ID)?.members?.includes(who)) sendAway(who, { cause: CAUSE, line: CAUSE, group: A_GROUP_ID })
  }
  for (const who of UNMASKED) {
    const line = `d4-final-remove-${who}`
    sendAway(who, { cause: CAUSE, line, group: A_GROUP_ID })
    writeLine(A_GROUP_ID, { id: line, text: `黄依依已将${nameWithRoom(who)}移出群聊` })
  }
}

function ReportPage({ final, submit }: { final: FinalRecord; submit(): void }) {
  const confirming = final.phase === 'confirm'
  return (
    <>
      <section class="official cold" aria-hidden={confirming}>
        <div class="scroll">
          <h1>最终日检举</h1>
          <NameForm
            declaration={final}
            roll={LAST_ROLL}
            question="请输入你要检举的对象："
            propose={(confirmName) => amend(final, { phase: 'confirm', confirmName })}
          />
        </div>
      </section>
      {confirming && (
        <Confirmation declaration={final} submit={submit} edit={() => amend(final, { phase: 'report' })} />
      )}
    </>
  )
}
