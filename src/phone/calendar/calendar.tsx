/** 日历: today, the count of days under the new rules, and a month to page through. */
import { useLayoutEffect } from 'preact/hooks'
import { bookmarks, keepsBookmarks, setBookmarks } from '../browsing'
import { fullDate } from '../dates'
import { addPages } from '../navigation'
import { Touch } from '../pieces/button'
import { classes } from '../pieces/classes'
import { Page } from '../pieces/page'
import { device, phone } from '../session'
import { dayNumeral, daysOf, monthLabel, monthOf, shiftMonth, weekdayOf } from './month'
import './calendar.css'

const WEEKDAYS = [...'日一二三四五六']

export const setUpCalendar = () => addPages({ calendar: { Page: Calendar } })

function Calendar() {
  const { date: today, time } = phone.system
  const { calendarMonth: month = monthOf(today), calendarSelected: selected = today } = bookmarks()
  const setMonth = (calendarMonth: string) => setBookmarks({ calendarMonth })
  const select = (calendarSelected: string) => setBookmarks({ calendarSelected })
  const backToToday = () => setBookmarks({ calendarMonth: monthOf(today), calendarSelected: today })
  useLayoutEffect(() => {
    if (!keepsBookmarks()) backToToday()
  }, [today, time])

  return (
    <Page title="日历" class="calendar">
      <p class="today-is">
        <strong>{fullDate(today)}</strong>
        <span>{device.countsDays ? `新规实施第${dayNumeral(today)}日` : time}</span>
      </p>
      <section class="panel month">
        <header>
          <Touch label="上个月" icon="back" onClick={() => setMonth(shiftMonth(month, -1))} />
          <h2 aria-live="polite">{monthLabel(month)}</h2>
          <Touch label="下个月" icon="next" onClick={() => setMonth(shiftMonth(month, 1))} />
        </header>
        <Days month={month} selected={selected} onSelect={select} />
      </section>
      <p class="strip">
        {fullDate(selected)}
        <button type="button" onClick={backToToday}>
          今天
        </button>
      </p>
    </Page>
  )
}

const Days = ({ month, selected, onSelect }: { month: string; selected: string; onSelect(date: string): void }) => (
  <div class="days">
    {WEEKDAYS.map((name) => (
      <small key={name} aria-hidden="true">
        {name}
      </small>
    ))}
    {daysOf(month).map((date, index) => (
      <button
        key={date}
        type="button"
        class={classes(weekdayOf(date) % 6 === 0 && 'weekend')}
        style={{ gridColumn: String(weekdayOf(date) + 1) }}
        aria-label={fullDate(date)}
        aria-current={date === phone.system.date ? 'date' : undefined}
        aria-pressed={date === selected}
        onClick={() => onSelect(date)}
      >
        {index + 1}
      </button>
    ))}
  </div>
)
