// Soft shapes pressed together like clay: people, animals, food, bags, anything without corners.
import type { Material } from './materials.ts'
import type { Mesh } from './meshes.ts'
import { add, clamp, dot, norm, sub, type V3 } from './space.ts'
import type { Stage } from './stage.ts'
import { type Lump, pressed, surfaceOf } from './surface.ts'

type Shape = Pick<Lump, 'distance' | 'low' | 'high'>

/** Presses a limb flat: `by` times thinner along the direction `across`. */
export interface Flat {
  across: V3
  by: number
}

const ROUND: Flat = { across: [0, 0, 0], by: 1 }

// Math.hypot is several times slower, and this runs for millions of cells.
const length = (x: number, y: number, z: number) => Math.sqrt(x * x + y * y + z * z)

function ballShape(centre: V3, radii: V3): Shape {
  const [cx, cy, cz] = centre
  const [rx, ry, rz] = radii
  return {
    low: sub(centre, radii),
    high: add(centre, radii),
    distance(x, y, z) {
      const reach = length((x - cx) / rx, (y - cy) / ry, (z - cz) / rz)
      const slope = length((x - cx) / (rx * rx), (y - cy) / (ry * ry), (z - cz) / (rz * rz))
      return slope < 1e-6 ? -Math.min(rx, ry, rz) : (reach * (reach - 1)) / slope
    },
  }
}

function limbShape(from: V3, to: V3, fromRadius: number, toRadius: number, flat: Flat): Shape {
  const axis = sub(to, from)
  const [ax, ay, az] = axis
  const [nx, ny, nz] = norm(flat.across)
  const squaredLength = dot(axis, axis) || 1e-9
  const thickest = Math.max(fromRadius, toRadius)
  const stretch = Math.sqrt(flat.by)
  return {
    low: from.map((value, i) => Math.min(value, to[i]) - thickest) as V3,
    high: from.map((value, i) => Math.max(value, to[i]) + thickest) as V3,
    distance(x, y, z) {
      const share = clamp(((x - from[0]) * ax + (y - from[1]) * ay + (z - from[2]) * az) / squaredLength)
      const dx = x - from[0] - ax * share
      const dy = y - from[1] - ay * share
      const dz = z - from[2] - az * share
      const squeeze = (dx * nx + dy * ny + dz * nz) * (flat.by - 1)
      const radius = fromRadius + (toRadius - fromRadius) * share
      return (length(dx + nx * squeeze, dy + ny * squeeze, dz + nz * squeeze) - radius) / stretch
    },
  }
}

function slabShape(centre: V3, half: V3, round: number): Shape {
  return {
    low: sub(centre, half),
    high: add(centre, half),
    distance(x, y, z) {
      const dx = Math.abs(x - centre[0]) - half[0] + round
      const dy = Math.abs(y - centre[1]) - half[1] + round
      const dz = Math.abs(z - centre[2]) - half[2] + round
      return length(Math.max(dx, 0), Math.max(dy, 0), Math.max(dz, 0)) + Math.min(Math.max(dx, dy, dz), 0) - round
    },
  }
}

/** In each of them `blend` is how far the seam with the clay already there is smoothed. */
function tools(use: (shape: Shape, blend: number) => void) {
  return {
    ball(centre: V3, radius: V3 | number, blend = 0.01) {
      use(ballShape(centre, typeof radius === 'number' ? [radius, radius, radius] : radius), blend)
    },

    limb(from: V3, to: V3, fromRadius: number, toRadius: number, blend = 0.01, flat = ROUND) {
      use(limbShape(from, to, fromRadius, toRadius, flat), blend)
    },

    /** A bent limb through the points, with one radius or one for each. */
    path(points: V3[], radius: number | number[], blend = 0.008, flat: Flat | Flat[] = ROUND) {
      const radii = Array.isArray(radius) ? radius : points.map(() => radius)
      for (let i = 1; i < points.length; i++) {
        use(limbShape(points[i - 1], points[i], radii[i - 1], radii[i], Array.isArray(flat) ? flat[i] : flat), blend)
      }
    },

    /** A box with rounded edges, given by half its size. */
    slab(centre: V3, half: V3, round: number, blend = 0.01) {
      use(slabShape(centre, half, round), blend)
    },
  }
}

export type Clay = ReturnType<typeof createClay>

/** `cell` is the finest detail that the clay can hold. Halving it takes eight times as long. */
export function createClay(cell = 0.005) {
  const lumps: Lump[] = []
  const distanceTo = (x: number, y: number, z: number) =>
    lumps.reduce((soFar, lump) => pressed(soFar, lump.distance(x, y, z), lump), 1)

  return {
    ...tools((shape, blend) => lumps.push({ ...shape, blend, cuts: false })),

    /** The same shapes, taken away. */
    cut: tools((shape, blend) => lumps.push({ ...shape, blend, cuts: true })),

    /** Where a pin pushed in from the front (from -y) meets the clay, raised by `lift`. */
    front(x: number, z: number, lift = 0): V3 {
      const back = Math.max(...lumps.map((lump) => lump.high[1]))
      for (let y = Math.min(...lumps.map((lump) => lump.low[1] - lump.blend)); y < back; ) {
        const distance = distanceTo(x, y, z)
        if (distance < cell / 100) return [x, y - lift, z]
        y += distance / 2
      }
      throw new Error(`No clay at x ${x}, z ${z}`)
    },

    mesh: (): Mesh => surfaceOf(lumps, cell),
  }
}

/** Models one piece, `cell` fine, and puts it on the stage. */
export function model(stage: Stage, cell: number, material: Material, shape: (clay: Clay) => void): Clay {
  const clay = createClay(cell)
  shape(clay)
  stage.mesh(clay.mesh(), material)
  return clay
}

/** One egg of clay on its own: a bead, a button, a pea. */
export function bead(centre: V3, radius: V3 | number): Mesh {
  const clay = createClay((typeof radius === 'number' ? radius : Math.min(...radius)) / 5)
  clay.ball(centre, radius, 0.0001)
  return clay.mesh()
}
