// A whole puppet: five heads tall, of clay and felt. It faces -y; its origin is on the floor.
import { createClay } from '../clay.ts'
import { type Material, skin } from '../materials.ts'
import { add, ease, mix, mul, type Placement, pose, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { coat, footwear, jumper, skirt, trousers } from './clothes.ts'
import type { Face } from './face.ts'
import { hand } from './hand.ts'
import { head } from './head.ts'
import type { Look } from './look.ts'
import { type Neckwear, neckwear } from './neckwear.ts'
import { type Posture, type Skeleton, skeletonOf } from './skeleton.ts'

export { type Arm, sitting } from './skeleton.ts'

interface Bust extends Posture, Neckwear {
  look: Look
  face?: Face
  /** Degrees that the head turns, nods and tilts. */
  turn?: V3
  top: Material
}

export interface Figure extends Bust {
  bottom: Material
  /** Makes the bottom a skirt instead of trousers. */
  skirt?: boolean
  coat?: Material
  /** How far below the pelvis the coat ends. */
  coatHem?: number
  boots?: Material
}

const HEAD_SIZE = 1.12

/** How far below its ears the head is hinged. Any higher, and a tilt pushes the neck through the collar. */
const PIVOT = 0.11

/** The head turns, while what hangs below the chin (neck, long hair) stays with the shoulders. */
function onNeck({ neck, spine }: Skeleton, turn: V3): Placement {
  const at = add(neck, mul(spine, 0.17 - PIVOT))
  const turned = pose(at, ...turn)
  const leaning = pose(at, 0, (Math.asin(-spine[1]) * 180) / Math.PI)
  return (point) => {
    const sized = add(mul(point, HEAD_SIZE), [0, 0, PIVOT])
    return mix(turned(sized), leaning(sized), ease(0.115, 0.22, -point[2]))
  }
}

function hands(stage: Stage, { arms }: Skeleton, material: Material) {
  for (const arm of arms) {
    const clay = createClay(0.004)
    clay.limb(mix(arm.elbow, arm.wrist, 0.8), arm.wrist, 0.02, 0.0165, 0.008)
    hand(clay, arm.hand)
    stage.mesh(clay.mesh(), material)
  }
}

function usualHem({ pelvis, legs }: Skeleton, puppet: Figure): number {
  const isSitting = legs[0].knee[2] > pelvis[2] - 0.2
  if (isSitting) return 0.1
  return puppet.skirt ? 0.06 : 0.33
}

/** Head and jumper only, for a portrait. */
export function bust(stage: Stage, puppet: Bust) {
  const skeleton = skeletonOf(puppet)
  const top = jumper(skeleton)
  stage.mesh(top.mesh(), puppet.top)
  neckwear(stage, puppet, skeleton.neck, top)
  stage.at(onNeck(skeleton, puppet.turn ?? [0, 0, 0]), () => head(stage, puppet.look, puppet.face))
}

export function figure(stage: Stage, puppet: Figure) {
  const skeleton = skeletonOf(puppet)
  const legwear = puppet.skirt ? skirt : trousers
  bust(stage, puppet)
  hands(stage, skeleton, skin(puppet.look.skin))
  legwear(stage, skeleton, puppet.bottom)
  footwear(stage, skeleton, puppet.boots)
  if (puppet.coat) coat(stage, skeleton, puppet.coat, puppet.coatHem ?? usualHem(skeleton, puppet))
}
