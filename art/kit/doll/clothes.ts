// A puppet has no body under its clothes: each garment is clay around the skeleton.
import { bead, type Clay, createClay, type Flat } from '../clay.ts'
import { cloth, type Material } from '../materials.ts'
import { add, along, mix, mul, norm, SIDES, sub } from '../space.ts'
import type { Stage } from '../stage.ts'
import type { Skeleton } from './skeleton.ts'

const BUTTON: Material = { color: '#5b4034', rough: 0.35 }

const shallow = (by: number): Flat => ({ across: [0, 1, 0], by })

export function jumper({ pelvis, chest, neck, spine, arms }: Skeleton): Clay {
  const clay = createClay(0.006)
  clay.limb(add(pelvis, mul(spine, -0.01)), chest, 0.102, 0.092, 0.03, shallow(1.25))
  clay.limb(chest, mix(chest, neck, 0.75), 0.09, 0.05, 0.05, shallow(1.2))
  for (const { shoulder, elbow, wrist } of arms) {
    const cuff = mix(elbow, wrist, 0.93)
    const pastCuff = (distance: number) => add(cuff, mul(norm(sub(wrist, elbow)), distance))
    clay.limb(mix(chest, neck, 0.62), shoulder, 0.05, 0.043, 0.035)
    clay.limb(shoulder, elbow, 0.043, 0.037, 0.02)
    clay.limb(elbow, cuff, 0.038, 0.035, 0.012)
    clay.limb(pastCuff(-0.012), pastCuff(0.006), 0.038, 0.037, 0.006)
    clay.cut.limb(pastCuff(0.004), pastCuff(0.05), 0.027, 0.027, 0.002)
  }
  clay.limb(mix(chest, neck, 0.9), add(neck, mul(spine, 0.012)), 0.052, 0.046, 0.008)
  clay.cut.limb(neck, add(neck, mul(spine, 0.08)), 0.036, 0.04, 0.003)
  return clay
}

function lapels(clay: Clay, { chest, neck }: Skeleton) {
  for (const side of SIDES) {
    const course = [
      add(neck, [side * 0.062, 0.01, 0.012]),
      add(neck, [side * 0.066, -0.06, -0.03]),
      add(chest, [side * 0.05, -0.098, 0]),
    ]
    clay.path(course, [0.022, 0.026, 0.012], 0.006, { across: [side * 0.3, 1, 0.2], by: 1.8 })
  }
  const nape = along(8, (share) =>
    add(neck, [Math.cos(share * Math.PI) * 0.066, 0.015 + Math.sin(share * Math.PI) * 0.055, 0.014]),
  )
  clay.path(nape, 0.022, 0.006)
}

/** Open in front. It ends `length` below the pelvis. */
export function coat(stage: Stage, skeleton: Skeleton, material: Material, length: number) {
  const { pelvis, chest, neck, arms } = skeleton
  const hem = add(pelvis, [0, 0.01, -length])
  const breastbone = add(chest, [0, -0.12, -0.05])
  const clay = createClay(0.006)
  clay.limb(chest, mix(chest, neck, 0.8), 0.108, 0.062, 0.05, shallow(1.2))
  clay.limb(pelvis, chest, 0.122, 0.108, 0.04, shallow(1.22))
  clay.limb(pelvis, add(hem, [0, 0, -0.06]), 0.122, 0.125 + length * 0.14, 0.04, shallow(1.25))
  for (const { shoulder, elbow, wrist } of arms) {
    const cuff = mix(elbow, wrist, 0.9)
    clay.limb(mix(chest, neck, 0.6), shoulder, 0.062, 0.056, 0.035)
    clay.limb(shoulder, elbow, 0.056, 0.05, 0.02)
    clay.limb(elbow, cuff, 0.05, 0.046, 0.012)
    clay.cut.limb(cuff, mix(elbow, wrist, 1.1), 0.036, 0.036, 0.002)
  }
  clay.cut.slab(add(hem, [0, 0, -0.3]), [0.5, 0.5, 0.3], 0.01, 0.006)
  clay.cut.limb(add(neck, [0, -0.1, -0.01]), breastbone, 0.058, 0.03, 0.01)
  clay.cut.limb(breastbone, add(hem, [0, -0.17, -0.06]), 0.03, 0.062, 0.01)
  lapels(clay, skeleton)
  stage.mesh(clay.mesh(), material)

  for (let button = 0; button < (length > 0.15 ? 4 : 3); button++) {
    const at = mix(add(chest, [0.05, -0.112, -0.05]), add(pelvis, [0.052, -0.126, -0.03]), button / 2.4)
    stage.mesh(bead(at, [0.0105, 0.007, 0.0105]), BUTTON)
  }
}

export function trousers(stage: Stage, { pelvis, legs }: Skeleton, material: Material) {
  const clay = createClay(0.006)
  clay.ball(add(pelvis, [0, 0, -0.015]), [0.102, 0.088, 0.08])
  for (const { hip, knee, foot } of legs) {
    clay.limb(hip, knee, 0.074, 0.054, 0.02)
    clay.limb(knee, foot, 0.054, 0.046, 0.015)
  }
  stage.mesh(clay.mesh(), material)
}

/** Pleated, over dark tights. */
export function skirt(stage: Stage, { pelvis, legs }: Skeleton, material: Material) {
  const tights = createClay(0.006)
  tights.ball(add(pelvis, [0, 0, -0.015]), [0.09, 0.08, 0.07])
  for (const { hip, knee, foot } of legs) {
    tights.limb(hip, knee, 0.06, 0.05, 0.02)
    tights.limb(knee, foot, 0.046, 0.032, 0.015)
  }
  stage.mesh(tights.mesh(), cloth('#3b3f4d'))

  const waist = add(pelvis, [0, 0, 0.08])
  const knees = mix(legs[0].knee, legs[1].knee, 0.5)
  function pleats(u: number, v: number) {
    const down = (v + 1) / 2
    const angle = u * Math.PI
    const radius = 0.116 + down * (0.095 + 0.012 * Math.sin(angle * 14))
    return add(mix(waist, knees, down * 1.15), [Math.cos(angle) * radius * 1.05, Math.sin(angle) * radius * 0.85, 0])
  }
  stage.sheet(pleats, material, 160, 16)
}

export function footwear(stage: Stage, { legs }: Skeleton, boots?: Material) {
  const clay = createClay(0.005)
  for (const { knee, foot } of legs) {
    clay.limb(add(foot, [0, 0.012, -0.035]), add(foot, [0, -0.1, -0.045]), 0.038, 0.034, 0.02)
    clay.slab(add(foot, [0, -0.045, -0.072]), [0.038, 0.095, 0.012], 0.01, 0.008)
    if (boots) clay.limb(foot, mix(foot, knee, 0.55), 0.05, 0.054, 0.012)
  }
  stage.mesh(clay.mesh(), boots ?? cloth('#efe9df'))
}
