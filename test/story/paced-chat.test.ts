import { expect, test } from 'vitest'
import { branch, line, mark, pause, recalled, type Scripts, typing } from '../../src/story/chat/rows'
import { say } from '../../src/story/choices'
import { BY_SCRIPT, type FieldNames } from '../../src/story/cursor'
import { goHome, reloadAndContinue, stateOf } from '../her-game'
import type { Player } from '../player'
import { BEGINS, NOTE_CUES, type Rehearsal, rehearse } from './rehearsal'

const INTERVAL = 2700
type Made = Scripts<Rehearsal, string, string>

const play = (scripts: Made, fields?: FieldNames<Rehearsal>) =>
  rehearse(({ segment, pacedChat, sendAway }) => [
    segment('rehearsal', {
      ...BEGINS,
      begin: () => sendAway('zhouhe', { cause: 'day0-rule' }),
      plays: [pacedChat({ prefix: 'r', chat: 'room408', scripts, fields, on: NOTE_CUES })],
    }),
  ])

async function openChat(she: Player, name = '408宿舍') {
  await goHome(she)
  await she.tap(/^讯息(，|$)/)
  await she.tap(new RegExp(`^${name}`))
}

async function written(she: Player, chat = 'room408') {
  const messages = (await stateOf(she)).messages[chat] ?? []
  return messages.filter(({ id, type }) => /^[rs]-/.test(id) && type !== 'time')
}

const texts = async (she: Player, chat?: string) => (await written(she, chat)).map(({ text }) => text).join(' ')

const ABC = [line('linqing', 'a'), line('linqing', 'b'), line('linqing', 'c')]

test.each([
  { arrives: 'anywhere', away: 'a b c', afterAGlance: 'a b c', underASheet: 'a b c', undisturbed: undefined },
  { arrives: 'once-opened', away: 'a', afterAGlance: 'a b c', underASheet: 'a b c', undisturbed: undefined },
  { arrives: 'in-chat', away: '', afterAGlance: '', underASheet: 'a b c', undisturbed: undefined },
  { arrives: 'then-in-chat', away: 'a', afterAGlance: 'a', underASheet: 'a b c', undisturbed: undefined },
  { arrives: 'in-chat', undisturbed: true, away: '', afterAGlance: '', underASheet: '' },
] as const)('lines that arrive $arrives', async ({ arrives, undisturbed, ...expected }) => {
  const she = await play({ first: { arrives, undisturbed, rows: ABC } })
  const aWhile = () => she.wait(10_000).then(() => texts(she))
  const away = await aWhile()
  await openChat(she)
  await goHome(she)
  const afterAGlance = await aWhile()
  await openChat(she)
  await she.tap('更多选项')
  expect({ away, afterAGlance, underASheet: await aWhile() }).toEqual(expected)
})

test.each([
  { departed: undefined, afterOneInterval: 'a b', inTheEnd: 'a b' },
  { departed: 'cost-a-wait', afterOneInterval: 'a', inTheEnd: 'a b' },
  { departed: 'still-write', afterOneInterval: 'a echo', inTheEnd: 'a echo b' },
] as const)('the lines of the departed: $departed', async ({ departed, afterOneInterval, inTheEnd }) => {
  const she = await play({
    first: { departed, rows: [line('linqing', 'a'), line('zhouhe', 'echo'), line('linqing', 'b')] },
  })
  await she.wait(INTERVAL + 300)
  expect(await texts(she)).toBe(afterOneInterval)
  await she.wait(INTERVAL)
  expect(await texts(she)).toBe(inTheEnd)
})

test('two people never write in the same instant, also where the end was to come with the first one’s line', async () => {
  const inserts = { 1: () => [{ ...line('chenyue', 'b'), id: 'r-extra' }] }
  const she = await play({ first: { rows: [line('linqing', 'a', { wait: 0 })], inserts } })
  await she.wait(INTERVAL - 300)
  expect(await texts(she)).toBe('a')
  await she.wait(600)
  expect(await texts(she)).toBe('a b')
})

