// Furniture and things, each built in its own coordinates at the origin; put them with stage.at(place(...), () => part(stage))
import { createClay } from './clay.ts'
import { cloth, glow, type Material, metal, paint, wood } from './materials.ts'
import { seededRandom } from './random.ts'
import { place, type V3 } from './space.ts'
import type { Stage } from './stage.ts'

/**
 * Hangs in the x-z plane with its hem at z = 0 and its top at `h`, centred on x. The folds are
 * deeper at the hem, 1.25 times `amp`, than at the top, 0.75 times. Columns grow with `folds`, 22
 * to each, so that many folds stay as smooth as few.
 */
export function curtain(s: Stage, w: number, h: number, m: Material, folds = 6, amp = 0.045, seed = 1) {
  const r = seededRandom(seed),
    ph = r() * 9
  s.sheet(
    (u, v) => [
      (u * w) / 2 + 0.012 * Math.sin(v * 2 + ph),
      amp * (1 - 0.25 * v) * Math.sin((u + 1) * folds * Math.PI + 0.5 * Math.sin(u * 5 + ph)) +
        0.012 * Math.sin(u * 13 + v * 2.4),
      ((v + 1) / 2) * h,
    ],
    m,
    folds * 22,
    10,
  )
}
/**
 * Fills a row from x = 0 towards +x, standing on z = 0. The width is checked only before a book is
 * placed, so the last one can reach up to 0.044 past `length`.
 */
export function books(
  s: Stage,
  length: number,
  seed = 1,
  colors = ['#7d8fa6', '#c9826f', '#e6d9c2', '#54657e', '#a3b494', '#d9ae62', '#8f6a86', '#f0e9dd'],
) {
  const r = seededRandom(seed)
  let x = 0
  while (x < length) {
    // Size is drawn before the choice between book and gap, so a gap uses up these numbers too.
    // Adding, dropping or reordering a draw changes every row that comes after it for the same
    // seed.
    const t = 0.014 + r() * 0.03,
      h = 0.16 + r() * 0.08,
      d = 0.11 + r() * 0.04
    // About one time in ten, a gap of 0.04 to 0.12 takes the place of a book.
    if (r() < 0.1) {
      x += 0.04 + r() * 0.08
      continue
    }
    // A book fills 94% of its slot, which leaves a thin dark line between neighbours.
    s.box([x + t / 2, 0, 0], [t * 0.94, d, h], paint(colors[Math.floor(r() * colors.length)]), 0.002)
    x += t
  }
}
/**
 * `color` tints only the light that is cast; the shade and the bulb keep their own colours.
 */
