// The achievements: one small thing each, on a plain card. The app's host shows them, so they are true JPEGs.
import { type Card, DYE } from '../../cast/colors.ts'
import { piece } from '../../kit/animal.ts'
import { bead } from '../../kit/clay.ts'
import { INK } from '../../kit/doll/face.ts'
import { cloth, type Material, paint, wood } from '../../kit/materials.ts'
import { latheMesh, printedSheet } from '../../kit/meshes.ts'
import { photo } from '../../kit/picture.ts'
import { add, along, place, pose, SIDES, TURN, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { paperCup } from '../../props/belongings.ts'
import { glazed, outline } from '../../props/table.ts'
import { knitting, PURPLE, scarfEnd } from '../../props/wool.ts'
import { CHROME, disc, PETROL, TRIM } from '../../sets/building/fittings.ts'
import { gingham } from '../../sets/room408/fabric.ts'
import { cookedNoodles, cup } from '../../sets/room408/noodles.ts'
import { mug, PAPER } from '../../sets/room408/things.ts'
import { sized, studio } from '../../sets/studio.ts'
import { hamster, owlOverPhone, pandaUnderQuilt } from './creatures.ts'

const GOLDEN: Material = { color: '#e2b448', metal: 0.45, rough: 0.3 }

/** A flat round of the x-z plane. */
const hoop = ([x, y, z]: V3, radius: number) =>
  along(40, (share): V3 => [x + radius * Math.cos(share * TURN), y, z + radius * Math.sin(share * TURN)])

/**
 * The body and its tail are one piece of clay, so they melt together. The dots get their places
 * from the finished piece through `front`, not from written numbers, and therefore come after it.
 */
function speechBubble(stage: Stage, color: string) {
  const bubble = piece(stage, glazed(color), (clay) => {
    clay.ball([0, 0, 0], [0.12, 0.035, 0.088])
    clay.limb([-0.04, 0, -0.05], [-0.075, 0, -0.115], 0.026, 0.006)
  })
  for (const x of [-0.045, 0, 0.045]) stage.mesh(bead(bubble.front(x, 0), 0.013), paint(DYE.white))
}

function oneAgainstSeven(stage: Stage) {
  for (let index = 0; index < 7; index++) {
    // Seven bubbles from -0.38 to 3.52 radians, about -22 to 202 degrees: an arc that starts a
    // little below the middle on the right and ends as low on the left. Index 3 gives 1.57, the
    // top. The tilt, 25 times the cosine, leans each bubble outwards, by 23 degrees at the ends
    // and hardly at all at the top.
    const angle = (index / 6) * 3.9 - 0.38
    sized(
      stage,
      pose([0.165 * Math.cos(angle), 0.08, 0.165 * Math.sin(angle) - 0.01], 0, 0, 25 * Math.cos(angle)),
      0.38,
      () => speechBubble(stage, '#7f8ea8'),
    )
  }
  stage.at(place([0, -0.04, -0.05]), () => speechBubble(stage, '#e2642c'))
}

/**
 * The 75 radians make about 12 loops, so 500 steps leave some 42 points for each. The height runs
 * slightly faster, at 79, so the loops change slowly from round to slanting, while the slower
 * waves move them about.
 */
function scribble(stage: Stage) {
  stage.tube(
    along(
      500,
      (share): V3 => [
        0.085 * Math.cos(share * 75) + 0.075 * Math.sin(share * 9),
        0.04 + 0.01 * Math.sin(share * 31),
        -0.07 + 0.06 * Math.sin(share * 75 + share * 4) + 0.04 * Math.cos(share * 14),
      ],
    ),
    0.006,
    paint('#24222a'),
    6,
  )
  // The pencil is built upwards from its point at the origin, so the tilt of 34 degrees swings it
  // about the point, which stays on the scribble. Each profile starts where the one before it
  // ends, or slightly lower.
  stage.at(pose([-0.03, -0.02, -0.07], 0, 0, 34), () => {
    stage.lathe([0, 0, 0], outline('0 0, 11 26'), INK)
    stage.lathe([0, 0, 0], outline('11 26, 34 80'), wood('#ecd0a4'))
    // Six segments give a six-sided shaft. It goes through `mesh`, since `stage.lathe` can't turn
    // smoothing off and the edges would look rounded.
    stage.mesh(latheMesh([0, 0, 0], outline('36 80, 36 200'), 6), paint('#f2b82c'), { smooth: false })
    stage.lathe([0, 0, 0], outline('37 198, 37 226'), CHROME)
    stage.lathe([0, 0, 0], outline('35 226, 35 255, 26 266, 0 268'), paint(DYE.pink))
  })
}

/**
 * The plates end at x 0.085 and begin again at 0.1. The rod runs across that gap from -0.16 to
 * 0.195, which is what shows the bolt as shut.
 */
function boltWithRosette(stage: Stage) {
  stage.box([-0.05, 0.02, 0], [0.27, 0.014, 0.13], GOLDEN, 0.006)
  stage.box([0.14, 0.02, 0], [0.08, 0.014, 0.13], GOLDEN, 0.006)
  stage.rod([-0.16, -0.005, 0.065], [0.195, -0.005, 0.065], 0.018, CHROME)
  for (const x of [-0.14, 0.05, 0.14]) disc(stage, [x - 0.018, 0, 0.065], [x + 0.018, 0, 0.065], 0.03, GOLDEN)
  stage.mesh(bead([-0.04, -0.045, 0.075], 0.023), CHROME)
  // The tails cross at the top. The shift of 0.003 to either side keeps two strips of 0.005 apart,
  // so their faces never share a plane.
  for (const side of SIDES)
    stage.at(pose([-0.04, -0.02, -0.06], 0, 0, side * 17), () =>
      stage.box([0, side * 0.003, -0.14], [0.042, 0.005, 0.14], cloth(DYE.red)),
    )
  // `hoop` gives 41 points, the last on top of the first. Indices 1, 4 and so on up to 40 leave 14
  // beads, close enough to overlap into a frill.
  for (const at of hoop([-0.04, -0.035, -0.055], 0.045).filter((_, index) => index % 3 === 1))
    stage.mesh(bead(at, [0.021, 0.01, 0.021]), cloth(DYE.red))
  stage.mesh(bead([-0.04, -0.042, -0.055], [0.033, 0.012, 0.033]), GOLDEN)
}

function steamingNoodles(stage: Stage) {
  sized(stage, pose([0, 0.03, -0.18], 0, 22), 2.1, () => {
    cup(stage)
    cookedNoodles(stage)
  })
  // The steam stands outside the nodding cup, so it rises straight up. Its radius grows from 0.002
  // at the ends to 0.009 halfway.
  for (const x of [-0.06, 0, 0.06])
    stage.tube(
      along(20, (share): V3 => [x + 0.013 * Math.sin(share * 7), -0.05, 0.1 + 0.1 * share]),
      along(20, (share) => 0.002 + 0.007 * Math.sin(share * Math.PI)),
      paint(DYE.white),
    )
}

function emptyPurse(stage: Stage) {
  stage.at(pose([-0.03, 0, -0.06], 0, 16, -8), () => {
    piece(stage, cloth(DYE.wine), (clay) => {
      clay.ball([0, 0, -0.02], [0.16, 0.075, 0.11])
      for (const x of [-2, -1, 0, 1, 2])
        clay.limb([x * 0.055, -0.02, -0.03], [x * 0.042, -0.02, 0.07], 0.04, 0.028, 0.006)
    })
    // Two bows that meet at x 0.12 and -0.12 and stand 0.15 apart in the middle, which holds the
    // mouth open. The root makes them part quickly near the hinges; its base must not fall below
    // 0, or the points become NaN.
    for (const side of SIDES) {
      stage.tube(
        along(
          20,
          (share): V3 => [
            0.12 * Math.cos(share * Math.PI),
            side * 0.075 * Math.sin(share * Math.PI) ** 0.5,
            0.07 + 0.03 * Math.sin(share * Math.PI),
          ],
        ),
        0.009,
        GOLDEN,
      )
      stage.mesh(bead([side * 0.012, side * 0.08, 0.118], 0.016), GOLDEN)
    }
    // `out` goes from 0 in the purse to 1 at the free edge. The squared terms leave the cloth
    // straight at first, then pull it to the right and down: at the free edge its left corner is
    // at height 0.275 and its right one at 0.155.
    const lining = (u: number, v: number): V3 => {
      const out = (v + 1) / 2
      return [
        u * (0.09 - 0.02 * out) + 0.11 * out ** 2,
        0.012 * Math.sin(u * 7),
        0.08 + 0.135 * out - 0.06 * u * out ** 2,
      ]
    }
    stage.mesh(printedSheet(lining, 30, 12), gingham(DYE.white, DYE.pink))
  })
  disc(stage, [0.16, -0.05, -0.17], [0.162, -0.06, -0.168], 0.028, paint(DYE.white))
  for (const x of [0.154, 0.17]) stage.mesh(bead([x, -0.06, -0.168], 0.004), INK)
}

function paperPlane(stage: Stage) {
  stage.box([0.05, 0.1, -0.19], [0.26, 0.02, 0.39], TRIM)
  stage.box([0.05, 0.088, -0.19], [0.21, 0.01, 0.365], { color: '#11141f', specular: 0 })
  // The box ends at its own origin, which lies on the right edge of the dark pane, so turning it
  // by 62 degrees swings it towards the viewer as on a hinge.
  stage.at(place([0.155, 0.08, -0.19], 62), () => stage.box([-0.09, 0, 0], [0.18, 0.014, 0.36], PETROL))
  const [nose, keel]: V3[] = [
    [0.09, 0.06, 0.06],
    [-0.13, -0.05, -0.07],
  ]
  const tips: V3[] = [
    [-0.21, 0, 0.04],
    [-0.14, -0.05, -0.015],
    [-0.13, -0.07, -0.03],
    [-0.07, -0.14, -0.1],
  ]
  // Corner 0 is the nose, 1 the keel and 2 to 5 the tips, so a new tip must go at the end or the
  // faces need new numbers. The -1 closes a triangle, and `mesh` passes it on unshifted. Without
  // smoothing the folds stay sharp.
  stage.mesh(
    {
      corners: [nose, keel, ...tips],
      faces: [
        [0, 2, 3, -1],
        [0, 3, 1, -1],
        [0, 1, 4, -1],
        [0, 4, 5, -1],
      ],
    },
    paint('#ffffff'),
    { smooth: false },
  )
}

function ballot(stage: Stage) {
  stage.at(pose([0, 0, -0.15], -14, -8, -6), () => {
    stage.box([0, 0, 0], [0.26, 0.005, 0.3], PAPER, 0.002)
    // The second leaf turns about the left edge of the first, at -0.13, and leans away behind it.
    // Its far edge comes to about 0.139, so a narrow strip shows beyond the front leaf's 0.13.
    stage.at(place([-0.13, 0.004, 0.004], 22), () =>
      stage.box([0.145, 0, 0], [0.29, 0.005, 0.3], paint('#ddd5c2'), 0.002),
    )
    for (const z of [0.03, 0.06]) stage.box([0, -0.003, z], [0.17, 0.002, 0.009], paint('#8d8880'), 0)
    // Two limbs, thick at the top and thin where they meet at the bottom, make the heart.
    piece(stage, glazed('#d8384a'), (clay) => {
      for (const side of SIDES)
        clay.limb([side * 0.036, -0.008, 0.215], [0, -0.008, 0.115], 0.044, 0.01, 0.003, { across: [0, 1, 0], by: 2.5 })
    })
  })
}

function halfPastOne(stage: Stage) {
  const centre: V3 = [0, 0.08, 0.06]
  disc(stage, centre, add(centre, [0, -0.01, 0]), 0.135, PAPER)
  stage.tube(hoop(add(centre, [0, -0.01, 0]), 0.135), 0.012, GOLDEN)
  // Sine for x and cosine for z put hour 0 at the top and run clockwise. Both hands use the hour
  // scale: 1.5 points at 45 degrees, halfway between one and two, and 6 is the minute hand at
  // thirty minutes.
  const towards = (hour: number, reach: number) =>
    add(centre, [reach * Math.sin((hour / 12) * TURN), -0.018, reach * Math.cos((hour / 12) * TURN)])
  for (let hour = 0; hour < 12; hour++) stage.mesh(bead(towards(hour, 0.11), 0.005), INK)
  stage.rod(towards(0, 0), towards(1.5, 0.065), 0.008, INK)
  stage.rod(towards(0, 0), towards(6, 0.098), 0.0055, INK)
  for (const side of SIDES) sized(stage, place([side * 0.11, -0.05, -0.2]), 1.45, () => paperCup(stage))
}

function wristbands(stage: Stage) {
  for (const side of SIDES) {
    stage.at(pose([side * 0.065, 0, 0], 0, 90 + side * 42, side * 8), () => {
      // The profile returns to its first point, which closes the ring's section and gives the band
      // an inner wall.
      stage.lathe(
        [0, 0, 0],
        outline('112 -24, 117 -24, 117 24, 112 24, 112 -24'),
        paint(side > 0 ? '#8fc4e8' : '#f0a8b4'),
        64,
      )
      // The strip bends over 1.1 radians, about 63 degrees, which needs the 16 columns. It is
      // straight across its width, so one row is enough.
      stage.at(place([0, 0, 0], side > 0 ? 20 : 200), () =>
        stage.sheet(
          (u, v) => [0.119 * Math.sin(u * 0.55), -0.119 * Math.cos(u * 0.55), v * 0.018],
          paint('#ffffff'),
          16,
          1,
        ),
      )
    })
  }
}

function tooManyKeys(stage: Stage) {
  stage.tube(hoop([0, 0, 0.07], 0.075), 0.008, CHROME)
  for (let key = 0; key < 13; key++) {
    const steel = key % 2 ? GOLDEN : { ...CHROME, metal: 0.4 }
    // The keys fan from -93 to 93 degrees about the ring's centre. Three depths in turn keep
    // neighbours from running through each other.
    stage.at(pose([0, -0.012 * (key % 3), 0.07], 0, 0, (key - 6) * 15.5), () => {
      // Measured from the ring's centre to the key's tip: 0.25 for key 6, 0.223 for key 5, 0.178
      // for key 0. The bits are placed from this end, so they stay at the tip whatever the length.
      const reach = 0.25 - 0.012 * Math.abs(key - 6) - 0.015 * (key % 2)
      stage.tube(hoop([0, 0, -0.09], 0.02), 0.007, steel, 8)
      stage.rod([0, 0, -0.11], [0, 0, -reach], 0.0075, steel)
      for (const z of [0.003, 0.028]) stage.box([0.014, 0, z - reach], [0.026, 0.008, 0.015], steel, 0.002)
    })
  }
}

/**
 * Turns of 10 and 168 degrees bring the same side of both mugs, their own +x, to the middle.
 */
function hookedMugs(stage: Stage) {
  sized(stage, pose([-0.118, 0, -0.1], 10, 14, -3), 2, () => mug(stage, '#4f8a94'))
  sized(stage, pose([0.118, 0, -0.075], 168, -14, 6), 2, () => mug(stage, DYE.cream))
}

/** Folded small and tied like a present. It must never form an open loop. */
function knottedScarf(stage: Stage) {
  // Each layer lies 0.07 lower and 0.012 further back than the last. The folds are separate strips
  // with free ends.
  for (const layer of [0, 1, 2]) {
    const fold = along(
      8,
      (share): V3 => [0.34 * (share - 0.5), 0.05 - 0.05 * Math.sin(share * Math.PI) ** 0.5, 0.09 - layer * 0.07],
    )
    stage.at(place([0, layer * 0.012, 0]), () => knitting(stage, fold, 0.085, [0, -1, 0.35]))
  }
  const lighter = { ...PURPLE, color: '#9a78c4' }
  for (const side of SIDES)
    scarfEnd(
      stage,
      [
        [0, -0.04, 0.04],
        [side * 0.05, -0.06, -0.04],
        [side * 0.1, -0.06, -0.14],
      ],
      [0, -1, 0],
      0.075,
    )
  // The knot is half a ring, bulging towards the viewer. The function gives the direction outwards
  // from about the ring's centre, so the knitting faces out all the way round.
  knitting(
    stage,
    along(
      8,
      (share): V3 => [
        0.014 * (share - 0.5),
        -0.04 - 0.055 * Math.sin(share * Math.PI),
        0.04 + 0.05 * Math.cos(share * Math.PI),
      ],
    ),
    0.075,
    ([, y, z]) => [0, y + 0.039, z - 0.04],
    lighter,
  )
}

/**
 * The order sets the file names: `scribble`, second here, becomes achievement2.jpg. A new entry in
 * the middle renames all that follow, so add at the end.
 */
const THINGS: [(stage: Stage) => void, Card][] = [
  [oneAgainstSeven, 'straw'],
  [scribble, 'cream'],
  [boltWithRosette, 'petrol'],
  [steamingNoodles, 'navy'],
  [emptyPurse, 'mint'],
  [owlOverPhone, 'lilac'],
  [hamster, 'sky'],
  [paperPlane, 'coral'],
  [ballot, 'moss'],
  [halfPastOne, 'wine'],
  [wristbands, 'navy'],
  [tooManyKeys, 'cocoa'],
  [pandaUnderQuilt, 'navy'],
  [hookedMugs, 'rose'],
  [knottedScarf, 'straw'],
]

/**
 * The ending .jpg is what makes `photo` encode a JPEG. Size and samples replace its usual 640 and
 * 32, but the preview stays 300 wide, larger than the finished picture.
 */
export default THINGS.map(([thing, backdrop], index) =>
  photo(
    `achievements/achievement${index + 1}.jpg`,
    (stage) => {
      // The studio comes first because a thing may change what is already on the stage:
      // `pandaUnderQuilt` dims the area lamps hung before it.
      studio(stage, backdrop)
      thing(stage)
    },
    { width: 256, height: 256, samples: 64 },
  ),
)
