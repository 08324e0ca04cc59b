// 林晴 on day one: at noon on her bed, and at nine when she wakes us.
import { PLAYER_JUMPER } from '../../cast/people.ts'
import { createClay } from '../../kit/clay.ts'
import { FEELINGS } from '../../kit/doll/feelings.ts'
import { knit } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { MATTRESS, onDesk } from '../../sets/room408/plan.ts'
import { GOLD, room408 } from '../../sets/room408/room.ts'
import { HER_BLUE, lightHerFace, linqing } from '../../sets/room408/roommates.ts'

/** Her long skirt, drawn over knees that are pulled up. */
function skirtOverKnees(stage: Stage, [x, y, z]: V3) {
  const skirt = createClay(0.006)
  for (const side of SIDES) {
    const knee: V3 = [x + side * 0.055, y - 0.26, z + 0.23]
    skirt.limb([x + side * 0.05, y - 0.02, z + 0.07], knee, 0.09, 0.066, 0.05)
    for (const pleat of [0.02, 0.08, 0.14]) {
      skirt.limb(knee, [x + side * pleat * 1.2, y - 0.45 + pleat * 0.7, z + 0.03], 0.06, 0.045, 0.015)
    }
  }
  stage.mesh(skirt.mesh(), HER_BLUE)
}

function sleeveUnderOurCheek(stage: Stage) {
  const sleeve = createClay(0.004)
  sleeve.path([onDesk(0.68, -0.62, 0.07), onDesk(0.86, -0.47, 0.05), onDesk(1.2, -0.52, 0.04)], [0.056, 0.052, 0.042])
  stage.mesh(sleeve.mesh(), knit(PLAYER_JUMPER))
}

export default [
  scene('food-cg-dorm.png', (stage) => {
    room408(stage, 'day')
    const at: V3 = [1.22, 0.72, MATTRESS + 0.05]
    const [x, y, z] = at
    linqing(stage, {
      at,
      facing: 0,
      face: FEELINGS.friendly.face,
      turn: [-11, 1, 8],
      pelvis: [0, 0, 0.085],
      chest: [0, -0.02, 0.36],
      neck: [0, -0.03, 0.5],
      knees: [
        [-0.055, -0.26, 0.23],
        [0.055, -0.26, 0.23],
      ],
      feet: [
        [-0.05, -0.42, 0.08],
        [0.05, -0.42, 0.08],
      ],
      left: { wrist: [x - 0.085, y - 0.24, z + 0.3], dir: [0.6, -1, -0.3], palm: [0.2, 0.3, -1], curl: 0.4 },
      right: { wrist: [x + 0.075, y - 0.23, z + 0.315], dir: [-0.8, -1, -0.2], palm: [-0.1, 0.3, -1], curl: 0.4 },
    })
    skirtOverKnees(stage, at)
    stage.spot([0.1, 0.1, 2.85], [1.2, 0.03, MATTRESS], '#ffab1f', 170, { angle: 20, blend: 0.45 })
    stage.grade = { ...stage.grade, exposure: 0.88, contrast: 1.08, saturation: 1.1 }
    stage.spot([0.1, 0.3, 2.6], [1.65, 1.3, 2.3], '#ffc060', 60, { angle: 34, blend: 0.25 })
    stage.area([0.6, -0.1, 2.55], [x, y, 2.35], [0.5, 0.5], GOLD, 9)
    stage.camera = {
      at: [1.16, -1.1, 2.42],
      to: [1.235, 0.72, 2.25],
      lens: 37,
      fstop: 1.6,
      shift: -0.17,
      focus: [x, y - 0.15, 2.4],
    }
  }),

  scene('questionnaire/dorm-night-v1.png', (stage) => {
    room408(stage, 'night', { lampAt: onDesk(1.24, 0.8) })
    linqing(stage, {
      at: [0.66, 0.36, 0],
      facing: 48,
      face: { eyes: 'open', mouth: 'line', brows: 0.7, blush: 0.35 },
      turn: [-44, 14, 12],
      pelvis: [0, 0, 0.76],
      chest: [0, -0.17, 0.95],
      neck: [0, -0.26, 1.03],
      left: { wrist: onDesk(0.9, -0.04, 0.035), dir: [0.5, -1, -0.05], palm: [0, 0, -1], curl: 0.2 },
      right: { wrist: onDesk(1.1, 0.26, 0.03), dir: [0.6, -1, -0.1], palm: [0, 0, -1], curl: 0.1 },
    })
    sleeveUnderOurCheek(stage)
    lightHerFace(stage, [0.92, 0.08, 1.08], 3.6)
    stage.camera = {
      at: [0.86, -0.76, 0.95],
      to: [0.97, 0.1, 1.03],
      lens: 26,
      fstop: 3.2,
      shift: -0.1,
      roll: 10,
      focus: [0.92, 0.03, 1.15],
    }
  }),
]
