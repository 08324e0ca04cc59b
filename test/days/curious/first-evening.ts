/** Day zero, with the one thing that she has been told and that nothing lights up: which button orders water. */
import type { Stretch } from '../../curious-player'
import { ONLY_WATER } from '../nights'

export const FIRST_EVENING: Stretch = {
  day: 0,
  isOver: ({ story }) => story.firstMorningReady === true,
  solves: [[/^00:01$.*^矿泉水$/ms, [...ONLY_WATER, { until: '还不睡' }]]],
}
