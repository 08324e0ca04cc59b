// Flat pictures inside the scenes (sky, signs, screens, posters), written as SVG.
import { Resvg } from '@resvg/resvg-js'

/** The result goes into `stage.picture`, or into a material's `image`. */
export const card = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${body}</svg>`

export function svgToPng(svg: string): Buffer {
  const font = { loadSystemFonts: svg.includes('<text'), defaultFontFamily: 'Noto Sans CJK SC' }
  return new Resvg(svg, { font }).render().asPng()
}
