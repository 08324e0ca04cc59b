// Day one, 17:00: the last cup of noodles, from the drawer to the three minutes of waiting.
import { CAST } from '../../cast/people.ts'
import type { Hand } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { scene } from '../../kit/picture.ts'
import { add, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { chopsticks, steam } from '../../props/table.ts'
import {
  CUP_HEIGHT,
  cup,
  dryNoodles,
  exerciseBook,
  lid,
  sachet,
  tissues,
  tornWrapper,
} from '../../sets/room408/noodles.ts'
import { onDesk } from '../../sets/room408/plan.ts'
import { LAMPLIGHT, room408 } from '../../sets/room408/room.ts'
import { lightHerFace, linqingOnHerChair, ourArm } from '../../sets/room408/roommates.ts'
import { kettle, openBook } from '../../sets/room408/things.ts'

/**
 * For the pictures in which the lid stays down. The pouring scene calls cup and lid itself,
 * because it needs the lid partly open and the noodles visible.
 */
function closedCup(stage: Stage) {
  cup(stage)
  lid(stage)
}

/**
 * The point is in room coordinates and the offset is added to it unrotated, so the lamp stays 0.72
 * along +y and 0.34 above however the cup has been turned.
 */
function lamplightFromTheLeft(stage: Stage, on: V3, power: number) {
  stage.spot(add(on, [-0.28, 0.72, 0.34]), add(on, [0, 0, 0.04]), LAMPLIGHT, power, { angle: 48, soft: 0.03, blend: 1 })
}

export default [
  scene('noodle-cg/cg1-v1.png', (stage) => {
    room408(stage, 'dusk', { ourDrawer: 0.2 })
    // Cup, hands, lamp and camera all go through this placement, so the whole composition can be
    // moved along the desk by changing this line.
    const here = place(onDesk(0.97, -0.39), -90)
    stage.at(here, () => {
      closedCup(stage)
      tornWrapper(stage)
      for (const side of SIDES) {
        // These arms reach along +y, so left and right trade places compared with a figure facing
        // -y: the hand at positive x gets side -1. Passing side straight through would swap the
        // two hands.
        ourArm(stage, [side * 0.25, -0.3, 0.05], {
          wrist: [side * 0.088, -0.075, 0.05],
          dir: [-side * 0.1, 1, 0.05],
          palm: [-side, 0, 0],
          curl: 0.3,
          thumb: 0.2,
          side: side > 0 ? -1 : 1,
        })
      }
    })
    stage.spot(here([-0.38, -0.25, 0.68]), here([0, -0.05, 0]), '#ffd0a0', 22, { angle: 58, soft: 0.06, blend: 1 })
    // The view is aimed 0.13 short of the cup to bring the hands in, so the focus has to be set
    // separately, on the cup itself.
    stage.camera = {
      at: here([0, -0.46, 0.55]),
      to: here([0, -0.13, 0]),
      lens: 35,
      fstop: 3.5,
      focus: here([0, 0, 0.1]),
    }
  }),

  scene('noodle-cg/cg3-v1.png', (stage) => {
    room408(stage, 'dusk')
    const here = place(onDesk(1.2, -0.5), -90)
    stage.at(here, () => closedCup(stage))
    lamplightFromTheLeft(stage, here([0, 0, 0]), 55)
    // Camera and target share x 0.04, which looks straight ahead while leaving the cup a little
    // left of centre.
    stage.camera = { at: here([0.04, -0.58, 0.34]), to: here([0.04, 0, 0.06]), lens: 34, fstop: 1.8, shift: -0.14 }
  }),

  scene('noodle-cg/cg2-v1.jpg', (stage) => {
    room408(stage, 'dusk', { lampAt: onDesk(1.16, 1) })
    // Unlike the wrists in onHerChair, these are room coordinates, given through onDesk. Moving
    // her chair leaves her hands where they are on the desk, and the arms have to reach them.
    linqingOnHerChair(stage, {
      at: [0.66, 0.62, 0],
      facing: 62,
      lean: 0.05,
      face: { eyes: 'open', mouth: 'line', brows: 0.1, lids: 0.15, cheeks: 0.5, gaze: [-0.4, 0], blush: 0.5 },
      turn: [-50, 2, 7],
      left: { wrist: onDesk(0.87, 0.42, 0.035), dir: [1, 0.3, 0], palm: [0, 0, -1], curl: 0.15 },
      right: { wrist: onDesk(0.96, 0.7, 0.045), dir: [1, -0.4, 0], palm: [0, 0, -1], curl: 0.15 },
    })
    stage.at(place(onDesk(1.03, 0.6), -62), () => openBook(stage))
    stage.at(place(onDesk(0.99, 0.12), 35), () => kettle(stage))
    // The face position is typed in, so it has to be adjusted together with the chair, the lean
    // and the turn above, as does the camera's focus.
    lightHerFace(stage, [0.73, 0.56, 1.1])
    stage.spot([1, -0.3, 1.3], onDesk(0.99, 0.12, 0.08), '#ffd6a0', 3, { angle: 36, blend: 1 })
    stage.camera = {
      at: [0.84, -0.7, 1.27],
      to: [0.85, 0.56, 1.1],
      lens: 32,
      fstop: 2,
      shift: -0.15,
      focus: [0.73, 0.42, 1.1],
    }
  }),

  scene('noodle-cg/cg4-v1.png', (stage) => {
    // This comes before the room is built because the lamp's position is derived from it.
    const here = place(onDesk(1.16, 0.4), -12)
    room408(stage, 'dusk', { lampAt: here([0.08, 0.4, 0]) })
    stage.camera = {
      at: here([-0.01, -0.74, 0.27]),
      to: here([-0.012, 0, 0.12]),
      lens: 34,
      fstop: 2.2,
      shift: -0.11,
      focus: here([0, -0.08, 0.1]),
    }
    // Only the position is mapped through here. The turn of -35 is measured in the room and does
    // not add to the -12 of the composition; the same holds for the cup and the sachet.
    const kettleAt = place(here([0.035, 0.05, 0]), -35)
    stage.at(kettleAt, () => kettle(stage, 7))
    stage.at(place(here([-0.08, -0.1, 0]), -20), () => {
      cup(stage)
      lid(stage, 0.55)
      dryNoodles(stage)
    })
    stage.at(place(here([0.05, -0.14, 0]), 10), () => sachet(stage))
    // Both plumes start from points in the kettle's frame, converted to the room by kettleAt, so
    // they stay with the kettle when it is moved or turned.
    steam(stage, kettleAt([-0.125, 0, 0.14]), [0.24, 0.36], 0.6)
    steam(stage, kettleAt([-0.03, -0.03, 0.155]), [0.14, 0.16], 0.5)
    stage.area(here([-0.3, -0.45, 0.45]), here([0, 0, 0.08]), [0.3, 0.3], '#ffd8b0', 3)
  }),

  scene('noodle-cg/cg6-v1.png', (stage) => {
    room408(stage, 'dusk')
    const here = place(onDesk(1.2, 0), -74)
    stage.at(here, () => {
      closedCup(stage)
      // The extra 0.001 keeps the book's underside from sharing a plane with the top of the cup.
      stage.at(place([0, 0.012, CUP_HEIGHT + 0.001], 72), () => exerciseBook(stage))
      stage.at(place([0.025, -0.125, 0], 78), () => tissues(stage))
      chopsticks(stage, [0.085, 0.14, 0.003], [0.1, -0.07, 0.004])
      // The satisfies check keeps the vectors as three-number tuples and side as the literal 1. A
      // plain object literal would widen them to number[] and number, which would not fit a hand.
      const leaving = {
        wrist: [-0.165, -0.075, 0.065],
        dir: [1, -0.4, -0.1],
        palm: [0, 0, -1],
        curl: 0.2,
        side: 1,
      } satisfies Hand
      // Her arm alone, with no figure behind it: it is dressed in her top and enters from the
      // left, as she draws back from the cup.
      playerArm(stage, [-0.38, 0.08, 0.1], leaving, CAST.linqing.top)
    })
    stage.area(here([-0.35, -0.4, 0.45]), here([0, 0, 0.05]), [0.25, 0.25], '#ffd0a0', 3.4)
    stage.camera = {
      at: here([-0.035, -0.74, 0.42]),
      to: here([-0.035, -0.03, 0.06]),
      lens: 33,
      fstop: 2.4,
      shift: -0.11,
    }
  }),
]
