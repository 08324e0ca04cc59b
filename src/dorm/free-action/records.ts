/** What an afternoon of free action keeps. Each day has a record of its own, and may add to it. */
import type { ChatId } from '../../cast/chats'
import type { NotebookClue } from '../../phone/notebook/clues'

/** The action that she is in the middle of. */
export interface FreeActionRun {
  id: string
  phase: 'page' | 'account' | 'rest' | 'cg' | 'friend' | 'friend-wait' | 'script' | 'choice'
  script: string | null
  index: number
  chat: ChatId | null
  due: number | null
  /** When it began, in minutes of the story's day. */
  chatClockBase: number
  readStarted?: boolean
  cgIndex?: number
  accountStartedAt?: number
}

export interface FreeActionState {
  unlocked: boolean
  promptSeen: boolean
  finished: boolean
  /** In the order in which she has done them. Only sleep may stand in it twice. */
  completed: string[]
  /** The cards that bear "NEW", and all that ever have. */
  newCards: string[]
  seenUnlocks: string[]
  run: FreeActionRun | null
  /** The card of the next hour, while it is up. */
  transition: { time: string; due: number; unlocks?: string } | null
  clues: NotebookClue[]
  /** By action, script and row. */
  decisions: Record<string, number>
  /** What she holds against whom. */
  suspicions: Record<string, string>
  housingUnlocked?: boolean
  recoveryPromptSeen?: boolean
  /** She has gone to eat something, and the way back leads to the cards. */
  recoveryHealthReturn?: boolean
}

export const UNOPENED: FreeActionState = {
  unlocked: false,
  promptSeen: false,
  finished: false,
  completed: [],
  newCards: [],
  seenUnlocks: [],
  run: null,
  transition: null,
  clues: [],
  decisions: {},
  suspicions: {},
}

declare module '../../phone/routes' {
  interface Views {
    'free-action': true
    'free-friend': true
    /** What an action has her read; `active` names the page. */
    'free-detail': true
  }
}
