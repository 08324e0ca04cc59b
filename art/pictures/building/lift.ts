// The lift on day two, with 林晴 and without her.
import { linqingIn } from '../../cast/people.ts'
import { figure } from '../../kit/doll/figure.ts'
import { RIGHT } from '../../kit/doll/hand.ts'
import { glow } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { place } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { clothBag } from '../../props/belongings.ts'
import { corridor } from '../../sets/building/corridor.ts'
import { TUBE_LIGHT } from '../../sets/building/fittings.ts'
import { lift, liftCalled } from '../../sets/building/lift.ts'
import { HEAD, lightFace } from '../../sets/portraiture.ts'
import { LAMPLIGHT } from '../../sets/room408/room.ts'
import { ourArm } from '../../sets/room408/roommates.ts'

/**
 * Four pictures of the lift: one before its closed front and three inside the cabin. The inside
 * views share the camera and exposure set here, and each adds its own people, arm and lamps. The
 * call replaces the grade with a copy, so a scene that wants another exposure must set it
 * afterwards.
 */
function insideTheLift(stage: Stage) {
  stage.camera = { at: [0.22, -1.8, 1.5], to: [0.08, 0, 1.5], lens: 21, shift: -0.12 }
  stage.grade = { ...stage.grade, exposure: 1.4 }
}

export default [
  scene('pickup-day2-p2.jpg', (stage) => {
    corridor(stage, 4)
    stage.at(place([0, 0, 0], 180), () => {
      liftCalled(stage)
      // What the steel gives back of us.
      for (const [z, angle] of [
        [1.42, 11],
        [1.12, 15],
        [0.9, 15],
        [0.68, 14],
      ])
        stage.spot([0.1, -1.6, z], [0.06, 0, z], '#f4eadc', 13, { angle, soft: 0.1, blend: 1 })
      // Camera points do not follow the half turn by themselves, so `locate` carries them from the
      // lift's frame to the stage.
      stage.camera = { at: stage.locate([0.14, -2.3, 1.5]), to: stage.locate([0.14, 0, 1.5]), lens: 27, shift: -0.13 }
    })
    stage.grade = { ...stage.grade, exposure: 1.45 }
  }),

  scene('pickup-day2-p3.png', (stage) => {
    lift(stage, 0.1)
    insideTheLift(stage)
    stage.box([0, 0.4, 0], [1.4, 0.02, 2.4], glow('#8fb8d0', 0.5))
    stage.at(place([-0.04, -0.72, 0], 72), () =>
      figure(stage, {
        ...linqingIn('day'),
        face: { mouth: 'faint', gaze: [-0.9, 0], blush: 0.45 },
        turn: [-36, 1, -4],
      }),
    )
    // Uses the same y as the figure above and the head height of someone standing. If she is
    // moved, this point has to move with her.
    lightFace(stage, [-0.08, -0.72, HEAD.standing], { power: 5, rim: TUBE_LIGHT, rimPower: 2 })
  }),

  scene('pickup-day2-solo-elevator.png', (stage) => {
    lift(stage, 0, { ceiling: 'half dead' })
    insideTheLift(stage)
    ourArm(stage, [0.72, -1.1, 1.05], {
      wrist: [0.5, -0.72, 1.4],
      dir: [-0.25, 1, 0.7],
      palm: [-0.3, 0.3, -1],
      curl: [0.08, 0.7, 0.8, 0.85],
      thumb: 0.7,
      side: RIGHT,
    })
    stage.point([0.5, -0.95, 1.75], TUBE_LIGHT, 1.2, 0.1)
    // Has to stay below `insideTheLift`, which would otherwise put the exposure back to 1.4.
    stage.grade.exposure = 2.1
  }),

  scene('day2-visit-down.png', (stage) => {
    lift(stage, 0, { going: 'down', pressed: 2 })
    insideTheLift(stage)
    stage.at(place([-0.17, -0.7, 0], 150), () => {
      figure(stage, {
        ...linqingIn('evening'),
        turn: [4, 10, 0],
        left: { wrist: [-0.22, -0.12, 0.95], dir: [0, -1, -0.4], palm: [0.5, 0, -1], curl: 0.8 },
      })
      // Placed in her own frame, so the bag turns with her. It stands 0.31 below her left wrist
      // and at nearly the same x, which makes it hang from that hand.
      stage.at(place([-0.23, -0.18, 0.64], 20), () => clothBag(stage))
    })
    stage.spot([0.5, -1.5, 1.5], [0, -0.75, 0.9], LAMPLIGHT, 14, { angle: 45, blend: 1 })
  }),
]
