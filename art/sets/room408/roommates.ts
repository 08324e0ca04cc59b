// 林晴 at home, and our own arms. Hands are given as points of the room, since that is where the things they hold are.
import { CAST, PLAYER_JUMPER } from '../../cast/people.ts'
import { type Arm, type Figure, figure, sitting } from '../../kit/doll/figure.ts'
import type { Hand } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { cloth } from '../../kit/materials.ts'
import { add, place, unplace, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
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
