/**
 * What stands on `window`: the objects of the hosts, and those by which the scripts in the page's head meet the bundle.
 * A host is somebody else's code, so each of its methods may be missing, answer nonsense or throw.
 */

export type Cancel = () => void

export interface Clock {
  now(): number
  after(ms: number, run: () => void): Cancel
  every(ms: number, run: () => void): Cancel
  nextFrame(run: (frameTime: number) => void): Cancel
  playMedia(audio: HTMLAudioElement): Promise<void>
  pauseMedia(audio: HTMLAudioElement): void
  onFlush(run: () => void): void
}

/** What the recovery screen needs from the bundle to repair a save. */
export interface SaveTools {
  decode(stored: string): string
  encode(text: string): string
  normalize(save: unknown): unknown
}

export interface StartupError {
  message: string
  stack: string
  file?: string
  line?: number
  column?: number
  type?: 'unhandledrejection' | 'repair'
}

export interface BootRecovery {
  /** True once start-up has failed; from then on nothing may be written. */
  readonly blocked: boolean
  readonly errors: StartupError[]
  useTools(tools: SaveTools): void
  backup(): string
  show(): void
  complete(continueGame: () => void): void
}

declare global {
  interface Window {
    GameClock: Clock
    BootRecovery?: BootRecovery
    AndroidGameRuntime: {
      setActive(active: boolean): void
      flush(): void
      isPaused(): boolean
      saveClock(): void
    }
    androidGameBack?: () => void
    AndroidHost?: {
      isPlayAllowed?(): unknown
      ready?(): void
      confirmExit?(): void
      reportAchievements?(list: string): void
    }
    DesktopAchievements?: {
      isReady?(): unknown
      onReady?(run: () => void): void
      reportAchievements?(list: string): void
    }
    desktopWindow?: {
      /** Answers `{ ok, path, error }`, or a promise of it. */
      backupStorage?(text: string): unknown
      logStartupError?(error: StartupError): void
      logStartupEvent?(event: { event: string; readyState: string; loading: boolean; errors: number }): void
    }
  }
}

/** Calls into a host; a call that throws has no answer. */
export function askHost<Answer>(call: () => Answer): Answer | undefined {
  try {
    return call()
  } catch (error) {
    console.warn('Host call failed', error)
    return undefined
  }
}
