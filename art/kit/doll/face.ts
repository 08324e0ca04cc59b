// A face is a few beads and threads pressed into the clay.
import { bead, type Clay, model } from '../clay.ts'
import type { Material, Spot } from '../materials.ts'
import { add, along, clamp, SIDES, type Side, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'

export interface Face {
  eyes?: 'open' | 'wide' | 'down' | 'closed' | 'smile'
  /** How far the upper lids sink over open eyes, from 0 to 1. */
  lids?: number
  /** How far the cheeks push the lower lids up, from 0 to 1: what makes a smile true. */
  cheeks?: number
  /** Where she looks, from -1 to 1: to our right, and up. */
  gaze?: [number, number]
  mouth?: keyof typeof LIPS | keyof typeof OPENINGS
  /** Above 0 their inner ends rise in worry, below 0 they sink. */
  brows?: number
  /** Both brows as a whole, in surprise. */
  raised?: number
  blush?: number
  /** Red rims and wet eyes, from 0 to 1. */
  sore?: number
  /** Shadows under the eyes, from 0 to 1. */
  tired?: number
  tears?: boolean
  /** The lines of somebody past fifty. */
  wrinkles?: boolean
}

/** A thread by its middle, half its width, how far it arches and how steeply it runs. */
interface Arc {
  x: number
  z: number
  half: number
  arch: number
  slope?: number
}

export const INK: Material = { color: '#221a1e', rough: 0.3, specular: 0.35 }
const GLINT: Material = { color: '#ffffff', emit: 0.3, rough: 0.4 }
const LIP: Material = { color: '#a04543', rough: 0.5 }
const THROAT: Material = { color: '#7e2f33', rough: 0.8, specular: 0.1 }
const TEAR: Material = { color: '#e4f2ff', rough: 0.08, alpha: 0.45, specular: 1, emit: 0.1 }
const BLUSH = '#e8836f'

const EYE = { x: 0.043, z: -0.012 }
const MOUTH_Z = -0.07

const heightOf = ({ x, z, half, arch, slope = 0 }: Arc, at: number) =>
  z + arch * (1 - ((at - x) / half) ** 2) + slope * (at - x)

export function thread(stage: Stage, head: Clay, arc: Arc, radius: number, of: Material) {
  const across = along(12, (share) => share * 2 - 1)
  const points = across.map((at) => head.front(arc.x + at * arc.half, heightOf(arc, arc.x + at * arc.half), radius / 3))
  const radii = across.map((at) => radius * (1 - 0.6 * at ** 4))
  stage.tube(points, radii, of, 8)
}

/** An eye with a spark of light in it. */
export function beadEye(stage: Stage, head: Clay, x: number, z: number, width: number, height: number) {
  const centre = head.front(x, z, -0.001)
  stage.mesh(bead(centre, [width, width * 0.55, height]), INK)
  stage.mesh(bead(add(centre, [-width * 0.3, -width * 0.42, height * 0.38]), width * 0.25), GLINT)
}

/** A bead between two lids, which cut it off above and below. */
function openEye(stage: Stage, head: Clay, side: Side, face: Face) {
  const { lids = 0, cheeks = 0, gaze = [0, 0], brows = 0, sore = 0 } = face
  const size = face.eyes === 'wide' ? 1.17 : 1
  const [width, height] = [0.0112 * size, 0.0148 * size]
  const half = 0.0155
  const upper: Arc = {
    x: side * (EYE.x + 0.001),
    z: EYE.z + height * (0.42 - 0.72 * lids),
    half,
    arch: height * (0.56 - 0.3 * lids),
    slope: -side * brows * 0.2,
  }
  const lower: Arc = { x: side * EYE.x, z: EYE.z - height * (1.05 - 0.4 * cheeks), half, arch: 0.001 * cheeks }
  const centre = head.front(side * EYE.x + gaze[0] * 0.0048, EYE.z + gaze[1] * 0.003, -0.0005)
  const onFace = ([x, y, z]: V3): V3 => {
    const level = clamp(z, heightOf(lower, x), heightOf(upper, x))
    return head.front(x, level, centre[1] - y)
  }
  const { corners, faces } = bead(centre, [width, width * 0.36, height])
  const iris = {
    at: stage.locate(onFace(add(centre, [0.001, -0.003, -height * 0.62]))),
    radius: 0.011,
    color: '#7a4526',
    strength: 0.9,
  }
  stage.mesh({ corners: corners.map(onFace), faces }, { ...INK, spots: [iris] })
  thread(stage, head, upper, 0.0023, INK)

  const glint = (x: number, z: number, radius: number) =>
    stage.mesh(bead(onFace(add(centre, [x, -width * 0.33, z])), [radius, radius / 2, radius]), GLINT)
  glint(
    -width * 0.3,
    Math.min(height * 0.38, heightOf(upper, centre[0]) - centre[2] - 0.0048),
    0.0027 * (1 - 0.3 * lids),
  )
  if (sore > 0.4) for (const x of [0.1, 0.45]) glint(width * x, -height * (0.62 - 0.4 * x), 0.0014)
}

function eye(stage: Stage, head: Clay, side: Side, face: Face) {
  const { eyes = 'open', brows = 0 } = face
  const lid = (rise: number, arch: number, radius: number) =>
    thread(
      stage,
      head,
      { x: side * (EYE.x + 0.001), z: EYE.z + rise, half: 0.0145, arch, slope: -side * brows * 0.2 },
      radius,
      INK,
    )
  if (eyes === 'smile') return lid(-0.004, 0.009, 0.0027)
  if (eyes === 'closed') return lid(0, -0.007, 0.0025)
  if (eyes === 'down') return lid(-0.004, -0.004, 0.0036)
  openEye(stage, head, side, face)
}

const LIPS = {
  line: { half: 0.0095, arch: -0.001 },
  faint: { half: 0.012, arch: -0.0032 },
  smile: { half: 0.015, arch: -0.006 },
  broad: { half: 0.022, arch: -0.0085 },
  wry: { half: 0.012, arch: -0.0025, slope: 0.22 },
  pressed: { half: 0.013, arch: 0.0012, slope: -0.06 },
  sad: { half: 0.0125, arch: 0.0042 },
}

/** Open mouths by half their width, and by how far the middle of each lip lies above the corners. */
const OPENINGS = {
  parted: { half: 0.0085, upper: 0.0022, lower: -0.0032 },
  open: { half: 0.0075, upper: 0.007, lower: -0.008 },
  talk: { half: 0.013, upper: -0.001, lower: -0.011 },
  laugh: { half: 0.019, upper: -0.001, lower: -0.019 },
  sob: { half: 0.014, upper: 0.009, lower: 0.0005 },
}

function mouth(stage: Stage, head: Clay, shape: Required<Face>['mouth']) {
  if (shape in LIPS) return thread(stage, head, { x: 0, z: MOUTH_Z, ...LIPS[shape as keyof typeof LIPS] }, 0.0019, LIP)
  const { half, upper, lower } = OPENINGS[shape as keyof typeof OPENINGS]
  const corners = MOUTH_Z - (upper + lower) / 3
  const band = (from: number, to: number, width: number, lift: number) => (u: number, v: number) =>
    head.front(
      u * half * width,
      corners + (1 - (u * width) ** 2) ** 0.55 * (upper + (lower - upper) * (from + ((to - from) * (v + 1)) / 2)),
      lift,
    )
  stage.sheet(band(0, 1, 1, 0.0008), THROAT, 24, 6)
  if (shape !== 'laugh' && shape !== 'talk') return
  stage.sheet(band(0, 0.24, 0.85, 0.0012), { color: '#fbf5ea' }, 20, 2)
  stage.sheet(band(0.68, 0.97, 0.6, 0.0012), { color: '#d9706c' }, 20, 2)
}

function tear(stage: Stage, head: Clay, side: Side) {
  const end = side > 0 ? -0.068 : -0.052
  const track = along(6, (share) =>
    head.front(side * (0.05 + 0.004 * Math.sin(share * 3)), -0.025 + (end + 0.025) * share),
  )
  model(stage, 0.0007, TEAR, (drop) =>
    drop.path(
      track,
      along(6, (share) => 0.0016 + 0.0026 * share ** 4),
      0.0005,
    ),
  )
}

function wrinkles(stage: Stage, head: Clay, side: Side) {
  const crease: Material = { color: '#b98668', rough: 0.8 }
  const lines: Arc[] = [
    { x: side * 0.046, z: -0.033, half: 0.012, arch: -0.003 },
    { x: side * 0.029, z: -0.06, half: 0.005, arch: 0.003, slope: -side * 2.2 },
    ...[-0.4, 0.3].map((fan) => ({ x: side * 0.07, z: EYE.z + fan * 0.01, half: 0.006, arch: 0, slope: side * fan })),
  ]
  for (const line of lines) thread(stage, head, line, 0.0012, crease)
  if (side > 0)
    for (const z of [0.044, 0.056]) thread(stage, head, { x: 0, z, half: 0.036, arch: 0.003 }, 0.0011, crease)
}

/** The stains on cheeks and nose and round the eyes, for the material of the skin. */
export function stainsOf(stage: Stage, head: Clay, { blush = 0.35, sore = 0, tired = 0 }: Face): Spot[] {
  const spot = (x: number, z: number, radius: number, strength: number, color = BLUSH) => ({
    at: stage.locate(head.front(x, z)),
    radius,
    color,
    strength,
  })
  return [
    ...SIDES.flatMap((side) => [
      spot(side * 0.06, -0.048, 0.042, blush),
      spot(side * 0.04, -0.026, 0.026, tired * 0.8, '#8a7078'),
      spot(side * 0.046, -0.02, 0.028, sore * 0.85, '#dc5f5c'),
    ]),
    spot(0, -0.028, 0.02, Math.max(blush, sore) * 0.7),
  ].filter(({ strength }) => strength > 0)
}

export function features(stage: Stage, head: Clay, face: Face, hair: string) {
  const { brows = 0, raised = 0 } = face
  for (const side of SIDES) {
    eye(stage, head, side, face)
    const brow = {
      x: side * (0.045 - 0.003 * Math.abs(brows)),
      z: 0.02 + brows * 0.002 + raised * 0.008,
      half: 0.016,
      arch: 0.003 - 0.004 * clamp(brows) + 0.002 * raised,
      slope: -side * brows * 0.42,
    }
    thread(stage, head, brow, 0.0021, { color: hair, rough: 0.9 })
    if (face.tears) tear(stage, head, side)
    if (face.wrinkles) wrinkles(stage, head, side)
  }
  mouth(stage, head, face.mouth ?? 'line')
}
