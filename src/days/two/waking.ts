/** The second morning's card. The school keeps its news until she has seen to her parcel. */
import { dayCard } from '../../dorm/cards'
import { isAnnouncingAParcel } from '../../dorm/supplies/deliveries'
import { state } from '../../phone/session'
import type { Checkpoint } from '../../story/checkpoints'
import { amend, segment } from '../../story/segment'
import { reached } from '../../story/time'
import { announceTheClearance } from './clearance'

/**
 * Takes the second morning from its day card to the announcement of the clearance, on the record
 * of postReportEvening. As long as morningTransitionUntil is set, the card shows, the segment is
 * locked and the checkpoint is offered.
 */
const DAY_START: Checkpoint = { id: 'day2-start', title: '第二日开始' }

export const waking = segment('postReportEvening', {
  checkpoints: [DAY_START],
  over: () => !state.story.secondMorningReady || state.story.secondNightResult !== undefined,
  scene: ({ morningTransitionUntil }) => (morningTransitionUntil ? dayCard('第二日', '新规实施剩余2日') : undefined),
  locked: ({ morningTransitionUntil }) => morningTransitionUntil !== undefined,
  checkpoint: ({ morningTransitionUntil }) => (morningTransitionUntil ? DAY_START : undefined),
  beat(night) {
    // Clearing the one field ends all three together. The return leaves the announcement to a
    // later beat.
    if (reached(night.morningTransitionUntil)) return amend(night, { morningTransitionUntil: undefined })
    if (night.morningTransitionUntil || isAnnouncingAParcel()) return
    // Only a decision of 1 names 'jiang'; any other value, undefined included, names 'qiyue'.
    announceTheClearance(night.decisions.meng === 1 ? 'jiang' : 'qiyue')
  },
})
