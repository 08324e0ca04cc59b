// The photographer's studio, where every avatar is taken: a plain card, warm light from the left, a cool rim.
import { CARDS, type Card } from '../cast/colors.ts'
import type { Person } from '../cast/people.ts'
import type { Feeling } from '../kit/doll/feelings.ts'
import { bust } from '../kit/doll/figure.ts'
import { avatar } from '../kit/picture.ts'
import { type Placement, place, scaled } from '../kit/space.ts'
import type { Stage } from '../kit/stage.ts'

/** The camera sees half a metre around the origin. Without a card there is nothing behind it. */
export function studio(stage: Stage, card?: Card) {
  // The card shines by itself, so that its colour is the same behind every head.
  if (card)
    stage.box([0, 0.9, -0.5], [1, 0.01, 1], { color: '#000000', specular: 0, emit: 0.85, emitColor: CARDS[card] }, 0)
  stage.world = { color: '#e0d6de', power: 0.48 }
  stage.area([-1, -1.5, 0.75], [0, 0, 0], [0.9, 0.9], '#ffd9b4', 27)
  stage.area([1.1, 0.6, 0.6], [0, 0, 0], [0.4, 1.2], '#b4ccff', 26)
  stage.camera = { at: [0, -2.3, 0.05], to: [0, 0, 0], lens: 170 }
  stage.grade = { grain: 0, vignette: 0.22, tint: 0.04, glow: 0.03, fade: 0.01, saturation: 0.98 }
}

export const portrait = (paths: string | string[], person: Person, card: Card, feeling: Feeling) =>
  avatar(paths, (stage) => {
    studio(stage, card)
    stage.at(place([0, 0, -1.372]), () => bust(stage, { ...person, ...feeling }))
  })

/** Puts a thing before the camera, `factor` times as large as life. */
export const sized = (stage: Stage, where: Placement, factor: number, build: () => void) =>
  stage.at(where, () => stage.at(scaled(factor), build))
