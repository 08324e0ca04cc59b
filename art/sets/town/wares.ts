// What can be bought in 东川中心. Each is built at the origin.
import { DYE } from '../../cast/colors.ts'
import { bead, model } from '../../kit/clay.ts'
import { INK } from '../../kit/doll/face.ts'
import { type Material, metal, paint } from '../../kit/materials.ts'
import { add, along, pose, SIDES, TURN, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { leafOf } from '../../props/dishes.ts'
import { around, glazed, outline } from '../../props/table.ts'
import { disc } from '../building/fittings.ts'

/** A ginkgo leaf and a pearl on a hook. */
export function earring(stage: Stage) {
  // The curve starts at x 0 and z 0.044, exactly where the rod below begins, and bends through 4.2
  // radians, about 240 degrees.
  stage.tube(
    along(14, (share): V3 => [0.007 - 0.007 * Math.cos(share * 4.2), 0.044 + 0.011 * Math.sin(share * 4.2), 0.002]),
    0.0009,
    SILVER,
    6,
  )
  // The rod runs through the pearl at 0.028 and ends at 0.012, a little past the leaf's stalk at
  // 0.016, so that all three hang together.
  stage.rod([0, 0.044, 0.002], [0, 0.012, 0.002], 0.001, SILVER)
  stage.mesh(bead([0, 0.028, 0.005], 0.0055), glazed('#fff6ee'))
  stage.sheet(
    (u, v) => {
      // With v at -1 the reach is 0, which gathers the whole edge into the stalk. The bell curve
      // cuts the notch: at u 0 the rim reaches 0.75 * 0.036 = 0.027, and by u 0.33 it is back to
      // almost the full 0.036. The ripples below are multiplied by the reach, so they fade out
      // towards the stalk.
      const reach = ((v + 1) / 2) * 0.036 * (1 - 0.25 * Math.exp(-((u * 9) ** 2)))
      return [
        reach * Math.sin(u * 0.75),
        0.016 - reach * Math.cos(u * 0.75),
        0.003 + reach * (0.1 * u * u + 0.018 * Math.sin(u * 26)),
      ]
    },
    SILVER,
    70,
    6,
  )
}

export function hairClip(stage: Stage, color: string) {
  stage.box([0, 0, 0], [0.017, 0.075, 0.008], glazed(color), 0.004)
  for (let petal = 0; petal < 5; petal++)
    stage.mesh(bead(add(around(petal / 5, 0.008, 0.01), [0, 0.026, 0]), [0.0055, 0.0055, 0.003]), glazed(DYE.white))
  stage.mesh(bead([0, 0.026, 0.012], 0.004), glazed(DYE.yellow))
}

/** It sits on the origin and looks along +x. */
export function clayBird(stage: Stage, color: string) {
  model(stage, 0.0007, glazed(color), (clay) => {
    // The centre is as high as the vertical radius, 0.012, which puts the belly on the origin.
    clay.ball([0, 0, 0.012], [0.016, 0.0125, 0.012])
    clay.ball([0.007, 0, 0.025], 0.0098, 0.004)
    clay.limb([-0.01, 0, 0.014], [-0.023, 0, 0.023], 0.006, 0.003, 0.003)
    for (const side of SIDES) clay.ball([-0.003, side * 0.011, 0.014], [0.009, 0.003, 0.006], 0.0005)
  })
  // The beak starts at x 0.015, inside the head, which ends at about 0.0168, so no gap shows.
  stage.tube(
    [
      [0.015, 0, 0.025],
      [0.0225, 0, 0.0245],
    ],
    [0.003, 0.0004],
    glazed(DYE.orange),
    8,
  )
  for (const side of SIDES) {
    // The eye's centre lies about 0.0095 from the head's, just under the radius of 0.0098, so
    // roughly half of the bead stands out.
    stage.mesh(bead([0.0105, side * 0.0085, 0.0275], 0.0014), INK)
    stage.mesh(bead([0.007, side * 0.009, 0.0235], [0.0024, 0.001, 0.0018]), paint(DYE.pink))
  }
  // The ring's lowest point, 0.033, is below the crown of the head at about 0.034, which fixes it
  // there.
  stage.tube(
    along(14, (share): V3 => [0.004 + 0.004 * Math.cos(share * TURN), 0, 0.037 + 0.004 * Math.sin(share * TURN)]),
    0.0007,
    metal('#d9b45c'),
    6,
  )
}

export function teaCup(stage: Stage, drink: string, straw: string) {
  stage.lathe([0, 0, 0], outline('0 0, 33 0, 44 135, 0 135'), {
    ...glazed(drink),
    emit: 0.12,
    vary: 0.3,
    varyScale: 40,
  })
  // The lid's outline begins at 44 135, where the drink's side ends; change the two together or a
  // gap opens.
  stage.lathe([0, 0, 0], outline('44 135, 46 156, 49 157, 49 162, 42 168, 0 170'), glazed('#f6f2e8'))
  stage.rod([0.008, 0, 0.16], [0.022, 0, 0.245], 0.0055, glazed(straw))
  disc(stage, [0, -0.03, 0.078], [0, -0.042, 0.077], 0.021, paint('#f6f2e8'))
  stage.at(pose([0, -0.041, 0.077], 0, 90, 35), () => leafOf(stage, 0.013))
}

/**
 * Declared after earring, which works because earring reads it when called. A constant higher up
 * that used it while the module loads would throw.
 */
export const SILVER: Material = { color: '#eef0f4', metal: 0.55, rough: 0.25, emit: 0.14 }
