/** Reading a chat for the second time: what she has seen is remembered, and a button lets her run through it. */
import { useLayoutEffect } from 'preact/hooks'
import { route } from '../../phone/navigation'
import { Icon } from '../../phone/pieces/icon'
import { OverTheScreen } from '../../phone/shell/phone'
import { onFlush } from '../../runtime/clock'
import { addLatecomer } from '../catch-up'
import { inspect, isAccelerating, isOffered, start, stop } from './fast-forward'
import { flushHistory, linesOfStoredGames } from './history'
import { lookAway, lookSoon } from './sight'
import './toggle.css'

/**
 * Joins the reading history and the fast run to the phone. While a chat is open, OverAChat lets
 * the run inspect the lines after each drawing and then books a look, which notes what she has
 * seen. That record decides whether the button is offered. A flush, an error, a tap elsewhere or
 * leaving the chat ends the run.
 */
const TOGGLE = 'read-speed-toggle'

export function setUpReading() {
  addLatecomer(linesOfStoredGames)
  OverTheScreen.fill(() => {
    const { view, active } = route()
    // The key makes another chat a new component, so the cleanup for the old one ends its run and
    // its pending look.
    return view === 'chat' && active ? <OverAChat key={active} chat={active} /> : null
  })
  // A pause and a hidden page both flush.
  onFlush(stop)
  onFlush(flushHistory)
  document.addEventListener('click', stopAtAnyOtherTap, true)
  window.addEventListener('error', stop)
  window.addEventListener('unhandledrejection', stop)
}

function stopAtAnyOtherTap({ target }: Event) {
  if (!(target instanceof Element && target.closest(`#${TOGGLE}`))) stop()
}

function OverAChat({ chat }: { chat: string }) {
  useLayoutEffect(() => {
    inspect()
    lookSoon()
  })
  useLayoutEffect(() => {
    // On an element neither event bubbles, so the document hears those of the list and its
    // pictures only by capturing.
    for (const type of ['scroll', 'load']) document.addEventListener(type, lookSoon, true)
    return () => {
      for (const type of ['scroll', 'load']) document.removeEventListener(type, lookSoon, true)
      lookAway()
      stop()
    }
  }, [])
  return isAccelerating() || isOffered() ? <Toggle chat={chat} /> : null
}

function Toggle({ chat }: { chat: string }) {
  const isOn = isAccelerating()
  const label = isOn ? '加速中' : '已读加速'
  return (
    <button
      type="button"
      id={TOGGLE}
      class="read-speed"
      aria-label={label}
      aria-pressed={isOn}
      onClick={() => (isOn ? stop() : start(chat))}
    >
      <Icon name={isOn ? 'pause' : 'forward'} />
      <span>{label}</span>
    </button>
  )
}
