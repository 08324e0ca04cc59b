/** The third day: who can have ridden the lift with whom. */
import {
  DEDUCTION_STEPS,
  type DeductionRecord,
  deductionClues,
  evidenceGap,
  FIFTH_FLOOR,
  FOURTH_FLOOR,
  GAPS,
  type Gap,
  ON_ONES_OWN_FLOOR,
  PREMISES,
  type Suspect,
} from '../../../days/three/deduction/deduction.script'
import { answerPremise, fillGap, pickClue, pickPerson, submit, untieAll } from '../../../days/three/deduction/moves'
import { type Pair, signatureOf } from '../../../dorm/board/puzzle'
import { type Deduction, movesAhead, pairsOf, passing } from './deduction'

/** Four people make two pairs in three ways. */
const PAIRINGS = pairsOf(pairsOf(FIFTH_FLOOR)).filter((pairs) => new Set(pairs.flat()).size === FIFTH_FLOOR.length)

export const floors: Deduction<DeductionRecord> = {
  id: 'day3-floor',
  view: 'reasoning',
  boardIn: (story) => story.dayThreeReasoning,
  isSolved: ({ phase }) => phase === 'group',
  circumstances: ({ game }) => ({ liRemoved: !!game.departedNpcs?.xutang, sameFloor: ON_ONES_OWN_FLOOR, litian: '' }),
  plan(board) {
    const untried = PAIRINGS.filter((pairs) => !board.fiveAttempts.includes(signatureOf(pairs)))
    // One known attempt leaves two of the three pairings untried, and 2 + 1 = 3 lets the plan go
    // on. An attempt whose signature fits no pairing makes 3 + 1 = 4, and there is no plan.
    if (evidenceGap() || untried.length + board.fiveAttempts.length !== PAIRINGS.length) return []
    const confirm = () => submit(board)
    // One row for each step, of which movesAhead drops those already passed. With no attempts
    // made, the second row has 3 × 2 + 1 = 7 moves: each pairing is tied and submitted, and one
    // more confirm follows.
    return movesAhead(board, [
      [...(board.premisePending ? [] : [() => pickClues(board), confirm]), () => pickPremise(board)],
      [...untried.flatMap((pairs) => [() => tieTheFifthFloor(board, pairs), confirm]), confirm],
      [() => tieTheFourthFloor(board), confirm],
      [() => fillGaps(board), confirm],
      [confirm],
    ])
  },
}

/**
 * Tries pairs of clues on the step's judge until one passes. If a is picked and a and b are right,
 * the taps are a, a, b: the first puts a back, the others pick both.
 */
function pickClues(board: DeductionRecord) {
  const answers = pairsOf(deductionClues().map(({ id }) => id)).map((clues) => ({ clues }))
  const { clues } = passing(DEDUCTION_STEPS, board, answers)
  // A tap on a picked card puts it back.
  for (const id of [...board.clues, ...clues]) pickClue(board, id)
}

function pickPremise(board: DeductionRecord) {
  for (const premise of PREMISES) if (!('wrong' in premise)) answerPremise(board, premise.id)
}

function tieTheFifthFloor(board: DeductionRecord, pairs: Pair<Suspect>[]) {
  untieAll(board)
  for (const who of pairs.flat()) pickPerson(board, who)
}

/**
 * A tie or half-made pair left from before is tapped first, one person for each, so that the last
 * two taps belong to the pair that the judge accepts.
 */
function tieTheFourthFloor(board: DeductionRecord) {
  const answers = pairsOf(FOURTH_FLOOR).map((pair) => ({ fourPairs: [pair] }))
  const { fourPairs } = passing(DEDUCTION_STEPS, board, answers)
  for (const [tied] of board.fourPairs) pickPerson(board, tied)
  if (board.pending) pickPerson(board, board.pending)
  for (const who of fourPairs.flat()) pickPerson(board, who)
}

/**
 * These answers stand in the script itself, so none has to be tried on the judge.
 */
function fillGaps(board: DeductionRecord) {
  for (const [gap, { right }] of Object.entries(GAPS)) fillGap(board, gap as Gap, right)
}
