// A mitten-soft hand with simple fingers.
import type { Clay } from '../clay.ts'
import { add, cross, mul, norm, sub, type V3 } from '../space.ts'

export interface Hand {
  wrist: V3
  dir: V3
  palm: V3
  curl?: number
  spread?: number
  thumb?: number
  side: 1 | -1
}
/** a hand: dir points along the fingers, palm out of the palm; curl 0 flat .. 1 fist; side 1 = right hand */
export function hand(c: Clay, H: Hand, scale = 1) {
  const d = norm(H.dir),
    n = norm(sub(H.palm, mul(d, H.palm[0] * d[0] + H.palm[1] * d[1] + H.palm[2] * d[2]))),
    x = mul(cross(d, n), H.side),
    k = scale,
    P = (a: number, b: number, e: number) => add(H.wrist, add(add(mul(x, a * k), mul(d, b * k)), mul(n, e * k)))
  const curl = H.curl ?? 0.25,
    sp = H.spread ?? 0.2
  for (let i = 0; i < 4; i++) {
    const X = (i - 1.5) * 0.0165
    c.limb(P(X * 0.55, 0, 0), P(X, 0.062 - Math.abs(i - 1.2) * 0.003, -0.002), 0.0155 * k, 0.0125 * k, 0.012 * k)
    let q = P(X, 0.062 - Math.abs(i - 1.2) * 0.003, -0.002),
      ang = 0
    const L = [0.032, 0.024, 0.018].map((l) => l * k * [0.9, 1.03, 1, 0.8][i]),
      R = [0.0108, 0.0098, 0.0088, 0.0075].map((r) => r * k)
    for (let j = 0; j < 3; j++) {
      ang += curl * [1.25, 1.5, 1.1][j]
      const dd = add(add(mul(d, Math.cos(ang)), mul(n, Math.sin(ang))), mul(x, (i - 1.5) * sp * 0.22)),
        e = add(q, mul(norm(dd), L[j]))
      c.limb(q, e, R[j], R[j + 1], 0.003 * k)
      q = e
    }
  }
  const t = H.thumb ?? 0.35,
    a = P(-0.02, 0.018, 0.006),
    b = add(a, add(mul(x, -0.026 * k * (1 - t * 0.5)), add(mul(d, 0.026 * k), mul(n, 0.012 * k + 0.016 * k * t)))),
    e = add(b, add(mul(x, -0.004 * k + 0.022 * k * t), add(mul(d, 0.026 * k), mul(n, 0.006 * k + 0.008 * k * t))))
  c.limb(P(0, 0.01, 0), a, 0.016 * k, 0.0145 * k, 0.01 * k)
  c.limb(a, b, 0.0138 * k, 0.0115 * k, 0.006 * k)
  c.limb(b, e, 0.0115 * k, 0.0085 * k, 0.004 * k)
}
