/** All that she can do on the board of the third day. None of it needs a screen. */
import { type Pair, signatureOf } from '../../../dorm/board/puzzle'
import { addMinutes } from '../../../phone/dates'
import { state } from '../../../phone/session'
import { amend } from '../../../story/segment'
import { setClock } from '../../../story/time'
import {
  ALL_PAIRINGS,
  DEDUCTION_STEPS,
  type DeductionRecord,
  type Gap,
  ONE_MORE_PAIRING,
  PLAN,
  PREMISES,
  type Suspect,
} from './deduction.script'

/**
 * These numbers index DEDUCTION_STEPS, STEP_VIEWS and the button labels, and pass advances by
 * adding one. A step put in the middle has to be put in the same place in each of them.
 */
export const STEP = { clues: 0, fifthFloor: 1, fourthFloor: 2, sentence: 3, gamble: 4 }

/**
 * Charged once for each step through letTimePass, so the five steps together move the clock by 5 ×
 * 49 = 245 minutes.
 */
const MINUTES_A_STEP = 49

export function pickClue(board: DeductionRecord, id: string) {
  // Two clues at most, and the older gives way: with [a, b] held, picking c leaves [b, c], while
  // picking b again leaves [a].
  const clues = board.clues.includes(id) ? board.clues.filter((other) => other !== id) : [...board.clues.slice(-1), id]
  amend(board, { clues, feedback: '' })
}

export function answerPremise(board: DeductionRecord, id: (typeof PREMISES)[number]['id']) {
  // Premises that carry a wrong text are the mistaken ones: the text becomes the feedback and the
  // question stays open. The one without it closes the question and passes the clue step.
  const premise = PREMISES.find((one) => one.id === id)
  if (premise && 'wrong' in premise) return amend(board, { feedback: premise.wrong })
  amend(board, { premisePending: false, premiseConfirmed: true })
  pass(board)
}

/** A tap on somebody who is tied already frees her; on the fourth floor one pair is all there can be. */
export function pickPerson(board: DeductionRecord, who: Suspect) {
  const floor = board.step === STEP.fifthFloor ? 'fivePairs' : 'fourPairs'
  const { pending, [floor]: pairs } = board
  // Taking out her pair shows whether she was tied: if nothing was removed, the lengths match and
  // she is free to be joined.
  const others = pairs.filter((pair) => !pair.includes(who))
  // A tie needs a free person and somebody else already waiting. With A and B tied, a tap on A
  // frees both and leaves A waiting for a new partner.
  const ties = others.length === pairs.length && pending && pending !== who
  const pair: Pair<Suspect>[] = ties ? [[pending, who]] : []
  // The fifth floor gathers pairs; a new tie on the fourth replaces whatever was there.
  board[floor] = ties && floor === 'fourPairs' ? pair : [...others, ...pair]
  // A second tap on the waiting person lets go of her. Anybody else who was not just tied becomes
  // the one waiting.
  amend(board, { pending: ties || pending === who ? null : who, feedback: '' })
}

/**
 * Clears the lines but not fiveAttempts, so starting over costs none of the pairings already
 * recorded.
 */
export const untieAll = (board: DeductionRecord) => amend(board, { fivePairs: [], pending: null })

/**
 * Spreads the old slots first, so filling one gap keeps the words chosen for the others.
 */
export const fillGap = (board: DeductionRecord, gap: Gap, option: string) =>
  amend(board, { slots: { ...board.slots, [gap]: option }, feedback: '' })

/**
 * The length is taken as the number of different pairings. recordPairing compares nothing, so a
 * repeat has to be turned away by the step's judge before it gets there.
 */
export const hasTriedAllPairings = ({ fiveAttempts }: DeductionRecord) => fiveAttempts.length >= ALL_PAIRINGS

/** The lit button. */
export function submit(board: DeductionRecord) {
  // Any text from the judge stops the move and is shown. Without one, the clues lead to the
  // premise question, the fifth floor records until its pairings are used up, and the rest passes.
  const feedback = DEDUCTION_STEPS[board.step]?.judge(board)
  if (feedback) amend(board, { feedback })
  else if (board.step === STEP.clues) amend(board, { premisePending: true, feedback: '' })
  else if (board.step === STEP.fifthFloor && !hasTriedAllPairings(board)) recordPairing(board)
  else pass(board)
}

function recordPairing(board: DeductionRecord) {
  // The signature has to be taken before untieAll empties the pairs.
  board.fiveAttempts.push(signatureOf(board.fivePairs))
  untieAll(board)
  board.feedback = hasTriedAllPairings(board) ? '' : ONE_MORE_PAIRING
  // The last pairing charges the time while the step stays where it is, so that the result can be
  // read. The later pass finds the step in timedSteps and does not charge it again.
  if (hasTriedAllPairings(board)) letTimePass(board)
}

/**
 * Time is charged before the step changes, because letTimePass books it under the current number.
 * The gamble has no step after it: it turns the phase to group and stores a copy of PLAN, so the
 * record does not share the constant.
 */
function pass(board: DeductionRecord) {
  letTimePass(board)
  amend(board, { pending: null, feedback: '' })
  if (board.step === STEP.gamble) amend(board, { phase: 'group', plan: { ...PLAN } })
  else board.step += 1
}

function letTimePass({ step, timedSteps }: DeductionRecord) {
  // Makes the charge happen once for each step, however many times it is asked for.
  if (timedSteps.includes(step)) return
  timedSteps.push(step)
  setClock(addMinutes(state.system.time, MINUTES_A_STEP))
  state.game.period = '下午'
}
