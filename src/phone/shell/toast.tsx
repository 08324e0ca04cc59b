/** The toast stands above the dock, and at the top where it would lie over a control or a page's last words. */
import { useLayoutEffect, useRef, useState } from 'preact/hooks'
import { classes } from '../pieces/classes'
import { sheet } from '../sheets'
import { toasted } from '../toast'

const hasDock = () => document.querySelector('#dock, .tabbar') !== null

/** It lets every touch through, so whatever is met here lies under it. */
function liesOverAControl(line: Element): boolean {
  const { left, right, top, bottom } = line.getBoundingClientRect()
  const meetsOne = (x: number, y: number) => !!document.elementFromPoint(x, y)?.closest('button, a, input, textarea')
  return [left, (left + right) / 2, right].some((x) => meetsOne(x, top) || meetsOne(x, bottom))
}

export function Toast() {
  const { text, shown } = toasted
  const line = useRef<HTMLParagraphElement>(null)
  const last = useRef({ toasted, high: false })
  const [, drawAgain] = useState({})
  if (shown && last.current.toasted !== toasted) last.current = { toasted, high: false }
  if (shown && (sheet || !hasDock())) last.current.high = true
  // The page under it has been drawn by now, and may be another one than that on which she tapped.
  useLayoutEffect(() => {
    if (!shown || last.current.high || !line.current || !liesOverAControl(line.current)) return
    last.current.high = true
    drawAgain({})
  })
  return (
    <p
      ref={line}
      class={classes('toast', shown && 'show', last.current.high && 'high')}
      role="status"
      aria-hidden={!shown}
    >
      {text}
    </p>
  )
}
