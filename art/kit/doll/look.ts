// What tells one puppet's head from another: its hair, and what is worn on it. All strings are colours.

export type HairStyle =
  | 'long'
  | 'hime'
  | 'curly'
  | 'layered'
  | 'ringlets'
  | 'shoulder'
  | 'tucked'
  | 'bob'
  | 'short'
  | 'crop'
  | 'fluffy'
  | 'shortCurls'
  | 'pony'
  | 'lowPony'
  | 'twin'
  | 'bun'
  | 'lowBun'
  | 'twoBuns'
  | 'pinnedCurls'
  | 'braid'
  | 'twoBraids'

export type Fringe = 'full' | 'straight' | 'side' | 'parted' | 'none'

export interface Hair {
  hair: string
  style: HairStyle
  fringe?: Fringe
  /** Times the usual length of the style. */
  length?: number
  /** From 0 to 1: how much the hair waves, and how far its ends turn out. */
  curl?: number
  flick?: number
  /** Another seed lays the same style a little differently. */
  seed?: number
}

export interface Look extends Hair {
  skin?: string
  glasses?: string
  clip?: string
  bow?: string
  /** Where the style gathers the hair. */
  ties?: string
  ribbons?: string
  band?: string
  beret?: string
  cap?: string
  headphones?: string
  /** For oxygen, under the nose. */
  tube?: string
}
