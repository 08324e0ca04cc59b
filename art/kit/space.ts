// Points, directions and ways to put a part somewhere. Metres and degrees; x to the right, y away from you, z up.

export type V3 = [number, number, number]

/** Takes a point of a part to where it lies in the scene. */
export type Placement = (point: V3) => V3

export const add = (a: V3, b: V3): V3 => [a[0] + b[0], a[1] + b[1], a[2] + b[2]]
export const sub = (a: V3, b: V3): V3 => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
export const mul = (a: V3, factor: number): V3 => [a[0] * factor, a[1] * factor, a[2] * factor]
export const sum = (...points: V3[]): V3 => points.reduce(add)
export const dot = (a: V3, b: V3) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
export const len = (a: V3) => Math.hypot(...a)
export const norm = (a: V3): V3 => mul(a, 1 / (len(a) || 1))
export const mix = (a: V3, b: V3, share: number): V3 => add(a, mul(sub(b, a), share))
export const cross = (a: V3, b: V3): V3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
]

/** The direction nearest to `direction` that stands square to the unit vector `axis`. */
export const squareTo = (axis: V3, direction: V3): V3 => norm(sub(direction, mul(axis, dot(direction, axis))))

export const radians = (degrees: number) => (degrees * Math.PI) / 180
export const clamp = (value: number, low = 0, high = 1) => Math.max(low, Math.min(value, high))

export const TURN = 2 * Math.PI

/** Rises gently from 0 to 1 while the value goes from `start` to `end`. */
export function ease(start: number, end: number, value: number): number {
  const share = clamp((value - start) / (end - start))
  return share * share * (3 - 2 * share)
}

/** For whatever comes in pairs: the sign of x. */
export const SIDES = [-1, 1] as const
export type Side = (typeof SIDES)[number]

/** Samples a curve from 0 to 1, both ends included. */
export const along = <T>(steps: number, at: (share: number) => T): T[] =>
  Array.from({ length: steps + 1 }, (_, step) => at(step / steps))

/** A smooth curve through the points (a Catmull-Rom spline), from 0 at the first to 1 at the last. */
export const through = (points: V3[]) => (share: number) => {
  const last = points.length - 1
  const span = Math.min(Math.floor(share * last), last - 1)
  const t = share * last - span
  const weights = [t * (t * (2 - t) - 1), t * t * (3 * t - 5) + 2, t * (t * (4 - 3 * t) + 1), t * t * (t - 1)]
  return sum(...weights.map((weight, i) => mul(points[clamp(span + i - 1, 0, last)], weight / 2)))
}

/** Directions square to the unit vector `axis`, like the spokes of a wheel. */
export function around(axis: V3, count: number): V3[] {
  const first = squareTo(axis, Math.abs(axis[2]) > 0.9 ? [1, 0, 0] : [0, 0, 1])
  return Array.from({ length: count }, (_, spoke) =>
    add(mul(first, Math.cos((spoke / count) * TURN)), mul(cross(axis, first), Math.sin((spoke / count) * TURN))),
  )
}

function turned(a: number, b: number, degrees: number): [number, number] {
  const cos = Math.cos(radians(degrees))
  const sin = Math.sin(radians(degrees))
  return [a * cos - b * sin, a * sin + b * cos]
}

/** Turns a part about the upright axis (anticlockwise, seen from above), then moves it. */
export const place =
  (at: V3, degrees = 0): Placement =>
  ([x, y, z]) =>
    add(at, [...turned(x, y, degrees), z])

/** Makes a part larger or smaller about its origin. */
export const scaled =
  (factor: number): Placement =>
  (point) =>
    mul(point, factor)

/** Where a point of the scene lies for a part that was put there with `place`. */
export const unplace = (at: V3, degrees: number, point: V3): V3 => place([0, 0, 0], -degrees)(sub(point, at))

/** Like `place`, for a part that faces -y and also nods (down) and tilts (ear to shoulder). */
export const pose =
  (at: V3, turn = 0, nod = 0, tilt = 0): Placement =>
  ([x, y, z]) => {
    const [tiltedX, tiltedZ] = turned(x, z, -tilt)
    const [noddedY, noddedZ] = turned(y, tiltedZ, nod)
    return place(at, turn)([tiltedX, noddedY, noddedZ])
  }
