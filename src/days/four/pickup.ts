/** The last pickup follows the debate. The scarf comes before it, the meal after it. */
import { parcelsDue } from '../../dorm/pickup/locker'
import { offerTheWayBack } from '../../dorm/pickup/no-order'
import { pickup } from '../../dorm/pickup/pickup'
import { finishPickup, NEW_PICKUP } from '../../dorm/pickup/record'
import { ROOF_OPENS } from '../../dorm/supplies/parcels'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import type { Value } from '../../story/choices'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { MEAL, MEAL_CHOICES, type MealChoice } from './meal.script'
import {
  AT_THE_KEYPAD,
  FOURTH_WALK,
  type FourthPickup,
  NO_ORDER,
  type PickupCue,
  type ScarfAnswer,
} from './pickup.script'

/**
 * Joins the walk and the meal into one pickup and gives it its place in the story. The segment
 * starts after the debate and either summons the walk or, with no parcels due, parks the record in
 * 'order-required'. Cues from the steps write the answers into that record, and 'has-eaten'
 * finishes it.
 */
export const fourthWalk = pickup<FourthPickup, PickupCue>({
  id: 'day4-pickup',
  steps: { ...FOURTH_WALK, ...MEAL },
  setsOutAt: 'd4-door',
  returnsAt: 'd4-return',
  checkpoints: { input: AT_THE_KEYPAD },
  on: {
    'takes-the-scarf': (record, answer) => amend(record, { scarfChoice: answer as ScarfAnswer }),
    'lets-linqing-go': (record, answer) => amend(record, { returnChoice: Number(answer) }),
    answers: noteTheAnswer,
    'has-eaten': finishPickup,
  },
})

export const dayFourPickup = segment('dayFourPickup', {
  starts: () => state.story.dayFourDebate?.phase === 'done',
  defaults: NEW_PICKUP,
  begin(record) {
    // Returning here leaves the clock alone and never summons the walk.
    if (parcelsDue().length === 0) return findNothing(record)
    setClock(ROOF_OPENS)
    fourthWalk.summon(record)
  },
  over: ({ done }) => done,
  plays: [fourthWalk],
  // Acts on the phase that findNothing sets; for other phases it does nothing.
  settle({ phase }) {
    if (phase === 'order-required') offerTheWayBack(NO_ORDER)
  },
})

function findNothing(record: FourthPickup) {
  amend(record, { phase: 'order-required' })
  turnTo(at('home'))
}

/** The record already stands at the step to which her answer has led. */
function noteTheAnswer(record: FourthPickup, question?: Value) {
  const asked = question as MealChoice
  // Works because the phase has already moved: after 跳过回忆 it is 'd4-meal-memory-merge', the target
  // of option 1, so 1 is stored. Were the cue handled before the move, no option would match and
  // -1 would be saved.
  const taken = MEAL_CHOICES[asked].options.findIndex(({ next }) => next === record.phase)
  // Spreading an absent mealChoices adds nothing, so the first answer needs no special case.
  record.mealChoices = { ...record.mealChoices, [asked]: taken }
}
