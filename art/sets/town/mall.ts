// 东川中心 on a Friday: its north door in the low sun, the hall inside, and the shelves of its shops.
import { DYE } from '../../cast/colors.ts'
import { bead } from '../../kit/clay.ts'
import type { Grade } from '../../kit/darkroom/develop.ts'
import { INK } from '../../kit/doll/face.ts'
import { cloth, glow, type Material, paint, wood } from '../../kit/materials.ts'
import { seededRandom } from '../../kit/random.ts'
import { add, along, place, SIDES, type V3 } from '../../kit/space.ts'
import type { Stage } from '../../kit/stage.ts'
import { block, paving, SKIES, sky, tree } from '../outdoors/landscape.ts'
import { mug, pottedPlant } from '../room408/things.ts'
import { lettering, poster } from '../signs.ts'

/**
 * Builds the mall from outside and inside. northDoor() is a complete outdoor scene with its own
 * sun, sky and grade, while hall() lays only floor, far wall, air and the INDOORS grade, to which
 * a picture adds shop fronts, shelves and lanterns. The pieces face -y and share SOFT_COLOURS,
 * taken by number so that neighbours differ in a repeatable way. Both scenes overwrite the stage's
 * world and grade, so a picture that wants others must set them after the call.
 */
export const INDOORS: Grade = { exposure: 1.05, shadows: '#33264a', lights: '#ffe6c8', glow: 0.2, tint: 0.18 }
export const CREAM: Material = { ...paint('#f0e4cd'), emit: 0.07, emitColor: '#e0a878' }
export const OAK = wood('#b98c62')
const MARBLE: Material = {
  color: '#d5c6ac',
  vary: 0.15,
  rough: 0.22,
  specular: 0.5,
  brick: { w: 0.8, h: 0.8, gap: 0.006, mortar: '#9a8a72' },
}

/** A paper lantern that hangs from `drop` metres above. It is only seen. */
export function lantern(stage: Stage, at: V3, radius: number, { color = '#ffc47e', brightness = 2.4, drop = 2 } = {}) {
  // No shadow, so that the paper ball does not darken what is around it.
  stage.mesh(bead(at, [radius, radius, radius * 0.92]), glow(color, brightness), { shadow: false })
  for (const side of SIDES)
    stage.lathe(
      add(at, [0, 0, side * radius * 0.9 - 0.012]),
      [
        [0, 0],
        [radius * 0.36, 0],
        [radius * 0.36, 0.024],
        [0, 0.024],
      ],
      paint('#4a3428'),
      12,
    )
  stage.rod(at, add(at, [0, 0, drop]), 0.004, paint('#4a3428'))
}

/** The front stands at y = 0 and faces -y. `sunFrom` is where the low sun shines from. */
export function northDoor(stage: Stage, sunFrom: V3) {
  const stone = paint('#d9c4a4')
  const bronze = paint('#4a3f3c')
  stage.box([0, -20, -0.1], [90, 90, 0.1], paving('#a8988c', [0.8, 0.8]), 0)
  // The stone begins at z 3. Below it the front is open between the posts, and one looks in at the
  // shop fronts and the glowing wall at y 2.5.
  stage.box([0, 3, 3], [13, 6, 4.4], stone, 0.05)
  stage.box([0, -0.7, 2.9], [7, 1.6, 0.16], bronze, 0.03)
  stage.box([0, -0.02, 3.3], [4.6, 0.1, 2], paint('#2f4a5c'), 0.04)
  poster(
    stage,
    [0, -0.08, 4.3],
    [4.4, 1.9],
    lettering('东川中心', [50, 14], 20, '#fff0d6') + lettering('北区A口', [50, 34], 11.5, '#ffcf8f'),
    1.1,
  )
  stage.box([0, 2.5, 0], [13, 0.1, 3], { color: '#6a5a58', emit: 0.42, emitColor: '#ffb070' }, 0)
  // Eleven posts 1.26 apart, from x -6.3 to 6.3. The lanterns hang between them, and the sine of x
  // varies their height by up to 0.2.
  for (const x of along(10, (share) => 12.6 * (share - 0.5))) {
    stage.box([x, 0, 0], [0.09, 0.12, 3], bronze)
    stage.box([x + 0.6, -0.01, 5.8], [0.95, 0.06, 1.1], { ...glow('#e8a888', 0.5), rough: 0.2 }, 0)
    lantern(stage, [x + 0.5, 1, 2.2 + 0.2 * Math.sin(x * 3)], 0.16, { drop: 0.8, brightness: 4 })
  }
  for (const [index, x] of [-4.2, -1.4, 1.4, 4.2].entries())
    stage.at(place([x, 1.8, 0]), () => shopFront(stage, '', SOFT_COLOURS[index + 2], '#ffffff'))
  stage.box([0, 0, 2.3], [12.6, 0.1, 0.07], bronze)
  for (const side of SIDES) {
    stage.at(place([side * 4, -2.5, 0]), () => tree(stage, 4 + side, 4))
    stage.at(place([side * 13, 9, 0]), () => block(stage, [9, 13 + side * 3], 5 + side, 0.2, paint('#a88f98')))
  }
  sky(stage, SKIES.sunset, 50, 42)
  stage.sun(sunFrom, [0, 0, 0], '#ffc088', 3.8, 0.06)
  stage.world = { color: '#a8a0cc', power: 0.62 }
  stage.grade = { exposure: 1, shadows: '#2a2a58', lights: '#ffdcc0', glow: 0.2, tint: 0.15 }
}

