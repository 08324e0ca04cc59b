// The last cup of instant noodles, and what gathers round it in the course of the evening.
import { card } from '../../kit/card.ts'
import { bead, createClay } from '../../kit/clay.ts'
import { type Material, paint } from '../../kit/materials.ts'
import { printedSheet } from '../../kit/meshes.ts'
import { seededRandom } from '../../kit/random.ts'
import { add, along, mix, place, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { bowl, food, glazed, outline, pool, strewn } from '../../props/table.ts'
import { PAPER } from './things.ts'

export const CUP_HEIGHT = 0.112
/**
 * Widest radius of the cup's rolled edge. It matches the 61 in the outline in `cup`, which is in
 * millimetres; change them together or the lid no longer fits.
 */
const RIM = 0.061
const RED = '#c92f26'
const NOODLE = food('#f3cf78')
const NOODLE_RADIUS = 0.0017
const SOUP: Material = { color: '#b4561c', rough: 0.12, specular: 0.6, vary: 0.3, varyScale: 90 }

/**
 * Drawn around its own origin, so that the label and the lid can each move and scale it.
 */
const EMBLEM = `<g fill="none" stroke-linecap="round" stroke-width="7">
  <path d="M-18-52q-10 10 0 18t0 16M0-56q-10 10 0 18t0 16M18-52q-10 10 0 18t0 16" stroke="#f6c75a"/></g>
  <path d="M-38-2a38 16 0 0 1 76 0z" fill="#f6c75a"/><path d="M-48 0h96a48 44 0 0 1-30 40v7h-36v-7a48 44 0 0 1-30-40" fill="#fbf3e0"/>`

const printed = (image: string): Material => ({ color: RED, image, rough: 0.4, specular: 0.35 })

/**
 * Three emblems a third of the way round from each other. The middle one, at x = 450, is the one
 * that faces -y.
 */
const LABEL = printed(
  card(
    900,
    300,
    `<rect width="900" height="300" fill="#f8efdb"/><path d="M0 250h900v14H0zM0 26h900v8H0z" fill="#e5a63c"/>
    <rect y="272" width="900" height="28" fill="${RED}"/><rect y="112" width="900" height="62" fill="${RED}"/>
    ${[150, 450, 750].map((x) => `<g transform="translate(${x} 145)"><circle r="82" fill="${RED}" stroke="#f8efdb" stroke-width="8"/>${EMBLEM}</g>`).join('')}`,
  ),
)

const LID = printed(
  card(
    400,
    400,
    `<rect width="400" height="400" fill="${RED}"/><circle cx="200" cy="200" r="158" fill="none" stroke="#f6c75a" stroke-width="7"/>
    <g transform="translate(200 206) scale(1.9)">${EMBLEM}</g>`,
  ),
)

/**
 * Radius of the outer wall: 4.3 cm at the foot, 5.7 cm at the top.
 */
const wallAt = (share: number) => 0.043 + 0.014 * share

/** The empty cup, an emblem towards -y. */
export function cup(stage: Stage) {
  // u runs once round the cup. At u = 0 the point lies at -y, and growing u goes towards +x, so
  // the label reads from left to right from the front and its seam is at the back.
  const wall = (u: number, v: number): V3 => {
    const share = (v + 1) / 2
    return [wallAt(share) * Math.sin(u * Math.PI), -wallAt(share) * Math.cos(u * Math.PI), share * (CUP_HEIGHT - 0.003)]
  }
  stage.mesh(printedSheet(wall, 64, 2), LABEL)
  // One line for the rolled rim, the lining and the bottom. The lining stays slightly inside the
  // printed wall, so the two do not cross.
  stage.lathe([0, 0, 0], outline('57 107, 60 107, 61 109, 60 111, 56 111, 55 108, 42 4, 0 4'), PAPER, 64)
}

/** The foil lid with its tab at -y. `peeled` is how much of it, from 0 to 1, has been rolled back. */
export function lid(stage: Stage, peeled = 0) {
  const CURL = 0.03
  // The y where the foil leaves the rim: -RIM when shut, 0 when half peeled, +RIM when fully
  // peeled. The tab reaches beyond -RIM, so its tip is bent up by about 2 mm even on a shut lid.
  const hinge = RIM * (2 * peeled - 1)
  const foil =
    (lift: number) =>
    (u: number, v: number): V3 => {
      // Squeezes the square sheet into a disc. The corner (1, 1) gets the factor 0.707 and lands
      // at a distance of exactly RIM. At the centre the length is 0, and the 1 prevents a division
      // by zero.
      const onDisc = (Math.max(Math.abs(u), Math.abs(v)) / (Math.hypot(u, v) || 1)) * RIM
      // The tab sticks out 12 mm at v = -1. The high power of v keeps it to the edge, and the
      // exponential keeps it narrow: at u = 0.5 under 2% is left.
      const tab = v < 0 ? 0.012 * Math.exp(-((u * 4) ** 2)) * v ** 8 : 0
      const y = v * onDisc - tab
      // Length of foil beyond the hinge. The first 5.7 cm roll up round a circle of radius CURL,
      // until the turn stops at 1.9 radians, and the rest goes on straight. The foil therefore
      // keeps its length however far it is peeled.
      const loose = Math.max(0, hinge - y)
      const turn = Math.min(loose / CURL, 1.9)
      const straight = loose - turn * CURL
      const radius = CURL - lift
      return [
        u * onDisc,
        y + loose - radius * Math.sin(turn) - straight * Math.cos(turn),
        CUP_HEIGHT + CURL - radius * Math.cos(turn) + straight * Math.sin(turn),
      ]
    }
  stage.mesh(printedSheet(foil(0), 48, 48), LID)
  // A negative lift widens the curl by half a millimetre. This puts the silver side below the
  // print where the lid is flat and outside it where it is rolled.
  stage.sheet(foil(-0.0005), { color: '#e4e0d8', rough: 0.35, metal: 0.4 }, 48, 48)
}

/** The clear film round the cup, with a strip torn loose at the rim. */
export function tornWrapper(stage: Stage) {
  const film: Material = {
    color: '#ffffff',
    rough: 0.12,
    specular: 1,
    alpha: 0.05,
    bump: { type: 'noise', scale: 45, strength: 0.6 },
  }
  stage.lathe([0, 0, 0], outline('45 0, 62 106, 63 110, 61 114, 0 114'), film, 48)
  // The strip starts at the rim, rises by 2 cm about halfway and droops at its tip, 3 cm further
  // out. It narrows on the way, and the quick sine makes its edges ragged.
  const strip = (u: number, v: number): V3 => {
    const share = (v + 1) / 2
    const ragged = 0.012 * (1 - 0.4 * share) + 0.0012 * Math.sin(v * 17)
    return [
      0.008 + u * ragged + 0.016 * share,
      -0.062 - 0.03 * share,
      0.112 + 0.02 * Math.sin(share * 3.4) + 0.002 * Math.sin(u * 5 + v * 9),
    ]
  }
  stage.sheet(strip, { ...film, alpha: 0.85, rough: 0.3 }, 8, 20)
}

/** One crimped noodle along a curve from 0 to 1. */
export function noodle(
  stage: Stage,
  curve: (share: number) => V3,
  crimps: number,
  material = NOODLE,
  radius = NOODLE_RADIUS,
) {
  // The three offsets run out of step, so the noodle twists in space instead of waving in one
  // plane.
  const crimped = (share: number): V3 => {
    const phase = share * crimps * 2 * Math.PI
    return add(curve(share), [0.0016 * Math.sin(phase), 0.0016 * Math.cos(phase * 0.9), 0.0014 * Math.sin(phase + 1)])
  }
  // About eight points for each crimp, so more crimps do not turn the waves into corners.
  stage.tube(along(crimps * 8, crimped), radius, material, 6)
}

/** A nest of noodles whose edge lies at the height `z`. */
function nest(stage: Stage, radius: number, z: number, heap: number, count: number, material = NOODLE) {
  // The count is also the seed: a nest of 44 looks the same each time, and one of 45 is laid quite
  // differently.
  const random = seededRandom(count)
  for (let index = 0; index < count; index++) {
    const [start, swing, depth] = [random() * 7, 0.25 + random() * 0.4, random() * 0.006]
    // A wide arc gets a centre closer to the middle. With a radius of 0.05 and a swing of 0.4, the
    // arc takes 0.02 and leaves 0.03 for the centre, which keeps the noodles within the nest.
    const centre = strewn(index, count, radius * (1 - swing), 0)
    const curve = (share: number): V3 => {
      const x = centre[0] + radius * swing * Math.cos(start + share * 4)
      const y = centre[1] + radius * swing * Math.sin(start + share * 4)
      // The heap is highest in the middle and 0 at the edge. The fourth power dips both ends of a
      // noodle by 6 mm but hardly touches its middle half, which hides the cut ends among the
      // others.
      return [x, y, z + heap * (1 - (x * x + y * y) / radius ** 2) - depth - 0.006 * (2 * share - 1) ** 4]
    }
    noodle(stage, curve, 8, material)
  }
}

function garnish(stage: Stage, radius: number, z: number, count: number) {
  const colors = ['#5f9440', '#e2702c', '#79ab4c', '#6e3a24']
  for (let index = 0; index < count; index++) {
    // Later pieces lie up to 5 mm lower.
    const at = strewn(index, count, radius, z - (0.005 * index) / count)
    stage.at(place(at, index * 50), () => stage.box([0, 0, 0], [0.007, 0.005, 0.004], food(colors[index % 4]), 0.0012))
  }
}

export function dryNoodles(stage: Stage) {
  pool(stage, 0.052, 0.086, food('#c9a35c', 0.9))
  nest(stage, 0.049, 0.096, 0.002, 60, food('#f1dba2', 0.9))
}

/**
 * The soup is a little wider than the lining at that height, so no gap shows at its edge. The
 * noodles rise from 0.102 to about 0.11, near the rim, and the garnish lies at that height.
 */
export function cookedNoodles(stage: Stage) {
  pool(stage, 0.054, 0.097, SOUP)
  nest(stage, 0.05, 0.102, 0.008, 44)
  garnish(stage, 0.04, 0.11, 13)
}

/** Noodles that hang over chopsticks at `from` and reach down to `to`. */
export function bundle(stage: Stage, from: V3, to: V3, count: number) {
  const random = seededRandom(3)
  // The width grows with the root of the count, so the bundle stays equally dense: 4 noodles get 8
  // mm, 16 get 16 mm.
  const width = 0.004 * Math.sqrt(count)
  for (let index = 0; index < count; index++) {
    const top = strewn(index, count, width * 0.6, 0)
    // Ends are lifted by up to 2.5 cm at random, so the noodles are not cut off level.
    const end = add(to, strewn(index, count, width, random() * 0.025))
    // Noodles near the middle lie highest, and those further out sink a little over the
    // chopsticks.
    const start = add(from, [top[0], top[1], 0.008 - Math.hypot(...top) * 0.3])
    // The root puts the widest bulge a quarter of the way along. It is 0 at both ends, so a noodle
    // still starts and ends at its given points.
    const curve = (share: number) =>
      add(mix(start, end, share ** 1.5), [
        top[0] * 0.7 * Math.sin(share ** 0.5 * Math.PI),
        top[1] * 0.7 * Math.sin(share ** 0.5 * Math.PI),
        0,
      ])
    // Neighbours get 7, 8 or 9 crimps, so their waves do not line up.
    noodle(stage, curve, 7 + (index % 3))
  }
}

export const SMALL_BOWL_HEIGHT = 0.04

export function smallBowl(stage: Stage, helping: 'two noodles' | 'heaped') {
  bowl(stage, 0.046, SMALL_BOWL_HEIGHT, glazed('#f7f6f1'), glazed('#6f8fc0'))
  if (helping === 'heaped') {
    pool(stage, 0.04, 0.031, SOUP)
    // The edge of the nest is level with the bowl's rim at 0.04. The heap adds 0.022, which gives
    // the 0.062 at which the garnish lies.
    nest(stage, 0.04, 0.04, 0.022, 46)
    garnish(stage, 0.014, 0.062, 3)
    return
  }
  pool(stage, 0.027, 0.0105, { ...SOUP, color: '#d98c3c' })
  const golden = food('#f2c45c')
  for (const side of [-1, 1]) {
    const curve = (share: number): V3 => {
      const [x, y] = [side * 0.009 + 0.006 * Math.sin(share * 6 + side), (share - 0.5) * 0.05]
      // Flat within 2 cm of the middle, since 0.0004 is 0.02 squared; beyond that the ends climb
      // with the curve of the bowl, by roughly 4 mm at most.
      return [x, y, 0.0135 + 9 * Math.max(0, x * x + y * y - 0.0004)]
    }
    noodle(stage, curve, 4, golden, 0.0024)
  }
}

export const EXERCISE_BOOK_THICKNESS = 0.007

export function exerciseBook(stage: Stage) {
  const cover = card(
    300,
    420,
    `<rect width="300" height="420" fill="#8fb0a4"/><rect width="26" height="420" fill="#4f6f68"/>
    <rect x="72" y="70" width="180" height="104" rx="8" fill="#f3ecd9" stroke="#4f6f68" stroke-width="4"/>
    <path d="M92 112h140M92 144h140M110 310h110M110 340h110" stroke="#4f6f68" stroke-width="3"/>
    <path d="M300 380l-40 40h40z" fill="#d9dcc8"/><circle cx="220" cy="262" r="46" fill="none" stroke="#7a6a48" stroke-width="5" opacity=".25"/>`,
  )
  // The block of pages is 1 mm smaller than the cover on each side and half a millimetre lower, so
  // the cover lies clear on top.
  stage.box([0, 0, 0], [0.128, 0.178, EXERCISE_BOOK_THICKNESS - 0.0005], PAPER, 0.001)
  stage.picture([-0.065, -0.09, EXERCISE_BOOK_THICKNESS], [0.13, 0, 0], [0, 0.18, 0], cover, { rough: 0.9 })
}

/**
 * Five drops shrinking from 7.5 to 3.5 mm in radius; `z` is the surface that they lie on.
 */
export function soupDrops(stage: Stage, z: number) {
  for (let index = 0; index < 5; index++) {
    const radius = 0.0075 - index * 0.001
    stage.mesh(bead(strewn(index, 5, 0.045, z), [radius, radius * 1.2, 0.002]), SOUP)
  }
}

export function sachet(stage: Stage) {
  const clay = createClay(0.001)
  clay.slab([0, 0, 0.0015], [0.027, 0.035, 0.0015], 0.001, 0.001)
  // The ball swells the middle while the slab stays flat as the rim. Both go into the clay before
  // the mesh is taken, so they become one skin.
  clay.ball([0, 0, 0.004], [0.021, 0.028, 0.005], 0.004)
  stage.mesh(clay.mesh(), { color: '#e08a2e', rough: 0.3, specular: 0.6 })
}

export function tissues(stage: Stage) {
  stage.box([0, 0, 0], [0.062, 0.105, 0.028], { color: '#a9c6e4', rough: 0.35 }, 0.009)
  // The paper band is slightly wider and higher than the pack, or it would vanish inside it.
  stage.box([0, 0, 0.0002], [0.063, 0.036, 0.0285], PAPER, 0.009)
  // The tissue starts 1 mm inside the pack, so no gap shows, and rises to a tip off the middle, at
  // u = 0.3, about 3 cm above it.
  const leaf = (u: number, v: number): V3 => [
    u * (0.02 + 0.004 * v),
    0.005 * (v + 1) * Math.sin(u * 5),
    0.027 + 0.016 * (v + 1) * (1 - 0.5 * Math.abs(u - 0.3)),
  ]
  stage.sheet(leaf, paint('#ffffff'), 20, 8)
}
