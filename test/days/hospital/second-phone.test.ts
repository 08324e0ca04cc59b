/*
 * Tests the second phone in the hospital: her mother's call, the card that names the ending, and
 * then the apps she can use freely. Players begin either with awake, which sets the ending
 * directly, or at the end of the main road. Most go through afterTheCall, so the call is answered
 * and the ending confirmed before the apps are tried. What follows is read from the screen and
 * from the stored record, often after a reload or with the phone's clock set forward. The last two
 * tables check plain functions without a game.
 */
import { expect, test } from 'vitest'
import { motherNickname } from '../../../src/days/hospital/call.script'
import { sharedDreamIntent } from '../../../src/days/hospital/readings'
import type { HospitalEnding } from '../../../src/days/hospital/record'
import type { GameState } from '../../../src/phone/records'
import { continueWith, goHome, reloadAndContinue, stateOf } from '../../her-game'
import { morningOf } from '../../main-road'
import { openGame, type Player } from '../../player'
import { type Step, walk } from '../../walk'
import { awake, secondPhoneOf, THE_CALL } from './mothers-call'

/**
 * Her two answers to 周禾. Only ending 021 asks for them between the call and its card, so the other
 * endings would stall on these steps.
 */
const TO_THE_CARD: Step[] = ['林晴也快醒了', '她会回来的']

/**
 * Leaves her on the second phone with the ending confirmed. The ending decides who is awake and so
 * who can answer her later: 023 shows 林晴 online, the other three offline.
 */
async function afterTheCall(ending: HospitalEnding) {
  const she = await awake(await openGame(), ending)
  await walk(she, [...THE_CALL, ...(ending === '021' ? TO_THE_CARD : []), '确认'])
  return she
}

async function post(she: Player, text: string) {
  await walk(she, ['发朋友圈', { field: '朋友圈文字', text }, '发送'])
}

test.each([
  ['019', '你成功苏醒了。', '离线', false],
  ['021', '故事还没有结束。', '离线', false],
  ['022', '凌晨一点二十八分', '离线', true],
  ['023', '你们一起回来了。', '在线', false],
] as const)('ending %s is named after the call, through a reload at every step', async (id, words, status, hasDied) => {
  const she = await awake(await openGame(), id)
  await she.tap('校园墙')
  expect((await she.text()).includes('后续说明')).toBe(hasDied)
  // Steps are walked singly so that a reload can follow each of them, in the middle of the call
  // too. The last one only waits for the words on the card.
  for (const step of [...THE_CALL, ...(id === '021' ? TO_THE_CARD : []), { until: words }]) {
    await walk(she, [step])
    await reloadAndContinue(she)
  }
  // Seeing the card again after a reload does not confirm it; that takes her own tap.
  expect((await secondPhoneOf(she)).motherCall?.endingConfirmed).toBe(false)
  await she.tap('确认')
  const { motherCall, contacts, messages, game } = await secondPhoneOf(she)
  expect([motherCall?.endingConfirmed, contacts[0]?.status, game.day]).toEqual([true, status, 0])
  // The one ending in which both come back does not tell her that this run stops here.
  expect((await she.text()).includes('这一局到这里')).toBe(id !== '023')
  expect(messages.zhouhe?.filter(({ type }) => type === 'text')).toHaveLength(id === '021' ? 4 : 1)
  await she.tap('电话')
  expect(await she.text()).toMatch(/680173 · 呼入 · 5分钟\s*9月9日 09:33/)
  await walk(she, [she.reload, '结局图鉴', new RegExp(`${id}.*已收录`), '返回游戏主页'])
  await walk(she, ['再一次抉择', '第五日', `结局${id}`])
  expect(await she.text()).toContain(words)
})

