/** Posts and comments arrive while she reads. Whatever is in the middle of the screen stays there, and the rest makes room. */
import type { RefObject } from 'preact'
import { useLayoutEffect, useMemo, useRef } from 'preact/hooks'
import { show, thisVisit } from '../navigation'
import { holderOf, type List, offsetIn, placeIn, returnTo } from '../pieces/place'

/** `order` changes whenever something has come or moved. A post that has `risen` to the top takes her along. */
export function useSteadyPlace(list: RefObject<List>, order: string, risen?: string) {
  const risenBefore = useRef(risen)
  // Measured while the old order is still on the screen.
  const place = useMemo(
    () => list.current && placeIn(list.current, risen === risenBefore.current ? undefined : risen),
    [order, risen],
  )
  risenBefore.current = risen
  useLayoutEffect(() => returnTo(list.current, place ?? undefined), [place])
}

/** Where something is from her point of view, if it is on the open page at all. */
export function whereIs(key: string): 'above' | 'in-sight' | 'below' | undefined {
  const holder = holderOf(document, key)
  const list = holder?.closest<HTMLElement>('.scroll')
  if (!holder || !list) return
  const top = offsetIn(list, holder)
  return top > list.clientHeight ? 'below' : top + holder.offsetHeight < 0 ? 'above' : 'in-sight'
}

/** The list loses room from below: to the strip over the field, and to the keyboard. What she answers moves up with it. */
export function keepInSight(words: Element, fromTheStart: boolean) {
  const list = words.closest('.scroll')
  if (!list) return
  let height = fromTheStart ? Number.POSITIVE_INFINITY : list.clientHeight
  const room = new ResizeObserver(() => {
    if (list.clientHeight < height) words.scrollIntoView({ block: 'nearest' })
    height = list.clientHeight
  })
  room.observe(list)
  return () => room.disconnect()
}

export const turnToComments = () => show({ key: 'comments', offset: 0 })

/** For a page that may be shown something while it is open. */
export function useShownPlace(list: RefObject<List>) {
  useLayoutEffect(() => {
    const visit = thisVisit()
    returnTo(list.current, visit.place)
    visit.place = undefined
  })
}
