/*
 * Builds what belongs to a single doorway: the framed leaf, a plain room behind it when it stands
 * open, and the things left on the floor outside. The origin is the middle of the doorway on the
 * wall's face, with the corridor at -y and the room at +y, so a caller places the stage there
 * first and draws the wall itself separately. Parts of the leaf are drawn in a nested placement
 * that turns about the hinge. The arrangement on the floor follows from the room number alone, so
 * a room looks the same in each picture.
 */
import { bead, createClay } from '../../kit/clay.ts'
import { cloth, glow, paint, wood } from '../../kit/materials.ts'
import { seededRandom } from '../../kit/random.ts'
import { along, type Placement, place, pose, SIDES } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { sign } from '../signs.ts'
import {
  CEILING,
  CHROME,
  DARK_PLASTIC,
  DOOR_HEIGHT,
  doorFrame,
  floorAndCeiling,
  PETROL,
  PLASTER,
  TRIM,
  WALL_DEPTH,
} from './fittings.ts'

/**
 * Must equal the default `doorWidth` of `wall`, on which the corridor relies for its openings.
 */
export const DOOR_WIDTH = 0.9
export const DOOR_SPACING = 2.6
const ROOM_DEPTH = 4
const FELTS = ['#e09a8a', '#efe3cf', '#8ea6d8', '#e2c06c', '#c9a8d8', '#a9c9a0']

/** The leaf's own coordinates: x runs from the hinge to the edge. It opens into the room. */
export const leaf = (degrees: number): Placement => place([-DOOR_WIDTH / 2, WALL_DEPTH - 0.02, 0], degrees)

export function door(stage: Stage, plate: string, degreesOpen = 0) {
  doorFrame(stage, DOOR_WIDTH, TRIM)
  // Plate, lock and handles are drawn inside this placement so that they swing with the leaf.
  stage.at(leaf(degreesOpen), () => {
    stage.box([0.45, 0, 0.008], [0.88, 0.04, DOOR_HEIGHT - 0.02], PETROL, 0.008)
    stage.box([0.45, 0, 0.18], [0.56, 0.06, 0.66], PETROL, 0.012)
    stage.box([0.45, 0, 1.12], [0.56, 0.06, 0.74], PETROL, 0.012)
    stage.box([0.45, -0.034, 1.56], [0.26, 0.012, 0.14], TRIM, 0.005)
    // A box is placed by its base and a sign by its centre: 1.56 plus half of 0.14 gives 1.63.
    sign(stage, [0.45, -0.041, 1.63], [0.23, 0.115], plate)
    stage.box([0.81, 0, 0.88], [0.07, 0.08, 0.28], DARK_PLASTIC, 0.012)
    stage.rod([0.81, -0.08, 1], [0.81, 0.08, 1], 0.012, CHROME)
    for (const side of SIDES) stage.rod([0.825, side * 0.08, 1], [0.68, side * 0.08, 1], 0.011, CHROME)
  })
  // Drawn outside the leaf's placement, so the room stays put at any angle. A shut door hides it,
  // and it is left out.
  if (degreesOpen > 0) bareRoom(stage)
}

/** Somebody is at home behind a shut door. */
export function lightUnderDoor(stage: Stage) {
  stage.box([0, 0.05, 0.001], [DOOR_WIDTH - 0.04, 0.01, 0.022], glow('#ffa040', 3.5), 0)
  // The dialogue box covers the floor, so the light also shows along the door's edge.
  stage.box([DOOR_WIDTH / 2 - 0.016, 0.056, 0], [0.009, 0.004, DOOR_HEIGHT - 0.02], glow('#ffa040', 2.6), 0)
  // The light aims below the floor, so its axis meets the tiles about 15 cm in front of the wall.
  stage.area([0, 0.02, 0.05], [0, -1, -0.25], [DOOR_WIDTH - 0.1, 0.03], '#ff9f40', 1.8)
}

