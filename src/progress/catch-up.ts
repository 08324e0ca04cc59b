/** She may have played before some record was kept. It is then made from her stored games, once. */
import type { GameState } from '../phone/records'
import { ChoiceNodeStorage } from '../runtime/archive'
import { afterNextFrame } from '../runtime/clock'
import type { ChoiceNodeRecord } from '../story/checkpoints'
import { completed, continuableGame, gameAtCheckpoint, savedGame } from '../story/saving'

export interface Latecomer {
  isBehind(): boolean
  /** The oldest game comes first. One that it can't make sense of is passed over. */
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
    const checkpoints = checkpointsByAge().map((id) => () => gameAtCheckpoint(id))
    for (const stored of [...checkpoints, () => completed(continuableGame()), savedGame]) {
      const game = attempt(stored)
      if (game?.story?.started) for (const { learnFrom } of behind) attempt(() => learnFrom(game))
    }
    for (const { caughtUp } of behind) caughtUp()
  })
}

function checkpointsByAge(): string[] {
  const reachedAt = (id: string) => attempt(() => ChoiceNodeStorage.details<ChoiceNodeRecord>(id))?.reachedAt ?? 0
  const dated = ChoiceNodeStorage.ids().map((id) => ({ id, at: reachedAt(id) }))
  return dated.sort((a, b) => a.at - b.at).map(({ id }) => id)
}

function attempt<Result>(work: () => Result): Result | undefined {
  try {
    return work()
  } catch {}
}
