// The cloth of room 408: curtains, quilts and pillows.
import { card } from '../../kit/card.ts'
import { cloth, type Material } from '../../kit/materials.ts'
import { along, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'

type Surface = (u: number, v: number) => V3

export function gingham(ground: string, stripe: string): Material {
  const bars = along(17, (share) => {
    const at = share * 850
    return `<rect x="${at}" width="25" height="900"/><rect y="${at}" width="600" height="25"/>`
  })
  const body = `<rect width="600" height="900" fill="${ground}"/><g fill="${stripe}" fill-opacity=".5">${bars.join('')}</g>`
  return { ...cloth(ground), image: card(600, 900, body) }
}

/** How far a curtain stands out at `u`, from -1 to 1. No two folds are equally wide. */
export const fold = (u: number, folds: number) => Math.sin(u * folds * Math.PI + 1.1 * Math.sin(u * folds * 0.9 + 1))

/** Hangs in the x-z plane, the middle of its hem at the origin. */
export const hanging =
  (width: number, height: number, folds: number): Surface =>
  (u, v) => [
    (u * width) / 2 + 0.01 * Math.sin(v * 2.5 + u * 4),
    (0.03 - 0.011 * v) * fold(u, folds) + 0.008 * Math.sin(u * 11 + v * 2.4),
    ((v + 1) / 2) * height,
  ]

/** A bed curtain that hangs from the origin along -y and is gathered to its post by a band. */
export function tiedCurtain(stage: Stage, height: number, material: Material) {
  const BAND = -0.35
  const widthAt = (v: number) => 0.07 + (v > BAND ? 0.42 * ((v - BAND) / (1 - BAND)) ** 0.6 : 0.16 * (BAND - v))
  stage.sheet((u, v) => [0.028 * fold(u, 5), (-(u + 1) / 2) * widthAt(v), ((v - 1) / 2) * height], material, 80, 30)
  stage.box([0, -0.036, ((BAND - 1) / 2) * height - 0.02], [0.07, 0.09, 0.03], cloth('#efe7d8'), 0.012)
}

export function cushion(stage: Stage, [width, depth, height]: V3, material: Material) {
  const swell = (u: number, v: number) => Math.sqrt((1 - Math.abs(u) ** 3.2) * (1 - Math.abs(v) ** 3.2))
  for (const side of [-1, 1]) {
    stage.sheet((u, v) => [(u * width) / 2, (v * depth) / 2, (height / 2) * (1 + side * swell(u, v))], material, 30, 30)
  }
}

/** The soft unevenness of a quilt that has been slept in, in metres. */
export const rumples = (u: number, v: number) =>
  0.016 * Math.sin(3 * u + 4.4 * v + 1) + 0.012 * Math.sin(11 * v - 4 * u) + 0.005 * Math.sin(13 * u + 19 * v)
