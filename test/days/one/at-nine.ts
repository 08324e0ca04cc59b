/** A player who has come along the main road to 21:00 of day one. The way is walked once for a file. */
import type { GameState } from '../../../src/phone/records'
import { openGame, type Store } from '../../player'
import { morningOf } from '../../road'
import { walk } from '../../walk'
import { continueWith } from '../../walks'
import { TO_NINE } from './walks'

let kept: Store | undefined

export async function atNine(change?: (game: GameState) => unknown) {
  if (!kept) {
    const first = await morningOf(1)
    await walk(first, TO_NINE)
    await first.reload()
    kept = first.store
  }
  const she = await openGame({ store: new Map(kept) })
  await she.tap('继续上次游戏')
  if (change) await continueWith(she, change)
  return she
}

/** In place of what the day has made of the group's mood. */
export const suspected = (scores: object) => (game: GameState) => {
  game.game.groupSuspicionDays = { '2045-09-08': { scores: { songjia: 20, ...scores }, events: {}, result: null } }
}
