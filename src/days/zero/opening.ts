/** 20:41: 林晴 asks whether she has seen the wall. Until she has read the rules there, all ways lead to them. */
import { appOf } from '../../phone/apps'
import { cleanChatText, contactOf, hasMessage, messagesOf, revise } from '../../phone/chats/records'
import type { Notice } from '../../phone/director'
import { isOpen, open } from '../../phone/navigation'
import { withPlayerName } from '../../phone/owner'
import { openPrompt } from '../../phone/pieces/prompt'
import type { Story } from '../../phone/records'
import { at, sameRoute, type View } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { profileSaved } from '../../phone/settings/profile-sheet'
import { copy } from '../../runtime/json'
import { amend, rule } from '../../story/segment'
import { scheduleRulesDormNotice } from './evening'
import { FIRST_COMMENTS, OPENING_LINE, type ReadReason } from './opening.script'
import { RULES_PAGE, setUpRulesPost } from './opening-rules'

const LINQING = at('chat', 'linqing')
const OPEN_FROM_THE_START: View[] = ['messages', 'wall', 'settings']
const GUIDE = '先看看林晴提到的校园墙。'

const BEFORE_THE_FIRST_LINE: Partial<Story> = {
  stage: 'creation',
  read: false,
  postLikes: 0,
  postLiked: false,
  comments: FIRST_COMMENTS,
  invited: false,
  joined: false,
  inviteDue: null,
}

export const opening = rule({
  setUp() {
    setUpRulesPost({ readRules })
    profileSaved.listen(syncPlayerName)
  },
  newGame({ story }) {
    Object.assign(story, copy(BEFORE_THE_FIRST_LINE))
  },
  settle(story) {
    if (story.stage === 'creation') startChapter(story)
  },
  restored: syncPlayerName,
  opened(story, route) {
    if (sameRoute(route, LINQING) && story.stage === 'message_received') story.stage = 'wall_required'
    // However she has read them, once she turns away from the rules the evening goes on.
    if (story.read && route.view !== 'rules') scheduleRulesDormNotice()
  },
  detour({ read }, { view }) {
    if (read || !appOf(view) || OPEN_FROM_THE_START.includes(view)) return false
    pointToTheWall()
    return true
  },
  composer: ({ read }) => (read ? undefined : { placeholder: GUIDE, guide: { text: GUIDE, target: at('wall') } }),
  awaits({ read, stage }) {
    if (!read) return stage === 'message_received' && !isOpen('wall') ? LINQING : RULES_PAGE
  },
  notice,
})

function startChapter(story: Story) {
  story.stage = 'message_received'
  const contact = contactOf('linqing')
  if (contact) contact.unread = 1
  syncPlayerName()
}

function syncPlayerName() {
  // On her second phone 林晴's chat begins in another way.
  if (!hasMessage('linqing', 'opening')) return
  const text = cleanChatText(withPlayerName(OPENING_LINE))
  revise('linqing', 'opening', { text })
  const contact = contactOf('linqing')
  if (contact && messagesOf('linqing').length === 1) contact.preview = text
}

function readRules(readReason: ReadReason) {
  if (!state.story.read) amend(state.story, { read: true, readReason, stage: 'forum_read' })
  if (readReason === 'expand' || readReason === 'comments') scheduleRulesDormNotice()
  persist()
}

function notice(story: Story): Notice | undefined {
  if (story.stage === 'creation' || story.openingDismissed) return
  return {
    id: 'opening',
    kind: 'message',
    avatar: 'linqing',
    title: '林晴',
    text: withPlayerName(OPENING_LINE),
    target: LINQING,
    clear: () => amend(story, { openingDismissed: true }),
  }
}

const pointToTheWall = () =>
  openPrompt({
    title: '先看看校园墙',
    lines: ['林晴提到了校园墙上的一条帖子。'],
    lit: ['前往校园墙', () => open(at('wall'))],
    quiet: ['稍后查看'],
  })
