/*
 * Compares the source in src with the files beside it and with the game folder. Some checks only
 * read files: named media exist, the assets stay under a size, and no code file is left
 * unimported. Others open a real browser, to load each media file and to see which font draws each
 * Chinese character.
 */
import { existsSync, readFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { expect, test } from 'vitest'
import { filesIn, megabytesOf } from '../files'
import { openInBrowser } from '../player'
import { gameFolder } from '../player/page'

/**
 * The quotes are looked at but not taken, so 'assets/a.png' gives assets/a.png. Text with spaces
 * or ${} does not match.
 */
const QUOTED = /(?<=["'`])[\w/][\w./-]*(?=["'`])/g
/**
 * Has no g flag on purpose of use with test(): with one, each call would start where the last
 * match ended and pass over paths.
 */
const MEDIA = /\.(?:png|jpe?g|webp|gif|svg|mp3|ogg|wav|m4a)$/

const shipped = filesIn(join(gameFolder(), 'assets'))

test('every picture and sound that the source names is there', () => {
  const quoted = new Set(filesIn('src').flatMap((file) => readFileSync(file, 'utf8').match(QUOTED) ?? []))
  const named = [...quoted].filter((words) => MEDIA.test(words))
  // An empty list would have nothing missing and pass without checking anything.
  expect(named.length).toBeGreaterThan(0)
  const missing = named.filter((path) => !existsSync(join('public', path)))
  expect(missing, 'there is no such file in public/; a path begins with `assets/`').toEqual([])
})

test('the browser can open every one of them', async () => {
  const she = await openInBrowser()
  const paths = shipped.filter((file) => MEDIA.test(file)).map((file) => relative(gameFolder(), file))
  const unreadable = await she.inPage(async ({ document }, paths) => {
    const failed: string[] = []
    for (const path of paths) {
      const media = document.createElement(/mp3$|ogg$|wav$|m4a$/.test(path) ? 'audio' : 'img')
      // The listeners are added before src is set, so no outcome is missed; the first event
      // settles the promise.
      const { type } = await new Promise<Event>((resolve) => {
        for (const outcome of ['load', 'canplay', 'error']) media.addEventListener(outcome, resolve)
        media.src = path
      })
      if (type === 'error') failed.push(path)
    }
    return failed
  }, paths)
  expect(unreadable).toEqual([])
})

test('the system’s font has every Chinese character of the code', async () => {
  const code = filesIn('src').filter((file) => !file.endsWith('.json'))
  const characters = new Set(code.flatMap((file) => readFileSync(file, 'utf8').match(/\p{Script=Han}/gu) ?? []))
  const she = await openInBrowser()
  await she.inPage(
    async ({ document }, characters) => {
      const text = characters.join('')
      // One <i> for each character, in the order of the set, so that the position of a node below
      // identifies its character.
      document.body.innerHTML = `<p style="font: 1em 'Phone Song'"><i>${characters.join('</i><i>')}</i></p>`
      await document.fonts.load('1em "Phone Song"', text)
      // Reading the height forces a layout, so the text has been laid out before its fonts are
      // asked for.
      return document.body.offsetHeight
    },
    [...characters],
  )
  const tools = await she.tab.context().newCDPSession(she.tab)
  const { root } = await tools.send('DOM.getDocument')
  const { nodeIds } = await tools.send('DOM.querySelectorAll', { nodeId: root.nodeId, selector: 'i' })
  await tools.send('CSS.enable')
  const fonts = await Promise.all(nodeIds.map((nodeId) => tools.send('CSS.getPlatformFontsForNode', { nodeId })))
  // A character counts as lacking when its first font is not a loaded web font, or when no font is
  // reported.
  const lacking = [...characters].filter((_, place) => !fonts[place]?.fonts[0]?.isCustomFont)
  expect(lacking.join(''), 'it lacks these: `npm run font` in art/ adds them').toBe('')
})

test('together they stay under 20 MB', () => {
  expect(megabytesOf(shipped)).toBeLessThan(20)
})

/** They stand in the page itself. */
const ENTRIES = /^src\/(main|runtime\/head\/.+)\./

test('every file of the code is imported by another', () => {
  const code = filesIn('src').filter((file) => /\.tsx?$/.test(file))
  // Resolves relative imports against the importing file: '../c' in src/a/b.ts becomes src/c.
  // Below, src/c.ts and src/c/index.ts are both shortened to that form.
  const imports = code.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/(?:from|import) '(\..+?)'/g)].map(([, path = '']) =>
      join(dirname(file), path),
    ),
  )
  expect(
    code.filter((file) => !ENTRIES.test(file) && !imports.includes(file.replace(/(\/index)?\.tsx?$/, ''))),
    'nothing of these is in the game: add the segment, or call the set-up, in the `index.ts` of its day or in `src/main.ts`',
  ).toEqual([])
})
