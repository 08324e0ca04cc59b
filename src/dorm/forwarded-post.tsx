/** A post of the wall, as it looks when somebody has sent it into a chat. */
import { openFromHere } from '../phone/navigation'
import type { Route } from '../phone/routes'
import './forwarded-post.css'

interface Props {
  post: Route
  from: string
  title: string
  below: string
}

export const ForwardedPost = ({ post, from, title, below }: Props) => (
  <button type="button" class="forwarded" onClick={() => openFromHere(post)}>
    <small>{from}</small>
    <strong>{title}</strong>
    <span>{below}</span>
  </button>
)
