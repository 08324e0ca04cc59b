/** She wakes on the third day. From now on nobody can write on the wall. */
import { HG_ID } from '../../cast/chats'
import { DAY_CARD_MS, dayCard } from '../../dorm/cards'
import { parcelsDue } from '../../dorm/pickup/locker'
import { lowerPopulation } from '../../dorm/population'
import { willNotSeeTheMorning } from '../../dorm/supplies/vitals'
import { contactOf } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import { turnTo } from '../../phone/navigation'
import { BLACK } from '../../phone/pieces/black'
import { messageSendDelay } from '../../phone/preferences'
import { at } from '../../phone/routes'
import { phone, state } from '../../phone/session'
import { cutOffWhile } from '../../phone/wall/connection'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import type { Checkpoint } from '../../story/checkpoints'
import { BY_PHASE, runsOut } from '../../story/cursor'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { THIRD_MORNING, type ThirdMorningRecord, WAKES_AT } from './morning.script'

const SLEEP_MS = 1000
const QUIET_MS = 2000
/**
 * A total that includes 江晓 if she goes this night, so she is taken off it before the campus count
 * is lowered.
 */
const TAKEN_EACH_NIGHT = 3

/** The rows with which the morning opens when 江晓 has gone. */
const FIRST_NEWS = 2

const DAY_BEGINS: Checkpoint = { id: 'day3-start', title: '第三日开始' }

const chat = pacedChat({
  prefix: 'day3-morning',
  names: { line: (_, row) => `day3-morning-${row}` },
  chat: HG_ID,
  scripts: THIRD_MORNING,
  usually: { remindsHer: true },
  fields: BY_PHASE,
  on: {
    'jiang-is-removed': (morning) => amend(morning, { removalApplied: true }),
    'falls-quiet': (morning) => amend(morning, { phase: 'survey-wait', remaining: QUIET_MS }),
  },
})

/**
 * The beat times `sleep`, `transition` and `survey-wait` with the one `remaining` field, and each
 * handler sets it afresh for the next wait. Between the last two the chat takes over, and its cue
 * `falls-quiet` hands control back with two seconds left to run.
 */
export const thirdMorning = segment('dayThreeMorning', {
  // The wall is cut off by a condition, not by a phase of this segment, so it stays cut off after
  // the morning is done. The message is returned only while `phone` and `state` are the same
  // object and the day is 3 or later.
  setUp: () => cutOffWhile(() => (phone === state && state.game.day >= 3 ? '错误：无法连接' : undefined)),
  starts: () => state.story.dayTwoNight?.phase === 'done',
  defaults: { phase: 'sleep', date: '', remaining: SLEEP_MS, index: 0, jiangAlive: false },
  // `jiangAlive` is fixed before the chat tells of her removal. The rows, the banner and the
  // population count all read this field, so they keep agreeing once she has left.
  begin: (morning) => amend(morning, { date: state.system.date, jiangAlive: !hasDeparted('jiang') }),
  over: ({ phase }) => phase === 'done',
  plays: [chat],
  checkpoints: [DAY_BEGINS],
  checkpoint: ({ phase }) => (phase === 'sleep' ? DAY_BEGINS : undefined),
  // Her vitals are asked about only during `sleep`; from `transition` on this segment no longer
  // dooms her.
  doomed: ({ phase }) => phase === 'sleep' && willNotSeeTheMorning(state.game),
  beat(morning, elapsed) {
    // The chat moves by its own rows and cues, so it is left out before `runsOut` is asked. The
    // last branch below can then only mean `survey-wait`.
    if (morning.phase === 'chat' || !runsOut(morning, elapsed)) return
    if (morning.phase === 'sleep') wake(morning)
    else if (morning.phase === 'transition') lookAtThePhone(morning)
    else amend(morning, { phase: 'done' })
  },
  scene({ phase }) {
    if (phase === 'sleep') return BLACK
    if (phase === 'transition') return dayCard('第三日', '新规实施剩余1日')
  },
  locked: ({ phase }) => phase === 'sleep' || phase === 'transition',
  // No banner shows before the first row or when nothing is unread. With `jiangAlive` true, an
  // index of 1 or 2 gives the id `day3-jiang` and 3 gives `day3-wall`; with it false, the id is
  // `day3-wall` from the start.
  notice({ index, jiangAlive }) {
    if (index === 0 || !contactOf(HG_ID)?.unread) return
    // 周茉's banner covers the first; the talk about the wall calls her once more.
    return chatNotice(HG_ID, { id: jiangAlive && index <= FIRST_NEWS ? 'day3-jiang' : 'day3-wall' })
  },
})

function wake(morning: ThirdMorningRecord) {
  state.game.period = '上午'
  setClock(WAKES_AT)
  turnTo(at('home'))
  amend(morning, { phase: 'transition', remaining: DAY_CARD_MS })
}

/**
 * With `jiangAlive` true the campus count drops by 3 - 1 = 2 here; otherwise it drops by the full
 * 3. The chat starts last and waits one send delay if a parcel is due.
 */
function lookAtThePhone(morning: ThirdMorningRecord) {
  // 江晓 is counted when the group is told of her.
  lowerPopulation(TAKEN_EACH_NIGHT - (morning.jiangAlive ? 1 : 0))
  morning.otherDormPopulationApplied = true
  // Her parcel is announced as the card leaves, and the group's banner would cover it unread.
  chat.start(morning, 'chat', parcelsDue().length > 0 ? messageSendDelay() : 0)
}
