// The epilogue's three tunes: four chords on an electric piano, a low bass, and a melody of bells.
import { bass, bell, electricPiano, struck } from './instruments.ts'
import {
  bandPass,
  fadeOut,
  highPass,
  inRoom,
  lowPass,
  mix,
  noise,
  type Part,
  ramp,
  type Signal,
  shape,
  sine,
  strike,
} from './signal.ts'

/**
 * A tune is written down as text and turned into sound by play. It divides the length into equal
 * bars, and for each line of melody adds a chord, its echo and the bells, with the chords starting
 * over when they run out. The last chord fills one more bar, and any backing is mixed in before
 * the whole is filtered, given a room and faded. Times inside a bar are counted in beats, so a new
 * length changes the tempo and not the pattern.
 */
interface Tune {
  seconds: number
  /** One chord a bar, round and round; the first note is the bass's. */
  chords: string[]
  /** One bar a line, in quavers; a dot is a rest. */
  melody: string[]
  /** The bar after the melody, left to die away. */
  lastChord: string
  /** How late every second quaver comes, in beats. */
  swing: number
  /** Whatever else plays along. */
  backing?: (beat: number) => Part[]
}

const BEATS_IN_BAR = 4
/**
 * Seconds between one piano note of a chord and the next. The fourth comes 0.084 late, while the
 * bass is on time.
 */
const STRUM = 0.028

function playChord(chord: string, at: number, seconds: number): Part[] {
  const [root, ...notes] = chord.split(' ')
  return [
    { sound: bass(root, seconds), at, gain: 0.2 },
    ...notes.map((note, i) => ({ sound: electricPiano(note, seconds, 0.5), at: at + i * STRUM, gain: 0.2 })),
  ]
}

/** The chord's upper notes once more, lightly, off the beat. */
function echoChord(chord: string, at: number, seconds: number): Part[] {
  // Drops the bass and the lowest piano note: "C2 E3 G3 B3 D4" leaves G3, B3 and D4.
  return chord
    .split(' ')
    .slice(2)
    .map((note) => ({ sound: electricPiano(note, seconds, 0.35), at, gain: 0.14 }))
}

function playMelody(bar: string, at: number, beat: number, swing: number): Part[] {
  // The index counts dots too, so a rest keeps its place in the bar. Notes are split at single
  // spaces, and a doubled space would give an empty note, which pitchOf refuses.
  return bar.split(' ').flatMap((note, quaver) => {
    if (note === '.') return []
    const offBeat = quaver % 2
    // The fourth quaver with a swing of 0.13 comes 1.5 + 0.13 = 1.63 beats into the bar, and
    // sounds softer than those on the beat.
    return { sound: bell(note, 2.6, 0.05), at: at + (quaver / 2 + offBeat * swing) * beat, gain: offBeat ? 0.16 : 0.2 }
  })
}

/** Both ends are quiet: compressed sound never repeats without a gap, and there none is heard. */
function play({ seconds, chords, melody, lastChord, swing, backing }: Tune): Signal {
  // One bar is added for the last chord. Fifteen lines in 50 seconds make sixteen bars of 3.125
  // seconds, with a beat of about 0.78; adding a line without adding seconds speeds up the tune.
  const barLength = seconds / (melody.length + 1)
  const beat = barLength / BEATS_IN_BAR
  const bars = melody.flatMap((bar, i) => {
    const chord = chords[i % chords.length]
    const at = i * barLength
    return [
      ...playChord(chord, at, 3.5 * beat),
      ...echoChord(chord, at + (2.5 + swing) * beat, beat),
      ...playMelody(bar, at, beat, swing),
    ]
  })
  // Starts where the sixteenth bar does, at 46.875 in a tune of 50 seconds.
  const ending = playChord(lastChord, seconds - barLength, barLength)
  const band = lowPass(mix(seconds, [...bars, ...ending, ...(backing?.(beat) ?? [])]), 5200)
  const hall = inRoom(band, { tail: 1.6, wet: 0.5, brightness: 3200 })
  // The fades come after the room, so its echo dies away too. The closing one takes half a bar.
  return fadeOut(
    shape(hall, (time) => ramp(time, 0.6) ** 2),
    barLength / 2,
  )
}

