/** A deduction that she has solved before in the same circumstances offers to solve itself, up to its conclusion. */
import { isOpen } from '../../../phone/navigation'
import { state } from '../../../phone/session'
import { rule } from '../../../story/segment'
import { addLatecomer } from '../../catch-up'
import type { ReplayTexts } from '../card'
import { offerToSkip } from '../replay'
import type { Deduction } from './deduction'
import { floors } from './floors'
import { type Completion, contextOf, hasAHistory, hasSolved, noteAsSolved } from './history'
import { testimony } from './testimony'
import { votes } from './votes'

const DEDUCTIONS: Deduction[] = [floors, testimony, votes]

const TEXTS: ReplayTexts = {
  offer: {
    heading: '这段推理已经完成过，是否跳过？',
    description: '按本线路的正确推理继续，完成后停留在结论页。',
    skip: '跳过推理',
    decline: '重新推理',
  },
  running: { heading: '正在跳过已完成的推理', description: '正在整理推理结论……', bar: '推理处理进度' },
}

/** From her opening a board that is still to be solved until she solves or leaves it. */
interface Visit {
  deduction: Deduction
  board: object
  context: string
  isAsked?: boolean
}

let visit: Visit | undefined

export const deductionReplay = rule({
  setUp: learnFromStoredGames,
  settle() {
    // The third day's last answer also takes her away from the board.
    if (visit && isUnchanged(visit) && visit.deduction.isSolved(visit.board)) {
      noteAsSolved([{ id: visit.deduction.id, context: visit.context }])
      visit = undefined
    }
    if (!visit || !stands(visit)) visit = enter()
    if (visit) visit.isAsked ||= ask(visit)
  },
})

function enter(): Visit | undefined {
  const deduction = DEDUCTIONS.find(({ view }) => isOpen(view))
  const board = deduction?.boardIn(state.story)
  if (!deduction || !board || deduction.isSolved(board)) return
  return { deduction, board, context: contextOf(deduction, state) }
}

const isUnchanged = ({ deduction, board, context }: Visit) =>
  deduction.boardIn(state.story) === board && contextOf(deduction, state) === context

const stands = (asked: Visit) => isOpen(asked.deduction.view) && isUnchanged(asked)

/** False while the question has to wait. */
function ask(asked: Visit): boolean {
  const { deduction, board, context } = asked
  const steps = () => deduction.plan(board)
  if (!hasSolved(deduction.id, context) || steps().length === 0) return true
  return offerToSkip({ texts: TEXTS, steps, stands: () => stands(asked) })
}

function learnFromStoredGames() {
  const solved: Completion[] = []
  addLatecomer({
    isBehind: () => !hasAHistory(),
    learnFrom(game) {
      for (const deduction of DEDUCTIONS) {
        const board = deduction.boardIn(game.story)
        if (board && deduction.isSolved(board)) solved.push({ id: deduction.id, context: contextOf(deduction, game) })
      }
    },
    caughtUp: () => noteAsSolved(solved.splice(0)),
  })
}
