/** The long walks start first, so that none is left running alone at the end. */
import { BaseSequencer } from 'vitest/node'

type TestFiles = Parameters<BaseSequencer['sort']>[0]

/** In this order. Those that can begin at once fill the time in which the first walks to the late mornings. */
const LONG_WALKS = [
  ...['whole-game/endings', 'days/curious', 'progress/map', 'phone', 'runtime', 'whole-game'],
  ...['days/transcripts', 'days/three', 'days/four', 'progress', 'days'],
]

function placeOf({ moduleId }: TestFiles[number]): number {
  const place = LONG_WALKS.findIndex((walk) => moduleId.includes(`/test/${walk}`))
  return place < 0 ? LONG_WALKS.length : place
}

export class LongWalksFirst extends BaseSequencer {
  async sort(files: TestFiles) {
    return (await super.sort(files)).sort((one, other) => placeOf(one) - placeOf(other))
  }
}
