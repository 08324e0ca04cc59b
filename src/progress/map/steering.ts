/** Moves the canvas under its viewport: by one finger, two, the wheel or the keys. It never redraws the page. */
import { clamp } from '../../runtime/numbers'

export interface Transform {
  x: number
  y: number
  scale: number
}

export interface Point {
  x: number
  y: number
}

const SCALE = { least: 0.3, most: 1.6 }
/** A finger that has moved no further has tapped. */
const TAP_SLOP = 6
/** Where in the viewport's height the line of the story runs. */
const FOCUS_LINE = 0.48
const KEY_STEP = 120
const ARROWS: Partial<Record<string, Point>> = {
  ArrowLeft: { x: KEY_STEP, y: 0 },
  ArrowRight: { x: -KEY_STEP, y: 0 },
  ArrowUp: { x: 0, y: KEY_STEP },
  ArrowDown: { x: 0, y: -KEY_STEP },
}

export const ZOOM = { in: 1.2, out: 0.82 }

/** For the way of one notch of a mouse's wheel. */
const WHEEL_ZOOM = { in: 1.12, out: 0.89 }
const NOTCH_PX = 100
/** Some browsers count the wheel's way in lines or in pages: what one of each `deltaMode` is worth. */
const WHEEL_UNITS_PX = [1, NOTCH_PX / 3, NOTCH_PX]

export type Steering = ReturnType<typeof steer>

export function steer(viewport: HTMLElement, moved: (transform: Transform) => void) {
  const canvas = viewport.firstElementChild as HTMLElement
  const fingers = new Map<number, Point>()
  let view: Transform = { x: 0, y: 0, scale: 1 }
  let dragged = false
  /** The scale that her fingers ask for. They may go beyond its limits and come back. */
  let pinched = 1

  function apply(next: Transform) {
    view = next
    canvas.style.transform = `translate(${view.x}px, ${view.y}px) scale(${view.scale})`
    moved(view)
  }

  const pan = ({ x, y }: Point) => apply({ ...view, x: view.x + x, y: view.y + y })

  /** What lies under the anchor stays there. */
  function zoom(factor: number, anchor = { x: viewport.clientWidth / 2, y: viewport.clientHeight / 2 }) {
    const scale = clamp(view.scale * factor, SCALE.least, SCALE.most)
    const kept = (axis: keyof Point) => anchor[axis] - ((anchor[axis] - view[axis]) * scale) / view.scale
    apply({ x: kept('x'), y: kept('y'), scale })
  }

  /** Brings a point of the canvas onto the line of the story, at `left` from the edge. */
  function show({ x, y }: Point, { left = 24, scale = clamp(view.scale, 0.65, 1) } = {}) {
    apply({ x: left - x * scale, y: viewport.clientHeight * FOCUS_LINE - y * scale, scale })
  }

  function pointOf({ clientX, clientY }: MouseEvent): Point {
    const { left, top } = viewport.getBoundingClientRect()
    return { x: clientX - left, y: clientY - top }
  }

  function follow(event: PointerEvent) {
    const [from, to] = [fingers.get(event.pointerId), pointOf(event)]
    if (!from) return
    const other = [...fingers.values()].find((finger) => finger !== from)
    if (!dragged && !other && Math.abs(to.x - from.x) + Math.abs(to.y - from.y) <= TAP_SLOP) return
    dragged = true
    viewport.setPointerCapture(event.pointerId)
    fingers.set(event.pointerId, to)
    if (!other) return pan({ x: to.x - from.x, y: to.y - from.y })
    const apart = ({ x, y }: Point) => Math.max(1, Math.hypot(x - other.x, y - other.y))
    pinched *= apart(to) / apart(from)
    // The point between her fingers moves by half of what one of them does.
    pan({ x: (to.x - from.x) / 2, y: (to.y - from.y) / 2 })
    zoom(pinched / view.scale, { x: (to.x + other.x) / 2, y: (to.y + other.y) / 2 })
  }

  /** Only for the keyboard: what a finger has touched has the focus too, and gets it again when she returns to the app. */
  function bringIntoSight({ target }: FocusEvent) {
    if (target === viewport || !(target instanceof Element) || !target.matches(':focus-visible')) return
    takeOverScrolling()
    const [node, frame] = [target.getBoundingClientRect(), viewport.getBoundingClientRect()]
    const x = frame.left + frame.width / 2 - (node.left + node.width / 2)
    const y = frame.top + frame.height / 2 - (node.top + node.height / 2)
    pan({ x, y })
  }

  /** The browser scrolls to what a screen reader reads; here that is one more way to move the canvas. */
  function takeOverScrolling() {
    const [x, y] = [canvas.offsetLeft - viewport.scrollLeft, canvas.offsetTop - viewport.scrollTop]
    // A screen with broken pixels never comes to rest exactly.
    if (Math.abs(x) < 1 && Math.abs(y) < 1) return
    viewport.scrollTo(canvas.offsetLeft, canvas.offsetTop)
    pan({ x, y })
  }

  function turn(event: WheelEvent) {
    event.preventDefault()
    const unit = WHEEL_UNITS_PX[event.deltaMode] ?? 1
    const [x, y] = [event.deltaX * unit, event.deltaY * unit]
    // Two fingers that swipe sideways on a trackpad.
    if (Math.abs(x) > Math.abs(y)) return pan({ x: -x, y: -y })
    // A pinch on a trackpad comes as a wheel with the control key, and tells how far apart her fingers have moved.
    const factor = event.ctrlKey
      ? clamp(Math.exp(-y / 100), WHEEL_ZOOM.out, WHEEL_ZOOM.in)
      : (y < 0 ? WHEEL_ZOOM.in : WHEEL_ZOOM.out) ** (Math.abs(y) / NOTCH_PX)
    zoom(factor, pointOf(event))
  }

  function press(event: KeyboardEvent) {
    const arrow = ARROWS[event.key]
    if (event.ctrlKey || event.metaKey || event.altKey) return
    if (arrow) pan(arrow)
    else if (event.key === '+' || event.key === '=') zoom(ZOOM.in)
    else if (event.key === '-') zoom(ZOOM.out)
    else return
    event.preventDefault()
  }

  viewport.addEventListener('pointerdown', (event) => {
    // The release of the other buttons may be lost to their menu.
    if (event.button !== 0) return
    if (event.isPrimary) fingers.clear()
    if (fingers.size === 0) dragged = false
    fingers.set(event.pointerId, pointOf(event))
    pinched = view.scale
  })
  viewport.addEventListener('pointermove', follow)
  for (const end of ['pointerup', 'pointercancel', 'pointerleave'] as const) {
    viewport.addEventListener(end, ({ pointerId }) => fingers.delete(pointerId))
  }
  // The end of a drag is no tap; a click by the keyboard has no `detail`.
  viewport.addEventListener('click', (event) => dragged && event.detail > 0 && event.stopPropagation(), true)
  viewport.addEventListener('wheel', turn)
  viewport.addEventListener('keydown', press)
  viewport.addEventListener('focusin', bringIntoSight)
  viewport.scrollTo(canvas.offsetLeft, canvas.offsetTop)
  viewport.addEventListener('scroll', takeOverScrolling)

  return { apply, zoom, show }
}
