/** The fourth evening: who holds the votes that never move. */

import { answer, assign, cross, placePhrase, submit, suppose, touch } from '../../../days/four/vote-board/moves'
import {
  type Asked,
  HYPOTHESIS,
  OPTIONS,
  UNION,
  VOTE_PHRASES,
  VOTE_STEPS,
  type VoteRecord,
} from '../../../days/four/vote-board/vote-board.script'
import { type Deduction, movesAhead, passing } from './deduction'

export const votes: Deduction<VoteRecord> = {
  id: 'day4-votes',
  view: 'day4-vote-reasoning',
  boardIn: (story) => story.dayFourVoteReasoning,
  isSolved: ({ done }) => done,
  // Missing values become null or false, because contextOf turns this into JSON, which would leave
  // out an undefined member.
  circumstances: ({ story: { dayFourCounterattack: counts, dayFourDebate } }) => ({
    before: counts?.before ?? null,
    history: counts?.history ?? null,
    withdrawn: !!counts?.withdrawn,
    debate: dayFourDebate?.decisions ?? null,
  }),
  plan(board) {
    const confirm = () => submit(board)
    // One row for each step, in order, as the index is compared with board.step. The last row must
    // stay the hypotheses, since the assembly is joined to it below.
    const answers = [
      [() => crossOut(board), () => choose(board, 'count')],
      [() => delegate(board)],
      [() => touch(board, { slider: UNION.fixedVotes })],
      [() => choose(board, 'stable')],
      [() => choose(board, 'photo')],
      [() => supposeAll(board)],
    ]
    const assembly = [() => assemble(board), confirm]
    // The first confirm hands in the answer and the second leaves its result. The first step
    // therefore takes four moves on a fresh board, and one if its result already shows.
    const proofs = answers.map((moves, step) =>
      step === board.step && board.result ? [confirm] : [...moves, confirm, confirm],
    )
    // The hypotheses and the assembly share the last step, so they have to form one row. If the
    // board is already at the assembly, the hypotheses are left out.
    const last = proofs.pop() ?? []
    return movesAhead(board, [...proofs, board.sub === 'assemble' ? assembly : [...last, ...assembly]])
  },
}

function crossOut(board: VoteRecord) {
  // Members that she has crossed out herself count towards the number: if three must go and one is
  // crossed, two more follow.
  for (let member = 0; member < UNION.dealt && board.crossed.length < UNION.gone; member++)
    if (!board.crossed.includes(member)) cross(board, member)
}

function choose(board: VoteRecord, asked: Asked) {
  // Each candidate carries its answer in the form that the step tests, and beside it the plain
  // option index that answer needs.
  const answers = OPTIONS[asked].map((_, option) => ({ option, answers: { [asked]: option } }))
  answer(board, asked, passing(VOTE_STEPS, board, answers).option)
}

function delegate(board: VoteRecord) {
  // A delegate whom she has already chosen is kept; otherwise it is member 0.
  assign(board, 'delegate', board.delegate ?? 0)
  for (let member = 0; member < UNION.left; member++) assign(board, 'support', member)
}

function supposeAll(board: VoteRecord) {
  for (const [row, { right }] of HYPOTHESIS.entries()) suppose(board, row, right)
}

function assemble(board: VoteRecord) {
  for (const [slot, phrase] of VOTE_PHRASES.entries()) {
    // placePhrase is not told the slot, so the slot has to be touched first.
    touch(board, { slot })
    placePhrase(board, phrase)
  }
}
