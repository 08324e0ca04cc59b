// What is heard in the dormitory: doors, steps, the lift, a meal being made.
import { seededRandom } from '../kit/random.ts'
import { bell, GLASS, latch, type Mode, STEEL_BOLT, struck, WOODEN_PANEL } from './instruments.ts'
import {
  bandPass,
  type Curve,
  fadeOut,
  glide,
  highPass,
  inRoom,
  lowPass,
  mix,
  noise,
  type Part,
  type Room,
  ramp,
  resonate,
  SAMPLE_RATE,
  type Signal,
  shape,
  sine,
  strike,
  swell,
  wave,
} from './signal.ts'

/**
 * Each exported sound is put together in the same way: parts are made from noise, struck bodies
 * and latches, laid out in time by mix, and placed in one of three rooms by inRoom. A length such
 * as `swing`, `travel` or `ride` sets both how long the moving part lasts and when the stop or
 * chime comes, so changing it moves everything together. Random numbers are seeded, which makes a
 * sound come out the same at every build.
 */
const AT_THE_DESK: Room = { tail: 0.18, wet: 0.3, brightness: 5000 }
const SMALL_ROOM: Room = { tail: 0.45, wet: 0.45, brightness: 2200 }
const CORRIDOR: Room = { tail: 1, wet: 0.8, brightness: 2400 }

export function knock(): Signal {
  // The gaps, 0.215 and 0.195 seconds, differ a little, and so do the seeds, so the three blows do
  // not sound copied.
  const blows = [
    { at: 0.02, gain: 0.85 },
    { at: 0.235, gain: 1 },
    { at: 0.43, gain: 0.92 },
  ].map((blow, i) => ({ ...blow, sound: struck(WOODEN_PANEL, { click: 1.2, clickHertz: 1600, seed: i + 1 }) }))
  // The later `wet` replaces the corridor's 0.8; the tail and brightness stay.
  return inRoom(mix(1.6, blows), { ...CORRIDOR, wet: 0.35 })
}

export function doorCloses(): Signal {
  // The moment of impact. The air swells up to it, the bolt touches 0.025 seconds before, and a
  // last rattle follows 0.062 after.
  const swing = 0.4
  const air = shape(
    lowPass(noise(swing), (time) => 200 + 1500 * time),
    (time) => (time / swing) ** 2,
  )
  const thud = struck([[58, 0.13, 0.7], [84, 0.11, 0.5], [510, 0.05, 0.6], ...WOODEN_PANEL], {
    click: 1.5,
    clickHertz: 900,
  })
  const parts = [
    { sound: air, gain: 0.4 },
    { sound: latch(STEEL_BOLT), at: swing - 0.025, gain: 0.8 },
    { sound: thud, at: swing },
    { sound: latch([860, ...STEEL_BOLT], 0.009), at: swing + 0.062, gain: 1.2 },
  ]
  return inRoom(mix(2, parts), CORRIDOR)
}

/** A dry hinge sticks and slips: uneven pulses, each ringing in the door. */
function creak(seconds: number): Signal {
  const random = seededRandom(9)
  let tension = 0
  const slips = wave(seconds, (time) => {
    // Tension grows by a rate per second divided into samples, and a pulse falls whenever it
    // reaches 1: about 66 a second where the swell is 0, and 120 where it is 1. The sum is carried
    // from sample to sample, so it relies on wave asking for them in order.
    tension += (66 + 54 * swell(time, seconds) + 8 * sine(3.7 * time)) / SAMPLE_RATE
    if (tension < 1) return 0
    // Starting again anywhere from -0.06 to 0.06 makes the gaps uneven; an exact 0 would sound
    // like a steady buzz.
    tension = 0.12 * (random() - 0.5)
    return swell(time, seconds) ** 1.4
  })
  return resonate(slips, [
    [480, 12, 4],
    [910, 16, 5],
    [1490, 18, 3.5],
    [2350, 18, 1.7],
  ])
}

