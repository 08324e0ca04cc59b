/*
 * Puts on a puppet's head whatever its look gives a colour for. `headwear` walks the `HEADWEAR`
 * table and hands each wanted piece the stage, its colour and the hair style. A piece is either
 * drawn straight onto the stage as tubes and rods or modelled in a clay of its own and then
 * meshed. Pieces that lie on the hair find their place through `onScalp`, whose last argument
 * lifts them off the scalp; the others use fixed coordinates about the head, with the face towards
 * -y. Ties and ribbons also need the style's knots, and fail for a style that has none.
 */
import { createClay } from '../clay.ts'
import { cloth, type Material } from '../materials.ts'
import { add, along, around, mul, pose, SIDES, TURN, through, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'
import { bearing, between, onScalp } from './hair/scalp.ts'
import { KNOTS } from './hair/styles.ts'
import type { Hair, HairStyle, Look } from './look.ts'

/**
 * Taken from `Look`, so a new colour added there will not compile until `HEADWEAR` has an entry
 * for it.
 */
type Thing = Exclude<keyof Look, keyof Hair | 'skin'>

const plastic = (color: string): Material => ({ color, rough: 0.35, specular: 0.5 })

/**
 * Throws rather than returning an empty list, so a look that asks for ties or ribbons on a loose
 * style stops the build instead of losing them silently.
 */
function knotsOf(style: HairStyle): V3[] {
  if (!(style in KNOTS)) throw new Error(`The style "${style}" has nothing to tie`)
  return KNOTS[style as keyof typeof KNOTS]
}

/** From ear to ear over the hair, leaning forward by `lean`. */
const overTheTop = (lift: number, lean: number) =>
  along(28, (share) => {
    // 0 at both ears and 1 at the crown, so the lean grows towards the top and the direction keeps
    // length 1. With a lean of 0.45 the crown points to about [0, -0.43, 0.90].
    const height = Math.sin(share * Math.PI)
    return onScalp([Math.cos(share * Math.PI), -height * Math.sin(lean), height * Math.cos(lean)], lift)
  })

/** A bow around the origin, facing -y. */
export function bow(stage: Stage, size: number, material: Material) {
  const clay = createClay(size / 24)
  for (const side of SIDES) {
    for (const rise of [0.3, -0.12]) {
      clay.limb([0, 0, 0], [side * size * 0.8, 0, size * rise], size * 0.1, size * 0.32, size * 0.06, {
        across: [0, 1, 0],
        by: 1.7,
      })
    }
  }
  clay.ball([0, -size * 0.06, 0], size * 0.21, size * 0.03)
  stage.mesh(clay.mesh(), material)
}

function glasses(stage: Stage, color: string) {
  const wire = (points: V3[]) => stage.tube(points, 0.0026, { color, rough: 0.35, metal: 0.3 }, 8)
  for (const side of SIDES) {
    wire(
      along(32, (share) => {
        // Runs from 0.015 to 0.075. As y grows with x, the outer rim lies about 0.011 farther back
        // than the inner one and the lens follows the face. The side pieces start at the outer
        // rim, and the bridge spans the 0.03 between the inner ones.
        const x = 0.045 + 0.03 * Math.cos(share * TURN)
        return [side * x, -0.134 + 0.18 * x, -0.014 + 0.027 * Math.sin(share * TURN)]
      }),
    )
    wire([
      [side * 0.075, -0.12, -0.01],
      [side * 0.102, -0.08, -0.005],
      [side * 0.118, -0.01, 0],
    ])
  }
  wire(along(6, (share) => [0.03 * (share - 0.5), -0.132, -0.011 + 0.004 * Math.sin(share * Math.PI)]))
}

const HEADWEAR: Record<Thing, (stage: Stage, color: string, style: HairStyle) => void> = {
  glasses,

  clip(stage, color) {
    const clay = createClay(0.0016)
    const course = along(4, (share) => onScalp(between(bearing(-36, 36), bearing(-58, 21), share), 1.15))
    clay.path(course, 0.0075, 0.0005)
    stage.mesh(clay.mesh(), plastic(color))
  },

  bow(stage, color) {
    // This calls the exported `bow`, not itself: a method's name is not in scope inside its own
    // body.
    stage.at(pose(onScalp(bearing(-40, 40), 1.22), -22, -22, -34), () => bow(stage, 0.07, cloth(color)))
  },

  ties(stage, color, style) {
    for (const knot of knotsOf(style)) {
      const ring = around(knot, 16).map((out) => add(onScalp(knot, 1.13), mul(out, 0.021)))
      // The first point is repeated to bring the tube back to its start.
      stage.tube([...ring, ring[0]], 0.01, cloth(color))
    }
  },

  ribbons(stage, color, style) {
    for (const knot of knotsOf(style)) {
      // Mirrors the turns for knots on either side; a knot in the middle gives 0 and its bow stays
      // upright.
      const side = Math.sign(knot[0])
      const at = add(onScalp(knot, 1.22), [0, -0.04, 0.008])
      stage.at(pose(at, side * 15, 0, side * 42), () => bow(stage, 0.046, cloth(color)))
    }
  },

  band(stage, color) {
    for (const lean of [0.38, 0.45, 0.52]) stage.tube(overTheTop(1.12, lean), 0.008, cloth(color))
  },

  beret(stage, color) {
    const clay = createClay(0.004)
    clay.ball([0, 0, 0], [0.152, 0.15, 0.05])
    clay.ball([0, 0, -0.02], [0.125, 0.128, 0.04], 0.02)
    clay.limb([0, 0, 0.045], [0.004, 0, 0.066], 0.006, 0.005)
    stage.at(pose([0.022, 0.015, 0.132], 0, -10, 14), () => stage.mesh(clay.mesh(), cloth(color)))
  },

  cap(stage, color) {
    const clay = createClay(0.004)
    clay.ball([0, 0, 0], [0.142, 0.148, 0.112])
    clay.cut.slab([0, 0, -0.11], [0.2, 0.2, 0.1], 0.01)
    for (const x of [-0.05, -0.025, 0, 0.025, 0.05]) {
      // Lowers the outer strips so that the peak arches: 0 in the middle, 5 * 0.05 * 0.05 = 0.0125
      // at the edges.
      const sag = 5 * x * x
      clay.limb([x, -0.1, 0.02 - sag], [x, -0.175, -0.014 - sag], 0.052, 0.045, 0.004, { across: [0, -0.4, 1], by: 5 })
    }
    clay.ball([0, 0, 0.113], 0.01, 0.002)
    stage.at(pose([0, 0.008, 0.07], 0, -6), () => stage.mesh(clay.mesh(), cloth(color)))
  },

  tube(stage, color) {
    for (const side of SIDES) {
      const course = through([
        [0, -0.123, -0.044],
        [side * 0.045, -0.115, -0.045],
        [side * 0.088, -0.08, -0.038],
        [side * 0.115, -0.01, -0.005],
      ])
      stage.tube(along(16, course), 0.0026, plastic(color), 8)
      stage.rod([side * 0.005, -0.123, -0.044], [side * 0.005, -0.124, -0.034], 0.002, plastic(color))
    }
  },

  headphones(stage, color) {
    stage.tube(overTheTop(1.22, 0.1), 0.01, plastic(color))
    const clay = createClay(0.003)
    for (const side of SIDES) clay.ball([side * 0.15, 0, -0.008], [0.026, 0.044, 0.05])
    stage.mesh(clay.mesh(), plastic(color))
  },
}

export function headwear(stage: Stage, look: Look) {
  for (const [thing, putOn] of Object.entries(HEADWEAR)) {
    const color = look[thing as Thing]
    // A colour that is undefined or empty leaves the piece off.
    if (color) putOn(stage, color, look.style)
  }
}
