/** A running report on the screen: the card in the account's chat, the form, the wait and the result. */
import { home, open } from '../../phone/navigation'
import { Button } from '../../phone/pieces/button'
import { useDeadline } from '../../phone/pieces/hooks'
import { Icon } from '../../phone/pieces/icon'
import { now } from '../../runtime/clock'
import { twoDigits } from '../../runtime/numbers'
import { amend } from '../../story/segment'
import { Confirmation, NameForm } from './form'
import type { PersonalReport, ReportRound, ReportTable } from './record'
import { chancesLeft, REWARD } from './report.script'
import { herReport, REPORT_PAGE, RESULTS_AFTER_MS, secondsLeft, submit, TIME_TO_WRITE_MS } from './round'

interface Props {
  round: ReportRound
  table: ReportTable
}

export function Channel({ round, table }: Props) {
  if (round.phase === 'submitted') {
    return (
      <section class="channel cold">
        <Waiting round={round} small />
      </section>
    )
  }
  return (
    <section class="channel cold">
      <h2>
        <Icon name="file" />
        {table.label}检举通道
      </h2>
      <Countdown round={round} small />
      <Button onClick={() => open(REPORT_PAGE)}>前往检举</Button>
    </section>
  )
}

export function ReportPage({ round, table }: Props) {
  const hers = herReport(round)
  if (hers?.settled) return <Result round={round} hers={hers} />
  const confirming = round.phase === 'confirm'
  return (
    <>
      <section class="official cold report-page" aria-hidden={confirming}>
        <div class="scroll">
          <h1>{table.label}检举</h1>
          {round.phase === 'submitted' ? (
            <div class="outcome">
              <Waiting round={round} />
            </div>
          ) : (
            <>
              <Countdown round={round} />
              <NameForm
                declaration={round}
                roll={table}
                question="请输入你要检举的学生姓名。"
                propose={(confirmName) => amend(round, { phase: 'confirm', confirmName })}
              />
            </>
          )}
        </div>
        {round.phase !== 'submitted' && (
          <footer>
            <Button quiet onClick={home}>
              返回主页
            </Button>
          </footer>
        )}
      </section>
      {confirming && (
        <Confirmation
          declaration={round}
          submit={() => submit(round, table)}
          edit={() => amend(round, { phase: 'open' })}
        >
          <Countdown round={round} small />
        </Confirmation>
      )}
    </>
  )
}

interface ClockProps {
  round: ReportRound
  small?: boolean
}

const Waiting = (props: ClockProps) => (
  <>
    <h2>检举已提交</h2>
    <p class="aside">请等待结果公布</p>
    <Countdown {...props} />
  </>
)

function Countdown({ round, small }: ClockProps) {
  const time = now()
  const left = secondsLeft(round, time)
  useDeadline((round.deadline ?? 0) - Math.max(0, left - 1) * 1000, time)
  const [words, whole] =
    round.phase === 'submitted' ? ['结果公布倒计时', RESULTS_AFTER_MS] : ['剩余时间', TIME_TO_WRITE_MS]
  return (
    <p
      class={small ? 'countdown small' : 'countdown'}
      role="timer"
      style={{ '--left': `${((left * 1000) / whole) * 100}%` }}
    >
      {words} <time>{`${twoDigits(left / 60)}:${twoDigits(left % 60)}`}</time>
    </p>
  )
}

const Result = ({ round: { groupResult }, hers }: { round: ReportRound; hers: PersonalReport }) => (
  <section class="official cold report-result-page">
    <div class="scroll" role="alert">
      <h1>{hers.correct ? '检举结果：有效' : '检举结果：错误'}</h1>
      {hers.correct ? (
        <div class="outcome">
          <p class="coins">
            获得校园币{' '}
            <strong>
              <i>×</i>
              {REWARD}
            </strong>
          </p>
          <p class="aside">奖励已发放至校园钱包</p>
        </div>
      ) : (
        <div class="outcome">
          <p class="aside">本次错误已被记录</p>
          <h2>{chancesLeft(hers)}</h2>
        </div>
      )}
      {groupResult && (
        <p class="removal">
          <b>{groupResult.name}</b>已被请离
        </p>
      )}
    </div>
    <footer>
      <Button onClick={home}>返回主页</Button>
    </footer>
  </section>
)
