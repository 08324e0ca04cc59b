/*
 * Plays the opening up to the moment when the rules count as read, which is what brings 林晴's
 * invitation. The tests try the ways of reading, by opening, scrolling, staying or answering, and
 * compare the reason saved with the time at which the invitation comes. One of them needs a real
 * browser, and the last follows her own comments through reloads.
 */
import { expect, test } from 'vitest'
import { goHome, newPlayer, reloadAndContinue, startNewGame, stateOf } from '../her-game'
import { openInBrowser, type Player } from '../player'
import { walk } from '../walk'

const INVITATION = '要不要一起去超市买点东西？'
const TO_THE_RULES = ['你看到校园墙上的东西没？', '先看看林晴提到的校园墙。', '即将实施四日特殊新规']

/**
 * Uses up 3.2 seconds itself and returns the answer instead of checking it, because the tests also
 * need the case where no invitation comes.
 */
async function isInvitedSoon(she: Player) {
  await she.wait(3200)
  return (await she.text()).includes(INVITATION)
}

test('until she has read the rules, every way leads to them', async () => {
  const she = await newPlayer()
  expect(await she.text()).toContain('林晴小满，你看到校园墙上的东西没？')
  await she.tap('关闭消息通知')
  await walk(she, ['钱包', '稍后查看', '讯息，1条未读', '408宿舍'])
  expect(await she.text()).toContain('先看看林晴提到的校园墙。')

  await goHome(she)
  await walk(she, ['物资中心', '前往校园墙'])
  expect(await she.text(), 'the fourth rule must be looked for').toMatch(/公布一条新规则。\n展开全文/)
  await she.tap('即将实施四日特殊新规有新内容')
  await she.wait(7000)
  await walk(she, ['返回校园墙', '即将实施四日特殊新规'])
  // Two looks of 7 seconds each: neither reaches the 8.1 seconds that count as reading below, and
  // they must not be added up.
  await she.wait(7000)
  await reloadAndContinue(she)
  expect(await isInvitedSoon(she), 'two glances are no reading').toBe(false)

  await walk(she, ['校园墙', '展开全文'])
  expect(await she.text()).toContain('请勿作出任何形式的回复')
  await goHome(she)
  await she.tap('钱包')
  expect(await she.text()).toContain('268.50')
})

const comment = async (she: Player, text: string) => {
  await she.type('评论内容', text)
  await she.tap('发布')
}

test.each<[string, boolean, (she: Player) => Promise<void>]>([
  ['expand', true, (she) => she.tap('展开全文')],
  ['comments', true, (she) => she.tap('6 条评论')],
  ['dwell', false, (she) => she.wait(8100)],
  ['like', false, (she) => she.tap('点赞冰美式的评论')],
  ['comment', false, (she) => comment(she, '真的假的')],
])(
  'read by %s, the rules bring the invitation (at once: %s) by the time she has left',
  async (reason, atOnce, read) => {
    const she = await newPlayer()
    await walk(she, TO_THE_RULES)
    await read(she)
    expect(await isInvitedSoon(she)).toBe(atOnce)
    expect((await stateOf(she)).story.readReason).toBe(reason)
    // Reloading takes her out of the post, so reading that did not bring the invitation at once
    // has to bring it now.
    await reloadAndContinue(she)
    expect(await isInvitedSoon(she)).toBe(true)
  },
)

test('in the browser, the comments count as reached only when she scrolls to them', async () => {
  const she = await openInBrowser()
  await startNewGame(she)
  await walk(she, TO_THE_RULES)
  expect(await isInvitedSoon(she)).toBe(false)
  await she.scrollToEnd()
  // The scroll is handled a little later in the browser, so the state is asked again until the
  // reason appears.
  await expect.poll(async () => (await stateOf(she)).story.readReason).toBe('comments')
  expect(await isInvitedSoon(she)).toBe(true)
})

test('her answers to answers stay in one thread, and the save keeps them, also while she still writes', async () => {
  const she = await newPlayer()
  await walk(she, [...TO_THE_RULES, '点赞帖子', '展开 1 条回复', '回复命运你阿帕次'])
  await she.type('评论内容', '太狠了')
  // Gives the draft time to reach the save. After the reload it is published without being typed
  // again.
  await she.wait(1100)
  await reloadAndContinue(she)
  await walk(she, ['校园墙', '6 条评论', '发布'])
  await she.tap('回复小满')
  await comment(she, '我说我自己')
  await reloadAndContinue(she)
  // Her two answers raise the comments from 6 to 8 and the thread from 1 reply to 3, although the
  // second one answers her own.
  await walk(she, ['校园墙', '8 条评论', '展开 3 条回复'])
  expect(await she.text()).toMatch(/♥ 1\n.*回复 命运你阿帕次：太狠了.*回复 小满：我说我自己\n20:41/s)
})
