/*
 * Checks what Escape and the phone's back key do on the way out of pages, sheets and the game
 * itself. Both keys go through small helpers, so one table can send them down the same path. Where
 * the host would close the game, a made-up `AndroidHost` records that it was asked.
 */
import { expect, test } from 'vitest'
import { atLeisure, stateOf } from '../her-game'
import { openGame, type Player } from '../player'

const back = (she: Player) => she.inPage((window) => window.androidGameBack?.())
const escapeKey = (she: Player) => she.press('Escape')
const view = async (she: Player) => (await stateOf(she)).story.route.view

// `way` lists the page shown before each press. Escape goes from the moments straight home and
// leaves her there, while the back key retraces her steps one by one.
test.each([
  { key: 'Escape', press: escapeKey, way: ['contact-moments', 'home', 'home'] },
  { key: 'the back key', press: back, way: ['contact-moments', 'contact-profile', 'chat', 'messages', 'home'] },
])('$key leads out of the moments', async ({ press, way }) => {
  const she = await atLeisure(await openGame())
  for (const step of ['讯息', '林晴', '查看林晴个人资料', '朋友圈']) await she.tap(step)
  for (const page of way) {
    expect(await view(she)).toBe(page)
    await press(she)
  }
})

test('the back key closes the keyboard, then the sheet, then the page, and saves before it asks to leave', async () => {
  const storedAtExit: (string | undefined)[] = []
  // Reads the store at the very moment the host is asked, so a colour saved only afterwards would
  // be missing from the record.
  const confirmExit = () => storedAtExit.push(she.store.get('nerrowin-v1-permanent-settings'))
  const she = await openGame({ prepare: (window) => Object.assign(window, { AndroidHost: { confirmExit } }) })
  await atLeisure(she)
  await she.tap('设置')
  await she.tap('个人资料与头像')
  // Three presses take away the keyboard, then the sheet, then the settings, and what lies beneath
  // is still there after each.
  for (const stillThere of ['编辑个人资料', '关于手机', '小满的手机']) {
    await back(she)
    expect(await she.text()).toContain(stillThere)
  }
  expect(storedAtExit).toEqual([])

  await she.tap('设置')
  await she.tap('气泡颜色')
  await she.tap('冷蓝')
  await escapeKey(she)
  await escapeKey(she)
  await back(she)
  expect(storedAtExit).toEqual([expect.stringContaining('#3e607e')])
})

test('neither key leads out of a chat in which the story holds her', async () => {
  const she = await atLeisure(await openGame())
  await she.tapWhenShown('要不要一起去超市')
  await she.tapWhenShown('好呀，刚好我也去买点东西')
  await escapeKey(she)
  await back(she)
  expect(await view(she)).toBe('chat')
})

test('a name has to be visible and turns no line round, and the back key does not throw it away', async () => {
  const she = await openGame()
  await she.tap('开始新游戏')
  await she.tapWhenShown('点击屏幕继续游戏')
  // The first name has nothing visible in it and is refused. The second hides a mark that reverses
  // the direction of text, and is greeted as plain 小满.
  for (const name of ['\u200b\u3164', '小\u202e满']) {
    await she.type('你的名字', name)
    await she.tap('下一步')
  }
  await back(she)
  await she.tap('饭团')
  await she.tap('确认选择，下一步')
  expect(await she.text()).toContain('你好，小满。')
})

test('after a failed start the back key still asks to leave', async () => {
  let asked = 0
  const AndroidHost = { confirmExit: () => asked++ }
  // An empty array is valid JSON but no game, so the start fails. `splice` counts the one expected
  // error and also takes it off the player's list.
  const store = new Map([['nerrowin-v1', '[]']])
  const she = await openGame({ store, prepare: (window) => Object.assign(window, { AndroidHost }) })
  await back(she)
  expect([asked, she.errors.splice(0).length]).toEqual([1, 1])
})
