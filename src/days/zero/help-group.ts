/** She joins the help group of building B, in which all later days are talked over. */
import { GROUP_NAME, HG_ID } from '../../cast/chats'
import { PEOPLE } from '../../cast/people'
import { addFriendRequest, befriend } from '../../dorm/friends'
import { type HelpGroupRecord, headcount } from '../../dorm/help-group'
import { append, contactOf, lastMessage } from '../../phone/chats/records'
import type { Notice } from '../../phone/director'
import { openChat } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { chatNotice } from '../../story/chat/chat-notice'
import { writeLine } from '../../story/chat/lines'
import { pacedChat } from '../../story/chat/paced-chat'
import { amend, segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { AVATAR_TIP, HELP_GROUP } from './help-group.script'
import { setUpHelpGroupPages } from './help-group-pages'

/**
 * Those with a name in the story, herself included.
 */
const KNOWN_MEMBERS = ['me', 'linqing', 'shen', 'zhao', 'su', 'xu', 'qin']
/**
 * Seven known members and the strangers 0 to 26 make 34, the number 赵 names in the intro. A change
 * to either list must keep that sum or change her line.
 */
const MEMBERS = [...KNOWN_MEMBERS, ...Array.from({ length: 27 }, (_, index) => `stranger-${index}`)]

const chat = pacedChat({
  prefix: 'hg',
  chat: HG_ID,
  scripts: HELP_GROUP,
  calls: callToTheGroup,
  on: {
    'shen-asks-to-be-a-contact'(group) {
      // The request comes a minute after the last row of the intro, which is marked 21:20.
      setClock('21:21')
      group.banner = 'friend'
    },
    'xu-is-removed': (group) => amend(group, { xuLeft: true }),
    // Narrows the option's value to the type of the field: 0 stays 0, and whatever else arrives
    // counts as 1.
    answers: (group, option) => amend(group, { choice: option === 0 ? 0 : 1 }),
  },
})

/**
 * The talk halts once, at friend, where the request page takes over through acceptShen. Until she
 * has joined, the record merely waits in idle.
 */
export const helpGroup = segment('helpGroup', {
  setUp() {
    setUpHelpGroupPages()
    // Read from the state at each call, so the request is open only during friend and closes by
    // itself when acceptShen starts the next script.
    const isPending = () => state.story.helpGroup?.phase === 'friend'
    addFriendRequest({ view: 'hg-friend', who: 'shen', isPending, accept: acceptShen })
  },
  starts: () => true,
  defaults: {
    joined: false,
    phase: 'idle',
    step: 0,
    due: null,
    banner: null,
    accepted: false,
    xuLeft: false,
    count: MEMBERS.length,
    choice: null,
  },
  plays: [chat],
  /** Without its chat she would wait for ever to be let in. */
  restored(group) {
    // joinHelpGroup skips everything but opening the chat once joined is true. Taking the flag
    // from the contacts lets a stored game without the chat add it again.
    group.joined = contactOf(HG_ID) !== undefined
  },
  // Stands from the start until the last row of closing has led to done, and for this chat alone.
  composer: ({ phase }, id) => (id === HG_ID && phase !== 'done' ? { placeholder: '查看群消息…' } : undefined),
  awaits: ({ phase }) => (phase === 'friend' ? at('hg-friend') : undefined),
  notice,
})

/**
 * May be called again: a second call finds joined set and only opens the chat. The contact has to
 * be added before the two lines are written and the intro starts, since all of them go into its
 * chat.
 */
export function joinHelpGroup() {
  const group = state.story.helpGroup
  if (group && !group.joined) {
    group.joined = true
    // Put in front, so the group heads the contacts. The members are copied, so that a later
    // change to the contact's list leaves MEMBERS as it is.
    state.contacts.unshift({
      id: HG_ID,
      name: GROUP_NAME,
      avatar: 'chat_help_group',
      members: [...MEMBERS],
      status: headcount(group.count),
      time: '21:18',
      preview: '',
      unread: 0,
    })
    writeLine(HG_ID, { id: 'hg-verified', text: '住宿信息验证通过', at: '21:18' })
    writeLine(HG_ID, { id: 'hg-joined', text: `你已加入“${GROUP_NAME}”` })
    chat.start(group, 'intro')
  }
  openChat(HG_ID)
}

/** Raises the banner with the group's newest line. */
export function callToTheGroup() {
  // Used by the script's own calls and by bedtime.ts for the news of the water. It replaces a
  // friend banner that is still up.
  if (state.story.helpGroup) state.story.helpGroup.banner = 'group'
}

/**
 * Befriending comes before the tip, which is thus appended to 沈可欣's own chat after it. Starting
 * event ends the friend phase, and with it the pending request.
 */
function acceptShen() {
  const group = state.story.helpGroup
  if (!group) return
  group.accepted = true
  befriend('shen', 'hg-friend-added')
  append(PEOPLE.shen.chat, { ...AVATAR_TIP, time: state.system.time })
  chat.start(group, 'event')
}

function notice(group: HelpGroupRecord): Notice | undefined {
  const banner = { id: `hg-${group.banner}`, clear: () => amend(group, { banner: null }) }
  if (group.banner === 'friend') {
    return { ...banner, kind: 'friend', title: '好友申请', text: '沈可欣请求添加你为好友', target: at('hg-friend') }
  }
  // Past this line the banner is 'group'; with null there is nothing to show.
  if (group.banner !== 'group') return
  // What others say stands as in the list of chats, where 沈可欣's news of the water comes without her room.
  const text = lastMessage(HG_ID)?.sender !== 'me' && contactOf(HG_ID)?.preview
  // If her own message is the last, text is false, and with no preview it is undefined or empty.
  // In each case chatNotice gets the banner without a text to override its own.
  return chatNotice(HG_ID, text ? { ...banner, text } : banner)
}
