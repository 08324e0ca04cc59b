// A face is a few beads and threads pressed into the clay.
import { bead, type Clay, createClay } from '../clay.ts'
import type { Material, Spot } from '../materials.ts'
import { add, along, SIDES, type Side } from '../space.ts'
import type { Stage } from '../stage.ts'

export interface Face {
  eyes?: 'open' | 'wide' | 'down' | 'closed' | 'smile'
  mouth?: 'line' | 'smile' | 'sad' | 'open' | 'laugh'
  /** Above 0 their inner ends rise in worry, below 0 they sink. */
  brows?: number
  blush?: number
  tears?: boolean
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
const TEAR: Material = { color: '#dff0ff', rough: 0.05, glass: 0.7, specular: 0.8 }
const BLUSH = '#e8836f'

const EYE = { x: 0.043, z: -0.012 }
const MOUTH_Z = -0.07

export function thread(stage: Stage, head: Clay, { x, z, half, arch, slope = 0 }: Arc, radius: number, of: Material) {
  const across = along(12, (share) => share * 2 - 1)
  const points = across.map((at) => head.front(x + at * half, z + arch * (1 - at * at) + slope * at * half, radius / 3))
  const radii = across.map((at) => radius * (1 - 0.6 * at ** 4))
  stage.tube(points, radii, of, 8)
}

/** An eye with a spark of light in it. */
export function beadEye(stage: Stage, head: Clay, x: number, z: number, width: number, height: number) {
  const centre = head.front(x, z, -0.001)
  stage.mesh(bead(centre, [width, width * 0.55, height]), INK)
  stage.mesh(bead(add(centre, [-width * 0.3, -width * 0.42, height * 0.38]), width * 0.25), GLINT)
}

function eye(stage: Stage, head: Clay, side: Side, eyes: Required<Face>['eyes']) {
  const x = side * EYE.x
  const lid = (rise: number, arch: number, radius: number) =>
    thread(stage, head, { x: x + side * 0.001, z: EYE.z + rise, half: 0.0145, arch }, radius, INK)
  if (eyes === 'smile') return lid(-0.004, 0.009, 0.0027)
  if (eyes === 'closed') return lid(0, -0.007, 0.0025)
  if (eyes === 'down') return lid(-0.004, -0.004, 0.0036)
  const size = eyes === 'wide' ? 1.15 : 1
  beadEye(stage, head, x, EYE.z, 0.0105 * size, 0.0145 * size)
  lid(0.0065 * size, 0.008 * size, 0.0019)
}

function mouth(stage: Stage, head: Clay, shape: Required<Face>['mouth']) {
  if (shape === 'open') return stage.mesh(bead(head.front(0, MOUTH_Z, -0.002), [0.008, 0.005, 0.009]), THROAT)
  if (shape === 'laugh') {
    const halfMoon = (u: number, v: number) =>
      head.front(u * 0.017, MOUTH_Z + 0.006 - (1 - u * u) ** 0.6 * (0.0095 - 0.0085 * v), 0.0008)
    return stage.sheet(halfMoon, THROAT, 20, 6)
  }
  const [half, arch] = { line: [0.0095, -0.001], smile: [0.015, -0.006], sad: [0.0125, 0.0035] }[shape]
  thread(stage, head, { x: 0, z: MOUTH_Z, half, arch }, 0.0019, LIP)
}

function tear(stage: Stage, head: Clay, side: Side) {
  const drop = createClay(0.0012)
  drop.limb(head.front(side * 0.047, -0.03, 0.001), head.front(side * 0.049, -0.06), 0.0025, 0.0045, 0.002)
  stage.mesh(drop.mesh(), TEAR)
}

/** The stains on cheeks and nose, for the material of the skin. */
export function blushOf(stage: Stage, head: Clay, { blush = 0.35 }: Face): Spot[] {
  const spot = (x: number, z: number, radius: number, strength: number) => ({
    at: stage.locate(head.front(x, z)),
    radius,
    color: BLUSH,
    strength,
  })
  return [...SIDES.map((side) => spot(side * 0.06, -0.048, 0.042, blush)), spot(0, -0.028, 0.02, blush * 0.7)]
}

export function features(stage: Stage, head: Clay, face: Face, hair: string) {
  const { eyes = 'open', brows = 0 } = face
  for (const side of SIDES) {
    eye(stage, head, side, eyes)
    const brow = { x: side * 0.045, z: 0.022 + brows * 0.004, half: 0.015, arch: 0.003, slope: -side * brows * 0.35 }
    thread(stage, head, brow, 0.0019, { color: hair, rough: 0.9 })
    if (face.tears) tear(stage, head, side)
  }
  mouth(stage, head, face.mouth ?? 'line')
}
