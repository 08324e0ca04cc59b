/**
 * The phone hears her, as any phone does. Only what settles something does not hear a finger that taps on in one place:
 * whoever taps her way through a scene gives no answer that she has not read. One guard for touch, mouse and keys. A
 * screen reader or a switch presses without any of them, and is always heard.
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

/** The mark of a button, or of a group of them, that does what she can't take back. */
const SETTLES = '[data-settles]'

/** What does the same on every page, such as reading on and the way back, and fields, into which a touch only leads. */
const ALWAYS_LISTENS = '[data-familiar], textarea, input:not([type="checkbox"], [type="radio"])'

const changedAt = new WeakMap<Node, number>()

type Place = [x: number, y: number]

/** Her last two taps, since two thumbs can tap on in turns. Keys have no place. */
let taps: (Place | undefined)[] = []
let tappedAt = 0
let touched: Place | undefined
let deaf: Element | undefined
let pressed: Element | undefined

export function guardFingers() {
  new MutationObserver(noteChanges).observe(document.body, { childList: true, subtree: true })
  window.addEventListener('pointerdown', (event) => touch(event, [event.clientX, event.clientY]), true)
  window.addEventListener('keydown', press, true)
  window.addEventListener('click', judge, true)
}

/** Whatever she can't take back tells of it here, so that no button goes without its mark in silence. */
export function sheSettles(what: string) {
  if (pressed && !pressed.closest(SETTLES)) tellOnce(what, `${pressed.outerHTML} lacks the mark data-settles`)
}

/** Where something has gone, the rest has moved. She sees it with the next frame, on a slow phone long afterwards. */
function noteChanges(changes: MutationRecord[]) {
  const changed = changes.flatMap(({ target, addedNodes, removedNodes }) => [...addedNodes, removedNodes[0] && target])
  const note = (moment: number) => {
    for (const node of changed) if (node) changedAt.set(node, moment)
  }
  note(Number.POSITIVE_INFINITY)
  nextFrame(() => note(new Event('').timeStamp))
}

function touch({ target, timeStamp }: Event, place?: Place) {
  touched = place
  deaf?.removeAttribute('data-deaf')
  deaf = target instanceof Element ? (target.closest(CONTROLS) ?? target) : undefined
  if (deaf && hears(deaf, timeStamp)) deaf = undefined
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
  changedAt.set(deaf, tappedAt)
  // Between the controls she has hit a whole page, which would flicker.
  if (deaf.matches(CONTROLS)) deaf.animate([{ opacity: 0.4 }, { opacity: 0.4, offset: 0.6 }, {}], FINGER_RESTS_MS)
}

function hears(control: Element, moment: number): boolean {
  if (control.closest(ALWAYS_LISTENS)) return true
  const settles = control.closest(SETTLES)
  const isNear = taps
    .slice(settles ? 0 : -1)
    .some((tap) => !touched || !tap || Math.hypot(touched[0] - tap[0], touched[1] - tap[1]) < FINGER_WANDERS_PX)
  if (settles && isNear && moment - tappedAt < FINGER_RESTS_MS) return false
  let isNew = false
  for (let node: Node | null = control; node; node = node.parentNode) {
    isNew ||= moment - (changedAt.get(node) ?? Number.NEGATIVE_INFINITY) < SHE_NOTICES_MS
  }
  return !isNew || (!settles && !isNear)
}
