/** The wall's side of the first night: the school's two posts, the questions after the second, and its closing. */
import { addSomeLikes, putUp, stressing } from '../../dorm/official-posts'
import { browsing } from '../../phone/browsing'
import { isOpen } from '../../phone/navigation'
import { persist, state } from '../../phone/session'
import { addManners } from '../../phone/wall/manners'
import { postOf } from '../../phone/wall/records'
import { now } from '../../runtime/clock'
import { segment } from '../../story/segment'
import { inMs, reached } from '../../story/time'
import { CHAPTER_TWO, COMMENTS_CLOSED, LIFE_SUPPORT, REACTIONS } from './night-posts.script'
import type { NightServicesRecord } from './night-services.script'

/**
 * In milliseconds. The reactions are counted from the first opening of the second chapter, the
 * likes from the last time some were added.
 */
const WAIT = { firstReaction: 2000, nextReaction: 2500, likes: 2000 }

/**
 * The keys repeat phrases from the body of CHAPTER_TWO letter for letter; rewording one there
 * means rewording it here.
 */
const stressed = stressing({
  '部分身份拥有特殊能力。': '（部分身份拥有特殊能力）',
  '犯错误是愚蠢的行为。': '犯错误是愚蠢的行为。',
})

/**
 * Starting at 0 lets the first likes come at once; after that the moment lies ahead of the clock.
 */
const likesGrow = browsing(() => ({ at: 0 }))

export const nightPosts = segment('nightServices', {
  setUp() {
    // Asked about any post, it answers for the second chapter alone. The flag is read at each
    // call, so the comments close without a new registration.
    addManners(({ id }) => {
      if (id !== CHAPTER_TWO.id) return
      return { line: stressed, closed: state.story.nightServices?.commentsClosed ? COMMENTS_CLOSED : undefined }
    })
  },
  settle({ life, rules }) {
    if (life) putUp(LIFE_SUPPORT)
    if (rules) putUp(CHAPTER_TWO)
  },
  beat(night) {
    // Compared first, so that a beat with nothing new neither puts up posts nor stores the game.
    if (night.reactionStep < reactionsDue(night)) react(night)
    if (!night.commentsClosed && reached(night.closeAt)) {
      night.commentsClosed = true
      persist()
    }
    if (isOpen('wall') || isOpen('post', LIFE_SUPPORT.id)) letLikesGrow()
  },
})

/** They count from the moment at which she first opened the second chapter. */
function reactionsDue({ reactionStartedAt, identityReady }: NightServicesRecord): number {
  // Once her identity is ready the wait is cut short, and every reaction still missing is due
  // together.
  if (identityReady) return REACTIONS.length
  if (reactionStartedAt === undefined) return 0
  // At 1 second the quotient is -0.4, floored to -1, and none is due. At 2 seconds one is due, at
  // 4.5 two, at 7 three. The cap below holds it there.
  const due = 1 + Math.floor((now() - reactionStartedAt - WAIT.firstReaction) / WAIT.nextReaction)
  return Math.min(due, REACTIONS.length)
}

function react(night: NightServicesRecord) {
  // Takes the count straight from the clock instead of adding one, so several that fell due
  // between two beats all go up in the same call.
  night.reactionStep = reactionsDue(night)
  for (const row of REACTIONS.slice(0, night.reactionStep)) putUp(row)
  persist()
}

function letLikesGrow() {
  const post = postOf(LIFE_SUPPORT.id)
  // Does nothing before the post has been put up, or within two seconds of the last likes, however
  // often the beat comes.
  if (!post || now() < likesGrow().at) return
  likesGrow().at = inMs(WAIT.likes)
  addSomeLikes(post, 1, 5)
}
