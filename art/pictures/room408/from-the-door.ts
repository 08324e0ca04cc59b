// Room 408 from its door, nobody in sight: before bed, and on coming back in the afternoon.
import { scene } from '../../kit/picture.ts'
import { place } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { onDesk } from '../../sets/room408/plan.ts'
import { LAMPLIGHT, room408 } from '../../sets/room408/room.ts'
import { chair, kettle } from '../../sets/room408/things.ts'

/**
 * Sets two chairs, the kettle and the camera the same way for both pictures, so that night and day
 * show one view of one room. Each scene builds room 408 first, calls this, and then adds its own
 * light and grade.
 */
function asLeft(stage: Stage) {
  stage.at(place([0.42, 0.62, 0], -35), () => chair(stage))
  stage.at(place([0.8, -0.55, 0], 96), () => chair(stage))
  stage.at(place(onDesk(1.1, 0.22), 20), () => kettle(stage))
  stage.camera = { at: [-0.12, -3.5, 1.5], to: [0.13, 0.6, 1.5], lens: 21, shift: -0.16 }
}

export default [
  scene('day-zero-bedroom.jpg', (stage) => {
    room408(stage, 'night', { lampAt: onDesk(1.12, 0.85) })
    asLeft(stage)
    stage.spot([0.85, 0.8, 1.3], [0.2, 0.3, 0], LAMPLIGHT, 30, { angle: 110, soft: 0.08, blend: 1 })
    // Changes the exposure alone and leaves the rest of the grade as it stands, so it belongs
    // after the calls that set up the room.
    stage.grade.exposure = 1.6
  }),

  scene('day2-return-dorm.png', (stage) => {
    room408(stage, 'day', { lampAt: onDesk(1.12, 0.85) })
    asLeft(stage)
    stage.spot([-0.6, -1.2, 2.5], [0.74, -0.65, 1.55], '#ffc060', 130, { angle: 30, blend: 0.3 })
    stage.grade = { ...stage.grade, exposure: 1.1, contrast: 1.06, vignette: 0.22 }
  }),
]
