/** What the page does for the app around it: the back key, leaving, the on-screen keyboard, and staying offline. */
import { after } from './clock'
import type { Notify } from './failure'
import { askHost } from './window'

const KEYBOARD_OPENS_MS = 250

/** `back` is the game's answer to the back key; it is not asked while the key only closes the keyboard. */
export function startHost({ back, notify }: { back: () => void; notify: Notify }) {
  window.androidGameBack = () => {
    const focused = document.activeElement
    if (isField(focused)) focused.blur()
    else back()
  }
  document.addEventListener('focusin', ({ target }) => {
    if (isField(target)) after(KEYBOARD_OPENS_MS, () => target.scrollIntoView({ block: 'nearest', behavior: 'smooth' }))
  })
  document.documentElement.classList.toggle('android-app', window.AndroidHost !== undefined)
  refuseForeignLinks(notify)
  followVisibleHeight()
}

/** Saves, then lets the host ask the player whether she wants to leave. */
export function leaveGame() {
  window.AndroidGameRuntime.flush()
  askHost(() => window.AndroidHost?.confirmExit?.())
}

export const isField = (target: EventTarget | null): target is HTMLElement =>
  target instanceof HTMLElement && (target.matches('input, textarea') || target.isContentEditable)

function refuseForeignLinks(notify: Notify) {
  const onClick = (event: MouseEvent) => {
    const link = event.target instanceof Element ? event.target.closest<HTMLAnchorElement>('a[href]') : null
    if (!link || link.origin === location.origin) return
    event.preventDefault()
    event.stopImmediatePropagation()
    notify('离线游戏内不打开外部网页')
  }
  window.addEventListener('click', onClick, true)
}

/**
 * The phone's styles use `--android-height` to end above the on-screen keyboard, also while an iPhone has slid the page up
 * behind it. Two fingers don't make it lower.
 */
function followVisibleHeight() {
  const measure = () => {
    const { height, offsetTop, scale } = window.visualViewport ?? { height: window.innerHeight, offsetTop: 0, scale: 1 }
    const bottom = scale === 1 ? offsetTop + height : height * scale
    document.documentElement.style.setProperty('--android-height', `${bottom}px`)
  }
  measure()
  window.addEventListener('resize', measure)
  window.visualViewport?.addEventListener('resize', measure)
  window.visualViewport?.addEventListener('scroll', measure)
}
