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

export const CREATION: Step[] = [
  ...['点击屏幕继续游戏', { field: '你的名字', text: '小满' }, '下一步'],
  ...['饭团', '确认选择，下一步', '确认头像，开始游戏'],
]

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

  const hurries = async (step: Step) => await she.glance(hurryOn, step as Wanted)
  await walk(she, steps.map(byHand), { looks, hurries })
  expect([...faults]).toEqual([])
}

/** Runs in the page. Each class counts once in each of the phone's lights. */
function partsOnTheScreen({ document }: PageWindow) {
  const { className, dataset } = document.getElementById('phone') as HTMLElement
  const parts = [...document.querySelectorAll('[class]')].filter((part) => !part.closest('[aria-hidden="true"]'))
  const names = new Set(parts.flatMap(({ classList }) => [...classList]))
  return [...names].map((name) => `${name} ${className} ${dataset.light}`)
}

type Wanted = Exclude<Step, (she: Player) => unknown>

/**
 * Runs in the page, since each word with it costs a frame. Time passes, and the pages of a scene turn for as long as
 * they have the focus, until there is something for her to do or another screen has come.
 */
function hurryOn({ document, senses, time }: PageWindow, step: Wanted) {
  const PATIENCE_MS = 10 * 60_000
  const screens = () =>
    [...document.querySelectorAll('.cover:not(.leaving) > *, [role="dialog"], .screen > *')]
      .map(({ className }) => className)
      .join()
  const before = screens()

  function isThere() {
    if (typeof step === 'string' || step instanceof RegExp) return !!senses.find(step)
    if ('field' in step) return !!senses.findField(step.field)
    return typeof step.until === 'string' ? senses.text().includes(step.until) : step.until.test(senses.text())
  }

  function hasNews() {
    const answers = document.querySelectorAll('[aria-label="剧情回复"] button:enabled')
    const isHerLine = answers.length === 1 && !answers[0]?.closest('[aria-hidden="true"]')
    const isOffered = document.querySelector('.replay-options')
    if (isHerLine || isOffered || screens() !== before || isThere()) return true
    const page = document.querySelector<HTMLElement>('.cover:not(.leaving) .reading')
    if (page && page !== document.activeElement) return true
    page?.click()
    return false
  }

  return senses.watch(hasNews, (done) => time.pass(PATIENCE_MS, done))
}
