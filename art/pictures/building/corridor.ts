// The fourth floor on day one.
import { CAST, PLAYER_JUMPER } from '../../cast/people.ts'
import { figure } from '../../kit/doll/figure.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { cloth, wood } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { corridor, doorOf } from '../../sets/building/corridor.ts'
import { leaf } from '../../sets/building/doorstep.ts'
import { GOLD, LAMPLIGHT } from '../../sets/room408/room.ts'

/**
 * Two views of the fourth-floor corridor, each with one door ajar and lamplight falling out of it.
 * The set is built first, then lights and props are placed in the door's own coordinates, and the
 * grade is raised last.
 */
export default [
  scene('first-morning-door.png', (stage) => {
    // One angle serves both the door and the frame in which our arm is placed, so the hand stays
    // on the leaf if the door is opened further.
    const degreesOpen = 53
    corridor(stage, 4, { open: { 408: degreesOpen } })
    stage.at(doorOf(408), () => {
      stage.spot([0.7, 3.7, 2.1], [0.2, 0, 0.9], LAMPLIGHT, 1100, { angle: 40, soft: 0.012, blend: 0.3 })
      // Two wardrobes keep that light off the wall beside the door.
      for (const x of [0.045, 0.95]) stage.box([x, 2.2, 0], [0.68, 0.05, 2.6], wood())
      stage.point([0.35, 1.3, 1.9], GOLD, 5, 0.1)
      // Our shadow is thrown by a small puppet on stilts behind the camera. A whole one would fill the doorway.
      stage.at(
        ([x, y, z]) => [0.45 + 0.42 * x, 1.7 + 0.42 * y, Math.min(2.2 * z, 1.14 + 0.42 * z)],
        () => figure(stage, { ...CAST.chenyan, bottom: cloth('#6d7da0') }),
      )
      stage.at(leaf(degreesOpen), () =>
        playerArm(
          stage,
          [1.2, 0.3, 1.05],
          { wrist: [0.925, 0.085, 1.27], dir: [-0.15, -1, 0.3], palm: [-1, 0, 0], curl: 0.32, side: 1 },
          cloth(PLAYER_JUMPER),
        ),
      )
      // The camera is written in the door's coordinates, and `locate` turns them into those of the
      // whole stage. The second scene sets its camera outside `stage.at` and needs no such step.
      stage.camera = { at: stage.locate([0.36, 1.42, 1.5]), to: stage.locate([-0.6, -2, 1.1]), lens: 20, shift: -0.1 }
    })
    stage.grade = { ...stage.grade, exposure: 1.35 }
  }),

  scene('pickup16-fourth-floor.jpg', (stage) => {
    corridor(stage, 4, { open: { 403: 16 } })
    stage.at(doorOf(403), () => stage.spot([0.95, 1.3, 1.9], [0.4, 0, 0.9], LAMPLIGHT, 900, { angle: 100, soft: 0.02 }))
    stage.camera = { at: [0.22, 0.9, 1.5], to: [-0.15, 14, 1.5], lens: 24, shift: -0.16 }
    stage.grade = { ...stage.grade, exposure: 1.5 }
  }),
]
