/** Long work in short stretches: a generator that rests wherever the page may see to her first. */
export type Stretches<Result> = Generator<undefined, Result, undefined>

/** Together with what the browser adds, a stretch stays well under the time that she would notice. */
const SPARED_MS = 30

/** Somebody waits for the result. */
export function atOnce<Result>(work: Stretches<Result>): Result {
  let stretch = work.next()
  while (!stretch.done) stretch = work.next()
  return stretch.value
}

/** A browser that doesn't tell when it is idle leaves the work to whoever needs it first. */
export function whileIdle(work: Stretches<void>) {
  window.requestIdleCallback?.((idle) => {
    // As soon as she touches the screen, no time remains.
    do if (work.next().done) return
    while (idle.timeRemaining() > SPARED_MS)
    whileIdle(work)
  })
}
