// The egg that hair grows on, in the coordinates of the head.
import { add, mix, norm, radians, type V3 } from '../../space.ts'

export const CENTRE: V3 = [0, 0.008, 0.022]

/** In degrees: `around` is 0 at the nose and 90 at the ear on our right, `up` is 90 at the top. */
export const bearing = (around: number, up: number): V3 => [
  Math.sin(radians(around)) * Math.cos(radians(up)),
  -Math.cos(radians(around)) * Math.cos(radians(up)),
  Math.sin(radians(up)),
]

/** A `lift` above 1 lies over the scalp, one below 1 in it. */
export const onScalp = ([x, y, z]: V3, lift = 1): V3 =>
  add(CENTRE, [x * 0.121 * lift, y * 0.125 * lift, z * 0.128 * lift])

/** The shortest way over the scalp from one bearing to another. */
export const between = (from: V3, to: V3, share: number): V3 => norm(mix(from, to, share))

/** Forehead, temple, sideburn, over the ear, behind it and nape, 15 degrees apart. */
const HAIRLINE = [39, 38, 35, 28, 13, -8, -4, -18, -32, -40, -44, -46, -46, -46]

/** How far up the hair begins, for `around` from -180 to 180. */
export function hairline(around: number): number {
  const step = Math.abs(around) / 15
  const before = Math.floor(step)
  return HAIRLINE[before] + (HAIRLINE[before + 1] - HAIRLINE[before]) * (step - before)
}

const degrees = (angle: number) => (angle * 180) / Math.PI

export const growsHair = ([x, y, z]: V3) => degrees(Math.asin(z)) > hairline(degrees(Math.atan2(x, -y)))
