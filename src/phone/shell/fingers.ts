/**
 * The phone hears her, as any phone does. Only what she can't take back, marked `data-settles`, does not hear a finger that
 * taps on in one place: whoever taps her way through a scene gives no answer that she has not read. One guard for touch,
 * mouse and keys. A screen reader or a switch presses without any of them, and is always heard.
 */
import { nextFrame } from '../../runtime/clock'
import { tellOnce } from '../../runtime/trouble'

/** Longer than any rhythm in which she taps on without reading. */
const FINGER_RESTS_MS = 500

/** A touch that comes sooner after a change was meant for what lay there before. */
const SHE_NOTICES_MS = 250

/** A finger that taps on wanders less. One that went further was led there by her eyes. */
const FINGER_WANDERS_PX = 64

const CONTROLS = 'button:enabled, a, summary, label, input:enabled'

/** Reading on, the way back, fields, and what sends off the words that she is just writing. */
const ALWAYS_LISTENS =
  '[data-familiar], textarea, input:not([type="checkbox"], [type="radio"]), form:focus-within [type="submit"]'

const cameAt = new WeakMap<Node, number>()
/** Where something has gone, the rest of what a node holds comes to lie elsewhere, or is uncovered. */
const shiftedAt = new WeakMap<Node, number>()

/** Her last two taps, since two thumbs can tap on in turns. Keys have no place. */
let taps: (MouseEvent | undefined)[] = []
let tappedAt = 0
let touched: MouseEvent | undefined
let deaf: Element | undefined
let pressed: Element | undefined

export function guardFingers() {
  new MutationObserver(noteChanges).observe(document.body, { childList: true, subtree: true })
  window.addEventListener('pointerdown', touch, true)
  window.addEventListener('keydown', press, true)
  window.addEventListener('click', judge, true)
}

/** Whatever she can't take back tells of it here, so that no button goes without its mark in silence. */
export function sheSettles(what: string) {
  if (pressed && !pressed.closest('[data-settles]')) tellOnce(what, `${pressed.outerHTML} lacks the mark data-settles`)
}

/** She sees it with the next frame, on a slow phone long after it was made. */
function noteChanges(changes: MutationRecord[]) {
  const note = (moment: number) => {
    for (const { target, addedNodes, removedNodes } of changes) {
      for (const node of addedNodes) cameAt.set(node, moment)
      if (removedNodes.length > 0) shiftedAt.set(target, moment)
    }
  }
  note(Number.POSITIVE_INFINITY)
  nextFrame(() => note(new Event('').timeStamp))
}

function touch(event: UIEvent) {
  touched = event instanceof MouseEvent ? event : undefined
  deaf?.removeAttribute('data-deaf')
  const control = event.target instanceof Element ? (event.target.closest(CONTROLS) ?? event.target) : undefined
  deaf = control && !hears(control, event.timeStamp) ? control : undefined
  // It must not light up under her finger, as if she had chosen it.
  deaf?.setAttribute('data-deaf', '')
}

function press(event: KeyboardEvent) {
  if (event.key === 'Enter' || event.key === ' ') touch(event)
  // She finds her own way with the other keys, and means what she then presses.
  else taps = []
}

function judge(event: MouseEvent) {
  pressed = event.target as Element
  taps = [...taps.slice(-1), touched]
  tappedAt = event.timeStamp
  if (!deaf?.contains(pressed)) return
  event.preventDefault()
  event.stopImmediatePropagation()
  cameAt.set(deaf, tappedAt)
  // Between the controls she has hit a whole page, which would flicker.
  if (deaf.matches(CONTROLS)) deaf.animate([{ opacity: 0.4 }, { opacity: 0.4, offset: 0.6 }, {}], FINGER_RESTS_MS)
}

function hears(control: Element, moment: number): boolean {
  if (control.closest(ALWAYS_LISTENS)) return true
  const settles = control.closest('[data-settles]')
  const isNear = taps
    .slice(settles ? 0 : -1)
    .some((tap) => !touched || !tap || Math.hypot(touched.x - tap.x, touched.y - tap.y) < FINGER_WANDERS_PX)
  const isUnnoticed = (changedAt: WeakMap<Node, number>) => {
    for (let node: Node | null = control; node; node = node.parentNode) {
      if (moment - (changedAt.get(node) ?? Number.NEGATIVE_INFINITY) < SHE_NOTICES_MS) return true
    }
  }
  if (settles) return !isUnnoticed(cameAt) && !(isNear && moment - tappedAt < FINGER_RESTS_MS)
  return !isNear || !(isUnnoticed(cameAt) || isUnnoticed(shiftedAt))
}
