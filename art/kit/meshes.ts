// The plain shapes of the miniature as lists of corners and faces.
import { add, along, cross, mul, norm, squareTo, sub, sum, type V3 } from './space.ts'

/** Four corner numbers. A triangle ends in `NO_CORNER`. */
export type Face = [number, number, number, number]

export interface Mesh {
  corners: V3[]
  faces: Face[]
  /** For each corner of each face, where it lies on the material's image. */
  uv?: number[]
}

/** Pairs of radius and height. */
export type Profile = [number, number][]

const NO_CORNER = -1

export function boxMesh([x, y, z]: V3, [width, depth, height]: V3): Mesh {
  const level = (z: number): V3[] => [
    [x - width / 2, y - depth / 2, z],
    [x + width / 2, y - depth / 2, z],
    [x + width / 2, y + depth / 2, z],
    [x - width / 2, y + depth / 2, z],
  ]
  return { corners: [...level(z), ...level(z + height)], faces: [[0, 3, 2, 1], [4, 5, 6, 7], ...walls(2, 4)] }
}

/** The faces that join each ring of corners to the next. */
function walls(rings: number, segments: number): Face[] {
  const faces: Face[] = []
  for (let first = 0; first < (rings - 1) * segments; first += segments) {
    for (let step = 0; step < segments; step++) {
      const here = first + step
      const next = first + ((step + 1) % segments)
      faces.push([here, next, next + segments, here + segments])
    }
  }
  return faces
}

function ring(centre: V3, a: V3, b: V3, radius: number, segments: number): V3[] {
  return Array.from({ length: segments }, (_, step) => {
    const angle = (step / segments) * 2 * Math.PI
    return sum(centre, mul(a, Math.cos(angle) * radius), mul(b, Math.sin(angle) * radius))
  })
}

/** Lays a ring of corners round each point, joins the rings and closes both ends. */
function swept(points: V3[], segments: number, ringAt: (index: number, heading: V3) => V3[]): Mesh {
  const last = points.length - 1
  const rings = points.flatMap((_, index) =>
    ringAt(index, norm(sub(points[Math.min(index + 1, last)], points[Math.max(index - 1, 0)]))),
  )
  const faces = walls(points.length, segments)
  for (let step = 0; step < segments; step++) {
    const next = (step + 1) % segments
    faces.push([next, step, rings.length, NO_CORNER])
    faces.push([last * segments + step, last * segments + next, rings.length + 1, NO_CORNER])
  }
  return { corners: [...rings, points[0], points[last]], faces }
}

export function tubeMesh(points: V3[], radii: number[], segments: number): Mesh {
  // Each ring takes its "up" from the one before, so that the tube does not twist.
  let up: V3 | undefined
  return swept(points, segments, (index, heading) => {
    up = squareTo(heading, up ?? (Math.abs(heading[2]) > 0.9 ? [1, 0, 0] : [0, 0, 1]))
    return ring(points[index], up, cross(heading, up), radii[index], segments)
  })
}

/** A tube pressed to `thickness` times its width, with its flat side `facing` a direction. */
export function strapMesh(points: V3[], radii: number[], thickness: number, facing: (point: V3) => V3): Mesh {
  const segments = 12
  return swept(points, segments, (index, heading) => {
    const out = squareTo(heading, facing(points[index]))
    return ring(points[index], mul(out, thickness), cross(heading, out), radii[index], segments)
  })
}

export function latheMesh(at: V3, profile: Profile, segments: number): Mesh {
  return {
    corners: profile.flatMap(([radius, height]) =>
      ring(add(at, [0, 0, height]), [1, 0, 0], [0, 1, 0], radius, segments),
    ),
    faces: walls(profile.length, segments),
  }
}

export function sheetMesh(surface: (u: number, v: number) => V3, columns: number, rows: number): Mesh {
  const corners = along(rows, (v) => along(columns, (u) => surface(u * 2 - 1, v * 2 - 1))).flat()
  const faces: Face[] = []
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const first = row * (columns + 1) + column
      faces.push([first, first + 1, first + columns + 2, first + columns + 1])
    }
  }
  return { corners, faces }
}

export function cardMesh(corner: V3, across: V3, up: V3): Mesh {
  return {
    corners: [corner, add(corner, across), sum(corner, across, up), add(corner, up)],
    faces: [[0, 1, 2, 3]],
    uv: [0, 0, 1, 0, 1, 1, 0, 1],
  }
}

/** A sheet that a material's image is spread over, however it is bent. */
export function printedSheet(surface: (u: number, v: number) => V3, columns: number, rows: number): Mesh {
  const flat = sheetMesh((u, v) => [(u + 1) / 2, (v + 1) / 2, 0], columns, rows)
  const uv = flat.faces.flat().flatMap((corner) => flat.corners[corner].slice(0, 2))
  return { ...sheetMesh(surface, columns, rows), uv }
}
