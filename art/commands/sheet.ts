// npm run sheet -- <name>... [--width 120] [--previews]
// Lays finished pictures (or their previews) side by side in .cache/sheet.png, in the order of the names.
import { existsSync, mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import sharp from 'sharp'
import { CACHE, FINISHED, previewOf, select } from './catalogue.ts'

const WIDEST_SHEET = 1600
const GAP = 8
const PICTURE = /\.(jpg|png|svg|webp)$/

/**
 * A missing file is reported and left out, and the sheet is still made from the rest. The exit
 * code tells that it is incomplete.
 */
function isMade(file: string): boolean {
  if (existsSync(file)) return true
  console.error(`${file} is not made yet`)
  process.exitCode = 1
  return false
}

async function contactSheet(files: string[], width: number) {
  const prints = await Promise.all(
    files.map((file) => sharp(file).resize(width).png().toBuffer({ resolveWithObject: true })),
  )
  const across = width + GAP
  const down = Math.max(...prints.map(({ info }) => info.height)) + GAP
  // At the default width of 120 a column takes 128, so 12 fit into 1600. Twenty prints then make
  // two rows on a sheet 1544 wide. A print wider than the sheet still gets one column, and a few
  // prints do not leave empty columns. Every row is as high as the tallest print, so none overlap.
  const columns = Math.min(prints.length, Math.max(1, Math.floor(WIDEST_SHEET / across)))
  const size = { width: columns * across + GAP, height: Math.ceil(prints.length / columns) * down + GAP }
  return sharp({ create: { ...size, channels: 3, background: '#f4efe6' } }).composite(
    prints.map(({ data }, index) => ({
      input: data,
      left: GAP + (index % columns) * across,
      top: GAP + Math.floor(index / columns) * down,
    })),
  )
}

const { values, positionals: names } = parseArgs({
  options: { width: { type: 'string', default: '120' }, previews: { type: 'boolean' } },
  allowPositionals: true,
})
/**
 * The first path decides whether an entry is a picture, so sounds drop out here even with
 * --previews.
 */
const files = (await select(names))
  .filter(({ paths }) => PICTURE.test(paths[0]))
  .map((entry) => (values.previews ? previewOf(entry) : join(FINISHED, entry.paths[0])))
  .filter(isMade)
if (files.length === 0) throw new Error('No pictures. Usage: npm run sheet -- <name>... [--width 120] [--previews]')

const sheet = join(CACHE, 'sheet.png')
mkdirSync(CACHE, { recursive: true })
await (await contactSheet(files, Number(values.width))).toFile(sheet)
console.log(sheet)
