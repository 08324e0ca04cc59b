/*
 * Follows an ending from the moment it is reached to its place in the gallery. One test plays to
 * the same ending twice, with a reload and a new game in between; the other opens a store that
 * already holds two endings and goes through the gallery filter by filter.
 */
import { expect, test } from 'vitest'
import { TO_ENDING_001 } from '../days/day-zero'
import { newPlayer, reloadAndContinue, startNewGame } from '../her-game'
import { openGame, type Player } from '../player'
import { walk } from '../walk'

const RECORD = 'nerrowin-v1-ending-gallery'

const cards = (she: Player) => she.inPage(({ document }) => document.querySelectorAll('.ending').length)

test('a new ending is announced once, even after a reload, and outlives the game', async () => {
  const she = await newPlayer()
  await walk(she, TO_ENDING_001)
  await reloadAndContinue(she)
  await she.tap('返回主页')
  expect(await she.text()).toContain('新结局已收录\n「规则已生效。」')
  await she.tap('查看结局')
  expect(await she.text()).toContain('我在408等了你很久')
  await she.tap('返回图鉴')
  expect(await she.text()).toContain('已收集 1 / 24')

  await she.tap('返回游戏主页')
  await startNewGame(she)
  await walk(she, [...TO_ENDING_001, '返回主页'])
  expect(await she.text()).toContain('开始新游戏')
})

test('the gallery sorts what she has reached, under former ids too, and gives away nothing else', async () => {
  const reached = { unlockedAt: 1, noticePending: false }
  // 'hidden-stay' is a former id, and has to turn up as 结局020.
  const she = await openGame({ store: new Map([[RECORD, JSON.stringify({ 'hidden-stay': reached, '022': reached })]]) })
  await she.tap('结局图鉴')
  expect(await she.text()).toMatch(/^结局020$.*^NO\. 022$/ms)
  const counts = []
  for (const filter of ['全部', '生存结局', '请离结局', '隐藏结局']) {
    await she.tap(filter)
    counts.push(await cards(she))
  }
  expect(counts).toEqual([24, 3, 19, 2])
  // textContent also holds what styles hide, so a secret line may not even be tucked away in the
  // page.
  expect(await she.inPage(({ document }) => document.body.textContent)).not.toContain('一起回来了')

  await she.tap('明天也请留在这里吧。')
  expect(await she.text()).toMatch(/结局020 · 隐藏结局.*12356.*同学，今天也是一点半/s)
  await she.inPage((window) => window.androidGameBack?.())
  // The last filter chosen was 隐藏结局, with 2 cards, so going back has to keep it and not show all
  // 24.
  expect(await cards(she)).toBe(2)
})
