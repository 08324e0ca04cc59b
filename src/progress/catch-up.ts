/** She may have played before some record was kept. It is then made from her stored games, once. */
import type { GameState } from '../phone/records'
import { ChoiceNodeStorage } from '../runtime/archive'
import { afterNextFrame } from '../runtime/clock'
import { completed, continuableGame, gameAtCheckpoint, savedGame } from '../story/saving'

export interface Latecomer {
  isBehind(): boolean
  /** A game that it can't make sense of is passed over. */
  learnFrom(game: GameState): void
  caughtUp(): void
}

const latecomers: Latecomer[] = []

export const addLatecomer = (latecomer: Latecomer) => void latecomers.push(latecomer)

/** Unpacking every checkpoint is slow, so one pass serves them all. */
export function catchUpOnStoredGames() {
  afterNextFrame(() => {
    const behind = latecomers.filter(({ isBehind }) => isBehind())
    if (behind.length === 0) return
    const checkpoint = (id: string) => () => gameAtCheckpoint(id)
    for (const stored of [savedGame, () => completed(continuableGame()), ...ChoiceNodeStorage.ids().map(checkpoint)]) {
      const game = attempt(stored) as GameState | undefined
      if (game?.story?.started) for (const { learnFrom } of behind) attempt(() => learnFrom(game))
    }
    for (const { caughtUp } of behind) caughtUp()
  })
}

function attempt(work: () => unknown): unknown {
  try {
    return work()
  } catch {}
}
