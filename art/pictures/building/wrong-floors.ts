// Day two: the buttons are scrambled, and so are the doors. The puzzle is read from these pictures.
import { RIGHT } from '../../kit/doll/hand.ts'
import { scene } from '../../kit/picture.ts'
import { type Placement, place } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { corridor, doorOf } from '../../sets/building/corridor.ts'
import { lightUnderDoor } from '../../sets/building/doorstep.ts'
import { COLD, TUBE_LIGHT } from '../../sets/building/fittings.ts'
import { lift, PANEL_X } from '../../sets/building/lift.ts'
import { lobby } from '../../sets/building/lobby.ts'
import { mirrored } from '../../sets/room408/beds.ts'
import { wrongRoom } from '../../sets/room408/room.ts'
import { ourArm } from '../../sets/room408/roommates.ts'
import { chair } from '../../sets/room408/things.ts'

/** One camera for every door that we stand before. Our room's place in the corridor serves for all of them. */
function beforeDoor(stage: Stage, plate: string, dress: () => void = () => {}) {
  corridor(stage, 4, { plate: (number) => (number === 408 ? plate : '') })
  stage.at(doorOf(408), () => {
    dress()
    stage.area([-0.3, -1.1, 2.5], [0, 0, 1.4], [0.9, 0.2], TUBE_LIGHT, 9)
    stage.camera = { at: stage.locate([0.1, -1.4, 1.5]), to: stage.locate([0.1, 0, 1.3]), lens: 23, shift: -0.14 }
  })
  stage.grade = { ...stage.grade, exposure: 1.3 }
}

function handOnTheHandle(stage: Stage) {
  ourArm(stage, [0.78, -0.42, 1], {
    wrist: [0.335, -0.06, 1.028],
    dir: [-0.5, 1, 0.05],
    palm: [0, 0, -1],
    curl: 0.6,
    thumb: 0.4,
    side: RIGHT,
  })
}

export default [
  scene('day2-elevator-panel.png', (stage) => {
    lift(stage, 0, { numbers: '1758392' })
    stage.area([0.3, -0.7, 2.1], [PANEL_X, 0, 1.3], [0.5, 0.5], TUBE_LIGHT, 5)
    stage.camera = { at: [PANEL_X, -1.2, 1.32], to: [PANEL_X, 0, 1.32], lens: 30, shift: -0.15 }
    stage.grade = { ...stage.grade, exposure: 1.3 }
  }),

  scene('day2-elevator-corridor.png', (stage) => {
    // Seen along a true corridor the far doors hide in their frames. So it is built like a stage set: short, with thin
    // walls that close in towards the end, and drawn out behind the first door to make room for the camera.
    const forced: Placement = ([x, y, z]) => {
      const depth = y < 0.5 ? y * 7 - 3.275 : y * 0.45
      const thin = Math.sign(x) * Math.min(Math.abs(x), 0.97 + (Math.abs(x) - 0.97) * 0.12)
      return [thin * (1.7 - 0.19 * depth), depth, z * (1.1 - 0.05 * depth)]
    }
    stage.at(forced, () => corridor(stage, 5, { plate: () => '' }))
    for (const y of [0.3, 2, 3.7]) stage.point([0, y, 1.5], TUBE_LIGHT, 9, 0.3)
    stage.camera = { at: [0, -2.2, 1.5], to: [0, 14, 1.5], lens: 15.5, shift: -0.03 }
    stage.grade = { ...stage.grade, exposure: 1.2, saturation: 0.9 }
  }),

  scene('day2-elevator-lobby.png', (stage) => {
    lobby(stage)
    stage.camera = { at: [0, -0.6, 1.5], to: [0.45, 4, 1.5], lens: 25, shift: -0.17 }
    stage.grade = { ...stage.grade, exposure: 1.4 }
  }),

  scene('day2-wrong-room-door.jpg', (stage) => {
    beforeDoor(stage, '', () => handOnTheHandle(stage))
    const here = doorOf(408)
    stage.camera = { at: here([0.08, -0.62, 1.32]), to: here([0.29, 0, 1.03]), lens: 30, fstop: 3.5, shift: -0.13 }
  }),

  scene('day2-door-237.png', (stage) =>
    beforeDoor(stage, '804', () => {
      lightUnderDoor(stage)
      handOnTheHandle(stage)
    }),
  ),

  scene('day2-visit-408.png', (stage) => beforeDoor(stage, '408', () => lightUnderDoor(stage))),

  scene('day2-visit-318.png', (stage) => beforeDoor(stage, '316')),

  scene('day2-wrong-dorm.png', (stage) => {
    stage.at(mirrored(-1, 1), () => wrongRoom(stage))
    for (const [x, y] of [
      [-0.46, -0.9],
      [0.46, -0.9],
      [-0.36, 0.6],
      [0.36, 0.6],
    ])
      stage.at(place([x, y, 0], -x * 22), () => chair(stage))
    stage.area([0, -1.6, 2.85], [0, -0.8, 0], [1, 1], TUBE_LIGHT, 16)
    stage.camera = { at: [0.04, -3.5, 1.5], to: [0, 0.6, 1.5], lens: 21, shift: -0.2 }
    stage.grade = { ...COLD, exposure: 0.75, saturation: 0.25, tint: 0.5, contrast: 1.1, vignette: 0.55 }
  }),
]
