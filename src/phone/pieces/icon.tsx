/** Small drawings. They are decoration: whatever they mean is also said in words. */
import { GLYPHS, type Glyph, GOODS, type Good } from './glyphs'
import './icon.css'

export const Icon = ({ name }: { name: Glyph }) => (
  <svg class="icon" viewBox="0 0 24 24" aria-hidden="true">
    <path d={GLYPHS[name] ?? GLYPHS.unknown} />
  </svg>
)

export const Drawing = ({ of }: { of: Good }) => (
  <svg class="drawing" viewBox="0 0 40 40" aria-hidden="true">
    <path d={GOODS[of]} />
  </svg>
)

/** The phone's mark. It stands wherever a text wants a small star. */
export const Flower = () => (
  <svg class="flower" viewBox="0 0 24 24" aria-hidden="true">
    {[0, 90, 180, 270].map((turn) => (
      <path key={turn} transform={`rotate(${turn} 12 12)`} d="M13 11V6.5A4.5 4.5 0 1 1 17.5 11z" />
    ))}
  </svg>
)
