/** The school's posts on the wall from the first night on, and the posts with which students answer them. */
import { type Nickname, signedBy } from '../cast/accounts'
import { isCutOff } from '../phone/wall/connection'
import { type ForumPost, growWallLikes, postOf, publish } from '../phone/wall/records'
import { type CommentRow, commentFrom } from '../phone/wall/rows'
import './official-posts.css'

export interface NightPostRow {
  id: string
  date: string
  time: string
  body: string
  comments?: CommentRow[]
  /** The school's posts have a title and a tag, a student's has a name. */
  title?: string
  tag?: string
  name?: Nickname
}

declare module '../phone/wall/records' {
  interface ForumPost {
    nightService?: true
  }
}

/** So few are left to like anything. */
export const MOST_LIKES = 41

export function putUp(row: NightPostRow) {
  if (!postOf(row.id)) publish(nightPost(row))
}

export function nightPost({ name, title = '', comments = [], ...row }: NightPostRow): ForumPost {
  return {
    ...row,
    ...(name ? signedBy(name) : { author: '', name: '' }),
    nightService: true,
    official: !name,
    category: name ? '校园日常' : '校园新规',
    title,
    likes: 0,
    replies: comments.map((comment, index) => commentFrom(`${row.id}-${index}`, comment)),
  }
}

export function addSomeLikes(post: ForumPost, least: number, most: number) {
  if (!isCutOff()) growWallLikes(post, least + Math.floor(Math.random() * (most - least + 1)), MOST_LIKES)
}

/** Draws a line of an official text: the two camps in their colours, and in bold what the school wants remembered. */
export function stressing(bold: Record<string, string> = {}) {
  const stressed = new RegExp(`(${['普通生', '学生会', ...Object.keys(bold)].join('|')})`)
  function stress(words: string) {
    if (words === '普通生') return <span class="ordinary">{words}</span>
    if (words === '学生会') return <span class="union">{words}</span>
    return <strong>{bold[words]}</strong>
  }
  return (line: string) => line.split(stressed).map((words, index) => (index % 2 ? stress(words) : words))
}
