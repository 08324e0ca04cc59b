/** What she has reached in any game: the marks that the map keeps, her checkpoints and her endings. */
import type { GameState } from '../../phone/records'
import { ChoiceNodeStorage } from '../../runtime/archive'
import type { Fields } from '../../runtime/json'
import { readSettings, writeSetting } from '../../runtime/settings'
import { saveKey } from '../../runtime/storage'
import type { ChoiceNodeRecord } from '../../story/checkpoints'
import { completed } from '../../story/saving'
import { readEndings } from '../endings/record'
import { endingOf, type WorldlineNode } from './graph'
import { marksOf } from './marks'

/** Checkpoints from before there was a map are looked through once; all later ones were marked as they were played. */
const LOOKED_BACK = 'checkpoints-scanned'

const key = () => `${saveKey()}-worldline-discovery`

let known: Fields | undefined

function discovered(): Fields {
  known ??= readSettings(key())
  return known
}

function mark(ids: readonly string[]) {
  const fresh = ids.filter((id) => !discovered()[id])
  if (fresh.length === 0) return
  // Another tab may have been played meanwhile.
  known = { ...readSettings(key()), ...known, ...Object.fromEntries(fresh.map((id) => [id, true])) }
  writeSetting(key(), JSON.stringify(known))
}

export const rememberBranches = (progress: GameState) => mark(marksOf(progress))

export function lookBack() {
  if (!discovered()[LOOKED_BACK]) mark([...ChoiceNodeStorage.ids().flatMap(marksOfCheckpoint), LOOKED_BACK])
}

/** One that can't be read tells nothing. */
function marksOfCheckpoint(id: string): string[] {
  try {
    return marksOf(completed(ChoiceNodeStorage.record<ChoiceNodeRecord>(id)?.checkpoint))
  } catch {
    return []
  }
}

export function reachedSoFar() {
  const [marks, stored, endings] = [discovered(), new Set(ChoiceNodeStorage.ids()), readEndings()]
  return {
    unlocked(node: WorldlineNode): boolean {
      const { kind, id, routeRecord } = node
      if (kind === 'death') return Boolean(endings[endingOf(node)] && (!routeRecord || marks[routeRecord]))
      return Boolean(marks[id]) || (kind !== 'bubble' && stored.has(id))
    },
    isLoadable: ({ kind, id }: WorldlineNode) => kind === 'story' && stored.has(id),
  }
}
