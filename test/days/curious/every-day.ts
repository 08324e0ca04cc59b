/** Curious players come in four tempers and four files, so that they play side by side. Each plays every day. */
import { expect, test } from 'vitest'
import { linesWrittenTwice, type Stretch, walkCuriously } from '../../curious-player'
import { openGame } from '../../player'
import { bothAwake } from '../hospital/day-five'
import { awake } from '../hospital/mothers-call'
import { EPILOGUE } from './epilogue'
import { FIRST_DAY } from './first-day'
import { FIRST_EVENING } from './first-evening'
import { FOURTH_DAY } from './fourth-day'
import { FIRST_NIGHT, SECOND_DAY } from './second-day'
import { THIRD_DAY } from './third-day'

const STRETCHES: (Stretch & { players: number })[] = [
  { ...FIRST_EVENING, players: 12 },
  { ...FIRST_DAY, players: 2 },
  { ...FIRST_NIGHT, players: 2 },
  { ...SECOND_DAY, players: 2 },
  { ...THIRD_DAY, players: 2 },
  { ...FOURTH_DAY, players: 1 },
  // Of the four endings this is the one in which she has to find a chat.
  {
    day: 5,
    players: 2,
    from: async () => awake(await openGame(), '021'),
    shuns: /返回主页/,
    isOver: ({ story }) => story.dayFourSleep?.phone?.motherCall?.endingConfirmed === true,
  },
  { ...EPILOGUE, players: 1, from: async () => bothAwake(await openGame()) },
]

export function playEveryDay(who: string, { curiosity, days }: { curiosity: number; days?: number[] }) {
  test.each(STRETCHES.filter(({ day }) => !days || days.includes(day)))(
    `$players players who ${who} find a way through day $day (stretch %#)`,
    { timeout: 600_000 },
    async (day) => {
      const outcomes = new Set<string>()
      for (let player = 1; player <= day.players; player++) {
        const seed = player + curiosity * 1000
        const { outcome, game } = await walkCuriously(day, { seed, curiosity })
        expect(linesWrittenTwice(game), `seed ${seed}`).toEqual([])
        outcomes.add(outcome)
      }
      expect(outcomes).toContain('came through')
    },
  )
}
