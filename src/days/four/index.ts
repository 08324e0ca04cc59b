/** 11 September, from the call for delegations to the last night and the dream. */
import { addSegments } from '../../story/segment'
import { buildingA, huangsTalk, linqingsHelp } from './a-dorm'
import { afterTheConfrontation, confrontation } from './confrontation'
import { counterattack } from './counterattack'
import { debate } from './debate'
import { delegation } from './delegation'
import { lastSleep } from './dream/dream'
import { finalExchange } from './final'
import { hean } from './hean'
import { linNight } from './lin-night'
import { callForVotes, fourthMorning } from './morning'
import { dayFourPickup } from './pickup'
import { testimonyBoard } from './testimony-board/testimony-board'
import { voteBoard } from './vote-board/vote-board'

export function addDayFour() {
  addSegments(fourthMorning, callForVotes, delegation, hean, testimonyBoard, confrontation, afterTheConfrontation)
  addSegments(buildingA, linqingsHelp, huangsTalk)
  addSegments(debate, dayFourPickup, counterattack, voteBoard, finalExchange)
  addSegments(linNight, lastSleep)
}
