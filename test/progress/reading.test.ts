/*
 * Checks the fast-forward through lines that were read before: when its button is offered, how
 * quickly lines then come, and what stops it. A history is planted under HISTORY in a store, a
 * game is opened on that store and walked to a known spot, and then the button's label and the
 * number of new lines are read off. The label is OFF while the run is offered, ON while lines run
 * by, and undefined when neither is shown. Later cases turn to the history itself: damaged or full
 * stores, games that have none, and what counts as read.
 */
import { expect, test } from 'vitest'
import { TO_THE_INVITATION, TO_THE_REQUEST } from '../days/day-zero'
import { startNewGame, stateOf } from '../her-game'
import { MAIN_ROAD, storeAtMorning } from '../main-road'
import { openGame, openInBrowser, type Player, type Store } from '../player'
import { STORE_ROOM } from '../player/stand-ins'
import { walk } from '../walk'
import { legacyOf, stored } from './legacy'

const HISTORY = 'nerrowin-v1-read-history'
const [OFF, ON] = ['已读加速', '加速中']
const UNREAD = '已进入未读内容，快进已停止'

const readLines = (store: Store): string[] => JSON.parse(stored(store, HISTORY)).seenMessageIds
/**
 * Takes unknown values, so that a case can also plant entries that are no message keys.
 */
const historyOf = (seenMessageIds: unknown[]) => JSON.stringify({ readHistoryVersion: 1, seenMessageIds })

const toggleOf = async (she: Player) => (await she.buttons()).find(({ name }) => name === OFF || name === ON)?.name

/**
 * Entries of type 'time' are left out of the count, and a room without messages counts as 0.
 */
const linesSoFar = async (she: Player) =>
  (await stateOf(she)).messages.room408?.filter(({ type }) => type !== 'time').length ?? 0

async function linesWithin(she: Player, ms: number) {
  const before = await linesSoFar(she)
  await she.wait(ms)
  return (await linesSoFar(she)) - before
}

/**
 * A key is itself a string of JSON, room first and message id second. It is compared as text, so
 * its spelling, without spaces, matters.
 */
const INVITATION = Array.from({ length: 20 }, (_, row) => `["room408","zero-invitation-${row}"]`)

/** In the room's chat, where 陈妍's invitation has just begun. */
async function atTheInvitation(store: Store) {
  const she = await openGame({ store })
  await startNewGame(she)
  await walk(she, TO_THE_INVITATION)
  return she
}

const knowing = (lines: unknown[]) => atTheInvitation(new Map([[HISTORY, historyOf(lines)]]))

test('what she has read in one game runs by in the next, up to the choice', async () => {
  const she = await atTheInvitation(new Map())
  expect(await toggleOf(she)).toBeUndefined()
  await she.waitFor('我等会没空诶')
  await she.reload()
  await startNewGame(she)
  await walk(she, [...TO_THE_INVITATION, OFF])
  // The elements are awaited in order, so the waits add up: three lines by 1999 ms and the fourth
  // at 2000 ms, which is a line every 500 ms.
  expect([await linesWithin(she, 1999), await toggleOf(she), await linesWithin(she, 1)]).toEqual([3, ON, 1])
  await she.waitFor('我等会没空诶', 600)
  expect([await toggleOf(she), await linesWithin(she, 10_000)]).toEqual([undefined, 0])
  expect(await she.text()).not.toContain(UNREAD)
})

test('it stops before a line that she has not read, and says so', async () => {
  // Rows 0 and 1 are known, yet only one new line comes: the chat has already begun with row 0,
  // row 1 runs by, and row 2 stops the run. The 7, the empty string and null must not spoil the
  // valid keys beside them.
  const she = await knowing([...INVITATION.slice(0, 2), 7, '', null])
  await she.tap(OFF)
  expect([await linesWithin(she, 2000), await toggleOf(she)]).toEqual([1, undefined])
  expect(await she.text()).toContain(UNREAD)
})

