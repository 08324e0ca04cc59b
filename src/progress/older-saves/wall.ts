/** The campus wall of an older game: its writers, its posts from before the rules, and what the school has put up since. */
import { genderOf, type Nickname, signedBy } from '../../cast/accounts'
import { THE_RELEASE } from '../../days/four/dream/dream.script'
import { SPECIAL_NOTICE } from '../../days/one/identity-notice.script'
import { LAST_CHAPTER } from '../../days/three/night.script'
import { CHAPTER_TWO, LIFE_SUPPORT, REACTIONS } from '../../days/zero/night-posts.script'
import { FIRST_COMMENTS } from '../../days/zero/opening.script'
import { MOST_LIKES, nightPost } from '../../dorm/official-posts'
import type { GameState } from '../../phone/records'
import { FIRST_POSTS } from '../../phone/wall/first-posts.script'
import { type Comment, likesOf, type Writing } from '../../phone/wall/records'
import { copy } from '../../runtime/json'
import { older, postIn, put, withReplies } from './older'
import { EARLIER_NICKNAMES } from './wording.script'

/**
 * Rewrites the wall of a stored game in place: retired comments go, later ones come in, writers
 * get the nicknames of today, and the school's posts take the current wording. commentsOfToday has
 * to run before currentNicknames, which turns 月亮不营业 into 忧郁ID, so that the search for the former
 * could miss its writer. What is added is first looked up by id, so a second run doesn't double
 * it.
 */
const NICKNAMES = new Map(
  Object.entries(EARLIER_NICKNAMES).flatMap(([current, earlier]) => earlier.map((name) => [name, current])),
)

const PORTRAIT_FIELDS = ['avatar', 'avatarId', 'avatarPath', 'avatarSrc', 'portrait', 'portraitId', 'portraitPath']
const PORTRAIT_TABLES = ['forumAvatarCache', 'forumAvatarMap', 'forumPortraits']

const ADDED_LATER = { posts: ['prelock-room316', 'day2-gossip-qiyue'], comment: 'c-no-class' }

/**
 * The id c3 counts only together with the phrase, while the second wording is retired under any
 * id.
 */
const isRetired = ({ id, text }: Comment) =>
  (id === 'c3' && text?.includes('三千字检讨')) || text === '“被带离”是被带去写三千字检讨吗'

/** It has to find two writers by their earlier names. */
export function commentsOfToday(game: GameState) {
  const { story } = game
  for (const row of withReplies<Writing>([...game.forumPosts, ...(story.comments ?? [])])) {
    if (row.replies) row.replies = row.replies.filter((reply) => reply.author === 'me' || !isRetired(reply))
  }
  story.comments &&= story.comments.filter((comment) => comment.author === 'me' || !isRetired(comment))
  const added = FIRST_COMMENTS.find(({ id }) => id === ADDED_LATER.comment)
  // An empty list passes the test and gets the comment at its head; a missing list yields
  // undefined and gets none.
  if (added && story.comments?.every(({ id }) => id !== added.id)) story.comments.unshift(copy(added))

  const life = postIn(game, LIFE_SUPPORT.id)
  const [asking, answering] = ['乔安', '月亮不营业'].map((name) =>
    life?.replies.find((reply) => reply.name === name && reply.author !== 'me'),
  )
  // Both must stand directly under the post. After the move the answer no longer does, so a second
  // run does not move it again.
  if (!life || !asking || !answering) return
  life.replies = life.replies.filter((reply) => reply !== answering)
  asking.replies = [...(asking.replies ?? []), answering]
}

export function currentNicknames(game: GameState) {
  const posts = game.forumPosts.filter(({ preserveForumNames }) => !preserveForumNames)
  for (const row of withReplies<Writing>([...posts, ...(game.story.comments ?? [])])) {
    // Stands before the check for her own rows, so that her replies too name the current nickname.
    // A replyTo that is her own name stays, even if another writer once used it.
    const answered = row.replyTo !== game.profile?.name && NICKNAMES.get(String(row.replyTo))
    if (answered) row.replyTo = answered
    if (row.author === 'me') continue
    const name = NICKNAMES.get(row.name) ?? row.name
    if (genderOf(name)) put<Writing>(row, signedBy(name as Nickname))
    if (row.authorName) row.authorName = NICKNAMES.get(String(row.authorName)) ?? row.authorName
    for (const field of PORTRAIT_FIELDS) delete row[field]
  }
  for (const table of PORTRAIT_TABLES) {
    delete older(game)[table]
    delete older(game.preferences)?.[table]
  }
}

export function postsFromBefore(game: GameState) {
  const missing = FIRST_POSTS.filter(({ id }) => ADDED_LATER.posts.includes(id) && !postIn(game, id))
  game.forumPosts.push(...copy(missing))
  for (const post of game.forumPosts) if (post.author === 'me') post.date ??= game.system.date
}

export function whatTheSchoolSaysNow(game: GameState) {
  for (const { id, body } of [CHAPTER_TWO, SPECIAL_NOTICE, LAST_CHAPTER, THE_RELEASE]) put(postIn(game, id), { body })
  put(postIn(game, LAST_CHAPTER.id), { title: LAST_CHAPTER.title })
  for (const post of game.forumPosts.filter(({ nightService, official }) => nightService && official)) {
    // Her own like may lift a post one above MOST_LIKES; without it the count ends at MOST_LIKES,
    // and lower counts stay as they are.
    put(post, { category: '校园新规', likes: Math.min(likesOf(post), post.liked ? MOST_LIKES + 1 : MOST_LIKES) })
  }
}

/** The questions after the second chapter could get lost. */
export function theQuestionsOfTheNight(game: GameState) {
  // With a reactionStep of 3 the first three questions are due, with 0 or no record none.
  const asked = REACTIONS.slice(0, game.story.nightServices?.reactionStep ?? 0)
  game.forumPosts.push(...asked.filter(({ id }) => !postIn(game, id)).map(nightPost))
}
