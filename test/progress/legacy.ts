/** What a store holds, in a form in which two playings can be compared. */
import type { GameState } from '../../src/phone/records'
import { parseTable, readValue } from '../../src/runtime/entry-table'
import { unpack } from '../../src/runtime/packing'
import { atOnce } from '../../src/runtime/stretches'
import type { ChoiceNodeRecord } from '../../src/story/checkpoints'
import type { Store } from '../player'
import { withoutClocks } from '../walk'

export const stored = (store: Store, key: string) => unpack(store.get(key) ?? '{}').text

export function checkpointsIn(store: Store): Record<string, ChoiceNodeRecord> {
  const archive = atOnce(parseTable([stored(store, 'nerrowin-v1-choice-nodes')]))
  return Object.fromEntries([...archive.root].map(([id, item]) => [id, readValue(archive, item) as ChoiceNodeRecord]))
}

/** A game without its clocks, and without what is named after them. */
function essence({ timeline, story: { replayRun, ...story }, ...game }: GameState) {
  return JSON.parse(withoutClocks({ ...game, story }).replace(/DR\d{13}|(?<="(locker|puzzleToken)":")[^"]+/g, ''))
}

/** All that a day leaves behind. */
export function legacyOf(store: Store) {
  const checkpoints = Object.entries(checkpointsIn(store)).map(([id, { checkpoint }]) => [id, essence(checkpoint)])
  const [game, marks] = ['continue', 'worldline-discovery'].map((key) =>
    JSON.parse(stored(store, `nerrowin-v1-${key}`)),
  )
  return { game: essence(game), checkpoints: Object.fromEntries(checkpoints), marks }
}
