/** The desk calendar by which time passes: a few days of September, or three years. */
import type { ComponentChildren } from 'preact'
import type { Cover } from '../../../phone/director'
import { route } from '../../../phone/navigation'
import { classes } from '../../../phone/pieces/classes'
import { ProgressLine } from '../../../phone/pieces/progress-line'
import { persist } from '../../../phone/session'
import { sheet } from '../../../phone/sheets'
import { postOf } from '../../../phone/wall/records'
import { runsOut } from '../../../story/cursor'
import { hospitalPhone } from '../record'
import './desk-calendar.css'

const EACH_DAY_MS = 180
const LAST_DAY_MS = 900

/** What she has just published stays in sight for this long. */
const TO_SEE_IT_MS = 5000

/** On the wall she writes in a sheet, or under a post. A receipt is no reason to wait. */
function isWriting() {
  const { view, active } = route()
  if (view === 'post' && postOf(active)?.draft) return true
  return view === 'moment-compose' || (sheet !== undefined && (view === 'wall' || view === 'post'))
}

/** Somebody still has something to say under a moment of hers. */
const isBeingAnswered = () => hospitalPhone().hospitalMoments?.some(({ pendingReplies }) => pendingReplies.length > 0)

/** For the wait before the days go by: nothing that she writes is taken out of her hands, and no answer cut short. */
export function isTimeToGoOn(wait: { remaining: number }, elapsed: number): boolean {
  if (!isWriting() && !isBeingAnswered()) return runsOut(wait, elapsed)
  wait.remaining = Math.max(wait.remaining, TO_SEE_IT_MS)
  return false
}

/** Days of September. */
export interface Span {
  first: number
  last: number
  time: string
}

/** Turns a page when one is due, and tells whether the last has been seen long enough. */
export function turnsTo({ last }: Span, calendar: { day?: number; remaining: number }, elapsed: number): boolean {
  if (!runsOut(calendar, elapsed)) return false
  const { day = last } = calendar
  if (day >= last) return true
  calendar.day = day + 1
  calendar.remaining = calendar.day === last ? LAST_DAY_MS : EACH_DAY_MS
  persist()
  return false
}

export const daysPassing = ({ first, last, time }: Span, day = first): Cover => ({
  key: 'calendar',
  manner: 'glass',
  view: (
    <div class="overlay centred" role="dialog" aria-modal="true" aria-label={`日历翻至9月${last}日`}>
      <DeskCalendar head="九月 · SEPTEMBER">
        <div class="strip-window" aria-hidden="true">
          <ol style={{ '--day': String(day - first) }}>
            {Array.from({ length: last - first + 1 }, (_, index) => (
              <li key={index}>9.{first + index}</li>
            ))}
          </ol>
        </div>
        <time>{time}</time>
      </DeskCalendar>
    </div>
  ),
})

export const YEARS = { from: '2045-09-22', to: '2048-08-02', ms: 7000 }
const PAGE_MS = 200

const SEASONS = ['winter', 'spring', 'summer', 'autumn']

export function yearsPassing(remaining: number): Cover {
  const passed = YEARS.ms - remaining
  const [from, to] = [Date.parse(YEARS.from), Date.parse(YEARS.to)]
  const share = (Math.floor(passed / PAGE_MS) * PAGE_MS) / YEARS.ms
  const [year, month, day] = new Date(from + (to - from) * share).toISOString().split(/[-T]/)
  const view = (
    <div class="overlay centred" role="dialog" aria-modal="true" aria-label="日子一页页翻过">
      <div class="torn">
        {Array.from({ length: 6 }, (_, index) => (
          <i key={index} />
        ))}
      </div>
      <DeskCalendar head="日子一页页翻过" season={SEASONS[Math.floor(Number(month) / 3) % 4]}>
        <p key={share} class="year-page turn">
          <b>{year}</b>
          <strong>
            {month} / {day}
          </strong>
        </p>
        <ProgressLine label="时光流逝" value={passed} max={YEARS.ms} />
      </DeskCalendar>
    </div>
  )
  return { key: 'years', manner: 'glass', view }
}

const DeskCalendar = ({ head, season, children }: { head: string; season?: string; children: ComponentChildren }) => (
  <section class={classes('desk-calendar', season)}>
    <i />
    <i />
    <header>{head}</header>
    <div class="leaf">{children}</div>
  </section>
)
