// The few things that a puppet's face can say, each with the way the head is held for it.
import type { V3 } from '../space.ts'
import type { Face } from './face.ts'

/** Spread it into a figure. */
export interface Feeling {
  face: Face
  /** Degrees that the head turns, nods and tilts. */
  turn: V3
}

export const FEELINGS = {
  friendly: { face: { eyes: 'open', mouth: 'smile', blush: 0.45 }, turn: [8, 2, 4] },
  laughing: { face: { eyes: 'smile', mouth: 'laugh', blush: 0.55 }, turn: [10, -3, 6] },
  shy: { face: { eyes: 'down', mouth: 'smile', blush: 0.85 }, turn: [-6, 8, 6] },
  calm: { face: { eyes: 'open', mouth: 'line' }, turn: [10, 0, 0] },
  proud: { face: { eyes: 'open', mouth: 'line', brows: -0.6 }, turn: [10, -7, 0] },
  worried: { face: { eyes: 'open', mouth: 'line', brows: 0.5 }, turn: [10, 2, 0] },
  sleepy: { face: { eyes: 'down', mouth: 'line' }, turn: [8, 4, 5] },
  astonished: { face: { eyes: 'wide', mouth: 'open' }, turn: [7, -2, -3] },
} satisfies Record<string, Feeling>

export const withFace = ({ face, turn }: Feeling, changes: Face): Feeling => ({ face: { ...face, ...changes }, turn })
