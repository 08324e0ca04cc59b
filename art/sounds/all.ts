// Every sound of the game, and how loud it is.
import * as building from './building.ts'
import * as devices from './devices.ts'
import * as music from './music.ts'
import { recording } from './recording.ts'

/**
 * The default export is one flat list, in which an output file name, the function that makes its
 * signal and a loudness go into a call of recording. The functions are handed over uncalled, so
 * making the signals is left to recording. Loudness is chosen by how a sound is heard rather than
 * by the module it comes from.
 */
const EFFECT = 0.8
const MUSIC = 0.7
/** Whatever rings on near 1 kHz is heard far louder than a knock of the same height. */
const TONE = 0.5
/**
 * The lowest of the four levels, shared by the glass tick and the voice blip.
 */
const AT_EVERY_TAP = 0.4

/**
 * Pouring is a noise of the building but goes by TONE, since its bubbles ring from 400 Hz up
 * through 1 kHz.
 */
export default [
  recording('creation-monitor-three.wav', devices.monitorFarAway, TONE),
  recording('questionnaire-monitor-v1.wav', devices.monitorAtTheBed, TONE),
  recording('message-notification-v1.wav', devices.messageChime, TONE),
  recording('system-unlock-v1.wav', devices.systemChime, TONE),
  recording('ringtone-02-warm-chime.wav', devices.ringtone, TONE),
  recording('dreamcore-click-01-glass.wav', devices.glassTick, AT_EVERY_TAP),
  recording('muted-keypress-06-short-tap.wav', devices.keyTap, EFFECT),
  recording('dialogue-blip-01-girl.wav', devices.voiceBlip, AT_EVERY_TAP),
  recording('epilogue-camera-shutter.m4a', devices.shutter, EFFECT),

  recording('cg-knock-door.mp3', building.knock, EFFECT),
  recording('cg-open-door.mp3', building.doorOpens, EFFECT),
  recording('cg-close-door.mp3', building.doorCloses, EFFECT),
  recording('cg-running-footsteps.mp3', building.runningSteps, EFFECT),
  recording('cg-tear-package.mp3', building.tearing, EFFECT),
  recording('cg-pour-water.mp3', building.pouring, TONE),
  recording('sliding-glass-door.wav', building.glassDoorSlides, EFFECT),
  recording('elevator-ascent.mp3', building.liftGoesUp, EFFECT),
  recording('elevator-descent.mp3', building.liftGoesDown, EFFECT),

  recording('epilogue-honey-lemon.mp3', music.morningsGoBy, MUSIC),
  recording('epilogue-shopping-invite.mp3', music.goingShopping, MUSIC),
  recording('epilogue-riverside.m4a', music.byTheRiver, MUSIC),
]
