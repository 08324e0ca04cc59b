/** Turns a game of today into one that the last earlier version could have saved. */
import type { GameState } from '../../src/phone/records'

/** It has no count of repairs. In its place, each record whose meaning had changed said so by a mark of its own. */
export function asTheLastVersionSavedIt(game: GameState): GameState {
  const { story } = game
  const marks: [object | undefined, object][] = [
    [story, { repairs: undefined, continuityVersion: 1, zhaoSplitVersion: 1, privateVoteCopyVersion: 2 }],
    [story.dayZeroEnding, { waterNoticeImmediateV3: true }],
    [story.firstMorning, { morningApologyV2: true }],
    [story.freeAction, { scheduleVersion: 4 }],
    [story.dayFourADorm, { hintTiming42: true, clockVersion: 1 }],
    [story.dayFourSleep?.phone, { motherTransferBalanceVersion: 2 }],
  ]
  for (const [record, mark] of marks) Object.assign(record ?? {}, mark)
  return game
}
