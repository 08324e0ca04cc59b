/** The toast stands above the dock. A page that has something of its own at its foot gets it at the top. */
import { useRef } from 'preact/hooks'
import { classes } from '../pieces/classes'
import { sheet } from '../sheets'
import { toasted } from '../toast'

/** Its own two lines, and the dock under them. */
const FOOT_PX = 200

const hasDock = () => document.querySelector('#dock, .tabbar') !== null

function hasPressedAtTheFoot(): boolean {
  const pressed = document.activeElement?.closest('button')?.getBoundingClientRect()
  const frame = pressed && document.getElementById('phone')?.getBoundingClientRect()
  return !!frame && pressed.bottom > frame.bottom - FOOT_PX
}

export function Toast() {
  const { text, shown } = toasted
  const last = useRef({ toasted, high: false })
  if (shown && last.current.toasted !== toasted) last.current = { toasted, high: hasPressedAtTheFoot() }
  if (shown && (sheet || !hasDock())) last.current.high = true
  return (
    <p class={classes('toast', shown && 'show', last.current.high && 'high')} role="status" aria-hidden={!shown}>
      {text}
    </p>
  )
}
