/** The post for which the story waits may arrive out of her sight. It doesn't pull her there: it offers the way. */
import type { RefObject } from 'preact'
import { useLayoutEffect, useState } from 'preact/hooks'
import { nextFrame } from '../../runtime/clock'
import { returnTo, whereIs } from './reading-place'

const BELOW_THE_TOP_PX = 12

export function Signpost({ list, to }: { list: RefObject<HTMLElement | null>; to: string }) {
  const [side, setSide] = useState<ReturnType<typeof whereIs>>()
  useLayoutEffect(() => {
    const scroller = list.current
    const look = () => setSide(whereIs(to))
    const cancel = nextFrame(look)
    scroller?.addEventListener('scroll', look)
    return () => {
      cancel()
      scroller?.removeEventListener('scroll', look)
    }
  })
  if (side !== 'above' && side !== 'below') return null
  return (
    <button
      type="button"
      class="signpost"
      onClick={() => returnTo(list.current, { key: to, offset: BELOW_THE_TOP_PX })}
    >
      {side === 'above' ? '↑' : '↓'} 有新帖
    </button>
  )
}
