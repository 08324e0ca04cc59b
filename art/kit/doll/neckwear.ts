// What is worn round the neck and on the chest. In a portrait this is all that shows of the clothes.
import { type Clay, createClay } from '../clay.ts'
import type { Material } from '../materials.ts'
import { add, along, SIDES, TURN, through, type V3 } from '../space.ts'
import type { Stage } from '../stage.ts'

/** `shirt` is what shows in the opening of a jacket or cardigan. */
type Piece = 'shirt' | 'collar' | 'tie' | 'rollneck' | 'hood' | 'apron' | 'scarf'

export type Neckwear = Partial<Record<Piece, Material>>

interface Wearer {
  /**
   * In the same coordinates as the jumper, while `onChest` takes offsets from this point.
   */
  neck: V3
  /** A point on the front of the jumper, measured from the neck. */
  onChest(x: number, z: number, lift: number): V3
}

/** A ring about the neck whose back is higher than its front by twice `tilt`. */
const roundNeck = (neck: V3, height: number, radius: number, tilt: number) =>
  along(24, (share) => {
    // 1 at the nape and -1 at the throat, since +y is the back. The collar, with height 0.022 and
    // tilt 0.01, thus lies at 0.032 behind and 0.012 in front.
    const back = Math.sin(share * TURN)
    return add(neck, [Math.cos(share * TURN) * radius, 0.006 + back * radius * 0.95, height + back * tilt])
  })

const FLAT_ON_CHEST = { across: [0, 1, -0.5] as V3, by: 3 }

const PIECES: Record<Piece, (clay: Clay, wearer: Wearer) => void> = {
  shirt(clay, { neck, onChest }) {
    clay.limb(neck, add(neck, [0, 0, 0.014]), 0.052, 0.049)
    // Five strips start side by side below the neck and run together at one point, filling a V.
    // The outermost goes from x = 0.03 at the top through 0.015 halfway to 0. The negative lift
    // sinks them slightly into the jumper.
    for (const spread of [-1, -0.5, 0, 0.5, 1]) {
      const course = along(6, (down) => onChest(spread * 0.03 * (1 - down), 0.004 - 0.11 * down, -0.003))
      clay.path(course, 0.008, 0.004)
    }
  },

  collar(clay, { neck, onChest }) {
    clay.path(roundNeck(neck, 0.022, 0.046, 0.01), 0.011, 0.002)
    for (const side of SIDES) {
      clay.limb(
        onChest(side * 0.026, 0.004, 0.008),
        onChest(side * 0.04, -0.036, 0.007),
        0.022,
        0.005,
        0.002,
        FLAT_ON_CHEST,
      )
    }
  },

  tie(clay, { onChest }) {
    clay.ball(onChest(0, -0.008, 0.012), 0.011)
    const course = along(5, (down) => onChest(0, -0.02 - 0.16 * down, 0.008))
    // Course and radii are both made with `along(5, ...)`, which gives one radius for each point;
    // change the two counts together. The blade widens from 0.009 to 0.019.
    clay.path(
      course,
      along(5, (down) => 0.009 + 0.01 * down),
      0.002,
      FLAT_ON_CHEST,
    )
  },

  rollneck(clay, { neck }) {
    // The two rolls are 0.018 apart and 0.016 thick, so they overlap and leave only a crease
    // between them.
    for (const height of [0.006, 0.024]) clay.path(roundNeck(neck, height, 0.05, 0.006), 0.016, 0.006)
  },

  hood(clay, { neck, onChest }) {
    clay.path(roundNeck(neck, 0.012, 0.078, 0.032), 0.026, 0.004)
    clay.ball(add(neck, [0, 0.1, 0]), [0.095, 0.05, 0.075], 0.02)
    for (const side of SIDES)
      clay.path(
        along(4, (down) => onChest(side * 0.026, -0.03 - 0.1 * down, 0.005)),
        0.004,
        0.001,
      )
  },

  apron(clay, { onChest }) {
    for (const side of SIDES)
      clay.path(
        along(5, (down) => onChest(side * 0.05, -0.008 - 0.06 * down, 0)),
        0.009,
        0.002,
      )
    // Eleven strips, 0.011 apart and 0.009 in radius, overlap into one bib. It starts at -0.06,
    // while the straps reach down to -0.068, so there is no gap between them.
    for (const x of along(10, (share) => 0.11 * (share - 0.5))) {
      clay.path(
        along(6, (down) => onChest(x, -0.06 - 0.3 * down, -0.002)),
        0.009,
        0.006,
      )
    }
  },

  scarf(clay, { neck }) {
    // About six and a half waves go round the ring. The girth ends within 2% of where it began, so
    // no step shows where the ends meet.
    const bunched = (girth: number) => along(24, (share) => girth * (1 + 0.1 * Math.sin(share * 41)))
    clay.path(roundNeck(neck, 0, 0.072, 0.012), bunched(0.032))
    // Tilted against the lower ring: the two are 0.015 apart at the nape and 0.055 at the throat,
    // so the scarf opens towards the front.
    clay.path(roundNeck(neck, 0.035, 0.065, -0.008), bunched(0.028))
    // The end that hangs down is ribbed, and each rib runs out in a tassel.
    for (const rib of along(6, (share) => share * 2 - 1)) {
      // The end hangs at fixed offsets from the neck and does not follow the jumper as `onChest`
      // would. The square of `rib` sets the outer ribs back a little, which rounds the end across
      // its width.
      const end = through([
        [0.04 + rib * 0.022, -0.085, 0.01],
        [0.045 + rib * 0.032, -0.122 + 0.008 * rib * rib, -0.06],
        [0.04 + rib * 0.037, -0.128, -0.16],
        [0.035 + rib * 0.038, -0.128, -0.26],
      ])
      clay.path(
        along(8, (down) => add(neck, end(down))),
        0.0085,
        0.0005,
      )
      clay.limb(add(neck, end(1)), add(neck, add(end(1), [rib * 0.004, 0, -0.045])), 0.0035, 0.0045, 0.001)
    }
  },
}

export function neckwear(stage: Stage, worn: Neckwear, neck: V3, jumper: Clay) {
  // The front is read off the jumper's clay while the pieces are being shaped, so the jumper must
  // be modelled before this is called.
  const wearer: Wearer = { neck, onChest: (x, z, lift) => jumper.front(neck[0] + x, neck[2] + z, lift) }
  for (const [piece, shape] of Object.entries(PIECES)) {
    const material = worn[piece as Piece]
    if (!material) continue
    // A fresh clay for each piece lets it have its own material and keeps it from melting into its
    // neighbours.
    const clay = createClay(0.003)
    shape(clay, wearer)
    stage.mesh(clay.mesh(), material)
  }
}
