// The hall on the ground floor, as it lies before the lift's open doors: the warden's desk, the pigeonholes, the way out.
import { glow, paint, wood } from '../../kit/materials.ts'
import { add, along, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { LAMPLIGHT } from '../room408/room.ts'
import { BULB, chair, lamp, mug, openBook } from '../room408/things.ts'
import { notice } from '../signs.ts'
import { CHROME, DOOR_HEIGHT, doorFrame, floorAndCeiling, PETROL, TRIM, tubeLamp, wall } from './fittings.ts'
import { LIFT_DOOR_WIDTH, lift, liftLanding, SHAFT } from './lift.ts'

const WIDTH = 5
const DEPTH = 5.5
/**
 * Shared by the hole in the wall and the door set into it, so that they stay in line.
 */
const WAY_OUT = { x: -1.1, width: 1.5 }

/** Her lamp is on and her chair pushed back. */
function wardensDesk(stage: Stage) {
  // The height is that of the desk's top, 0.72 + 0.04; the book and the mug stand on the same
  // level.
  const lampAt: V3 = [0.4, 0.05, 0.76]
  stage.box([0, 0, 0.72], [1.3, 0.62, 0.04], wood(), 0.012)
  stage.box([0, -0.27, 0.15], [1.2, 0.03, 0.57], wood('#a98561'))
  for (const side of SIDES) stage.box([side * 0.6, 0, 0], [0.04, 0.58, 0.72], wood('#a98561'))
  stage.at(place(lampAt), () => lamp(stage, 1.5))
  // The lamp's light is a source of its own, raised by `BULB` above the foot, and must move with
  // `lampAt`.
  stage.point(add(lampAt, [0, 0, BULB]), LAMPLIGHT, 14)
  stage.at(place([-0.05, 0, 0.76], 8), () => openBook(stage))
  stage.at(place([-0.4, -0.1, 0.76]), () => mug(stage, '#efe3cf'))
  stage.at(place([-0.35, 0.95, 0], -32), () => chair(stage))
}

/**
 * Six columns by four rows. The pitch of 0.272 by 0.2 leaves about 2 cm between flaps of 0.25 by
 * 0.18.
 */
function pigeonholes(stage: Stage) {
  stage.box([0, -0.06, 1.15], [1.7, 0.14, 0.86], PETROL, 0.012)
  for (const x of along(5, (share) => 1.36 * share - 0.68)) {
    for (const z of along(3, (share) => 1.19 + 0.6 * share)) {
      stage.box([x, -0.135, z], [0.25, 0.012, 0.18], paint('#7f9b98'))
      stage.box([x, -0.142, z + 0.12], [0.14, 0.004, 0.02], TRIM, 0)
    }
  }
}

/** The glass is frosted: nothing of the campus shows. */
function wayOut(stage: Stage) {
  doorFrame(stage, WAY_OUT.width, PETROL)
  stage.box([0, 0.08, 0], [WAY_OUT.width, 0.02, DOOR_HEIGHT], glow('#a9c6ea', 0.9), 0)
  stage.box([0, 0.05, 0], [0.1, 0.05, DOOR_HEIGHT], PETROL)
  stage.box([0, 0.05, 0], [WAY_OUT.width, 0.04, 0.25], PETROL)
  for (const side of SIDES) stage.rod([side * 0.1, 0.02, 0.9], [side * 0.1, 0.02, 1.3], 0.015, CHROME)
  // Stands in front of the pane and aims 3 m into the hall, since local -y points inwards here.
  stage.area([0, -0.1, 1.2], [0, -3, 0.8], [1.4, 1.6], '#9fbcff', 16)
}

/** The origin lies in the lift's doorway, the hall at +y and the cabin at -y. */
export function lobby(stage: Stage) {
  // The cabin's own origin is its front wall, so it moves back by the shaft's depth. The gap
  // equals the full door width, here and on the landing below, so both pairs stand open. This call
  // also sets `stage.grade`, which the hall does not set again.
  stage.at(place([0, -SHAFT - 0.02, 0]), () => lift(stage, LIFT_DOOR_WIDTH))
  floorAndCeiling(stage, [0, DEPTH / 2], WIDTH + 0.2, DEPTH + 0.2)
  stage.at(place([0, 0, 0], 180), () => {
    // The width has to be passed, because the default of `wall` is for room doors and 10 cm wider.
    wall(stage, -WIDTH / 2, WIDTH / 2, [0], LIFT_DOOR_WIDTH)
    liftLanding(stage, LIFT_DOOR_WIDTH)
    notice(stage, [-0.9, -0.002, 1.55], 0.3)
  })
  for (const side of SIDES) {
    stage.at(place([(side * WIDTH) / 2, DEPTH / 2, 0], -side * 90), () => wall(stage, -DEPTH / 2, DEPTH / 2))
  }
  // This wall is not turned, so `WAY_OUT.x` means the same in its coordinates as in the hall's.
  stage.at(place([0, DEPTH, 0]), () => wall(stage, -WIDTH / 2, WIDTH / 2, [WAY_OUT.x], WAY_OUT.width))
  stage.at(place([WAY_OUT.x, DEPTH, 0]), () => wayOut(stage))
  // The case spans x = 0.25 to 1.95 and so clears the doorway, which ends at -0.35.
  stage.at(place([1.1, DEPTH, 0]), () => pigeonholes(stage))
  stage.at(place([0.7, 3.8, 0]), () => wardensDesk(stage))
  // Only the tube nearest the lift is alight.
  for (const [tube, y] of [1.2, 2.8, 4.4].entries()) tubeLamp(stage, [0, y], tube === 0 ? 22 : 0)
}
