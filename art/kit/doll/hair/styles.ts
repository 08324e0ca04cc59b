// The hairdresser: every style and fringe as a list of locks.
import { type Random, seededRandom } from '../../random.ts'
import { add, along, ease, mul, norm, SIDES, type Side, sum, type V3 } from '../../space.ts'
import type { Fringe, Hair, HairStyle } from '../look.ts'
import { coil, combedTo, hanging, type Lock, overHead, plait, ringlet, tail } from './locks.ts'
import { bearing, hairline, onScalp } from './scalp.ts'

/**
 * The options are all filled in and the seed has become a running generator. Copies such as `{
 * ...cut, curl: 1 }` share that generator, so the order in which locks are made decides which
 * numbers each one gets.
 */
type Cut = Required<Omit<Hair, 'seed'>> & { random: Random }

const CROWN = bearing(180, 76)

const flat = (points: V3[], width: number, tip: number): Lock => ({ points, width, tip, section: 'flat' })
const onBothSides = (half: (side: Side) => Lock[]) => SIDES.flatMap(half)
/**
 * The step is only approximate, because the count is rounded: 66 to 176 by 7.5 gives 14.67, so 15
 * steps of about 7.33.
 */
const spaced = (from: number, to: number, step: number) =>
  along(Math.round(Math.abs(to - from) / step), (share) => from + (to - from) * share)

/** A place on the parting, from 0 at the forehead to 1 at the crown. Under a full fringe all hair starts at the crown. */
function parting({ fringe }: Cut, share: number): V3 {
  if (fringe === 'full' || fringe === 'straight') return CROWN
  // Runs from 39 degrees, the hairline above the nose, to 104, which is 14 beyond the top and so
  // the same point as `CROWN`.
  const [, y, z] = bearing(0, 39 + 65 * share)
  return norm([fringe === 'side' ? 0.34 * (1 - share ** 3) : 0, y, z])
}

/**
 * Hair further round the head starts further back on the parting: 66 gives 21 / 85, about 0.25,
 * and from 130 on it starts at the crown. Below 45 the share would turn negative, so callers stay
 * above that.
 */
const rootFor = (cut: Cut, around: number) => parting(cut, Math.min(1, (Math.abs(around) - 45) / 85))

/** Hair that hangs free, all round the head behind the bearing `from`. */
function loose(cut: Cut, length: number, { from = 66, tip = 0.06, lift = 1.05 } = {}): Lock[] {
  const { random, curl } = cut
  // A flick of 0 counts as not chosen, and short hair then turns in. The test uses the style's own
  // length, before `cut.length` scales it.
  const flick = cut.flick || (length < 0.2 ? -0.4 : 0)
  return onBothSides((side) =>
    spaced(from, 176, 7.5).map((around, index) => {
      const top = overHead(
        rootFor(cut, around),
        bearing(side * around, 0),
        lift + 0.03 * (index % 2) + 0.015 * random(),
      )
      const fall = { length: length * cut.length * (0.92 + 0.12 * random()), curl, flick, phase: random() * 1.6 }
      return flat(hanging(top, fall), 0.017 + 0.004 * random(), tip)
    }),
  )
}

/** Hair that ends on the head, `overhang` degrees below the hairline. */
function cropped(cut: Cut, overhang: number, lift: number): Lock[] {
  return onBothSides((side) =>
    spaced(66, 176, 8).map((around, index) => {
      // The lock stops on the scalp, so length and curl have no effect here. At 90 degrees the
      // hairline is at -4, and an overhang of 16 puts the end at -20 before the random part.
      const end = bearing(side * around, hairline(around) - overhang - 6 * cut.random())
      return flat(overHead(rootFor(cut, around), end, lift + 0.025 * (index % 2)), 0.019, 0.05)
    }),
  )
}

/** Short locks on top of the others, whose ends stand off. */
function tufts({ random }: Cut): Lock[] {
  // The top ring goes round the whole head, the lower two only from 70 to 290, which leaves the
  // face free.
  return [38, 14, -12].flatMap((up) =>
    spaced(up > 30 ? 10 : 70, up > 30 ? 350 : 290, 21).map((around) => {
      const way = overHead(bearing(around - 14, up + 46), bearing(around + 14 * random(), up + 10 * random()), 1.13)
      const standOff = 0.1 + 0.1 * random()
      // The fourth power keeps a tuft down until near its end: halfway along it has a sixteenth of
      // its stand-off.
      const points = way.map((point, step) => mul(point, 1 + standOff * (step / way.length) ** 4))
      return flat(points, 0.021, 0.06)
    }),
  )
}

