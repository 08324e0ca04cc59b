/** A player who has come along the main road to 21:00 or 22:00 of day one. */
import type { GameState } from '../../../src/phone/records'
import { continueWith } from '../../her-game'
import { endOf, morningOf } from '../../main-road'
import { type Step, walk } from '../../walk'
import { reporting } from '../nights'
import { LINQING_LOOKS_IN, MENGSHU_ASKS, TELLING_OF_THE_WARNING, TO_NINE } from './day-one'

export const atNine = endOf('day-one-at-nine', () => morningOf(1), TO_NINE)

export const TO_TEN: Step[] = [...MENGSHU_ASKS, TELLING_OF_THE_WARNING, { until: '时间来到22点' }]

export async function atTen(wallet: number) {
  const she = await atNine()
  await walk(she, [...reporting('江晓'), ...LINQING_LOOKS_IN, ...TO_TEN])
  await continueWith(she, ({ game }) => Object.assign(game, { wallet }))
  return she
}

/** In place of what the day has made of the group's mood. */
export const suspected = (scores: object) => (game: GameState) => {
  game.game.groupSuspicionDays = { '2045-09-08': { scores: { songjia: 20, ...scores }, events: {}, result: null } }
}
