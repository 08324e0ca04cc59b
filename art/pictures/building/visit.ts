// Day two, evening: 林晴 takes a bag of food down to 316, and we go with her.
import { DYE } from '../../cast/colors.ts'
import { CAST, linqingIn } from '../../cast/people.ts'
import { model } from '../../kit/clay.ts'
import { figure } from '../../kit/doll/figure.ts'
import { RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { type Arm, walking } from '../../kit/doll/skeleton.ts'
import { cloth, wood } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { add, place, pose, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { chatScreen, clothBag, phone } from '../../props/belongings.ts'
import { corridor, doorOf } from '../../sets/building/corridor.ts'
import { lightUnderDoor } from '../../sets/building/doorstep.ts'
import { TUBE_LIGHT } from '../../sets/building/fittings.ts'
import { HEAD, lightFace, lookAt } from '../../sets/portraiture.ts'
import { LAMPLIGHT } from '../../sets/room408/room.ts'

/**
 * Stages the evening visit as four meetings at an open door and one walk back along the corridor.
 * The same door, 408, plays both rooms: only the plate, the opening angle and what stands behind
 * it change. `openDoor` builds the corridor, places the people on the threshold and aims the
 * camera, and `at316` adds the dark room and its light on top. Positions of people, bags and arms
 * are given in the frame of the doorway.
 */
const DOOR = doorOf(408)
const IN_THE_DOORWAY = place([0.12, 0.2, 0])
/**
 * The threshold point again, raised to head height and already in stage coordinates, because
 * camera and face light are set outside the door's frame. It must change together with
 * `IN_THE_DOORWAY`.
 */
const FACE = DOOR([0.12, 0.2, HEAD.standing])

function openDoor(stage: Stage, plate: string, degrees: number, people: () => void) {
  // The plate function ignores the door it is asked about, so any door that shows a plate carries
  // this one.
  corridor(stage, 4, { open: { 408: degrees }, plate: () => plate })
  stage.at(DOOR, () => stage.at(IN_THE_DOORWAY, people))
  lookAt(stage, DOOR([0.1, -1.1, 1.46]), FACE, { lens: 37, shift: -0.24 })
  stage.grade = { ...stage.grade, exposure: 1.25, tint: 0.18 }
}

/** Behind whoever opens 316 the room is dark but for one phone. */
function at316(stage: Stage, people: () => void) {
  // Comes first because it builds the corridor and the door that the rest of the room is placed
  // behind.
  openDoor(stage, '316', 74, people)
  stage.at(DOOR, () => {
    stage.box([0.75, 2.6, 0], [0.7, 0.6, 0.75], wood())
    stage.at(pose([0.62, 2.4, 0.83], 0, 70), () => phone(stage, chatScreen([50, 36, 58])))
    stage.point([0.62, 2.2, 1], '#7ea2ff', 4, 0.1)
  })
  lightFace(stage, FACE, { from: -1, key: '#f6e2ce', power: 3.2 })
  stage.spot(DOOR([-0.45, -0.8, 1.5]), DOOR([0.1, 0, 1]), LAMPLIGHT, 22, { angle: 34, blend: 1 })
}

/** 林晴 stands beside us, and only her arm is in the picture. */
const herArm = (stage: Stage, wrist: V3, curl: number) =>
  playerArm(
    stage,
    add(wrist, [-0.32, -0.3, -0.04]),
    { wrist, dir: [1, 0.6, 0.1], palm: [-0.3, 1, -0.6], curl, side: RIGHT },
    CAST.linqing.top,
  )

const bagAt = (stage: Stage, at: V3, degrees = 0) => stage.at(place(at, degrees), () => clothBag(stage))

const JEANS = cloth(DYE.slate)

export default [
  scene('day2-visit-lin.jpg', (stage) => {
    openDoor(stage, '408', 58, () => {
      figure(stage, {
        ...linqingIn('evening'),
        face: { mouth: 'talk', raised: 0.5, blush: 0.45 },
        turn: [-5, 0, 7],
        right: { wrist: [0.135, -0.2, 1.09], dir: [-1, -0.4, 0.1], palm: [0, 0.3, -1], curl: 0.75, thumb: 0.7 },
      })
      // Hangs 0.29 below the right wrist, so hand and bag have to be moved together.
      bagAt(stage, [0.065, -0.22, 0.8], -6)
    })
    stage.point(DOOR([0.7, 1.6, 1.5]), LAMPLIGHT, 45, 0.15)
    lightFace(stage, FACE, { from: -1, key: '#ffe6c8', power: 5.5, rim: LAMPLIGHT, rimPower: 12 })
  }),

  scene('day2-visit-jiang-updated.png', (stage) =>
    at316(stage, () => {
      // `side` mirrors one arm into the other: wrists 0.135 to either side of the middle, palms
      // turned inwards, with the bag between them.
      const taking = (side: Side): Arm => ({
        wrist: [side * 0.135, -0.17, 0.93],
        dir: [-side * 0.05, -1, 0.15],
        palm: [-side, 0, 0.2],
        curl: 0.25,
      })
      figure(stage, {
        ...CAST.jiangxiao,
        bottom: JEANS,
        face: { eyes: 'wide', mouth: 'parted', brows: 0.5, raised: 0.6, sore: 1, blush: 0.15 },
        turn: [-9, 2, -3],
        left: taking(-1),
        right: taking(1),
      })
      bagAt(stage, [0, -0.25, 0.85])
      // Her wrist is 0.075 to the left of the bag, 0.07 in front of it and 0.265 above it. The
      // next scene keeps exactly these distances, so shifting a bag means shifting the arm by the
      // same amount.
      herArm(stage, [-0.075, -0.32, 1.115], 0.7)
    }),
  ),

  scene('day2-visit-zhou-updated.png', (stage) =>
    at316(stage, () => {
      // The nested spread replaces only the skin. Without it the rest of the look would be lost.
      figure(stage, {
        ...CAST.zhoumo,
        look: { ...CAST.zhoumo.look, skin: '#efd6c6' },
        bottom: JEANS,
        face: { lids: 0.15, gaze: [-0.9, -1], mouth: 'pressed', brows: 0.9, tired: 0.6, blush: 0.05 },
        turn: [-13, 11, 3],
        left: { wrist: [-0.04, -0.14, 1.02], dir: [0.6, 0, 1], palm: [0, 1, 0], curl: 0.7 },
        right: { wrist: [0.28, -0.17, 1.1], dir: [0.25, -0.5, 1], palm: [1, 0.3, 0], curl: 0.35 },
      })
      bagAt(stage, [-0.1, -0.36, 0.8], 10)
      herArm(stage, [-0.175, -0.43, 1.065], 0.7)
    }),
  ),

  scene('day2-visit-tears-updated.png', (stage) =>
    at316(stage, () => {
      // The hands reach towards each other, so they get different heights: 0.91 and 0.965 let one
      // forearm lie above the other and not run through it.
      const hugging = (side: Side, z: number): Arm => ({
        wrist: [side * 0.085, -0.235, z],
        dir: [-side, -0.12, 0.2],
        palm: [0, 1, 0],
        curl: 0.2,
        bend: [side, 0, -0.6],
      })
      figure(stage, {
        ...CAST.zhoumo,
        bottom: JEANS,
        face: { eyes: 'closed', mouth: 'sob', brows: 1, sore: 0.8, tears: true, blush: 0.6 },
        turn: [-4, 9, 7],
        left: hugging(-1, 0.91),
        right: hugging(1, 0.965),
      })
      // The bag is held against the body, with its centre at y = -0.16 and the wrists in front of
      // it at -0.235. 林晴 has let go, so her hand below is almost flat.
      bagAt(stage, [0, -0.16, 0.86])
      herArm(stage, [-0.15, -0.245, 1.03], 0.2)
    }),
  ),

  scene('day2-visit-back.jpg', (stage) => {
    corridor(stage, 4)
    stage.at(DOOR, () => lightUnderDoor(stage))
    stage.spot(DOOR([0, 0.02, 0.5]), DOOR([0, -0.8, 0]), '#ffa848', 60, { angle: 75, blend: 0.6 })
    stage.at(place([-0.08, 8.5, 0], 176), () => {
      figure(stage, { ...linqingIn('evening'), ...walking(), turn: [0, 22, 3], neck: [0, -0.02, 1.2] })
      model(stage, 0.003, cloth('#c9a56e'), (bag) => {
        // Three strands leave one point at the hand and spread to a width of 0.06. The square sets
        // the outer two back at the bottom, to y = -0.002 against -0.02 in the middle, which
        // rounds the bag.
        for (const x of [-0.03, 0, 0.03])
          bag.limb([-0.17, -0.035, 0.68], [-0.185 + x, -0.02 + x * x * 20, 0.5], 0.012, 0.02, 0.006)
      })
    })
    stage.area([-0.3, 7.3, 2.5], [-0.14, 8.5, 1.2], [0.9, 0.2], TUBE_LIGHT, 9)
    // The focus lies at y = 8.5, where she walks. With the lens this wide open the far corridor
    // blurs, so the two values belong together.
    stage.camera = { at: [0, 6.5, 1.5], to: [1, 14, 1.5], lens: 25, shift: -0.23, fstop: 2.8, focus: [0, 8.5, 1.3] }
    stage.grade = { ...stage.grade, exposure: 1.6 }
  }),
]
