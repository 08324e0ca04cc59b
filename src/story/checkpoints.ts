/** A checkpoint is a whole game, stored at a branch point so that she can choose again. */
import type { ChatId } from '../cast/chats'
import type { GameState } from '../phone/records'
import type { Route } from '../phone/routes'
import { persist, playing, state } from '../phone/session'
import { ChoiceNodeStorage } from '../runtime/archive'
import { now } from '../runtime/clock'
import { segments } from './segment'
import { ensureStoryTimeline, STORY_SNAPSHOT_VERSION, type StoryPosition, stampTimeline } from './timeline'

export interface Checkpoint {
  id: string
  title: string
  /** A label such as "第一日 · 清晨". */
  day?: string
  /** The chat in which the choice is made. */
  chat?: ChatId
  /** Whether a game really stands at this choice. One that does not is neither stored nor loaded. */
  standsAt?(game: GameState): boolean
}

interface Details {
  worldline?: boolean
  /** A real fork: it replaces a plain checkpoint of the same run, and is never replaced by one. */
  branchPoint?: boolean
}

export interface ChoiceNodeRecord extends Details {
  checkpoint: GameState
  reachedAt: number
  snapshotAt: number
  snapshotVersion: number
  runId: string
  parentRunId: string | null
  sourceNodeId: string | null
  nodeOrder: number
  position: StoryPosition
}

/** Every checkpoint of the story, in its order. */
export const STORY_CHOICES: Checkpoint[] = []

export function listStoryChoices() {
  const voices = [...segments].reverse().flatMap((one) => [...(one.plays ?? []), one])
  STORY_CHOICES.push(...voices.flatMap(({ checkpoints = [] }) => checkpoints))
}

export const checkpointOf = (id: string) => STORY_CHOICES.find((entry) => entry.id === id)

interface Capture extends Details {
  /** The page to reopen, when it is not the open one. */
  route?: Route
}

/** Stores the game under an id, once in each run; a later run replaces what an earlier one stored. */
export function captureStoryNode(id: string, { route = state.story.route, ...details }: Capture = {}): boolean {
  if (!playing || isStoredInThisRun(id, details) || checkpointOf(id)?.standsAt?.(state) === false) return false
  const timeline = stampTimeline(state, id)
  timeline.nodeSequence += 1
  const { runId, parentRunId, sourceNodeId, nodeSequence } = timeline
  const position = { ...timeline.position, route }
  // No deep copy: the archive writes it out at once.
  const checkpoint = { ...state, story: { ...state.story, route }, timeline: { ...timeline, position } }
  const record: ChoiceNodeRecord = {
    ...details,
    reachedAt: now(),
    snapshotAt: now(),
    checkpoint,
    snapshotVersion: STORY_SNAPSHOT_VERSION,
    runId,
    parentRunId,
    sourceNodeId,
    nodeOrder: nodeSequence,
    position,
  }
  ChoiceNodeStorage.put(id, record)
  offered.add(`${runId} ${id}`)
  persist()
  return true
}

/** An archive that can't be read takes nothing; without this, a waiting choice would knock at it with every beat. */
const offered = new Set<string>()

function isStoredInThisRun(id: string, { branchPoint }: Details): boolean {
  const { runId } = ensureStoryTimeline(state)
  if (!branchPoint && offered.has(`${runId} ${id}`)) return true
  const stored = ChoiceNodeStorage.details<ChoiceNodeRecord>(id)
  return stored?.runId === runId && (!branchPoint || stored.branchPoint === true)
}
