/** A line is read once it has stood in her sight: not when it is written, and not while its picture is still to come. */
import { coverInSight, route } from '../../phone/navigation'
import { after, type Cancel } from '../../runtime/clock'
import { hasRead, noteAsRead } from './history'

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
  for (const row of list.querySelectorAll('[data-message]')) {
    const id = row.getAttribute('data-message')
    if (id && !hasRead(chat, id) && isInSight(row, list)) noteAsRead(chat, id)
  }
}

function isInSight(row: Element, list: Element): boolean {
  const [box, frame] = [row.getBoundingClientRect(), list.getBoundingClientRect()]
  if (box.bottom < frame.top || box.top > frame.bottom) return false
  return [...row.querySelectorAll('img')].every(({ complete }) => complete)
}
