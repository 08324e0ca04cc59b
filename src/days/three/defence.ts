/** She speaks up for 林晴 in the group, and then asks what 林晴 is keeping back. */
import { HG_ID } from '../../cast/chats'
import { contactOf } from '../../phone/chats/records'
import { messageSendDelay } from '../../phone/preferences'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { BY_SCRIPT, runsOut } from '../../story/cursor'
import { clearAllNotices } from '../../story/notices'
import { CHARACTER_MS } from '../../story/scene/dialogue'
import { scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { ASIDE, type AsideStep, type DefenceRecord, lastThought, QUARREL } from './defence.script'
import { REMOVED_AT } from './review.script'

/**
 * Set by the quarrel's closing cue, and used up by the beat while she is reading the group.
 */
const BEFORE_THE_ASIDE_MS = 2700

/** The last thought is typed out, stays for this long, and needs no tap. */
const LAST_THOUGHT_MS = 5000

/**
 * Runs the group chat on the record's plain fields. Its one cue does not open the aside itself: it
 * sets the phase to cg-wait and starts the pause, and beat takes it from there.
 */
const quarrel = pacedChat({
  prefix: 'day3-lin-defense',
  chat: HG_ID,
  scripts: QUARREL,
  usually: { arrives: 'in-chat', clock: REMOVED_AT, remindsHer: true },
  fields: { ...BY_SCRIPT, remaining: 'remaining' },
  on: { 'is-outnumbered': (defence) => amend(defence, { phase: 'cg-wait', remaining: BEFORE_THE_ASIDE_MS }) },
})

/**
 * Maps the scene's own field names to the cg ones, so that it does not overwrite where the quarrel
 * stopped. remaining is the one field it has in common with the chat.
 */
export const defenceScene = scene<DefenceRecord, AsideStep>({
  id: 'day3-lin-defense-cg',
  steps: ASIDE,
  fields: {
    script: 'cgScript',
    previous: 'cgPrevious',
    step: 'cgIndex',
    telling: 'cg',
    asking: 'cg-choice',
    remaining: 'remaining',
  },
})

export const defence = segment('dayThreeLinDefense', {
  starts: () => state.story.dayThreeReview?.departureApplied === true,
  defaults: {
    flowVersion: 2,
    presentationVersion: 1,
    phase: 'chat',
    date: '',
    script: 'intro',
    index: 0,
    remaining: 0,
    decisions: {},
  },
  // These cannot be defaults: the date and the delay she prefers are known only when the segment
  // begins.
  begin: (defence) => amend(defence, { date: state.system.date, remaining: messageSendDelay() }),
  over: ({ phase }) => phase === 'done',
  plays: [quarrel, defenceScene],
  beat(defence, elapsed) {
    // The order of the tests matters: runsOut is not reached while she is outside the group, so
    // the pause waits for her to come back.
    if (defence.phase === 'cg-wait' && isReading(HG_ID) && runsOut(defence, elapsed)) comeOver(defence)
    const thought = lastThought()
    if (defenceScene.moment(defence)?.page?.text !== thought) return
    // Filled once, when it is empty, so later beats do not start the wait again. The time follows
    // the length: the thought of 17 characters gets 17 × CHARACTER_MS + 5000, the one of 25 gets
    // 25 × CHARACTER_MS + 5000.
    defence.remaining ||= thought.length * CHARACTER_MS + LAST_THOUGHT_MS
    if (runsOut(defence, elapsed)) defenceScene.go(defence)
  },
  awaits: ({ phase }) => (phase === 'cg-wait' ? at('chat', HG_ID) : undefined),
  notice: ({ phase }) =>
    phase === 'chat' && contactOf(HG_ID)?.unread ? chatNotice(HG_ID, { id: 'day3-lin-defense' }) : undefined,
})

/**
 * Notices are cleared first, so none is left lying over the scene.
 */
function comeOver(defence: DefenceRecord) {
  clearAllNotices()
  defenceScene.start(defence, 'intro')
}
