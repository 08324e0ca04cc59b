/** 江晓 asks to become a contact, and warns her against 林晴. */
import { nameWithRoom, PEOPLE } from '../../cast/people'
import { addFriendRequest, befriend } from '../../dorm/friends'
import { changeTrust } from '../../dorm/trust'
import { addMoments } from '../../phone/moments/posts'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { copy } from '../../runtime/json'
import { pacedChat } from '../../story/chat/paced-chat'
import { isScreenFree } from '../../story/notices'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { HIDDEN, HOTPOT, REQUEST, WARNING } from './jiangxiao.script'

/**
 * Shared by `awaits` and the banner, so that both lead to the same request.
 */
const JIANGS_REQUEST = at('jx-friend')
/**
 * Comes before the effect of her answer to the warning, so accepting and answering together add 5
 * or 20.
 */
const TRUST_AT_FIRST = 10

/**
 * Plays the scripts of WARNING in 江晓's chat. The two handlers store what the scripts only signal:
 * which answer she gave, as a number, and when the last line was said.
 */
const chat = pacedChat({
  prefix: 'jx',
  chat: PEOPLE.jiang.chat,
  scripts: WARNING,
  placeholder: '等待江晓的消息…',
  on: {
    answers: (talk, option) => amend(talk, { choice: Number(option) }),
    'has-said-it': (talk) => amend(talk, { finishedAt: now() }),
  },
})

export const jiangxiao = segment('jiangxiao', {
  setUp() {
    addMoments('jiang', [HOTPOT])
    // A function, so that the request stops being pending by itself once the phase moves on to the
    // greeting.
    const isPending = () => state.story.jiangxiao?.phase === 'friend'
    addFriendRequest({ view: 'jx-friend', who: 'jiang', name: nameWithRoom('jiang'), ...REQUEST, isPending, accept })
  },
  starts: () => state.story.morningCommonReady === true,
  defaults: { phase: 'idle', step: 0, due: null, accepted: false, choice: null, banner: null },
  plays: [chat],
  // Waits for a free screen, then sets the clock and sends the request together. Leaving `idle`
  // keeps this from happening twice.
  beat(talk) {
    if (talk.phase !== 'idle' || !state.story.morningCommonReady || !isScreenFree()) return
    setClock('09:18')
    amend(talk, { phase: 'friend', banner: 'friend' })
  },
  composer: ({ phase }, id) =>
    phase === 'done' && id === PEOPLE.jiang.chat ? { placeholder: '暂无新消息' } : undefined,
  // She is awaited at the request only until it is accepted.
  awaits: ({ phase }) => (phase === 'friend' ? JIANGS_REQUEST : undefined),
  notice(talk) {
    if (talk.banner !== 'friend') return
    return {
      id: 'jx-friend',
      kind: 'friend',
      avatar: 'jiang',
      title: `${nameWithRoom('jiang')} · 好友申请`,
      text: `${REQUEST.from} · ${REQUEST.message}`,
      target: JIANGS_REQUEST,
      insists: true,
      // Dismissing the banner leaves the phase at `friend`, so the request can still be accepted.
      clear: () => amend(talk, { banner: null }),
    }
  },
})

/**
 * The chat is started last, when trust, secrets and the contact are already in place. The secrets
 * are copied so that later additions do not alter the constant, and the spread keeps those of
 * other characters.
 */
function accept() {
  const talk = state.story.jiangxiao
  if (!talk) return
  talk.accepted = true
  changeTrust('jiangxiao', TRUST_AT_FIRST)
  state.game.npcSecrets = { ...state.game.npcSecrets, jiangxiao: copy(HIDDEN) }
  befriend('jiang', 'jx-friend-added')
  chat.start(talk, 'greeting')
}
