/** A game at 13:39 of the last day, made from the first morning's. */
import { PEOPLE } from '../../../src/cast/people'
import { SUPPLIES } from '../../../src/dorm/supplies/catalogue'
import { packParcel } from '../../../src/dorm/supplies/parcels'
import type { GameState } from '../../../src/phone/records'
import { continueWith } from '../../her-game'
import { morningOf } from '../../main-road'
import type { Player } from '../../player'

const GIVERS = ['hean', 'hanlu', 'huang-transfer-1', 'huang-transfer-2', 'huangyiyi']

export async function beforeTheDebate(change?: (game: GameState) => unknown, given?: Player) {
  const she = given ?? (await morningOf(1))
  await continueWith(she, (game) => {
    const date = '2045-09-11'
    Object.assign(game.system, { date, time: '13:39' })
    Object.assign(game.game, {
      day: 4,
      survivalDays: { 1: true, 2: true, 3: true, 4: true },
      campusPopulation: { alive: 23 },
    })
    for (const who of ['wen', 'jiangning']) Object.assign(game.game.departedNpcs ?? {}, { [who]: { date } })
    Object.assign(game.story, {
      firstMorning: { phase: 'common' },
      dayFourDelegation: {
        phase: 'registered',
        receivedDelegations: Object.fromEntries(GIVERS.map((giver) => [giver, 'me'])),
      },
      dayFourHean: { phase: 'done' },
      dayFourReasoning: { phase: 'group' },
      dayFourConfrontation: { phase: 'done' },
      dayFourAfterConfrontation: { phase: 'done' },
      dayFourADorm: { phase: 'done', transferred: true },
    })
    const blank = { status: '', preview: '', time: '13:01', unread: 0 }
    for (const { chat: id, name, avatar } of [PEOPLE.hean, PEOPLE.huang])
      game.contacts.push({ id, name, avatar, ...blank })
    const members = ['me', 'huang', 'stranger-a1', 'stranger-a2', 'stranger-a3']
    game.contacts.push({ id: 'day4-a-group', name: '女生A栋临时互助群', avatar: 'chat_help_group', members, ...blank })
    const lines = SUPPLIES.slice(0, 1).map((product) => ({ ...product, quantity: 1 }))
    const parcel = { ...packParcel('DR1', lines, { date, time: '00:01' }), status: '待领取', arrivalNotified: true }
    game.orders = [parcel]
    change?.(game)
  })
  return she
}
