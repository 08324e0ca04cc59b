/** What she has played to its end once, in any game, she is offered to skip. */
import { addSegments } from '../../story/segment'
import { deductionReplay } from './deductions'
import { pickupReplay } from './pickups'
import { replays } from './replay'
import { sceneReplay } from './scenes'

export function setUpReplays() {
  addSegments(sceneReplay, pickupReplay, deductionReplay, replays)
}