export function doorOpens(): Signal {
  const swing = 1.75
  // The handle comes first, then the bolt with a low knock 0.005 later, and the hinge once the
  // door is free. Creak and air start together at 0.35 and end at 2.1, inside the 2.5 seconds of
  // the mix.
  const parts = [
    { sound: latch(STEEL_BOLT), at: 0.02, gain: 0.5 },
    { sound: latch([620, 980, ...STEEL_BOLT], 0.012), at: 0.15, gain: 0.8 },
    {
      sound: struck(
        [
          [150, 0.04, 0.7],
          [290, 0.025, 0.5],
        ],
        { clickHertz: 900 },
      ),
      at: 0.155,
      gain: 0.5,
    },
    { sound: creak(swing), at: 0.35, gain: 3 },
    { sound: shape(lowPass(noise(swing), 420), (time) => swell(time, swing)), at: 0.35, gain: 0.18 },
  ]
  return inRoom(mix(2.5, parts), SMALL_ROOM)
}

/**
 * The longest decay, 0.05, rings out in 7 * 0.05 = 0.35 seconds, the length given to each footfall
 * below. A longer one would be cut off.
 */
const HEEL: Mode[] = [
  [74, 0.05, 0.6],
  [128, 0.035, 0.5],
  [310, 0.018, 0.5],
  [560, 0.014, 0.5],
]

export function runningSteps(): Signal {
  const stepsPerSecond = 3.4
  const nearestStep = 8
  const random = seededRandom(4)
  const steps = Array.from({ length: 13 }, (_, step) => {
    const leftFoot = step % 2 === 0
    // The runner passes at step 8, where this is 1. Step 0 gives 1 / hypot(1, 3.36), about 0.29,
    // and step 12 about 0.51. It sets both loudness and brightness: the cutoff goes from about
    // 2600 Hz at the first step to 6200 at the nearest.
    const nearness = 1 / Math.hypot(1, 0.42 * (step - nearestStep))
    const scuff = shape(bandPass(noise(0.14, step), leftFoot ? 1500 : 1900, 0.9), (time) => strike(time, 0.01, 0.022))
    const footfall = mix(0.35, [
      { sound: struck(HEEL, { click: 0.8, clickHertz: 700, seed: step }) },
      { sound: scuff, at: 0.012, gain: 2.6 },
    ])
    return {
      sound: lowPass(footfall, 1200 + 5000 * nearness),
      at: step / stepsPerSecond + 0.02 * random(),
      gain: nearness * (leftFoot ? 0.88 : 1),
    }
  })
  return inRoom(mix(4.5, steps), CORRIDOR)
}

/** A bubble rings higher as it nears the surface. */
function bubble(hertz: number, decay: number): Signal {
  // The pitch rises by 5 percent for every decay time, so by 25 percent over the five that are
  // made.
  const tone = glide(5 * decay, (time) => hertz * (1 + (0.05 * time) / decay), sine)
  return shape(tone, (time) => strike(time, 0.001, decay))
}

export function pouring(): Signal {
  const seconds = 3.4
  const random = seededRandom(6)
  const flow: Curve = (time) => ramp(time, 0.12) * ramp(seconds - time, 0.35)
  const parts: Part[] = [
    {
      sound: shape(
        bandPass(noise(seconds), (time) => 700 + 420 * time, 1.6),
        flow,
      ),
      gain: 0.5,
    },
    { sound: shape(highPass(noise(seconds, 2), 3800), flow), gain: 0.018 },
  ]
  // Bubbles start 2 to 15 milliseconds apart. The last begins more than 0.2 seconds before the
  // end, and none lasts longer than 5 * 0.03 = 0.15, so all of them finish within the pour.
  for (let at = 0.05; at < seconds - 0.2; at += 0.002 + 0.013 * random()) {
    // Pitches climb as the glass fills: after 3 seconds the range of 400 to 1100 Hz has become
    // about 900 to 2490.
    const hertz = (400 + 700 * random()) * (1 + 0.42 * at)
    parts.push({ sound: bubble(hertz, 0.008 + 0.022 * random()), at, gain: (0.05 + 0.25 * random()) * flow(at) })
  }
  return inRoom(mix(3.6, parts), AT_THE_DESK)
}

