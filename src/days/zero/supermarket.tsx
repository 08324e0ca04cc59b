/** The shelves, her basket and the queue, until the wall says that one minute is left. */
import { Button } from '../../phone/pieces/button'
import { Picks } from '../../phone/pieces/picks'
import { persist } from '../../phone/session'
import { type PanelProps, scene } from '../../story/scene/scene'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock } from '../../story/time'
import type { DayZeroRecord } from './evening.script'
import { readTheLastNotice } from './first-death'
import { SUPERMARKET, SUPPLIES } from './supermarket.script'
import { raiseWallNotice, wallBanner } from './wall-notices'
import './supermarket.css'

const IN_THE_QUEUE_MS = 4000

const shopping = scene({
  id: 'supermarket',
  steps: SUPERMARKET,
  fields: { step: 'narrationIndex' },
  showsClock: true,
  panels: { supplies: Basket, queue: WaitingTime },
  on: {
    'joins-the-queue'(zero) {
      amend(zero, { suppliesDone: true, queueEntered: true, due: inMs(IN_THE_QUEUE_MS) })
      setClock('20:59')
    },
  },
})

export const supermarket = segment('zero', {
  plays: [shopping],
  beat(zero) {
    if (zero.phase !== 'queue' || !reached(zero.due)) return
    zero.due = null
    raiseWallNotice(zero, 'minute')
  },
  notice: (zero) =>
    zero.banner === 'minute'
      ? { ...wallBanner(zero, 'minute'), insists: true, tap: () => readTheLastNotice(zero) }
      : undefined,
})

function Basket({ record: zero, done }: PanelProps<DayZeroRecord>) {
  const isPicked = (name: string) => zero.selected.includes(name)
  function toggle(name: string) {
    zero.selected = isPicked(name) ? zero.selected.filter((other) => other !== name) : [...zero.selected, name]
    persist()
  }
  return (
    <section class="scene-panel">
      <small>校园超市</small>
      <h2>买点什么？</h2>
      <Picks class="basket" things={SUPPLIES} across={2} isPicked={isPicked} onPick={toggle}>
        {(name) => (
          <>
            {name}
            <b aria-hidden="true">{isPicked(name) ? '✓' : '＋'}</b>
          </>
        )}
      </Picks>
      <Button data-decides onClick={done}>
        选好了
      </Button>
    </section>
  )
}

function WaitingTime({ record: zero }: PanelProps<DayZeroRecord>) {
  if (zero.notices.includes('minute')) return null
  return (
    <p class="scene-panel waiting-time" role="status">
      当前排队人数较多
      <small>预计等待时间：10分钟</small>
    </p>
  )
}
