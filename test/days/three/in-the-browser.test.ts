/** What only a browser shows of the fever and the board, on a small phone. */
import { expect, test } from 'vitest'
import { openInBrowser } from '../../player'
import { type Step, walk } from '../../walk'
import { FEVER } from './fever-to-plan'
import { afterTheDefence } from './starting-points'

const IN_A_BROWSER = { timeout: 180_000 }

/**
 * The steps are played on the plain game first, and the browser then opens on the same store, so
 * only what follows has to run there. The browser game begins afresh and must be continued by
 * hand.
 */
async function after(steps: Step[]) {
  const first = await afterTheDefence()
  await walk(first, steps)
  await first.reload()
  const she = await openInBrowser({ store: first.store, viewport: { width: 360, height: 640 } })
  await she.tap('继续上次游戏')
  return she
}

test('林晴 comes back into the picture after the medicine', IN_A_BROWSER, async () => {
  const she = await after([{ until: '哪里难受' }])
  await walk(she, ['这个药是哪里来的', { until: '我在' }])
  const opacity = () => she.tab.getByAltText('身旁的林晴').evaluate((picture) => getComputedStyle(picture).opacity)
  // Polled, because the opacity may still be changing; a single reading could catch a value below
  // 1.
  await expect.poll(opacity, { timeout: 20_000 }).toBe('1')
})

test('the board’s app is in sight, and its drawer follows a finger and the keyboard', IN_A_BROWSER, async () => {
  const she = await after([...FEVER, { until: '我的日常' }])
  const button = (name: string) => she.tab.getByRole('button', { name })
  const [app, dock] = [await button('进行推理').boundingBox(), await button('主页').last().boundingBox()]
  // The app's lower edge may touch the dock's upper edge but not pass it. A missing box turns into
  // NaN, which fails the comparison too.
  expect(Number(app?.y) + Number(app?.height)).toBeLessThanOrEqual(Number(dock?.y))
  await she.tap('进行推理')

  const screen = await she.tab.context().newCDPSession(she.tab)
  const isOpen = async () => (await she.text()).includes('现有线索')
  async function swipe(handle: string, down: number) {
    await she.wait(1000)
    await button(handle).hover()
    const { x = 0, y = 0 } = (await button(handle).boundingBox()) ?? {}
    // The finger lands 80 pixels to the right of the handle's corner and 20 below it; only the
    // height changes as it moves.
    const finger = (moved: number) => [{ x: x + 80, y: y + 20 + moved }]
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: finger(0) })
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: finger(down) })
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await she.wait(1000)
    return isOpen()
  }
  const [up, down] = ['上拉查看线索', '点击关闭线索']
  // Upwards, 25 pixels leave the drawer shut and 26 open it; downwards, 35 leave it open and 36
  // shut it. The order matters, since each swipe starts from what the one before has left.
  expect([await swipe(up, -25), await swipe(up, -26)]).toEqual([false, true])
  expect([await swipe(down, 35), await swipe(down, 36)]).toEqual([true, false])

  await button(up).focus()
  await she.press('Enter')
  expect(await isOpen()).toBe(true)
  await walk(she, ['楼层名单 备忘录'])
  await she.press('Escape')
  // Closing by keyboard must give the focus back to the handle that opened the drawer.
  expect(await she.inPage(({ document }) => document.activeElement?.textContent)).toBe(up)
})
