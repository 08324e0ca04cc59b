/** The built page in Chromium, for what only a browser shows: start-up, storage, scrolling, sound, layout. */
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Browser, JSHandle, Page as Tab } from 'playwright-core'
import { findChromium } from '../../tools/find-chromium'
import { describeError, gameFolder, type Page, type PageOptions, type PageWindow, type Store } from './page'
import { createSenses, type Target } from './senses'
import { leapingTime, realTime } from './time'

export interface ChromiumOptions extends PageOptions {
  viewport?: { width: number; height: number }
  /** How many times slower the processor runs. */
  slowdown?: number
  /** Time leaps unless it is to be measured. */
  time?: 'leaping' | 'real'
  /** Where the page is served; without it, the page opens from the disk. */
  url?: string
}

/** Without it, the work of pressing would be measured as if it came after the release. */
const FINGER_RESTS_MS = 80

let browser: Promise<Browser> | undefined

async function launch(): Promise<Browser> {
  const executablePath = findChromium()
  if (!executablePath) throw new Error('No Chromium on the PATH. Install it, or name its program in CHROMIUM.')
  const { chromium } = await import('playwright-core')
  return chromium.launch({ executablePath, args: ['--disable-gpu', '--disable-quic'] })
}

export async function closeChromium() {
  const open = await browser?.catch(() => undefined)
  browser = undefined
  await open?.close()
}

export async function chromiumPage(options: ChromiumOptions): Promise<Page & { tab: Tab }> {
  const { viewport = { width: 390, height: 844 }, folder = gameFolder(), slowdown } = options
  const store: Store = options.store ?? new Map()
  const errors: string[] = []

  browser ??= launch()
  const context = await (await browser).newContext({ viewport, locale: 'zh-CN' })
  context.setDefaultTimeout(10_000 * (slowdown ?? 1))
  await context.addInitScript(equipment(options))
  const tab = await context.newPage()
  tab.on('pageerror', (error) => errors.push(describeError(error.stack || error.message, folder)))
  tab.on('console', (message) => {
    const isMissingFile = message.text().startsWith('Failed to load resource')
    if (message.type() === 'error' && !isMissingFile) errors.push(describeError(message.text(), folder))
  })
  if (slowdown) await (await context.newCDPSession(tab)).send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  await tab.goto(options.url ?? pathToFileURL(join(folder, 'index.html')).href, { waitUntil: 'commit' })
  await tab.waitForLoadState()

  const windowHandle = () => tab.evaluateHandle('window') as Promise<JSHandle<PageWindow>>
  const run: Page['run'] = async (work, argument) => (await windowHandle()).evaluate(work as never, argument)

  async function element(sense: 'find' | 'findField', target: Target) {
    const handle = await windowHandle()
    return handle.evaluateHandle((window, { sense, target }) => window.senses[sense](target) as Element, {
      sense,
      target,
    })
  }

  const pass: Page['pass'] = async (ms, until) => {
    try {
      const came = await run(
        ({ senses, time }, { ms, until }) =>
          until ? senses.watch(until, (done) => time.pass(ms, done)) : time.pass(ms),
        { ms, until },
      )
      const stored = await run((window) => Object.entries<string>(window.localStorage), undefined)
      store.clear()
      for (const [key, value] of stored) store.set(key, value)
      return came
    } catch (error) {
      // The page has reloaded itself or gone elsewhere: she goes on waiting on the new one.
      if (!/context was destroyed|Cannot find context|same JavaScript world/i.test(String(error))) throw error
      await tab.waitForLoadState()
      return pass(ms, until)
    }
  }

  return {
    tab,
    store,
    errors,
    run,
    pass,
    click: async (target) =>
      (await element('find', target)).click({ delay: options.time === 'real' ? FINGER_RESTS_MS : 0 }),
    fill: async (target, text) => (await element('findField', target)).fill(text),
    press: (key) => tab.keyboard.press(key),
    async scrollToEnd() {
      await run(({ document, getComputedStyle }) => {
        for (const box of document.body.querySelectorAll('*')) {
          if (/auto|scroll/.test(getComputedStyle(box).overflowY)) box.scrollTo({ top: 1e9, behavior: 'instant' })
        }
      }, undefined)
    },
    reload: async () => void (await tab.reload()),
    close: () => context.close(),
  }
}

/** The script that runs before the page's own: it fills the store, once, and gives the player her senses and her time. */
function equipment({ store, time, prepare }: ChromiumOptions): string {
  return `{
    if (!sessionStorage.getItem('store-filled')) {
      for (const [key, value] of ${JSON.stringify([...(store ?? [])])}) localStorage.setItem(key, value)
      sessionStorage.setItem('store-filled', 'yes')
    }
    const { port1, port2 } = new MessageChannel()
    const breathe = () => new Promise((resolve) => { port1.onmessage = resolve; port2.postMessage(null) })
    const paint = ((request) => () => new Promise((resolve) => request(resolve)))(requestAnimationFrame)
    const time = (${time === 'real' ? realTime : leapingTime})(window, breathe)
    // Scroll events and observers answer only at a frame that the browser really draws.
    window.time = { pass: async (ms, done) => { await paint(); await paint(); return time.pass(ms, done) } }
    window.senses = (${createSenses})(window, { seesStyles: true })
    ;(${prepare ?? '() => {}'})(window)
  }`
}
