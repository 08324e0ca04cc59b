/** The small things that cards and comments share. */
import { keptLoaded } from '../pieces/avatar'
import { classes } from '../pieces/classes'
import { phone } from '../session'
import { type Moment, wallDateLabel } from './date-label'
import { mannersOf } from './manners'
import { animalPicture, forumPortraitFor, hueOf } from './portraits'
import { type ForumPost, likesOf, toggleWallLike, type Writing, writerOf } from './records'

export const whenWritten = (moment: Moment) => wallDateLabel(moment, phone.system.date)

/**
 * A picked animal wins. Otherwise the name, or the account if the name is empty, decides the
 * picture.
 */
export function Portrait({ of }: { of: Writing }) {
  const name = writerOf(of)
  const src = of.avatarId
    ? animalPicture(of.avatarId)
    : forumPortraitFor({ author: of.author, name, gender: of.gender })
  // Has to come after forumPortraitFor, which makes the binding that hueOf looks up. Those who
  // share an animal get 200, then 337.5, then 115 (475 less 360). Without a binding there is no
  // hue, and no frame either.
  const hue = of.avatarId ? undefined : hueOf(name || of.author)
  return (
    <img
      class={classes('avatar', hue !== undefined && 'framed')}
      style={{ '--hue': hue }}
      src={keptLoaded(src)}
      alt=""
    />
  )
}

interface LikeProps {
  post: ForumPost
  /** When it is one of the post's comments that she may like. */
  comment?: Writing
  /** Says in words what the heart does. */
  worded?: boolean
}

/**
 * The heart counts and changes the comment if one is given, but the manners asked are those of the
 * post in both cases.
 */
export function Like({ post, comment, worded }: LikeProps) {
  const writing = comment ?? post
  const liked = writing.liked === true
  const commentLabel = comment && `${liked ? '取消点赞' : '点赞'}${writerOf(comment)}的评论`
  const count = `${worded ? (liked ? '已赞 ' : '点赞 ') : ''}${likesOf(writing)}`

  // Taking a like back is reported as 'like' too. The new state is saved before the story hears of
  // it.
  function toggle() {
    toggleWallLike(writing)
    mannersOf(post).noticed?.('like')
  }

  return (
    <button
      type="button"
      class={classes('like', liked && 'liked')}
      aria-label={`${commentLabel ?? (liked ? '取消帖子点赞' : '点赞帖子')}，${count}`}
      aria-pressed={liked}
      onClick={toggle}
    >
      {`${liked ? '♥' : '♡'} ${count}`}
    </button>
  )
}
