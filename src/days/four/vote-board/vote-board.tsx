/** The group has turned against her. She reckons back from the votes that never moved. */
import { HG_ID } from '../../../cast/chats'
import { addBoard } from '../../../dorm/board/app'
import { Progress } from '../../../dorm/board/board-page'
import { isOpen, turnTo } from '../../../phone/navigation'
import { Button } from '../../../phone/pieces/button'
import type { Glyph } from '../../../phone/pieces/glyphs'
import { Icon } from '../../../phone/pieces/icon'
import { Head, Scroll } from '../../../phone/pieces/page'
import { at } from '../../../phone/routes'
import { state } from '../../../phone/session'
import { amend, segment } from '../../../story/segment'
import type { CounterattackRecord } from '../counterattack.script'
import { STEP, shuffledOrder, submit } from './moves'
import { StepAtHand } from './steps'
import { photoFramesOf, VOTE_STEPS, type VoteRecord } from './vote-board.script'
import './vote-board.css'

const VOTE_BOARD = at('day4-vote-reasoning')

const FRAME_MS = 500

const START = { id: 'day4-vote-reasoning', title: '从委托票数寻找反击', route: VOTE_BOARD }

const isReady = () => state.story.dayFourCounterattack?.phase === 'reasoning'

export const voteBoard = segment('dayFourVoteReasoning', {
  setUp: () => addBoard({ view: VOTE_BOARD.view, Page, hasBegun: isReady, isReady }),
  starts: isReady,
  defaults: {
    step: 0,
    crossed: [],
    delegate: null,
    support: [],
    selected: null,
    alongside: [],
    slider: 0,
    timeline: 0,
    photoIndex: 0,
    photoRemaining: FRAME_MS,
    answers: {},
    hypothesis: [],
    slots: [],
    slot: 0,
    result: false,
    sub: 'hypothesis',
    feedback: '',
    done: false,
    wordOrder: [],
  },
  begin: () => turnTo(VOTE_BOARD),
  over: () => !isReady(),
  checkpoints: [START],
  checkpoint: ({ step }) => (step === STEP.count && isOpen(VOTE_BOARD.view) ? START : undefined),
  awaits: () => VOTE_BOARD,
  settle(board) {
    if (board.wordOrder.length === 0) board.wordOrder = shuffledOrder()
  },
  beat(board, elapsed) {
    const counts = state.story.dayFourCounterattack
    if (!counts || board.step !== STEP.photo || !isOpen(VOTE_BOARD.view)) return
    if (board.photoIndex >= photoFramesOf(counts).length - 1) return
    board.photoRemaining -= elapsed
    if (board.photoRemaining <= 0) amend(board, { photoRemaining: FRAME_MS, photoIndex: board.photoIndex + 1 })
  },
})

function Page() {
  const { dayFourVoteReasoning: board, dayFourCounterattack: counts } = state.story
  if (!board || !counts) return null
  const { step, sub, done, feedback } = board
  const [label, icon] = actionOf(board)
  return (
    <section class="page reason-page vote-reason-page">
      <Head>
        <h1>
          <small>第四日</small>票数逆推
        </h1>
        <p class="vote-counter">
          <b>0{step + 1}</b> / 0{VOTE_STEPS.length}
        </p>
      </Head>
      <Progress label="推理进度" steps={VOTE_STEPS} step={step} />
      <Scroll key={`${step}:${sub}:${done}`} class="reason-main">
        <StepAtHand board={board} counts={counts} />
      </Scroll>
      <footer class="reason-foot">
        <p class="reason-feedback sand" role="status">
          {feedback || undefined}
        </p>
        <Button confirms data-settles onClick={() => (done ? returnToTheGroup(counts) : submit(board))}>
          <Icon name={icon} />
          {label}
        </Button>
      </footer>
    </section>
  )
}

function actionOf({ done, result, step }: VoteRecord): [label: string, icon: Glyph] {
  if (done) return ['结束推理，返回群聊', 'chat']
  if (!result) return ['提交验证', 'search']
  return step === STEP.proof ? ['最终拼接推理', 'note'] : ['继续推理', 'check']
}

function returnToTheGroup(counterattack: CounterattackRecord) {
  counterattack.phase = 'done'
  turnTo(at('chat', HG_ID))
}
