/** Games put before the two boards, and before the last night. */
import type { GameState } from '../../../src/phone/records'
import { openGame, type Player } from '../../player'
import { storeAtMorning } from '../../road'
import { continueWith } from '../../walks'
import { beforeTheDebate } from './before-the-debate'

async function withRecords(records: object, given?: Player) {
  const she = given ?? (await openGame({ store: await storeAtMorning(1) }))
  await continueWith(she, ({ story, orders }) => {
    Object.assign(story, { firstMorning: { phase: 'common' }, ...records })
    orders.length = 0
  })
  return she
}

export const atTheTestimony = (she?: Player) =>
  withRecords({ dayFourReasoning: {}, route: { view: 'day4-reasoning', active: null } }, she)

const history = [
  { label: '委托开放', shen: 12, me: 0 },
  { label: '第三次公开辩论', shen: 9, me: 11 },
]

export const atTheVotes = (she?: Player) =>
  withRecords({ dayFourCounterattack: { phase: 'reasoning', history, before: { shen: 9, me: 11 }, withdrawn: 1 } }, she)

export const atTheLastNight = (change?: (game: GameState) => unknown, she?: Player) =>
  beforeTheDebate((game) => {
    game.system.time = '21:23'
    game.orders = []
    Object.assign(game.story, {
      dayFourDebate: { phase: 'done' },
      dayFourPickup: { phase: 'done', done: true },
      dayFourCounterattack: { phase: 'done' },
      dayFourFinal: { phase: 'lin-wait', index: 0 },
    })
    change?.(game)
  }, she)
