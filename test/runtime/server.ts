import { preview } from 'vite'
import { onTestFinished } from 'vitest'
import { gameFolder } from '../player/page'

/** Answers the page's address. The server stops with the test. */
export async function serveInSubFolder(outDir = gameFolder()) {
  const server = await preview({
    configFile: false,
    base: '/games/校园/',
    appType: 'mpa',
    build: { outDir },
    preview: { host: '127.0.0.1', port: 0 },
  })
  onTestFinished(() => server.close())
  return server.resolvedUrls?.local[0] ?? 'about:blank'
}
