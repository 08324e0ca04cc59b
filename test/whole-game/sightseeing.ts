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
  // She does not watch the fades, and drawing them is a good part of what a day costs.
  await (await she.tab.context().newCDPSession(she.tab)).send('Animation.setPlaybackRate', { playbackRate: 1000 })
  const faults = new Set<string>()
  const keys = HANDS === 'finger' ? undefined : takeToTheKeyboard(she, faults)
  const seen: string[] = []
  let stops = 100

  async function looks() {
    const { parts } = await she.glance(goOn, { seen: seen.join() })
    if (parts.length === 0) return
    seen.push(...parts)
    for (const barrier of await she.barriers()) faults.add(barrier)
    if (PICTURES) await she.screenshot(join(PICTURES, `${name}-${stops++}.png`))
    if (await she.glance(({ document }) => !!document.querySelector('.cover.glass:not(.leaving)'), undefined))
      await keys?.stray()
  }

  function byHand(step: Step): Step {
    const slider = SLIDERS.get(step)
    return keys && slider ? () => keys.slide(slider, 'ArrowRight') : step
  }

  const hurries = async (step: Step) => (await she.glance(goOn, { seen: seen.join(), step: step as Wanted })).came
  await walk(she, steps.map(byHand), { looks, hurries })
  expect([...faults]).toEqual([])
}

type Wanted = Exclude<Step, (she: Player) => unknown>

/**
 * Runs in the page, since each word with it costs a frame. While she waits for a step, time passes, and the pages of a
 * scene turn for as long as they have the focus, until there is something for her to do or to see.
 */
async function goOn({ document, senses, time }: PageWindow, { seen, step }: { seen: string; step?: Wanted }) {
  const PATIENCE_MS = 10 * 60_000
  const known = new Set(seen.split(','))
  const isInSight = (part: Element) => !part.closest('[aria-hidden="true"]')

  /** Each class counts once in each of the phone's lights. */
  function newParts() {
    const { className, dataset } = document.getElementById('phone') as HTMLElement
    const parts = [...document.querySelectorAll('[class]')].filter(isInSight)
    const names = new Set(parts.flatMap(({ classList }) => [...classList]))
    return [...names].map((name) => `${name} ${className} ${dataset.light}`).filter((part) => !known.has(part))
  }

  function isThere(step: Wanted) {
    if (typeof step === 'string' || step instanceof RegExp) return !!senses.find(step)
    if ('field' in step) return !!senses.findField(step.field)
    return typeof step.until === 'string' ? senses.text().includes(step.until) : step.until.test(senses.text())
  }

  function stopsBefore(step: Wanted) {
    const answers = [...document.querySelectorAll('[aria-label="剧情回复"] button:enabled')].filter(isInSight)
    const isAsked = answers.length === 1 || document.querySelector('.replay-options')
    if (isAsked || newParts().length > 0 || isThere(step)) return true
    const page = document.querySelector<HTMLElement>('.cover:not(.leaving) .reading')
    if (page && page !== document.activeElement) return true
    page?.click()
    return false
  }

  const pass = (done: () => boolean) => time.pass(PATIENCE_MS, done)
  const came = !!step && (await senses.watch(() => stopsBefore(step), pass))
  return { came, parts: newParts() }
}
