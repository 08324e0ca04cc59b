// All that we see of the player, and of anybody who only reaches into the picture: hand and sleeve.

import { type Material, skin } from '../materials.ts'
import type { V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { type Hand, hand } from './hand.ts'
import { type Sleeve, sleeve } from './sleeve.ts'

/** An arm that reaches into the picture from a point outside it. */
export function playerArm(
  stage: Stage,
  from: V3,
  held: Hand,
  material: Material,
  { cut = 'jumper' as Sleeve['cut'], complexion = skin() } = {},
) {
  hand(stage, held, from, complexion)
  sleeve(stage, [held.wrist, from], { material, cut })
}