/** Enough of a room to hold a lamp behind an open door. */
function bareRoom(stage: Stage) {
  // The room starts at the back of the corridor's wall, which serves as its fourth side.
  const middle = WALL_DEPTH + ROOM_DEPTH / 2
  floorAndCeiling(stage, [0, middle], DOOR_SPACING, ROOM_DEPTH)
  for (const side of SIDES) stage.box([(side * DOOR_SPACING) / 2, middle, 0], [0.05, ROOM_DEPTH, CEILING], PLASTER, 0)
  stage.box([0, WALL_DEPTH + ROOM_DEPTH, 0], [DOOR_SPACING, 0.05, CEILING], PLASTER, 0)
}

/** Its toe points to +y. */
function slipper(stage: Stage, color: string) {
  // The hollow reaches down to z = -0.016, so the sole is added after the cut to keep the bottom
  // closed.
  const felt = createClay(0.005)
  felt.ball([0, 0.05, 0.014], [0.052, 0.075, 0.055])
  felt.cut.ball([0, -0.02, 0.02], [0.04, 0.07, 0.036], 0.004)
  felt.limb([0, -0.07, 0.012], [0, 0.06, 0.012], 0.042, 0.048, 0.004, { across: [0, 0, 1], by: 3 })
  stage.mesh(felt.mesh(), cloth(color))
}

function umbrella(stage: Stage, color: string) {
  stage.tube(
    [
      [0, 0, 0],
      [0, 0, 0.08],
      [0, 0, 0.55],
      [0, 0, 0.64],
    ],
    [0.005, 0.012, 0.045, 0.012],
    cloth(color),
    7,
  )
  // Half an ellipse that starts on the shaft at z = 0.76, peaks at 0.8 and comes down 7 cm to the
  // side.
  const crook = along(8, (share): [number, number, number] => [
    0.035 - 0.035 * Math.cos(share * Math.PI),
    0,
    0.76 + 0.04 * Math.sin(share * Math.PI),
  ])
  stage.tube([[0, 0, 0.6], ...crook], 0.009, wood('#8a6242'), 8)
}

function flask(stage: Stage, color: string) {
  stage.lathe(
    [0, 0, 0],
    [
      [0.062, 0],
      [0.065, 0.02],
      [0.065, 0.25],
      [0.036, 0.3],
      [0.034, 0.31],
    ],
    paint(color),
  )
  stage.mesh(bead([0, 0, 0.32], [0.036, 0.036, 0.03]), TRIM)
  // Both ends of the handle lie inside the body, so no gap shows.
  stage.tube(
    [
      [0.05, 0, 0.26],
      [0.11, 0, 0.24],
      [0.11, 0, 0.12],
      [0.06, 0, 0.08],
    ],
    0.008,
    paint(color),
    8,
  )
}

/** Slippers before every door, and by most a flask or an umbrella. The room's number decides which. */
export function belongings(stage: Stage, number: number) {
  // Each call takes the next value of the sequence, so adding or reordering one moves the slippers
  // that come after it.
  const random = seededRandom(number)
  // The steps used below are 0 and 2 for slippers, 1 for the umbrella, 3 and 4 for flasks. All
  // differ within six colours, so separate items at one door never match.
  const felt = (step: number) => FELTS[(number + step) % FELTS.length]
  for (const [pair, x] of [-0.3, 0.32].entries()) {
    stage.at(place([x, -0.2 - 0.08 * random(), 0], 40 * random() - 20), () => {
      for (const side of SIDES)
        stage.at(place([side * 0.06, 0.04 * random(), 0], -side * 7), () => slipper(stage, felt(2 * pair)))
    })
  }
  // Room 408 divides by three and gets an umbrella, 409 leaves one and gets two flasks, 407 leaves
  // two and gets neither.
  if (number % 3 === 0) stage.at(pose([0.72, -0.17, 0], 0, -10), () => umbrella(stage, felt(1)))
  if (number % 3 === 1)
    for (const step of [0, 1]) stage.at(place([-0.72 - 0.19 * step, -0.12, 0], -70), () => flask(stage, felt(3 + step)))
}
