/** The built page in Chromium, for what only a browser shows: start-up, storage, scrolling, sound, layout. */
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Browser, Page as Tab } from 'playwright-core'
import { findChromium } from '../../tools/find-chromium'
import { describeError, gameFolder, type Page, type PageOptions, type PageWindow, type Store, type Until } from './page'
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

export type ChromiumWindow = PageWindow & {
  /** Waits for a frame that the browser really draws. */
  paint(): Promise<unknown>
  finishAnimations: typeof finishAnimations
  sent: Store
  restFinger(): void
  /** The page has asked for another one. */
  isLeaving?: boolean
}

export type Sense = 'find' | 'findField'

/** Without it, the work of pressing would be measured as if it came after the release. */
export const FINGER_RESTS_MS = 80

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

  const run: Page['run'] = (work, argument) =>
    tab.evaluate(new Function('argument', `return (${work})(window, argument)`) as never, argument)

  /** Playwright's own `click` and `fill` don't work in the oldest web view. */
  async function touch(sense: Sense, target: Target) {
    const [x, y] = await run(aim, { sense, target })
    await tab.mouse.click(x, y, { delay: options.time === 'real' ? FINGER_RESTS_MS : 0 })
  }

  const pass: Page['pass'] = async (ms, until) => {
    try {
      const { came, stored } = await run(letTimePass, { ms, until })
      const before = new Map(store)
      store.clear()
      for (const [key, value] of stored) store.set(key, value ?? before.get(key) ?? '')
      return came
    } catch (error) {
      // The page has reloaded itself or gone elsewhere: she goes on waiting on the new one.
      if (!/context was destroyed|Cannot find context|same JavaScript world/i.test(String(error))) throw error
      return pass(ms, until)
    }
  }

  return {
    tab,
    store,
    errors,
    run,
    pass,
    click: (target) => touch('find', target),
    async fill(target, text) {
      await touch('findField', target)
      await overtype(tab, text)
    },
    async press(key) {
      await run((window) => (window as ChromiumWindow).restFinger(), undefined)
      await tab.keyboard.press(key)
    },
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

/** Replaces what the focused field holds. */
export async function overtype({ keyboard }: Tab, text: string) {
  await keyboard.press('ControlOrMeta+A')
  await (text ? keyboard.insertText(text) : keyboard.press('Delete'))
}

/** Runs in the page. A late store is large, so a value that the player knows already is left out. */
async function letTimePass(window: PageWindow, { ms, until }: { ms: number; until?: Until }) {
  const MOST_FRAMES = 3000
  const page = window as ChromiumWindow
  const { senses, time, localStorage, sent, paint } = page
  // On a page that has just opened her minutes would be over before its script has arrived.
  if (window.document.readyState !== 'complete') {
    await new Promise((resolve) => window.addEventListener('load', resolve, { once: true }))
  }
  const came = await (until ? senses.watch(until, (done) => time.pass(ms, done)) : time.pass(ms))
  // Her minutes are over sooner than the browser has fetched the next page.
  for (let frames = 0; page.isLeaving && frames < MOST_FRAMES; frames++) await paint()
  page.isLeaving = false
  const stored = Object.entries<string>(localStorage).map(([key, value]): [string, string?] => {
    if (sent.get(key) === value) return [key]
    sent.set(key, value)
    return [key, value]
  })
  return { came, stored }
}

/** Runs in the page. The middle of a control, once it has come to rest with nothing over it. */
async function aim(window: PageWindow, { sense, target }: { sense: Sense; target: Target }) {
  const { document, senses, paint, finishAnimations, restFinger } = window as ChromiumWindow
  const MOST_FRAMES = 300
  restFinger()
  const control = senses[sense](target) as Element
  const middle = (): [number, number] => {
    const { x, y, width, height } = control.getBoundingClientRect()
    return [x + width / 2, y + height / 2]
  }
  const met = () => document.elementFromPoint(...middle())
  for (let frames = 0; frames < MOST_FRAMES; frames++) {
    finishAnimations(control)
    if (!control.contains(met())) control.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' })
    const before = String(middle())
    await paint()
    if (before === String(middle()) && control.contains(met())) return middle()
  }
  throw new Error(`A finger on ${control.outerHTML} meets ${met()?.outerHTML.slice(0, 200)}`)
}

/**
 * Runs in the page. Animations keep the browser's time, and not hers. Endless ones go back to their start; with
 * `carrying`, only those that move it end.
 */
function finishAnimations(carrying?: Element) {
  for (const animation of document.getAnimations()) {
    const effect = animation.effect as KeyframeEffect
    if (carrying && !effect.target?.contains(carrying)) continue
    if (effect.getComputedTiming().endTime !== Number.POSITIVE_INFINITY) animation.finish()
    else if (!carrying) animation.currentTime = 0
  }
}

/** The script that runs before the page's own: it fills the store, once, and gives the player her senses and her time. */
function equipment({ store, time, prepare }: ChromiumOptions): string {
  return `{
    window.sent = new Map()
    if (!sessionStorage.getItem('store-filled')) {
      for (const [key, value] of ${JSON.stringify([...(store ?? [])])}) {
        localStorage.setItem(key, value)
        sent.set(key, value)
      }
      sessionStorage.setItem('store-filled', 'yes')
    }
    const { port1, port2 } = new MessageChannel()
    const breathe = () => new Promise((resolve) => { port1.onmessage = resolve; port2.postMessage(null) })
    window.paint = ((request) => () => new Promise((resolve) => request(resolve)))(requestAnimationFrame)
    addEventListener('beforeunload', () => { window.isLeaving = true })
    // A person looks before she touches anything. Here her finger rests without costing time.
    let rests = 0
    const dated = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp').get
    Object.defineProperty(Event.prototype, 'timeStamp', {
      get() { return rests + ${time === 'real' ? 'dated.call(this)' : 'Date.now()'} },
    })
    window.restFinger = () => { rests += 1000 }
    window.finishAnimations = ${finishAnimations}
    const time = (${time === 'real' ? realTime : leapingTime})(window, breathe)
    // Scroll events and observers answer only at a frame that the browser really draws.
    window.time = { pass: async (ms, done) => { await paint(); await paint(); return time.pass(ms, done) } }
    window.senses = (${createSenses})(window, { seesStyles: true })
    ;(${prepare ?? '() => {}'})(window)
  }`
}
