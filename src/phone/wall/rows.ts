/** How scripts write comments: who, what, and the answers to it. */
import { type Nickname, signedBy } from '../../cast/accounts'
import type { Comment } from './records'

export type CommentRow = [name: Nickname, text: string, answers?: CommentRow[]]

export const commentFrom = (id: string, [name, text, answers = []]: CommentRow): Comment => ({
  id,
  ...signedBy(name),
  text,
  likes: 0,
  replies: answers.map((answer, index) => commentFrom(`${id}-r${index}`, answer)),
})
