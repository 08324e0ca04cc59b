/**
 * The story is a list of segments. Each keeps one record in the game, answers questions about it, and moves it on.
 * It never switches anything on: what it answers is what is on the screen.
 */
import type { ComponentChildren } from 'preact'
import type { ChatId } from '../cast/chats'
import { CAMPUS_PHONE, type Device } from '../phone/device'
import type { Composer, Cover, Interlude, Notice } from '../phone/director'
import type { GameState, Story } from '../phone/records'
import type { Route, View } from '../phone/routes'
import { device, persist, state } from '../phone/session'
import { copy, type Fields } from '../runtime/json'
import { contain } from '../runtime/trouble'
import type { Checkpoint } from './checkpoints'

export interface NextLine {
  chat: ChatId
  id: string
  text: string
  /** The time until it comes by itself. */
  wait: number
  /** It is her own, and she has to send it herself however well she knows it. */
  needsTap: boolean
}

/**
 * What a segment can be asked about the record that it keeps. Paced chats and scenes answer the same questions for
 * the segment that plays them.
 */
export interface Answers<Kept> {
  /** The checkpoints that it may store, in the story's order. */
  checkpoints?: readonly Checkpoint[]
  /** One step, when something is due; `elapsed` is the time for which the story was free to run. */
  beat?(record: Kept, elapsed: number): void
  /** Runs after every change, before it is drawn or saved: for what follows at once. It needs no `persist`. */
  settle?(record: Kept): void
  scene?(record: Kept): Cover | undefined
  interlude?(record: Kept): Interlude | undefined
  locked?(record: Kept): boolean
  composer?(record: Kept, chat: string): Composer | undefined
  notice?(record: Kept): Notice | undefined
  wayOn?(record: Kept): ComponentChildren | undefined
  /** The page on which it waits for her. */
  awaits?(record: Kept): Route | undefined
  /** The checkpoint at which the game stands now. It is stored with the next beat. */
  checkpoint?(record: Kept): Checkpoint | undefined
  /** From here she can only die. Such a moment is no checkpoint, and takes the place of none. */
  doomed?(record: Kept): boolean
  /** The line that somebody will write next, if only the time to read the last one stands before it. */
  nextLine?(record: Kept): NextLine | undefined
  /** She knows that line already: it comes now, even her own, and a question after it waits only for a glance. */
  hurry?(record: Kept): void
  sealed?(record: Kept, app: View): boolean
  standIn?(record: Kept, route: Route): ComponentChildren | undefined
  detour?(record: Kept, route: Route): boolean
  opened?(record: Kept, route: Route, from: Route): void
  /** The game has come back from a save or a checkpoint. */
  restored?(record: Kept): void
  /** She is back: after a restore, and whenever the page has been away. */
  resumed?(record: Kept): void
}

export interface Definition<Kept> extends Answers<Kept> {
  /** The phone that it belongs to. */
  on?: Device
  /** Once, as the page starts: its pages, cards and slots. */
  setUp?(): void
  /** Adds what it needs to a new game. */
  newGame?(game: GameState): void
  /** While it has no record, this is all that it is asked. */
  starts?(): boolean
  /** Its record as it begins. They also fill whatever a stored record lacks, so they never depend on the game. */
  defaults?: Kept
  /** Its first step, once the record is in place. */
  begin?(record: Kept): void
  /** From then on it is not asked. */
  over?(record: Kept): boolean
  /** While true, the segment owns the screen: nobody else is asked. */
  ending?(record: Kept): boolean
  /** Its paced chats and scenes; they answer before it does. */
  plays?: Answers<Kept>[]
}

/** Where in a game a record is kept. */
export interface Shelf<Kept> {
  ownerIn(game: GameState): object | null | undefined
  key: string
  /** Only carries the record's type. */
  kept?: Kept
}

export interface Segment extends Definition<unknown> {
  shelf: Shelf<unknown>
}

/** For a record inside another: `within((game) => game.story.freeAction, 'run')`. */
export const within = <Owner extends object, Key extends keyof Owner & string>(
  ownerIn: (game: GameState) => Owner | null | undefined,
  key: Key,
): Shelf<NonNullable<Owner[Key]>> => ({ ownerIn, key })

