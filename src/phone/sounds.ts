/** Ringtones and the small sounds of things. A sound that is missing or refused is simply not heard. */
import { pauseMedia, playMedia } from '../runtime/clock'
import { director } from './director'
import { mirrorSoundSettings, mobileSounds, type SoundSettings, storeSoundSettings } from './preferences'
import { persist, phone, playing, state } from './session'

const FROM_A_PERSON = 'assets/audio/message-notification-v1.wav'
const FROM_THE_SYSTEM = 'assets/audio/system-unlock-v1.wav'
const CALL = 'assets/audio/ringtone-02-warm-chime.wav'

const NotificationAudioSlots = {
  message: FROM_A_PERSON,
  friend: FROM_A_PERSON,
  group: FROM_A_PERSON,
  wall: FROM_THE_SYSTEM,
  logistics: FROM_THE_SYSTEM,
  identity: FROM_THE_SYSTEM,
  system: FROM_THE_SYSTEM,
}

const interactionSoundFiles = {
  doorCloseChase: 'assets/audio/cg-close-door.mp3',
  runningSteps: 'assets/audio/cg-running-footsteps.mp3',
  doorOpen: 'assets/audio/cg-open-door.mp3',
  pour: 'assets/audio/cg-pour-water.mp3',
  tear: 'assets/audio/cg-tear-package.mp3',
  knock: 'assets/audio/cg-knock-door.mp3',
  doorClose: 'assets/audio/cg-close-door.mp3',
  glassDoor: 'assets/audio/sliding-glass-door.wav',
  liftUp: 'assets/audio/elevator-ascent.mp3',
  liftDown: 'assets/audio/elevator-descent.mp3',
  pickup: 'assets/audio/muted-keypress-06-short-tap.wav',
  button: 'assets/audio/dreamcore-click-01-glass.wav',
  dialogue: 'assets/audio/dialogue-blip-01-girl.wav',
  cameraShutter: 'assets/audio/epilogue-camera-shutter.m4a',
  creationMonitor: 'assets/audio/creation-monitor-three.wav',
}

export type Ringtone = keyof typeof NotificationAudioSlots
export type InteractionSound = keyof typeof interactionSoundFiles

/** Ringtones may overlap, so each has a player of its own; an interaction sound starts over instead. */
const ringing = new Set<HTMLAudioElement>()
const interactionSounds = new Map<InteractionSound, HTMLAudioElement>()

/** On an iPhone a message may ring by itself only with a player that was made under her finger. */
const ready = new Map<string, HTMLAudioElement>()

export function prepareSounds() {
  // Otherwise the game's first sound stops the music that she plays beside it.
  if (navigator.audioSession) navigator.audioSession.type = 'ambient'
  window.addEventListener('click', keepRingtonesReady, true)
}

function keepRingtonesReady() {
  for (const file of [FROM_A_PERSON, FROM_THE_SYSTEM, CALL]) {
    if (ready.has(file)) continue
    // Nobody calls before the last day, so that tone is fetched only when it rings.
    ready.set(file, Object.assign(new Audio(file), { preload: file === CALL ? 'none' : 'auto' }))
  }
}

function takePlayer(file: string) {
  const audio = ready.get(file) ?? new Audio(file)
  ready.delete(file)
  return audio
}

/** It rings until it is paused. */
export const callRingtone = () => Object.assign(takePlayer(CALL), { loop: true, volume: 0.5 })

export function playNotificationSound(kind: Ringtone) {
  if (!playing || !mayRing() || mobileSounds.ringtoneVolume === 0 || isOutOfEarshot()) return
  const file = NotificationAudioSlots[kind]
  const audio = takePlayer(file)
  const forget = () => ringing.delete(audio)
  audio.volume = mobileSounds.ringtoneVolume / 100
  audio.onended = () => {
    forget()
    ready.set(file, audio)
  }
  audio.onerror = forget
  ringing.add(audio)
  playMedia(audio).catch(forget)
}

export function playInteractionSound(kind: InteractionSound) {
  if (document.hidden || mobileSounds.silent || isOutOfEarshot()) return
  try {
    const audio = interactionSounds.get(kind) ?? playerFor(kind)
    rewind(audio)
    playMedia(audio).catch(() => {})
  } catch {}
}

export function stopInteractionSound(kind: InteractionSound) {
  const audio = interactionSounds.get(kind)
  try {
    if (audio) rewind(audio)
  } catch {}
}

export function stopInteractionSounds(except?: InteractionSound) {
  for (const kind of interactionSounds.keys()) if (kind !== except) stopInteractionSound(kind)
}

export function silence(except?: InteractionSound) {
  stopRinging()
  stopInteractionSounds(except)
}

/** A ringtone that sounds right now follows the change. */
export function changeSoundSettings(change: Partial<SoundSettings>) {
  storeSoundSettings(change)
  if (!mayRing()) stopRinging()
  for (const audio of ringing) audio.volume = mobileSounds.ringtoneVolume / 100
  mirrorSoundSettings(state)
  // She may have another phone in her hand by now.
  phone.system.silent = mobileSounds.silent
  persist()
}

const isOutOfEarshot = () => director.interlude()?.opaque

const mayRing = () => mobileSounds.notificationRingtone && !mobileSounds.silent

function stopRinging() {
  for (const audio of ringing) pauseMedia(audio)
  ringing.clear()
}

/** The host's own player answers a tap sooner than the page's. */
function playerFor(kind: InteractionSound): HTMLAudioElement {
  const audio = new (window.MiniPcmAudio ?? Audio)(interactionSoundFiles[kind])
  audio.loop = false
  audio.volume = kind === 'doorCloseChase' ? 0.65 : 0.5
  interactionSounds.set(kind, audio)
  return audio
}

function rewind(audio: HTMLAudioElement) {
  pauseMedia(audio)
  audio.currentTime = 0
}

declare global {
  interface Window {
    MiniPcmAudio?: typeof Audio
  }
  interface Navigator {
    audioSession?: { type: string }
  }
}
