/** A box that she has to deal with first. It keeps the focus for as long as it stands. */
import type { ComponentChildren } from 'preact'
import { useRef } from 'preact/hooks'
import { useFocusWithin } from './hooks'

export function Dialog({ label, children, ...rest }: { label: string; class?: string; children: ComponentChildren }) {
  const box = useRef<HTMLElement>(null)
  useFocusWithin(box, label)
  return (
    <section ref={box} class={rest.class} role="dialog" aria-modal="true" aria-label={label}>
      {children}
    </section>
  )
}
