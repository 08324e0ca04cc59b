/** She joins the help group of building B, in which all later days are talked over. */
import { HG_ID } from '../../cast/chats'
import { append, contactOf } from '../../phone/chats/records'
import type { Notice } from '../../phone/director'
import { openChat } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { writeLine } from '../../story/chat/lines'
import { pacedChat } from '../../story/chat/paced-chat'
import { segment } from '../../story/segment'
import { setClock } from '../../story/time'
import { GROUP_NAME, HELP_GROUP } from './help-group.script'
import { setUpHelpGroupPages } from './help-group-pages'

export type HelpGroupPhase = 'idle' | 'intro' | 'friend' | 'event' | 'choice' | 'closing' | 'done'

export interface HelpGroupRecord {
  joined: boolean
  phase: HelpGroupPhase
  step: number
  due: number | null
  readStarted?: boolean
  banner: 'group' | 'friend' | null
  /** 沈可欣's request to become a contact. */
  accepted: boolean
  xuLeft: boolean
  count: number
  choice: 0 | 1 | null
}

declare module '../../phone/records' {
  interface Story {
    helpGroup?: HelpGroupRecord
  }
  interface Game {
    otherTrust?: number
  }
}

const KNOWN_MEMBERS = ['me', 'linqing', 'shen', 'zhao', 'su', 'xu', 'qin']
const MEMBERS = [...KNOWN_MEMBERS, ...Array.from({ length: 27 }, (_, index) => `stranger-${index}`)]

const headcount = (count: number) => `群成员：${count}人`

const chat = pacedChat({
  prefix: 'hg',
  chat: HG_ID,
  scripts: HELP_GROUP,
  calls: callToTheGroup,
  on: {
    'shen-asks-to-be-a-contact'(group) {
      setClock('21:21')
      group.banner = 'friend'
    },
    'xu-is-removed'(group) {
      group.xuLeft = true
      group.count -= 1
    },
    'thinks-it-through': (group) => answer(group, 0, { trust: 10 }),
    'warns-against-it': (group) => answer(group, 1, { trust: 0 }),
  },
})

export const helpGroup = segment('helpGroup', {
  setUp: () => setUpHelpGroupPages({ accept: acceptShen }),
  starts: () => true,
  begin: () => ({
    joined: false,
    phase: 'idle',
    step: 0,
    due: null,
    banner: null,
    accepted: false,
    xuLeft: false,
    count: MEMBERS.length,
    choice: null,
  }),
  plays: [chat],
  settle({ count }) {
    const contact = contactOf(HG_ID)
    if (contact) contact.status = headcount(count)
  },
  composer: ({ phase }, id) => (id === HG_ID && phase !== 'done' ? { placeholder: '查看群消息…' } : undefined),
  awaits: ({ phase }) => (phase === 'friend' ? at('messages') : undefined),
  departed: ({ xuLeft }) => [xuLeft && 'xu'],
  notice,
})

export function joinHelpGroup() {
  const group = state.story.helpGroup
  if (group && !group.joined) {
    group.joined = true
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
  if (state.story.helpGroup) state.story.helpGroup.banner = 'group'
}

function acceptShen(group: HelpGroupRecord) {
  const [id, time, added] = ['shen-friend', '21:21', '你们已成为联系人']
  group.accepted = true
  state.contacts.push({
    id,
    name: '沈可欣',
    avatar: 'shen',
    online: true,
    status: '在线',
    time,
    preview: added,
    unread: 0,
  })
  append(id, { id: 'hg-friend-added', type: 'system', text: added, time })
  append(id, { id: 'hg-friend-avatar-tip', type: 'system', text: '点击对话头像可以查看朋友圈', time })
  chat.start(group, 'event')
}

function answer(group: HelpGroupRecord, choice: 0 | 1, { trust }: { trust: number }) {
  group.choice = choice
  state.game.otherTrust = (state.game.otherTrust ?? 0) + trust
}

function notice(group: HelpGroupRecord): Notice | undefined {
  const banner = { id: `hg-${group.banner}`, clear: () => Object.assign(group, { banner: null }) }
  if (group.banner === 'friend') {
    return { ...banner, kind: 'friend', title: '好友申请', text: '沈可欣请求添加你为好友', target: at('hg-friend') }
  }
  if (group.banner === 'group') {
    const text = contactOf(HG_ID)?.preview || '你收到一条群消息'
    return { ...banner, kind: 'group', title: GROUP_NAME, text, target: at('chat', HG_ID) }
  }
}
