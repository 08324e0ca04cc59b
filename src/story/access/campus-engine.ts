/** `CampusEngine`: the few commands that a host or a script outside the game may give. */
import { appOf } from '../../phone/apps'
import { announce, append, contactOf, type MessageRecord } from '../../phone/chats/records'
import { dayNumber } from '../../phone/dates'
import { isOpen, openApp, openChat } from '../../phone/navigation'
import type { Game, System } from '../../phone/records'
import { persist, phone, playing, state } from '../../phone/session'
import { toast } from '../../phone/toast'
import { copy } from '../../runtime/json'
import { openAppOnTheTitle } from '../title/apps'

/**
 * Turns plain calls from outside into changes of the live phone records. The state going out, and
 * the patches and messages coming in, pass through a JSON copy, so no caller holds an object that
 * the game goes on using. An unknown contact, or an unknown app to unlock, throws before anything
 * has changed.
 */
export const CampusEngine = {
  getState: () => copy(state),

  /** Only the story moves the clock. */
  updateSystem(patch: Partial<System> = {}) {
    const { date, time } = phone.system
    // The present date and time come last and win over those in the patch. A field given as
    // undefined is lost in the copy and keeps its old value.
    phone.system = { ...phone.system, ...copy(patch), date, time }
    persist()
  },

  /** The day follows the date. */
  updateGame(patch: Partial<Game> = {}) {
    phone.game = { ...phone.game, ...copy(patch), day: dayNumber(phone.system.date) }
    persist()
  },

  unlockApp(id: string) {
    if (!appOf(id)) throw new Error('未知应用')
    if (!phone.game.unlockedApps.includes(id)) phone.game.unlockedApps.push(id)
    persist()
  },

  setTyping(chat: string, value: unknown) {
    knownContact(chat).typing = Boolean(value)
    persist()
  },

  addMessage(chat: string, given: MessageRecord) {
    const { name } = knownContact(chat)
    const message = copy(given)
    append(chat, message)
    announce(chat, { ...message, time: message.time || phone.system.time }, message.text || '[消息]')
    // Only an explicit false silences the toast; a missing preference counts as on.
    if (!isOpen('chat', chat) && state.preferences.notifications !== false)
      toast(`${name}：${message.text || '[新消息]'}`)
  },

  openApp(id: string) {
    const app = appOf(id)
    // Before play an unknown id is passed on as undefined; during play it does nothing.
    if (!playing) openAppOnTheTitle(app?.id)
    else if (app) openApp(app.id)
  },

  openChat,
}

function knownContact(chat: string) {
  const contact = contactOf(chat)
  if (!contact) throw new Error('未知联系人')
  return contact
}
