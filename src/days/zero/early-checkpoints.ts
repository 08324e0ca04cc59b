/** Saves from elsewhere may hold later progress under the checkpoints of the first evening. */
import { DAY_ZERO_DATE } from '../../phone/dates'
import type { GameState } from '../../phone/records'

export const stillOnTheFirstEvening = ({ system, game, story }: GameState) =>
  system.date === DAY_ZERO_DATE && game.day === 0 && !story.firstMorningReady && !story.nightServices?.life
