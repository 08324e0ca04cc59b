// Day four, 17:05: whatever the player once named as her favourite food. Only the pack changes.
import { scene } from '../../kit/picture.ts'
import { place } from '../../kit/space.ts'
import { foldedShopBag } from '../../props/belongings.ts'
import { PACKS } from '../../props/dishes.ts'
import { chopsticks, steam } from '../../props/table.ts'
import { scarfEnd } from '../../props/wool.ts'
import { OUR_DESK } from '../../sets/room408/plan.ts'
import { room408 } from '../../sets/room408/room.ts'

/**
 * Makes one picture for each entry of PACKS, with the key in the file name. Room, camera, bag and
 * scarf stay the same, while the pack draws itself at the middle of our desk. The two lists add
 * chopsticks or steam by name: sushi gets chopsticks without steam, and pasta the reverse. A name
 * that matches no key in PACKS simply has no effect.
 */
const WITH_CHOPSTICKS = ['chicken', 'omurice', 'bibimbap', 'sushi']
const SERVED_WARM = ['pasta', 'chicken', 'omurice', 'bibimbap']

export default Object.entries(PACKS).map(([name, pack]) =>
  scene(`day4-food-${name}.png`, (stage) => {
    room408(stage, 'dusk')
    stage.camera = { at: OUR_DESK([0, -0.52, 0.47]), to: OUR_DESK([0, -0.03, 0.03]), lens: 40, fstop: 4, shift: -0.14 }
    stage.at(OUR_DESK, () => {
      stage.at(place([0, -0.03, 0]), () => pack(stage))
      stage.at(place([-0.06, 0.2, 0], 12), () => foldedShopBag(stage))
      scarfEnd(
        stage,
        [
          [0.4, 0.25, 0.012],
          [0.26, 0.21, 0.016],
          [0.15, 0.13, 0.01],
        ],
        [0, 0, 1],
      )
      if (WITH_CHOPSTICKS.includes(name)) chopsticks(stage, [-0.09, -0.175, 0.003], [0.12, -0.2, 0.004])
    })
    // Steam and light are drawn outside the desk's frame, so their points go through OUR_DESK
    // first.
    if (SERVED_WARM.includes(name)) steam(stage, OUR_DESK([0, 0.01, 0.05]), [0.2, 0.22], 0.22)
    stage.spot(OUR_DESK([-0.45, -0.1, 0.55]), OUR_DESK([0, -0.02, 0]), '#ffd9ae', 26, {
      angle: 58,
      soft: 0.09,
      blend: 1,
    })
  }),
)
