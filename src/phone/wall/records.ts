/** What stands on the campus wall, and the ways in which it changes. */
import type { Gender } from '../../cast/accounts'
import { playerName } from '../owner'
import { persist, phone } from '../session'

/** What posts and comments have in common. */
export interface Writing {
  /** "me", or an account. */
  author: string
  name: string
  gender?: Gender
  /** The animal that she has picked, where she writes under a nickname. */
  avatarId?: string
  /** A comment without them was written in the minute of what it answers; a post, on day zero. */
  date?: string
  time?: string
  likes?: number
  liked?: boolean
  replies?: Comment[]
}

export interface Comment extends Writing {
  id?: string
  text: string
  /** "me", or the nickname that it answers. */
  replyTo?: string
  pinned?: true
}

export interface ForumPost extends Writing {
  id: string
  category: string
  title: string
  body: string
  time: string
  replies: Comment[]
  /** Of two posts of the same minute, the higher stands first. */
  publishOrder?: number
  /** The school speaks. Its posts stand above all others, and wear a tag. */
  official?: boolean
  tag?: string
  /** Its writers' names stay as they are when those of an older save are brought up to date. */
  preserveForumNames?: true
  /** The comment that she has begun to write, and which one it answers: its thread, and its place in that. */
  draft?: string
  draftAnswers?: { thread: string; row: number }
}

export type PostDraft = Pick<ForumPost, 'category' | 'title' | 'body'>

declare module '../records' {
  interface PhoneRecord {
    /** Who she is on the wall, when she does not write under her own name. */
    forumIdentity?: { name: string; avatarId: string }
    forumPostDraft?: PostDraft
  }
}

export const postOf = (id: unknown) => phone.forumPosts.find((post) => post.id === id)

export const writerOf = ({ author, name, avatarId }: Writing) => (author === 'me' && !avatarId ? playerName() : name)

export const commentCount = ({ replies = [] }: Writing): number =>
  replies.reduce((count, reply) => count + 1 + commentCount(reply), 0)

export const likesOf = ({ likes }: Writing) => Number(likes) || 0

/** A post is never published twice. */
export function publish(post: ForumPost) {
  if (postOf(post.id)) return
  phone.forumPosts.push(post)
  persist()
}

/** Her name and the present moment, for whatever she writes. */
export const signedByHer = () => ({
  author: 'me',
  name: playerName(),
  ...phone.forumIdentity,
  date: phone.system.date,
  time: phone.system.time,
  likes: 0,
  replies: [],
})

export function toggleWallLike(writing: Writing) {
  writing.likes = Math.max(0, likesOf(writing) + (writing.liked ? -1 : 1))
  writing.liked = !writing.liked
  persist()
}

/** The limit counts the others: her own like comes on top. */
export function growWallLikes(post: ForumPost, amount: number, limit: number) {
  const likes = Math.min(likesOf(post) + amount, post.liked ? limit + 1 : limit)
  if (likes <= likesOf(post)) return
  post.likes = likes
  persist()
}
