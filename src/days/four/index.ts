/** 11 September, from the call for delegations to the last night and the dream. */
import { addSegments } from '../../story/segment'
import { counterattack } from './counterattack'
import { debate } from './debate'
import { finalExchange } from './final'
import { dayFourPickup } from './pickup'
import { testimonyBoard } from './testimony-board'
import { voteBoard } from './vote-board'

export function addDayFour() {
  addSegments(testimonyBoard)
  addSegments(debate, dayFourPickup, counterattack, voteBoard, finalExchange)
}
