/*
 * Drives the address book and the campus wall as she would, with taps and typed words, and checks
 * what the screen then says. The first two tests run in the game opened by `openGame`, with
 * contacts added where needed. The last needs a real browser, because it measures a press in
 * pixels and milliseconds and replaces the clipboard.
 */
import { expect, test } from 'vitest'
import { atLeisure } from '../her-game'
import { openGame, openInBrowser } from '../player'

/**
 * Padding and letter case are forgiven, so ' CELINE07 ' finds celine07. The beginning of a handle,
 * a display name and a pattern find nobody.
 */
const SEARCHES = {
  ' CELINE07 ': /程昕\n个人名片\n讯息号\s*成为好友后可查看\n添加程昕好友/,
  LinQing_1217: /已添加的朋友\n讯息号\s*linqing_1217\n个性签名\s*涙太轻 心太重/,
  celine: /未找到对应的讯息号/,
  程昕: /未找到对应的讯息号/,
  '.*': /未找到对应的讯息号/,
}

test('only a whole handle finds a person, and the answer is still there when she comes back', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('讯息')
  await she.tap('新建聊天')
  // Reversed, so the search for celine07 comes last and leaves the answer that the taps after the
  // loop rely on.
  for (const [typed, answer] of Object.entries(SEARCHES).reverse()) {
    await she.type('搜索讯息号', typed)
    await she.tap('查找')
    expect(await she.text(), typed).toMatch(answer)
  }
  await she.tap('查看林晴资料')
  await she.tap('返回通讯录')
  await she.tap('添加程昕好友')
  expect(await she.text()).toContain('她关闭了讯息号加好友功能')
})

test('the address book lists people, not groups or the system, and strikes out who has left', async () => {
  const she = await atLeisure(await openGame(), ({ contacts }) => {
    const blank = { avatar: 'shen', status: '', preview: '', time: '', unread: 0 }
    contacts.push({ ...blank, id: 'reports', name: '检举', systemAccount: true })
    contacts.push({ ...blank, id: 'gone', name: '苏沐（214）', status: '已离校' })
  })
  await she.tap('讯息')
  await she.tap('通讯录')
  expect(await she.text()).toMatch(/我的好友\n2 位\n林晴\nlinqing_1217\n苏沐（214）\s*已离校\n找到你的朋友/)
})

test('a long press copies a handle from the wall, also where the clipboard opens only to a lifted finger', async () => {
  const she = await atLeisure(await openInBrowser())
  await she.tap('校园墙')
  await she.tap('互助问答')
  await she.tapWhenShown('B栋3楼有没有宝宝')
  // The page title stands in for the clipboard. Listening in the capture phase on the window sets
  // `isDown` before handlers further in can try to copy.
  await she.tab.evaluate(() => {
    let isDown = false
    addEventListener('pointerdown', () => (isDown = true), true)
    addEventListener('pointerup', () => (isDown = false), true)
    document.execCommand = () => false
    navigator.clipboard.writeText = async (text) => {
      if (isDown || document.title === 'refusing') throw new Error('Not allowed')
      document.title = text
    }
  })
  const handle = she.tab.getByLabel('长按复制讯息号 celine07')

  // The box is measured after the hover, which may scroll. The title is never reset between
  // presses, so a press that should fail has to come before the one that succeeds.
  async function isCopiedByPressing(ms: number, slip = 0) {
    await she.tab.evaluate(() => getSelection()?.empty())
    await handle.hover({ position: { x: 10, y: 20 } })
    const { x, y } = (await handle.boundingBox()) ?? { x: 0, y: 0 }
    await she.tab.mouse.down()
    await she.tab.mouse.move(x + 10 + slip, y + 20)
    await she.wait(ms)
    await she.tab.mouse.up()
    await she.wait(0)
    return (await she.tab.title()) === 'celine07'
  }

  // 500 ms is too short, and at 600 ms a slip of 12 pixels spoils the press while 8 does not.
  expect(await isCopiedByPressing(500)).toBe(false)
  expect(await isCopiedByPressing(600, 12)).toBe(false)
  expect(await isCopiedByPressing(600, 8)).toBe(true)
  expect(await she.text()).toContain('已复制 可前往通讯录添加好友')

  await she.tab.evaluate(() => (document.title = 'refusing'))
  await handle.press('Enter')
  await she.waitFor('请选中讯息号后复制', 100)
})
