// The last night of the dream: the road to the gate, and the days that follow if we stay.
import { linqingIn, PLAYER_JUMPER, WARDROBE } from '../../cast/people.ts'
import { figure } from '../../kit/doll/figure.ts'
import { RIGHT } from '../../kit/doll/hand.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { type Arm, sitting, walking } from '../../kit/doll/skeleton.ts'
import { cloth, glow, type Material, paint } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { add, along, place, pose, SIDES, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { paperCup } from '../../props/belongings.ts'
import { heldHands } from '../../sets/hands.ts'
import { gate, road } from '../../sets/outdoors/campus.ts'
import { bench, hedge, SKIES, STREET_LIGHT, sky, streetLamp } from '../../sets/outdoors/landscape.ts'
import { HEAD, lightFace, lookAt } from '../../sets/portraiture.ts'
import { ourArm } from '../../sets/room408/roommates.ts'

/**
 * Builds six outdoor pictures: three on the night road that leads to the gate, and three of the
 * bright days after it. The night scenes share `nightRoad`, which sets road, gate and sky, and two
 * of them add the white light behind the gate. The later scenes make their own ground, sky and
 * grade. Where a bench is involved, its placement is kept as a function, so that the same frame
 * serves the figure, the lights and the camera.
 */
const GATE = 40
const SLATE = WARDROBE.outdoors.coat.material
const OURS = cloth(PLAYER_JUMPER)

function nightRoad(stage: Stage, burning: number[], power = 330) {
  // Lamps whose number is not in `burning` still stand there but get a power of 0.
  road(stage, { lamp: (number) => [burning.includes(number) ? power : 0, 9] })
  stage.at(place([0, GATE, 0]), () => gate(stage))
  sky(stage, SKIES.night, 75, 30)
}

/** Beyond the gate there is light and nothing else. */
function whiteBeyond(stage: Stage, power: number) {
  stage.box([0, GATE + 0.5, 0], [3.6, 0.02, 3.5], glow('#ffe4c0', 1.1), 0)
  // The lamp hangs just in front of the glowing panel and points back down the road, from y = 40.3
  // to 34. The panel is what we see, the lamp is what lights the ground.
  stage.area([0, GATE + 0.3, 1.9], [0, GATE - 6, 0.6], [2.8, 2.6], '#ffe6c4', power)
}

const handOnKnee = (side: Side): Arm => ({
  wrist: [side * 0.085, -0.25, 0.635],
  dir: [-side * 0.25, -1, -0.15],
  palm: [0, 0, -1],
  curl: 0.25,
})

export default [
  scene('day5-lin-night-road.png', (stage) => {
    nightRoad(stage, [6, 7, 8, 9])
    whiteBeyond(stage, 60)
    stage.at(place([0.6, 27.8, 0], 178), () =>
      figure(stage, { ...linqingIn('outdoors'), ...walking(), turn: [0, 5, 0] }),
    )
    stage.spot([1.2, 26.4, 2.8], [0.6, 27.8, 1], STREET_LIGHT, 120, { angle: 50, blend: 1 })
    stage.camera = {
      at: [0.15, 22.4, 1.5],
      to: [1.4, GATE, 1.5],
      lens: 30,
      shift: -0.09,
      fstop: 2,
      focus: [0.6, 27.8, 1.3],
    }
  }),

  scene('day5-lin-night-bench.png', (stage) => {
    nightRoad(stage, [9], 95)
    // Turned by -90 degrees, the bench faces across the road. The function is used again below to
    // bring points from the bench's frame to the stage.
    const seat = place([1.72, 35.1, 0], -90)
    stage.at(seat, () => {
      bench(stage)
      stage.at(place([-0.16, -0.02, 0], 16), () =>
        figure(stage, {
          ...linqingIn('outdoors'),
          ...sitting(0.47, 0.03),
          face: { lids: 0.28, gaze: [0.3, 0.5], mouth: 'faint', brows: 0.5, tired: 0.3, blush: 0.35 },
          turn: [-2, 9, 4],
          left: handOnKnee(-1),
          right: handOnKnee(1),
        }),
      )
      // The camera looks across the road here and not along it, so a second sky is set up in the
      // bench's frame, behind hedge and lamp.
      sky(stage, SKIES.night, 30, 14)
      stage.at(place([0, 0.75, 0]), () => hedge(stage, 4, 1.35))
      stage.at(place([0.1, 3.4, -1]), () => streetLamp(stage, 0))
    })
    const face = seat([-0.16, -0.06, HEAD.sitting])
    // Aims 0.08 beside her face, which leaves her a little off the middle of the picture.
    lookAt(stage, seat([0.12, -1.5, 1.2]), seat([-0.08, -0.06, HEAD.sitting]), { lens: 37, fstop: 1.4, shift: -0.17 })
    lightFace(stage, face, { power: 6 })
    stage.grade.exposure = 1.2
  }),

  scene('day5-campus-gate.png', (stage) => {
    nightRoad(stage, [9])
    whiteBeyond(stage, 260)
    playerArm(
      stage,
      [-0.42, 32.1, 1.28],
      {
        wrist: [-0.1, 32.3, 1.39],
        dir: [1, 0.4, 0.2],
        palm: [0, -0.9, 1],
        curl: 0.18,
        thumb: 0.1,
        spread: 0.4,
        side: RIGHT,
      },
      SLATE,
      { cut: 'coat' },
    )
    // Ends on the same point as the wrist above, so the two must be changed together.
    stage.spot([0.1, 31.6, 2], [-0.1, 32.3, 1.39], STREET_LIGHT, 20, { angle: 40, blend: 1 })
    // The hand is only 0.6 away and the gate more than 8, so a narrow opening is used to hold
    // both.
    stage.camera = { at: [0, 31.7, 1.5], to: [0, GATE, 1.5], lens: 25, shift: -0.08, fstop: 9, focus: [0, 33.2, 1.4] }
    stage.grade.exposure = 1.2
  }),

  scene('day5-lin-stay-later.jpg', (stage) => {
    road(stage, { spacing: 1.5, lamp: () => [0, 3.5] })
    stage.at(place([0, 15, 0]), () => gate(stage))
    sky(stage, SKIES.sunless, 60)
    stage.world = { color: '#f4f2ec', power: 1.15 }
    const seat = place([-0.62, -2.1, 0], 8)
    stage.at(seat, () => {
      stage.at(place([-0.3, 0, 0]), () => bench(stage))
      const offering = (side: Side): Arm => ({
        wrist: [side * 0.145, -0.2, 0.78],
        dir: [-side * 0.1, -1, 0.1],
        palm: [-side, 0, 0],
        curl: 0.42,
        thumb: 0.6,
      })
      figure(stage, {
        ...linqingIn('outdoors'),
        ...sitting(),
        face: { mouth: 'smile', blush: 0.3 },
        turn: [6, 0, 0],
        left: offering(-1),
        right: offering(1),
      })
      // The cups stand at 0.1 from the middle and the wrists at 0.145 with the palms inwards, so
      // each hand closes round its cup from outside.
      for (const side of SIDES) stage.at(place([side * 0.1, -0.27, 0.735]), () => paperCup(stage))
    })
    stage.area([-0.5, -4, 0.9], seat([0, 0, 0.9]), [2, 2], '#fff4e4', 22)
    stage.camera = {
      at: [-0.5, -4, 1.2],
      to: [0.9, 15, 1.2],
      lens: 26,
      shift: -0.15,
      fstop: 5,
      focus: seat([0, 0, 1.1]),
    }
    // Written without a spread, so nothing of the grade set before remains.
    stage.grade = {
      exposure: 1,
      saturation: 1,
      contrast: 1,
      glow: 0.25,
      vignette: 0.08,
      fade: 0.05,
      shadows: '#5a6a80',
    }
  }),

  scene('day5-lin-stay-seaside.jpg', (stage) => {
    // The cosine makes 17 half turns along the trail and so swaps feet: share 0 gives +0.075,
    // share 1/17 gives -0.075. The sine term bends the whole line gently aside as it runs from y =
    // 1.5 to 9.
    const prints = along(
      17,
      (share): V3 => [
        0.32 + 0.5 * Math.sin(share * 3) * share + 0.075 * Math.cos(share * 17 * Math.PI),
        1.5 + share * 7.5,
        0,
      ],
    )
    const sand = (u: number, v: number): V3 => {
      // The power crowds the rows near the camera, where detail shows: v = -1 gives 0.5, v = 0
      // about 4.1 and v = 1 gives 11.5. Below -1 the base would be negative and the result not a
      // number.
      const y = 0.5 + 11 * ((v + 1) / 2) ** 1.6
      const x = u * (0.6 + 0.4 * y)
      // Squaring the squared distance gives a print a flat floor and steep edges. Depths are
      // summed, but the steps lie about 0.44 apart against a half length of 0.125, so neighbours
      // hardly touch.
      const trodden = prints.reduce(
        (depth, print) => depth + Math.exp(-((((x - print[0]) / 0.055) ** 2 + ((y - print[1]) / 0.125) ** 2) ** 2)),
        0,
      )
      return [x, y, 0.0025 * Math.sin(y * 19 + 3 * Math.sin(x * 3)) - 0.035 * trodden]
    }
    // The dark spots are centred 0.09 under the ground. The floor of a print, at -0.035, is nearer
    // to that centre than the surface is, so the colour gathers in the hollows.
    const grains: Material = {
      color: '#d9b98c',
      rough: 0.95,
      vary: 0.12,
      varyScale: 90,
      spots: prints
        .slice(0, 14)
        .map((at) => ({ at: add(at, [0, 0, -0.09]), radius: 0.125, color: '#5f4650', strength: 1 })),
    }
    stage.sheet(sand, grains, 300, 460)
    // Carries the sand on to y = 42, where the glowing water begins. Its top lies at -0.05, below
    // the deepest print, so it does not break through the modelled sheet. The spots are left out
    // because they belong to the trail.
    stage.box([0, 20, -0.15], [200, 44, 0.1], { ...grains, spots: [] }, 0)
    stage.box([0, 95, -0.1], [400, 106, 0.1], glow('#ffd9a4', 1.1), 0)
    sky(stage, SKIES.sunset, 140, 34)
    stage.sun([-8, 10, 2.6], [0, 0, 0], '#ffb070', 4.5, 0.05)
    stage.world = { color: '#a88fb8', power: 0.6 }
    stage.at(pose([-0.02, 0.62, 0.8], 0, 72), () => heldHands(stage, { hers: SLATE, ours: OURS }))
    stage.area([-0.5, 0, 1.2], [0, 0.62, 0.8], [0.4, 0.4], '#ffc48f', 5)
    stage.camera = { at: [0, 0, 1], to: [0.1, 4, 0.15], lens: 27, shift: -0.12, fstop: 8, focus: [0, 0.75, 0.8] }
    stage.grade = { exposure: 1, shadows: '#2a2a58', lights: '#ffdcc0', glow: 0.2 }
  }),

  scene('day5-lin-stay-love.png', (stage) => {
    sky(stage, ['#6a6098', '#9a7a9e', '#b88f9e'], 40)
    stage.box([0, 0, -0.1], [200, 80, 0.1], paint('#8a7490'), 0)
    stage.world = { color: '#b09ab8', power: 0.75 }
    const clasping = (side: Side): Arm => ({
      wrist: [side * 0.05, -0.2, 1.06],
      dir: [-side * 0.2, -0.75, 0.7],
      palm: [-side, 0, 0],
      curl: 0.28,
      thumb: 0.5,
    })
    figure(stage, {
      ...linqingIn('outdoors'),
      face: { eyes: 'wide', mouth: 'broad', raised: 0.35, blush: 0 },
      turn: [0, 0, 0],
      left: clasping(-1),
      right: clasping(1),
    })
    // Our wrist lies at x = 0.004, between hers at -0.05 and 0.05, so that her two hands close
    // round ours.
    ourArm(stage, [0.12, -0.62, 0.9], {
      wrist: [0.004, -0.315, 1.06],
      dir: [0, 1, 0.55],
      palm: [-1, 0, 0],
      curl: 0.08,
      thumb: 0.2,
      side: RIGHT,
    })
    lookAt(stage, [0, -0.95, 1.4], [0, 0, HEAD.standing], { lens: 33, fstop: 3.5, shift: -0.21 })
    stage.area([0, -1.3, 1.35], [0, 0, 1.3], [1.2, 1.2], '#ffdcc4', 10)
    stage.grade = { exposure: 1, saturation: 0.85, vignette: 0.6, shadows: '#2a2a58', lights: '#ffdcc0' }
  }),
]
