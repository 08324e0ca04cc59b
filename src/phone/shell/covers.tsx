/** What takes the whole screen never cuts to the next: the old cover stays, frozen, until the new one has faded in. */
import { useLayoutEffect, useRef, useState } from 'preact/hooks'
import { now } from '../../runtime/clock'
import { type Cover, director } from '../director'
import { classes } from '../pieces/classes'
import { Contained } from '../pieces/contained'
import { useDeadline } from '../pieces/hooks'
import { playing } from '../session'

/** By then the new one has faded in, also on a slow phone. */
const DISSOLVE_MS = 1500

export function Covers({ cover }: { cover: Cover | undefined }) {
  const seen = useRef<{ current?: Cover; leaving?: Cover; until: number }>({ until: 0 }).current
  if (seen.current?.key !== cover?.key) {
    const showsThePage = !cover || cover.manner === 'glass'
    const dissolves = showsThePage ? seen.current?.manner !== 'glass' : !cover.manner
    seen.leaving = dissolves ? seen.current : undefined
    seen.until = now() + (seen.leaving?.lingers ?? 0) + DISSOLVE_MS
  }
  seen.current = cover
  const leaving = useDeadline(seen.until) ? undefined : seen.leaving
  return <>{[leaving, cover].map((one) => one && <Layer key={one.key} cover={one} leaving={one === leaving} />)}</>
}

function Layer({ cover, leaving }: { cover: Cover; leaving: boolean }) {
  const layer = useRef<HTMLElement>(null)
  // What came before her game goes in the light in which it came.
  const [light] = useState(playing ? undefined : 'night')
  useLayoutEffect(() => {
    if (!layer.current?.contains(document.activeElement)) layer.current?.focus({ preventScroll: true })
  }, [])
  return (
    <article
      class={classes('cover', cover.manner, leaving && 'leaving')}
      data-light={light}
      style={leaving && cover.lingers ? { animationDuration: `1ms, ${cover.lingers}ms` } : undefined}
      aria-hidden={leaving}
      ref={layer}
      tabIndex={-1}
    >
      <Contained name={cover.key} instead={director.wayOut()}>
        {cover.view}
      </Contained>
    </article>
  )
}
