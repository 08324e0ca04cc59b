/** The main road through the story. It is walked once in a run of the tests, and her store is kept at each morning. */
import { existsSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import type { GameState } from '../src/phone/records'
import { DAY_ZERO } from './days/day-zero'
import { DAY_FOUR } from './days/four/day-four'
import { DAY_FIVE } from './days/hospital/day-five'
import { DAY_ONE } from './days/one/day-one'
import { DAY_THREE } from './days/three/day-three'
import { DAY_TWO } from './days/two/day-two'
import { continueWith, startNewGame } from './her-game'
import { openGame, type Player, type Store } from './player'
import { gameFolder } from './player/page'
import { type Step, walk } from './walk'

/** A day's walk begins on its title card, and ends on that of the next day. The last puts the last card away. */
export const MAIN_ROAD: (readonly Step[])[] = [DAY_ZERO, DAY_ONE, DAY_TWO, DAY_THREE, DAY_FOUR, DAY_FIVE]

/** She takes a person's time, and so stays on each screen until its checkpoint has been stored. */
export const unhurried = (she: Player) => ({ looks: () => she.wait(200) })

/** A player who has come along the main road to the first moment of a day. */
export async function morningOf(day: number, options: { seed?: number } = {}): Promise<Player> {
  const she = await openGame({ ...options, store: day > 0 ? await storeAtMorning(day) : undefined })
  await (day > 0 ? she.tap('继续上次游戏') : startNewGame(she))
  return she
}

/** Also for `openInBrowser({ store })`. */
export function storeAtMorning(day: number): Promise<Store> {
  return storeAt(`morning-${day}`, async () => {
    const she = await morningOf(day - 1)
    await walk(she, MAIN_ROAD[day - 1] ?? [], unhurried(she))
    return she
  })
}

/** Where many tests begin: whoever asks goes on from the end of this way. The place's name is that of its store. */
export function endOf(place: string, begin: () => Promise<Player>, steps: readonly Step[]) {
  async function walkThere() {
    const she = await begin()
    await walk(she, steps)
    return she
  }
  return async (change?: (game: GameState) => unknown): Promise<Player> => {
    const she = await openGame({ store: await storeAt(place, walkThere) })
    await she.tap('继续上次游戏')
    if (change) await continueWith(she, change)
    return she
  }
}

/** Test files run side by side. The first that needs the place walks there, and the others wait for its store. */
async function storeAt(place: string, walkThere: () => Promise<Player>): Promise<Store> {
  const file = join(gameFolder(), `../${place}.json`)
  const unfinished = `${file}.unfinished`
  while (!existsSync(file)) {
    if (!claim(unfinished)) {
      await sleep(100)
      continue
    }
    try {
      const she = await walkThere()
      await she.reload()
      writeFileSync(unfinished, JSON.stringify([...she.store]))
      renameSync(unfinished, file)
      await she.close()
    } catch (error) {
      rmSync(unfinished, { force: true })
      throw error
    }
  }
  return new Map(JSON.parse(readFileSync(file, 'utf8')))
}

function claim(file: string): boolean {
  try {
    writeFileSync(file, '', { flag: 'wx' })
    return true
  } catch {
    return false
  }
}

/** A game played to the end of the epilogue, with every checkpoint and mark of its way. */
export const storeAtTheEnd = () => storeAtMorning(MAIN_ROAD.length)
