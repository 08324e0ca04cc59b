/** The beeping of a bedside monitor, which comes and goes in bursts. */
import { mobileSounds } from '../phone/preferences'
import { type Cancel, every, now, pauseMedia, playMedia } from '../runtime/clock'

const SOUND = 'assets/audio/questionnaire-monitor-v1.wav'
const MS = { step: 50, rise: 250, fall: 450, retry: 1000 }

interface Burst {
  lasts: number
  /** After it. */
  silence: number
  peak: number
}

let player: HTMLAudioElement | undefined

export const inTurn = <Thing>(things: Thing[], count: number) => things[count % things.length] as Thing

/** `burstAt` is asked for each burst in turn; the count goes on when the monitor is started again. */
export function monitor(burstAt: (count: number) => Burst): () => Cancel {
  let count = 0
  return () => beep(() => burstAt(count++))
}

function beep(nextBurst: () => Burst): Cancel {
  player ??= new Audio(SOUND)
  const audio = player
  let burst: { from: number; until: number; peak: number } | undefined
  let nextAt = 0

  function begin() {
    const { lasts, silence, peak } = nextBurst()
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
