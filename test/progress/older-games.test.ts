/*
 * Opens saves as earlier versions would have left them, and checks that she can go on. olderGameAt
 * gives a checkpoint of the main road the marks of an older save, change puts its records into the
 * state under test, and storeOf or goingOnFrom turns it into a plain store. The large table walks
 * on from one awkward moment in each case; the tests after it deal with when repairs are written,
 * with notes and endings that are taken over, and with games and archives that cannot simply be
 * loaded.
 */
import { expect, test } from 'vitest'
import type { GameState } from '../../src/phone/records'
import type { Fields } from '../../src/runtime/json'
import { stateOf } from '../her-game'
import { openGame, type Player } from '../player'
import { type Step, walk } from '../walk'
import { stored } from './legacy'
import { asTheLastVersionSavedIt, checkpointAt, goingOnFrom, storeOf } from './older-games'

const olderGameAt = async (id: string) => asTheLastVersionSavedIt((await checkpointAt(id)).checkpoint)

/** Changes the records that these paths lead to from the story, and makes those that are missing. */
function change(game: GameState, changes: Record<string, object>) {
  for (const [path, fields] of Object.entries(changes)) {
    // 'phone.epilogueMall' is short for 'dayFourSleep.phone.epilogueMall', and is followed key by
    // key from game.story.
    const keys = path.replace(/^phone/, 'dayFourSleep.phone').split('.')
    // Each round returns the record under the next key, after putting an empty one there if it was
    // missing, so the last one is a live part of the game.
    const record = keys.reduce(
      (owner, key) => Object.assign(owner, { [key]: owner[key] ?? {} })[key] as Fields,
      game.story as object as Fields,
    )
    // Merges one level deep: a field named in the changes replaces the old one whole, and the
    // others stay. So decisions: { open: 0 } leaves no earlier decision behind.
    Object.assign(record, fields)
  }
  return game
}

const freeRun = (run: object) => ({ 'freeAction.run': { chatClockBase: 720, ...run } })
/**
 * The node is given twice, for the mall and for the phone scene within it. What a case passes is
 * spread last and wins.
 */
const closing = (phoneEnding: object) => ({
  'phone.epilogueMall': {
    phase: 'ending-phone',
    node: 'high-ask',
    phoneEnding: { node: 'high-ask', decisions: {}, ...phoneEnding },
  },
})
const reads = (until: string | RegExp) => ({ until })

