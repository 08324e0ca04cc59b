// Plates, labels and posters. Each stands upright, faces -y, and is given by its middle and its size in metres.
import { card } from '../kit/card.ts'
import { add, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'

type Size = [width: number, height: number]

const PIXELS_TO_A_UNIT = 4

/** `body` is SVG on a grid that is 100 wide. */
export function poster(stage: Stage, at: V3, [width, height]: Size, body: string, emit = 0) {
  const across = 100 * PIXELS_TO_A_UNIT
  const image = card(
    across,
    Math.round((across * height) / width),
    `<g transform="scale(${PIXELS_TO_A_UNIT})">${body}</g>`,
  )
  stage.picture(add(at, [-width / 2, 0, -height / 2]), [width, 0, 0], [0, 0, height], image, { emit, shadow: false })
}

export const ground = (color: string) => `<rect width="100%" height="100%" fill="${color}"/>`

/** Bold words around the point `x`, `y` of a poster. */
export const lettering = (words: string, [x, y]: [number, number], size: number, ink: string) =>
  `<text x="${x}" y="${y + 0.36 * size}" font-size="${size}" font-weight="700" text-anchor="middle" fill="${ink}">${words}</text>`

/** One line of words on a plain ground. */
export function sign(
  stage: Stage,
  at: V3,
  size: Size,
  words: string,
  { paper = '#e9dfc8', ink = '#3c4250', emit = 0 } = {},
) {
  const height = (100 * size[1]) / size[0]
  poster(stage, at, size, ground(paper) + lettering(words, [50, height / 2], 0.7 * height, ink), emit)
}

/** A sheet whose print is too small to read. */
export function notice(stage: Stage, at: V3, width: number, paper = '#f1ede0') {
  const lines = [70, 76, 62, 76, 48].map(
    (length, row) => `<rect x="12" y="${44 + 15 * row}" width="${length}" height="4"/>`,
  )
  const body = `${ground(paper)}<g fill="#6d7078"><rect x="26" y="16" width="48" height="10"/>${lines.join('')}</g>`
  poster(stage, at, [width, 1.35 * width], body)
}
