/**
 * What she can't take back. Its button, or a group of them, bears the mark `data-settles`: a finger that taps on does not
 * press it unread.
 */
import { tellOnce } from '../runtime/trouble'
import type { Answer } from './director'
import { pressed } from './shell/fingers'

/** Words of hers without an alternative are read on like any other line. */
export const settles = (answers: readonly Answer[]) => answers.length > 1 || answers[0]?.silent

/** Called by what she settles, so that no button goes without its mark in silence. */
export function sheSettles(what: string) {
  if (pressed && !pressed.closest('[data-settles]')) tellOnce(what, `${pressed.outerHTML} lacks the mark data-settles`)
}
