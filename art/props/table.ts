// What every meal needs: food's material, bowls, chopsticks and steam.
import { card } from '../kit/card.ts'
import { type Material, metal, wood } from '../kit/materials.ts'
import type { Profile } from '../kit/meshes.ts'
import { add, along, cross, mul, norm, sub, sum, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'

/** The outline of a turned thing, written as radius and height in millimetres: '0 0, 30 0, 40 90'. */
export const outline = (millimetres: string) =>
  millimetres.split(', ').map((pair) => pair.split(' ').map((value) => Number(value) / 1000)) as Profile

/** The point `share` of the way round a level circle. */
export const around = (share: number, radius: number, z: number): V3 => [
  radius * Math.cos(share * 2 * Math.PI),
  radius * Math.sin(share * 2 * Math.PI),
  z,
]

export const glazed = (color: string): Material => ({ color, rough: 0.22, specular: 0.5 })

export const food = (color: string, rough = 0.35): Material => ({
  color,
  rough,
  specular: 0.5,
  vary: 0.22,
  varyScale: 70,
  bump: { type: 'noise', scale: 160, strength: 0.2, dist: 0.001 },
})

/** The `index`th of `count` points spread evenly over a disc, like the seeds of a sunflower. */
export function strewn(index: number, count: number, radius: number, z: number): V3 {
  const reach = radius * Math.sqrt((index + 0.5) / count)
  return [reach * Math.cos(index * 2.4), reach * Math.sin(index * 2.4), z]
}

/** A level surface of soup, sauce or oil. */
export function pool(stage: Stage, radius: number, z: number, material: Material) {
  stage.lathe(
    [0, 0, z],
    along(1, (share) => [radius * share, 0]),
    material,
  )
}

export function bowl(stage: Stage, radius: number, height: number, material: Material, rim = material) {
  const wall = (inset: number) =>
    along(12, (share): [number, number] => [
      (radius - inset) * (0.4 + 0.6 * Math.sin((share * Math.PI) / 2)),
      height * (0.1 + 0.9 * share ** 1.7) + inset * (1 - share),
    ])
  stage.lathe(
    [0, 0, 0],
    [[radius * 0.42, 0], ...wall(0), ...wall(0.003).reverse(), [0, height * 0.1 + 0.003]],
    material,
    48,
  )
  const lip = along(48, (share) => around(share, radius - 0.0015, height))
  stage.tube(lip, 0.0019, rim, 8)
}

export const CHINA = glazed('#f5f2ea')

export function plate(stage: Stage) {
  stage.lathe([0, 0, 0], outline('60 0, 90 3, 115 13, 116 15, 114 16, 88 7, 0 6'), CHINA, 64)
}

export function fork(stage: Stage, steel: Material = { ...metal('#d5d8dc'), metal: 0.5 }) {
  stage.box([0, -0.03, 0], [0.009, 0.1, 0.003], steel, 0.0014)
  stage.box([0, 0.024, 0.0002], [0.021, 0.016, 0.003], steel, 0.0014)
  for (const x of [-0.0085, 0, 0.0085])
    stage.tube(
      [
        [x, 0.028, 0.002],
        [x, 0.062, 0.004],
      ],
      [0.002, 0.001],
      steel,
      8,
    )
}

/** A pair that closes at `tips` and lies a finger apart at `ends`. */
export function chopsticks(stage: Stage, tips: V3, ends: V3, material = wood('#e3c79c')) {
  const apart = norm(cross(sub(ends, tips), [0, 0, 1]))
  for (const side of [-1, 1]) {
    stage.tube(
      [add(tips, mul(apart, side * 0.003)), add(ends, mul(apart, side * 0.009))],
      [0.002, 0.0036],
      material,
      10,
    )
  }
}

/** Wisps on a card that rises from `foot` and faces the camera, so set the camera first. */
export function steam(stage: Stage, foot: V3, [width, height]: [number, number], density: number) {
  const across = mul(norm(cross(sub(foot, stage.camera.at), [0, 0, 1])), width)
  const wisps = [
    ['M185 590c-20-90 50-130 10-230s-70-130-10-260', 44],
    ['M215 590c30-80-30-130 20-210s50-130 10-200', 28],
    ['M165 590c-30-60 10-110-25-170s-10-90 5-120', 13],
  ]
  const image = card(
    400,
    600,
    `<filter id="curl" filterUnits="userSpaceOnUse" x="0" y="0" width="400" height="600">
      <feTurbulence type="fractalNoise" baseFrequency=".012" numOctaves="2" seed="4"/>
      <feDisplacementMap in="SourceGraphic" scale="45" xChannelSelector="R" yChannelSelector="G"/><feGaussianBlur stdDeviation="13"/>
    </filter>
    <linearGradient id="fading" gradientUnits="userSpaceOnUse" x2="0" y1="580" y2="90">
      <stop stop-color="#fff1dc" stop-opacity="0"/><stop offset=".15" stop-color="#fff1dc"/><stop offset="1" stop-color="#fff1dc" stop-opacity="0"/>
    </linearGradient>
    <g fill="none" stroke="url(#fading)" stroke-linecap="round" filter="url(#curl)" opacity="${density}">
      ${wisps.map(([path, thickness]) => `<path d="${path}" stroke-width="${thickness}"/>`).join('')}
    </g>`,
  )
  stage.picture(sum(foot, mul(across, -0.5)), across, [0, 0, height], image, { emit: 0.55, rough: 1, shadow: false })
}
