// Develops a render like film: glow around the lights, darker corners, a tone curve, a colour grade and grain.
import sharp, { type Sharp } from 'sharp'
import { seededRandom } from '../random.ts'
import { clamp, dot, mix, mul, type V3 } from '../space.ts'
import { denoise } from './denoise.ts'
import type { Negative, Pixels } from './exr.ts'

const USUAL_GRADE = {
  exposure: 1,
  contrast: 1,
  saturation: 1,
  /** The colours that dark and bright parts are pulled towards, and how far. */
  shadows: '#1a2340',
  lights: '#ffe9cf',
  tint: 0.25,
  /** How far black is lifted towards the colour of the shadows. */
  fade: 0.02,
  glow: 0.12,
  grain: 0.03,
  vignette: 0.35,
  denoise: 1,
}

export type Grade = Partial<typeof USUAL_GRADE>

const GLOWS_ABOVE = 0.55
const MIDDLE_GREY = 0.42

const rgb = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16) / 255) as V3
const luminance = (color: V3) => dot(color, [0.3, 0.59, 0.11])

/** Blurs each row and returns the picture with rows and columns swapped, so that a second call does the columns. */
function blurRows(pixels: Pixels, width: number, height: number, radius: number): Pixels {
  const swapped = new Float32Array(pixels.length)
  for (let y = 0; y < height; y++) {
    for (let channel = 0; channel < 3; channel++) {
      const at = (x: number) => pixels[(y * width + clamp(x, 0, width - 1)) * 3 + channel]
      let total = 0
      for (let x = -radius; x <= radius; x++) total += at(x)
      for (let x = 0; x < width; x++) {
        swapped[(x * height + y) * 3 + channel] = total / (2 * radius + 1)
        total += at(x + radius + 1) - at(x - radius)
      }
    }
  }
  return swapped
}

/** Three box blurs come close to a Gaussian one. */
function blur(pixels: Pixels, { width, height }: Negative, radius: number): Pixels {
  const box = (each: Pixels) => blurRows(blurRows(each, width, height, radius), height, width, radius)
  return box(box(box(pixels)))
}

function withGlow(light: Pixels, negative: Negative, glow: number): Pixels {
  const highlights = light.map((value) => clamp(value - GLOWS_ABOVE, 0, 4))
  const near = blur(highlights, negative, Math.round(negative.width / 90))
  const far = blur(highlights, negative, Math.round(negative.width / 18))
  return light.map((value, i) => value + glow * (near[i] + 1.6 * far[i]))
}

/** From 0 a little above the middle of the picture to 1 in its corners. */
const outwards = (across: number, down: number) => Math.min(1, ((across - 0.5) ** 2 + (down - 0.45) ** 2) * 2.475)

/** The ACES film curve in its short form, then the screen's gamma. */
function tone(light: number, contrast: number): number {
  const x = Math.max(0, light)
  const filmic = (x * (2.51 * x + 0.03)) / (x * (2.43 * x + 0.59) + 0.14)
  return (filmic ** (1 / 2.2) - MIDDLE_GREY) * contrast + MIDDLE_GREY
}

function colourist({ saturation, tint, fade, grain, ...grade }: Required<Grade>) {
  const shadows = rgb(grade.shadows)
  const lights = rgb(grade.lights)
  const random = seededRandom(1)
  return (color: V3): number[] => {
    const grey = luminance(color)
    const bright = clamp(grey)
    const hue = mix(shadows, lights, bright)
    const saturated = mix([grey, grey, grey], color, saturation)
    const tinted = mix(saturated, mul(hue, grey / (luminance(hue) + 0.001)), tint * (1 - 0.4 * bright))
    const speck = (random() + random() - 1) * grain * (1.2 - bright)
    return mix(tinted, mul(shadows, 3 * (1 - bright)), fade).map((value) => (value + speck) * 255)
  }
}

/** A pixel's light is only that of its covered part. */
const onItsOwn = (light: Pixels, { cover }: Negative) =>
  light.map((value, i) => value / (cover[Math.floor(i / 3)] || 1))

export function develop(negative: Negative, wanted: Grade): Sharp {
  const { width, height } = negative
  const grade = { ...USUAL_GRADE, ...wanted }
  const exposed = onItsOwn(denoise(negative, grade.denoise), negative).map((value) => value * grade.exposure)
  const light = withGlow(exposed, negative, grade.glow)
  const graded = colourist(grade)
  const print = new Uint8ClampedArray(light.length)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 3
      const dimming = 1 - grade.vignette * outwards(x / width, y / height)
      const toned = (channel: number) => tone(light[at + channel] * dimming, grade.contrast)
      print.set(graded([toned(0), toned(1), toned(2)]), at)
    }
  }
  return sharp(print, { raw: { width, height, channels: 3 } })
}

/** Takes the ground away, and with it the outermost rim, which the ground's black has crept into. */
export function cutOut(print: Sharp, { cover, width, height }: Negative): Sharp {
  const mask = Buffer.from(cover.map((share) => Math.round(255 * clamp((share - 0.45) / 0.55))))
  return print.joinChannel(mask, { raw: { width, height, channels: 1 } })
}