test.each([
  { unread: undefined, last: '你下来帮我开下门' },
  { unread: 3, last: '陈妍离开了宿舍' },
])('it stays on through silences and notes of the system, until $last', async ({ unread, last }) => {
  // With unread 3 this keeps rows 0 to 2 and 4 to 19; with undefined no row is equal to it, and
  // all twenty stay.
  const refusal = Array.from({ length: 20 }, (_, row) => row).filter((row) => row !== unread)
  const she = await knowing(refusal.map((row) => `["room408","zero-refuse-${row}"]`))
  await walk(she, ['我等会没空诶TT你先去吧', OFF])
  while ((await toggleOf(she)) === ON) await she.wait(100)
  expect((await she.lines()).pop()).toContain(last)
  // The notice tells the two endings apart: it belongs to a stop at an unread line, not to a run
  // that simply has nothing more to show.
  expect((await she.text()).includes(UNREAD)).toBe(unread !== undefined)
})

test('it goes off as soon as another page waits for her', async () => {
  // No row is left out here, so that an unread refusal line cannot be what ends the run.
  const she = await knowing(Array.from({ length: 20 }, (_, row) => `["room408","zero-refuse-${row}"]`))
  await walk(she, ['我等会没空诶TT你先去吧', OFF, { until: '你先别回复她' }])
  expect(await toggleOf(she)).toBeUndefined()
})

test('under another name she knows the same lines, but not the words of another branch', async () => {
  // Only the history is carried over, not the game. Its keys hold a room and an id but no words,
  // so a new name does not change them.
  const she = await openGame({ store: new Map([[HISTORY, (await storeAtMorning(1)).get(HISTORY) ?? '']]) })
  await startNewGame(she, '晴')
  const quick: string[] = []
  async function looks() {
    if ((await toggleOf(she)) !== OFF) return
    await she.tap(OFF)
    // The push is the loop's update and so follows each wait: it samples the last line every 500
    // ms, the pace at which lines run by.
    for (; (await toggleOf(she)) === ON; quick.push(...(await she.lines()).slice(-1))) await she.wait(500)
  }
  await walk(she, [...TO_THE_REQUEST, '不要理会这个申请，谁知道同意了会有什么后果', { until: '十点以后不能出门' }], {
    looks,
  })
  const ranBy = (words: string) => quick.some((line) => line.includes(words))
  const lines = ['离校是什么意思啊', '你下来帮我开下门', '林晴？', '没人会点同意的', '十点以后不能出门']
  expect(lines.filter((words) => !ranBy(words))).toEqual(['没人会点同意的'])
})

test.each<[string, (she: Player) => Promise<unknown>]>([
  ['its own button', (she) => she.tap(ON)],
  ['a tap on the chat', (she) => she.inPage(({ document }) => document.getElementById('messages')?.click())],
  ['a sheet', (she) => walk(she, ['更多选项', () => she.press('Escape')])],
  ['leaving the chat', (she) => walk(she, [() => she.press('Escape'), '408'])],
  ['a pause', (she) => she.inPage(({ AndroidGameRuntime: host }) => [false, true].map(host.setActive))],
])('%s stops it at once, and the next line keeps its own time', async (_, interrupt) => {
  const she = await knowing(INVITATION)
  await she.tap(OFF)
  // At 400 ms the next quick line is 100 ms away. After the interruption 2000 ms bring nothing and
  // the following 500 ms bring one line, so it has waited for its own longer delay.
  await she.wait(400)
  await interrupt(she)
  expect([await toggleOf(she), await linesWithin(she, 2000), await linesWithin(she, 500)]).toEqual([OFF, 0, 1])
})

test.each<[string, Store]>([
  ['unreadable', new Map([[HISTORY, '\u0001QVZ1:broken']])],
  ['full', new Map([['other', 'x'.repeat(STORE_ROOM - 10)]])],
])('with a store that is %s she plays on, and is remembered until the page closes', async (_, store) => {
  const she = await atTheInvitation(store)
  // She goes back to the start by buttons and not by a reload, because what cannot be stored is
  // remembered only by the open page.
  await walk(she, [
    '好呀，刚好我也去买点东西',
    '泡面',
    '选好了',
    '将在一分钟后生效',
    '信息更新成功',
    '继续',
    '返回主页',
    '返回游戏主页',
  ])
  await startNewGame(she)
  await walk(she, [...TO_THE_INVITATION, OFF])
  expect(await linesWithin(she, 500)).toBe(1)
})

