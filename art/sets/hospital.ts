// The hospital on the morning of 9 September: a white ward with one stripe of sun, and the corridor outside 1207.
// The ward's bed stands with its head against the wall at y = 0; its door is in the wall at the foot. No window shows.
import { card } from '../kit/card.ts'
import { model } from '../kit/clay.ts'
import type { Grade } from '../kit/darkroom/develop.ts'
import { cloth, type Material, paint, wood } from '../kit/materials.ts'
import { cardMesh } from '../kit/meshes.ts'
import { along, cross, ease, len, mul, norm, place, SIDES, squareTo, sub, sum, TURN, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { glazed } from '../props/table.ts'
import { CHROME, DOOR_HEIGHT, disc, doorFrame } from './building/fittings.ts'
import { rumples } from './room408/fabric.ts'
import { ground, poster } from './signs.ts'

export const SUN = '#ffd9a0'
export const LINEN = cloth('#f4f5f2')
/**
 * Top of the mattress. The cover is laid from this height, so bed and cover move together.
 */
export const BED_TOP = 0.62
/**
 * From the wall at the bed's head to the wall with the door.
 */
export const WARD_LENGTH = 4.2
export const WARD_CEILING = 2.8

/**
 * A faint glow of its own keeps the white walls from going dark where little light falls.
 */
const WALL: Material = { ...paint('#ecede8'), emit: 0.14, emitColor: '#dde2e6' }
const GREEN = paint('#8fb3ad')
const ENAMEL = paint('#f0f1ea')
const LINO: Material = {
  color: '#c9ccc4',
  rough: 0.3,
  vary: 0.1,
  brick: { w: 0.6, h: 0.6, gap: 0.004, mortar: '#93a39e' },
}
const MORNING: Grade = {
  exposure: 0.9,
  shadows: '#4b6b78',
  lights: '#fff3dc',
  tint: 0.08,
  vignette: 0.25,
  contrast: 1.06,
}

export const GOWN: Material = {
  ...cloth('#eef1f4'),
  image: card(
    480,
    8,
    `${ground('#eef1f4')}${along(11, (share) => `<rect x="${share * 440}" width="17" height="8" fill="#7f9fcc"/>`).join('')}`,
  ),
}

/** Along x, facing -y. */
function wardWall(stage: Stage, from: number, to: number) {
  // `from` must be less than `to`, or the width turns negative. The wall's face is at y = 0 and
  // its thickness goes back to 0.1.
  const [x, width] = [(from + to) / 2, to - from]
  stage.box([x, 0.05, 0], [width, 0.1, WARD_CEILING], WALL, 0)
  // Skirting and rail stop 2 mm short at each end, so their ends do not lie flush with the wall's.
  stage.box([x, 0, 0], [width - 0.004, 0.03, 0.12], GREEN)
  stage.box([x, 0, 0.85], [width - 0.004, 0.04, 0.11], GREEN, 0.012)
}

/** A wall with a door round x = 0 that opens away from us. */
export function wallWithDoor(stage: Stage, degreesOpen: number) {
  wardWall(stage, -3, -0.5)
  wardWall(stage, 0.5, 3)
  stage.box([0, 0.05, DOOR_HEIGHT], [1, 0.1, WARD_CEILING - DOOR_HEIGHT], WALL, 0)
  doorFrame(stage, 1, ENAMEL)
  // The origin is the hinge, and a positive angle swings the leaf towards +y, behind the wall.
  stage.at(place([-0.49, 0.08, 0], degreesOpen), () => {
    stage.box([0.49, 0, 0.01], [0.97, 0.04, DOOR_HEIGHT - 0.03], wood('#d2ad84'), 0.008)
    stage.box([0.49, 0, 0.03], [0.95, 0.046, 0.22], CHROME)
    stage.rod([0.88, -0.06, 1], [0.88, 0.06, 1], 0.012, CHROME)
    for (const side of SIDES) stage.rod([0.89, side * 0.06, 1], [0.76, side * 0.06, 1], 0.011, CHROME)
  })
}

export function ward(stage: Stage) {
  // Floor and ceiling reach from y = -7 to 1, so they serve both the ward and the corridor behind
  // its door.
  stage.box([0, -3, -0.1], [8, 8, 0.1], LINO, 0)
  stage.box([0, -3, WARD_CEILING], [8, 8, 0.1], WALL, 0)
  wardWall(stage, -2, 2)
  // The walls are built facing -y; a quarter turn against their side makes each face the bed. They
  // run on past the door wall and close the corridor's ends as well.
  for (const side of SIDES) stage.at(place([side * 2, -3.5, 0], -side * 90), () => wardWall(stage, -3.5, 3.5))
  // Half a turn makes it face the bed and mirrors x: the hinge, at -0.49 on the plan, comes to
  // 0.35 + 0.49 = 0.84. The door opens into the corridor.
  stage.at(place([0.35, -WARD_LENGTH, 0], 180), () => wallWithDoor(stage, 80))
  // The corridor's far wall, 2 m beyond the door, is what one sees through the opening.
  stage.at(place([0, -WARD_LENGTH - 2, 0], 180), () => wardWall(stage, -2, 2))
  stage.area([-1.9, -1.8, 1.7], [0, -1.6, 1], [1.8, 1.4], '#f3f4f8', 36)
  // A lamp in the corridor, whose light comes in through the open door.
  stage.point([0.4, -WARD_LENGTH - 1, 2.3], '#e9f3ff', 14, 0.3)
  stage.grade = MORNING
}

/** What a gap in unseen curtains lets through: the lamp shines from `from`, past two boards, across `on`. */
export function stripeOfSun(
  stage: Stage,
  from: V3,
  on: V3,
  { width = 0.3, power = 300, slant = [0.5, 0.5, 1] as V3 } = {},
) {
  // `from` and `on` must differ, since their distance is divided by below. `slant` sets which way
  // the stripe runs and must not point along the beam.
  const heading = norm(sub(on, from))
  const lengthwise = squareTo(heading, slant)
  const across = cross(heading, lengthwise)
  // The boards stand 0.1 from the lamp, so the gap is the stripe scaled down by that distance. For
  // a stripe 0.3 wide at 3 m: 0.3 × 0.1 / 3 = 0.01.
  const gap = (width * 0.1) / len(sub(on, from))
  for (const side of SIDES) {
    // A corner of the board: 0.1 ahead of the lamp, half a gap to the side and half the board's
    // length back, so that the beam meets the middle of its length.
    const corner = sum(from, mul(heading, 0.1), mul(across, (side * gap) / 2), mul(lengthwise, -0.1))
    stage.mesh(cardMesh(corner, mul(across, side * 0.1), mul(lengthwise, 0.2)), { color: '#000000' })
  }
  // The lamp has to be tiny, or boards so close to it would cast a blurred edge. At 0.1 the 75
  // degree cone is about 0.077 in radius, so no light gets round the boards.
  stage.spot(from, on, SUN, power, { angle: 75, soft: 0.001, blend: 0.4 })
}

export function hospitalBed(stage: Stage) {
  stage.box([0, -1.05, BED_TOP - 0.16], [0.92, 2, 0.16], LINEN, 0.05)
  for (const [y, height] of [
    [-0.05, 1.1],
    [-2.08, 0.88],
  ]) {
    // Head and foot boards start at 0.45 and the legs go up to 0.5, so the two overlap and no gap
    // shows.
    stage.box([0, y, 0.45], [0.96, 0.05, height - 0.45], ENAMEL, 0.024)
    stage.box([0, y, height - 0.26], [0.7, 0.056, 0.16], GREEN, 0.02)
    for (const side of SIDES) stage.rod([side * 0.42, y, 0], [side * 0.42, y, 0.5], 0.022, CHROME)
  }
}

/** The cover, from the foot of the bed up to `reach`, over somebody's legs. */
export function cover(stage: Stage, reach: number, rise: (y: number, u: number) => number = () => 0) {
  // u runs across the bed and v along it, both from -1 to 1. `reach` is a y, not a length: v = -1
  // gives -2.04, and v = 1 gives `reach` itself.
  const surface = (u: number, v: number): V3 => {
    const y = -2.04 + ((v + 1) / 2) * (2.04 + reach)
    // A flat-topped mound, fading out at the foot. Below the hips the cosine splits it into two
    // legs: about 0.128 high at u = 0, but 0.157 at u = 0.24.
    const body =
      0.15 * Math.exp(-((u * 2.3) ** 4)) * (1 - 0.15 * Math.cos(u * 13) * ease(-0.9, -1.3, y)) * ease(-2.05, -1.8, y)
    return [
      0.52 * Math.sin(u * 1.4),
      y,
      BED_TOP + 0.04 + rise(y, u) + body + 0.5 * rumples(u * 2, v * 2) - 0.25 * u ** 10,
    ]
  }
  stage.sheet(surface, LINEN, 90, 110)
  // The hem is drawn from the same surface at v = 1, so it follows whatever `rise` does to the
  // edge.
  stage.tube(
    along(60, (share) => surface(share * 2 - 1, 1)),
    0.016,
    LINEN,
    10,
  )
}

export function drip(stage: Stage) {
  stage.tube(
    [
      [0, 0, 0],
      [0, 0, 1.95],
      [0.03, 0, 2],
      [0.16, 0, 2],
    ],
    0.009,
    CHROME,
    8,
  )
  model(stage, 0.004, { ...glazed('#d6ecf2'), emit: 0.15 }, (bag) => {
    bag.slab([0.14, 0, 1.87], [0.055, 0.02, 0.1], 0.02)
    bag.limb([0.14, 0, 1.78], [0.14, 0, 1.68], 0.01, 0.012)
  })
  stage.box([0.14, 0, 1.85], [0.07, 0.044, 0.06], GREEN, 0.002)
  // The tube starts where the bag's neck ends, at z = 1.68, and drops 1 m while it curves back
  // towards the pole.
  stage.tube(
    along(12, (share): V3 => [0.14 - 0.1 * share ** 2, 0, 1.68 - share]),
    0.003,
    ENAMEL,
    6,
  )
}

/** Its screen faces -y. */
export function monitor(stage: Stage) {
  stage.box([0, 0.06, 0], [0.3, 0.12, 0.23], ENAMEL, 0.02)
  const traces =
    '<g fill="none" stroke-width="2.4" stroke-linejoin="round"><path d="M4 24h14l4-14 5 24 4-10h22l4-14 5 24 4-10h30" stroke="#5fe89a"/><path d="M4 56q8-16 15 0t15 0q8-16 15 0t15 0q8-16 15 0t15 0" stroke="#6fc4f0"/></g>'
  poster(stage, [0, -0.002, 0.12], [0.25, 0.175], ground('#101c22') + traces, 1.4)
}

/** Whoever sits in it faces -y. Its grips lie at x = ±0.2, y = 0.34, z = 0.93. */
export function wheelchair(stage: Stage) {
  const [canvas, rubber] = [cloth('#4f7f88'), paint('#3a4048')]
  stage.box([0, 0, 0.47], [0.42, 0.42, 0.045], canvas, 0.02)
  // The back sags 0.03 to the rear in the middle, where u = 0, and not at all at its sides.
  stage.sheet((u, v) => [u * 0.2, 0.22 + 0.03 * (1 - u * u) + 0.015 * v, 0.71 + v * 0.16], canvas, 12, 4)
  for (const side of SIDES) {
    const x = side * 0.21
    // Takes pairs of y and z; x is fixed by the side, so each pipe lies in one upright plane.
    const pipe = (...points: [number, number][]) =>
      stage.tube(
        points.map(([y, z]): V3 => [x, y, z]),
        0.012,
        CHROME,
        10,
      )
    pipe([0.2, 0.3], [0.24, 0.89], [0.27, 0.925], [0.4, 0.93])
    pipe([0.2, 0.46], [-0.2, 0.46], [-0.24, 0.43], [-0.34, 0.12])
    pipe([0.22, 0.68], [-0.13, 0.68], [-0.16, 0.65], [-0.16, 0.14])
    stage.box([x, 0.02, 0.69], [0.05, 0.28, 0.025], rubber, 0.01)
    stage.rod([x, 0.3, 0.93], [x, 0.42, 0.93], 0.017, rubber)
    stage.box([side * 0.115, -0.37, 0.1], [0.19, 0.13, 0.015], rubber)
    // The radius equals the height of the axle, so the castor just touches the floor.
    disc(stage, [x - 0.012, -0.17, 0.07], [x + 0.012, -0.17, 0.07], 0.07, rubber)
    // The sine tilts the wheel: its top is at `out`, its bottom 0.04 further from the chair.
    const rim = (out: number, radius: number) =>
      along(
        48,
        (share): V3 => [
          side * (out + 0.02 * (1 - Math.sin(share * TURN))),
          0.16 + radius * Math.cos(share * TURN),
          0.3 + radius * Math.sin(share * TURN),
        ],
      )
    // Radius and tyre together make 0.301 around an axle at 0.3, so the wheel stands on the floor.
    stage.tube(rim(0.26, 0.285), 0.016, rubber, 10)
    stage.tube(rim(0.3, 0.25), 0.008, CHROME, 8)
    for (const spoke of rim(0.26, 0.28).filter((_, index) => index % 3 === 0))
      stage.rod([side * 0.27, 0.16, 0.3], spoke, 0.002, CHROME)
  }
}
