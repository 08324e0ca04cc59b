/** Earns achievements from the running game, and tells the host of them. None is ever taken back. */
import { foodRecovered } from '../../dorm/supplies/items'
import { profileOf } from '../../phone/contacts/directory'
import { spentTheLastCoin } from '../../phone/money'
import { route } from '../../phone/navigation'
import { playing, state } from '../../phone/session'
import { type Fields, fieldsOf } from '../../runtime/json'
import { writeSetting } from '../../runtime/settings'
import { GameStorage, saveKey } from '../../runtime/storage'
import { askHost } from '../../runtime/window'
import { freshGame, saved } from '../../story/saving'
import { endingUnlocked, readEndings } from '../endings/record'
import { ACHIEVEMENT_IDS, type AchievementId, evaluate, WATCHED } from './catalog'

interface AchievementLedger {
  earned: Fields
  /** By name, the people whose moments she has looked at. */
  moments: Fields
}

const key = () => `${saveKey()}-orbelle-achievements-v1`

let ledger: AchievementLedger
let lastSent = ''
/** A host may answer a report by asking for one. */
let sending = false

export function setUpAchievements() {
  try {
    ledger = storedLedger()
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

function storedLedger(): AchievementLedger {
  const { earned, moments } = fieldsOf(JSON.parse(GameStorage.getItem(key()) ?? '{}'))
  return { earned: fieldsOf(earned), moments: fieldsOf(moments) }
}

function check() {
  watchMoments()
  award(...evaluate(state, readEndings()))
}

function watchMoments() {
  const { view, active } = route()
  const name = playing && view === 'contact-moments' && profileOf(active)?.name
  if (name && WATCHED.includes(name)) enter(ledger.moments, [name])
  if (WATCHED.every((watched) => ledger.moments[watched])) enter(ledger.earned, ['achievement6'])
}

function award(...ids: AchievementId[]) {
  enter(ledger.earned, ids)
  sync()
}

function enter(map: Fields, keys: string[]) {
  if (keys.every((one) => map[one])) return
  for (const one of keys) map[one] = true
  writeSetting(key(), JSON.stringify(ledger))
}

function resend() {
  if (sending) return
  lastSent = ''
  sync()
}

/** A host that is missing, not ready or throws is told again after the next save. */
function sync() {
  const earned = ACHIEVEMENT_IDS.filter((id) => ledger.earned[id])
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
