/*
 * Checks the map of choices: which cards it shows as reached, how a card puts her back into the
 * story, and how the canvas moves and zooms. Cards are read from the page by their data-node ids
 * and compared with fixed ids or with the tables in TABS. What she has reached comes from a walk
 * or from a store of the main road, while the tests that depend on layout, touch or the wheel use
 * openInBrowser, since they need measured positions.
 */
import { expect, test } from 'vitest'
import { TABS } from '../../src/progress/map/tabs'
import { ENDING_IDS } from '../../src/story/endings/table.script'
import { walkCuriously } from '../curious-player'
import { FIRST_DAY } from '../days/curious/first-day'
import { TO_ENDING_001 } from '../days/day-zero'
import { HAVING_EATEN_WITHOUT_JIANG } from '../days/two/day-two'
import { withoutJiang } from '../days/two/mornings'
import { continueWith, newPlayer, stateOf } from '../her-game'
import { MAIN_ROAD, storeAtMorning } from '../main-road'
import { openGame, openInBrowser, type Player } from '../player'
import { leaveHerGame, walk } from '../walk'

const reached = (she: Player) =>
  she.inPage(({ document }) =>
    [...document.querySelectorAll<HTMLElement>('[data-node]')].map(({ dataset }) => dataset.node),
  )

type Stroke = { from: [number, number]; to: [number, number] }

/** One finger for each stroke, all moving at once. */
async function swipe({ tab }: Awaited<ReturnType<typeof openInBrowser>>, strokes: Stroke[]) {
  const screen = await tab.context().newCDPSession(tab)
  // The computed key picks one end of each stroke. The id is the stroke's index, so a finger has
  // the same id at both ends and the browser takes the second point as a move of the first.
  const fingers = (end: keyof Stroke) => strokes.map(({ [end]: [x, y] }, id) => ({ x, y, id }))
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers('from') })
  await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers('to') })
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

const locked = (she: Player) => she.inPage(({ document }) => document.querySelectorAll('.canvas .locked').length)

test('after a death the map stands at what she has reached, one locked step more, and the way to her ending', async () => {
  const she = await newPlayer()
  await walk(she, ['设置', '游戏主页', '再一次抉择', '第二日', '返回主页', '继续上次游戏'])
  await walk(she, [...TO_ENDING_001, '返回主页', '再一次抉择'])
  expect([await reached(she), await locked(she)]).toEqual([['day0-supermarket', 'supermarket-yes', 'death-001'], 1])
  await walk(she, ['被请离 · 结局001', { until: '我在408等了你很久' }, '返回再一次抉择', '第二日'])
  expect([await reached(she), await locked(she)]).toEqual([[], 1])
})

test('checkpoints from before the map tell it what she chose', async () => {
  const store = await storeAtMorning(1)
  // Takes away the map's own marks, and below them the game under the bare key, so that what she
  // chose has to be found in records such as the checkpoints.
  store.delete('nerrowin-v1-worldline-discovery')
  store.delete('nerrowin-v1')
  const she = await openGame({ store })
  await she.tap('再一次抉择')
  expect(await reached(she)).toContain('supermarket-no')
})

test.each([null, { checkpoint: 'torn' }, { checkpoint: {} }])(
  'a checkpoint %j is refused, and her game stays',
  async (node) => {
    const store = await storeAtMorning(1)
    const she = await openGame({
      store: store.set('nerrowin-v1-choice-nodes', JSON.stringify({ 'day0-supermarket': node })),
    })
    // Read after opening, so that only what follows the tap on the card can make a difference.
    const game = store.get('nerrowin-v1-continue')
    await walk(she, ['再一次抉择', '陈妍邀请前往超市'])
    expect(await she.text()).toContain('这个旧节点记录异常')
    expect(store.get('nerrowin-v1-continue')).toBe(game)
  },
)

