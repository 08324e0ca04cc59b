// 温宁's shelf on the first morning of the holidays: beads sorted by colour, not one jar out of line.
import { paint, wood } from '../../kit/materials.ts'
import { photo } from '../../kit/picture.ts'
import { seededRandom } from '../../kit/random.ts'
import { add, place } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { around, glazed, outline } from '../../props/table.ts'

/**
 * The first row is the lowest shelf, since the height is the row's index times SHELF_GAP.
 */
const SHELVES = [
  ['#8fd0e0', '#4f9fd8', '#3f62b8', '#7a5cc0', '#b88fd8', '#e6cdea'],
  ['#f8e68a', '#f2c53c', '#b8d452', '#62b45c', '#2f8f6c', '#7fd0b8'],
  ['#f8d8dc', '#f29ab0', '#e0507a', '#d23434', '#ec6c30', '#f5a55a'],
]
const SHELF_GAP = 0.115
/**
 * A jar is 0.054 across at its widest, which leaves 0.012 between neighbours.
 */
const JAR_GAP = 0.066

function jar(stage: Stage, color: string) {
  // The seed is fixed, so all jars hold the same arrangement of beads and differ only in colour.
  const random = seededRandom(2)
  const LAYERS = 8
  // A solid core in the bead colour. Beads are laid only round its outside, and the core keeps the
  // gaps from showing through.
  stage.lathe([0, 0, 0], outline('19 0, 19 54, 0 56'), paint(color), 16)
  for (let index = 0; index < LAYERS * 18; index++) {
    // Eighteen beads make one turn and the next eighteen start a layer higher. Index 40 is in
    // layer 2, at height 0.005 + 0.0144.
    const at = around(index / 18 + random() * 0.02, 0.0215, 0.005 + Math.floor(index / 18) * 0.0072)
    stage.rod(at, add(at, around(random(), 0.004, (random() - 0.5) * 0.007)), 0.0032, glazed(color))
  }
  const glass = { color: '#ffffff', rough: 0.05, specular: 1, alpha: 0.1 }
  stage.lathe([0, 0, 0], outline('25 0, 27 3, 27 60, 23 68, 23 72'), glass)
  stage.lathe([0, 0, 0], outline('0 70, 25 70, 26 71, 26 80, 25 81, 0 81'), wood('#dcbb8c'))
}

export default [
  photo('wenning-beads.jpg', (stage) => {
    const white = paint('#f3efe6')
    stage.box([0, 0.06, -0.4], [2, 0.02, 1.4], paint('#b9c4a4'))
    // Runs one past the last row to add the top board. Each board's upper face is at level *
    // SHELF_GAP, where the jars stand.
    for (let level = 0; level <= SHELVES.length; level++)
      stage.box([0, 0.005, level * SHELF_GAP - 0.012], [0.42, 0.09, 0.012], white, 0.002)
    // The 3 is the number of rows and has to change with SHELVES.
    for (const x of [-0.216, 0.216]) stage.box([x, 0.004, -0.013], [0.012, 0.092, 3 * SHELF_GAP + 0.014], white, 0.002)
    SHELVES.forEach((colors, level) => {
      colors.forEach((color, index) => {
        // Subtracting 2.5 centres six jars, from -0.165 to 0.165. A row of another length would
        // sit off centre.
        stage.at(place([(index - 2.5) * JAR_GAP, -0.005, level * SHELF_GAP]), () => jar(stage, color))
      })
    })
    // A window bar, out of sight, lays its shadow across the wall.
    stage.rod([-1.2, -0.8, 0.1], [-0.55, -0.8, 1], 0.022, white)
    stage.sun([-1, -1, 0.36], [0, 0, 0], '#ffdca0', 3.2, 0.03)
    stage.world = { color: '#d4e2f2', power: 0.5 }
    stage.camera = { at: [0.13, -0.68, 0.24], to: [0, 0, 0.165], lens: 52, fstop: 4, roll: 1.5 }
    stage.grade = { exposure: 1, contrast: 1.08, shadows: '#4b5f80', tint: 0.12, vignette: 0.25 }
  }),
]
