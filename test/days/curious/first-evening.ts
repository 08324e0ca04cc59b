/** Day zero, with the one thing that she has been told and that nothing lights up: which button orders water. */
import type { Stretch } from '../../curious-player'
import { payingFor } from '../nights'

export const FIRST_EVENING: Stretch = {
  day: 0,
  isOver: ({ story }) => story.firstMorningReady === true,
  solves: [[/^00:01$.*^矿泉水$/ms, [...payingFor('矿泉水'), { until: '还不睡' }]]],
  shuns: /^购买/,
}