// biome-ignore format: where it was saved, the checkpoint nearest to that, how its records stood, and how she goes on
test.each<[string, string, Record<string, object>, Step[]]>([
  ['as 温宁 turns to the group', 'day1-free-action-start', freeRun({ id: 'wen', phase: 'group-wait', script: 'wenPublic', index: 1, chat: 'girls2-help' }), [reads('有啊！！吃日料那天还穿了')]],
  ['at the end of a talk', 'day1-free-action-start', freeRun({ id: 'wen', phase: 'finish-wait', result: 'wenPublic', script: 'wenPublic', index: 18, chat: 'girls2-help' }), [reads('13:00')]],
  ['as she lies down for an hour', 'day1-free-action-start', freeRun({ id: 'd2sleep', phase: 'page' }), ['睡一觉', reads('13:00')]],
  ['with a reply waiting that no script knows', 'day1-free-action-start', { ...freeRun({ id: 'cheng', phase: 'script', script: 'chengEvidence', index: 0, chat: 'girls2-help' }), pendingPlayerReply: { 'girls2-help': { text: '…', token: 'gone' } } }, [reads('论坛截图')]],
  ['in the talk after the vote', 'meng-private-first-choice', { mengErrorBranch: { phase: 'choice', route: 'zhao', rows: [], index: 99, decisions: { open: 0 } }, route: { view: 'chat', active: 'girls2-help' } }, ['……', reads('21:20')]],
  ['as the questionnaire had cost her the game', 'day1-questionnaire-before-notice', { questionnaire: { phase: 'death-campus' } }, ['继续', reads('已解锁结局 004')]],
  ['in the quarrel as it once was', 'day2-start', { secondNightResult: { target: 'jiang', phase: 'done', groupApplied: true }, mengshuLeakConfrontation: { phase: 'chat', script: 'second' } }, [reads('晓晓不见了')]],
  ['with the first night’s note of a quarrel to come', 'meng-private-first-choice', { mengshuLeakConfrontation: { pending: true } }, [async (she) => expect((await stateOf(she)).story).not.toHaveProperty('mengshuLeakConfrontation')]],
  ['on her last thought of the defence', 'day3-lin-defense-reassure', { dayThreeLinDefense: { phase: 'cg-hold', remaining: 3000 } }, [reads('还有两个档案员一直没露面')]],
  ['before the questioning', 'day3-reasoning-start', { dayThreeReasoning: { phase: 'group' }, dayThreeReasoningProbe: { phase: 'awaiting-script' }, route: { view: 'chat', active: 'girls2-help' } }, [/@宋妍/]],
  ['before she lies in bed', 'day3-evening-plan', { dayThreeEvening: { phase: 'cg-wait' } }, [reads('林晴还有事没说')]],
  ['as the room blurs', 'day3-night-story', { dayThreeNight: { phase: 'blur', script: 'question', cgIndex: 1 } }, [reads('当然记得')]],
  ['before 林晴’s thanks were read', 'epilogue023-gift-shopping', { 'phone.epilogueGift': { phase: 'thanks-read', index: 1 }, 'phone.story.route': { view: 'chat', active: 'linqing' } }, [reads('快递拿到了')]],
  ['at her second answer to them', 'epilogue023-gift-shopping', { 'phone.epilogueGift': { phase: 'choice', index: 4, replyStage: 'final' }, 'phone.story.route': { view: 'chat', active: 'linqing' } }, ['喜欢就好']],
  ['before 林晴 has seen the trip', 'epilogue023-taxi-comfort', { 'phone.taxi': { shared: true, replyPhase: null, queue: [{ id: 'taxi-share-soon' }] }, 'phone.story.route': { view: 'chat', active: 'linqing' } }, [reads('我也快到了')]],
  ['before the card that names her ending', 'epilogue023-discharge', { 'phone.motherCall': { noticePhase: 'waiting', endingConfirmed: false } }, [reads('你们一起回来了')]],
  ['while the tea is made', 'epilogue023-mall-choice', { 'phone.epilogueMall': { phase: 'brewing', node: 'tea-wait', index: 0, remaining: 3000 } }, [reads('两杯好了')]],
  ['asked where she would go', 'epilogue023-river-joy', { 'phone.epilogueMall': { phase: 'destination', node: 'trip-input', index: 0 } }, [reads('你想去哪里？')]],
  ['after her last answer', 'epilogue023-river-joy', closing({ phase: 'player-wait', next: 'high-answer', index: 1 }), [reads('你们在脸红什么呢？')]],
])('a game saved %s goes on', async (_, id, changes, steps) => {
  // Many cases have a single step that waits for a line: the story has to get there by itself,
  // from the phase in which the save left it.
  await walk(await goingOnFrom(change(await olderGameAt(id), changes)), steps)
})

test('it is written only when she goes on with it, and then is not repaired again', async () => {
  // The refusal at step 5, without the later apology, is a state that a repair moves on to step 6.
  const game = change(await olderGameAt('day1-morning-pickup'), {
    firstMorning: { phase: 'refuse', step: 5, morningApologyV2: false },
  })
  const archive = { 'day1-morning-pickup': { checkpoint: game } }
  const store = storeOf(game, { '-choice-nodes': archive })
  // The entries are copied now, since the store itself changes as the game writes to it.
  const before = [...store]
  const she = await openGame({ store })
  await she.wait(5000)
  // Lists the keys whose text has changed, and takes no notice of keys that were added. The wait
  // before it gives a save made on opening the time to show itself.
  expect(before.filter(([key, text]) => stored(she.store, key) !== text).map(([key]) => key)).toEqual([])
  for (const _ of ['first', 'again']) {
    await she.reload()
    await she.tap('继续上次游戏')
    // Step 5 becomes 6 at the first loading and must still be 6 at the second, when a repaired
    // game is loaded.
    expect((await stateOf(she)).story.firstMorning?.step).toBe(6)
  }
})

