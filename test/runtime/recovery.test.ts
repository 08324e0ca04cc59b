/*
 * Drives the recovery screen of the built page through saves that can't be read, starts that
 * throw, hang or never load, and a web view that lacks a feature. The tests use the shared bare
 * folder, or a copy of it with another `game.js`, and work the screen by its visible buttons. What
 * became of the saves is read from the store, and errors that a test expects are taken out of
 * `she.errors` with `splice(0)`.
 */
import { cpSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { parse } from 'acorn'
import { expect, test } from 'vitest'
import { pack, unpack } from '../../src/runtime/packing'
import { openInBrowser } from '../player'
import type { PageWindow } from '../player/page'
import { STORE_ROOM } from '../player/stand-ins'
import { bareFolder, openBare, SAVE } from './bare-page'
import { serveInSubFolder } from './server'

const BACKUP = 'campus-recovery-backup'
/**
 * Here `contacts` is a record keyed by index instead of a list. A repair can mend that, and gives
 * `[{ id: 'linqing' }]`.
 */
const MISSHAPEN = '{"contacts":{"0":{"id":"linqing"}}}'

/** The first start of the page fails; the one after a repair doesn't. */
function failAtFirst(window: PageWindow) {
  // The session's store outlives a reload, so once a repair has noted its progress there, the next
  // start is left alone.
  if (window.sessionStorage.getItem('campus-recovery-progress')) return
  Object.defineProperty(window, 'visualViewport', {
    get() {
      throw new Error('A bad start')
    },
  })
}

function pageWithBundle(name: string, bundle: string) {
  // Works on a copy, because the other tests still need the `game.js` of the shared folder.
  const folder = `${bareFolder}-${name}`
  cpSync(bareFolder, folder, { recursive: true })
  writeFileSync(join(folder, 'game.js'), bundle)
  return folder
}

// The three fail at later and later stages: in decoding, in telling whether the value is a game,
// and in mending a contact that is the number 7.
test.each([
  ['cannot be decoded', '\u0001QVZ1:5:x', 'Invalid compressed save'],
  ['is no game', JSON.stringify(Array(600).fill(0)), `存档内容无法识别：${SAVE}`],
  ['is beyond repair', pack('{"contacts":[7]}').form, 'Invalid contact record'],
])('a save that %s stays as it is', async (_, stored, reason) => {
  const { she, save } = await openBare(new Map([[SAVE, stored]]))
  expect(she.errors.splice(0)).toHaveLength(1)
  // Must have no effect after the failed start, or `{}` would replace the text that the repair
  // works from.
  save('{}')
  await she.tapWhenShown('尝试修复并继续', 8000)
  await she.waitFor('重试修复')
  expect(await she.text()).toContain(reason)
  expect(she.store.get(SAVE)).toBe(stored)
  // The backup holds the stored text itself, so even a form that can't be decoded is kept whole.
  expect(JSON.parse(she.store.get(BACKUP) ?? '').storage).toEqual({ [SAVE]: stored })
})

test.each([
  ['with room', 1_000_000],
  ['that is full to the last character', 0],
])(
  'in a store %s, the title menu is open to who knows that no save can be read, and they are kept',
  async (_, room) => {
    const saves = { [SAVE]: '\u0001QVZ1:5:x', [`${SAVE}-continue`]: '\u0001QVZ1:5:y' }
    // Keys count towards the room as well as values, hence `flat` over the entries. With a room of
    // 0, not one more character fits.
    const used = Object.entries(saves).flat().join('').length + 'other'.length
    const store = new Map(Object.entries({ ...saves, other: 'x'.repeat(STORE_ROOM - used - room) }))
    const { she } = await openBare(store)
    expect(she.errors.splice(0)).toHaveLength(1)
    await she.tapWhenShown('返回游戏主页', 8000)
    await she.waitFor('存档内容已坏，无法读取。现在可以返回游戏主页。')
    // The first tap only leads to the warning; the saves are moved by the second, which confirms
    // it.
    for (const [key, save] of Object.entries(saves)) expect(store.get(key)).toBe(save)
    await she.tap('返回游戏主页')
    await she.waitFor('正在重新打开游戏…')
    for (const [key, save] of Object.entries(saves)) {
      // The upper-case key is as long as the old one, so even a full store can hold the save once
      // the old entry is gone.
      expect([store.has(key), store.get(key.toUpperCase())]).toEqual([false, save])
    }
  },
)

test('a repair that cannot write all saves puts back those that it has written', async () => {
  const saves = { [SAVE]: MISSHAPEN, [`${SAVE}-continue`]: MISSHAPEN }
  // Two saves of 35 characters and the three keys take 106 of these 320, which leaves the repair
  // 214 to work with.
  const store = new Map(Object.entries({ ...saves, other: 'x'.repeat(STORE_ROOM - 320) }))
  const { she } = await openBare(store, failAtFirst)
  she.errors.splice(0)
  await she.tapWhenShown('返回游戏主页')
  await she.waitFor('The store is full')
  expect([store.get(SAVE), store.get(`${SAVE}-continue`)]).toEqual(Object.values(saves))
})

test.each([
  ['has room for a backup', 0],
  ['is more than half full', 3_000_000],
])('in a store that %s, a repair leads back into the game and leaves no backup behind', async (_, size) => {
  const ballast = `\u0001QVZ1:${'x'.repeat(size)}`
  const store = new Map(Object.entries({ [SAVE]: MISSHAPEN, 'nerrowin-ballast': ballast }))
  // For a page on the disk, Chromium now and then forgets the session's store in a reload.
  const url = await serveInSubFolder(bareFolder)
  const she = await openInBrowser({ folder: bareFolder, url, store, prepare: failAtFirst })
  await she.tapWhenShown('尝试修复并继续')
  await she.waitFor('恢复完成')
  await she.wait(450)
  expect(she.errors.splice(0)).toEqual([expect.stringContaining('A bad start')])
  expect(await she.text()).toBe('')
  // This is the word of the bare game's `continueGame`, so the repair went on into the game by
  // itself.
  expect(await she.inPage((window) => Reflect.get(window, 'runtime').told)).toEqual(['continued'])
  expect(JSON.parse(unpack(store.get(SAVE) ?? '').text).contacts).toEqual([{ id: 'linqing' }])
  expect(store.has(BACKUP)).toBe(false)
})

test('the recovery screen stands even when the bundle cannot be parsed', async () => {
  // The open function makes the parser refuse the whole bundle, so none of it runs and the screen
  // has to come from the page.
  const she = await openInBrowser({ folder: pageWithBundle('broken', '(function () {') })
  await she.waitFor('游戏启动失败', 8000)
  await she.tap('尝试修复并继续')
  await she.waitFor('游戏文件未完整加载')
  expect(she.errors.splice(0)).toEqual([expect.stringContaining('Unexpected end of input')])
})

test('a slow start is announced, then offered a repair, and still enters the game when it completes', async () => {
  // An empty bundle loads without an error but never reports that the start is complete, which
  // looks like a very slow one.
  const she = await openInBrowser({ folder: pageWithBundle('slow', '') })
  await she.waitFor('游戏正在启动', 8000)
  await she.waitFor('启动耗时较长', 30_000)
  await she.inPage((window) => window.BootRecovery?.complete(() => {}))
  expect(await she.text()).toBe('')
})

// No answer of the host may block the start. A refusal with a reason and a rejected promise are
// logged, while nonsense and a direct throw pass without a word.
test.each([
  ['takes it', () => ({ ok: true, path: 'saves/1.json' }), []],
  ['answers nonsense', () => 7, []],
  ['throws', () => JSON.parse(''), []],
  ['refuses it', () => ({ ok: false, error: '磁盘已满' }), ['存档备份失败：磁盘已满']],
  ['breaks its promise', () => Promise.reject(new Error('窗口已关闭')), ['窗口已关闭']],
])(
  'the desktop host is offered a backup at the start and %s, and the game starts',
  async (_, backupStorage, logged) => {
    const store = new Map([[SAVE, '{}']])
    const { window } = await openBare(store, (window) => Object.assign(window, { desktopWindow: { backupStorage } }))
    expect(window.BootRecovery?.blocked).toBe(false)
    expect(window.BootRecovery?.errors.map(({ message }) => message)).toEqual(logged)
  },
)

test('a web view that lacks a feature is sent to the compatibility page before it touches a save', async () => {
  const she = await openInBrowser({
    folder: bareFolder,
    prepare: (window) => {
      // The compatibility page goes through `prepare` as well, so the feature is taken away from
      // the game's page alone.
      if (window.location.pathname.endsWith('index.html')) Reflect.deleteProperty(window, 'WeakSet')
      Object.assign(window, { WebViewDiagnostics: { read: () => '{"provider":"com.HONOR.webview"}' } })
    },
  })
  await she.tapWhenShown('查看设备信息')
  expect(she.tab.url()).toContain('compatibility.html?missing=WeakSet')
  expect(she.store.size).toBe(0)
  // The diagnostics name only a provider, so the model has to be shown as unreadable.
  expect(await she.text()).toContain('设备型号\n无法读取')
  expect(await she.tab.getAttribute('#update', 'href')).toBe('market://details?id=com.HONOR.webview')
  await she.tab.dispatchEvent('#update', 'click')
  expect(await she.text()).toContain('更新系统浏览器')
})

test.each(['index.html', 'compatibility.html'])('the first script of %s is one that any web view can read', (page) => {
  // If no script is found, the '?' in its place fails to parse, so the test can't pass on nothing.
  const [, script = '?'] = /<script>(.*?)<\/script>/s.exec(readFileSync(join(bareFolder, page), 'utf8')) ?? []
  // An engine that meets syntax it doesn't know runs no line of that script, so it couldn't even
  // send the player on to the other page.
  expect(() => parse(script, { ecmaVersion: 3 })).not.toThrow()
})
