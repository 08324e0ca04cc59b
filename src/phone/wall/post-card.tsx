/** A student's post: in the feed, where it leads to its page, and at the top of that page. */
import { isOpen, leadsOn, open } from '../navigation'
import { classes } from '../pieces/classes'
import { Icon } from '../pieces/icon'
import { NewsDot } from '../pieces/tile'
import { at } from '../routes'
import { type Manners, mannersOf } from './manners'
import { Like, Portrait, whenWritten } from './parts'
import { commentCount, type ForumPost, writerOf } from './records'
import './cards.css'

/**
 * The manners are asked once and handed on to the content. In the feed the content is itself a
 * button that opens the page, so the footer and the story's action stand outside it: a press on
 * the heart must not open the post, and buttons may not be nested.
 */
export function PostCard({ post }: { post: ForumPost }) {
  const manners = mannersOf(post)
  // A count set by the story wins, even 0. Otherwise replies are counted at every depth.
  const { hot, action, replyCount = commentCount(post) } = manners
  const page = at('post', post.id)
  // On its own page the content is no button, the clipping is lifted on a copy of the manners so
  // that the whole text shows, and the link to the discussion goes.
  const onItsPage = isOpen('post', post.id)
  return (
    <article class={classes('post', hot && 'hot')}>
      {onItsPage ? (
        <Content post={post} manners={{ ...manners, clipped: undefined }} />
      ) : (
        <button type="button" onClick={() => open(page)}>
          <Content post={post} manners={manners} />
          {leadsOn(page) && <NewsDot />}
        </button>
      )}
      <footer class="foot">
        <Like post={post} worded={onItsPage} />
        {!onItsPage && (
          <button type="button" class="discuss" onClick={() => open(page)}>
            <Icon name="chat" />
            {`${replyCount} 回复`}
            <span> 查看讨论 ›</span>
          </button>
        )}
      </footer>
      {action}
    </article>
  )
}

const Content = ({ post, manners }: { post: ForumPost; manners: Manners }) => (
  <>
    <span class="by">
      <Portrait of={post} />
      <span>
        {writerOf(post)}
        <small>{`${whenWritten(post)} · ${post.category}`}</small>
      </span>
      {manners.hot && <b class="heat">热度飙升</b>}
    </span>
    {post.title && <h2>{post.title}</h2>}
    <p class={classes('text', manners.clipped && 'short')}>{post.body}</p>
    {manners.attachment}
  </>
)
