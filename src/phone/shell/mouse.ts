/** What a browser does with a mouse by itself: it carries pictures and words away, and marks the word under two clicks. */
import { isField } from '../../runtime/host'
import { CONTROLS } from './fingers'

const PRESSABLE = `${CONTROLS}, [data-familiar], .backdrop`

/** With the first of several quick clicks. */
let hasPressed = false

export function tameTheMouse() {
  // A hand that slips a little on a picture means to press it.
  document.addEventListener('dragstart', refuse)
  document.addEventListener('mousedown', (event) => {
    if (event.detail < 2) hasPressed = event.target instanceof Element && !!event.target.closest(PRESSABLE)
    // The word would be one of the page that has just come. In what she reads she may look words up.
    else if (hasPressed) refuse(event)
  })
}

/** In a field she moves and marks her words as she is used to. */
const refuse = (event: Event) => isField(event.target) || event.preventDefault()
