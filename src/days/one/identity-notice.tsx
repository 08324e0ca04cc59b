/** The school publishes who is left, and from then on the wall keeps count. */
import { signedBy } from '../../cast/accounts'
import { addSomeLikes, putUp, stressing } from '../../dorm/official-posts'
import { population, setPopulation } from '../../dorm/population'
import { director } from '../../phone/director'
import { isOpen } from '../../phone/navigation'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { isCutOff } from '../../phone/wall/connection'
import { addManners } from '../../phone/wall/manners'
import { type ForumPost, postOf } from '../../phone/wall/records'
import { AboveThePosts } from '../../phone/wall/wall-page'
import { now } from '../../runtime/clock'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import { ARCHIVISTS, type IdentityNoticeRecord, SPECIAL_COMMENTS, SPECIAL_NOTICE } from './identity-notice.script'
import './identity-notice.css'

/**
 * Where the banner leads; the id must stay that of the notice.
 */
export const IDENTITY_POST = at('post', SPECIAL_NOTICE.id)

const WAIT = { afterJiangxiao: 2000, betweenComments: 2000 }

const line = stressing({ [ARCHIVISTS]: ARCHIVISTS })

export const identityNotice = segment('specialNotice', {
  // The manner applies to this one post, where it stresses the line about the archivists; other
  // posts get undefined and keep their own.
  setUp() {
    addManners(({ id }) => (id === SPECIAL_NOTICE.id ? { line } : undefined))
    AboveThePosts.fill(Census)
  },
  starts: hasBeenWarned,
  defaults: { published: false, due: null, banner: false, commentStep: 0, nextGrowth: 0, roleSchemaVersion: 3 },
  // The deadline is set only if there is none, so settling again does not push the notice back
  // another two seconds.
  settle(notice) {
    if (hasBeenWarned()) notice.due ??= inMs(WAIT.afterJiangxiao)
    // All that was written under it in time stands there, even if she was elsewhere.
    const post = isCutOff() && postOf(SPECIAL_NOTICE.id)
    // Asks for the whole list at once; `addComments` skips those already there.
    if (post) addComments(notice, post, SPECIAL_COMMENTS.length)
  },
  // While the director is locked the notice is merely put off, since the same test comes round on
  // the next beat. Growth needs the wall or the post itself to be open. As `nextGrowth` starts at
  // 0, the first comment comes at her first look, and the eight of them take at least 14 seconds
  // of looking.
  beat(notice) {
    if (!notice.published && reached(notice.due) && !director.locked()) publishIt(notice)
    const post = (isOpen('wall') || isOpen('post', SPECIAL_NOTICE.id)) && postOf(SPECIAL_NOTICE.id)
    if (post && now() >= notice.nextGrowth) grow(notice, post)
  },
  // Returned for as long as the flag stands, so the banner goes away only through `clear`.
  notice(notice) {
    if (!notice.banner) return
    const words = { title: '校园墙', text: '新的身份说明已发布' }
    const clear = () => amend(notice, { banner: false })
    return { id: 'special-notice', kind: 'wall', cold: true, icon: 'wall', ...words, target: IDENTITY_POST, clear }
  },
})

/**
 * Either sign will do: `finishedAt` is stamped by 江晓's last line, while the phase may reach `done`
 * only afterwards.
 */
function hasBeenWarned() {
  const { jiangxiao } = state.story
  return jiangxiao?.finishedAt !== undefined || jiangxiao?.phase === 'done'
}

/**
 * The post, the headcount and the clock are in place before the record says published, which is
 * what shows the census and keeps the beat from publishing twice.
 */
function publishIt(notice: IdentityNoticeRecord) {
  putUp(SPECIAL_NOTICE)
  setPopulation()
  setClock(SPECIAL_NOTICE.time)
  amend(notice, { published: true, banner: true })
}

/** Comments and likes come only while she looks. */
function grow(notice: IdentityNoticeRecord, post: ForumPost) {
  // The next turn is set first, two seconds from now. Once all the comments are up the call below
  // adds nothing, though likes keep coming.
  notice.nextGrowth = inMs(WAIT.betweenComments)
  addSomeLikes(post, 2, 7)
  addComments(notice, post, notice.commentStep + 1)
}

/**
 * Continues from `commentStep` up to, but not including, `upTo`, so a comment is never added
 * twice. The slice is taken before the loop, and advancing the step inside does not shift it.
 */
function addComments(notice: IdentityNoticeRecord, post: ForumPost, upTo: number) {
  for (const { name, under, ...words } of SPECIAL_COMMENTS.slice(notice.commentStep, upTo)) {
    // Comment 3 has `under` 2, so it goes into the replies of `special-comment-2`. A parent
    // therefore has to stand earlier in the list than its answers. The step counts nested comments
    // too, which keeps each id equal to the place in the list.
    const thread = under === undefined ? post : post.replies.find(({ id }) => id === commentId(under))
    thread?.replies?.push({ id: commentId(notice.commentStep), ...signedBy(name), ...words, likes: 0, replies: [] })
    amend(notice, { commentStep: notice.commentStep + 1 })
  }
}

const commentId = (place: number) => `special-comment-${place}`

/**
 * Shows nothing until the notice is published. The number is read at each drawing, not taken from
 * the text of the notice.
 */
function Census() {
  if (!state.story.specialNotice?.published) return null
  return (
    <p class="census cold">
      <span>
        当前存活：<b>{population()}</b>人
      </span>
      <small>身份统计范围：全校</small>
    </p>
  )
}
