/**
 * What she can't take back. Its button, or a group of them, bears the mark `data-decides`: a finger that taps on does not
 * press it unread.
 */
import { after } from '../runtime/clock'
import { tellOnce } from '../runtime/trouble'
import type { Answer } from './director'

/** Words of hers without an alternative are read on like any other line. */
export const isDecision = (answers: readonly Answer[]) => answers.length > 1 || answers[0]?.silent

let pressed: Element | undefined

export function noteWhatShePresses() {
  const note = ({ target }: Event) => {
    pressed = target as Element
    after(0, () => {
      pressed = undefined
    })
  }
  window.addEventListener('click', note, true)
}

/** Called by what she decides, so that no button goes without its mark in silence. */
export function sheDecides(what: string) {
  if (pressed && !pressed.closest('[data-decides]')) tellOnce(what, `${pressed.outerHTML} lacks the mark data-decides`)
}
