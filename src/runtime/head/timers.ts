/**
 * Time, timers and animation frames that can be stopped and continued together. The device's own clock may be set, so
 * it only says when the very first game begins.
 */
import type { Cancel } from '../window'

const GLANCE_EVERY_MS = 3000

/** Nobody has looked at the clock for this long: the device has slept, and its sleep is a pause. */
const SLEEP_MS = 10_000

/** Asks the browser to wait for whatever is left, and answers how to call that off. */
type Arm = (done: (frameTime?: number) => void) => Cancel

interface Wait {
  arm(): Cancel
  disarm?: Cancel
}

export function createTimers(startAt = Date.now()) {
  const waits = new Set<Wait>()
  let time = startAt
  let seenAt = performance.now()
  let frozenAt: number | undefined
  let pausedInAll = 0

  function now(): number {
    const passed = frozenAt === undefined ? performance.now() - seenAt : 0
    seenAt += passed
    if (passed < SLEEP_MS) time += passed
    return Math.floor(time)
  }

  function wait(arm: Arm, run: (frameTime: number) => void): Cancel {
    const entry: Wait = {
      arm: () =>
        arm((frameTime = 0) => {
          waits.delete(entry)
          run(frameTime)
        }),
    }
    waits.add(entry)
    if (frozenAt === undefined) entry.disarm = entry.arm()
    return () => {
      if (waits.delete(entry)) entry.disarm?.()
    }
  }

  function after(ms: number, run: () => void): Cancel {
    const due = now() + (ms || 0)
    return wait(
      (done) => {
        let id = setTimeout(ring, Math.max(0, due - now()))
        // The browser may count a sleep that the game does not.
        function ring() {
          if (now() >= due) done()
          else id = setTimeout(ring, due - now())
        }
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
    now()
    frozenAt = seenAt
    for (const entry of waits) entry.disarm?.()
  }

  function thaw() {
    if (frozenAt === undefined) return
    seenAt = performance.now()
    pausedInAll += seenAt - frozenAt
    frozenAt = undefined
    for (const entry of waits) entry.disarm = entry.arm()
  }

  every(GLANCE_EVERY_MS, now)
  return { now, after, every, nextFrame, freeze, thaw, isFrozen: () => frozenAt !== undefined }
}
