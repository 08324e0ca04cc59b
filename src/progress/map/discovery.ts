/** What she has reached in any game: the marks that the map keeps, her checkpoints and her endings. */
import type { GameState } from '../../phone/records'
import { ChoiceNodeStorage } from '../../runtime/archive'
import type { ChoiceNodeRecord } from '../../story/checkpoints'
import { completed, continuableGame, gameAtCheckpoint } from '../../story/saving'
import { readEndings } from '../endings/record'
import { lasting } from '../lasting'
import { endingOf, type WorldlineNode } from './graph'
import { marksOf } from './marks'
import { completeTheArchive } from './older-records'
import { TABS } from './tabs'

/** Checkpoints from before there was a map are looked through once; all later ones were marked as they were played. */
const LOOKED_BACK = 'checkpoints-scanned'

const discovery = lasting('worldline-discovery', (marks) => marks)

function mark(ids: readonly string[]) {
  const known = discovery.read()
  const fresh = ids.filter((id) => !known[id])
  if (fresh.length > 0) discovery.write({ ...known, ...Object.fromEntries(fresh.map((id) => [id, true])) })
}

export const rememberBranches = (progress: GameState) => mark(marksOf(progress))

export function lookBack() {
  if (discovery.read()[LOOKED_BACK]) return
  completeTheArchive()
  const games = [() => completed(continuableGame()), ...ChoiceNodeStorage.ids().map((id) => () => gameAtCheckpoint(id))]
  mark([...games.flatMap(marksOfStored), LOOKED_BACK])
}

/** A new player has nothing to look through yet. By her first visit to the map it could take seconds. */
export function lookBackWhileItIsQuick() {
  if (!discovery.read()[LOOKED_BACK] && ChoiceNodeStorage.ids().length === 0) lookBack()
}

/** One that can't be read tells nothing. */
function marksOfStored(read: () => GameState): string[] {
  try {
    return marksOf(read())
  } catch {
    return []
  }
}

/** The one to which she has come last, in any game. */
export function lastCardReached() {
  const stored = new Set(ChoiceNodeStorage.ids())
  const cards = TABS.flatMap((tab) =>
    tab.nodes
      .filter(({ kind, id }) => kind === 'story' && stored.has(id))
      .map(({ id }) => ({ tab, id, reachedAt: ChoiceNodeStorage.details<ChoiceNodeRecord>(id)?.reachedAt ?? 0 })),
  )
  return cards.sort((a, b) => a.reachedAt - b.reachedAt).pop()
}

export function reachedSoFar() {
  const [marks, stored, endings] = [discovery.read(), new Set(ChoiceNodeStorage.ids()), readEndings()]
  return {
    unlocked(node: WorldlineNode): boolean {
      const { kind, id, routeRecord } = node
      if (kind === 'death') return Boolean(endings[endingOf(node)] && (!routeRecord || marks[routeRecord]))
      return Boolean(marks[id]) || (kind !== 'bubble' && stored.has(id))
    },
    isLoadable: ({ kind, id }: WorldlineNode) => kind === 'story' && stored.has(id),
  }
}
