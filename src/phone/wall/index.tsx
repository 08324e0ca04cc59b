/** 校园墙, the school's forum. */
import { addPages, route } from '../navigation'
import { at } from '../routes'
import { mannersOf } from './manners'
import { PostPage } from './post-page'
import { postOf } from './records'
import { WallPage } from './wall-page'

/** What all pages that are reached from the wall have in common. */
export const BEHIND_THE_WALL = { parent: () => at('wall'), backLabel: '返回校园墙' }

export function setUpWall() {
  addPages({
    wall: { Page: WallPage },
    post: {
      // An id that names no post has no way back of its own and falls to the wall.
      parent: (id) => wayBackFrom(id)?.to ?? BEHIND_THE_WALL.parent(),
      // A getter, because the label depends on the post that is open when it is read. A plain
      // value would be fixed at setup.
      get backLabel() {
        return wayBackFrom(route().active)?.label ?? BEHIND_THE_WALL.backLabel
      },
      Page: StoredPost,
      exists: (id) => postOf(id) !== undefined,
    },
  })
}

function wayBackFrom(id: string | null) {
  const post = postOf(id)
  return post && mannersOf(post).wayBack
}

/**
 * Draws nothing when the id finds no post.
 */
function StoredPost({ active }: { active: string | null }) {
  const post = postOf(active)
  return post ? <PostPage post={post} /> : null
}
