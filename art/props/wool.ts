// The purple wool in all its stages: a ball, the first rows on the needles, the finished scarf.
import { bead } from '../kit/clay.ts'
import { cloth, type Material, wood } from '../kit/materials.ts'
import { seededRandom } from '../kit/random.ts'
import {
  add,
  along,
  around,
  clamp,
  cross,
  len,
  mix,
  mul,
  norm,
  SIDES,
  squareTo,
  sub,
  sum,
  through,
  type V3,
} from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'

export const PURPLE: Material = { ...cloth('#7f5ba8'), sheen: 0.5, vary: 0.2, varyScale: 90 }
const STITCH = 0.013

type Facing = V3 | ((point: V3) => V3)

/** A knitted strip through the points, stitch by stitch, its flat side `facing` a direction. */
export function knitting(stage: Stage, course: V3[], width: number, facing: Facing, material = PURPLE) {
  const curve = through(course)
  const length = course.slice(1).reduce((total, point, i) => total + len(sub(point, course[i])), 0)
  const [columns, rows] = [Math.round(width / STITCH), Math.ceil(length / (STITCH * 0.8))]
  for (const side of SIDES) {
    const surface = (u: number, v: number): V3 => {
      const share = (v + 1) / 2
      const middle = curve(share)
      const heading = norm(sub(curve(clamp(share + 0.01)), curve(clamp(share - 0.01))))
      const out = squareTo(heading, typeof facing === 'function' ? facing(middle) : facing)
      const leg = Math.abs(((((u + 1) / 2) * columns) % 1) * 2 - 1)
      const stitch = Math.sin(leg * Math.PI) ** 0.6 * Math.abs(Math.sin((share * rows + leg * 0.9) * Math.PI))
      const thickness = (0.004 + 0.003 * stitch) * (1 - u ** 16)
      const ripple = width * 0.05 * Math.sin(u * 3.5 + share * length * 14)
      return sum(middle, mul(cross(heading, out), (u * width) / 2), mul(out, side * thickness + ripple))
    }
    stage.sheet(surface, material, columns * 6, rows * 4)
  }
}

/** Tassels along the edge from `from` to `to`, each as long as `hang`. */
export function tassels(stage: Stage, from: V3, to: V3, hang: V3) {
  const random = seededRandom(7)
  const edge = norm(sub(to, from))
  for (const root of along(Math.round(len(sub(to, from)) / STITCH), (share) => mix(from, to, share))) {
    for (const strand of [-1, 0, 1]) {
      const astray = mul(edge, 0.004 * strand + 0.008 * (random() - 0.5))
      const fall = mul(hang, 0.85 + 0.3 * random())
      stage.tube(
        along(4, (share) => sum(root, mul(fall, share), mul(astray, share ** 1.5))),
        0.002,
        PURPLE,
        6,
      )
    }
  }
}

/** A length of scarf that ends in tassels at its last point. */
export function scarfEnd(stage: Stage, course: V3[], facing: V3, width = 0.11) {
  knitting(stage, course, width, facing)
  const [before, end] = course.slice(-2)
  const heading = norm(sub(end, before))
  const half = mul(norm(cross(heading, facing)), width * 0.46)
  tassels(stage, sub(end, half), add(end, half), mul(heading, 0.05))
}

/** Hangs over the back of a chair that stands at the origin. */
export function scarfOverChair(stage: Stage) {
  for (const x of [-0.06, 0.07]) {
    for (const side of SIDES) {
      const course: V3[] = [
        [x, 0.175 - side * 0.004, 0.862],
        [x, 0.175 + side * 0.024, 0.835],
        [x * 1.1, 0.175 + side * 0.036, 0.74],
        [x * 1.2, 0.175 + side * 0.04, 0.62 + x * 0.4],
      ]
      scarfEnd(stage, course, [0, side, 0.4])
    }
  }
}

/** Its middle is the origin. */
export function ballOfWool(stage: Stage, radius: number, material = PURPLE) {
  stage.mesh(bead([0, 0, 0], radius * 0.93), material)
  for (let layer = 0; layer < 6; layer++) {
    const axis = norm([Math.cos(layer * 2.4), Math.sin(layer * 2.4), 0.9 - layer * 0.35])
    const reach = radius * (0.93 + layer * 0.022)
    for (const offset of along(8, (share) => (share - 0.5) * 0.72 * reach)) {
      const ring = around(axis, 28).map((out) => add(mul(axis, offset), mul(out, Math.sqrt(reach ** 2 - offset ** 2))))
      stage.tube([...ring, ring[0]], radius * 0.048, material, 6)
    }
  }
}

export const yarn = (stage: Stage, course: V3[], material = PURPLE) =>
  stage.tube(along(30, through(course)), 0.002, material, 6)

/** Two blunt needles that cross at the origin, and `length` metres of work hanging from them. */
export function onTheNeedles(stage: Stage, length: number, material = PURPLE) {
  for (const side of SIDES) {
    const knob: V3 = [side * 0.15, 0.01, -0.025]
    stage.rod([-side * 0.05, side * 0.005, 0.014], knob, 0.0042, wood('#e0bd8c'))
    stage.mesh(bead(knob, 0.009), wood('#b98c62'))
    stage.mesh(bead([-side * 0.05, side * 0.005, 0.014], 0.0045), wood('#e0bd8c'))
  }
  knitting(
    stage,
    [
      [0, -0.004, 0.004],
      [0, -0.012, -length / 2],
      [0, -0.03, -length],
    ],
    0.1,
    [0, -1, 0],
    material,
  )
}
