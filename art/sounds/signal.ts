// Sound as a row of mono samples, and the few things done to it: shape, filter, mix, put in a room.
import { seededRandom } from '../kit/random.ts'

export const SAMPLE_RATE = 44100

export type Signal = Float32Array
/** A value that changes with the time in seconds. */
export type Curve = (time: number) => number
export interface Part {
  sound: Signal
  at?: number
  gain?: number
}

/** A part that stops dead clicks, so each fades over this many seconds. */
const RELEASE = 0.012

const samplesIn = (seconds: number) => Math.round(seconds * SAMPLE_RATE)

export const sine = (cycles: number) => Math.sin(2 * Math.PI * cycles)
/** From 0 to 1 within `seconds`, and there it stays. */
export const ramp = (time: number, seconds: number) => Math.min(1, Math.max(0, time / seconds))
/** From 0 up to 1 and down again within `seconds`. */
export const swell = (time: number, seconds: number) => Math.sin(Math.PI * ramp(time, seconds))
/** Up within `attack`, then dying away. */
export const strike = (time: number, attack: number, decay: number) => ramp(time, attack) * Math.exp(-time / decay)

export function wave(seconds: number, curve: Curve): Signal {
  return Float32Array.from({ length: samplesIn(seconds) }, (_, i) => curve(i / SAMPLE_RATE))
}

/** A wave whose pitch moves: `form` is given the cycles gone by so far. */
export function glide(seconds: number, pitch: Curve, form: (cycles: number) => number): Signal {
  let cycles = 0
  return wave(seconds, (time) => {
    cycles += pitch(time) / SAMPLE_RATE
    return form(cycles)
  })
}

export function noise(seconds: number, seed = 1): Signal {
  const random = seededRandom(seed)
  return wave(seconds, () => random() * 2 - 1)
}

export function shape(sound: Signal, loudness: Curve): Signal {
  return sound.map((sample, i) => sample * loudness(i / SAMPLE_RATE))
}

export function fadeOut(sound: Signal, seconds = RELEASE): Signal {
  const end = (sound.length - 1) / SAMPLE_RATE
  return shape(sound, (time) => ramp(end - time, seconds))
}

export function mix(seconds: number, parts: Part[]): Signal {
  const sum = new Float32Array(samplesIn(seconds))
  for (const { sound, at = 0, gain = 1 } of parts) {
    const start = samplesIn(at)
    fadeOut(sound.subarray(0, Math.max(0, sum.length - start))).forEach((sample, i) => {
      sum[start + i] += sample * gain
    })
  }
  return sum
}

/** Cuts a sound to `seconds` and lays what rang on over its start, so that it repeats without a seam. */
export function loop(sound: Signal, seconds: number): Signal {
  const length = samplesIn(seconds)
  return sound.slice(0, length).map((sample, i) => sample + (sound[length + i] ?? 0))
}

export const peakOf = (sound: Signal) => sound.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0)

type Weights = (cosine: number, width: number) => [now: number, last: number, beforeLast: number]

/** A second-order filter; its frequency may move. */
function filter(weights: Weights) {
  return (sound: Signal, hertz: number | Curve, sharpness = 0.7): Signal => {
    let [in1, in2, out1, out2] = [0, 0, 0, 0]
    return sound.map((sample, i) => {
      const angle = (2 * Math.PI * (typeof hertz === 'number' ? hertz : hertz(i / SAMPLE_RATE))) / SAMPLE_RATE
      const cosine = Math.cos(angle)
      const width = Math.sin(angle) / (2 * sharpness)
      const [now, last, beforeLast] = weights(cosine, width)
      const fed = now * sample + last * in1 + beforeLast * in2
      const out = (fed + 2 * cosine * out1 - (1 - width) * out2) / (1 + width)
      in2 = in1
      in1 = sample
      out2 = out1
      out1 = out
      return out
    })
  }
}

export const lowPass = filter((cosine) => [(1 - cosine) / 2, 1 - cosine, (1 - cosine) / 2])
export const highPass = filter((cosine) => [(1 + cosine) / 2, -(1 + cosine), (1 + cosine) / 2])
export const bandPass = filter((_, width) => [width, 0, -width])

export type Band = [hertz: number, sharpness: number, gain: number]

/** What is left of a sound after a body with these resonances: a hinge, a throat, a bolt. */
export function resonate(sound: Signal, bands: Band[]): Signal {
  const parts = bands.map(([hertz, sharpness, gain]) => ({ sound: bandPass(sound, hertz, sharpness), gain }))
  return mix(sound.length / SAMPLE_RATE, parts)
}

export interface Room {
  /** Seconds until the last echo. */
  tail: number
  wet: number
  /** The walls swallow what lies above this frequency. */
  brightness: number
}

const ECHOES = 400
const ECHO_GAIN = 0.16

/** Adds scattered, darkening echoes. The sound keeps its length, so leave it time to ring out. */
export function inRoom(sound: Signal, { tail, wet, brightness }: Room): Signal {
  const random = seededRandom(77)
  const echoes = new Float32Array(sound.length)
  for (let echo = 0; echo < ECHOES; echo++) {
    const delay = 0.004 + random() ** 1.5 * tail
    const gain = (random() < 0.5 ? -1 : 1) * Math.exp((-4.5 * delay) / tail)
    const offset = samplesIn(delay)
    for (let i = offset; i < sound.length; i++) echoes[i] += sound[i - offset] * gain
  }
  const darkened = highPass(lowPass(echoes, brightness), 120)
  return fadeOut(sound.map((sample, i) => sample + darkened[i] * wet * ECHO_GAIN))
}
