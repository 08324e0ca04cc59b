// Reads the one kind of OpenEXR file that bridge.py writes: uncompressed lines of 32-bit channels.

/** Three numbers for each pixel, row by row. */
export type Pixels = Float32Array

/** The renderer's noisy picture, and what it saw in each pixel before any light fell on it. */
export interface Negative {
  width: number
  height: number
  light: Pixels
  /** How much of each pixel is covered: all of it, unless the film is transparent. */
  cover: Float32Array
  albedo: Pixels
  normal: Pixels
  /** One number for each pixel. */
  depth: Float32Array
}

const MAGIC_AND_VERSION = 8
const CHANNEL_DETAILS = 16
const LINE_OFFSET = 8
const LINE_HEADER = 8

function readHeader(file: Buffer) {
  let cursor = MAGIC_AND_VERSION
  function word() {
    const start = cursor
    cursor = file.indexOf(0, start) + 1
    return file.toString('latin1', start, cursor - 1)
  }
  const channels: string[] = []
  let width = 0
  let height = 0
  for (let attribute = word(); attribute; attribute = word()) {
    const type = word()
    const size = file.readInt32LE(cursor)
    cursor += 4
    const end = cursor + size
    if (type === 'chlist') {
      for (let channel = word(); channel; channel = word()) {
        channels.push(channel)
        cursor += CHANNEL_DETAILS
      }
    }
    if (attribute === 'dataWindow') {
      width = file.readInt32LE(cursor + 8) + 1
      height = file.readInt32LE(cursor + 12) + 1
    }
    cursor = end
  }
  return { channels, width, height, firstLine: cursor + height * LINE_OFFSET }
}

export function readExr(file: Buffer): Negative {
  const { channels, width, height, firstLine } = readHeader(file)
  const lineSize = LINE_HEADER + channels.length * width * 4

  function pass(name: string, parts: string): Float32Array {
    const values = new Float32Array(width * height * parts.length)
    for (const [part, letter] of [...parts].entries()) {
      const channel = channels.findIndex((each) => each.endsWith(`${name}.${letter}`))
      if (channel < 0) throw new Error(`The render has no pass ${name}.${letter}`)
      for (let y = 0; y < height; y++) {
        const start = firstLine + y * lineSize + LINE_HEADER + channel * width * 4
        for (let x = 0; x < width; x++) values[(y * width + x) * parts.length + part] = file.readFloatLE(start + x * 4)
      }
    }
    return values
  }

  return {
    width,
    height,
    light: pass('Combined', 'RGB'),
    cover: pass('Combined', 'A'),
    albedo: pass('Denoising Albedo', 'RGB'),
    normal: pass('Denoising Normal', 'XYZ'),
    depth: pass('Denoising Depth', 'Z'),
  }
}
