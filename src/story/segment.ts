/**
 * The story is a list of segments. Each keeps one record in `state.story`, answers questions about it, and moves it
 * on. It never switches anything on: what it answers is what is on the screen.
 */
import type { ComponentChildren } from 'preact'
import type { PersonId } from '../cast/people'
import { CAMPUS_PHONE, type Device } from '../phone/device'
import type { Composer, Cover, Notice } from '../phone/director'
import type { GameState, Story } from '../phone/records'
import type { Route, View } from '../phone/routes'
import { device, state } from '../phone/session'
import type { Checkpoint } from './checkpoints'

/** What a segment can be asked. Paced chats and scenes answer the same questions for the segment that plays them. */
export interface Answers<Record> {
  /** The checkpoints that it may store, in the story's order. */
  checkpoints?: readonly Checkpoint[]
  /** One step, when something is due; `elapsed` is the time for which the story was free to run. */
  beat?(record: Record, elapsed: number): void
  /** Runs after every change, before it is drawn or saved: for what follows at once. It needs no `persist`. */
  settle?(record: Record): void
  scene?(record: Record): Cover | undefined
  locked?(record: Record): boolean
  composer?(record: Record, chat: string): Composer | undefined
  notice?(record: Record): Notice | undefined
  /** The page on which it waits for her. */
  awaits?(record: Record): Route | undefined
  /** The checkpoint of the choice that is before her now. */
  checkpoint?(record: Record): Checkpoint | undefined
  departed?(record: Record): (PersonId | false | undefined)[]
  sealed?(record: Record, app: View): boolean
  standIn?(record: Record, route: Route): ComponentChildren | undefined
  detour?(record: Record, route: Route): boolean
  opened?(record: Record, route: Route, from: Route): void
  /** The game has come back from a save or a checkpoint. */
  restored?(record: Record): void
}

interface Definition<Record> extends Answers<Record> {
  /** The phone that it belongs to. */
  on?: Device
  /** Once, as the page starts: its pages, cards and slots. */
  setUp?(): void
  /** Adds what it needs to a new game. */
  newGame?(game: GameState): void
  /** While it has no record, this is all that it is asked. */
  starts?(): boolean
  begin?(): Record
  /** While true, the segment owns the screen: nobody else is asked. */
  ending?(record: Record): boolean
  /** Its paced chats and scenes; they answer before it does. */
  plays?: Answers<Record>[]
}

export interface Segment extends Definition<unknown> {
  key?: keyof Story
}

export const segment = <Key extends keyof Story>(
  key: Key,
  definition: Definition<NonNullable<Story[Key]>>,
): Segment => ({
  key,
  ...definition,
})

/** A rule that holds through the whole game and has no record of its own. It is given the story's. */
export const standing = (definition: Omit<Definition<Story>, 'starts' | 'begin'>): Segment => definition

/** The latest first. */
export const segments: Segment[] = []

/** In the story's order. */
export function addSegments(...added: Segment[]) {
  for (const one of added) {
    segments.unshift(one)
    one.setUp?.()
  }
}

export const recordOf = ({ key }: Segment): unknown => (key ? state.story[key] : state.story)

export const onThisPhone = () => segments.filter(({ on = CAMPUS_PHONE }) => on === device)

export const begun = () => onThisPhone().filter((one) => recordOf(one) !== undefined)

const isEnding = (one: Segment) => one.ending?.(recordOf(one))

export const storyEndingOwner = () => begun().find(isEnding)

type Question<Answer> = (voice: Answers<unknown>, record: unknown) => Answer | undefined

/** Puts a question to the running ending, or else to every segment. */
export function ask<Answer>(question: Question<Answer>): Answer[] {
  const all = begun()
  const ending = all.find(isEnding)
  return askThese(ending ? [ending] : all, question)
}

/** Each drawing asks dozens of questions, so this makes no lists but the one of answers. */
export function askThese<Answer>(asked: Segment[], question: Question<Answer>): Answer[] {
  const answers: Answer[] = []
  function hear(voice: Answers<unknown>, record: unknown) {
    const answer = question(voice, record)
    if (answer !== undefined) answers.push(answer)
  }
  for (const one of asked) {
    if (one.plays) for (const voice of one.plays) hear(voice, recordOf(one))
    hear(one, recordOf(one))
  }
  return answers
}
