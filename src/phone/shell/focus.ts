/** Keyboard and screen reader never lose their place: when what had the focus is gone, they go on from the phone's top. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { afterNextFrame } from '../../runtime/clock'
import { FOCUSABLE, isCovered, isFocusLost } from '../pieces/hooks'

export function useRestingFocus(page: string) {
  const frame = useRef<HTMLDivElement>(null)
  // What she has just removed may have stood on a sheet, which is still open.
  const top = () => frame.current?.querySelector<HTMLElement>('#overlay [role="dialog"] button') ?? frame.current
  const rest = () => top()?.focus({ preventScroll: true })
  // The dock and the banner outlive the page that they have opened.
  const isLeftBehind = () => !!document.activeElement?.closest('#dock, .banner')
  useLayoutEffect(() => afterNextFrame(() => isLeftBehind() && rest()), [page])
  useLayoutEffect(() => {
    if (isFocusLost()) return afterNextFrame(() => isFocusLost() && rest())
  })
  return frame
}

/** The oldest web view has no `inert`, so Tab is led past all that is covered, and round to the top. */
export function tabPastWhatIsCovered(event: KeyboardEvent) {
  if (event.key !== 'Tab' || event.defaultPrevented) return
  const stops = [...document.querySelectorAll<HTMLElement>(FOCUSABLE)].filter((stop) => !stop.closest('.covered'))
  if (event.shiftKey) stops.reverse()
  const side = event.shiftKey ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING
  const ahead = stops.filter((stop) => (document.activeElement?.compareDocumentPosition(stop) ?? 0) & side)
  const round = [...ahead, ...stops]
  if (!round[0] || !isCovered(round[0])) return
  event.preventDefault()
  round.find((stop) => !isCovered(stop))?.focus()
}
