/** The epilogue's three tracks, and the small app that turns them down. A track that is refused is not heard. */
import { useLayoutEffect } from 'preact/hooks'
import { addApp } from '../../../phone/apps'
import { addPages } from '../../../phone/navigation'
import { Page } from '../../../phone/pieces/page'
import { Panel } from '../../../phone/pieces/panel'
import { mobileSounds } from '../../../phone/preferences'
import { persist, redraw, state } from '../../../phone/session'
import { Slider, Switch } from '../../../phone/settings/controls'
import { SilentMode } from '../../../phone/settings/settings'
import { OverTheScreen } from '../../../phone/shell/phone'
import { every, now, pauseMedia, playMedia } from '../../../runtime/clock'
import { saveKey } from '../../../runtime/keys'
import { clamp } from '../../../runtime/numbers'
import { readSettings, writeSetting } from '../../../runtime/settings'
import { HOSPITAL_PHONE, type HospitalPhoneRecord, hospitalPhone, hospitalPhoneIn } from '../record'
import { LAST_WORD_MS } from './chats.script'

declare module '../../../phone/routes' {
  interface Views {
    'hospital-bgm': true
  }
}

declare module '../record' {
  interface HospitalPhoneRecord {
    epilogueMusicEnded?: { calendar: true }
  }
}

const TRACKS = {
  calendar: 'assets/audio/epilogue-honey-lemon.mp3',
  invite: 'assets/audio/epilogue-shopping-invite.mp3',
  river: 'assets/audio/epilogue-riverside.m4a',
}

type Track = keyof typeof TRACKS

const FADE_IN_MS = 1500
const FADE_OUT_MS = 2000
const FOLLOWS_EVERY_MS = 100

const settingsKey = () => `${saveKey()}-epilogue-bgm`

/** They belong to the device, and to no game. */
let bgmSettings = { enabled: true, volume: 35 }

interface Player {
  track: Track
  owner: HospitalPhoneRecord
  audio: HTMLAudioElement
  /** Refused, it waits for her next tap. */
  start?: 'under-way' | 'refused'
  fadesInFrom: number
  fadesOutFrom?: number
}

let player: Player | undefined

const hasBegun = () => hospitalPhone().epilogueCalendar !== undefined

function storedSettings(): typeof bgmSettings {
  const { enabled, volume } = readSettings(settingsKey())
  const isAVolume = typeof volume === 'number' && Number.isFinite(volume)
  return { enabled: enabled !== false, volume: isAVolume ? clamp(volume, 0, 100) : bgmSettings.volume }
}

export function setUpMusic() {
  bgmSettings = storedSettings()
  addPages({ 'hospital-bgm': { Page: MusicApp, exists: hasBegun } })
  addApp({ id: 'hospital-bgm', name: '背景音乐', icon: 'music', tone: 'slate', shown: hasBegun }, HOSPITAL_PHONE)
  OverTheScreen.fill(() => (hasBegun() ? <Music /> : null), HOSPITAL_PHONE)
}

function epilogueMusicTrack(record: HospitalPhoneRecord): Track | undefined {
  const { epilogueMall, epilogueShopping, epilogueGift, epilogueCalendar, epilogueMusicEnded } = record
  if (epilogueMall?.riverMusicStarted || /^(river|high|trip|finish|years)-/.test(epilogueMall?.node ?? ''))
    return 'river'
  if (epilogueShopping && epilogueShopping.phase !== 'waiting') return 'invite'
  if (epilogueGift?.phase === 'calendar22' || epilogueGift?.phase === 'done' || epilogueMusicEnded) return
  return epilogueCalendar && epilogueCalendar.phase !== 'waiting' ? 'calendar' : undefined
}

function syncEpilogueMusic() {
  const owner = hospitalPhoneIn(state)
  const track = owner && epilogueMusicTrack(owner)
  if (player?.owner !== owner || player?.track !== track) stop()
  if (!owner || !track) return
  const isWanted = bgmSettings.enabled && bgmSettings.volume > 0 && !mobileSounds.silent && !document.hidden
  if (!isWanted) return player && pauseMedia(player.audio)
  player ??= playerFor(track, owner)
  if (player.start) return
  if (player.audio.paused) return start(player)
  const fadedIn = Math.min(1, (now() - player.fadesInFrom) / FADE_IN_MS)
  player.audio.volume = (bgmSettings.volume / 100) * fadedIn * whatIsLeft(player)
}

function playerFor(track: Track, owner: HospitalPhoneRecord): Player {
  const audio = new Audio(TRACKS[track])
  audio.loop = track !== 'calendar'
  audio.onended = () => {
    owner.epilogueMusicEnded = { calendar: true }
    persist()
  }
  return { track, owner, audio, fadesInFrom: now() }
}

function start(heard: Player) {
  if (heard.audio.ended) return
  heard.start = 'under-way'
  heard.audio.volume = 0
  playMedia(heard.audio).then(
    () => Object.assign(heard, { start: undefined, fadesInFrom: now() }),
    () => Object.assign(heard, { start: 'refused' }),
  )
}

function stop() {
  if (player) pauseMedia(player.audio)
  player = undefined
}

/** The first track dies away with 林晴's last word on the 20th, the second as the two leave the mall. */
function whatIsLeft(heard: Player): number {
  const { epilogueGift: gift, epilogueMall: outing } = heard.owner
  if (heard.track === 'calendar') return gift?.phase === 'reply-wait' ? Math.min(1, gift.remaining / LAST_WORD_MS) : 1
  const isLeaving = outing?.node === 'riverside' || (outing?.node === 'dinner-checkout' && outing.index >= 3)
  if (heard.track === 'river' || !isLeaving) return 1
  heard.fadesOutFrom ??= now()
  const left = Math.max(0, 1 - (now() - heard.fadesOutFrom) / FADE_OUT_MS)
  if (left > 0) return left
  outing.riverMusicStarted = true
  persist()
  return 0
}

/** It draws nothing: the music lasts as long as this phone is on the screen. */
function Music() {
  useLayoutEffect(() => {
    function tryAgain() {
      if (player?.start === 'refused') player.start = undefined
      syncEpilogueMusic()
    }
    const occasions = ['pointerdown', 'keydown', 'click', 'visibilitychange']
    const cancel = every(FOLLOWS_EVERY_MS, syncEpilogueMusic)
    for (const occasion of occasions) document.addEventListener(occasion, tryAgain, { capture: true })
    return () => {
      for (const occasion of occasions) document.removeEventListener(occasion, tryAgain, { capture: true })
      cancel()
      stop()
    }
  }, [])
  return null
}

function change(setting: Partial<typeof bgmSettings>) {
  bgmSettings = { ...storedSettings(), ...setting }
  writeSetting(settingsKey(), JSON.stringify(bgmSettings))
  syncEpilogueMusic()
  redraw()
}

const MusicApp = () => (
  <Page title="背景音乐">
    <Panel>
      <SilentMode />
      <Switch icon="music" label="背景音乐" on={bgmSettings.enabled} onChange={(enabled) => change({ enabled })} />
      <Slider
        icon="volume"
        label="音量"
        name="背景音乐音量"
        range={{ min: 0, max: 100, step: 1 }}
        value={bgmSettings.volume}
        reading={`${bgmSettings.volume}%`}
        onMove={(volume) => change({ volume })}
      />
    </Panel>
    {mobileSounds.silent && <p class="footnote">手机静音时听不到音乐</p>}
  </Page>
)
