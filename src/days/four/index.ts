/** 11 September, from the call for delegations to the last night and the dream. */
import { addSegments } from '../../story/segment'
import { testimonyBoard } from './testimony-board'
import { voteBoard } from './vote-board'

export function addDayFour() {
  addSegments(testimonyBoard)
  addSegments(voteBoard)
}
