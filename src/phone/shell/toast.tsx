/** The toast stands at the foot of the screen, unless that is where she has just pressed something, or is about to. */
import { useRef } from 'preact/hooks'
import { classes } from '../pieces/classes'
import { sheet } from '../sheets'
import { toasted } from '../toast'

/** Its own two lines, and the dock under them. */
const FOOT_PX = 200

function hasPressedAtTheFoot(): boolean {
  const pressed = document.activeElement?.closest('button')?.getBoundingClientRect()
  const frame = pressed && document.getElementById('phone')?.getBoundingClientRect()
  return !!frame && pressed.bottom > frame.bottom - FOOT_PX
}

export function Toast() {
  const { text, shown } = toasted
  const last = useRef({ toasted, high: false })
  if (shown && last.current.toasted !== toasted) last.current = { toasted, high: hasPressedAtTheFoot() }
  if (shown && sheet) last.current.high = true
  return (
    <p class={classes('toast', shown && 'show', last.current.high && 'high')} role="status" aria-hidden={!shown}>
      {text}
    </p>
  )
}
