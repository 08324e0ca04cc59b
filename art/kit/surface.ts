// Finds the skin of a piece of clay: measures the distance to it on a grid, then joins the cells that it passes
// through ("surface nets").
import type { Face, Mesh } from './meshes.ts'
import { clamp, type V3 } from './space.ts'

export interface Lump {
  /** How far a point is from its surface; below 0 inside. */
  distance(x: number, y: number, z: number): number
  low: V3
  high: V3
  blend: number
  cuts: boolean
}

interface Grid {
  cell: number
  origin: V3
  size: V3
  /** How far apart neighbours along each axis lie in `distances`. */
  strides: V3
  distances: Float32Array
}

const AXES = [0, 1, 2] as const
const perAxis = (value: (axis: number) => number) => AXES.map(value) as V3

/** A cell's corners are numbered by their bits: 1 for x, 2 for y, 4 for z. */
const CELL_CORNERS = Array.from({ length: 8 }, (_, corner) => perAxis((axis) => (corner >> axis) & 1))
const CELL_EDGES = CELL_CORNERS.flatMap((offset, from) =>
  AXES.filter((axis) => offset[axis] === 0).map((axis) => ({ from, to: from | (1 << axis), axis })),
)

/** The distance to the clay after one more lump was pressed into it, or cut out of it. */
export function pressed(toClay: number, toLump: number, { blend, cuts }: Lump): number {
  if (cuts) {
    const share = clamp(0.5 - (0.5 * (toClay + toLump)) / blend)
    return toClay - (toLump + toClay) * share + blend * share * (1 - share)
  }
  const share = clamp(0.5 + (0.5 * (toLump - toClay)) / blend)
  return toLump + (toClay - toLump) * share - blend * share * (1 - share)
}

const reach = (lump: Lump, cell: number) => lump.blend + 3 * cell

function gridAround(lumps: Lump[], cell: number): Grid {
  const solid = lumps.filter((lump) => !lump.cuts)
  const origin = perAxis((axis) => Math.min(...solid.map((lump) => lump.low[axis] - reach(lump, cell))))
  const end = perAxis((axis) => Math.max(...solid.map((lump) => lump.high[axis] + reach(lump, cell))))
  const size = perAxis((axis) => Math.ceil((end[axis] - origin[axis]) / cell) + 1)
  const distances = new Float32Array(size[0] * size[1] * size[2]).fill(1)
  return { cell, origin, size, strides: [1, size[0], size[0] * size[1]], distances }
}

function press({ cell, origin, size, strides, distances }: Grid, lump: Lump) {
  const margin = reach(lump, cell)
  const first = perAxis((axis) => Math.max(0, Math.floor((lump.low[axis] - margin - origin[axis]) / cell)))
  const last = perAxis((axis) => Math.min(size[axis] - 1, Math.ceil((lump.high[axis] + margin - origin[axis]) / cell)))
  for (let z = first[2]; z <= last[2]; z++) {
    for (let y = first[1]; y <= last[1]; y++) {
      for (let x = first[0]; x <= last[0]; x++) {
        const index = x + y * strides[1] + z * strides[2]
        const toLump = lump.distance(origin[0] + x * cell, origin[1] + y * cell, origin[2] + z * cell)
        distances[index] = pressed(distances[index], toLump, lump)
      }
    }
  }
}

/** The middle of the places where the surface crosses a cell's edges, from 0 to 1 on each axis. */
function crossingWithin(atCorners: number[]): V3 {
  const total: V3 = [0, 0, 0]
  let crossings = 0
  for (const { from, to, axis } of CELL_EDGES) {
    if (atCorners[from] < 0 === atCorners[to] < 0) continue
    for (const each of AXES) total[each] += CELL_CORNERS[from][each]
    total[axis] += atCorners[from] / (atCorners[from] - atCorners[to])
    crossings++
  }
  return perAxis((axis) => total[axis] / crossings)
}

/** One corner of the mesh for each cell that is partly inside, by the cell's index. */
function cornersOf({ cell, origin, size, strides, distances }: Grid): Map<number, V3> {
  const corners = new Map<number, V3>()
  const offsets = CELL_CORNERS.map(([x, y, z]) => x + y * strides[1] + z * strides[2])
  for (let z = 0; z < size[2] - 1; z++) {
    for (let y = 0; y < size[1] - 1; y++) {
      for (let x = 0; x < size[0] - 1; x++) {
        const index = x + y * strides[1] + z * strides[2]
        let inside = 0
        for (let corner = 0; corner < 8; corner++) if (distances[index + offsets[corner]] < 0) inside++
        if (inside === 0 || inside === 8) continue
        const within = crossingWithin(offsets.map((offset) => distances[index + offset]))
        corners.set(
          index,
          perAxis((axis) => origin[axis] + ([x, y, z][axis] + within[axis]) * cell),
        )
      }
    }
  }
  return corners
}

/** One face for each edge of the grid that leaves the clay, joining the four cells around that edge. */
function facesOf({ strides, distances }: Grid, cells: number[]): Face[] {
  const numbers = new Map(cells.map((index, number) => [index, number]))
  const faces: Face[] = []
  for (const index of cells) {
    const inside = distances[index] < 0
    for (const axis of AXES) {
      if (inside === distances[index + strides[axis]] < 0) continue
      const left = strides[(axis + 1) % 3]
      const below = strides[(axis + 2) % 3]
      const around = [index, index - left, index - left - below, index - below].map((each) => numbers.get(each))
      if (!around.includes(undefined)) faces.push((inside ? around : around.reverse()) as Face)
    }
  }
  return faces
}

export function surfaceOf(lumps: Lump[], cell: number): Mesh {
  if (lumps.length === 0) return { corners: [], faces: [] }
  const grid = gridAround(lumps, cell)
  for (const lump of lumps) press(grid, lump)
  const corners = cornersOf(grid)
  return { corners: [...corners.values()], faces: facesOf(grid, [...corners.keys()]) }
}
