/** She orders what 何安 has told her, until it stands against 沈可欣. */
import { HG_ID } from '../../../cast/chats'
import { addBoard } from '../../../dorm/board/app'
import { BoardPage } from '../../../dorm/board/board-page'
import { isOpen, openChat } from '../../../phone/navigation'
import { Button } from '../../../phone/pieces/button'
import { at } from '../../../phone/routes'
import { state } from '../../../phone/session'
import { closeSheet, openSheet } from '../../../phone/sheets'
import { amend, segment } from '../../../story/segment'
import { hasHappened } from '../votes/ledger'
import { STEP, submit } from './moves'
import { StepAtHand } from './steps'
import { TESTIMONY_STEPS, type TestimonyRecord, testimonyClues } from './testimony-board.script'
import './testimony-board.css'

export const TESTIMONY_BOARD = at('day4-reasoning')

const START = { id: 'day4-reasoning-start', title: '整理证词', route: TESTIMONY_BOARD }

const hasBegun = () => state.story.dayFourReasoning !== undefined

export const testimonyBoard = segment('dayFourReasoning', {
  setUp: () => addBoard({ view: TESTIMONY_BOARD.view, Page, hasBegun, isReady: hasBegun }),
  starts: () => hasHappened(state.story, 'hean'),
  defaults: {
    step: 0,
    phase: 'investigation',
    pending: null,
    pair: [],
    quote: null,
    evidence: null,
    identity: null,
    claim: null,
    slots: [],
    completed: [],
    hints: 0,
    feedback: '',
    result: false,
  },
  over: ({ phase }) => phase === 'group',
  checkpoints: [START],
  checkpoint: ({ completed }) => (completed.length === 0 && isOpen(TESTIMONY_BOARD.view) ? START : undefined),
  awaits: () => TESTIMONY_BOARD,
})

function Page() {
  const board = state.story.dayFourReasoning
  if (!board) return null
  const { step, phase, result, completed, feedback } = board
  const isJudgedAtOnce = step === STEP.action && !result
  return (
    <BoardPage
      title="整理证词"
      day="04"
      class="d4-reason-page"
      steps={TESTIMONY_STEPS}
      step={completed.length}
      stage={`${phase}:${step}:${result}`}
      clues={testimonyClues}
      tools={
        <button type="button" class="reason-tool" onClick={() => giveHint(board)}>
          提示
        </button>
      }
      feedback={feedback}
      next={isJudgedAtOnce ? undefined : { label: labelOf(board), go: () => goOn(board) }}
    >
      <StepAtHand board={board} />
      {completed.length > 0 && <Chain completed={completed} />}
    </BoardPage>
  )
}

const Chain = ({ completed }: { completed: number[] }) => (
  <ol class="reason-chain" aria-label="已完成的证据连接">
    {completed.map((step) => {
      const [fact, caption] = TESTIMONY_STEPS[step]?.proves ?? []
      return (
        <li key={step}>
          {fact}
          <small>{caption}</small>
        </li>
      )
    })}
  </ol>
)

function labelOf({ phase, result }: TestimonyRecord): string {
  if (phase === 'investigation') return result ? '继续推理' : '提交验证'
  return phase === 'complete' ? '相信何安，准备公开推理' : '前往群聊'
}

function goOn(board: TestimonyRecord) {
  if (board.phase === 'investigation') return submit(board)
  board.phase = 'group'
  openChat(HG_ID)
}

function giveHint(board: TestimonyRecord) {
  const { name, hint } = TESTIMONY_STEPS[board.step] ?? {}
  amend(board, { hints: board.hints + 1 })
  openSheet({
    title: `推理提示 · ${name}`,
    body: () => (
      <>
        <p>{hint}</p>
        <Button quiet onClick={closeSheet}>
          返回推理
        </Button>
      </>
    ),
  })
}
