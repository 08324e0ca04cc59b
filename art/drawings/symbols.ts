// The small signs of the home screen. They lie on paper by day and on blue by night, and must show on both.
import { drawing } from './drawing.ts'
import { glyph, LAMP, NIGHT, tile } from './phone.ts'

const ON_ANY_GROUND = '#8b8892'

/** The phone's mark, after the paper flowers on windows: four panes, one of them lit. */
const flower = [0, 90, 180, 270].map(
  (turn) =>
    `<path transform="rotate(${turn} 12 12)" fill="${turn ? ON_ANY_GROUND : LAMP}" d="M13 11V6.5A4.5 4.5 0 1 1 17.5 11z"/>`,
)

export default [
  drawing('ui-lock.svg', 24, 24, tile('lock', [0, 0], 24, NIGHT.surface, NIGHT.ink)),
  drawing('ui-arrow.svg', 24, 24, glyph('arrow', [0, 0], 24, ON_ANY_GROUND)),
  drawing('ui-flower.svg', 24, 24, flower.join('')),
]
