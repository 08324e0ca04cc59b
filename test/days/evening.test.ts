import { expect, test } from 'vitest'
import { goHome, newPlayer, reloadAndContinue, stateOf } from '../her-game'
import { after, expectReloadsToChangeNothing, upTo, walk } from '../walk'
import { STAYING_IN, TO_ENDING_001, TO_THE_SUPERMARKET } from './day-zero'

test('in the supermarket the rules take effect without her, and the game is lost', async () => {
  const she = await newPlayer()
  await walk(she, TO_THE_SUPERMARKET)
  await she.press('Escape')
  expect(await she.text(), 'she is held in the chat').toContain('408宿舍（4）\n4 位成员')
  expect((await she.buttons()).map(({ name }) => name)).toEqual([])

  await walk(she, after(upTo(TO_ENDING_001, '信息更新成功'), '好呀，刚好我也去买点东西'))
  await she.waitFor('小满，你在哪？')
  expect(await she.text()).toMatch(/门禁权限已注销/)
  await she.wait(2800)
  expect(await she.buttons(), 'for three seconds nothing answers').toEqual([])
  await she.tapWhenShown('继续', 300)
  await reloadAndContinue(she)
  expect(await she.text()).toBe('你已被请离学校。\n已解锁结局 001 · 规则已生效。\n返回主页')
  expect(await stateOf(she)).toMatchObject({
    system: { time: '21:00' },
    game: { deaths: 1 },
    story: { zero: { selected: ['泡面'], playerLeft: true } },
  })

  await walk(she, ['返回主页', '返回游戏主页'])
  await she.tap('继续上次游戏')
  expect(await she.text()).toContain('暂无可继续的游戏')
})

test('a checkpoint brings her back to the choice, in a new run and with her present settings', async () => {
  const she = await newPlayer()
  await walk(she, TO_ENDING_001)
  const lost = await stateOf(she)
  await walk(she, ['返回主页', '返回游戏主页'])

  const runs = [lost.timeline?.runId]
  for (let time = 0; time < 2; time++) {
    await she.reload()
    she.store.set('nerrowin-v1-permanent-settings', JSON.stringify({ accent: '#705a79' }))
    await walk(she, ['再一次抉择', '陈妍邀请前往超市'])
    await she.tap('我等会没空诶TT你先去吧')
    const { timeline, game, accent } = await stateOf(she)
    expect([game.deaths, accent]).toEqual([0, '#705a79'])
    expect(timeline).toMatchObject({ parentRunId: runs[time], sourceNodeId: 'day0-supermarket' })
    runs.push(timeline?.runId)
  }
  expect(new Set(runs).size).toBe(3)
})

test('林晴 says no more than one line until her chat is opened, and the notice of it survives a reload', async () => {
  const she = await newPlayer()
  await walk(she, upTo(STAYING_IN, '我等会没空诶TT你先去吧'))
  await goHome(she)
  await she.waitFor('你先别回复她')
  await she.wait(60_000)
  await reloadAndContinue(she)
  expect(await she.text()).toContain('校园运行异常')
  await she.tap('你先别回复她')
  expect((await she.lines()).at(-1)).toBe('你先别回复她')
  await she.waitFor('墙上第四条写了', 2100)
})

test('time on the title menu does not pass in the story', async () => {
  const she = await newPlayer()
  await walk(she, upTo(TO_ENDING_001, '选好了'))
  await she.wait(3000)
  await she.reload()
  await she.wait(60_000)
  await she.tap('继续上次游戏')
  await she.wait(700)
  expect(await she.text()).toContain('当前排队人数较多')
  await she.waitFor('将在一分钟后生效', 500)
})

test('a reload at every step of the evening in the supermarket changes nothing', () =>
  expectReloadsToChangeNothing(newPlayer, TO_ENDING_001))
