/** Once the afternoon is settled she cooks her last noodles, if she has bought water. */
import { hourCard, hourCardMs } from '../../dorm/cards'
import { bottleIn, eat, ITEM_EFFECTS } from '../../dorm/supplies/items'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { NOODLES, type NoodleRecord } from './noodles.script'
import { HIDES_HER_FOOD } from './noon-food.script'

const HOUR = '17:00'

/**
 * Keeps its place in `index` and the answers in `choices`, the names used by the record. The toast
 * reports the 5 points which the option itself has already added.
 */
export const noodleScene = scene({
  id: 'noodles',
  steps: NOODLES,
  fields: { step: 'index', decisions: 'choices' },
  on: { 'is-touched': () => toast('林晴好感度＋5'), 'clears-up': clearUp },
})

export const noodleEvening = segment('noodleEvening', {
  // Both are needed. Publishing the pickup record finishes the pickup but sets
  // `afternoonCommonReady` to false, which holds the evening back until the group has had its say.
  starts: () => state.story.afternoonCommonReady === true && state.story.afternoonPickup?.done === true,
  defaults: {
    phase: 'transition',
    index: 0,
    due: null,
    lied: false,
    choices: {},
    route: 'water',
    settled: false,
    waterConsumptionPending: false,
  },
  begin(evening) {
    setClock(HOUR)
    // Compared with 0 exactly, so a noon without a record, or without an answer, does not count as
    // a lie.
    amend(evening, { due: inMs(hourCardMs()), lied: state.story.foodCG?.choice === HIDES_HER_FOOD })
    if (bottleIn(state.game)) takeTheCup(evening)
    else evening.route = 'no-water'
  },
  over: ({ phase }) => phase === 'done',
  plays: [noodleScene],
  scene: ({ phase }) => (phase === 'transition' ? hourCard(HOUR) : undefined),
  locked: () => true,
  beat(evening) {
    // The route was fixed in `begin`; here it only picks the first step. Afterwards the phase is
    // no longer `transition`, so the scene is not started again.
    if (evening.phase !== 'transition' || !reached(evening.due)) return
    noodleScene.start(evening, evening.route === 'water' ? 'intro' : 'noWaterIntro')
  },
})

/** There is always a cup in the drawer, even if she has eaten the one in her backpack. */
function takeTheCup(evening: NoodleRecord) {
  const cup = state.game.inventory.find(({ id, quantity }) => id === 'starter-noodles' && quantity > 0)
  if (cup) cup.quantity -= 1
  // Outside the test for the cup, so she is fed even when the backpack held none. It counts from
  // the start of the evening, before the scene has shown her eating.
  eat(state.game, ITEM_EFFECTS.桶装泡面.value)
  amend(evening, { settled: true, waterConsumptionPending: true })
}

function clearUp(evening: NoodleRecord) {
  // The bottle is looked for again, since only its presence was checked at the start. If none is
  // found, or none is owed, nothing is deducted and the evening still ends properly.
  const bottle = evening.waterConsumptionPending && bottleIn(state.game)
  if (bottle) {
    bottle.quantity -= 1
    evening.storyWaterConsumed = 1
  }
  evening.waterConsumptionPending = false
  state.story.eveningNoodlesComplete = true
  turnTo(at('home'))
}
