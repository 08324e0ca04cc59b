/** Quick fingers: the phone hears them, but they settle nothing unread. */
import { beforeAll, expect, test } from 'vitest'
import { awake, THE_CALL } from '../days/hospital/mothers-call'
import { DAY_THREE } from '../days/three/day-three'
import { atLeisure } from '../her-game'
import { morningOf } from '../main-road'
import { type BrowserPlayer, openInBrowser, type Store } from '../player'
import { upTo, walk } from '../walk'

/**
 * The tests tap at coordinates, so this size decides what lies under her finger on the next page.
 * Another size may leave nothing there to press by mistake.
 */
const viewport = { width: 360, height: 640 }

/**
 * Buttons of the third day and the first words of a scene, and how often she taps there: the next page lays a decision
 * under them. The last page has nothing to decide, but she would miss what it has found out.
 */
const PLACES = { '我知道了，前往作答': 12, 继续对话: 12, 保留这组待查搭档: 3 }
const [CHAT, ITS_ANSWER, KEYPAD, BED, BOARD] = ['赌一把', '想核对一些事情', '输入取件码', '上床睡觉', '进行推理']
const KEPT = [...Object.keys(PLACES), CHAT, ITS_ANSWER, KEYPAD, BED, BOARD]
/**
 * One saved game per place, filled once before the tests. They start from copies, so what one test
 * plays does not reach the next.
 */
const stores = new Map<string, Store>()

// Plays the third day once and keeps the store just before each step named in KEPT. For such a
// step the walk first waits until it is there, then saves, then takes it; saving after the step
// would keep the page behind it.
beforeAll(async () => {
  const she = await morningOf(3)
  const keep = async (place: string) => {
    // The flush has to precede the copy, so that what it writes is in the copy. A place met again
    // keeps its first store.
    await she.inPage((window) => window.AndroidGameRuntime.flush())
    if (!stores.has(place)) stores.set(place, new Map(she.store))
  }
  const steps = upTo(DAY_THREE, BED)
  await walk(
    she,
    steps.flatMap((step) =>
      KEPT.includes(String(step)) ? [{ until: String(step) }, () => keep(String(step)), step] : [step],
    ),
    {
      // Catches 继续对话 whenever it is among the buttons, also where no step of the route names it.
      looks: async () => {
        if ((await she.buttons()).some(({ name }) => name === '继续对话')) await keep('继续对话')
      },
    },
  )
  await she.close()
})

/** What has heard her, from now on. */
async function listen(she: BrowserPlayer) {
  // Notes the text of the pressed button, or 继续对话 for a click outside any button. A click that the
  // page stops earlier, in the capture phase of the window, does not get this far, and so counts
  // as unheard.
  await she.inPage((window) => {
    const heard: string[] = []
    Object.assign(window, { heard })
    window.document.addEventListener(
      'click',
      ({ target }) => heard.push((target as Element).closest('button')?.textContent || '继续对话'),
      true,
    )
  })
  // Repeats collapse into one entry, in the order first heard: twelve taps on the same words give
  // a list of one.
  return () => she.inPage((window) => [...new Set((window as unknown as { heard: string[] }).heard)])
}

/**
 * Opens the game as it was kept at this place and waits until the place is shown. An unknown place
 * would give an empty store, with no game to continue.
 */
async function continued(place: string) {
  const she = await openInBrowser({ viewport, store: new Map(stores.get(place)) })
  await she.tap('继续上次游戏')
  await she.waitFor(place)
  return she
}

/**
 * The centre in viewport coordinates, which `mouse.click` expects. It is where the button stood at
 * this moment, so a later click there hits whatever has taken its place.
 */
const middleOf = (she: BrowserPlayer, name: string) =>
  she.inPage(({ senses }, name) => {
    const { x, y, width, height } = (senses.find(name) as Element).getBoundingClientRect()
    return [x + width / 2, y + height / 2] as const
  }, name)