/**
 * Declared below northDoor() but read only when that runs, after the module has loaded. Code that
 * ran at load time above this line could not use it.
 */
const SOFT_COLOURS = ['#e8b4a8', '#f4e6c8', '#a9c9b0', '#e6c268', '#9fb4d6', '#c89a70', '#c0abd4']

/** A bear or a rabbit, 0.2 high, that sits facing -y. */
export function softToy(stage: Stage, number: number) {
  const fur = cloth(SOFT_COLOURS[number % SOFT_COLOURS.length])
  stage.mesh(bead([0, 0, 0.055], [0.055, 0.05, 0.058]), fur)
  stage.mesh(bead([0, -0.005, 0.145], [0.06, 0.052, 0.05]), fur)
  stage.mesh(bead([0, -0.05, 0.135], [0.02, 0.012, 0.015]), cloth(DYE.white))
  stage.mesh(bead([0, -0.062, 0.14], 0.005), INK)
  for (const side of SIDES) {
    stage.mesh(
      number % 3
        ? bead([side * 0.044, 0, 0.188], [0.02, 0.012, 0.02])
        : bead([side * 0.026, 0, 0.215], [0.016, 0.01, 0.042]),
      fur,
    )
    stage.mesh(bead([side * 0.024, -0.052, 0.155], 0.0055), INK)
    stage.mesh(bead([side * 0.036, -0.048, 0.02], [0.02, 0.028, 0.02]), fur)
    stage.mesh(bead([side * 0.05, -0.025, 0.075], [0.016, 0.022, 0.026]), fur)
  }
}

/** A wall of boards facing -y, full of toys, mugs, plants and boxes. `keepFree` leaves a place for the picture's own thing. */
export function giftShelves(stage: Stage, width: number, keepFree: (x: number, z: number) => boolean = () => false) {
  const random = seededRandom(6)
  stage.box([0, 0.3, 0], [width, 0.04, 3], paint('#6f9490'), 0)
  // Eight boards 0.33 apart. z is the top of each, which leaves about 0.3 of clear height, enough
  // for a rabbit's ears at 0.257.
  for (const z of along(7, (share) => 0.3 + share * 2.31)) {
    stage.box([0, 0.14, z - 0.025], [width, 0.3, 0.025], OAK)
    // A wall 3.2 wide gets 20 places from x -1.51 to 1.51, about 0.16 apart.
    for (const x of along(Math.round(width / 0.16) - 1, (share) => (width - 0.18) * (share - 0.5))) {
      // 21 is 3 times 7, so the numbers cover each pairing of ears and colour exactly once.
      const [kind, number] = [random(), Math.floor(random() * 21)]
      // A free place has used two draws but not the third, for the angle, so a change to
      // `keepFree` also changes what stands on the places after it.
      if (keepFree(x, z)) continue
      stage.at(place([x, 0.08, z], 36 * random() - 18), () => {
        // The limits add up: 62 per cent toys, 14 mugs, 12 plants, and the rest two stacked boxes,
        // the upper one narrower and in the next colour.
        if (kind < 0.62) return softToy(stage, number)
        if (kind < 0.76) return mug(stage, SOFT_COLOURS[number % 7])
        if (kind < 0.88) return pottedPlant(stage)
        for (const tier of [0, 1])
          stage.box([0, 0, tier * 0.08], [0.12 - tier * 0.03, 0.1, 0.078], paint(SOFT_COLOURS[(number + tier) % 7]))
      })
    }
  }
}

/** A lit window under a sign, 2.6 wide, facing -y. */
export function shopFront(stage: Stage, name: string, paper: string, ink: string) {
  stage.box([0, 0.5, 0], [2.6, 0.1, 2.6], glow('#ffcf9a', 0.6), 0)
  for (const side of SIDES) stage.box([side * 1.25, 0.25, 0], [0.16, 0.6, 2.6], paint(paper))
  stage.box([0, 0.25, 2.5], [2.7, 0.66, 0.75], paint(paper), 0.02)
  // Set 0.01 before the signboard, whose face is at y -0.08. At 2.4 by 0.66 the poster's grid is
  // 27.5 high, so 13.5 is about its middle.
  poster(stage, [0, -0.09, 2.87], [2.4, 0.66], lettering(name, [50, 13.5], 21, ink), 1.5)
  for (const z of [0.7, 1.25, 1.8]) {
    stage.box([0, 0.35, z], [2.3, 0.25, 0.04], OAK)
    for (const x of [-3, -2, -1, 0, 1, 2, 3])
      stage.mesh(
        bead([x * 0.3, 0.33, z + 0.15], [0.08, 0.08, 0.11]),
        paint(SOFT_COLOURS[Math.round(x + 3 + z * 4) % 7]),
      )
  }
}

/** Floor, far wall at `depth`, and the warm air between. */
export function hall(stage: Stage, depth: number) {
  stage.box([0, 0, -0.1], [30, 40, 0.1], MARBLE, 0)
  // The wall stands 0.7 behind `depth`, so a shopFront placed at y = `depth`, which reaches 0.58
  // back, still fits before it.
  stage.box([0, depth + 0.7, 0], [30, 0.1, 16], CREAM, 0)
  stage.world = { color: '#c9b4a8', power: 0.55 }
  stage.grade = INDOORS
}
