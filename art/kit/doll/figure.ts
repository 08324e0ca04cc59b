// A whole puppet. It faces -y; its origin is on the floor.
import { createClay } from '../clay.ts'
import { cloth, type Material } from '../materials.ts'
import { add, mix, mul, norm, pose, sub, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { hand } from './hand.ts'
import { type Face, head, type Look } from './head.ts'

export interface Arm {
  elbow?: V3
  bend?: V3
  wrist: V3
  dir?: V3
  palm?: V3
  curl?: number
}
export interface Figure {
  look: Look
  face?: Face
  top: Material
  bottom: Material
  skirt?: boolean
  coat?: Material
  coatHem?: number
  boots?: Material
  scarf?: Material
  pelvis?: V3
  chest?: V3
  neck?: V3
  turn?: [number, number, number]
  left?: Arm
  right?: Arm
  knees?: [V3, V3]
  feet?: [V3, V3]
}
/** the elbow that lets the hand reach the wrist point, bent towards `bend` */
const elbow = (S: V3, Wr: V3, bend: V3, a = 0.225, b = 0.215): V3 => {
  const v = sub(Wr, S),
    l = Math.min(Math.hypot(...v), a + b - 0.005),
    u = norm(v),
    x = (a * a - b * b + l * l) / (2 * l),
    y = Math.sqrt(Math.max(0, a * a - x * x)),
    n = norm(sub(bend, mul(u, bend[0] * u[0] + bend[1] * u[1] + bend[2] * u[2])))
  return add(S, add(mul(u, x), mul(n, y)))
}
/** legs and spine of somebody on a chair; spread the result into a figure */
export const sitting = (seat = 0.47, lean = 0): Pick<Figure, 'pelvis' | 'chest' | 'neck' | 'knees' | 'feet'> => ({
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
export function figure(s: Stage, F: Figure) {
  const pelvis = F.pelvis ?? [0, 0, 0.78],
    chest = F.chest ?? add(pelvis, [0, 0.005, 0.29]),
    neck = F.neck ?? add(chest, [0, 0.01, 0.14]),
    spine = norm(sub(neck, pelvis)),
    across: V3 = [1, 0, 0]
  const sh = (k: number): V3 => add(mix(chest, neck, 0.55), mul(across, k * 0.098)),
    skin = F.look.skin ?? '#f1cdb4'
  const A = (k: 1 | -1): Arm & { elbow: V3 } => {
    const a = (k === 1 ? F.right : F.left) ?? {
      elbow: add(sh(k), [k * 0.06, 0.02, -0.2]),
      wrist: add(sh(k), [k * 0.07, -0.04, -0.38]),
    }
    return { ...a, elbow: a.elbow ?? elbow(sh(k), a.wrist, a.bend ?? [k * 0.5, 0.5, -1]) }
  }
  const top = createClay(0.006),
    hands = createClay(0.004)
  top.limb(add(pelvis, mul(spine, -0.01)), chest, 0.102, 0.092, 0.03, { across: [0, 1, 0], by: 1.25 })
  top.limb(chest, mix(chest, neck, 0.75), 0.09, 0.05, 0.05, { across: [0, 1, 0], by: 1.2 })
  for (const k of [1, -1] as const) {
    const a = A(k),
      S = sh(k)
    top.limb(mix(chest, neck, 0.62), S, 0.05, 0.043, 0.035)
    top.limb(S, a.elbow, 0.043, 0.037, 0.02)
    top.limb(a.elbow, mix(a.elbow, a.wrist, 0.93), 0.038, 0.035, 0.012)
    const w = mix(a.elbow, a.wrist, 0.93),
      u = norm(sub(a.wrist, a.elbow))
    top.limb(add(w, mul(u, -0.012)), add(w, mul(u, 0.006)), 0.038, 0.037, 0.006)
    top.cut.limb(add(w, mul(u, 0.004)), add(w, mul(u, 0.05)), 0.027, 0.027, 0.002)
    hands.limb(mix(a.elbow, a.wrist, 0.8), a.wrist, 0.02, 0.0165, 0.008)
    hand(hands, { wrist: a.wrist, dir: a.dir ?? u, palm: a.palm ?? [-k, 0, 0], curl: a.curl ?? 0.3, side: k }, 1)
  }
  top.limb(mix(chest, neck, 0.9), add(neck, mul(spine, 0.012)), 0.052, 0.046, 0.008)
  top.cut.limb(neck, add(neck, mul(spine, 0.08)), 0.036, 0.04, 0.003)
  if (F.coat) {
    // a felt coat, open in front, to the knee
    const c = createClay(0.006),
      low = F.coatHem ?? (F.knees && F.knees[0][2] > pelvis[2] - 0.2 ? 0.1 : F.skirt ? 0.06 : 0.33),
      hem = add(pelvis, [0, 0.01, -low]),
      N: V3 = [0, 1, 0]
    c.limb(chest, mix(chest, neck, 0.8), 0.108, 0.062, 0.05, { across: N, by: 1.2 })
    c.limb(pelvis, chest, 0.122, 0.108, 0.04, { across: N, by: 1.22 })
    c.limb(pelvis, add(hem, [0, 0, -0.06]), 0.122, 0.125 + low * 0.14, 0.04, { across: N, by: 1.25 })
    for (const k of [1, -1] as const) {
      const a = A(k),
        S = sh(k),
        w = mix(a.elbow, a.wrist, 0.9)
      c.limb(mix(chest, neck, 0.6), S, 0.062, 0.056, 0.035)
      c.limb(S, a.elbow, 0.056, 0.05, 0.02)
      c.limb(a.elbow, w, 0.05, 0.046, 0.012)
      c.cut.limb(w, mix(a.elbow, a.wrist, 1.1), 0.036, 0.036, 0.002)
    }
    c.cut.slab(add(hem, [0, 0, -0.3]), [0.5, 0.5, 0.3], 0.01, 0.006)
    c.cut.limb(add(neck, [0, -0.1, -0.01]), add(chest, [0, -0.12, -0.05]), 0.058, 0.03, 0.01)
    c.cut.limb(add(chest, [0, -0.12, -0.05]), add(hem, [0, -0.17, -0.06]), 0.03, 0.062, 0.01)
    for (const k of [-1, 1])
      c.path(
        [
          add(neck, [k * 0.062, 0.01, 0.012]),
          add(neck, [k * 0.066, -0.06, -0.03]),
          add(chest, [k * 0.05, -0.098, 0.0]),
        ],
        [0.022, 0.026, 0.012],
        0.006,
        { across: [k * 0.3, 1, 0.2], by: 1.8 },
      )
    c.path(
      Array.from({ length: 9 }, (_, i) => {
        const a = (i / 8) * Math.PI
        return add(neck, [Math.cos(a) * 0.066, 0.015 + Math.sin(a) * 0.055, 0.014])
      }),
      Array(9).fill(0.022),
      0.006,
    )
    s.mesh(c.mesh(), F.coat)
    for (let i = 0; i < (low > 0.15 ? 4 : 3); i++) {
      const q = mix(add(chest, [0.05, -0.112, -0.05]), add(pelvis, [0.052, -0.126, -0.03]), i / 2.4),
        b = createClay(0.002)
      b.ball(q, [0.0105, 0.007, 0.0105], 0.001)
      s.mesh(b.mesh(), { color: '#5b4034', rough: 0.35 })
    }
  }
  s.mesh(top.mesh(), F.top)
  s.mesh(hands.mesh(), { color: skin, rough: 0.6, sss: 0.12, sssColor: '#e89a7d', specular: 0.25 })
  const knees = F.knees ?? [add(pelvis, [-0.07, -0.01, -0.36]), add(pelvis, [0.07, -0.01, -0.36])],
    feet = F.feet ?? [add(pelvis, [-0.072, 0.01, -0.72]), add(pelvis, [0.072, 0.01, -0.72])]
  const legs = createClay(0.006),
    shoes = createClay(0.005)
  legs.ball(add(pelvis, [0, 0, -0.015]), F.skirt ? [0.09, 0.08, 0.07] : [0.102, 0.088, 0.08], 0.01)
  for (let i = 0; i < 2; i++) {
    const hp = add(pelvis, [(i ? 1 : -1) * 0.058, 0, -0.02])
    legs.limb(hp, knees[i], F.skirt ? 0.06 : 0.074, F.skirt ? 0.05 : 0.054, 0.02)
    legs.limb(knees[i], feet[i], F.skirt ? 0.046 : 0.054, F.skirt ? 0.032 : 0.046, 0.015)
    shoes.limb(add(feet[i], [0, 0.012, -0.035]), add(feet[i], [0, -0.1, -0.045]), 0.038, 0.034, 0.02)
    shoes.slab(add(feet[i], [0, -0.045, -0.072]), [0.038, 0.095, 0.012], 0.01, 0.008)
  }
  s.mesh(legs.mesh(), F.skirt ? cloth('#3b3f4d') : F.bottom)
  if (F.boots) for (let i = 0; i < 2; i++) shoes.limb(feet[i], mix(feet[i], knees[i], 0.55), 0.05, 0.054, 0.012)
  s.mesh(shoes.mesh(), F.boots ?? cloth('#efe9df'))
  if (F.skirt) {
    const a = add(pelvis, [0, 0, 0.08]),
      b = mix(knees[0], knees[1], 0.5),
      u = sub(b, a)
    s.sheet(
      (p, v) => {
        const t = (v + 1) / 2,
          g = p * Math.PI,
          R = 0.116 + t * 0.095 + 0.012 * t * Math.sin(g * 14)
        const c = add(a, mul(u, t * 1.15))
        return [c[0] + Math.cos(g) * R * 1.05, c[1] + Math.sin(g) * R * 0.85, c[2]]
      },
      F.bottom,
      160,
      16,
    )
  }
  if (F.scarf) {
    const c = createClay(0.005),
      ring = (z: number, R: number, w: number, tilt: number) => {
        const p: V3[] = Array.from({ length: 25 }, (_, i) => {
          const a = (i / 24) * 2 * Math.PI
          return add(neck, [Math.cos(a) * R, 0.01 + Math.sin(a) * R * 0.95, z + Math.sin(a) * tilt])
        })
        c.path(
          p,
          p.map((_, i) => w * (1 + 0.1 * Math.sin(i * 1.7))),
          0.008,
        )
      }
    ring(0.0, 0.072, 0.032, 0.012)
    ring(0.035, 0.065, 0.028, -0.008)
    c.path(
      [add(neck, [0.05, -0.09, 0]), add(neck, [0.06, -0.135, -0.1]), add(neck, [0.055, -0.14, -0.27])],
      [0.03, 0.036, 0.038],
      0.01,
      { across: [0, 1, 0], by: 1.9 },
    )
    s.mesh(c.mesh(), F.scarf)
  }
  const h = pose(add(neck, mul(spine, 0.17)), ...(F.turn ?? [0, 0, 0]))
  s.at(
    (p) => h(mul(p, 1.12)),
    () => head(s, { ...F.look, face: F.face }),
  )
}
