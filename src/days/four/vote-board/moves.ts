/** All that she can do on the board of the votes. None of it needs a screen. */
import { amend } from '../../../story/segment'
import {
  type Asked,
  DELEGATE_FIRST,
  PROVED,
  UNION,
  VOTE_PHRASES,
  VOTE_STEPS,
  type VoteRecord,
} from './vote-board.script'

export const STEP = { count: 0, fixedVotes: 1, firstVotes: 2, timeline: 3, photo: 4, proof: 5 }

export type Zone = 'delegate' | 'support'

/** Whatever she touches, what was wrong before no longer stands. */
export const touch = (board: VoteRecord, change: Partial<VoteRecord>) => amend(board, { ...change, feedback: '' })

export function cross(board: VoteRecord, member: number) {
  const { crossed, answers } = board
  const others = crossed.filter((other) => other !== member)
  const crosses = others.length === crossed.length && crossed.length < UNION.gone
  touch(board, { crossed: crosses ? [...crossed, member] : others, answers: { ...answers, count: undefined } })
}

export const chosenIn = ({ selected, alongside }: VoteRecord) => (selected === null ? [] : [...alongside, selected])

const choose = (members: number[]): Partial<VoteRecord> => ({
  selected: members[members.length - 1] ?? null,
  alongside: members.slice(0, -1),
})

/** A second tap lets her go. */
export function select(board: VoteRecord, member: number) {
  const others = chosenIn(board).filter((other) => other !== member)
  touch(board, choose(others.length === chosenIn(board).length ? [...others, member] : others))
}

export function assign(board: VoteRecord, zone: Zone, member: number) {
  const { delegate, support } = board
  if (zone === 'support' && delegate === null) return amend(board, { feedback: DELEGATE_FIRST })
  const others = support.filter((other) => other !== member)
  if (zone === 'delegate') touch(board, { delegate: member, support: others })
  else if (delegate !== member) board.support = [...others, member]
  touch(board, choose(chosenIn(board).filter((other) => other !== member)))
}

/** All who wait go to her supporters at once. Only one of them can be the delegate, and the others wait on. */
export function assignChosen(board: VoteRecord, zone: Zone) {
  for (const member of chosenIn(board).slice(zone === 'delegate' ? -1 : 0)) assign(board, zone, member)
}

export const answer = (board: VoteRecord, asked: Asked, option: number) =>
  touch(board, { answers: { ...board.answers, [asked]: option } })

export function suppose(board: VoteRecord, row: number, word: number) {
  board.hypothesis[row] = word
  touch(board, {})
}

export function placePhrase(board: VoteRecord, phrase: string) {
  const { slot, slots } = board
  slots[slot] = phrase
  const gap = VOTE_PHRASES.findIndex((_, place) => place > slot && !slots[place])
  touch(board, { slot: gap < 0 ? Math.min(slot + 1, VOTE_PHRASES.length - 1) : gap })
}

/** The lit button, while she is still working it out. */
export function submit(board: VoteRecord) {
  const { step, result, sub } = board
  if (result && step === STEP.proof)
    return touch(board, { result: false, sub: 'assemble', slots: [...PROVED], slot: PROVED.indexOf(null) })
  if (result) return touch(board, { result: false, step: step + 1 })
  const feedback = VOTE_STEPS[step]?.judge(board)
  if (feedback) amend(board, { feedback })
  else touch(board, { result: true, done: sub === 'assemble' })
}

/** Any order of the phrases but the right one. */
export function shuffledOrder(): number[] {
  const lots = VOTE_PHRASES.map((_, word) => ({ word, lot: Math.random() }))
  const order = lots.sort((a, b) => a.lot - b.lot).map(({ word }) => word)
  return order.every((word, place) => word === place) ? [...order.slice(1), 0] : order
}
