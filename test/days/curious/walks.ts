/** A hundred curious players in all. They come in four files, so that they play side by side. */
import { expect, test } from 'vitest'
import { linesWrittenTwice, walkCuriously } from '../../curious-player'

const PLAYERS = 25

export function playDayZero(who: string, { curiosity }: { curiosity: number }) {
  test(`${PLAYERS} players who ${who} all come through day zero`, { timeout: 170_000 }, async () => {
    const outcomes = new Set<string>()
    for (let player = 1; player <= PLAYERS; player++) {
      const seed = player + curiosity * 1000
      const { outcome, game } = await walkCuriously({ seed, curiosity })
      expect(linesWrittenTwice(game), `seed ${seed}`).toEqual([])
      outcomes.add(outcome)
    }
    expect([...outcomes].sort()).toEqual(['next morning', 'sent away'])
  })
}
