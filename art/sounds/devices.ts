// What the phone and the ward's monitor say.
import { bell, GLASS, latch, STEEL_BOLT, struck } from './instruments.ts'
import {
  bandPass,
  fadeOut,
  glide,
  inRoom,
  loop,
  lowPass,
  mix,
  noise,
  type Room,
  ramp,
  resonate,
  type Signal,
  shape,
  sine,
  swell,
  wave,
} from './signal.ts'

/**
 * The sounds here fall into short clicks, chimes and a monitor, and all of them are computed from
 * tones and seeded noise. Chimes are lists of bells laid out by mix and blurred by inRoom, several
 * in the same SHIMMER. monitor makes a dry signal, and its two exported versions differ in length,
 * filter and room.
 */
const SHIMMER: Room = { tail: 0.5, wet: 0.45, brightness: 5000 }

export function keyTap(): Signal {
  // The body rings out in 7 * 0.009 = 0.063 seconds, so it fits into 0.07. No room is added, which
  // keeps the tap short.
  return mix(0.07, [
    {
      sound: struck(
        [
          [420, 0.009, 0.6],
          [980, 0.005, 0.35],
        ],
        { click: 0.6, clickHertz: 2200 },
      ),
    },
  ])
}

export function glassTick(): Signal {
  // The glass would ring for 7 * 0.16 = 1.12 seconds, longer than the mix, so the fade hides the
  // cut. It comes after the room to take in the echo as well.
  return fadeOut(inRoom(mix(0.9, [{ sound: struck(GLASS, { click: 0.12, clickHertz: 5000 }) }]), SHIMMER), 0.3)
}

export function voiceBlip(): Signal {
  const syllable = 0.085
  // A sawtooth, rich in overtones, gives the three resonances something to pick a vowel from; a
  // plain sine would leave them almost nothing. The pitch glides from 330 to about 353 Hz.
  const cords = glide(
    0.09,
    (time) => 330 + 260 * time,
    (cycles) => 2 * (cycles % 1) - 1,
  )
  const vowel = resonate(cords, [
    [820, 6, 1],
    [1500, 8, 0.6],
    [2900, 9, 0.25],
  ])
  // The syllable is 0.005 shorter than the signal, so the voice has closed before the end.
  return shape(vowel, (time) => swell(time, syllable) ** 0.8)
}

export function shutter(): Signal {
  const parts = [
    { sound: latch([700, ...STEEL_BOLT], 0.005), at: 0.005, gain: 0.9 },
    { sound: shape(bandPass(noise(0.09), 3200, 0.8), (time) => swell(time, 0.09)), at: 0.02, gain: 0.1 },
    { sound: latch([420, 900, 1700, 2900, 4600], 0.007), at: 0.105, gain: 1.1 },
    { sound: struck([[170, 0.014, 0.6]]), at: 0.105, gain: 0.5 },
  ]
  return inRoom(mix(0.5, parts), { tail: 0.12, wet: 0.25, brightness: 3500 })
}

export function messageChime(): Signal {
  const bells = [
    { sound: bell('B5', 0.9), gain: 0.7 },
    { sound: bell('E6', 1.2), at: 0.11, gain: 0.8 },
  ]
  return inRoom(mix(1.4, bells), SHIMMER)
}

/** Bare fourths and fifths, evenly spaced: nobody is playing this. */
export function systemChime(): Signal {
  // Bells start at 0, 0.16 and 0.32, each a little louder. The last ends at 2.32, within the mix.
  const bells = ['E5', 'A5', 'E6'].map((note, i) => ({ sound: bell(note, 2, 0.11), at: 0.16 * i, gain: 0.6 + 0.1 * i }))
  return inRoom(mix(2.6, bells), { tail: 1, wet: 0.7, brightness: 4500 })
}

const RING_MELODY: [at: number, note: string, octaveBelow: string][] = [
  [0, 'E5', 'E4'],
  [0.3, 'G5', 'G4'],
  [0.6, 'B5', 'B4'],
  [1.05, 'A5', 'A4'],
  [1.5, 'G5', 'G4'],
  [1.95, 'E5', 'E4'],
  [2.4, 'D5', 'D4'],
  [2.7, 'G5', 'G4'],
  [3, 'B5', 'B4'],
  [3.45, 'D6', 'D5'],
]

export function ringtone(): Signal {
  const bells = RING_MELODY.flatMap(([at, note, octaveBelow]) => [
    { sound: bell(note, 2.2), at, gain: 0.6 },
    { sound: bell(octaveBelow, 1.8), at, gain: 0.25 },
  ])
  // The last bell starts at 3.45 and rings until 5.65, past the 4.8 given to loop, so the mix has
  // to be longer than the loop.
  return loop(inRoom(mix(6.5, bells), SHIMMER), 4.8)
}

const BEEP = { hertz: 987, seconds: 0.13, every: 0.9 }

function monitor(beeps: number, seconds: number): Signal {
  const beep = wave(BEEP.seconds, (time) => {
    const cycles = BEEP.hertz * time
    return (sine(cycles) + 0.22 * sine(2 * cycles) + 0.08 * sine(3 * cycles)) * ramp(time, 0.004)
  })
  const mains = wave(seconds, (time) => (0.6 * sine(50 * time) + 0.5 * sine(100 * time)) * ramp(time, 0.05))
  // The last beep starts at 0.01 + 4 * 0.9 = 3.61 for five beeps and at 1.81 for three; `seconds`
  // has to leave room for it.
  return mix(seconds, [
    ...Array.from({ length: beeps }, (_, i) => ({ sound: beep, at: 0.01 + i * BEEP.every, gain: 0.45 })),
    { sound: fadeOut(mains, 0.3), gain: 0.03 },
    { sound: fadeOut(bandPass(noise(seconds), 420, 0.8), 0.3), gain: 0.025 },
  ])
}

export const monitorAtTheBed = () => inRoom(monitor(5, 4.5), { tail: 0.5, wet: 0.3, brightness: 2600 })
/**
 * The filter at 1200 Hz lets the 987 Hz tone through and dulls its overtones at 1974 and 2961, as
 * distance would.
 */
export const monitorFarAway = () => inRoom(lowPass(monitor(3, 2.8), 1200), { tail: 0.9, wet: 1.2, brightness: 1600 })
