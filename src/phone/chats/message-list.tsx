/** The messages of a chat. The list stays where she left it, and follows new lines only when she is at its end. */
import { createRef, type VNode } from 'preact'
import { useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks'
import { director } from '../director'
import { phone } from '../session'
import { Message } from './message'
import { type ContactRecord, type MessageRecord, messagesOf } from './records'
import './messages.css'

/** A long chat opens with its newest rows; the earlier ones come when she scrolls up to them. */
const ROWS_AT_ONCE = 60
const NEAR_THE_TOP_PX = 600
const AT_THE_END_PX = 8

type ListEnd = ReturnType<typeof useListEnd>

/** Whether she is at the list's end, and the means to keep her there. */
export const useListEnd = () =>
  useMemo(() => {
    const listEnd = {
      list: createRef<HTMLDivElement>(),
      followed: true,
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

export function MessageList({ contact, listEnd }: { contact: ContactRecord; listEnd: ListEnd }) {
  const messages = messagesOf(contact.id)
  const [openedFrom] = useState(Math.max(0, messages.length - ROWS_AT_ONCE))
  const [drawnFrom, setDrawnFrom] = useState(openedFrom)
  const { list } = listEnd
  const belowTheTop = useRef(0)

  useLayoutEffect(() => {
    if (list.current) list.current.scrollTop = list.current.scrollHeight - belowTheTop.current
  }, [drawnFrom])

  useLayoutEffect(listEnd.keep)

  function noteScroll({ scrollTop, scrollHeight, clientHeight }: HTMLElement) {
    belowTheTop.current = scrollHeight - scrollTop
    listEnd.followed = belowTheTop.current - clientHeight <= AT_THE_END_PX
    if (scrollTop < NEAR_THE_TOP_PX) setDrawnFrom(Math.max(0, drawnFrom - ROWS_AT_ONCE))
  }

  const rowOf = useRows(contact)
  const rows = (from: number, to?: number) => messages.slice(from, to).map((message, at) => rowOf(message, from + at))

  return (
    <div
      id="messages"
      class="scroll messages"
      ref={list}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll a chat without buttons
      tabIndex={0}
      onScroll={(event) => noteScroll(event.currentTarget)}
    >
      {drawnFrom < openedFrom && <ol>{rows(drawnFrom, openedFrom)}</ol>}
      <div role="log" aria-label={contact.name}>
        <ol>{rows(openedFrom)}</ol>
      </div>
    </div>
  )
}

/** A row is made once and then left untouched, until something changes that all rows show. */
function useRows(contact: ContactRecord) {
  const departed = director.departed()
  const made = useMemo(
    () => new WeakMap<MessageRecord, VNode>(),
    [contact, departed.join(), phone.profile?.avatar, director.locked()],
  )
  return (message: MessageRecord, index: number) => {
    const row = made.get(message) ?? (
      <Message key={message.id ?? index} message={message} contact={contact} departed={departed} />
    )
    made.set(message, row)
    return row
  }
}
