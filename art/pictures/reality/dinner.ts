// The restaurant: lanterns, dark red and wood, and the dinner that 林晴 has long meant to pay for.
import { DYE } from '../../cast/colors.ts'
import { CAST, linqingIn, type Outfit } from '../../cast/people.ts'
import { model } from '../../kit/clay.ts'
import { figure } from '../../kit/doll/figure.ts'
import { type Arm, sitting } from '../../kit/doll/skeleton.ts'
import { cloth, paint, wood } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { along, place, pose, SIDES, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { braisedPork, greens, placeSetting, prawnsAndPeas, steamer, tomatoSoup } from '../../props/cooking.ts'
import { glazed, steam } from '../../props/table.ts'
import { lightFace, lookAt } from '../../sets/portraiture.ts'
import { LAMPLIGHT } from '../../sets/room408/room.ts'
import { BULB, chair, lamp, openBook, pottedPlant } from '../../sets/room408/things.ts'
import { ground, lettering, poster } from '../../sets/signs.ts'
import { INDOORS, lantern } from '../../sets/town/mall.ts'

/**
 * Builds the restaurant pictures from a few nested sets. `restaurant` makes the room, and
 * `laidTable` and `frontDesk` each call it and add their furniture, so a scene calls just one of
 * those two before placing people, props, extra light and camera. Both also inherit its `world`
 * and `grade`. Heights hang together by number: the table top is TABLE, while the desk top is 0.86
 * + 0.04 = 0.9, which the scenes repeat as a literal for whatever stands on it.
 */
const TABLE = 0.74
const DARK_WOOD = { ...wood('#6b4029'), rough: 0.4 }

/** The back wall stands at `depth`, panelled, with lanterns before it. */
function restaurant(stage: Stage, depth: number) {
  stage.box([0, 0, -0.1], [12, 12, 0.1], wood('#4a3024'), 0)
  stage.box([0, depth + 0.05, 0], [12, 0.1, 4], paint('#84322c'), 0)
  stage.box([0, depth, 0], [12, 0.05, 0.95], DARK_WOOD)
  for (const x of along(8, (share) => 9.6 * (share - 0.5) + 0.62)) {
    stage.box([x, depth - 0.02, 0], [0.07, 0.06, 4], DARK_WOOD)
    for (const offset of [-0.14, -0.08, 0.08, 0.14]) stage.box([x + offset, depth, 0], [0.018, 0.04, 4], DARK_WOOD, 0)
  }
  // Odd lanterns hang 0.18 higher and burn redder. The point light stands 0.25 nearer the room
  // than the row and lights the room for all of them.
  for (const [index, x] of [-1.2, -0.45, 0.5, 1.3].entries())
    lantern(stage, [x, depth - 0.45, 2.05 + 0.18 * (index % 2)], 0.13, { color: index % 2 ? '#ff8a4c' : '#ffbe74' })
  stage.point([0, depth - 0.7, 2.1], LAMPLIGHT, 16, 0.2)
  stage.world = { color: '#b09a94', power: 0.75 }
  // Spreading INDOORS makes a new object, so these changes do not leak into other users of the
  // constant.
  stage.grade = { ...INDOORS, exposure: 1.15, saturation: 0.92, fade: 0.04 }
}

/**
 * Each entry is a dish with its x and y on the table. Order matters: the dinner scene takes the
 * entries from index 3 on as the steaming ones, so a dish inserted earlier would shift the steam.
 */
const DISHES: [(stage: Stage) => void, number, number][] = [
  [braisedPork, 0, 0],
  [greens, -0.125, -0.2],
  [prawnsAndPeas, 0.125, -0.2],
  [tomatoSoup, -0.13, 0.19],
  [steamer, 0.13, 0.19],
]

function laidTable(stage: Stage) {
  restaurant(stage, 1.55)
  stage.box([0, 0, TABLE - 0.04], [1.1, 1.1, 0.04], DARK_WOOD, 0.012)
  for (const [dish, x, y] of DISHES) stage.at(place([x, y, TABLE]), () => dish(stage))
  // The setting at positive y is turned by 180 degrees to face the diner on the far side.
  for (const side of SIDES) stage.at(place([0, side * 0.42, TABLE], side > 0 ? 180 : 0), () => placeSetting(stage))
  stage.spot([-0.1, -0.15, 1.9], [0, -0.03, TABLE], '#ffdcb0', 48, { angle: 52, soft: 0.12, blend: 0.8 })
}

function frontDesk(stage: Stage) {
  restaurant(stage, 1.6)
  stage.box([0, 0, 0], [1.5, 0.45, 0.86], paint('#6f2a26'), 0.015)
  // Slats are centred at y -0.23 against a desk front at -0.225, so they stand 15 mm proud with
  // their backs sunk in, and the desk top still overhangs them by 30 mm.
  for (const x of along(18, (share) => 1.4 * (share - 0.5))) stage.box([x, -0.23, 0], [0.03, 0.02, 0.86], DARK_WOOD)
  stage.box([0, 0, 0.86], [1.58, 0.54, 0.04], DARK_WOOD, 0.012)
}

function mintSweet(stage: Stage) {
  model(stage, 0.0006, glazed('#8fd8b8'), (clay) => {
    clay.ball([0, 0, 0.007], [0.013, 0.011, 0.007])
    // Three short limbs fan out at each end as the twisted wrapper. They start at 0.012, just
    // inside the ball's 0.013, so they join it without a gap.
    for (const side of SIDES)
      for (const fan of [-1, 0, 1])
        clay.limb([side * 0.012, 0, 0.006], [side * 0.024, fan * 0.006, 0.005], 0.0015, 0.0028, 0.001)
  })
}

const acrossTheTable = (path: string, outfit: Outfit) =>
  scene(path, (stage) => {
    laidTable(stage)
    // The 0.012 steps keep the forearms from running through each other: the left wrist sits at
    // TABLE + 0.058 and the right at TABLE + 0.082, also 24 mm apart in y.
    const folded = (side: Side): Arm => ({
      elbow: [side * 0.19, -0.17, TABLE + 0.045],
      wrist: [side * 0.07, -0.25 + side * 0.012, TABLE + 0.07 + side * 0.012],
      dir: [-side, -0.2, 0.05],
      palm: [0, 0.3, -1],
      curl: 0.35,
    })
    stage.at(place([0, 0.76, 0]), () => {
      chair(stage)
      // Coat and scarf are cleared after the outfit is spread; placed before it, the outfit could
      // put them back on.
      figure(stage, {
        ...linqingIn(outfit),
        coat: undefined,
        scarf: undefined,
        ...sitting(0.5, 0.04),
        face: { lids: 0.1, mouth: 'faint', brows: 0.15, sore: 0.42, blush: 0.45 },
        turn: [3, 1, 3],
        left: folded(-1),
        right: folded(1),
      })
    })
    stage.at(place([0.36, 1.42, 1.2]), () => lamp(stage, 1.6))
    // The shelf's top is at 1.18 + 0.02 = 1.2, where the lamp stands, and its back meets the wall
    // at y 1.55.
    stage.box([0.36, 1.46, 1.18], [0.16, 0.18, 0.02], DARK_WOOD)
    stage.point([0.36, 1.42, 1.2 + BULB], LAMPLIGHT, 5)
    const face: V3 = [0, 0.7, 1.17]
    // The camera hangs just inside the table's near edge at y -0.55, so we look at her from the
    // opposite seat.
    lookAt(stage, [0, -0.52, 1.24], face, { lens: 36, fstop: 2, shift: -0.21 })
    lightFace(stage, face, { from: -1, key: '#ffdcb8', power: 5.5, rim: LAMPLIGHT, rimPower: 7 })
  })

export default [
  scene('epilogue-restaurant.png', (stage) => {
    frontDesk(stage)
    const joined = (side: Side): Arm => ({
      wrist: [side * 0.06, -0.17 + side * 0.012, 0.93],
      dir: [-side, -0.1, -0.3],
      palm: [0, 1, 0],
      curl: 0.2,
    })
    // She is raised by 0.06, which brings her joined hands to z 0.99, clear of the desk top at
    // 0.9.
    stage.at(place([-0.03, 0.6, 0.06], 6), () =>
      figure(stage, {
        ...CAST.receptionist,
        collar: cloth(DYE.gold),
        bottom: cloth(DYE.black),
        chest: [0, -0.09, 1.05],
        neck: [0, -0.15, 1.17],
        face: { eyes: 'smile', mouth: 'smile', blush: 0.4 },
        turn: [0, 17, 0],
        left: joined(-1),
        right: joined(1),
      }),
    )
    stage.at(place([0.26, 0, 0.9]), () => pottedPlant(stage))
    stage.at(place([-0.18, -0.03, 0.9], 170), () => openBook(stage))
    const face: V3 = [0, 0.4, 1.38]
    lookAt(stage, [0, -1.35, 1.48], face, { lens: 34, fstop: 1.8, shift: -0.15 })
    lightFace(stage, face, { from: -1, power: 7, rim: LAMPLIGHT })
  }),

  // Also the photo that we take of it, which is cropped to its middle.
  scene('epilogue-dinner.png', (stage) => {
    laidTable(stage)
    stage.at(place([0, 0.76, 0]), () => chair(stage))
    stage.camera = { at: [0, -0.85, 1.55], to: [0, -0.03, TABLE], lens: 34, fstop: 4, shift: -0.07 }
    for (const [, x, y] of DISHES.slice(3)) steam(stage, [x, y, TABLE + 0.05], [0.2, 0.25], 0.25)
  }),

  scene('epilogue-dinner-paid.jpg', (stage) => {
    frontDesk(stage)
    stage.at(place([0, -0.05, 0.9], -8), () => {
      stage.box([0, 0, 0], [0.13, 0.2, 0.008], paint('#2f5a47'), 0.004)
      // Each line is a long stroke from 12 to 58 and a short one from 72 to 88, like an item and
      // its price.
      const lines = [22, 32, 42, 52].map((y) => `<path d="M12 ${y}h46M72 ${y}h16"/>`).join('')
      // A poster stands upright by default, so it is tipped by 90 degrees to lie on the folder.
      // The folder is 0.008 thick; at 0.0086 the paper clears it.
      stage.at(pose([0, 0, 0.0086], 0, -90), () =>
        poster(
          stage,
          [0, 0, 0],
          [0.095, 0.165],
          `${ground('#f8f4ea')}<g stroke="#8d8880" stroke-width="3">${lines}</g><g transform="rotate(-8 50 100)"><rect x="12" y="78" width="76" height="46" rx="6" fill="none" stroke="#c0302a" stroke-width="4"/>${lettering('已付', [50, 100], 31, '#c0302a')}</g>`,
        ),
      )
      for (const side of SIDES)
        stage.at(place([side * 0.025, -0.06 + side * 0.004, 0.009], 20 + side * 25), () => mintSweet(stage))
    })
    stage.at(place([0.13, 0.19, 0.9]), () => pottedPlant(stage))
    stage.spot([-0.3, -0.2, 1.7], [0, -0.05, 0.9], '#ffe0b8', 28, { angle: 40, soft: 0.1, blend: 1 })
    stage.camera = { at: [0, -0.42, 1.27], to: [0, -0.055, 0.9], lens: 40, fstop: 4.5, shift: -0.15 }
  }),

  acrossTheTable('epilogue-dinner-linqing-outfit1.jpg', 'rust'),
  acrossTheTable('epilogue-dinner-linqing-outfit2-v2.jpg', 'sand'),
]
