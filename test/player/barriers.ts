/** What axe-core holds against the screen by WCAG 2.1 AA. It needs a real layout, so it is for Chromium only. */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Page as Tab } from 'playwright-core'
import type { ChromiumWindow } from './chromium'

interface Violation {
  id: string
  nodes: { html: string; failureSummary?: string }[]
}

type Examined = ChromiumWindow & { axe?: { run(options: object): Promise<{ violations: Violation[] }> } }

const OPTIONS = {
  runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'],
  rules: { 'label-content-name-mismatch': { enabled: true } },
  resultTypes: ['violations'],
  preload: false,
  iframes: false,
}

/** The page's timers stand still, so axe-core is given one of its own. */
const withOwnTimer = (source: string) =>
  `((setTimeout) => { ${source}\n})((run) => void Promise.resolve().then(() => run()))`

export async function barriersOn(tab: Tab): Promise<string[]> {
  if (!(await tab.evaluate(() => 'axe' in window))) {
    await tab.evaluate(
      withOwnTimer(readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')),
    )
  }
  const violations = await tab.evaluate(async (options) => {
    // Half-faded text would count as too faint.
    ;(window as Examined).finishAnimations()
    return (await (window as Examined).axe?.run(options))?.violations
  }, OPTIONS)
  if (!violations) throw new Error('axe-core did not run')
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary = '' }) => `${id}: ${html} ${failureSummary.replace(/\s+/g, ' ')}`),
  )
}