// At 2.8 seconds the phone still shows date and time, and the call must appear within the next
// 0.4, which puts it at about three seconds. Neither the refusing button nor Escape may end it.
test('her mother rings after three seconds and cannot be refused', async () => {
  const she = await awake(await openGame(), '019')
  await she.wait(2800)
  expect(await she.text()).toContain('9月9日 09:33')
  await she.waitFor('正在呼叫', 400)
  await she.tap('拒绝')
  await she.press('Escape')
  expect(await she.sounds()).toContainEqual(expect.stringContaining('warm-chime'))
  expect((await secondPhoneOf(she)).system.silent).toBe(false)
  await she.tap('接听')
  await she.tap('继续通话')
  // A tap while the line is still being written completes it and does not skip it: the line stays
  // 0 and typed equals its full length.
  expect((await secondPhoneOf(she)).motherCall).toMatchObject({ line: 0, typed: '满满，能听见妈妈说话吗？'.length })
})

test('her answers to 周禾 are there as soon as she opens the chat', async () => {
  const she = await awake(await openGame(), '021')
  await walk(she, [...THE_CALL, '林晴也快醒了'])
  await she.waitFor('她会回来的', 200)
})

test('at the end of the main road nothing of the dream is on the phone, and she can return to the call', async () => {
  const she = await morningOf(5)
  await walk(she, [...THE_CALL, '确认', '讯息'])
  expect(await she.text()).not.toMatch(/互助群|已离校|沈可欣/)
  await walk(she, [she.reload, '再一次抉择', '第五日', '妈妈来电', { until: '正在呼叫' }])
  // The checkpoint lies before the call is taken, so the clock is back at 09:33 and the list of
  // calls is empty again.
  expect(await secondPhoneOf(she)).toMatchObject({ system: { time: '09:33' }, telephone: { records: [] } })
}, 180_000)

test('her mother’s transfer and her own receipt are two different cards', async () => {
  const she = await afterTheCall('023')
  await walk(she, [{ until: '我今天出院了' }, /^讯息，/, '妈妈'])
  // The pattern fixes the order as well: first the mother's transfer, marked as claimed, and below
  // it the receipt, both over the same sum.
  expect(await she.text()).toMatch(/5200\.00\s*已被领取\s*转账\s*小金库[\s\S]*5200\.00\s*已收款\s*转账收款\s*小金库/)
})

test('the news of her recovery is not on the wall before its time', async () => {
  const she = await afterTheCall('023')
  await she.tap('校园墙')
  await she.waitFor('医疗应急援助', 1000)
  expect(await she.text()).not.toContain('阶段性进展')
  // Sets the clock past the hour of the news in the stored phone, which spares the test the wait.
  await continueWith(she, ({ story }) => Object.assign(story.dayFourSleep?.phone?.system ?? {}, { time: '10:02' }))
  await she.waitFor('阶段性进展', 1000)
})

test('under a nickname she answers the dreamer, who asks for her by name, once', async () => {
  const she = await afterTheCall('019')
  // Opens the reply field under the dreamer's comment, so the same steps serve for both answers.
  const answer = (text: string): Step[] => ['回复命运你阿帕次', { field: '写下你的回复', text }, '发送回复']
  await walk(she, ['校园墙', '报个平安', { field: '校园墙昵称', text: ' 三号床 ' }, '头像2', '确认并查看帖子'])
  await walk(she, answer('我也梦到了<b>'))
  // The dreamer's question is still outstanding at this moment; it has to come after the reload
  // all the same.
  await reloadAndContinue(she)
  await she.waitFor('回复 三号床：等等，你是谁？你是不是小满？', 1200)
  // The second answer must bring no further question, so the count stays at 12. Her nickname was
  // typed with blanks around it and is shown without them, and the <b> in her reply is shown as
  // typed.
  await walk(she, answer('忘了'))
  await she.wait(3000)
  expect(await she.text()).toMatch(/全部回复 · 12[\s\S]*置顶回复[\s\S]*三号床[\s\S]*我也梦到了<b>/)
})

