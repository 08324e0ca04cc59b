/** The one sheet that may lie over the screen. It is no part of the game, and is gone after a reload. */
import type { ComponentChildren } from 'preact'
import { redraw } from './session'
import { playNotificationSound } from './sounds'

export interface Sheet {
  title: string
  /** Drawn anew with every change of the game. An element with `data-first-focus` gets the focus. */
  body(): ComponentChildren
  /** It has no close button, and neither the back key nor a tap beside it closes it. */
  insists?: true
  /** Closing it costs her something, so only its own button does. */
  ignoresBackKey?: true
  /** Its body brings its own heading and its own way out; the title only names it. */
  headless?: true
  class?: string
  closeLabel?: string
  /** Runs when she closes it without an answer. */
  dismissed?(): void
  /** It tells of something gained, and rings. */
  rings?: true
}

export let sheet: Sheet | undefined

export function openSheet(next: Sheet) {
  sheet = next
  if (next.rings) playNotificationSound('system')
  redraw()
}

export function closeSheet() {
  if (!sheet) return
  sheet = undefined
  redraw()
}

export function dismissSheet() {
  const dismissed = sheet?.dismissed
  closeSheet()
  dismissed?.()
}
