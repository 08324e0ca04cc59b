/** On a small phone, whoever she is, she can see and reach what the story waits for. */
import { expect, test } from 'vitest'
import { STAYING_IN } from '../days/day-zero'
import { bothAwake, TO_THE_MALL } from '../days/hospital/day-five'
import { awake } from '../days/hospital/mothers-call'
import { ordering } from '../days/nights'
import { atTen } from '../days/one/at-nine'
import { investigate, TO_NOON } from '../days/one/day-one'
import { TO_THE_APPLICATION } from '../days/three/morning-to-quarrel'
import { atLeisure, continueWith, goHome, startNewGame } from '../her-game'
import { morningOf, storeAtMorning } from '../main-road'
import { openInBrowser, type Player } from '../player'
import { upTo, walk } from '../walk'

const viewport = { width: 360, height: 640 }

/** Whether a finger on its middle would meet it, without scrolling. */
const isInReach = (she: Player, name: string | RegExp) =>
  she.inPage(({ document, senses }, name) => {
    // The topmost element at the button's middle has to be the button or something inside it, so
    // an icon or label within counts. A point outside the viewport meets nothing and gives false.
    const button = senses.find(name)
    // With no such button the rectangle falls back to zeros, and the comparison with `true` below
    // turns the missing answer into false.
    const { x = 0, y = 0, width = 0, height = 0 } = button?.getBoundingClientRect() ?? {}
    return button?.contains(document.elementFromPoint(x + width / 2, y + height / 2)) === true
  }, name)

test('both rows of apps are in sight, and a banner that she has read frees the way back', async () => {
  const she = await atLeisure(await openInBrowser({ viewport }))
  // The title menu fades in the browser's own time.
  await expect.poll(() => isInReach(she, '设置')).toBe(true)
  await she.tap('设置')
  await she.waitFor('要不要一起去超市')
  await she.wait(6000)
  // Both are asked for in the same state of the page: the words are still there, and they don't
  // lie over the way back.
  expect([await isInReach(she, '返回桌面'), await isInReach(she, '要不要一起去超市')]).toEqual([true, true])
})

test('the words that she answers and then her own are in sight above the keyboard', async () => {
  const she = await atLeisure(await openInBrowser({ viewport }))
  await walk(she, ['校园墙', '互助问答', 'B栋3楼有没有宝宝'])
  await she.scrollToEnd()
  // The dot asks for at least one more character, which leaves out the form's own button, named
  // just 回复.
  const comments = (await she.buttons()).filter(({ name }) => /^回复./.test(name))
  await she.tap(comments[comments.length - 1]?.name ?? '')
  // The keyboard is played by a lower viewport: 640 - 340 leaves 300 pixels to it.
  await she.tab.setViewportSize({ width: 360, height: 340 })
  const seesTheLastWords = async () => {
    await she.wait(100)
    const [words, field] = await she.inPage(({ document }) =>
      ['.comment:last-child p', '.comment-form'].map((part) => {
        const all = document.querySelectorAll(part)
        return all[all.length - 1]?.getBoundingClientRect().toJSON()
      }),
    )
    expect(words.bottom).toBeLessThan(field.top)
  }
  // The check runs twice: first for the words she answers, then for her own after sending.
  await walk(she, [seesTheLastWords, { field: '回复内容', text: '我在三楼' }, '回复', seesTheLastWords])
  expect(await she.text()).toContain('我在三楼')
})

test('above the keyboard of an iPhone, which slides the page up behind it, she sees the name that she writes', async () => {
  const she = await openInBrowser({
    viewport: { width: 390, height: 664 },
    prepare: (window) => {
      const value = Object.assign(new EventTarget(), { height: 664, offsetTop: 0, scale: 1 })
      Object.defineProperty(window, 'visualViewport', { value })
    },
  })
  await walk(she, ['开始新游戏', '点击屏幕继续游戏', { until: '怎么称呼你' }])
  // First the keyboard shrinks the visible part from 664 to 380, then the page slides up by the
  // difference, 664 - 380 = 284. The two changes come with separate events, `resize` and `scroll`,
  // so the page has to follow both.
  for (const change of [{ height: 380 }, { offsetTop: 284 }]) {
    await she.inPage(({ visualViewport, Event }, change) => {
      Object.assign(visualViewport ?? {}, change)
      visualViewport?.dispatchEvent(new Event('height' in change ? 'resize' : 'scroll'))
    }, change)
  }
  const field = await she.inPage(({ senses }) => senses.findField('你的名字')?.getBoundingClientRect().toJSON())
  // Rectangles count from the top of the layout viewport, of which she now sees 284 to 284 + 380 =
  // 664. The whole field must lie in between.
  expect(field.top).toBeGreaterThan(284)
  expect(field.bottom).toBeLessThan(664)
})

