/** Earns achievements from the running game, and tells the host of them. None is ever taken back. */
import { foodRecovered } from '../../dorm/supplies/items'
import { profileOf } from '../../phone/contacts/directory'
import { spentTheLastCoin } from '../../phone/money'
import { route } from '../../phone/navigation'
import { playing, state } from '../../phone/session'
import { fieldsOf } from '../../runtime/json'
import { GameStorage, saveKey } from '../../runtime/storage'
import { askHost } from '../../runtime/window'
import { freshGame, saved } from '../../story/saving'
import { endingUnlocked, readEndings } from '../endings/record'
import { lasting } from '../lasting'
import { ACHIEVEMENT_IDS, type AchievementId, evaluate, WATCHED } from './catalog'

const NAME = 'orbelle-achievements-v1'

const ledger = lasting(NAME, ({ earned, moments }) => ({ earned: fieldsOf(earned), moments: fieldsOf(moments) }))
let lastSent = ''
/** A host may answer a report by asking for one. */
let sending = false

export function setUpAchievements() {
  try {
    JSON.parse(GameStorage.getItem(`${saveKey()}-${NAME}`) ?? '{}')
  } catch {
    return console.warn('Orbelle achievement record could not be read; original retained')
  }
  saved.listen(check)
  endingUnlocked.listen(check)
  foodRecovered.listen(() => award('achievement4'))
  spentTheLastCoin.listen(() => state.game.wallet === 0 && award('achievement5'))
  window.addEventListener('orbelle-achievements-sync', resend)
  window.addEventListener('online', resend)
  askHost(() => window.DesktopAchievements?.onReady?.(resend))
  // Her endings count before any game is played.
  award(...evaluate(freshGame(), readEndings()))
}

function check() {
  watchMoments()
  award(...evaluate(state, readEndings()))
}

function watchMoments() {
  const { view, active } = route()
  const name = playing && view === 'contact-moments' && profileOf(active)?.name
  if (name && WATCHED.includes(name)) enter('moments', [name])
  if (WATCHED.every((watched) => ledger.read().moments[watched])) enter('earned', ['achievement6'])
}

function award(...ids: AchievementId[]) {
  enter('earned', ids)
  sync()
}

/** `moments` holds, by name, the people whose moments she has looked at. */
function enter(part: 'earned' | 'moments', keys: string[]) {
  const known = ledger.read()
  if (keys.every((one) => known[part][one])) return
  ledger.write({ ...known, [part]: { ...known[part], ...Object.fromEntries(keys.map((one) => [one, true])) } })
}

function resend() {
  if (sending) return
  lastSent = ''
  sync()
}

/** A host that is missing, not ready or throws is told again after the next save. */
function sync() {
  const earned = ACHIEVEMENT_IDS.filter((id) => ledger.read().earned[id])
  const list = JSON.stringify(earned)
  if (earned.length === 0 || list === lastSent) return
  sending = true
  askHost(() => {
    const { AndroidHost: android, DesktopAchievements: desktop } = window
    const host = android ?? desktop
    const ready = android ? android.isPlayAllowed?.() : desktop?.isReady?.()
    if (ready !== true || !host?.reportAchievements) return
    host.reportAchievements(list)
    lastSent = list
  })
  sending = false
}
