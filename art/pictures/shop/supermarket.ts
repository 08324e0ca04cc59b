// The evening of 7 September: everybody says the post is a joke, and everybody buys.
import { DYE } from '../../cast/colors.ts'
import { crowd } from '../../cast/passers-by.ts'
import { CAST, look } from '../../cast/people.ts'
import { bust } from '../../kit/doll/figure.ts'
import { playerArm } from '../../kit/doll/player.ts'
import { cloth } from '../../kit/materials.ts'
import { scene } from '../../kit/picture.ts'
import { place, pose } from '../../kit/space.ts'
import { noodleCup } from '../../sets/shop/goods.ts'
import { shopper } from '../../sets/shop/shoppers.ts'
import { supermarket } from '../../sets/shop/supermarket.ts'
import { SHOP_LIGHT } from '../../sets/shop/till.ts'

export default [
  // Also 陈妍's photo in the chat, which is cropped to its middle.
  scene('supermarket-shelves.png', (stage) => {
    supermarket(stage)
    // Each index from 0 to 6 occurs once among these calls, in no particular order, so no two of
    // these shoppers share one.
    shopper(stage, 0, [0.5, 3.2], { heading: -25, glance: -20, side: -1 })
    shopper(stage, 1, [-0.08, 2.75], { heading: -6, glance: 15 })
    shopper(stage, 5, [0.12, 4.2], { glance: -20 })
    shopper(stage, 3, [-0.35, 4.9], { heading: 25 })
    shopper(stage, 4, [0.45, 5.6], { heading: -30 })
    shopper(stage, 2, [0.2, 2.05], { heading: -40, glance: -15 })
    shopper(stage, 6, [0.52, 2.5], { heading: -65, glance: -10 })
    // These places lie between and behind the shoppers, out to y = 7.8, where the farthest shopper
    // stands at 5.6.
    crowd(stage, [
      [-0.5, 2.2, 200],
      [-0.5, 3.3, 240],
      [-0.15, 3.6, 170],
      [0.55, 4, 110],
      [-0.55, 4.2, 190],
      [0.1, 5, 180],
      [0.55, 4.8, 120],
      [-0.1, 5.8, 170],
      [-0.5, 5.9, 200],
      [0.3, 6.4, 180],
      [-0.25, 6.8, 190],
      [0.55, 7.2, 160],
      [0, 7.6, 180],
      [-0.5, 7.8, 180],
    ])
    // The cup, the wrist about 0.13 away from it and the camera's focus are separate numbers in
    // the same space. Move one and the other two have to follow, or the hand lets go or the cup
    // blurs.
    stage.at(pose([0.735, 1.42, 1.37], -20, 8, -6), () => noodleCup(stage))
    playerArm(
      stage,
      [0.86, 0.72, 1.12],
      { wrist: [0.8, 1.315, 1.405], dir: [0.1, 1, 0.25], palm: [-1, 0.15, 0], curl: 0.35, thumb: 0.9, side: -1 },
      cloth(CAST.chenyan.top.color),
    )
    stage.spot([0.2, 0.7, 2], [0.9, 1.8, 1.35], SHOP_LIGHT, 25, { angle: 55, soft: 0.15 })
    // Focus is on the cup, about 1.1 from the camera, and not on the aim at y = 4, so with this
    // wide aperture the aisle behind softens.
    stage.camera = {
      at: [0.44, 0.4, 1.78],
      to: [1, 4, 1.2],
      lens: 22,
      shift: -0.1,
      fstop: 2.8,
      focus: [0.74, 1.42, 1.4],
    }
  }),

  scene('supermarket-queue.png', (stage) => {
    supermarket(stage)
    const queue: [number, number][] = [
      [-0.26, 2.3],
      [0.52, 3.1],
      [-0.22, 3.9],
      [-0.05, 4.9],
      [-0.3, 5.8],
      [-0.05, 6.7],
      [-0.2, 7.6],
      [0.05, 8.35],
    ]
    // The place in the queue also serves as the shopper's index. The sine spreads the glances
    // within 18 either way and repeats on each run: index 0 gets about -15 and index 1 about 16.
    for (const [index, at] of queue.entries())
      shopper(stage, index, at, { glance: 18 * Math.sin(index * 2.1 - 1), side: index === 1 ? -1 : 1 })
    stage.at(place([0.5, 9.55, 0.05]), () =>
      bust(stage, { look: look('lowBun', 'ink', 'parted'), top: cloth(DYE.red), turn: [10, 22, 0] }),
    )
    stage.camera = { at: [0.05, 0.6, 1.6], to: [0.2, 9, 1.4], lens: 27, shift: -0.15, fstop: 2.8, focus: [0, 3, 1.4] }
  }),
]