test('she is asked for her favourite food when it is unpacked', async () => {
  const game = await olderGameAt('d4-meal-reply')
  delete game.profile?.favoriteFood
  const she = await goingOnFrom(game)
  await walk(she, [reads('这份旧存档还没有记录食物偏好'), '寿司', '确认'])
  expect(await she.inPage(({ document }) => document.body.innerHTML)).toContain('day4-food-sushi')
})

test('her notes and the endings that only the map knew are taken over, and a save of another story is put aside', async () => {
  const game = { profile: { name: '小满' }, note: '楼顶', story: { version: 0 } } as never
  const marks = { 'death-day2-solo': true, 'death-007': true, 'hidden-stay': true }
  // The empty key stands for 'nerrowin-v1' itself. Nothing is tapped afterwards: opening the page
  // is enough for all that is checked below.
  const { store } = await openGame({ store: storeOf(undefined, { '': game, '-worldline-discovery': marks }) })
  // Former ids are translated on the way: 'death-day2-solo' becomes 005, 'death-007' becomes 007
  // and 'hidden-stay' becomes 020.
  expect(Object.keys(JSON.parse(stored(store, 'nerrowin-v1-ending-gallery'))).sort()).toEqual(['005', '007', '020'])
  expect(stored(store, 'nerrowin-v1-personal-note')).toBe('楼顶')
  expect(JSON.parse(stored(store, 'nerrowin-v1-before-day1'))).toEqual(game)
})

const names = async (she: Player) => (await she.buttons()).map(({ name }) => name)

test.each([
  { day: 2, archive: ['day1-report-results-issued'], way: '读取「检举结束」', leadsTo: '21:05' },
  { day: '2', archive: [], way: '选择更早的抉择', leadsTo: '重走曾经抵达的故事' },
])('a game that went on without 宋佳 is refused, and $way is a way out', async ({ day, archive, way, leadsTo }) => {
  const game = change(await olderGameAt('day2-start'), { 'dayOneReport.groupResult': { target: 'songjia' } })
  // The day is a number in one case and a text in the other, and both games have to be refused
  // alike.
  Object.assign(game.game, { day })
  const records = await Promise.all(archive.map(async (id) => [id, await checkpointAt(id)]))
  const she = await openGame({ store: storeOf(game, { '-choice-nodes': Object.fromEntries(records) }) })
  await walk(she, [reads('线路有所调整'), '返回主页', '继续上次游戏'])
  // The Set drops the way when it is the same button as '选择更早的抉择', so two buttons are expected
  // without a checkpoint, and three with one.
  expect(await names(she)).toEqual([...new Set([way, '选择更早的抉择', '返回主页'])])
  await walk(she, [way, reads(leadsTo)])
})

test('the map of an older archive offers the earliest checkpoint of a day, and makes those that it can', async () => {
  // Day three has two checkpoints here, and the later one is put first, so the offer of the review
  // cannot come from the order of the archive.
  const ids = ['day1-report-results-issued', 'day3-probe-pressure', 'day3-anonymous-review', 'epilogue023-discharge']
  const records = await Promise.all(ids.map(async (id) => [id, { checkpoint: await olderGameAt(id) }]))
  const she = await openGame({ store: storeOf(undefined, { '-choice-nodes': Object.fromEntries(records) }) })
  await walk(she, ['再一次抉择', '第零日 + 第一日'])
  expect(await names(she)).toContain('温宁被投出')
  await she.tap('第二日')
  expect(await she.inPage(({ document }) => document.body.innerHTML)).toContain('已到达 · 无开场快照')
  await walk(she, ['第三日', '第三日开始', reads('最早的读档点「匿名答卷评审」'), '进入此读档点'])
  expect((await stateOf(she)).timeline?.sourceNodeId).toBe('day3-anonymous-review')
  await walk(she, [she.reload, '再一次抉择', '第五日', '妈妈来电', '接听'])
})