test('a line bears its own time, or that of its script, and the clock passes midnight', async () => {
  const she = await play({
    first: {
      clock: (row) => `23:5${row}`,
      rows: [...ABC.slice(0, 2), line('linqing', 'c', { at: '00:02' })],
      next: 'next',
    },
    next: { rows: [line('linqing', 'd')] },
  })
  await she.wait(4 * INTERVAL)
  expect((await written(she)).map(({ id, gameDate, time }) => `${id} ${gameDate} ${time}`)).toEqual([
    'r-first-0 2045-09-07 23:50',
    'r-first-1 2045-09-07 23:51',
    'r-first-2 2045-09-08 00:02',
    'r-next-0 2045-09-08 00:02',
  ])
})

test('her lines wait for one tap, also over a reload, and again only where the script forces it', async () => {
  const rows = [line('linqing', 'a'), line('me', '一'), line('me', '二'), line('me', '三', { forceTap: true })]
  const she = await play({ first: { rows } })
  await openChat(she)
  await she.wait(20_000)
  await reloadAndContinue(she)
  await she.tap('一')
  await she.wait(20_000)
  expect(await texts(she)).toBe('a 一 二')
  await she.tap('三')
  expect(await texts(she)).toBe('a 一 二 三')
})

test('two chats each keep a waiting reply of their own', async () => {
  const she = await rehearse(({ segment, pacedChat }) => {
    const chat = (prefix: string, chat: 'room408' | 'linqing') => [
      pacedChat<Rehearsal, string>({ prefix, chat, on: {}, scripts: { first: { rows: [line('me', `回${prefix}`)] } } }),
    ]
    return [
      segment('rehearsal', { ...BEGINS, plays: chat('r', 'room408') }),
      segment('secondRehearsal', { ...BEGINS, plays: chat('s', 'linqing') }),
    ]
  })
  await openChat(she)
  await she.tapWhenShown('回r')
  await openChat(she, '林晴')
  await she.tapWhenShown('回s')
  expect([await texts(she), await texts(she, 'linqing')]).toEqual(['回r', '回s'])
})

test.each([
  { asksAtOnce: undefined, offered: false },
  { asksAtOnce: true, offered: true },
] as const)('a choice lets her read the last line first (at once: $asksAtOnce)', async ({ asksAtOnce, offered }) => {
  const she = await play({ first: { asksAtOnce, rows: [line('linqing', 'a')], choice: { options: [say('好的呀')] } } })
  await she.wait(20_000)
  await openChat(she)
  await she.wait(INTERVAL - 100)
  expect((await she.text()).includes('好的呀')).toBe(offered)
  await she.wait(100)
  await she.tap('好的呀')
  expect(await texts(she)).toBe('a 好的呀')
})

test('her answers also come when their moment passes while the question is being drawn', async () => {
  const she = await play({
    first: { arrives: 'once-opened', rows: [line('linqing', 'a')], next: 'asks' },
    asks: { choice: { options: [say('好的呀')] } },
  })
  await she.wait(INTERVAL + 50)
  await openChat(she)
  // Here drawing costs no time. On a slow phone it does, and she has opened the chat between two beats.
  await she.inPage(({ document, GameClock }) => {
    const { now } = GameClock
    let drawing = 0
    GameClock.now = () => now() + drawing
    Object.defineProperty(document.querySelector('#composer textarea'), 'placeholder', {
      set() {
        drawing = 100
      },
    })
  })
  await she.wait(INTERVAL + 200)
  expect(await she.text()).toContain('好的呀')
})

test('she answers silently, and in her own words', async () => {
  const she = await play({
    first: { choice: { options: [say('不回', { silent: true, cue: 'kept-quiet', next: 'name' })] } },
    name: { typed: { label: '写下名字', maxLength: 8 }, next: 'last' },
    last: { rows: [line('linqing', 'a')] },
  })
  await openChat(she)
  await she.tapWhenShown('不回')
  await she.waitFor('写下名字')
  await she.type('写下名字', ' <b>温宁 ')
  await she.press('Enter')
  await she.wait(INTERVAL + 100)
  expect([await texts(she), (await stateOf(she)).story.rehearsal?.cues]).toEqual(['<b>温宁 a', ['kept-quiet']])
})

