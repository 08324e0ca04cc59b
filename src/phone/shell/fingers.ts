/**
 * The phone hears her, as any phone does. Only what she can't take back (`data-decides`) does not hear a finger that taps
 * on in one place: she gives no answer that she has not read. One guard for touch, mouse and keys. A screen reader or a
 * switch presses without any of them, and is always heard.
 */
import { nextFrame } from '../../runtime/clock'

/** Longer than any rhythm in which she taps on without reading. */
const FINGER_RESTS_MS = 500

/** A touch that comes sooner after a change was meant for what lay there before. */
const SHE_NOTICES_MS = 250

/** A finger that taps on wanders less. One that went further was led there by her eyes. */
const FINGER_WANDERS_PX = 64

export const CONTROLS = 'button:enabled, a, summary, label, input:enabled'

/** Reading on, the way back, fields, and what sends off the words that she is just writing. */
const ALWAYS_LISTENS =
  '[data-familiar], textarea, input:not([type="checkbox"], [type="radio"]), form:focus-within [type="submit"]'

/** What covers something, and what tells that the button which she has pressed now does something else. */
const CHANGES = ['aria-hidden', 'aria-pressed', 'aria-expanded', 'aria-label']

/** When something has come, has changed like that, or whatever covered it has gone. */
const cameAt = new WeakMap<Node, number>()

/** A key has no place, and so is near to everything. */
let touched: PointerEvent | undefined
let touchedAt = 0
/** Her last two without a rest, since two thumbs can tap on in turns. */
let taps: (typeof touched)[] = []
/** By her last tap. */
let pressed: Element | undefined
let deaf: Element | undefined

export function guardFingers() {
  const { body } = document
  new MutationObserver(noteChanges).observe(body, { childList: true, subtree: true, attributeFilter: CHANGES })
  window.addEventListener('pointerdown', touch, true)
  window.addEventListener('keydown', touch, true)
  window.addEventListener('click', judge, true)
}

/** She sees it with the next frame, on a slow phone long after it was made. */
function noteChanges(changes: MutationRecord[]) {
  const nodes = changes.flatMap(({ attributeName, target, addedNodes }) => {
    if (!attributeName) return [...addedNodes]
    return attributeName === 'aria-hidden' || target === pressed ? [target] : []
  })
  const note = (moment: number) => {
    for (const node of nodes) cameAt.set(node, moment)
  }
  note(Number.POSITIVE_INFINITY)
  nextFrame(() => note(new Event('').timeStamp))
}

function touch(event: PointerEvent | KeyboardEvent) {
  const hasRested = event.timeStamp - touchedAt >= FINGER_RESTS_MS
  // With the other keys she finds her own way, and means what she then presses.
  if (hasRested || ('key' in event && event.key !== 'Enter' && event.key !== ' ')) taps = []
  touched = 'key' in event ? undefined : event
  touchedAt = event.timeStamp
  meet(controlAt(event.target))
}

const controlAt = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : undefined

/** What does not hear her must not light up under her finger, as if she had chosen it. */
function meet(control?: Element) {
  deaf?.removeAttribute('data-deaf')
  deaf = control && !hears(control) ? control : undefined
  deaf?.setAttribute('data-deaf', '')
}

function judge(event: MouseEvent) {
  pressed = controlAt(event.target)
  // A quick touch can begin on one page and meet the next.
  if (event.detail > 0) meet(pressed)
  taps = [...taps.slice(-1), touched]
  if (!pressed || pressed !== deaf) return
  event.preventDefault()
  event.stopImmediatePropagation()
  cameAt.set(pressed, touchedAt)
  // Between the controls she has hit a whole page, which would flicker.
  if (pressed.matches(CONTROLS)) pressed.animate([{ opacity: 0.4 }, { opacity: 0.4, offset: 0.6 }, {}], FINGER_RESTS_MS)
}

function hears(control: Element): boolean {
  if (control.closest(ALWAYS_LISTENS)) return true
  const decides = control.closest('[data-decides]')
  const isFar = (tap: typeof touched) =>
    touched && tap && Math.hypot(touched.x - tap.x, touched.y - tap.y) > FINGER_WANDERS_PX
  const isAimed = taps.slice(decides ? 0 : -1).every(isFar)
  return isAimed === !decides ? isAimed : isNoticed(control)
}

function isNoticed(control: Element): boolean {
  for (let node: Node | null = control; node; node = node.parentNode) {
    if (touchedAt - (cameAt.get(node) ?? Number.NEGATIVE_INFINITY) < SHE_NOTICES_MS) return false
  }
  return true
}
