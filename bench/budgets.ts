/** Prints what the game may cost beside what it costs, in Chromium as slow as a cheap phone, at the end of the story. */
import { loadavg } from 'node:os'
import { join } from 'node:path'
import { beforeAll, test } from 'vitest'
import { openInBrowser } from '../test/player'
import { buildPage } from '../test/player/build'
import { gameFolder } from '../test/player/page'
import { storeWithEverything } from '../test/whole-game/every-way'
import { boardWithCards, boardWithSlider, type Game, lastEvening, lastEveningAtHome, theEnd } from './games'
import * as measures from './measures'
import { middleOf, type Phone } from './watches'

/**
 * Handed to the browser with each page and printed in the heading. The memory row alone overrides
 * it with 1, since it counts bytes and not time.
 */
const SLOWDOWN = 4

/**
 * The game as it is built for players, without `window.bench`, so only measures that work from
 * outside the page can use it.
 */
const SHIPPED = { folder: gameFolder(), slowdown: SLOWDOWN }
/**
 * A second build with `window.bench` in it, which the measures that write lines or store
 * checkpoints call. It lies beside the game's folder and not inside, so the row for the size of
 * the whole game does not count it.
 */
const TIMED = { folder: join(gameFolder(), '../timed-game'), slowdown: SLOWDOWN }

const BOTH_PHONES = [lastEvening, theEnd]

type Measure = (she: Phone) => Promise<number>

/**
 * Each figure gets its own page and store, so nothing that one measure loads or saves reaches the
 * next. Games made by `played` are walked through once and then handed out as copies.
 */
async function takeOnce(page: typeof SHIPPED, game: Game, measure: Measure) {
  const she = await openInBrowser({ ...page, store: await game(), time: 'real' })
  const figure = await measure(she)
  // She herself stays until the row is done, when the errors of her page are looked at.
  await she.tab.close()
  return figure
}

/** Of several games, the one that costs most counts. */
const on = (page: typeof SHIPPED, games: Game[], measure: Measure) => async () => {
  const figures: number[] = []
  // One after the other, because pages running side by side would slow each other down.
  for (const game of games) figures.push(await takeOnce(page, game, measure))
  return Math.max(...figures)
}

/**
 * The middle one counts, so a single stray start does not decide: 240, 900 and 250 ms give 250.
 */
const STARTS = 3

/** What she does for the first time costs more than what she does again, so each time has a fresh page. */
const atFirst =
  (page: typeof SHIPPED, games: Game[], ...measures: Measure[]) =>
  async () => {
    // One middle figure for each pair of game and measure. The jumps row has one game and three
    // measures, so it opens nine pages, and the slowest of its three middle figures is the result.
    const figures: number[] = []
    for (const game of games) {
      for (const measure of measures) {
        const starts: number[] = []
        for (let start = 0; start < STARTS; start++) starts.push(await takeOnce(page, game, measure))
        figures.push(middleOf(starts))
      }
    }
    return Math.max(...figures)
  }

/**
 * Each measure must return its figure in the unit of its row. The first column is also the name of
 * the test, which the word given to `bench/run.js` is matched against.
 */
const ROWS: [what: string, budget: number, unit: string, measure: () => Promise<number> | number][] = [
  ['title menu on the screen, from the disk', 1000, 'ms', on(SHIPPED, [theEnd], measures.titleMenu)],
  ['longest task under the title menu', 50, 'ms', atFirst(SHIPPED, [theEnd], measures.underTheMenu)],
  ['first: continuing, with its pictures', 250, 'ms', atFirst(SHIPPED, BOTH_PHONES, measures.continuing)],
  ['first: the slowest of several jumps from the map', 250, 'ms', atFirst(SHIPPED, [theEnd], ...measures.jumps)],
  ['first: the messenger, with its pictures', 150, 'ms', atFirst(SHIPPED, [lastEveningAtHome], measures.messenger)],
  ['first: the help group, with its pictures', 150, 'ms', atFirst(SHIPPED, [lastEveningAtHome], measures.helpGroup)],
  ['first: the wall, with its pictures', 150, 'ms', atFirst(SHIPPED, [lastEveningAtHome], measures.wall)],
  ['first: the widest tab of the map', 300, 'ms', atFirst(SHIPPED, [theEnd], measures.widestTab)],
  ['first: storing a checkpoint', 100, 'ms', atFirst(TIMED, BOTH_PHONES, measures.firstCheckpoint)],
  ['storing a later one', 100, 'ms', on(TIMED, BOTH_PHONES, measures.checkpoint)],
  ['one scripted line: change, redraw, save', 50, 'ms', on(TIMED, BOTH_PHONES, measures.scriptedLine)],
  ['its save against one written the plain way', 33, '%', on(TIMED, BOTH_PHONES, measures.saveAgainstPlain)],
  ['tap to next frame, the slowest of several apps', 100, 'ms', on(SHIPPED, [lastEvening], measures.tap)],
  ['a chat of 1,000 messages, opened again', 70, 'ms', on(TIMED, [lastEvening], measures.longChat)],
  ['longest task: the wall, likes climbing', 50, 'ms', on(TIMED, [lastEvening], measures.climbingLikes)],
  ['longest task: dragging the map', 50, 'ms', on(SHIPPED, [theEnd], measures.draggingTheMap)],
  ['longest task: dragging a card on a board', 50, 'ms', on(SHIPPED, [boardWithCards], measures.draggingACard)],
  ['longest task: dragging a slider on a board', 50, 'ms', on(SHIPPED, [boardWithSlider], measures.draggingASlider)],
  ['idle with a chat open, busy', 3, '%', on(SHIPPED, [lastEvening], measures.idle)],
  [
    'memory after 1,000 lines and back to the title',
    5,
    'MB',
    on({ ...TIMED, slowdown: 1 }, [lastEvening], measures.memory),
  ],
  ['the store after all 24 endings, in characters', 2600, 'k', () => storeWithEverything().then(measures.thousands)],
  ['the whole game, pictures and sounds', 30, 'MB', () => measures.size(gameFolder())],
]

const print = (what: string, measured: string, budget: string, verdict = '') =>
  console.log(`${what.padEnd(50)}${measured.padStart(12)}${budget.padStart(12)}  ${verdict}`)

beforeAll(async () => {
  // Has to be done before the first row that uses `TIMED`, as its folder is filled here.
  await buildPage(TIMED.folder, { entry: join(import.meta.dirname, 'timed-game.ts') })
  console.log(`Processor ${SLOWDOWN} times slower; load of this machine ${loadavg()[0]?.toFixed(1)}. Medians.\n`)
  print('', 'measured', 'budget')
})

for (const [what, budget, unit, measure] of ROWS) {
  test(what, async () => {
    const measured = await measure()
    const figure = (value: string | number) => `${value} ${unit.padEnd(2)}`
    // The verdict compares the unrounded figure, so 50.04 against 50 prints as 50.0 and still says
    // OVER. A figure equal to its budget is within it. Going over only marks the row; the test
    // fails when a measure throws.
    print(what, figure(measured.toFixed(1)), figure(budget), measured > budget ? 'OVER' : '')
  })
}
