/**
 * The offer to skip a passage, and the skipping: the passage's own steps, unseen and unheard, one every other frame.
 * Each is a move that she could have made herself, so wherever it stops she can go on by hand.
 */
import { director } from '../../phone/director'
import type { GameState } from '../../phone/records'
import { playing, redraw, state } from '../../phone/session'
import { closeSheet } from '../../phone/sheets'
import { stopInteractionSounds } from '../../phone/sounds'
import { nextFrame } from '../../runtime/clock'
import type { Fields } from '../../runtime/json'
import { storeCheckpoints } from '../../story/checkpoints'
import { rule, storyEndingOwner } from '../../story/segment'
import { lasting } from '../lasting'
import { Offer, Progress, type ReplayTexts } from './card'

/** It answers `false` when the game does not stand where it should. */
export type ReplayStep = () => unknown

export interface Passage {
  texts: ReplayTexts
  /** The steps from where it stands as she accepts. With none she is simply left in it. */
  steps(): ReplayStep[]
  /** Once this no longer holds, the offer or the replay is dropped. Another game or an ending always drops it. */
  stands?(): boolean
  declined?(): void
  /** A step has failed, and the passage is in her hands again. */
  lost?(): void
}

interface Replay {
  passage: Passage
  game: GameState
  /** From the moment she has accepted. */
  steps?: ReplayStep[]
  taken: number
}

let latest: Replay | undefined

function current(): Replay | undefined {
  const holds = latest?.game === state && playing && !storyEndingOwner() && latest.passage.stands?.() !== false
  if (!holds) latest = undefined
  return latest
}

/** For a `settle`. False while another passage is offered or skipped: there is a `settle` again when that is over. */
export function offerToSkip(passage: Passage): boolean {
  if (current()) return false
  latest = { passage, game: state, taken: 0 }
  closeSheet()
  redraw()
  return true
}

export const replays = rule({
  interlude() {
    const replay = current()
    if (!replay) return
    const { passage, steps, taken } = replay
    if (steps) return { opaque: true, view: <Progress texts={passage.texts} share={taken / steps.length} /> }
    const view = <Offer texts={passage.texts} skip={() => skip(replay)} decline={() => decline(replay)} />
    return { opaque: false, view }
  },
})

function decline({ passage }: Replay) {
  close()
  passage.declined?.()
}

function skip(replay: Replay) {
  const steps = replay.passage.steps()
  if (steps.length === 0) return close()
  replay.steps = steps
  stopInteractionSounds()
  showAndGoOn(replay)
}

function showAndGoOn(replay: Replay) {
  redraw()
  nextFrame(() => nextFrame(() => current() === replay && takeTheNextStep(replay)))
}

function takeTheNextStep(replay: Replay) {
  const step = replay.steps?.[replay.taken]
  if (!step) return close()
  // The steps are quicker than the beat that would store them.
  storeCheckpoints()
  if (!succeeds(step)) {
    close()
    return replay.passage.lost?.()
  }
  replay.taken += 1
  director.settle()
  showAndGoOn(replay)
}

function succeeds(step: ReplayStep): boolean {
  try {
    return step() !== false
  } catch (error) {
    console.warn('A replay has stopped', error)
    return false
  }
}

/** The record of a kind of passage. When another tab changes it, what it has offered here no longer holds. */
export const replayHistory = <Value extends object>(name: string, from: (stored: Fields) => Value) =>
  lasting(name, from, close)

function close() {
  latest = undefined
  redraw()
}
