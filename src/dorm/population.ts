/** How many students the school still counts. It begins to count at 11:40 of the first day, and only downwards. */
import { state } from '../phone/session'

export const AT_FIRST = { scope: '全校', alive: 57, ordinary: 44, council: 13, special: 3, progressVersion: 1 }

export const population = () => state.game.campusPopulation?.alive ?? AT_FIRST.alive

export function setPopulation(alive = AT_FIRST.alive) {
  state.game.campusPopulation = { ...AT_FIRST, alive: Math.max(0, alive) }
}

export function lowerPopulation(by: number) {
  if (state.game.campusPopulation) setPopulation(population() - by)
}
