/** Games and stores as earlier versions would have left them, made from those of the main road. */
import type { GameState } from '../../src/phone/records'
import { copy } from '../../src/runtime/json'
import type { ChoiceNodeRecord } from '../../src/story/checkpoints'
import { openGame, type Store } from '../player'
import { storeAtTheEnd } from '../road'
import { checkpointsIn } from './legacy'

/** It has no count of repairs. In its place, each record whose meaning had changed said so by a mark of its own. */
export function asTheLastVersionSavedIt(game: GameState): GameState {
  const { story } = game
  const marks: [object | undefined, object][] = [
    [story, { repairs: undefined, continuityVersion: 1, zhaoSplitVersion: 1, privateVoteCopyVersion: 2 }],
    [game.timeline, { mengChoiceVersion: 2 }],
    [story.dayZeroEnding, { waterNoticeImmediateV3: true }],
    [story.firstMorning, { morningApologyV2: true }],
    [story.freeAction, { scheduleVersion: 4 }],
    [story.dayFourADorm, { hintTiming42: true, clockVersion: 1 }],
    [story.dayFourSleep?.phone, { motherTransferBalanceVersion: 2 }],
  ]
  for (const [record, mark] of marks) Object.assign(record ?? {}, mark)
  return game
}

let checkpoints: ReturnType<typeof checkpointsIn> | undefined

/** A checkpoint of the main road, as a record that may be changed. */
export async function checkpointAt(id: string): Promise<ChoiceNodeRecord> {
  checkpoints ??= checkpointsIn(await storeAtTheEnd())
  const record = checkpoints[id]
  if (!record) throw new Error(`The main road does not pass ${id}`)
  return copy(record)
}

/** A store as the first versions wrote it: plain text under each key, and an archive that is a plain record. */
export const storeOf = (game: GameState | undefined, others: Record<string, unknown> = {}): Store =>
  new Map(
    Object.entries({ '': game, '-continue': game, ...others })
      .filter(([, value]) => value)
      .map(([key, value]) => [`nerrowin-v1${key}`, JSON.stringify(value)]),
  )

export async function goingOnFrom(game: GameState) {
  const she = await openGame({ store: storeOf(game) })
  await she.tap('继续上次游戏')
  return she
}
