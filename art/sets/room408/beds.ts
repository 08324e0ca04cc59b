// The four loft beds. Each is built as the far right one and mirrored into its place.
import { cloth, type Material, paint, wood } from '../../kit/materials.ts'
import { printedSheet, sheetMesh } from '../../kit/meshes.ts'
import { along, clamp, place, SIDES, type Side, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { cushion, gingham, hanging, rumples, tiedCurtain } from './fabric.ts'
import { BED_FRONT, BED_LENGTH, BED_UNDERSIDE, DESK_LENGTH, MATTRESS, SIDE_WALL } from './plan.ts'

const FRAME = paint('#e9e2d2')
const LINEN = cloth('#f1ebdf')
/**
 * The bed spans x from 0.78 to 1.65, so its middle is at 1.215 and its width is 0.87.
 */
const MIDDLE = (BED_FRONT + SIDE_WALL) / 2
const WIDTH = SIDE_WALL - BED_FRONT
/**
 * Where the head posts stand, 3 cm short of the full length, so that half a post's thickness still
 * fits inside it.
 */
const HEAD = BED_LENGTH - 0.03
const CURTAIN_ROD = 2.8
const RAIL = MATTRESS + 0.2

export const OUR_QUILT = gingham('#d5e0ee', '#4a70b0')
export const LILAC = '#b2a0d8'

/**
 * Maps a point of the far right bed to one of the four places. The seam at y = 0 stays put, so the
 * feet still meet. With both signs at 1 nothing moves; with just one at -1 the result is a true
 * mirror image, in which lettering would read backwards.
 */
export const mirrored =
  (side: Side, end: Side) =>
  ([x, y, z]: V3): V3 => [side * x, end * y, z]

function frame(stage: Stage) {
  const back = SIDE_WALL - 0.03
  for (const x of [BED_FRONT, back]) stage.box([x, HEAD, 0], [0.055, 0.055, CURTAIN_ROD + 0.03], FRAME, 0.012)
  // This post stops just above the rail, at 1.96, and leaves the gap up to the head post at y =
  // 1.97 for the ladder.
  stage.box([BED_FRONT, DESK_LENGTH + 0.03, 0], [0.055, 0.055, RAIL + 0.06], FRAME, 0.012)
  stage.box([BED_FRONT, 0.5, MATTRESS - 0.06], [0.04, 0.04, RAIL - MATTRESS + 0.12], FRAME, 0.012)
  stage.box([MIDDLE, BED_LENGTH / 2, BED_UNDERSIDE], [WIDTH + 0.03, BED_LENGTH - 0.02, 0.1], wood('#b8946e'), 0.012)
  // The mattress is sunk 3 cm into the board below it, and its top lies exactly at MATTRESS, the
  // height from which the bedding is measured.
  stage.box([MIDDLE, BED_LENGTH / 2, MATTRESS - 0.09], [WIDTH - 0.05, BED_LENGTH - 0.03, 0.09], LINEN, 0.03)
  for (const z of [RAIL - 0.1, RAIL + 0.02]) {
    stage.rod([BED_FRONT, 0.5, z], [BED_FRONT, DESK_LENGTH + 0.03, z], 0.014, FRAME)
    stage.rod([BED_FRONT, HEAD, z], [back, HEAD, z], 0.014, FRAME)
  }
  // The rungs are 0.52 long around y = 1.7, which just fills the space between the two posts.
  for (const z of along(4, (share) => 0.28 + share * 1.05)) {
    stage.box([BED_FRONT, (DESK_LENGTH + BED_LENGTH) / 2, z], [0.045, 0.52, 0.03], wood('#cfa678'))
  }
  stage.rod([BED_FRONT, 0, CURTAIN_ROD], [BED_FRONT, HEAD, CURTAIN_ROD], 0.014, FRAME)
  stage.rod([BED_FRONT, HEAD, CURTAIN_ROD], [SIDE_WALL, HEAD, CURTAIN_ROD], 0.014, FRAME)
  stage.at(place([MIDDLE, BED_LENGTH - 0.27, MATTRESS - 0.01]), () => cushion(stage, [0.6, 0.38, 0.15], LINEN))
}

/** A quilt whose edge hangs over the side of the bed, by `overhang` metres at each point of its length. */
function quilt(stage: Stage, material: Material, rumpled: number, overhang: (v: number) => number) {
  const BEND = 0.075
  const surface = (u: number, v: number): V3 => {
    // Distance across the cloth from the wall: 0 at u = 1 and 1.17 at u = -1. The cloth lies flat
    // for the first 0.81, and `past` is what goes beyond that, 0.36 at most.
    const fromWall = ((1 - u) / 2) * (WIDTH + 0.3)
    const past = Math.max(0, fromWall - WIDTH + 0.06)
    // The cloth first bends round a quarter circle, which uses up 0.075 * π / 2 = 0.118 of `past`.
    // The remaining 0.242 hangs straight, and dividing by 0.24 brings the drop to its full
    // overhang at the hem.
    const turn = clamp(past / BEND, 0, Math.PI / 2)
    const drop = clamp((past - (BEND * Math.PI) / 2) / 0.24) * overhang(v)
    // Close to 1 along most of the quilt and 0 at both ends, where the cloth comes down to the
    // mattress. At v = 0.9 it is still about 0.96.
    const loft = Math.sqrt(1 - Math.abs(v) ** 24)
    const wave = rumples(u, v) * rumpled
    // The hanging part starts at x = 0.745, just in front of the posts. The ripple is 0 or more
    // before it is subtracted, so it pushes the cloth into the aisle and not back into the frame.
    return [
      SIDE_WALL - 0.02 - (fromWall - past) - BEND * Math.sin(turn) - drop * rumpled * 0.07 * (1 + Math.sin(v * 15)),
      0.72 + v * 0.715,
      MATTRESS + loft * (0.07 + wave * Math.cos(turn)) - BEND * (1 - Math.cos(turn)) - drop,
    ]
  }
  // A material with a picture, such as the gingham, needs the mesh made for printed cloth.
  stage.mesh((material.image ? printedSheet : sheetMesh)(surface, 70, 90), material)
}

/** The bed of somebody who is away: quilt pulled smooth, a second one folded on it. */
function madeBed(stage: Stage, color: string) {
  quilt(stage, cloth(color), 0.15, () => 0.13)
  // Layers are 0.085 thick but 0.075 apart, so they press into one another. The lowest also sinks
  // about 1 cm into the quilt.
  for (const layer of [0, 1, 2]) {
    stage.box([MIDDLE - 0.12, 0.36, MATTRESS + 0.06 + layer * 0.075], [0.56, 0.46, 0.085], cloth(color), 0.038)
  }
}

export function shutBeds(stage: Stage) {
  const grey = cloth('#8b9096')
  for (const side of SIDES) {
    for (const end of SIDES) {
      stage.at(mirrored(side, end), () => {
        frame(stage)
        // The hem hangs 5 cm below the mattress top, and the added 5 cm brings the upper edge back
        // to the rod at 2.8.
        const height = CURTAIN_ROD - MATTRESS + 0.05
        stage.at(place([BED_FRONT - 0.05, BED_LENGTH / 2, MATTRESS - 0.05], 90), () =>
          stage.sheet(hanging(HEAD, height, 13), grey, 200, 8),
        )
        stage.at(place([MIDDLE, HEAD + 0.04, MATTRESS - 0.05]), () =>
          stage.sheet(hanging(WIDTH, height, 7), grey, 120, 8),
        )
      })
    }
  }
}

export function beds(stage: Stage) {
  // The bedding is drawn inside the mirrored space, so its callback uses the coordinates of the
  // far right bed wherever the bed ends up.
  const bed = (side: Side, end: Side, curtain: string, bedding: () => void) =>
    stage.at(mirrored(side, end), () => {
      frame(stage)
      stage.at(place([BED_FRONT, HEAD - 0.03, CURTAIN_ROD]), () => tiedCurtain(stage, 1.12, cloth(curtain)))
      bedding()
    })
  // The overhang peaks at 0.32 near the middle, at v = -0.1, and falls evenly to 0.06 once v is
  // about 0.83 away from there.
  const thrownBack = (v: number) => 0.06 + 0.26 * Math.max(0, 1 - Math.abs(v + 0.1) * 1.2)
  bed(1, -1, '#7f98c2', () => quilt(stage, OUR_QUILT, 1, thrownBack))
  bed(1, 1, LILAC, () => {
    quilt(stage, cloth(LILAC), 0.7, () => 0.07)
    const height = CURTAIN_ROD - MATTRESS
    stage.at(place([MIDDLE, HEAD - 0.04, MATTRESS]), () =>
      stage.sheet(hanging(WIDTH - 0.06, height, 7), cloth(LILAC), 140, 10),
    )
  })
  bed(-1, -1, '#c9959c', () => madeBed(stage, '#d3a1a6'))
  bed(-1, 1, '#a3b394', () => madeBed(stage, '#b0bf9f'))
}
