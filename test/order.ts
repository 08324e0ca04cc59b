/** The long walks start first, so that none is left running alone at the end. */
import { BaseSequencer, type TestSpecification } from 'vitest/node'

/** In this order. Those that need a late morning come after those that can begin at once. */
const LONG_WALKS = [
  'whole-game/endings',
  'days/curious',
  'progress/map',
  'whole-game',
  'days/four/late',
  'days/two/day',
  'progress',
  'days/transcripts',
  'days/hospital',
]

function placeOf({ moduleId }: TestSpecification): number {
  const place = LONG_WALKS.findIndex((walk) => moduleId.includes(`/test/${walk}`))
  return place < 0 ? LONG_WALKS.length : place
}

export class LongWalksFirst extends BaseSequencer {
  async sort(files: TestSpecification[]) {
    return (await super.sort(files)).sort((one, other) => placeOf(one) - placeOf(other))
  }
}
