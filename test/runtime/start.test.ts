/*
 * Opens the built game in a browser and checks that it starts, finds its files and keeps its save
 * through reloads, damage and pauses. Two tests look at the build as well: one parses `game.js`
 * for its patterns, the other adds up the assets that the title menu asks for. Listeners for
 * requests can only be hung on a tab that is already open, so those tests reload to see a whole
 * start.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { parse, type Token, tokTypes } from 'acorn'
import { expect, test } from 'vitest'
import { megabytesOf } from '../files'
import { reloadAndContinue, startNewGame, stateOf } from '../her-game'
import { openInBrowser } from '../player'
import { gameFolder } from '../player/page'
import { serveInSubFolder } from './server'

test.each([
  ['the disk', async () => undefined],
  ['a sub-folder of a server', serveInSubFolder],
])('from %s, the game starts, finds its files and keeps its save', async (_, serve) => {
  const she = await openInBrowser({ url: await serve() })
  const notFound: string[] = []
  she.tab.on('response', (response) => response.status() >= 400 && notFound.push(response.url()))
  // From the disk a missing file has no status of 400 or more but is a failed request, so both
  // events are watched.
  she.tab.on(
    'requestfailed',
    (request) => request.failure()?.errorText.includes('NOT_FOUND') && notFound.push(request.url()),
  )
  await she.reload()
  await startNewGame(she, '阿满')
  await reloadAndContinue(she)
  await she.waitFor('校园墙')
  expect((await stateOf(she)).profile?.name).toBe('阿满')
  expect(notFound).toEqual([])
})

test('it starts where a pattern can’t look back', async () => {
  const LOOKS_BACK = /\(\?<[!=]/
  const code = readFileSync(join(gameFolder(), 'game.js'), 'utf8')
  // Regular expressions are taken from the parser's tokens, since a search of the raw code would
  // also hit strings and comments.
  const tokens: Token[] = []
  parse(code, { ecmaVersion: 'latest', onToken: tokens })
  const patterns = tokens.filter(({ type }) => type === tokTypes.regexp).map(({ start, end }) => code.slice(start, end))
  // Without this, the next check would also pass if no pattern had been found at all.
  expect(patterns.length).toBeGreaterThan(0)
  expect(patterns.filter((pattern) => LOOKS_BACK.test(pattern))).toEqual([])
  const she = await openInBrowser({
    prepare: (window) => {
      // Patterns built at run time don't show among the tokens, so the constructor refuses them
      // here. A named group such as `(?<year>` still passes, as only `=` or `!` after the `<` is
      // refused.
      window.RegExp = new Proxy(window.RegExp, {
        construct(Pattern, [source, flags]) {
          if (/\(\?<[!=]/.test(source)) throw new SyntaxError('Invalid group specifier name')
          return new Pattern(source, flags)
        },
      })
    },
  })
  await she.waitFor('开始新游戏')
})

test('the title menu loads less than 1 MB of pictures, sounds and fonts', async () => {
  const she = await openInBrowser()
  const files = new Set<string>()
  // A set, so that a file asked for twice is weighed once.
  she.tab.on('request', (request) => request.url().startsWith('file:') && files.add(fileURLToPath(request.url())))
  await she.tab.reload({ waitUntil: 'networkidle' })
  await she.waitFor('开始新游戏')
  const assets = [...files].filter((file) => file.includes('/assets/'))
  // Proves that the list holds the menu's picture; an empty one would keep to the limit too.
  expect(assets.join()).toContain('front-night')
  expect(megabytesOf(assets)).toBeLessThan(1)
})

test('a damaged save opens the recovery screen and stays as it is', async () => {
  // The text breaks off within the list, after a comma, so `JSON.parse` throws.
  const damaged = `{"story":{"started":true},"messages":{"linqing":[${'{"text":"在吗"},'.repeat(100)}`
  const she = await openInBrowser({ store: new Map([['nerrowin-v1', damaged]]) })
  await she.waitFor('游戏启动失败')
  expect(she.errors.splice(0)).toEqual([expect.stringContaining('SyntaxError')])
  await she.tap('查看错误详情')
  expect(await she.text()).toContain('SyntaxError')
  await she.tap('尝试修复并继续')
  await she.waitFor('修复暂时未完成')
  await she.reload()
  she.errors.splice(0)
  expect(she.store.get('nerrowin-v1')).toBe(damaged)
})

test('a pause saves at once and holds every animation', async () => {
  const she = await openInBrowser()
  const setActive = (active: boolean) =>
    she.inPage((window, active) => window.AndroidGameRuntime.setActive(active), active)
  const animations = () => she.inPage(({ document }) => document.getAnimations().map(({ playState }) => playState))
  await setActive(false)
  // Some animation must be there and paused, or the next line would hold for a page without any.
  expect(await animations()).toContain('paused')
  expect(await animations()).not.toContain('running')
  await setActive(true)

  await startNewGame(she)
  await she.wait(1000)
  const saved = she.store.get('nerrowin-v1')
  await she.tap(/^讯息/)
  await setActive(false)
  // There is no wait after the tap, so a changed text means that the pause itself wrote the save.
  expect(she.store.get('nerrowin-v1')).not.toBe(saved)
})
