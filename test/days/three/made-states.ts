/*
 * Puts games at points of the third day for tests to start from. Two of the functions open a
 * stored morning, or take the game they are given, and write the date, the survivors and the
 * story's phases straight into its records. The third walks the road to a plan once and then opens
 * copies of the store that it left. The last one edits records only, and fits inside the change
 * that the others accept.
 */
import type { GameState } from '../../../src/phone/records'
import { openGame, type Player, type Store } from '../../player'
import { morningOf, storeAtMorning } from '../../road'
import { walk } from '../../walk'
import { continueWith } from '../../walks'
import { TO_A_PLAN } from './walks'

/** At 10:30 of the third day, as the quarrel has ended. */
export async function afterTheDefence(given?: Player) {
  const she = given ?? (await openGame({ store: await storeAtMorning(1) }))
  await continueWith(she, ({ story, system, game, orders }) => {
    Object.assign(system, { date: '2045-09-10', time: '10:30' })
    Object.assign(game, { day: 3, survivalDays: { 1: true, 2: true, 3: true } })
    Object.assign(game.departedNpcs ?? {}, { xutang: { date: '2045-09-09', cause: 'day2-evening' } })
    Object.assign(story, { firstMorning: { phase: 'common' }, dayThreeFever: {} })
    // Emptied in place, so that no order of the stored morning is still on its way.
    orders.length = 0
  })
  return she
}

/** As she goes back to sleep after the fourth chapter, with these classmates gone. */
export async function beforeTheThirdMorning(gone: string[], change?: (game: GameState) => unknown, given?: Player) {
  const she = given ?? (await openGame({ store: await storeAtMorning(1) }))
  await continueWith(she, (whole) => {
    const { story, system, game, orders } = whole
    const departure = { date: '2045-09-09', cause: 'group-suspicion' }
    Object.assign(system, { date: '2045-09-10', time: '00:00' })
    Object.assign(game, { day: 3, survivalDays: { 1: true, 2: true }, campusPopulation: { alive: 30 } })
    Object.assign(game.departedNpcs ?? {}, Object.fromEntries(gone.map((who) => [who, departure])))
    Object.assign(story, { firstMorning: { phase: 'common' }, dayTwoNight: { phase: 'done' } })
    orders.length = 0
    // Runs last, so a test can override anything set above.
    change?.(whole)
  })
  return she
}

/**
 * Filled by the first call that gets through the walk, and kept as long as the module is loaded.
 */
let planned: Store | undefined

/** At 15:56 on the main road, in the help group. */
export async function withAPlan(change?: (game: GameState) => unknown) {
  if (!planned) {
    const first = await morningOf(3)
    await walk(first, TO_A_PLAN)
    await first.reload()
    planned = new Map(first.store)
  }
  // Each caller gets a Map of its own; otherwise the entries one game writes would turn up in the
  // next.
  const she = await openGame({ store: new Map(planned) })
  await she.tap('继续上次游戏')
  if (change) await continueWith(she, change)
  return she
}

/** The group has removed her on the first night, and not 温宁. */
export function voteOut(target: 'zhao' | 'cheng', { game: { departedNpcs = {} }, story }: GameState) {
  // The departure record of 温宁 passes to the other girl, so this has to come before the deletion,
  // which would lose it.
  departedNpcs[target] = departedNpcs.wen
  delete departedNpcs.wen
  Object.assign(story.dayOneReport?.groupResult ?? {}, { target })
}
