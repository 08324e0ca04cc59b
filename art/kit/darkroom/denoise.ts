// Takes the noise out of a render with an edge-avoiding wavelet filter: each pixel is mixed with ever farther
// neighbours, as far as they show the same surface.
import { clamp } from '../space.ts'
import type { Negative, Pixels } from './exr.ts'

const PASSES = 5
/** A neighbour's weight by its distance in steps. */
const KERNEL = [3 / 8, 1 / 4, 1 / 16]
const NOISE_WINDOW = 3
/** Beyond this unlikeness a neighbour weighs next to nothing. */
const TOO_UNLIKE = 9
const DARKEST_ALBEDO = 0.03
const LOG_GAIN = 8

const brightness = (pixels: Pixels, at: number) => pixels[at * 3] + pixels[at * 3 + 1] + pixels[at * 3 + 2]

const difference = (pixels: Pixels, a: number, b: number) =>
  Math.abs(pixels[a * 3] - pixels[b * 3]) +
  Math.abs(pixels[a * 3 + 1] - pixels[b * 3 + 1]) +
  Math.abs(pixels[a * 3 + 2] - pixels[b * 3 + 2])

/** The filter works on the light alone, without the surfaces' colours, so that print and weave stay sharp. */
const lightingOf = ({ light, albedo }: Negative): Pixels =>
  light.map((value, i) => Math.log1p((Math.max(0, value) / (albedo[i] + DARKEST_ALBEDO)) * LOG_GAIN))

const coloured = ({ albedo }: Negative, lighting: Pixels): Pixels =>
  lighting.map((value, i) => (Math.expm1(value) / LOG_GAIN) * (albedo[i] + DARKEST_ALBEDO))

function forInnerPixels({ width, height }: Negative, visit: (at: number) => void) {
  for (let y = 1; y < height - 1; y++) for (let x = 1; x < width - 1; x++) visit(y * width + x)
}

/** No pixel may be much brighter than its second brightest neighbour. */
function dimFireflies(negative: Negative, lighting: Pixels) {
  const { width } = negative
  const neighbours = [-width - 1, -width, -width + 1, -1, 1, width - 1, width, width + 1]
  forInnerPixels(negative, (at) => {
    let brightest = 0
    let second = 0
    for (const offset of neighbours) {
      const value = brightness(lighting, at + offset)
      second = Math.max(second, Math.min(brightest, value))
      brightest = Math.max(brightest, value)
    }
    const own = brightness(lighting, at)
    if (own <= second * 1.05 + 0.02) return
    for (let channel = 0; channel < 3; channel++) lighting[at * 3 + channel] *= (second + 0.01) / own
  })
}

/** How much the brightness scatters on the same surface around each pixel. */
function noiseLevels({ width, height, normal, depth }: Negative, lighting: Pixels): Float32Array {
  return depth.map((ownDepth, at) => {
    const x = at % width
    const y = (at - x) / width
    let total = 0
    let squares = 0
    let count = 0
    for (let dy = -NOISE_WINDOW; dy <= NOISE_WINDOW; dy++) {
      for (let dx = -NOISE_WINDOW; dx <= NOISE_WINDOW; dx++) {
        const other = clamp(y + dy, 0, height - 1) * width + clamp(x + dx, 0, width - 1)
        if (difference(normal, at, other) > 0.2 || Math.abs(depth[other] - ownDepth) > ownDepth * 0.05) continue
        const value = brightness(lighting, other)
        total += value
        squares += value * value
        count++
      }
    }
    return Math.sqrt(Math.max(0, squares / count - (total / count) ** 2))
  })
}

/** One pass of the filter. `company` is the weight of all that each pixel was mixed with. */
function mixWithNeighbours(negative: Negative, lighting: Pixels, noise: Float32Array, step: number, tolerance: number) {
  const { width, height, albedo, normal, depth } = negative
  const mixed = new Float32Array(lighting.length)
  const company = new Float32Array(depth.length)
  for (let at = 0; at < depth.length; at++) {
    const x = at % width
    const y = (at - x) / width
    const perLight = 1 / (tolerance * noise[at] + 0.012)
    const perDepth = 0.5 / (depth[at] * 0.02 * step + 0.01)
    for (let dy = -2; dy <= 2; dy++) {
      if (y + dy * step < 0 || y + dy * step >= height) continue
      for (let dx = -2; dx <= 2; dx++) {
        if (x + dx * step < 0 || x + dx * step >= width) continue
        const other = at + (dy * width + dx) * step
        const unlike =
          difference(normal, at, other) * 3 +
          difference(albedo, at, other) * 10 +
          Math.abs(depth[other] - depth[at]) * perDepth +
          difference(lighting, at, other) * perLight
        if (unlike > TOO_UNLIKE) continue
        const weight = KERNEL[Math.abs(dy)] * KERNEL[Math.abs(dx)] * Math.exp(-unlike)
        for (let channel = 0; channel < 3; channel++) mixed[at * 3 + channel] += lighting[other * 3 + channel] * weight
        company[at] += weight
      }
    }
    for (let channel = 0; channel < 3; channel++) mixed[at * 3 + channel] /= company[at]
  }
  return { mixed, company }
}

/**
 * Blurred edges and rims of hair find nothing like themselves and stay noisy, so they get a plain small blur.
 * It works on square roots, or lamps would spread.
 */
function softenLoners(negative: Negative, pixels: Pixels, loneliness: Float32Array): Pixels {
  const { width } = negative
  const roots = pixels.map((value) => Math.sqrt(Math.max(0, value)))
  const row = (index: number) => roots[index - 3] + 2 * roots[index] + roots[index + 3]
  const softened = pixels.slice()
  forInnerPixels(negative, (at) => {
    if (loneliness[at] < 0.05) return
    for (let index = at * 3; index < at * 3 + 3; index++) {
      const blurred = (row(index - width * 3) + 2 * row(index) + row(index + width * 3)) / 16
      softened[index] += (blurred * blurred - pixels[index]) * loneliness[at]
    }
  })
  return softened
}

export function denoise(negative: Negative, strength: number): Pixels {
  let lighting = lightingOf(negative)
  dimFireflies(negative, lighting)
  const noise = noiseLevels(negative, lighting)
  let loneliness = new Float32Array(noise.length)
  for (let pass = 0; pass < PASSES; pass++) {
    const { mixed, company } = mixWithNeighbours(negative, lighting, noise, 2 ** pass, strength * 3.2 * 0.6 ** pass)
    lighting = mixed
    if (pass < 2) loneliness = loneliness.map((soFar, at) => soFar + clamp((0.5 - company[at]) * 1.4, 0, 0.5))
  }
  const once = softenLoners(negative, coloured(negative, lighting), loneliness)
  return softenLoners(negative, once, loneliness)
}
