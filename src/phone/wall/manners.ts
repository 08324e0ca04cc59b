/** All posts are drawn by the same cards and the same page. Here the story says in what one of its own differs. */
import type { ComponentChildren } from 'preact'
import type { Route } from '../routes'
import type { Comment, ForumPost } from './records'

export interface Manners {
  /** Its page speaks of a discussion that is still going on. */
  live?: true
  /** Everybody is reading it: it leads the feed, in a frame. */
  hot?: boolean
  /** The feed shows only its first two lines. */
  clipped?: true
  /** The number of replies, when more are written than she gets to see. */
  replyCount?: number
  /** Under its text. */
  attachment?: ComponentChildren
  /** At the end of its card. */
  action?: ComponentChildren
  /** Draws one line of an official text. */
  line?(text: string): ComponentChildren
  /** The id of a comment by somebody who has left the school. It stands first. */
  departedComment?: string
  /** Where its page leads back to, when that is not the wall. */
  wayBack?: { to: Route; label: string }
  /** What stands in place of the comment form. */
  closed?: string
  /** True when the story has taken her answer to a comment, and it is not to be written. */
  takesAnswer?(to: Comment): boolean
  /** She has liked it or one of its comments, has commented, or has come down to the comments. */
  noticed?(how: 'like' | 'comment' | 'comments'): void
}

const sources: ((post: ForumPost) => Manners | undefined)[] = []

export function addManners(source: (typeof sources)[number]) {
  sources.push(source)
}

export const mannersOf = (post: ForumPost): Manners => Object.assign({}, ...sources.map((source) => source(post)))
