// The three achievements that are animals.
import { DYE } from '../../cast/colors.ts'
import { eyes, furryHead, muzzle, noseAndMouth, pair, roundEars, shoulders } from '../../kit/animal.ts'
import { bead } from '../../kit/clay.ts'
import { cloth } from '../../kit/materials.ts'
import { printedSheet } from '../../kit/meshes.ts'
import { along, place, pose, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { glazed } from '../../props/table.ts'
import { CHROME } from '../../sets/building/fittings.ts'
import { OUR_QUILT } from '../../sets/room408/beds.ts'
import { GOODS } from '../../sets/shop/goods.ts'
import { sized } from '../../sets/studio.ts'
import { owl, panda } from '../avatars/animals.ts'

export function owlOverPhone(stage: Stage) {
  sized(stage, place([0, 0, 0.05]), 0.95, () => owl(stage))
  uprightPhone(stage, [0, -0.17, -0.17], 2.2)
}

export function hamster(stage: Stage) {
  const fur = '#e2a45c'
  stage.at(place([0, 0, 0.05]), () => {
    shoulders(stage, fur)
    eyes(
      stage,
      furryHead(stage, fur, (clay, side) => clay.ball([side * 0.1, -0.03, -0.055], 0.07, 0.02)),
    )
    roundEars(stage, fur, '#eaa79d')
    noseAndMouth(stage, muzzle(stage, DYE.white), '#df858c')
  })
  // A fan of five: `index - 2` runs from -2 to 2, so the tilts go from -40 to 40 degrees, and the
  // middle bag stands nearest to the viewer.
  for (const [index, color] of ['#5f86a8', '#d9653c', '#6f9a78', '#d9a441', '#8f6a86'].entries()) {
    sized(
      stage,
      pose([(index - 2) * 0.035, -0.2 + 0.015 * Math.abs(index - 2), -0.21], 0, 0, (index - 2) * 20),
      0.72,
      () => GOODS.bag.build(stage, color),
    )
  }
  // The arms reach to y -0.23, in front of the bags at -0.2, so the paws seem to hold them.
  pair(stage, fur, (clay, side) => clay.limb([side * 0.16, -0.1, -0.16], [side * 0.09, -0.23, -0.19], 0.035, 0.028))
}

export function pandaUnderQuilt(stage: Stage) {
  sized(stage, place([0, 0, 0.01]), 0.85, () => panda(stage))
  // `back` goes from 0 at the open rim to 1 behind, where the radius falls to 0 and closes the
  // hood. The sixth power leaves the top alone and pulls down only the sides: 0.004 at u 0.5, but
  // 0.26 at u 1.
  const hood = (u: number, v: number): V3 => {
    const [angle, back] = [u * 2.3, (v + 1) / 2]
    const radius = (0.185 + 0.008 * Math.sin(u * 19)) * Math.sqrt(1 - back ** 3)
    return [
      radius * Math.sin(angle * 0.75) * (1 + 0.2 * u * u),
      -0.07 + back * 0.25,
      radius * Math.cos(angle * 0.75) - 0.26 * u ** 6,
    ]
  }
  stage.mesh(printedSheet(hood, 80, 16), OUR_QUILT)
  // The hem takes its points from `hood` itself, at v -1, so it follows the rim when the shape
  // changes.
  stage.tube(
    along(60, (share) => hood(share * 2 - 1, -1)),
    0.02,
    cloth('#7f9bd0'),
  )
  uprightPhone(stage, [0, -0.2, -0.2], 1.3)
  // The glow hangs just above the phone and on the panda's side of it, so it lights the face.
  stage.point([0, -0.19, -0.08], '#8fd0ff', 0.8, 0.03)
  // This changes the stage's own lamps in place and reaches only those already hung. The glow is a
  // point lamp and keeps its power.
  for (const light of stage.lamps) if (light.type === 'AREA') light.power *= 0.45
}

/**
 * The phone is modelled lying down. A nod of 90 degrees turns its length upright and its upper
 * side, with the two lenses, towards the viewer.
 */
const uprightPhone = (stage: Stage, at: V3, factor: number) =>
  sized(stage, pose(at, 0, 90), factor, () => {
    stage.box([0, 0, 0], [0.078, 0.15, 0.01], glazed('#3a4a6a'), 0.0044)
    for (const y of [0.058, 0.04]) stage.mesh(bead([-0.022, y, 0.01], [0.007, 0.007, 0.003]), CHROME)
  })
