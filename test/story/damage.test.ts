/** Ways in which a game could be lost, or could not go on. */
import { expect, test } from 'vitest'
import type { GameState } from '../../src/phone/records'
import { DECLINING, STAYING_IN, TO_THE_INVITATION, TO_THE_REQUEST, TO_THE_SHOP } from '../days/day-zero'
import { atLeisure, continueWith, newPlayer, reloadAndContinue, startNewGame, stateOf } from '../her-game'
import { morningOf } from '../main-road'
import { openGame, type Player } from '../player'
import type { PageWindow } from '../player/page'
import { STORE_ROOM } from '../player/stand-ins'
import { checkpointsIn, stored } from '../progress/legacy'
import { after, upTo, walk } from '../walk'

const troubleOf = (she: Player) => she.errors.splice(0).map((error) => error.split(':')[0])

test('a forgotten tab gives way to the one in which she has played on, and one at the title asks before it starts over', async () => {
  const waiting = await openGame()
  const forgotten = await openGame({ store: waiting.store, seed: 2 })
  await startNewGame(forgotten)
  await walk(forgotten, [...TO_THE_INVITATION, { until: '我等会没空诶' }])
  await forgotten.wait(1000)
  const she = await openGame({ store: waiting.store, seed: 3 })
  await walk(she, ['继续上次游戏', ...DECLINING])
  await she.wait(1000)
  const saved = she.store.get('nerrowin-v1-continue')
  await forgotten.inPage((window) => window.dispatchEvent(new window.Event('focus')))
  expect(await forgotten.text()).toContain('你在另一个页面里玩过了')
  await forgotten.reload()
  expect(she.store.get('nerrowin-v1-continue')).toBe(saved)
  await waiting.tap('开始新游戏')
  expect(await waiting.text()).toContain('当前剧情进度将重新开始')
})

test('a tab that has waited shows on the map what she has reached in another, and asks before it goes back', async () => {
  const waiting = await newPlayer()
  await walk(waiting, [...TO_THE_INVITATION, { until: '我等会没空诶' }])
  await waiting.wait(1000)
  await walk(waiting, [waiting.reload, '再一次抉择', '返回主页'])
  const she = await openGame({ store: waiting.store, seed: 2 })
  await walk(she, ['继续上次游戏', ...DECLINING])
  await she.wait(1000)
  const saved = she.store.get('nerrowin-v1-continue')
  await waiting.tap('再一次抉择')
  expect((await waiting.buttons()).map(({ name }) => name)).toContain('回复林晴的提醒')
  await waiting.tap('陈妍邀请前往超市')
  expect(await waiting.text()).toContain('当前剧情进度将会丢失')
  expect(she.store.get('nerrowin-v1-continue')).toBe(saved)
})

test('who has made up a player while a game was begun in another tab is asked which of them she wants', async () => {
  const waiting = await openGame()
  const she = await openGame({ store: waiting.store, seed: 2 })
  await walk(waiting, ['开始新游戏', '点击屏幕继续游戏'])
  await waiting.type('你的名字', '小满')
  await walk(waiting, ['下一步', '饭团', '确认选择，下一步'])
  await startNewGame(she, '晓晓')
  await she.wait(1000)
  await waiting.tap('确认头像，开始游戏')
  expect(await waiting.text()).toContain('当前剧情进度将重新开始')
  await walk(waiting, ['取消', '继续上次游戏'])
  expect((await stateOf(waiting)).profile?.name).toBe('晓晓')
})

test('who plays on after a start that has failed is shown the recovery screen at once', async () => {
  const { store } = await newPlayer()
  const failing = (window: PageWindow) =>
    Object.defineProperty(window, 'DesktopAchievements', {
      get: () => void window.dispatchEvent(new window.ErrorEvent('error', { message: 'A bad start' })),
    })
  const she = await openGame({ store, prepare: failing })
  await she.tap('继续上次游戏')
  expect(await she.text()).toContain('游戏启动失败')
})

test.each(['nerrowin-v1', 'nerrowin-v1-continue'])(
  'if %s can’t be read, the game goes on from its twin, and the unreadable text is kept',
  async (key) => {
    const she = await newPlayer()
    await walk(she, STAYING_IN)
    await she.reload()
    she.store.set(key, '\u0001QVZ1:5:x')
    await reloadAndContinue(she)
    expect((await stateOf(she)).story.zero?.choice).toBe('refuse')
    await she.wait(1000)
    expect(she.store.get(key)).toBe(she.store.get(key === 'nerrowin-v1' ? 'nerrowin-v1-continue' : 'nerrowin-v1'))
    expect(she.store.get(key.toUpperCase())).toBe('\u0001QVZ1:5:x')
  },
)

