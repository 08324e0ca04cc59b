import { cloth, type Material } from '../materials.ts'
import { printedSheet, sheetMesh } from '../meshes.ts'
import { add, along, clamp, cross, ease, len, mix, mul, norm, squareTo, sub, sum, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'

export interface Sleeve {
  material: Material
  /** A jumper's is ribbed and gathered into a tight cuff; a coat's is wide and turned back. */
  cut: 'jumper' | 'coat'
}

const RIBS = 22
const CUFF = 0.042
/** How much of the wrist stays bare. */
const BARE = 0.006

/** How far the cloth lies from the bone, `up` metres above the sleeve's end. */
const GIRTHS: Record<Sleeve['cut'], (up: number, angle: number) => number> = {
  jumper(up, angle) {
    const slack = ease(CUFF - 0.004, CUFF + 0.022, up)
    const gathers = 0.0022 * Math.sin(angle * 7 + up * 40) * slack * (1 - ease(0.06, 0.13, up))
    const ribs = (0.0011 - 0.0004 * slack) * Math.cos(angle * RIBS)
    return 0.0235 + 0.012 * slack + 0.006 * ease(0.08, 0.3, up) + gathers + ribs
  },
  coat: (up) => 0.039 + 0.004 * (1 - ease(0.05, 0.055, up)) + 0.012 * ease(0.06, 0.35, up),
}

/** The way from the wrist up the arm, with the elbow's corner rounded. */
function bone([wrist, elbow, shoulder]: V3[]) {
  const forearm = len(sub(elbow, wrist))
  const length = forearm + (shoulder ? len(sub(shoulder, elbow)) : 0)
  const straight = (up: number) =>
    up < forearm || !shoulder
      ? mix(wrist, elbow, up / forearm)
      : mix(elbow, shoulder, (up - forearm) / (length - forearm))
  const at = (up: number) => mul(sum(...along(8, (share) => straight(up + 0.09 * (share - 0.5)))), 1 / 9)
  return { at, length, forearm }
}

/** `joints` are wrist and elbow, and the shoulder if it is in the picture. */
export function sleeve(stage: Stage, joints: V3[], { material, cut }: Sleeve) {
  const { at, length, forearm } = bone(joints)
  const [wrist, elbow, shoulder = add(elbow, [0.01, 0.02, 1])] = joints
  const hinge = norm(cross(sub(wrist, elbow), sub(shoulder, elbow)))
  const start = cut === 'coat' ? BARE + 0.012 : BARE
  const rings = along(Math.ceil(length / 0.004), (share) => {
    const up = share * (length - start + 0.03)
    const heading = norm(sub(at(start + up + 0.005), at(start + up - 0.005)))
    const first = squareTo(heading, hinge)
    // The last rings close over the shoulder.
    const closing = Math.sqrt(1 - clamp((up + start - length + 0.015) / 0.045) ** 2)
    return { up, centre: at(start + up), first, second: cross(heading, first), closing }
  })
  const lining = [0.03, 0.001].map((up) => ({ ...rings[0], centre: at(start + up), closing: 0.78 }))
  const all = [...lining, ...rings]
  function surface(u: number, v: number): V3 {
    const { up, centre, first, second, closing } = all[Math.round(((v + 1) / 2) * (all.length - 1))]
    const angle = u * Math.PI
    const creased = ease(0.05, 0.09, up) * (0.45 + Math.exp(-(((up - forearm) / 0.07) ** 2)))
    const folds = 0.0024 * creased * Math.sin(up * 105 + 2.4 * Math.sin(angle + up * 19) + Math.sin(2 * angle))
    const radius = (GIRTHS[cut](up, angle) + folds) * closing
    return sum(centre, mul(first, radius * Math.cos(angle)), mul(second, radius * Math.sin(angle)))
  }
  const woven = material.image ? printedSheet : sheetMesh
  stage.mesh(woven(surface, RIBS * 4, all.length - 1), { ...material, bump: cloth(material.color).bump })
}
