/** What several components need of time and focus. */
import type { RefObject } from 'preact'
import { useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks'
import { after, now } from '../../runtime/clock'

/**
 * Whether a moment has come. The component is drawn again when it does. The moment may come while it is being drawn, so
 * one look at the clock decides: a component that has looked already passes on the time that it saw.
 */
export function useDeadline(moment: number, time = now()): boolean {
  const [, reach] = useState(0)
  const hasCome = time >= moment
  useLayoutEffect(() => {
    if (!hasCome) return after(moment - now(), () => reach(moment))
  }, [moment])
  return hasCome
}

/** Whoever taps on all the while has then had the page before her eyes, and need not rest. */
export const useReadingTime = (ms: number, page?: unknown) => useDeadline(useMemo(() => now() + ms, [page]))

/** For the element that takes the focus as it appears, and again whenever `occasion` changes. */
export function useFocus<Taker extends HTMLElement>(occasion?: unknown) {
  const taker = useRef<Taker>(null)
  useLayoutEffect(() => taker.current?.focus({ preventScroll: true }), [occasion])
  return taker
}

export function isFocusLost(): boolean {
  const focused = document.activeElement
  return !focused || focused === document.body || !!focused.closest('[disabled]') || isCovered(focused)
}

/** Under a cover or a sheet, or on a cover that is fading. */
export const isCovered = (element: Element) => !!element.closest('[aria-hidden="true"]')

export const FOCUSABLE = 'button:enabled, input:enabled, textarea:enabled, select:enabled, summary, [tabindex="0"]'

/** Had the focus before something that has just gone, and gets it back when the phone has been drawn: that costs a layout. */
let waiting: Element | null = null

function giveBackFocus() {
  if (waiting instanceof HTMLElement && waiting.isConnected && isFocusLost()) waiting.focus({ preventScroll: true })
  waiting = null
}

/** Takes the focus into an element, keeps Tab inside it, and gives the focus back when it goes. */
export function useFocusWithin(box: RefObject<HTMLElement | null>, key: unknown) {
  useLayoutEffect(() => {
    const element = box.current
    if (!element) return
    const before = waiting ?? document.activeElement
    const first = element.querySelector<HTMLElement>('[data-first-focus]') ?? element.querySelector(FOCUSABLE)
    first?.focus({ preventScroll: true })
    const onKey = (event: KeyboardEvent) => event.key === 'Tab' && !isCovered(element) && wrapFocus(element, event)
    document.addEventListener('keydown', onKey)
    return () => {
      document.removeEventListener('keydown', onKey)
      waiting = before
      queueMicrotask(giveBackFocus)
    }
  }, [box, key])
}

function wrapFocus(element: HTMLElement, event: KeyboardEvent) {
  const stops = [...element.querySelectorAll<HTMLElement>(FOCUSABLE)]
  if (event.shiftKey) stops.reverse()
  const leaves = document.activeElement === stops[stops.length - 1] || !element.contains(document.activeElement)
  if (!leaves) return
  event.preventDefault()
  stops[0]?.focus()
}
