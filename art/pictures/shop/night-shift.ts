// 林晴's photo of 23 August: the counter after closing, and her supper.
import { createClay } from '../../kit/clay.ts'
import { glow, paint } from '../../kit/materials.ts'
import { photo } from '../../kit/picture.ts'
import { add, along, place, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { BAY, GOODS, shelf } from '../../sets/shop/goods.ts'
import { COUNTER_TOP, pendantLamp, SHOP_LIGHT, till } from '../../sets/shop/till.ts'
import { sign } from '../../sets/signs.ts'

/**
 * The path gives the rounded triangle its outline and the ball fills the middle, both in one clay,
 * so rice is a single mesh. The dark box and the label then go on as separate pieces.
 */
function writtenOffRiceBall(stage: Stage) {
  // The first corner comes again at the end, which closes the triangle along its base.
  const corners: V3[] = [
    [-0.033, 0, 0.019],
    [0.033, 0, 0.019],
    [0, 0, 0.074],
    [-0.033, 0, 0.019],
  ]
  const rice = createClay(0.0012)
  rice.path(corners, 0.018, 0.004)
  rice.ball([0, 0, 0.037], [0.034, 0.019, 0.03], 0.004)
  stage.mesh(rice.mesh(), {
    color: '#f6f1e4',
    rough: 0.3,
    specular: 0.5,
    bump: { type: 'noise', scale: 260, strength: 0.9, dist: 0.003 },
  })
  stage.box([0, 0, 0], [0.042, 0.044, 0.04], { color: '#1f2f26', rough: 0.35, vary: 0.4, varyScale: 200 }, 0.003)
  // This mapping shears instead of turning: z rises by 0.14 of x, so 0.0028 at x = 0.02, while y
  // stays as it was and the label keeps flat to the front.
  stage.at(
    ([x, y, z]) => [x, y, z + 0.14 * x],
    () => sign(stage, [0.006, -0.0228, 0.045], [0.04, 0.023], '报废', { paper: '#f2c63c', ink: '#a8231c' }),
  )
}

export default [
  photo('linqing-night-shift.png', (stage) => {
    // Placement, both lights' aim and the camera all hang on this point, so moving it takes the
    // picture along.
    const riceBall: V3 = [0.02, -0.2, COUNTER_TOP]
    till(stage)
    stage.at(place(riceBall, -12), () => writtenOffRiceBall(stage))
    stage.at(place([-0.2, 0.2, COUNTER_TOP]), () => GOODS.bottle.build(stage, '#8fc0d8'))
    stage.box([0, 2, -0.1], [9, 9, 0.1], paint('#b8b09c'), 0)
    stage.box([0, 3.45, 0], [9, 0.1, 3], paint('#c9cdc9'), 0)
    // Shares a third apart land one BAY apart: 1/3 gives 0.4 BAY and 2/3 gives 1.4.
    for (const [bay, x] of along(3, (share) => BAY * (3 * share - 0.6)).entries())
      stage.at(place([x, 3, 0]), () => shelf(stage, bay, { soldOut: 0 }))
    // The lamps at -0.55 and 0.35 get 14, the two further right 0.
    for (const x of [-0.55, 0.35, 1.25, 2.15])
      stage.at(place([x, 2.6, 2.7]), () => pendantLamp(stage, x < 0.5 ? 14 : 0))
    stage.box([2, 2.98, 1.96], [1.6, 0.02, 0.03], glow('#9fc4ff', 2))
    stage.spot(add(riceBall, [-0.4, -0.45, 0.8]), riceBall, SHOP_LIGHT, 34, { angle: 42, soft: 0.08, blend: 1 })
    stage.area([0.8, 0.6, 1.4], riceBall, [0.4, 0.4], '#7ea2ff', 5)
    stage.world = { color: '#2c4578', power: 0.7 }
    stage.camera = {
      at: add(riceBall, [-0.03, -0.22, 0.07]),
      to: add(riceBall, [0.012, 0, 0.062]),
      lens: 30,
      fstop: 7,
      roll: -3,
    }
    stage.grade = { exposure: 1.55 }
  }),
]
