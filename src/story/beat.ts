/** The one beat of the whole game. */
import { director } from '../phone/director'
import { playing } from '../phone/session'
import { every, now } from '../runtime/clock'
import { storeCheckpoints } from './checkpoints'
import { giveWay } from './giving-way'
import { ask, beginSegments, inOneMoment, storyEndingOwner } from './segment'
import { rebaseStoryClocks } from './time'

export const BEAT_MS = 100

/** A beat that comes very late has found the page asleep, and does not count that time. */
const LONGEST_BEAT_MS = 1000

export function startBeat() {
  let last = now()
  every(BEAT_MS, () => {
    const elapsed = Math.min(now() - last, LONGEST_BEAT_MS)
    last = now()
    if (!playing || document.hidden) return
    const { isInterrupted, isEnding } = inOneMoment(beforeTheStep)
    if (isInterrupted) return
    if (!isEnding) beginSegments()
    ask((asked, record) => asked.beat?.(record, elapsed))
  })
}

/** Before the step, so that a choice has been drawn by the time its checkpoint is written. */
function beforeTheStep() {
  storeCheckpoints()
  return { isInterrupted: !!director.interlude(), isEnding: !!storyEndingOwner() }
}

export function resume() {
  if (playing && !document.hidden && !giveWay()) ask((asked, record) => asked.resumed?.(record))
}

export function resumeWhenSheIsBack() {
  document.addEventListener('visibilitychange', resume)
  for (const event of ['pageshow', 'focus', 'android-game-resume']) window.addEventListener(event, resume)
  window.addEventListener('storage', giveWay)
}

/** For the one segment that keeps this record, time passes at a stroke. */
export function letTimePass(kept: object, ms: number) {
  rebaseStoryClocks(kept, -ms)
  ask((asked, record) => record === kept && asked.beat?.(record, ms))
  director.settle()
  storeCheckpoints()
}
