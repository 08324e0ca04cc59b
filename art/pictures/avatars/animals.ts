// The animals that stand for the accounts on the campus wall.
import { type Card, DYE } from '../../cast/colors.ts'
import {
  eyes,
  felt,
  furryHead,
  muzzle,
  noseAndMouth,
  pair,
  piece,
  roundEars,
  shoulders,
  tallEars,
} from '../../kit/animal.ts'
import { bead } from '../../kit/clay.ts'
import { beadEye, INK, thread } from '../../kit/doll/face.ts'
import { bow } from '../../kit/doll/headwear.ts'
import { cloth, knit, type Material } from '../../kit/materials.ts'
import { avatar } from '../../kit/picture.ts'
import { add, along, around, mul, place, pose, SIDES, TURN, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { studio } from '../../sets/studio.ts'

/**
 * Models eight animals as head and shoulders in clay and turns them into one set of avatars. A
 * builder lays down shoulders and a head, then adds ears, muzzle, eyes and clothes at fixed
 * coordinates in which negative y is the front. Helpers that make a surface hand it back and later
 * features are set on it, so a surface has to exist before whatever rests on it. `animal` joins a
 * builder with a backdrop card, a tilt and a size, and the default export lists the results.
 */
const BRASS: Material = { color: '#e2b448', metal: 0.5, rough: 0.3 }
const DARK = '#33262a'

/**
 * The ring is flatter from front to back than from side to side and sits 0.012 towards the back.
 * With a radius of 0.1 it reaches 0.1 to either side, while y runs from -0.08 in front to 0.104
 * behind.
 */
const roundNeck = (radius: number, height: number) =>
  along(32, (share): V3 => [radius * Math.cos(share * TURN), 0.012 + 0.92 * radius * Math.sin(share * TURN), height])

function scarf(stage: Stage, color: string) {
  piece(stage, knit(color), (clay) => {
    clay.path(roundNeck(0.1, -0.14), 0.028, 0.001)
    clay.limb([0.06, -0.095, -0.15], [0.075, -0.11, -0.26], 0.03, 0.036, 0.004, { across: [0, 1, 0], by: 1.8 })
  })
}

function fox(stage: Stage) {
  const fur = '#d9763c'
  shoulders(stage, fur)
  const head = furryHead(stage, fur)
  tallEars(
    stage,
    fur,
    [
      [0.08, 0, 0.075],
      [0.125, 0, 0.195],
    ],
    [0.058, 0.01],
    '#5a3830',
  )
  // The bib is kept because nose and mouth must rest on it and not on the fur it covers.
  const bib = pair(stage, '#f8eada', (clay, side) => {
    clay.ball([side * 0.066, -0.046, -0.058], [0.08, 0.078, 0.06], 0.02)
    clay.limb([side * 0.1, -0.04, -0.055], [side * 0.165, -0.02, -0.045], 0.05, 0.012, 0.015)
    clay.ball([0, -0.05, -0.075], [0.07, 0.07, 0.052], 0.02)
    clay.limb([0, -0.09, -0.055], [0, -0.148, -0.046], 0.042, 0.024, 0.012)
  })
  eyes(stage, head, 0.06, 0.016)
  noseAndMouth(stage, bib, DARK, -0.036)
  scarf(stage, DYE.blue)
}

function sheep(stage: Stage) {
  const [wool, skin] = ['#f4ecdc', '#d2ae90']
  shoulders(stage, wool)
  const face = furryHead(stage, skin)
  pair(stage, skin, (clay, side) => clay.limb([side * 0.13, -0.04, 0.02], [side * 0.192, -0.05, -0.012], 0.018, 0.027))
  piece(stage, felt(wool), (clay) => {
    for (const out of around([0, 1, 0], 14)) clay.ball(add([0, 0.005, 0], mul(out, 0.138)), 0.046, 0.004)
    // The squares bend the fringe round the forehead. At x = 0.03 a tuft sits at y = -0.082 and z
    // = 0.09, at x = 0.086 it has moved back to -0.063 and down to 0.077.
    for (const x of [-0.088, -0.032, 0.03, 0.086]) clay.ball([x, -0.085 + 3 * x * x, 0.092 - 2 * x * x], 0.042, 0.004)
  })
  for (const side of SIDES) thread(stage, face, { x: side * 0.056, z: 0.004, half: 0.02, arch: -0.01 }, 0.0038, INK)
  noseAndMouth(stage, face, '#8a5a52')
}

function bear(stage: Stage) {
  const [fur, pale] = ['#8c5e3f', '#e3c29c']
  shoulders(stage, fur)
  eyes(stage, furryHead(stage, fur))
  roundEars(stage, fur, pale)
  noseAndMouth(stage, muzzle(stage, pale), DARK, -0.028, 0.018)
  stage.at(place([0, -0.095, -0.158]), () => bow(stage, 0.072, cloth(DYE.green)))
}

function frog(stage: Stage) {
  const skin = '#7fb065'
  shoulders(stage, skin)
  const head = furryHead(stage, skin, (clay, side) => {
    clay.ball([side * 0.085, -0.02, -0.03], [0.085, 0.09, 0.08], 0.02)
    clay.ball([side * 0.078, -0.04, 0.105], 0.054, 0.015)
  })
  // The bulges of the head come forward to y = -0.094 and the whites to -0.1, so only a thin cap
  // of white stands out. Move one and the other has to follow.
  const whites = pair(stage, DYE.white, (clay, side) => clay.ball([side * 0.078, -0.072, 0.108], [0.036, 0.028, 0.036]))
  eyes(stage, whites, 0.075, 0.108)
  thread(stage, head, { x: 0, z: -0.005, half: 0.07, arch: -0.032 }, 0.0042, INK)
  for (const side of SIDES) stage.mesh(bead(head.front(side * 0.013, 0.028), 0.0035), INK)
  piece(stage, felt('#e4ebb4'), (clay) => clay.ball([0, -0.03, -0.25], [0.095, 0.08, 0.125]))
}

export function panda(stage: Stage) {
  const black = '#312f38'
  shoulders(stage, black)
  furryHead(stage, DYE.white)
  roundEars(stage, black, black)
  // Three layers build on each other: the whites take their place from the front of these patches,
  // and the eyes are then set on the whites.
  const patches = pair(stage, black, (clay, side) =>
    clay.limb([side * 0.056, -0.102, 0.014], [side * 0.072, -0.1, -0.006], 0.035, 0.038, 0.001, {
      across: [side * 0.4, -1, 0],
      by: 1.6,
    }),
  )
  eyes(
    stage,
    pair(stage, DYE.white, (clay, side) => clay.ball(patches.front(side * 0.058, 0.007), [0.018, 0.005, 0.021])),
    0.057,
  )
  noseAndMouth(stage, muzzle(stage, DYE.white), black, -0.032, 0.017)
}

export function owl(stage: Stage) {
  const [feathers, pale] = ['#82644e', '#f0e0c6']
  shoulders(stage, feathers)
  furryHead(stage, feathers, (clay, side) =>
    clay.limb([side * 0.08, 0, 0.085], [side * 0.14, 0, 0.158], 0.04, 0.008, 0.02),
  )
  const discs = pair(stage, pale, (clay, side) => clay.ball([side * 0.056, -0.098, 0], [0.068, 0.042, 0.07]))
  for (const side of SIDES) {
    beadEye(stage, discs, side * 0.056, 0.002, 0.02, 0.022)
    // The discs end at y = -0.14. A rim at -0.148 with a wire of 0.005 clears them by 0.003, so
    // the brass does not sink into the feathers.
    const rim = around([0, 1, 0], 32).map((out) => add([side * 0.056, -0.148, 0.002], mul(out, 0.047)))
    // The first point is repeated at the end to close the ring.
    stage.tube([...rim, rim[0]], 0.005, BRASS)
  }
  // The rims come within about 0.01 of the middle at this height, so a bridge from -0.01 to 0.01
  // just meets both.
  stage.rod([-0.01, -0.148, 0.01], [0.01, -0.148, 0.01], 0.004, BRASS)
  piece(stage, cloth(DYE.orange), (clay) => clay.limb([0, -0.13, -0.036], [0, -0.15, -0.07], 0.018, 0.004))
  piece(stage, felt(pale), (clay) => {
    for (const x of [-0.05, 0, 0.05]) clay.ball([x, -0.068 + 4 * x * x, -0.18], [0.028, 0.016, 0.034], 0.002)
  })
}

function rabbit(stage: Stage) {
  const fur = '#f7f0e8'
  shoulders(stage, fur)
  const head = furryHead(stage, fur)
  // The ear leans outwards as it rises, from x = 0.052 to 0.092. The widths below are sampled in
  // the same ten steps: 0.026 at root and tip, 0.042 halfway up.
  const ear = along(10, (up): V3 => [0.052 + 0.04 * up, 0, 0.1 + 0.165 * up])
  tallEars(
    stage,
    fur,
    ear,
    along(10, (up) => 0.026 + 0.016 * Math.sin(up * Math.PI)),
  )
  eyes(stage, head)
  noseAndMouth(stage, head, '#df858c', -0.022, 0.012)
  scarf(stage, '#d46f88')
}

function cat(stage: Stage) {
  const fur = '#302e39'
  shoulders(stage, fur)
  const head = furryHead(stage, fur)
  tallEars(
    stage,
    fur,
    [
      [0.082, 0, 0.07],
      [0.12, 0, 0.172],
    ],
    [0.056, 0.012],
  )
  const irises = pair(stage, DYE.lemon, (clay, side) =>
    clay.ball(head.front(side * 0.062, 0.006), [0.026, 0.011, 0.026]),
  )
  eyes(stage, irises, 0.06)
  noseAndMouth(stage, muzzle(stage, '#55525f'), '#df959a', -0.028, 0.012)
  for (const side of SIDES) {
    for (const fan of [-1, 0, 1]) {
      // Roots lie 0.007 apart and tips 0.026, so the three whiskers of a cheek spread like a fan.
      const root: V3 = [side * 0.045, -0.132, -0.044 + fan * 0.007]
      stage.tube([root, [side * 0.175, -0.12, -0.04 + fan * 0.026]], [0.0019, 0.0009], { color: DYE.white }, 6)
    }
  }
  stage.tube(roundNeck(0.098, -0.138), 0.013, cloth(DYE.red))
  stage.mesh(bead([0, -0.108, -0.158], 0.026), BRASS)
}

/** `size` below 1 makes room for long ears. */
const animal = (name: string, build: (stage: Stage) => void, card: Card, tilt: number, size = 1) =>
  avatar(`forum-avatars-v1/forum_${name}.webp`, (stage) => {
    studio(stage, card)
    // A smaller animal shrinks towards the origin and is also lowered: at size 0.9 the drop is
    // 0.05 instead of 0.01. Scaling comes before posing, so the drop itself is not scaled.
    const posed = pose([0, 0, -0.01 - (1 - size) * 0.4], tilt * 1.5, 0, tilt)
    stage.at(
      (point) => posed(mul(point, size)),
      () => build(stage),
    )
  })

export default [
  animal('f_01', fox, 'petrol', 4),
  animal('f_02', sheep, 'sky', -4),
  animal('m_02', bear, 'straw', 4),
  animal('m_03', frog, 'coral', -4),
  animal('n_01', panda, 'mint', 5),
  animal('n_02', owl, 'lilac', -5),
  animal('f_rabbit', rabbit, 'rose', 4, 0.9),
  animal('m_cat', cat, 'ochre', -4),
]
