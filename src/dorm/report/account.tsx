/** The account without a name or a face. It writes to her from the first report on, and can't be answered. */
import { Fragment } from 'preact'
import { useLayoutEffect } from 'preact/hooks'
import { REPORT_CHAT_ID } from '../../cast/chats'
import { setChatRow } from '../../phone/chats/chat-list'
import { dividerAbove } from '../../phone/chats/chronology'
import { useListEnd } from '../../phone/chats/message-list'
import {
  announce,
  append,
  type ContactRecord,
  contactOf,
  hasMessage,
  type MessageRecord,
  messagesOf,
} from '../../phone/chats/records'
import { daysBetween } from '../../phone/dates'
import { addPages, leadsOn, openChat } from '../../phone/navigation'
import { Faceless } from '../../phone/pieces/avatar'
import { Head, Scroll } from '../../phone/pieces/page'
import { NewsDot, UnreadCount } from '../../phone/pieces/tile'
import { at, sameRoute } from '../../phone/routes'
import { state } from '../../phone/session'
import { slot } from '../../phone/slot'
import { rule } from '../../story/segment'
import { FIRST_HOUR, HOURS, WARNING } from './report.script'
import './report.css'

export const REPORT_CHAT = at('chat', REPORT_CHAT_ID)
/**
 * The same string is the avatar of the contact and of the midnight notice, and the sender of each
 * line that `tell` writes.
 */
export const REPORT_AVATAR = 'chat_report_black'

/** For the card under its lines that leads to what it demands: a `section` of the class "channel cold". */
export const UnderTheOrders = slot()

export const reportAccount = rule({
  setUp() {
    setChatRow(REPORT_CHAT_ID, AccountRow)
    // The running report covers this page.
    addPages({ 'report-input': { Page: () => null } })
  },
  // Only the route of this one chat gets the account's own page; for other routes the result is
  // undefined.
  standIn: (_, route) => (sameRoute(route, REPORT_CHAT) ? <AccountChat /> : undefined),
})

interface Order {
  /**
   * It must be unique and stay the same between calls: `tell` uses it to recognise a line already
   * written, and `HOURS` may hold a heading under it.
   */
  id: string
  text: string
  /** What the list of chats shows of it, when that is not its text. */
  preview?: string
  /** When it is not today. */
  gameDate?: string
}

/** Writes one line of the account, once. */
export function tell({ preview, ...order }: Order) {
  // A repeated call ends here, before anything is appended or announced, so a caller may tell the
  // same line again after a reload.
  if (hasMessage(REPORT_CHAT_ID, order.id)) return
  // The line is stamped with the game's clock, so a caller that moves the clock has to do so
  // first, as the midnight chapter does before it forwards its post.
  const { time } = state.system
  // `preview` was split off in the parameters and does not get into the stored message; it serves
  // only the announcement below.
  const line: MessageRecord = { ...order, type: 'text', sender: REPORT_AVATAR, name: '', time }
  reportContact()
  append(REPORT_CHAT_ID, line)
  announce(REPORT_CHAT_ID, line, preview ?? order.text)
}

/**
 * It finds the contact or creates it, so callers get one even before the first line has been
 * written. The midnight notice relies on this when it sets `unread` to 0 on the result.
 */
export function reportContact(): ContactRecord {
  const known = contactOf(REPORT_CHAT_ID)
  if (known) return known
  const blank = { name: '', status: '', preview: '', time: '', unread: 0, muted: false, online: false }
  const account = { ...blank, id: REPORT_CHAT_ID, avatar: REPORT_AVATAR, systemAccount: true }
  state.contacts.unshift(account)
  return account
}

/**
 * The time shown is the last heading in the chat that is not empty, not the time of the last line.
 * Without any lines there is none. The dot can appear only when `unread` is 0, so it never stands
 * beside the count.
 */
const AccountRow = ({ contact: { preview, unread } }: { contact: ContactRecord }) => (
  <button type="button" class="talk" data-name={REPORT_CHAT_ID} onClick={() => openChat(REPORT_CHAT_ID)}>
    <Faceless />
    <div>
      <p>
        <strong />
        <time>{hoursAbove(itsLines()).filter(Boolean).pop()}</time>
      </p>
      <p>
        <span>{preview}</span>
        {unread > 0 && <UnreadCount of={unread} />}
        {unread === 0 && leadsOn(REPORT_CHAT) && <NewsDot />}
      </p>
    </div>
  </button>
)

function AccountChat() {
  const lines = itsLines()
  const hours = hoursAbove(lines)
  const { list, keep } = useListEnd()
  // It depends on the number of lines, so it runs again when a line is added while the chat is
  // open, not on every render.
  useLayoutEffect(keep, [lines.length])
  return (
    <section class="page messenger">
      <Head>
        <Faceless />
      </Head>
      <Scroll id="messages" class="messages" scroller={list}>
        <div role="log" aria-label="纯黑头像">
          <ol>
            {lines.map(({ id, text }, index) => (
              <Fragment key={id}>
                {hours[index] && <li class="moment">{hours[index]}</li>}
                <li class="message starts-run">
                  <Faceless />
                  <div>
                    <div class="bubble cold">{text === WARNING ? <strong>{text}</strong> : text}</div>
                  </div>
                </li>
              </Fragment>
            ))}
          </ol>
        </div>
      </Scroll>
      <UnderTheOrders />
    </section>
  )
}

const itsLines = () => messagesOf(REPORT_CHAT_ID).filter(({ type }) => type === 'text')

/**
 * The result has one entry per line, at the same index, and an empty entry draws no heading. The
 * first line has its own rule; after it, an entry in `HOURS` takes precedence over the ordinary
 * divider.
 */
const hoursAbove = (lines: readonly MessageRecord[]) =>
  lines.map(({ id, gameDate }, index) =>
    index === 0 ? firstHourSeenFromToday(gameDate) : (HOURS[id] ?? dividerAbove(lines, index)),
  )

function firstHourSeenFromToday(date = state.system.date) {
  // The days passed serve as an index: 0 gives the hour alone, 1 puts 昨天 before it, and 2 finds
  // nothing in the array, so the date itself is written. A line without a date counts as today's.
  return `${['', '昨天'][daysBetween(date, state.system.date)] ?? `${date} `}${FIRST_HOUR}`
}
