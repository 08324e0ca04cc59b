/** Behind the questionnaire something beeps, now and then: mostly far away, and every fourth time right beside her. */
import { mobileSounds } from '../../phone/preferences'
import { type Cancel, every, now, pauseMedia, playMedia } from '../../runtime/clock'

const SOUND = 'assets/audio/questionnaire-monitor-v1.wav'

const BURSTS = [
  { lasts: 2200, silence: 6500, peak: 0.55 },
  { lasts: 3000, silence: 9000 },
  { lasts: 1800, silence: 7500 },
  { lasts: 3400, silence: 11_000 },
]
const FAR_AWAY = [0.07, 0.1, 0.05]
const MS = { step: 50, rise: 250, fall: 450, retry: 1000 }

let player: HTMLAudioElement | undefined
let bursts = 0

const inTurn = <Thing>(things: Thing[]) => things[bursts % things.length] as Thing

export function startMonitor(): Cancel {
  player ??= new Audio(SOUND)
  const audio = player
  let burst: { from: number; until: number; peak: number } | undefined
  let nextAt = 0

  function begin() {
    bursts += 1
    const { lasts, silence, peak = inTurn(FAR_AWAY) } = inTurn(BURSTS)
    burst = { from: now(), until: now() + lasts, peak }
    nextAt = burst.until + silence
    audio.volume = 0
    audio.currentTime = 0
    playMedia(audio).catch(() => {
      burst = undefined
      nextAt = now() + MS.retry
    })
  }

  function end() {
    burst = undefined
    pauseMedia(audio)
  }

  const stop = every(MS.step, () => {
    const time = now()
    if (burst && time >= burst.until) end()
    if (burst) audio.volume = burst.peak * Math.min(1, (time - burst.from) / MS.rise, (burst.until - time) / MS.fall)
    else if (time >= nextAt && !mobileSounds.silent) begin()
  })

  return () => {
    stop()
    end()
  }
}
