// The last room of the seventh floor. Its glass door, at y = 0, leads out to the parcels; beyond it lies only white haze.
import { bead } from '../../kit/clay.ts'
import { cloth, type Material, paint } from '../../kit/materials.ts'
import { along, place, SIDES } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { notice, poster } from '../signs.ts'
import { CHROME, COLD, DOOR_HEIGHT, doorFrame, floorAndCeiling, ORANGE, PETROL, tubeLamp, wall } from './fittings.ts'
import { LIFT_DOOR_WIDTH, liftLanding } from './lift.ts'
import { parcel, parcelMark } from './roof.ts'

const WIDTH = 3
const DEPTH = 4
const DOORWAY = 1.3
/**
 * The grips reach 0.3 above and below this height, and the row of dots on the glass lies level
 * with it.
 */
export const HANDLE_HEIGHT = 1.2

const HAZE = `<linearGradient id="haze" x2="0" y2="1"><stop stop-color="#9db8cc"/><stop offset=".45" stop-color="#fff"/><stop offset=".66" stop-color="#e4ecec"/><stop offset="1" stop-color="#5f7882"/></linearGradient>
  <rect width="100%" height="100%" fill="url(#haze)"/>`
const GLINTS = `<rect width="100%" height="100%" fill="#5f9aa4" opacity=".2"/>
  <path d="M0 110 100 20v34L0 144zM0 156 100 66v9L0 165z" fill="#fff" opacity=".3"/>`

const FRAME: Material = { ...PETROL, color: '#41666e', rough: 0.4 }
const HANDLE: Material = { ...CHROME, color: '#8a979b' }

/**
 * Two leaves that meet at x = 0, each mirrored by `side`; their upright bars leave a 4 mm slit
 * between them.
 */
function glassDoor(stage: Stage) {
  const leaf = DOORWAY / 2
  for (const side of SIDES) {
    const middle = (side * leaf) / 2
    const grip = side * 0.11
    stage.box([side * 0.022, 0.05, 0.01], [0.04, 0.045, DOOR_HEIGHT], FRAME)
    stage.box([middle, 0.05, 0.01], [leaf - 0.01, 0.04, 0.16], FRAME)
    poster(stage, [middle, 0.05, DOOR_HEIGHT / 2], [leaf, DOOR_HEIGHT], GLINTS, 0.55)
    // The mark lies 4 mm before the pane, on the side of the hall.
    poster(stage, [side * 0.36, 0.046, 1.66], [0.2, 0.2], parcelMark(ORANGE), 0.7)
    stage.rod([grip, -0.04, HANDLE_HEIGHT - 0.3], [grip, -0.04, HANDLE_HEIGHT + 0.3], 0.027, HANDLE)
    // Each grip is held by two brackets that run back to a round plate at the glass.
    for (const z of [HANDLE_HEIGHT - 0.22, HANDLE_HEIGHT + 0.22]) {
      stage.rod([grip, -0.04, z], [grip, 0.04, z], 0.014, CHROME)
      stage.mesh(bead([grip, 0.042, z], [0.036, 0.01, 0.036]), CHROME)
    }
    // Six dots on each leaf, from 0.22 to 0.59 off the middle.
    for (const x of along(5, (share) => side * (0.22 + 0.37 * share))) {
      stage.mesh(bead([x, 0.046, HANDLE_HEIGHT], [0.017, 0.004, 0.017]), paint('#8fb0b4'))
    }
  }
  // The haze is larger than the 1.3 by 2.05 doorway, so its side and top edges stay out of sight
  // even when seen at a slant.
  poster(stage, [0, 0.23, 1.1], [2, 2.4], HAZE, 1.2)
  stage.area([0, -0.15, 1.15], [0, -3, 0.7], [1.2, 1.8], '#e9f3ff', 13)
}

export function parcelHall(stage: Stage) {
  // The floor runs from y = -4.35 to 0.35, past the door and under the haze, which hangs at 0.3.
  floorAndCeiling(stage, [0, -DEPTH / 2], WIDTH + 0.2, DEPTH + 0.7)
  wall(stage, -WIDTH / 2, WIDTH / 2, [0], DOORWAY)
  doorFrame(stage, DOORWAY, FRAME)
  stage.at(place([0, 0.07, 0]), () => glassDoor(stage))
  for (const side of SIDES) {
    stage.at(place([(side * WIDTH) / 2, -DEPTH / 2, 0], -side * 90), () => wall(stage, -DEPTH / 2, DEPTH / 2))
  }
  // The lift's wall is turned to face the glass door, and its doors are shut by default.
  stage.at(place([0, -DEPTH, 0], 180), () => {
    wall(stage, -WIDTH / 2, WIDTH / 2, [0], LIFT_DOOR_WIDTH)
    liftLanding(stage)
  })
  notice(stage, [0.98, -0.002, 1.5], 0.28)
  stage.box([0, -0.38, 0], [1.05, 0.55, 0.012], cloth('#8a6a56'))
  stage.at(place([-0.85, -0.25, 0], 12), () => parcel(stage, [0.42, 0.32, 0.3]))
  // The first parcel is 0.3 high, so the second starts 2 mm above it; the opposite turn keeps the
  // pile from looking aligned.
  stage.at(place([-0.82, -0.24, 0.302], -14), () => parcel(stage, [0.3, 0.22, 0.18]))
  // Only the tube nearest the glass door has power.
  for (const [tube, y] of [-0.9, -2, -3.1].entries()) tubeLamp(stage, [0, y], tube === 0 ? 12 : 0)
  // A copy, because `COLD` is shared with the corridor and the lift and must not take on this
  // glow.
  stage.grade = { ...COLD, glow: 0.14 }
}
