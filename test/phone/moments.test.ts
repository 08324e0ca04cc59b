/*
 * Walks through the moments of her friends and back again, by way of profiles, chats and the
 * common feed. What counts is where each way back leads, since the same profile can be opened from
 * a chat or from a group's members. Reloading in the middle shows which page a continued game
 * returns to.
 */
import { expect, test } from 'vitest'
import { TO_THE_GROUP } from '../days/day-zero'
import { atLeisure, newPlayer, reloadAndContinue, stateOf } from '../her-game'
import { openGame } from '../player'
import { walk } from '../walk'

async function inTheChat(name: string) {
  const she = await atLeisure(await openGame())
  await she.tap('讯息')
  await she.tap(name)
  return she
}

test("she reads 林晴's moments and goes back, page by page, to the chat", async () => {
  const she = await inTheChat('林晴')
  await she.tap('查看林晴个人资料')
  await she.tap('朋友圈')
  expect(await she.text()).toMatch(/今晚终于可以睡个好觉了\n2045年8月28日 04:33.*\n周禾：.*\n林晴回复周禾：/s)
  await she.tap('播放音乐：数到第九盏')
  expect(await she.text()).toContain('点击设置可查看推荐歌单')

  await walk(she, [/^打烊后的便利店柜台/, { until: '图片' }, '关闭'])

  await she.tap('返回林晴个人资料')
  await she.tap('返回聊天')
  // The whole route is compared, so a trace of the profile or the moments left in it would fail
  // here.
  expect((await stateOf(she)).story.route).toEqual({ view: 'chat', active: 'linqing' })
  expect(await she.text()).toContain('在线')
})

test('from the members of a group she comes back to them, and a continued game to their chat', async () => {
  const she = await inTheChat('408宿舍')
  await she.tap('更多选项')
  await she.tap('查看林晴个人资料')
  await she.tap('朋友圈')
  await she.tap('返回林晴个人资料')
  await she.tap('返回聊天')
  expect(await she.text()).toMatch(/408宿舍.*群聊成员/s)

  await she.tap('查看林晴个人资料')
  await she.tap('朋友圈')
  // Going back by hand leads to the list of members, but a reload from the moments lands in the
  // group's chat, where its lines can be read.
  await reloadAndContinue(she)
  expect(await she.lines()).toContain('林晴 那你后天回来嘛')
})

test("the help group's own list of members leads to 沈可欣's profile, and back", async () => {
  const she = await newPlayer()
  await walk(she, [...TO_THE_GROUP, '更多选项'])
  await she.tap('查看沈可欣个人资料')
  await she.tap('返回聊天')
  expect(await she.text()).toContain('群聊成员')
})

test('the feed holds the posts of her friends only, the newest first, and her own never gets out', async () => {
  const she = await atLeisure(await openGame(), ({ contacts }) => {
    // Adding the two as contacts brings their posts into the feed, which is what makes them
    // friends here.
    for (const id of ['shen-friend', 'zhoumo'])
      contacts.push({ id, name: id, avatar: id, status: '', preview: '', time: '', unread: 0 })
  })
  await she.tap('讯息')
  await she.tap('朋友圈')
  const dates = (await she.text()).match(/\d+年\d+月\d+日/g)
  // Six dates fall from August 2045 to September 2044, in the order in which they stand on the
  // screen.
  expect(dates?.join(' ')).toBe('2045年8月28日 2045年8月25日 2045年8月23日 2045年2月7日 2045年1月7日 2044年9月21日')
  await she.tap('查看沈可欣的朋友圈')
  await she.tap('返回朋友圈栏目')

  await she.tap('发朋友圈')
  await she.type('朋友圈文字', '有人吗')
  await she.tap('发送')
  expect(await she.text()).toContain('朋友圈无法发出')
  // The post is refused, yet its words are still in the draft after a reload.
  await reloadAndContinue(she)
  expect(await she.text()).toMatch(/这一刻，想说点什么\n有人吗/)
})
