/** The game's only source of time. It stands still while the game is paused; the clock itself runs in the page's head. */
import type { Cancel } from './window'

export type { Cancel }

/** Milliseconds of play: they continue from the last save, whatever time has passed outside. */
export const now = (): number => window.GameClock.now()

export const after = (ms: number, run: () => void): Cancel => window.GameClock.after(ms, run)

/** Waits the full time after each run; late runs are not made up. */
export const every = (ms: number, run: () => void): Cancel => window.GameClock.every(ms, run)

export const nextFrame = (run: (frameTime: number) => void): Cancel => window.GameClock.nextFrame(run)

export const isPaused = (): boolean => window.AndroidGameRuntime.isPaused()

/** A pause silences every sound; only loops come back after it. Fails when the browser refuses to play. */
export const playMedia = (audio: HTMLAudioElement): Promise<void> => window.GameClock.playMedia(audio)

export const pauseMedia = (audio: HTMLAudioElement): void => window.GameClock.pauseMedia(audio)

/** Runs whenever the game may be about to close. The latest registered runs first: the game before its store. */
export const onFlush = (run: () => void): void => window.GameClock.onFlush(run)

/** For work that must not stand between a tap and the frame that answers it. */
export function afterNextFrame(run: () => void): Cancel {
  let cancel = nextFrame(() => {
    cancel = after(0, run)
  })
  return () => cancel()
}
