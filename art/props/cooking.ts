// Dishes for a table that is shared, each about 0.2 wide.
import { bead, model } from '../kit/clay.ts'
import { wood } from '../kit/materials.ts'
import { along, place } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { heap, leafOf, rice } from './dishes.ts'
import { around, bowl, CHINA, chopsticks, food, glazed, outline, plate, pool } from './table.ts'

/**
 * The curl covers 0.62 of a turn. Both lists use 10 steps, so each point has its own radius,
 * shrinking from about 0.0098 to 0.0047 with ripples for the segments.
 */
function prawn(stage: Stage) {
  const curl = along(10, (share) => around(share * 0.62, 0.014, 0.008))
  stage.tube(
    curl,
    along(10, (share) => 0.009 - 0.005 * share + 0.0008 * Math.cos(share * 31)),
    food('#f2875c'),
    8,
  )
}

function dumpling(stage: Stage) {
  model(stage, 0.0015, food('#f6ecd6', 0.5), (clay) => {
    clay.ball([0, 0, 0.012], [0.025, 0.025, 0.016])
    // Each pleat climbs inwards while moving on a tenth of a turn, so together they twist towards
    // the tip.
    for (let pleat = 0; pleat < 10; pleat++)
      clay.limb(around(pleat / 10, 0.018, 0.018), around(pleat / 10 + 0.1, 0.003, 0.033), 0.005, 0.002, 0.001)
  })
}

/**
 * Returns a builder that needs just the stage. `piece` is called once for each item of the heap,
 * at that item's own origin, 0.009 or more above the plate's.
 */
const onPlate = (count: number, piece: (stage: Stage, index: number) => void) => (stage: Stage) => {
  plate(stage)
  stage.at(place([0, 0, 0.009]), () => heap(stage, count, 0.066, 0.026, (index) => piece(stage, index)))
}

export const braisedPork = onPlate(17, (stage) => {
  stage.box([0, 0, 0], [0.028, 0.028, 0.014], food('#8a4020'), 0.004)
  // The darker layer starts 0.003 below the top of the lower one and is slightly wider, so no gap
  // shows.
  stage.box([0, 0, 0.011], [0.029, 0.029, 0.012], food('#7a240f', 0.16), 0.005)
})

export const greens = onPlate(34, (stage, index) => {
  leafOf(stage, 0.026, food(index % 3 ? '#3f8a34' : '#6aa842', 0.25))
  stage.rod([0.005, 0, 0.008], [0.034, 0, 0.003], 0.004, food('#c9dc94'))
})

export const prawnsAndPeas = onPlate(24, (stage, index) => {
  prawn(stage)
  // Odd pieces carry a pea: 12 of the 24.
  if (index % 2) stage.mesh(bead([0, 0, 0.012], 0.0055), food('#6aa842'))
})

export function steamer(stage: Stage) {
  stage.lathe([0, 0, 0], outline('92 0, 95 2, 95 14, 92 15, 92 30, 95 31, 95 44, 86 44, 86 20, 0 20'), wood('#d9b078'))
  // Index 0 goes in the middle. The others take 1/5 to 5/5 of the circle, which spaces five
  // evenly.
  for (let index = 0; index < 6; index++)
    stage.at(place(index ? around(index / 5, 0.054, 0.022) : [0, 0, 0.022]), () => dumpling(stage))
}

export function tomatoSoup(stage: Stage) {
  bowl(stage, 0.095, 0.065, glazed('#3f6f78'))
  pool(stage, 0.088, 0.054, food('#dc6a2c', 0.15))
  // A height of 0 keeps the pieces on one level, so they float instead of piling up.
  stage.at(place([0, 0, 0.052]), () =>
    heap(stage, 26, 0.066, 0, (index) =>
      leafOf(stage, index % 4 ? 0.014 : 0.006, food(index % 4 ? '#f8d460' : '#4f9a3c')),
    ),
  )
}

export function placeSetting(stage: Stage) {
  bowl(stage, 0.055, 0.048, CHINA, glazed('#6f8fc0'))
  rice(stage, (clay) => clay.ball([0, 0, 0.04], [0.044, 0.044, 0.018]))
  chopsticks(stage, [0.08, 0.1, 0.004], [0.085, -0.11, 0.004])
}
