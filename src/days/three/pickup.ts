/** The third pickup follows the probe. A game in which nothing was ordered for it can only go back to the night before. */
import { parcelsDue } from '../../dorm/pickup/locker'
import { offerTheWayBack } from '../../dorm/pickup/no-order'
import { pickup } from '../../dorm/pickup/pickup'
import { finishPickup, NEW_PICKUP } from '../../dorm/pickup/record'
import { ROOF_OPENS } from '../../dorm/supplies/parcels'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { NO_ORDER, THIRD_WALK, type ThirdPickup } from './pickup.script'

export const thirdWalk = pickup<ThirdPickup, 'is-home'>({
  id: 'day3-pickup',
  steps: THIRD_WALK,
  setsOutAt: 'd3-depart',
  returnsAt: 'd3-return',
  on: { 'is-home': finishPickup },
})

export const dayThreePickup = segment('dayThreePickup', {
  starts: () => state.story.dayThreeReasoningProbe?.phase === 'done',
  defaults: NEW_PICKUP,
  begin(record) {
    if (parcelsDue().length === 0) return findNothing(record)
    if (state.system.time < ROOF_OPENS) setClock(ROOF_OPENS)
    thirdWalk.summon(record)
  },
  over: ({ done, noOrder }) => done && !noOrder,
  plays: [thirdWalk],
  settle({ noOrder }) {
    if (noOrder) offerTheWayBack(NO_ORDER)
  },
  /** Without its record it begins anew, and looks into the lockers once more. */
  restored({ noOrder }) {
    if (noOrder) delete state.story.dayThreePickup
  },
})

function findNothing(record: ThirdPickup) {
  amend(record, { phase: 'order-required', done: true, noOrder: true })
  turnTo(at('home'))
}
