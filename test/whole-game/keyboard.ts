/** A player without a pointer. She reaches each control by Tab or Shift+Tab, and has to see every stop on the way. */
import type { BrowserPlayer, Target } from '../player'
import { type ChromiumWindow, overtype, type Sense } from '../player/chromium'
import type { PageWindow } from '../player/page'

interface Goal {
  sense: Sense
  target: Target
}

const MOST_STOPS = 200

/** From now on she taps and types by keys. What is wrong with the focus goes into `faults`. */
export function takeToTheKeyboard(she: BrowserPlayer, faults: Set<string>) {
  let presses = 0

  async function look(goal?: Goal) {
    const place = await she.glance(findTheFocus, goal)
    if (place.fault) faults.add(place.fault)
    return place
  }

  async function reach(goal: Goal) {
    for (let stops = 0; stops < MOST_STOPS; stops++) {
      const { key, type } = await look(goal)
      if (!key) return type
      await she.tab.keyboard.press(key)
    }
    throw new Error(`The keyboard does not get to ${JSON.stringify(goal.target)}\n\n${await she.text()}`)
  }

  return Object.assign(she, {
    async tap(target: Target) {
      const type = await reach({ sense: 'find', target })
      // Both keys press a button, so they take turns.
      await she.press(type === 'radio' || type === 'checkbox' || presses++ % 2 ? 'Space' : 'Enter')
    },
    async type(field: string | RegExp, text: string) {
      await reach({ sense: 'findField', target: field })
      await overtype(she.tab, text)
      await she.wait(0)
    },
    async slide(slider: string, key: 'ArrowLeft' | 'ArrowRight') {
      await reach({ sense: 'findField', target: slider })
      await she.press(key)
    },
    /** Goes astray in both directions, where a page lies in sight beneath what she has to answer. */
    async stray() {
      for (const key of ['Shift+Tab', 'Shift+Tab', 'Tab', 'Tab', 'Tab', 'Tab']) {
        await she.tab.keyboard.press(key)
        await look()
      }
    },
  })
}

export type KeyboardPlayer = ReturnType<typeof takeToTheKeyboard>

/** Runs in the page. What is wrong with where she stands, and the key that leads on towards her goal. */
async function findTheFocus(window: PageWindow, goal?: Goal) {
  const SMOOTH_SCROLL_FRAMES = 60
  const { document, senses, paint, finishAnimations } = window as ChromiumWindow
  const focused = document.activeElement as HTMLInputElement
  const control = (goal ? senses[goal.sense](goal.target) : focused) as HTMLInputElement | undefined
  if (!control) throw new Error(`Not there: ${JSON.stringify(goal?.target)}\n\n${senses.text()}`)

  function isInSight({ left, top, width, height }: DOMRect) {
    const points = [0.1, 0.5, 0.9].flatMap((x) => [0.1, 0.5, 0.9].map((y) => [left + x * width, top + y * height]))
    const face = focused.closest('label') ?? focused
    // A fresh banner lies over the top of the page for a few seconds, and then tucks itself away.
    const isPassing = (thing: Element) => !face.closest('.banner') && thing.closest('.banner:not(.tucked)')
    const topmostAt = (x = 0, y = 0) => document.elementsFromPoint(x, y).find((thing) => !isPassing(thing))
    return points.some(([x, y]) => face.contains(topmostAt(x, y) ?? null))
  }

  /** By its own ring, or one that its row draws for it. Where she writes, she has the caret. */
  const isMarked = () =>
    focused.matches('textarea, input:not([type="range"], [type="radio"], [type="checkbox"])') ||
    [focused, focused.parentElement ?? focused].some((one) => window.getComputedStyle(one).outlineStyle !== 'none')

  function fault() {
    if (focused === document.body) return goal && 'lost'
    if (focused.closest('[aria-hidden="true"]')) return 'under a cover'
    // The game has put her at the head of a screen or of a group, and the next key leads into it.
    if (focused.tabIndex < 0) return undefined
    if (!isInSight(focused.getBoundingClientRect())) return 'out of sight'
    return isMarked() ? undefined : 'not marked'
  }

  function keyTowards(control: HTMLInputElement) {
    if (focused === control) return undefined
    const isAhead = focused.compareDocumentPosition(control) & window.Node.DOCUMENT_POSITION_FOLLOWING
    if (control.type === 'radio' && focused.name === control.name) return isAhead ? 'ArrowRight' : 'ArrowLeft'
    return isAhead ? 'Tab' : 'Shift+Tab'
  }

  finishAnimations()
  for (let frames = 0; frames < SMOOTH_SCROLL_FRAMES && fault() === 'out of sight'; frames++) await paint()
  const wrong = fault()
  const place = wrong === 'lost' ? `on the way to ${control.outerHTML}` : focused.outerHTML
  return {
    key: keyTowards(control),
    type: control.type,
    fault: wrong && `The focus is ${wrong}: ${place.slice(0, 200)}`,
  }
}
