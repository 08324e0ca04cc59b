// A taxi from its back seat. It drives along +y, and the passenger's eyes are at the origin, 1.2 above the road.
import { DYE } from '../../cast/colors.ts'
import type { Person } from '../../cast/people.ts'
import { model } from '../../kit/clay.ts'
import { figure } from '../../kit/doll/figure.ts'
import { type Arm, sitting } from '../../kit/doll/skeleton.ts'
import { cloth, type Material } from '../../kit/materials.ts'
import { along, place, SIDES, type Side, TURN, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { CHROME, DARK_PLASTIC } from '../building/fittings.ts'

/**
 * The inside of a car is built around a viewer at the origin, from materials the caller chooses.
 * taxi sets down the floor, roof, dashboard, sides and lights, and calls frontSeat once for either
 * side. With a driver given, it goes on to add the steering wheel and a seated figure behind it;
 * without one it stops there. Seats, wheel and driver share SEAT_X, and the driver is on the
 * negative side.
 */
export interface Cab {
  seats: Material
  /** Half the width of a front seat. */
  seatWidth: number
  dashboard: Material
  driver?: Person
}

const SEAT_X = 0.33

function frontSeat(stage: Stage, { seats, seatWidth }: Cab) {
  model(stage, 0.008, seats, (clay) => {
    clay.slab([0, 0, 0.55], [seatWidth, 0.07, 0.36], 0.065)
    clay.slab([0, 0.01, 1.015], [seatWidth * 0.48, 0.05, 0.07], 0.045, 0.002)
    // The grooves run at y -0.074, just beyond the slab's half depth of 0.07, so they score the
    // face turned to the passenger. They scale with seatWidth and draw closer towards the top.
    for (const side of SIDES)
      clay.cut.limb(
        [side * seatWidth * 0.62, -0.074, 0.2],
        [side * seatWidth * 0.55, -0.074, 0.88],
        0.009,
        0.009,
        0.006,
      )
    clay.cut.limb([-seatWidth * 0.6, -0.074, 0.62], [seatWidth * 0.6, -0.074, 0.62], 0.009, 0.009, 0.006)
  })
  // The backrest ends at 0.91 and the headrest begins at 0.945, so these rods bridge the gap and
  // sink into both.
  for (const side of SIDES) stage.rod([side * 0.045, 0.01, 0.88], [side * 0.045, 0.01, 0.98], 0.007, CHROME)
}

export function taxi(stage: Stage, cab: Cab) {
  const lining = cloth('#8a8078')
  stage.box([0, 0.6, 0.15], [1.6, 3, 0.05], DARK_PLASTIC, 0)
  stage.box([0, 0.35, 1.68], [1.6, 1.9, 0.08], lining, 0.03)
  stage.box([0, 1.85, 0.1], [1.56, 0.55, 0.87], cab.dashboard, 0.09)
  stage.box([0, 1.15, 0.2], [0.2, 0.9, 0.38], cab.dashboard, 0.05)
  stage.box([0.12, 1.28, 1.61], [0.2, 0.025, 0.055], DARK_PLASTIC, 0.02)
  stage.rod([0.12, 1.29, 1.64], [0.12, 1.25, 1.7], 0.01, DARK_PLASTIC)
  for (const side of SIDES) {
    stage.rod([side * 0.74, 2, 0.9], [side * 0.62, 1.27, 1.7], 0.05, lining)
    stage.box([side * 0.8, 0.6, 0.15], [0.08, 3, 0.8], cab.dashboard, 0.03)
    stage.at(place([side * SEAT_X, 0.9, 0]), () => frontSeat(stage, cab))
    stage.box([side * 0.17, 1.572, 0.82], [0.1, 0.01, 0.045], DARK_PLASTIC, 0.004)
  }
  stage.area([0, -0.1, 1.55], [0, 1, 0.8], [0.9, 0.4], '#e4d8e0', 10)
  stage.point([0, 0.6, 1.2], '#ffd0a0', 2.5, 0.2)
  // Whatever an empty cab needs as well has to be built above this return.
  if (!cab.driver) return

  // The ring leans away at the top: y 1.55 at z 1.03, against y 1.45 at z 0.73. Its slanted
  // radius, about 0.158, nearly matches the 0.16 across, so it still looks round.
  const wheel = along(
    32,
    (share): V3 => [
      -SEAT_X + 0.16 * Math.cos(share * TURN),
      1.5 + 0.05 * Math.sin(share * TURN),
      0.88 + 0.15 * Math.sin(share * TURN),
    ],
  )
  stage.tube(wheel, 0.016, DARK_PLASTIC)
  // After the half turn below, the wrists come out at y 1.08 + 0.37 = 1.45 and z 0.9, at the sides
  // of the wheel. Move the wheel and these numbers must follow.
  const steering = (side: Side): Arm => ({
    wrist: [side * 0.16, -0.37, 0.9],
    dir: [0, -1, 0.5],
    palm: [-side, 0, -0.4],
    curl: 0.7,
  })
  const { driver } = cab
  // Later fields win: the black trousers replace the driver's own, and the steering arms come
  // after the sitting posture so that it cannot override them.
  stage.at(place([-SEAT_X + 0.04, 1.08, 0], 180), () =>
    figure(stage, {
      ...driver,
      bottom: cloth(DYE.black),
      ...sitting(0.52),
      turn: [-24, 0, 0],
      left: steering(-1),
      right: steering(1),
    }),
  )
}
