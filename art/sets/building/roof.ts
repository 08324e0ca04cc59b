// Where the drone leaves the parcels: a wall of lockers facing -y, the counter at its right end, the pad before it.
// High walls stand all round, so that no camera can see the edge of the roof.
import { bead, createClay } from '../../kit/clay.ts'
import { glow, type Material, paint } from '../../kit/materials.ts'
import { add, along, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { ground, lettering, poster } from '../signs.ts'
import { CHROME, COLD, DARK_PLASTIC, disc, PETROL } from './fittings.ts'

const SHELL: Material = { ...paint('#e9ebe4'), rough: 0.4 }
const LOCKER_DOOR: Material = { ...paint('#a9c2c0'), rough: 0.4 }
const SAFETY_PAINT = paint('#ec8a34')
/**
 * Metres for the whole wall. Shelves, uprights, doors and hood are worked out from these numbers,
 * but the counter and the parcel in the open locker have fixed sizes, so check those when you
 * change them.
 */
const LOCKER = { width: 0.46, height: 0.36, depth: 0.45, columns: 6, rows: 5, plinth: 0.14 }
/**
 * Height of the lockers' top: 0.14 + 5 × 0.36 = 1.94. The back, the hood and the counter's cabinet
 * use it too.
 */
const TOP = LOCKER.plinth + LOCKER.rows * LOCKER.height
/**
 * Side of the square yard. It has to stay square, because one wall is turned about the middle to
 * make all four.
 */
const YARD = 8

export const PAD: V3 = [0.08, -1.2, 0]
/** The middle of the line of small print under the counter's screen. */
export const SMALL_PRINT: V3 = [1.7, -0.082, 1.25]

/**
 * Returns bare markup, centred on 50, 50. The colour goes into the stroke as it is, so it must be
 * a valid SVG colour.
 */
export const parcelMark = (color: string) =>
  `<path d="M50 10 86 30v40L50 90 14 70V30zM14 30l36 20 36-20M50 50v40M32 20l36 20" fill="none" stroke="${color}" stroke-width="7" stroke-linejoin="round"/>`

/**
 * The origin is the middle of the underside, and the label is on the -y face.
 */
export function parcel(stage: Stage, [width, depth, height]: V3) {
  stage.box([0, 0, 0], [width, depth, height], paint('#b58552'), 0.008)
  // The tape stands 1 mm proud of the top, front and back, so that no two faces share a plane.
  // With a height of 0.16 it runs from 0.088 to 0.161.
  stage.box([0, 0, height * 0.55], [0.045, depth + 0.002, height * 0.45 + 0.001], { color: '#dcb884', rough: 0.3 })
  // The bars' widths come from a remainder and not from chance, so all parcels carry the same
  // label. A share of 0.125 gives x = 20.75 and a width of 3 + 3 = 6.
  const bars = along(
    8,
    (share) => `<rect x="${12 + 70 * share}" y="14" width="${3 + ((share * 24) % 4)}" height="36"/>`,
  )
  poster(stage, [width * 0.24, -depth / 2 - 0.001, height * 0.3], [0.08, 0.05], ground('#f4efe2') + bars.join(''))
}

/** Built from its hinge, which is at the left. */
function lockerDoor(stage: Stage) {
  const { width, height } = LOCKER
  // The leaf is 12 mm short of the locker's edge on all four sides, which leaves room for half of
  // each 20 mm upright and shelf.
  stage.box([width / 2, -0.012, 0.012], [width - 0.024, 0.024, height - 0.024], LOCKER_DOOR, 0.01)
  stage.box([width - 0.06, -0.026, height / 2 - 0.04], [0.018, 0.012, 0.08], CHROME)
  stage.box([0.085, -0.025, height - 0.085], [0.07, 0.004, 0.036], SHELL, 0.001)
}

function openLocker(stage: Stage) {
  const { width, height } = LOCKER
  // The hinge is the origin, so a turn is all it takes. The negative angle swings the leaf out
  // towards -y, and 108 degrees carries it past square.
  stage.at(place([0, 0, 0], -108), () => lockerDoor(stage))
  // The shelf's top is at 0.01 here, so 0.011 sets the parcel down on it with 1 mm to spare.
  stage.at(place([width / 2, 0.15, 0.011], -16), () => parcel(stage, [0.25, 0.17, 0.16]))
  stage.box([width / 2, 0.05, height - 0.026], [0.24, 0.03, 0.014], glow('#ffb45e', 8))
  // The strip above is what one sees glowing; this point, a little below it, throws light on the
  // parcel.
  stage.point([width / 2, 0.02, height - 0.07], '#ff9c42', 3, 0.03)
}

/**
 * Column and row count from 0. For [2, 3] the open door's corner is at x = -1.38 + 0.92 = -0.46
 * and z = 0.14 + 1.08 = 1.22.
 */
function lockers(stage: Stage, open?: [column: number, row: number]) {
  const { width, height, depth, columns, rows, plinth } = LOCKER
  const left = (-columns * width) / 2
  stage.box([0, depth / 2 + 0.02, 0], [columns * width, depth, plinth], DARK_PLASTIC)
  stage.box([0, depth, 0], [columns * width, 0.02, TOP], SHELL)
  // One shelf more than there are rows, since the last one closes the top.
  for (let row = 0; row <= rows; row++)
    stage.box([0, depth / 2, plinth + row * height - 0.01], [columns * width, depth, 0.02], SHELL, 0.003)
  for (let column = 0; column <= columns; column++) {
    // The uprights are 4 mm deeper than the shelves, so their front edges do not lie in one plane
    // where they cross.
    stage.box([left + column * width, depth / 2, plinth], [0.02, depth + 0.004, TOP - plinth], SHELL, 0.003)
    // The last upright has no locker to its right, hence the test on the column inside the inner
    // loop.
    for (let row = 0; row < rows && column < columns; row++) {
      // Without `open` the first comparison fails and open[1] is never read, so all doors stay
      // shut. A place outside the grid does the same.
      const build = column === open?.[0] && row === open[1] ? openLocker : lockerDoor
      stage.at(place([left + column * width, 0, plinth + row * height]), () => build(stage))
    }
  }
  // Moved 0.3 to the right and 0.74 wider than the lockers, the hood runs from x = -1.45 to 2.05
  // and so covers the counter as well.
  stage.box([0.3, 0.17, TOP + 0.01], [columns * width + 0.74, 0.66, 0.24], PETROL, 0.025)
  stage.box([0.3, 0.17, TOP + 0.03], [columns * width + 0.75, 0.67, 0.025], SAFETY_PAINT)
  for (const x of [-0.9, 0.3, 1.5]) poster(stage, [x, -0.162, TOP + 0.15], [0.15, 0.15], parcelMark('#f3f0e4'), 0.5)
}

/** Built around the small print. */
function counter(stage: Stage) {
  // The origin is the small print, 1.25 above the roof, so the floor lies at -1.25 in here.
  const floor = -SMALL_PRINT[2]
  const lit = `<radialGradient id="lit" cy=".4" r=".8"><stop stop-color="#e2f1f0"/><stop offset="1" stop-color="#7fb0c0"/></radialGradient><rect width="100%" height="100%" fill="url(#lit)"/>`
  const print = `<filter id="far"><feGaussianBlur stdDeviation=".55"/></filter>
    <g filter="url(#far)">${lettering('校园物流自助终端 查询本柜取件记录请点击此处', [50, 3], 4.4, '#e4eeec')}</g>`
  stage.box([0, 0.29, floor], [0.62, 0.52, TOP], SHELL, 0.03)
  // Its front is at y = 0.001, just behind the print at y = 0. The orange frame, the black bezel
  // and the screen then each come a little further towards -y; keep that order or one will hide
  // the next.
  stage.box([0, 0.031, -0.46], [0.53, 0.06, 1.08], paint('#35555e'), 0.028)
  stage.box([0, 0, 0.06], [0.46, 0.03, 0.46], { ...SAFETY_PAINT, emit: 0.35 }, 0.014)
  stage.box([0, -0.004, 0.078], [0.424, 0.03, 0.424], DARK_PLASTIC, 0.008)
  poster(stage, [0, -0.02, 0.29], [0.4, 0.4], lit, 0.75)
  stage.mesh(bead([0, 0, 0.565], [0.014, 0.008, 0.014]), { color: '#10151a', rough: 0.1, specular: 0.8 })
  poster(stage, [0, 0, 0], [0.2, 0.012], print)
  stage.box([0, 0, -0.39], [0.29, 0.016, 0.33], { ...CHROME, rough: 0.45, metal: 0.5 }, 0.008)
  for (const [index, key] of [...'123456789←0✓'].entries()) {
    // Three keys to a row, from the top left. '0' has index 10, so it falls in column 1 of row 3:
    // x = 0, z = -0.14 - 0.228 = -0.368.
    const at: V3 = [((index % 3) - 1) * 0.086, -0.012, -0.14 - Math.floor(index / 3) * 0.076]
    stage.box(at, [0.074, 0.024, 0.062], key === '✓' ? SAFETY_PAINT : SHELL, 0.01)
    // Boxes are placed by their underside and posters by their middle, so the sign goes up by
    // 0.031, half the key's height.
    poster(stage, add(at, [0, -0.0125, 0.031]), [0.05, 0.05], lettering(key, [50, 50], 72, '#3c4250'))
  }
}

/** It faces -y. */
function drone(stage: Stage) {
  // Body, arms and motors gather in one clay, which becomes a single mesh after the loops. Add any
  // further shape before that.
  const body = createClay(0.005)
  body.ball([0, 0, 0.19], [0.11, 0.14, 0.06])
  for (const side of SIDES) {
    for (const end of SIDES) {
      const motor: V3 = [side * 0.23, end * 0.21, 0.21]
      body.limb([0, 0, 0.19], motor, 0.03, 0.016, 0.025)
      body.limb(add(motor, [0, 0, -0.012]), add(motor, [0, 0, 0.012]), 0.028, 0.028)
      stage.rod([side * 0.06, end * 0.06, 0.16], [side * 0.12, end * 0.09, 0.012], 0.008, DARK_PLASTIC)
      // The four rotors stop at 85, -15, 15 and -85 degrees, so no two stand alike.
      stage.at(place(add(motor, [0, 0, 0.046]), 35 * side + 50 * end), () => {
        stage.mesh(bead([0, 0, 0], 0.015), SAFETY_PAINT)
        for (const blade of SIDES) stage.mesh(bead([blade * 0.07, 0, 0], [0.07, 0.017, 0.006]), DARK_PLASTIC)
      })
    }
    // One skid for each side, outside the inner loop. Its radius equals its height, so it rests on
    // z = 0, and both legs of that side end on it.
    stage.rod([side * 0.12, -0.15, 0.011], [side * 0.12, 0.15, 0.011], 0.011, DARK_PLASTIC)
  }
  stage.mesh(body.mesh(), SHELL)
  stage.mesh(bead([0, 0.01, 0.228], [0.06, 0.085, 0.028]), SAFETY_PAINT)
  stage.mesh(bead([0, -0.122, 0.182], 0.03), { color: '#10151a', rough: 0.1, specular: 0.8 })
}

function pad(stage: Stage) {
  const height = 0.42
  const radius = 0.52
  const circle = (size: number) =>
    along(48, (share): V3 => [size * Math.cos(share * 2 * Math.PI), size * Math.sin(share * 2 * Math.PI), height])
  disc(stage, [0, 0, 0], [0, 0, height - 0.06], 0.34, SHELL)
  disc(stage, [0, 0, height - 0.06], [0, 0, height], radius, paint('#41565e'))
  stage.tube(circle(radius), 0.014, SAFETY_PAINT, 8)
  stage.tube(circle(0.4), 0.008, SHELL, 8)
  for (const side of SIDES) stage.box([side * 0.15, 0, height], [0.06, 0.44, 0.002], SHELL, 0)
  // The bars' inner edges are at x = ±0.12, so a crossbar of 0.24 fits between them without
  // overlap.
  stage.box([0, 0, height], [0.24, 0.06, 0.002], SHELL, 0)
  // Steps 3, 9, 15 and so on up to 45 give eight lamps, between the white ring at 0.4 and the rim
  // at 0.52.
  for (const lamp of circle(0.465).filter((_, step) => step % 6 === 3))
    stage.mesh(bead(lamp, 0.014), glow('#8ff0cf', 3))
  stage.at(place([0, 0.02, height + 0.002], -22), () => drone(stage))
}

/** `open` is the locker whose door has sprung open, counted from the lower left. */
export function roof(stage: Stage, hour: 'day' | 'night', open?: [column: number, row: number]) {
  const slabs: Material = {
    ...paint('#a3a8a4'),
    vary: 0.2,
    varyScale: 3,
    brick: { w: 0.6, h: 0.6, gap: 0.008, mortar: '#6f7674' },
  }
  // The middle goes to y = -3.4, so the yard reaches from -7.4 to 0.6 and its back wall stands
  // just behind the lockers.
  stage.at(place([0, 0.6 - YARD / 2, 0]), () => {
    stage.box([0, 0, -0.1], [YARD, YARD, 0.1], slabs, 0)
    for (const turn of [0, 90, 180, 270]) {
      stage.at(place([0, 0, 0], turn), () => {
        stage.box([0, YARD / 2, 0], [YARD, 0.2, 2.3], paint('#c4c8c0'), 0)
        // Shifted by half its depth, each coping covers one corner and stops at the inner edge of
        // the next, so they meet without overlapping.
        stage.box([0.15, YARD / 2, 2.3], [YARD, 0.3, 0.07], paint('#7f9b98'), 0.015)
      })
    }
  })
  lockers(stage, open)
  stage.at(place(SMALL_PRINT), () => counter(stage))
  stage.at(place(PAD), () => pad(stage))
  // Night returns early: the sun and the cold grade below belong to the day alone.
  if (hour === 'night') {
    stage.world = { color: '#2c4578', power: 0.8 }
    stage.grade = { exposure: 1.3 }
    return
  }
  stage.world = { color: '#dfeaf2', power: 0.75 }
  stage.sun([4, -2.2, 4.2], [0, 0, 0], '#f6f8ff', 1.3, 0.25)
  stage.grade = { ...COLD, exposure: 0.85, shadows: '#34506a', tint: 0.2 }
}
