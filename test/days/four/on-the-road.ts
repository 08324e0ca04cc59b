/** A player who has come along the main road to a place in the fourth day. */
import type { GameState } from '../../../src/phone/records'
import { morningOf } from '../../road'
import { type Step, walk } from '../../walk'
import { continueWith } from '../../walks'
import { COUNTERATTACK, debating, PLAIN_MEAL } from './late-walks'
import { FOURTH_MORNING } from './walks'

const after =
  (...steps: Step[]) =>
  async (change?: (game: GameState) => unknown) => {
    const she = await morningOf(4)
    await walk(she, steps)
    if (change) await continueWith(she, change)
    return she
  }

const TO_THE_SUMMONS = [...FOURTH_MORNING, ...debating('good', 'good')]

export const beforeTheDebate = after(...FOURTH_MORNING)
export const afterTheDebate = after(...TO_THE_SUMMONS)
export const afterTheMeal = after(...TO_THE_SUMMONS, ...PLAIN_MEAL)
export const atTheVotes = after(...TO_THE_SUMMONS, ...PLAIN_MEAL, ...COUNTERATTACK)
