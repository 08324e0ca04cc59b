/** The table that a day hands to free action, and what follows from a table and its record. */
import type { ComponentType } from 'preact'
import type { HG_ID } from '../../cast/chats'
import type { Friend } from '../../cast/people'
import type { Notice } from '../../phone/director'
import type { Glyph } from '../../phone/pieces/glyphs'
import type { Tone } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { isTired, SLEEP } from '../supplies/vitals'
import type { FreeActionRun, FreeActionState } from './records'
import type { Talks } from './talks'

export interface Action {
  id: string
  name: string
  description: string
  /** Without it, the card shows the person she talks with. */
  face?: { icon: Glyph; tone: Tone } | 'black'
  /** Unless this holds there is no such card. */
  when?(): boolean
  /** Unless this holds the card lies face down, and says `lacking`. */
  requires?(): boolean
  lacking?: string
  /** What the card says of itself when an earlier day has seen to it. */
  doneBefore?(): string | undefined
  /** She is never too tired for it. */
  atAnySpirit?: true
  /** A card for one hour only. It always lies face up, and tells how its hour stands. */
  limited?: { tag: string; standing(): string }

  /** An action is a talk, which begins with the script of the action's name; or a page to read. */
  talk?: Friend | typeof HG_ID
  Page?: ComponentType
  /** Narrated in her room, before the talk. */
  prelude?: string[]
  /** The button with which she asks to be a contact. */
  request?: string
  begins?(run: FreeActionRun): void
}

export interface Outcome {
  /** The clue that she notes. Without a title it bears the card's name. */
  title?: string
  text?: string
  does?(): void
  /** A further line for the card of the hour. */
  unlocks?: string
}

export interface Afternoon {
  day: number
  key: 'freeAction' | 'dayTwoFreeAction'
  motto: string
  /** What the day's sheets call an action. */
  deed: string
  actions: readonly Action[]
  talks: Talks<string>
  /** By the result with which a talk ends. That of a page is its action's id. */
  outcomes: Partial<Record<string, Outcome>>
  /** Told of every result that she comes to. */
  reached?(result: string): void
  cluePrefix?: string
  /** The cards that are open from the start bear "NEW" as well. */
  allNew?: true
  /** An accepted request opens its chat wherever she is, and not only if she has waited for it. */
  acceptanceCalls?: true
  banner?: Partial<Notice>
}

export const PANEL = at('free-action')

/** The clock after each action. */
export const FREE_ACTION_TIMES = ['13:00', '14:00', '15:00', '16:00']

export const FREE_REST_ACTION: Action = {
  id: SLEEP,
  name: '睡一觉',
  description: '休息一下，精力值+20',
  face: { icon: 'moon', tone: 'blue' },
  atAnySpirit: true,
}

/** In the story's order. */
export const afternoons: Afternoon[] = []

/** Today's table with its record, once her free hours have begun. */
export function today(): { afternoon: Afternoon; record: FreeActionState } | undefined {
  const afternoon = afternoons.find(({ day }) => day === state.game.day)
  const record = afternoon && state.story[afternoon.key]
  return afternoon && record?.unlocked ? { afternoon, record } : undefined
}

export const actionsLeft = ({ completed }: FreeActionState) => FREE_ACTION_TIMES.length - completed.length

export const nextHour = ({ completed }: FreeActionState) => FREE_ACTION_TIMES[completed.length] ?? ''

const LEFT_IN_WORDS = ['', '一', '两', '三']

/** What stands on the card of an hour. */
export function outlookOf(record: FreeActionState, unlocks?: string): string[] {
  const left = actionsLeft(record)
  const outlook = left > 0 ? `你还可以调查${LEFT_IN_WORDS[left]}次。` : '宿舍禁令已解除'
  return unlocks && left > 0 ? [outlook, unlocks] : [outlook]
}

export const actionOf = ({ actions }: Afternoon, id: unknown) => actions.find((action) => action.id === id)

export const offered = ({ actions }: Afternoon) => actions.filter(({ when }) => when?.() !== false)

export const isAvailable = ({ requires, doneBefore }: Action) => requires?.() !== false && !doneBefore?.()

export const isDone = ({ id, doneBefore }: Action, { completed }: FreeActionState) =>
  id !== SLEEP && (completed.includes(id) || !!doneBefore?.())

export const isTooTiredFor = ({ atAnySpirit }: Action) => !atAnySpirit && isTired(state.game)

export const lackOf = ({ lacking = '缺少前置条件' }: Action) => lacking
