/**
 * Where she is in a list. It is told by what stands in the middle of the screen, since anything may have come or gone
 * above it by the time that she returns. The things that can hold her place carry `data-place`; messages hold it too.
 */

export interface Place {
  /** Or an element's id. Without it, the place is counted from the top of the whole list. */
  key?: string
  /** From the top of the list's window. */
  offset: number
}

export type List = HTMLElement | null

const AT_THE_END_PX = 8

export const isAtItsEnd = ({ scrollTop, scrollHeight, clientHeight }: HTMLElement) =>
  scrollHeight - clientHeight - scrollTop <= AT_THE_END_PX

/** Its end is in sight from its beginning too. */
export const isAllInSight = ({ scrollHeight, clientHeight }: HTMLElement) =>
  scrollHeight - clientHeight <= AT_THE_END_PX

const HOLDERS = '[data-place], [data-message]'

const keyOf = ({ dataset }: HTMLElement) => dataset.place ?? dataset.message

/** What holds the place of something within it. */
export function holderAround(thing: Element): string | undefined {
  const holder = thing.closest<HTMLElement>(HOLDERS)
  return holder ? keyOf(holder) : undefined
}

const holdersIn = (list: HTMLElement) => [...list.querySelectorAll<HTMLElement>(HOLDERS)]

export const holderOf = (list: ParentNode, key = '') =>
  list.querySelector<HTMLElement>(['place', 'message'].map((name) => `[data-${name}=${JSON.stringify(key)}]`).join())

export const offsetIn = (list: HTMLElement, holder: Element) =>
  holder.getBoundingClientRect().top - list.getBoundingClientRect().top

export function placeIn(list: HTMLElement, preferred?: string): Place {
  const reachesTheMiddle = (one: HTMLElement) => offsetIn(list, one) + one.offsetHeight > list.clientHeight / 2
  const holder = holderOf(list, preferred) ?? holdersIn(list).find(reachesTheMiddle)
  return holder ? { key: keyOf(holder), offset: offsetIn(list, holder) } : { offset: -list.scrollTop }
}

/** Nothing, where the list begins: there she is to see what has come since. A chat begins at its end. */
export function placeLeft(list: List): Place | undefined {
  if (!list) return
  const hasNotMoved = list.dataset.begins === 'end' ? isAtItsEnd(list) : list.scrollTop <= 0
  return hasNotMoved ? undefined : placeIn(list)
}

export function returnTo(list: List, place: Place | undefined) {
  if (!list || !place) return
  const holder = place.key === undefined ? undefined : (holderOf(list, place.key) ?? document.getElementById(place.key))
  if (holder) list.scrollTop += offsetIn(list, holder) - place.offset
  else if (place.key === undefined) list.scrollTop = -place.offset
}

/** For what she has asked to see. */
export const justBelowTheTop = (key: string): Place => ({ key, offset: 12 })

/** What leads to a page leads to its top once she is there. */
export const showTheTop = () => document.querySelector('#screen .scroll')?.scrollTo(0, 0)
