/** The eight scenes that can be skipped. What lies between their first step and their end, they tell themselves. */
import { MEAL_PICTURES } from '../../../days/four/meal.script'
import { fourthWalk } from '../../../days/four/pickup'
import type { FourthPickup } from '../../../days/four/pickup.script'
import { noodleScene } from '../../../days/one/noodles'
import { defenceScene } from '../../../days/three/defence'
import { knowsOfTheChecks } from '../../../days/three/defence.script'
import { bedside } from '../../../days/three/fever'
import { knowsOfTheDoor } from '../../../days/three/fever.script'
import { knittingScene } from '../../../days/two/knitting'
import { visitScene } from '../../../days/two/visit'
import type { GameState } from '../../../phone/records'
import type { Value } from '../../../story/choices'
import type { Scene } from '../../../story/scene/scene'

/** For each choice, the id of an option. */
export type Choices = Partial<Record<string, Value>>

export interface CgReplaySegment<Kept = object> {
  scene: Scene<Kept, string>
  recordIn(game: GameState): Kept | false | undefined
  start(record: Kept): string
  end: string
  /** The facts that are fixed before it, and decide which ways lead through it. */
  context?(record: Kept, game: GameState): unknown[]
  /** Those that she has made so far. */
  choices?(record: Kept): Choices
  /** The phases in which only time passes and no step runs, and what follows each. */
  waits?: Partial<Record<string, string>>
  /** What 林晴's trust has gained by these choices. A plan only notes it: it is the scene that gives it. */
  affection?(choices: Choices): number
}

const entry = <Kept extends object>(segment: CgReplaySegment<Kept>): CgReplaySegment => segment

const AT_THE_TABLE = {
  scene: fourthWalk,
  recordIn: ({ story, profile }) => (profile?.favoriteFood ?? '') in MEAL_PICTURES && story.dayFourPickup,
  context: (_, { profile }) => [profile?.favoriteFood],
  choices: ({ returnChoice, mealChoices }) => ({ returnChoice, ...mealChoices }),
} satisfies Partial<CgReplaySegment<FourthPickup>>

export const SCENES = {
  noodles: entry({
    scene: noodleScene,
    recordIn: ({ story }) => story.noodleEvening,
    start: ({ route }) => (route === 'no-water' ? 'noWaterIntro' : 'intro'),
    end: 'done',
    context: ({ route, lied }) => [route, lied],
    choices: ({ choices }) => choices,
  }),
  knitting: entry({
    scene: knittingScene,
    recordIn: ({ story }) => story.dayTwoFreeAction?.cg,
    start: () => 'intro',
    end: 'finish',
    choices: ({ decisions }) => decisions,
  }),
  foodVisit: entry({
    scene: visitScene,
    recordIn: ({ story }) => story.dayTwoVisit,
    start: () => 'door408',
    end: 'done',
    context: ({ jiangAlive }) => [jiangAlive],
  }),
  identity: entry({
    scene: defenceScene,
    recordIn: ({ story }) => story.dayThreeLinDefense,
    start: () => 'intro',
    end: 'done',
    context: (_, game) => [knowsOfTheChecks(game)],
    choices: ({ decisions }) => decisions,
  }),
  fever: entry({
    scene: bedside,
    recordIn: ({ story }) => story.dayThreeFever,
    start: () => 'intro',
    end: 'free',
    context: (_, game) => [knowsOfTheDoor(game)],
    choices: ({ decisions }) => decisions,
    waits: { black: 'wake' },
  }),
  scarfGift: entry({
    scene: fourthWalk,
    recordIn: ({ story }) => story.dayFourPickup,
    start: () => 'd4-scarf',
    end: 'd4-depart',
    choices: ({ scarfChoice }) => ({ scarfChoice }),
  }),
  favoriteFood: entry<FourthPickup>({
    ...AT_THE_TABLE,
    start: () => 'd4-return',
    end: 'd4-meal-memory',
    affection: (choices) => (choices['d4-meal-reply'] === 1 ? 20 : 0),
  }),
  linMemory: entry<FourthPickup>({
    ...AT_THE_TABLE,
    start: () => 'd4-meal-memory-p1',
    end: 'd4-meal-memory-merge',
    affection: (choices) => (choices['d4-meal-memory-response'] === 0 ? 0 : 5),
  }),
}

export type SceneId = keyof typeof SCENES

export const SCENE_IDS = Object.keys(SCENES) as SceneId[]
