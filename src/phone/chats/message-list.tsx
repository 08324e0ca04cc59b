/** The messages of a chat. The list stays where she left it, and follows new lines only when she is at its end. */
import { createRef, type VNode } from 'preact'
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks'
import type { PersonId } from '../../cast/people'
import { departedPeople } from '../departed'
import { director } from '../director'
import { thisVisit } from '../navigation'
import { Avatar } from '../pieces/avatar'
import { Scroll } from '../pieces/page'
import { isAllInSight, isAtItsEnd } from '../pieces/place'
import { phone } from '../session'
import { dividerAbove, neighbourOf } from './chronology'
import { Message, type Place } from './message'
import { type ContactRecord, isNote, type MessageRecord, messagesOf } from './records'
import { skin } from './skin'
import './messages.css'

/** A long chat opens with its newest rows; the earlier ones come when she scrolls up to them. */
const ROWS_AT_FIRST = 20
const ROWS_AT_ONCE = 60
/** A slow phone draws them while her flings go on: at the list's top these would end. */
const NEAR_THE_TOP_PX = 1500
/** Above a row to which she returns. */
const ROWS_ABOVE = 20

type ListEnd = ReturnType<typeof useListEnd>

/** Whether she is at the list's end, and the means to keep her there. */
export const useListEnd = () =>
  useMemo(() => {
    const listEnd = {
      list: createRef<HTMLDivElement>(),
      followed: !thisVisit().place,
      follow() {
        listEnd.followed = true
      },
      keep() {
        const list = listEnd.list.current
        if (list && listEnd.followed) list.scrollTop = list.scrollHeight
      },
    }
    return listEnd
  }, [])

interface Props {
  contact: ContactRecord
  listEnd: ListEnd
  typing?: PersonId
}

export function MessageList({ contact, listEnd, typing }: Props) {
  const messages = messagesOf(contact.id)
  const [openedFrom] = useState(() => firstRowFor(messages))
  const [drawnFrom, setDrawnFrom] = useState(openedFrom)
  const { list } = listEnd
  const belowTheTop = useRef(0)
  const room = useRef(0)

  const drawEarlier = () => setDrawnFrom((from) => Math.max(0, from - ROWS_AT_ONCE))

  /** On a tall screen the first rows may not fill the list, and then she can't scroll up to the earlier ones. */
  function fill() {
    if (list.current && list.current.clientHeight > 0 && isAllInSight(list.current)) drawEarlier()
  }

  useLayoutEffect(() => {
    if (!list.current) return
    list.current.scrollTop = list.current.scrollHeight - belowTheTop.current
    fill()
  }, [drawnFrom])

  useLayoutEffect(listEnd.keep)

  // The keyboard takes its room from below, and a tablet may be turned.
  useEffect(() => {
    const observer = new ResizeObserver(([entry]) => {
      room.current = entry?.target.clientHeight ?? 0
      listEnd.keep()
      fill()
    })
    if (list.current) observer.observe(list.current)
    return () => observer.disconnect()
  }, [])

  function noteScroll(scroller: HTMLElement) {
    const { scrollTop, scrollHeight, clientHeight } = scroller
    // The first scroll only takes her to her place. What she sees there need not wait for earlier rows.
    const isHers = belowTheTop.current > 0
    belowTheTop.current = scrollHeight - scrollTop
    // While the list takes another size, the browser scrolls it too. That doesn't lead her away from its end.
    if (isAtItsEnd(scroller)) listEnd.follow()
    else if (clientHeight === room.current) listEnd.followed = false
    if (isHers && !listEnd.followed && scrollTop < NEAR_THE_TOP_PX) drawEarlier()
  }

  const rowOf = useRows(contact, messages)
  const rows = (from: number, to?: number) => messages.slice(from, to).map((message, at) => rowOf(message, from + at))

  return (
    <Scroll
      id="messages"
      class="messages"
      data-begins="end"
      scroller={list}
      onScroll={(event) => noteScroll(event.currentTarget)}
    >
      {drawnFrom < openedFrom && <ol>{rows(drawnFrom, openedFrom)}</ol>}
      <div role="log" aria-label={contact.name}>
        <ol>{rows(openedFrom)}</ol>
      </div>
      {typing && <Typing who={typing} />}
    </Scroll>
  )
}

function firstRowFor(messages: readonly MessageRecord[]): number {
  const hers = messages.findIndex(({ id }) => id === thisVisit().place?.key)
  const latest = messages.length - ROWS_AT_FIRST
  return Math.max(0, hers < 0 ? latest : Math.min(latest, hers - ROWS_ABOVE))
}

const Typing = ({ who }: { who: PersonId }) => (
  <div class="message writing" role="status">
    <Avatar id={who} />
    <div class="bubble">
      正在输入
      <i />
      <i />
      <i />
    </div>
  </div>
)

/** A row is made once and then left untouched, until something changes that all rows show. */
function useRows(contact: ContactRecord, messages: readonly MessageRecord[]) {
  const departed = departedPeople()
  const made = useMemo(
    () => new WeakMap<MessageRecord, { row: VNode; isLast: boolean }>(),
    [
      contact,
      messages,
      departed.join(),
      phone.contacts.length,
      phone.profile?.avatar,
      phone.system.date,
      director.locked(),
      skin(),
    ],
  )
  return (message: MessageRecord, index: number) => {
    if (message.type === 'time') return null
    // The last row can't know yet whether its run goes on.
    const isLast = index === messages.length - 1
    const kept = made.get(message)
    if (kept?.isLast === isLast) return kept.row
    const place = placeOf(messages, index)
    const row = <Message key={message.id ?? index} {...{ message, contact, departed, place }} />
    made.set(message, { row, isLast })
    return row
  }
}

function placeOf(messages: readonly MessageRecord[], index: number): Place {
  const joins = (step: 1 | -1) => isOneRun(messages[index], messages[neighbourOf(messages, index, step) ?? -1])
  return { divider: dividerAbove(messages, index), startsRun: !joins(-1), endsRun: !joins(1) }
}

/** A run is what one person writes within one minute. */
const isOneRun = (a?: MessageRecord, b?: MessageRecord) =>
  !!a &&
  !!b &&
  !isNote(a) &&
  !isNote(b) &&
  (['sender', 'name', 'gameDate', 'time'] as const).every((key) => a[key] === b[key])
