/** A player who has come along the main road to 21:00 of day one. */
import type { GameState } from '../../../src/phone/records'
import { endOf, morningOf } from '../../main-road'
import { TO_NINE } from './day-one'

export const atNine = endOf('day-one-at-nine', () => morningOf(1), TO_NINE)

/** In place of what the day has made of the group's mood. */
export const suspected = (scores: object) => (game: GameState) => {
  game.game.groupSuspicionDays = { '2045-09-08': { scores: { songjia: 20, ...scores }, events: {}, result: null } }
}
