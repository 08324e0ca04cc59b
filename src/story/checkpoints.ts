/** A checkpoint is a whole game, stored at a branch point so that she can choose again. */
import type { ChatId } from '../cast/chats'
import type { GameState } from '../phone/records'
import type { Route } from '../phone/routes'
import { persist, playing, putOffSaving, state } from '../phone/session'
import { ChoiceNodeStorage } from '../runtime/archive'
import { afterNextFrame, now } from '../runtime/clock'
import { copy } from '../runtime/json'
import type { Value } from './choices'
import { ask, recordOf, segments } from './segment'
import { ensureStoryTimeline, STORY_SNAPSHOT_VERSION, type StoryPosition, stampTimeline } from './timeline'

export interface Checkpoint {
  id: string
  /** What stands on its card. Without it the branch map has none. */
  title?: string
  /** The chat in which the choice is made. */
  chat?: ChatId
  /** The page to reopen, when it is not the open one. */
  route?: Route
  /** Changes the copy that is stored, and not the game that goes on. */
  prepare?(copy: GameState): void
  /** Changes the game as she returns to it. It is also shown the game that she has `left`. */
  loaded?(game: GameState, left: GameState): void
  /** Whether a game really stands at this choice. One that does not is neither stored nor loaded. */
  standsAt?(game: GameState): boolean
  /** What she can answer there, where that is the same in every game. */
  answers?: readonly { id: Value; label: string }[]
  /** Which of them the record of its segment has noted. */
  answered?(record: unknown): Value | undefined
}

export interface ChoiceNodeRecord {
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

interface ListedCheckpoint extends Checkpoint {
  answeredIn(game: GameState): Value | undefined
}

/** Every checkpoint of the story, in its order. */
export const STORY_CHOICES: ListedCheckpoint[] = []

export function listStoryChoices() {
  for (const one of [...segments].reverse()) {
    const own = [...(one.plays ?? []), one].flatMap(({ checkpoints = [] }) => checkpoints)
    const listed = own.map((each) => ({
      ...each,
      answeredIn: (game: GameState) => each.answered?.(recordOf(one, game)),
    }))
    STORY_CHOICES.push(...listed)
  }
}

export const checkpointOf = (id: string) => STORY_CHOICES.find((entry) => entry.id === id)

const currentCheckpoints = () => ask((asked, record) => asked.checkpoint?.(record))

/** Stores those at which the game stands now. */
export function storeCheckpoints() {
  for (const { id, route } of currentCheckpoints()) captureStoryNode(id, { route })
}

/** Whether the map leads back to just where the game stands. */
export const isAtCheckpoint = () => currentCheckpoints().some(({ id }) => isStoredInThisRun(id))

/** Stores the game under an id, once in each run; a later run replaces what an earlier one stored. */
export function captureStoryNode(id: string, given: { route?: Route } = {}): boolean {
  const entry = checkpointOf(id)
  const { route = entry?.route ?? state.story.route } = given
  if (!playing || isStoredInThisRun(id) || entry?.standsAt?.(state) === false || isDoomed()) return false
  const timeline = stampTimeline(state, id)
  timeline.nodeSequence += 1
  const { runId, parentRunId, sourceNodeId, nodeSequence } = timeline
  const position = { ...timeline.position, route }
  // The archive writes it out at once, so only what is to be changed needs a deep copy. Messages are frozen.
  const { messages, ...rest } = state
  const game = entry?.prepare ? { ...copy(rest), messages: { ...messages } } : state
  entry?.prepare?.(game)
  const checkpoint = { ...game, story: { ...game.story, route }, timeline: { ...timeline, position } }
  // Back where the run has set out: what others have noted there stays.
  const carriedOn = sourceNodeId === id ? ChoiceNodeStorage.details(id) : undefined
  const record: ChoiceNodeRecord = {
    ...carriedOn,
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
  // The store still has it as it was, so this one can wait.
  if (carriedOn) ChoiceNodeStorage.putLater(id, record)
  else ChoiceNodeStorage.put(id, record)
  offered.add(`${runId} ${id}`)
  persist()
  return true
}

/** From now on it belongs to the run that has just gone back to it. She is waiting to see it, so it is stored when she does. */
export function takeOverCheckpoint(id: string) {
  const { runId } = ensureStoryTimeline(state)
  const offer = `${runId} ${id}`
  offered.add(offer)
  afterNextFrame(() => {
    offered.delete(offer)
    if (ensureStoryTimeline(state).runId === runId) captureStoryNode(id)
    putOffSaving()
  })
}

const isDoomed = () => ask((asked, record) => asked.doomed?.(record)).includes(true)

/** Without this, a waiting choice would knock at the archive with every beat, even at one that takes nothing. */
const offered = new Set<string>()

function isStoredInThisRun(id: string): boolean {
  const { runId } = ensureStoryTimeline(state)
  const offer = `${runId} ${id}`
  if (offered.has(offer)) return true
  if (ChoiceNodeStorage.details<ChoiceNodeRecord>(id)?.runId === runId) offered.add(offer)
  return offered.has(offer)
}
