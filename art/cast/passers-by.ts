// Extras: quick, coarse puppets for crowds and backgrounds. Each faces -y and is told from the next by its number.

import { bead, model } from '../kit/clay.ts'
import { INK } from '../kit/doll/face.ts'
import { type Posture, skeletonOf, walking } from '../kit/doll/skeleton.ts'
import { cloth, skin } from '../kit/materials.ts'
import { add, along, mix, place, pose, SIDES, scaled, type V3 } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'
import { DYE, HAIR } from './colors.ts'

/**
 * Eleven coats, three trousers and five heads of hair: the lengths share no factor, so the three
 * come together again only after 165 numbers. A colour added to one list can shorten that run.
 */
const COATS = [
  DYE.navy,
  DYE.beige,
  DYE.sage,
  DYE.plum,
  DYE.white,
  DYE.petrol,
  DYE.ochre,
  DYE.grey,
  DYE.pink,
  DYE.brown,
  DYE.blue,
]
const LEGS = [DYE.slate, DYE.black, DYE.brown]
const HAIRS = [HAIR.ink, HAIR.coffee, HAIR.chestnut, HAIR.ink, HAIR.brown]
/** How far below the ears the hair ends. */
const CUTS = [0.02, 0.26, 0.11, 0.02, 0.18]

function plainHead(stage: Stage, number: number) {
  const length = CUTS[number % CUTS.length]
  stage.mesh(bead([0, -0.01, -0.015], [0.12, 0.122, 0.132]), skin())
  for (const side of SIDES) stage.mesh(bead([side * 0.046, -0.12, -0.02], [0.011, 0.007, 0.014]), INK)
  model(stage, 0.009, { color: HAIRS[(number * 3) % HAIRS.length], rough: 0.55 }, (hair) => {
    hair.ball([0, 0.015, 0.03], [0.136, 0.14, 0.134])
    // Strands start on an arc that is open towards the face. Those at the back hang up to 0.03
    // lower than those at the sides: with a cut of 0.26 they end at -0.29 behind and -0.26 beside
    // the ears.
    for (const angle of along(13, (share) => (share * 1.2 - 0.1) * Math.PI)) {
      const [x, y] = [0.112 * Math.cos(angle), 0.015 + 0.112 * Math.sin(angle)]
      hair.limb([x, y, 0.04], [x * 0.92, y * 0.92, -length - 0.03 * Math.sin(angle)], 0.03, 0.022, 0.004)
    }
    // Opens the hair for the face. It comes last because lumps are pressed in order, and a strand
    // added later would close the opening again.
    hair.cut.ball([0.015, -0.13, -0.04], [0.095, 0.07, 0.09], 0.006)
  })
  if (number % 7 === 2)
    stage.mesh(bead([0, 0.1, 0.14], 0.055), { color: HAIRS[(number * 3) % HAIRS.length], rough: 0.55 })
}

/**
 * Nothing here is random, so a number gives the same person each time for the same posture. It
 * must be whole and not negative, as a negative remainder finds no colour in the lists.
 */
export function passerBy(stage: Stage, number: number, posture: Posture = walking()) {
  const { pelvis, chest, neck, arms, legs } = skeletonOf(posture)
  const flat = { across: [0, 1, 0] as V3, by: 1.2 }
  stage.at(scaled(0.98 + 0.035 * (number % 4)), () => {
    model(stage, 0.012, cloth(COATS[number % COATS.length]), (coat) => {
      const hem = pelvis[2] > 0.5 ? 0.08 + 0.09 * (number % 3) : 0.09
      coat.limb(add(pelvis, [0, 0, -hem]), mix(chest, neck, 0.2), 0.135 + 0.1 * hem, 0.105, 0.01, flat)
      // The slab's top lies exactly at the hem and takes off the round end of the coat. The
      // sleeves follow after it, so that a low arm is not cut away too.
      coat.cut.slab(add(pelvis, [0, 0, -hem - 0.2]), [0.3, 0.3, 0.2], 0.01)
      coat.limb(chest, neck, 0.07, 0.055)
      for (const { shoulder, elbow, wrist } of arms)
        coat.path([shoulder, elbow, mix(elbow, wrist, 0.8)], [0.05, 0.044, 0.038], 0.004)
    })
    model(stage, 0.012, cloth(LEGS[number % LEGS.length]), (trousers) => {
      for (const { hip, knee, foot } of legs) trousers.path([hip, knee, foot], [0.062, 0.052, 0.04], 0.004)
    })
    for (const { foot } of legs)
      stage.mesh(bead(add(foot, [0, -0.035, -0.03]), [0.042, 0.09, 0.035]), cloth(number % 2 ? DYE.white : DYE.black))
    for (const { elbow, wrist } of arms) stage.mesh(bead(mix(elbow, wrist, 1.12), [0.024, 0.03, 0.042]), skin())
    stage.at(pose(add(neck, [0, 0, 0.155]), 25 * Math.sin(number * 2.1), 4), () => plainHead(stage, number))
  })
}

/** Extras, each given by where she stands and which way she faces. */
export function crowd(stage: Stage, people: V3[], first = 0) {
  // The third value is the facing, not a height. For a second crowd in one scene, pass the size of
  // the first as `first`, or the same people appear again.
  for (const [index, [x, y, facing]] of people.entries())
    stage.at(place([x, y, 0], facing), () => passerBy(stage, first + index))
}
