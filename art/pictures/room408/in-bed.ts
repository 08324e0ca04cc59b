// Our loft bed on days three and four, where the phone is all the company we have.
import { PLAYER_JUMPER } from '../../cast/people.ts'
import { bead } from '../../kit/clay.ts'
import { type Hand, LEFT, RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { cloth, glow, paint, skin } from '../../kit/materials.ts'
import { printedSheet } from '../../kit/meshes.ts'
import { scene } from '../../kit/picture.ts'
import { place, pose, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { chatScreen, phone } from '../../props/belongings.ts'
import { knitting } from '../../props/wool.ts'
import { LILAC, OUR_QUILT } from '../../sets/room408/beds.ts'
import { rumples } from '../../sets/room408/fabric.ts'
import { BED_FRONT, MATTRESS } from '../../sets/room408/plan.ts'
import { DUSK_BLUE, LAMPLIGHT, room408 } from '../../sets/room408/room.ts'

/** `grip` is from 0 (held loosely) to 1 (clenched). */
function phoneInBothHands(stage: Stage, grip: number, screen?: string) {
  phone(stage, screen)
  for (const side of SIDES) {
    // A firmer grip moves the thumbs inwards, from 0.024 to 0.015 off the middle. The `side *
    // 0.006` sets one a little higher than the other, at -0.032 and -0.044.
    const thumbOn: V3 = [side * (0.024 - 0.009 * grip), -0.038 + side * 0.006, 0.016]
    // `locate` turns the thumb's place in the phone's frame into one in the room, so this has to
    // run inside the stage.at that holds the phone. With grip 0 the strength is 0 and the skin
    // keeps its colour.
    const pressedWhite = { at: stage.locate(thumbOn), radius: 0.02, color: '#fff4e8', strength: grip }
    const held: Hand = {
      wrist: [side * 0.062, -0.1, -0.014],
      dir: [-side * 0.2, 1, -0.2],
      palm: [-side * 0.8, 0, 0.6],
      curl: 0.3 + 0.12 * grip,
      thumbOn,
      side: side > 0 ? RIGHT : LEFT,
    }
    playerArm(stage, [side * 0.2, -0.42, 0.06], held, cloth(PLAYER_JUMPER), {
      complexion: { ...skin(), spots: [pressedWhite] },
    })
  }
}

function quiltOverKnees(stage: Stage, crumpled: number) {
  const surface = (u: number, v: number): V3 => {
    // The fourth power keeps the hump broad across the bed, and the cosine parts it into two
    // knees: about 0.19 high in the middle and 0.22 at u 0.35 to either side.
    const knees = 0.22 * Math.exp(-((u * 1.7) ** 4) - (v * 2.1) ** 2) * (1 - 0.12 * Math.cos(u * 9))
    // `crumpled` scales the folds and leaves the knees alone. The tense picture uses 1.7 where the
    // quiet one has 0.7.
    return [1.22 + u * 0.41, -0.85 + v * 0.6, MATTRESS + 0.11 + knees + crumpled * rumples(u * 1.8, v * 1.6)]
  }
  stage.mesh(printedSheet(surface, 90, 110), OUR_QUILT)
}

function sittingInBed(stage: Stage, distance: number, hold: () => void) {
  // Phone, arms and camera share this tilted pose, so the screen is seen at the same angle in both
  // pictures, and `distance` decides how close we are.
  const held = pose([1.22, -1.08, 2.14], 0, 38)
  stage.at(held, hold)
  stage.camera = { at: held([0, -0.1, distance]), to: held([0, 0, 0]), lens: 32, fstop: 3.5, shift: -0.13 }
  stage.spot([0.6, -1.4, 2.8], held([0, -0.1, 0]), '#ffdcb8', 22, { angle: 40, soft: 0.15, blend: 1 })
}

export default [
  scene('bed-phone-day-screen-off.png', (stage) => {
    room408(stage, 'day')
    quiltOverKnees(stage, 0.7)
    sittingInBed(stage, 0.56, () => phoneInBothHands(stage, 0))
  }),

  scene('day4-zhoumo-debate-updated.png', (stage) => {
    room408(stage, 'overcast')
    quiltOverKnees(stage, 1.7)
    sittingInBed(stage, 0.43, () => phoneInBothHands(stage, 1, chatScreen([58, 44, -50, 62, 38, 54])))
    stage.grade = { ...stage.grade, exposure: 0.85, saturation: 0.95, vignette: 0.6, contrast: 1.12 }
  }),

  scene('bed-phone-evening-screen-off.png', (stage) => {
    room408(stage, 'night')
    const lying: V3 = [1.12, -0.95, MATTRESS + 0.088]
    stage.at(place(lying, -14), () => phone(stage))
    // The true rail is too low for its shadow to reach the phone.
    for (const x of [0.66, 0.73, 0.8]) stage.rod([x, -1.6, 2.2], [x, -0.2, 2.2], 0.008, paint())
    // The very small `soft` keeps the shadows of the three bars crisp. The lamp is at x 0.35 and
    // the phone at 1.12, so bars between 0.66 and 0.8 stand in the light's way.
    stage.spot([0.35, -0.8, 2.6], lying, '#ffb060', 60, { angle: 42, soft: 0.006, blend: 0.9 })
    stage.camera = { at: [1.16, -1.4, 2.36], to: lying, lens: 33, fstop: 3.5, shift: -0.13 }
  }),

  scene('day4-final-bed-phone.png', (stage) => {
    room408(stage, 'night')
    // Tilted past 90 degrees, the phone faces downwards, and the camera, 0.5 before its screen,
    // looks up at it from below.
    const held = pose([1.22, -1.32, 2.22], 0, 132)
    stage.at(held, () => {
      phoneInBothHands(stage, 0, chatScreen([52]))
      // The knitting is given in the phone's frame too. At about 0.2 before the screen it lies
      // between phone and camera, along the lower edge of the view.
      knitting(
        stage,
        [
          [-0.25, -0.17, 0.2],
          [0, -0.215, 0.22],
          [0.25, -0.18, 0.2],
        ],
        0.11,
        [0, 0.3, 1],
      )
    })
    stage.point([0.45, -0.2, 1.7], LAMPLIGHT, 3, 0.1)
    stage.point([1.1, -0.3, 2.3], DUSK_BLUE, 3, 0.1)
    stage.point(held([0, -0.1, 0.4]), '#e6dcff', 0.5)
    stage.spot(held([-0.5, -0.3, 0.3]), held([0, -0.1, 0]), LAMPLIGHT, 7, { angle: 50, blend: 1 })
    stage.camera = { at: held([0, -0.05, 0.5]), to: held([0, 0, 0]), lens: 30, fstop: 4, shift: -0.15 }
  }),

  scene('day3-night-bed.png', (stage) => {
    room408(stage, 'night', { lampIs: 'off' })
    // The body is a ridge under the quilt. The sine of v * 3 bends its line, the fourth power
    // gives it a rounded flat top, and 1 - v⁸ brings it down to nothing at head and foot. At the
    // centre it adds about 0.1 to the height.
    const asleep = (u: number, v: number): V3 => {
      const body =
        (0.11 + 0.035 * Math.sin(v * 5 - 1) + 0.04 * v) *
        Math.exp(-(((u - 0.15 * Math.sin(v * 3)) * 1.6) ** 4)) *
        (1 - v ** 8)
      return [1.22 + u * 0.42, 0.85 + v * 0.75, MATTRESS + 0.06 + 1.25 * body + rumples(u * 2, v)]
    }
    stage.sheet(asleep, cloth(LILAC))
    // Each bead glows for the eye, and a point light beside it does the work of lighting the bed.
    // The light is 0.05 further out and 0.04 higher, which keeps it outside the bead's radius of
    // 0.013.
    for (const y of [0.55, 0.85, 1.2]) {
      stage.mesh(bead([BED_FRONT + 0.03, y, MATTRESS + 0.25], 0.013), glow('#ffb45e', 14))
      stage.point([BED_FRONT + 0.08, y, MATTRESS + 0.29], LAMPLIGHT, 0.3, 0.02)
    }
    stage.area([0.3, 1.3, 2.7], [1.2, 0.4, 1.8], [0.6, 0.6], '#8fb0ff', 9)
    stage.camera = { at: [1.22, -1.6, 2.2], to: [1.1, 0.8, 1.95], lens: 32, fstop: 1.8, shift: -0.12 }
    stage.grade = { ...stage.grade, exposure: 1.3, saturation: 0.85 }
  }),
]
