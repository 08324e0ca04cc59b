// Our desk with nobody at it, through days two to four.
import { bead } from '../../kit/clay.ts'
import { type Material, paint, wood } from '../../kit/materials.ts'
import { latheMesh, sheetMesh, tubeMesh } from '../../kit/meshes.ts'
import { scene } from '../../kit/picture.ts'
import { add, along, mix, place, pose, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { phone } from '../../props/belongings.ts'
import { around, food, outline, pool, steam } from '../../props/table.ts'
import { scarfOverChair } from '../../props/wool.ts'
import { exerciseBook } from '../../sets/room408/noodles.ts'
import { OUR_DESK, onDesk } from '../../sets/room408/plan.ts'
import { GOLD, LAMPLIGHT, room408 } from '../../sets/room408/room.ts'
import { chair, PAPER } from '../../sets/room408/things.ts'
import { ground, lettering, poster } from '../../sets/signs.ts'

/**
 * The placements are nested, so position and turn are measured on the desk's own axes. Lamps and
 * cameras in the scenes use OUR_DESK as a function instead, to turn desk points into room points.
 */
const onOurDesk = (stage: Stage, at: V3, degrees: number, build: () => void) =>
  stage.at(OUR_DESK, () => stage.at(place(at, degrees), build))

/** A soft stripe, made of a row of narrow lamps. */
function sunThroughTheCurtains(stage: Stage, from: V3, to: V3, power: number) {
  // Each lamp has the same offset from the spot it lights, so the beams are parallel and the
  // stripe keeps one slant. On the midday desk the spots are about a tenth apart, close enough to
  // merge. The power is per lamp: seven at 26 make 182.
  for (const at of along(7, (share) => mix(from, to, share))) {
    stage.spot(add(at, [-0.35, 0.5, 0.62]), at, GOLD, power, { angle: 13, soft: 0.005, blend: 0.7 })
  }
}

/**
 * Screen contents on a grid of 100 by 210. The two buttons are centred as a pair: 16 to 47 and 53
 * to 84, with 16 left on either side.
 */
const REQUEST = `<rect width="100" height="210" fill="#8fa6cf"/><rect x="9" y="56" width="82" height="92" rx="9" fill="#fff"/><circle cx="50" cy="82" r="14" fill="#dc9a86"/>
  <path d="M32 106h36M22 116h56" stroke="#8d96a8" stroke-width="4" stroke-linecap="round"/><rect x="16" y="127" width="31" height="14" rx="7" fill="#d5dae4"/><rect x="53" y="127" width="31" height="14" rx="7" fill="#3f9a78"/>`

function medicineBox(stage: Stage) {
  stage.box([0, 0, 0], [0.125, 0.035, 0.075], paint('#f6f6f2'), 0.002)
  // The front of the box is at y -0.0175. The label sits 0.0005 before it, so that the two
  // surfaces do not coincide, and is centred at half the height of 0.075.
  poster(
    stage,
    [0, -0.018, 0.0375],
    [0.12, 0.07],
    `${ground('#f6f6f2')}<path d="M0 44h100v14H0z" fill="#3f8fa8"/>${lettering('退烧药', [50, 23], 26, '#24506a')}`,
  )
}

/** The water bends the light; the glass above it is only a gleam, with the window in it. */
function glassOfWater(stage: Stage) {
  // Pairs of radius and height in thousandths. The profile begins and ends on the axis, which
  // closes the water into a solid, and the last points round off its upper edge at 79.5.
  const water = outline('0 0, 24 0, 27 0.2, 28.8 1, 29.6 2.4, 30 5, 34.2 78, 34.1 79, 33.6 79.4, 32 79.5, 0 79.5')
  stage.mesh(latheMesh([0, 0, 0.0005], water, 96), { color: '#f4fbfd', glass: 1, rough: 0 }, { shadow: false })
  const gleam = (alpha: number): Material => ({ color: '#f4fafc', alpha, rough: 0.05, specular: 1 })
  // A point on the glass at a given height, matching the lathed wall: at 0.118 the radius is
  // 0.0302 + 0.0066 = 0.0368, the 36.8 of that outline. Rims and window gleam rely on this to lie
  // on the glass.
  const wall = (share: number, z: number) => around(share, 0.0302 + 0.056 * z, z)
  stage.mesh(latheMesh([0, 0, 0], outline('34.6 79, 36.8 118'), 96), gleam(0.1), { shadow: false })
  // The first ring is the lip of the glass, the second the water line at 0.0795, drawn half as
  // strong. Change the water's height and the second must follow.
  for (const [z, alpha] of [
    [0.118, 0.6],
    [0.0795, 0.3],
  ]) {
    const rim = along(96, (share) => wall(share, z))
    stage.mesh(
      tubeMesh(
        rim,
        rim.map(() => 0.0008),
        8,
      ),
      gleam(alpha),
      { shadow: false },
    )
  }
  const window = (u: number, v: number) => wall(0.64 + 0.013 * u, 0.064 + 0.04 * v)
  stage.mesh(sheetMesh(window, 6, 20), gleam(0.2), { shadow: false })
}

function oden(stage: Stage) {
  // The profile climbs the outside, turns over the rim at 98 and comes back down to an inner floor
  // at 10, which gives the paper a thickness.
  stage.lathe([0, 0, 0], outline('0 0, 48 0, 67 92, 71 94, 71 98, 66 96, 48 10, 0 10'), PAPER, 64)
  // The band stands slightly proud of the cup: at height 30 the wall has a radius of about 54.2
  // against 55, at 62 about 60.8 against 62. A tighter band would sink into the paper.
  stage.lathe([0, 0, 0], outline('55 30, 62 62'), paint('#c63a32'), 64)
  // At this height the inner wall has a radius of about 0.0627 and the outer one 0.0645, so 0.063
  // runs just into the paper and leaves no gap around the broth.
  pool(stage, 0.063, 0.08, { color: '#b9712f', rough: 0.08, specular: 0.7 })
  stage.lathe([-0.028, -0.018, 0.075], outline('25 0, 25 18, 22 22, 0 22'), food('#ecd9a6'))
  stage.mesh(bead([0.028, -0.02, 0.088], [0.021, 0.025, 0.02]), food('#d9a468'))
  stage.at(pose([0.03, 0.025, 0.075], 20, -10, 18), () =>
    stage.box([0, 0, 0], [0.036, 0.014, 0.05], food('#8f8378'), 0.004),
  )
  // The index spreads the skewers: their feet are 0.025 apart in x and their tips 0.08. The lowest
  // ball sits at 0.07 + 0.2 * 0.14 = 0.098, above the broth at 0.08.
  for (const [index, color] of ['#f1e2c4', '#cf8340'].entries()) {
    const [foot, tip]: V3[] = [
      [-0.025 + index * 0.025, 0.025 - index * 0.008, 0.07],
      [-0.065 + index * 0.08, 0.05, 0.21],
    ]
    stage.rod(foot, tip, 0.0018, wood('#dcbf92'))
    for (const share of [0.2, 0.41, 0.62]) stage.mesh(bead(mix(foot, tip, share), 0.0165), food(color))
  }
}

export default [
  scene('day2-midday-desk.jpg', (stage) => {
    room408(stage, 'day', { mugAt: OUR_DESK([-0.115, 0.16, 0]) })
    onOurDesk(stage, [0, 0.02, 0], -8, () => phone(stage))

    onOurDesk(stage, [0.07, -0.2, 0], 12, () => exerciseBook(stage))
    // The two ends are converted to the room first, because the lamp offsets inside the function
    // are room directions.
    sunThroughTheCurtains(stage, OUR_DESK([-0.26, 0.2, 0]), OUR_DESK([0.24, -0.1, 0]), 26)
    stage.area(OUR_DESK([-0.4, -0.5, 0.7]), OUR_DESK([0, 0, 0]), [0.6, 0.6], '#dce8ff', 8)
    stage.camera = { at: OUR_DESK([0, -0.5, 0.68]), to: OUR_DESK([0, 0.03, 0]), lens: 33, fstop: 4, shift: -0.08 }
  }),

  scene('day2-evening-phone.jpg', (stage) => {
    room408(stage, 'night', { ourDrawer: 0.1 })
    onOurDesk(stage, [0, -0.19, 0], -7, () => phone(stage, REQUEST))
    stage.spot(OUR_DESK([-0.6, 0.1, 0.45]), OUR_DESK([0, -0.18, 0]), LAMPLIGHT, 26, { angle: 60, blend: 1 })
    stage.camera = { at: OUR_DESK([0, -0.6, 0.48]), to: OUR_DESK([0, -0.2, 0]), lens: 38, fstop: 4, shift: -0.2 }
  }),

  scene('day3-fever-medicine.png', (stage) => {
    room408(stage, 'overcast')
    onOurDesk(stage, [-0.04, -0.03, 0], 14, () => medicineBox(stage))
    onOurDesk(stage, [0.068, 0.03, 0], 0, () => glassOfWater(stage))
    stage.spot(OUR_DESK([-0.3, -0.2, 0.6]), OUR_DESK([0.07, 0.05, 0]), GOLD, 26, { angle: 22, blend: 1 })
    stage.area(OUR_DESK([-0.3, -0.6, 0.4]), OUR_DESK([0, 0, 0]), [0.6, 0.6], '#dce8ff', 4)
    // The slight roll tilts the horizon, which the other desk pictures leave level.
    stage.camera = {
      at: OUR_DESK([0, -0.55, 0.24]),
      to: OUR_DESK([0.005, 0, 0.05]),
      lens: 32,
      fstop: 2.8,
      shift: -0.15,
      roll: -3,
    }
  }),

  scene('day4-wait-desk.jpg', (stage) => {
    room408(stage, 'overcast', { mugAt: onDesk(1.02, 0.02) })
    stage.area([0, -0.6, 1.4], [1, 0, 0.7], [0.8, 0.8], '#d6e2f2', 9)
    stage.at(place([0.6, 0.55, 0], 35), () => chair(stage))
    stage.at(place(onDesk(0.95, -0.2), -20), () => phone(stage))

    // Four narrow beams from x 0.46 to 0.72, parallel like those of sunThroughTheCurtains but
    // falling at another slant, and aimed at the chair at about seat height.
    for (const x of along(4, (share) => 0.46 + 0.26 * share))
      stage.spot([x - 0.4, 0.7, 1.45], [x, 0.5, 0.47], '#ffb040', 75, { angle: 9, soft: 0.005 })
    stage.camera = { at: [0.62, -0.95, 1.25], to: [0.86, 0.4, 0.72], lens: 26, fstop: 3.5, shift: -0.13 }
    stage.grade = { ...stage.grade, exposure: 1.1, saturation: 0.9 }
  }),

  scene('day4-night-oden.png', (stage) => {
    room408(stage, 'night')
    // Cup, camera target, steam and the first lamp are all measured from this point, while the
    // chair and the lamp on the scarf keep their own positions.
    const cupAt = onDesk(1.12, -0.42)
    stage.camera = { at: onDesk(1.58, -0.5, 0.27), to: add(cupAt, [0, 0, 0.1]), lens: 33, fstop: 2.2, shift: -0.1 }
    stage.at(place(cupAt, 80), () => oden(stage))
    stage.at(place([0.72, -0.36, 0.06], 84), () => {
      chair(stage)
      scarfOverChair(stage)
    })
    // The steam starts at 0.09, just over the broth's surface at 0.08.
    steam(stage, add(cupAt, [0, 0, 0.09]), [0.2, 0.28], 0.35)
    stage.spot(add(cupAt, [0.3, 0.55, 0.45]), cupAt, LAMPLIGHT, 34, { angle: 55, blend: 1 })
    stage.spot([1.1, 0.2, 1.3], [0.55, -0.38, 0.8], LAMPLIGHT, 22, { angle: 40, blend: 1 })
  }),
]
