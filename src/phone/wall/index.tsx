/** 校园墙, the school's forum. */
import { addPages } from '../navigation'
import { at } from '../routes'
import { PostPage } from './post-page'
import { postOf } from './records'
import { showFromTheTop, WallPage } from './wall-page'

/** What all pages that are reached from the wall have in common. */
export const BEHIND_THE_WALL = { parent: () => at('wall'), backLabel: '返回校园墙' }

export function setUpWall() {
  addPages({
    wall: { Page: WallPage, launched: showFromTheTop },
    post: { ...BEHIND_THE_WALL, Page: StoredPost, exists: (id) => postOf(id) !== undefined },
  })
}

function StoredPost({ active }: { active: string | null }) {
  const post = postOf(active)
  return post ? <PostPage post={post} /> : null
}
