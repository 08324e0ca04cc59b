/*
 * Checks the campus wall at three depths. The date label is called directly. Portraits and drafts
 * run on a simulated page, which works on the very store it is given. Keeping her place depends on
 * real scrolling and layout, so that test opens Chromium. Where a test needs posts of its own,
 * `postBy` makes them and the callback given to `atLeisure` puts them into the game before she
 * opens the wall.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../src/phone/records'
import { wallDateLabel } from '../../src/phone/wall/date-label'
import { atLeisure, reloadAndContinue, stateOf } from '../her-game'
import { openGame, openInBrowser } from '../player'

/**
 * Parsed as HTML, this would make an image whose error handler throws, and an error on the page
 * fails the test. The bracketed words mean "player's name" and must also stay as typed.
 */
const MARKUP = '<img src=x onerror="throw 1">【玩家名字】'

// A post of today shows its time alone. A missing date counts here as 2045-09-07, and the word
// before 9:05 is dropped. A time without digits becomes 00:00. The last row is only one day old,
// yet across the new year it reads as a full date and not as 昨天.
test.each([
  ['2045-09-07', '21:27', '2045-09-07', '21:27'],
  ['2045-09-07', '21:27', '2045-09-08', '昨天 21:27'],
  [undefined, '晚上 9:05', '2045-09-09', '前天 9:05'],
  ['2045-09-07', '21:27', '2045-09-10', '9月7日 21:27'],
  ['2045-09-08', '刚刚', '2045-09-07', '9月8日 00:00'],
  ['2044-12-31', '20:00', '2045-01-01', '2044年12月31日 20:00'],
])('written on %s at %s, a post reads on %s: %s', (date, time, today, label) => {
  expect(wallDateLabel({ date, time }, today)).toBe(label)
})

/**
 * The name doubles as the id, so names within one wall must differ. `more` is spread last and can
 * override any field.
 */
const postBy = (name: string, more: object = {}) => ({
  id: name,
  author: 'student1',
  name,
  category: '互助问答',
  title: `${name}的帖子`,
  body: '第一行\n第二行',
  time: '20:00',
  replies: [],
  ...more,
})

test('each nickname has its portrait, and a stored one holds while it is in the pool', async () => {
  const portraits: [name: string, more: object, file: string][] = [
    ['abc', { gender: 'female' }, 'forum_f_01.webp'],
    ['abd', {}, 'forum_n_02.webp'],
    ['moke_7ov', {}, 'forum_m_03.webp'],
    ['momo', {}, 'forum_f_02.webp'],
    ['doki', {}, 'forum_f_02.webp'],
    ['林晴', {}, 'linqing.jpg'],
  ]
  const store = new Map([
    ['nerrowin-forum-animal-pool', '2'],
    [
      'nerrowin-forum-avatars-v1',
      '{"version":2,"bindings":{"moke_7ov":"forum_m_03","momo":"forum_f_02","doki":"gone"}}',
    ],
  ])
  const she = await atLeisure(await openGame({ store }), (game) => {
    game.forumPosts = portraits.map(([name, more]) => postBy(name, more))
  })
  await she.tap('校园墙')
  const shown = await she.inPage(({ document }) =>
    [...document.querySelectorAll('.post img')].map((img) => img.getAttribute('src')?.split('/').pop()),
  )
  expect(shown.slice(0, portraits.length)).toEqual(portraits.map(([, , file]) => file))
  // The new binding is looked for only after a second has passed, in the map that was handed in
  // above.
  await she.wait(1000)
  expect(store.get('nerrowin-forum-avatars-v1')).toContain('"doki":"forum_f_02"')
})