// Her name counts wherever she gives it, as the nickname or inside the reply. The dreamer then
// asks whether it is her real one.
test.each([
  ['小满', '我也梦到了'],
  ['三号床', '我是小满'],
])('who tells her own name on the wall is not asked for it: %s, %s', async (name, text) => {
  const she = await afterTheCall('019')
  await walk(she, ['校园墙', '报个平安', { field: '校园墙昵称', text: name }, '头像2', '确认并查看帖子'])
  await walk(she, ['回复命运你阿帕次', { field: '写下你的回复', text }, '发送回复', { until: '这是你真名？' }])
})

// The order is paid in 2045 and the date is then moved to 2048: the parcel must have arrived, the
// call must carry its year, and the notice among the moments must be closed.
test('years later nothing of that September is still on its way', async () => {
  const she = await afterTheCall('023')
  await walk(she, ['物资中心', '购买天然饮用水', '去结账', '无人机派送', '确认支付', '查看订单', { until: '待配送' }])
  await continueWith(she, ({ story }) => Object.assign(story.dayFourSleep?.phone?.system ?? {}, { date: '2048-08-02' }))
  await walk(she, [goHome, '物资中心', '我的订单', { until: '已送达' }])
  await walk(she, [goHome, '电话', { until: '2045年9月9日 09:33' }])
  await walk(she, [goHome, '讯息', /^朋友圈$/, { until: '辅导员已核实 · 已结束' }])
})

test('where there are no settings, 林晴’s song opens the playlist', async () => {
  const she = await afterTheCall('019')
  await walk(she, ['讯息', /^朋友圈$/, '播放音乐', { until: '歌单直达' }, '返回朋友圈', '播放音乐'])
})

test('her moments are answered one reply at a time, and not by somebody who sleeps', async () => {
  const she = await afterTheCall('019')
  await walk(she, ['讯息', /^朋友圈$/])
  // A moment of nothing but blanks is held back with a hint.
  await post(she, ' ')
  expect(await she.text()).toContain('写点什么再发送吧')
  await goHome(she)
  await walk(she, ['讯息', /^朋友圈$/])
  await post(she, '【玩家名字】好累')
  await post(she, '饿了')
  // Two moments are waiting for answers. After 2.2 seconds the joke under the second must not be
  // there yet; ten seconds later both have been answered.
  await she.wait(2200)
  expect(await she.text()).not.toContain('关东煮')
  await she.wait(10_000)
  expect(await she.text()).toMatch(
    /饿了\n2045年9月9日 09:40\n周禾：……\n周禾：你等我买完关东煮就上楼收你手机\n小满\n【玩家名字】好累\n.*09:38\n周禾：会好的.*\n/,
  )
  // In this ending 林晴 is asleep, so her name must not occur anywhere in the stored moments, not
  // only not on the screen.
  expect(JSON.stringify((await secondPhoneOf(she)).hospitalMoments)).not.toContain('林晴')
})

test.each([
  ['what may mean anything', ['今天星期六？', '换了个新头像', '早']],
  ['grief', ['我害怕睡觉', '喘不上气', '都是我的错']],
  ['low spirits', ['好累', '好难过', '想哭']],
])('three moments of %s are not answered twice with the same words', async (_, texts) => {
  const she = await afterTheCall('019')
  await walk(she, ['讯息', /^朋友圈$/])
  for (const text of texts) await post(she, text)
  await she.wait(3000)
  const { hospitalMoments: moments = [] } = await secondPhoneOf(she)
  // Three moments must give three different texts; with one reply to each, a repeated sentence
  // would leave only two in the set.
  expect(new Set(moments.flatMap(({ replies }) => replies.map(({ text }) => text))).size).toBe(3)
})

