// A flat picture written as SVG. Under a .png name it is stored as pixels.
import sharp from 'sharp'
import type { Asset } from '../kit/asset.ts'
import { card, svgToPng } from '../kit/card.ts'

/** Pixels to a unit of the drawing, enough for the sharpest phone. */
const DENSITY = 2.5

export function drawing(path: string, width: number, height: number, body: string): Asset {
  const svg = card(width, height, body)
  const enlarged = card(width * DENSITY, height * DENSITY, `<g transform="scale(${DENSITY})">${body}</g>`)
  const pixels = () => sharp(svgToPng(enlarged)).png({ palette: true }).toBuffer()
  return {
    paths: [path],
    draft: () => ({
      content: [svg],
      preview: pixels,
      finish: async () => (path.endsWith('.png') ? pixels() : Buffer.from(svg)),
    }),
  }
}
