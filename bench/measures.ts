/** How each figure is taken. Every measure begins on the title menu, with the made game in the store. */
import { setTimeout as rest } from 'node:timers/promises'
import { filesIn, megabytesOf } from '../test/files'
import type { openInBrowser } from '../test/player'

export type Phone = Awaited<ReturnType<typeof openInBrowser>>

const LONG_CHAT = '408宿舍'
/** Its tile, and not one of its banners. */
const MESSENGER = /^讯息，/
const APPS = [MESSENGER, /^校园通/, /^校园墙/, /^设置/, /^日历/]

/** Long enough for a waiting save and for the last animation. */
const CALM_MS = 400

async function median(times: number, measure: () => Promise<number>): Promise<number> {
  const values: number[] = []
  for (let time = 0; time < times; time++) {
    await rest(CALM_MS)
    values.push(await measure())
  }
  return values.sort((a, b) => a - b)[Math.floor(times / 2)] ?? Number.NaN
}

async function continueGame(she: Phone) {
  await she.tap('继续上次游戏')
  await rest(1000)
}

/** From the finger leaving the glass until the frame that follows has been drawn. */
async function timeTap(she: Phone, name: string | RegExp): Promise<number> {
  const watch = await she.tab.evaluateHandle(() => ({
    drawn: new Promise<number>((resolve) => {
      const afterFrame = ({ timeStamp }: Event) =>
        requestAnimationFrame(() => {
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = () => resolve(performance.now() - timeStamp)
          port2.postMessage(null)
        })
      window.addEventListener('click', afterFrame, { capture: true, once: true })
    }),
  }))
  await she.tap(name)
  return watch.evaluate(({ drawn }) => drawn)
}

async function timeTapAndGoBack(she: Phone, name: string | RegExp): Promise<number> {
  const time = await timeTap(she, name)
  await she.press('Escape')
  return time
}

async function metricsOf(she: Phone) {
  const devtools = await she.tab.context().newCDPSession(she.tab)
  await devtools.send('Performance.enable')
  return {
    collectGarbage: () => devtools.send('HeapProfiler.collectGarbage'),
    async read(name: string) {
      const { metrics } = await devtools.send('Performance.getMetrics')
      return metrics.find((metric) => metric.name === name)?.value ?? Number.NaN
    },
  }
}

/** The phone stays invisible until the menu is ready, so the first content that is painted is the menu. */
export const titleMenu = (she: Phone) =>
  median(5, async () => {
    await she.reload()
    const paint = await she.tab.waitForFunction(
      () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
    )
    return Number(await paint.jsonValue())
  })

export async function scriptedLine(she: Phone) {
  await continueGame(she)
  await she.inPage(({ bench }) => bench.openLongChat())
  return median(21, () => she.tab.evaluate(() => window.bench.line()))
}

const timeCheckpoint = (she: Phone) => she.tab.evaluate(() => window.bench.checkpoint())

export async function checkpoint(she: Phone) {
  await continueGame(she)
  return median(9, () => timeCheckpoint(she))
}

export const firstCheckpoint = (she: Phone) =>
  median(3, async () => {
    await she.reload()
    await continueGame(she)
    return timeCheckpoint(she)
  })

export async function tap(she: Phone) {
  await continueGame(she)
  const times: number[] = []
  for (const app of APPS) times.push(await median(5, () => timeTapAndGoBack(she, app)))
  return Math.max(...times)
}

export async function longChat(she: Phone) {
  await continueGame(she)
  await she.tap(MESSENGER)
  return median(7, () => timeTapAndGoBack(she, LONG_CHAT))
}

export async function wall(she: Phone) {
  await continueGame(she)
  await she.tap(/^校园墙/)
  await rest(3000)
  return median(9, () => she.tab.evaluate(() => window.bench.likes()))
}

export async function idle(she: Phone) {
  await continueGame(she)
  await she.tap(MESSENGER)
  await she.tap(LONG_CHAT)
  const { read } = await metricsOf(she)
  return median(3, async () => {
    const [busy, start] = [await read('TaskDuration'), await read('Timestamp')]
    await rest(3000)
    return (((await read('TaskDuration')) - busy) / ((await read('Timestamp')) - start)) * 100
  })
}

/** The growth of the script's heap, after a first line has loaded whatever is loaded only once. */
export async function memory(she: Phone) {
  const { read, collectGarbage } = await metricsOf(she)
  async function heapAfter(lines: number) {
    await continueGame(she)
    await she.inPage(async ({ bench }, lines) => {
      bench.openLongChat()
      for (let line = 0; line < lines; line++) await bench.line()
      bench.returnToTitle()
    }, lines)
    await rest(1000)
    await collectGarbage()
    return read('JSHeapUsedSize')
  }
  const before = await heapAfter(1)
  return ((await heapAfter(1000)) - before) / 1e6
}

export const size = (folder: string) => megabytesOf(filesIn(folder).filter((file) => !file.endsWith('.map')))
