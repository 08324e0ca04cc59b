// What the miniature is made of. A material is plain data; bridge.py turns it into the renderer's shader.
import type { V3 } from './space.ts'

/** A soft round stain: blush, worn paint, damp. `at` is a point of the scene (see `stage.locate`). */
export interface Spot {
  at: V3
  radius: number
  color: string
  strength: number
}

export interface Material {
  color: string
  rough?: number
  specular?: number
  metal?: number
  sheen?: number
  glass?: number
  alpha?: number
  /** How much light passes through it, as through skin or dough. */
  sss?: number
  sssColor?: string
  /** A glow is only seen. To light the set, put a lamp beside it. */
  emit?: number
  emitColor?: string
  /** A card (see card.ts) in place of the colour. */
  image?: string
  /** How uneven the colour is, and how fine its patches are. */
  vary?: number
  varyScale?: number
  /** Squeezes patches and bumps along each axis, for the grain of wood or brushed steel. */
  stretch?: V3
  /** Tiles or checks, seen from above. */
  brick?: { w: number; h: number; gap?: number; mortar: string; offset?: number }
  spots?: Spot[]
  bump?: {
    type: 'noise' | 'wave'
    scale: number
    strength?: number
    dist?: number
    distort?: number
    dir?: 'X' | 'Y' | 'Z'
  }
}

export const wood = (color = '#c79a6e'): Material => ({
  color,
  vary: 0.16,
  varyScale: 6,
  stretch: [8, 1, 8],
  rough: 0.55,
  bump: { type: 'noise', scale: 9, strength: 0.15, dist: 0.002 },
})

export const paint = (color = '#dfe3e0'): Material => ({
  color,
  vary: 0.05,
  varyScale: 1.5,
  rough: 0.6,
  bump: { type: 'noise', scale: 60, strength: 0.12, dist: 0.001 },
})

export const cloth = (color: string): Material => ({
  color,
  vary: 0.07,
  varyScale: 12,
  rough: 0.95,
  sheen: 0.3,
  bump: { type: 'noise', scale: 220, strength: 0.35, dist: 0.002 },
})

export const knit = (color: string): Material => ({
  color,
  vary: 0.08,
  varyScale: 30,
  rough: 0.95,
  sheen: 0.4,
  bump: { type: 'wave', scale: 75, strength: 0.55, dist: 0.003, distort: 3, dir: 'Z' },
})

export const metal = (color = '#aab4bf'): Material => ({ color, rough: 0.35, specular: 0.5, vary: 0.04 })

export const glow = (color: string, emit: number): Material => ({ color, emit, rough: 1 })

export const skin = (color = '#f0c8ae'): Material => ({
  color,
  rough: 0.6,
  // Stands in for light that passes through, which is slow to render and speckles the chin.
  emit: 0.035,
  emitColor: '#e8704f',
  specular: 0.25,
})
