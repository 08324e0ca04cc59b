/** The cards on which time jumps: that of a morning, with what the night has cost her, and that of an hour. */
import { dayNumber } from '../phone/dates'
import { type Cover, director } from '../phone/director'
import { Black } from '../phone/pieces/black'
import { state } from '../phone/session'
import { VITAL_NAMES, type Vital, vitalOf } from './supplies/vitals'
import './cards.css'

export const DAY_CARD_MS = 4500

const READING = { least: 1500, headline: 800, eachCharacter: 100 }

/** The card of an hour stands until she can have read it once. */
export const hourCardMs = (...below: string[]) =>
  Math.max(READING.least, READING.headline + READING.eachCharacter * below.join('').length)

const DAY_CARD = 'morning-title'

export const isDayCardUp = () => director.cover()?.key === DAY_CARD

/** A quarter of its time goes to coming, and as much to leaving. */
export const dayCard = (title: string, below: string): Cover => ({
  key: DAY_CARD,
  lingers: DAY_CARD_MS / 4,
  view: (
    <section id="morning-title" class="title-card cold" role="status">
      <h1>{title}</h1>
      <p>{below}</p>
      <dl aria-label="每日状态结算">
        <Settled vital="health" />
        <Settled vital="spirit" />
      </dl>
    </section>
  ),
})

export const hourCard = (time: string, ...below: string[]): Cover => ({
  key: `hour-${time}`,
  view: (
    <Black>
      <div class="hour-card" role="status">
        <h1>时间来到{time}</h1>
        {below.map((line) => (
          <p key={line}>{line}</p>
        ))}
      </div>
    </Black>
  ),
})

function Settled({ vital }: { vital: Vital }) {
  const receipt = state.game.dailyVitalChanges?.[dayNumber(state.system.date)]?.[vital]
  return (
    <div>
      <dt>{VITAL_NAMES[vital]}</dt>
      <dd>{receipt?.after ?? vitalOf(state.game, vital)}</dd>
      <dd>{receipt ? signed(receipt.delta) : '当前数值'}</dd>
    </div>
  )
}

const signed = (delta: number) => (delta === 0 ? '无变化' : `${delta > 0 ? '＋' : '－'}${Math.abs(delta)}`)
