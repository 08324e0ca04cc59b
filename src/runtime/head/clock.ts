/** Second script of the page: the game's clock and the pause. A host may pause the game before its bundle has arrived. */
import { askHost } from '../window'
import { createMedia } from './media'
import { createTimers } from './timers'

const CLOCK_KEY = 'quillmere-android-clock-v1'

const timers = createTimers(storedTime())
const media = createMedia(timers.isFrozen)
const flushers: (() => void)[] = []
let savedTime: number | undefined

function storedTime(): number | undefined {
  try {
    const { now } = JSON.parse(localStorage.getItem(CLOCK_KEY) ?? '{}')
    return Number.isFinite(now) ? now : undefined
  } catch {
    return undefined
  }
}

function saveClock() {
  const now = timers.now()
  if (now === savedTime) return
  try {
    localStorage.setItem(CLOCK_KEY, JSON.stringify({ now }))
    savedTime = now
  } catch (error) {
    console.error('Android clock save failed', error)
  }
}

function flush() {
  for (const run of flushers) {
    try {
      run()
    } catch (error) {
      console.error('Android save failed', error)
    }
  }
  saveClock()
}

function pause() {
  if (timers.isFrozen()) return
  timers.freeze()
  document.documentElement.classList.add('android-paused')
  media.silence()
  flush()
}

function resume() {
  if (!timers.isFrozen()) return
  timers.thaw()
  document.documentElement.classList.remove('android-paused')
  media.resumeLoops()
  saveClock()
  window.dispatchEvent(new Event('android-game-resume'))
}

const hostDecides = () => typeof window.AndroidHost?.isPlayAllowed === 'function'

function setActive(active: boolean) {
  if (active && (!hostDecides() || askHost(() => window.AndroidHost?.isPlayAllowed?.()) === true)) resume()
  else pause()
}

/** A host answers `ready` by calling `setActive`, once it allows play. One that can do neither has no say. */
function askToResume() {
  if (document.hidden) return
  const isTold = askHost(() => {
    window.AndroidHost?.ready?.()
    return window.AndroidHost?.ready !== undefined
  })
  if (!isTold && !hostDecides()) resume()
}

function leavePage() {
  if (timers.isFrozen()) flush()
  else pause()
}

function reportFailedResource({ target }: Event) {
  if (!(target instanceof Element)) return
  console.warn('Resource failed:', target.getAttribute('src') ?? target.getAttribute('href'))
}

window.GameClock = {
  now: timers.now,
  after: timers.after,
  every: timers.every,
  nextFrame: timers.nextFrame,
  playMedia: media.playMedia,
  pauseMedia: media.pauseMedia,
  onFlush: (run) => flushers.unshift(run),
}
window.AndroidGameRuntime = { setActive, flush, isPaused: timers.isFrozen, saveClock }

document.addEventListener('visibilitychange', () => (document.hidden ? pause() : askToResume()), true)
window.addEventListener('pageshow', askToResume, true)
window.addEventListener('focus', askToResume, true)
window.addEventListener('pagehide', leavePage, true)
window.addEventListener('error', reportFailedResource, true)
window.addEventListener('unhandledrejection', ({ reason }) => console.error('Android promise:', reason))

if (hostDecides()) pause()
