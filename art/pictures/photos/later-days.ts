// Photos in the chats and shops of day four and of the days after waking.
import { CARDS, DYE } from '../../cast/colors.ts'
import { CAST, linqingIn, type Outfit } from '../../cast/people.ts'
import { felt, furryHead, noseAndMouth, pair, piece, tallEars } from '../../kit/animal.ts'
import { bead } from '../../kit/clay.ts'
import { INK, thread } from '../../kit/doll/face.ts'
import { figure, garments } from '../../kit/doll/figure.ts'
import { RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { walking } from '../../kit/doll/skeleton.ts'
import { metal, paint, wood } from '../../kit/materials.ts'
import { photo, sticker } from '../../kit/picture.ts'
import { seededRandom } from '../../kit/random.ts'
import { along, place, pose, SIDES, scaled, through } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { shopBag } from '../../props/belongings.ts'
import { braisedPork, greens, placeSetting, prawnsAndPeas, steamer, tomatoSoup } from '../../props/cooking.ts'
import { leafOf } from '../../props/dishes.ts'
import { around, food, glazed, outline, pool } from '../../props/table.ts'
import { CHROME, DARK_PLASTIC } from '../../sets/building/fittings.ts'
import { lawn, paving } from '../../sets/outdoors/landscape.ts'
import { exerciseBook } from '../../sets/room408/noodles.ts'
import { mug, pottedPlant } from '../../sets/room408/things.ts'
import { ground, poster } from '../../sets/signs.ts'
import { studio } from '../../sets/studio.ts'
import { OAK } from '../../sets/town/mall.ts'

/**
 * Both shop pictures come from this one set and differ only in path, outfit and backdrop colour.
 */
const onAStand = (path: string, outfit: Outfit, color: string) =>
  photo(
    path,
    (stage) => {
      // One seamless backdrop. Below v 0 it is flat floor, from 0 to a third it curves up through
      // a quarter circle (1.57 radians), and beyond that it rises straight. At v 1/6 it is at y
      // 1.31 and height 0.29, at v 1 at height 5.
      stage.sheet(
        (u, v) => [
          u * 5,
          v < 0 ? 0.6 + v * 5 : 0.6 + Math.sin(Math.min(1, v * 3) * 1.57),
          v < 0 ? 0 : 1 - Math.cos(Math.min(1, v * 3) * 1.57) + Math.max(0, v * 3 - 1) * 2,
        ],
        paint(color),
        2,
        120,
      )
      // The outline is in thousandths, so this disc is 0.3 in radius and 0.03 high. The clothes
      // are set at 0.035, just clear of it.
      stage.lathe([0, 0, 0], outline('300 0, 300 24, 290 30, 0 30'), paint(DYE.white), 64)
      stage.at(place([0, 0, 0.035], 10), () => {
        garments(stage, linqingIn(outfit))
        // The clothes are drawn without a body, so a turned piece of wood rises from height 1.18
        // to fill the neck.
        stage.lathe([0, 0.015, 1.18], outline('34 0, 32 110, 12 120, 12 135, 24 150, 20 170, 0 178'), OAK)
      })
      stage.world = { color: '#f0e6e0', power: 0.72 }
      stage.area([-1.6, -2.2, 2.2], [0, 0, 0.8], [1.5, 1.5], '#ffead0', 60)
      stage.camera = { at: [0, -4, 1], to: [0, 0, 0.7], lens: 88 }
      stage.grade = { tint: 0.05, vignette: 0.15, grain: 0.01 }
    },
    { height: 800 },
  )

function blushingKitten(stage: Stage) {
  const fur = '#f2c890'
  // The head has to be made first. Eyes, cheeks, nose and mouth are all placed by the object it
  // returns.
  const head = furryHead(stage, fur)
  piece(stage, felt(fur), (clay) => clay.ball([0, 0.01, -0.2], [0.115, 0.1, 0.125]))
  tallEars(
    stage,
    fur,
    [
      [0.082, 0, 0.07],
      [0.12, 0, 0.172],
    ],
    [0.056, 0.012],
  )
  for (const side of SIDES) {
    thread(stage, head, { x: side * 0.058, z: 0.004, half: 0.021, arch: 0.014 }, 0.004, INK)
    // head.front gives the point on the face for a sideways and an upright offset, so the cheek
    // sits on the curve of the fur and not at a guessed depth.
    stage.mesh(bead(head.front(side * 0.092, -0.035), [0.027, 0.012, 0.018]), felt('#f08a86'))
  }
  noseAndMouth(stage, head, '#df858c', -0.018, 0.011)
  // Two thick limbs taper from 0.052 to 0.012 and end in the same low point, which makes a heart.
  piece(stage, glazed('#e2485a'), (clay) => {
    for (const side of SIDES)
      clay.limb([side * 0.04, -0.125, -0.165], [0, -0.125, -0.265], 0.052, 0.012, 0.004, { across: [0, 1, 0], by: 1.4 })
  })
  // The arms end at y -0.16, in front of the heart's centre at -0.125, so the kitten appears to
  // hug it.
  pair(stage, fur, (clay, side) => {
    clay.path(
      [
        [side * 0.095, -0.02, -0.15],
        [side * 0.115, -0.11, -0.19],
        [side * 0.07, -0.16, -0.2],
      ],
      0.029,
      0.001,
    )
    clay.ball([side * 0.08, -0.08, -0.305], [0.042, 0.055, 0.034])
  })
  // The tail is on one side only, so it is not part of the pair above. It stays at positive y,
  // behind the body.
  piece(stage, felt(fur), (clay) =>
    clay.path(
      along(
        10,
        through([
          [0.08, 0.06, -0.29],
          [0.18, 0.04, -0.27],
          [0.2, 0.03, -0.17],
        ]),
      ),
      0.022,
      0.0005,
    ),
  )
}

/**
 * Builds the desk with its light only. The photo that calls it sets the camera and the grade.
 */
function officeDesk(stage: Stage) {
  stage.box([0, 0, -0.03], [2, 1, 0.03], wood('#dcbf98'))
  stage.box([0, 0.5, -0.03], [3, 0.04, 1.2], paint('#dfe6dc'))
  stage.at(place([-0.1, 0.13, 0], 12), () => {
    const aluminium = metal('#c9ccd0')
    stage.box([0, 0, 0], [0.31, 0.21, 0.01], aluminium, 0.004)
    // The keys start at height 0.01, the top of the laptop's base.
    for (const x of along(11, (share) => 0.25 * (share - 0.5)))
      for (const y of [-0.005, 0.02, 0.045, 0.07]) stage.box([x, y, 0.01], [0.019, 0.02, 0.002], DARK_PLASTIC, 0)
    // The frame's origin is the hinge at the back edge, half of the base's 0.21 depth, so lid and
    // screen lean back together.
    stage.at(pose([0, 0.105, 0.008], 0, -14), () => {
      stage.box([0, 0.004, 0], [0.31, 0.006, 0.205], aluminium, 0.003)
      // SVG counts y downwards, so each bar starts at 54 - height and they all end on the line at
      // 54. The first runs from 40 to 54.
      const bars = [14, 22, 18, 30, 36].map(
        (height, index) =>
          `<rect x="${34 + index * 12}" y="${54 - height}" width="8" height="${height}" fill="#4f9a88"/>`,
      )
      poster(
        stage,
        [0, 0, 0.105],
        [0.29, 0.18],
        `${ground('#eef3f8')}<rect width="24" height="62" fill="#8fa6cf"/>${bars.join('')}`,
        0.35,
      )
    })
  })
  stage.at(place([0.15, -0.06, 0], -20), () => {
    mug(stage, DYE.cream)
    pool(stage, 0.035, 0.076, food('#6b3c1e', 0.15))
  })
  stage.at(place([0.2, 0.25, 0]), () => stage.at(scaled(1.5), () => pottedPlant(stage)))
  stage.at(place([-0.05, -0.13, 0], 100), () => exerciseBook(stage))
  stage.rod([-0.11, -0.16, 0.012], [0.01, -0.12, 0.012], 0.004, paint(DYE.navy))
  // Leaves between the sun and the desk, there for their dappled shadow. They hang at 0.7 or
  // higher, above the camera at 0.42, and the fixed seed keeps the pattern the same on every run.
  const random = seededRandom(3)
  for (let leaf = 0; leaf < 46; leaf++)
    stage.at(pose([0.55 + random() * 0.5, -0.75 + random() * 0.9, 0.7 + random() * 0.4], random() * 360, 30), () =>
      leafOf(stage, 0.06),
    )
  stage.sun([1, -0.5, 1], [0, 0, 0], '#ffdca8', 3.4, 0.02)
  stage.world = { color: '#d6e2f0', power: 0.55 }
}

export default [
  photo('reality-chen-dinner.jpg', (stage) => {
    stage.box([0, 0, -0.75], [5, 5, 0.02], paving('#b3a692'), 0)
    stage.box([0, 0, -0.02], [0.86, 0.8, 0.02], paint('#b9d0c4'), 0.009)
    // Slightly larger than the tabletop and lower, so a thin metal edge shows all round.
    stage.box([0, 0, -0.03], [0.88, 0.82, 0.024], CHROME, 0.008)
    // The dishes take four of five places on a ring, at 0.3, 0.5, 0.7 and 0.9 of a turn. The place
    // at 0.1 is left for the greens.
    for (const [index, dish] of [braisedPork, tomatoSoup, steamer, prawnsAndPeas].entries())
      stage.at(place(around(index / 5 + 0.3, 0.185, 0)), () => dish(stage))
    // The turn comes first and the step outwards second, so each setting faces the middle. The
    // angles are a little off an even 120 to look laid by hand.
    for (const turn of [0, 118, 242])
      stage.at(place([0, 0, 0], turn), () => stage.at(place([0, -0.335, 0]), () => placeSetting(stage)))
    // The fifth dish, held 0.035 above the table as it is set down. Hand and dish share this
    // frame, so they move together.
    stage.at(place(around(0.1, 0.185, 0.035)), () => {
      greens(stage)
      playerArm(
        stage,
        [0.4, 0.36, 0.22],
        {
          wrist: [0.135, 0.095, 0.015],
          dir: [-1, -0.7, -0.2],
          palm: [0.3, -0.5, 1],
          curl: 0.2,
          thumbOn: [0.085, 0.055, 0.022],
          side: RIGHT,
        },
        CAST.linqing.top,
      )
    })
    stage.area([-0.5, -0.3, 1.3], [0, 0, 0], [0.7, 0.7], '#ffe0bc', 22)
    stage.world = { color: '#e0d6de', power: 0.4 }
    stage.camera = { at: [0.05, -0.75, 1], to: [0.02, -0.02, 0], lens: 56, fstop: 4, roll: 5 }
  }),

  photo('day4-lin-outside-evidence.png', (stage) => {
    lawn(stage)
    stage.at(place([0, 0, 0], -24), () => {
      stage.box([0, 0, -0.1], [2.6, 30, 0.1], paving('#a8a4a4'), 0)
      // The path's half width of 1.3 plus half the kerb's 0.12 gives 1.36, so the kerbs touch its
      // edges.
      for (const side of SIDES) stage.box([side * 1.36, 0, -0.05], [0.12, 30, 0.11], paint('#b0aca6'), 0.02)
    })
    stage.at(place([-0.2, 0, 0], -20), () => {
      // The right arm comes after the walking() spread so that it hangs straight down with a
      // closed hand for the bag.
      figure(stage, {
        ...linqingIn('outdoors'),
        ...walking(),
        turn: [0, -6, 0],
        right: { wrist: [0.23, -0.04, 0.76], dir: [0.1, 0, -1], curl: 0.8 },
      })
      // The bag hangs 0.4 below the right wrist and is not attached to it. Move one and the other
      // must be moved by hand.
      stage.at(place([0.26, -0.05, 0.36], 25), () => stage.at(scaled(1.25), () => shopBag(stage)))
    })
    stage.sun([-6, -3.5, 2.6], [0, 0, 0], '#ffc888', 4, 0.02)
    stage.world = { color: '#a8b8dc', power: 0.5 }
    // A very long lens from about 15 away and 10 up, so she looks watched from a distance.
    stage.camera = { at: [0, -12, 10], to: [0.1, 0, 0.75], lens: 215, roll: -4 }
    stage.grade = { grain: 0.07, saturation: 0.9 }
  }),

  onAStand('epilogue-mall-retro.jpg', 'rust', CARDS.rose),
  onAStand('epilogue-mall-elegant.jpg', 'sand', '#e6d6bc'),

  sticker('epilogue-blush-cat.jpg', (stage) => {
    // studio has to run first, because the next lines change only the lens of the camera it leaves
    // on the stage.
    studio(stage)
    stage.at(pose([-0.01, 0, 0.075], 4, 0, 6), () => blushingKitten(stage))
    stage.camera.lens = 132
    // Grain, vignette, tint, glow and fade are all set to 0, so the sticker keeps plain colours.
    stage.grade = { exposure: 1.2, grain: 0, vignette: 0, tint: 0, glow: 0, fade: 0 }
  }),

  photo('epilogue-first-workday.jpg', (stage) => {
    officeDesk(stage)
    stage.camera = { at: [0.1, -0.72, 0.42], to: [0.02, 0.08, 0.07], lens: 50, fstop: 3.5, roll: -3 }
    stage.grade = { exposure: 0.9, tint: 0.1, vignette: 0.2 }
  }),
]
