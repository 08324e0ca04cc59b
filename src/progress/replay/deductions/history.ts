/** The deductions that she has solved in any game, each with the circumstances in which she did. */
import type { GameState } from '../../../phone/records'
import { isRecord, ownField } from '../../../runtime/json'
import { replayHistory } from '../replay'
import type { Deduction } from './deduction'

export interface Completion {
  id: string
  context: string
  /**
   * hasSolved counts a row only if this is set, so a stored row without it still leaves the
   * deduction unsolved.
   */
  complete?: true
}

const VERSION = 1

/**
 * Anything stored under another version reads as no version and no records, which makes
 * hasAHistory false. Null rows are dropped because hasSolved and noteAsSolved read fields of each
 * row.
 */
const history = replayHistory(
  'reasoning-history',
  ({ version, records }): { version?: number; records: Completion[] } =>
    version === VERSION && Array.isArray(records) ? { version, records: records.filter(Boolean) } : { records: [] },
)

export const hasAHistory = () => history.read().version === VERSION

export const hasSolved = (id: string, context: string) =>
  history.read().records.some((row) => row.id === id && row.context === context && row.complete)

/**
 * An earlier row with the same id and context gives way to the new one, so repeats don't pile up.
 * An empty list still writes the version, and hasAHistory is true from then on.
 */
export function noteAsSolved(solved: Completion[]) {
  let { records } = history.read()
  for (const { id, context } of solved)
    records = [...records.filter((row) => row.id !== id || row.context !== context), { id, context, complete: true }]
  history.write({ version: VERSION, records })
}

/** The same text for the same circumstances, in whatever order they came about. */
export function contextOf({ circumstances }: Deduction, progress: GameState): string {
  const { departedNpcs = {}, identity = null } = progress.game
  const departed = Object.keys(departedNpcs).filter((who) => departedNpcs[who])
  const route = { departed: departed.sort(), identity, role: ownField(progress.game, 'role') ?? null }
  // JSON.stringify passes the members of a returned object through the replacer again, so nested
  // keys are sorted too: { b: 1, a: { d: 2, c: 3 } } gives {"a":{"c":3,"d":2},"b":1}.
  return JSON.stringify({ route, ...circumstances(progress) }, (_, value) =>
    isRecord(value) ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1))) : value,
  )
}
