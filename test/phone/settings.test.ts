/*
 * Goes through the settings page: profile, colour, ringtone, pace, clock, title menu and playlist.
 * Changes are made on the page and then looked for on the screen and in the game's state, often
 * after a reload. That separates what belongs to one game, such as her name, from what is kept
 * across games.
 */
import { expect, test } from 'vitest'
import { atLeisure, reloadAndContinue, startNewGame, stateOf } from '../her-game'
import { openGame } from '../player'

async function inTheSettings() {
  const she = await atLeisure(await openGame())
  await she.tap('设置')
  return she
}

test('she changes her name and face; a blank name is refused, and her favourite food stays', async () => {
  const she = await inTheSettings()
  await she.tap('个人资料与头像')
  await she.type('你的昵称', '   ')
  await she.tap('保存修改')
  expect(await she.text()).toContain('请输入昵称')

  // The blanks around the name are trimmed and the tags kept as text, so the stored name is
  // '<b>阿禾</b>'.
  await she.type('你的昵称', ' <b>阿禾</b> ')
  await she.tap('头像 圆框眼镜')
  await she.tap('保存修改')
  expect(await she.text()).toMatch(/<b>阿禾<\/b>\n个人资料与头像.*个人资料已保存/s)
  await reloadAndContinue(she)
  expect((await stateOf(she)).profile).toEqual({ name: '<b>阿禾</b>', avatar: 'player-new-02', favoriteFood: '饭团' })
})

test('her face in the chat list opens the same sheet; cancelling keeps nothing, and a new name is 林晴’s from the first line', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('讯息')
  await she.tap('修改我的头像')
  await she.type('你的昵称', '阿禾')
  await she.tap('取消')
  // Opened again after cancelling, the sheet must start from the saved name 小满 and not from the
  // discarded one.
  await she.tap('修改我的头像')
  expect(await she.text()).toContain('你的昵称\n小满')
  await she.type('你的昵称', '阿禾')
  await she.tap('保存修改')
  // 林晴's first line is shown with the new name, though the game began under the old one.
  expect(await she.text()).toContain('阿禾，你看到校园墙上的东西没？')
})

test('colour, ringtone and pace outlive the page and a new game', async () => {
  const she = await inTheSettings()
  await she.tap('气泡颜色')
  await she.tap('冷蓝')
  await she.tap('关闭')
  // The tap switches the ringtone off, which the last check sees as false.
  await she.tap('消息通知铃声')
  await she.type('铃声音量', '80')
  await she.type('消息发送间隔', '4')
  expect(await she.text()).toMatch(/80%.*4\.0s/s)

  await she.reload()
  // A new game rather than a continued one, so the values cannot come from the old save. The
  // colour 冷蓝 is stored as #3e607e.
  await startNewGame(she)
  await she.tap('设置')
  expect(await she.text()).toMatch(/80%.*4\.0s/s)
  expect(await stateOf(she)).toMatchObject({ accent: '#3e607e', preferences: { notificationRingtone: false } })
})

test('the clock in the settings stands at 03:31, whatever the hour', async () => {
  const she = await inTheSettings()
  await she.tap('日期与时间')
  // The game is at another hour, yet this page keeps its own fixed time.
  expect(await she.text()).toMatch(/日期\s*9月7日\n时间\s*03:31/)
})

test('"游戏主页" leads to the title menu, from which she comes back to the settings', async () => {
  const she = await inTheSettings()
  await she.tap('游戏主页')
  // Continuing returns to the page she left, here the settings and not the home screen.
  await she.tap('继续上次游戏')
  expect(await she.text()).toContain('关于手机')
})

test("the playlist opens from the settings and from under 林晴's first message, and leads back to either", async () => {
  const she = await inTheSettings()
  await she.tap('推荐歌单')
  // The songs run on through the days, so 07 opens DAY2, 14 opens DAY3-4 and 20 opens DAY5, up to
  // 24.
  expect(await she.text()).toMatch(/DAY0-1\n01\n数到第九盏\n晚班车.*DAY2\n07.*DAY3-4\n14.*DAY5\n20.*\n24\n/s)
  await she.tap('返回设置')

  await she.tap('讯息')
  await she.tap('林晴')
  await she.tap('点击此处跳转')
  await she.tap('返回聊天')
  // Coming back to the chat must not add the hint about the playlist a second time.
  expect((await she.lines()).filter((line) => line.includes('推荐歌单'))).toHaveLength(1)
})
