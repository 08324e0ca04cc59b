/** The pages outside the story. While one of them shows, no time passes in the story and no game is saved. */
import type { Cover } from '../../phone/director'
import { redraw } from '../../phone/session'
import { signal } from '../../runtime/signal'

/** She wants to go back to an earlier choice. The branch map answers. */
export const askedToChooseAgain = signal()

/** The page that lies before the title menu, if any. */
let page: (() => Cover) | undefined

export const pageBeforeTheMenu = (): Cover | undefined => page?.()

export function showOutside(next: () => Cover) {
  page = next
  redraw()
}

export function showTitleMenu() {
  page = undefined
  redraw()
}
