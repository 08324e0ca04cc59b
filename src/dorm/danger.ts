/** How much the student union minds her. It grows as the campus empties, and with what she says. */
import { state } from '../phone/session'
import { rule } from '../story/segment'

declare module '../phone/records' {
  interface Game {
    dangerValue?: number
    /** The count of students that the value has last been charged for. */
    dangerPopulation?: number
    dangerLedgerVersion?: 2
  }
}

const AT_FIRST = 20
const FOR_EACH_STUDENT = 2

/** The value, brought up to date. The first asking opens the ledger, and charges nothing. */
export function danger(): number {
  const { game } = state
  const alive = game.campusPopulation?.alive
  game.dangerLedgerVersion = 2
  game.dangerValue ??= AT_FIRST
  if (alive === undefined) return game.dangerValue
  const before = game.dangerPopulation ?? alive
  game.dangerValue += FOR_EACH_STUDENT * Math.max(0, before - alive)
  game.dangerPopulation = Math.min(before, alive)
  return game.dangerValue
}

export function changeDanger(by: number) {
  state.game.dangerValue = danger() + by
}

export const dangerLedger = rule({
  settle() {
    if (state.game.dangerValue !== undefined) danger()
  },
})
