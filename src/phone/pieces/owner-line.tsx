/** Says whose page this is: her face, a few words, and a mark. */
import type { ComponentChildren } from 'preact'
import { Avatar } from './avatar'
import { Flower } from './icon'
import './owner-line.css'

interface Props {
  /** The small line above the words. */
  above?: string
  /** Stands in place of the mark. */
  tag?: string
  children: ComponentChildren
}

export const OwnerLine = ({ above, tag, children }: Props) => (
  <div class="owner-line">
    <Avatar id="me" />
    <p>
      {above && <small>{above}</small>}
      {children}
    </p>
    {tag ? <span class="tag">{tag}</span> : <Flower />}
  </div>
)
