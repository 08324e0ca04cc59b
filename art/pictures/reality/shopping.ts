// Inside 东川中心: the hall, its three shops, and the way up to dinner.
import { DYE } from '../../cast/colors.ts'
import { crowd, passerBy } from '../../cast/passers-by.ts'
import { card } from '../../kit/card.ts'
import { bearing } from '../../kit/doll/hair/scalp.ts'
import { type Hand, RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { cloth, glow, metal, paint } from '../../kit/materials.ts'
import { cardMesh, printedSheet } from '../../kit/meshes.ts'
import { scene } from '../../kit/picture.ts'
import { add, along, mul, place, pose, SIDES, scaled, TURN, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { outline } from '../../props/table.ts'
import { DARK_PLASTIC, STEEL } from '../../sets/building/fittings.ts'
import { OUR_COAT } from '../../sets/hands.ts'
import { LAMPLIGHT } from '../../sets/room408/room.ts'
import { ground, poster, sign } from '../../sets/signs.ts'
import { CREAM, giftShelves, hall, INDOORS, lantern, OAK, shopFront } from '../../sets/town/mall.ts'
import { clayBird, earring, hairClip, SILVER, teaCup } from '../../sets/town/wares.ts'

/**
 * Builds the pictures inside the mall from a few shared sets. Two scenes lay their wares on
 * jewellersTray, which also sets their light, camera and grade. Two others start from islandShop
 * and set their own camera, as do the scenes that begin with the hall. Our own hand, wherever it
 * appears here, is drawn by this function, so its sleeve is the same each time, and its numbers
 * count in the frame that is current when it is called.
 */
const ourHand = (stage: Stage, elbow: V3, held: Hand) => playerArm(stage, elbow, held, OUR_COAT, { cut: 'coat' })

/** The jeweller's counter with its felt tray, whose floor is the origin. */
function jewellersTray(stage: Stage, price: string) {
  stage.box([0, 0.1, -0.05], [2, 1.1, 0.035], { color: '#3a4a5c', rough: 0.2 })
  // The counter's top is at -0.015 and the felt is 0.015 thick, so the felt ends exactly at zero
  // and wares can be placed from there.
  stage.box([0, 0, -0.015], [0.24, 0.24, 0.015], cloth('#55585f'), 0.004)
  // Each rim is 0.256 long with its outer edge at 0.128, so neighbours overlap at the corners.
  // Lifting each by turn / 1e6, at most 0.00027, keeps their tops from lying in one plane and
  // flickering there.
  for (const turn of [0, 90, 180, 270])
    stage.at(place([0, 0, turn / 1e6], turn), () => stage.box([0, 0.122, -0.015], [0.256, 0.012, 0.028], OAK, 0.004))
  stage.at(pose([0.035, -0.075, 0.014], -8, -42), () =>
    sign(stage, [0, 0, 0], [0.058, 0.036], price, { paper: '#f6f0e0', ink: '#2c3038' }),
  )
  // `index % 2` sets every second stand back from y 0.36 to 0.41. The ring repeats that sum, so
  // stand and ring have to be changed together.
  for (const [index, x] of [-0.2, -0.07, 0.08, 0.21].entries()) {
    stage.lathe([x, 0.36 + 0.05 * (index % 2), -0.015], outline('34 0, 34 30, 0 30'), cloth(DYE.cream))
    // Cosine drives x and sine drives z while y stays fixed, which makes a ring of radius 0.016
    // standing upright.
    stage.tube(
      along(
        20,
        (share): V3 => [
          x + 0.016 * Math.cos(share * TURN),
          0.36 + 0.05 * (index % 2),
          0.03 + 0.016 * Math.sin(share * TURN),
        ],
      ),
      0.003,
      { ...SILVER, emit: 0.6 },
      6,
    )
  }
  stage.spot([-0.2, -0.25, 0.8], [0, 0, 0], '#ffe6c8', 34, { angle: 30, soft: 0.08, blend: 0.9 })
  stage.world = { color: '#b9a8a8', power: 0.45 }
  // Both tray scenes take this camera, looking down at about 43 degrees. A scene that needs
  // another view can assign its own after the call.
  stage.camera = { at: [0, -0.38, 0.36], to: [0, 0, 0.01], lens: 38, fstop: 4.5, shift: -0.15 }
  stage.grade = INDOORS
}

const MOON: V3 = [0.06, 0.02, 1.8]

function islandShop(stage: Stage) {
  hall(stage, 0)
  // The test picks out the spots that the moon takes up: x from -0.11 to 0.23 and z from 1.54 to
  // 1.74. The 0.16 allows for the globe's radius, since a ball of 0.145 around z 1.8 has its
  // lowest point at 1.655.
  giftShelves(stage, 3, (x, z) => Math.abs(x - MOON[0]) < 0.17 && Math.abs(z + 0.16 - MOON[2]) < 0.1)
  // Each crater is x, z and radius from the middle of a 200 by 200 card. The first lands at 70, 76
  // with radii 22.8 and 20.4. z is subtracted because y runs downwards in SVG.
  const craters = [
    [-0.05, 0.04, 0.06],
    [0.06, -0.02, 0.05],
    [-0.02, -0.08, 0.04],
    [0.05, 0.08, 0.03],
  ].map(
    ([x, z, radius]) =>
      `<ellipse cx="${100 + x * 600}" cy="${100 - z * 600}" rx="${radius * 380}" ry="${radius * 340}"/>`,
  )
  const paper = card(200, 200, `${ground('#ffd998')}<g fill="#d9964c" opacity=".55">${craters.join('')}</g>`)
  const globe = (u: number, v: number): V3 => add(MOON, mul(bearing(u * 90, v * 90), 0.145))
  // The lamp below sits inside this globe, 0.02 from its centre, so the shell must cast no shadow
  // or it would hold back the light.
  stage.mesh(printedSheet(globe, 32, 32), { color: '#ffd998', image: paper, emit: 1.1 }, { shadow: false })
  stage.point(add(MOON, [0, -0.02, 0]), LAMPLIGHT, 4, 0.05)
  stage.area([-0.6, -1.6, 2.5], [0, 0, 1.6], [1, 1], '#ffdcb4', 22)
}

/**
 * The order counts: it decides the cup's place, the colour passed with it and the row on the menu.
 * A fourth tea would need a fourth colour in the scene and more room on the board.
 */
const TEAS = [
  { name: '杨枝甘露', price: 22, drink: '#f5a82c' },
  { name: '手打柠檬茶', price: 18, drink: '#b9742a' },
  { name: '四季奶青', price: 16, drink: '#d5d2a0' },
]

function escalator(stage: Stage) {
  const [rise, run, steps] = [0.2, 0.36, 22]
  // Turns a count of steps, which may be a fraction, into a point on the incline of about 29
  // degrees. Step 2.1 at 0.985 above gives y 0.756 and z 1.405, which is where our wrist rests.
  const slope = (x: number, step: number, above: number): V3 => [x, step * run, step * rise + above]
  // Starting at -3 carries the stairs to y -1.08, behind the camera at -0.2, so their lower end
  // stays out of view.
  for (let step = -3; step < steps; step++) {
    // Each block is 0.3 high for a rise of 0.2 and so reaches down past the tread before it, which
    // closes the risers. The 0.004 taken off the depth leaves a fine line between steps.
    stage.box(slope(0, step, -0.3), [0.96, run - 0.004, 0.3], {
      ...metal('#9aa0a8'),
      brick: { w: 0.02, h: 9, gap: 0.004, mortar: '#33363c' },
    })
    // The yellow strip stands 0.005 before the front of the step and 0.002 above its tread, so no
    // two faces coincide.
    stage.box(add(slope(0, step, -0.012), [0, 0.015 - run / 2, 0]), [0.95, 0.036, 0.014], paint(DYE.yellow), 0.002)
  }
  for (const side of SIDES) {
    stage.mesh(cardMesh(slope(side * 0.49, -3, -0.3), slope(0, steps + 3, 0), [0, 0, 1.2]), STEEL, { smooth: false })
    stage.rod(slope(side * 0.475, -3, 0.2), slope(side * 0.475, steps, 0.2), 0.008, glow('#ffd9a0', 2.5))
    stage.rod(slope(side * 0.49, -3, 0.92), slope(side * 0.49, steps, 0.92), 0.036, DARK_PLASTIC)
  }
  // The upper floor starts where the stairs end: its front edge is at 22 × 0.36 = 7.92 and its top
  // at 22 × 0.2 = 4.4.
  stage.box([0, steps * run + 3, steps * rise - 0.3], [12, 6, 0.3], CREAM)
  stage.box([0, steps * run + 3, 0], [30, 0.1, 30], { ...paint('#8a3a30'), emit: 0.18 }, 0)
  // Sines of the index scatter the lanterns without chance, so they hang the same way in each run.
  // `index % 3` is zero for six of the sixteen, and those get the redder colour.
  for (let index = 0; index < 16; index++)
    lantern(
      stage,
      [
        0.5 + 2.4 * Math.sin(index * 2.4),
        5 + (index % 4) * 1.3,
        5.5 + (index % 4) * 0.75 + 1.1 * Math.cos(index * 1.7),
      ],
      0.22,
      { color: index % 3 ? '#ffb464' : '#ff7a48', drop: 6 },
    )
  // Whole step numbers put the feet on a tread: step 11 is at y 3.96 and height 2.2.
  for (const [number, step] of [
    [1, 11],
    [5, 15],
  ])
    stage.at(place(slope(0.2, step, 0), 180), () => passerBy(stage, number, {}))
  stage.point([0, 5.5, 6.2], LAMPLIGHT, 260, 0.4)
  stage.area([0, 0.3, 3], [0, 2.5, 1.2], [1, 1], '#ffe6c8', 45)
  ourHand(stage, slope(0.42, 0.6, 0.98), {
    wrist: slope(0.48, 2.1, 0.985),
    dir: [0.05, run, rise - 0.03],
    palm: [0, 0.4, -1],
    curl: 0.3,
    thumb: 0.2,
    side: RIGHT,
  })
}

export default [
  scene('epilogue-mall-hall.png', (stage) => {
    hall(stage, 12)
    stage.at(place([-1.5, 11.4, 0], 12), () => shopFront(stage, '银栖饰集', '#3a4a5c', '#cfe6ff'))
    stage.at(place([1.5, 11.4, 0], -12), () => shopFront(stage, '小岛杂货', '#a8654f', '#fff0d6'))
    // This shop is one floor up. Its 3.7 is the top of the slab below, which starts at 3.4 and is
    // 0.3 thick.
    stage.at(place([0, 11.9, 3.7]), () => shopFront(stage, '一川茶饮', '#4f7a5e', '#f6ffd9'))
    for (const z of [3.4, 7.2]) {
      stage.box([0, 11.8, z], [20, 2, 0.3], CREAM, 0.04)
      stage.rod([-10, 10.85, z + 1.2], [10, 10.85, z + 1.2], 0.03, OAK)
      for (const x of along(40, (share) => 12 * (share - 0.5)))
        stage.rod([x, 10.85, z], [x, 10.85, z + 1.2], 0.012, OAK)
    }
    for (const side of SIDES) {
      // Adding `side` inside the sine keeps the two rows from mirroring each other: the first
      // lantern hangs at about 5.19 on one side and 4.01 on the other.
      for (const step of [0, 1, 2])
        lantern(
          stage,
          [side * (1.5 + step * 0.45), 7 + step, 4.6 + 0.7 * Math.sin(step * 2.5 + side) + step * 0.5],
          0.2,
          { drop: 9 },
        )
      stage.point([side * 1.5, 7, 4], LAMPLIGHT, 190, 0.4)
    }
    crowd(stage, [
      [-0.85, 4.2, 170],
      [0.75, 5, 190],
      [1.2, 5.2, 185],
      [-0.2, 7, 20],
      [-1.3, 7.4, 150],
      [0.5, 8.6, 100],
      [1.7, 8.2, 330],
      [-1.9, 9.4, 180],
      [-0.7, 9.8, 200],
      [1.2, 10, 180],
    ])
    stage.camera = { at: [0, 0, 1.5], to: [0, 12, 1.5], lens: 29, shift: 0.02 }
  }),

  scene('epilogue-jewelry-shop.png', (stage) => {
    jewellersTray(stage, '68')
    // The enlargement is inside the placed frame, so the earrings grow around their own origin.
    // The other way round, the offset of 0.042 would grow as well, to about 0.055.
    for (const side of SIDES)
      stage.at(place([side * 0.042, 0.02, 0], side * 7), () => stage.at(scaled(1.3), () => earring(stage)))
  }),

  scene('epilogue-hairclips.png', (stage) => {
    jewellersTray(stage, '39')
    for (const [index, color] of [DYE.pink, DYE.sage, DYE.blue, DYE.rust].entries())
      stage.at(place([-0.088 + index * 0.036, 0.03, 0]), () => hairClip(stage, color))
    // The row ends at x 0.02, so this clip, at 0.058, has about the next place in it, but is
    // lifted to 0.05 and tilted into our fingers.
    stage.at(pose([0.058, 0.03, 0.05], 24, 18), () => hairClip(stage, '#f0d9a0'))
    ourHand(stage, [0.42, -0.25, 0.14], {
      wrist: [0.16, -0.04, 0.075],
      dir: [-1, 0.42, 0.05],
      palm: [-0.1, -0.35, -1],
      curl: [0.3, 0.36, 0.45, 0.5],
      thumbOn: [0.076, -0.008, 0.035],
      side: RIGHT,
    })
  }),

  scene('epilogue-island-shop.png', (stage) => {
    islandShop(stage)
    stage.camera = { at: [-0.3, -1.7, 1.5], to: [0.04, 0, 1.7], lens: 28, shift: -0.12, fstop: 2.8 }
  }),

  scene('epilogue-bird-charms.png', (stage) => {
    islandShop(stage)
    // Hand, birds, light and camera are all placed from this point, so the close-up can be moved
    // here without touching them. The shelves behind stay where they are.
    const palm: V3 = [0, -1.1, 1.52]
    stage.at(pose(palm, 0, 22), () => {
      ourHand(stage, [0.42, -0.2, -0.12], {
        wrist: [0.05, -0.028, -0.012],
        dir: [-1, 0.5, 0],
        palm: [0, 0, 1],
        curl: 0.1,
        spread: 0.05,
        thumb: 0.1,
        side: RIGHT,
      })
      for (const side of SIDES)
        stage.at(place([side * 0.0225, -0.002, -0.003], side > 0 ? 180 : 0), () =>
          clayBird(stage, side > 0 ? '#8fb8e0' : '#f6dc7a'),
        )
    })
    stage.area(add(palm, [-0.25, -0.3, 0.3]), palm, [0.25, 0.25], '#ffe6c8', 1.6)
    stage.camera = { at: add(palm, [0, -0.25, 0.02]), to: add(palm, [0, 0, 0.02]), lens: 33, fstop: 9, shift: -0.08 }
  }),

  scene('epilogue-tea-shop.png', (stage) => {
    hall(stage, 1)
    stage.box([0, 1, 0], [5, 0.1, 3.2], paint('#9cb89a'), 0)
    stage.box([0, 0, 0], [3, 0.55, 1.06], paint('#5f7f6e'), 0.02)
    for (const x of along(30, (share) => 1.8 * (share - 0.5)))
      stage.rod([x, -0.275, 0], [x, -0.275, 1.06], 0.022, paint('#5f7f6e'))
    stage.box([0, 0, 1.06], [3.1, 0.66, 0.04], OAK, 0.014)
    // `index - 1` centres the three cups at x -0.135, 0 and 0.135. They stand at 1.1, the top of a
    // counter board that starts at 1.06 and is 0.04 thick.
    for (const [index, { drink }] of TEAS.entries())
      stage.at(place([(index - 1) * 0.135, -0.15, 1.1]), () =>
        teaCup(stage, drink, [DYE.white, DYE.green, DYE.rust][index]),
      )
    // The rows are at 18, 36 and 54, and prices end at x 93 whatever their length. Names go into
    // the markup as they are, so they must not contain characters such as & or <.
    const rows = TEAS.map(
      ({ name, price }, row) =>
        `<g font-size="11.5" font-weight="700"><text x="7" y="${18 + row * 18}" fill="#fff6e0">${name}</text><text x="93" y="${18 + row * 18}" text-anchor="end" fill="#ffd27a">${price}</text></g>`,
    )
    stage.box([0, 0.93, 1.44], [0.92, 0.03, 0.61], OAK, 0.012)
    // The board's front is at y 0.915, so the menu lies 0.003 before it.
    poster(stage, [0, 0.912, 1.745], [0.86, 0.55], ground('#26443a') + rows.join(''), 0.6)
    for (const side of SIDES) lantern(stage, [side * 0.42, 0.55, 2.1], 0.07)
    stage.area([-0.4, -0.8, 1.9], [0, 0, 1.2], [0.6, 0.6], '#ffe0b8', 13)
    stage.camera = { at: [0, -1.05, 1.36], to: [0, 0, 1.36], lens: 29, shift: -0.09, fstop: 9, focus: [0, 0.1, 1.3] }
  }),

  scene('epilogue-escalator.png', (stage) => {
    hall(stage, 16)
    escalator(stage)
    stage.camera = {
      at: [0.24, -0.2, 1.5],
      to: [0.75, 8, 4.6],
      lens: 24,
      shift: -0.1,
      fstop: 5,
      focus: [0.4, 1.6, 1.6],
    }
  }),
]
