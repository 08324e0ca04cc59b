// The corridor of a dormitory floor: doors on both sides, one lamp in three lit, a window at the end.
import { card } from '../kit/card.ts'
import { glow, metal, paint, wood } from '../kit/materials.ts'
import * as P from '../kit/parts.ts'
import { seededRandom } from '../kit/random.ts'
import { place } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { outside } from './room408.ts'

/**
 * Width, height and length in metres. The corridor runs from y = 0 to CD, with x = 0 along its
 * middle and the floor at z = 0.
 */
export const CW = 2.1,
  CH = 2.85,
  CD = 19
/**
 * Twice as wide as high, like the 0.25 by 0.125 picture that shows it on the door; change both
 * together or the digits stretch.
 */
const plate = (no: string) =>
  card(
    256,
    128,
    `<rect width="256" height="128" rx="14" fill="#e9dfc8"/><rect x="7" y="7" width="242" height="114" rx="9" fill="none" stroke="#8c7a5a" stroke-width="4"/><text x="128" y="88" font-size="74" font-weight="700" text-anchor="middle" letter-spacing="6" fill="#3c4250" font-family="DejaVu Sans">${no}</text>`,
  )
/** a door in the x-z plane facing -y, hinge on the left */
export function door(s: Stage, no: string, o: { color?: string; ajar?: number; light?: string } = {}) {
  const fr = paint('#c9c4b6'),
    leaf = paint(o.color ?? '#6f8f96')
  // The posts leave an opening from x = -0.455 to 0.455. The leaf hangs from its left edge and is
  // 0.9 wide, which leaves 5 mm at either side.
  for (const x of [-0.5, 0.5]) s.box([x, 0.02, 0], [0.09, 0.16, 2.11], fr)
  s.box([0, 0.02, 2.111], [1.11, 0.17, 0.09], fr)
  // `ajar` is in degrees; a positive one swings the leaf towards +y, away from whoever stands
  // before it.
  s.at(place([-0.455, 0.03, 0], o.ajar ?? 0), () => {
    s.box([0.455, 0, 0.01], [0.9, 0.045, 2.09], leaf, 0.006)
    for (const [z, h] of [
      [0.2, 0.75],
      [1.12, 0.8],
    ])
      s.box([0.455, -0.024, z], [0.64, 0.012, h], paint(o.color ?? '#6f8f96'), 0.01)
    // The plate lies 4 mm in front of the upper panel, whose face is at y = -0.03. Nearer to the
    // leaf, the panel would swallow it.
    s.picture([0.33, -0.034, 1.6], [0.25, 0, 0], [0, 0, 0.125], plate(no))
    s.box([0.82, -0.03, 0.93], [0.05, 0.012, 0.2], metal('#b9a77c'), 0.005)
    s.tube(
      [
        [0.82, -0.03, 1.06],
        [0.82, -0.075, 1.06],
        [0.72, -0.08, 1.06],
      ],
      [0.009, 0.01, 0.009],
      metal('#d0bd8c'),
      14,
    )
  })
  // Light under the door is a picture on the floor, strongest at the sill and fading out 0.16
  // before it. The colour goes straight into the markup.
  if (o.light)
    s.picture(
      [-0.44, -0.02, 0.003],
      [0.88, 0, 0],
      [0, -0.16, 0],
      card(
        256,
        64,
        `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${o.light}" stop-opacity=".0"/><stop offset="1" stop-color="${o.light}" stop-opacity=".9"/></linearGradient></defs><rect width="256" height="64" fill="url(#g)"/>`,
      ),
      { emit: 1.4 },
    )
}
export function corridor(
  s: Stage,
  o: { floor: number; lit?: number[]; day?: boolean; first?: number; ajar?: number; count?: number },
) {
  const wall = paint('#d8d5c6'),
    dado = paint('#7f9b98'),
    r = seededRandom(o.floor),
    lit = o.lit ?? [1, 3],
    D = CD
  s.box(
    [0, D / 2, -0.1],
    [CW, D, 0.1],
    {
      color: '#a69e8e',
      vary: 0.14,
      varyScale: 2,
      rough: 0.22,
      specular: 0.5,
      brick: { w: 0.6, h: 0.6, gap: 0.005, mortar: '#6d6a62' },
    },
    0,
  )
  s.box([0, D / 2, CH], [CW, D, 0.1], wall, 0)
  for (const k of [-1, 1]) {
    s.box([k * (CW / 2 + 0.1), D / 2, 0], [0.2, D, CH], wall, 0)
    // Dado and rail sit slightly inside the wall and stand out 13 and 22 mm, so neither shares a
    // face with it.
    s.box([k * (CW / 2 - 0.006), D / 2, 0], [0.014, D, 1.05], dado, 0)
    s.box([k * (CW / 2 - 0.01), D / 2, 1.05], [0.024, D, 0.03], paint('#e8e3d2'), 0.003)
  }
  s.box([0, -0.05, 0], [CW, 0.1, CH], wall, 0)
  // Two side pieces, a sill and a lintel leave a window 1.1 wide, from z = 0.95 to 2.2.
  for (const k of [-1, 1]) s.box([k * 0.8, D + 0.05, 0], [0.5, 0.1, CH], wall, 0)
  s.box([0, D + 0.05, 0], [1.2, 0.1, 0.95], wall, 0)
  s.box([0, D + 0.05, 2.2], [1.2, 0.1, 0.7], wall, 0)
  for (const x of [-0.55, 0, 0.55]) s.box([x, D, 0.95], [0.05, 0.06, 1.25], metal('#8c959e'))
  s.box([0, D, 1.55], [1.1, 0.05, 0.04], metal('#8c959e'))
  outside(s, o.day ? 'day' : 'night', D + 20)
  const n = o.first ?? 1
  for (let i = 0; i < 6; i++)
    for (const k of [-1, 1]) {
      // With `first` at 1, odd numbers are on the left and even ones on the right. Floor 4, i = 3,
      // right side: 1 + 6 + 1 = 8, hence 408.
      const no = `${o.floor}${String(n + i * 2 + (k > 0 ? 1 : 0)).padStart(2, '0')}`
      // Doors face -y, so a quarter turn points them into the corridor. `ajar` reaches the first
      // door on the right and no other.
      s.at(place([k * (CW / 2 - 0.02), 2.1 + i * 2.75, 0], k > 0 ? -90 : 90), () =>
        door(s, no, { ajar: i === 0 && k > 0 ? o.ajar : 0 }),
      )
      if (r() < 0.6)
        s.at(place([k * (CW / 2 - 0.17), 3.25 + i * 2.75, 0], k * 90), () => {
          s.box([0, 0, 0.0], [0.5, 0.26, 0.36], wood('#a98561'))
          for (const q of [-0.13, 0.1]) {
            const c = ['#d98f7d', '#e9dfc8', '#7f93b5', '#8ea083'][Math.floor(r() * 4)]
            // This k is the shoe's offset within its pair and hides the k of the wall. Its sign
            // turns the two shoes 4 degrees opposite ways.
            for (const k of [-0.045, 0.045]) s.at(place([q + k, -0.01, 0.361], 4 * Math.sign(k)), () => P.slipper(s, c))
          }
        })
    }
  for (let i = 0; i < 6; i++) {
    // `lit` holds indices from 0, counted from the near end. By day all the lamps burn, whatever
    // it says.
    const y = 2.4 + i * 3,
      on = lit.includes(i) || o.day
    s.box([0, y, CH - 0.06], [0.22, 1.15, 0.06], on ? glow(o.day ? '#fff6e0' : '#dff0e6', 3.2) : paint('#c9cdc9'))
    // The glowing box is the lamp one sees; this area light below it does the lighting, and dark
    // lamps get none.
    if (on) s.area([0, y, CH - 0.08], [0, y, 0], [0.2, 1.1], o.day ? '#fff1d6' : '#cfe8dc', o.day ? 22 : 26)
  }
  s.box([0, 11.1, CH - 0.42], [0.52, 0.05, 0.2], paint('#1f6a4c'))
  s.picture(
    [-0.25, 11.07, CH - 0.41],
    [0.5, 0, 0],
    [0, 0, 0.18],
    card(
      320,
      116,
      '<rect width="320" height="116" fill="#0f7a50"/><text x="160" y="80" font-size="60" font-weight="700" text-anchor="middle" fill="#eafff2">安全出口</text>',
    ),
    { emit: 2.2 },
  )
  // Green spill from the exit sign, hung just below and in front of it.
  s.point([0, 10.9, CH - 0.5], '#3ad38c', 3, 0.1)
  s.world = { color: o.day ? '#cfe0ee' : '#1f3358', power: o.day ? 0.6 : 0.3 }
}
