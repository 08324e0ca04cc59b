// Day one, three minutes later: 林晴 has pulled her chair over, and one cup does for two.
import { FEELINGS } from '../../kit/doll/feelings.ts'
import { RIGHT } from '../../kit/doll/hand.ts'
import type { Arm } from '../../kit/doll/skeleton.ts'
import { scene } from '../../kit/picture.ts'
import { add, place, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { chopsticks, steam } from '../../props/table.ts'
import {
  bundle,
  CUP_HEIGHT,
  cookedNoodles,
  cup,
  EXERCISE_BOOK_THICKNESS,
  exerciseBook,
  SMALL_BOWL_HEIGHT,
  smallBowl,
  soupDrops,
} from '../../sets/room408/noodles.ts'
import { onDesk } from '../../sets/room408/plan.ts'
import { room408 } from '../../sets/room408/room.ts'
import { lightHerFace, linqingOnHerChair, ourArm } from '../../sets/room408/roommates.ts'

/**
 * Her seat in three of the pictures below, spread first so that each adds its own face and arms.
 * The cast is needed because the array would otherwise widen to number[].
 */
const BESIDE_US = { at: [0.7, 0.3, 0] as V3, facing: 24, lean: 0.06 }
/**
 * Where her face comes to when she sits as in BESIDE_US. It is not computed from that pose, so the
 * two must be changed together.
 */
const HER_FACE: V3 = [0.76, 0.14, 1.1]

/**
 * The cup is built inside its placement, but the steam is started outside it, from the same point
 * raised in room coordinates. It begins 0.02 below the rim, so that it seems to rise from the
 * noodles.
 */
function steamingCup(stage: Stage, at: V3, density: number) {
  stage.at(place(at, -10), () => {
    cup(stage)
    cookedNoodles(stage)
  })
  steam(stage, add(at, [0, 0, CUP_HEIGHT - 0.02]), [0.22, 0.3], density)
}

/** One of her hands, cupped under the small bowl from the left or the right of the picture. */
const cupping = (bowl: V3, side: Side): Arm => ({
  wrist: add(bowl, [side * 0.07, 0.058, -0.004]),
  dir: [-side * 0.6, -1, -0.16],
  palm: [-side * 0.75, 0.25, 1],
  curl: 0.24,
})

/**
 * The wrists follow the bowl while the right elbow stays propped on the desk. With the bowl at
 * [0.81, -0.02, 0.91] the right wrist lands at [0.88, 0.038, 0.906]; a bowl placed too far off
 * would overstretch that forearm.
 */
const inBothHands = (bowl: V3) => ({
  left: cupping(bowl, -1),
  right: { ...cupping(bowl, 1), elbow: onDesk(0.91, 0.17, 0.042) },
})

/** What the two pictures of the second helping share, so that one can fade over the other. */
function secondHelping(stage: Stage, bowl: V3) {
  room408(stage, 'dusk', { lampAt: onDesk(1.16, 1) })
  // Nothing here depends on the bowl. Camera, lamp, cup and book must stay identical in both
  // pictures, or the background would jump during the fade.
  stage.camera = {
    at: [0.8, -0.78, 1.2],
    to: [0.835, 0.14, 1.02],
    lens: 31,
    fstop: 2.4,
    shift: -0.11,
    focus: [0.78, 0.02, 1.05],
  }
  stage.at(place(onDesk(0.935, 0.04), 8), () => {
    exerciseBook(stage)
    // Raised by the thickness of the book so that the drops lie on its cover and not inside it.
    soupDrops(stage, EXERCISE_BOOK_THICKNESS)
  })
  steamingCup(stage, onDesk(1.02, 0.3), 0.25)
  stage.at(place(bowl), () => smallBowl(stage, 'heaped'))
  lightHerFace(stage, HER_FACE)
  // The lamp aims at a fixed point close to midway between the two bowl positions, [0.86, -0.06,
  // 0.85] and [0.81, -0.02, 0.91], so one setting serves both.
  stage.spot([0.9, -0.6, 1.35], [0.83, -0.04, 0.92], '#ffd0a0', 8, { angle: 40, blend: 1 })
}

function ourElbowBesideHers(stage: Stage) {
  ourArm(stage, onDesk(0.97, -0.55, 0.045), {
    wrist: onDesk(1.04, -0.19, 0.05),
    dir: [0.15, 1, 0],
    palm: [-1, 0.1, 0],
    curl: 0.32,
    side: RIGHT,
  })
}

export default [
  scene('noodle-cg/cg6.5-v1.png', (stage) => {
    room408(stage, 'dusk', { lampAt: onDesk(1.24, 1) })
    stage.camera = {
      at: [0.97, -0.68, 1.06],
      to: [0.93, 0.2, 0.98],
      lens: 29,
      fstop: 2.8,
      shift: -0.12,
      focus: [0.9, 0.08, 1],
    }
    // Two frames meet in this pose: chest and neck are given in her own frame, elbows and wrists
    // in the room through onDesk. Her neck is as low as 0.89, which is why her face is lit at 1
    // and not at the 1.1 of HER_FACE.
    linqingOnHerChair(stage, {
      at: [0.7, 0.42, 0],
      facing: 52,
      lean: 0,
      chest: [0, -0.13, 0.79],
      neck: [0, -0.2, 0.89],
      face: { mouth: 'faint', raised: 0.9, gaze: [0.6, -0.8], blush: 0.5 },
      turn: [-42, 4, 11],
      left: { elbow: onDesk(0.87, 0.12, 0.037), wrist: onDesk(1.03, 0.22, 0.04), palm: [0, 0, -1], curl: 0.25 },
      right: {
        elbow: onDesk(1.08, 0.36, 0.037),
        wrist: onDesk(0.98, 0.2, 0.09),
        dir: [-1, -0.6, -0.05],
        palm: [0, 0, -1],
        curl: 0.3,
      },
    })
    steamingCup(stage, onDesk(1.01, -0.08), 0.32)
    chopsticks(stage, onDesk(0.94, -0.06, 0.003), onDesk(0.91, -0.27, 0.004))
    lightHerFace(stage, [0.92, 0.18, 1])
  }),

  scene('noodle-cg/cg7-v1.png', (stage) => {
    room408(stage, 'dusk', { lampAt: onDesk(1.28, 0.85) })
    const bowl: V3 = [0.88, -0.09, 0.84]
    stage.camera = { at: [0.85, -0.48, 1.18], to: add(bowl, [0.018, 0, 0.02]), lens: 38, fstop: 2.2, shift: -0.1 }
    // The arms are spread last, so they win over any that the feeling might bring. The hands are
    // set 0.011 lower under the bowl than in the drinking picture.
    linqingOnHerChair(stage, { ...BESIDE_US, ...FEELINGS.shy, ...inBothHands(add(bowl, [0, 0, -0.011])) })
    stage.at(place(bowl, 30), () => smallBowl(stage, 'two noodles'))
    steamingCup(stage, onDesk(1.02, 0.2), 0.2)
    stage.area(add(bowl, [0.15, -0.2, 0.5]), bowl, [0.25, 0.25], '#ffd8b0', 3)
  }),

  scene('noodle-cg/cg8-v1.png', (stage) => {
    const bowl: V3 = [0.86, -0.06, 0.85]
    secondHelping(stage, bowl)
    // One hand keeps the bowl while the other is raised with its fingers up, so cupping is used
    // for the right side alone and no elbow is fixed.
    linqingOnHerChair(stage, {
      ...BESIDE_US,
      face: FEELINGS.laughing.face,
      turn: [-16, -3, -7],
      left: { wrist: [0.69, 0, 0.88], dir: [-0.15, -0.2, 1], palm: [0.2, -1, 0], curl: 0.08 },
      right: cupping(bowl, 1),
    })
    // The point where the noodles are held, 0.15 above the bowl's origin: [0.86, -0.06, 1.0].
    // Noodles, chopsticks and our hand are all measured from it, so the lift can be changed in one
    // place.
    const tips = add(bowl, [0, 0, 0.15])
    bundle(stage, tips, add(bowl, [0, 0, SMALL_BOWL_HEIGHT]), 34)
    // The sticks run on past the noodles so that these hang over them. Measured from tips, the
    // line is at y 0 and less than 0.001 high where x is 0, so it passes almost exactly through
    // the top of the bundle.
    chopsticks(stage, add(tips, [-0.035, 0.011, -0.01]), add(tips, [0.16, -0.05, 0.05]))
    ourArm(stage, add(tips, [0.2, -0.36, -0.16]), {
      wrist: add(tips, [0.135, -0.105, -0.015]),
      dir: [-0.2, 1, 0.55],
      palm: [-1, 0, -0.2],
      curl: 0.55,
      thumb: 0.7,
      side: -1,
    })
  }),

  scene('noodle-cg/cg9-v1.png', (stage) => {
    const bowl: V3 = [0.81, -0.02, 0.91]
    secondHelping(stage, bowl)
    // The camera and both lamps were set by secondHelping; this adds her with the bowl raised to
    // 0.91, its two hands following it.
    linqingOnHerChair(stage, {
      ...BESIDE_US,
      face: { eyes: 'down', mouth: 'open', blush: 0.7 },
      turn: [-8, 12, 4],
      ...inBothHands(bowl),
    })
    steam(stage, add(bowl, [0.02, -0.03, 0.04]), [0.16, 0.14], 0.3)
  }),

  scene('noodle-cg/cg-window-v1.png', (stage) => {
    room408(stage, 'dusk', { lampAt: onDesk(1.36, 0.95) })
    stage.camera = {
      at: [0.74, -0.8, 1.16],
      to: [0.93, 0.14, 1.02],
      lens: 26,
      fstop: 1.8,
      shift: -0.13,
      focus: [0.85, 0.06, 1.05],
    }
    const bowl: V3 = [0.97, 0.07, 0.865]
    // The chopsticks and the noodles both start a little off this point. It has to be moved by
    // hand if her seat, lean or turn changes.
    const lips: V3 = [0.905, 0.065, 1.025]
    linqingOnHerChair(stage, {
      at: [0.68, 0.18, 0],
      facing: 80,
      lean: 0.07,
      face: { eyes: 'smile', mouth: 'open', blush: 0.75 },
      turn: [-34, 9, -3],
      left: {
        elbow: onDesk(0.84, -0.06, 0.04),
        wrist: add(bowl, [-0.04, -0.05, -0.02]),
        dir: [0.6, 1, 0],
        palm: [0, 0, 1],
        curl: 0.2,
      },
      right: { wrist: [1.05, 0.2, 0.93], dir: [0, -1, 0.7], palm: [-1, 0, -0.2], curl: 0.6 },
    })
    stage.at(place(bowl), () => smallBowl(stage, 'heaped'))
    // The far end is a fixed room point near her right wrist at [1.05, 0.2, 0.93], so hand and
    // sticks must be moved together.
    chopsticks(stage, add(lips, [0.012, -0.015, -0.03]), [1.09, 0.17, 1])
    bundle(stage, add(lips, [0.008, -0.005, -0.012]), add(bowl, [0, 0, SMALL_BOWL_HEIGHT]), 4)
    steamingCup(stage, onDesk(0.985, -0.11), 0.3)
    ourElbowBesideHers(stage)
    lightHerFace(stage, [0.86, 0.12, 1.08], 5)
    stage.grade = { ...stage.grade, exposure: 1.25, glow: 0.2, lights: '#ffd9a8' }
  }),
]
