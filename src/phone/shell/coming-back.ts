/**
 * A page is as she left it when she comes back: its list stands where it stood, and the keyboard goes on from the
 * control with which she went away.
 */
import { thisVisit, type Visit } from '../navigation'
import { FOCUSABLE } from '../pieces/hooks'
import { holderAround, holderOf, placeLeft, returnTo } from '../pieces/place'

/** Runs as a page appears. What it returns runs before the page goes. */
export function comeBack() {
  const visit = thisVisit()
  const list = document.querySelector<HTMLElement>('#screen .scroll')
  returnTo(list, visit.place)
  // New lines would soon push it out of her sight, where a chat follows them.
  const staysInSight = visit.place || list?.dataset.begins !== 'end'
  if (staysInSight) findAgain(visit.control)?.focus({ preventScroll: true })
  return () => {
    visit.place = placeLeft(list)
    visit.control = controlInUse()
  }
}

const controlsIn = (scope: ParentNode | null) => [...(scope?.querySelectorAll<HTMLElement>(FOCUSABLE) ?? [])]

/** What changes its words and its place bears a `data-name`, like a chat that has spoken meanwhile. */
const nameOf = (control: HTMLElement) =>
  control.dataset.name ?? control.getAttribute('aria-label') ?? control.textContent ?? ''

const scopeOf = (holder?: string) =>
  holder === undefined ? document.getElementById('screen') : holderOf(document, holder)

function controlInUse(): Visit['control'] {
  const control = document.activeElement
  // A field would raise the keyboard.
  if (!(control instanceof HTMLButtonElement)) return
  const holder = holderAround(control)
  const index = controlsIn(scopeOf(holder)).indexOf(control)
  return index < 0 ? undefined : { name: nameOf(control), index, holder }
}

function findAgain(control: Visit['control']): HTMLElement | undefined {
  if (!control) return
  const controls = controlsIn(scopeOf(control.holder))
  const namesakes = controls.filter((one) => nameOf(one) === control.name)
  return namesakes.length === 1 ? namesakes[0] : controls[control.index]
}
