/** What the school puts on the wall. It has no name and no face. */
import type { ComponentChildren } from 'preact'
import { leadsOn, open, route } from '../navigation'
import { classes } from '../pieces/classes'
import { Icon } from '../pieces/icon'
import { NewsDot } from '../pieces/tile'
import { at, type Route, sameRoute } from '../routes'
import type { Moment } from './date-label'
import { mannersOf } from './manners'
import { Like, whenWritten } from './parts'
import { turnToComments } from './reading-place'
import { commentCount, type ForumPost } from './records'
import './cards.css'

export const BySchool = ({ when, tag }: { when: Moment; tag?: string }) => (
  <header class="by">
    <span class="avatar" role="img" aria-label="纯黑色头像" />
    <small>{whenWritten(when)}</small>
    {tag && <b class="mark">{tag}</b>}
  </header>
)

interface Props {
  post: ForumPost
  /** For a post that has a page of its own. */
  page?: Route
  /** In place of its text, which is otherwise shown only on its page. */
  children?: ComponentChildren
  /**
   * When given, it replaces both usual effects of the comment button: scrolling to the comments on
   * the page itself, and opening the page from elsewhere.
   */
  onComments?(): void
}

/**
 * `children` takes the place of the text wherever the card stands. Without it the text appears on
 * the post's page alone, and the feed shows just the title.
 */
export function OfficialCard({ post, page = at('post', post.id), children, onComments }: Props) {
  // Compared with `page` and not with the post's usual route, so a post with a page of its own
  // also gets a plain title there instead of a button leading to where she already is.
  const onItsPage = sameRoute(route(), page)
  return (
    <article class="notice cold">
      <BySchool when={post} tag={post.tag} />
      <h2>
        {onItsPage ? (
          post.title
        ) : (
          <button type="button" onClick={() => open(page)}>
            {post.title}
            {leadsOn(page) && <NewsDot />}
          </button>
        )}
      </h2>
      {children ?? (onItsPage && <OfficialText post={post} />)}
      <footer class="foot">
        <Like post={post} />
        <button type="button" onClick={() => (onComments ? onComments() : onItsPage ? turnToComments() : open(page))}>
          <Icon name="chat" />
          {`${commentCount(post)} 条评论`}
        </button>
      </footer>
    </article>
  )
}

/**
 * `lines` is the limit given to split: 2 keeps the first two lines and drops the rest, and
 * undefined keeps them all. The numbered class is decided on the raw line, before the story's
 * `line` draws it.
 */
export function OfficialText({ post, lines }: { post: ForumPost; lines?: number }) {
  const { line = (text) => text } = mannersOf(post)
  return (
    <div class="text">
      {post.body.split('\n', lines).map((text, index) => (
        <p key={index} class={classes(/^\d\./.test(text) && 'numbered')}>
          {line(text)}
        </p>
      ))}
    </div>
  )
}
