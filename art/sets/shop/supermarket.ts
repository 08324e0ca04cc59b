// The campus supermarket by night. One aisle runs along +y, past the noodles on the right, to the till and the windows.
import { glow, type Material, paint } from '../../kit/materials.ts'
import { along, type Placement, place, SIDES, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { BAY, BOARDS, noodleCup, shelf } from './goods.ts'
import { pendantLamp, SHOP_LIGHT, till } from './till.ts'

/**
 * Puts up the whole shop: the shell first, then two rows of bays facing each other, loose noodle
 * cups, lamps, bunting and the till, and last the lights and the grade. Bays are 1 long and start
 * at y 0, so bay n covers y from n to n + 1, and the noodle bays 1 and 2 lie between 1 and 3.
 * Their boards are left bare by shelf() and filled here from LAST_CUPS. No camera is set, so the
 * caller must place one.
 */
const AISLE = 1.7
const BAYS = 7
const ROOM = { width: 6, depth: 13, height: 3.1 }
const WINDOWS = 11
const NOODLE_BAYS = [1, 2]
const NOODLE_BOARDS = [3, 4, 5]

/**
 * The shelf's front edge comes to x 0.85 on either side, and the quarter turn makes it face the
 * aisle.
 */
const bayOf = (side: Side, bay: number): Placement => place([(side * AISLE) / 2, (bay + 0.5) * BAY, 0], -side * 90)

/** For each board of noodles, how far along the aisle a cup is left. */
const LAST_CUPS = [
  [1.3, 1.75, 1.9, 2.7],
  [1.95, 2.45],
  [1.55, 2.1, 2.25, 2.85],
]

function shell(stage: Stage) {
  const { width, depth, height } = ROOM
  // The room is 13 deep and ends at the windows, so it runs from y -2 to 11 with its middle at
  // 4.5.
  const middle = WINDOWS - depth / 2
  const plaster: Material = { ...paint('#e6d6b4'), emit: 0.06, emitColor: '#c8905a' }
  const tiles: Material = {
    color: '#cdbb98',
    vary: 0.1,
    rough: 0.25,
    specular: 0.5,
    brick: { w: 0.42, h: 0.42, gap: 0.006, mortar: '#8f7d62' },
  }
  stage.box([0, middle, -0.1], [width, depth, 0.1], tiles, 0)
  stage.box([0, middle, height], [width, depth, 0.1], { ...plaster, color: '#a89a8c' }, 0)
  for (const side of SIDES) {
    stage.box([(side * width) / 2, middle, 0], [0.1, depth, height], plaster, 0)
    stage.box([0, middle + (side * depth) / 2, 0], [width, 0.1, height], plaster, 0)
  }
  // Five panes 1.1 apart and 1.02 wide, which leaves strips of wall as posts. They are glowing
  // plates just before the wall, not openings.
  for (const x of along(4, (share) => 4.4 * share - 2.2))
    stage.box([x, WINDOWS - 0.06, 0.7], [1.02, 0.02, 1.9], glow('#2c3f72', 0.8), 0)
}

function bunting(stage: Stage, y: number) {
  // The cord crosses the aisle aslant and sags most in the middle, by 0.9 / 4 = 0.225.
  const cord = along(14, (share): V3 => [3.4 * share - 1.7, y + 0.5 * share, 2.72 - 0.9 * share * (1 - share)])
  stage.tube(cord, 0.004, paint('#e9dfc6'), 5)
  for (const [index, [x, depth, z]] of cord.entries()) {
    stage.sheet(
      (u, v) => [x + 0.045 * u * (v + 1), depth, z + 0.1 * (v - 1)],
      paint(['#e3b53f', '#f0e4cd', '#c8694a'][index % 3]),
      1,
      1,
    )
  }
}

export function supermarket(stage: Stage) {
  shell(stage)
  for (const side of SIDES) {
    for (let bay = 0; bay < BAYS; bay++) {
      const bare = side > 0 && NOODLE_BAYS.includes(bay) ? NOODLE_BOARDS : []
      // Seeds are 10 to 16 on the left and 30 to 36 on the right, so no two bays share one.
      stage.at(bayOf(side, bay), () => shelf(stage, 20 + 10 * side + bay, { bare }))
    }
  }
  for (const [row, board] of NOODLE_BOARDS.entries()) {
    // Rows of LAST_CUPS go with NOODLE_BOARDS by position, so both lists need the same length.
    // Cups stand 0.09 behind the shelf's edge.
    for (const y of LAST_CUPS[row]) stage.at(place([AISLE / 2 + 0.09, y, BOARDS[board]], -30), () => noodleCup(stage))
  }
  for (const y of [0.9, 3.3, 5.7]) stage.at(place([0.1, y, ROOM.height]), () => pendantLamp(stage, 42))
  for (const y of [4.4, 6.8]) bunting(stage, y)
  stage.at(place([0.55, 9, 0]), () => till(stage))
  stage.at(place([0.6, 8.8, ROOM.height]), () => pendantLamp(stage, 60))
  // Aimed just above the counter, whose top is at 0.92.
  stage.spot([0.4, 7.6, 2.6], [0.6, 9, 1], SHOP_LIGHT, 420, { angle: 60, soft: 0.1 })
  stage.area([0, WINDOWS - 0.3, 2.2], [0, 0, 1.4], [4, 1], '#7ea2ff', 50)
  stage.area([0, -0.6, 2.3], [0, 3, 1], [1.4, 1], '#c8d0ff', 14)
  stage.grade = { exposure: 1.1, contrast: 1.08, shadows: '#33264a', lights: '#ffe6c8' }
}