test('the wall points to the panic under its pinned rules, and to the way into the group', async () => {
  const she = await openInBrowser({ viewport })
  await startNewGame(she)
  await walk(she, [...STAYING_IN, '校园墙，有新内容'])
  for (const goal of ['有人联系得上老师吗', '校园墙置顶的事情说的是真的', /^申请加入.*有新内容/]) {
    // The last goal is the name of a button, so the wait is for the group's name instead.
    await walk(she, [(she) => she.waitFor(goal instanceof RegExp ? '女生B栋临时互助群' : goal)])
    // A goal may have arrived out of sight. Then one tap on the notice of new posts has to be
    // enough to bring it into reach.
    if (!(await isInReach(she, goal))) await she.tap('有新帖')
    expect(await isInReach(she, goal)).toBe(true)
    // Only this post is opened and left again, before the loop waits for the way into the group.
    if (goal === '校园墙置顶的事情说的是真的') await walk(she, [goal, '返回校园墙'])
  }
})

test('a low phone shows her at 22:00 where her food is', async () => {
  const hungry = await atTen(21)
  await walk(hungry, ordering('矿泉水'))
  const inventory = [{ id: 'a', name: '面包', quantity: 1 }]
  await continueWith(hungry, ({ game }) => Object.assign(game, { health: 48, inventory }))
  await goHome(hungry)
  // The browser page is filled with a copy of the store as it stands when it opens, so the game is
  // flushed before the map is handed on.
  await hungry.inPage((window) => window.AndroidGameRuntime.flush())
  const she = await openInBrowser({ viewport: { width: 360, height: 560 }, store: hungry.store })
  await she.tap('继续上次游戏')
  await expect.poll(() => isInReach(she, /^健康.*有新内容/)).toBe(true)
})

test('a toast leaves the only button of a page free', async () => {
  const atNoon = await morningOf(1)
  await walk(atNoon, TO_NOON)
  await atNoon.inPage((window) => window.AndroidGameRuntime.flush())
  const she = await openInBrowser({ viewport, store: atNoon.store })
  await walk(she, ['继续上次游戏', '开始调查', ...investigate('查看408智能门锁'), { until: '完成调查' }])
  // Both rectangles are taken in one call, so they belong to the same moment. If no toast is
  // showing, `toast` is undefined and the test fails instead of passing emptily.
  const [toast, button] = await she.inPage(({ document, senses }) =>
    [document.querySelector('.toast.show'), senses.find('完成调查')].map((it) => it?.getBoundingClientRect().toJSON()),
  )
  expect(toast.bottom).toBeLessThan(button.top)
})

test('on a phone that lies on its side she can choose from the whole menu, put the last cards away, and go home', async () => {
  // Each call opens a browser context of its own, so the two players below share neither page nor
  // store.
  const lying = () => openInBrowser({ viewport: { width: 640, height: 360 } })
  expect(await isInReach(await lying(), '结局图鉴')).toBe(true)
  const [she, friend] = [await awake(await lying(), '022'), await bothAwake(await lying())]
  // The state is set straight to the last card. If there were no call in the story, the assignment
  // would land on a throwaway object and the wait for 确认 below would fail.
  await continueWith(she, ({ story }) =>
    Object.assign(story.dayFourSleep?.phone?.motherCall ?? {}, { phase: 'done', noticePhase: 'prompt' }),
  )
  await continueWith(friend, ({ story }) =>
    Object.assign(story.dayFourSleep?.phone ?? {}, { epilogueMall: { phase: 'ending', finish: 'friends' } }),
  )
  for (const [who, button] of [
    [she, '确认'],
    [friend, '珍藏这一刻'],
  ] as const) {
    await who.waitFor(button)
    expect(await isInReach(who, button)).toBe(true)
    await who.tap(button)
    // Putting the card away has to lead to the closing page, whose words must be in reach on the
    // low screen as well.
    await who.waitFor('这一局到这里')
    expect(await isInReach(who, '这一局到这里')).toBe(true)
  }
})

test('on its side the second phone shows the app that waits for her', async () => {
  const she = await bothAwake(await openInBrowser({ viewport: { width: 740, height: 360 } }))
  await walk(she, [...upTo(TO_THE_MALL, '今天最好的消息！'), { until: '购物商城' }, goHome])
  // The pattern wants the app's name at the start and the mark for something new after it, so an
  // icon in reach without that mark is not enough.
  expect(await isInReach(she, /^购物商城.*有新内容/)).toBe(true)
})

test('on a phone that lies on its side the third morning’s notes have their button', async () => {
  const she = await openInBrowser({ store: await storeAtMorning(3), viewport: { width: 740, height: 360 } })
  await walk(she, ['继续上次游戏', ...TO_THE_APPLICATION, '点击查看', { until: '作答须知' }])
  expect(await isInReach(she, '我知道了，前往作答')).toBe(true)
})
