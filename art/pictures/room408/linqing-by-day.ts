// 林晴 in our room on days two to four: her knitting, her confession, our fever, and the scarf.
import { linqingIn, WARDROBE } from '../../cast/people.ts'
import { card } from '../../kit/card.ts'
import { type Figure, figure } from '../../kit/doll/figure.ts'
import { LEFT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { type Arm, sitting } from '../../kit/doll/skeleton.ts'
import { sleeve } from '../../kit/doll/sleeve.ts'
import { cloth, type Material, wood } from '../../kit/materials.ts'
import { printedSheet } from '../../kit/meshes.ts'
import { scene } from '../../kit/picture.ts'
import { add, along, type Placement, place, SIDES, type Side, sub, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { shopBag } from '../../props/belongings.ts'
import { ballOfWool, knitting, onTheNeedles, scarfEnd, yarn } from '../../props/wool.ts'
import { PETROL } from '../../sets/building/fittings.ts'
import { HEAD, lightFace, lookAt } from '../../sets/portraiture.ts'
import { OUR_QUILT } from '../../sets/room408/beds.ts'
import { fold, rumples } from '../../sets/room408/fabric.ts'
import { DOOR_WALL, onDesk } from '../../sets/room408/plan.ts'
import { GOLD, room408 } from '../../sets/room408/room.ts'
import { bendingOverUs, ourArm } from '../../sets/room408/roommates.ts'
import { chair } from '../../sets/room408/things.ts'
import { ground } from '../../sets/signs.ts'

/**
 * A point in the room at a height of 1.22, handed to lookAt as the viewpoint for both the knitting
 * and the confession. Moving it reframes the two pictures together.
 */
const OUR_CHAIR: V3 = [0.3, -0.68, 1.22]
/**
 * Shared options for lightFace, spread first at each use so that a scene can put its own key after
 * them. The midday ball-of-wool picture keeps GOLD; the knitting, confession and fever pictures
 * replace it and take just the rim from here.
 */
const DAYLIGHT = { key: GOLD, rim: '#dce8ff' }

/**
 * Everything built here stands in the chair's own frame, so wrists and wool are measured from the
 * chair and move with it when the placement changes. The figure faces -y in that frame, which is
 * why her hands have negative y.
 */
function onHerChair(stage: Stage, where: Placement, posture: Partial<Figure>, things = () => {}) {
  stage.at(where, () => {
    chair(stage)
    // Later spreads win: the seated pose overrides what the outfit brings, and the posture
    // overrides both. A scene may therefore replace single joints, but a nested value such as an
    // arm is replaced whole.
    figure(stage, { ...linqingIn('day'), ...sitting(0.47, 0.03), ...posture })
    things()
  })
}

/**
 * The position is in the chair's frame, because the two scenes that call this do so from the
 * things callback of onHerChair.
 */
const ballInHerLap = (stage: Stage, at: V3) => stage.at(place(at), () => ballOfWool(stage, 0.055))

/** Her hands hold the needles from above. */
const holdingNeedle = (side: Side): Arm => ({
  wrist: [side * 0.135, -0.19, 0.81],
  dir: [-side * 0.7, -1, 0.45],
  palm: [-side * 0.5, 0.1, -1],
  curl: 0.6,
  thumb: 0.6,
})

/**
 * The stripes run the full 8 units of the card's height, so the pattern varies across the towel's
 * length alone. They form two groups of three: the left one ends at 106 + 9 = 115 and the right
 * one begins at 286, leaving the middle plain.
 */
const TOWEL: Material = {
  ...cloth('#ffffff'),
  image: card(
    400,
    8,
    ground('#e4e6df') +
      [70, 88, 106, 286, 304, 322].map((x) => `<rect x="${x}" width="9" height="8" fill="#4a78a8"/>`).join(''),
  ),
  bump: { type: 'noise', scale: 260, strength: 0.8, dist: 0.004 },
}

/** A damp towel, folded lengthwise to be laid on a forehead. It faces -y, and sags a little between two hands. */
function foldedTowel(stage: Stage) {
  // Two layers, back one first. The front one sits 0.009 nearer to -y and reaches down 0.029
  // against 0.04, so the lower edge of the back layer shows 0.011 beneath it.
  for (const [above, below, y] of [
    [0.037, 0.04, 0],
    [0.036, 0.029, -0.009],
  ]) {
    const surface = (u: number, v: number): V3 => {
      // The sine crowds the rows of the mesh towards the upper and lower edges, where the cloth
      // curves most and needs the finer steps.
      const height = Math.sin((v * Math.PI) / 2)
      // The tenth power keeps the cloth nearly flat and then rounds it off at the edge: height 0
      // bulges by the full 0.006, height 0.9 still by about 0.0048, height 1 not at all. Math.min
      // keeps the root from going negative. In z, the sag is 0.009 at the middle and nothing at
      // the two held ends.
      return [
        u * 0.115,
        y - 0.006 * Math.sqrt(1 - Math.min(1, height ** 10)) + 0.002 * Math.sin(u * 7 + v * 2),
        (height < 0 ? below : above) * height - 0.009 * (1 - u * u) + 0.0012 * Math.sin(u * 13 + y * 300),
      ]
    }
    stage.mesh(printedSheet(surface, 120, 60), TOWEL)
  }
}

/** The slate coat, thrown over the back of a chair that stands at the origin. */
function coatOverChair(stage: Stage) {
  const { material } = WARDROBE.outdoors.coat
  // The sheet passes over the chair back as v changes sign. The tanh carries it quickly from about
  // y 0.14 to 0.21, and the hypot rounds the ridge instead of creasing it. Height is 0.885 at v =
  // 0 and about 0.46 at either hem, before the edges drop another 0.02 through u ** 4. The folds
  // are scaled by v, so they fade out at the ridge.
  stage.sheet(
    (u, v) => [
      u * (0.21 + 0.03 * Math.abs(v)),
      0.175 + Math.tanh(v * 9) * (0.035 + 0.014 * Math.abs(v) * fold(u, 3)),
      0.885 - 0.46 * (Math.hypot(v, 0.08) - 0.08) - 0.02 * u ** 4,
    ],
    material,
  )
  // The sleeves hang outside the body of the coat, whose half-width grows to 0.24, and end at
  // 0.42, slightly below its hem.
  for (const side of SIDES)
    sleeve(
      stage,
      [
        [side * 0.25, 0.13, 0.42],
        [side * 0.245, 0.15, 0.62],
        [side * 0.2, 0.175, 0.84],
      ],
      { material, cut: 'coat' },
    )
  // The toggles lie at y 0.23, beyond the 0.21 that the outer fall of the coat reaches before its
  // folds are added. Nearer in, the cloth would swallow them.
  for (const z of [0.62, 0.7, 0.78]) stage.rod([0, 0.23, z - 0.02], [0, 0.23, z + 0.02], 0.006, wood('#d9b98a'))
}

/**
 * The towel and both hands are placed through this one value, so shifting or tilting it keeps the
 * grip intact.
 */
const TOWEL_AT = place([-0.02, -0.585, 0.985], -17)

/** Her hands lie behind the towel's ends, and their thumbs in front. */
const holdingTowel = (side: Side): Arm => {
  // Directions must turn with the towel but not travel with it. Subtracting the mapped origin
  // leaves the rotation alone; without that, the 0.985 of height would make each direction point
  // mostly upwards.
  const inFigure = (x: number, y: number, z: number) => sub(TOWEL_AT([x, y, z]), TOWEL_AT([0, 0, 0]))
  // The wrists lie past the towel's half-length of 0.115 and behind it, at y 0.024. The thumbs
  // come back in to 0.088 and to y -0.024, clear of the front layer, whose bulge and ripple reach
  // about -0.017.
  return {
    wrist: TOWEL_AT([side * 0.155, 0.024, -0.03]),
    dir: inFigure(-side, 0, 0.15),
    palm: inFigure(0, -1, 0),
    curl: 0.05,
    thumbOn: TOWEL_AT([side * 0.088, -0.024, -0.012]),
  }
}

export default [
  scene('day2-midday-linqing.jpg', (stage) => {
    room408(stage, 'day')
    const here = place([0.62, 0.72, 0], 66)
    onHerChair(
      stage,
      here,
      {
        face: { lids: 0.35, gaze: [0.6, -0.9], mouth: 'parted', brows: 0.45 },
        turn: [-12, 13, 0],
        left: {
          wrist: [-0.08, -0.22, 0.85],
          dir: [0.3, -0.8, 0.6],
          palm: [0.2, 0.6, 1],
          curl: [0.15, 0.45, 0.55, 0.6],
          thumb: 0.5,
        },
        right: { wrist: [0.06, -0.24, 0.66], dir: [-1, -0.5, 0], palm: [0, 0, -1] },
      },
      () => ballInHerLap(stage, [-0.07, -0.17, 0.655]),
    )
    // This point is worked out from the placement and a seated head height, not read back from the
    // figure. If her pose moves the head noticeably, the offset here has to be changed by hand, or
    // framing and light will miss her.
    const face = here([0, -0.05, HEAD.sitting])
    lookAt(stage, [0.3, -1.1, 1.22], add(face, [0.07, 0, 0]), { lens: 36, shift: -0.22 })
    lightFace(stage, face, { ...DAYLIGHT, power: 3.5 })
    stage.spot([0.6, -0.3, 1.4], here([-0.07, -0.3, 0.97]), '#ffb84a', 26, { angle: 24, blend: 1 })
    stage.grade.exposure = 1.15
  }),

  scene('day2-midday-knitting.png', (stage) => {
    room408(stage, 'day')
    const here = place([0.58, 0.5, 0], -10)
    onHerChair(
      stage,
      here,
      {
        face: { lids: 0.6, gaze: [0, -1], mouth: 'faint', brows: 0.3, raised: 0.4, blush: 0.85 },
        turn: [-7, 10, 6],
        left: holdingNeedle(-1),
        right: holdingNeedle(1),
      },
      () => {
        stage.at(place([0, -0.26, 0.84]), () => onTheNeedles(stage, 0.07))
        ballInHerLap(stage, [0.05, -0.29, 0.655])
        // The strand starts by the needles and ends straight above the ball, at the same x and y,
        // so its last point has to follow whenever the ball is moved.
        yarn(stage, [
          [0.04, -0.27, 0.83],
          [0.075, -0.3, 0.76],
          [0.05, -0.29, 0.7],
        ])
      },
    )
    const face = here([0, -0.04, HEAD.sitting])
    lookAt(stage, OUR_CHAIR, face, { lens: 31, shift: -0.27, fstop: 2.8 })
    lightFace(stage, face, { ...DAYLIGHT, key: '#ffe6c4', power: 5 })
    stage.spot([0.8, -0.4, 1.4], here([0, -0.27, 0.76]), '#ffc060', 26, { angle: 28, blend: 1 })
  }),

  scene('pickup-day2-p1.png', (stage) => {
    room408(stage, 'day', { lampAt: onDesk(1.12, 0.85) })
    const here = place([0.42, 0.5, 0], 8)
    stage.at(place([0.45, 0.78, 0], 14), () => chair(stage))
    // She is half risen, so the whole body is posed joint by joint instead of through onHerChair,
    // and the chair has its own placement behind her.
    stage.at(here, () =>
      figure(stage, {
        ...linqingIn('day'),
        pelvis: [0, 0.08, 0.72],
        chest: [0, -0.03, 0.99],
        neck: [0, -0.07, 1.12],
        knees: [
          [-0.07, -0.07, 0.41],
          [0.07, -0.07, 0.41],
        ],
        feet: [
          [-0.07, 0, 0.06],
          [0.07, 0.03, 0.06],
        ],
        right: { wrist: [0.38, -0.12, 0.79], dir: [1, -0.4, -0.2], palm: [0, 0, -1], curl: 0.15 },
        face: { mouth: 'smile', raised: 0.7 },
        turn: [-12, -2, 6],
      }),
    )
    // The slab spans x -0.735 to -0.135 and its near face is at y -2.64. The hand that follows
    // rests on it: the wrist is 0.028 in front of that face and 0.05 inside the free edge, so slab
    // and wrist must move together.
    stage.box([-0.435, -2.62, 0], [0.6, 0.04, 2.05], PETROL, 0.008)
    ourArm(stage, [-0.33, -3, 0.85], {
      wrist: [-0.185, -2.668, 1.25],
      dir: [1, 0.1, 0.5],
      palm: [0, 1, 0],
      curl: 0.5,
      side: LEFT,
    })
    stage.point([0, -3.3, 1.8], '#c4d6ee', 5, 0.2)
    stage.spot([-0.3, -0.8, 2.4], [0.45, 0.5, 0.8], '#ffb850', 150, { angle: 52, blend: 0.7 })
    // The focus lies between our hand at y -2.67 and her at about 0.5, and the small aperture
    // gives enough depth to keep both readable.
    stage.camera = {
      at: [-0.1, -3.6, 1.5],
      to: [0.12, 0.5, 1.5],
      lens: 42,
      shift: -0.24,
      fstop: 11,
      focus: [0.2, -0.6, 1.3],
    }
  }),

  scene('day3-linqing-confession.jpg', (stage) => {
    room408(stage, 'overcast')
    const here = place([0.57, 0.25, 0], -14)
    onHerChair(stage, here, {
      face: { lids: 0.6, gaze: [-0.8, -1], mouth: 'pressed', brows: 0.75, blush: 0.25, tired: 0.25 },
      turn: [-17, 11, -3],
      left: { wrist: [-0.07, -0.2, 0.76], dir: [1, -0.3, 0.25], palm: [0, 0.7, -1], curl: 0.55, thumb: 0.5 },
      right: { wrist: [0.0, -0.21, 0.715], dir: [-1, -0.3, -0.1], palm: [0, 1, -0.3], curl: 0.65 },
    })
    const face = here([0, -0.04, HEAD.sitting])
    lookAt(stage, OUR_CHAIR, face, { shift: -0.22 })
    lightFace(stage, face, { ...DAYLIGHT, key: '#ffdcb4', power: 4.5 })
  }),

  scene('day3-fever-linqing-hd.png', (stage) => {
    room408(stage, 'overcast')
    // Coat and chair share this placement, as coatOverChair expects. The turn of 172 brings the
    // toggles, on the local +y side, round to face -y in the room.
    stage.at(place([0.72, 0.62, 0.16], 172), () => {
      chair(stage)
      coatOverChair(stage)
    })
    const face = bendingOverUs(
      stage,
      WARDROBE.day,
      { mouth: 'parted', brows: 1, raised: 0.3, gaze: [0, -0.4], blush: 0.75, sore: 0.2 },
      holdingTowel(1),
      () => stage.at(TOWEL_AT, () => foldedTowel(stage)),
      holdingTowel(-1),
    )
    // An arched strip of quilt, 0.835 high along its middle and 0.76 at its long edges before the
    // rumples. The root needs v to stay between -1 and 1.
    const quilt = (u: number, v: number): V3 => [
      0.7 + u * 0.5,
      -0.47 + v * 0.2,
      0.76 + 0.075 * Math.sqrt(1 - v * v) + 1.2 * rumples(u * 1.5, v),
    ]
    stage.mesh(printedSheet(quilt, 60, 60), OUR_QUILT)
    lightFace(stage, face, { ...DAYLIGHT, key: '#ffe0bc', power: 5.5 })
    stage.area([0.3, -0.4, 2], [0.7, 0.7, 0.9], [0.8, 0.8], '#d6e2f2', 16)
    stage.grade.exposure = 1.15
  }),

  scene('day4-pickup-door.jpg', (stage) => {
    room408(stage, 'day')
    // She and the camera are both measured from DOOR_WALL, which keeps them 1.34 apart in y if the
    // wall moves. The two lamps below have fixed positions and would stay behind.
    const here = place([0.02, DOOR_WALL + 0.36, 0], 152)
    stage.at(here, () =>
      figure(stage, {
        ...linqingIn('day'),
        face: { lids: 0.2, cheeks: 0.6, gaze: [0.5, 0.4], mouth: 'wry', brows: 0.25, blush: 0.9 },
        turn: [16, 8, -7],
        left: { wrist: [-0.27, 0.09, 1.025], dir: [-0.6, 1, 0], palm: [0, 0, -1], curl: 0.55, bend: [-0.3, -0.3, -1] },
        right: { wrist: [0.02, 0.14, 0.87], dir: [-1, 0, -0.2], palm: [0, 1, 0], bend: [1, 0.4, -0.3] },
      }),
    )
    const face = here([0, 0, HEAD.standing])
    lookAt(stage, [0.1, DOOR_WALL + 1.7, 1.48], add(face, [0.07, 0, 0]), { lens: 35, shift: -0.22 })
    stage.spot([-0.7, -1.2, 1.55], face, '#ffbe62', 120, { angle: 36, soft: 0.12, blend: 0.6 })
    stage.area([0.9, -2.8, 2], face, [0.8, 0.8], '#dce8ff', 6)
  }),

  scene('day4-pickup-scarf.jpg', (stage) => {
    room408(stage, 'day')
    // We look down our own front: our chest at the bottom of the picture, she at its top.
    stage.at(place([0, -3.1, 0]), () => {
      knitting(
        stage,
        [
          [0, -0.35, 1.19],
          [0, -0.12, 1.19],
          [0, 0.03, 1.13],
          [0, 0.09, 0.95],
        ],
        0.5,
        [0, 0.5, 1],
        cloth('#b5748a'),
      )
      // A half circle round the front of our neck, from x 0.2 through y -0.1 at the middle to x
      // -0.2. At 1.235 it lies 0.045 above the cloth of our shoulders.
      knitting(
        stage,
        along(8, (share): V3 => [0.2 * Math.cos(share * Math.PI), -0.25 + 0.15 * Math.sin(share * Math.PI), 1.235]),
        0.1,
        [0, 0.3, 1],
      )
      for (const side of SIDES) {
        // The ends cross near the middle, so they start 0.016 apart in height to keep one from
        // cutting through the other. They also finish 0.03 apart in y, which stops them looking
        // like mirror images.
        scarfEnd(
          stage,
          [
            [-side * 0.02, -0.13, 1.245 + side * 0.008],
            [side * 0.03, -0.03, 1.21],
            [side * 0.055, 0.07, 1.14],
            [side * 0.06, 0.15 + side * 0.015, 1.115],
          ],
          [0, 0.4, 1],
          0.095,
        )
      }
      // She stands 0.5 in front of us and needs no turn, since a figure faces -y, which here is
      // towards us. Her wrists come to y 0.275, just beyond the scarf ends at about 0.15.
      stage.at(place([0, 0.5, 0]), () => {
        const lettingGo = (side: Side): Arm => ({
          wrist: [side * 0.125, -0.225, 1.06],
          dir: [-side * 0.35, -1, 0.05],
          palm: [-side * 0.6, 0, 1],
          curl: 0.25,
          thumb: 0.2,
        })
        figure(stage, { ...linqingIn('day'), left: lettingGo(-1), right: lettingGo(1) })
      })
      // The camera takes room coordinates even inside this block, hence locate: [0, -0.15, 1.7]
      // becomes [0, -3.25, 1.7]. The lamp after it is given in the local frame.
      stage.camera = {
        at: stage.locate([0, -0.15, 1.7]),
        to: stage.locate([0, 0.13, 1.12]),
        lens: 32,
        fstop: 4,
        shift: -0.12,
      }
      stage.spot([-0.9, -0.2, 1.9], [0, 0.1, 1.1], '#ffd498', 80, { angle: 45, soft: 0.1 })
    })
  }),

  scene('day4-convenience-bag.png', (stage) => {
    room408(stage, 'overcast')
    // The bag stands at a height of 0.8, so the point 0.14 above its base, at which lamp and
    // camera both aim, is [1.08, 0.02, 0.94].
    const here = place([1.08, 0.02, 0.8])
    stage.at(here, () => {
      shopBag(stage)
      for (const side of SIDES) {
        // These arms reach along -y, so the sign of x and the side of the hand agree and side is
        // passed on unchanged.
        playerArm(
          stage,
          [side * 0.22, 0.42, 0.45],
          {
            wrist: [side * 0.062, 0.068, 0.28],
            dir: [-side * 0.4, -1, -0.1],
            palm: [-side * 0.3, 0, -1],
            curl: 0.72,
            thumb: 0.7,
            side,
          },
          WARDROBE.outdoors.coat.material,
          { cut: 'coat' },
        )
      }
    })
    scarfEnd(stage, [onDesk(0.86, -0.6, 0.02), onDesk(0.93, -0.38, 0.012), onDesk(1.0, -0.2, 0.01)], [0, 0, 1])
    stage.spot([0.4, -0.7, 1.3], here([0, 0, 0.14]), '#ffdcae', 45, { angle: 46, soft: 0.08, blend: 0.8 })
    stage.camera = { at: [0.92, -0.85, 1.2], to: here([0, 0, 0.14]), lens: 36, fstop: 2.8, shift: -0.1 }
    stage.grade = { ...stage.grade, saturation: 1 }
  }),
]
