// The way to the parcels: up in the lift, through the glass door, to the counter and the lockers.
import { photo, scene } from '../../kit/picture.ts'
import { add, type V3 } from '../../kit/space.ts'
import { lift } from '../../sets/building/lift.ts'
import { HANDLE_HEIGHT, parcelHall } from '../../sets/building/parcel-hall.ts'
import { roof, SMALL_PRINT } from '../../sets/building/roof.ts'

/** The game lays its buttons over the handle and the small print, so both must stand this far down the picture. */
const HANDLE_FROM_TOP = 0.465
const PRINT_FROM_TOP = 983 / 1672

/** A level camera at `eye` that shows `subject`, straight ahead of it, at a given share of the picture's height. */
function squareOn(eye: V3, subject: V3, lens: number, fromTop: number) {
  const belowEye = ((eye[2] - subject[2]) / (subject[1] - eye[1])) * (lens / 36)
  return { at: eye, to: add(eye, [0, 1, 0]), lens, shift: fromTop - 0.5 - belowEye }
}

export default [
  scene('pickup16-elevator.png', (stage) => {
    lift(stage)
    stage.camera = { at: [0.05, -1.78, 1.5], to: [0.05, 0, 1.5], lens: 19, shift: -0.07 }
  }),

  scene('pickup16-handle.png', (stage) => {
    parcelHall(stage)
    stage.camera = squareOn([0, -2.05, 1.5], [0, 0, HANDLE_HEIGHT], 24, HANDLE_FROM_TOP)
  }),

  scene(
    'pickup16-screen.png',
    (stage) => {
      roof(stage, 'day')
      stage.camera = squareOn([SMALL_PRINT[0], -1.2, 1.5], SMALL_PRINT, 30, PRINT_FROM_TOP)
    },
    { width: 941, height: 1672, samples: 24 },
  ),

  scene('pickup16-cabinet.jpg', (stage) => {
    roof(stage, 'day', [2, 3])
    stage.camera = { at: [0.6, -3.9, 1.5], to: [-0.2, 0, 1.3], lens: 42, shift: -0.15, fstop: 8 }
  }),

  photo('drone-rooftop-v2.png', (stage) => {
    roof(stage, 'night')
    stage.spot([1.1, -3.5, 1.62], [0.2, -0.6, 0.8], '#fff4e6', 420, { angle: 75, soft: 0.01, blend: 1 })
    stage.camera = { at: [0.95, -3.5, 1.5], to: [0.4, 0, 0.95], lens: 36, roll: 3 }
  }),
]
