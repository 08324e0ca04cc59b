// A small soft hand: a flat palm, four tapering fingers that close ever more towards the little one, and a thumb.
import { type Clay, model } from '../clay.ts'
import type { Material } from '../materials.ts'
import {
  add,
  along,
  cross,
  dot,
  mix,
  mul,
  norm,
  type Placement,
  type Side,
  squareTo,
  sub,
  sum,
  through,
  type V3,
} from '../space.ts'
import type { Stage } from '../stage.ts'

/** Whose hand it is, as its owner would say. */
export const LEFT = 1
export const RIGHT = -1

export interface Hand {
  wrist: V3
  /** Along the fingers. */
  dir: V3
  /** Out of the palm. */
  palm: V3
  side: Side
  /** From 0 (flat) to 1 (a fist), for all fingers or for each from the forefinger to the little one. */
  curl?: number | number[]
  spread?: number
  /** From 0 (beside the hand) to 1 (across the palm). */
  thumb?: number
  /** Where the tip of the thumb lies, when it presses on something. */
  thumbOn?: V3
}

const FINGERS = [
  { knuckle: 0.062, length: 0.055, girth: 0.0088 },
  { knuckle: 0.065, length: 0.06, girth: 0.009 },
  { knuckle: 0.062, length: 0.056, girth: 0.0086 },
  { knuckle: 0.056, length: 0.045, girth: 0.0079 },
]
const BONES = 8
/** Any more, and every joint swells. */
const SEAMLESS = 0.0002

/** In the hand's own coordinates: x from the thumb to the little finger, y along the fingers, z out of the palm. */
function finger(clay: Clay, index: number, curl: number, spread: number) {
  const { knuckle, length, girth } = FINGERS[index]
  const fan = index - 1.5
  const joints: V3[] = [[fan * 0.0158, knuckle, -0.001]]
  for (let bone = 0; bone < BONES; bone++) {
    const angle = curl * (0.8 + (3.1 * bone) / BONES)
    joints.push(add(joints[bone], mul(norm([fan * spread * 0.25, Math.cos(angle), Math.sin(angle)]), length / BONES)))
  }
  clay.path(
    joints,
    along(BONES, (share) => girth * (1.04 - 0.26 * share)),
    SEAMLESS,
  )
}

/** `arm` is any point of the forearm; the bare wrist reaches a little towards it. */
export function hand(stage: Stage, held: Hand, arm: V3, material: Material) {
  const { wrist, side, curl = 0.25, spread = 0.15, thumb = 0.3 } = held
  const ahead = norm(held.dir)
  const inward = squareTo(ahead, held.palm)
  const axes = [mul(cross(ahead, inward), side), ahead, inward]
  const own = (point: V3) => axes.map((axis) => dot(axis, sub(point, wrist))) as V3
  const inScene: Placement = (point) => sum(wrist, ...axes.map((axis, i) => mul(axis, point[i])))

  const root: V3 = [-0.014, 0.016, 0.004]
  const tip = held.thumbOn ? own(held.thumbOn) : mix([-0.052, 0.062, 0.006], [-0.012, 0.064, 0.042], thumb)
  const thumbCourse = along(6, through([root, add(mix(root, tip, 0.5), [-0.009, -0.003, 0]), tip]))
  stage.at(inScene, () =>
    model(stage, 0.0017, material, (clay) => {
      for (const [index, { knuckle }] of FINGERS.entries()) {
        clay.limb(
          [(index - 1.5) * 0.007, 0.008, 0],
          [(index - 1.5) * 0.0148, knuckle - 0.003, -0.001],
          0.0115,
          0.0082,
          0.005,
        )
      }
      clay.limb([0, 0, 0], mul(norm(own(arm)), 0.05), 0.0155, 0.018, 0.006)
      clay.limb(root, thumbCourse[2], 0.0125, 0.0095, 0.006)
      clay.path(
        thumbCourse,
        along(6, (share) => 0.0112 - 0.0038 * share),
        SEAMLESS,
      )
      for (const index of FINGERS.keys()) {
        finger(clay, index, Array.isArray(curl) ? curl[index] : curl * (0.86 + 0.1 * index), spread)
      }
    }),
  )
}
