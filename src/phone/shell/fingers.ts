/**
 * What has only just come to lie under her finger does nothing until the finger has rested: whoever taps her way
 * through a scene gives no answer that she has not read. One guard for touch, mouse and keys. A screen reader or a
 * switch presses without any of them, and is always heard.
 */
import { nextFrame } from '../../runtime/clock'

/** Longer than any rhythm in which she taps on without reading. */
const FINGER_RESTS_MS = 450

/** A touch that comes sooner after a change was meant for what lay there before. */
const SHE_NOTICES_MS = 300

/** A finger that taps on wanders less. One that went further was led there by her eyes. */
const FINGER_WANDERS_PX = 64

const FINGERTIP_PX = 20

/** Whatever comes later after a touch than its own click was not pressed by hand. */
const CLICK_FOLLOWS_MS = 100

const CONTROLS = 'button:enabled, a, summary, label, input:enabled'

/** What does the same on every page, such as reading on, and fields, into which a touch only leads. */
const ALWAYS_LISTENS = '[data-familiar], textarea, input:not([type="checkbox"], [type="radio"])'

const WAY_BACK = '[data-familiar="back"]'

/** She knows where a keypad has its digits, and types as soon as there is one. */
const DIGITS = '[data-digit]'

/** The pages of her phone and its dock, without the scenes, sheets and banners that may come over them. */
const PAGES = '#screen, #dock'

/** The answers that a page offers her. They may have come while she was away from it. */
const ANSWERS = 'fieldset'

/** A scene that dissolves has had its answer. In its first frame it still lies over what has come. */
const LEAVING = '.cover.leaving'

interface Touch {
  from: number
  until: number
  /** Keys have none: they follow the focus. */
  place?: [x: number, y: number]
  found?: Element
  /** What the found control then did, as far as its words tell, and whether it was held down. */
  meaning?: string
  pressed?: string | null
  isHeard?: boolean
  /** The touch before it went back, and this one goes elsewhere: she knows the page to which she has come. */
  isBackAgain?: boolean
}

const cameAt = new WeakMap<Node, number>()
/** All that had come by this moment listens. */
let listensSince = 0
let touch: Touch | undefined
let touchBefore: Touch | undefined

export function guardFingers() {
  new MutationObserver(noteArrivals).observe(document.body, { childList: true, subtree: true })
  window.addEventListener('pointerdown', (event) => begin(event, [event.clientX, event.clientY]), true)
  window.addEventListener('pointerup', end, true)
  window.addEventListener('pointercancel', scroll, true)
  window.addEventListener('keydown', press, true)
  window.addEventListener('keyup', end, true)
  window.addEventListener('click', judge, true)
}

/**
 * They have come with the frame that shows them to her. On a slow phone that is long after they were made, and long
 * before the next task can run.
 */
function noteArrivals(changes: MutationRecord[]) {
  const arrivals = changes.flatMap(({ addedNodes }) => [...addedNodes])
  if (arrivals.length === 0) return
  const note = (moment: number) => {
    for (const node of arrivals) cameAt.set(node, moment)
  }
  note(Number.POSITIVE_INFINITY)
  nextFrame(() => note(touchTime()))
}

/** By the clock with which the browser dates her touches. */
const touchTime = () => new Event('').timeStamp

function begin({ target, timeStamp: from }: Event, place?: Touch['place']) {
  const found = controlAt(target)
  const isBackAgain = place && touch?.found?.matches(WAY_BACK) && isFar(place, touch)
  if (!touch || from - touch.until >= FINGER_RESTS_MS || isAimed(place)) listensSince = from - SHE_NOTICES_MS
  touchBefore = touch
  const pressed = found?.getAttribute('aria-pressed')
  touch = { from, until: from, place, found, meaning: meaningOf(found), pressed, isBackAgain }
  touch.isHeard = found && hears(found, touch)
  // What does not listen must not light up under her finger, as if she had chosen it.
  if (found?.matches(CONTROLS)) found.toggleAttribute('data-deaf', !touch.isHeard)
}

/** Two thumbs can also tap on in turns: it is far from both last touches. */
const isAimed = (place: Touch['place']) => place !== undefined && isFar(place, touch) && isFar(place, touchBefore)

const isFar = ([x, y]: [number, number], earlier?: Touch) =>
  !earlier?.place || Math.hypot(x - earlier.place[0], y - earlier.place[1]) > FINGER_WANDERS_PX

function end({ timeStamp }: Event) {
  if (touch) touch.until = timeStamp
}

/** The touch became a swipe. */
function scroll() {
  touch = touchBefore
}

function press(event: KeyboardEvent) {
  if (event.key === 'Enter' || event.key === ' ') return begin(event)
  // She finds her own way with the other keys, and means what she then presses.
  touch = undefined
}

function judge(event: MouseEvent) {
  const control = controlAt(event.target)
  const isHers = touch && event.timeStamp - touch.until < CLICK_FOLLOWS_MS
  if (!touch || !isHers || !control || hears(control, touch)) return
  event.preventDefault()
  event.stopImmediatePropagation()
  // Between the controls she has hit a whole page, which would flicker.
  if (control.matches(CONTROLS)) control.animate([{ opacity: 0.4 }, { opacity: 0.4, offset: 0.6 }, {}], FINGER_RESTS_MS)
}

const controlAt = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : undefined

const meaningOf = (control?: Element) =>
  (control?.getAttribute('aria-label') ?? control?.textContent)?.replace(/\d+/g, '')

function hears(control: Element, touch: Touch): boolean {
  if (control.closest(ALWAYS_LISTENS)) return true
  if (control.closest(LEAVING)) return false
  if (touch.isBackAgain && control.closest(PAGES) && !control.closest(ANSWERS)) return true
  const before = touchBefore
  const isTappingOn = before !== undefined && touch.from - before.until < FINGER_RESTS_MS
  const cameUnderIt = isTappingOn && hasTakenItsPlace(control, before)
  if (control.matches(DIGITS)) return !cameUnderIt
  if (cameUnderIt) cameAt.set(control, before.until)
  for (let node: Node | null = control; node; node = node.parentNode) {
    if ((cameAt.get(node) ?? 0) > listensSince) return false
  }
  return true
}

/**
 * Nothing new was drawn, but the list has moved up, a sheet has gone, or the same button now does another thing. What
 * has not heard her last touch hears none until she rests.
 */
function hasTakenItsPlace(control: Element, { found, meaning, pressed, place, isHeard }: Touch): boolean {
  if (control === found && !isHeard) return true
  if (control === found) return meaning !== meaningOf(control) && pressed === control.getAttribute('aria-pressed')
  if (!place) return true
  const lying = document.elementFromPoint(...place)
  const isAsItWas = isHeard && found?.contains(lying)
  return control.contains(lying) || (!isAsItWas && isUnderFingertip(control, place))
}

/** Also beside the control: the browser gives it a touch that has met none, and the next one may land on it. */
function isUnderFingertip(control: Element, [x, y]: [number, number]): boolean {
  const { left, right, top, bottom } = control.getBoundingClientRect()
  return Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom)) < FINGERTIP_PX
}
