/** What needs a real layout: where a chat stands, and where the focus goes. */
import { expect, test } from 'vitest'
import type { MessageRecord } from '../../src/phone/chats/records'
import { atLeisure } from '../her-game'
import { storeAtMorning } from '../main-road'
import { type BrowserPlayer, openInBrowser, type Player } from '../player'
import { walk } from '../walk'

/**
 * The number is in the text as well as the id, so a test can tell from the screen which row it
 * sees.
 */
const line = (number: number): MessageRecord => ({
  id: `line-${number}`,
  type: 'text',
  sender: 'zhouhe',
  text: `第${number}句`,
  time: '15:21',
})

/** It comes with the earlier rows, and its picture later than its words. */
const screenshot: MessageRecord = { ...line(970), type: 'forum-shot', src: 'assets/p1-room318.png' }

/** 408 has 1,000 old messages, and 陈妍 begins to write. */
async function inALongChat(viewport?: { width: number; height: number }) {
  const she = await atLeisure(await openInBrowser({ viewport }), ({ messages }) => {
    // Indexes run from 0 to 999, and row 970 is the picture, whose late height could push the rows
    // below it.
    messages.room408 = Array.from({ length: 1000 }, (_, index) => (index === 970 ? screenshot : line(index)))
  })
  await she.tapWhenShown('要不要一起去超市')
  return she
}

/**
 * Finds the first row that is at least partly below the upper edge of the list. Its text and its
 * top together show a shift of even a fraction of a pixel. The end allows for less than one pixel,
 * since `scrollTop` may be fractional while the two heights are rounded.
 */
const place = (she: Player) =>
  she.inPage(({ document }) => {
    const list = document.getElementById('messages') as HTMLElement
    const { top } = list.getBoundingClientRect()
    const first = [...list.querySelectorAll('.message')].find((row) => row.getBoundingClientRect().bottom > top)
    return {
      firstRow: `${first?.textContent} at ${first?.getBoundingClientRect().top}`,
      isAtTheEnd: list.scrollHeight - list.scrollTop - list.clientHeight < 1,
    }
  })

const scrollBy = (she: Player, pixels: number) =>
  she.inPage(({ document }, pixels) => document.getElementById('messages')?.scrollBy(0, pixels), pixels)

test('a chat follows new lines at its end, stays where she scrolled to, and lands at the end when she answers', async () => {
  const she = await inALongChat()
  await she.wait(6000)
  expect((await place(she)).isAtTheEnd).toBe(true)

  await scrollBy(she, -300)
  // Taken before the next line arrives. Afterwards the same row must stand at the same height,
  // while the end has moved away from her.
  const scrolledUp = await place(she)
  await she.waitFor('我等会没空诶')
  expect(await place(she)).toEqual({ ...scrolledUp, isAtTheEnd: false })

  // Her own answer takes her to the end, although she had scrolled 300 pixels up.
  await she.tap('我等会没空诶')
  await she.wait(3000)
  expect((await place(she)).isAtTheEnd).toBe(true)
})

test('a chat stays at its last line when the keyboard comes and goes, and when she turns the phone', async () => {
  const she = await inALongChat({ width: 390, height: 844 })
  // From 844 down to 500 and back is the keyboard, 844 by 390 is the phone on its side. The
  // position is polled because the layout settles some time after the resize.
  for (const [width, height] of [
    [390, 500],
    [390, 844],
    [844, 390],
    [390, 844],
  ] as const) {
    await she.tab.setViewportSize({ width, height })
    await expect.poll(() => place(she)).toMatchObject({ isAtTheEnd: true })
  }
})

// The heights are those at opening and afterwards. In the third case the screen grows from 844 to
// 2400, so rows drawn for the small one may not fill it.
test.each([
  ['on a phone', 844, 844],
  ['on a tall screen', 2400, 2400],
  ['on a screen that she turns upright', 844, 2400],
])('earlier rows come as she scrolls up, and what she reads does not move: %s', async (_, heightAtFirst, height) => {
  const she = await inALongChat({ width: 390, height: heightAtFirst })
  await she.tab.setViewportSize({ width: 390, height })
  await she.wait(6000)
  // The number of the first line in the drawn text, for instance 940 from 第940句. It tells where
  // the drawn rows begin without fixing how many there are.
  const firstDrawn = async () => /第(\d+)句/.exec(await she.text())?.[1]
  const atFirst = await firstDrawn()
  // Far more than the list can scroll, so it stops at the topmost drawn row. When earlier rows are
  // added above, that row must still be the first she sees.
  await scrollBy(she, -1e6)
  await she.wait(0)
  expect((await place(she)).firstRow).toContain(`第${atFirst}句`)

  for (let flick = 0; flick < 20; flick++) await scrollBy(she, -1e6)
  expect((await place(she)).firstRow).toContain('第0句')
})

