/** How each figure is taken. Every measure begins on the title menu, with a played game in the store. */
import { setTimeout as rest } from 'node:timers/promises'
import { expect } from 'vitest'
import { filesIn, megabytesOf } from '../test/files'
import { goHome, stateOf } from '../test/her-game'
import type { Store } from '../test/player'
import { TO_THE_LAST_EVENING } from './games'
import {
  CALM_MS,
  drag,
  longestTask,
  longestTaskSinceTheFirstPaint,
  median,
  metricsOf,
  type Phone,
  type Point,
  pointOn,
  timeTap,
} from './watches'

const LONGEST_CHAT = /^女生B栋临时互助群/
/** Its tile, and not one of its banners. */
const MESSENGER = /^讯息(，|$)/
const WALL = /^校园墙/
const APPS = [MESSENGER, /^校园通/, WALL, /^设置/, /^日历/]
const WIDEST_TAB = '第四日'
/** A tab and a card on it: a chat, a scene, and the last choice of the game. */
const JUMPS = [TO_THE_LAST_EVENING, ['第五日', '回应林晴的询问'], ['第五日', '林晴表达自己的喜悦']] as const

/** For as long as a person looks at the title menu. */
const LOOKS_AT_THE_MENU_MS = 2000

/** Until its first save is over. */
async function continueGame(she: Phone) {
  await rest(LOOKS_AT_THE_MENU_MS)
  await she.tap('继续上次游戏')
  await rest(1500)
}

async function continueAtHome(she: Phone) {
  await continueGame(she)
  await goHome(she)
}

async function continueInLongestChat(she: Phone) {
  await continueGame(she)
  await she.inPage(({ bench }) => bench.openLongestChat())
}

async function timeTapAndGoBack(she: Phone, name: string | RegExp): Promise<number> {
  const time = await timeTap(she, name)
  await she.press('Escape')
  return time
}

/** The phone stays invisible until the menu is ready, so the first content that is painted is the menu. */
export const titleMenu = (she: Phone) =>
  median(5, async () => {
    await she.reload()
    const paint = await she.tab.waitForFunction(
      () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
    )
    return Number(await paint.jsonValue())
  })

/** From the moment at which she sees it. */
export async function underTheMenu(she: Phone) {
  await rest(LOOKS_AT_THE_MENU_MS)
  return she.tab.evaluate(longestTaskSinceTheFirstPaint)
}

export async function continuing(she: Phone) {
  await rest(LOOKS_AT_THE_MENU_MS)
  return timeTap(she, '继续上次游戏', 'pictures')
}

export const jumps = JUMPS.map(([tab, card]) => async (she: Phone) => {
  await rest(LOOKS_AT_THE_MENU_MS)
  await she.tap('再一次抉择')
  await she.tap(tab)
  await she.tap(card)
  return timeTap(she, '确认返回', 'pictures')
})

export async function messenger(she: Phone) {
  await continueGame(she)
  return timeTap(she, MESSENGER, 'pictures')
}

export async function helpGroup(she: Phone) {
  await continueGame(she)
  await she.tap(MESSENGER)
  await rest(CALM_MS)
  return timeTap(she, LONGEST_CHAT, 'pictures')
}

export async function wall(she: Phone) {
  await continueGame(she)
  return timeTap(she, WALL, 'pictures')
}

const timeLine = (she: Phone) => she.tab.evaluate(() => window.bench.line())

export async function scriptedLine(she: Phone) {
  await continueInLongestChat(she)
  return median(21, () => timeLine(she))
}

/** In the game a save follows others of its own kind. Right after a plain one it takes a third longer, so those come last. */
export async function saveAgainstPlain(she: Phone) {
  await continueInLongestChat(she)
  const save = await median(9, () => she.tab.evaluate(() => window.bench.saveAfterALine()))
  const plain = await median(9, () => she.tab.evaluate(() => window.bench.plainSave()))
  return (save / plain) * 100
}

