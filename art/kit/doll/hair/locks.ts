// Hair is rolled from clay, lock by lock. These are the ways a lock can lie; styles.ts combines them.
import { type Mesh, strapMesh, tubeMesh } from '../../meshes.ts'
import {
  add,
  along,
  around,
  clamp,
  cross,
  ease,
  len,
  mix,
  mul,
  norm,
  sub,
  sum,
  TURN,
  through,
  type V3,
} from '../../space.ts'
import { between, CENTRE, growsHair, onScalp } from './scalp.ts'

export interface Lock {
  points: V3[]
  /** Half its width at the widest. */
  width: number
  /** Over what length it narrows to its end: a short tip looks cut, a long one grown. */
  tip: number
  /** A flat lock is pressed against the head. */
  section: 'flat' | 'round'
}

export interface Fall {
  length: number
  curl: number
  /** Above 0 the end turns out, below 0 in. */
  flick: number
  /** Where in its wave the lock begins. */
  phase: number
}

const awayFromHead = ([x, y, z]: V3): V3 => norm([x, y - CENTRE[1], Math.max(0, z - CENTRE[2])])

export function lockMesh({ points, width, tip, section }: Lock): Mesh {
  let total = 0
  const fromRoot = points.map((point, index) => {
    total += len(sub(point, points[Math.max(0, index - 1)]))
    return total
  })
  const widths = fromRoot.map((distance) => {
    const toEnd = clamp((total - distance) / tip)
    return width * (0.55 + 0.45 * ease(0, 0.05, distance)) * (0.12 + 0.88 * (toEnd * (2 - toEnd)) ** 0.8)
  })
  return section === 'round' ? tubeMesh(points, widths, 10) : strapMesh(points, widths, 0.48, awayFromHead)
}

/** Rises out of the scalp at `root` and follows the head to `end`. */
export const overHead = (root: V3, end: V3, lift: number): V3[] =>
  along(24, (share) => onScalp(between(root, end, share), lift - (lift - 0.95) * (1 - share) ** 7))

/** How far before or behind the middle of the head hair must hang to pass the shoulders. */
const PAST_SHOULDER = 0.088

/** Lets a lock hang on from where it leaves the head, before the shoulder or behind it. */
export function hanging(points: V3[], { length, curl, flick, phase }: Fall): V3[] {
  const start = points[points.length - 1]
  const [x, y, z] = start
  const out = awayFromHead([x, y, 0])
  const sideways = cross(out, [0, 0, 1])
  const passing: V3 = y < 0 ? [x * 0.9 + Math.sign(x) * y * 0.6, -PAST_SHOULDER, z] : [x, Math.max(y, PAST_SHOULDER), z]
  const fall = along(Math.ceil(length / 0.006), (share) => {
    const drop = length * share
    const wave = curl * ease(0, 0.07, drop)
    const end = ease(length - 0.09, length + 0.05, drop)
    return sum(
      mix(start, passing, ease(0.07, 0.24, drop)),
      mul(out, wave * (0.016 + 0.014 * Math.sin(drop * 56 + phase)) + flick * 0.07 * end ** 2),
      mul(sideways, wave * 0.009 * Math.cos(drop * 56 + phase)),
      [0, 0, -drop + Math.max(0, flick) * 0.04 * end ** 4],
    )
  })
  return [...points, ...fall.slice(1)]
}

/** Hair drawn tight to a knot from all sides, as far as it grows and `belongs` to this knot. */
export function combedTo(knot: V3, belongs: (bearing: V3) => boolean = () => true): Lock[] {
  return around(knot, 34).map((heading, index) => {
    const way = along(70, (share) => add(mul(knot, Math.cos(share * 3)), mul(heading, Math.sin(share * 3))))
    const beyond = way.findIndex((step) => !growsHair(step) || !belongs(step))
    const steps = way.slice(0, Math.max(3, beyond + 2))
    const lift = (step: number) => 0.92 + (0.1 + 0.012 * (index % 2)) * ease(-4, 12, steps.length - 1 - step)
    return { points: steps.map((step, i) => onScalp(step, lift(i))), width: 0.018, tip: 0.004, section: 'flat' }
  })
}

/** Strands that follow a curve. `offset` says where each lies beside it and before it. */
function strands(course: V3[], count: number, offset: (share: number, angle: number) => [number, number]): V3[][] {
  const curve = through(course)
  const flatSide = norm(cross(sub(course[1], course[0]), sub(course[course.length - 1], course[0])))
  return Array.from({ length: count }, (_, strand) =>
    along(72, (share) => {
      const heading = norm(sub(curve(clamp(share + 0.01)), curve(clamp(share - 0.01))))
      const [beside, before] = offset(share, (strand / count) * TURN)
      return sum(curve(share), mul(cross(heading, flatSide), beside), mul(flatSide, before))
    }),
  )
}

/** A ponytail: tight at the tie, full in the middle. */
export function tail(course: V3[], girth: number): Lock[] {
  const bundle = strands(course, 9, (share, angle) => {
    const spread = girth * (0.3 + 0.7 * ease(0.03, 0.35, share) - 0.65 * ease(0.45, 1, share))
    return [spread * Math.cos(angle + share * 2), spread * Math.sin(angle + share * 2)]
  })
  return bundle.map((points, index) => ({
    points: points.slice(0, points.length - (index % 3) * 5),
    width: girth * 0.62,
    tip: 0.09,
    section: 'round',
  }))
}

export function plait(course: V3[], girth: number): Lock[] {
  const woven = strands(course, 3, (share, angle) => {
    const spread = girth * (1 - 0.45 * share)
    return [spread * Math.sin(share * 22 + angle), spread * 0.55 * Math.sin(2 * (share * 22 + angle))]
  })
  return woven.map((points) => ({ points, width: girth * 0.85, tip: 0.08, section: 'round' }))
}

/** A corkscrew curl that hangs from `top`. */
export function ringlet(top: V3, length: number, girth: number): Lock {
  const points = along(Math.ceil(length / 0.002), (share) => {
    const angle = ((share * length) / (girth * 2)) * TURN * Math.sign(top[0])
    const spread = girth * ease(-0.05, 0.15, share) * (1 - 0.35 * share)
    return add(top, [spread * Math.cos(angle), spread * Math.sin(angle), -share * length])
  })
  return { points, width: girth * 0.9, tip: 0.12, section: 'round' }
}

/** A bun, or a single tight curl: strands wound into a ball that sits on the scalp. */
export function coil(knot: V3, radius: number, count = 9): Lock[] {
  const centre = add(onScalp(knot), mul(knot, radius * 0.75))
  return around(knot, count).map((heading) => ({
    points: along(20, (share) => {
      const round = add(mul(heading, Math.cos(share * 3)), mul(cross(knot, heading), Math.sin(share * 3)))
      const climb = 0.5 + share * 2.55
      return sum(centre, mul(round, radius * 0.8 * Math.sin(climb)), mul(knot, -radius * 0.7 * Math.cos(climb)))
    }),
    width: (radius * 1.15) / Math.sqrt(count),
    tip: radius * 0.6,
    section: 'round',
  }))
}
