// Meals that people were pleased enough with to post.
import { bead, createClay } from '../../kit/clay.ts'
import { cloth, glow, type Material, metal, paint, wood } from '../../kit/materials.ts'
import { photo } from '../../kit/picture.ts'
import { seededRandom } from '../../kit/random.ts'
import { add, along, place, pose, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import {
  around,
  bowl,
  CHINA,
  chopsticks,
  food,
  fork,
  glazed,
  outline,
  plate,
  pool,
  steam,
  strewn,
} from '../../props/table.ts'

/** The table's top lies at height 0. Whoever holds the phone over it does not hold it straight. */
function table(stage: Stage, top: Material, from: V3, to: V3, roll: number) {
  stage.box([0, 0, -0.03], [4, 4, 0.03], top)
  // Sets the whole camera with one lens and aperture for all meals, so a caller chooses only where
  // it stands, where it looks and how far it tips.
  stage.camera = { at: from, to, lens: 52, fstop: 3.5, roll }
}

function creamCake(stage: Stage) {
  // All the cream is gathered in this one clay and turned into a single mesh at the end. Anything
  // added after cream.mesh() would not be in that mesh.
  const cream = createClay(0.0014)
  // The wall is a stack of rings at radius 0.058, from height 0.016 to 0.056. The cake is hollow,
  // and the flattened ball after it closes the top.
  for (const level of along(5, (share) => 0.016 + share * 0.04))
    cream.path(
      along(36, (share) => around(share, 0.058, level)),
      0.011,
      0.002,
    )
  cream.ball([0, 0, 0.06], [0.066, 0.066, 0.009], 0.002)
  for (let rosette = 0; rosette < 10; rosette++) {
    const foot = around(rosette / 10, 0.052, 0.07)
    // Seven ridges start on a small circle and meet in one point 0.016 above it, like piped cream.
    for (let ridge = 0; ridge < 7; ridge++)
      cream.limb(add(foot, around(ridge / 7, 0.008, 0)), add(foot, [0, 0, 0.016]), 0.0045, 0.0015, 0.001)
  }
  // On a radius of 0.072, 34 pearls are about 0.0133 apart and 0.013 across, so they just about
  // touch.
  for (let pearl = 0; pearl < 34; pearl++) cream.ball(around(pearl / 34, 0.072, 0.011), 0.0065, 0.001)
  stage.mesh(cream.mesh(), { color: '#fbf3e2', rough: 0.5 })
  stage.rod([0, 0, 0.06], [0.001, 0, 0.13], 0.003, paint('#e59aa4'))
  stage.lathe([0.001, 0, 0.132], outline('0 0, 3 2, 4 7, 3 13, 1 20, 0 24'), glow('#ffc36e', 9), 12)
  // The flame ends at height 0.156. The light sits above it at 0.175, outside the flame's own
  // shape.
  stage.point([0.001, -0.002, 0.175], '#ffb060', 0.3, 0.012)
}

/**
 * The seed settles the size of the ends and the place of the sesame, so the same seed gives the
 * same wing again.
 */
function wing(stage: Stage, seed: number) {
  const random = seededRandom(seed)
  const meat = createClay(0.0014)
  meat.ball([0, 0.004, 0.012], [0.034, 0.023, 0.014])
  meat.limb([-0.03, -0.006, 0.011], [0.033, -0.009, 0.01], 0.0135, 0.011, 0.01)
  for (const end of SIDES) meat.ball([end * 0.036, 0.004, 0.011], 0.008 + random() * 0.003, 0.006)
  // Three slightly slanted grooves, cut out of the meat near its top. They must be made before the
  // mesh is.
  for (const x of [-0.013, 0, 0.013])
    meat.cut.limb([x - 0.004, -0.013, 0.0235], [x + 0.004, 0.013, 0.0235], 0.0026, 0.0026, 0.003)
  stage.mesh(meat.mesh(), { ...food('#a2561c', 0.2), vary: 1, varyScale: 60 })
  for (let sesame = 0; sesame < 7; sesame++) {
    // The height of a seed falls off with the squares of x and y to follow the rounded top. At x
    // 0.023, y 0.009 it drops from 0.0265 to about 0.022.
    const [x, y] = [(random() - 0.5) * 0.046, (random() - 0.5) * 0.018]
    stage.mesh(bead([x, y, 0.0265 - 6 * x * x - 14 * y * y], [0.0017, 0.0011, 0.0009]), food('#f6e6bd'))
  }
}

function wingBones(stage: Stage) {
  const bones = createClay(0.001)
  for (const side of SIDES) {
    // The two bones are 0.006 apart at the ends and 0.014 in the middle, with thick ends and a
    // thin shaft.
    bones.path(
      [
        [-0.028, side * 0.003, 0.004],
        [0, side * 0.007, 0.003],
        [0.028, side * 0.003, 0.004],
      ],
      [0.0045, 0.0022, 0.004],
      0.002,
    )
  }
  stage.mesh(bones.mesh(), food('#c9a377'))
}

function springOnion(stage: Stage, count: number, radius: number, z: number) {
  for (let index = 0; index < count; index++) {
    const at = strewn(index, count, radius, z)
    stage.rod(at, add(at, around(index * 0.37, 0.006, 0.001)), 0.0024, food('#6aa842'))
  }
}

function pot(stage: Stage, material: Material) {
  // The outline climbs the outside, goes over the rim and comes down the inside to a floor at
  // 0.01, so the pot has real thickness.
  stage.lathe([0, 0, 0], outline('120 0, 138 8, 146 60, 153 62, 153 66, 142 65, 134 12, 0 10'), material, 72)
  for (const side of SIDES) {
    // The square root makes the curve leave the wall steeply and flatten out, as a handle does. It
    // reaches 0.185 at the middle, and share must stay between 0 and 1, since a negative sine
    // would give NaN.
    const handle = along(
      12,
      (share): V3 => [
        side * (0.14 + 0.045 * Math.sin(share * Math.PI) ** 0.5),
        0.04 * Math.cos(share * Math.PI),
        0.054,
      ],
    )
    stage.tube(handle, 0.006, material)
  }
}

/** A thin slice of beef, rolled up, lying along x. */
function beefRoll(stage: Stage, color: string) {
  // The brick pattern serves as marbling: its pale mortar makes thin streaks of fat.
  const marbled: Material = { ...food(color), brick: { w: 0.019, h: 1, gap: 0.0016, mortar: '#e6bfa8' } }
  // v runs from -1 to 1, so the angle covers 12 radians, almost two turns, while the radius grows
  // from 0.0065 to 0.0125 and forms a spiral.
  stage.sheet(
    (u, v) => [u * 0.028, (0.0095 + 0.003 * v) * Math.cos(v * 6), 0.012 + (0.0095 + 0.003 * v) * Math.sin(v * 6)],
    marbled,
    2,
    40,
  )
}

function boilingBroth(stage: Stage) {
  const SURFACE = 0.05
  const broth: Material = {
    color: '#ad300a',
    rough: 0.14,
    specular: 0.6,
    vary: 1,
    varyScale: 40,
    bump: { type: 'noise', scale: 45, strength: 0.5 },
  }
  // The radius lies between the pot's inner and outer wall at this height, about 0.140 and 0.144,
  // so the edge of the broth is hidden in the metal.
  pool(stage, 0.142, SURFACE, broth)
  for (let index = 0; index < 46; index++) {
    stage.mesh(
      bead(add(strewn(index, 46, 0.06, SURFACE), around(index * 0.23, 0.006, 0)), 0.003 + (index % 4) * 0.0015),
      glazed(index % 3 ? '#d9601c' : '#f0a050'),
    )
  }
  for (let index = 0; index < 160; index++)
    stage.mesh(bead(strewn(index, 160, 0.135, SURFACE), 0.0022), food(index % 3 ? '#5a140a' : '#f0d08a'))
  // Each piece is drawn with height 0 as the surface of the broth. Those set at -0.008 are partly
  // sunk.
  const afloat = [
    () => stage.box([0, 0, -0.008], [0.028, 0.028, 0.02], food('#f5e6c2'), 0.004),
    () =>
      stage.tube(
        along(6, (share): V3 => [share * 0.04 - 0.02, 0.008 * share ** 2, 0.003]),
        along(6, (share) => 0.0055 * (1 - share ** 3) + 0.0006),
        food('#8f140e', 0.2),
      ),
    () => stage.mesh(bead([0, 0, 0.004], 0.014), food('#e9cfa4')),
    () => stage.at(place([0, 0, -0.008]), () => beefRoll(stage, '#9a5a40')),
    () => stage.mesh(bead([0, 0, 0.002], [0.026, 0.013, 0.004]), { ...food('#4f8a34'), vary: 0.7 }),
  ]
  for (let index = 0; index < 23; index++) {
    // Odd pieces go on the outer ring, even ones on the inner. There are five kinds, an odd
    // number, so each kind switches rings from one turn to the next: kind 2 comes at index 2, then
    // at 7.
    stage.at(place(around(index / 23, index % 2 ? 0.112 : 0.078, SURFACE), index * 77), afloat[index % afloat.length])
  }
}

export default [
  photo('shen-cream-cake.png', (stage) => {
    table(stage, wood('#5c4133'), [0.04, -0.42, 0.27], [0.015, 0, 0.06], 3)
    plate(stage)
    creamCake(stage)
    stage.at(place([0.138, -0.03, 0], 8), () => fork(stage))
    stage.world = { color: '#4a5f96', power: 0.35 }
    stage.area([-0.25, -0.35, 0.35], [0, 0, 0.04], [0.3, 0.3], '#ffd2a0', 2.4)
    stage.grade = { exposure: 1.2, vignette: 0.5, glow: 0.2 }
  }),

  photo('hean-chicken-wings.jpg', (stage) => {
    const checked = { ...cloth('#e8dcc2'), brick: { w: 0.06, h: 0.06, gap: 0.005, mortar: '#d9b48a' } }
    table(stage, checked, [0.03, -0.36, 0.48], [0.015, -0.035, 0.03], -6)
    pot(stage, glazed('#5f8f98'))
    pool(stage, 0.138, 0.03, { ...food('#5c2a0c', 0.2), specular: 0.2, vary: 0.6, varyScale: 30 })
    // Ten places round the pot; the two nearest are empty.
    for (let seat = 0; seat < 8; seat++) {
      // Seats 0 to 7 cover -0.03 to 0.67 of a turn. The gap that is left is on the camera's side.
      const share = seat / 10 - 0.03
      stage.at(place(around(share, 0.09, 0.026), share * 360 + 24), () => wing(stage, seat))
    }
    // Seeds 8 and 10 here and 12 for the wing on top are not used in the ring, so no wing is a
    // copy of another.
    for (const side of SIDES) stage.at(place([0, side * 0.025, 0.028], 10), () => wing(stage, 9 + side))
    stage.at(pose([0.005, 0.012, 0.048], 70, 8), () => wing(stage, 12))
    springOnion(stage, 34, 0.125, 0.032)
    for (const [index, x] of [0.085, 0.14].entries())
      stage.at(place([x, -0.175 + index * 0.035, 0.001], 15 + index * 30), () => wingBones(stage))
    // The napkin is 0.001 thick, the same height at which the bones are laid.
    stage.box([0.125, -0.17, 0], [0.15, 0.11, 0.001], paint('#fbfaf6'), 0)
    chopsticks(stage, [0.02, -0.18, 0.003], [-0.2, -0.14, 0.004], wood('#8a5a3a'))
    stage.world = { color: '#dfe4f0', power: 0.45 }
    stage.area([-0.5, 0.05, 0.6], [0, 0, 0], [0.35, 0.35], '#ffeacc', 9)
    stage.grade = { exposure: 1, contrast: 1.08, tint: 0.12 }
  }),

  photo('jiangxiao-hotpot.jpg', (stage) => {
    table(stage, wood('#7d583e'), [0, -0.5, 0.6], [0, 0, 0.03], 7)
    pot(stage, { ...metal('#d2a566'), metal: 0.6 })
    boilingBroth(stage)
    const diners = ['#7fa3c9', '#a9c9b0', '#e2b866', '#d9a0a8']
    diners.forEach((color, seat) => {
      // The offset puts the four bowls near the corners of the picture, the first at 0.135 of a
      // turn.
      const share = seat / 4 + 0.135
      stage.at(place(around(share, 0.22, 0)), () => {
        bowl(stage, 0.05, 0.042, CHINA, glazed(color))
        pool(stage, 0.04, 0.027, food('#c08f52', 0.25))
        springOnion(stage, 7, 0.02, 0.029)
      })
      // Measured from the middle of the pot, so it stays outside the bowl's frame. The tips are
      // just above the broth at 0.056, and the other ends rise to 0.2 as if held by someone out of
      // the picture.
      chopsticks(
        stage,
        around(share - 0.1, 0.06, 0.056),
        around(share - 0.09, 0.46, 0.2),
        wood(seat % 2 ? '#4a3028' : '#e3c79c'),
      )
    })
    stage.at(pose([-0.02, 0.3, 0], 10), () => {
      plate(stage)
      // Raw slices in two columns, in a brighter red than the brown ones in the broth.
      for (const y of along(4, (share) => share * 0.11 - 0.06))
        for (const side of SIDES) stage.at(place([side * 0.031, y, 0.006]), () => beefRoll(stage, '#cf4a4a'))
    })
    steam(stage, [0, 0.02, 0.05], [0.36, 0.3], 0.4)
    stage.world = { color: '#e6d6c8', power: 0.4 }
    stage.area([0.25, 0.2, 0.9], [0, 0, 0], [0.4, 0.4], '#ffeacc', 14)
    stage.grade = { exposure: 1, contrast: 1.08, tint: 0.12 }
  }),
]
