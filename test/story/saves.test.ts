/*
 * Plays a game up to a known point, has continueWith alter the saved game through a callback, and
 * looks at what she finds when she goes on. The alterations are damage, older shapes of a save,
 * and clocks that have been moved. Other tests leave the save alone and ask when it is written: at
 * a pause, in the middle of a death, or right after a jump. Each test opens its own game, so none
 * depends on another.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../src/phone/records'
import { DECLINING, TO_THE_INVITATION } from '../days/day-zero'
import { awake } from '../days/hospital/mothers-call'
import { continueWith, newPlayer, reloadAndContinue, stateOf } from '../her-game'
import { storeAtMorning } from '../main-road'
import { openGame, type Player } from '../player'
import { checkpointsIn, stored } from '../progress/legacy'
import { asTheLastVersionSavedIt } from '../progress/older-games'
import { walk } from '../walk'

const AN_HOUR = 60 * 60_000

// Each callback changes the game in place. The key "__proto__" needs defineProperty, since a plain
// assignment would set the prototype and leave no key to be saved, and it has to be enumerable for
// JSON to write it. Where a segment may be absent, `?? {}` only satisfies the types: the damage
// would then fall on an object that nobody keeps.
test.each<[string, (game: GameState) => unknown]>([
  ['lacks whole records', (game) => Object.assign(game, { game: undefined, accent: null, preferences: null })],
  ['has a route that leads nowhere', ({ story }) => Object.assign(story, { route: { view: 'chat', active: 'help2' } })],
  ['has lost fields of a segment', ({ story }) => Object.assign(story.zero ?? {}, { notices: undefined, step: 'x' })],
  ['has nonsense for a segment', ({ story }) => Object.assign(story, { helpGroup: 7, route: [] })],
  [
    'holds the key "__proto__"',
    ({ story }) => Object.defineProperty(story, '__proto__', { value: { started: false }, enumerable: true }),
  ],
])('a game that %s goes on', async (_, damage) => {
  const she = await newPlayer()
  await walk(she, TO_THE_INVITATION)
  await she.waitFor('好呀，刚好')
  await she.wait(200)
  await continueWith(she, damage)
  // Some of the damage costs her the open page and some doesn't, so she looks for the chat only if
  // its line isn't already on the screen.
  if (!(await she.text()).includes('好呀，刚好')) await walk(she, [/^讯息/, /^408宿舍/])
  await walk(she, DECLINING)
  // One row sets the accent to null and removes the game record, so the colour has to be filled in
  // again and the trust has to have a record to stand in.
  expect(await stateOf(she)).toMatchObject({ accent: '#477f73', game: { trust: { linqing: 35 } } })
})

test('a list of the story that was stored as a record keeps its values, and only records stand among records', async () => {
  const she = await newPlayer()
  const comments = [null, { id: 'c1', text: '好' }]
  await continueWith(she, ({ story }) => {
    Object.assign(story, { comments })
    Object.assign(story.zero ?? {}, { notices: { 0: 'campus' }, selected: null })
  })
  const { story } = await stateOf(she)
  // The null among the comments is dropped, which leaves the second entry alone. The record { 0:
  // 'campus' } becomes ['campus'], and the null for `selected` becomes an empty list.
  expect(story).toMatchObject({ comments: comments.slice(1), zero: { notices: ['campus'], selected: [] } })
})

test('the one waiting reply of an earlier save does not stay in the way', async () => {
  const she = await newPlayer()
  const pendingPlayerReply = { chat: 'linqing', text: '好', token: 'fa:1:x:0', runner: 'faTick' }
  await continueWith(she, (game) => {
    Object.assign(game.story, { pendingPlayerReply })
    asTheLastVersionSavedIt(game)
  })
  // The old shape was one reply with its fields directly on it. None of chat, text, token and
  // runner may survive as an entry of the record that is expected now.
  expect((await stateOf(she)).story.pendingPlayerReply).toEqual({})
})

test('what an old save waits for is as far away as it was', async () => {
  const she = await awake(await openGame(), '019')
  await she.wait(1000)
  // Both times go back by the same hour, so the distance between them stays what it was while the
  // save looks an hour old. Measured against the present clock, the call would be long overdue and
  // would ring at once.
  await continueWith(she, ({ timeline, story: { dayFourSleep } }) => {
    const call = dayFourSleep?.phone?.motherCall
    Object.assign(timeline ?? {}, { snapshotAt: Number(timeline?.snapshotAt) - AN_HOUR })
    Object.assign(call ?? {}, { dueAt: Number(call?.dueAt) - AN_HOUR })
  })
  // She waited 1000 before the save and waits 1800 here, so the call comes after 2800 in all and
  // no later than 3200.
  await she.wait(1800)
  expect(await she.text()).not.toContain('正在呼叫')
  await she.waitFor('正在呼叫', 400)
})

test('while the host pauses the game no line comes, and the last one is already saved', async () => {
  const she = await newPlayer()
  await walk(she, TO_THE_INVITATION)
  const [lines, saved] = [await she.lines(), she.store.get('nerrowin-v1-continue')]
  await she.inPage(({ AndroidGameRuntime }) => AndroidGameRuntime.setActive(false))
  // No time passes between the pause and this check, so the pause itself has to write the save.
  expect(she.store.get('nerrowin-v1-continue')).not.toBe(saved)
  await she.wait(60_000)
  await she.inPage(({ AndroidGameRuntime }) => AndroidGameRuntime.setActive(true))
  // The minute of the pause doesn't count: even 2500 after it there is no new line, and the next
  // one follows within 400.
  await she.wait(2500)
  expect(await she.lines()).toEqual(lines)
  await she.waitFor('万一真关四天', 400)
})

test('a game saved during a late death goes on dying, though a chat was running, and dies once', async () => {
  const she = await newPlayer()
  await walk(she, TO_THE_INVITATION)
  const lines = (await stateOf(she)).messages
  await continueWith(she, ({ game }) => Object.assign(game, { health: 19 }))
  // She reloads before each step of the death, so each has to be offered again by the continued
  // game.
  for (const step of ['校园通已更新，点击查看', '继续']) {
    await reloadAndContinue(she)
    await she.tapWhenShown(step)
  }
  await reloadAndContinue(she)
  await she.waitFor('你已被请离学校。\n已解锁结局 013', 900)
  await reloadAndContinue(she)
  // Leaves time for a second death, or for the chat that was running to add a line.
  await she.wait(10_000)
  const { game, messages } = await stateOf(she)
  expect([game.deaths, messages]).toEqual([1, lines])
})

test.each<[string, (she: Player) => Promise<void>]>([
  ['a moment later', (she) => she.wait(1000)],
  ['when she leaves at once', (she) => she.reload()],
])('the run that a jump begins is in the store, with its checkpoint, %s', async (_, then) => {
  const she = await openGame({ store: await storeAtMorning(1) })
  await walk(she, ['再一次抉择', '陈妍邀请前往超市'])
  // Read before `then`, because a reload takes her out of the running game.
  const runId = (await stateOf(she)).timeline?.runId
  await then(she)
  expect(checkpointsIn(she.store)['day0-supermarket']?.runId).toBe(runId)
  expect(stored(she.store, 'nerrowin-v1-continue')).toContain(runId)
})
