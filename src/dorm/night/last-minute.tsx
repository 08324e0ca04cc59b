/** 22:00 of every night: the card of the hour, then one minute with her phone, which she may cut short. */
import { isOpen, turnTo } from '../../phone/navigation'
import { Icon } from '../../phone/pieces/icon'
import { openPrompt } from '../../phone/pieces/prompt'
import { NewsDot } from '../../phone/pieces/tile'
import { at } from '../../phone/routes'
import { persist, state } from '../../phone/session'
import { closeSheet, sheet } from '../../phone/sheets'
import { isShopping } from '../../phone/shop/cart'
import { openShelves } from '../../phone/shop/shop-page'
import { cursorIn, type FieldNames } from '../../story/cursor'
import { clearAllNotices } from '../../story/notices'
import type { Answers } from '../../story/segment'
import { setClock } from '../../story/time'
import { hourCard, hourCardMs } from '../cards'
import { canStillEat } from '../supplies/items'
import { hasOrderedForTheMorning } from '../supplies/ordering'
import { willNotSeeTheMorning } from '../supplies/vitals'
import { ONE_MINUTE, ORDER_AHEAD } from './night.script'
import { provide, type Reminder, sendShopping } from './supplies'
import './night.css'

const MINUTE_MS = 60_000

export type MinutePhase = 'transition' | 'explore' | 'purchase-required'

/** Any record with a phase will do; the night writes only its own phases into it. */
export interface NightRecord {
  phase: string
  /** The day that it ends, for a night in which the date turns. */
  date?: string
}

export interface MinuteTable<Kept> {
  /** Where the record keeps its short waits, and where the minute. Both run down in `remaining`, unless given. */
  waits?: FieldNames<Kept>
  minute?: FieldNames<Kept>
  /** What she is told while she has no order for the morning. The last night needs none, nor any supper. */
  reminders?: Record<'atFirst' | 'tooEarly' | 'timeIsUp', Reminder>
  /** The minute has begun. */
  begins?(record: Kept): void
  /** The minute is over. This has to leave its phases. */
  ends(record: Kept): void
}

const USUAL = { text: ORDER_AHEAD }
export const USUAL_REMINDERS = { atFirst: USUAL, tooEarly: USUAL, timeIsUp: USUAL }

export const clockIn = <Kept extends object>(record: Kept, names?: FieldNames<Kept>) =>
  cursorIn(record, names ?? { remaining: 'remaining' as keyof Kept })

export interface Night<Kept> extends Answers<Kept> {
  /** Turns the clock to 22:00. */
  start(record: Kept): void
}

export function lastMinute<Kept extends NightRecord>(table: MinuteTable<Kept>): Night<Kept> {
  const { waits, minute, reminders } = table
  const outlook = [ONE_MINUTE, ...(reminders ? [ORDER_AHEAD] : [])]
  /** Asleep, she would starve beside what she has left. Only she herself can go to bed like that. */
  const hasToEat = () => !!reminders && willNotSeeTheMorning(state.game) && canStillEat(state.game)
  const isFree = ({ phase }: Kept) => phase === 'explore' || phase === 'purchase-required'

  function enter(record: Kept, phase: MinutePhase) {
    record.phase = phase
    persist()
  }

  function beginTheMinute(record: Kept) {
    enter(record, 'explore')
    clockIn(record, minute).wait(MINUTE_MS)
    turnTo(at('home'))
    table.begins?.(record)
    if (!reminders) return
    // A reminder with a title of its own explains the night, and so comes also when she has ordered.
    const provided = provide()
    if (!provided || (provided === 'ordered' && reminders.atFirst.title)) sendShopping(reminders.atFirst)
  }

  function endTheMinute(record: Kept) {
    closeSheet()
    if (reminders && !provide()) {
      enter(record, 'purchase-required')
      // Who is in the shop needs nobody to send her there.
      if (isOpen('supply')) return
      openShelves()
      return sendShopping(reminders.timeIsUp)
    }
    clearAllNotices()
    table.ends(record)
    persist()
  }

  function offerSleep(record: Kept) {
    const provided = reminders && provide()
    if (reminders && !provided) return sendShopping(reminders.tooEarly)
    // She reads of the gift first.
    if (provided === 'granted') return
    openPrompt({
      title: '是否提前入眠？',
      lines: ['确认后将结束本次自由行动，进入睡觉流程。'],
      lit: ['提前入眠', () => endTheMinute(record)],
      decides: true,
      confirms: true,
      quiet: ['继续探索'],
    })
  }

  return {
    start(record) {
      closeSheet()
      clearAllNotices()
      setClock('22:00')
      state.game.period = '晚上'
      enter(record, 'transition')
      // The sheet after it says the rest.
      clockIn(record, waits).wait(hourCardMs(ONE_MINUTE))
    },
    beat(record, elapsed) {
      if (record.phase === 'transition' && clockIn(record, waits).runDown(elapsed)) return beginTheMinute(record)
      if (record.phase !== 'explore' || !clockIn(record, minute).runDown(elapsed)) return
      // Whatever she is reading or buying is finished first.
      if (!sheet && !hasToEat() && !isShopping()) endTheMinute(record)
    },
    locked: ({ phase }) => phase === 'transition',
    scene({ phase }) {
      if (phase === 'transition') return hourCard('22点', ...outlook)
    },
    wayOn: (record) =>
      isFree(record) ? (
        <button type="button" class="early-sleep" onClick={() => offerSleep(record)}>
          <Icon name="back" />
          提前睡觉
          {record.phase === 'purchase-required' && hasOrderedForTheMorning() && !hasToEat() && <NewsDot />}
        </button>
      ) : undefined,
    awaits(record) {
      if (!reminders || !isFree(record)) return
      if (!hasOrderedForTheMorning()) return at('supply')
      return hasToEat() ? at('health') : undefined
    },
  }
}
