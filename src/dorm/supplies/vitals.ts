/** Health and spirit. Every morning takes some of both, and who does not eat is sent away. */
import { dayNumber } from '../../phone/dates'
import { director } from '../../phone/director'
import type { Game, System } from '../../phone/records'
import { state } from '../../phone/session'
import { beginLateDeath } from '../../story/endings/late-death'
import { rule } from '../../story/segment'

export type Vital = 'health' | 'spirit'

export type DailyVitalsReceipt = Record<Vital, { before: number; after: number; delta: number }>

declare module '../../phone/records' {
  interface Game {
    /** Both by the number of the day. */
    survivalDays?: Partial<Record<number, true>>
    dailyVitalChanges?: Partial<Record<number, DailyVitalsReceipt>>
  }
}

export const VITAL_NAMES = { health: '生命值', spirit: '精力值' }
export const FULL = 100

const LEAST_HEALTH = 20
const MORNING = { begins: '06:00', health: -30, spirit: -10 }
const FREE_ACTION_SPIRIT = { cost: 5, rest: 20, needed: 20 }
export const SLEEP = 'd2sleep'

export const vitalOf = (game: Game, vital: Vital) => (Number.isFinite(game[vital]) ? Number(game[vital]) : FULL)

export const isStarving = (game: Game) => vitalOf(game, 'health') < LEAST_HEALTH

/** Asleep she can't eat any more, and the morning takes its share. */
export const HEALTH_FOR_A_NIGHT = LEAST_HEALTH - MORNING.health

export const willNotSeeTheMorning = (game: Game) => vitalOf(game, 'health') < HEALTH_FOR_A_NIGHT

/** What a change would leave her with. Health may fall below nothing; spirit does not. */
export function vitalAfter(game: Game, vital: Vital, change: number): number {
  const after = Math.min(FULL, vitalOf(game, vital) + change)
  return vital === 'spirit' ? Math.max(0, after) : after
}

export function changeVital(game: Game, vital: Vital, change: number) {
  const before = vitalOf(game, vital)
  const after = vitalAfter(game, vital, change)
  game[vital] = after
  return { before, after, delta: after - before }
}

const isSettled = ({ survivalDays, dailyVitalChanges }: Game, day: number) =>
  !!(survivalDays?.[day] || dailyVitalChanges?.[day])

/** Settles each morning that has begun, once. The first one spares her spirit. */
export function settleMornings(game: Game, { date, time }: Pick<System, 'date' | 'time'>) {
  const latest = dayNumber(date) - (time < MORNING.begins ? 1 : 0)
  for (let day = 1; day <= latest; day++) {
    if (isSettled(game, day)) continue
    const health = changeVital(game, 'health', MORNING.health)
    const spirit = changeVital(game, 'spirit', day === 1 ? 0 : MORNING.spirit)
    game.dailyVitalChanges = { ...game.dailyVitalChanges, [day]: { health, spirit } }
    game.survivalDays = { ...game.survivalDays, [day]: true }
  }
}

/** For the free hours of the afternoons. */
export const isTired = (game: Game) => vitalOf(game, 'spirit') < FREE_ACTION_SPIRIT.needed

/** Answers by how much her spirit has changed. */
export const settleFreeActionSpirit = (game: Game, action: string) =>
  changeVital(game, 'spirit', action === SLEEP ? FREE_ACTION_SPIRIT.rest : -FREE_ACTION_SPIRIT.cost).delta

export const vitals = rule({
  doomed: () => isStarving(state.game),
  settle() {
    settleMornings(state.game, state.system)
    // A scene is played to its end first, and so is the card on which a morning shows what it has cost.
    if (isStarving(state.game) && !state.game.survivalEnding && !director.cover()) beginLateDeath('forgot-food')
  },
})
