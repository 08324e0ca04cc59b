import type { GameState } from '../../../src/phone/records'
import { openGame, type Player } from '../../player'
import { storeAtMorning } from '../../road'
import { continueWith } from '../../walks'

/** At 10:30 of the third day, as the quarrel has ended. */
export async function afterTheDefence(given?: Player) {
  const she = given ?? (await openGame({ store: await storeAtMorning(1) }))
  await continueWith(she, ({ story, system, game, orders }) => {
    Object.assign(system, { date: '2045-09-10', time: '10:30' })
    Object.assign(game, { day: 3, survivalDays: { 1: true, 2: true, 3: true } })
    Object.assign(game.departedNpcs ?? {}, { xutang: { date: '2045-09-09', cause: 'day2-evening' } })
    Object.assign(story, { firstMorning: { phase: 'common' }, dayThreeFever: {} })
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
    const dayThreeMorning = { date: system.date, jiangAlive: !gone.includes('jiang') }
    Object.assign(story, { firstMorning: { phase: 'common' }, dayThreeMorning })
    orders.length = 0
    change?.(whole)
  })
  return she
}
