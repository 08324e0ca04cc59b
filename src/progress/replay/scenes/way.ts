/** The way that a set of choices takes through a scene. Following it changes nothing. */
import type { GameState } from '../../../phone/records'
import { idOf, type Value } from '../../../story/choices'
import { type CgReplaySegment, type Choices, SCENES, type SceneId } from './table'

/** One of the scenes, as it is in one game. */
export interface Viewing {
  id: SceneId
  segment: CgReplaySegment
  record: object
  game: GameState
}

export interface Leg {
  step: string
  /** At a choice: its key, and the answer if there is one. */
  key?: string
  answer?: Value
  /** Nothing, where the way breaks off. */
  next?: string
}

const LONGEST_WAY = 160

export function viewingOf(id: SceneId, game: GameState): Viewing | undefined {
  const segment = SCENES[id]
  const record = segment.recordIn(game)
  return record ? { id, segment, record, game } : undefined
}

export const contextOf = ({ segment, record, game }: Viewing) => JSON.stringify(segment.context?.(record, game) ?? [])

const choicesMade = ({ segment, record }: Viewing): Choices => segment.choices?.(record) ?? {}

function legAt({ segment, record }: Viewing, step: string, choices: Choices): Leg {
  const { choice, next = segment.waits?.[step] } = segment.scene.step(record, step) ?? {}
  if (!choice) return { step, next }
  const key = choice.decision ?? step
  const option = choice.options.find((one, index) => idOf(one, index) === choices[key])
  return { step, key, answer: choices[key], next: option?.next }
}

/** From the first step, for as far as the choices lead. */
function wayOf(viewing: Viewing, choices: Choices): Leg[] {
  const { segment, record } = viewing
  const way: Leg[] = []
  let step: string | undefined = segment.start(record)
  while (step && step !== segment.end && way.length < LONGEST_WAY) {
    const leg = legAt(viewing, step, choices)
    way.push(leg)
    step = leg.next
  }
  return way
}

const leadsThrough = ({ segment }: Viewing, way: Leg[]) => way[way.length - 1]?.next === segment.end

const placeOn = ({ segment, record }: Viewing, way: Leg[]) =>
  way.findIndex(({ step }) => step === segment.scene.at(record))

export function isUnderWay(viewing: Viewing): boolean {
  const { segment, record } = viewing
  // This is asked at every drawing, and for most of the game no scene runs.
  const runs = segment.scene.moment(record) ?? segment.waits?.[segment.scene.at(record)]
  return runs !== undefined && placeOn(viewing, wayOf(viewing, choicesMade(viewing))) >= 0
}

/** Her choices, if they lead from its first step to its end. */
export function choicesToTheEnd(viewing: Viewing): Choices | undefined {
  const way = wayOf(viewing, choicesMade(viewing))
  if (leadsThrough(viewing, way))
    return Object.fromEntries(way.flatMap(({ key, answer }) => (key ? [[key, answer]] : [])))
}

/** From where she stands to the end. There is none if the choices break off, or she has already made others. */
export function wayAhead(viewing: Viewing, choices: Choices): Leg[] {
  const [way, made] = [wayOf(viewing, choices), choicesMade(viewing)]
  const agrees = way.every(({ key, answer }) => !key || (made[key] ?? answer) === answer)
  const place = placeOn(viewing, way)
  return agrees && place >= 0 && leadsThrough(viewing, way) ? way.slice(place) : []
}
