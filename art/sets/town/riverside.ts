// The park by the river after dark: a lit path between trees, and broad steps. The water is only ever far lights.
import { passerBy } from '../../cast/passers-by.ts'
import { bead } from '../../kit/clay.ts'
import type { Posture } from '../../kit/doll/skeleton.ts'
import { glow, type Material, paint } from '../../kit/materials.ts'
import { seededRandom } from '../../kit/random.ts'
import { add, along, mix, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { block, hedge, lawn, paving, SKIES, sky, streetLamp, tree } from '../outdoors/landscape.ts'

/**
 * Two evening settings are built here, and each ends by calling evening for the same sky, world
 * light and grade. park lays its rows of lamps, trees and hung lights along +y, while riverSteps
 * lays rows of stone and then seats pairs and stands lamps on them. Stones, pairs and lamps all
 * take their place from onStep, so they stay together when STEP changes. farBank is called by
 * neither setting: a scene that wants the other bank calls it with the height of the water.
 */
const STONE: Material = {
  color: '#9a949a',
  vary: 0.5,
  varyScale: 70,
  rough: 0.8,
  bump: { type: 'noise', scale: 90, strength: 0.6, dist: 0.003 },
}
/**
 * The tread also sets the depth of the stones, but the feet in pairOnStep are fixed numbers and
 * have to be moved by hand if the rise changes.
 */
export const STEP = { rise: 0.2, tread: 0.9 }

function evening(stage: Stage) {
  sky(stage, SKIES.dusk, 110, 48)
  // World and grade are replaced whole, so anything a scene sets itself has to come after park or
  // riverSteps.
  stage.world = { color: '#7470b4', power: 0.62 }
  stage.grade = { exposure: 1.25, shadows: '#2a2a58', lights: '#ffdcc0', glow: 0.28, tint: 0.15 }
}

/** Towers on the other bank, and their lights drawn out on the water. */
export function farBank(stage: Stage, level: number) {
  // The fixed seed keeps the skyline the same from one build to the next; one more draw in the
  // loop would change every later tower.
  const random = seededRandom(5)
  stage.box(
    [0, 75, level - 0.1],
    [260, 50, 0.12],
    {
      color: '#27305e',
      rough: 0.16,
      specular: 0.9,
      stretch: [1, 3, 1],
      bump: { type: 'noise', scale: 1, strength: 0.25, dist: 0.1 },
    },
    0,
  )
  for (const [index, x] of along(17, (share) => 110 * (share - 0.5)).entries()) {
    // Squaring the random number keeps most towers low: a draw of 0.5 gives a height of 5 + 13 *
    // 0.25 = 8.25, and 18 is the limit.
    stage.at(place([x, 97 + 4 * random(), level]), () =>
      block(stage, [5.5, 5 + 13 * random() ** 2], index, 0.45, { ...paint('#2c3060'), emit: 0.2 }),
    )
    for (const step of [0, 3]) stage.mesh(bead([x + step, 95, level + 0.6], 0.35), glow('#ffc27a', 9))
  }
}

export function stringOfLights(stage: Stage, from: V3, to: V3) {
  // The sag is zero at both ends, so the string meets its posts, and deepest halfway: 1.6 * 0.5 *
  // 0.5 = 0.4.
  for (const at of along(9, (share) => add(mix(from, to, share), [0, 0, -1.6 * share * (1 - share)])))
    stage.mesh(bead(at, 0.055), glow('#ffc476', 5), { shadow: false })
}

/** The path runs along +y from the origin. */
export function park(stage: Stage) {
  lawn(stage)
  stage.box([0, 15, -0.1], [3.8, 44, 0.1], paving('#a0949a'), 0)
  for (const [index, y] of [4.5, 9, 13.5, 18, 22.5, 27].entries()) {
    for (const side of SIDES) {
      // Rows at 4.5, 9 and 13.5 pass 170 and the farther ones pass 0.
      stage.at(place([side * 1.85, y, 0], -side * 90), () => streetLamp(stage, index < 3 ? 170 : 0, 6))
      // The third part of the sum gives row 0 the numbers 0 and 2, so neighbours across the path
      // differ.
      stage.at(place([side * 3.3, y + 2, 0]), () => tree(stage, index + side + 1))
    }
    if (index > 0) stringOfLights(stage, [-1.85, y, 3], [1.85, y, 3])
  }
  for (const side of SIDES) stage.at(place([side * 2.4, 13, 0], -side * 90), () => hedge(stage, 22, 0.7))
  evening(stage)
}

/** Two who sit close together on the edge of a step, facing +y. */
function pairOnStep(stage: Stage, number: number) {
  // Pair 3 takes passers-by 6 and 7, so no two pairs share a person.
  for (const side of SIDES) {
    // The half turn below flips x, so a shift towards `side` here brings chest and head towards
    // the partner.
    const leaning: Posture = {
      pelvis: [0, 0, 0.1],
      chest: [side * 0.025, -0.03, 0.37],
      neck: [side * 0.05, -0.05, 0.5],
      knees: [
        [-0.08, -0.33, 0.2],
        [0.08, -0.33, 0.2],
      ],
      feet: [
        [-0.08, -0.48, -0.13],
        [0.08, -0.48, -0.13],
      ],
      left: { wrist: [-0.08, -0.28, 0.28] },
      right: { wrist: [0.08, -0.28, 0.28] },
    }
    stage.at(place([side * 0.2, 0, 0], 180), () => passerBy(stage, number * 2 + (side + 1) / 2, leaning))
  }
}

/** The edge of step `number`, counted down towards the river from ours at the origin. */
export const onStep = (x: number, number: number): V3 => [x, number * STEP.tread, -number * STEP.rise]

/** Each of `pairs` and `lamps` is an x and a step. */
export function riverSteps(stage: Stage, pairs: [number, number][], lamps: [number, number][]) {
  // Negative numbers climb behind the origin: step -8 lies at y -7.2 and z 1.6, step 12 at y 10.8
  // and z -2.4.
  for (let number = -8; number <= 12; number++) {
    // Odd rows shift by half a stone so that the joints do not line up. The remainder of a
    // negative odd number is -1, which staggers them just as well.
    for (const x of along(15, (share) => 30 * (share - 0.5) + 0.9 + (number % 2))) {
      stage.box(add(onStep(x, number), [0, 0.2 - STEP.tread / 2, -0.4]), [1.99, STEP.tread + 0.04, 0.4], STONE, 0.015)
      // Base plus height comes to 0.003 here and 0.001 for the dark strip below, against 0 for the
      // stone, so no two faces share a plane.
      stage.box(add(onStep(x, number), [0, 0.18, -0.03]), [1.99, 0.1, 0.033], paint('#d9d2c8'), 0.008)
      stage.box(
        add(onStep(x, number), [0, 0.36 - STEP.tread, -0.03]),
        [1.99, 0.5, 0.031],
        { ...STONE, color: '#6a6672' },
        0,
      )
    }
  }
  // The ground comes to z -2.6, one rise below step 12; a different last step needs a different
  // height here.
  stage.box([0, 30, -2.7], [200, 42, 0.1], paving('#6a6478'), 0)
  for (const [index, [x, number]] of pairs.entries()) stage.at(place(onStep(x, number)), () => pairOnStep(stage, index))
  // Lamps turn inward from either side, and one at x 0 is not turned. The order of the list
  // matters, as the first four entries get 230 and the rest 0.
  for (const [index, [x, number]] of lamps.entries())
    stage.at(place(onStep(x, number), Math.sign(x) * -90), () => streetLamp(stage, index < 4 ? 230 : 0, 6))
  evening(stage)
}
