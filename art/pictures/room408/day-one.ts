// 林晴 on day one: at noon on her bed, and at nine when she wakes us.
import { WARDROBE } from '../../cast/people.ts'
import type { Face } from '../../kit/doll/face.ts'
import { FEELINGS } from '../../kit/doll/feelings.ts'
import { RIGHT } from '../../kit/doll/hand.ts'
import { cloth, wood } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { ease, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { lightFace } from '../../sets/portraiture.ts'
import { LILAC } from '../../sets/room408/beds.ts'
import { rumples } from '../../sets/room408/fabric.ts'
import { MATTRESS, onDesk } from '../../sets/room408/plan.ts'
import { GOLD, LAMPLIGHT, room408 } from '../../sets/room408/room.ts'
import { bendingOverUs, HER_BLUE, linqing, ourArm } from '../../sets/room408/roommates.ts'

/** Her long skirt, drawn over knees that are pulled up. */
function skirtOverKnees(stage: Stage, [x, y, z]: V3) {
  stage.sheet(
    (u, v) => {
      // u and v run from -1 to 1. The angle therefore goes once round her, and `down` goes from 0
      // at the knees to 1 at the hem.
      const [angle, down] = [u * Math.PI, (v + 1) / 2]
      // The cloth opens from a point to its full width by `down` 0.31, then widens slowly from
      // 0.115 towards 0.175. Without the clamp the sine would fall again and turn the skirt inside
      // out. The last factor adds pleats that deepen towards the hem, up to 6%, and the inner sine
      // makes them uneven.
      const spread =
        Math.sin(Math.min(1, down * 3.2) * (Math.PI / 2)) *
        (0.115 + 0.06 * down ** 1.5) *
        (1 + 0.06 * down * Math.sin(angle * 15 + Math.sin(angle * 4)))
      // The bell curve sinks the cloth by up to 0.03 midway between the knees, which are at 0.055
      // to either side, and fades out towards the hem.
      return [
        x + spread * Math.cos(angle),
        y - 0.23 - 0.03 * down + spread * Math.sin(angle) * 0.9,
        z + 0.295 - 0.3 * down ** 1.7 - 0.03 * (1 - down) * Math.exp(-(((spread * Math.cos(angle)) / 0.035) ** 2)),
      ]
    },
    HER_BLUE,
    160,
    30,
  )
}

export default [
  scene('food-cg-dorm.png', (stage) => {
    room408(stage, 'day')
    const at: V3 = [1.22, 0.72, MATTRESS + 0.05]
    const [x, y, z] = at
    // Pelvis, chest, knees and feet count from `at`, while the wrists are given in room
    // coordinates. That is why x, y and z are added to the wrists alone.
    linqing(stage, {
      at,
      facing: 0,
      face: { ...FEELINGS.friendly.face, cheeks: 0.5 },
      turn: [-11, 1, 8],
      pelvis: [0, 0, 0.085],
      chest: [0, -0.02, 0.36],
      neck: [0, -0.03, 0.5],
      knees: [
        [-0.055, -0.24, 0.19],
        [0.055, -0.24, 0.19],
      ],
      feet: [
        [-0.05, -0.2, 0],
        [0.05, -0.2, 0],
      ],
      left: { wrist: [x - 0.085, y - 0.24, z + 0.3], dir: [0.6, -1, -0.3], palm: [0.2, 0.3, -1], curl: 0.4 },
      right: { wrist: [x + 0.075, y - 0.23, z + 0.315], dir: [-0.8, -1, -0.2], palm: [-0.1, 0.3, -1], curl: 0.4 },
    })
    // The skirt is a separate sheet shaped to these knees. It takes the same `at`, and another
    // pose of the legs would need other numbers in skirtOverKnees.
    skirtOverKnees(stage, at)
    // She has pulled her quilt over her feet.
    const pulledUp = (u: number, v: number): V3 => [
      x + u * 0.42,
      y - 0.52 + v * 0.2 + 0.2 * u * u,
      z -
        0.01 +
        0.13 * (1 - u * u) * Math.sin(((v + 1) / 2) ** 1.8 * 2.4) +
        0.8 * rumples(u * 2.2, v * 0.6) -
        0.05 * ease(-0.5, -1, v),
    ]
    // The hump carries the factor 1 - u², so it vanishes at both sides of the quilt. Along the
    // middle it rises to 0.13 and comes down to about 0.09 at the far edge.
    stage.sheet(pulledUp, cloth(LILAC))
    stage.spot([0.1, 0.1, 2.85], [1.2, 0.03, MATTRESS], '#ffab1f', 170, { angle: 20, blend: 0.45 })
    // Spreading the present grade keeps its other values. This has to follow whatever assigns a
    // whole grade, or the three changes would be lost.
    stage.grade = { ...stage.grade, exposure: 0.88, contrast: 1.08, saturation: 1.1 }
    stage.spot([0.1, 0.3, 2.6], [1.65, 1.3, 2.3], '#ffc060', 60, { angle: 34, blend: 0.25 })
    stage.area([0.6, -0.1, 2.55], [x, y, 2.35], [0.5, 0.5], GOLD, 9)
    stage.camera = {
      at: [1.16, -1.1, 2.42],
      to: [1.235, 0.72, 2.25],
      lens: 41,
      fstop: 1.6,
      shift: -0.13,
      focus: [x, y - 0.15, 2.4],
    }
  }),

  scene('questionnaire/dorm-night-v1.png', (stage) => {
    room408(stage, 'night', { lampAt: onDesk(0.95, 0.95) })
    const worried: Face = { mouth: 'line', brows: 0.7, raised: 0.5, gaze: [0, -0.5], blush: 0.35 }
    // The call draws her and also returns where her face is, which lightFace needs further down.
    const face = bendingOverUs(stage, WARDROBE.evening, worried, {
      wrist: [0.1, -0.1, 0.66],
      dir: [0, 0.1, -1],
      palm: [0, 1, 0],
      curl: 0.1,
    })
    // Our desk, drawn out under our cheek.
    stage.box([0.7, -0.62, 0.72], [0.9, 0.7, 0.035], wood('#a9845f'))
    ourArm(stage, [0.95, -0.68, 0.8], {
      wrist: [0.54, -0.42, 0.785],
      dir: [-1, 0.35, -0.05],
      palm: [0, 0, -1],
      curl: 0.3,
      side: RIGHT,
    })
    lightFace(stage, face, { power: 5.5, rim: LAMPLIGHT, rimPower: 4 })
    stage.spot([0.8, -0.5, 1.4], [0.55, -0.45, 0.78], LAMPLIGHT, 7, { angle: 60, blend: 1 })
  }),
]
