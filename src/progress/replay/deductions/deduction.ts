/** What a replay must know of a deduction. It knows no answers: it tries each on the board's own judge. */
import type { PuzzleStep } from '../../../dorm/board/puzzle'
import type { GameState, Story } from '../../../phone/records'
import type { View } from '../../../phone/routes'
import type { ReplayStep } from '../replay'

export interface Deduction<Board extends object = object> {
  id: string
  view: View
  boardIn(story: Story): Board | undefined
  isSolved(board: Board): boolean
  /** What else it must have in common with one that she has solved, beside who she is and who has gone. */
  circumstances(game: GameState): object
  /** The moves from where the board stands to its conclusion. None, if it can't be solved from there. */
  plan(board: Board): ReplayStep[]
}

/** The first of the answers with which the board would pass the step that it stands at. */
export function passing<Board extends { step: number }, Answer extends Partial<Board>>(
  steps: readonly PuzzleStep<Board>[],
  board: Board,
  answers: readonly Answer[],
): Answer {
  const right = answers.find((answer) => !steps[board.step]?.judge({ ...board, ...answer }))
  if (!right) throw new Error('No answer passes this step')
  return right
}

export const pairsOf = <Thing>(things: readonly Thing[]) =>
  things.flatMap((one, place) => things.slice(place + 1).map((other): [Thing, Thing] => [one, other]))

/** Of the moves of each step, those that lie ahead. A move fails if the board has not come to its step. */
export function movesAhead(board: { step: number }, bySteps: (() => void)[][]): ReplayStep[] {
  if (!bySteps[board.step]) return []
  return bySteps.flatMap((moves, step) =>
    step < board.step ? [] : moves.map((move) => () => board.step === step && move()),
  )
}
