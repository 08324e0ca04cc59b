/** The wall's side of the first night: the school's two posts, the questions after the second, and its closing. */
import { signedBy } from '../../cast/accounts'
import { browsing } from '../../phone/browsing'
import { isOpen } from '../../phone/navigation'
import { persist, state } from '../../phone/session'
import { addManners } from '../../phone/wall/manners'
import { type ForumPost, growWallLikes, postOf, publish } from '../../phone/wall/records'
import { commentFrom } from '../../phone/wall/rows'
import { now } from '../../runtime/clock'
import { segment } from '../../story/segment'
import { inMs, reached } from '../../story/time'
import { CHAPTER_TWO, COMMENTS_CLOSED, LIFE_SUPPORT, type NightPostRow, REACTIONS } from './night-posts.script'
import type { NightServicesRecord } from './night-services.script'
import './night-posts.css'

declare module '../../phone/wall/records' {
  interface ForumPost {
    nightService?: true
  }
}

const WAIT = { firstReaction: 2000, nextReaction: 2500, likes: 2000 }
const MOST_LIKES = 41

const likesGrow = browsing(() => ({ at: 0 }))

export const nightPosts = segment('nightServices', {
  setUp() {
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
    if (night.reactionStep < reactionsDue(night)) react(night)
    if (!night.commentsClosed && reached(night.closeAt)) {
      night.commentsClosed = true
      persist()
    }
    if (isOpen('wall') || isOpen('post', LIFE_SUPPORT.id)) letLikesGrow()
  },
})

function putUp(row: NightPostRow) {
  if (!postOf(row.id)) publish(nightPost(row))
}

const nightPost = ({ name, title = '', comments = [], ...row }: NightPostRow): ForumPost => ({
  ...row,
  ...(name ? signedBy(name) : { author: '', name: '' }),
  nightService: true,
  official: !name,
  category: name ? '校园日常' : '校园新规',
  title,
  likes: 0,
  replies: comments.map((comment, index) => commentFrom(`${row.id}-${index}`, comment)),
})

/** They count from the moment at which she first opened the second chapter. */
function reactionsDue({ reactionStartedAt, identityReady }: NightServicesRecord): number {
  if (identityReady) return REACTIONS.length
  if (reactionStartedAt === undefined) return 0
  const due = 1 + Math.floor((now() - reactionStartedAt - WAIT.firstReaction) / WAIT.nextReaction)
  return Math.min(due, REACTIONS.length)
}

function react(night: NightServicesRecord) {
  night.reactionStep = reactionsDue(night)
  for (const row of REACTIONS.slice(0, night.reactionStep)) putUp(row)
  persist()
}

function letLikesGrow() {
  const post = postOf(LIFE_SUPPORT.id)
  if (!post || now() < likesGrow().at) return
  likesGrow().at = inMs(WAIT.likes)
  growWallLikes(post, 1 + Math.floor(Math.random() * 5), MOST_LIKES)
}

const STRESSED = /(普通生|学生会|部分身份拥有特殊能力。|犯错误是愚蠢的行为。)/

/** The two camps in their colours, and the two sentences that the school wants remembered. */
const stressed = (line: string) => line.split(STRESSED).map((words, index) => (index % 2 ? stress(words) : words))

function stress(words: string) {
  if (words === '普通生') return <span class="ordinary">{words}</span>
  if (words === '学生会') return <span class="union">{words}</span>
  return <strong>{words.replace('部分身份拥有特殊能力。', '（部分身份拥有特殊能力）')}</strong>
}
