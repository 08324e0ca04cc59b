// The one lift of building B: its steel cabin, and its doors as they look from a landing.
import { glow, type Material, paint } from '../../kit/materials.ts'
import { add, along, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { ground, lettering, notice, poster } from '../signs.ts'
import {
  CHROME,
  COLD,
  DARK_PLASTIC,
  DOOR_HEIGHT,
  disc,
  doorFrame,
  ORANGE,
  STEEL,
  TRIM,
  TUBE_LIGHT,
} from './fittings.ts'

export const LIFT_DOOR_WIDTH = 0.8
/** From the cabin's front wall to the face of the landing's wall. */
export const SHAFT = 0.3

const CABIN = { width: 1.5, depth: 1.9, height: 2.4 }
const FLOORS = 7
const ARROWS = { up: 'M50 9l15 26H35z', down: 'M50 35l15-26H35z' }
const LIT = glow('#ff7a1c', 3.2)
const DARK_STEEL: Material = { ...STEEL, color: '#6f7a7c' }

function slidingDoors(stage: Stage, gap: number) {
  doorFrame(stage, LIFT_DOOR_WIDTH, DARK_STEEL)
  const width = LIFT_DOOR_WIDTH / 2
  for (const side of SIDES)
    stage.box([side * (gap / 2 + width / 2 + 0.003), 0.07, 0.008], [width, 0.03, DOOR_HEIGHT], STEEL)
  stage.box([0, 0.06, 0], [LIFT_DOOR_WIDTH, 0.2, 0.005], CHROME, 0)
}

function display(stage: Stage, arrow: string) {
  stage.box([0, 0, 2.16], [0.3, 0.03, 0.15], DARK_PLASTIC, 0.012)
  poster(stage, [0, -0.016, 2.235], [0.26, 0.115], ground('#101615') + arrow, 2.5)
}

function button(stage: Stage, at: V3, face: Material) {
  disc(stage, at, add(at, [0, -0.008, 0]), 0.031, CHROME)
  disc(stage, at, add(at, [0, -0.013, 0]), 0.024, face)
}

/** Set into a wall that faces -y, around x = 0. */
export function liftLanding(stage: Stage, gap = 0) {
  slidingDoors(stage, gap)
  display(stage, '')
  stage.box([0.64, 0, 1.14], [0.1, 0.03, 0.2], STEEL, 0.01)
  for (const z of [1.2, 1.28]) button(stage, [0.64, -0.015, z], TRIM)
}

/** Lights the landing's upper button. */
export function liftCalled(stage: Stage) {
  disc(stage, [0.64, -0.02, 1.28], [0.64, -0.03, 1.28], 0.025, LIT)
  stage.point([0.64, -0.09, 1.28], ORANGE, 0.5, 0.02)
}

export const PANEL_X = 0.565
const BUTTON_HEIGHTS = along(FLOORS - 1, (share) => 1.06 + 0.52 * share)

interface Ride {
  going?: keyof typeof ARROWS
  /** The lit button, counted from 0 at the bottom. */
  pressed?: number
  /** What the buttons say, from bottom to top. Then all of them glow faintly. */
  numbers?: string
  ceiling?: 'lit' | 'half dead'
}

function numberedButton(stage: Stage, z: number, digit: string) {
  disc(stage, [0, -0.012, z], [0, -0.02, z], 0.039, CHROME)
  disc(stage, [0, -0.012, z], [0, -0.025, z], 0.033, { ...TRIM, emit: 0.4, emitColor: '#ffc98a' })
  poster(stage, [0, -0.0256, z], [0.06, 0.06], lettering(digit, [50, 50], 84, '#14181c'))
}

/** One column of buttons. Unless told otherwise the top one is lit: nearly every ride leads to the roof. */
function panel(stage: Stage, { pressed = FLOORS - 1, numbers }: Ride) {
  stage.box([0, 0, 0.98], [0.14, 0.024, 0.78], DARK_STEEL, 0.01)
  for (const [floor, z] of BUTTON_HEIGHTS.entries()) {
    if (numbers) numberedButton(stage, z, numbers[floor])
    else button(stage, [0, -0.012, z], floor === pressed ? LIT : TRIM)
  }
  for (const z of along(3, (share) => 1.66 + 0.05 * share))
    stage.box([0, -0.012, z], [0.08, 0.004, 0.006], DARK_PLASTIC, 0)
  if (!numbers) stage.point([0, -0.07, BUTTON_HEIGHTS[pressed]], ORANGE, 0.35, 0.02)
}

/** A wall of steel sheets with a handrail, facing -y. */
function cabinWall(stage: Stage, width: number) {
  const sheets = 3
  stage.box([0, 0.04, 0], [width + 0.1, 0.04, CABIN.height], DARK_PLASTIC, 0)
  for (const x of along(sheets - 1, (share) => ((share - 0.5) * width * (sheets - 1)) / sheets)) {
    stage.box([x, 0.01, 0.1], [width / sheets - 0.008, 0.02, CABIN.height - 0.1], STEEL)
    stage.rod([x, 0, 0.92], [x, -0.06, 0.92], 0.01, CHROME)
  }
  stage.rod([0.12 - width / 2, -0.06, 0.92], [width / 2 - 0.12, -0.06, 0.92], 0.02, CHROME)
}

/** The cabin lies at -y of its doors, which stand `gap` metres apart. */
export function lift(stage: Stage, gap = 0, ride: Ride = {}) {
  const { going = 'up', ceiling = 'lit' } = ride
  const { width, depth, height } = CABIN
  const lino: Material = {
    color: '#56656a',
    vary: 0.3,
    varyScale: 60,
    rough: 0.35,
    brick: { w: 0.375, h: 0.375, mortar: '#38444a' },
  }
  stage.box([0, (SHAFT - depth) / 2, -0.099], [width + 0.1, depth + SHAFT, 0.1], lino, 0)
  stage.box([0, (SHAFT - depth) / 2, height], [width + 0.1, depth + SHAFT, 0.1], paint('#7d8a88'), 0)
  for (const side of SIDES) {
    const pier = (width - LIFT_DOOR_WIDTH) / 2
    stage.at(place([(side * width) / 2, -depth / 2, 0], -side * 90), () => cabinWall(stage, depth))
    stage.box([(side * (width - pier)) / 2, 0.02, 0], [pier, 0.04, height], STEEL)
    stage.box([side * (width / 2 + 0.1), SHAFT / 2, 0], [0.05, SHAFT, height], DARK_PLASTIC, 0)
    const pane = ceiling === 'half dead' && side < 0 ? paint('#55625f') : glow('#c8f2dc', 1.1)
    for (const y of [-0.36, -0.94, -1.52]) stage.box([side * 0.29, y, height - 0.02], [0.53, 0.53, 0.02], pane)
  }
  stage.at(place([0, -depth, 0], 180), () => cabinWall(stage, width))
  stage.box([0, 0.02, DOOR_HEIGHT], [LIFT_DOOR_WIDTH, 0.04, height - DOOR_HEIGHT], STEEL)
  slidingDoors(stage, gap)
  display(stage, `<path d="${ARROWS[going]}" fill="#bff5dc"/>`)
  stage.at(place([PANEL_X, 0, 0]), () => panel(stage, ride))
  notice(stage, [-0.59, -0.002, 1.52], 0.17)
  const [x, across, power] = ceiling === 'lit' ? [0, 1.1, 18] : [0.29, 0.5, 10]
  stage.area([x, -depth / 2, height - 0.04], [x, -depth / 2, 0], [across, 1.5], TUBE_LIGHT, power)
  stage.grade = COLD
}