test('rows that are no lines: typing, a pause, a mark, a branch', async () => {
  const she = await play({
    first: {
      rows: [
        typing('linqing', 1000),
        recalled('linqing', ''),
        pause(5000),
        mark('marked'),
        line('linqing', 'not now', { when: () => false }),
        branch(() => false, 'never'),
        branch(() => true, 'aside'),
        line('linqing', 'passed over'),
      ],
    },
    never: { rows: [line('linqing', 'never')] },
    aside: { chat: 'linqing', rows: [line('linqing', 'a')], untilRead: 2000, cue: 'read' },
  })
  await openChat(she)
  await she.waitFor('正在输入')
  await she.waitFor('消息已撤回', 1200)
  expect(await she.text()).not.toContain('正在输入')
  await she.wait(60_000)
  const { story } = await stateOf(she)
  expect([await texts(she), await texts(she, 'linqing'), story.rehearsal?.cues]).toEqual(['', 'a', ['marked']])
  await openChat(she, '林晴')
  await she.wait(60_000)
  expect((await stateOf(she)).story.rehearsal?.cues).toEqual(['marked', 'read'])
})

test('a remaining wait runs down only while its script may go on', async () => {
  const rows = [line('linqing', 'a', { wait: 5000 }), line('linqing', 'b')]
  const she = await play({ first: { arrives: 'in-chat', rows } }, { remaining: 'remaining' })
  await openChat(she)
  await she.wait(4000)
  await goHome(she)
  await she.wait(60_000)
  await openChat(she)
  await she.wait(800)
  expect(await texts(she)).toBe('a')
  await she.wait(400)
  expect(await texts(she)).toBe('a b')
})

test('a record that names its script goes from rows to choice to the next phase, and notes what she chose', async () => {
  const options = [
    say('藏起来的', { when: () => false }),
    say('说不出口的', { requires: () => false }),
    say('问问她', { text: '你还好吗', next: 'done' }),
  ]
  const scripts: Made = {
    one: { rows: [line('linqing', 'a')], next: 'two' },
    two: {
      rows: [line('linqing', 'c')],
      inserts: { 0: () => [{ ...line('linqing', 'b'), id: 'r-extra' }] },
      choice: { options },
    },
  }
  const she = await rehearse(({ segment, pacedChat }) => {
    const chat = pacedChat<Rehearsal, string, string>({
      prefix: 'r',
      chat: 'room408',
      scripts,
      fields: BY_SCRIPT,
      on: {},
    })
    const defaults = { ...BEGINS.defaults, decisions: {} }
    return [segment('rehearsal', { ...BEGINS, defaults, begin: (record) => chat.start(record, 'one'), plays: [chat] })]
  })
  await openChat(she)
  await she.waitFor('问问她')
  expect((await stateOf(she)).story.rehearsal).toMatchObject({ phase: 'choice', script: 'two', index: 1 })
  expect(await she.text()).toMatch(/c\n？？？\n问问她/)
  await expect(she.tap('？？？')).rejects.toThrow('Nothing to tap')
  await she.tap('问问她')
  expect(await texts(she)).toBe('a b c 你还好吗')
  expect((await stateOf(she)).story.rehearsal).toMatchObject({ phase: 'done', decisions: { two: 2 } })
})

test.each([
  ['past the departed', [line('zhouhe', 'gone'), line('linqing', '【玩家名字】？')], 'r-first-1 小满？'],
  ['in the script that follows', [], 'r-next-0 b'],
  ['past a row that only keeps a place', [pause(0), line('linqing', 'a')], 'r-first-1 a'],
  ['not past a pause', [pause(1000), line('linqing', 'a')], undefined],
  ['her own, which will wait for a tap', [line('me', 'a')], 'r-first-0 a, after a tap'],
])('the next line is told without being written: %s', async (_, rows, expected) => {
  let next: string | undefined = 'not asked'
  const she = await rehearse(({ segment, pacedChat, sendAway }) => {
    const scripts: Made = { first: { rows, next: 'next' }, next: { rows: [line('linqing', 'b')] } }
    const chat = pacedChat<Rehearsal, string, string>({ prefix: 'r', chat: 'room408', on: {}, scripts })
    function begin(record: Rehearsal) {
      sendAway('zhouhe', { cause: 'day0-rule' })
      chat.start(record, 'first')
      const line = chat.nextLine?.(record)
      next = line && `${line.id} ${line.text}${line.needsTap ? ', after a tap' : ''}`
    }
    return [segment('rehearsal', { ...BEGINS, begin, plays: [chat] })]
  })
  expect([next, await texts(she)]).toEqual([expected, ''])
})
