/**
 * Brings the games of earlier versions up to date as they are read. The repairs are one list that only grows at its end,
 * and a game notes how many of them it has behind it: a new game, all.
 */
import type { GameState } from '../phone/records'

/** The record of the archive in which a game was kept. */
export interface KeptAt {
  id: string
  reachedAt?: number
}

/** The game has the shape of a save, but its records have not yet been given their defaults. */
export type Repair = (game: GameState, checkpoint?: KeptAt) => void

declare module '../phone/records' {
  interface Story {
    repairs?: number
  }
}

let repairs: Repair[] = []
let needless = (_game: GameState) => 0

/** `neverNeeded` tells how many of them a game can do without, even if it has noted none. */
export function offerRepairs(all: Repair[], neverNeeded: typeof needless) {
  repairs = all
  needless = neverNeeded
}

export const countOfRepairs = () => repairs.length

export function bringUpToDate(game: GameState, checkpoint?: KeptAt) {
  const done = Math.max(Number(game.story.repairs) || 0, needless(game))
  for (const repair of repairs.slice(done)) {
    try {
      repair(game, checkpoint)
    } catch {
      // Its record is damaged, not old. The defaults will mend that, and the other repairs still apply.
    }
  }
  game.story.repairs = Math.max(done, repairs.length)
}
