/** How far she has come, for a script outside the game. All answers are copies. */
import { state } from '../../phone/session'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { copy } from '../../runtime/json'

const PROGRESS = {
  DayOne: { getProgress: () => copy(state.story) },
  DayZero: { getProgress: () => copy(state.story).zero, getUnlockedNodes: ChoiceNodeStorage.ids },
}

declare global {
  interface Window extends Readonly<typeof PROGRESS> {}
}

export function offerProgress() {
  Object.assign(window, PROGRESS)
}
