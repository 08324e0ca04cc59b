/** Time as the player lets it pass. Each function is sent into the page as text, and can use nothing outside itself. */

export interface Time {
  /** Lets `ms` pass, or less if `done` comes true, which is the answer. Even 0 lets the page finish its drawing. */
  pass(ms: number, done?: () => boolean): Promise<boolean>
}

/** Replaces the page's timers by ones that stand still, and leap from one to the next when time is to pass. */
export function leapingTime(window: Window & typeof globalThis, breathe: () => Promise<unknown>): Time {
  const FRAME_MS = 16
  const START = 1_800_000_000_000
  const waits = new Map<number, { due: number; run: () => void; isFrame: boolean }>()
  let elapsed = 0
  let lastId = 0

  function add(ms: number, run: () => void, isFrame: boolean) {
    waits.set(++lastId, { due: elapsed + Math.max(0, ms), run, isFrame })
    return lastId
  }

  const cancel = (id: number) => void waits.delete(id)

  Object.assign(window, {
    setTimeout: (run: () => void, ms = 0) => add(ms, run, false),
    requestAnimationFrame: (run: FrameRequestCallback) => add(FRAME_MS, () => run(elapsed), true),
    clearTimeout: cancel,
    cancelAnimationFrame: cancel,
    Date: class extends window.Date {
      static now = () => START + elapsed
    },
  })

  Object.defineProperty(window.performance, 'now', { value: () => elapsed, writable: true })

  async function fire(id: number) {
    const wait = waits.get(id)
    waits.delete(id)
    try {
      wait?.run()
    } catch (error) {
      window.reportError(error)
    }
    await breathe()
  }

  /** Of several that are due at the same moment, the one set first. */
  function next(end: number) {
    let first: { id: number; due: number } | undefined
    for (const [id, { due }] of waits) if (due <= end && (!first || due < first.due)) first = { id, due }
    return first
  }

  /** A person takes a few frames to see what happened; here they cost no time, so that waits stay exact. */
  async function settle() {
    await breathe()
    for (let round = 0; round < 6; round++) {
      for (const [id, { due, isFrame }] of [...waits]) if (isFrame || due <= elapsed) await fire(id)
    }
  }

  return {
    async pass(ms, done = () => false) {
      const end = elapsed + ms
      await breathe()
      // As she looks she may turn a page, and that sets timers of its own.
      let came = done()
      for (let wait = next(end); wait && !came; wait = next(end)) {
        elapsed = wait.due
        await fire(wait.id)
        came = done()
      }
      if (!came) elapsed = end
      await settle()
      return came
    },
  }
}

/** Leaves the page's timers alone, for measuring. */
export function realTime(window: Window): Time {
  return {
    async pass(ms, done = () => false) {
      const end = window.performance.now() + ms
      do await new Promise((resolve) => window.requestAnimationFrame(resolve))
      while (!done() && window.performance.now() < end)
      return done()
    },
  }
}
