// A whole puppet: five heads tall, of clay and felt. It faces -y; its origin is on the floor.

import { cloth, type Material, skin } from '../materials.ts'
import { add, clamp, ease, mix, mul, type Placement, place, pose, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { type Coat, coat, footwear, jumper, type Shoes, skirt, trousers } from './clothes.ts'
import type { Face } from './face.ts'
import { hand } from './hand.ts'
import { hairOf, head } from './head.ts'
import type { Look } from './look.ts'
import { type Neckwear, neckwear } from './neckwear.ts'
import { type Posture, type Skeleton, skeletonOf } from './skeleton.ts'
import { sleeve } from './sleeve.ts'

interface Bust extends Posture, Neckwear {
  look: Look
  face?: Face
  /** Degrees that the head turns, nods and tilts. */
  turn?: V3
  top: Material
  coat?: Coat
  /** How far the ends of long hair are blown. */
  wind?: V3
}

export interface Figure extends Bust {
  bottom: Material
  /** Makes the bottom a skirt instead of trousers. */
  skirt?: boolean
  shoes?: Shoes
}

const HEAD_SIZE = 1.12
const SLIPPERS: Shoes = { material: cloth('#efe9df') }

/** How far below its ears the head is hinged. Any higher, and a tilt pushes the neck through the collar. */
const PIVOT = 0.11

/** The head turns and the neck stays with the shoulders. Hair falls straight down in front and lies on the back behind. */
function onNeck(
  { neck, spine }: Skeleton,
  { turn = [0, 0, 0], wind = [0, 0, 0] }: Bust,
): Record<'head' | 'hair', Placement> {
  const at = add(neck, mul(spine, 0.17 - PIVOT))
  const turned = pose(at, ...turn)
  const leaning = pose(at, 0, (Math.asin(-spine[1]) * 180) / Math.PI)
  const upright = place(mix(at, add(turned([0, 0, PIVOT]), [0, 0, -PIVOT]), 0.6), clamp(turn[0] * 0.25, -12, 12))
  const sized = (point: V3) => add(mul(point, HEAD_SIZE), [0, 0, PIVOT])
  return {
    head: (point) => mix(turned(sized(point)), leaning(sized(point)), ease(0.115, 0.22, -point[2])),
    hair(point) {
      const [x, y, z] = point
      const fallen = mix(upright(sized(point)), leaning(sized(point)), ease(-0.04, 0.06, y))
      const gust = clamp(-z / 0.35) ** 1.7 * (1 + 0.3 * Math.sin(x * 70 + y * 45) + 0.15 * Math.sin(z * 24))
      return add(mix(turned(sized(point)), fallen, ease(0.06, 0.26, -z)), mul(wind, gust))
    },
  }
}

function belowTheHips(stage: Stage, skeleton: Skeleton, puppet: Figure) {
  const legwear = puppet.skirt ? skirt : trousers
  legwear(stage, skeleton, puppet.bottom)
  footwear(stage, skeleton, puppet.shoes ?? SLIPPERS)
}

function aboveTheHips(stage: Stage, skeleton: Skeleton, puppet: Bust) {
  const top = jumper(skeleton)
  stage.mesh(top.mesh(), puppet.top)
  if (puppet.coat) coat(stage, skeleton, puppet.coat)
  for (const { wrist, elbow, shoulder } of skeleton.arms) {
    sleeve(
      stage,
      [wrist, elbow, shoulder],
      puppet.coat ? { material: puppet.coat.material, cut: 'coat' } : { material: puppet.top, cut: 'jumper' },
    )
  }
  neckwear(stage, puppet, skeleton.neck, top)
}

/** From the hips up and without hands, for a portrait or somebody behind a counter. */
export function bust(stage: Stage, puppet: Bust) {
  const skeleton = skeletonOf(puppet)
  aboveTheHips(stage, skeleton, puppet)
  const held = onNeck(skeleton, puppet)
  stage.at(held.head, () => head(stage, puppet.look, puppet.face))
  stage.at(held.hair, () => hairOf(stage, puppet.look))
}

/** Clothes without their wearer, as a shop shows them. */
export function garments(stage: Stage, puppet: Figure) {
  const skeleton = skeletonOf(puppet)
  aboveTheHips(stage, skeleton, puppet)
  belowTheHips(stage, skeleton, puppet)
}

export function figure(stage: Stage, puppet: Figure) {
  const skeleton = skeletonOf(puppet)
  bust(stage, puppet)
  for (const arm of skeleton.arms) hand(stage, arm.hand, arm.elbow, skin(puppet.look.skin))
  belowTheHips(stage, skeleton, puppet)
}
