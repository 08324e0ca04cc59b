/** Switches the phone on. */
import { render } from 'preact'
import { startHost } from '../../runtime/host'
import { director } from '../director'
import { stopInteractionSounds } from '../sounds'
import { toast } from '../toast'
import { pressBack, pressEscape } from './keys'
import { Phone } from './phone'

export function drawPhone() {
  director.settle()
  render(<Phone />, document.getElementById('phone-root') ?? document.body)
}

export function listenToThePlayer() {
  startHost({ back: pressBack, notify: toast })
  document.addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.isComposing) pressEscape()
  })
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) stopInteractionSounds()
  })
}
