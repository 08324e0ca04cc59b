/** A game put before the last night. She has not let 林晴 tell her story. */
import type { GameState } from '../../../src/phone/records'
import type { Player } from '../../player'
import { beforeTheDebate } from './before-the-debate'

export const atTheLastNight = (change?: (game: GameState) => unknown, she?: Player) =>
  beforeTheDebate((game) => {
    game.system.time = '21:23'
    game.orders = []
    Object.assign(game.story, {
      dayFourDebate: { phase: 'done' },
      dayFourPickup: { phase: 'done', done: true, mealChoices: { 'd4-meal-memory': 1 } },
      dayFourCounterattack: { phase: 'done' },
      dayFourFinal: { phase: 'lin-wait', index: 0 },
    })
    change?.(game)
  }, she)
