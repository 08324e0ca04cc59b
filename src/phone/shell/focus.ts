/** Keyboard and screen reader never lose their place: when what had the focus is gone, they go on from the phone's top. */
import { useLayoutEffect, useRef } from 'preact/hooks'
import { afterNextFrame } from '../../runtime/clock'
import { isFocusLost } from '../pieces/hooks'

export function useRestingFocus(page: string) {
  const frame = useRef<HTMLDivElement>(null)
  const rest = () => frame.current?.focus({ preventScroll: true })
  // The dock and the banner outlive the page that they have opened.
  const isLeftBehind = () => !!document.activeElement?.closest('#dock, .banner')
  useLayoutEffect(() => afterNextFrame(() => isLeftBehind() && rest()), [page])
  useLayoutEffect(() => {
    if (isFocusLost()) return afterNextFrame(() => isFocusLost() && rest())
  })
  return frame
}
