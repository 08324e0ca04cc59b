// All that we see of the player: hands and sleeves.
import { createClay } from '../clay.ts'
import { type Material, skin } from '../materials.ts'
import { mix, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { type Hand, hand } from './hand.ts'

/** The player's own hands holding the phone upright: screen faces -y, centre at the origin. `sleeve` covers the forearms. */
export function heldPhone(
  s: Stage,
  o: { image?: string; emit?: number; sleeve: Material; skin?: string; one?: boolean; glow?: string; power?: number },
) {
  s.at(
    ([x, y, z]) => [x, -z, y],
    () => {
      s.box([0, 0, -0.004], [0.076, 0.158, 0.0085], { color: '#20232c', rough: 0.3, specular: 0.5 }, 0.006)
      if (o.image) s.picture([-0.0345, -0.0755, 0.0047], [0.069, 0, 0], [0, 0.151, 0], o.image, { emit: o.emit ?? 2.2 })
    },
  )
  const c = createClay(0.0032),
    cuff = createClay(0.005)
  for (const k of o.one ? ([1] as const) : ([1, -1] as const)) {
    const W: V3 = [k * 0.062, 0.012, -0.118]
    // palm behind the phone's edge, fingers across its back, thumb over the front
    c.path([W, [k * 0.052, 0.024, -0.07], [k * 0.046, 0.022, -0.03]], [0.021, 0.022, 0.017], 0.012)
    for (let i = 0; i < 4; i++) {
      const z = -0.062 + i * 0.0215
      c.path(
        [
          [k * 0.048, 0.021, z - 0.012],
          [k * 0.05, 0.026, z + 0.004],
          [k * 0.022, 0.0265, z + 0.016],
          [-k * 0.004, 0.02, z + 0.02],
        ],
        [0.0118, 0.0112, 0.0102, 0.0082],
        0.004,
      )
    }
    c.path(
      [
        [k * 0.058, 0.006, -0.085],
        [k * 0.062, -0.012, -0.052],
        [k * 0.05, -0.021, -0.028],
        [k * 0.033, -0.0175, -0.012],
      ],
      [0.0165, 0.0138, 0.0112, 0.0086],
      0.006,
    )
    c.path([W, [k * 0.082, -0.03, -0.19]], [0.0195, 0.021], 0.01)
    cuff.path(
      [
        [k * 0.074, -0.012, -0.155],
        [k * 0.115, -0.11, -0.27],
        [k * 0.19, -0.3, -0.42],
      ],
      [0.031, 0.042, 0.055],
      0.01,
    )
  }
  s.mesh(c.mesh(), { color: o.skin ?? '#f1cdb4', rough: 0.6, sss: 0.12, sssColor: '#e89a7d', specular: 0.25 })
  s.mesh(cuff.mesh(), o.sleeve)
  if (o.image) s.area([0, -0.03, 0], [0, -0.4, 0.06], [0.07, 0.15], o.glow ?? '#bcd3ff', o.power ?? 0.5)
}

/** An arm that reaches into the picture from a point outside it. */
export function playerArm(stage: Stage, from: V3, held: Hand, sleeve: Material) {
  const bare = createClay(0.0035)
  bare.limb(mix(held.wrist, from, 0.12), held.wrist, 0.02, 0.0165, 0.008)
  hand(bare, held)
  stage.mesh(bare.mesh(), skin())

  const covered = createClay(0.005)
  covered.limb(mix(held.wrist, from, 0.09), from, 0.034, 0.058)
  stage.mesh(covered.mesh(), sleeve)
}
