// The wire inside a puppet. A posture names the joints that matter to a picture; the others follow from them.

import { add, len, mix, mul, norm, SIDES, type Side, squareTo, sub, sum, type V3 } from '../space.ts'
import type { Hand } from './hand.ts'

export interface Arm extends Partial<Pick<Hand, 'dir' | 'palm' | 'curl' | 'spread' | 'thumb' | 'thumbOn'>> {
  /** Farther than 0.42 from the shoulder, the arm looks like a stick. */
  wrist: V3
  /** Without it the elbow follows the wrist, and points towards `bend`. */
  elbow?: V3
  bend?: V3
}

/** Left and right are ours, as we face the puppet. Pairs begin on the left. */
export interface Posture {
  pelvis?: V3
  chest?: V3
  neck?: V3
  left?: Arm
  right?: Arm
  knees?: [V3, V3]
  feet?: [V3, V3]
}

export type Skeleton = ReturnType<typeof skeletonOf>

const UPPER_ARM = 0.225
const FOREARM = 0.215

export const sitting = (seat = 0.47, lean = 0): Posture => ({
  pelvis: [0, 0, seat + 0.085],
  chest: [0, -lean, seat + 0.36],
  neck: [0, -lean * 1.4, seat + 0.5],
  knees: [
    [-0.085, -0.36, seat + 0.06],
    [0.085, -0.37, seat + 0.06],
  ],
  feet: [
    [-0.08, -0.37, 0.075],
    [0.09, -0.34, 0.075],
  ],
})

function elbowBetween(shoulder: V3, wrist: V3, bend: V3): V3 {
  const towardsWrist = norm(sub(wrist, shoulder))
  const reach = Math.min(len(sub(wrist, shoulder)), UPPER_ARM + FOREARM - 0.005)
  const forward = (UPPER_ARM ** 2 - FOREARM ** 2 + reach ** 2) / (2 * reach)
  const outward = Math.sqrt(Math.max(0, UPPER_ARM ** 2 - forward ** 2))
  return sum(shoulder, mul(towardsWrist, forward), mul(squareTo(towardsWrist, bend), outward))
}

function armFrom(shoulder: V3, side: Side, wanted?: Arm) {
  const arm: Arm = wanted ?? {
    elbow: add(shoulder, [side * 0.055, 0.025, -0.21]),
    wrist: add(shoulder, [side * 0.08, -0.03, -0.4]),
  }
  const { wrist, bend = [side * 0.5, 0.5, -1], palm = [-side, 0, 0], curl = 0.3 } = arm
  const { elbow = elbowBetween(shoulder, wrist, bend) } = arm
  const hand: Hand = { ...arm, dir: arm.dir ?? sub(wrist, elbow), palm, curl, side }
  return { shoulder, elbow, wrist, hand }
}

/** Whatever the posture leaves open is as in a puppet that stands at ease. */
export function skeletonOf(posture: Posture) {
  const { pelvis = [0, 0, 0.78] } = posture
  const { chest = add(pelvis, [0, 0.005, 0.29]) } = posture
  const { neck = add(chest, [0, 0.01, 0.14]) } = posture
  return {
    pelvis,
    chest,
    neck,
    spine: norm(sub(neck, pelvis)),
    arms: SIDES.map((side) =>
      armFrom(add(mix(chest, neck, 0.55), [side * 0.098, 0, 0]), side, side < 0 ? posture.left : posture.right),
    ),
    legs: SIDES.map((side, index) => ({
      hip: add(pelvis, [side * 0.058, 0, -0.02]),
      knee: posture.knees?.[index] ?? add(pelvis, [side * 0.07, -0.01, -0.36]),
      foot: posture.feet?.[index] ?? add(pelvis, [side * 0.072, 0.01, -0.72]),
    })),
  }
}

/** In mid-step. */
export const walking = (): Posture => ({
  knees: [
    [-0.065, -0.09, 0.43],
    [0.065, 0.03, 0.43],
  ],
  feet: [
    [-0.07, -0.11, 0.065],
    [0.07, 0.12, 0.085],
  ],
})