export function morningsGoBy(): Signal {
  return play({
    seconds: 50,
    swing: 0.05,
    chords: ['C2 E3 G3 B3 D4', 'A1 E3 G3 C4 E4', 'F2 F3 A3 C4 E4', 'G2 F3 G3 B3 D4'],
    melody: [
      '. . . . . . G4 C5',
      'E5 . . D5 C5 . . .',
      'A4 . C5 . E5 . G5 .',
      'D5 . . . . . G4 C5',
      'E5 . G5 . E5 D5 C5 .',
      'E5 . . . A4 . C5 D5',
      'E5 . . C5 A4 . C5 .',
      'D5 . . . . . E5 F5',
      'G5 . . E5 G5 . B5 .',
      'A5 . . G5 E5 . . .',
      'A5 . G5 . E5 . C5 .',
      'D5 . E5 . D5 . G4 C5',
      'E5 . G5 . E5 D5 C5 .',
      'E5 . . . A4 . C5 .',
      'C5 . . . A4 . B4 .',
    ],
    lastChord: 'C2 E3 G3 C4 E4 G4 C5',
  })
}

/** Brushes and a soft drum, from the third bar to the fourteenth. */
function brushes(beat: number, swing: number): Part[] {
  const drum = struck(
    [
      [52, 0.09, 1.2],
      [80, 0.04, 0.6],
    ],
    { click: 0.15, clickHertz: 400 },
  )
  const brush = shape(bandPass(noise(0.2), 1900), (time) => strike(time, 0.002, 0.03))
  const tick = shape(highPass(noise(0.08), 6000), (time) => strike(time, 0.001, 0.012))
  // Counts run from 8 to 55, which leaves two bars free at either end of a sixteen-bar tune. Drums
  // fall on even beats and brushes on odd ones, with a tick after each.
  return Array.from({ length: 12 * BEATS_IN_BAR }, (_, i) => i + 2 * BEATS_IN_BAR).flatMap((count) => [
    { sound: count % 2 ? brush : drum, at: count * beat, gain: 0.15 },
    { sound: tick, at: (count + 0.5 + swing) * beat, gain: 0.07 },
  ])
}

export function goingShopping(): Signal {
  // Used twice, for the melody and for the ticks; with two different values they would no longer
  // meet off the beat.
  const swing = 0.13
  return play({
    seconds: 40,
    swing,
    chords: ['D2 F#3 A3 C#4 E4', 'B1 F#3 A3 B3 D4', 'E2 G3 B3 D4 F#4', 'A1 G3 A3 C#4 E4'],
    melody: [
      '. . . . A4 B4 D5 E5',
      'F#5 . D5 . B4 . . .',
      'G5 . F#5 E5 . B4 D5 .',
      'E5 . . . A4 B4 D5 E5',
      'F#5 A5 . F#5 A5 . F#5 E5',
      'D5 . B4 . . D5 E5 F#5',
      'G5 . B5 . G5 F#5 E5 D5',
      'E5 . A5 . . . . .',
      'A5 . A5 B5 A5 . F#5 .',
      'B5 . A5 F#5 . . D5 .',
      'E5 F#5 G5 . B4 . D5 .',
      'C#5 . E5 . A4 B4 D5 E5',
      'F#5 A5 . F#5 A5 . F#5 E5',
      'D5 . B4 . . D5 E5 F#5',
      'E5 . . . B4 . . .',
    ],
    lastChord: 'A1 G3 A3 C#4 E4 A4',
    backing: (beat) => brushes(beat, swing),
  })
}

function waterFarBelow(seconds: number): Part {
  // Two slow waves, of about 9 and 3.3 seconds, move the cutoff between 170 and 670 Hz. As their
  // periods do not match, the wash is not heard to repeat.
  const wash = lowPass(noise(seconds), (time) => 420 + 160 * sine(0.11 * time) + 90 * sine(0.3 * time))
  return { sound: shape(highPass(wash, 140), (time) => 0.6 + 0.4 * sine(0.07 * time)), gain: 0.14 }
}

export function byTheRiver(): Signal {
  // Shared with the backing so that the water lasts as long as the tune.
  const seconds = 58
  return play({
    seconds,
    swing: 0.03,
    chords: ['F2 F3 A3 C4 E4', 'C2 E3 G3 B3 E4', 'D2 F3 A3 C4 E4', 'A1 E3 G3 C4 E4'],
    melody: [
      '. . . . . . C5 D5',
      'E5 . . . G5 . . .',
      'F5 . E5 . D5 . . C5',
      'E5 . . . . . C5 D5',
      'E5 . . . A5 . . .',
      'G5 . . . E5 . D5 .',
      'C5 . . D5 E5 . D5 .',
      'A4 . . . . . E5 G5',
      'A5 . . . C6 . . .',
      'B5 . . . G5 . E5 .',
      'A5 . . G5 F5 . E5 .',
      'E5 . . . . . C5 D5',
      'E5 . . . A5 . . .',
      'G5 . . . E5 . . .',
      'D5 . . . C5 . . .',
    ],
    lastChord: 'C2 E3 G3 B3 E4 G4',
    backing: () => [waterFarBelow(seconds)],
  })
}