function tightCurls({ random }: Cut): Lock[] {
  // Higher rings are smaller and get fewer curls: the step is 17 degrees at height 0 and about 31
  // at 60. Dividing by 60 roughly turns degrees into radians and keeps the cosine above 0 up to
  // 82. The filter follows the hairline, but over the forehead, where that lies at 39, it lets
  // curls start just above 20.
  return spaced(-28, 82, 16).flatMap((up) =>
    spaced(-172, 172, 17 / Math.cos(up / 60))
      .filter((around) => up > Math.min(20, hairline(around)))
      .flatMap((around) => coil(bearing(around + 8 * random(), up + 8 * random()), 0.021 + 0.005 * random(), 3)),
  )
}

/** The locks before the ears that frame the face. */
const cheekLocks = (cut: Cut, length: number, width = 0.011, tip = 0.06) =>
  onBothSides((side) => {
    const top = overHead(rootFor(cut, 64), bearing(side * 64, 0), 1.07)
    return [flat(hanging(top, { length, curl: cut.curl * 0.3, flick: -0.2, phase: 0 }), width, tip)]
  })

/** Where a style gathers the hair. */
export const KNOTS = {
  pony: [bearing(140, 56)],
  lowPony: [bearing(112, -30)],
  twin: SIDES.map((side) => bearing(side * 98, 36)),
  bun: [bearing(180, 52)],
  lowBun: [bearing(118, -30)],
  twoBuns: SIDES.map((side) => bearing(side * 98, 48)),
  pinnedCurls: [bearing(96, 26)],
} satisfies Partial<Record<HairStyle, V3[]>>

/**
 * Of two knots, each takes the hair on its own side, told by the sign of x. A single knot skips
 * that test, since one at the back has an x of about 0.
 */
const gathered = (cut: Cut, knots: V3[]) => [
  ...knots.flatMap((knot) => combedTo(knot, ([x]) => knots.length === 1 || x * knot[0] > 0)),
  ...(cut.fringe === 'none' ? [] : cheekLocks(cut, 0.1)),
]

/** Springs from the knot, swings out by `reach` and falls. */
function swinging({ curl, flick, length }: Cut, knot: V3, reach: number): Lock[] {
  const root = onScalp(knot, 0.98)
  const out = norm([knot[0], knot[1] * 0.6, 0])
  const falling = along(5, (share): V3 => {
    // The cosine swaps between 1 and -1 at each fifth of the fall, in step with the 5 given to
    // `along`. Change one without the other and the waves are sampled off their crests.
    const sway = curl * 0.017 * Math.cos(share * 5 * Math.PI) + flick * 0.045 * ease(0.7, 1, share)
    const drop = 0.3 * length * (share - flick * 0.2 * ease(0.8, 1, share))
    return sum(root, mul(out, reach * (1 - 0.2 * share ** 2) + sway), [0, 0, -0.025 - drop])
  })
  // The first step leaves the scalp along the knot. `strands` crosses that step with the line from
  // root to end, so the two must not be parallel.
  const rise = add(root, mul(knot, 0.035))
  return tail([root, rise, sum(rise, mul(out, reach * 0.5), [0, 0, -0.004]), ...falling], 0.023)
}

/** From behind the ear, over the shoulder and down the chest. */
const overShoulder = (side: Side): V3[] => [
  [side * 0.085, 0.05, -0.02],
  [side * 0.118, 0.015, -0.075],
  [side * 0.118, -0.045, -0.14],
  [side * 0.1, -0.088, -0.21],
  [side * 0.09, -0.098, -0.29],
  [side * 0.085, -0.098, -0.36],
]

const drawnBack = (cut: Cut) => [...cropped(cut, 2, 1.02), ...cheekLocks(cut, 0.085, 0.009)]

const hangingRinglets = (side: Side) =>
  [68, 96, 128, 160].map((around) => ringlet(onScalp(bearing(side * around, -8), 1.13), 0.25, 0.02))

