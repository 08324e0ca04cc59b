// A mitten-soft hand with simple fingers.
import type { Clay } from '../clay.ts'
import { add, cross, mul, norm, type Side, squareTo, sum, type V3 } from '../space.ts'

export interface Hand {
  wrist: V3
  /** Along the fingers. */
  dir: V3
  /** Out of the palm. */
  palm: V3
  /** 1 is a right hand. */
  side: Side
  /** From 0 (flat) to 1 (a fist). */
  curl?: number
  spread?: number
  /** From 0 (beside the hand) to 1 (across the palm). */
  thumb?: number
}

/** From the forefinger to the little one. */
const FINGER_LENGTHS = [0.9, 1.03, 1, 0.8]

const FINGER_BONES = [
  { length: 0.032, bend: 1.25, from: 0.0108, to: 0.0098 },
  { length: 0.024, bend: 1.5, from: 0.0098, to: 0.0088 },
  { length: 0.018, bend: 1.1, from: 0.0088, to: 0.0075 },
]

export function hand(clay: Clay, { wrist, dir, palm, side, curl = 0.25, spread = 0.2, thumb = 0.35 }: Hand) {
  const ahead = norm(dir)
  const inward = squareTo(ahead, palm)
  const across = mul(cross(ahead, inward), side)
  const step = (x: number, y: number, z: number) => sum(mul(across, x), mul(ahead, y), mul(inward, z))
  const at = (x: number, y: number, z: number) => add(wrist, step(x, y, z))

  for (const [finger, size] of FINGER_LENGTHS.entries()) {
    const fan = finger - 1.5
    let joint = at(fan * 0.0165, 0.062 - Math.abs(finger - 1.2) * 0.003, -0.002)
    let angle = 0
    clay.limb(at(fan * 0.0165 * 0.55, 0, 0), joint, 0.0155, 0.0125, 0.012)
    for (const bone of FINGER_BONES) {
      angle += curl * bone.bend
      const next = add(
        joint,
        mul(norm(step(fan * spread * 0.22, Math.cos(angle), Math.sin(angle))), bone.length * size),
      )
      clay.limb(joint, next, bone.from, bone.to, 0.003)
      joint = next
    }
  }

  const ball = at(-0.02, 0.018, 0.006)
  const knuckle = add(ball, step(-0.026 * (1 - thumb * 0.5), 0.026, 0.012 + 0.016 * thumb))
  const tip = add(knuckle, step(-0.004 + 0.022 * thumb, 0.026, 0.006 + 0.008 * thumb))
  clay.limb(at(0, 0.01, 0), ball, 0.016, 0.0145, 0.01)
  clay.limb(ball, knuckle, 0.0138, 0.0115, 0.006)
  clay.limb(knuckle, tip, 0.0115, 0.0085, 0.004)
}
