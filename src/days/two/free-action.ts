/** The second afternoon, from 11:50 until the pickup. */
import { freeHours } from '../../dorm/free-action'
import { state } from '../../phone/session'
import { ACTIONS, OUTCOMES } from './free-action.script'
import { TALKS } from './free-action-talks.script'

export const secondAfternoon = freeHours({
  day: 2,
  key: 'dayTwoFreeAction',
  motto: '第二日 · 午后',
  deed: '行动',
  actions: ACTIONS,
  talks: TALKS,
  outcomes: OUTCOMES,
  cluePrefix: 'day2-',
  allNew: true,
  reached(result) {
    const effects = state.story.dayTwoFreeAction?.effects
    if (effects) effects[result] = true
  },
})
