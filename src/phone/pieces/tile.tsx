/** The coloured square of an app. */
import type { ComponentChildren } from 'preact'
import { classes } from './classes'
import type { Glyph } from './glyphs'
import { Icon } from './icon'
import './tile.css'

export type Tone = 'jade' | 'green' | 'slate' | 'blue' | 'rose' | 'sand' | 'gray'

interface Props {
  icon: Glyph
  tone?: Tone
  lit?: boolean
  children?: ComponentChildren
}

export const Tile = ({ icon, tone = 'gray', lit, children }: Props) => (
  <span class={classes('tile', tone, lit && 'lit')}>
    <Icon name={icon} />
    {children}
  </span>
)

export const UnreadCount = ({ of }: { of: number }) => (
  <b class="badge" role="img" aria-label={`${of}条未读`}>
    {of}
  </b>
)

/** Marks an entry behind which the story waits for her. */
export const NewsDot = () => <b class="badge dot" role="img" aria-label="有新内容" />
