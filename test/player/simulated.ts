/** The built page in a simulated document: its real scripts, without styles or layout, and fast. */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { setImmediate as breathe } from 'node:timers/promises'
import { compileFunction, runInNewContext } from 'node:vm'
import { GlobalWindow } from 'happy-dom'
import { describeError, gameFolder, type Page, type PageOptions, type PageWindow } from './page'
import { createSenses } from './senses'
import { intersections, seededRandom, storageOver } from './stand-ins'
import { leapingTime } from './time'

export interface SimulatedOptions extends PageOptions {
  /** The same seed gives the same `Math.random`. */
  seed?: number
  /** The query of the page's address, such as "?dev=1". */
  search?: string
}

export function simulatedPage(options: SimulatedOptions): Page {
  const { store = new Map(), seed = 1, search = '', folder = gameFolder(), prepare } = options
  const errors: string[] = []
  const session = new Map<string, string>()
  const random = seededRandom(seed)
  const note = (...parts: unknown[]) => errors.push(parts.map((part) => describeError(part, folder)).join(' '))
  let { window, sight, close } = open()
  let rests = 0

  function open() {
    const simulated = new GlobalWindow({
      url: `http://localhost/${search}`,
      width: 390,
      height: 844,
      console: Object.assign(Object.create(console), { error: note, warn() {}, debug() {} }),
    })
    const window = simulated as unknown as PageWindow
    const sight = intersections()
    const reportError = (error: unknown) => {
      note(error)
      window.dispatchEvent(new window.ErrorEvent('error', { error, message: Object(error).message }))
    }
    const guarded = (run: () => void) => {
      try {
        run()
      } catch (error) {
        reportError(error)
      }
    }
    const standIns = {
      localStorage: storageOver(store),
      sessionStorage: storageOver(session),
      Math: Object.create(Math, { random: { value: random } }),
      performance: {},
      IntersectionObserver: sight.IntersectionObserver,
      queueMicrotask: (run: () => void) => queueMicrotask(() => guarded(run)),
      reportError,
    }
    for (const [name, value] of Object.entries(standIns)) Object.defineProperty(window, name, { value, writable: true })
    window.time = leapingTime(window, breathe)
    window.senses = createSenses(window, { seesStyles: false })
    prepare?.(window)

    const { markup, globals, scripts } = compiledPage(folder, window)
    window.document.write(markup)
    const values = globals.map((name) => Reflect.get(window, name))
    for (const script of scripts) guarded(() => script.apply(window, values))
    window.dispatchEvent(new window.Event('pageshow'))
    return { window, sight, close: () => simulated.happyDOM.close() }
  }

  /** A person looks before she touches anything. Here her finger rests without costing time. */
  function rested<Touch extends Event>(touch: Touch): Touch {
    rests += 1000
    return Object.defineProperty(touch, 'timeStamp', { value: touch.timeStamp + rests })
  }

  function pressKey(key: string) {
    const focused = (window.document.activeElement ?? window.document.body) as HTMLElement
    const send = (type: string) =>
      focused.dispatchEvent(rested(new window.KeyboardEvent(type, { key, bubbles: true, cancelable: true })))
    if (send('keydown')) {
      if (focused instanceof window.HTMLButtonElement && (key === 'Enter' || key === ' ')) focused.click()
      if (focused instanceof window.HTMLInputElement && key === 'Enter') focused.form?.requestSubmit()
    }
    send('keyup')
  }

  return {
    store,
    errors,
    run: async (work, argument) => work(window, argument),
    async click(target) {
      const control = window.senses.find(target) as HTMLElement
      control.dispatchEvent(rested(new window.PointerEvent('pointerdown', { bubbles: true })))
      control.focus()
      control.dispatchEvent(rested(new window.PointerEvent('pointerup', { bubbles: true })))
      control.click()
    },
    async fill(target, text) {
      const field = window.senses.findField(target) as HTMLInputElement
      field.focus()
      field.value = field.maxLength > 0 ? text.slice(0, field.maxLength) : text
      for (const type of ['input', 'change']) field.dispatchEvent(new window.Event(type, { bubbles: true }))
    },
    press: async (key) => pressKey(key),
    scrollToEnd: async () => sight.revealAll(),
    pass: (ms, until) =>
      until ? window.senses.watch(until, (done) => window.time.pass(ms, done)) : window.time.pass(ms),
    async reload() {
      window.dispatchEvent(new window.Event('pagehide'))
      await breathe()
      await close()
      ;({ window, sight, close } = open())
    },
    close: () => close(),
  }
}

const LANGUAGE_GLOBALS: string[] = runInNewContext('Object.getOwnPropertyNames(globalThis)')
const REPLACED_GLOBALS = ['Date', 'Math', 'console', 'globalThis']
const SCRIPT = /<script(?: defer src="(.+?)")?>(.*?)<\/script>/gs

const compiledPages = new Map<string, ReturnType<typeof compile>>()

function compiledPage(folder: string, window: PageWindow) {
  const page = compiledPages.get(folder) ?? compile(folder, window)
  compiledPages.set(folder, page)
  return page
}

/**
 * Each script becomes a function that takes the window's globals as parameters. That gives every page fresh
 * variables, and is many times faster than a context of its own, where each global is a call into the embedder.
 */
function compile(folder: string, window: PageWindow) {
  const html = readFileSync(join(folder, 'index.html'), 'utf8')
  const globals = Object.getOwnPropertyNames(window)
    .filter((name) => !LANGUAGE_GLOBALS.includes(name))
    .concat(REPLACED_GLOBALS)
  const scripts = [...html.matchAll(SCRIPT)].map(([, file, inline = '']) => {
    const filename = join(folder, file ?? 'index.html')
    return compileFunction(file ? readFileSync(filename, 'utf8') : inline, globals, { filename })
  })
  return { markup: html.replace(SCRIPT, '').replace(/<link .*?>/g, ''), globals, scripts }
}