// 我先走了 may be a farewell, so the joke skips that second moment and comes with the third. After
// 不想活了 it must not come at all: the lookahead searches the page from its beginning.
test.each([
  [
    'waits for her third one if the second may be dark',
    ['早', '我先走了', '饿了'],
    /饿了\n.*\n周禾：……\n周禾：你等我买完关东煮/,
  ],
  ['never comes after despair', ['不想活了', '早', '饿了'], /^(?!.*关东煮).*饿了\n.*\n周禾：眼睛歇会儿/s],
])('the joke about her second moment %s', async (_, texts, expected) => {
  const she = await afterTheCall('019')
  await walk(she, ['讯息', /^朋友圈$/])
  for (const text of texts) await post(she, text)
  await she.wait(10_000)
  expect(await she.text()).toMatch(expected)
})

test('in mourning she is not joked with, and who wants to die is taken at her word', async () => {
  const she = await afterTheCall('022')
  await walk(she, ['讯息', /^朋友圈$/])
  for (const text of ['早上好', '饿了', '我想去陪她']) await post(she, text)
  await she.wait(10_000)
  // The newest moment stands on top, so finding 12356 before 饿了 places it under the dark one and
  // not under an earlier one.
  expect(await she.text()).toMatch(/我想去陪她\n.*\n周禾：小满，我现在过来.*\n.*12356.*饿了\n/s)
  expect(await she.text()).not.toMatch(/关东煮|手机/)
  expect((await secondPhoneOf(she)).system.time).toBe('09:40')
})

test('she shops and writes, her apps stay where she left them, and the campus phone is untouched', async () => {
  const she = await afterTheCall('022')
  // The campus phone's state without the timeline and without the night's record, which holds the
  // second phone. What remains must be equal before and after all she does here.
  const campusSide = ({ timeline, story, ...rest }: GameState) => ({ ...rest, story: { ...story, dayFourSleep: null } })
  const before = campusSide(await stateOf(she))
  await walk(she, ['物资中心', '食品饮水', '购买天然饮用水', '去结账', '无人机派送', '确认支付', '查看订单'])
  expect(await she.text()).toMatch(/待配送[\s\S]*REAL-/)
  await goHome(she)
  await walk(she, ['日历', '下个月', '返回桌面', '备忘录', { field: '笔记内容', text: '拖鞋' }])
  expect(await she.text()).toContain('【关于林晴的治疗】')
  expect(await she.text()).not.toContain('梦里的线索')
  await walk(she, ['返回桌面', '点击此处返回主页', '继续上次游戏', '日历'])
  expect(await she.text()).toContain('2045年10月')
  expect(await secondPhoneOf(she)).toMatchObject({ game: { wallet: 259.5 }, shopCategory: '食品饮水', note: '拖鞋' })
  expect(campusSide(await stateOf(she))).toEqual(before)
})

// Single words do not decide: 没 makes 我没梦到 a no, but 我没忘记 is a yes. Naming a role from the dream
// counts when she claims or denies it for herself, as in 我也是普通生, and not when she asks what it is.
test.each([
  ...['我也梦到了', '经历过了', '不是梦', '我 也 是！', '我也是啊', '我没忘记', '我没忘记，我也做了这个梦'].map(
    (text) => [text, true] as const,
  ),
  ...['我也是普通生', '有，我也是', '我也在，我是小满', '一样', '我不是普通生，我是学生会的'].map(
    (text) => [text, true] as const,
  ),
  ...[
    '我没梦到',
    '忘了',
    '我不太记得',
    '不是说我也经历过',
    '什么啊',
    '什么学生会',
    '没有，没听说过普通生',
    '普通生是什么',
  ].map((text) => [text, false] as const),
])('"%s" says that she dreamed it too: %s', (text, does) => expect(sharedDreamIntent(text)).toBe(does))

// The last character is doubled. 𠮷 takes two UTF-16 units, so code that took the last unit would
// double half a character. A name that does not end in a Han character comes back whole.
test('her mother doubles only a Han character', () => {
  expect(['林小晴', 'Amy', '小𠮷'].map(motherNickname)).toEqual(['晴晴', 'Amy', '𠮷𠮷'])
})
