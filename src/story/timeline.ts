/** A run is one way through the story. It knows from which run and which checkpoint it branched off. */
import type { GameState } from '../phone/records'
import type { Route } from '../phone/routes'
import { now } from '../runtime/clock'
import { fieldsOf } from '../runtime/json'

export const STORY_SNAPSHOT_VERSION = 2

export interface StoryPosition {
  nodeId: string | null
  day: number
  date: string
  time: string
  route: Route
}

export interface RunTimeline {
  version: number
  runId: string
  parentRunId: string | null
  sourceNodeId: string | null
  nodeSequence: number
  createdAt: number
  snapshotAt: number | null
  position: StoryPosition
}

declare module '../phone/records' {
  interface GameState {
    timeline?: RunTimeline
  }
  interface Story {
    replayRun?: string
  }
}

export const storyRunId = () => `run-${now()}-${Math.random().toString(36).slice(2)}`

/** `unnamed` names the run of a game that has none yet. */
export function ensureStoryTimeline(game: GameState, unnamed = storyRunId): RunTimeline {
  if (!game.timeline?.runId) {
    game.timeline = {
      version: STORY_SNAPSHOT_VERSION,
      runId: game.story.replayRun ?? unnamed(),
      parentRunId: null,
      sourceNodeId: null,
      nodeSequence: 0,
      createdAt: now(),
      snapshotAt: null,
      position: storyPosition(game, null),
    }
  }
  game.story.replayRun = game.timeline.runId
  return game.timeline
}

/** Notes when and where the game stands, and at which checkpoint it last stood. */
export function stampTimeline(game: GameState, nodeId?: string): RunTimeline {
  const timeline = ensureStoryTimeline(game)
  timeline.snapshotAt = now()
  timeline.position = storyPosition(game, nodeId ?? timeline.position?.nodeId ?? null)
  return timeline
}

/** Every save has a moment of its own. She may have played on in another tab, and then the stored game is a later one. */
export function isSameSave(one: unknown, other: unknown): boolean {
  const [a, b] = [one, other].map((game) => fieldsOf(fieldsOf(game).timeline))
  return a?.runId === b?.runId && a?.snapshotAt === b?.snapshotAt
}

export function branchOff(game: GameState, sourceNodeId: string) {
  const timeline = ensureStoryTimeline(game)
  Object.assign(timeline, { parentRunId: timeline.runId, runId: storyRunId(), sourceNodeId, createdAt: now() })
  game.story.replayRun = timeline.runId
}

function storyPosition({ game, system, story }: GameState, nodeId: string | null): StoryPosition {
  return { nodeId, day: game.day, date: system.date, time: system.time, route: { ...story.route } }
}
