/*
 * Watches the campus wall after her answer to the late message: posts arrive while she looks, lead
 * to the groups, and one of them can kill her. onTheWall plays up to the wall, and postsOf lists
 * what was added since. Timing is the subject, so the waits between the checks decide which posts
 * and replies may exist yet.
 */
import { expect, test } from 'vitest'
import { continueWith, goHome, newPlayer, reloadAndContinue, stateOf } from '../her-game'
import type { Player } from '../player'
import { upTo, walk } from '../walk'
import { STAYING_IN } from './day-zero'

const CORE = '校园墙置顶的事情说的是真的'
const DEPARTED = '你为什么要跟别人说我消失了'

/**
 * `answer` is the source of a pattern, not plain text: '好$' fits that label alone, while '嗯嗯' fits
 * any label that begins so.
 */
async function onTheWall(answer: string): Promise<Player> {
  const she = await newPlayer()
  await walk(she, [...upTo(STAYING_IN, '你先别回复她'), new RegExp(`^${answer}`)])
  await she.tap('校园墙，有新内容')
  return she
}

/**
 * Leaves out the posts that stood there before, and gives each as time and id, as in '21:15
 * aw-girls2'.
 */
const postsOf = async (she: Player) =>
  (await stateOf(she)).forumPosts.filter(({ afterWall }) => afterWall).map(({ id, time }) => `${time} ${id}`)

test('the wall fills while she looks at it, and leads her into the group of her building', async () => {
  const she = await onTheWall('好$')
  await goHome(she)
  // Twenty seconds on the home screen must add nothing to the one post she has already seen.
  await she.wait(20_000)
  expect(await postsOf(she), 'nothing comes while she is away').toHaveLength(1)

  await walk(she, ['校园墙，有新内容', '失物招领'])
  await walk(she, ['全部有新内容', new RegExp(`${CORE}.*有新内容`), '返回校园墙'])
  await she.waitFor('男生A栋临时互助群')
  expect(await she.text(), 'after a short look, the groups come one by one').not.toContain('女生B栋')
  // The boys' group comes first and refuses her. Only the group that appears later lets her in.
  await she.tap('申请加入')
  expect(await she.text()).toContain('申请未通过，你不是该宿舍楼的学生。')

  await she.tapWhenShown('申请加入有新内容')
  expect(await she.text()).toContain('住宿信息验证通过')
  expect(await postsOf(she)).toContain('21:15 aw-girls2')
  expect((await stateOf(she)).game.trust.linqing).toBe(30)
})

test('the core post heats up until the departed girl writes, and whoever answers her is gone', async () => {
  const she = await onTheWall('嗯嗯')
  await she.tapWhenShown(CORE)
  await she.tap('点赞帖子')
  await she.wait(6500)
  expect(await she.text()).toMatch(/热度飙升.*♥ 已赞 100\n全部回复 · 30/s)
  expect(await she.text()).not.toContain(DEPARTED)
  // The long stay on the core post changes the pace: the groups, which come singly in the test
  // above, are now all there.
  expect(await postsOf(she), 'she has lingered: all groups at once').toHaveLength(10)

  await she.wait(10_000)
  // The likes and replies reached so far must survive the reload, together with the reply pinned
  // on top.
  await reloadAndContinue(she)
  expect(await she.text()).toContain(`♥ 已赞 154\n全部回复 · 42\n小咪脆角\n已离校\n♡ 0\n${DEPARTED}\n置顶回复`)
  await she.tap('返回校园墙')
  await she.wait(500)
  expect(await she.text()).toMatch(/热度飙升.*女生B栋.*别回她.*评论截图.*1784位学生/s)

  // Cancelling drops the addressee, so the next comment goes to the post itself and does no harm.
  // Only the second, sent to 小咪脆角, ends the game.
  await walk(she, [CORE, '回复小咪脆角', '取消回复'])
  await she.type('回复内容', '好可怕')
  await walk(she, ['发布', '回复小咪脆角'])
  await she.type('回复内容', '你在哪')
  await walk(she, ['发布', '点击查看', '继续'])
  await she.waitFor('你已被请离学校。\n已解锁结局 018')
  const { story, game, forumPosts } = await stateOf(she)
  expect([story.lateDayDeath?.reason, game.trust.linqing]).toEqual(['departed-reply', 35])
  // Both texts are searched for, and one match is expected: the comment is stored, the fatal reply
  // is not.
  expect(JSON.stringify(forumPosts).match(/"text":"(好可怕|你在哪)"/g)).toEqual(['"text":"好可怕"'])
})

test('a post that comes late does not turn the clock back to the evening', async () => {
  const she = await onTheWall('好$')
  // Moves the clock past midnight while posts are still due. They must show as yesterday's, with
  // 00:30 still at the top.
  await continueWith(she, ({ system }) => Object.assign(system, { date: '2045-09-08', time: '00:30' }))
  await she.waitFor(CORE)
  expect(await she.text()).toMatch(/^00:30.*昨天 21:09/s)
})

test("the school's posts stand above all others; the second is questioned, then closed", async () => {
  const she = await onTheWall('好$')
  await continueWith(she, ({ story }) => Object.assign(story.helpGroup ?? {}, { phase: 'done' }))
  // The notice of 21:27 has to be followed directly by the post of 20:37, with none of the
  // evening's other posts above it.
  await she.waitFor(/21:27\n校园通知\n【新规实施期间校内生活保障安排】\n♡ \d+\n7 条评论\n20:37/)
  await she.tap('点赞帖子')
  await she.wait(90_000)
  expect(await she.text()).toContain('♥ 42\n7 条评论')

  await continueWith(she, ({ story, system }) => {
    Object.assign(story.nightServices ?? {}, { rules: true, banner: 'rules' })
    Object.assign(system, { date: '2045-09-08', time: '00:00' })
  })
  await she.tap('新的校园新规已发布')
  await she.type('评论内容', '我不是学生会')
  await she.tap('发布')
  await she.wait(5000)
  await walk(she, ['返回校园墙', '校园日常'])
  expect(await she.text()).toMatch(/茉莉雨\n00:00.*命运你阿帕次\n00:00/s)
  // The third comment and the second chapter must still be missing here, which shows that they
  // come one after another.
  expect(await she.text()).not.toMatch(/doki\n00:00|第二章/)
  await she.waitFor(/doki\n00:00/, 2100)

  await walk(she, ['校园新规', '第二章'])
  await she.waitFor('为避免身份信息泄露，本帖已关闭评论。', 5100)
  expect(await she.text()).toContain('我不是学生会')
  // A closed thread keeps her comment but offers no button to publish or reply.
  expect((await she.buttons()).map(({ name }) => name).join()).not.toMatch(/发布|回复/)
})
