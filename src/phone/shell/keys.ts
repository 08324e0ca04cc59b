/** The two keys that lead out of things: Escape, and the back key of the host. */
import { leaveGame } from '../../runtime/host'
import { director } from '../director'
import { coverInSight, goBack, home, isHeld, isOpen, route } from '../navigation'
import { device, playing, saveNow } from '../session'
import { dismissSheet, sheet } from '../sheets'

export function pressEscape() {
  // Outside the story it is a back key that never leaves the game.
  if (!playing) return sheet ? pressBack() : coverInSight()?.back?.()
  if (director.interlude()) return
  if (sheet) return dismissSheet()
  if (isHeld() || coverInSight()) return
  if (route().view === 'chat' || device.escapesStepwise) goBack()
  else home()
}

export function pressBack() {
  if (sheet) {
    if (!sheet.insists && !sheet.ignoresBackKey) dismissSheet()
    return
  }
  const back = coverInSight()?.back
  if (back) return back()
  if (isHeld()) return
  if (!playing || isOpen('home')) return leaveGame()
  goBack()
  saveNow()
}
