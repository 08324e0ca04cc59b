/** After the fever she works out whom to ask what. The board waits in its app until she has a plan. */
import { HG_ID } from '../../../cast/chats'
import { addBoard } from '../../../dorm/board/app'
import { BoardPage } from '../../../dorm/board/board-page'
import { isOpen, openChat } from '../../../phone/navigation'
import { at } from '../../../phone/routes'
import { state } from '../../../phone/session'
import type { Checkpoint } from '../../../story/checkpoints'
import { segment } from '../../../story/segment'
import { DEDUCTION_STEPS, type DeductionRecord, deductionClues } from './deduction.script'
import { hasTriedAllPairings, STEP, submit } from './moves'
import { STEP_VIEWS } from './steps'

/**
 * The registration, the checkpoint and the place this segment waits for share this one route, so
 * they cannot drift apart.
 */
const BOARD = at('reasoning')

const START: Checkpoint = { id: 'day3-reasoning-start', title: '开始推理', route: BOARD }

/**
 * Looked up by board.step, so the order has to follow STEP in moves.ts: index 0 is the clues and
 * index 4 the gamble.
 */
const LABELS = ['组合线索', '记录这组配对', '保留这组待查搭档', '形成试探计划', '赌一把']

/**
 * With no fever record yet the optional chain gives undefined, which counts as not recovered.
 */
const hasRecovered = () => state.story.dayThreeFever?.phase === 'done'

export const deduction = segment('dayThreeReasoning', {
  // Once the fever is done the board counts as begun for good, but it is ready only while the day
  // is still 3.
  setUp: () =>
    addBoard({ view: BOARD.view, Page, hasBegun: hasRecovered, isReady: () => hasRecovered() && state.game.day === 3 }),
  starts: hasRecovered,
  defaults: {
    version: 1,
    step: 0,
    phase: 'investigation',
    clues: [],
    fivePairs: [],
    fiveAttempts: [],
    fourPairs: [],
    pending: null,
    slots: {},
    feedback: '',
    timedSteps: [],
  },
  over: ({ phase }) => phase === 'group',
  checkpoints: [START],
  // Offered on the first step with the board open. Later steps give undefined, so a restart from
  // here means starting the reasoning over.
  checkpoint: ({ step }) => (step === STEP.clues && isOpen(BOARD.view) ? START : undefined),
  awaits: () => BOARD,
})

/**
 * Draws nothing without a record or when the step has no view. While the premise question is open
 * there is no lit button, because a tap on an answer decides it.
 */
function Page() {
  const board = state.story.dayThreeReasoning
  const View = board && STEP_VIEWS[board.step]
  if (!board || !View) return null
  return (
    <BoardPage
      title="进行推理"
      day="03"
      steps={DEDUCTION_STEPS}
      step={board.step}
      stage={`${board.phase}:${board.step}:${board.premisePending}`}
      clues={deductionClues}
      feedback={board.feedback}
      next={
        board.premisePending
          ? undefined
          : { label: labelOf(board), turn: board.fiveAttempts.length, go: () => goOn(board) }
      }
    >
      <View board={board} />
    </BoardPage>
  )
}

/**
 * The phase is tested first because the step stays at the gamble after the plan is made, and
 * LABELS would still offer the bet.
 */
function labelOf(board: DeductionRecord): string {
  if (board.phase === 'group') return '返回群聊'
  // Once every pairing is recorded, the same button stops recording and moves on to the fourth
  // floor, so its words change while the step does not.
  return board.step === STEP.fifthFloor && hasTriedAllPairings(board) ? '聚焦四楼' : (LABELS[board.step] ?? '')
}

/**
 * Two separate tests instead of an else: the phase is read again after submit, so the tap that
 * ends the gamble can go on to the group chat.
 */
function goOn(board: DeductionRecord) {
  if (board.phase === 'investigation') submit(board)
  if (board.phase === 'group') openChat(HG_ID)
}
