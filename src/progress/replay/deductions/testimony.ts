/** The fourth morning: what follows if 何安 tells the truth. */

import { fillSlot, pickOption, pickPerson, STEP, submit } from '../../../days/four/testimony-board/moves'
import {
  AGAINST_THE_CLAIM,
  CLAIMS,
  CONCLUSIONS,
  FIFTH_FLOOR,
  LIFT_RULES,
  type Picked,
  SENTENCES,
  SHENS_STATEMENTS,
  TESTIMONY_STEPS,
  type TestimonyRecord,
} from '../../../days/four/testimony-board/testimony-board.script'
import { type Deduction, movesAhead, pairsOf, passing } from './deduction'

/**
 * The keys of the options are the ids that pick tries for the field.
 */
type Question = [field: Picked, options: object]

export const testimony: Deduction<TestimonyRecord> = {
  id: 'day4-testimony',
  view: 'day4-reasoning',
  boardIn: (story) => story.dayFourReasoning,
  isSolved: ({ phase }) => phase === 'complete' || phase === 'group',
  circumstances: ({ story }) => ({ testimony: story.dayFourHean?.decisions ?? null, premise: 'hean-truthful' }),
  plan(board) {
    const confirm = () => submit(board)
    // One row for each step, in the order of the steps, since the index is compared with
    // board.step below. The moves are closures, so an answer is worked out only when its move
    // runs.
    const answers = [
      [() => tie(board), confirm],
      // A statement is judged as it is picked.
      [() => pick(board, ['quote', SHENS_STATEMENTS])],
      [() => tie(board), confirm],
      [() => pick(board, ['evidence', LIFT_RULES], ['identity', CONCLUSIONS]), confirm],
      [() => pick(board, ['claim', CLAIMS], ['evidence', AGAINST_THE_CLAIM]), confirm],
      [() => fillSlots(board), confirm],
    ]
    // A step whose result already shows needs no second answer, only the confirm that leads on. So
    // the first row is tie, confirm, confirm on a fresh board, but a single confirm once its
    // result is there. The conclusion gets no confirm beyond its own.
    const moves = answers.map((answer, step) => [
      ...(step === board.step && board.result ? [] : answer),
      ...(step === STEP.conclusion ? [] : [confirm]),
    ])
    return movesAhead(board, moves)
  },
}

/**
 * The pair is not written down here: each possible pair becomes a candidate, and passing chooses
 * among them by the rules of the steps.
 */
function tie(board: TestimonyRecord) {
  const answers = pairsOf(FIFTH_FLOOR).map((pair) => ({ pair }))
  const { pair } = passing(TESTIMONY_STEPS, board, answers)
  if (board.pending) pickPerson(board, board.pending)
  for (const who of pair) pickPerson(board, who)
}

/**
 * Builds each combination of the options, starting from one empty answer: two questions with 3 and
 * 4 options make 12 candidates. They are tested whole, and the fields of the passing one are then
 * picked in the order of the questions.
 */
function pick(board: TestimonyRecord, ...questions: Question[]) {
  let answers: Record<string, string>[] = [{}]
  for (const [field, options] of questions)
    answers = answers.flatMap((answer) => Object.keys(options).map((id) => ({ ...answer, [field]: id })))
  const right = passing(TESTIMONY_STEPS, board, answers)
  for (const [field, id] of Object.entries(right)) pickOption(board, field as Picked, id)
}

function fillSlots(board: TestimonyRecord) {
  for (const [slot, { word }] of SENTENCES.entries()) fillSlot(board, slot, word)
}
