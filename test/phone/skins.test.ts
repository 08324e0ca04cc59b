/*
 * Both page tests choose a skin by tapping the names on the buttons, then compare the stored
 * record with what the screen shows, since the two have to agree. The table at the end calls
 * `inkOn` directly and opens no page.
 */
import { expect, test } from 'vitest'
import { inkOn } from '../../src/phone/look/ink'
import { atLeisure, goHome } from '../her-game'
import { openGame } from '../player'
import { STORE_ROOM } from '../player/stand-ins'

const KEY = 'nerrowin-message-skin-v1'

test('the second skin outlasts the game, and says 已读 once for the lines of one minute', async () => {
  const she = await atLeisure(await openGame({ store: new Map([[KEY, '{"theme":"gold","color":7}']]) }))
  await she.tap('设置')
  await she.tap('讯息皮肤')
  await she.tap('小短信')
  await she.tap('关闭')
  await she.tap('气泡颜色')
  await she.tap('Kakao 黄')
  expect(she.store.get(KEY)).toBe('{"theme":"paid","color":"kakao"}')

  await she.reload()
  await atLeisure(she)
  await she.tap('讯息')
  await she.tap('林晴')
  // `Object.entries` on an array gives the indices as ids: '0', '1', '2'. The first line loses its
  // 已读 because the next one has the same minute; 20:43 starts a new group.
  for (const [id, time] of Object.entries(['20:42', '20:42', '20:43'])) {
    const line = { id, type: 'text', sender: 'me', status: 'read', text: '在', time } as const
    await she.inPage(({ CampusEngine }, line) => CampusEngine.addMessage('linqing', line), line)
  }
  expect((await she.lines()).slice(-3)).toEqual(['在', '在 已读', '在 已读'])

  const isDark = () => she.inPage(({ document }) => document.querySelector('#phone.sms-shell') !== null)
  expect(await isDark()).toBe(true)
  await goHome(she)
  expect(await isDark()).toBe(false)
})

test('a skin that could not be stored is not chosen, neither now nor once there is room again', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('设置')
  await she.tap('讯息皮肤')
  // Another key takes up the room, so storing the skin fails.
  she.store.set('another-page', 'x'.repeat(STORE_ROOM))
  await she.tap('小短信')
  expect(await she.text()).toMatch(/原版皮肤\s*使用中.*未能保存外观设置/s)
  she.store.delete('another-page')
  await she.wait(60_000)
  expect(she.store.get(KEY)).not.toContain('paid')
})

// By WCAG contrast the first row is nearly a tie: about 4.61 for white against 4.55 for black.
test.each([
  ['#477f73', '#fff'],
  ['#0000ff', '#fff'],
  ['#ff0000', '#000'],
  ['#fffbe0', '#000'],
])('in a bubble of %s she writes in %s', (colour, ink) => {
  expect(inkOn(colour)).toBe(ink)
})
