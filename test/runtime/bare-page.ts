/** The real page around the bare runtime, for tests that need no story. */
import { join } from 'node:path'
import { openGame, type Store } from '../player'
import { buildPage } from '../player/build'
import { gameFolder, type PageWindow } from '../player/page'
import type { Runtime } from './bare-game'

export const SAVE = 'nerrowin-v1'

/**
 * The process id keeps test processes that run side by side from building into one folder.
 */
export const bareFolder = join(gameFolder(), `../bare-${process.pid}`)
await buildPage(bareFolder, { entry: join(import.meta.dirname, 'bare-game.ts') })

/**
 * The default Map is made anew for each call, so two pages share a store only when a test passes
 * it on.
 */
export async function openBare(store: Store = new Map(), prepare?: (window: PageWindow) => void) {
  const she = await openGame({ folder: bareFolder, store, prepare })
  const window = await she.inPage((window) => window)
  return { she, window, ...(Reflect.get(window, 'runtime') as Runtime) }
}
