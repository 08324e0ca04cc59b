/** The played games on which the figures are taken, each as the store that she leaves. */
import { VOTE_BOARD } from '../test/days/four/board-solutions'
import { FOURTH_MORNING } from '../test/days/four/day-four'
import { COUNTERATTACK, debating, SCARF_AND_MEAL } from '../test/days/four/debate-to-night'
import { goHome } from '../test/her-game'
import { storeAtMorning, storeAtTheEnd } from '../test/main-road'
import { openGame, type Store } from '../test/player'
import { type Step, walk } from '../test/walk'

export type Game = () => Promise<Store>

/** The map's tab and card of the last evening, where the campus phone is as full as it gets. */
export const TO_THE_LAST_EVENING = ['第四日', '回应林晴的后悔'] as const

function played(from: Game, steps: readonly Step[]): Game {
  let store: Store | undefined
  return async () => {
    if (!store) {
      const she = await openGame({ store: await from() })
      await walk(she, [...steps, she.reload], { looks: () => she.wait(200) })
      store = she.store
    }
    return new Map(store)
  }
}

/** The main road to the end of the epilogue. She holds the second phone. */
export const theEnd: Game = storeAtTheEnd

/** From the end she has gone back by the map, to have the campus phone in her hand. */
export const lastEvening = played(theEnd, ['再一次抉择', ...TO_THE_LAST_EVENING])

/** The same evening, left on the home screen: no other page has been drawn when she goes on. */
export const lastEveningAtHome = played(lastEvening, ['继续上次游戏', goHome])

const TO_THE_VOTES = [
  '继续上次游戏',
  ...FOURTH_MORNING,
  ...debating('good', 'good'),
  ...SCARF_AND_MEAL,
  ...COUNTERATTACK,
]

const [CARDS, SLIDER] = [VOTE_BOARD.indexOf('拖入一名成员') + 1, VOTE_BOARD.indexOf('增加一票')]

export const boardWithCards = played(() => storeAtMorning(4), [...TO_THE_VOTES, ...VOTE_BOARD.slice(0, CARDS)])

export const boardWithSlider = played(boardWithCards, ['继续上次游戏', ...VOTE_BOARD.slice(CARDS, SLIDER)])
