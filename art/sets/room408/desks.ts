// The desks under the beds: ours and 林晴's lived in, the two opposite bare.
import { cloth, metal, paint, wood } from '../../kit/materials.ts'
import { along, place, pose, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { LILAC, mirrored } from './beds.ts'
import { hanging } from './fabric.ts'
import { BED_FRONT, BED_UNDERSIDE, DESK_FRONT, DESK_LENGTH, DESK_TOP, onDesk, SIDE_WALL } from './plan.ts'
import { books, chair, fairyLights, mug, penJar, pottedPlant } from './things.ts'

const DEPTH = SIDE_WALL - DESK_FRONT
const MIDDLE = (DESK_FRONT + SIDE_WALL) / 2
/**
 * The height is that of the board's upper face, so books and pots can be placed at SHELF[2]
 * directly.
 */
const SHELF: V3 = [SIDE_WALL - 0.1, DESK_LENGTH / 2, 1.2]
const TOP = { ...wood('#a9845f'), vary: 0.45, stretch: [14, 0.7, 14] as V3, rough: 0.45 }

const BODY = wood('#b0855c')
const FRONT = wood('#cfa678')

/** How far from the seam the drawer above the knees lies. */
export const DRAWER = 0.5

/**
 * Pulling moves front, tray and knob together towards the aisle. Shut, the front is at x = 0.87;
 * pulled by 0.2 it is at 0.67 and the tray's back edge at 1.065. The front ends at 0.711, just
 * under the desk top's lower face at 0.715.
 */
function drawer(stage: Stage, pulled: number) {
  const front = DESK_FRONT + 0.02 - pulled
  const floor = DESK_TOP - 0.125
  stage.box([front, DRAWER, floor - 0.004], [0.016, 0.44, 0.09], FRONT)
  stage.box([front + 0.2, DRAWER, floor], [0.39, 0.4, 0.008], paint('#8d9c98'), 0)
  for (const side of SIDES)
    stage.box([front + 0.2, DRAWER + side * 0.205, floor - 0.002], [0.39, 0.012, 0.08], FRONT, 0.003)
  stage.rod([front - 0.026, DRAWER, floor + 0.04], [front, DRAWER, floor + 0.04], 0.011, metal('#b9a37a'))
}

/**
 * Draws one desk in the far right place, from the seam at y = 0 to DESK_LENGTH. The drawer above
 * the knees fits between the thin side panel at the seam and the cabinet, which begins at y =
 * 0.99.
 */
function desk(stage: Stage, pulled: number) {
  // The 2 mm taken off the length leave a fine line between neighbouring desks at the seam.
  stage.box([MIDDLE, DESK_LENGTH / 2, DESK_TOP - 0.035], [DEPTH, DESK_LENGTH - 0.002, 0.035], TOP, 0.005)
  stage.box([MIDDLE + 0.02, DESK_LENGTH - 0.21, 0], [DEPTH - 0.05, 0.4, DESK_TOP - 0.036], BODY)
  stage.box([MIDDLE + 0.12, 0.016, 0], [DEPTH - 0.26, 0.028, DESK_TOP - 0.036], BODY)
  // Fronts 0.2 high at steps of 0.22 leave gaps of 2 cm.
  for (const z of [0.05, 0.27, 0.49]) {
    stage.box([DESK_FRONT + 0.04, DESK_LENGTH - 0.21, z], [0.016, 0.37, 0.2], FRONT)
    stage.rod(
      [DESK_FRONT + 0.01, DESK_LENGTH - 0.21, z + 0.1],
      [DESK_FRONT + 0.04, DESK_LENGTH - 0.21, z + 0.1],
      0.011,
      metal('#b9a37a'),
    )
  }
  drawer(stage, pulled)
  stage.box([SHELF[0], SHELF[1], SHELF[2] - 0.022], [0.2, DESK_LENGTH - 0.04, 0.022], FRONT)
}

/**
 * Pins notes to the right wall, 12.5 cm apart from y = `from`. Sines of the index make them uneven
 * yet the same in each picture: the first hangs at 0.98 with a tilt of 7 degrees, the second at
 * about 1.01 with a tilt of about -3.
 */
function pinnedNotes(stage: Stage, from: number, colors: string[]) {
  colors.forEach((color, index) => {
    const at: V3 = [SIDE_WALL - 0.003, from + index * 0.125, 0.98 + 0.045 * Math.sin(index * 2.3)]
    stage.at(pose(at, 90, 0, 7 * Math.cos(index * 2)), () => stage.box([0, 0, 0], [0.08, 0.002, 0.09], paint(color), 0))
  })
}

/**
 * These are placed in room coordinates, not through `mirrored`, so their y is negative on our side
 * of the seam and `mugAt` must be given that way too.
 */
function ourThings(stage: Stage, mugAt: V3) {
  stage.at(place([SHELF[0], -1.3, SHELF[2]]), () => books(stage, 0.75, 3))
  stage.at(place(onDesk(1.54, -0.69)), () => penJar(stage))
  stage.at(place(mugAt, -70), () => mug(stage, '#4f8a94'))
  pinnedNotes(stage, -0.85, ['#e9d68f', '#f1ebdf', '#a9c9d6'])
}

function linqingsThings(stage: Stage, lit: number) {
  stage.at(place([SHELF[0], 0.42, SHELF[2]]), () => books(stage, 0.85, 8))
  stage.at(place([SHELF[0], 0.22, SHELF[2]]), () => pottedPlant(stage))
  stage.at(place(onDesk(1.53, 0.95)), () => books(stage, 0.3, 5))
  pinnedNotes(stage, 0.2, ['#f1ebdf', '#e3b9b9', '#e9d68f', '#f1ebdf', '#c9bbdc'])

  // The cloth hangs 8 cm beyond the ladder post. It starts at x = 0.28, half a metre out into the
  // aisle, and runs to the wall.
  const clothAt = DESK_LENGTH + 0.11
  const reach = 0.28
  const width = SIDE_WALL - reach
  stage.rod([reach - 0.03, clothAt, BED_UNDERSIDE], [SIDE_WALL, clothAt, BED_UNDERSIDE], 0.012, FRONT)
  // The balcony shines through it a little, which keeps it lilac even beside the lamp.
  const thin = { ...cloth(LILAC), emit: 0.06, emitColor: '#8f86e8' }
  stage.at(place([reach + width / 2, clothAt, 0.02]), () =>
    stage.sheet(hanging(width, BED_UNDERSIDE - 0.02, 10), thin, 200, 12),
  )

  // The wire winds round the ladder post a little over five times (33 radians), 4.5 cm from its
  // centre. It climbs from 0.72 to 1.52, where the second wire begins, so the two look like one.
  const roundThePost = along(
    44,
    (share): V3 => [
      BED_FRONT + 0.045 * Math.cos(share * 33),
      DESK_LENGTH + 0.03 + 0.045 * Math.sin(share * 33),
      0.72 + share * 0.8,
    ],
  )
  // The absolute sine gives two swags, 20 cm deep at a quarter and three quarters of the way, held
  // up at both ends and in the middle.
  const acrossTheCloth = along(
    44,
    (share): V3 => [
      BED_FRONT + share * (SIDE_WALL - BED_FRONT),
      clothAt - 0.06,
      BED_UNDERSIDE - 0.02 - 0.2 * Math.abs(Math.sin(share * 2 * Math.PI)),
    ],
  )
  for (const wire of [roundThePost, acrossTheCloth]) fairyLights(stage, wire, lit)
}

export function bareDesks(stage: Stage) {
  for (const side of SIDES) for (const end of SIDES) stage.at(mirrored(side, end), () => desk(stage, 0))
}

export function desks(
  stage: Stage,
  { ourDrawer, mugAt, fairyGlow }: { ourDrawer: number; mugAt: V3; fairyGlow: number },
) {
  stage.at(mirrored(1, -1), () => desk(stage, ourDrawer))
  // The far right desk needs no mirroring, since `desk` is drawn in that place.
  desk(stage, 0)
  // Only the left desks get chairs here.
  for (const end of SIDES) {
    stage.at(mirrored(-1, end), () => {
      desk(stage, 0)
      stage.at(place([DESK_FRONT + 0.04, DRAWER + 0.05, 0], 90), () => chair(stage))
    })
  }
  ourThings(stage, mugAt)
  linqingsThings(stage, fairyGlow)
}