test.each(Object.entries(PLACES))(
  'whoever presses "%s" and taps on does not press what she has not read',
  async (place, most) => {
    const she = await continued(place)
    const heard = await listen(she)
    const [x, middle] = await middleOf(she, place)
    // Between two answers of a scene she would meet neither.
    const y = place === '继续对话' ? middle + 30 : middle
    // A second of looking comes first, so that the first tap counts. The next ones follow at 400
    // ms, which makes 4.8 seconds for twelve taps.
    await she.wait(1000)
    for (let taps = 0; taps < most; taps++) {
      await she.tab.mouse.click(x, y)
      await she.wait(400)
    }
    expect(await heard()).toEqual([place])
    // Guards against an empty success: a button must really lie under her finger at the end, or
    // hearing nothing else would prove nothing.
    const meets = await she.inPage(({ document }, { x, y }) => !!document.elementFromPoint(x, y)?.closest('button'), {
      x,
      y,
    })
    expect(meets, 'her taps would have pressed something').toBe(true)
  },
)

test('who opens an app, goes back and opens it or its neighbour is heard, however quick she is', async () => {
  const she = await atLeisure(await openInBrowser({ viewport }))
  const press = async (...place: readonly [number, number]) => {
    await she.tab.mouse.click(...place)
    await she.wait(130)
  }
  await she.wait(1000)
  // Both icons are measured before the first press, and the way back once inside the wallet.
  // Measuring between presses would slow her down, so the same spot has to lead back from the
  // calendar too.
  const [wallet, calendar] = [await middleOf(she, '钱包'), await middleOf(she, '日历')]
  await press(...wallet)
  const back = await middleOf(she, '返回桌面')
  for (const [app, title] of [
    [wallet, '钱包'],
    [calendar, '日历'],
    [calendar, '日历'],
  ] as const) {
    await press(...back)
    await press(...app)
    expect(await she.inPage(({ document }) => document.querySelector('.page h1')?.textContent)).toBe(title)
  }
})

test('who presses everything twice works out the puzzle, and reads all that comes of it', async () => {
  const she = await continued(BOARD)
  // The place is measured once, so the second tap, 200 ms after the first, falls on whatever the
  // first has brought up.
  const pressed = async (name: string) => {
    const place = await middleOf(she, name)
    await she.wait(1000)
    for (let taps = 0; taps < 2; taps++) {
      await she.tab.mouse.click(...place)
      await she.wait(200)
    }
  }
  await she.tap(BOARD)
  for (const name of ['楼层名单', '电梯规则', '组合线索']) {
    // The button's full name may go on after these words, so it is looked up by its beginning.
    const button = (await she.buttons()).find((one) => one.name.startsWith(name))
    await pressed(button?.name ?? name)
  }
  expect(await she.text()).toContain('要先在本层找出发搭档')
  expect(await she.text()).not.toContain('现有线索')
})

test('a keypad takes the code as soon as it is there, and no digit from whoever has tapped three times to get it', async () => {
  const she = await continued(KEYPAD)
  const typed = () => she.inPage(({ document }) => document.querySelector('output')?.textContent)
  const keypad = await middleOf(she, KEYPAD)
  await she.wait(1000)
  // One tap opens the keypad and the other two land on the page that has replaced the button. None
  // may enter a digit, so four dashes remain.
  for (let taps = 0; taps < 3; taps++) {
    await she.tab.mouse.click(...keypad)
    await she.wait(330)
  }
  expect(await typed()).toBe('— — — —')
  // Both keys are measured beforehand, so that the digits follow at 130 ms. The code 6116 also has
  // the same key pressed twice in a row.
  const keys = { 6: await middleOf(she, '6'), 1: await middleOf(she, '1') }
  for (const digit of [6, 1, 1, 6] as const) {
    await she.tab.mouse.click(...keys[digit])
    await she.wait(130)
  }
  expect(await typed()).toBe('6116')
})

test('who comes back to a chat gives none of the answers that may have come there meanwhile', async () => {
  const she = await continued(ITS_ANSWER)
  const answer = await middleOf(she, ITS_ANSWER)
  await she.tap(/^查看.*个人资料$/)
  await she.tap('返回聊天')
  const heard = await listen(she)
  // A bare click straight after coming back, at the spot measured before she left, goes unheard.
  // The later tap on the same answer is heard, so the delay does not lock the answer for good.
  await she.tab.mouse.click(...answer)
  expect(await heard()).toEqual([])
  await she.tap(ITS_ANSWER)
  expect(await heard()).toEqual([ITS_ANSWER])
})

