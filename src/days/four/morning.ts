/** She wakes on the last day, and the group counts who has not. */
import { HG_ID } from '../../cast/chats'
import { DAY_CARD_MS, dayCard } from '../../dorm/cards'
import { willNotSeeTheMorning } from '../../dorm/supplies/vitals'
import { turnTo } from '../../phone/navigation'
import { BLACK } from '../../phone/pieces/black'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_PHASE, runsOut } from '../../story/cursor'
import { clearAllNotices } from '../../story/notices'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { callOfThisGame, THE_CALL } from './morning.script'

/**
 * Runs the morning as two segments that keep their progress in state.story. The first passes from
 * 'sleep' through 'transition' to 'done' on a timer; its end starts the second, which plays the
 * group call until the saved index reaches the end of the script.
 */
const ASLEEP_MS = 1000

const START = { id: 'day4-start', title: '第四日开始', route: at('home') }

export const fourthMorning = segment('dayFourMorning', {
  starts: () => state.story.dayThreeLastLetter?.phase === 'done',
  defaults: { phase: 'sleep', remaining: ASLEEP_MS },
  begin() {
    clearAllNotices()
    turnTo(at('home'))
  },
  over: ({ phase }) => phase === 'done',
  checkpoints: [START],
  checkpoint: ({ phase }) => (phase === 'sleep' ? START : undefined),
  // The check applies during sleep alone; once the day card is up, the morning can no longer be
  // refused to her.
  doomed: ({ phase }) => phase === 'sleep' && willNotSeeTheMorning(state.game),
  // Each time the wait runs out, one phase is left. 'transition' has to be handled first and
  // return, or the lines below would start the day card over again and the morning would never be
  // done.
  beat(morning, elapsed) {
    if (!runsOut(morning, elapsed)) return
    if (morning.phase === 'transition') return amend(morning, { phase: 'done' })
    state.game.period = '早晨'
    setClock('08:40')
    amend(morning, { phase: 'transition', remaining: DAY_CARD_MS })
  },
  scene: ({ phase }) => (phase === 'sleep' ? BLACK : dayCard('第四日', '新规实施最后一日')),
  locked: () => true,
  // A game restored on the day card shows it for its full time again; one restored in 'sleep'
  // keeps the time it had left.
  restored(morning) {
    if (morning.phase === 'transition') morning.remaining = DAY_CARD_MS
  },
})

/**
 * Without a record the index counts as 0, so this is false before the chat starts. THE_CALL can be
 * measured for either wording, since both have the same number of rows.
 */
export const hasTheGroupAgreed = () => (state.story.dayFourGroup?.index ?? 0) >= THE_CALL.length

const chat = pacedChat<{ index: number; remaining: number }, 'call'>({
  prefix: 'day4-morning',
  names: { line: (_, row) => `day4-morning-group-${row}` },
  chat: HG_ID,
  scripts: { call: { rows: callOfThisGame, arrives: 'then-in-chat', departed: 'cost-a-wait', announces: true } },
  usually: { remindsHer: true },
  fields: BY_PHASE,
  running: () => (hasTheGroupAgreed() ? undefined : 'call'),
})

export const callForVotes = segment('dayFourGroup', {
  starts: () => state.story.dayFourMorning?.phase === 'done',
  defaults: { index: 0, remaining: 0 },
  begin: (group) => chat.start(group, 'call'),
  over: hasTheGroupAgreed,
  plays: [chat],
})
