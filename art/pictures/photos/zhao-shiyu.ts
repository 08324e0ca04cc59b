// The two photos in 赵诗雨's moments, both from the week before the rules.
import { DYE } from '../../cast/colors.ts'
import { CAST } from '../../cast/people.ts'
import { bead } from '../../kit/clay.ts'
import { FEELINGS } from '../../kit/doll/feelings.ts'
import { figure } from '../../kit/doll/figure.ts'
import { sitting } from '../../kit/doll/skeleton.ts'
import { cloth, glow, paint, wood } from '../../kit/materials.ts'
import { photo } from '../../kit/picture.ts'
import { seededRandom } from '../../kit/random.ts'
import { along, place, pose, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { bowl, chopsticks, food, glazed, pool, strewn } from '../../props/table.ts'

/**
 * Builds two snapshots, each in a callback that fills the stage `photo` hands it. A set function
 * lays out the background and the `world` light first, then come the people, the lamps and the
 * camera. Z points up and the figures face -y, so both cameras stand at negative y and the
 * backdrops at positive y. The table, the hand beside the tray and the tray itself take their
 * height from TABLE_TOP, so they move together.
 */
const TABLE_TOP = 0.7
const JEANS = cloth(DYE.slate)

/**
 * The rows of bulbs sink as they recede because the camera looks down: its centre line is at about
 * z 0.66 where y is 3 and about -0.02 where y is 6. Bulbs at 2.45 and -0.4 therefore reach from
 * high in the frame to below its middle.
 */
function nightMarket(stage: Stage) {
  const random = seededRandom(3)
  for (const [y, z] of [
    [3, 2.45],
    [4, 1.9],
    [5, 0.9],
    [6, -0.4],
  ]) {
    for (const x of along(15, (share) => 7 * share - 3.5)) {
      // Colour and sideways jitter draw from one seeded sequence, so an extra draw or a swapped
      // order changes the bulbs after it. About a quarter come out redder.
      const color = random() < 0.25 ? '#ff9a7a' : '#ffc978'
      stage.mesh(bead([x + 0.2 * random(), y, z - 0.35 * Math.cos(x * 0.9 + y)], 0.045), glow(color, 5))
    }
  }
  stage.world = { color: '#5a5a92', power: 0.6 }
}

/**
 * Heights stack from the tray's underside: the tray is 0.012 thick, so bowls and plate stand at
 * 0.012, and the plate adds 0.014, which puts the sushi at 0.026.
 */
function setMeal(stage: Stage) {
  const lacquer = glazed('#2a2226')
  stage.box([0, 0, 0], [0.5, 0.3, 0.012], lacquer, 0.005)
  stage.at(place([-0.17, 0.03, 0.012]), () => {
    bowl(stage, 0.06, 0.055, glazed('#dfe4e8'), glazed('#46608c'))
    stage.mesh(bead([0, 0, 0.05], [0.052, 0.052, 0.026]), {
      ...food('#faf6ea'),
      vary: 0,
      bump: { type: 'noise', scale: 220, strength: 1, dist: 0.003 },
    })
  })
  stage.at(place([0.175, 0.04, 0.012]), () => {
    bowl(stage, 0.056, 0.058, glazed('#7c3028'), lacquer)
    pool(stage, 0.05, 0.048, food('#b98a44', 0.15))
    for (let piece = 0; piece < 7; piece++)
      stage.box(strewn(piece, 7, 0.036, 0.044), [0.011, 0.011, 0.007], food(piece % 2 ? '#6f9a4c' : '#f6efdc'), 0.002)
  })
  stage.box([0, -0.04, 0.012], [0.22, 0.13, 0.014], glazed('#e9e6dc'), 0.006)
  for (const [piece, x] of along(3, (share) => 0.15 * share - 0.075).entries()) {
    stage.at(place([x, -0.04, 0.026], -14), () => {
      stage.mesh(bead([0, 0, 0.012], [0.018, 0.038, 0.015]), food('#faf6ea'))
      stage.mesh(bead([0, 0, 0.027], [0.021, 0.047, 0.009]), food(piece === 2 ? '#ecd07c' : '#e88a62', 0.25))
    })
  }
  stage.mesh(bead([0.085, -0.092, 0.031], 0.009), food('#8fb05c'))
  // The plate's front edge is at y -0.105 and the tray's at -0.15, so the chopsticks at -0.128 lie
  // in the strip between them.
  chopsticks(stage, [-0.1, -0.128, 0.016], [0.14, -0.128, 0.016])
}

function japaneseRestaurant(stage: Stage) {
  stage.box([0, -0.6, TABLE_TOP - 0.04], [1.6, 0.8, 0.04], wood('#b99872'), 0.012)
  stage.box([0, 0.3, 0], [2.4, 0.08, 0.85], cloth('#46536f'), 0.03)
  stage.box([0, 0.9, 0], [4, 0.02, 2.4], { ...paint('#e0d4bc'), emit: 0.12 }, 0)
  // Uprights are 0.03 deep and crossbars 0.024, so their front faces do not coincide where they
  // cross.
  for (const x of along(14, (share) => 4 * share - 2)) stage.box([x, 0.88, 0], [0.022, 0.03, 2.4], wood('#6b4d3a'))
  for (const z of along(6, (share) => 0.3 + 2 * share)) stage.box([0, 0.88, z], [4, 0.024, 0.018], wood('#6b4d3a'))
  for (const x of [-0.62, 0.66]) {
    stage.mesh(bead([x, 0.6, 1.3], [0.11, 0.11, 0.15]), glow('#ffc58a', 1.8))
    stage.rod([x, 0.6, 1.14], [x, 0.6, 1.46], 0.05, paint(DYE.black))
    stage.rod([x, 0.6, 1.4], [x, 0.6, 2.4], 0.005, paint(DYE.black))
  }
  stage.world = { color: '#b8a08a', power: 0.45 }
}

export default [
  photo('zhao-sumu-photo.jpg', (stage) => {
    const { face } = FEELINGS.laughing
    const lens: V3 = [0.02, -0.72, 1.5]
    nightMarket(stage)
    stage.at(pose([-0.19, 0, 0], 10, 0, 2.2), () =>
      figure(stage, {
        ...CAST.zhaoshiyu,
        face,
        turn: [-4, -6, 9],
        bottom: JEANS,
        left: { wrist: [-0.33, -0.37, 1.22], elbow: [-0.22, -0.18, 1.14], dir: [-0.5, -1, 0] },
      }),
    )
    // Both share one laughing face; the spread makes a copy, so the stronger blush stays off the
    // shared feeling.
    stage.at(pose([0.2, -0.01, -0.02], -10, 0, -2.2), () =>
      figure(stage, { ...CAST.sumu, face: { ...face, blush: 0.8 }, turn: [2, -6, -11], bottom: JEANS }),
    )
    stage.area([-0.5, -1.1, 1.9], [0, 0, 1.35], [0.7, 0.7], '#ffc98a', 22)
    stage.area([0.8, 0.8, 2], [0, 0, 1.4], [0.6, 0.6], '#9fb4ff', 20)
    stage.camera = { at: lens, to: [0, -0.1, 1.36], lens: 34, fstop: 1.6, roll: 6 }
  }),

  photo('zhao-yellow-photo.jpg', (stage) => {
    japaneseRestaurant(stage)
    // Later spreads win: the sitting pose overrides the feeling where they overlap, and the
    // clothes named here replace those of the cast entry.
    figure(stage, {
      ...CAST.zhaoshiyu,
      ...FEELINGS.laughing,
      ...sitting(0.45, 0.03),
      top: cloth(DYE.white),
      coat: { material: cloth('#f7c614'), length: 0.1 },
      bottom: JEANS,
      left: {
        wrist: [-0.25, -0.25, TABLE_TOP + 0.05],
        dir: [-0.35, -1, -0.15],
        palm: [0, 0, -1],
        curl: 0.15,
        bend: [-0.1, 1, -1],
      },
      right: { wrist: [0.27, -0.17, 0.97], dir: [0.25, -0.1, 1], palm: [0, -1, 0], curl: 0.05 },
    })
    // The tray's left edge falls at x -0.23, just clear of the left wrist at -0.25.
    stage.at(place([0.02, -0.42, TABLE_TOP]), () => setMeal(stage))
    stage.area([-0.6, -1.1, 1.8], [0, -0.15, 0.9], [0.7, 0.7], '#ffead0', 22)
    stage.area([0.7, 0.5, 1.7], [0, 0, 1.1], [0.5, 0.5], '#bcd0ff', 8)
    stage.camera = { at: [0.1, -1.35, 1.2], to: [0.02, -0.2, 0.94], lens: 44, fstop: 3.2, roll: -3 }
    stage.grade = { tint: 0.15 }
  }),
]
