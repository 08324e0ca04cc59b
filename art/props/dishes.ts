// Food from the convenience store, each pack opened and about 0.2 wide, and the parts that other meals share with it.
import { bead, type Clay, createClay, model } from '../kit/clay.ts'
import { type Material, paint } from '../kit/materials.ts'
import { seededRandom } from '../kit/random.ts'
import { add, along, mul, norm, place, pose, SIDES, scaled, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { bowl, food, fork, glazed, strewn } from './table.ts'

const TRAY: Material = { color: '#24232a', rough: 0.3 }
const NORI: Material = { color: '#1c2c22', rough: 0.4, vary: 0.4, varyScale: 200 }
const RICE: Material = { color: '#f8f4e8', rough: 0.4 }
const GREEN = food('#5f9e3c')
const FILM: Material = { color: '#ffffff', rough: 0.15, specular: 1, alpha: 0.22 }

/**
 * Three steps: a rounded block 0.04 high, a hollow that leaves walls of 0.005 and a floor of
 * 0.006, and a wide cut that takes off everything above 0.026 for a flat rim.
 */
function tray(stage: Stage, [width, depth]: [number, number], material = TRAY) {
  model(stage, 0.0015, material, (clay) => {
    clay.slab([0, 0, 0.02], [width / 2, depth / 2, 0.02], 0.018)
    clay.cut.slab([0, 0, 0.036], [width / 2 - 0.005, depth / 2 - 0.005, 0.03], 0.016, 0.002)
    clay.cut.slab([0, 0, 0.046], [0.2, 0.2, 0.02], 0.001, 0.002)
  })
}

/** A lump of rice with its grains showing. */
export function rice(stage: Stage, shape: (clay: Clay) => void) {
  const clay = createClay(0.0025)
  shape(clay)
  const lump = clay.mesh()
  stage.mesh(lump, RICE)
  // The fixed seed gives the same grains on each build. The filter draws once for every corner
  // before the loop draws three numbers for each grain, so an extra draw would change all that
  // follow.
  const random = seededRandom(2)
  for (const corner of lump.corners.filter(() => random() < 0.22)) {
    // A grain is 0.0066 long and centred on a corner of the lump, in a random direction, so it
    // partly sticks out. The four radii match the four points and make its ends thin.
    const half = mul(norm([random() - 0.5, random() - 0.5, random() - 0.5]), 0.0033)
    stage.tube(
      along(3, (share) => add(corner, mul(half, share * 2 - 1))),
      [0.0007, 0.0016, 0.0016, 0.0007],
      RICE,
      5,
    )
  }
}

/** A low mound of pieces, each built by `piece` at its own origin. */
export function heap(stage: Stage, count: number, radius: number, height: number, piece: (index: number) => void) {
  for (let index = 0; index < count; index++) {
    // Early pieces lie highest. With 17 pieces and a height of 0.026, the first is at 0.026 and
    // the last at about 0.0015.
    const at = strewn(index, count, radius, height * (1 - index / count))
    // Turn and tilt come from the index, so the pieces look tossed but stay the same on each
    // build.
    stage.at(pose(at, index * 83, 18 * Math.sin(index * 3), 14 * Math.cos(index * 5)), () => piece(index))
  }
}

/**
 * The root narrows the leaf to a point at both ends, and needs `u` within -1 to 1. The tips droop
 * and the long edges curl up.
 */
export const leafOf = (stage: Stage, size: number, material = GREEN) =>
  stage.sheet(
    (u, v) => [u * size, v * size * 0.55 * Math.sqrt(1 - u * u), size * (0.3 * v * v - 0.25 * u * u + 0.3)],
    material,
    8,
    6,
  )

export function egg(stage: Stage, white: V3, yolk: number) {
  stage.mesh(bead([0, 0, 0], white), { color: '#fdfaf0', rough: 0.3 })
  // The yolk is centred at 0.6 of the white's half height, so it stands out: for 0.008 and a yolk
  // of 0.012 its top is at 0.0114.
  stage.mesh(bead([0.002, 0, white[2] * 0.6], [yolk, yolk, yolk * 0.55]), glazed('#f5a414'))
}

function broccoli(stage: Stage) {
  for (let bud = 0; bud < 9; bud++)
    stage.mesh(bead(strewn(bud, 9, 0.012, 0.012 - bud * 0.001), 0.0065), food('#3f8a3a', 0.8))
}

function sandwich(stage: Stage) {
  // The fourth power lifts the film at its corners: 0.012 there, but almost nothing halfway out.
  stage.sheet(
    (u, v) => [u * 0.11, v * 0.095, 0.003 + 0.002 * Math.sin(u * 9 + v * 5) + 0.012 * (u * v) ** 4],
    FILM,
    30,
    30,
  )
  // A square slice stands on one corner, and its lower half is cut away.
  const layer = (y: number, thickness: number, material: Material, half = 0.044) => {
    const square = createClay(0.0013)
    // The rounding can't exceed half the thickness: a layer of 0.004 gets 0.002.
    square.slab([0, y, 0], [half, thickness / 2, half], Math.min(0.004, thickness / 2))
    const { corners, faces } = square.mesh()
    // After the turn, corners below 0 are moved up to 0 and not removed. The faces stay valid, and
    // the lower half collapses into a flat base.
    const onCorner = corners.map(pose([0, 0, 0], 0, 0, 45)).map(([x, depth, z]): V3 => [x, depth, Math.max(0, z)])
    stage.mesh({ corners: onCorner, faces }, material)
  }
  for (const side of SIDES) {
    stage.at(place([side * 0.036, side * 0.04, 0.005], -16), () => {
      for (const y of [-0.02, 0.02]) layer(y, 0.012, food('#f3dfb4', 0.9))
      // The slices leave the space from -0.014 to 0.014, and the fillings use it up exactly: this
      // one from -0.004 to 0.014, the next down to -0.008, and the frill, 0.006 thick, the rest.
      // Changing one thickness means moving its neighbours.
      layer(0.005, 0.018, food('#f6c42c'), 0.045)
      layer(-0.006, 0.004, food('#e08f86'), 0.046)
      // The frill follows the two upper edges, from 0.002 at the ends to 0.066 at the tip, just
      // beyond the bread's 0.062.
      const frill = along(
        90,
        (share): V3 => [
          0.13 * (share - 0.5),
          -0.011 + 0.002 * Math.sin(share * 60),
          0.066 - 0.128 * Math.abs(share - 0.5) + 0.0015 * Math.cos(share * 47),
        ],
      )
      stage.tube(frill, 0.003, GREEN, 6)
    })
  }
}

function pasta(stage: Stage) {
  tray(stage, [0.21, 0.16])
  // Strands and sauce draw from the same source in turn, so changing the number of strands also
  // changes the sizes of the blobs.
  const random = seededRandom(4)
  for (let strand = 0; strand < 110; strand++) {
    const [x, y] = strewn(strand, 110, 0.045, 0)
    const [start, swing, lift] = [random() * 7, 0.014 + random() * 0.014, random() * 0.008]
    // Each strand is an arc of 4 radians, stretched 1.3 times along x. Its height falls with the
    // distance from the middle, so the strands together form a mound, and both ends dip by a
    // further 0.006.
    const course = along(18, (share): V3 => {
      const [px, py] = [1.3 * (x + swing * Math.cos(start + share * 4)), y + swing * Math.sin(start + share * 4)]
      return [px, py, 0.036 + lift - 2.6 * px * px - 4 * py * py - 0.006 * (2 * share - 1) ** 4]
    })
    stage.tube(course, 0.0018, food(strand % 4 ? '#efbf58' : '#e08a38'), 6)
  }
  model(stage, 0.0015, food('#b82c14', 0.2), (clay) => {
    for (let blob = 0; blob < 46; blob++)
      clay.ball(strewn(blob, 46, 0.036, 0.048 - blob * 0.00025), 0.004 + 0.003 * random(), 0.004)
  })
  for (const turn of [20, 140]) stage.at(place([0.006 - turn / 12000, 0, 0.057], turn), () => leafOf(stage, 0.012))
  // The scale is inside the placement, so it enlarges the fork and not its distance from the tray.
  stage.at(place([0, -0.108, 0], 80), () => stage.at(scaled(1.3), () => fork(stage, glazed('#fbfaf5'))))
}

/**
 * The rice comes up to about 0.054, and the toppings of the two bowls are placed by that height.
 */
function riceBowl(stage: Stage, material: Material) {
  bowl(stage, 0.1, 0.055, material)
  rice(stage, (clay) => clay.ball([0, 0, 0.04], [0.085, 0.085, 0.014]))
}

function chicken(stage: Stage) {
  riceBowl(stage, glazed('#8a2f28'))
  for (const x of along(5, (share) => -0.055 + share * 0.082)) {
    stage.at(pose([x, -0.012 - x * 0.2, 0.061], -12, 0, 24), () => {
      // The slices are longest in the middle of the row: 0.043 at x = -0.014 and about 0.036 at
      // the ends.
      const long = 0.043 - 4 * (x + 0.014) ** 2
      stage.box([0, 0, -0.008], [0.017, long * 2 - 0.004, 0.014], food('#ebcfa0'), 0.005)
      stage.mesh(bead([0, 0, 0.006], [0.0105, long, 0.006]), { ...food('#9c4a14', 0.18), vary: 0.9 })
      for (const y of [-0.02, 0.003, 0.018])
        stage.mesh(bead([y * 0.1, y + x * 0.1, 0.0118], [0.001, 0.0018, 0.0008]), RICE)
    })
  }
  stage.at(place([0.05, 0.035, 0.058], 50), () => egg(stage, [0.027, 0.02, 0.008], 0.012))
  for (const x of [-0.03, -0.002]) stage.at(place([x, 0.058, 0.054]), () => broccoli(stage))
}

function omurice(stage: Stage) {
  tray(stage, [0.215, 0.155], glazed('#f3efe6'))
  model(stage, 0.0015, { ...food('#f7c22c'), vary: 0.12 }, (clay) => {
    clay.ball([0, -0.008, 0.018], [0.078, 0.046, 0.034])
    clay.limb([-0.088, -0.008, 0.016], [0.088, -0.008, 0.016], 0.008, 0.008, 0.014)
  })
  const ketchup = along(90, (share): V3 => {
    // x and y are measured from the middle of the omelette, so the height can follow its dome. The
    // -0.008 comes in afterwards, to match the dome's own shift. The sum under the root stays
    // below 0.7, so the root is real along the whole stroke.
    const [x, y] = [0.11 * (share - 0.5), 0.022 * Math.sin(share * 22) * Math.sin(0.4 + share * 2.3)]
    return [x, y - 0.008, 0.02 + 0.034 * Math.sqrt(1 - (x / 0.08) ** 2 - (y / 0.047) ** 2)]
  })
  stage.tube(ketchup, 0.0036, glazed('#c4200f'), 8)
  stage.at(place([0.07, 0.048, 0.018]), () => broccoli(stage))
  stage.mesh(bead([-0.072, 0.048, 0.02], 0.014), glazed('#d8321e'))
}

function bibimbap(stage: Stage) {
  riceBowl(stage, TRAY)
  // Five heaps, 72 degrees apart: the outer placement turns and the inner one moves 0.058 out
  // along the turned axis. `heap` turns each strip by 83 degrees times its index, and the
  // innermost placement takes that back, so the strips of a wedge lie roughly parallel, within 25
  // degrees.
  for (const [wedge, color] of ['#e8761e', '#3f8a34', '#6e3a22', '#eadc9a', '#c43018'].entries()) {
    stage.at(place([0, 0, 0.053], wedge * 72 + 10), () =>
      stage.at(place([0.058, 0, 0]), () =>
        heap(stage, 46, 0.024, 0.011, (index) =>
          stage.at(place([0, 0, 0], -index * 83 + 25 * Math.sin(index)), () =>
            stage.rod([-0.013, 0, 0], [0.013, 0, 0], 0.0027, food(color)),
          ),
        ),
      ),
    )
  }
  stage.at(place([0, 0, 0.066]), () => egg(stage, [0.038, 0.035, 0.005], 0.016))
}

function riceBall(stage: Stage) {
  rice(stage, (clay) => {
    clay.path(
      [
        [-0.029, 0, 0.019],
        [0.029, 0, 0.019],
        [0, 0, 0.068],
        [-0.029, 0, 0.019],
      ],
      0.017,
      0.003,
    )
    clay.ball([0, 0, 0.036], [0.03, 0.018, 0.028], 0.003)
  })
}

/** A single one, on the film that it was wrapped in. */
function onigiri(stage: Stage) {
  stage.at(place([0, -0.02, 0], 14), () => {
    // The film's shape is a function of its own so that the red strip can run along it at u = 0.82
    // and follow each wave.
    const film = (u: number, v: number): V3 => [
      u * 0.1,
      v * 0.078,
      0.002 + 0.002 * Math.sin(u * 9 + v * 5) + 0.012 * (u * v) ** 4,
    ]
    stage.sheet(film, FILM, 30, 30)
    stage.tube(
      along(20, (share) => film(0.82, share * 2 - 1)),
      0.0016,
      paint('#c63a32'),
      6,
    )
    stage.at(pose([-0.008, 0.004, 0.004], -8, -14), () =>
      stage.at(scaled(1.25), () => {
        riceBall(stage)
        stage.box([0, 0, -0.001], [0.038, 0.046, 0.044], NORI, 0.003)
      }),
    )
  })
}

function sushi(stage: Stage) {
  tray(stage, [0.215, 0.165])
  for (let index = 0; index < 8; index++) {
    // The remainder picks the column and the test on 4 the row.
    stage.at(place([-0.072 + (index % 4) * 0.048, index < 4 ? 0.036 : -0.036, 0.008], -14), () => {
      rice(stage, (clay) => clay.slab([0, 0, 0.011], [0.014, 0.025, 0.011], 0.01))
      // Pieces 5 to 7 get the yellow topping and a band. The `return` leaves just this piece's
      // callback, so the loop goes on.
      if (index > 4) {
        stage.box([0, 0, 0.021], [0.033, 0.06, 0.012], food('#f6cb3c'), 0.004)
        stage.box([0, 0, 0], [0.035, 0.012, 0.034], NORI, 0.003)
        return
      }
      model(stage, 0.001, food('#f26a34', 0.25), (clay) =>
        clay.path(
          along(8, (share): V3 => [0, 0.044 * (share - 0.5), 0.028 - 0.022 * (share - 0.5) ** 2]),
          0.017,
          0.0002,
          { across: [0, 0, 1], by: 3.6 },
        ),
      )
      // The stripes bend with the topping: its path drops by about 11 times y squared, and the
      // same 11 here keeps them on its surface.
      for (const y of [-0.02, -0.008, 0.004, 0.016])
        stage.tube(
          along(
            6,
            (share): V3 => [
              0.028 * (share - 0.5),
              y + 0.008 * share,
              0.0328 - 11 * (y + 0.008 * share) ** 2 - 0.008 * (share - 0.5) ** 2,
            ],
          ),
          0.0007,
          food('#fbd2b4'),
          5,
        )
    })
  }
}

function croissant(stage: Stage) {
  stage.at(place([0.01, 0.025, 0], 10), () => {
    stage.box([0, 0, 0], [0.19, 0.15, 0.004], paint('#efe2c6'), 0.001)
    // Slightly wider and higher than the paper, so the stripes show on its surface and edges.
    for (const y of [0.05, 0.062]) stage.box([0, y, 0.0002], [0.191, 0.005, 0.0042], paint('#c63a32'), 0)
  })
  // Nine rolls on an arc of radius 0.072, shrinking from 1 in the middle to 0.34 at the tips. The
  // angle is in radians, and the factor 57 turns it into degrees for `place`.
  for (let roll = -4; roll <= 4; roll++) {
    const size = 1 - 0.165 * Math.abs(roll)
    const angle = roll * 0.36 * (1 - 0.02 * Math.abs(roll))
    stage.at(
      place([0.072 * Math.sin(angle), 0.072 * Math.cos(angle) - 0.052, 0.004 + 0.025 * size], -angle * 57),
      () => {
        const crust = {
          ...food('#c8741f', 0.3),
          vary: 0.55,
          varyScale: 45,
          bump: { type: 'wave', scale: 70, strength: 0.5, dist: 0.002, dir: 'X' },
        } satisfies Material
        stage.mesh(bead([0, 0, 0], [0.023 - 0.001 * Math.abs(roll), 0.036 * size, 0.03 * size]), crust)
        // The pale bead is wider than the crust but lower, so it shows in the grooves between the
        // rolls.
        stage.mesh(
          bead([0, 0, -0.001], [0.034 - 0.004 * Math.abs(roll), 0.029 * size, 0.024 * size]),
          food('#efc47c', 0.6),
        )
      },
    )
  }
  for (let crumb = 0; crumb < 16; crumb++)
    stage.at(place(add(strewn(crumb, 16, 0.06, 0), [0, -0.1, 0]), crumb * 50), () =>
      stage.box([0, 0, 0], [0.003 + (crumb % 3) * 0.002, 0.003, 0.0015], food('#e0a04c'), 0.0006),
    )
}

/**
 * The keys are the functions' own names, so renaming a builder renames its pack.
 */
export const PACKS = { sandwich, pasta, chicken, omurice, bibimbap, onigiri, sushi, croissant }
