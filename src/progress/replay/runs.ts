/**
 * The checkpoints of a run know how its passages were played. So a return to one of them offers the choices of that
 * run, whatever she has chosen in others since.
 */
import type { GameState } from '../../phone/records'
import { state } from '../../phone/session'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { afterNextFrame } from '../../runtime/clock'
import type { ChoiceNodeRecord } from '../../story/checkpoints'
import { completed } from '../../story/saving'
import { ensureStoryTimeline } from '../../story/timeline'

/** As they come from the store: nothing in them can be relied on. */
export interface RunNotes {
  cgReplayHistories?: unknown
  pickupReplayHistories?: unknown
}

type Details = Omit<ChoiceNodeRecord, 'checkpoint'> & RunNotes

/** Those of the checkpoint from which this run has set out. */
export function notesOfThisRun(): RunNotes {
  const { sourceNodeId } = ensureStoryTimeline(state)
  return (sourceNodeId && ChoiceNodeStorage.details<Details>(sourceNodeId)) || {}
}

export function noteInThisRun(change: (notes: RunNotes) => RunNotes) {
  const { runId } = ensureStoryTimeline(state)
  afterNextFrame(() => ChoiceNodeStorage.annotate<Details>((node) => (node.runId === runId ? change(node) : undefined)))
}

/** Each stored run as far as it has come, the earliest first, and at the end the game that she is playing. */
export function runsSoFar(): { game: GameState; notes: RunNotes }[] {
  const nodes = ChoiceNodeStorage.ids()
    .map((id) => ({ ...ChoiceNodeStorage.details<Details>(id), id }))
    .sort((a, b) => (a.reachedAt ?? 0) - (b.reachedAt ?? 0))
  const furthest = nodes.filter((node, index) => !nodes.slice(index + 1).some(({ runId }) => runId === node.runId))
  const stored = furthest.flatMap((notes) => {
    try {
      return { game: completed(ChoiceNodeStorage.record<ChoiceNodeRecord>(notes.id)?.checkpoint), notes }
    } catch {
      return []
    }
  })
  return [...stored, { game: state, notes: {} }]
}
