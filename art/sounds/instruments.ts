// The small sources that all sounds are put together from: struck bodies, latches, bells, a piano.
import { seededRandom } from '../kit/random.ts'
import { type Band, lowPass, mix, noise, resonate, type Signal, shape, sine, strike, wave } from './signal.ts'

/** One of the tones in which a body rings. */
export type Mode = [hertz: number, decay: number, gain: number]

/** The upper tones are stronger than in a real door: a phone's loudspeaker plays nothing below 400 Hz. */
export const WOODEN_PANEL: Mode[] = [
  [92, 0.07, 0.45],
  [148, 0.06, 0.5],
  [236, 0.045, 0.6],
  [395, 0.035, 0.8],
  [640, 0.028, 0.8],
  [1080, 0.016, 0.5],
]
export const GLASS: Mode[] = [
  [2093, 0.16, 0.6],
  [3410, 0.11, 0.45],
  [5230, 0.07, 0.3],
  [7720, 0.04, 0.18],
]
export const STEEL_BOLT = [1240, 2150, 3400, 5200]

/** After this many decay times a tone is no longer heard. */
const RING_OUT = 7

/** A blow on a body. `click` is the noise of the contact itself; no two seeds sound quite alike. */
export function struck(modes: Mode[], { click = 0.3, clickHertz = 3000, seed = 1 } = {}): Signal {
  const random = seededRandom(seed)
  const seconds = RING_OUT * Math.max(...modes.map(([, decay]) => decay))
  const tones = modes.map(([hertz, decay, gain]) => {
    const phase = random()
    const pitch = hertz * (0.985 + 0.03 * random())
    return { sound: wave(seconds, (time) => sine(pitch * time + phase) * strike(time, 0.0008, decay)), gain }
  })
  const contact = shape(lowPass(noise(0.04, seed), clickHertz), (time) => strike(time, 0.0005, 0.005))
  return mix(seconds, [...tones, { sound: contact, gain: click }])
}

/** Small metal does not ring: it is a burst of noise in narrow bands. */
export function latch(pitches: number[], decay = 0.006): Signal {
  const burst = shape(noise(0.09, pitches[0]), (time) => strike(time, 0.0004, decay))
  return resonate(
    burst,
    pitches.map((hertz, i): Band => [hertz, 7, 2.6 / (1 + 0.4 * i)]),
  )
}

const SEMITONES = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B']

/** The frequency of a note such as "F#5". */
export function pitchOf(note: string): number {
  const semitone = SEMITONES.indexOf(note.slice(0, -1))
  if (semitone < 0) throw new Error(`"${note}" is not a note`)
  return 440 * 2 ** (Number(note.slice(-1)) - 4 + (semitone - 9) / 12)
}

/** `hardness` is how much metal is heard in the first tenth of a second. */
export function bell(note: string, seconds: number, hardness = 0.08): Signal {
  const hertz = pitchOf(note)
  return wave(seconds, (time) => {
    const clang = hardness * sine(3.5 * hertz * time) * Math.exp(-time / 0.09)
    return (
      sine(hertz * time + clang) * strike(time, 0.003, 0.19 * seconds) +
      0.3 * sine(2 * hertz * time) * strike(time, 0.003, 0.11 * seconds) +
      0.12 * sine(0.5 * hertz * time) * strike(time, 0.003, 0.2 * seconds)
    )
  })
}

/** A key held for `seconds`; a firmer `touch` is brighter as well as louder. */
export function electricPiano(note: string, seconds: number, touch: number): Signal {
  const hertz = pitchOf(note)
  return wave(seconds + 0.6, (time) => {
    const damper = Math.exp(-Math.max(0, time - seconds) / 0.12)
    const bark = sine(hertz * time) * (0.18 * touch * Math.exp(-time / 0.5) + 0.04)
    const tine = sine(14 * hertz * time) * 0.02 * touch * Math.exp(-time / 0.05)
    const tone = 0.7 * sine(hertz * time + bark + tine) + 0.3 * sine(1.003 * hertz * time)
    return tone * touch * strike(time, 0.004, 1.5) * damper
  })
}

export function bass(note: string, seconds: number): Signal {
  const hertz = pitchOf(note)
  return wave(seconds, (time) => {
    const damper = Math.min(1, (seconds - time) / 0.2)
    return (sine(hertz * time) + 0.35 * sine(2 * hertz * time)) * strike(time, 0.02, 1.1) * damper
  })
}
