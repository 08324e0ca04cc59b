/** A line is read once it has stood in her sight: not when it is written, and not while its picture is still to come. */
import { lastMessage } from '../../phone/chats/records'
import { coverInSight, route } from '../../phone/navigation'
import { after, type Cancel } from '../../runtime/clock'
import { noteAsRead } from './history'

/** One look serves all the drawing and scrolling of this long. */
const LOOK_AFTER_MS = 100

let cancelLook: Cancel | undefined

export function lookSoon() {
  cancelLook ??= after(LOOK_AFTER_MS, look)
}

export function lookAway() {
  cancelLook?.()
  cancelLook = undefined
}

function look() {
  cancelLook = undefined
  const [list, chat] = [document.getElementById('messages'), route().active]
  if (!list || !chat || coverInSight()) return
  const frame = list.getBoundingClientRect()
  // From the newest up, so that the rows above the screen need not be measured.
  for (const row of [...list.querySelectorAll('[data-message]')].reverse()) {
    const { top, bottom } = row.getBoundingClientRect()
    if (bottom < frame.top) return
    if (top > frame.bottom || !hasItsPictures(row)) continue
    const shown = row.getAttribute('data-message')
    const line = lastMessage(chat, ({ id }) => id === shown)
    if (line) noteAsRead(chat, line)
  }
}

const hasItsPictures = (row: Element) => [...row.querySelectorAll('img')].every(({ complete }) => complete)
