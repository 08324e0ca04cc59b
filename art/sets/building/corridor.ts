// One floor of building B. It runs along +y from the lift to the frosted door of the water room, with five doors on
// the left and four on the right. One tube in three is alight.
import { glow, paint, wood } from '../../kit/materials.ts'
import { along, type Placement, place, SIDES, type Side } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { notice, sign } from '../signs.ts'
import { belongings, DOOR_SPACING, door } from './doorstep.ts'
import {
  CEILING,
  CHROME,
  COLD,
  DOOR_HEIGHT,
  doorFrame,
  floorAndCeiling,
  PETROL,
  PLASTER,
  TRIM,
  tubeLamp,
  WALL_DEPTH,
  wall,
} from './fittings.ts'
import { LIFT_DOOR_WIDTH, liftLanding } from './lift.ts'

/**
 * The clear space between the two wall faces; the walls' own thickness lies outside it.
 */
const WIDTH = 2
const LENGTH = 14.4
const ROOMS = [1, 2, 3, 4, 5, 6, 7, 8, 9]

/**
 * Odd rooms lie at -x, even ones at +x.
 */
const sideOf = (room: number): Side => (room % 2 ? -1 : 1)
/**
 * Doors on one side are `DOOR_SPACING` apart, and the other side is shifted by half of that: room
 * 1 is at 2.2, room 2 at 3.5, room 3 at 4.8.
 */
const distanceOf = (room: number) => 2.2 + ((room - 1) * DOOR_SPACING) / 2
/**
 * Local -y faces into the corridor on both sides. Local x therefore runs towards -y on the right
 * wall and towards +y on the left.
 */
const onWall = (side: Side, y: number): Placement => place([(side * WIDTH) / 2, y, 0], -side * 90)

/** The coordinates of a room's door: the corridor lies at -y, the room at +y. */
export const doorOf = (number: number) => onWall(sideOf(number % 100), distanceOf(number % 100))

/**
 * The glowing pane sits behind the rails and stiles, while a separate area light just in front of
 * the wall throws blue into the corridor.
 */
function waterRoomDoor(stage: Stage) {
  const width = 1
  wall(stage, -WIDTH / 2, WIDTH / 2, [0], width)
  doorFrame(stage, width, TRIM)
  stage.box([0, 0.08, 0], [width, 0.02, DOOR_HEIGHT], glow('#8fb8ee', 1.1), 0)
  stage.box([0, 0.06, 0], [width, 0.04, 0.22], PETROL)
  stage.box([0, 0.06, DOOR_HEIGHT - 0.12], [width, 0.04, 0.12], PETROL)
  for (const side of SIDES) stage.box([side * (width / 2 - 0.05), 0.06, 0], [0.1, 0.05, DOOR_HEIGHT], PETROL)
  stage.rod([0.28, 0.03, 0.85], [0.28, 0.03, 1.25], 0.025, PETROL)
  stage.area([0, -0.05, 1.25], [0, -3, 1], [0.8, 1.6], '#8fb2ff', 9)
}

function noticeBoard(stage: Stage) {
  stage.box([0, 0, 1.25], [0.95, 0.04, 0.66], wood('#a98561'), 0.012)
  stage.box([0, -0.01, 1.29], [0.87, 0.03, 0.58], paint('#8a7660'))
  for (const [x, z, paper] of [
    [-0.28, 1.62, '#f1ede0'],
    [0, 1.55, '#e6d39f'],
    [0.27, 1.63, '#f1ede0'],
  ] as const) {
    // The panel's face is at y = -0.025, so the papers hang 2 mm clear of it.
    notice(stage, [x, -0.027, z], 0.22, paper)
  }
}

function hoseBox(stage: Stage) {
  stage.box([0, -0.05, 1.15], [0.52, 0.12, 0.66], paint('#a85a4c'), 0.015)
  stage.box([0, -0.11, 1.22], [0.38, 0.012, 0.52], paint('#d9d8cc'))
  stage.rod([0.225, -0.12, 1.42], [0.225, -0.12, 1.54], 0.008, CHROME)
}

function overhead(stage: Stage) {
  // Nine tubes, 1.55 apart. Numbers 0, 3 and 6 get power, at y = 1.2, 5.85 and 10.5.
  for (const [tube, y] of along(8, (share) => 1.2 + share * 12.4).entries()) {
    tubeLamp(stage, [0, y], tube % 3 === 0 ? 15 : 0)
    if (tube % 2) stage.box([0, y + 0.78, CEILING - 0.13], [WIDTH, 0.2, 0.13], PLASTER, 0.015)
  }
  for (const [x, radius] of [
    [-0.86, 0.035],
    [-0.75, 0.02],
  ]) {
    // The beams end at 2.57 and the thicker pipe's top is at 2.545, so the pipes pass beneath
    // them.
    stage.rod([x, 0, CEILING - 0.19], [x, LENGTH, CEILING - 0.19], radius, paint('#9aa8a6'))
  }
  stage.box([0.55, 8.1, 2.28], [0.48, 0.06, 0.18], TRIM, 0.01)
  for (const x of [0.4, 0.7]) stage.rod([x, 8.1, 2.4], [x, 8.1, CEILING], 0.006, CHROME)
  // Seen from behind, left and right change places, so the arrows differ in order to point to the
  // same wall, at -x.
  for (const turn of [0, 180]) {
    stage.at(place([0.55, 8.1, 2.37], turn), () =>
      sign(stage, [0, -0.032, 0], [0.44, 0.14], turn ? '→' : '←', { paper: '#1c9a66', ink: '#eafff2', emit: 1.4 }),
    )
  }
}

interface Floor {
  /** The doors that stand open, by room number, in degrees. */
  open?: Record<number, number>
  /** What a room's plate says. */
  plate?: (number: number) => string
}

export function corridor(stage: Stage, floor: number, { open = {}, plate = String }: Floor = {}) {
  floorAndCeiling(stage, [0, LENGTH / 2], WIDTH + 2 * WALL_DEPTH, LENGTH + 2 * WALL_DEPTH)
  for (const side of SIDES) {
    // `wall` wants positions along its own x, measured from the corridor's middle; `side` flips
    // the sign because the right wall's x runs backwards. Room 2 at 3.5 becomes 3.7.
    const doors = ROOMS.filter((room) => sideOf(room) === side).map((room) => side * (LENGTH / 2 - distanceOf(room)))
    stage.at(onWall(side, LENGTH / 2), () => wall(stage, -LENGTH / 2, LENGTH / 2, doors))
  }
  // Full numbers such as 408 are the keys of `open`; a room without an entry gets a shut door.
  for (const number of ROOMS.map((room) => 100 * floor + room)) {
    stage.at(doorOf(number), () => {
      door(stage, plate(number), open[number])
      belongings(stage, number)
    })
  }
  // Half a turn makes this wall face +y, into the corridor. The one at the far end needs none.
  stage.at(place([0, 0, 0], 180), () => {
    wall(stage, -WIDTH / 2, WIDTH / 2, [0], LIFT_DOOR_WIDTH)
    liftLanding(stage)
  })
  stage.at(place([0, LENGTH, 0]), () => waterRoomDoor(stage))
  // Both fixtures hang halfway between two doors of their wall: 3.5 and 6.1 here, 7.4 and 10 for
  // the hose box.
  stage.at(onWall(1, 4.8), () => noticeBoard(stage))
  stage.at(onWall(-1, 8.7), () => hoseBox(stage))
  overhead(stage)
  stage.grade = COLD
}
