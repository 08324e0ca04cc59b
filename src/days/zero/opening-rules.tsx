/** The pinned post with the six rules. Folded, it ends just before the fourth. */
import { useLayoutEffect } from 'preact/hooks'
import { browsing } from '../../phone/browsing'
import { addPages, isOpen, open } from '../../phone/navigation'
import { NewsDot } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { redraw, state } from '../../phone/session'
import { BEHIND_THE_WALL } from '../../phone/wall'
import { addToTheWall, entryOf } from '../../phone/wall/feed'
import { addManners } from '../../phone/wall/manners'
import { OfficialCard, OfficialText } from '../../phone/wall/official-card'
import { PostPage } from '../../phone/wall/post-page'
import { turnToComments } from '../../phone/wall/reading-place'
import type { ForumPost } from '../../phone/wall/records'
import { after, type Cancel } from '../../runtime/clock'
import { REASON, type ReadReason, RULES } from './opening.script'
import './opening.css'

declare module '../../phone/routes' {
  interface Views {
    rules: true
  }
}

export const RULES_PAGE = at('rules')

const READ_AFTER_MS = 8000
const LINES_WHEN_FOLDED = 4

/** To the wall it is a post like any other; what she changes on it goes into the story's record. */
const rulesPost: ForumPost = {
  id: 'rules',
  author: '',
  name: '',
  official: true,
  category: '校园新规',
  tag: '置顶',
  ...RULES,
  replies: [],
}

const KEPT_AS = {
  likes: 'postLikes',
  liked: 'postLiked',
  replies: 'comments',
  draft: 'commentDraft',
  draftAnswers: 'commentDraftAnswers',
} as const

const looking = browsing(() => ({ expanded: false }))

interface Wiring {
  readRules(reason: ReadReason): void
}

export function setUpRulesPost(wiring: Wiring) {
  for (const [field, key] of Object.entries(KEPT_AS)) {
    Object.defineProperty(rulesPost, field, {
      get: () => state.story[key],
      set: (value) => Object.assign(state.story, { [key]: value }),
    })
  }
  addManners((post) => (post === rulesPost ? { noticed: wiring.readRules } : undefined))
  addToTheWall(() => [{ ...entryOf(rulesPost), page: RULES_PAGE, card: <RulesCard {...wiring} /> }])
  addPages({ rules: { ...BEHIND_THE_WALL, Page: () => <RulesPage {...wiring} />, resumesAt: 'home' } })
}

function RulesCard({ readRules }: Wiring) {
  const { expanded } = looking()
  const { zero } = state.story
  const eveningWaits = zero?.phase === 'idle' && zero.due === null

  function toggle() {
    looking().expanded = !expanded
    if (!expanded) readRules('expand')
    redraw()
  }

  function showComments() {
    if (!isOpen('rules')) open(RULES_PAGE)
    turnToComments()
    readRules('comments')
  }

  return (
    <OfficialCard post={rulesPost} page={RULES_PAGE} onComments={showComments}>
      <OfficialText post={rulesPost} lines={expanded ? undefined : LINES_WHEN_FOLDED} />
      <button type="button" class="expand" aria-expanded={expanded} onClick={toggle}>
        {expanded ? '收起全文' : '展开全文'}
        {eveningWaits && isOpen('rules') && <NewsDot />}
      </button>
      <p class="reason">{REASON}</p>
    </OfficialCard>
  )
}

function RulesPage(wiring: Wiring) {
  // Only time in front of the page counts, and only in one piece.
  useLayoutEffect(() => {
    let cancel: Cancel | undefined
    function startOver() {
      cancel?.()
      if (!document.hidden) cancel = after(READ_AFTER_MS, () => wiring.readRules('dwell'))
    }
    startOver()
    document.addEventListener('visibilitychange', startOver)
    return () => {
      cancel?.()
      document.removeEventListener('visibilitychange', startOver)
    }
  }, [])
  return <PostPage post={rulesPost} card={<RulesCard {...wiring} />} />
}
