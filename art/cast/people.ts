// Everybody's hair and clothes. Portraits and scenes build a person from the same row.
import type { Figure } from '../kit/doll/figure.ts'
import { knit } from '../kit/materials.ts'

export const CAST = {
  linqing: { look: { hair: '#3a2b2a', style: 'long', fringe: 'side', seed: 5, clip: '#f0d9a0' }, top: knit('#efe3cf') },
  chenyan: { look: { hair: '#6b4330', style: 'long', length: 0.45, fringe: 'parted' }, top: knit('#a8503c') },
  zhaoshiyu: { look: { hair: '#a8744a', style: 'curly', fringe: 'parted' }, top: knit('#e3b53f') },
  sumu: { look: { hair: '#a8744a', style: 'bun', length: 2, fringe: 'parted' }, top: knit('#a8654f') },
} satisfies Record<string, Pick<Figure, 'look' | 'top'>>

/** The jumper whose sleeves we see in every scene of the dream. */
export const PLAYER_JUMPER = '#c98f9a'