test('the lines of games from before the history count as read, once', async () => {
  const store = await storeAtMorning(1)
  // What is left in the store must be enough for the game to rebuild the history when it opens.
  for (const key of [HISTORY, 'nerrowin-v1', 'nerrowin-v1-continue']) store.delete(key)
  const she = await openGame({ store })
  expect(readLines(store)).toContain(INVITATION[1])
  expect(readLines(store).filter((key) => key.includes('-time"'))).toEqual([])
  // An empty history is still a history: after the reload it must stay empty and not be filled
  // from the older records again.
  await she.inPage(
    ({ localStorage }, [key = '', text = '']) => localStorage.setItem(key, text),
    [HISTORY, historyOf([])],
  )
  await she.reload()
  expect(readLines(store)).toEqual([])
})

test('a line is read only once she has scrolled to it', async () => {
  const store = await storeAtMorning(1)
  store.set(HISTORY, historyOf([]))
  const she = await openInBrowser({ store, viewport: { width: 360, height: 640 } })
  // Calls flush() before looking at the page's localStorage, then wraps the value in a store of
  // one entry, since that is what readLines takes.
  const readBy = async () => {
    await she.wait(200)
    await she.inPage(({ AndroidGameRuntime }) => AndroidGameRuntime.flush())
    return readLines(new Map([[HISTORY, await she.inPage(({ localStorage }, key) => localStorage[key], HISTORY)]]))
  }
  await she.tap('继续上次游戏')
  await walk(she, [{ until: '讯息' }, '讯息', '408'])
  const atTheEnd = await readBy()
  expect([atTheEnd.length > 2, atTheEnd.includes(INVITATION[0] ?? '')]).toEqual([true, false])
  // The line is drawn only when she comes near it.
  const scrollUpToIt = () =>
    she.inPage(({ document }) => {
      const line = document.querySelector('[data-message="zero-invitation-0"]')
      // Until the wanted line is drawn, the topmost drawn one is scrolled to instead, and the poll
      // repeats this until the line appears and is read.
      const first = document.querySelector('[data-message]')
      ;(line ?? first)?.scrollIntoView()
    })
  await expect.poll(() => scrollUpToIt().then(readBy)).toContain(INVITATION[0])
})

test.each<[day: number, linesOfHers?: { waits: string[]; passes: string[] }]>([
  [0],
  [1],
  [2],
  [3, { waits: ['我昨天和她坐的同一趟电梯，不是好好回来了吗'], passes: ['一样的问题，你这两天取过快递吗'] }],
  [4],
])('day %i leaves the same game when she runs through all that she can', async (day, linesOfHers) => {
  const { waits = [], passes = [] } = linesOfHers ?? {}
  // The history is a day ahead of the game. For day 2 the game is that of morning 2 and the
  // history that of morning 3, so the lines read on day 2 are already known.
  const read = await storeAtMorning(day + 1)
  const store = day > 0 ? await storeAtMorning(day) : new Map()
  // set returns the same Map, so the comparison at the end sees what this game has written.
  const she = await openGame({ store: store.set(HISTORY, read.get(HISTORY) ?? '') })
  await (day > 0 ? she.tap('继续上次游戏') : startNewGame(she))
  const tapped: string[] = []
  async function looks() {
    await she.wait(200)
    if ((await toggleOf(she)) !== OFF) return
    await she.tap(OFF)
    tapped.push(OFF)
  }
  await walk(she, MAIN_ROAD[day] ?? [], { looks, taps: ({ name }) => tapped.push(name) })
  await she.reload()
  // The filter shows which of these were tapped: the button itself and the lines in waits must be,
  // those in passes must not.
  expect([OFF, ...waits, ...passes].filter((name) => tapped.includes(name))).toEqual([OFF, ...waits])
  expect(legacyOf(store)).toEqual(legacyOf(read))
})
