/** A part of the screen that can't be drawn leaves the others alone. With every drawing it is tried anew. */
import type { ComponentChildren } from 'preact'
import { useErrorBoundary, useLayoutEffect, useRef } from 'preact/hooks'
import { tellOnce } from '../../runtime/trouble'

interface Props {
  /** What the console is to call it. */
  name: string
  instead?: ComponentChildren
  failed?(): void
  children: ComponentChildren
}

export function Contained({ name, instead, failed, children }: Props) {
  const failing = useRef<ComponentChildren>(null)
  const [failure, forget] = useErrorBoundary((error) => {
    failing.current = children
    tellOnce(name, error)
    failed?.()
  })
  useLayoutEffect(() => {
    if (failure && failing.current !== children) forget()
  })
  // What stands in for it stays in place during the next attempt, since her finger may be on it.
  return (
    <>
      {(!failure || failing.current !== children) && children}
      {failure && instead}
    </>
  )
}