test('she finds a line far up, and each page is as she left it when she comes back, and anew when she opens it', async () => {
  const she = await inALongChat()
  await she.tap('返回聊天列表')
  await she.type('搜索联系人和消息', '第500句')
  // The detour through 朋友圈 shows that the search survives a change of page, as the result is
  // tapped without typing again.
  await walk(she, ['朋友圈', '讯息', /第500句/])
  const found = await place(she)
  expect(found.firstRow).toMatch(/第49\d句/)

  await walk(she, ['更多选项', '查看林晴个人资料', '返回聊天', '关闭'])
  expect(await place(she)).toEqual(found)

  // Scrolls and returns the position. Without an argument it moves by 0 and so just reads it.
  const moments = (down = 0) =>
    she.inPage(({ document }, down) => {
      const list = document.querySelector('.moments .scroll')
      list?.scrollBy(0, down)
      return list?.scrollTop
    }, down)
  await walk(she, ['返回聊天列表', '朋友圈'])
  expect(await moments(200)).toBe(200)
  await walk(she, ['讯息', /第500句/, '返回聊天列表', '朋友圈'])
  expect(await moments()).toBe(200)

  await walk(she, ['讯息', '返回桌面', '讯息', /408宿舍/])
  expect((await place(she)).isAtTheEnd).toBe(true)
})

test('the title menu goes in its own light, whatever the light of her game', async () => {
  const she = await openInBrowser({ store: await storeAtMorning(1) })
  // The menu must still be in the document after the tap, or the second list would be empty and
  // differ from the first.
  const colours = () =>
    she.inPage(({ document, getComputedStyle }) =>
      [...document.querySelectorAll('.menu, .menu h1')].map((part) => {
        const { color, backgroundColor } = getComputedStyle(part)
        return `${color} on ${backgroundColor}`
      }),
    )
  const before = await colours()
  await she.tap('继续上次游戏')
  expect(await she.inPage(({ document }) => document.getElementById('phone')?.dataset.light)).toBe('day')
  expect(await colours()).toEqual(before)
})

/**
 * The label wins, and the text serves where there is none.
 */
const focusOf = (she: BrowserPlayer) =>
  she.inPage(({ document }) => document.activeElement?.ariaLabel ?? document.activeElement?.textContent)

test('the keyboard goes on from where she left: at a chat that has moved, on the home screen, and at her new post', async () => {
  const she = await atLeisure(await openInBrowser())
  // Pinning may move the chat to another row, so the focus has to follow the chat and not its old
  // position in the list.
  await walk(she, ['讯息', /408宿舍/, '更多选项', /置顶聊天/, '关闭', '返回聊天列表'])
  expect(await focusOf(she)).toContain('408宿舍')
  await she.press('Escape')
  expect(await focusOf(she)).toContain('讯息')

  await walk(she, ['校园墙', '＋ 发帖'])
  await she.type('帖子标题', '有人也停电了吗')
  await she.type('帖子正文', '灯闪了一下')
  await she.tap('发布')
  expect(await focusOf(she)).toContain('有人也停电了吗')
})

test('a sheet takes the focus, keeps it, and gives it back', async () => {
  const she = await atLeisure(await openInBrowser())
  const focused = () => focusOf(she)
  await she.tap('设置')
  await she.tap('个人资料与头像')
  expect(await focused()).toBe('你的昵称')
  // Shift+Tab from the first field goes round to the last button, and Tab from there back to the
  // first, so the focus does not slip to the page behind.
  await she.press('Shift+Tab')
  expect(await focused()).toBe('取消')
  await she.press('Tab')
  expect(await focused()).toBe('你的昵称')
  await she.press('Escape')
  expect(await focused()).toContain('个人资料与头像')
})
