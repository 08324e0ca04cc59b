// 林晴 at home, and our own arms. Hands are given as points of the room, since that is where the things they hold are.
import { CAST, PLAYER_JUMPER } from '../../cast/people.ts'
import type { Face } from '../../kit/doll/face.ts'
import { type Figure, figure } from '../../kit/doll/figure.ts'
import type { Hand } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { type Arm, sitting } from '../../kit/doll/skeleton.ts'
import { cloth } from '../../kit/materials.ts'
import { add, place, unplace, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { lookAt } from '../portraiture.ts'
import { LILAC } from './beds.ts'
import { hanging } from './fabric.ts'
import { DUSK_BLUE } from './room.ts'
import { chair } from './things.ts'

export const HER_BLUE = cloth('#6d7da0')

export interface Stance extends Partial<Figure> {
  at: V3
  /** At 0 she faces the door, at 90 the desks. */
  facing: number
}

export function linqing(stage: Stage, { at, facing, left, right, ...posture }: Stance) {
  const point = (inRoom?: V3) => inRoom && unplace(at, facing, inRoom)
  const direction = (inRoom?: V3) => inRoom && unplace([0, 0, 0], facing, inRoom)
  const own = (arm?: Arm) =>
    arm && {
      ...arm,
      wrist: unplace(at, facing, arm.wrist),
      elbow: point(arm.elbow),
      dir: direction(arm.dir),
      palm: direction(arm.palm),
    }
  stage.at(place(at, facing), () =>
    figure(stage, { ...CAST.linqing, bottom: HER_BLUE, ...posture, left: own(left), right: own(right) }),
  )
}

export function linqingOnHerChair(stage: Stage, { lean, ...stance }: Stance & { lean: number }) {
  stage.at(place(stance.at, stance.facing), () => chair(stage))
  linqing(stage, { ...sitting(0.47, lean), ...stance })
}

export function ourArm(stage: Stage, elbow: V3, hand: Hand) {
  playerArm(stage, elbow, hand, cloth(PLAYER_JUMPER))
}

/** The lamp's warmth from the desk's side, and the evening on her hair from behind. */
export function lightHerFace(stage: Stage, face: V3, warmth = 4.2) {
  stage.area(add(face, [0.34, -0.58, 0.14]), face, [0.3, 0.3], '#ffd0a0', warmth)
  stage.area(add(face, [-0.5, 0.5, 0.3]), face, [0.4, 0.4], DUSK_BLUE, 6)
}

/** We have fallen asleep on the desk, and she bends down to us. Sets the camera, and tells where her face is. */
export function bendingOverUs(
  stage: Stage,
  clothes: Pick<Figure, 'bottom'>,
  face: Face,
  right: Arm,
  held = () => {},
  left: Arm = { wrist: [-0.09, -0.1, 0.66], dir: [0, 0.1, -1], palm: [0, 1, 0], curl: 0.1 },
): V3 {
  const here = place([0.4, 0.26, 0], 16)
  stage.at(here, () => {
    figure(stage, {
      ...CAST.linqing,
      ...clothes,
      face,
      turn: [-12, 13, 10],
      pelvis: [0, 0, 0.74],
      chest: [0, -0.16, 0.96],
      neck: [0, -0.24, 1.06],
      left,
      right,
    })
    held()
  })
  // From so low down her cloth would end below her head, so it is hung higher.
  stage.at(place([0.1, 1.42, 0]), () => stage.sheet(hanging(1.5, 2.8, 11), cloth(LILAC), 200, 12))
  const head = here([0.02, -0.3, 1.21])
  lookAt(stage, [0.5, -0.95, 0.97], add(head, [0.07, 0, 0]), { lens: 27, fstop: 2.8, shift: -0.2, roll: 7 })
  return head
}
