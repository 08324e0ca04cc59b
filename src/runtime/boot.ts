/** The bundle's side of the start-up: its first and its last word to the watchdog in the page's head. */
import { GameStorage } from './storage'
import { askHost, type SaveTools } from './window'

/** Comes before anything that can fail, so that the recovery screen is able to repair the saves afterwards. */
export function guardStartup(normalize: SaveTools['normalize']) {
  const { decode, encode } = GameStorage
  window.BootRecovery?.useTools({ decode, encode, normalize })
}

/** `continueGame` is called when this start ends a repair after which the player asked to play on. */
export function startupComplete({ continueGame }: { continueGame: () => void }) {
  document.documentElement.classList.remove('mobile-loading')
  window.BootRecovery?.complete(continueGame)
  // Not earlier: a start that fails leaves every stored value just as it found it.
  GameStorage.compact()
  askHost(() => window.AndroidHost?.ready?.())
}

/** After a failed start nothing could be saved, so she is shown the way out before she begins anything. */
export function isBeingRecovered(): boolean {
  if (!window.BootRecovery?.blocked) return false
  window.BootRecovery.show()
  return true
}
