/**
 * A player for the tests. She opens the built game, taps what a person would tap, by its name, and lets time pass in
 * leaps: it stands still unless she waits. An error on her page fails the test.
 */
import { barriersOn } from './player/barriers'
import { type ChromiumOptions, chromiumPage } from './player/chromium'
import type { Page, PageWindow, Until } from './player/page'
import type { Target } from './player/senses'
import { type SimulatedOptions, simulatedPage } from './player/simulated'

export type { Store } from './player/page'
export type { Button, Target } from './player/senses'

export type Player = ReturnType<typeof playerOn>
export type BrowserPlayer = Awaited<ReturnType<typeof openInBrowser>>

/** How long she waits for something before she gives up, in the game's time. */
const PATIENCE_MS = 10 * 60_000

/** The players whose pages are open. */
export const players = new Set<{ errors: string[]; close(): Promise<void> }>()

export async function openGame(options: SimulatedOptions = {}): Promise<Player> {
  const she = playerOn(simulatedPage(options))
  await she.wait(0)
  return she
}

export async function openInBrowser(options: ChromiumOptions = {}) {
  const page = await chromiumPage(options)
  const she = Object.assign(playerOn(page), {
    /** Playwright's page, for whatever a person could not do. */
    tab: page.tab,
    /** As `inPage`, without waiting for the page to be drawn afterwards. */
    glance: page.run,
    /** As `tap`, likewise. */
    touch: page.click,
    /** What would keep others from using this screen: `expect(await she.barriers()).toEqual([])`. */
    barriers: () => barriersOn(page.tab),
    screenshot: (path: string) => page.tab.screenshot({ path, animations: 'disabled' }),
  })
  await she.wait(0)
  return she
}

function playerOn(page: Page) {
  const look = <Result>(work: (window: PageWindow) => Result) => page.run(work, undefined)

  async function act<Result>(action: Promise<Result>): Promise<Result> {
    const result = await action
    await page.pass(0)
    return result
  }

  async function giveUp(reason: string, what: Target): Promise<never> {
    const name = typeof what === 'object' && 'region' in what ? what.name : what
    const report = [
      `${reason}: ${name}`,
      `On the screen:\n${await she.text()}`,
      `She can tap: ${(await she.buttons()).map((button) => button.name).join(' | ')}`,
      ...page.errors,
    ]
    throw new Error(report.join('\n\n'))
  }

  async function waitUntil(until: Until, patience: number) {
    if (await page.pass(patience, until)) return
    await giveUp(`Not there after ${patience} ms`, 'shows' in until ? until.shows : until.offers)
  }

  const she = {
    /** The browser's store. A simulated page works on this very map; for Chromium it is a copy, kept up to date. */
    store: page.store,
    /** Uncaught errors and `console.error`. A test that expects some takes them out: `she.errors.splice(0)`. */
    errors: page.errors,

    async tap(target: Target): Promise<void> {
      if (!(await page.run(({ senses }, it) => !!senses.find(it), target))) await giveUp('Nothing to tap', target)
      await act(page.click(target))
    },
    async tapWhenShown(target: Target, patience = PATIENCE_MS): Promise<void> {
      await waitUntil({ offers: target }, patience)
      await she.tap(target)
    },
    /** Replaces what the field holds. */
    async type(field: string | RegExp, text: string): Promise<void> {
      if (!(await page.run(({ senses }, it) => !!senses.findField(it), field))) await giveUp('No such field', field)
      await act(page.fill(field, text))
    },
    press: (key: string) => act(page.press(key)),
    scrollToEnd: () => act(page.scrollToEnd()),
    /** Closes the page and opens it again on the same store. */
    reload: () => act(page.reload()),

    wait: async (ms: number) => void (await page.pass(ms)),
    waitFor: (textOrLabel: string | RegExp, patience = PATIENCE_MS) => waitUntil({ shows: textOrLabel }, patience),

    /** All that is on the screen, a line for each block. */
    text: () => look(({ senses }) => senses.text()),
    buttons: () => look(({ senses }) => senses.buttons()),
    /** The rows of the open chat. */
    lines: () => look(({ senses }) => senses.lines()),
    /** The addresses of the sounds played since the page opened. */
    sounds: () => look(({ senses }) => [...senses.sounds]),
    state: <State = Record<string, unknown>>() => look((window): State => window.CampusEngine.getState() as State),

    /** Does something in the page, as a host would. For Chromium the function is sent as text. */
    inPage: <Result, Argument = undefined>(
      work: (window: PageWindow, argument: Argument) => Result,
      argument?: Argument,
    ) => act(page.run(work, argument as Argument)),

    async close(): Promise<void> {
      players.delete(she)
      await page.close()
    },
  }
  players.add(she)
  return she
}
