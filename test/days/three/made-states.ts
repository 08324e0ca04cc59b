import { HG_ID } from '../../../src/cast/chats'
import type { ReportRound } from '../../../src/dorm/report/record'
import { type Parcel, packParcel } from '../../../src/dorm/supplies/parcels'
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
    Object.assign(story, { firstMorning: { phase: 'common' }, dayTwoNight: { phase: 'done' } })
    orders.length = 0
    change?.(whole)
  })
  return she
}

/** At 15:56 in the help group, with a plan, a parcel on the roof and these classmates gone. */
export async function withAPlan(gone: string[], change?: (game: GameState) => unknown, given?: Player) {
  const she = given ?? (await openGame({ store: await storeAtMorning(1) }))
  await continueWith(she, (whole) => {
    const { story, system, game, orders } = whole
    const departure = { date: '2045-09-08', cause: 'group-suspicion' }
    const parcel = packParcel('DR3', orders[0]?.lines ?? [], { date: '2045-09-09', time: '22:00' })
    Object.assign(system, { date: '2045-09-10', time: '15:56' })
    Object.assign(game, { day: 3, survivalDays: { 1: true, 2: true, 3: true }, campusPopulation: { alive: 26 } })
    Object.assign(game.departedNpcs ?? {}, Object.fromEntries(gone.map((who) => [who, departure])))
    Object.assign(story, {
      firstMorning: undefined,
      firstMorningReady: undefined,
      dayThreeReasoning: { phase: 'group' },
    })
    story.dayOneReport = { phase: 'result', homeReturned: true, groupResult: { target: gone[0] } } as ReportRound
    story.route = { view: 'chat', active: HG_ID }
    whole.orders = [{ ...parcel, arrivalNotified: true } as Parcel]
    change?.(whole)
  })
  return she
}