test.each(['nerrowin-v1', 'nerrowin-v1-continue'])(
  'if %s can’t be read and the store is full, the game goes on from its twin all the same',
  async (key) => {
    const she = await newPlayer()
    await walk(she, STAYING_IN)
    await she.reload()
    she.store.set(key, `\u0001QVZ1:5:${'x'.repeat(9000)}`)
    const used = [...she.store].reduce((sum, [name, value]) => sum + name.length + value.length, 0)
    she.store.set('other', 'x'.repeat(STORE_ROOM - used - 1000))
    await reloadAndContinue(she)
    expect((await stateOf(she)).story.zero?.choice).toBe('refuse')
    expect(she.store.get('nerrowin-v1')).toBe(she.store.get('nerrowin-v1-continue'))
  },
)

test.each<[string, string[], (game: GameState) => unknown]>([
  ['names no page', [], ({ story }) => Object.assign(story, { route: { view: '__proto__', active: null } })],
  [
    'cannot be drawn',
    ['Trouble in the page'],
    ({ story, forumPosts }) => {
      story.route = { view: 'post', active: 'f1' }
      for (const post of forumPosts) Object.assign(post, { date: 7 })
    },
  ],
])('a saved page that %s gives way to the home screen', async (_, reports, damage) => {
  const she = await atLeisure(await openGame(), damage)
  expect(await she.text()).toContain('小满的手机')
  expect(troubleOf(she)).toEqual(reports)
})

test('a banner that fails is told of once, and she plays on and is saved', async () => {
  const damage = ({ story }: GameState) => Object.assign(story.nightServices ?? {}, { banner: 'unknown' })
  const she = await atLeisure(await openGame(), damage)
  expect(troubleOf(she)).toEqual(['Trouble in the banner'])
  await walk(she, ['陈妍：要不要', ...DECLINING])
  await she.wait(1000)
  expect(stored(she.store, 'nerrowin-v1-continue')).toContain('zero-refuse')
})

test('a part of the story that a checkpoint does not know of yet is not played out of its time', async () => {
  const she = await morningOf(3)
  const nodes = checkpointsIn(she.store)
  for (const { checkpoint } of Object.values(nodes)) delete checkpoint.story.noodleEvening
  she.store.set('nerrowin-v1-choice-nodes', JSON.stringify(nodes))
  await walk(she, [she.reload, '再一次抉择', '第二日', '林晴在织什么'])
  await she.wait(20_000)
  expect((await stateOf(she)).system).toMatchObject({ date: '2045-09-09', time: '09:51' })
})

test('a choice is stored after its rows, and goes on from there although bedtime has a record already', async () => {
  const she = await newPlayer()
  await walk(she, [...TO_THE_INVITATION, { until: '我等会没空诶' }])
  expect((await stateOf(she)).story.zero).toMatchObject({ phase: 'choice', script: null, step: 5 })
  await continueWith(she, ({ story }) => Object.assign(story, { dayZeroEnding: { phase: 'waiting', line: 0 } }))
  await walk(she, [...DECLINING, '物资中心'])
  await she.wait(40_000)
  expect((await stateOf(she)).story.dayZeroEnding).toEqual({ phase: 'waiting', line: 0 })

  await walk(she, [...after(TO_THE_REQUEST, '嗯嗯，谢谢你提醒我'), { until: '看来被请离的人会消失' }])
  expect((await stateOf(she)).story.helpGroup).toMatchObject({ phase: 'choice', step: 6 })
  await continueWith(she, () => {})
  await walk(she, [...after(upTo(TO_THE_SHOP, '赵诗雨（214）：'), '许知夏（417）：'), '楼顶无人机接收点', '关闭'])
  const photos = Object.values((await stateOf(she)).messages).flatMap((chat = []) =>
    chat.filter((one) => one.asset ?? one.nsRoof),
  )
  expect(photos.map(({ id }) => id)).toEqual(['zero-refuse-4', 'ns-night-2'])
})

test('who waits in the shut shop as it reopens is still called to the group', async () => {
  const she = await newPlayer()
  await walk(she, [...upTo(TO_THE_SHOP, '确认并查看'), /^物资中心/])
  await she.waitFor('沈可欣：水房没水了', 3000)
})
