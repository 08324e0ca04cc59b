/** 健康: how she is, what she has left to eat, and the rules by which both run out. */
import { addPages } from '../../phone/navigation'
import { playerName } from '../../phone/owner'
import type { Glyph } from '../../phone/pieces/glyphs'
import { Icon } from '../../phone/pieces/icon'
import { OwnerLine } from '../../phone/pieces/owner-line'
import { Caption, Page } from '../../phone/pieces/page'
import type { Tone } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { state } from '../../phone/session'
import { PANEL, today } from '../free-action/afternoon'
import { Backpack } from './backpack'
import { HEALTH_GUIDE } from './health.script'
import { FULL, VITAL_NAMES, type Vital, vitalOf } from './vitals'
import './health.css'

/**
 * True only while today's record holds recoveryHealthReturn as exactly true. When today() gives
 * nothing, the chain ends in undefined and the answer is false, so the way back leads home.
 */
const cameToRecover = () => today()?.record.recoveryHealthReturn === true

export const setUpHealth = () =>
  addPages({
    health: {
      Page: HealthPage,
      parent: () => (cameToRecover() ? PANEL : at('home')),
      // A getter, so that the label is worked out at each read, as the parent is at each call. A
      // plain value would be fixed once, when setUpHealth runs, and could then name another place
      // than the one the way back leads to.
      get backLabel() {
        return cameToRecover() ? '返回自由行动' : undefined
      },
    },
  })

const HealthPage = () => (
  <Page title="健康" class="health">
    <OwnerLine above={`${playerName()}的状态记录`}>记得照顾好自己</OwnerLine>
    <div class="gauges">
      <Gauge vital="health" icon="heart" tone="rose" caption="身体状态" />
      <Gauge vital="spirit" icon="moon" tone="slate" caption="精力状态" />
    </div>
    <Caption note="日常补给">随身背包</Caption>
    <Backpack />
    <Guide />
  </Page>
)

/**
 * A stored value that is not a finite number shows as 100, by way of vitalOf. Health can fall
 * below zero: 10 less a morning's 30 is -20, which the figure shows as it is while the bar stands
 * empty.
 */
function Gauge({ vital, icon, tone, caption }: { vital: Vital; icon: Glyph; tone: Tone; caption: string }) {
  const value = vitalOf(state.game, vital)
  return (
    <section class={`gauge ${tone}`}>
      <h2>
        {VITAL_NAMES[vital]}
        <Icon name={icon} />
      </h2>
      <p>
        <b>{value}</b> / {FULL}
      </p>
      <progress aria-label={VITAL_NAMES[vital]} max={FULL} value={value} />
      <small>{caption}</small>
    </section>
  )
}

/**
 * Each text serves as its key, so no two entries of HEALTH_GUIDE may have the same one.
 */
const Guide = () => (
  <details class="panel health-guide">
    <summary class="row">
      关于健康状态
      <Icon name="next" />
    </summary>
    {HEALTH_GUIDE.map(({ heading, text }) => (
      <p key={text}>
        {heading && <strong>{heading}</strong>}
        {text}
      </p>
    ))}
  </details>
)
