// The felt animals of the campus wall: head and shoulders, facing -y, with the origin between the eyes.
import { bead, type Clay, createClay, model } from './clay.ts'
import { beadEye, INK, thread } from './doll/face.ts'
import { cloth, type Material, type Spot } from './materials.ts'
import { SIDES, type Side, type V3 } from './space.ts'
import type { Stage } from './stage.ts'

export const felt = (color: string): Material => ({
  ...cloth(color),
  sheen: 0.5,
  bump: { type: 'noise', scale: 130, strength: 0.45, dist: 0.004 },
})

const PINK = '#eaa79d'

/** One piece of felt, shaped by `shape`. */
export const piece = (stage: Stage, material: Material, shape: (clay: Clay) => void) =>
  model(stage, 0.003, material, shape)

/** The same piece on the left and on the right. */
export const pair = (stage: Stage, color: string, shape: (clay: Clay, side: Side) => void) =>
  piece(stage, felt(color), (clay) => {
    for (const side of SIDES) shape(clay, side)
  })

export const shoulders = (stage: Stage, color: string) =>
  piece(stage, felt(color), (clay) => clay.ball([0, 0.02, -0.27], [0.145, 0.115, 0.19]))

/** A round head with full cheeks. `more` adds to it before it is dyed. */
export function furryHead(stage: Stage, color: string, more: (clay: Clay, side: Side) => void = () => {}): Clay {
  const clay = createClay(0.004)
  clay.ball([0, 0, 0], [0.145, 0.125, 0.128])
  for (const side of SIDES) {
    clay.ball([side * 0.072, -0.03, -0.04], [0.072, 0.08, 0.066], 0.04)
    more(clay, side)
  }
  const cheek = (side: Side): Spot => ({
    at: stage.locate(clay.front(side * 0.1, -0.036)),
    radius: 0.042,
    color: '#e8836f',
    strength: 0.55,
  })
  stage.mesh(clay.mesh(), { ...felt(color), spots: SIDES.map(cheek) })
  return clay
}

export function roundEars(stage: Stage, color: string, lining: string) {
  pair(stage, color, (clay, side) => clay.ball([side * 0.112, 0.01, 0.112], [0.05, 0.028, 0.05]))
  pair(stage, lining, (clay, side) => clay.ball([side * 0.115, -0.012, 0.116], [0.028, 0.012, 0.028]))
}

/** Ears that stand up along a course, given for the right one, with one radius for each point. */
export function tallEars(stage: Stage, color: string, course: V3[], radii: number[], lining = PINK) {
  const mirrored = (side: Side, forward: number) =>
    course.map(([x, y, z], i): V3 => [side * x, y - forward * radii[i], z])
  const inside = radii.map((radius) => radius * 0.56)
  pair(stage, color, (clay, side) => clay.path(mirrored(side, 0), radii, 0.001, { across: [0, 1, 0], by: 1.8 }))
  pair(stage, lining, (clay, side) => clay.path(mirrored(side, 0.42), inside, 0.001, { across: [0, 1, 0], by: 2.4 }))
}

export function eyes(stage: Stage, on: Clay, apart = 0.062, height = 0.006) {
  for (const side of SIDES) beadEye(stage, on, side * apart, height, 0.014, 0.0175)
}

/** A nose with the two small bows of the mouth below it. */
export function noseAndMouth(stage: Stage, on: Clay, color: string, height = -0.028, size = 0.014) {
  stage.mesh(bead(on.front(0, height), [size, size * 0.7, size * 0.7]), { color, rough: 0.35 })
  stage.tube([on.front(0, height, 0.001), on.front(0, height - 0.012, 0.001), on.front(0, height - 0.02)], 0.002, INK)
  for (const side of SIDES) {
    thread(stage, on, { x: side * 0.011, z: height - 0.019, half: 0.011, arch: -0.006 }, 0.0022, INK)
  }
}

export const muzzle = (stage: Stage, color: string) =>
  piece(stage, felt(color), (clay) => clay.ball([0, -0.112, -0.042], [0.052, 0.036, 0.04]))
