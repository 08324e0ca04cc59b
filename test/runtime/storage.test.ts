/*
 * Puts the store and the archive of choice nodes through a browser storage that is full,
 * forbidden, damaged or written by another tab. The storage behind a page is a Map: tests fill it
 * with `ballast`, change it directly to act as another tab, and hand it to a second `openBare` to
 * act as a restart. `GameStorage` shows what the game reads, including saves that still wait in
 * memory, while `she.store` shows what was really written. Warnings to the player are collected in
 * `told`.
 */
import { describe, expect, test } from 'vitest'
import { pack, unpack } from '../../src/runtime/packing'
import { STORE_ROOM } from '../player/stand-ins'
import { openBare, SAVE } from './bare-page'

const NODES = `${SAVE}-choice-nodes`
const UNDECODABLE = '\u0001QVZ1:5:x'

/**
 * The keys need room too: with `roomLeft` at 10, the key `other` takes 5, and the 5 that remain
 * are too few even for the key of the save.
 */
const ballast = (roomLeft: number): [string, string] => ['other', 'x'.repeat(STORE_ROOM - roomLeft)]

describe('the store', () => {
  test('when full, warns once, keeps the newest save in memory and writes it when there is room', async () => {
    const { she, GameStorage, save, told } = await openBare(new Map([ballast(10)]))
    save('first')
    save('second')
    expect(told).toEqual(['浏览器存储空间不足，最新进度暂未保存；请勿刷新，程序会自动重试。'])
    expect(GameStorage.getItem(SAVE)).toBe('second')

    // The store stays full for 45 seconds, so the game must still be trying after that. Nothing
    // but a retry can write the save in the next 15.
    await she.wait(45_000)
    she.store.delete('other')
    await she.wait(15_000)
    expect(she.store.get(SAVE)).toBe('second')
  })

  test('drops a save that still waits once another tab has written a newer one', async () => {
    const { she, GameStorage, save } = await openBare(new Map([[SAVE, '{}'], ballast(10)]))
    save('a long first one')
    she.store.set(SAVE, 'newer')
    // The waiting save would fit from now on, so if it stays away, that is due to the newer one
    // and not to a lack of room.
    she.store.delete('other')
    expect(GameStorage.getItem(SAVE)).toBe('newer')
    await she.wait(60_000)
    expect(she.store.get(SAVE)).toBe('newer')
  })

  test('makes room by packing its own long values, and nobody else’s', async () => {
    const { she, GameStorage, save, told } = await openBare()
    const note = '记'.repeat(5000)
    // The two keys and the note take 5018 of the 5030 characters. The save needs 20 with its key
    // and finds 12, so it fits only once the note is packed.
    const [, foreign] = ballast(5030)
    she.store.set('other', foreign).set('nerrowin-note', note)
    save('{"day":1}')
    expect(told).toEqual([])
    expect(GameStorage.getItem('nerrowin-note')).toBe(note)
    // Compared outside of `expect`, so a failure prints `false` and not a text as long as the
    // store.
    expect(she.store.get('other') === foreign).toBe(true)
  })

  test('when forbidden, lets the game start, warns and keeps the save in memory', async () => {
    const { GameStorage, save, told, she } = await openBare(undefined, (window) => {
      const refuse = () => {
        throw new DOMException('Access is denied', 'SecurityError')
      }
      for (const store of [window.localStorage, window.sessionStorage]) {
        // With `length` refusing as well, even a look at the size of the store throws.
        Object.defineProperty(store, 'length', { get: refuse })
        Object.assign(store, { getItem: refuse, setItem: refuse, removeItem: refuse })
      }
    })
    save('first')
    await she.wait(10_000)
    // Unlike the warning for a full store, this one promises no retry.
    expect(told).toEqual(['浏览器禁止保存本地数据，最新进度暂未保存；请勿刷新。'])
    expect(GameStorage.getItem(SAVE)).toBe('first')
    expect(await she.text()).toBe('')
  })

  test('never writes over a value that it cannot decode, but puts it aside', async () => {
    const { she, save, told } = await openBare()
    // The two texts differ, so the second can't share the upper-case key with the first without
    // loss; it goes under that key with a `+`.
    for (const text of ['first', 'second']) {
      she.store.set(SAVE, UNDECODABLE + text)
      save(text)
    }
    expect([...she.store]).toEqual(
      expect.arrayContaining([
        [SAVE, 'second'],
        [SAVE.toUpperCase(), `${UNDECODABLE}first`],
        [`${SAVE.toUpperCase()}+`, `${UNDECODABLE}second`],
      ]),
    )
    expect(told).toEqual([])
  })
})

