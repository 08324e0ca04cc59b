/** Games and stores as earlier versions would have left them, made from those of the main road. */
import type { GameState } from '../../src/phone/records'
import { copy } from '../../src/runtime/json'
import type { ChoiceNodeRecord } from '../../src/story/checkpoints'
import { storeAtTheEnd } from '../main-road'
import { openGame, type Store } from '../player'
import { checkpointsIn } from './legacy'

function marked(game: GameState, marks: [object | undefined, object][]): GameState {
  for (const [record, mark] of marks) Object.assign(record ?? {}, mark)
  return game
}

/** It has no count of repairs. In its place, a record whose meaning had changed was made with a mark of its own. */
export const asPlayedInOneSitting = (game: GameState) =>
  marked(game, [
    [game, { forumAvatarVersion: 1 }],
    [game.story, { repairs: undefined }],
    [game.timeline, { mengChoiceVersion: 2 }],
    [game.story.dayZeroEnding, { waterNoticeImmediateV3: true }],
    [game.story.freeAction, { scheduleVersion: 4 }],
    [game.story.dayFourADorm, { hintTiming42: true, clockVersion: 1 }],
    [game.story.dayFourSleep?.phone, { motherTransferBalanceVersion: 2 }],
  ])

/** Other marks were put on it only when its page was next loaded. */
export const asTheLastVersionSavedIt = (game: GameState) =>
  marked(asPlayedInOneSitting(game), [
    [game.story, { continuityVersion: 1, zhaoSplitVersion: 1, privateVoteCopyVersion: 2 }],
    [game.story.firstMorning, { morningApologyV2: true }],
  ])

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
