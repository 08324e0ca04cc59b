/** What the wall shows, and in which order. */
import type { ComponentChildren } from 'preact'
import { DAY_ZERO_DATE } from '../dates'
import { CAMPUS_PHONE, type Device } from '../device'
import { at, type Route } from '../routes'
import { device, phone } from '../session'
import type { Moment } from './date-label'
import { mannersOf } from './manners'
import { Card } from './post-page'
import { commentCount, type ForumPost } from './records'

export interface Entry extends Moment {
  key: string
  /** Without one, it is shown only among everything. */
  category?: string
  rank?: keyof typeof RANKS
  /** Among those of the same minute, the higher stands first. */
  order?: number
  page: Route
  card: ComponentChildren
  /** While it stays the same, the card is not drawn again. */
  version?: string
}

const RANKS = { pinned: 2, hot: 1 }

const sources: { entries(): Entry[]; on: Device }[] = []

/** For what stands on the wall but is not kept among its posts. */
export function addToTheWall(entries: () => Entry[], on: Device = CAMPUS_PHONE) {
  sources.push({ entries, on })
}

export const feed = (): Entry[] =>
  [...phone.forumPosts.map(entryOf), ...sources.flatMap(({ entries, on }) => (on === device ? entries() : []))].sort(
    (a, b) => rankOf(b) - rankOf(a) || compare(momentOf(b), momentOf(a)) || compare(b.order ?? -1, a.order ?? -1),
  )

export function entryOf(post: ForumPost): Entry {
  const { hot, replyCount = commentCount(post) } = mannersOf(post)
  return {
    key: post.id,
    category: post.category,
    date: post.date,
    time: post.time,
    rank: post.official ? 'pinned' : hot ? 'hot' : undefined,
    // The story's clock stands still while she writes: her post is the last of its minute.
    order: post.author === 'me' ? Number.POSITIVE_INFINITY : post.publishOrder,
    page: at('post', post.id),
    card: <Card post={post} />,
    version: post.official ? undefined : [post.likes, post.liked, replyCount, hot].join(),
  }
}

const rankOf = ({ rank }: Entry) => (rank ? RANKS[rank] : 0)

const momentOf = ({ date = DAY_ZERO_DATE, time = '' }: Entry) => `${date} ${time}`

const compare = <Value,>(a: Value, b: Value) => Number(a > b) - Number(a < b)
