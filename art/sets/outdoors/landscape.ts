// What every place under the sky is made of: the sky itself, trees, hedges, street lamps and benches.
import { card } from '../../kit/card.ts'
import { bead } from '../../kit/clay.ts'
import { glow, type Material, paint, wood } from '../../kit/materials.ts'
import { cardMesh } from '../../kit/meshes.ts'
import { seededRandom } from '../../kit/random.ts'
import { along, SIDES } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { around, outline } from '../../props/table.ts'
import { ground } from '../signs.ts'

export const STREET_LIGHT = '#ffc891'
const IRON = paint('#39434a')

/** Colours from the top of the sky down to the horizon. */
export const SKIES = {
  night: ['#0d1733', '#1c3062', '#4a68a4'],
  sunless: ['#bcd3e6', '#e3ebee', '#f7f4ea'],
  day: ['#7fb4e2', '#b5d7ee', '#f6ead2'],
  sunset: ['#4f5a9a', '#d98a86', '#ffc27a'],
  dusk: ['#1f2a5c', '#5a4a8c', '#c9809a'],
}

/** A painted cloth at `distance` along y. It throws no shadow, or no sun would get past it. */
export function sky(stage: Stage, colors: string[], distance: number, height = distance * 0.6) {
  const stops = colors.map(
    (color, index) => `<stop offset="${(index / (colors.length - 1)) ** 0.7}" stop-color="${color}"/>`,
  )
  const image = card(
    8,
    512,
    `<linearGradient id="sky" x2="0" y2="1">${stops.join('')}</linearGradient><rect width="8" height="512" fill="url(#sky)"/>`,
  )
  const material: Material = { color: colors[0], image, emit: 0.75, metal: 1, rough: 1, specular: 0 }
  const width = distance * 4
  stage.mesh(cardMesh([-width / 2, distance, -0.5], [width, 0, 0], [0, 0, height]), material, {
    smooth: false,
    shadow: false,
  })
  stage.mesh(
    cardMesh([-width / 2, distance, height - 0.5], [width, 0, 0], [0, 0, height * 3]),
    { ...material, image: card(8, 8, ground(colors[0])) },
    { smooth: false, shadow: false },
  )
}

const foliage = (color: string): Material => ({
  color,
  rough: 0.9,
  vary: 0.5,
  varyScale: 7,
  bump: { type: 'noise', scale: 14, strength: 0.9, dist: 0.06 },
})

export function tree(stage: Stage, seed: number, height = 4.6) {
  const random = seededRandom(seed)
  stage.tube(
    [
      [0, 0, 0],
      [0.03, 0, height * 0.3],
      [-0.04, 0, height * 0.65],
    ],
    [0.13, 0.095, 0.07],
    wood('#5f4a3c'),
    10,
  )
  const crown = foliage(['#4f7a52', '#5f8450', '#456e56'][seed % 3])
  for (let tuft = 0; tuft < 30; tuft++) {
    const up = tuft / 30
    const [x, y] = around(tuft * 0.382, height * 0.24 * Math.sqrt(1 - up * up) * (0.6 + 0.5 * random()), 0)
    stage.mesh(bead([x, y, height * (0.58 + 0.36 * up)], height * (0.065 + 0.04 * random())), crown)
  }
}

/** It runs along x, its middle at the origin. */
export function hedge(stage: Stage, length: number, height = 1) {
  const random = seededRandom(9)
  stage.box([0, 0, 0], [length, 0.5, height - 0.1], foliage('#35563f'), 0.1)
  for (const x of along(Math.ceil(length / 0.26), (share) => length * (share - 0.5))) {
    for (let z = height - 0.12; z > 0; z -= 0.26)
      stage.mesh(
        bead([x + 0.15 * random(), -0.14 + 0.08 * random(), z + 0.08 * random()], 0.17 + 0.06 * random()),
        foliage('#456e4c'),
      )
  }
}

export const LAMP_HEIGHT = 2.9

/** `power` is the light that it throws, `brightness` how its globe glows. Far lamps need only the glow. */
export function streetLamp(stage: Stage, power: number, brightness = 9) {
  stage.lathe([0, 0, 0], outline('90 0, 90 250, 45 330, 32 2650, 80 2720, 90 2760, 0 2760'), IRON, 14)
  stage.mesh(bead([0, 0, LAMP_HEIGHT], 0.17), glow('#ffcf8f', brightness), { shadow: false })
  stage.lathe([0, 0, LAMP_HEIGHT + 0.1], outline('200 0, 120 70, 20 120, 0 170'), IRON, 14)
  if (power)
    stage.spot([0, -0.25, LAMP_HEIGHT - 0.2], [0, -0.6, 0], STREET_LIGHT, power, { angle: 135, soft: 0.15, blend: 1 })
}

/** Whoever sits on it faces -y. */
export function bench(stage: Stage) {
  const slats = wood('#a97f55')
  for (const y of [-0.15, -0.02, 0.11]) stage.box([0, y, 0.435], [1.5, 0.115, 0.035], slats, 0.01)
  for (const z of [0.58, 0.73]) stage.box([0, 0.2, z], [1.5, 0.03, 0.12], slats, 0.01)
  for (const side of SIDES) {
    stage.rod([side * 0.65, -0.17, 0], [side * 0.65, -0.15, 0.44], 0.022, IRON)
    stage.rod([side * 0.65, 0.24, 0], [side * 0.65, 0.235, 0.86], 0.022, IRON)
  }
}

export const paving = (color: string, [w, h] = [0.6, 0.4]): Material => ({
  color,
  vary: 0.25,
  varyScale: 2.5,
  rough: 0.6,
  brick: { w, h, gap: 0.008, mortar: '#55535c', offset: 0.5 },
})

export function lawn(stage: Stage) {
  stage.box([0, 0, -0.12], [300, 300, 0.1], foliage('#46644a'), 0)
}

/** A block of flats or offices that faces -y, with a `lit` share of its windows alight. */
export function block(
  stage: Stage,
  [width, height]: [number, number],
  seed: number,
  lit: number,
  wall = paint('#7f8698'),
) {
  const random = seededRandom(seed)
  stage.box([0, 2, 0], [width, 4, height], wall, 0)
  for (let z = 1.6; z < height - 1.2; z += 1.7) {
    for (const x of along(Math.floor(width / 1.5) - 1, (share) => (width - 1.6) * (share - 0.5))) {
      stage.box(
        [x, 0, z],
        [0.8, 0.06, 0.8],
        random() < lit ? glow(random() < 0.75 ? '#ffcb87' : '#bcd2ff', 1.6) : paint('#2c3a5a'),
        0,
      )
    }
  }
}
