// The evening by the river, with lamps and people always near, and the goodbye at the underground.
import { crowd } from '../../cast/passers-by.ts'
import { CAST, linqingIn, OUTFITS, WARDROBE } from '../../cast/people.ts'
import { figure } from '../../kit/doll/figure.ts'
import { lockMesh } from '../../kit/doll/hair/locks.ts'
import type { Hand } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { cloth, glow, paint, skin } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { seededRandom } from '../../kit/random.ts'
import { along, ease, place, SIDES, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { OUR_COAT } from '../../sets/hands.ts'
import { block, paving, SKIES, STREET_LIGHT, sky, streetLamp, tree } from '../../sets/outdoors/landscape.ts'
import { HEAD, lightFace, lookAt } from '../../sets/portraiture.ts'
import { LAMPLIGHT } from '../../sets/room408/room.ts'
import { ground, poster } from '../../sets/signs.ts'
import { farBank, onStep, park, riverSteps, stringOfLights } from '../../sets/town/riverside.ts'

/**
 * Builds the evening pictures by the river: three that are shared by all outfits, then four for
 * each entry of OUTFITS. Each scene pairs a file name with a function that puts set, people, light
 * and camera on the stage it is given. The two close-ups of hands get their set from
 * stoneBetweenUs and draw their arms inside its callback. PATIENT is the last argument of the two
 * portraits of her face.
 */
const PATIENT = { samples: 28 }

/** The stone between us on our step, seen from above. */
function stoneBetweenUs(stage: Stage, hands: () => void) {
  riverSteps(stage, [], [])
  // The arms are drawn in a frame moved 0.04 towards the camera and 2 mm up, so a wrist at y
  // -0.055 ends up at -0.095. The spot and the camera stay outside that frame and use the scene's
  // own coordinates.
  stage.at(place([0, -0.04, 0.002]), hands)
  stage.spot([-0.5, 0.1, 1.3], [0, -0.04, 0], STREET_LIGHT, 58, { angle: 48, soft: 0.12, blend: 1 })
  // From 0.44 above its target and 0.17 in front of it, the view is about 21 degrees off straight
  // down.
  stage.camera = { at: [0, -0.2, 0.46], to: [0, -0.03, 0.02], lens: 36, fstop: 4, shift: -0.13 }
}

/**
 * Multiplying by `side` mirrors one pose into two hands. For 1 the wrist is at x 0.053 and the
 * fingers lean to -0.17; for -1 both signs flip, so the hands lean towards each other with 0.106
 * between the wrists.
 */
const onTheStone = (side: Side): Hand => ({
  wrist: [side * 0.053, -0.055, 0.022],
  dir: [-side * 0.17, 1, -0.08],
  palm: [0, 0, -1],
  curl: 0.07,
  spread: 0.5,
  thumb: 0.25,
  side,
})

/**
 * Both close-ups use this same arm, so our hand keeps its place from one to the next and hers does
 * the moving. Its numbers belong to the frame that stoneBetweenUs sets up.
 */
const ourHandOnTheStone = (stage: Stage) =>
  playerArm(stage, [0.24, -0.42, 0.09], onTheStone(1), OUR_COAT, { cut: 'coat', complexion: skin('#e9b99c') })

/** Our own hair hangs into the picture, blown forward by the wind. `held` is how high a hand strokes it aside. */
function ourHair(stage: Stage, held: number) {
  const dyed = { color: '#432f2c', rough: 0.42, specular: 0.4, vary: 0.2, varyScale: 20 }
  // The fixed seed keeps the locks the same from run to run. Each lock draws three values, for y,
  // end and width, so one more draw inside the loop would change all the locks after it.
  const random = seededRandom(4)
  for (let lock = 0; lock < 12; lock++) {
    // The roots step sideways from x 0.143 for lock 0 to 0.2002 for lock 11.
    const [x, y, end] = [0.143 + 0.0052 * lock, -0.6 + 0.012 * random(), 0.5 + 0.07 * random()]
    const points = along(50, (share): V3 => {
      const z = 0.9 + (end - 0.9) * share
      // A bell curve around the height `held` pushes the hair sideways, and 0.06 above or below it
      // about 37% of the push is left. Lock 0 moves by 0.024 and lock 11 by 0.0042. From lock 14
      // on the factor would turn negative and bend the hair the other way.
      const aside = (0.024 - 0.0018 * lock) * Math.exp(-(((z - held) / 0.06) ** 2))
      // The fourth power leaves the upper half nearly still: 0.003 at half length against 0.05 at
      // the tip. The phase of 1.3 per lock keeps neighbours from waving in step.
      const blown = 0.05 * share ** 4 + 0.003 * Math.sin(share * 8 + lock * 1.3)
      return [x - 0.06 * ease(0.7, 0.95, z) + aside - blown, y, z]
    })
    stage.mesh(lockMesh({ points, width: 0.0048 + 0.0016 * random(), tip: 0.1, section: 'round' }), dyed)
  }
}

function undergroundEntrance(stage: Stage) {
  const frame = paint('#3f5560')
  for (const side of SIDES) stage.box([side * 1.3, 1.5, 0], [0.2, 3.2, 2.6], frame, 0.02)
  stage.box([0, 1.3, 2.6], [3.2, 3.8, 0.5], frame, 0.06)
  const emblem =
    '<g fill="none" stroke="#eafff8" stroke-width="1.6"><circle cx="50" cy="8" r="6.4"/><path d="M46.5 11.5v-6.5l3.5 4 3.5-4v6.5M8 8h30M62 8h30"/></g>'
  // The lintel is 3.8 deep around y 1.3, so its front is at -0.6. The sign hangs 0.01 before it,
  // and z 2.85 is the middle of the lintel's height.
  poster(stage, [0, -0.61, 2.85], [2.8, 0.45], ground('#2a7f8c') + emblem, 1.2)
  // The glowing back wall is 2.5 wide in an opening of 2.4, so it reaches into both side walls and
  // leaves no dark slit.
  stage.box([0, 3, 0], [2.5, 0.1, 2.6], glow('#ffc884', 1.1), 0)
  for (const y of [0.3, 1.2, 2.1]) stage.box([0, y, 2.56], [1.6, 0.12, 0.04], glow('#fff0d0', 4))
  // The light stands inside the entrance and points out through it. In the goodbye it shines from
  // y 10.6 towards y 5, which puts her, at 6.6, against the light.
  stage.area([0, 2.6, 1.7], [0, -3, 0.4], [2, 1.5], LAMPLIGHT, 130)
}

export default [
  scene('epilogue-park-arrival.png', (stage) => {
    park(stage)
    farBank(stage, 0)
    crowd(
      stage,
      [
        [-0.75, 6, 180],
        [-0.3, 6.1, 180],
        [0.9, 8.6, 5],
        [0.2, 12, 180],
        [0.65, 12.2, 180],
        [-1, 15, 0],
        [0.4, 20, 180],
      ],
      1,
    )
    // `at` and `to` share the height 1.5, so the view is level and uprights stay upright. `shift`
    // moves the framing without tilting the camera.
    stage.camera = { at: [0.1, -1.5, 1.5], to: [0, 20, 1.5], lens: 25, shift: -0.11 }
  }),

  scene('epilogue-river-steps.jpg', (stage) => {
    riverSteps(
      stage,
      [
        [-0.75, 2],
        [1, 3],
        [-0.2, 6],
        [1.7, 8],
        [-1.7, 8],
        [0.5, 10],
      ],
      [
        [-1.9, 5],
        [1.9, 5],
        [-2.6, 10],
        [2.6, 10],
      ],
    )
    // The far bank lies 2.6 lower than in the park picture. The frame for lamps and crowd and the
    // places of the trees repeat that -2.6, so the three have to change together.
    farBank(stage, -2.6)
    stage.at(place([0, 0, -2.6]), () => {
      for (const x of [-4.5, -1.5, 1.5, 4.5]) stage.at(place([x, 20, 0]), () => streetLamp(stage, 420, 6))
      crowd(
        stage,
        [
          [-2.6, 17, 90],
          [-2.2, 17.4, 90],
          [1, 15.5, 270],
          [3, 18, 80],
        ],
        4,
      )
    })
    // The row is 26 wide and centred on zero. Adding 13 before rounding gives the trees whole
    // numbers that don't go below zero: x -13 gives 0 and x 0 gives 13.
    for (const x of along(11, (share) => 26 * (share - 0.5)))
      stage.at(place([x, 26, -2.6]), () => tree(stage, Math.round(x + 13), 2.4))
    stage.spot([1, 0.5, 3], onStep(0, 1), STREET_LIGHT, 260, { angle: 85, soft: 0.2, blend: 1 })
    stage.camera = { at: [0.5, -1.6, 2.5], to: [-0.4, 10, -1.6], lens: 24, shift: -0.05 }
  }),

  scene('epilogue-subway-goodbye.png', (stage) => {
    // The slab is 0.1 thick and starts at -0.1, so its top is at zero, where people stand. `rough`
    // comes after the spread so that it replaces the paving's own value.
    stage.box([0, 0, -0.1], [60, 60, 0.1], { ...paving('#8d8a92'), rough: 0.4 }, 0)
    stage.at(place([0, 8, 0]), () => undergroundEntrance(stage))
    // The sine makes an uneven skyline that stays the same: the heights are 9, about 6.7 and about
    // 12.
    for (const [index, x] of [-7, 0, 7].entries())
      stage.at(place([x, 24 + index, 0]), () =>
        block(stage, [6.4, 9 + 3 * Math.sin(index * 4)], index, 0.4, paint('#5a5a80')),
      )
    for (const side of SIDES) stage.at(place([side * 2.3, 8.5, 0]), () => streetLamp(stage, 90, 6))
    // Only her shape is seen, so that it may be either outfit.
    const shade = cloth('#2a2230')
    stage.at(place([0, 6.6, 0]), () =>
      figure(stage, {
        look: { ...CAST.linqing.look, skin: '#5a4038' },
        top: shade,
        bottom: shade,
        coat: { material: shade, length: 0.3 },
        shoes: { material: shade },
        face: { eyes: 'smile', mouth: 'smile', blush: 0 },
        turn: [0, 0, -7],
        right: {
          wrist: [0.36, -0.03, 1.4],
          dir: [0.35, 0, 1],
          palm: [0, -1, 0],
          curl: 0.03,
          spread: 0.9,
          thumb: 0,
          bend: [1, 0, -1],
        },
      }),
    )
    crowd(
      stage,
      [
        [-0.85, 9, 180],
        [0.9, 10, 170],
        [-1.5, 6.4, 200],
        [1.65, 7, 150],
      ],
      3,
    )
    sky(stage, SKIES.night, 60)
    stage.world = { color: '#4a56a0', power: 0.55 }
    // The view aims at the entrance at y 8, but the focus is on her at 6.6. The aperture of 1.6
    // leaves little depth, so if she moves, the focus has to move too.
    stage.camera = { at: [0, 1, 1.5], to: [0, 8, 1.5], lens: 31, shift: -0.15, fstop: 1.6, focus: [0, 6.6, 1.3] }
    stage.grade = { exposure: 1.2, shadows: '#2a2a58', lights: '#ffdcc0', glow: 0.28 }
  }),

  ...OUTFITS.flatMap((outfit, index) => {
    // Her sleeve in the two close-ups comes from the same wardrobe entry as the outfit. File names
    // count from the position in OUTFITS, so reordering that list swaps the pictures between
    // names.
    const hers = WARDROBE[outfit].coat.material
    return [
      scene(
        `epilogue-river-breeze-outfit${index + 1}.jpg`,
        (stage) => {
          park(stage)
          crowd(
            stage,
            [
              [-0.9, 6, 180],
              [-1.35, 6.2, 180],
              [1.2, 7.5, 0],
              [0.5, 12, 180],
            ],
            1,
          )
          stage.at(place([0, 0.6, 0], -14), () =>
            figure(stage, {
              ...linqingIn(outfit),
              face: { eyes: 'smile', mouth: 'laugh', raised: 0.4, blush: 0.6 },
              turn: [16, -4, -7],
              wind: [0.13, 0.01, 0.07],
              left: {
                wrist: [-0.2, -0.1, 1.22],
                dir: [0.3, 0.15, 1],
                palm: [1, 0.4, 0],
                curl: 0.3,
                bend: [-0.5, -1, -1],
              },
            }),
          )
          // This point is in scene coordinates and repeats the y of her place above. Camera and
          // face light both use it, so moving her means changing it as well.
          const face: V3 = [0, 0.6, HEAD.standing]
          lookAt(stage, [0, -0.62, 1.4], face, { lens: 33, fstop: 1.2, shift: -0.17 })
          lightFace(stage, face, { from: -1, power: 6, rimPower: 9 })
        },
        PATIENT,
      ),

      scene(
        `epilogue-hair-touch-outfit${index + 1}.jpg`,
        (stage) => {
          riverSteps(
            stage,
            [
              [0.68, -4],
              [1.05, -7],
              [-2.6, -6],
            ],
            [
              [1.5, -8],
              [-3.2, -8],
            ],
          )
          stage.area([0.5, -1.5, 2.8], [1, -5, 1], [1, 1], STREET_LIGHT, 70)
          // We look up the steps, away from the water.
          stage.at(place([0, -7.5, 1.4], 180), () => {
            sky(stage, SKIES.dusk, 30, 24)
            stringOfLights(stage, [-2.4, 0, 2.6], [2.4, 0, 2.6])
            // The frame is turned by 180 degrees, so x -3.4 here is on the other side of the
            // scene, and y 3 lies beyond -7.5, at -10.5. Rounding x + 4 gives the trees the
            // numbers 1, 3, 5 and 8.
            for (const x of [-3.4, -1.2, 1.3, 3.5])
              stage.at(place([x, 3, 0]), () => tree(stage, Math.round(x + 4), 3.2))
          })
          // One frame carries her, our hair, the spot, the camera and the face light, so they keep
          // their distances when it moves. It works both as a frame for stage.at and as a function
          // that turns a local point into a scene point.
          const here = place([0, -0.2, 0], 172)
          stage.at(here, () =>
            figure(stage, {
              ...linqingIn(outfit),
              pelvis: [0, 0, 0.1],
              chest: [0, -0.07, 0.37],
              neck: [0, -0.12, 0.5],
              knees: [
                [-0.03, -0.33, 0.09],
                [0.12, -0.33, 0.09],
              ],
              feet: [
                [0.02, -0.66, 0.07],
                [0.16, -0.66, 0.07],
              ],
              face: { eyes: 'wide', gaze: [0.2, 0.1], mouth: 'open', brows: 0.3, raised: 1, blush: 1 },
              turn: [2, 2, 7],
              left: { wrist: [-0.19, -0.13, 0.04], dir: [-0.2, -1, -0.1], palm: [0, 0, -1], curl: 0.1 },
              right: {
                wrist: [0.108, -0.47, 0.6],
                dir: [0.72, -0.4, 0.6],
                palm: [0.3, -1, -0.2],
                curl: 0.14,
                thumb: 0.1,
                spread: 0.1,
              },
            }),
          )
          // The height 0.66 is just above her right wrist at 0.6, where her raised hand meets the
          // locks. Raise or lower the wrist, and this number should follow.
          stage.at(here, () => ourHair(stage, 0.66))
          stage.spot(here([0.5, -0.25, 0.95]), here([0.16, -0.6, 0.7]), STREET_LIGHT, 9, { angle: 50, blend: 1 })
          const face = here([0, -0.15, 0.67])
          // The locks hang at about y -0.6, between the camera at -0.9 and her face at -0.15.
          // Aiming at x 0.065 instead of 0 sets her off centre and leaves room for the hair.
          lookAt(stage, here([0.07, -0.9, 0.66]), here([0.065, -0.15, 0.67]), { lens: 25, fstop: 4, shift: -0.16 })
          lightFace(stage, face, { from: -1, power: 5.5, rimPower: 8 })
        },
        PATIENT,
      ),

      scene(`epilogue-finger-touch-outfit${index + 1}.jpg`, (stage) =>
        stoneBetweenUs(stage, () => {
          playerArm(stage, [-0.24, -0.42, 0.09], onTheStone(-1), hers, { cut: 'coat' })
          ourHandOnTheStone(stage)
        }),
      ),

      scene(`epilogue-holding-hands-outfit${index + 1}.jpg`, (stage) =>
        stoneBetweenUs(stage, () => {
          // Our hand keeps the pose of the other close-up. Hers starts higher, with its wrist at
          // 0.05 against our 0.022, and points mostly along x, so that it comes to lie across
          // ours.
          ourHandOnTheStone(stage)
          playerArm(
            stage,
            [-0.36, -0.3, 0.13],
            {
              wrist: [-0.022, -0.045, 0.05],
              dir: [0.95, 0.42, -0.06],
              palm: [0, 0, -1],
              curl: 0.32,
              spread: 0.15,
              thumb: 0.15,
              side: -1,
            },
            hers,
            { cut: 'coat' },
          )
        }),
      ),
    ]
  }),
]
