/** What she has played to its end once, in any game, she is offered to skip. */
import { addSegments } from '../../story/segment'
import { deductionReplay } from './deductions'
import { replays } from './replay'

export function setUpReplays() {
  addSegments(deductionReplay, replays)
}
