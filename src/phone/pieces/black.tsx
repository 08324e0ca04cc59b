/** Black is the system's colour: the pages on which it has the last word. */
import type { ComponentChildren } from 'preact'
import { useLayoutEffect, useRef } from 'preact/hooks'
import type { Cover } from '../director'
import { useDeadline, useReadingTime } from './hooks'
import './black.css'

export const Black = ({ children }: { children?: ComponentChildren }) => (
  <section class="black cold">{children}</section>
)

export const BLACK: Cover = { key: 'black', view: <Black /> }

interface Props {
  label: string
  /** Taps before this moment do nothing. */
  from: number
  onTap(): void
  children?: ComponentChildren
}

const READ_AFTER_MS = 2000

/** The whole screen as one button. */
export function TapAnywhere({ label, from, onTap, children }: Props) {
  const ready = useDeadline(from)
  const isRead = useReadingTime(READ_AFTER_MS) || from > 0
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
      data-decides
      ref={button}
      onClick={() => onTap()}
    >
      {ready && children}
    </button>
  )
}