describe('the archive', () => {
  const node = (...lines: string[]) => ({
    title: '回复',
    checkpoint: { messages: { room: lines.map((id) => ({ id })) } },
  })

  test('stores what checkpoints share once, and hands out separate copies after a restart', async () => {
    const before = await openBare()
    before.ChoiceNodeStorage.put('a', node('shared-line'))
    // Assigning to `__proto__` on a plain object sets its prototype and adds no key, so a careless
    // archive would lose this id.
    before.ChoiceNodeStorage.put('__proto__', node('shared-line', 'later-line'))
    expect(unpack(before.she.store.get(NODES) ?? '').text.match(/shared-line/g)).toHaveLength(1)

    const { ChoiceNodeStorage } = await openBare(before.she.store)
    // Shortens only the copy that was handed out. If the archive gave away its own record, the
    // line would be missing from the next read.
    ChoiceNodeStorage.record<ReturnType<typeof node>>('a')?.checkpoint.messages.room.pop()
    expect(ChoiceNodeStorage.ids()).toEqual(['a', '__proto__'])
    expect(ChoiceNodeStorage.record('a')).toMatchObject(node('shared-line'))
    expect(ChoiceNodeStorage.record('__proto__')).toMatchObject(node('shared-line', 'later-line'))
    expect(ChoiceNodeStorage.details('a')).toEqual({ title: '回复' })
  })

  // The reading is met before its first step, in the middle and after its end. In the first two
  // cases one callback still waits, and `record` must give the whole node all the same.
  test.each([0, 3, 1000])('is whole after %i idle moments of reading', async (idleMoments) => {
    const lines = Array.from({ length: 3000 }, (_, index) => `line-${index}`)
    const before = await openBare()
    before.ChoiceNodeStorage.put('a', node(...lines))

    const waiting: IdleRequestCallback[] = []
    const { she, ChoiceNodeStorage } = await openBare(before.she.store, (window) => {
      // Idle callbacks pile up until the test runs them, and a `timeRemaining` of 0 makes each do
      // as little as it can.
      window.requestIdleCallback = (run) => waiting.push(run)
    })
    await she.wait(100)
    for (let moment = 0; moment < idleMoments; moment++) {
      waiting.shift()?.({ didTimeout: false, timeRemaining: () => 0 })
    }
    expect(waiting).toHaveLength(idleMoments === 1000 ? 0 : 1)
    expect(ChoiceNodeStorage.record('a')).toMatchObject(node(...lines))
  })

  test('loses nothing that another tab stores while it is being read', async () => {
    const first = await openBare()
    first.ChoiceNodeStorage.put('a', node(...Array.from({ length: 3000 }, (_, index) => `line-${index}`)))

    const waiting: IdleRequestCallback[] = []
    // The Map is copied, so the two pages write apart until the test carries the text of the first
    // over to the second.
    const { she, ChoiceNodeStorage } = await openBare(new Map(first.she.store), (window) => {
      window.requestIdleCallback = (run) => waiting.push(run)
    })
    await she.wait(100)
    const idle = () => waiting.shift()?.({ didTimeout: false, timeRemaining: () => 0 })
    idle()
    // One step of reading has been made on the old text by now, so what was read so far is out of
    // date.
    first.ChoiceNodeStorage.put('elsewhere', node())
    she.store.set(NODES, first.she.store.get(NODES) ?? '')
    while (waiting.length > 0) idle()
    ChoiceNodeStorage.put('here', node())
    expect((await openBare(she.store)).ChoiceNodeStorage.ids()).toEqual(['a', 'elsewhere', 'here'])
  })

  test('does not grow with checkpoints that were replaced', async () => {
    const { ChoiceNodeStorage, GameStorage } = await openBare()
    // The other 49 runs share one id, so of those only the last may remain, and lines that only
    // replaced checkpoints used have to leave the text.
    for (let run = 0; run < 50; run++) ChoiceNodeStorage.put(run === 3 ? 'kept' : 'replayed', node(`run-${run}`))
    expect(GameStorage.getItem(NODES)?.length).toBeLessThan(1000)
    expect(ChoiceNodeStorage.record('kept')).toMatchObject(node('run-3'))
    expect(ChoiceNodeStorage.record('replayed')).toMatchObject(node('run-49'))
  })

  test('takes over the older, plain form', async () => {
    const { ChoiceNodeStorage, GameStorage } = await openBare(new Map([[NODES, '{"old":{"a":[1,2],"b":[1,2]}}']]))
    ChoiceNodeStorage.put('new', {})
    // An entry that starts with 0 is a list and one with 1 a record of name and value pairs; a
    // number in brackets points to an entry. Both `[1,2]` are thus entry 0, `old` is entry 1, the
    // empty `new` is entry 2, and the root is entry 3.
    expect(GameStorage.getItem(NODES)).toBe(
      '{"format":"nerrowin-choice-nodes/1","entries":[[0,[1,2]],[1,[["a",[0]],["b",[0]]]],[1,[]],[1,[["old",[1]],["new",[2]]]]],"root":[3]}',
    )
  })

  // In the circular archive, field `a` of entry 0 points to entry 0 again, so following it would
  // never end.
  test.each([
    ['undecodable', UNDECODABLE],
    ['circular', pack('{"format":"nerrowin-choice-nodes/1","entries":[[1,[["a",[0]]]]],"root":[0]}').form],
  ])('makes way for a new one when it is %s, and she is told', async (_, stored) => {
    const { she, ChoiceNodeStorage, told } = await openBare(new Map([[NODES, stored]]))
    expect(ChoiceNodeStorage.ids()).toEqual([])
    expect(ChoiceNodeStorage.put('a', node())).toBe(true)
    // The old text is kept as it was stored, under the upper-case key, before the new archive
    // takes its place.
    expect(she.store.get(NODES.toUpperCase())).toBe(stored)
    expect(told).toEqual(['以前的抉择记录读不出来，已原样留存；之后的抉择会照常保存。'])
    expect((await openBare(she.store)).ChoiceNodeStorage.ids()).toEqual(['a'])
  })

  test('in a full store, warns once and loses no checkpoint', async () => {
    const { she, ChoiceNodeStorage, told } = await openBare(new Map([ballast(100)]))
    // `false` means that the node isn't written yet. It still waits in memory, and both nodes are
    // found in the store once there is room.
    expect([ChoiceNodeStorage.put('a', node()), ChoiceNodeStorage.put('b', node())]).toEqual([false, false])
    expect(told).toEqual(['浏览器存储空间不足，新抉择暂未保存；请勿刷新，程序会自动重试。'])
    she.store.delete('other')
    await she.wait(30_000)
    expect((await openBare(she.store)).ChoiceNodeStorage.ids()).toEqual(['a', 'b'])
  })

  test('in a full store, knows a checkpoint that still waits also after she has looked away', async () => {
    // Runs the callback at once and claims 100 ms of leisure, so reading doesn't have to wait for
    // an idle moment. `Number` is there because the browser's function returns a handle.
    const atLeisure = (run: IdleRequestCallback) => Number(run({ didTimeout: false, timeRemaining: () => 100 }))
    const { she, ChoiceNodeStorage } = await openBare(new Map([[NODES, '{"old":{}}'], ballast(100)]), (window) =>
      Object.assign(window, { requestIdleCallback: atLeisure }),
    )
    ChoiceNodeStorage.put('new', node())
    // The store knows only `old` at this point. If the archive forgot its memory and read the
    // store afresh, `new` would be lost.
    await she.inPage(({ document, Event }) => document.dispatchEvent(new Event('visibilitychange')))
    expect(ChoiceNodeStorage.ids()).toEqual(['old', 'new'])
  })
})
