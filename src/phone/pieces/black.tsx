/** Black is the system's colour: the pages on which it has the last word. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect, useRef, useState } from 'preact/hooks'
import { now } from '../../runtime/clock'
import type { Cover } from '../director'
import { useDeadline } from './hooks'
import './black.css'

export const Black = ({ children }: { children?: ComponentChildren }) => (
  <section class="black cold">{children}</section>
)

export const BLACK: Cover = { key: 'black', view: <Black /> }

/** Whoever taps on all the while has then had the page before her eyes, and need not rest. */
const READ_AFTER_MS = 2000

interface Props {
  label: string
  /** Taps before this moment do nothing. */
  from: number
  onTap(): void
  children?: ComponentChildren
}

/** The whole screen as one button. */
export function TapAnywhere({ label, from, onTap, children }: Props) {
  const ready = useDeadline(from)
  const [readBy] = useState(() => from || now() + READ_AFTER_MS)
  const isRead = useDeadline(readBy)
  const button = useRef<HTMLButtonElement>(null)
  useLayoutEffect(() => {
    if (ready) button.current?.focus({ preventScroll: true })
  }, [ready])
  return (
    <button
      type="button"
      class="anywhere"
      aria-label={label}
      disabled={!ready}
      data-familiar={isRead || undefined}
      data-settles
      ref={button}
      onClick={() => onTap()}
    >
      {ready && children}
    </button>
  )
}
