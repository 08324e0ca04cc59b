// What every floor of building B has alike: tiles, two-coloured walls, tube lamps, and their cold light.
import type { Grade } from '../../kit/darkroom/develop.ts'
import { glow, type Material, metal, paint } from '../../kit/materials.ts'
import { tubeMesh } from '../../kit/meshes.ts'
import { add, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'

export const CEILING = 2.7
export const DOOR_HEIGHT = 2.05
export const WALL_DEPTH = 0.1
const DADO_HEIGHT = 1.05

export const TUBE_LIGHT = '#cfe8dc'
export const COLD: Grade = { exposure: 1.1, shadows: '#14283a', lights: '#eef6e6', tint: 0.3 }
export const ORANGE = '#ff9a3c'

/** Its faint glow stands in for light that has bounced many times, and keeps dark corners blue. */
export const PLASTER: Material = { ...paint('#d8d5c6'), emit: 0.07, emitColor: '#4f7fb4' }
export const TRIM = paint('#e4dfce')
export const PETROL = paint('#4f8490')
export const DARK_PLASTIC: Material = { color: '#2c3038', rough: 0.45 }
export const STEEL: Material = {
  color: '#b9c0c0',
  metal: 0.7,
  rough: 0.38,
  vary: 0.12,
  varyScale: 2,
  stretch: [30, 30, 0.6],
}
export const CHROME: Material = { color: '#d9dedf', metal: 0.85, rough: 0.25 }

const TILES: Material = {
  color: '#9fa39b',
  vary: 0.14,
  varyScale: 2,
  rough: 0.26,
  specular: 0.5,
  brick: { w: 0.5, h: 0.5, gap: 0.005, mortar: '#666b68' },
}

export function floorAndCeiling(stage: Stage, [x, y]: [number, number], width: number, depth: number) {
  stage.box([x, y, -0.1], [width, depth, 0.1], TILES, 0)
  stage.box([x, y, CEILING], [width, depth, 0.1], PLASTER, 0)
}

/** A wall along x that faces -y, with a doorway of the given width around each of `doors`. */
export function wall(stage: Stage, from: number, to: number, doors: number[] = [], doorWidth = 0.9) {
  const ends = [from, ...doors.toSorted((a, b) => a - b).flatMap((x) => [x - doorWidth / 2, x + doorWidth / 2]), to]
  for (let i = 1; i < ends.length; i++) {
    const x = (ends[i - 1] + ends[i]) / 2
    const width = ends[i] - ends[i - 1]
    const bottom = i % 2 ? 0 : DOOR_HEIGHT
    stage.box([x, WALL_DEPTH / 2, bottom], [width, WALL_DEPTH, CEILING - bottom], PLASTER, 0)
    if (bottom > 0) continue
    stage.box([x, 0, 0], [width - 0.004, 0.012, DADO_HEIGHT], paint('#7f9b98'), 0)
    stage.box([x, 0, DADO_HEIGHT], [width - 0.004, 0.036, 0.035], TRIM, 0.008)
    stage.box([x, 0, 0], [width - 0.002, 0.03, 0.1], paint('#4c6466'), 0.006)
  }
}

export function doorFrame(stage: Stage, width: number, material: Material) {
  const depth = WALL_DEPTH + 0.05
  for (const side of SIDES)
    stage.box([side * (width / 2 + 0.025), WALL_DEPTH / 2, 0], [0.07, depth, DOOR_HEIGHT - 0.01], material, 0.012)
  stage.box([0, WALL_DEPTH / 2, DOOR_HEIGHT - 0.01], [width + 0.14, depth + 0.01, 0.08], material, 0.012)
}

/** It hangs under the ceiling, along x. With no `power` it is dead. */
export function tubeLamp(stage: Stage, [x, y]: [number, number], power: number) {
  const at: V3 = [x, y, CEILING - 0.075]
  stage.box([x, y, CEILING - 0.05], [1.06, 0.13, 0.05], TRIM, 0.012)
  stage.rod(add(at, [-0.48, 0, 0]), add(at, [0.48, 0, 0]), 0.024, power ? glow('#e4fff2', 5) : paint('#b9c2c2'))
  for (const side of SIDES) stage.box(add(at, [side * 0.49, 0, -0.03]), [0.03, 0.06, 0.06], metal('#8d9698'))
  if (power) stage.area(add(at, [0, 0, -0.04]), [x, y, 0], [0.95, 0.16], TUBE_LIGHT, power)
}

/** A flat round thing with a crisp edge: a button, a pad, a clock. */
export function disc(stage: Stage, from: V3, to: V3, radius: number, material: Material) {
  stage.mesh(tubeMesh([from, to], [radius, radius], 56), material, { smooth: false, bevel: 0.003 })
}
