/*
 * Checks how game time, timers, sounds and the back key behave around a pause, with and without a
 * host on the window. Each test opens its own bare page, lets time pass with `she.wait` and pauses
 * through `AndroidGameRuntime.setActive`. Hosts are put in place by `prepare`, so the page starts
 * with them.
 */
import { expect, test } from 'vitest'
import { openBare } from './bare-page'

test('a pause stops the time, and timers go on with what they had left', async () => {
  const { she, window, now, after, every } = await openBare()
  const start = now()
  const rang: string[] = []
  const ring = (name: string) => () => rang.push(`${name} ${now() - start}`)
  after(5000, ring('once'))
  every(3000, ring('again'))
  const cancel = after(4000, ring('cancelled'))

  await she.wait(2000)
  window.AndroidGameRuntime.setActive(false)
  // Cancelled during the pause, so the timer must not come back when play goes on.
  cancel()
  await she.wait(10_000)
  expect([rang, now() - start]).toEqual([[], 2000])

  window.AndroidGameRuntime.setActive(true)
  await she.wait(4000)
  // With 2000 ms played, `again` has 1000 left and `once` 3000. The 4000 ms after the pause lead
  // to game time 6000, so `again` rings at 3000 and 6000, and `once` between them at 5000.
  expect(rang).toEqual(['again 3000', 'once 5000', 'again 6000'])
})

test('the time of play follows neither the device’s clock nor its sleep', async () => {
  const { she, window, now, after } = await openBare()
  const [start, rang] = [now(), [] as number[]]
  after(300_000, () => rang.push(now() - start))
  await she.wait(60_000)
  // One clock falls to zero and the other leaps ahead by an hour, yet game time must stay at
  // 60,000.
  window.Date.now = () => 0
  const awake = window.performance.now
  window.performance.now = () => awake() + 3_600_000
  expect(now() - start).toBe(60_000)
  // 60,000 and 239,000 make 299,000, one second short of the timer.
  await she.wait(239_000)
  expect(rang).toEqual([])
  await she.wait(1000)
  expect(rang).toEqual([300_000])
})

test('after a restart, time goes on from the last save', async () => {
  const { she, now, save } = await openBare()
  await she.wait(7000)
  save('{}')
  const saved = now()
  await she.wait(600_000)
  expect((await openBare(she.store)).now()).toBe(saved)
})

test('only loops come back after a pause', async () => {
  const { she, window, playMedia, pauseMedia } = await openBare()
  const sound = (name: string) => Object.assign(new window.Audio(name), { loop: name.endsWith('loop') })
  const [rain, stopped, knock] = [sound('rain-loop'), sound('stopped-loop'), sound('knock')]
  await Promise.all([rain, stopped, knock].map(playMedia))

  window.AndroidGameRuntime.setActive(false)
  expect([rain.paused, knock.paused]).toEqual([true, true])
  // Pausing a sound while the game is paused also takes it off the loops that come back.
  pauseMedia(stopped)
  await Promise.all([sound('late-loop'), sound('late-knock')].map(playMedia))
  window.AndroidGameRuntime.setActive(true)
  // The first three entries come from before the pause. Of the rest, `stopped-loop` was paused by
  // hand and the knocks don't loop.
  expect((await she.sounds()).slice(3)).toEqual(['rain-loop', 'late-loop'])
})

const fail = () => {
  throw new Error('The host is broken')
}

// A member that isn't a function counts as absent. A throw, or an answer other than `true`, even
// the string, keeps the game paused.
test.each([
  ['allows play', { isPlayAllowed: () => true }, 'runs'],
  ['has no methods', {}, 'runs'],
  ['has numbers for methods', { isPlayAllowed: 1, ready: 2, confirmExit: 3 }, 'runs'],
  ['refuses', { isPlayAllowed: () => false }, 'stays paused'],
  ['answers nonsense', { isPlayAllowed: () => 'true' }, 'stays paused'],
  ['throws', { isPlayAllowed: fail, ready: fail, confirmExit: fail }, 'stays paused'],
])('with a host that %s, the game starts and $2', async (_, AndroidHost, outcome) => {
  const { window, isPaused } = await openBare(undefined, (window) => Object.assign(window, { AndroidHost }))
  window.AndroidGameRuntime.setActive(true)
  window.androidGameBack?.()
  expect(window.BootRecovery?.errors).toEqual([])
  expect(isPaused() ? 'stays paused' : 'runs').toBe(outcome)
})

// Here only the focus comes back, without a call of `setActive(true)`. That is enough if `ready`
// is missing or throws, but not if the host has yet to answer or decides through `isPlayAllowed`.
test.each([
  ['without `ready`', {}, 'runs'],
  ['that throws', { ready: fail }, 'runs'],
  ['that has yet to answer', { ready: () => {} }, 'stays paused'],
  ['that decides, and throws', { isPlayAllowed: () => true, ready: fail }, 'stays paused'],
])('after a pause with a host %s, the game $2', async (_, AndroidHost, outcome) => {
  const { window, isPaused } = await openBare(undefined, (window) => Object.assign(window, { AndroidHost }))
  window.AndroidGameRuntime.setActive(false)
  window.dispatchEvent(new window.Event('focus'))
  expect(isPaused() ? 'stays paused' : 'runs').toBe(outcome)
})

test('the back key first closes the keyboard, and the game is saved before the host asks about leaving', async () => {
  const calls: string[] = []
  const AndroidHost = { confirmExit: () => calls.push('asked') }
  const { window, onFlush } = await openBare(undefined, (window) => Object.assign(window, { AndroidHost }))
  onFlush(() => calls.push('saved'))
  // A focused input stands for the open keyboard, so the first press is spent on it and neither
  // saves nor asks.
  window.document.body.appendChild(window.document.createElement('input')).focus()
  window.androidGameBack?.()
  expect(calls).toEqual([])
  window.androidGameBack?.()
  expect(calls).toEqual(['saved', 'asked'])
})