export function lamp(s: Stage, on = true, power = 9, color = '#ffb566') {
  const m = paint('#f3ede0')
  s.lathe(
    [0, 0, 0],
    [
      [0, 0.018],
      [0.07, 0.018],
      [0.078, 0.008],
      [0.078, 0],
    ],
    m,
  )
  s.tube(
    [
      [0, 0, 0.01],
      [0, 0.01, 0.2],
      [0, -0.01, 0.34],
      [0, -0.08, 0.41],
      [0, -0.16, 0.41],
    ],
    [0.007, 0.007, 0.007, 0.007, 0.007],
    m,
  )
  // The profile goes down the outside and back up the inside, which gives the shade a thickness
  // and leaves it open below.
  s.lathe(
    [0, -0.17, 0.3],
    [
      [0.02, 0.12],
      [0.035, 0.115],
      [0.095, 0],
      [0.09, 0],
      [0.03, 0.11],
    ],
    on ? { color: '#ffd9a0', emit: 0.5, emitColor: '#ffb566', rough: 0.8 } : m,
  )
  if (on) {
    s.lathe(
      [0, -0.17, 0.315],
      [
        [0, 0.05],
        [0.028, 0.03],
        [0.03, 0],
        [0, -0.02],
      ],
      glow('#ffd9a0', 18),
    )
    // `power` is shared out between two lights: at 9, the spot that shines straight down gets 19.8
    // and the small point under the shade 4.5.
    s.spot([0, -0.17, 0.32], [0, -0.17, 0], color, power * 2.2, { angle: 155, soft: 0.04, blend: 1 })
    s.point([0, -0.17, 0.28], color, power * 0.5, 0.06)
  }
}
export function mug(s: Stage, color = '#5f8f98') {
  // One line from the middle of the base, up the outside, over the rim and down to the inner
  // floor, so the mug is hollow with a wall 0.003 thick.
  s.lathe(
    [0, 0, 0],
    [
      [0, 0.004],
      [0.034, 0],
      [0.038, 0.006],
      [0.038, 0.09],
      [0.035, 0.09],
      [0.034, 0.012],
      [0, 0.01],
    ],
    paint(color),
  )
  // Both ends of the handle lie within the wall, between 0.035 and 0.038, so no gap shows at the
  // joints.
  s.tube(
    [
      [0.036, 0, 0.07],
      [0.062, 0, 0.066],
      [0.064, 0, 0.035],
      [0.037, 0, 0.022],
    ],
    [0.006, 0.006, 0.006, 0.006],
    paint(color),
    12,
  )
}
export function pillow(s: Stage, w: number, d: number, h: number, m: Material) {
  // `h` in the middle and 0 along the edges. `Math.max` keeps a rounding error at the rim from
  // putting a negative number under the root.
  const f = (u: number, v: number) =>
    h * Math.sqrt(Math.max(0, 1 - Math.abs(u) ** 3.2) * Math.max(0, 1 - Math.abs(v) ** 3.2))
  s.sheet((u, v) => [(u * w) / 2, (v * d) / 2, h * 0.6 + f(u, v)], m, 40, 30)
  // `u` is mirrored to turn the faces downwards. Both sheets meet at 0.6 * `h` along the edge, and
  // the underside just touches z = 0 in the middle. With `h` = 0.07 the seam is at 0.042 and the
  // top at 0.112.
  s.sheet((u, v) => [(-u * w) / 2, (v * d) / 2, h * 0.6 - f(u, v) * 0.6], m, 40, 30)
}
export function quilt(s: Stage, w: number, l: number, m: Material, seed = 1) {
  s.sheet(
    (u, v) => {
      // 1 in the middle, falling to 0 only close to the edge. It scales the thickness and the
      // creases alike, so the rim lies flat at z = 0. At u = 0.9, v = 0 it is about 0.52, and the
      // quilt is still some 0.07 thick there before creases.
      const e = Math.max(0, 1 - Math.abs(u) ** 7) * Math.max(0, 1 - Math.abs(v) ** 9)
      return [
        (u * w) / 2,
        (v * l) / 2,
        0.1 * e ** 0.5 +
          e *
            (0.022 * Math.sin(3 * u + 2.4 * v + seed) +
              0.016 * Math.sin(8 * v - 3 * u + seed * 2) +
              0.009 * Math.sin(15 * u + 9 * v + seed * 3)),
      ]
    },
    m,
    70,
    100,
  )
}
/** loft bed over a desk; the wall is at -x, the aisle at +x; 2 m long in y, centred */
export function loftBed(s: Stage, o: { bed: string; seed?: number; drape?: string; open?: number; frame?: string }) {
  // `bz` is the level of the bed: deck, mattress, rails and curtain are all measured from it. Desk
  // and shelf have fixed heights, so lowering it takes away the room above them.
  const L = 2,
    W = 0.92,
    bz = 1.7,
    fr = metal(o.frame ?? '#c3ccd2'),
    timber = wood(),
    seed = o.seed ?? 1
  for (const x of [-W / 2, W / 2])
    for (const y of [-L / 2, L / 2]) s.box([x, y, 0], [0.045, 0.045, bz + 0.38], fr, 0.008)
  s.box([0, 0, bz - 0.08], [W, L, 0.07], fr)
  s.box([0, 0, bz - 0.01], [W - 0.05, L - 0.07, 0.13], cloth('#ece6da'), 0.035)
  for (const k of [0.2, 0.36]) {
    s.box([W / 2, 0, bz + k], [0.026, L, 0.026], fr)
    for (const y of [-L / 2, L / 2]) s.box([0, y, bz + k], [W, 0.026, 0.026], fr)
  }
  // The mattress ends at `bz` + 0.12. The quilt is sunk 0.01 into it so that its flat rim does not
  // hover.
  s.at(place([0, -0.2, bz + 0.11]), () => quilt(s, W * 0.97, L * 0.76, cloth(o.bed), seed))
  s.at(place([0, L / 2 - 0.26, bz + 0.12]), () => pillow(s, W * 0.66, 0.4, 0.07, cloth('#f3ede2')))
  s.box([-0.08, 0, 0.72], [0.7, L * 0.97, 0.032], timber, 0.006)
  s.box([-0.1, -L / 2 + 0.24, 0], [0.6, 0.42, 0.72], wood('#b98c62'))
  for (let k = 0; k < 3; k++) {
    // The cabinet's side is at x = 0.2, so the fronts stand out by 0.011. They are 0.2 high and
    // 0.22 apart, which leaves a slit between drawers.
    s.box([0.205, -L / 2 + 0.24, 0.05 + k * 0.22], [0.012, 0.38, 0.2], wood('#d3a77c'), 0.004)
    s.rod([0.22, -L / 2 + 0.2, 0.16 + k * 0.22], [0.22, -L / 2 + 0.28, 0.16 + k * 0.22], 0.006, fr)
  }
  s.box([-W / 2 + 0.12, 0, 1.14], [0.22, L * 0.95, 0.022], timber)
  // Turned by 90 degrees, the row runs along the shelf from the -y end; 1.162 is the shelf's top,
  // 1.14 + 0.022.
  s.at(place([-W / 2 + 0.12, -L / 2 + 0.1, 1.162], 90), () => books(s, L * 0.62, seed))
  if (o.drape) {
    // The share of the bed's length that the curtain covers, counted from the -y end. At 0.5 it is
    // 1 m wide with its middle at y = -0.5, so it hangs from -1 to 0. A wider curtain also gets
    // more folds.
    const n = o.open ?? 0.5
    s.at(place([W / 2 + 0.03, -L / 2 + (L * n) / 2, bz - 0.12], 90), () =>
      curtain(s, L * n, 1.15, cloth(o.drape!), 7 * n + 2, 0.03, seed),
    )
    s.rod([W / 2 + 0.03, -L / 2, bz + 1.04], [W / 2 + 0.03, L / 2, bz + 1.04], 0.008, fr)
    for (const y of [-L / 2, L / 2]) s.rod([W / 2, y, bz + 0.36], [W / 2 + 0.03, y, bz + 1.06], 0.009, fr)
  }
}
export function ladder(s: Stage, h = 2) {
  const m = metal('#c3ccd2')
  for (const y of [-0.17, 0.17]) s.rod([0, y, 0], [0.0, y, h], 0.016, m)
  // The rungs do not follow `h`: they go from 0.27 to 1.72, so the rails need at least 1.74 to
  // carry them all.
  for (let i = 0; i < 6; i++) s.box([0, 0, 0.27 + i * 0.29], [0.05, 0.34, 0.018], m, 0.004)
}
export function chair(s: Stage, m: Material = wood()) {
  const f = metal()
  for (const x of [-0.18, 0.18]) {
    s.rod([x * 1.05, -0.19, 0], [x, -0.17, 0.45], 0.012, f)
    // The rear legs run on past the seat and carry the back.
    s.tube(
      [
        [x * 1.05, 0.2, 0],
        [x, 0.17, 0.45],
        [x, 0.2, 0.7],
        [x * 0.95, 0.24, 0.88],
      ],
      [0.012, 0.012, 0.012, 0.012],
      f,
    )
  }
  s.box([0, 0, 0.45], [0.42, 0.41, 0.025], m, 0.01)
  // The `u * u` term bows the back: its middle lies 0.03 farther behind than its sides.
  s.sheet((u, v) => [u * 0.2, 0.215 + 0.02 * (v + 1) + 0.03 * (1 - u * u), 0.66 + (v + 1) * 0.1], m, 16, 4)
}
export function phone(s: Stage, image: string | undefined, emit = 3) {
  // lies in the x-y plane, face up, top towards +y
  s.box([0, 0, 0], [0.074, 0.156, 0.008], { color: '#23262e', rough: 0.3, specular: 0.5 }, 0.004)
  // Raised 0.0004 above the top of the case, because two surfaces at the same height would flicker
  // through each other. Without an image the screen stays dark.
  if (image) s.picture([-0.034, -0.075, 0.0084], [0.068, 0, 0], [0, 0.15, 0], image, { emit: emit })
}
export function fairyLights(s: Stage, pts: V3[], n = 16, color = '#ffcf8a', power = 14) {
  for (let k = 1; k < pts.length; k++) {
    // The wire sags by 0.12 in the middle of a span, however long the span is, and passes exactly
    // through the given points. Fewer than two points draw nothing.
    const a = pts[k - 1],
      b = pts[k],
      at = (t: number): V3 => [
        a[0] + (b[0] - a[0]) * t,
        a[1] + (b[1] - a[1]) * t,
        a[2] + (b[2] - a[2]) * t - 0.12 * 4 * t * (1 - t),
      ]
    s.tube(
      Array.from({ length: 13 }, (_, i) => at(i / 12)),
      Array(13).fill(0.0018),
      paint('#4a4f58'),
      6,
    )
    // `n` counts the bulbs of one span, not of the whole string. The half step keeps them off the
    // ends, so two spans never put a bulb on the same point: with 16, the first hangs at 1/32 of
    // the way.
    for (let i = 0; i < n; i++) {
      const p = at((i + 0.5) / n)
      s.lathe(
        [p[0], p[1], p[2] - 0.014],
        [
          [0, 0],
          [0.006, 0.004],
          [0.006, 0.011],
          [0, 0.016],
        ],
        glow(color, power),
        10,
      )
    }
  }
}
export function snackBag(s: Stage, color = '#d98f6b') {
  // Belly and flat edge share one clay, so they merge into a single skin of one material.
  const c = createClay(0.004)
  c.ball([0, 0, 0.1], [0.07, 0.028, 0.085], 0.01)
  c.slab([0, 0, 0.1], [0.068, 0.006, 0.1], 0.004, 0.02)
  s.mesh(c.mesh(), paint(color))
}
/** one slipper, toe towards -y */
export function slipper(s: Stage, color: string) {
  const c = createClay(0.004)
  c.slab([0, 0, 0.009], [0.039, 0.112, 0.009], 0.008)
  c.slab([0, 0.06, 0.009], [0.033, 0.05, 0.009], 0.008, 0.02)
  s.mesh(c.mesh(), cloth('#f0e9dd'))
  // The upper needs its own clay because it has another colour, and so that its cuts leave the
  // sole whole.
  const t = createClay(0.004)
  t.ball([0, -0.05, 0.012], [0.044, 0.062, 0.046], 0.01)
  t.cut.slab([0, 0, -0.02], [0.1, 0.2, 0.025], 0.002, 0.002)
  // Hollows out the room for the foot. Its centre is 0.062 nearer the heel than the upper's, so
  // the slipper opens at the back and the toe stays closed.
  t.cut.ball([0, 0.012, 0.012], [0.032, 0.06, 0.034], 0.004)
  s.mesh(t.mesh(), cloth(color))
}
