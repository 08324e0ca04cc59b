/** Day zero on a small phone: whoever she is, she can see and reach what the story waits for. */
import { expect, test } from 'vitest'
import { ROOM_408 } from '../days/walkthroughs'
import { openInBrowser, type Player } from '../player'
import { walk } from '../walk'
import { atLeisure, startNewGame } from '../walks'

const viewport = { width: 360, height: 640 }

/** Whether a finger on its middle would meet it, without scrolling. */
const isInReach = (she: Player, name: string | RegExp) =>
  she.inPage(({ document, senses }, name) => {
    const button = senses.find(name)
    const { x = 0, y = 0, width = 0, height = 0 } = button?.getBoundingClientRect() ?? {}
    return button?.contains(document.elementFromPoint(x + width / 2, y + height / 2)) === true
  }, name)

test('both rows of apps are in sight, and a banner that she has read frees the way back', async () => {
  const she = await atLeisure(await openInBrowser({ viewport }))
  expect(await isInReach(she, '设置')).toBe(true)
  await she.tap('设置')
  await she.waitFor('要不要一起去超市')
  await she.wait(6000)
  expect([await isInReach(she, '返回桌面'), await isInReach(she, '要不要一起去超市')]).toEqual([true, true])
})

test('the wall points to the panic under its pinned rules, and to the way into the group', async () => {
  const she = await openInBrowser({ viewport })
  await startNewGame(she)
  await walk(she, [...ROOM_408, '校园墙，有新内容'])
  for (const goal of ['有人联系得上老师吗', '校园墙置顶的事情说的是真的', /^申请加入.*有新内容/]) {
    await walk(she, [(she) => she.waitFor(goal instanceof RegExp ? '女生B栋临时互助群' : goal)])
    if (!(await isInReach(she, goal))) await she.tap('有新帖')
    expect(await isInReach(she, goal)).toBe(true)
    if (goal === '校园墙置顶的事情说的是真的') await walk(she, [goal, '返回校园墙'])
  }
})
