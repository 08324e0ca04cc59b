/** The post for which the story waits may arrive out of her sight. It doesn't pull her there: it offers the way. */
import type { RefObject } from 'preact'
import { useLayoutEffect, useState } from 'preact/hooks'
import { nextFrame } from '../../runtime/clock'
import { DAY_ZERO_DATE } from '../dates'
import { classes } from '../pieces/classes'
import { holderOf, justBelowTheTop, returnTo } from '../pieces/place'
import { phone } from '../session'
import type { Entry } from './feed'

/** What she has to tap on a card: the last button that is marked as news, or else its first. */
function wayInto(list: HTMLElement, key: string) {
  const card = holderOf(list, key)
  return [...(card?.querySelectorAll('.dot') ?? [])].pop()?.closest('button') ?? card?.querySelector('button')
}

/** A sliver of it at the screen's edge is not in sight. */
function sideOf(list: HTMLElement | null, key: string) {
  const way = list?.clientHeight ? wayInto(list, key)?.getBoundingClientRect() : undefined
  if (!list || !way) return
  const { top, bottom } = list.getBoundingClientRect()
  const [above, below] = [Math.round(way.top - top) < 0, Math.round(way.bottom - bottom) > 0]
  return above === below ? 'in-sight' : above ? 'above' : 'below'
}

/** A post of an earlier day is no news: the sign only says which way it lies. */
function wordsFor({ date = DAY_ZERO_DATE }: Entry, side: ReturnType<typeof sideOf>): string {
  const [arrow, way] = side === 'above' ? ['↑', '往上翻'] : ['↓', '往下翻']
  return `${arrow} ${date < phone.system.date ? way : '有新帖'}`
}

export function Signpost({ list, post }: { list: RefObject<HTMLElement | null>; post: Entry }) {
  const to = post.key
  const [side, setSide] = useState<ReturnType<typeof sideOf>>()
  useLayoutEffect(() => {
    const scroller = list.current
    const look = () => setSide(sideOf(scroller, to))
    const cancel = nextFrame(look)
    scroller?.addEventListener('scroll', look)
    return () => {
      cancel()
      scroller?.removeEventListener('scroll', look)
    }
  })

  function follow() {
    if (side !== 'in-sight') returnTo(list.current, justBelowTheTop(to))
    if (list.current) wayInto(list.current, to)?.focus()
  }

  if (!side) return null
  return (
    <button type="button" class={classes('signpost', side)} onClick={follow}>
      {wordsFor(post, side)}
    </button>
  )
}
