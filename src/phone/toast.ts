/** One line at the foot of the screen, for a moment. */
import { after, type Cancel } from '../runtime/clock'
import { redraw } from './session'

const SHOWN_MS = 2600

export let toasted: { text: string; shown: boolean } = { text: '', shown: false }
let cancelHiding: Cancel | undefined

export function toast(text: string) {
  cancelHiding?.()
  cancelHiding = after(SHOWN_MS, hideToast)
  toasted = { text, shown: true }
  redraw()
}

/** The words stay while it fades. */
export function hideToast() {
  cancelHiding?.()
  toasted = { ...toasted, shown: false }
  redraw()
}
