/** Time, timers and animation frames that can be stopped and continued together. */
import type { Cancel } from '../window'

/** Asks the browser to wait for whatever is left, and answers how to call that off. */
type Arm = (done: (frameTime?: number) => void) => Cancel

interface Wait {
  arm(): Cancel
  disarm?: Cancel
}

export function createTimers(startAt = Date.now()) {
  const waits = new Set<Wait>()
  let offset = Date.now() - startAt
  let pause: { frozen: number; since: number } | undefined
  let pausedInAll = 0

  const now = () => pause?.frozen ?? Date.now() - offset

  function wait(arm: Arm, run: (frameTime: number) => void): Cancel {
    const entry: Wait = {
      arm: () =>
        arm((frameTime = 0) => {
          waits.delete(entry)
          run(frameTime)
        }),
    }
    waits.add(entry)
    if (!pause) entry.disarm = entry.arm()
    return () => {
      if (waits.delete(entry)) entry.disarm?.()
    }
  }

  function after(ms: number, run: () => void): Cancel {
    const due = now() + (ms || 0)
    return wait(
      (done) => {
        const id = setTimeout(done, Math.max(0, due - now()))
        return () => clearTimeout(id)
      },
      () => run(),
    )
  }

  function every(ms: number, run: () => void): Cancel {
    const period = Math.max(1, ms || 0)
    let cancelled = false
    let cancelNext = after(period, tick)
    function tick() {
      try {
        run()
      } finally {
        if (!cancelled) cancelNext = after(period, tick)
      }
    }
    return () => {
      cancelled = true
      cancelNext()
    }
  }

  function nextFrame(run: (frameTime: number) => void): Cancel {
    return wait((done) => {
      const id = requestAnimationFrame((frameTime) => done(frameTime - pausedInAll))
      return () => cancelAnimationFrame(id)
    }, run)
  }

  function freeze() {
    pause = { frozen: now(), since: Date.now() }
    for (const entry of waits) entry.disarm?.()
  }

  function thaw() {
    if (!pause) return
    offset = Date.now() - pause.frozen
    pausedInAll += Date.now() - pause.since
    pause = undefined
    for (const entry of waits) entry.disarm = entry.arm()
  }

  return { now, after, every, nextFrame, freeze, thaw, isFrozen: () => pause !== undefined }
}
