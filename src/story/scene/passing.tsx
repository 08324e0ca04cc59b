/** A veil that changes slowly while a wait runs down. After a reload it goes on from where it stood. */
import { useState } from 'preact/hooks'

interface Props {
  /** Names its animation. */
  class: string
  lasts: number
  elapsed: number
  paused?: boolean
}

export function Passing({ lasts, elapsed, paused, ...rest }: Props) {
  const [from] = useState(elapsed)
  const timing = { animationDuration: `${lasts}ms`, animationDelay: `${-from}ms` }
  return <div class={rest.class} style={{ ...timing, animationPlayState: paused ? 'paused' : 'running' }} />
}
