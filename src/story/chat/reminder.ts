/** She comes back to the game, but not to the chat that waits for her. One more line may come then, and its banner calls her. */
import type { ChatId } from '../../cast/chats'
import { hasMessage } from '../../phone/chats/records'
import type { Notice } from '../../phone/director'
import { route } from '../../phone/navigation'
import { messageSendDelay } from '../../phone/preferences'
import { at, type Route, sameRoute } from '../../phone/routes'
import { sheet } from '../../phone/sheets'
import { clearNoticesFor } from '../notices'
import { chatNotice } from './chat-notice'
import { type AnyPlace, waitsForHer } from './place'

interface Reminder {
  chat: ChatId
  line: string
  /** Where she came back. Once she has moved on she has found her own way, and no line comes. */
  page: Route
}

type Here = AnyPlace & { record: object; cursor: { waitAtMost(ms: number): void } }

/** By the record of the script. They are no part of a game: each return makes its own. */
const reminders = new WeakMap<object, Reminder>()

const hasCome = ({ chat, line }: Reminder) => hasMessage(chat, line)

export function allowAReminder(place: Here) {
  const { record, cursor, row, chat, id } = place
  cursor.waitAtMost(messageSendDelay())
  if (waitsForHer(place) && row?.content && row.who !== 'me') reminders.set(record, { chat, line: id, page: route() })
}

export function dropAStaleReminder(record: object) {
  const reminder = reminders.get(record)
  if (reminder && !hasCome(reminder) && !sameRoute(reminder.page, route())) reminders.delete(record)
}

export const mayRemindHer = ({ record, id }: Here) => reminders.get(record)?.line === id && !sheet

/** It stands for every banner of its chat, and they are put away with it. */
export function reminderNotice(record: object, look?: Partial<Notice>): Notice | undefined {
  const reminder = reminders.get(record)
  if (!reminder || !hasCome(reminder)) return
  function clear() {
    reminders.delete(record)
    if (reminder) clearNoticesFor(at('chat', reminder.chat))
  }
  return chatNotice(reminder.chat, { ...look, id: reminder.line, clear })
}
