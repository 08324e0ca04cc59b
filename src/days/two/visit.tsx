/** The visit to 316 lasts until a minute before the report. */
import { Hum } from '../../dorm/pickup/panels'
import { turnTo } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, setClock } from '../../story/time'
import { GOING_DOWN, VISIT, type VisitRecord } from './visit.script'
import './visit.css'

/**
 * Plays the VISIT script as a segment that starts when the evening's phase turns to 'visit'. The
 * segment fills in who is alive, the scene walks through the steps, and the cue 'is-home' calls
 * comeHome, which closes both the visit and the evening.
 */
const UNTIL_THE_REPORT_MS = 2000

const Descent = () => (
  <h1 class="descent">
    <Hum sound="liftDown" />
    {GOING_DOWN}
  </h1>
)

export const visitScene = scene({
  id: 'day2-visit',
  steps: VISIT,
  fields: { phase: 'scene', step: 'index' },
  veils: { down: Descent },
  on: { 'is-home': comeHome },
})

export const visit = segment('dayTwoVisit', {
  starts: () => state.story.dayTwoEvening?.phase === 'visit',
  defaults: { scene: 'door408', index: 0, jiangAlive: true, done: false },
  begin(record) {
    // A missing evening record gives false here, whatever the default says.
    record.jiangAlive = state.story.dayTwoEvening?.jiangAlive === true
  },
  over: ({ done }) => done,
  plays: [visitScene],
})

function comeHome(record: VisitRecord) {
  // The report's table waits for this moment, two seconds after she is home.
  amend(record, { done: true, reportReadyAt: inMs(UNTIL_THE_REPORT_MS) })
  if (state.story.dayTwoEvening) state.story.dayTwoEvening.phase = 'done'
  setClock('20:59')
  turnTo(at('home'))
}
