// The people: clay-and-felt puppets with large heads and few features. A figure faces -y; its origin is on the floor.
import { createClay } from '../clay.ts'
import { cloth, type Material } from '../materials.ts'
import { seededRandom } from '../random.ts'
import { add, cross, mix, mul, norm, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'

export type HairStyle = 'long' | 'bob' | 'short' | 'pony' | 'twin' | 'bun' | 'curly' | 'braid'
export interface Face {
  eyes?: 'open' | 'closed' | 'smile' | 'down' | 'wide'
  mouth?: 'line' | 'smile' | 'sad' | 'open' | 'laugh'
  brows?: number
  blush?: number
  glasses?: string
  tears?: boolean
}
export interface Look {
  skin?: string
  hair: string
  style: HairStyle
  fringe?: 'full' | 'side' | 'parted' | 'none'
  face?: Face
  clip?: string
  bow?: string
  beret?: string
  phones?: string
  length?: number
  curl?: number
  flick?: number
  seed?: number
}
const onHead = (az: number, el: number, k = 1): V3 => {
  const a = (az * Math.PI) / 180,
    e = (el * Math.PI) / 180
  return [
    Math.sin(a) * Math.cos(e) * 0.121 * k,
    0.008 - Math.cos(a) * Math.cos(e) * 0.125 * k,
    0.022 + Math.sin(e) * 0.128 * k,
  ]
}

export function head(s: Stage, L: Look) {
  const f = L.face ?? {},
    skin = createClay(0.0042)
  skin.ball([0, 0.008, 0.02], [0.113, 0.117, 0.12])
  skin.ball([0, -0.022, -0.045], [0.09, 0.086, 0.078], 0.05)
  for (const k of [-1, 1]) {
    skin.ball([k * 0.047, -0.058, -0.05], 0.04, 0.035)
    skin.ball([k * 0.113, 0.012, -0.022], [0.013, 0.022, 0.03], 0.008)
  }
  skin.ball([0, -0.072, -0.094], 0.026, 0.04)
  skin.ball([0, -0.121, -0.028], [0.009, 0.012, 0.008], 0.014)
  skin.limb([0, 0.015, -0.07], [0, 0.03, -0.22], 0.036, 0.04, 0.03)
  const front = (x: number, z: number) => skin.front(x, z)[1]
  const b = f.blush ?? 0.35,
    tone = L.skin ?? '#f1cdb4',
    spots = [-1, 1].map((k) => ({
      at: s.locate([k * 0.058, front(k * 0.058, -0.052), -0.052]),
      radius: 0.042,
      color: '#e8836f',
      strength: b,
    }))
  spots.push({ at: s.locate([0, -0.133, -0.028]), radius: 0.02, color: '#e8836f', strength: b * 0.7 })
  s.mesh(skin.mesh(), {
    color: tone,
    rough: 0.6,
    sss: 0.12,
    sssColor: '#e89a7d',
    specular: 0.25,
    spots,
    bump: { type: 'noise', scale: 70, strength: 0.08, dist: 0.002 },
  })
  // features: small dark beads and threads, pressed into the clay
  const ink = { color: '#2a2226', rough: 0.25, specular: 0.6 },
    brow = { color: L.hair, rough: 0.9 },
    e = f.eyes ?? 'open'
  const thread = (pts: [number, number][], r: number, m: Material, lift = 0.0005) =>
    s.tube(
      pts.map(([x, z]) => [x, front(x, z) - lift, z] as V3),
      pts.map((_, i) => r * (i === 0 || i === pts.length - 1 ? 0.35 : 1)),
      m,
      8,
    )
  const arc = (x: number, z: number, w: number, h: number, n = 8): [number, number][] =>
    Array.from({ length: n + 1 }, (_, i) => {
      const t = (i / n) * 2 - 1
      return [x + t * w, z + h * (1 - t * t)]
    })
  for (const k of [-1, 1]) {
    const x = k * 0.043,
      z = -0.012
    if (e === 'open' || e === 'wide') {
      const y = front(x, z),
        r = e === 'wide' ? 1.15 : 1,
        c = createClay(0.0012)
      c.ball([x, y + 0.0015, z], [0.0098 * r, 0.005, 0.0142 * r], 0.001)
      s.mesh(c.mesh(), ink)
      const w = createClay(0.0007)
      w.ball([x - 0.0028, y - 0.0038, z + 0.0052], 0.0024, 0.0005)
      s.mesh(w.mesh(), { color: '#ffffff', emit: 0.12, rough: 0.4 })
      thread(arc(x + k * 0.001, z + 0.0135 * r, 0.0125, 0.004), 0.0017, ink, 0.0015)
    } else thread(arc(x, z - (e === 'smile' ? 0.004 : 0), 0.0145, e === 'smile' ? 0.008 : -0.006), 0.002, ink, 0.001)
    thread(
      arc(x + k * 0.002, z + 0.034 + (f.brows ?? 0) * 0.004, 0.015, 0.003).map(
        ([a, c]) => [a, c - k * (a - x) * (f.brows ?? 0) * 0.35] as [number, number],
      ),
      0.0019,
      brow,
    )
    if (f.tears) {
      const y = front(x, -0.04)
      const c = createClay(0.0012)
      c.limb([x + k * 0.004, y - 0.001, -0.03], [x + k * 0.006, front(x, -0.06), -0.06], 0.0025, 0.0045, 0.002)
      s.mesh(c.mesh(), { color: '#dff0ff', rough: 0.05, glass: 0.7, specular: 0.8 })
    }
  }
  const m = f.mouth ?? 'line',
    lip = { color: '#a94f4c', rough: 0.5 }
  if (m === 'open' || m === 'laugh') {
    const y = front(0, -0.073),
      c = createClay(0.0012)
    c.ball([0, y + 0.002, -0.073], [0.008, 0.005, 0.0075], 0.001)
    s.mesh(c.mesh(), { color: '#6e2b2f', rough: 0.6 })
  } else
    thread(
      arc(0, -0.072, m === 'line' ? 0.0085 : 0.0125, m === 'smile' ? -0.0045 : m === 'sad' ? 0.0035 : -0.001),
      0.0016,
      lip,
    )
  if (f.glasses)
    for (const k of [-1, 1]) {
      const pts = Array.from({ length: 25 }, (_, i) => {
        const a = (i / 24) * 2 * Math.PI
        return [
          k * 0.045 + Math.cos(a) * 0.028,
          -0.137 + 0.012 * Math.abs(Math.cos(a) * 0.5 + k * 0),
          -0.014 + Math.sin(a) * 0.025,
        ] as V3
      })
      s.tube(
        pts,
        pts.map(() => 0.0017),
        { color: f.glasses, rough: 0.3, metal: 0.6 },
        8,
      )
      s.tube(
        [
          [k * 0.073, -0.132, -0.01],
          [k * 0.116, -0.02, 0],
        ],
        [0.0016, 0.0016],
        { color: f.glasses, rough: 0.3, metal: 0.6 },
        8,
      )
      if (k === 1)
        s.tube(
          [
            [-0.017, -0.138, -0.012],
            [0, -0.141, -0.008],
            [0.017, -0.138, -0.012],
          ],
          [0.0016, 0.0016, 0.0016],
          { color: f.glasses, rough: 0.3, metal: 0.6 },
          8,
        )
    }
  hair(s, L)
}

/** Hair is a thin cap plus clay locks: each starts at the parting, follows the head and then hangs. */
export function hair(s: Stage, L: Look) {
  const r = seededRandom(L.seed ?? 3),
    st = L.style,
    F = L.fringe ?? 'full',
    hang = { long: 0.37, curly: 0.36, bob: 0.1, short: 0, pony: 0, twin: 0, bun: 0, braid: 0 }[st] * (L.length ?? 1),
    curl = L.curl ?? (st === 'curly' ? 1 : 0),
    flick = L.flick ?? 0
  const c = createClay(0.0042),
    part = F === 'side' ? 0.034 : 0,
    open = F === 'parted' || F === 'side'
  c.ball([0, 0.016, 0.024], [0.1185, 0.119, 0.1225], 0.003)
  c.cut.ball([0, -0.12, open ? -0.022 : -0.045], [0.087, 0.088, open ? 0.118 : 0.098], 0.008) // cap, then the face opening
  const N = (p: V3): V3 => norm([p[0] / 0.0146, (p[1] - 0.008) / 0.0156, (p[2] - 0.022) / 0.0164])
  /** az: 0 front, 90 her left, 180 back; el: how far down the head it reaches; then it hangs `fall` metres */
  const lock = (az: number, el: number, w: number, fall = 0, lift = 1.03) => {
    const p: V3[] = [],
      R: number[] = [],
      ns: V3[] = [],
      root: V3 = [part, open ? -0.045 + 0.07 * Math.min(1, Math.abs(az) / 150) : 0.01, 0.146],
      e = onHead(az, el, 1),
      n = 8
    for (let i = 0; i <= n; i++) {
      const t = i / n,
        q = mix(root, e, t),
        u = norm([q[0] / 0.121, (q[1] - 0.008) / 0.125, (q[2] - 0.022) / 0.128]),
        g = lift + 0.02 * Math.sin(t * Math.PI)
      p.push([u[0] * 0.121 * g, 0.008 + u[1] * 0.125 * g, 0.022 + u[2] * 0.128 * g])
      ns.push(N(p[i]))
      R.push(w * (0.5 + 0.6 * Math.sin(Math.min(1, t * 1.15) * Math.PI * 0.62)))
    }
    if (fall) {
      const q = p[n],
        o = norm([q[0], q[1], 0]),
        ph = r() * 6,
        m = Math.max(4, Math.round(fall / 0.028))
      for (let i = 1; i <= m; i++) {
        const t = i / m,
          a = curl * 0.017 * Math.sin(t * fall * 42 + ph),
          f = flick * 0.05 * t ** 3
        p.push([
          q[0] * (1 - 0.1 * t) + o[0] * (a + f) + curl * 0.008 * Math.cos(t * fall * 42 + ph),
          q[1] * (1 - 0.06 * t) + o[1] * (a + f) + 0.014 * t,
          q[2] - fall * t,
        ])
        ns.push(o)
        R.push(w * (1.1 - 0.78 * t ** 2.6))
      }
    } else R[n] = w * 0.22
    c.path(
      p,
      R,
      0.0022,
      ns.map((across) => ({ across, by: 1.9 })),
    )
  }
  const ring = (from: number, step: number, el: number, w: number, fall: number) => {
    for (let a = from; a <= 360 - from; a += step)
      lock(a + r() * 3, el - r() * 4, w * (0.9 + r() * 0.3), fall * (0.9 + r() * 0.14))
  }
  if (hang) {
    ring(64, 12, -8, 0.0205, hang)
    ring(70, 14, -4, 0.019, hang * 0.86)
  } else if (st === 'short') {
    ring(66, 11, -30, 0.0185, 0)
    ring(72, 13, -14, 0.018, 0)
  } else {
    ring(62, 11, -24, 0.0175, 0)
    ring(68, 12, -8, 0.017, 0)
  }
  // a bundle of locks that leaves the head at `root` and swings out along `dir`
  const tail = (root: V3, dir: V3, fall: number, w: number) => {
    const d = norm(dir),
      u = norm(cross(d, [0, 0, 1]))
    for (let i = 0; i < 10; i++) {
      const a = (i / 10) * 2 * Math.PI,
        ph = a + r(),
        p: V3[] = [root],
        R = [0.012],
        ns: V3[] = [d]
      for (let k = 1; k <= 12; k++) {
        const t = k / 12,
          o = Math.sin((Math.min(1, t * 1.8) * Math.PI) / 2),
          q = w * o * (1 - 0.55 * t),
          cu = curl * 0.016 * t
        const c2: V3 = add(
          mul(u, Math.cos(a) * q + cu * Math.cos(t * 11 + ph)),
          mul(d, Math.sin(a) * q + 0.075 * o + cu * Math.sin(t * 11 + ph) + flick * 0.05 * t ** 3),
        )
        p.push([
          root[0] + c2[0],
          root[1] + c2[1],
          root[2] + 0.035 * Math.sin(Math.min(1, t * 2) * Math.PI) - fall * t ** 1.25,
        ])
        ns.push(norm(c2))
        R.push(w * 0.6 * (1.05 - 0.82 * t ** 3))
      }
      c.path(
        p,
        R,
        0.0022,
        ns.map((across) => ({ across, by: 1.4 })),
      )
    }
  }
  const tie = (p: V3, dir: V3) => {
    const k = createClay(0.002)
    const d = norm(dir),
      u = norm(cross(d, [0, 0, 1])),
      v = cross(u, d)
    k.path(
      Array.from({ length: 13 }, (_, i) =>
        add(
          add(p, mul(d, 0.014)),
          add(mul(u, Math.cos((i / 12) * 6.283) * 0.017), mul(v, Math.sin((i / 12) * 6.283) * 0.017)),
        ),
      ),
      Array(13).fill(0.007),
      0.002,
    )
    s.mesh(k.mesh(), cloth(L.clip ?? '#d98f8f'))
  }
  const fall = 0.34 * (L.length ?? 1)
  if (st === 'pony') {
    tail([0, 0.14, 0.085], [0, 1, 0.1], fall, 0.032)
    tie([0, 0.14, 0.085], [0, 1, 0.3])
  }
  if (st === 'twin')
    for (const k of [-1, 1]) {
      tail([k * 0.112, 0.045, 0.07], [k, 0.25, 0], fall, 0.03)
      tie([k * 0.112, 0.045, 0.07], [k, 0.25, 0.1])
    }
  if (st === 'bun')
    for (const k of L.length === 2 ? [-1, 1] : [0])
      for (let i = 0; i < 8; i++) {
        const a = (i / 8) * 6.283,
          q = (b: number, R: number, z: number): V3 => [k * 0.085 + Math.cos(b) * R, 0.055 + Math.sin(b) * R, z]
        const R = k ? 0.03 : 0.042
        c.path(
          [q(a, R * 0.7, 0.125), q(a + 0.5, R * 1.1, 0.15), q(a + 1.1, R * 0.95, 0.178), q(a + 1.8, R * 0.3, 0.19)],
          [0.014, 0.0165, 0.0145, 0.008],
          0.0022,
        )
      }
  if (st === 'braid')
    for (const k of L.length === 2 ? [-1, 1] : [1])
      for (let i = 0; i < 12; i++)
        for (const j of [-1, 1]) {
          const z = -0.055 - i * 0.0265,
            x = k * (0.092 + 0.0015 * i),
            y = -0.03 - 0.0042 * i,
            w = 0.0155 - 0.0005 * i
          c.path(
            [
              [x + j * 0.017, y + 0.004, z + 0.012],
              [x + j * 0.011, y - 0.008, z - 0.006],
              [x - j * 0.004, y - 0.006, z - 0.024],
            ],
            [w * 0.75, w, w * 0.7],
            0.0018,
          )
        }
  if (F === 'full') {
    for (let a = -66; a <= 66; a += 11) lock(a + r() * 3, 11 - Math.abs(a) * 0.34 - r() * 4, 0.0165, 0, 1.045)
  }
  if (F === 'side') {
    for (let a = 22; a >= -70; a -= 10) lock(a, 33 - Math.abs(a - 22) * 0.55, 0.017, 0, 1.045)
    for (let a = 40; a <= 70; a += 10) lock(a, 26 - (a - 40) * 1.1, 0.0165, 0, 1.045)
  }
  if (F === 'parted')
    for (const k of [-1, 1]) for (let a = 30; a <= 72; a += 9) lock(k * a, 36 - (a - 30) * 1.2, 0.0165, 0, 1.045)
  if (st !== 'short')
    for (const k of [-1, 1]) {
      lock(k * 66, -6, 0.0145, hang ? Math.min(hang, 0.17) : 0.1, 1.045)
      if (hang) lock(k * 77, -6, 0.0175, hang * 0.75, 1.04)
    }
  s.mesh(c.mesh(), {
    color: L.hair,
    rough: 0.46,
    specular: 0.35,
    vary: 0.16,
    varyScale: 14,
    bump: { type: 'noise', scale: 60, strength: 0.1, dist: 0.002 },
  })
  const bow = (p: V3, w: number, m: Material, tip: V3 = [1, 0, 0]) => {
    const k = createClay(w / 22)
    for (const j of [-1, 1]) {
      k.limb(p, add(p, add(mul(tip, j * w * 0.8), [0, 0, w * 0.12])), w * 0.12, w * 0.42, w * 0.1, {
        across: [0, 1, 0],
        by: 1.8,
      })
      k.limb(p, add(p, [j * w * 0.45, -w * 0.05, -w * 0.95]), w * 0.1, w * 0.2, w * 0.06, {
        across: [0, 1, 0],
        by: 2.2,
      })
    }
    k.ball(p, w * 0.2, w * 0.05)
    s.mesh(k.mesh(), m)
  }
  if (L.clip && !['pony', 'twin'].includes(st)) {
    const k = createClay(0.0016),
      q = (a: number, e: number) => onHead(a, e, 1.125)
    k.path([q(-44, 34), q(-52, 27), q(-60, 20)], [0.0055, 0.0062, 0.0055], 0.002)
    s.mesh(k.mesh(), { color: L.clip, rough: 0.3, specular: 0.5 })
  }
  if (L.bow) bow([0, 0.06, 0.165], 0.06, cloth(L.bow))
  if (L.beret) {
    const k = createClay(0.005)
    k.ball([0.015, 0.03, 0.125], [0.155, 0.15, 0.052], 0.01)
    k.ball([0.015, 0.03, 0.18], 0.009, 0.012)
    s.mesh(k.mesh(), cloth(L.beret))
  }
  if (L.phones) {
    const m = { color: L.phones, rough: 0.4, specular: 0.5 }
    s.tube(
      Array.from({ length: 21 }, (_, i) => {
        const a = (i / 20) * Math.PI
        return [Math.cos(a) * 0.142, 0.012, 0.01 + Math.sin(a) * 0.158] as V3
      }),
      Array(21).fill(0.008),
      m,
      12,
    )
    const k = createClay(0.004)
    for (const j of [-1, 1]) k.ball([j * 0.143, 0.012, -0.008], [0.022, 0.042, 0.046], 0.004)
    s.mesh(k.mesh(), m)
  }
}
