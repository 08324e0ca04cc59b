// All that we see of the player: hands and sleeves.
import { createClay } from '../clay.ts'
import { type Material, skin } from '../materials.ts'
import { mix, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { type Hand, hand } from './hand.ts'

/** An arm that reaches into the picture from a point outside it. */
export function playerArm(stage: Stage, from: V3, held: Hand, sleeve: Material) {
  const bare = createClay(0.0035)
  bare.limb(mix(held.wrist, from, 0.12), held.wrist, 0.02, 0.0165, 0.008)
  hand(bare, held)
  stage.mesh(bare.mesh(), skin())

  const covered = createClay(0.005)
  covered.limb(mix(held.wrist, from, 0.09), from, 0.034, 0.058)
  stage.mesh(covered.mesh(), sleeve)
}
