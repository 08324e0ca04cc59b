/** Switches the phone on. */
import { render } from 'preact'
import { startHost } from '../../runtime/host'
import { noteWhatShePresses } from '../deciding'
import { prepareSounds, stopInteractionSounds } from '../sounds'
import { toast } from '../toast'
import { isComposing } from '../typed'
import { guardFingers } from './fingers'
import { tabPastWhatIsCovered } from './focus'
import { pressBack, pressEscape } from './keys'
import { tameTheMouse } from './mouse'
import { Phone } from './phone'

export function drawPhone() {
  render(<Phone />, document.getElementById('phone-root') ?? document.body)
}

export function listenToThePlayer() {
  guardFingers()
  noteWhatShePresses()
  prepareSounds()
  tameTheMouse()
  startHost({ back: pressBack, notify: toast })
  document.addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !isComposing(event)) pressEscape()
  })
  // On the window, so that a dialog which keeps the focus has had its say.
  window.addEventListener('keydown', tabPastWhatIsCovered)
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) stopInteractionSounds()
  })
}