test('a second tap where a sheet has gone opens neither of the apps between which it falls', async () => {
  const she = await awake(await openInBrowser({ viewport }), '022')
  await walk(she, [...THE_CALL, { until: '结局022' }])
  const heard = await listen(she)
  const [x, y] = await middleOf(she, '确认')
  await she.wait(1000)
  // The first tap closes the sheet. The others fall 7 pixels to the left and right of that spot
  // within 260 ms, where the apps now lie.
  for (const wander of [0, -7, 7]) {
    await she.tab.mouse.click(x + wander, y)
    await she.wait(130)
  }
  expect(await heard()).toEqual(['确认'])
})

test('a page that asks nothing of her does not hold up whoever taps on', async () => {
  const she = await openInBrowser({ viewport })
  const place = await middleOf(she, '开始新游戏')
  // A hundred taps at 200 ms are 20 seconds, in which the opening has to reach the question for
  // her name, although no pause between them is longer.
  for (let taps = 0; taps < 100; taps++) {
    await she.tab.mouse.click(...place)
    await she.wait(200)
  }
  expect(await she.text()).toContain('你的名字')
})

test('keys keep the same rule, and a screen reader is heard at once', async () => {
  const she = await continued('继续对话')
  const heard = await listen(she)
  // Sixty presses of Enter at 130 ms, nearly 8 seconds, go on through the words but must not
  // choose an answer once it has the focus.
  for (let presses = 0; presses < 60; presses++) {
    await she.tab.keyboard.press('Enter')
    await she.wait(130)
  }
  const answer = (await she.buttons()).find(({ region }) => region.label === '剧情回复')?.name ?? ''
  expect(await heard()).toEqual(['继续对话'])
  // `click()` sends a click with no pointer or key event before it, as assistive technology does.
  // It is heard without any wait.
  await she.inPage(({ senses }, name) => (senses.find(name) as HTMLElement).click(), answer)
  expect(await heard()).toEqual(['继续对话', answer])
})

test('who has looked is heard, also while the phone is still busy with what comes after the page', async () => {
  const she = await openInBrowser({ viewport, time: 'real', store: new Map(stores.get(CHAT)) })
  const heard = await listen(she)
  await she.inPage(({ addEventListener, requestAnimationFrame, setTimeout, senses }) => {
    const pressWhenBusy = () => {
      // Blocks the page's thread for 700 ms of real time, which is why this test does not use the
      // player's usual clock. The events sent afterwards must count as coming from someone who has
      // had time to look.
      for (const end = Date.now() + 700; Date.now() < end; );
      for (const event of ['pointerdown', 'pointerup', 'click']) {
        senses.find('赌一把')?.dispatchEvent(new MouseEvent(event, { bubbles: true, cancelable: true }))
      }
    }
    // The frame callback runs before the scene is painted and the timer after it, so the busy
    // spell begins once she can see the button.
    const onceDrawn = () => requestAnimationFrame(() => setTimeout(pressWhenBusy))
    addEventListener('click', onceDrawn, { capture: true, once: true })
  })
  await she.tap('继续上次游戏')
  expect(await heard()).toEqual(['继续上次游戏', '赌一把'])
})

test('a scene that dissolves does not take her answer twice', async () => {
  const she = await continued(BED)
  // Holds the element itself, because a search by name after the answer might find another button
  // or none.
  const answer = await she.tab.evaluateHandle<HTMLElement>(`senses.find('${BED}')`)
  // `dispatchEvent` returns false when a handler cancels the event. Mapping before `every` sends
  // all three events even if the first is cancelled.
  const isHeard = () =>
    answer.evaluate((button) =>
      ['pointerdown', 'pointerup', 'click']
        .map((event) => button.dispatchEvent(new MouseEvent(event, { bubbles: true, cancelable: true })))
        .every(Boolean),
    )
  await she.wait(1000)
  expect(await isHeard()).toBe(true)
  await she.wait(0)
  // The button is still in the document while the scene dissolves, so the refusal that follows
  // comes from the page and not from a missing element.
  expect(await answer.evaluate((button) => button.isConnected)).toBe(true)
  expect(await isHeard()).toBe(false)
})