test.each([
  {
    way: 'to the last card',
    begin: newPlayer,
    steps: MAIN_ROAD.flat(),
    tabs: TABS,
  },
  { way: 'without 江晓', begin: withoutJiang, steps: HAVING_EATEN_WITHOUT_JIANG, tabs: [TABS[1]] },
])('the way $way is one unbroken line on the map, and each of its cards loads', async ({ begin, steps, tabs }) => {
  const she = await begin()
  // She takes a person's time, and so stays on each screen until it has been saved.
  await walk(she, steps, { looks: () => she.wait(200) })
  for (const tab of tabs) {
    const openTheTab = () => walk(she, [she.reload, '再一次抉择', tab.label])
    await openTheTab()
    const ids = await reached(she)
    const nodes = tab.nodes.filter(({ id }) => ids.includes(id))
    // Tells whether a card has another before it among the given nodes, by default among the whole
    // tab.
    const follows = (id: string, among = tab.nodes) => among.some(({ leadsTo }) => leadsTo.includes(id))
    // Without this, a map that shows nothing would pass the checks below.
    expect(nodes.length).toBeGreaterThan(3)
    // A reached card that has predecessors on the tab must have one that was reached as well. With
    // a leading to b and b to c, reaching only a and c would list c here. A card without any
    // predecessor begins a line and is let off.
    expect.soft(nodes.map(({ id }) => id).filter((id) => follows(id) && !follows(id, nodes))).toEqual([])

    for (const { id } of nodes.filter(({ kind }) => kind === 'story')) {
      await she.inPage(({ document }, id) => document.querySelector<HTMLElement>(`[data-node="${id}"]`)?.click(), id)
      await leaveHerGame(she)
      await she.wait(1000)
      expect.soft((await stateOf(she)).timeline?.sourceNodeId).toBe(id)
      await openTheTab()
    }
  }
})

test('with nothing to fetch she finds the skipped pickup on the map, and no right code', async () => {
  const store = await storeAtMorning(1)
  async function from() {
    const she = await openGame({ store })
    await she.tap('继续上次游戏')
    await continueWith(she, ({ orders }) => orders.splice(0))
    return she
  }
  // The walk opens the game through from, on the same store as the player below, so what it
  // reaches is on her map.
  await walkCuriously({ ...FIRST_DAY, from, isOver: ({ story }) => !!story.eveningAnomaly }, { seed: 1, curiosity: 0 })
  const she = await openGame({ store })
  await she.tap('再一次抉择')
  expect(await reached(she)).not.toContain('code-right')
  await walk(she, ['跳过取件', { until: '泡面' }])
})

test('a finger drags the map without opening a card, two zoom it, and a tab stays where she left it', async () => {
  const she = await openInBrowser({ store: await storeAtMorning(1), viewport: { width: 360, height: 640 } })
  const firstCard = () =>
    she.inPage(({ document }) => {
      const { x, y, width } = document.querySelector('.node')?.getBoundingClientRect() ?? new DOMRect()
      return { x: Math.round(x), y: Math.round(y), width: Math.round(width) }
    })
  await walk(she, ['再一次抉择', '回到起点'])
  const start = await firstCard()
  // A point inside the first card, so that the drag begins on something that could be tapped.
  const [x, y] = [start.x + 40, start.y + 30]

  await swipe(she, [{ from: [x, y], to: [x - 30, y + 20] }])
  const dragged = { ...start, x: start.x - 30, y: start.y + 20 }
  expect(await firstCard()).toEqual(dragged)
  await walk(she, ['第二日', '第零日 + 第一日'])
  expect(await firstCard()).toEqual(dragged)

  await swipe(she, [
    { from: [x, y], to: [x - 90, y] },
    { from: [x + 20, y], to: [x + 200, y] },
  ])
  // The fingers start 20 apart and end 290 apart, 14.5 times as far, yet a card 196 wide grows
  // only to 1.6 times its width: 313.6, rounded to 314. That is where zooming in stops.
  expect((await firstCard()).width).toBe(Math.round(196 * 1.6))
  await she.tap('回到起点')
  expect(await firstCard()).toEqual(start)
  expect(await she.barriers()).toEqual([])
  // After the drag and the zoom, a plain tap still has to open the card.
  await walk(she, ['陈妍邀请前往超市'])
  expect(await she.text()).toContain('我等会没空诶')
})

