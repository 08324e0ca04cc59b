/** Ways to time a page from outside, which know nothing of the game. */
import { setTimeout as rest } from 'node:timers/promises'
import type { openInBrowser, Target } from '../test/player'

export type Phone = Awaited<ReturnType<typeof openInBrowser>>

/** Long enough for a waiting save and for the last animation. */
export const CALM_MS = 400

export const middleOf = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN

export async function median(times: number, measure: () => Promise<number>): Promise<number> {
  const values: number[] = []
  for (let time = 0; time < times; time++) {
    await rest(CALM_MS)
    values.push(await measure())
  }
  return middleOf(values)
}

/** From the finger leaving the glass until the frame that follows has been drawn, or the one that has all its pictures. */
export async function timeTap(she: Phone, name: Target, until: 'frame' | 'pictures' = 'frame'): Promise<number> {
  const watch = await she.tab.evaluateHandle((until) => {
    const frame = () =>
      new Promise((resolve) =>
        requestAnimationFrame(() => {
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = resolve
          port2.postMessage(null)
        }),
      )
    const isAwaited = (image: HTMLImageElement) => !image.complete && image.loading !== 'lazy'
    async function drawnAfter({ timeStamp }: Event) {
      do await frame()
      while (until === 'pictures' && [...document.images].some(isAwaited))
      return new Event('').timeStamp - timeStamp
    }
    return {
      drawn: new Promise<number>((resolve) =>
        window.addEventListener('click', (event) => resolve(drawnAfter(event)), { capture: true, once: true }),
      ),
    }
  }, until)
  // Not `she.tap`, which goes on to copy the store out of the page while the watch may still run.
  await she.touch(name)
  return watch.evaluate(({ drawn }) => drawn)
}

/** The longest time for which the page answers no timer, until what was done has been drawn and saved. */
export async function longestTask(she: Phone, during: () => Promise<unknown>): Promise<number> {
  const watch = await she.tab.evaluateHandle(() => {
    const watch = { longest: 0, timer: 0 }
    let last = performance.now()
    watch.timer = window.setInterval(() => {
      watch.longest = Math.max(watch.longest, performance.now() - last)
      last = performance.now()
    })
    return watch
  })
  await during()
  await rest(CALM_MS)
  return watch.evaluate(({ longest, timer }) => {
    window.clearInterval(timer)
    return longest
  })
}

/** Runs in the page. The browser keeps a list of the tasks that took it 50 ms or longer. */
export function longestTaskSinceTheFirstPaint(): Promise<number> {
  const [paint] = performance.getEntriesByName('first-contentful-paint')
  return new Promise((resolve) => {
    const since = paint?.startTime ?? Number.NaN
    const watch = new PerformanceObserver((list) => {
      const later = list.getEntries().filter(({ startTime }) => startTime > since)
      resolve(Math.max(0, ...later.map(({ duration }) => duration)))
    })
    watch.observe({ type: 'longtask', buffered: true })
    setTimeout(() => resolve(0), 100)
  })
}

export interface Point {
  x: number
  y: number
}

const MOVES_OF_A_DRAG = 40

/** A finger goes from one point to another, with a move for each frame. */
export async function drag({ tab }: Phone, from: Point, to: Point) {
  const screen = await tab.context().newCDPSession(tab)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] })
  for (let move = 1; move <= MOVES_OF_A_DRAG; move++) {
    const along = (axis: keyof Point) => from[axis] + ((to[axis] - from[axis]) * move) / MOVES_OF_A_DRAG
    await screen.send('Input.dispatchTouchEvent', {
      type: 'touchMove',
      touchPoints: [{ x: along('x'), y: along('y') }],
    })
  }
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

/** The point at half an element's height, and at a share of its width. */
export async function pointOn({ tab }: Phone, selector: string, share = 0.5): Promise<Point> {
  const box = await tab.locator(selector).first().boundingBox()
  if (!box) throw new Error(`Not on the screen: ${selector}`)
  return { x: box.x + box.width * share, y: box.y + box.height / 2 }
}

export async function metricsOf({ tab }: Phone) {
  const devtools = await tab.context().newCDPSession(tab)
  await devtools.send('Performance.enable')
  return {
    collectGarbage: () => devtools.send('HeapProfiler.collectGarbage'),
    async read(name: string) {
      const { metrics } = await devtools.send('Performance.getMetrics')
      return metrics.find((metric) => metric.name === name)?.value ?? Number.NaN
    },
  }
}
