/** The comments under a post. Answers hang under the comment with which their thread began, and are folded. */
import { THE_POSTER } from '../../cast/accounts'
import { bookmarks, setBookmarks } from '../browsing'
import { withHandles } from '../contacts/handle'
import { playerName } from '../owner'
import { DepartedTag } from '../pieces/avatar'
import { classes } from '../pieces/classes'
import type { Moment } from './date-label'
import { mannersOf } from './manners'
import { Like, Portrait, whenWritten } from './parts'
import { type Comment, type ForumPost, writerOf } from './records'
import './comments.css'

/** The comment that she answers, and the one under which the answer will hang. */
export interface ReplyTarget {
  comment: Comment
  thread: Comment
}

/** A comment without an id goes by its place under the post. */
export const keyOf = (post: ForumPost, thread: Comment) => thread.id ?? `${post.id}-${post.replies.indexOf(thread)}`

const rowsOf = (comment: Comment): Comment[] => [comment, ...(comment.replies ?? []).flatMap(rowsOf)]

/** Her draft remembers whom it answers, also after a reload. */
export const answering = (post: ForumPost, { comment, thread }: ReplyTarget): ForumPost['draftAnswers'] => ({
  thread: keyOf(post, thread),
  row: rowsOf(thread).indexOf(comment),
})

export function answeredBy(post: ForumPost): ReplyTarget | undefined {
  const { thread: key, row = 0 } = post.draftAnswers ?? {}
  const thread = post.replies.find((one) => keyOf(post, one) === key)
  const comment = thread && rowsOf(thread)[row]
  return comment && { comment, thread }
}

const unfolded = () => bookmarks().expanded ?? []

const fold = (key: string) => setBookmarks({ expanded: unfolded().filter((other) => other !== key) })

export const unfold = (key: string) => setBookmarks({ expanded: [...new Set([...unfolded(), key])] })

interface Props {
  post: ForumPost
  /** Without it, nothing can be answered. */
  onReply?(target: ReplyTarget): void
  /** The comment that she is answering. */
  answered?: Comment
}

export function Comments({ post, ...rest }: Props) {
  const { departedComment } = mannersOf(post)
  const isDeparted = ({ id }: Comment) => id !== undefined && id === departedComment
  const threads = post.replies.map((thread, index) => ({ thread, key: thread.id ?? `comment-${index}` }))
  threads.sort((a, b) => Number(isDeparted(b.thread)) - Number(isDeparted(a.thread)))
  return (
    <div>
      {threads.map(({ thread, key }) => (
        <div key={key} data-place={key}>
          <Row {...{ post, thread, ...rest }} comment={thread} above={post} departed={isDeparted(thread)} />
        </div>
      ))}
    </div>
  )
}

interface RowProps extends Props, ReplyTarget {
  above: Moment
  departed?: boolean
}

function Row({ post, comment, thread, above, departed, onReply, answered }: RowProps) {
  const { id, text, replyTo, replies = [], date = above.date, time = above.time } = comment
  const folds = comment === thread && replies.length > 0
  const key = keyOf(post, thread)
  const folded = folds && !unfolded().includes(key)
  const writer = writerOf(comment)
  return (
    <div
      id={id && `comment-${id}`}
      class={classes('comment', replyTo && 'answer', departed && 'departed')}
      data-answered={comment === answered || undefined}
    >
      <Portrait of={comment.name === THE_POSTER && comment.author === post.author ? post : comment} />
      <div>
        <header>
          <b>
            {writer}
            {departed && <DepartedTag />}
          </b>
          <Like post={post} comment={comment} />
        </header>
        <p>
          {replyTo && <span>回复 {replyTo === 'me' ? playerName() : replyTo}：</span>}
          {withHandles(text)}
        </p>
        <footer>
          {(departed || comment.pinned) && <em>置顶回复</em>}
          <time>{whenWritten({ date, time })}</time>
          {onReply && (
            <button type="button" aria-label={`回复${writer}`} onClick={() => onReply({ comment, thread })}>
              回复
            </button>
          )}
          {folds && (
            <button
              type="button"
              class="fold"
              aria-expanded={!folded}
              onClick={() => (folded ? unfold(key) : fold(key))}
            >
              {folded ? `展开 ${replies.length} 条回复` : '收起回复'}
            </button>
          )}
        </footer>
        {!folded &&
          replies.map((reply, index) => (
            <Row key={index} {...{ post, thread, onReply, answered }} comment={reply} above={{ date, time }} />
          ))}
      </div>
    </div>
  )
}
