/**
 * The checkpoints of a run know how its passages were played. So a return to one of them offers the choices of that
 * run, whatever she has chosen in others since.
 */
import { state } from '../../phone/session'
import { ChoiceNodeStorage } from '../../runtime/archive'
import { afterNextFrame } from '../../runtime/clock'
import type { ChoiceNodeRecord } from '../../story/checkpoints'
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
