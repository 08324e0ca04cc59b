/** Prints what the game may cost beside what it costs, in Chromium as slow as a cheap phone, late in the story. */
import { mkdtempSync, rmSync } from 'node:fs'
import { loadavg, tmpdir } from 'node:os'
import { join } from 'node:path'
import { openInBrowser } from '../test/player'
import { buildPage } from '../test/player/build'
import { closeChromium } from '../test/player/chromium'
import * as measures from './measures'

const SLOWDOWN = 4

const folder = mkdtempSync(join(tmpdir(), 'quillmere-bench-'))
const game = join(folder, 'game')
const madeGame = join(folder, 'made-game')

function report(what: string, measured: number, budget: number, unit: string) {
  const figure = (value: string | number) => `${value} ${unit.padEnd(2)}`.padStart(12)
  console.log(`${what.padEnd(50)}${figure(measured.toFixed(1))}${figure(budget)}  ${measured > budget ? 'OVER' : ''}`)
}

async function playFourDays() {
  const she = await openInBrowser({ folder: madeGame })
  await she.inPage(({ bench }) => bench.playFourDays())
  await she.close()
  return she.store
}

try {
  await buildPage(game)
  await buildPage(madeGame, { entry: join(import.meta.dirname, 'made-game.ts') })
  const store = await playFourDays()

  async function on(page: string, measure: (she: measures.Phone) => Promise<number>, slowdown = SLOWDOWN) {
    const she = await openInBrowser({ folder: page, store: new Map(store), slowdown, time: 'real' })
    const measured = await measure(she)
    await she.close()
    if (she.errors.length > 0) throw new Error(she.errors.join('\n'))
    return measured
  }

  const stored = [...store.values()].join('').length.toLocaleString('en')
  console.log(`Processor ${SLOWDOWN} times slower; load of this machine ${loadavg()[0]?.toFixed(1)}. Medians.`)
  console.log(`2,500 messages, 60 posts and 60 checkpoints take ${stored} characters of the store.\n`)
  console.log(`${''.padEnd(50)}${'measured'.padStart(12)}${'budget'.padStart(12)}`)

  report('title menu on the screen, from the disk', await on(game, measures.titleMenu), 1000, 'ms')
  report('one scripted line: change, redraw, save', await on(madeGame, measures.scriptedLine), 50, 'ms')
  report('storing a checkpoint', await on(madeGame, measures.checkpoint), 100, 'ms')
  report('storing the first checkpoint after a start', await on(madeGame, measures.firstCheckpoint), 100, 'ms')
  report('tap to next frame, the slowest of several apps', await on(game, measures.tap), 100, 'ms')
  report('opening a chat of 1,000 messages', await on(game, measures.longChat), 300, 'ms')
  report('wall with 60 posts, likes climbing: longest task', await on(madeGame, measures.wall), 50, 'ms')
  report('idle with a chat open, busy', await on(game, measures.idle), 3, '%')
  report('memory after 1,000 lines and back to the title', await on(madeGame, measures.memory, 1), 5, 'MB')
  report('the whole game, pictures and sounds', measures.size(game), 30, 'MB')
} finally {
  await closeChromium()
  rmSync(folder, { recursive: true, force: true })
}
