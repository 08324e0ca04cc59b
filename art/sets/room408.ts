// Room 408: four loft beds over desks, a balcony door at the far end. All pictures of the room share this set.
import { card } from '../kit/card.ts'
import { cloth, glow, metal, paint } from '../kit/materials.ts'
import * as P from '../kit/parts.ts'
import { seededRandom } from '../kit/random.ts'
import { place, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'

/**
 * In this set 'night' and 'lamp' give the same picture: they share their sky colours and take the
 * same branch for the lights.
 */
export type Hour = 'night' | 'lamp' | 'dusk' | 'day'
/**
 * The room spans x from -W / 2 to W / 2 and y from 0 to D at the balcony, with the floor's surface
 * at z = 0.
 */
export const W = 3.6,
  D = 6.1,
  H = 3.05
/**
 * Side of the room, y along it, bed colour, drape colour. The order matters: a bed's index also
 * picks its seed and how far its drape is open.
 */
const BEDS: [number, number, string, string][] = [
  [-1, 1.3, '#8ea6c8', '#6f86ad'],
  [1, 1.3, '#d3a1a6', '#b9808c'],
  [-1, 4.25, '#b9c4a4', '#8ea083'],
  [1, 4.25, '#cdb7d8', '#9d86b5'],
]
export function room408(s: Stage, hour: Hour, o: { lampOn?: boolean } = {}) {
  const day = hour === 'day',
    wall = paint(day ? '#e9e4d6' : '#d3d6d6')
  s.box(
    [0, D / 2, -0.1],
    [W, D, 0.1],
    {
      color: '#b9a88f',
      vary: 0.12,
      varyScale: 2,
      rough: 0.38,
      specular: 0.4,
      brick: { w: 0.6, h: 0.6, gap: 0.006, mortar: '#85796a' },
    },
    0,
  )
  s.box([0, D / 2, H], [W, D, 0.1], paint('#e6e4dc'), 0)
  for (const k of [-1, 1]) {
    s.box([k * (W / 2 + 0.05), D / 2, 0], [0.1, D, H], wall, 0)
    s.box([k * (W / 2 - 0.006), D / 2, 0], [0.012, D, 0.1], paint('#8f989c'), 0.002)
  }
  s.box([0, -0.05, 0], [W, 0.1, H], wall, 0)
  const ow = 0.95,
    oh = 2.4,
    fr = metal('#8c959e')
  // These pieces fill the wall beside the door opening: each is 1.8 - 0.95 = 0.85 wide and centred
  // at 1.375, so it runs from 0.95 to 1.8.
  for (const k of [-1, 1]) s.box([(k * (W / 2 + ow)) / 2, D + 0.05, 0], [W / 2 - ow, 0.1, H], wall, 0)
  s.box([0, D + 0.05, oh], [2 * ow, 0.1, H - oh], wall, 0)
  for (const x of [-ow, 0, ow]) s.box([x, D + 0.03, 0.01], [0.055, 0.06, oh - 0.02], fr)
  for (const z of [0, 0.95, oh - 0.05]) s.box([0, D + 0.03, z], [2 * ow, 0.045, 0.055], fr)
  for (let i = 0; i < 13; i++) s.box([-1.1 + i * 0.18, D + 1.2, 0], [0.018, 0.018, 1.1], fr, 0)
  s.box([0, D + 1.2, 1.08], [2.5, 0.05, 0.04], fr)
  const r = seededRandom(7) // the building across the yard
  outside(s, hour)
  s.box([0, D + 34, -14], [90, 0.3, 18.6], day ? paint('#c6c4bb') : { color: '#22304c', emit: 0.12, rough: 1 }, 0)
  for (let i = -13; i < 14; i++)
    for (let j = -5; j < 2; j++) {
      // By day no number is drawn. Otherwise a window takes one draw, and a lit one a second for
      // its colour, so an extra draw or a changed loop order alters the windows that follow. The
      // fixed seed keeps the same ones lit from picture to picture.
      const on = !day && r() < 0.3
      s.box(
        [i * 2.1, D + 33.8, j * 2.3 + 0.3],
        [1.1, 0.1, 1.2],
        on
          ? glow(r() < 0.7 ? '#ffc985' : '#cfe0ff', 0.9)
          : day
            ? paint('#8a9da6')
            : { color: '#3a4d72', emit: 0.12, rough: 1 },
        0,
      )
    }
  // The right-hand beds are turned by 180 degrees, not mirrored, so that they face the aisle too.
  BEDS.forEach(([side, y, bed, drape], i) =>
    s.at(place([side * (W / 2 - 0.5), y, 0], side > 0 ? 180 : 0), () =>
      P.loftBed(s, { bed, seed: i + 2, drape, open: [0.35, 0.3, 0.42, 0.3][i] }),
    ),
  )
  for (const k of [-1, 1]) s.at(place([k * (W / 2 - 1.04), 2.77, 0]), () => P.ladder(s))
  const dr = cloth('#8694b4')
  s.at(place([-1.12, D - 0.1, 0.03]), () => P.curtain(s, 0.62, 2.62, dr, 5, 0.05, 2))
  s.at(place([1.14, D - 0.1, 0.03]), () => P.curtain(s, 0.58, 2.62, dr, 5, 0.05, 5))
  s.rod([-1.6, D - 0.1, 2.66], [1.6, D - 0.1, 2.66], 0.014, fr)
  if (day) {
    s.world = { color: '#cfe0ee', power: 0.9 }
    s.sun([2, 12, 6], [0, 3, 0], '#ffe6bd', 3.2, 0.03)
    s.area([0, D + 0.5, 1.6], [0, 2, 0.8], [1.8, 2.2], '#e6f0ff', 90)
  } else {
    s.world = { color: '#2c4578', power: 0.75 }
    s.sun([1.5, 11, 7], [0, 2.6, 0], '#a9c4ff', hour === 'dusk' ? 0.5 : 1.1, 0.015)
    // Dusk trades the hard light for the soft: the sun falls from 1.1 to 0.5 while this panel
    // outside the door rises from 75 to 110.
    s.area([0.2, D + 0.7, 2.3], [-0.1, 2.2, 0], [1.8, 1.8], '#7ea2ff', hour === 'dusk' ? 110 : 75)
    s.area([0, 2.6, H - 0.05], [0, 2.6, 0], [2.4, 4], '#5573b8', 5)
  }
}
/** the sky behind every window: a lit card far away */
export function outside(s: Stage, hour: Hour, y = D + 40) {
  // Sky colours from the top down. The last is reached at 72% of the height and fills the rest.
  const [a, b, c] = {
    night: ['#0d1733', '#22396e', '#5f7fb8'],
    lamp: ['#0d1733', '#22396e', '#5f7fb8'],
    dusk: ['#2b3a72', '#b06f8c', '#ffb27a'],
    day: ['#7fb4e2', '#b5d7ee', '#f6ead2'],
  }[hour]
  // The card is 120 by 60, the same 2:1 shape as its 1024 by 512 drawing, so the round moon stays
  // round. It must stay behind the building, which stands at D + 34.
  s.picture(
    [-60, y, -20],
    [120, 0, 0],
    [0, 0, 60],
    card(
      1024,
      512,
      `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${a}"/><stop offset=".45" stop-color="${b}"/><stop offset=".72" stop-color="${c}"/></linearGradient><filter id="f"><feGaussianBlur stdDeviation="9 3"/></filter></defs><rect width="1024" height="512" fill="url(#g)"/><g fill="#fff" opacity="${hour === 'day' ? 0.55 : 0.13}" filter="url(#f)"><ellipse cx="420" cy="262" rx="120" ry="12"/><ellipse cx="520" cy="280" rx="150" ry="10"/><ellipse cx="610" cy="238" rx="80" ry="9"/></g>${hour === 'day' ? '' : '<circle cx="548" cy="236" r="5.5" fill="#fff4d8"/>'}`,
    ),
    { emit: hour === 'day' ? 0.8 : 0.55, rough: 1, shadow: false },
  )
}
/**
 * A point on a desk top, where `y` is that of the bed above and `out` moves towards the aisle on
 * either side. For example, deskTop(1, 1.3, 0.2, 0.1) gives x = 1.38 - 0.1 = 1.28, y = 1.5 and z =
 * 0.752.
 */
export const deskTop = (side: -1 | 1, y: number, along: number, out = 0): V3 => [
  side * (W / 2 - 0.5 + 0.08 - out),
  y + along,
  0.752,
]
