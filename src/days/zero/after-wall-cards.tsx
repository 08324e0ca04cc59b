/** What the evening's posts have that others don't: the screenshot, the way into a group, a comment that kills. */
import { type ChatId, HG_ID } from '../../cast/chats'
import { contactOf } from '../../phone/chats/records'
import { director } from '../../phone/director'
import { openChat } from '../../phone/navigation'
import { DepartedTag } from '../../phone/pieces/avatar'
import { Button } from '../../phone/pieces/button'
import { NewsDot } from '../../phone/pieces/tile'
import { at, sameRoute } from '../../phone/routes'
import { state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { addManners, type Manners } from '../../phone/wall/manners'
import { Portrait } from '../../phone/wall/parts'
import type { ForumPost } from '../../phone/wall/records'
import { commentFrom } from '../../phone/wall/rows'
import { beginLateDeath } from '../../story/endings/late-death'
import { type AfterWallRecord, FROM_THE_DEPARTED } from './after-wall.script'
import { CORE_POST, DEPARTED_COMMENT, isHot, repliesClaimed } from './after-wall-heat'
import { joinHelpGroup } from './help-group'
import './after-wall.css'

/**
 * Adds special display and behaviour to the posts of this evening through one function registered
 * with the wall. That function reads the current afterWall record when it is called, so heat and
 * reply counts follow the game. Recruiting posts get an Apply button, and the core post gets its
 * own manners on top.
 */
export const GROUP_POST = at('post', 'aw-girls2')

export function setUpThreadCards() {
  addManners((post) => {
    const wall = state.story.afterWall
    // Posts without the afterWall mark, and the time before the record exists, get nothing from
    // here.
    if (!wall || !post.afterWall) return
    // A screenshot takes precedence over a preview. Only GROUP_POST is handed OURS; the other
    // recruiting posts keep Apply's default and so turn her down.
    return {
      live: true,
      attachment: post.capture ? <Screenshot /> : post.preview && <p class="inset words">{post.preview}</p>,
      action: post.recruit && <Apply post={post} {...(post.id === GROUP_POST.active && OURS)} />,
      ...(post.id === CORE_POST.active && coreManners(wall, post)),
    }
  })
}

/**
 * Declared below its use, which works because it is read only inside the registered function,
 * after the module has loaded.
 */
const OURS: Omit<ApplyProps, 'post'> = { group: HG_ID, join: joinHelpGroup }

const coreManners = (wall: AfterWallRecord, core: ForumPost): Manners => ({
  hot: isHot(wall),
  clipped: true,
  replyCount: repliesClaimed(wall, core),
  departedComment: DEPARTED_COMMENT,
  // The id test guards a side effect: answering the departed girl's comment starts the late death,
  // while for other comments the result is plain false.
  takesAnswer: ({ id }) => id === DEPARTED_COMMENT && beginLateDeath('departed-reply'),
})

function Screenshot() {
  // Built from the same id and row as the comment placed under the core post, so the picture and
  // the real comment read alike.
  const comment = commentFrom(DEPARTED_COMMENT, FROM_THE_DEPARTED)
  return (
    <figure class="inset departed">
      <figcaption>评论截图</figcaption>
      <span class="by">
        <Portrait of={comment} />
        <span>
          {comment.name}
          <DepartedTag />
        </span>
      </span>
      <p>{comment.text}</p>
    </figure>
  )
}

const refuse = () => toast('申请未通过，你不是该宿舍楼的学生。')

interface ApplyProps {
  post: ForumPost
  group?: ChatId
  join?(): void
}

/** Unless it is told how she joins, the group refuses her. */
export function Apply({ post, group, join = refuse }: ApplyProps) {
  // True while some goal of the director is this very post; the button is then no longer quiet and
  // carries a dot.
  const awaited = director.awaited().some((goal) => sameRoute(goal, at('post', post.id)))
  // Without a group this stays undefined, so the button keeps to join. Once she has the contact,
  // it opens the chat instead.
  const isMember = group && contactOf(group) !== undefined
  return (
    <div class="apply">
      <Button quiet={!awaited} onClick={isMember ? () => openChat(group) : join}>
        {isMember ? '进入群聊' : '申请加入'}
        {awaited && <NewsDot />}
      </Button>
    </div>
  )
}
