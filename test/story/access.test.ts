import { expect, test } from 'vitest'
import type { MessageRecord } from '../../src/phone/chats/records'
import { atLeisure, readTheRules, startNewGame, stateOf } from '../her-game'
import { openGame } from '../player'

test('a script outside patches the phone, but not its date and time', async () => {
  const she = await atLeisure(await openGame(), ({ system }) => Object.assign(system, { date: '2045-09-09' }))
  await she.inPage(({ CampusEngine }) => {
    CampusEngine.updateSystem({ battery: 3, date: '2045-09-07', time: '03:31' })
    CampusEngine.updateGame({ wallet: 12, day: 9 })
    CampusEngine.unlockApp('unknown')
    CampusEngine.unlockApp('unknown')
    CampusEngine.getState().game.wallet = 99
  })
  expect(await she.text()).toMatch(/^20:41\n3\n.*09 \/ 09.*¥ 12\.00/s)
  expect((await stateOf(she)).game).toMatchObject({ unlockedApps: ['unknown'], day: 2 })
  await expect(she.inPage(({ CampusEngine }) => CampusEngine.unlockApp('nothing'))).rejects.toThrow('未知应用')
  await expect(she.inPage(({ CampusEngine }) => CampusEngine.setTyping('nobody', 1))).rejects.toThrow('未知联系人')
})

test('an added message is announced only while its chat is closed', async () => {
  const she = await atLeisure(await openGame())
  const add = (message: object) =>
    she.inPage(({ CampusEngine }) => CampusEngine.addMessage('linqing', message as MessageRecord))
  const linqing = async () => (await stateOf(she)).contacts.find(({ id }) => id === 'linqing')

  await add({ type: 'location' })
  expect(await she.text()).toContain('林晴：[新消息]')
  expect(await linqing()).toMatchObject({ unread: 1, preview: '[消息]', time: '20:41' })

  await she.inPage(({ CampusEngine }) => CampusEngine.openChat('linqing'))
  await add({ type: 'text', text: '在吗', time: '20:50' })
  expect((await she.lines()).slice(-3)).toEqual(['校园位置', '晚上8:50', '在吗'])
  expect(await she.text()).not.toContain('林晴：在吗')
  expect(await linqing()).toMatchObject({ unread: 0, preview: '在吗', time: '20:50' })
})

test('an assistant opens visible apps once there is a player, even if its registry failed afterwards', async () => {
  const tools: { execute(input?: object): unknown }[] = []
  const modelContext = { registerTool: (tool: never) => Promise.reject(tools.push(tool)) }
  const she = await openGame({ prepare: ({ navigator }) => Object.assign(navigator, { modelContext }) })
  const run = (input?: object) => she.inPage(() => tools[0]?.execute(input))

  await expect(run({ appId: 'settings' })).rejects.toThrow('请先完成个人资料设置')
  await startNewGame(she)
  for (const input of [undefined, { appId: 'unknown' }]) await expect(run(input)).rejects.toThrow('无效应用')
  expect(await run({ appId: 'settings' })).toEqual({ opened: 'settings' })
  expect(await she.text()).toContain('关于手机')
})

test('the developer panel sets back a save of its own', async () => {
  expect(await (await openGame()).text()).not.toContain('开发测试')
  const she = await openGame({ search: '?dev=1' })
  await startNewGame(she)
  await readTheRules(she)
  await she.tap('要不要一起去超市')
  await she.waitFor('我等会没空诶')
  await she.wait(200)
  const progress = () => she.inPage(({ DayZero }) => [DayZero.getProgress()?.phase, DayZero.getUnlockedNodes().length])
  expect(await progress()).toEqual(['choice', 1])

  await she.tap('重置剧情进度')
  expect(await progress()).toEqual(['idle', 1])
  expect((await stateOf(she)).profile?.name).toBe('小满')
  await she.tap('清除已解锁抉择节点')
  await she.reload()
  await she.tap('继续上次游戏')
  expect(await progress()).toEqual(['idle', 0])
  expect(she.store.has('nerrowin-v1')).toBe(false)

  await she.tap('同时清除姓名和头像')
  await she.tap('重置剧情进度')
  await she.waitFor('特别说明')
  expect((await stateOf(she)).profile).toBeNull()
})

test('on the title menu only the settings open', async () => {
  const she = await openGame()
  await she.inPage(({ CampusEngine }) => CampusEngine.openApp('wall'))
  expect(await she.text()).toContain('点击“新游戏”开始')
  await she.inPage(({ CampusEngine }) => CampusEngine.openApp('settings'))
  expect(await she.text()).toContain('关于手机')
  await she.tap('返回主页')
  expect(await she.text()).toContain('开始新游戏')
})