export function segment<Key extends keyof Story>(key: Key, definition: Definition<NonNullable<Story[Key]>>): Segment
export function segment<Kept>(shelf: Shelf<Kept>, definition: Definition<NoInfer<Kept>>): Segment
export function segment(where: keyof Story | Shelf<unknown>, definition: Definition<unknown>): Segment {
  return { shelf: typeof where === 'string' ? { ownerIn: (game) => game.story, key: where } : where, ...definition }
}

/** What holds through the whole game and has no record of its own. It is given the story's. */
export const rule = (definition: Omit<Definition<Story>, 'starts' | 'defaults' | 'begin'>): Segment =>
  segment<Story>({ ownerIn: (game) => game, key: 'story' }, definition)

/** Changes a record of the game; the compiler checks the fields. */
export function amend<Kept extends object>(record: Kept, change: Partial<NoInfer<Kept>>) {
  Object.assign(record, change)
  persist()
}

/** The latest first. */
export const segments: Segment[] = []

/** In the story's order. */
export function addSegments(...added: Segment[]) {
  for (const one of added) {
    segments.unshift(one)
    one.setUp?.()
  }
}

export const ownerOf = ({ shelf }: Segment, game = state) => (shelf.ownerIn(game) ?? undefined) as Fields | undefined

export const recordOf = (one: Segment, game = state): unknown => ownerOf(one, game)?.[one.shelf.key] ?? undefined

const isOnThisPhone = ({ on = CAMPUS_PHONE }: Segment) => on === device

/** Whom the questions of one moment go to. */
interface Moment {
  /** Those that have begun and are not over. */
  running: Segment[]
  ending?: Segment
}

let thisMoment: Moment | undefined

function lookAround(): Moment {
  if (thisMoment) return thisMoment
  const running = segments.filter((one) => {
    const record = isOnThisPhone(one) ? recordOf(one) : undefined
    return record !== undefined && !contain(one.shelf.key, () => one.over?.(record))
  })
  return { running, ending: running.find(isEnding) }
}

const isEnding = (one: Segment) => contain(one.shelf.key, () => one.ending?.(recordOf(one)))

export const running = () => lookAround().running

export const storyEndingOwner = () => lookAround().ending

/** For a drawing, or whatever else asks many questions between which no segment begins or ends. */
export function inOneMoment<Answer>(ask: () => Answer): Answer {
  thisMoment = lookAround()
  try {
    return ask()
  } finally {
    thisMoment = undefined
  }
}

/** Where its record belongs, if its time has come and it has none. */
export function whereToBegin(one: Segment): Fields | undefined {
  const owner = one.starts && isOnThisPhone(one) && recordOf(one) === undefined ? ownerOf(one) : undefined
  return owner && contain(one.shelf.key, () => one.starts?.()) ? owner : undefined
}

/** Gives a record to every segment whose time has come, in the story's order. */
export function beginSegments() {
  for (const one of [...segments].reverse()) {
    const owner = whereToBegin(one)
    if (!owner) continue
    const record = copy(one.defaults ?? {})
    owner[one.shelf.key] = record
    contain(one.shelf.key, () => one.begin?.(record))
    persist()
  }
}

/** When it fails, the segment has nothing to say, and the others are heard all the same. */
type Question<Answer> = (asked: Answers<unknown>, record: unknown) => Answer | undefined

/** Puts a question to the running ending, or else to every running segment. */
export function ask<Answer>(question: Question<Answer>): Answer[] {
  const { running, ending } = lookAround()
  return askThese(ending ? [ending] : running, question)
}

/** Each drawing asks dozens of questions, so this makes no lists but the one of answers. */
export function askThese<Answer>(these: Segment[], question: Question<Answer>): Answer[] {
  const answers: Answer[] = []
  function hear(asked: Answers<unknown>, one: Segment) {
    // An earlier answer may have taken the record away.
    const record = recordOf(one)
    const answer = record === undefined ? undefined : contain(one.shelf.key, () => question(asked, record))
    if (answer !== undefined) answers.push(answer)
  }
  for (const one of these) {
    if (one.plays) for (const played of one.plays) hear(played, one)
    hear(one, one)
  }
  return answers
}
