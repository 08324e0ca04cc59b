// The second phone's wallpaper, by day and by night: a sill before soft hills, the upper third left to the clock.
import { DYE } from '../cast/colors.ts'
import { bead } from '../kit/clay.ts'
import { cloth, glow, paint, wood } from '../kit/materials.ts'
import { photo } from '../kit/picture.ts'
import { along, place, pose, through, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { leafOf } from '../props/dishes.ts'
import { food, glazed, strewn } from '../props/table.ts'
import { sky } from '../sets/outdoors/landscape.ts'
import { LAMPLIGHT } from '../sets/room408/room.ts'
import { mug } from '../sets/room408/things.ts'

/**
 * The stem starts at z = 0.12, inside the vase's neck, and bends through a middle point to the
 * head. The blossom turns with its distance from the middle: 15 degrees at x = 0.05.
 */
function flower(stage: Stage, head: V3, color: string) {
  stage.tube(along(8, through([[0, 0, 0.12], [head[0] * 0.35, head[1] * 0.4, 0.2], head])), 0.0022, paint('#5f8a4c'), 6)
  stage.at(pose(head, head[0] * 300, 62), () => {
    stage.mesh(bead([0, 0, 0.004], [0.009, 0.009, 0.005]), cloth('#d98f2c'))
    // Ten petals at 36 degrees close the circle, so the two numbers change together.
    for (let petal = 0; petal < 10; petal++)
      stage.at(place([0, 0, 0], petal * 36), () =>
        stage.mesh(bead([0.018, 0, 0.002], [0.012, 0.0055, 0.0025]), paint(color)),
      )
  })
}

/**
 * Sets the camera as well as the things on the sill, so both pictures share one framing and add
 * just their sky, light and grade.
 */
function sill(stage: Stage) {
  stage.box([0, -0.2, -0.05], [3, 0.7, 0.05], wood('#e2c8a0'), 0.012)
  stage.at(place([-0.15, 0, 0], 170), () => mug(stage, '#7fb0a0'))
  for (const [x, y] of [
    [-0.035, -0.03],
    [0.022, -0.06],
  ]) {
    // With its centre at 0.024 and a half height of 0.025, the fruit sinks 0.001 into the sill and
    // shows no gap.
    stage.mesh(bead([x, y, 0.024], [0.03, 0.03, 0.025]), food('#f08a1c'))
    stage.at(place([x + 0.008, y, 0.047], x * 900), () => leafOf(stage, 0.011))
  }
  stage.at(place([0.15, 0.02, 0]), () => {
    const clay = { ...glazed('#d9825c'), rough: 0.4 }
    // Pairs of radius and height: the belly is widest, 0.056, at about 0.042 up, and the neck
    // narrows to 0.024 near 0.126.
    stage.lathe(
      [0, 0, 0],
      along(16, (share): [number, number] => [0.04 + 0.016 * Math.sin(share * 5.6), share * 0.15]),
      clay,
    )
    // The handle leaves the neck at 0.13, swings out to about 0.079 and ends at x = 0.048, just
    // within the wall, which is about 0.054 wide there.
    stage.tube(
      along(12, (share): V3 => [0.03 + 0.018 * share + 0.04 * Math.sin(share * Math.PI), 0, 0.13 - 0.075 * share]),
      0.006,
      clay,
    )
    const colors = [DYE.white, '#f4c83c', '#ee8f8a']
    for (let index = 0; index < 9; index++) {
      // The flat scatter is stood upright: its second value becomes mostly height, so 0.05 puts a
      // head at y = 0 and z = 0.285.
      const [x, z] = strewn(index, 9, 0.075, 0)
      flower(stage, [x, -0.02 + z * 0.4, 0.25 + z * 0.7], colors[index % 3])
    }
  })
  // Odd hills stand 5 further back and rise higher, so they show over the even ones. All are
  // centred at -1.5, below the ground's surface at -1.3.
  for (const [index, x] of along(8, (share) => 26 * (share - 0.5)).entries()) {
    stage.mesh(
      bead([x, 22 + 5 * (index % 2), -1.5], [4, 2, 1.7 + 0.5 * Math.sin(index * 2.4) + 0.5 * (index % 2)]),
      cloth(index % 2 ? '#8fb098' : '#8fae6c'),
    )
  }
  stage.box([0, 16, -1.4], [80, 30, 0.1], cloth('#9db878'), 0)
  stage.camera = { at: [0, -1.25, 0.14], to: [0, 0, 0.14], lens: 58, fstop: 2.4, shift: 0.09 }
}

const SIZE = { width: 820, height: 784, samples: 24 }

export default [
  photo(
    'wallpaper/sill-day.webp',
    (stage) => {
      sill(stage)
      sky(stage, ['#8fc0ea', '#cfe4f2', '#fbf0d8'], 40, 17)
      stage.sun([-3, -2, 2.4], [0, 0, 0], '#ffe6bd', 2.8, 0.08)
      stage.world = { color: '#dfeaf2', power: 0.7 }
      stage.grade = { exposure: 0.88, contrast: 1.05, tint: 0.05, vignette: 0.05, grain: 0.012 }
    },
    SIZE,
  ),

  photo(
    'wallpaper/sill-night.webp',
    (stage) => {
      sill(stage)
      sky(stage, ['#181e4c', '#4a3c84', '#d98f8a'], 40, 17)
      // The multiples of 2.4 and 1.7 scatter the lights without a random source. At y = 18 they
      // stand in front of the nearest hills, which begin at 20.
      for (let light = 0; light < 16; light++)
        stage.mesh(
          bead([5.5 * Math.sin(light * 2.4), 18, -0.45 + 0.3 * Math.cos(light * 1.7)], 0.08),
          glow('#ffc27a', 9),
        )
      stage.spot([-0.7, -0.7, 0.7], [0.03, 0, 0.08], LAMPLIGHT, 42, { angle: 48, soft: 0.1, blend: 1 })
      stage.world = { color: '#5a56a8', power: 0.4 }
      stage.grade = { exposure: 1.1, tint: 0.1, vignette: 0.15, grain: 0.012, glow: 0.2 }
    },
    SIZE,
  ),
]
