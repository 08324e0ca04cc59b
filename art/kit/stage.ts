// The stage collects what one picture shows: shapes, lamps, the light of the sky, a camera and a colour grade.
import type { Grade } from './darkroom/develop.ts'
import type { Material } from './materials.ts'
import { boxMesh, cardMesh, latheMesh, type Mesh, type Profile, sheetMesh, tubeMesh } from './meshes.ts'
import { add, type Placement, type V3 } from './space.ts'

export interface Camera {
  at: V3
  to: V3
  /** Millimetres, for a film 36 mm high. */
  lens: number
  /** Without it everything is sharp. */
  fstop?: number
  focus?: V3
  /** Below 0 it moves the subject up and keeps walls upright. */
  shift?: number
  roll?: number
}

interface Finish {
  smooth: boolean
  bevel: number
  shadow: boolean
}

/** All shapes of one material and finish, which the renderer takes as one object. */
export interface Batch extends Finish {
  material: Material
  corners: number[]
  faces: number[]
  uv: number[]
}

type Lamp = { at: V3; to: V3; color: string; power: number } & (
  | { type: 'AREA'; size: [number, number] }
  | { type: 'POINT' | 'SUN'; soft: number }
  | { type: 'SPOT'; soft: number; angle: number; blend: number }
)

interface Setup {
  world: { color: string; power: number }
  camera: Camera
  grade: Grade
}

const SMALLEST_BEVEL = 0.0005

export type Stage = ReturnType<typeof createStage>

export function createStage() {
  const batches = new Map<string, Batch>()
  const lamps: Lamp[] = []
  const placements: Placement[] = []
  const setup: Setup = {
    world: { color: '#202a44', power: 0.2 },
    camera: { at: [0, 0, 1.5], to: [0, 5, 1.4], lens: 24 },
    grade: {},
  }

  const locate = (point: V3) => placements.reduceRight((moved, placement) => placement(moved), point)

  function mesh({ corners, faces, uv = [] }: Mesh, material: Material, wanted: Partial<Finish> = {}) {
    const { smooth = true, bevel = 0, shadow = true } = wanted
    const key = JSON.stringify([material, smooth, bevel, shadow])
    const batch = batches.get(key) ?? { material, smooth, bevel, shadow, corners: [], faces: [], uv: [] }
    batches.set(key, batch)
    const first = batch.corners.length / 3
    for (const corner of corners) batch.corners.push(...locate(corner))
    for (const face of faces) for (const corner of face) batch.faces.push(corner < 0 ? corner : first + corner)
    for (const value of uv) batch.uv.push(value)
  }

  function hang(lamp: Lamp) {
    lamps.push({ ...lamp, at: locate(lamp.at), to: locate(lamp.to) })
  }

  return {
    ...setup,
    batches,
    lamps,
    mesh,

    /** Where a point of the part being built lies in the scene. */
    locate,

    /** Builds a part in its own coordinates and puts it somewhere. */
    at(placement: Placement, build: () => void) {
      placements.push(placement)
      build()
      placements.pop()
    },

    /** `at` is the middle of its bottom. */
    box(at: V3, size: V3, material: Material, bevel = 0.006) {
      const fitting = Math.min(bevel, Math.min(...size) * 0.45)
      mesh(boxMesh(at, size), material, { smooth: false, bevel: fitting > SMALLEST_BEVEL ? fitting : 0 })
    },

    /** A wire or pipe through the points, with one radius or one for each. */
    tube(points: V3[], radius: number | number[], material: Material, segments = 20) {
      mesh(tubeMesh(points, Array.isArray(radius) ? radius : points.map(() => radius), segments), material)
    },

    rod(from: V3, to: V3, radius: number, material: Material) {
      mesh(tubeMesh([from, to], [radius, radius], 14), material)
    },

    /** Anything turned about the upright axis: cups, pots, lamp shades. */
    lathe(at: V3, profile: Profile, material: Material, segments = 40) {
      mesh(latheMesh(at, profile, segments), material)
    },

    /** Cloth or paper: `surface` gives the point for each u and v from -1 to 1. */
    sheet(surface: (u: number, v: number) => V3, material: Material, columns = 60, rows = 60) {
      mesh(sheetMesh(surface, columns, rows), material)
    },

    /** A flat card (sign, poster, screen, sky), from its lower left corner along its two edges. */
    picture(corner: V3, across: V3, up: V3, image: string, { emit = 0, rough = 0.6, shadow = true } = {}) {
      mesh(cardMesh(corner, across, up), { color: '#ffffff', image, emit, rough }, { smooth: false, shadow })
    },

    area(at: V3, to: V3, size: [number, number], color: string, power: number) {
      hang({ type: 'AREA', at, to, size, color, power })
    },

    point(at: V3, color: string, power: number, soft = 0.05) {
      hang({ type: 'POINT', at, to: add(at, [0, 0, -1]), color, power, soft })
    },

    spot(at: V3, to: V3, color: string, power: number, { angle = 60, soft = 0.04, blend = 0.7 } = {}) {
      hang({ type: 'SPOT', at, to, color, power, angle, soft, blend })
    },

    sun(at: V3, to: V3, color: string, power: number, soft = 0.02) {
      hang({ type: 'SUN', at, to, color, power, soft })
    },
  }
}
