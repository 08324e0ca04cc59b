/*
 * Models the bare head in clay and draws it with its face and headwear, while the hair is drawn by
 * a separate call. That split lets a caller place the two differently, so that hair can fall while
 * the head tilts. Both work in the same head coordinates, and the finished clay is handed on to
 * the stains and the features.
 */
import { type Clay, createClay } from '../clay.ts'
import { type Material, skin } from '../materials.ts'
import { SIDES, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { type Face, features, stainsOf } from './face.ts'
import { lockMesh } from './hair/locks.ts'
import { bearing, hairline, onScalp } from './hair/scalp.ts'
import { locksOf } from './hair/styles.ts'
import { headwear } from './headwear.ts'
import type { Look } from './look.ts'

const FINGERPRINTS: Material['bump'] = { type: 'noise', scale: 70, strength: 0.08, dist: 0.002 }

function bareHead(): Clay {
  const clay = createClay(0.0042)
  clay.ball([0, 0.008, 0.02], [0.113, 0.117, 0.12])
  clay.ball([0, -0.022, -0.045], [0.09, 0.086, 0.078], 0.05)
  for (const side of SIDES) {
    const cheek: V3 = [side * 0.047, -0.058, -0.05]
    const ear: V3 = [side * 0.113, 0.012, -0.022]
    clay.ball(cheek, 0.04, 0.035)
    clay.ball(ear, [0.013, 0.022, 0.03], 0.008)
  }
  // Chin, nose and neck.
  clay.ball([0, -0.072, -0.094], 0.026, 0.04)
  clay.ball([0, -0.121, -0.028], [0.009, 0.012, 0.008], 0.014)
  // Reaches down to -0.2, where `onNeck` in figure.ts has mostly stopped turning the head, so the
  // lower end stays with the shoulders.
  clay.limb([0, 0.012, -0.07], [0, 0, -0.2], 0.035, 0.03, 0.03)
  return clay
}

export function hairOf(stage: Stage, look: Look) {
  // The bump is shared with the skin, so both look worked by the same hands.
  const clay: Material = { color: look.hair, rough: 0.5, specular: 0.25, vary: 0.16, varyScale: 14, bump: FINGERPRINTS }
  // A thin cap, so that no skin shows between the locks.
  stage.sheet((u, v) => onScalp(bearing(u * 180, 90 - ((90 - hairline(u * 180)) * (1 - v)) / 2), 0.975), clay, 96, 20)
  for (const lock of locksOf(look)) stage.mesh(lockMesh(lock), clay)
}

export function head(stage: Stage, look: Look, face: Face = {}) {
  const clay = bareHead()
  stage.mesh(clay.mesh(), { ...skin(look.skin), spots: stainsOf(stage, clay, face), bump: FINGERPRINTS })
  features(stage, clay, face, look.hair)
  headwear(stage, look)
}
