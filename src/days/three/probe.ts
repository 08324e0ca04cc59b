/** She plays her plan out in the help group. It goes on only while she is there to read it. */
import { HG_ID } from '../../cast/chats'
import { state } from '../../phone/session'
import { sheet } from '../../phone/sheets'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_SCRIPT, runsOut } from '../../story/cursor'
import { amend, segment } from '../../story/segment'
import { callToTheGroup } from '../zero/help-group'
import { PROBE } from './probe.script'

const BEFORE_THE_PICKUP_MS = 3000

/**
 * The cue ends the talk by parking the record in 'pickup-wait'. The talk and the wait after it
 * share the field remaining, so the cue has to load it anew with 3000.
 */
const questioning = pacedChat({
  prefix: 'day3-probe',
  chat: HG_ID,
  scripts: PROBE,
  usually: { arrives: 'in-chat', undisturbed: true, remindsHer: true, planned: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining' },
  on: { 'has-had-her-say': (probe) => amend(probe, { phase: 'pickup-wait', remaining: BEFORE_THE_PICKUP_MS }) },
})

export const probe = segment('dayThreeReasoningProbe', {
  starts: () => state.story.dayThreeReasoning?.phase === 'group',
  defaults: { phase: 'chat', script: 'intro', index: 0, remaining: 0, decisions: {}, date: '', time: '' },
  // The date and time are taken before the first line is started, so they hold the moment at which
  // the talk began.
  begin(probe) {
    amend(probe, { date: state.system.date, time: state.system.time })
    questioning.start(probe, 'intro')
  },
  over: ({ phase }) => phase === 'done',
  plays: [questioning],
  beat(probe, elapsed) {
    // The test for a sheet stands before runsOut: while one is open the countdown is not even
    // called, and the pause costs none of the three seconds.
    if (probe.phase === 'pickup-wait' && !sheet && runsOut(probe, elapsed)) amend(probe, { phase: 'done' })
  },
  restored: callToTheGroup,
})
