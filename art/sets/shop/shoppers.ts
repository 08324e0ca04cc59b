// The crowd of 7 September. Nobody in it is one of the cast, and nobody shows her face.
import { DYE } from '../../cast/colors.ts'
import { look, type Person } from '../../cast/people.ts'
import { type Figure, figure } from '../../kit/doll/figure.ts'
import { cloth, knit, paint } from '../../kit/materials.ts'
import { seededRandom } from '../../kit/random.ts'
import { along, place, pose, SIDES, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { anyWrapper, GOODS, noodleCup } from './goods.ts'

/**
 * Dresses passers-by and hangs a filled basket on one arm of each. shopper() takes a look from
 * CROWD and trousers from TROUSERS by the same index, then builds figure and basket inside one
 * placement, so they move and turn together. With 7 looks and 3 colours, indices 0 to 20 all give
 * different pairs. The index also seeds the basket, so a shopper stays the same from picture to
 * picture.
 */
const CROWD: (Person & Pick<Figure, 'skirt'>)[] = [
  { look: look('shoulder', 'brown', 'full'), top: knit(DYE.mint), skirt: true },
  { look: look('bob', 'coffee', 'full'), top: knit(DYE.beige), skirt: true },
  { look: look('crop', 'ink', 'side'), top: cloth(DYE.bottle), hood: cloth(DYE.bottle) },
  { look: look('bun', 'chestnut', 'side'), top: knit(DYE.plum) },
  { look: look('shoulder', 'amber', 'parted'), top: knit(DYE.white) },
  { look: look('twoBraids', 'coffee', 'full'), top: knit(DYE.blue) },
  { look: look('short', 'brown', 'side'), top: knit(DYE.sage) },
]
const TROUSERS = [DYE.slate, DYE.brown, DYE.grey]

/** Heaped full. It hangs from the origin, its long side along y. */
function basket(stage: Stage, seed: number) {
  const random = seededRandom(seed)
  const plastic = paint(seed % 2 ? '#3f8a72' : '#d9a232')
  // Measured down from the top of the handle, which is the origin: the rim is 0.19 below it and
  // the floor 0.39.
  const [rim, bottom] = [-0.19, -0.39]
  // The first corner comes again at the end, so that the fourth wall finds its second corner.
  const corners = [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
    [-1, -1],
  ]
  // A point on the wall, with x and y from -1 to 1 and `share` from floor to rim. The basket
  // widens upwards, from 0.22 by 0.32 to 0.26 by 0.38.
  const edge = (x: number, y: number, share: number): V3 => [
    x * (0.11 + 0.02 * share),
    y * (0.16 + 0.03 * share),
    bottom + (rim - bottom) * share,
  ]
  stage.box([0, 0, bottom], [0.22, 0.32, 0.01], plastic)
  for (let wall = 0; wall < 4; wall++) {
    const [[x, y], [nextX, nextY]] = corners.slice(wall)
    for (const share of [0, 0.33, 0.66, 1])
      stage.rod(edge(x, y, share), edge(nextX, nextY, share), share === 1 ? 0.012 : 0.007, plastic)
    for (const [slatX, slatY] of along(7, (share) => [x + (nextX - x) * share, y + (nextY - y) * share])) {
      stage.rod(edge(slatX, slatY, 0), edge(slatX, slatY, 1), 0.008, plastic)
    }
  }
  stage.tube(
    along(12, (share): V3 => [0, 0.19 * Math.cos(share * Math.PI), rim * (1 - Math.sin(share * Math.PI) ** 0.6)]),
    0.008,
    paint(DYE.black),
    8,
  )
  // A plain block fills the basket up to z -0.27, so only the top layer needs real goods. The
  // bottles start at -0.29, slightly sunk into it.
  stage.box([0, 0, bottom], [0.2, 0.3, 0.12], paint('#d98f6b'))
  stage.at(pose([0.05, 0.11, -0.29], 0, -14, 8), () => GOODS.bottle.build(stage, '#8fc0d8'))
  stage.at(pose([-0.04, 0.12, -0.29], 0, -10, -10), () => GOODS.bottle.build(stage, '#8fc0d8'))
  stage.at(pose([0.07, -0.02, -0.29], 80, 14, 0), () => GOODS.bag.build(stage, anyWrapper(random)))
  for (const side of SIDES)
    stage.at(pose([side * 0.035 - 0.01, -0.03 + side * -0.07, -0.23], 0, 16, side * 12), () => noodleCup(stage))
}

/** She faces +y when `heading` is 0, and `glance` turns her head. The basket hangs on that `side` as we follow her. */
export function shopper(
  stage: Stage,
  index: number,
  [x, y]: [number, number],
  { heading = 0, glance = 0, side = 1 as Side } = {},
) {
  // The figure is built facing -y and then turned by 180, so local -x becomes the +x side of the
  // aisle when `heading` is 0. That is why `side` is negated here, and why side 1 fills the arm
  // called `left`, the one at -x.
  const wrist: V3 = [-side * 0.255, -0.02, 0.79]
  const carrying = { wrist, dir: [-side * 0.3, 0, -1] as V3, curl: 0.8, bend: [0, 1, 0] as V3 }
  stage.at(place([x, y, 0], 180 + heading), () => {
    figure(stage, {
      ...CROWD[index % CROWD.length],
      bottom: cloth(TROUSERS[index % TROUSERS.length]),
      turn: [glance, 6, 5 * ((index % 3) - 1)],
      [side > 0 ? 'left' : 'right']: carrying,
    })
    // The handle's top is 0.075 below the wrist, where the hand closes. Move the wrist's height
    // and this 0.715 must follow. The floor of the basket hangs at 0.325.
    stage.at(place([wrist[0] - side * 0.005, wrist[1], 0.715], 180), () => basket(stage, index))
  })
}
