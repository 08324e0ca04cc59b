/** Builds the page once for a run of the tests, into a folder of its own, so that several runs can share one tree. */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'

const GAME_ENTRY = '/src/main.ts'

/** The page as it ships, with a source map beside it. Another entry gives the same page around another bundle. */
export async function buildPage(outDir: string, { entry }: { entry?: string } = {}) {
  // Under the test runner's own value the bundle would be a development build.
  const before = process.env.NODE_ENV
  process.env.NODE_ENV = 'production'
  await build({
    root: join(import.meta.dirname, '../..'),
    logLevel: 'warn',
    resolve: { alias: entry ? { [GAME_ENTRY]: entry } : {} },
    build: { outDir, emptyOutDir: true, sourcemap: 'hidden' },
  }).finally(() => Object.assign(process.env, { NODE_ENV: before ?? 'production' }))
}

export async function setup() {
  const folder = await mkdtemp(join(tmpdir(), 'quillmere-'))
  const remove = () => rm(folder, { recursive: true, force: true })
  process.env.GAME_FOLDER = join(folder, 'game')
  await buildPage(process.env.GAME_FOLDER).catch(async (error) => {
    await remove()
    throw error
  })
  return remove
}
