// The small things that stand about in room 408. Each is built at the origin.
import { card } from '../../kit/card.ts'
import { bead } from '../../kit/clay.ts'
import { cloth, glow, metal, paint, wood } from '../../kit/materials.ts'
import { printedSheet } from '../../kit/meshes.ts'
import { seededRandom } from '../../kit/random.ts'
import { add, along, pose, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { glazed, outline } from '../../props/table.ts'

/**
 * Models household things in metres from boxes, rods, lathes and bent sheets, so a caller only has
 * to move the stage to a spot and call one. Turned bodies take an `outline` of radius and height
 * pairs in millimetres, or bare pairs in metres, as the kettle's belly does. SPINES colours both
 * books and pens, and PAPER serves for pages, spine labels and unlit bulbs. Nothing here sets up a
 * light: lit shades and bulbs merely glow, and a caller that wants light adds its own.
 */
const SPINES = ['#7d8fa6', '#c9826f', '#e6d9c2', '#54657e', '#a3b494', '#d9ae62', '#8f6a86', '#f0e9dd']
export const PAPER = paint('#f4efe2')

/** Whoever sits on it faces -y. */
export function chair(stage: Stage) {
  const legs = paint('#dcd6c8')
  for (const side of SIDES) {
    const x = side * 0.17
    stage.rod([x * 1.1, -0.18, 0], [x, -0.15, 0.45], 0.015, legs)
    stage.rod([x * 1.1, 0.2, 0], [x, 0.16, 0.45], 0.015, legs)
    stage.rod([x, 0.16, 0.44], [x, 0.2, 0.84], 0.015, legs)
  }
  // The seat's top is at 0.44 + 0.03 = 0.47, the height linqingOnHerChair gives to sitting(), so
  // the two must change together.
  stage.box([0, 0, 0.44], [0.4, 0.39, 0.03], wood(), 0.013)
  stage.box([0, 0.175, 0.69], [0.4, 0.024, 0.16], wood(), 0.011)
}

/** A row of books along +y, their spines towards -x. */
export function books(stage: Stage, length: number, seed: number) {
  const random = seededRandom(seed)
  // Books are added until y reaches `length`, so the last may stick out past it by almost its own
  // thickness, at most 0.044. A length of 0 gives none.
  for (let y = 0; y < length; ) {
    const thickness = 0.018 + random() * 0.026
    const height = 0.16 + random() * 0.07
    const cover = paint(SPINES[Math.floor(random() * SPINES.length)])
    stage.box([0, y + thickness / 2, 0], [0.14, thickness * 0.94, height], cover, 0.003)
    stage.box([-0.07, y + thickness / 2, height * 0.66], [0.002, thickness * 0.6, 0.03], PAPER, 0)
    y += thickness
  }
}

/** Its spine lies along y. */
export function openBook(stage: Stage) {
  stage.box([0, 0, 0], [0.29, 0.205, 0.004], paint('#54657e'), 0.001)
  // Height of the paper at x: 0.005 in the gutter, steeply up to 0.021 at about 0.043 from it,
  // then gently down to 0.007 at the outer edge. Math.abs makes both pages alike and keeps a
  // negative number out of the fractional power, which would give NaN.
  const page = (x: number) => 0.005 + 0.016 * Math.sin(Math.PI * (Math.abs(x) / 0.15) ** 0.55)
  stage.sheet((u, v) => [u * 0.138, v * 0.097, page(u * 0.138)], PAPER, 40, 1)
  for (const side of SIDES) {
    for (const y of along(8, (share) => share * 0.15 - 0.075)) {
      // The height comes from the same page() as the sheet, so the print follows the curve of the
      // paper instead of cutting through it.
      const line = along(6, (share): V3 => [side * (0.025 + share * 0.095), y, page(0.025 + share * 0.095)])
      stage.tube(line, 0.0008, paint('#8d8880'), 4)
    }
  }
}

export function mug(stage: Stage, color: string) {
  // The profile climbs the outside, rounds the rim at 90 and comes down inside to a floor at 10,
  // which makes the mug hollow.
  stage.lathe([0, 0, 0], outline('0 0, 34 0, 39 6, 39 88, 37 90, 35 88, 34 10, 0 10'), glazed(color))
  // Half an ellipse from z 0.072 down to 0.022. Both ends are at x 0.037, inside the wall's 0.039,
  // so no gap shows.
  const handle = along(
    10,
    (share): V3 => [0.037 + 0.028 * Math.sin(share * Math.PI), 0, 0.047 + 0.025 * Math.cos(share * Math.PI)],
  )
  stage.tube(handle, 0.006, glazed(color), 10)
}

export function penJar(stage: Stage) {
  stage.tube(
    [
      [0, 0, 0],
      [0, 0, 0.004],
      [0, 0, 0.086],
      [0, 0, 0.09],
    ],
    0.034,
    paint('#d9c9a8'),
  )
  SPINES.slice(0, 5).forEach((color, index) => {
    // Steps of 2.4 radians, close to the golden angle, spread the pens without a pattern. The tops
    // lean out 0.03 at most, less than the jar's 0.034, so no pen pierces its side.
    const lean: V3 = [0.03 * Math.cos(index * 2.4), 0.03 * Math.sin(index * 2.4), 0.14 + index * 0.008]
    stage.rod([0, 0, 0.01], lean, 0.0045, paint(color))
  })
}

export function pottedPlant(stage: Stage) {
  stage.lathe([0, 0, 0], outline('30 0, 43 65, 38 65, 37 55, 0 55'), paint('#c08466'))
  for (let leaf = 0; leaf < 16; leaf++) {
    // Leaves climb in a spiral that narrows: the first is 0.055 out at height 0.07, the last 0.01
    // out at 0.145.
    const reach = 0.055 - leaf * 0.003
    const at: V3 = [reach * Math.cos(leaf * 2.4), reach * Math.sin(leaf * 2.4), 0.07 + leaf * 0.005]
    stage.mesh(bead(at, [0.02, 0.02, 0.011]), paint('#7f9d6c'))
  }
}

/** How high the light of 林晴's lamp hangs above her desk. */
export const BULB = 0.3

/** The lamp without its light: a turned foot under a pleated shade that glows by `brightness`. */
export function lamp(stage: Stage, brightness: number) {
  const foot = outline('60 0, 60 12, 20 24, 12 50, 20 100, 10 160, 8 235, 0 235')
  stage.lathe([0, 0, 0], foot, wood('#8a6242'))
  const PLEATS = 28
  const shade = (u: number, v: number): V3 => {
    // The cosine ripples the radius by 3.5 per cent, one wave to a pleat. At v = 0 the shade is
    // level with BULB, and it narrows as v grows.
    const radius = (0.09 - 0.03 * v) * (1 + 0.035 * Math.cos(u * PLEATS * Math.PI))
    return [radius * Math.cos(u * Math.PI), radius * Math.sin(u * Math.PI), BULB + v * 0.07]
  }
  // One dark stripe in every 20 units of a card PLEATS * 20 wide, so print and folds stay in step
  // when PLEATS changes.
  const pleats = along(PLEATS - 1, (share) => `<rect x="${share * (PLEATS - 1) * 20}" width="10" height="64"/>`)
  const image = card(
    PLEATS * 20,
    64,
    `<linearGradient id="lit" x2="0" y2="1"><stop stop-color="#dd7f34"/><stop offset=".6" stop-color="#ffd391"/><stop offset="1" stop-color="#ffb565"/></linearGradient>
    <rect width="100%" height="64" fill="url(#lit)"/><g fill="#b8601e" opacity=".22">${pleats.join('')}</g>`,
  )
  // A lit shade casts no shadow, so a light that the caller puts at BULB is not shut in. At 0 it
  // is plain cloth and does cast one.
  const material = brightness > 0 ? { color: '#ffd391', image, emit: brightness } : cloth('#eadcc0')
  stage.mesh(printedSheet(shade, PLEATS * 4, 1), material, { shadow: brightness === 0 })
}

/** Its spout points to -x. A boiling kettle lifts its lid by `lidLift` degrees. */
export function kettle(stage: Stage, lidLift = 0) {
  const white = { ...glazed('#f3f0e8'), rough: 0.32 }
  const handle = wood('#b98c62')
  stage.lathe([0, 0, 0], outline('74 0, 76 4, 76 14, 70 16'), metal('#8e959c'))
  const belly = along(14, (share): [number, number] => [
    0.072 + 0.012 * Math.sin(share * 3.6) - 0.016 * share ** 2,
    0.016 + share * 0.14,
  ])
  stage.lathe([0, 0, 0], [...belly, [0.046, 0.157], [0.046, 0.14]], white, 56)
  // The lid turns about its edge on the handle's side: the pose sits at x 0.05 and the lid is
  // drawn 0.05 back, on the axis again. At 10 degrees the far edge, 0.099 away, rises about 0.017.
  stage.at(pose([0.05, 0, 0.157], 0, 0, lidLift), () => {
    stage.lathe([-0.05, 0, 0], outline('0 0, 49 0, 49 4, 30 13, 0 16'), white)
    stage.mesh(bead([-0.05, 0, 0.025], [0.013, 0.013, 0.011]), handle)
  })
  // It starts at x -0.06, well inside the belly, so the joint is hidden. The radii below are made
  // with the same 8, one for each point.
  const spout = along(8, (share): V3 => [-0.06 - 0.06 * share - 0.008 * Math.sin(share * 6), 0, 0.07 + 0.08 * share])
  stage.tube(
    spout,
    along(8, (share) => 0.023 - 0.013 * share),
    white,
  )
  const grip = along(
    14,
    (share): V3 => [0.055 + 0.018 * share + 0.058 * Math.sin(share * Math.PI) ** 0.7, 0, 0.142 - 0.1 * share],
  )
  stage.tube(grip, 0.0095, handle)
}

/** A string of small bulbs through the points. They are only seen; they light nothing. */
export function fairyLights(stage: Stage, wire: V3[], brightness: number) {
  stage.tube(wire, 0.0006, PAPER, 5)
  const bulb = brightness > 0 ? glow('#ffbe6e', brightness) : PAPER
  // Points 2, 6, 10 and so on carry a bulb, so 15 points give four bulbs and fewer than three give
  // none.
  for (const point of wire.filter((_, index) => index % 4 === 2))
    stage.mesh(bead(add(point, [0, 0, -0.007]), 0.008), bulb)
}
