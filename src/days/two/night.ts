/** The second night. She wakes from it only if the group has removed 孟舒, and she has not made herself heard too well. */
import { HG_ID } from '../../cast/chats'
import { clockIn, lastMinute, USUAL_REMINDERS } from '../../dorm/night/last-minute'
import { midnight } from '../../dorm/night/midnight'
import { keepReserveOn } from '../../dorm/night/supplies'
import { lowerPopulation } from '../../dorm/population'
import { BY_THE_CLOCK } from '../../phone/director'
import type { Story } from '../../phone/records'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { beginLateDeath, type DeathReason } from '../../story/endings/late-death'
import { isRaised } from '../../story/notices'
import { amend, segment } from '../../story/segment'
import { setMoment } from '../../story/time'
import { CHAPTER_FOUR, FALLOUT, type SecondNightRecord } from './night.script'
import { SECOND_REPORT } from './report'

const TONIGHT = '2045-09-09'
/**
 * A wrong vote costs five students. Two are removed by name in the group's rows, and these three
 * are taken off the population when the cue after them plays.
 */
export const REMOVED_ELSEWHERE = 3
const CALLED_AGAIN_AFTER_MS = 5000

const minute = lastMinute<SecondNightRecord>({
  reminders: USUAL_REMINDERS,
  // Hands over from the last minute to the bed, where doomed and dies take effect.
  ends: (night) => amend(night, { phase: 'bed' }),
})

const bed = midnight<SecondNightRecord>({
  bed: { id: 'tree-day2-night-bed', title: '上床睡觉', route: at('home') },
  // The reason is stored before it is used, so the record keeps why she was cleared. If there is
  // none the second half of the return is skipped and no death begins. A pending accusation is
  // marked as applied here, and since it also supplies a reason, the two go together.
  dies(night) {
    night.endingReason = reasonToClearHer(night)
    if (state.story.dayTwoNightDeath) state.story.dayTwoNightDeath.applied = true
    return night.endingReason !== undefined && beginLateDeath(night.endingReason)
  },
  chapter: CHAPTER_FOUR,
  strikes(night, tomorrow) {
    night.rulesNotified = true
    setMoment(tomorrow, '00:00')
  },
  sleepsOn: (night) => amend(night, { phase: 'done' }),
})

const fallout = pacedChat({
  prefix: 'day2-after-vote',
  chat: HG_ID,
  scripts: FALLOUT,
  usually: { arrives: 'in-chat', clock: '21:20' },
  on: {
    'three-elsewhere'(night) {
      // The flags are set in the same step as the lowering, so the record shows that these
      // removals have been counted.
      lowerPopulation(REMOVED_ELSEWHERE)
      amend(night, { extraRemoved: true, otherDormRemovalsApplied: true })
    },
    ten: minute.start,
  },
})

/**
 * Gives a target only once she has returned home after the report and the group has removed one of
 * these three. A missing report, an earlier moment or another name gives undefined, and the night
 * does not start.
 */
function votedOut() {
  const report = state.story.dayTwoReport
  const target = report?.homeReturned && report.groupResult?.target
  return target === 'jiang' || target === 'yelin' || target === 'mengshu' ? target : undefined
}

export const secondNight = segment('dayTwoNight', {
  setUp: () => keepReserveOn(TONIGHT),
  starts: () => votedOut() !== undefined,
  defaults: { date: TONIGHT, target: 'mengshu', phase: 'group-wait', step: 0, due: null, remaining: 0 },
  begin(night) {
    night.target = votedOut() ?? night.target
    // With 孟舒 gone there is no penalty to read, so the night goes straight to the last minute. For
    // the other two targets the group chat comes first.
    if (night.target === 'mengshu') return minute.start(night)
    // Loads the countdown that beat runs down while the player has not yet opened the group.
    night.remaining = CALLED_AGAIN_AFTER_MS
    fallout.start(night, 'group-wait')
  },
  over: ({ phase }) => phase === 'done' || phase === 'failed',
  plays: [fallout, minute, bed],
  // Tells ahead of time that going to bed will be fatal, by the same reasoning that dies uses. It
  // holds in the bed phase alone.
  doomed: (night) => night.phase === 'bed' && reasonToClearHer(night) !== undefined,
  beat(night, elapsed) {
    const report = state.story.dayTwoReport
    // The existence of the safety record is what limits the second banner to one: once it is
    // written, this line stops further beats.
    if (night.phase !== 'group-wait' || !report || report.afterVoteSafety) return
    if (!clockIn(night).runDown(elapsed)) return
    // Counts as finished from the start if she is already reading the group or the first banner is
    // still up, so that no second one is raised on top of it.
    amend(report, { afterVoteSafety: { armed: true, shown: true, finished: isCalledToTheGroup() } })
  },
  notice({ phase }) {
    const call = state.story.dayTwoReport?.afterVoteSafety
    if (phase !== 'group-wait' || !call || call.finished) return
    const words = { time: BY_THE_CLOCK, text: '你收到一条新消息' }
    return chatNotice(HG_ID, {
      id: 'day2-report-safety-notice',
      ...words,
      // Putting the banner away finishes the call, and the check above then keeps it from coming
      // back.
      clear: () => amend(call, { finished: true }),
    })
  },
})

const isCalledToTheGroup = () => isReading(HG_ID) || isRaised(SECOND_REPORT.lineId('group-removal'))

/**
 * The order matters. An accusation made in the morning outranks the vote, so it clears her even
 * when 孟舒 was rightly removed. Without one, 江晓 or 叶琳 as target gives a reason of its own, and 孟舒
 * gives undefined, which is the one way to wake up.
 */
function reasonToClearHer({ target }: SecondNightRecord): DeathReason | undefined {
  if (state.story.dayTwoNightDeath) return 'day2-council-accusation'
  if (target === 'jiang') return 'day2-jiang-unsupported'
  if (target === 'yelin') return yelinsReason(state.story)
}

/**
 * Separates a player who spoke against 叶琳 in the afternoon from one who did not. An afternoon that
 * was not recorded counts as the second.
 */
export const yelinsReason = ({ dayTwoFreeAction }: Story): DeathReason =>
  dayTwoFreeAction?.effects.d2publicYelin ? 'day2-yelin-misled' : 'day2-yelin-no-clues'
