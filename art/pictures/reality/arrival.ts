// 22 September, five o'clock: the taxi, and 林晴 waiting at the north door in whichever outfit we chose for her.
import { crowd } from '../../cast/passers-by.ts'
import { CAST, linqingIn, OUTFITS, type Outfit } from '../../cast/people.ts'
import { bead } from '../../kit/clay.ts'
import { type Figure, figure } from '../../kit/doll/figure.ts'
import type { Arm } from '../../kit/doll/skeleton.ts'
import { cloth, glow, type Material, metal, paint, wood } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { add, along, place, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { DARK_PLASTIC } from '../../sets/building/fittings.ts'
import { HEAD, lightFace, lookAt } from '../../sets/portraiture.ts'
import { ground, poster } from '../../sets/signs.ts'
import { northDoor } from '../../sets/town/mall.ts'
import { type Cab, taxi } from '../../sets/town/taxi.ts'

/**
 * Makes the taxi rides and then, for each outfit, a distant meeting and a close greeting. All of
 * them start from `northDoor`, whose door end lies around y 0, with the cameras looking towards it
 * from negative y. `ride` wraps a cab around the camera, while `waiting` stands her at SPOT with
 * her bag. SPOT also feeds the focus and the face position, so moving her there keeps those two
 * right, but the greeting camera has its own fixed coordinates.
 */
const SUN_ON_HER: V3 = [7, -9, 2.6]
const SPOT: V3 = [0, -5, 0]

/**
 * `more` runs inside the cab's frame, so what it adds is measured from the cab. The camera is set
 * outside that frame, in world coordinates: y -17.1 is 0.1 behind the cab's origin at -17. Move
 * the cab and the camera has to move by the same amount.
 */
const ride = (name: string, cab: Cab, more: (stage: Stage) => void = () => {}) =>
  scene(`epilogue-taxi-${name}.png`, (stage) => {
    northDoor(stage, [9, -1.5, 3])
    crowd(stage, [
      [-1, -2, 170],
      [0.9, -3.5, 200],
      [1.5, -3.3, 190],
      [2.6, -1.5, 60],
    ])
    stage.at(place([-0.2, -17, 0]), () => {
      taxi(stage, cab)
      more(stage)
      stage.spot([0.7, 1.5, 1.4], [-0.3, 1, 1.1], '#ffb060', 32, { angle: 80, soft: 0.1 })
    })
    stage.camera = {
      at: [-0.16, -17.1, 1.22],
      to: [-1.1, 0, 1.22],
      lens: 25,
      shift: -0.14,
      fstop: 5,
      focus: [0, -13, 1.2],
    }
    stage.grade.exposure = 1.15
  })

/**
 * The screen's casing runs from z 0.88 to 1.07 with its front at y 1.55. The picture is centred at
 * 0.975 and sits 2 mm in front, or the casing would hide it.
 */
function nobodyAtTheWheel(stage: Stage) {
  stage.rod([-0.72, 1.585, 0.93], [0.72, 1.585, 0.93], 0.008, glow('#6fdcf0', 4))
  stage.box([0, 1.56, 0.88], [0.3, 0.02, 0.19], DARK_PLASTIC, 0.01)
  poster(
    stage,
    [0, 1.548, 0.975],
    [0.27, 0.16],
    `${ground('#12283a')}<path d="M50 8l20 22H57v22H43V30H30z" fill="#7fe4f4"/>`,
    2,
  )
  stage.point([0, 1.4, 0.9], '#6fdcf0', 1.5)
}

/**
 * The flap is slightly larger than the body and shifted forward, so its front stands 5 mm proud.
 * The handle's ends start at z 0.14, inside the 0.15 high body, which hides them.
 */
function handbag(stage: Stage) {
  const leather: Material = { color: '#7a4c2e', rough: 0.4 }
  stage.box([0, 0, 0], [0.21, 0.07, 0.15], leather, 0.028)
  stage.box([0, -0.004, 0.075], [0.214, 0.072, 0.078], { ...leather, color: '#6b4026' }, 0.02)
  stage.mesh(bead([0, -0.041, 0.08], 0.009), metal('#d9b45c'))
  stage.tube(
    along(14, (share): V3 => [0.07 * Math.cos(share * Math.PI), 0, 0.14 + 0.09 * Math.sin(share * Math.PI)]),
    0.006,
    leather,
    8,
  )
}

/**
 * `side` is -1 or 1 and mirrors the arm. With the bag at z 0.57 its handle peaks at 0.80, and
 * these hands point down to it from 0.87.
 */
const holdingTheBag = (side: Side): Arm => ({
  wrist: [side * 0.055, -0.16, 0.87],
  dir: [-side * 0.4, -0.3, -1],
  palm: [0, 1, -0.2],
  curl: 0.6,
})

/**
 * `posture` is spread last, so it can replace an arm: the greeting passes its own `left`, and only
 * the right hand stays at the bag.
 */
function waiting(stage: Stage, outfit: Outfit, posture: Partial<Figure>) {
  northDoor(stage, SUN_ON_HER)
  stage.at(place(SPOT), () => {
    figure(stage, { ...linqingIn(outfit), left: holdingTheBag(-1), right: holdingTheBag(1), ...posture })
    stage.at(place([0, -0.175, 0.57]), () => handbag(stage))
  })
  crowd(
    stage,
    [
      [-1.25, -2, 170],
      [1.1, -1.4, 10],
      [1.7, -2.4, 200],
      [-0.85, -0.6, 190],
      [-2.2, -3, 80],
    ],
    2,
  )
}

/**
 * File names count from the outfit's place in OUTFITS, so reordering that list puts different
 * clothes under the same names.
 */
export default [
  ride('comfort', {
    seats: cloth('#8a94a0'),
    seatWidth: 0.22,
    dashboard: paint('#4a4e58'),
    driver: CAST.comfortDriver,
  }),
  ride(
    'autonomous',
    { seats: { color: '#e4e2dc', rough: 0.5 }, seatWidth: 0.21, dashboard: paint('#b9bec6') },
    nobodyAtTheWheel,
  ),
  ride('business', {
    seats: { color: '#7a4428', rough: 0.33, specular: 0.5 },
    seatWidth: 0.255,
    dashboard: wood('#3c2a24'),
    driver: CAST.businessDriver,
  }),

  ...OUTFITS.flatMap((outfit, index) => [
    scene(`epilogue-meeting-outfit-${index + 1}.jpg`, (stage) => {
      waiting(stage, outfit, {
        face: { mouth: 'line', raised: 0.6, brows: 0.3, gaze: [0.8, 0], blush: 0.45 },
        turn: [12, -3, 0],
      })
      // These two stand between the camera at y -13 and her at -5, on either side of the middle,
      // and blur because the focus is on her.
      crowd(
        stage,
        [
          [-0.6, -8, 190],
          [0.74, -6.8, 215],
        ],
        7,
      )
      stage.camera = {
        at: [0, -13, 1.3],
        to: [0, 0, 1.3],
        lens: 84,
        shift: -0.17,
        fstop: 1.4,
        focus: add(SPOT, [0, 0, 1.3]),
      }
    }),

    scene(`epilogue-greeting-outfit-${index + 1}.jpg`, (stage) => {
      waiting(stage, outfit, {
        face: { lids: 0.3, cheeks: 0.5, gaze: [-0.9, -0.5], mouth: 'smile', brows: 0.45, blush: 0.95 },
        turn: [-9, 7, 7],
        left: { wrist: [-0.075, -0.18, 1.04], dir: [0.4, 0.15, 1], palm: [0.3, 1, 0], curl: 0.45, thumb: 0.6 },
      })
      const face = add(SPOT, [0, 0, HEAD.standing])
      lookAt(stage, [0.08, -6.05, 1.42], face, { lens: 35, fstop: 1.3 })
      lightFace(stage, face, { key: '#ffe0c0', power: 1.6, rimPower: 7 })
    }),
  ]),
]
