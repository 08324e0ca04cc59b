// The road from building B (at y = 0) to the campus gate, with its nine lamps on the right.
import type { Grade } from '../../kit/darkroom/develop.ts'
import { glow, paint } from '../../kit/materials.ts'
import { along, place, SIDES } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { TRIM } from '../building/fittings.ts'
import { sign } from '../signs.ts'
import { block, hedge, lawn, paving, streetLamp, tree } from './landscape.ts'

export const ROAD_EDGE = 1.7
export const NIGHT: Grade = { exposure: 1.5, glow: 0.3, shadows: '#14204a', tint: 0.2 }

interface Road {
  /** Metres from lamp to lamp. */
  spacing?: number
  /** The power and the brightness of each lamp, counted from 1 at building B. */
  lamp(number: number): [number, number]
}

/** Faces -y. Its wings stand open towards us. */
export function gate(stage: Stage) {
  const brick = paint('#a07a68')
  const iron = paint('#39434a')
  for (const side of SIDES) {
    stage.box([side * 1.9, 0, 0], [0.7, 0.7, 3.3], brick, 0.03)
    stage.box([side * 1.9, 0, 0], [0.8, 0.8, 0.5], paint('#b9b4a8'), 0.03)
    stage.box([side * 12, 0, 0], [19.6, 0.3, 2.2], brick, 0.02)
    stage.at(place([side * 1.52, -0.3, 0], -90 - side * 14), () => {
      for (const x of along(9, (share) => share * 1.4))
        stage.rod([x, 0, 0.08], [x, 0, 2.1 + 0.3 * Math.sin(x * 1.1)], 0.016, iron)
      for (const z of [0.2, 1, 1.9]) stage.rod([0, 0, z], [1.4, 0, z], 0.022, iron)
    })
  }
  stage.box([0, 0, 3.3], [4.8, 0.85, 0.4], paint('#d5cfc0'), 0.04)
  stage.box([0, 0, 3.7], [2.1, 0.4, 1], paint('#d5cfc0'), 0.06)
  sign(stage, [0, -0.21, 4.2], [1.8, 0.78], '1:30', { paper: '#1c222c', ink: '#ffd9a0', emit: 1.6 })
}

export function road(stage: Stage, { spacing = 4, lamp }: Road) {
  const length = spacing * 10
  lawn(stage)
  stage.box([0, length / 2, -0.1], [2 * ROAD_EDGE, length + 30, 0.1], paving('#8d8a92'), 0)
  for (const side of SIDES) {
    stage.box([side * (ROAD_EDGE + 0.06), length / 2 - 3, -0.05], [0.12, length + 5, 0.11], paint('#b0aca6'), 0.02)
    stage.at(place([side * (ROAD_EDGE + 0.95), length / 2 - 1, 0], -side * 90), () => hedge(stage, length))
    for (let y = 2; y < length - 3; y += 4.4)
      stage.at(place([side * (ROAD_EDGE + 2.1), y + side, 0]), () => tree(stage, Math.round(y + 2 + side)))
  }
  for (let number = 1; number <= 9; number++) {
    stage.at(place([ROAD_EDGE - 0.15, number * spacing, 0], -90), () => streetLamp(stage, ...lamp(number)))
  }
  stage.world = { color: '#3a56a0', power: 0.62 }
  stage.grade = NIGHT
}

/** Faces -y, with a lamp over its door. */
export function buildingB(stage: Stage) {
  block(stage, [16, 12], 3, 0.12)
  stage.box([0, -0.1, 0], [1.8, 0.2, 2.1], glow('#bfe0d4', 1), 0)
  stage.box([0, -0.5, 2.2], [3, 1.2, 0.15], TRIM)
}