const STYLES: Record<HairStyle, (cut: Cut) => Lock[]> = {
  long: (cut) => loose(cut, 0.37),
  hime: (cut) => [...loose(cut, 0.39, { from: 80, tip: 0.015 }), ...cheekLocks(cut, 0.11, 0.023, 0.008)],
  // Replaces the caller's curl, which therefore has no effect on this style.
  curly: (cut) => loose({ ...cut, curl: 1 }, 0.35),
  layered: (cut) => [
    ...loose({ ...cut, curl: 1.3 }, 0.35),
    ...loose({ ...cut, curl: 1.2, flick: 0.7 }, 0.13, { lift: 1.11 }),
  ],
  ringlets: (cut) => [...cropped(cut, 14, 1.06), ...onBothSides(hangingRinglets)],
  shoulder: (cut) => loose(cut, 0.195),
  tucked: (cut) => [...cropped(cut, 0, 1.03), ...loose({ ...cut, flick: 0.3 }, 0.2, { from: 106 })],
  bob: (cut) => loose(cut, 0.135, { tip: 0.03, lift: 1.07 }),
  short: (cut) => [...cropped(cut, 16, 1.05), ...cheekLocks(cut, 0.06)],
  crop: (cut) => cropped(cut, 0, 1.01),
  fluffy: (cut) => [...cropped(cut, 18, 1.07), ...tufts(cut)],
  shortCurls: (cut) => [...cropped(cut, 10, 1.03), ...tightCurls(cut)],
  pony: (cut) => [...gathered(cut, KNOTS.pony), ...swinging(cut, KNOTS.pony[0], 0.125)],
  lowPony: (cut) => [...drawnBack(cut), ...tail(overShoulder(1), 0.024)],
  twin: (cut) => [...gathered(cut, KNOTS.twin), ...KNOTS.twin.flatMap((knot) => swinging(cut, knot, 0.062))],
  bun: (cut) => [...gathered(cut, KNOTS.bun), ...coil(KNOTS.bun[0], 0.052)],
  lowBun: (cut) => [...cropped(cut, 2, 1.02), ...coil(KNOTS.lowBun[0], 0.05)],
  twoBuns: (cut) => [...gathered(cut, KNOTS.twoBuns), ...KNOTS.twoBuns.flatMap((knot) => coil(knot, 0.042))],
  pinnedCurls: (cut) => [
    ...gathered(cut, KNOTS.pinnedCurls),
    ...coil(KNOTS.pinnedCurls[0], 0.046),
    ringlet([0.158, 0.01, 0.06], 0.17, 0.016),
    ringlet([0.135, 0.04, 0.04], 0.19, 0.016),
  ],
  braid: (cut) => [...drawnBack(cut), ...plait(overShoulder(1), 0.024)],
  twoBraids: (cut) => [...drawnBack(cut), ...onBothSides((side) => plait(overShoulder(side), 0.019))],
}

/** Locks that fall from the crown to the brows, with ends that differ by up to `ragged` degrees. */
const overForehead = ({ random }: Cut, ragged: number, tip: number) =>
  spaced(-60, 60, 8).map((around, index) => {
    // Almost level over the brows, then down at the temples: before the ragged part it is 3 in the
    // middle, about 2 at 30 degrees and -11 at 60.
    const end = 3 - (around / 60) ** 4 * 14 + ragged * (random() - 0.5)
    const lift = 1.06 + 0.018 * (index % 2)
    const top = overHead(CROWN, bearing(around, 50), lift)
    // Goes on from the height and lift at which `top` ends, straight down its own bearing, and
    // sinks by 0.03 towards the forehead. `slice(1)` drops the point that both halves share.
    const front = along(16, (share) => onScalp(bearing(around, 50 + (end - 50) * share), lift - 0.03 * share ** 2))
    return flat([...top, ...front.slice(1)], 0.0145, tip)
  })

/** Locks swept from the parting to one temple. The first ends at the bearing `around`, `up`; the last at the ear. */
const swept = (cut: Cut, around: number, up: number, count: number) =>
  along(count, (share) => {
    // The sign of `around` picks the temple: from -32 and 8 the ends move to -72 and -16.
    const end = bearing(around + (Math.sign(around) * 72 - around) * share, up - (up + 16) * share ** 0.7)
    return flat(overHead(parting(cut, share * 0.42), end, 1.04 + 0.05 * share), 0.018, 0.06)
  })

const FRINGES: Record<Fringe, (cut: Cut) => Lock[]> = {
  full: (cut) => overForehead(cut, 4, 0.055),
  straight: (cut) => overForehead(cut, 0, 0.008),
  side: (cut) => [...swept(cut, -32, 8, 5), ...swept(cut, 58, -2, 3)],
  parted: (cut) => onBothSides((side) => swept(cut, side * 52, 0, 4)),
  none: () => [],
}

export function locksOf({ seed = 3, ...hair }: Hair): Lock[] {
  // Style and fringe draw from one generator, style first, so an extra draw in a style also
  // changes a ragged fringe.
  const cut: Cut = { fringe: 'full', length: 1, curl: 0, flick: 0, ...hair, random: seededRandom(seed) }
  return [...STYLES[cut.style](cut), ...FRINGES[cut.fringe](cut)]
}
