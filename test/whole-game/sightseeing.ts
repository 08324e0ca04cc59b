/**
 * A walk in Chromium on a small phone, by keyboard alone. She stops for axe-core at each screen with a part that she
 * has not seen yet, and hurries past all others. With HANDS=finger she taps instead; PICTURES names a folder for a
 * picture of each stop.
 */
import { join } from 'node:path'
import { expect } from 'vitest'
import { openInBrowser, type Player, type Store } from '../player'
import type { PageWindow } from '../player/page'
import { type Step, walk } from '../walk'
import { takeToTheKeyboard } from './keyboard'

const { HANDS, PICTURES } = process.env

/** A key moves the slider; a finger has the button beside it. */
const SLIDERS = new Map<Step, string>([
  ['增加一票', '可能的阵营票数量'],
  ['下一阶段', '回放票数时间轴'],
])

export async function expectNoBarriers(name: string, store: Store | undefined, steps: readonly Step[]) {
  const she = await openInBrowser({ store, viewport: { width: 360, height: 640 } })
  const faults = new Set<string>()
  const keys = HANDS === 'finger' ? undefined : takeToTheKeyboard(she, faults)
  const seen = new Set<string>()
  let stops = 100

  async function looks() {
    const parts = await she.glance(partsOnTheScreen, undefined)
    if (parts.every((part) => seen.has(part))) return
    for (const part of parts) seen.add(part)
    for (const barrier of await she.barriers()) faults.add(barrier)
    if (PICTURES) await she.screenshot(join(PICTURES, `${name}-${stops++}.png`))
    if (parts.some((part) => part.startsWith('glass '))) await keys?.stray()
  }

  function byHand(step: Step): Step {
    const slider = SLIDERS.get(step)
    return keys && slider ? () => keys.slide(slider, 'ArrowRight') : step
  }

  const waits = async (step: Step) => void (await she.glance(waitForNews, typeof step === 'function' ? '' : step))
  await walk(she, steps.map(byHand), { looks, waits })
  expect([...faults]).toEqual([])
}

/**
 * Runs in the page. Each class counts once in each of the phone's lights. She first lets a scene type its page out,
 * which spares her every other tap.
 */
async function partsOnTheScreen({ document, time }: PageWindow) {
  const isTyped = () => !document.querySelector('.cover:not(.leaving) .untyped')?.textContent
  if (!isTyped()) await time.pass(10_000, isTyped)
  const { className, dataset } = document.getElementById('phone') as HTMLElement
  const parts = [...document.querySelectorAll('[class]')].filter((part) => !part.closest('[aria-hidden="true"]'))
  const names = new Set(parts.flatMap(({ classList }) => [...classList]))
  return [...names].map((name) => `${name} ${className} ${dataset.light}`)
}

/** Runs in the page, since each word with it costs a frame. Lines of a chat are no news unless she waits for them. */
async function waitForNews({ document, senses, time }: PageWindow, step: Exclude<Step, (she: Player) => unknown>) {
  const offers = () => [
    ...senses.buttons().map(({ name }) => name),
    ...[...document.querySelectorAll('.cover > *, .sheet, .screen > *')].map(({ className }) => className),
  ]
  const before = new Set(offers())
  function isThere() {
    if (typeof step === 'string' || step instanceof RegExp) return false
    if ('field' in step) return !!senses.findField(step.field)
    return typeof step.until === 'string' ? senses.text().includes(step.until) : step.until.test(senses.text())
  }
  await senses.watch(
    () => isThere() || offers().some((offer) => !before.has(offer)),
    (done) => time.pass(20_000, done),
  )
}
