/** 周茉 turns to her in private, with a friend request unless they know each other already. */
import { HG_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { addFriendRequest, befriend } from '../../dorm/friends'
import { contactOf, hasMessage } from '../../phone/chats/records'
import { hasDeparted } from '../../phone/departed'
import { director, type Notice } from '../../phone/director'
import { openChat } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { pacedChat } from '../../story/chat/paced-chat'
import { BY_PHASE } from '../../story/cursor'
import { amend, segment } from '../../story/segment'
import { ZHOUMOS_SILENCE } from './morning.script'
import { REQUEST, THANKS, type ThanksRecord } from './thanks.script'

const ZHOUMOS_CHAT = PEOPLE.zhoumo.chat
const ZHOUMOS_REQUEST = at('day3-zhou-friend')

/**
 * The names ignore their first argument and are built from the row alone: row 3 becomes
 * day3-zhou-3 and day3:zhou:3. The cursor goes by phase, so the script called 'chat' and the phase
 * 'chat' have to keep the same name.
 */
const chat = pacedChat({
  prefix: 'day3-zhou',
  names: { line: (_, row) => `day3-zhou-${row}`, token: (_, row) => `day3:zhou:${row}` },
  chat: ZHOUMOS_CHAT,
  scripts: THANKS,
  fields: BY_PHASE,
  placeholder: '等待消息…',
})

export const thanks = segment('dayThreeZhou', {
  setUp() {
    // The record is looked up at each call, because at set-up there need not be one yet.
    const isPending = () => state.story.dayThreeZhou?.phase === 'request'
    addFriendRequest({ view: ZHOUMOS_REQUEST.view, who: 'zhoumo', message: REQUEST, isPending, accept })
  },
  // Both must hold: 江晓 lived to see the morning, and the line about 周茉's silence already stands in
  // the group. Without the second the thanks could come before the scene they follow.
  starts: () => state.story.dayThreeMorning?.jiangAlive === true && hasMessage(HG_ID, ZHOUMOS_SILENCE),
  defaults: { phase: 'request', accepted: false, index: 0, remaining: 0 },
  begin(talk) {
    // If they know each other already, the request is skipped and the talk begins. Otherwise the
    // phase stays at 'request' until she accepts.
    if (contactOf(ZHOUMOS_CHAT)) listen(talk)
  },
  over: ({ phase }) => phase === 'done',
  plays: [chat],
  // The talk is closed early in two cases: 周茉 has departed, or the evening has begun a chat with
  // her that would run in the same place.
  settle(talk) {
    // What she has left unread until 周茉 writes again in the evening is not said any more.
    if (!hasDeparted('zhoumo') && state.story.dayThreeEvening?.chat !== ZHOUMOS_CHAT) return
    // A reply still waiting in this chat is dropped along with the talk, so that it does not
    // outlast the lines it answers.
    delete state.story.pendingPlayerReply?.[ZHOUMOS_CHAT]
    amend(talk, { phase: 'done' })
  },
  awaits: ({ phase }) => (phase === 'request' ? ZHOUMOS_REQUEST : undefined),
  notice: (talk) => (director.locked() ? undefined : banner(talk)),
})

/**
 * While the request is open, a banner that has stood its time leaves its id in called and is not
 * shown again. The end of the questionnaire changes d3-zhou-request to d3-zhou-request-again,
 * which no longer matches, so the request calls her once more.
 */
function banner(talk: ThanksRecord): Notice | undefined {
  const { phase, index, called } = talk
  // The questionnaire sweeps 周茉's banner away, and afterwards it comes anew.
  const id = `d3-zhou-${phase}${state.story.dayThreeSurveyComplete ? '-again' : ''}`
  const closeLabel = '关闭通知'
  // At index 0 nothing has been said yet, so there is nothing to announce.
  if (phase === 'chat') return index > 0 ? chatNotice(ZHOUMOS_CHAT, { id, closeLabel }) : undefined
  if (called === id) return
  const words = { title: '周茉申请添加你为好友', text: `验证消息：${REQUEST}` }
  const clear = () => amend(talk, { called: id })
  return { id, kind: 'friend', avatar: 'zhoumo', ...words, target: ZHOUMOS_REQUEST, closeLabel, passes: true, clear }
}

/**
 * Both ways into the talk meet here: an old acquaintance from begin, and a new friend from accept.
 */
function listen(talk: ThanksRecord) {
  talk.accepted = true
  chat.start(talk, 'chat')
}

/**
 * The friendship comes first, then the talk, and only then is the chat opened, so she arrives in
 * one that has already begun.
 */
function accept() {
  const talk = state.story.dayThreeZhou
  if (!talk) return
  befriend('zhoumo')
  listen(talk)
  openChat(ZHOUMOS_CHAT)
}
