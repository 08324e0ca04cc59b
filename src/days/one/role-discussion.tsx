/** Soon after she has read who is left, the help group has read it too. */
import { HG_ID } from '../../cast/chats'
import { nameWithRoom, PEOPLE, type PersonId } from '../../cast/people'
import { ForwardedPost } from '../../dorm/forwarded-post'
import { nameMember } from '../../dorm/help-group'
import { addMessageKinds, itsText } from '../../phone/chats/kinds'
import { append, receive } from '../../phone/chats/records'
import { director } from '../../phone/director'
import { at, sameRoute } from '../../phone/routes'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { isReading } from '../../story/chat/reading'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { IDENTITY_POST } from './identity-notice'
import {
  FORWARD,
  FORWARD_PREVIEW,
  MINUTE,
  ROLE_DISCUSSION,
  type RoleDiscussionRecord,
  ZHAO_COUNTS,
} from './role-discussion.script'

declare module '../../phone/chats/kinds' {
  interface MessageKinds {
    'role-forward': true
  }
}

/**
 * How long after she opens the notice the forward becomes due.
 */
const READING_MS = 10_000

const chat = pacedChat({
  prefix: 'rd',
  names: { line: (_, row) => `rd-line-${row}` },
  chat: HG_ID,
  scripts: ROLE_DISCUSSION,
  placeholder: '等待群聊消息…',
})

export const roleDiscussion = segment('roleDiscussion', {
  setUp() {
    // The drawing takes nothing from the message: the post and its frame are fixed, and the
    // message's own text serves for the summary.
    const draw = () => <ForwardedPost post={IDENTITY_POST} {...FORWARD} />
    addMessageKinds({ 'role-forward': { draw, summary: itsText } })
  },
  starts: () => state.story.specialNotice?.published === true,
  defaults: { phase: 'idle', readAt: null, due: null, step: 0, banner: false },
  over: ({ phase }) => phase === 'done',
  plays: [chat],
  opened(talk, route) {
    // Only the first opening counts. Coming back to the post finds the phase no longer 'idle', so
    // the ten seconds are not started again.
    if (talk.phase !== 'idle' || !sameRoute(route, IDENTITY_POST)) return
    amend(talk, { phase: 'reading', readAt: now(), due: inMs(READING_MS) })
  },
  beat(talk) {
    // If the time runs out while the director is locked, nothing is lost: the phase stays
    // 'reading' and a later beat forwards the notice.
    if (talk.phase === 'reading' && reached(talk.due) && !director.locked()) forwardTheNotice(talk)
  },
  settle(talk) {
    // The conversation waits for her in 'invited' for as long as it takes, and begins only when
    // she is reading the group. Clock and banner are dealt with before the chat starts, so its
    // lines come after 11:49 has been set.
    if (talk.phase !== 'invited' || !isReading(HG_ID)) return
    talk.banner = false
    setClock(MINUTE)
    chat.start(talk, 'running')
  },
  // First the post is awaited, then the group chat. In the other phases nothing is, and the result
  // is undefined.
  awaits({ phase }) {
    if (phase === 'idle') return IDENTITY_POST
    if (phase === 'invited') return at('chat', HG_ID)
  },
  notice(talk) {
    if (!talk.banner) return
    // Clearing the notice lowers the banner and leaves the phase at 'invited', so she can dismiss
    // it and still start the conversation by opening the chat.
    return chatNotice(HG_ID, { id: 'rd-forward', text: FORWARD_PREVIEW, clear: () => amend(talk, { banner: false }) })
  },
})

/** Both lines are there at once and count as one; her own clock catches up when she comes to read them. */
function forwardTheNotice(talk: RoleDiscussionRecord) {
  // The fields that both messages share, so that sender, name and time are filled in the same way
  // for each.
  const by = (who: PersonId) => ({ sender: PEOPLE[who].avatar, hgWho: who, name: nameWithRoom(who), time: MINUTE })
  nameMember('cheng')
  receive(HG_ID, { id: 'rd-forward', type: 'role-forward', text: `${FORWARD.title}\n${FORWARD.below}`, ...by('cheng') })
  append(HG_ID, { id: 'rd-zhao-population', type: 'text', text: ZHAO_COUNTS, ...by('zhao') })
  // Leaving 'reading' keeps the next beat from forwarding the notice again, and 'invited' is the
  // phase that settle, awaits and the banner work with.
  amend(talk, { phase: 'invited', banner: true })
}