test('the wheel zooms as far as it turns, and a pinch on a trackpad as far as her fingers part', async () => {
  const she = await openInBrowser()
  await she.tap('再一次抉择')
  const scale = () =>
    she.inPage(({ document }) =>
      Number(document.querySelector<HTMLElement>('.canvas')?.style.transform.match(/scale\((.+)\)/)?.[1]),
    )
  // Returns the factor by which the given turns change the scale. Going back to the start first
  // keeps the zoom of one call from adding to that of the next.
  async function zoomBy(turn: WheelEventInit, times = 1) {
    await she.tap('回到起点')
    const before = await scale()
    for (let turns = 0; turns < times; turns++) {
      await she.inPage(({ document, WheelEvent }, turn) => {
        document.querySelector('.viewport')?.dispatchEvent(new WheelEvent('wheel', turn))
      }, turn)
    }
    return (await scale()) / before
  }
  expect(await zoomBy({ deltaY: 100 })).toBeCloseTo(0.89)
  expect(await zoomBy({ deltaY: 3, deltaMode: 1 })).toBeCloseTo(0.89)
  // 25 turns of 2 make 50, half of the 100 above. Zoom factors multiply, so the result is the
  // square root of 0.89, about 0.943.
  expect(await zoomBy({ deltaY: 2 }, 25)).toBeCloseTo(Math.sqrt(0.89))
  // Browsers report a pinch on a trackpad as a wheel turn with ctrlKey. Each of the ten turns has
  // a deltaY of about -4.05 and is worth 1.5 to the power of 0.1, about 1.041; together they give
  // 1.5.
  expect(await zoomBy({ deltaY: -100 * Math.log(1.5 ** 0.1), ctrlKey: true }, 10)).toBeCloseTo(1.5)
})

test('the map opens at her last card, and then keeps her place', async () => {
  const she = await openInBrowser({ store: await storeAtMorning(2), viewport: { width: 360, height: 640 } })
  const inSight = () =>
    she.inPage(({ document }) => {
      const { right, bottom } = document.querySelector('.viewport')?.getBoundingClientRect() ?? new DOMRect()
      // A card cut by an edge does not count, so the lists below hold just what fits entirely.
      const isWhole = (card: DOMRect) => card.left >= 0 && card.right <= right && card.top >= 0 && card.bottom <= bottom
      return [...document.querySelectorAll<HTMLElement>('button.node')]
        .filter((card) => isWhole(card.getBoundingClientRect()))
        .map(({ dataset }) => dataset.node)
    })
  await she.tap('再一次抉择')
  expect(await inSight()).toEqual(['day2-start'])
  await she.tap('第零日 + 第一日')
  await she.tap(/第一日 · 清晨$/)
  expect(await inSight(), 'where a section begins').toEqual(['day1-jiangxiao-warning'])
  await she.press('Escape')
  await she.tap('再一次抉择')
  expect(await inSight()).toEqual(['day1-jiangxiao-warning'])
})

test('with everything reached, nothing lies across anything else', async () => {
  const all = (ids: string[]) => JSON.stringify(Object.fromEntries(ids.map((id) => [id, {}])))
  const store = new Map([
    ['nerrowin-v1-worldline-discovery', all(TABS.flatMap(({ nodes }) => nodes.map(({ id }) => id)))],
    ['nerrowin-v1-ending-gallery', all(ENDING_IDS)],
  ])
  const she = await openInBrowser({ store })
  await she.tap('再一次抉择')
  for (const { label } of TABS) {
    await she.tap(label)
    const across = await she.inPage(({ document }) => {
      const nodes = '.node, .option'
      const cards = [...document.querySelectorAll(nodes)].map((card) => ({ card, at: card.getBoundingClientRect() }))
      return [...document.querySelectorAll(`${nodes}, .option b`)].flatMap((one) => {
        const { left, right, top, bottom } = one.getBoundingClientRect()
        // Edges that merely touch are no overlap. A card that contains the element is left out,
        // which covers the element itself too, while a label inside an option still counts when it
        // reaches over a neighbouring card.
        const isAcross = ({ card, at }: (typeof cards)[0]) =>
          !card.contains(one) && left < at.right && right > at.left && top < at.bottom && bottom > at.top
        return cards.some(isAcross) ? [one.textContent] : []
      })
    })
    expect.soft(across, `${label}: these lie across others; their rows in src/progress/map/tabs say where`).toEqual([])
  }
})