test('what she posts and answers is shown as she typed it, and a draft waits for her', async () => {
  const she = await atLeisure(await openGame())
  await she.tap('校园墙')
  await she.tap('失物招领')
  expect(await she.text()).not.toMatch(/即将实施|自习/)

  await she.tap('＋ 发帖')
  await she.type('帖子标题', MARKUP)
  // `trim` does not remove U+200B, nor the U+3164 used for the reply below, but a text of such
  // characters still has to count as empty.
  await she.type('帖子正文', ' \u200B')
  await she.tap('发布')
  expect(await she.text()).toContain('请输入帖子正文')
  await she.tap('关闭')
  await she.tap('＋ 发帖')
  // Only the body is typed this time. The title in the published post comes from the draft kept
  // when the form was closed.
  await she.type('帖子正文', '如题')
  await she.tap('发布')
  expect(await she.text()).toContain(`6 条评论\n小满\n20:41 · 校园日常\n${MARKUP}\n如题`)

  await she.tap('如题')
  await she.tap('点赞帖子')
  await she.type('回复内容', ' \u3164')
  await she.tap('回复')
  expect(await she.text()).toContain('♥ 已赞 1\n全部回复 · 0\n还没有回复，来坐沙发。')
  await she.wait(1000)
  // The three entries below take 600 ms in all, and the saved game must not change meanwhile. The
  // last of them still has to survive the reload, after which it is sent without being typed
  // again.
  const saved = she.store.get('nerrowin-v1-continue')
  for (const typed of ['a', 'ab', MARKUP]) {
    await she.type('回复内容', typed)
    await she.wait(200)
  }
  expect(she.store.get('nerrowin-v1-continue')).toBe(saved)
  await reloadAndContinue(she)
  await she.tap('回复')
  expect(await she.text()).toContain(`全部回复 · 1\n小满\n♡ 0\n${MARKUP}\n20:41`)
  expect((await stateOf(she)).forumPosts.map(({ replies }) => replies.length)).toEqual([1, 1, 0, 0, 5, 2])
})

test('in the browser, the wall keeps her place: behind a post, and while posts arrive above it', async () => {
  const she = await atLeisure(await openInBrowser({ viewport: { width: 360, height: 640 } }), (game: GameState) => {
    game.forumPosts = Array.from({ length: 20 }, (_, number) => postBy(`同学${number}号`))
    Object.assign(game.story.zero ?? {}, { phase: 'finished' })
    Object.assign(game.story.afterWall ?? {}, { choice: 0 })
  })
  const title = she.tab.getByText('同学9号的帖子')
  // The height is measured on the screen, not within the page. If the title is not drawn the
  // result is NaN, which fails the comparisons below.
  const heightOfTitle = async () => Math.round((await title.boundingBox())?.y ?? Number.NaN)
  await she.tap('校园墙')
  await she.wait(500)
  await title.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const height = await heightOfTitle()
  // Scrolling goes by whole pixels, and cards don't.
  const drift = async () => Math.abs((await heightOfTitle()) - height)

  await she.waitFor('学籍没了')
  expect(await drift()).toBeLessThanOrEqual(2)
  // She stays inside the post for 15 seconds, so the place has to be restored on a wall that had
  // time to change.
  await she.tap('同学9号的帖子')
  await she.wait(15_000)
  await she.tap('返回校园墙')
  expect(await drift()).toBeLessThanOrEqual(2)

  await she.wait(5000)
  expect(await drift(), 'also once the rest of the wall is drawn').toBeLessThanOrEqual(2)
  // `[^♡]*` stops at the first heart after the title, so the 10 belongs to this post and not to a
  // later one.
  expect(await she.text(), 'out of her sight the core post stays cool').toMatch(/说的是真的[^♡]*♡ 10\n/)
  await she.tapWhenShown('有新帖', 100)
  await she.waitFor('热度飙升', 2500)
  await she.tap('校园墙，有新内容')
  expect(await she.tab.locator('.scroll').evaluate(({ scrollTop }) => scrollTop)).toBe(0)

  await she.tap('＋ 发帖')
  await she.type('帖子标题', '有人在吗')
  await she.type('帖子正文', '如题')
  await she.tap('发布')
  // Her post has to appear near the top of the 640-pixel screen without any scrolling.
  expect((await she.tab.getByText('有人在吗').boundingBox())?.y, 'under the pinned posts').toBeLessThan(300)
})