const timeCheckpoint = (she: Phone) => she.tab.evaluate(() => window.bench.checkpoint())

export async function checkpoint(she: Phone) {
  await continueGame(she)
  return median(9, () => timeCheckpoint(she))
}

export async function firstCheckpoint(she: Phone) {
  await continueGame(she)
  return timeCheckpoint(she)
}

export async function tap(she: Phone) {
  await continueAtHome(she)
  const times: number[] = []
  for (const app of APPS) times.push(await median(5, () => timeTapAndGoBack(she, app)))
  return Math.max(...times)
}

/** No chat of the main road gets so long, so the longest is filled up. */
export async function longChat(she: Phone) {
  await continueAtHome(she)
  await she.inPage(({ bench }) => bench.fillLongestChat(1000))
  await she.tap(MESSENGER)
  return median(7, () => timeTapAndGoBack(she, LONGEST_CHAT))
}

export async function climbingLikes(she: Phone) {
  await continueAtHome(she)
  await she.tap(WALL)
  await rest(3000)
  return median(9, () => longestTask(she, () => she.tab.evaluate(() => window.bench.letLikesClimb())))
}

export async function widestTab(she: Phone) {
  await rest(LOOKS_AT_THE_MENU_MS)
  await she.tap('再一次抉择')
  return timeTap(she, WIDEST_TAB)
}

export async function draggingTheMap(she: Phone) {
  await she.tap('再一次抉择')
  await she.tap(WIDEST_TAB)
  const [from, to] = [await pointOn(she, '.viewport', 0.95), await pointOn(she, '.viewport', 0.05)]
  const before = await pointOn(she, '.canvas')
  const longest = await median(5, () => longestTask(she, () => drag(she, from, to)))
  expect((await pointOn(she, '.canvas')).x).toBeLessThan(before.x - 1000)
  return longest
}

const voteBoardOf = async (she: Phone) => (await stateOf(she)).story.dayFourVoteReasoning

export async function draggingACard(she: Phone) {
  await continueGame(she)
  const longest = await median(5, async () => {
    const [from, to] = [await pointOn(she, '.member:enabled'), await pointOn(she, '[data-zone="support"]')]
    return longestTask(she, () => drag(she, from, to))
  })
  expect((await voteBoardOf(she))?.support).toHaveLength(5)
  return longest
}

export async function draggingASlider(she: Phone) {
  await continueGame(she)
  const ends = [await pointOn(she, '.slider', 0.98), await pointOn(she, '.slider', 0.02)] as [Point, Point]
  const longest = await median(5, () => longestTask(she, () => drag(she, ...(ends.reverse() as typeof ends))))
  expect((await voteBoardOf(she))?.slider).toBeGreaterThan(5)
  return longest
}

export async function idle(she: Phone) {
  await continueAtHome(she)
  await she.tap(MESSENGER)
  await she.tap(LONGEST_CHAT)
  const { read } = await metricsOf(she)
  return median(3, async () => {
    const [busy, start] = [await read('TaskDuration'), await read('Timestamp')]
    await rest(3000)
    return (((await read('TaskDuration')) - busy) / ((await read('Timestamp')) - start)) * 100
  })
}

/** The growth of the script's heap, after a first line has loaded whatever is loaded only once. */
export async function memory(she: Phone) {
  const { read, collectGarbage } = await metricsOf(she)
  async function heapAfter(lines: number) {
    await continueInLongestChat(she)
    await she.inPage(async ({ bench }, lines) => {
      for (let line = 0; line < lines; line++) await bench.line()
      bench.returnToTitle()
    }, lines)
    await rest(1000)
    await collectGarbage()
    return read('JSHeapUsedSize')
  }
  const before = await heapAfter(1)
  return ((await heapAfter(1000)) - before) / 1e6
}

/** The browser counts the keys too. */
export const thousands = (store: Store) => [...store].flat().join('').length / 1000

export const size = (folder: string) => megabytesOf(filesIn(folder).filter((file) => !file.endsWith('.map')))
