/** The small things that cards and comments share. */
import { keptLoaded } from '../pieces/avatar'
import { classes } from '../pieces/classes'
import { phone } from '../session'
import { type Moment, wallDateLabel } from './date-label'
import { mannersOf } from './manners'
import { forumPortraitFor } from './portraits'
import { type ForumPost, likesOf, toggleWallLike, type Writing, writerOf } from './records'

export const whenWritten = (moment: Moment) => wallDateLabel(moment, phone.system.date)

export const Portrait = ({ of }: { of: Writing }) => (
  <img
    class="avatar"
    src={keptLoaded(forumPortraitFor({ author: of.author, name: writerOf(of), gender: of.gender }))}
    alt=""
  />
)

interface LikeProps {
  post: ForumPost
  /** When it is one of the post's comments that she may like. */
  comment?: Writing
  /** Says in words what the heart does. */
  worded?: boolean
}

export function Like({ post, comment, worded }: LikeProps) {
  const writing = comment ?? post
  const liked = writing.liked === true
  const commentLabel = comment && `${liked ? '取消点赞' : '点赞'}${writerOf(comment)}的评论`

  function toggle() {
    toggleWallLike(writing)
    mannersOf(post).noticed?.('like')
  }

  return (
    <button
      type="button"
      class={classes('like', liked && 'liked')}
      aria-label={commentLabel ?? (liked ? '取消帖子点赞' : '点赞帖子')}
      aria-pressed={liked}
      onClick={toggle}
    >
      {`${liked ? '♥' : '♡'} ${worded ? (liked ? '已赞 ' : '点赞 ') : ''}${likesOf(writing)}`}
    </button>
  )
}
