// Waking up: the ceiling, the nurse, 周禾, and the way to bed 1207.
import { DYE } from '../../cast/colors.ts'
import { CAST } from '../../cast/people.ts'
import { bead } from '../../kit/clay.ts'
import { bust, type Figure, figure } from '../../kit/doll/figure.ts'
import { lockMesh } from '../../kit/doll/hair/locks.ts'
import { type Hand, hand, LEFT, RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import type { Arm } from '../../kit/doll/skeleton.ts'
import { sleeve } from '../../kit/doll/sleeve.ts'
import { cloth, glow, knit, type Material, paint, skin, wood } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import {
  add,
  along,
  ease,
  mul,
  norm,
  place,
  pose,
  SIDES,
  type Side,
  scaled,
  sub,
  through,
  type V3,
} from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { shoppingBag } from '../../props/belongings.ts'
import { glazed } from '../../props/table.ts'
import { ballOfWool, scarfEnd, yarn } from '../../props/wool.ts'
import { CHROME } from '../../sets/building/fittings.ts'
import {
  BED_TOP,
  cover,
  drip,
  GOWN,
  hospitalBed,
  LINEN,
  monitor,
  stripeOfSun,
  WARD_CEILING,
  wallWithDoor,
  ward,
  wheelchair,
} from '../../sets/hospital.ts'
import { HEAD, lightFace, lookAt } from '../../sets/portraiture.ts'
import { cushion, hanging, rumples } from '../../sets/room408/fabric.ts'
import { LAMPLIGHT } from '../../sets/room408/room.ts'
import { BULB, lamp, PAPER } from '../../sets/room408/things.ts'
import { lettering, poster } from '../../sets/signs.ts'

/**
 * Stages the hospital pictures, each beginning with `ward` and adding bed, people, light and
 * camera. Where somebody is placed through `here` or `propped`, that same transform also turns
 * points of their own frame into world points, so face, lamps and aim follow when they are moved.
 * Helpers cover what recurs: `zhouhe` for her clothes, `bandedArm` for our arm and
 * `halfKnittedScarf` for the knitting. PALE is shared by the face in one scene and the hand in
 * another, so that both belong to the same patient.
 */
const PALE = '#ecccb4'

/**
 * `posture` comes last and may override clothes as well as pose.
 */
function zhouhe(stage: Stage, posture: Partial<Figure>) {
  figure(stage, {
    ...CAST.zhouhe,
    top: knit(DYE.white),
    coat: { material: cloth('#b98a44'), length: 0.25, misbuttoned: true },
    bottom: cloth(DYE.slate),
    ...posture,
  })
}

/** Our arm as a patient's: striped gown and paper wristband. */
function bandedArm(stage: Stage, elbow: V3, held: Hand) {
  // `up` is the unit vector from wrist to elbow, so the two must not coincide. The band covers
  // 0.005 to 0.022 along it and the sleeve starts at 0.018, an overlap of 4 mm that leaves no bare
  // skin between them.
  const up = norm(sub(elbow, held.wrist))
  hand(stage, held, elbow, skin())
  sleeve(stage, [add(held.wrist, mul(up, 0.018)), elbow], { material: GOWN, cut: 'coat' })
  stage.tube(
    [0.005, 0.0055, 0.0215, 0.022].map((distance) => add(held.wrist, mul(up, distance))),
    0.0205,
    paint('#8fc4e8'),
  )
}

/** On a thread in place of needles, beside the rest of its ball. */
function halfKnittedScarf(stage: Stage) {
  scarfEnd(
    stage,
    [
      [0, 0.1, 0.012],
      [0.004, 0, 0.02],
      [0, -0.08, 0.012],
      [0.004, -0.16, 0.012],
    ],
    [0, 0, 1],
  )
  stage.tube(
    along(8, (share): V3 => [0.12 * (share - 0.5), 0.1, 0.016 + 0.003 * Math.sin(share * 25)]),
    0.002,
    LINEN,
    6,
  )
  stage.at(place([0.03, 0.17, 0.03]), () => ballOfWool(stage, 0.042))
  yarn(stage, [
    [-0.04, 0.1, 0.016],
    [-0.04, 0.15, 0.012],
    [0, 0.17, 0.03],
  ])
}

/** What of her hair has slipped out from under her head, for somebody who lies on her back and faces -y. */
function hairOnPillow(stage: Stage) {
  const clay: Material = { color: CAST.linqing.look.hair, rough: 0.5, specular: 0.25, vary: 0.16, varyScale: 14 }
  for (const side of SIDES)
    for (const lock of [0, 1, 2, 3, 4]) {
      const points = along(
        30,
        through([
          [side * 0.07, 0.02, 0.66 - lock * 0.02],
          [side * (0.14 - lock * 0.005), 0.03, 0.6 - lock * 0.022],
          [side * (0.19 - lock * 0.014), 0.036, 0.5 - lock * 0.016],
          [side * (0.2 - lock * 0.024), 0.06, 0.39 - lock * 0.004],
        ]),
      )
      stage.mesh(lockMesh({ points, width: 0.016, tip: 0.1, section: 'round' }), clay)
    }
}

export default [
  scene('day4-hospital-ceiling.jpg', (stage) => {
    ward(stage)
    // Stains lie at the height of the panels' underside, the face the camera sees. The three
    // circles overlap and read as one patch.
    const stain = (x: number, y: number, radius: number) => ({
      at: [x, y, WARD_CEILING - 0.02] as V3,
      radius,
      color: '#b9a274',
      strength: 0.55,
    })
    const panels: Material = {
      ...paint('#eef1ec'),
      emit: 0.2,
      emitColor: '#cfdfe8',
      brick: { w: 0.6, h: 0.6, gap: 0.008, mortar: '#9fb0b0' },
      spots: [stain(0.2, -2, 0.15), stain(0.29, -2.08, 0.11), stain(0.14, -2.1, 0.07)],
    }
    stage.box([0, -2, WARD_CEILING - 0.02], [3.98, 3.98, 0.01], panels, 0)
    // `rail` is a function of the share along the curve. The tube and the hangers both ask it for
    // their points, so the hangers meet the tube wherever the curve is moved.
    const rail = through([
      [0.75, 0, 2.62],
      [0.75, -1.2, 2.62],
      [0.72, -2.3, 2.62],
      [0.3, -2.7, 2.62],
      [-0.6, -2.75, 2.62],
      [-2, -2.75, 2.62],
    ])
    stage.tube(along(60, rail), 0.016, CHROME)
    for (const share of [0.25, 0.45, 0.7]) stage.rod(rail(share), add(rail(share), [0, 0, 0.2]), 0.008, CHROME)
    // Hung from 0.5 with a height of 2.1, the curtain ends at 2.6, just under the rail at 2.62.
    stage.at(place([-0.85, -2.75, 0.5]), () => stage.sheet(hanging(0.8, 2.1, 8), cloth('#a9cbc2'), 140, 10))
    stage.at(place([-0.4, -1.05, -0.05], -20), () => drip(stage))
    stripeOfSun(stage, [-1.8, -0.5, 0.9], [0, -1.55, WARD_CEILING], { power: 620, slant: [1, -0.5, 0] })
    stage.camera = { at: [0, -0.35, 0.85], to: [0, -2, WARD_CEILING], lens: 24, fstop: 2, roll: 4, shift: -0.08 }
  }),

  scene('day4-hospital-nurse.png', (stage) => {
    ward(stage)
    hospitalBed(stage)
    cover(stage, -0.6)
    // Figures face -y, so a turn of 150 degrees brings her round towards the bed and the camera.
    const here = place([-0.55, -1.5, 0], 150)
    stage.at(here, () => {
      figure(stage, {
        ...CAST.nurse,
        bottom: cloth(DYE.mint),
        chest: [0, -0.1, 1.05],
        neck: [0, -0.16, 1.17],
        face: { mouth: 'wry', raised: 0.9, brows: 0.25, gaze: [0, -0.4], blush: 0.4 },
        turn: [4, 12, -13],
        left: { wrist: [-0.1, -0.24, 0.93], dir: [1, -0.1, 0.45], palm: [0, 1, 0], curl: 0.12 },
        right: { wrist: [0.15, -0.19, 0.97], dir: [-0.5, -0.8, 0.4], palm: [-1, 0.6, 0], curl: 0.4 },
      })
      // The clipboard is placed in her frame, where she looks towards -y. The paper's y of 0.006
      // puts it on her side of the board, so we see the back.
      stage.at(pose([0.02, -0.19, 0.85], 0, 14, -5), () => {
        stage.box([0, 0, 0], [0.19, 0.008, 0.25], paint('#5f86b8'), 0.003)
        stage.box([0, 0.006, 0.01], [0.17, 0.003, 0.245], PAPER, 0)
        stage.box([0, 0, 0.235], [0.07, 0.02, 0.025], CHROME)
      })
    })
    // `here` is called as a function to get the world position of her face, as the camera is not
    // inside her frame. Looking 0.04 to the side of it sets her a little off centre.
    const face = here([0, -0.22, 1.33])
    lookAt(stage, [0, -0.3, 0.98], add(face, [0.04, 0, 0]), { lens: 31, shift: -0.17, roll: -4 })
    stage.at(place([-1.1, -2.5, 0.3], 160), () => stage.sheet(hanging(1.9, 2.4, 12), cloth('#a9cbc2'), 200, 10))
    lightFace(stage, face, { from: -1, key: '#ffeedd', power: 6.5, rim: '#e9f3ff' })
    stripeOfSun(stage, [1.5, -0.4, 1.7], here([0, -0.2, 0.95]), { width: 0.16, power: 170, slant: [0, 1, 0.4] })
  }),

  scene('day4-hospital-zhouhe.png', (stage) => {
    ward(stage)
    hospitalBed(stage)
    cover(stage, -0.6)
    const here = place([0.05, -2.36, 0], 180)
    stage.at(here, () => {
      const carrying = (side: Side): Arm => ({
        wrist: [side * 0.19, -0.17, 1],
        dir: [0, -1, -0.2],
        palm: [-side * 0.3, 0, -1],
        curl: 0.8,
      })
      zhouhe(stage, {
        face: { lids: 0.3, sore: 0.75, tired: 0.5, brows: 0.3, mouth: 'pressed', blush: 0.25 },
        turn: [4, 4, 2],
        left: carrying(-1),
        right: carrying(1),
      })
      // Each bag shares its x of 0.19 with a wrist and is placed 0.295 below it, so a change to
      // `carrying` must be repeated here.
      for (const side of SIDES)
        stage.at(place([side * 0.19, -0.21, 0.705], side * 15), () =>
          shoppingBag(stage, side > 0 ? '#c9826f' : '#e6d9c2'),
        )
    })
    const face = here([0, 0, HEAD.standing])
    lookAt(stage, [0, -0.8, 1.25], face, { lens: 36, shift: -0.19, fstop: 1.8 })
    lightFace(stage, face, { key: '#ffe8d0', power: 5.5, rim: '#e9f3ff' })
    stripeOfSun(stage, [-1.8, -0.8, 2.2], [0, -1.75, 0.8], { width: 0.22, slant: [1, 0.4, 0] })
  }),

  scene('day5-hospital-wheelchair.png', (stage) => {
    ward(stage)
    stage.at(place([0.95, -2.9, 0], 186), () => {
      wheelchair(stage)
      const pushing = (side: Side): Arm => ({
        wrist: [side * 0.2, -0.14, 0.965],
        dir: [0, -1, -0.2],
        palm: [0, 0, -1],
        curl: 0.65,
      })
      // Placed in the wheelchair's frame, 0.56 behind its origin, with her hands 0.14 in front of
      // her: they come to y 0.42, z 0.965 of the chair.
      stage.at(place([0, 0.56, 0]), () => zhouhe(stage, { left: pushing(-1), right: pushing(1) }))
    })
    stripeOfSun(stage, [0.5, -1.5, 2.5], [0.9, -2.85, 0.5], { width: 0.17, power: 620, slant: [1, 0.2, 0] })
    stage.area([0.9, -1, 1.5], [0.9, -3, 0.7], [1, 1], '#e9f3ff', 12)
    stage.camera = { at: [1.05, -1.25, 1.3], to: [0.95, -2.9, 0.6], lens: 34, shift: -0.15, fstop: 3.5 }
  }),

  scene('day5-hospital-1207.png', (stage) => {
    ward(stage)
    stage.at(place([-0.1, -1, 0]), () => {
      wallWithDoor(stage, 24)
      // The board's front is at y -0.045 and the lettering 2 mm before it. Both are centred on z
      // 2.28, from 2.13 plus half of 0.3.
      stage.box([0.1, -0.03, 2.13], [0.8, 0.03, 0.3], paint('#4f7f88'), 0.012)
      poster(
        stage,
        [0.1, -0.047, 2.28],
        [0.76, 0.26],
        lettering('神经内科', [29, 17], 12.5, '#ffffff') + lettering('1207', [77, 17], 17, '#ffffff'),
        0.5,
      )
      // This warm light is on the far side of the wall, so it reaches us through the doorway.
      stage.point([0.6, 0.6, 1.4], '#ffb860', 42, 0.1)
    })
    // Our legs are two sleeves, half as large again.
    for (const side of SIDES) {
      stage.at(place([0.06 + side * 0.075, -2.74, 0.62]), () =>
        stage.at(scaled(1.55), () =>
          sleeve(
            stage,
            [
              [0, 0, -0.3],
              [0, 0, 0],
              [side * 0.01, -0.4, 0],
            ],
            { material: GOWN, cut: 'coat' },
          ),
        ),
      )
    }
    stage.grade = { ...stage.grade, exposure: 0.62, vignette: 0.4 }
    stage.point([0, -2.6, 2.3], '#e9f3ff', 14, 0.3)
    stage.camera = { at: [0.06, -3.45, 1.12], to: [0.06, -1, 1.35], lens: 21, shift: -0.14 }
  }),

  scene('day5-hospital-lin.png', (stage) => {
    ward(stage)
    hospitalBed(stage)
    // Leans the whole upper body back by 44 degrees from its base on the bed. Pillow, bust, hair
    // and scarf are built upright inside this frame and tilt together.
    const propped = pose([0, -0.9, BED_TOP + 0.05], 0, -44)
    stage.at(propped, () => {
      stage.box([0, 0.21, -0.05], [0.92, 0.16, 0.95], LINEN, 0.05)
      stage.at(pose([0, 0.2, 0.6], 0, 90), () => cushion(stage, [0.62, 0.42, 0.15], LINEN))
      const resting = (side: Side): Arm => ({ wrist: [side * 0.17, 0, 0.72] })
      // A plain function serves as a transform here. It narrows the bust by 7 percent and lowers
      // it by 0.78, so a point at 1.38 on the standing body lands at 0.6, the height used below
      // for her face.
      stage.at(
        ([x, y, z]) => [x * 0.93, y, z - 0.78],
        () =>
          bust(stage, {
            look: { ...CAST.linqing.look, clip: undefined, skin: PALE, tube: '#7fc4b8', seed: 9, length: 0.48 },
            top: cloth('#a9bfdc'),
            collar: cloth('#eef1f4'),
            face: { eyes: 'closed', mouth: 'line', brows: 0.3, tired: 0.7, blush: 0.08 },
            turn: [16, 4, 10],
            left: resting(-1),
            right: resting(1),
          }),
      )
      hairOnPillow(stage)
      // The scarf is tipped by 90 degrees so that it lies against her front rather than sticking
      // out of it.
      stage.at(pose([0.26, 0.1, 0.47], 0, 90, 0), () => halfKnittedScarf(stage))
    })
    // The lift follows her body: nothing up to y -0.9, where `propped` has its base, then 1.04 per
    // unit, close to the slope of a back leaning 44 degrees. At y -0.74 in the middle that is
    // about 0.17. Across the bed it stays nearly full at u 0.25 and drops to 0.3 of it at u 0.5,
    // so the cover falls off at her sides. Change this together with `propped`.
    cover(stage, -0.74, (y, u) => 1.04 * Math.max(0, y + 0.9) * Math.exp(-((u * 2.1) ** 4)))

    stage.box([0.2, -0.12, 1.2], [0.3, 0.22, 0.025], wood('#d2ad84'))
    stage.at(place([0.2, -0.14, 1.22]), () => lamp(stage, 2))
    // Aimed through `propped` at the knitting, which lies at nearly the same point of that frame.
    stage.spot([0.3, -0.4, 1.6], propped([0.27, 0.07, 0.5]), '#ffb860', 14, { angle: 50, blend: 1 })
    stage.point([0.2, -0.14, 1.22 + BULB], LAMPLIGHT, 3)
    stage.at(place([-0.24, -0.14, 1.32], 16), () => monitor(stage))
    const face = propped([0, 0, 0.6])
    lookAt(stage, [0.42, -1.55, 1.42], add(face, [0.05, 0, 0]), { lens: 28, fstop: 3.2, shift: -0.1 })
    lightFace(stage, face, { key: '#ffe6d0', power: 4.5, rim: LAMPLIGHT, rimPower: 0.5 })
    stage.grade = { ...stage.grade, exposure: 0.58, saturation: 0.95, vignette: 0.6 }
  }),

  scene('day5-hospital-hands.jpg', (stage) => {
    ward(stage)
    stage.at(place([0, -1.2, 0.8]), () => {
      // `ease` holds the folds back near the centre and lets them grow between 0.1 and 0.4 from
      // it, so the hands lie on smooth linen and do not sink into a crease.
      stage.sheet(
        (u, v) => [u * 0.7, v * 0.8, -0.004 + 0.9 * rumples(u * 4, v * 4) * ease(0.1, 0.4, Math.hypot(u, v))],
        LINEN,
        120,
        120,
      )
      const hers: Hand = {
        wrist: [-0.04, 0.07, 0.02],
        dir: [0.3, -1, -0.05],
        palm: [0, 0, -1],
        curl: 0.1,
        spread: 0.35,
        thumb: 0,
        side: LEFT,
      }
      // The helper for our own arm draws hers here, which is why sleeve and complexion are passed
      // in.
      playerArm(stage, [-0.2, 0.5, 0.05], hers, cloth('#c9d8ea'), { cut: 'coat', complexion: skin(PALE) })
      stage.at(place([-0.032, -0.048, 0], 10), () => {
        stage.box([0, 0, -0.002], [0.026, 0.042, 0.027], glazed('#5f86b8'), 0.008)
        // The little lamp is centred on the clip's top, 0.025, so half of it shows.
        stage.mesh(bead([0, 0, 0.025], 0.003), glow('#ff5040', 3))
      })
      // Our wrist is at z 0.036 against her 0.02 and points across towards her, palm down, so our
      // hand comes to rest over hers.
      bandedArm(stage, [0.44, -0.2, 0.07], {
        wrist: [0.062, -0.022, 0.036],
        dir: [-1, 0.62, 0.14],
        palm: [0, 0, -1],
        curl: 0.32,
        thumb: 0.1,
        side: RIGHT,
      })
      stage.at(place([0.13, 0.33, 0.012], -20), () => halfKnittedScarf(stage))
    })
    stripeOfSun(stage, [-1.2, -0.7, 2], [0, -1.2, 0.8], { width: 0.2, power: 130, slant: [1, 0.9, 0] })
    stage.camera = { at: [0.02, -1.58, 1.25], to: [0.025, -1.19, 0.82], lens: 35, fstop: 4, shift: -0.14 }
    stage.grade.exposure = 0.75
  }),
]
