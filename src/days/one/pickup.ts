/** The first pickup follows her four free hours, if she has ordered anything. */
import { parcelsDue } from '../../dorm/pickup/locker'
import { pickup } from '../../dorm/pickup/pickup'
import { finishPickup, NEW_PICKUP } from '../../dorm/pickup/record'
import { addNotebookClue } from '../../phone/notebook/clues'
import { state } from '../../phone/session'
import { captureStoryNode } from '../../story/checkpoints'
import { segment } from '../../story/segment'
import type { FirstAfternoon } from './free-action.script'
import { AT_THE_RECORD, BEFORE_THE_PICKUP, EARLY_PARCEL, FIRST_WALK, type FirstPickup } from './pickup.script'
import { PickupLog, SmallPrint } from './pickup-log'

const freeHours = (): FirstAfternoon | undefined => state.story.freeAction

/**
 * Adds this day's own steps to the common pickup: `corridor` before it, `discovery` after the
 * parcel. From there the small print opens the log, and the log offers the two moves that finish
 * the walk.
 */
export const firstWalk = pickup<FirstPickup>({
  id: 'day1-pickup',
  steps: FIRST_WALK,
  setsOutAt: 'corridor',
  returnsAt: 'discovery',
  checkpoints: { notice: BEFORE_THE_PICKUP },
  panels: { 'record-choice': SmallPrint, record: PickupLog },
  moves: {
    'record-choice': { record: readTheLog },
    record: { 'publish-record': publish, 'keep-record': keepQuiet },
  },
})

export const afternoonPickup = segment('afternoonPickup', {
  starts: () => state.game.day === 1 && freeHours()?.finished === true,
  defaults: NEW_PICKUP,
  // With no parcel due there is no walk and no log to find. `keepQuiet` then finishes the record
  // at once and declares the afternoon over, so the evening can follow.
  begin: (record) => (parcelsDue().length > 0 ? firstWalk.summon(record) : keepQuiet(record)),
  over: ({ done }) => done,
  plays: [firstWalk],
  checkpoints: [AT_THE_RECORD],
})

/**
 * The returned name is the phase to go to next. The clue is added only if the free hours left a
 * list to hold it; the log opens in either case.
 */
function readTheLog(record: FirstPickup): 'record' {
  record.recordHotspotSeen = true
  const clues = freeHours()?.clues
  if (clues) addNotebookClue(EARLY_PARCEL, clues)
  return 'record'
}

function publish(record: FirstPickup): undefined {
  // Comes before the two changes below, so the checkpoint stands at the point where the record is
  // not yet published.
  captureStoryNode(AT_THE_RECORD.id)
  state.story.afternoonCommonReady = false
  finishPickup(record)
}

/**
 * Serves both for a log kept secret and for a day without parcels. Unlike `publish` it leaves
 * nothing to wait for.
 */
function keepQuiet(record: FirstPickup): undefined {
  state.story.afternoonCommonReady = true
  finishPickup(record)
}
