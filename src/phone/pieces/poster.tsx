/** The friendly words with which a service greets her. */
import type { Glyph } from './glyphs'
import { Icon } from './icon'
import './poster.css'

export const Poster = ({ above, words, below, icon }: { above: string; words: string; below: string; icon: Glyph }) => (
  <header class="poster blue">
    <div>
      <small>{above}</small>
      <h2>{words}</h2>
      <small>{below}</small>
    </div>
    <Icon name={icon} />
  </header>
)
