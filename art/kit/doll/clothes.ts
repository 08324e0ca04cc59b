// A puppet has no body under its clothes: each garment is clay around the skeleton.
import { bead, type Clay, createClay, type Flat, model } from '../clay.ts'
import { cloth, type Material, wood } from '../materials.ts'
import { add, along, clamp, cross, ease, mix, mul, norm, place, SIDES, sub, sum, through, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import type { Skeleton } from './skeleton.ts'

const BUTTON: Material = { color: '#5b4034', rough: 0.35 }

/**
 * Squeezes a shape along y, the axis from front to back, so that a trunk comes out wider than it
 * is deep.
 */
const shallow = (by: number): Flat => ({ across: [0, 1, 0], by })

/** The body of a jumper, loose down to a band round the hips. */
export function jumper({ pelvis, chest, neck, spine, arms }: Skeleton): Clay {
  // Unlike the coat, the jumper is only modelled here and handed back as clay: it reaches the
  // stage when the caller puts it there.
  const clay = createClay(0.005)
  const hips = (height: number) => add(pelvis, mul(spine, height))
  clay.limb(hips(0.07), chest, 0.112, 0.095, 0.02, shallow(1.22))
  clay.limb(hips(0.03), hips(-0.04), 0.112, 0.116, 0.004, shallow(1.18))
  clay.cut.slab(add(pelvis, [0, 0, -0.215]), [0.3, 0.3, 0.2], 0.01, 0.006)
  clay.limb(chest, mix(chest, neck, 0.75), 0.09, 0.05, 0.04, shallow(1.2))
  for (const { shoulder } of arms) clay.limb(mix(chest, neck, 0.66), shoulder, 0.047, 0.038, 0.025)
  clay.limb(mix(chest, neck, 0.9), add(neck, mul(spine, 0.012)), 0.052, 0.046, 0.008)
  // Hollows the collar, so it has to follow the limb that lays it. At the top a radius of about
  // 0.037 inside 0.046 leaves a wall of some 0.009.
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
  // Half a circle behind the neck, starting and ending close to the tops of the two strips, so
  // that the collar reads as one piece.
  const nape = along(8, (share) =>
    add(neck, [Math.cos(share * Math.PI) * 0.066, 0.015 + Math.sin(share * Math.PI) * 0.055, 0.014]),
  )
  clay.path(nape, 0.022, 0.006)
}

function toggles(stage: Stage, at: V3) {
  stage.rod(add(at, [-0.045, 0.004, 0]), add(at, [0.045, 0.004, 0]), 0.003, BUTTON)
  stage.tube(
    along(4, (share) => add(at, [0.004, -0.006, 0.04 * (share - 0.5)])),
    [0.003, 0.005, 0.006, 0.005, 0.003],
    wood('#d9b98a'),
    8,
  )
}

export interface Coat {
  material: Material
  /** How far below the pelvis it ends. */
  length: number
  /** With a hood and toggles, instead of lapels and buttons. */
  duffel?: boolean
  /** Done up one hole wrong: one side of the collar rides up, and a button is left over. */
  misbuttoned?: boolean
}

/** The body of a coat, buttoned up to the breastbone. */
export function coat(stage: Stage, skeleton: Skeleton, { material, length, duffel, misbuttoned }: Coat) {
  const { pelvis, chest, neck, arms, legs } = skeleton
  // Only the first leg is asked. With the pelvis at 0.5, a knee at 0.35 counts as sitting and one
  // at 0.25 as standing.
  const isSitting = legs[0].knee[2] > pelvis[2] - 0.2
  // Seated, the hem ignores `length`, which then sets how far the coat covers the thighs, as a
  // share of the way from hip to knee.
  const hem = add(pelvis, [0, 0.01, isSitting ? -0.08 : -length])
  const clay = model(stage, 0.005, material, (clay) => {
    clay.limb(chest, mix(chest, neck, 0.8), 0.108, 0.062, 0.04, shallow(1.2))
    clay.limb(pelvis, chest, 0.128, 0.11, 0.02, shallow(1.18))
    clay.limb(pelvis, add(hem, [0, 0, -0.06]), 0.128, 0.14 + length * 0.13, 0.01, shallow(1.18))
    for (const { shoulder } of arms) clay.limb(mix(chest, neck, 0.62), shoulder, 0.058, 0.048, 0.025)
    if (isSitting) for (const { hip, knee } of legs) clay.limb(hip, mix(hip, knee, length), 0.092, 0.082, 0.02)
    // The body runs 0.06 past the hem, and this takes the surplus off, for a straight edge instead
    // of a rounded end.
    clay.cut.slab(add(hem, [0, 0, -0.3]), [0.5, 0.5, 0.3], 0.01, 0.006)
    // Opens the neckline, narrowing towards the chest. Lapels, hood and crooked flap come after
    // it, or it would cut into them.
    clay.cut.limb(add(neck, [0, -0.09, 0]), add(chest, [0, -0.115, 0.01]), 0.056, 0.026, 0.006)
    if (misbuttoned)
      clay.limb(add(chest, [0.03, -0.095, -0.02]), add(neck, [0.035, -0.085, -0.035]), 0.03, 0.03, 0.002, shallow(3))
    // This leaves only the modelling callback. What follows in it is the duffel's hood: first a
    // rim of 4.6 radians, centred on the back and open at the throat.
    if (!duffel) return lapels(clay, skeleton)
    clay.path(
      along(12, (share) =>
        add(neck, [Math.cos(share * 4.6 - 0.73) * 0.078, 0.005 + Math.sin(share * 4.6 - 0.73) * 0.08, -0.008]),
      ),
      0.027,
      0.002,
    )
    clay.ball(add(neck, [0, 0.105, -0.07]), [0.09, 0.04, 0.085], 0.006)
  })

  // Finds the surface at a height, with x counted from the line between pelvis and chest, so that
  // the closing follows a body that leans sideways. Pelvis and chest must differ in height, or
  // this divides by zero.
  const front = (x: number, z: number) =>
    clay.front(mix(pelvis, chest, (z - pelvis[2]) / (chest[2] - pelvis[2]))[0] + x, z, 0.001)
  const [top, bottom] = [chest[2] - 0.03, isSitting ? pelvis[2] + 0.09 : hem[2] + 0.012]
  stage.tube(
    along(20, (share) => front(-0.018, top + (bottom - top) * share)),
    0.004,
    material,
    8,
  )
  // With top at 0.72, the pelvis at 0.5 and a low hem, the fastenings sit at 0.70, 0.615, 0.53 and
  // 0.445. The next, at 0.36, would lie below the limit of 0.42.
  for (let z = top - 0.02; z > Math.max(bottom, pelvis[2] - 0.08); z -= 0.085) {
    if (duffel) toggles(stage, add(front(0, z), [0, -0.004, 0]))
    else stage.mesh(bead(front(0.008, z), [0.0105, 0.006, 0.0105]), BUTTON)
  }
  if (misbuttoned) stage.mesh(bead(add(neck, [0.025, -0.098, -0.055]), [0.0105, 0.006, 0.0105]), BUTTON)
  // The slanted pocket edges reach 0.05 below the pelvis, so a lap or a very short coat goes
  // without.
  if (isSitting || length < 0.15) return
  for (const side of SIDES)
    stage.tube(
      along(4, (share) => front(side * (0.06 + 0.05 * share), pelvis[2] - 0.03 - 0.02 * share)),
      0.006,
      material,
      8,
    )
}

export function trousers(stage: Stage, { pelvis, legs }: Skeleton, material: Material) {
  const clay = createClay(0.006)
  clay.ball(add(pelvis, [0, 0, -0.015]), [0.1, 0.084, 0.06])
  for (const { hip, knee, foot } of legs) {
    clay.limb(hip, knee, 0.058, 0.05, 0.006)
    clay.limb(knee, add(foot, [0, 0, 0.03]), 0.05, 0.04, 0.003)
  }
  // Without a lap, the jumper would hang down between the thighs.
  const knees = mix(legs[0].knee, legs[1].knee, 0.5)
  // Sitting is judged here by the middle of both knees, not by one leg as in the coat.
  if (knees[2] > pelvis[2] - 0.2)
    clay.limb(add(pelvis, [0, -0.04, -0.022]), mix(pelvis, knees, 0.6), 0.058, 0.04, 0.012)
  stage.mesh(clay.mesh(), material)
}

/** Long and pleated, over dark tights. It follows the legs: over the lap of somebody who sits, and down from her knees. */
export function skirt(stage: Stage, { pelvis, spine, legs }: Skeleton, material: Material) {
  // The tights begin 0.62 of the way down the shin and the skirt ends at 0.74, so the overlap
  // leaves no bare gap.
  model(stage, 0.006, cloth('#3b3f4d'), (tights) => {
    for (const { knee, foot } of legs) tights.limb(mix(knee, foot, 0.62), foot, 0.034, 0.027)
  })

  const [knees, feet] = [mix(legs[0].knee, legs[1].knee, 0.5), mix(legs[0].foot, legs[1].foot, 0.5)]
  const course = through([
    add(pelvis, mul(spine, 0.03)),
    add(pelvis, [0, 0, -0.02]),
    mix(pelvis, knees, 0.55),
    knees,
    mix(knees, feet, 0.36),
    mix(knees, feet, 0.74),
  ])
  // Feet set apart from front to back deepen the hem once they are more than 0.12 apart: a stride
  // of 0.2 adds 0.04.
  const stride = Math.abs(legs[0].foot[1] - legs[1].foot[1])
  // Both inputs run from -1 to 1: `u` once round the body, `v` from waist to hem.
  function pleats(u: number, v: number) {
    const down = (v + 1) / 2
    // The direction of the course, from a point on either side. At the ends one of them is
    // clamped, but the two never coincide.
    const heading = norm(sub(course(clamp(down + 0.08)), course(clamp(down - 0.08))))
    const angle = u * Math.PI
    // The inner sine makes the folds uneven. 17 and 5 must stay whole numbers, or the edges at `u`
    // -1 and 1 would not meet.
    const pleat = 1 + 0.085 * ease(0.2, 0.8, down) * Math.sin(angle * 17 + Math.sin(angle * 5))
    const lying = 1 - Math.abs(heading[2])
    const [wide, deep] = [
      0.098 + 0.085 * ease(0.1, 0.95, down),
      (0.078 + (0.05 + Math.max(0, stride / 2 - 0.06)) * ease(0.3, 1, down)) * (1 - 0.3 * lying),
    ]
    // The cross product keeps each ring square to the course: it points forwards where the skirt
    // hangs and turns upwards over a lap.
    return sum(
      course(down),
      [Math.cos(angle) * wide * pleat, 0, 0],
      mul(cross(heading, [1, 0, 0]), Math.sin(angle) * deep * pleat),
    )
  }
  stage.sheet(pleats, material, 170, 40)
}

export interface Shoes {
  material: Material
  /** How far up the shin they reach, from 0 to 1. */
  shaft?: number
}

export function footwear(stage: Stage, { legs }: Skeleton, { material, shaft = 0 }: Shoes) {
  for (const { knee, foot } of legs) {
    // Inside this callback positions count from the foot, with the toes towards negative y. The
    // sign of the foot's x turns left and right opposite ways.
    stage.at(place(foot, Math.sign(foot[0]) * 9), () => {
      model(stage, 0.004, material, (clay) => {
        clay.ball([0, -0.065, -0.038], [0.04, 0.062, 0.03])
        clay.limb([0, 0.005, -0.03], [0, -0.03, -0.03], 0.034, 0.033, 0.012)
      })
      model(stage, 0.004, cloth('#8a7a6a'), (sole) =>
        sole.limb([0, 0.005, -0.056], [0, -0.085, -0.056], 0.037, 0.043, 0.001, { across: [0, 0, 1], by: 4 }),
      )
    })
    // Back in the stage's own coordinates, as `foot` and `knee` are. A shaft of 0 gives a pale
    // sock up to 0.16 of the shin instead.
    if (shaft) model(stage, 0.005, material, (clay) => clay.limb(foot, mix(foot, knee, shaft), 0.042, 0.053))
    else stage.rod(add(foot, [0, 0, -0.02]), mix(foot, knee, 0.16), 0.034, cloth('#f3eee4'))
  }
}
