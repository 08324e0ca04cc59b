// How a person near us is photographed in any set: where her face sits in the picture, and the two lamps that light it.
import { add, cross, mul, norm, type Side, sub, sum, type V3 } from '../kit/space.ts'
import type { Camera, Stage } from '../kit/stage.ts'

/** How high the middle of a puppet's head is. */
export const HEAD = { standing: 1.38, sitting: 1.14 }

/** Looks from `at` into a face, which lands a third down the picture, clear of the dialogue box. */
export function lookAt(stage: Stage, at: V3, face: V3, more: Partial<Camera> = {}) {
  const focus = add(face, mul(norm(sub(at, face)), 0.11))
  stage.camera = { at, to: face, focus, lens: 30, fstop: 2, shift: -0.19, ...more }
}

interface FaceLight {
  /** The side of the picture that the warm light comes from. */
  from?: Side
  key?: string
  power?: number
  rim?: string
  rimPower?: number
}

/** A warm key from one side, a little of it for her clothes, and a rim from behind on the other. Set the camera first. */
export function lightFace(
  stage: Stage,
  face: V3,
  { from = 1, key = '#ffd0a0', power = 6, rim = '#8ea6ff', rimPower = 6 }: FaceLight = {},
) {
  const [x, y] = sub(stage.camera.at, face)
  const towardsUs = norm([x, y, 0])
  const aside = mul(cross([0, 0, 1], towardsUs), from)
  stage.area(sum(face, mul(towardsUs, 0.7), mul(aside, 0.45), [0, 0, 0.22]), face, [0.4, 0.4], key, power)
  stage.area(sum(face, mul(towardsUs, 0.9), [0, 0, -0.15]), add(face, [0, 0, -0.35]), [0.5, 0.5], key, power * 0.3)
  stage.area(sum(face, mul(towardsUs, -0.5), mul(aside, -0.45), [0, 0, 0.3]), face, [0.4, 0.4], rim, rimPower)
}
