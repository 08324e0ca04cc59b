// What a shop sells, and the shelves it stands on. Everything faces -y.
import { type Material, paint } from '../../kit/materials.ts'
import { type Random, seededRandom } from '../../kit/random.ts'
import { along, place, SIDES } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { outline } from '../../props/table.ts'
import { cup, lid } from '../room408/noodles.ts'

/**
 * Builds one bay of shop shelving and fills it with packets, bottles, tins and bags. shelf() goes
 * up through BOARDS and hands each board that is not bare to stock(), which picks one kind from
 * GOODS and sets it out in two rows. A single random stream, seeded once per bay, runs through all
 * of this, so the same seed and options give the same bay, while an added or dropped draw changes
 * whatever comes after it. Heights in BOARDS are the tops of the boards, where goods stand.
 */
export const BAY = 1
export const BOARDS = [0.14, 0.44, 0.74, 1.04, 1.34, 1.64]
const DEPTH = 0.36
const HEIGHT = 1.95

const WRAPPERS = ['#d9a441', '#6f9a78', '#d98f6b', '#5f86a8', '#e8d9b5', '#8f6a86', '#b9c46f', '#7d5a44']
const LABEL = paint('#f6eed9')
const glossy = (color: string): Material => ({ color, rough: 0.35, specular: 0.4 })

type Build = (stage: Stage, color: string) => void

/**
 * A short rod seen end on makes a disc whose front is at `y`. Callers put it a millimetre or two
 * before the packet's face, or it would be buried.
 */
const emblem = (stage: Stage, y: number, z: number, radius: number, material: Material) =>
  stage.rod([0, y + 0.01, z], [0, y, z], radius, material)

const carton: Build = (stage, color) => {
  stage.box([0, 0, 0], [0.125, 0.07, 0.2], glossy(color), 0.004)
  stage.box([0, -0.001, 0.15], [0.126, 0.07, 0.025], LABEL, 0)
  emblem(stage, -0.037, 0.075, 0.036, LABEL)
}

const bottle: Build = (stage, color) => {
  stage.lathe([0, 0, 0], outline('0 0, 30 0, 33 8, 33 140, 28 165, 13 195, 13 205'), glossy(color), 14)
  // Label and cap are separate shells, a little wider than the glass: radius 34 around 33, so the
  // label stays in sight.
  stage.lathe([0, 0, 0], outline('34 65, 34 125'), LABEL, 14)
  stage.lathe([0, 0, 0], outline('16 200, 16 220, 0 221'), LABEL, 10)
}

const tins: Build = (stage, color) => {
  for (const z of [0, 0.092]) {
    stage.lathe([0, 0, z], outline('38 0, 41 4, 41 86, 38 90, 0 88'), glossy('#cfcabb'), 14)
    stage.lathe([0, 0, z], outline('42 12, 42 78'), glossy(color), 14)
  }
}

const bag: Build = (stage, color) => {
  for (const side of SIDES) {
    // Falls to 0 on all four edges, so the front and back sheets meet in a seam. It needs u and v
    // within -1 and 1, or the root is NaN.
    const puff = (u: number, v: number) => 0.04 * Math.sqrt((1 - u ** 4) * (1 - v ** 2))
    stage.sheet((u, v) => [u * 0.072 * (0.93 + 0.07 * v * v), side * puff(u, v), 0.105 * (v + 1)], glossy(color), 8, 8)
  }
  emblem(stage, -0.041, 0.105, 0.03, LABEL)
}

/**
 * `width` is the room one piece takes in a row, a little more than its own size: a carton is 0.125
 * wide and gets 0.135.
 */
export const GOODS = {
  carton: { build: carton, width: 0.135 },
  bottle: { build: bottle, width: 0.078 },
  tins: { build: tins, width: 0.092 },
  bag: { build: bag, width: 0.152 },
}

export function noodleCup(stage: Stage) {
  cup(stage)
  lid(stage)
}

export const anyWrapper = (random: Random) => WRAPPERS[Math.floor(random() * WRAPPERS.length)]

function stock(stage: Stage, z: number, random: Random, soldOut: number) {
  // The 4 is the number of entries in GOODS. A fifth kind would never be picked until it is
  // raised.
  const { build, width } = Object.values(GOODS)[Math.floor(random() * 4)]
  // Cartons: 0.96 / 0.135 gives 7, centred from x -0.405 to 0.405.
  const count = Math.floor((BAY - 0.04) / width)
  let color = anyWrapper(random)
  for (const [index, x] of along(count - 1, (share) => (share - 0.5) * width * (count - 1)).entries()) {
    // Colour may change only at every third column, which gives runs of the same wrapper.
    if (index % 3 === 0 && random() < 0.6) color = anyWrapper(random)
    for (const y of [0.07, 0.2]) {
      // The angle is drawn only for a piece that is there, so another `soldOut` also changes the
      // goods that follow. At 0 the board is full, at 1 empty.
      if (random() >= soldOut) stage.at(place([x, y, z], 16 * random() - 8), () => build(stage, color))
    }
  }
}

/** One bay, its front edge at y = 0. The boards named in `bare` are left for the picture to fill. */
export function shelf(stage: Stage, seed: number, { soldOut = 0.2, bare = [] as number[] } = {}) {
  const random = seededRandom(seed)
  const enamel = paint('#e9dfc6')
  stage.box([0, DEPTH, 0], [BAY, 0.02, HEIGHT], paint('#b89a6c'), 0)
  stage.box([0, DEPTH / 2 + 0.03, 0], [BAY, DEPTH, BOARDS[0] - 0.025], paint('#5f7f6e'), 0)
  for (const side of SIDES) stage.box([side * (BAY / 2 - 0.012), DEPTH - 0.03, 0], [0.022, 0.05, HEIGHT + 0.01], enamel)
  for (const [board, z] of BOARDS.entries()) {
    stage.box([0, DEPTH / 2, z - 0.02], [BAY - 0.006, DEPTH, 0.02], enamel, 0.003)
    stage.box([0, 0, z - 0.036], [BAY - 0.004, 0.012, 0.04], paint('#5f7f6e'), 0.003)
    for (const x of [-0.32, 0, 0.32]) {
      stage.box(
        [x + 0.08 * random(), -0.007, z - 0.031],
        [0.06, 0.002, 0.03],
        random() < 0.3 ? paint('#f0c53c') : LABEL,
        0,
      )
    }
    // A bare board takes no draws for stock, so baring it changes the boards above it but not
    // those below.
    if (!bare.includes(board)) stock(stage, z, random, soldOut)
  }
}
