/** What stands on the campus wall. */

export interface Comment {
  author: string
  name: string
  text: string
  date?: string
  time?: string
}

export interface ForumPost {
  id: string
  author: string
  name: string
  category: string
  title: string
  body: string
  date?: string
  time: string
  likes: number
  replies: Comment[]
}
