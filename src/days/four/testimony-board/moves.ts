/** All that she can do on the board of 何安's testimony. None of it needs a screen. */
import { amend } from '../../../story/segment'
import { type Neighbour, type Picked, TESTIMONY_STEPS, type TestimonyRecord } from './testimony-board.script'

export const STEP = { testimony: 0, action: 1, pairing: 2, identity: 3, clash: 4, conclusion: 5 }

export function pickPerson(board: TestimonyRecord, who: Neighbour) {
  const { pending } = board
  const pair = pending && pending !== who ? [pending, who] : []
  amend(board, { pair, pending: pending ? null : who, feedback: '' })
}

/** A statement is judged as soon as she has picked it. */
export function pickOption(board: TestimonyRecord, field: Picked, option: string) {
  board[field] = option
  amend(board, { feedback: '' })
  if (board.step === STEP.action) submit(board)
}

export function fillSlot(board: TestimonyRecord, slot: number, word: string) {
  board.slots[slot] = word
  amend(board, { feedback: '' })
}

/** The lit button, while she is still working it out. */
export function submit(board: TestimonyRecord) {
  const { step, completed } = board
  if (board.result)
    return amend(board, { step: step + 1, result: false, pair: [], pending: null, evidence: null, feedback: '' })
  const feedback = TESTIMONY_STEPS[step]?.judge(board)
  if (feedback) return amend(board, { feedback })
  if (!completed.includes(step)) completed.push(step)
  amend(board, step === STEP.conclusion ? { phase: 'complete', feedback: '' } : { result: true, feedback: '' })
}