export function tearing(): Signal {
  const seconds = 1.15
  const random = seededRandom(8)
  // A short first tug of 0.2 seconds, a brief hold, and then the long rip from 0.28 to the end.
  const pull: Curve = (time) => 0.6 * swell(time, 0.2) + ramp(time - 0.28, 0.08) * ramp(seconds - time, 0.12)
  // The chance of a click in one sample goes with the square of the pull: 0.06 at full pull, but
  // about 0.022 at 0.6. Both filters below take the same clicks, so they are heard as one tear.
  const clicks = wave(seconds, (time) => (random() < 0.06 * pull(time) ** 2 ? 2 * random() - 1 : 0))
  const parts = [
    { sound: bandPass(clicks, (time) => 2600 + 2100 * time, 0.8), gain: 2.4 },
    {
      sound: resonate(clicks, [
        [750, 1.5, 0.7],
        [5000, 2, 1.6],
      ]),
    },
    { sound: shape(bandPass(noise(seconds), 4200), pull), gain: 0.12 },
  ]
  return inRoom(mix(1.3, parts), AT_THE_DESK)
}

export function glassDoorSlides(): Signal {
  const travel = 0.8
  // The curve is 0.04 longer than the travel, so the door is still moving when it meets the stop.
  const speed: Curve = (time) => swell(time, travel + 0.04) ** 0.7
  // The last tick falls at 0.05 + 11 * 0.062 = 0.732, before the stop at 0.8.
  const rollers = Array.from({ length: 12 }, (_, tick) => {
    const at = 0.05 + 0.062 * tick
    return {
      sound: struck(
        [
          [310, 0.012, 0.5],
          [820, 0.008, 0.3],
        ],
        { seed: tick },
      ),
      at,
      gain: 0.22 * speed(at),
    }
  })
  // The tones of a small glass made into a heavy sheet: 2093 Hz becomes about 1256, with half the
  // decay and a fifth of the gain.
  const pane = GLASS.map(([hertz, decay, gain]): Mode => [0.6 * hertz, 0.5 * decay, 0.2 * gain])
  const stop = struck([[120, 0.05, 1], [260, 0.03, 0.6], ...pane], { click: 0.6, clickHertz: 1200 })
  const parts = [
    {
      sound: shape(
        lowPass(noise(travel), (time) => 240 + 460 * speed(time)),
        speed,
      ),
      gain: 1.1,
    },
    { sound: shape(bandPass(noise(travel, 2), 2600, 1.2), speed), gain: 0.08 },
    ...rollers,
    { sound: stop, at: travel, gain: 0.5 },
  ]
  return inRoom(mix(2, parts), { ...CORRIDOR, wet: 0.4 })
}

function liftRide(hum: { from: number; to: number }, chime: [string, string]): Signal {
  const ride = 4.8
  const speed: Curve = (time) => ramp(time, 1.1) * ramp(ride - time, 0.9)
  // A phone's loudspeaker gives nothing of the hum itself, only of its overtones.
  const motor = glide(
    ride,
    (time) => hum.from + (hum.to - hum.from) * ramp(time, ride - 1.5),
    (cycles) => [1, 0.6, 0.4, 0.25, 0.2, 0.1, 0.16].reduce((sum, gain, i) => sum + gain * sine((i + 1) * cycles), 0),
  )
  const jolt = struck(
    [
      [48, 0.12, 1],
      [96, 0.08, 0.6],
      [240, 0.03, 0.4],
    ],
    { click: 0.6, clickHertz: 600 },
  )
  // The root lets the motor come up sooner than the air, which follows the speed itself. The
  // chimes wait until the ride is over, and both end at 6.95, just inside the 7 seconds.
  const parts = [
    { sound: shape(motor, (time) => speed(time) ** 0.5 * (1 + 0.12 * sine(5.3 * time))), gain: 0.22 },
    { sound: shape(lowPass(noise(ride), 380), speed), gain: 0.6 },
    { sound: jolt, at: 0.1, gain: 0.5 },
    { sound: jolt, at: ride - 0.1, gain: 0.55 },
    { sound: bell(chime[0], 1.7), at: ride + 0.2, gain: 0.2 },
    { sound: bell(chime[1], 1.6), at: ride + 0.55, gain: 0.18 },
  ]
  return fadeOut(inRoom(mix(7, parts), SMALL_ROOM), 0.3)
}

export const liftGoesUp = () => liftRide({ from: 46, to: 80 }, ['G5', 'C6'])
/**
 * The pitches are swapped and the chime falls instead of rising, so up and down can be told apart
 * by ear.
 */
export const liftGoesDown = () => liftRide({ from: 80, to: 46 }, ['E5', 'C5'])
