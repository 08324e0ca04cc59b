// The pieces of the phone's own pages, for drawings that must look as if they came from it.

export const DAY = {
  ground: '#f4efe6',
  surface: '#fffdf9',
  sunken: '#e9e2d6',
  ink: '#2b2823',
  faint: '#736b5e',
  warm: '#8d540f',
}
export const NIGHT = {
  ground: '#161d36',
  surface: '#212a48',
  sunken: '#10162b',
  ink: '#f5eee2',
  faint: '#999fbb',
  warm: '#f6c580',
}
export const LAMP = '#f5b55c'
export const ON_LAMP = '#3a2306'

export type Light = typeof DAY

/** Lucide drawings (ISC licence) on a grid of 24, but for the signal bars and the battery. */
const GLYPHS = {
  arrow: 'M7 7h10v10M7 17 17 7',
  back: 'M15 18l-6-6 6-6',
  battery: 'M4 7h13a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2M22 11v2M6 11v2M9 11v2M12 11v2',
  box: 'M11 21.73a2 2 0 0 0 2 0l7-4A2 2 0 0 0 21 16V8a2 2 0 0 0-1-1.73l-7-4a2 2 0 0 0-2 0l-7 4A2 2 0 0 0 3 8v8a2 2 0 0 0 1 1.73zM12 22V12M3.29 7L12 12L20.71 7M7.5 4.27l9 5.15',
  close: 'M18 6 6 18M6 6l12 12',
  lock: 'M11 16a1 1 0 1 0 2 0a1 1 0 1 0-2 0M5 10h14a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2M7 10V7a5 5 0 0 1 10 0v3',
  search: 'M21 21l-4.34-4.34M3 11a8 8 0 1 0 16 0a8 8 0 1 0-16 0',
  signal: 'M4 20v-3M9 20v-7M14 20V9M19 20V5',
  user: 'M7 8a5 5 0 1 0 10 0a5 5 0 1 0-10 0M20 21a8 8 0 0 0-16 0',
  wallet:
    'M19 7V4a1 1 0 0 0-1-1H5a2 2 0 0 0 0 4h15a1 1 0 0 1 1 1v4h-3a2 2 0 0 0 0 4h3a1 1 0 0 0 1-1v-2a1 1 0 0 0-1-1M3 5v14a2 2 0 0 0 2 2h15a1 1 0 0 0 1-1v-4',
  wifi: 'M12 20h.01M2 8.82a15 15 0 0 1 20 0M5 12.859a10 10 0 0 1 14 0M8.5 16.429a5 5 0 0 1 7 0',
}

export type Glyph = keyof typeof GLYPHS
type Point = [x: number, y: number]

const FONTS = "'PingFang SC','HarmonyOS Sans SC',MiSans,'Noto Sans SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif"

/** A chat shows a screenshot 220 px wide. On a page this narrow, 13 px of text are still 11. */
export const PAGE_WIDTH = 260
export const EDGE = 12

export function glyph(name: Glyph, [x, y]: Point, size: number, color: string): string {
  const pen = `fill="none" stroke="${color}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"`
  return `<path transform="translate(${x} ${y}) scale(${(size / 24).toFixed(3)})" ${pen} d="${GLYPHS[name]}"/>`
}

export function text(
  words: string,
  [x, y]: Point,
  size: number,
  color: string,
  { weight = 400, anchor = 'start' } = {},
) {
  return `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${color}">${words}</text>`
}

export const pane = ([x, y]: Point, [width, height]: Point, round: number, color: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${color}"/>`

/** A card from margin to margin. */
export const panel = (top: number, height: number, color: string) =>
  pane([EDGE, top], [PAGE_WIDTH - 2 * EDGE, height], 14, color)

export const tile = (name: Glyph, [x, y]: Point, size: number, color: string, ink: string) =>
  pane([x, y], [size, size], size / 4, color) + glyph(name, [x + size / 5, y + size / 5], (size * 3) / 5, ink)

/** The ground, the status bar and the head. The page's own content begins at 72. */
export function page(light: Light, time: string, title: string, content: string[]): string {
  const marks: Glyph[] = ['signal', 'wifi', 'battery']
  return [
    `<g font-family="${FONTS}"><rect width="100%" height="100%" fill="${light.ground}"/>`,
    text(time, [16, 22], 13, light.ink, { weight: 700 }),
    ...marks.map((mark, i) => glyph(mark, [192 + 19 * i, 10], 14, light.ink)),
    glyph('back', [8, 39], 20, light.ink),
    text(title, [34, 55], 16, light.ink, { weight: 700 }),
    ...content,
    '</g>',
  ].join('')
}
