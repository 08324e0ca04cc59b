/** What the player has set for good: it outlives new games and the way back to a checkpoint. */
import { copy, isRecord } from '../runtime/json'
import { clamp } from '../runtime/numbers'
import { readSetting, readSettings, writeSetting } from '../runtime/settings'
import { GameStorage, saveKey } from '../runtime/storage'
import type { GameState } from './records'

const SOUNDS_KEY = 'nerrowin-phone-settings-v1'
const INTERVAL_KEY = 'quillmere-message-interval'
/**
 * Built at each call and not kept, so that it follows whatever saveKey() gives at that moment.
 */
const permanentKey = () => `${saveKey()}-permanent-settings`

export const MESSAGE_INTERVAL = { least: 1, most: 10, usual: 2.7 }

export interface SoundSettings {
  notificationRingtone: boolean
  silent: boolean
  /** In percent. */
  ringtoneVolume: number
}

/**
 * Importers see each new value but can't assign it, so changes go through the functions below.
 * They put a new object here and leave the old one as it was.
 */
export let mobileSounds: SoundSettings = { notificationRingtone: true, silent: false, ringtoneVolume: 50 }
export let messageIntervalSeconds = MESSAGE_INTERVAL.usual

/**
 * Stored sounds are laid over the present ones, so a field that was never stored keeps its value.
 * A volume of 140 becomes 100, and one that is no number becomes 50.
 */
export function loadPreferences() {
  const sounds = { ...mobileSounds, ...readSettings(SOUNDS_KEY) }
  const volume = Number(sounds.ringtoneVolume)
  mobileSounds = {
    ...sounds,
    notificationRingtone: sounds.notificationRingtone !== false,
    ringtoneVolume: Number.isFinite(volume) ? clamp(volume, 0, 100) : 50,
  }
  const seconds = Number(readSetting(INTERVAL_KEY))
  // NaN fails both comparisons and 0 lies below the least, so with either the present interval
  // stays.
  if (seconds >= MESSAGE_INTERVAL.least && seconds <= MESSAGE_INTERVAL.most) messageIntervalSeconds = seconds
}

/** What she sets in another tab holds here too. Otherwise the next save would set it back. */
export function followOtherTabs(apply: () => void) {
  // The browser sends this event to the other tabs and not to the one that wrote, so tabs don't
  // answer each other in circles. The values are read again before apply runs, which can thus rely
  // on them.
  window.addEventListener('storage', ({ key }) => {
    if (![SOUNDS_KEY, INTERVAL_KEY, permanentKey()].includes(key ?? '')) return
    loadPreferences()
    apply()
  })
}

/** The pause between two lines of a chat, in milliseconds. */
export const messageSendDelay = () => Math.round(messageIntervalSeconds * 1000)

export function setMessageInterval(value: unknown) {
  // Zero and whatever is no number fall back to 2.7; after that 0.5 becomes 1 and 15 becomes 10.
  messageIntervalSeconds = clamp(Number(value) || MESSAGE_INTERVAL.usual, MESSAGE_INTERVAL.least, MESSAGE_INTERVAL.most)
  writeSetting(INTERVAL_KEY, String(messageIntervalSeconds))
}

export function storeSoundSettings(change: Partial<SoundSettings>) {
  mobileSounds = { ...mobileSounds, ...change }
  writeSetting(SOUNDS_KEY, JSON.stringify(mobileSounds))
}

/**
 * Copies the sounds into the game, where silent belongs to the system and the rest to the
 * preferences. Notifications are always switched on here.
 */
export function mirrorSoundSettings(game: GameState) {
  const { notificationRingtone, ringtoneVolume, silent } = mobileSounds
  game.preferences = { ...game.preferences, notifications: true, notificationRingtone, ringtoneVolume }
  game.system.silent = silent
}

export function savePermanentStorySettings({ accent, preferences, system }: GameState) {
  GameStorage.setItem(permanentKey(), JSON.stringify({ accent, preferences, wifi: system.wifi }))
}

/**
 * Each value is taken only if it has the right type; otherwise the game keeps its own. The sounds
 * must come last, because the stored preferences replace the whole object and may carry an older
 * ringtone and volume.
 */
export function applyPermanentStorySettings(game: GameState) {
  const { accent, preferences, wifi } = readSettings(permanentKey())
  if (typeof accent === 'string') game.accent = accent
  if (isRecord(preferences)) game.preferences = copy(preferences)
  if (typeof wifi === 'boolean') game.system.wifi = wifi
  mirrorSoundSettings(game)
}
