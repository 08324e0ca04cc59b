import { expect, test } from 'vitest'
import { ENDING_IDS } from '../../src/story/endings/table.script'
import { continueWith, goHome, startNewGame } from '../her-game'
import { morningOf } from '../main-road'
import { openGame, type Player } from '../player'
import { walk } from '../walk'

const LEDGER = 'nerrowin-v1-orbelle-achievements-v1'

async function earned(she: Player) {
  await she.reload()
  return Object.keys(JSON.parse(she.store.get(LEDGER) ?? '{}').earned ?? {}).map((id) => Number(id.slice(11)))
}

const withEndings = (count: number) =>
  new Map([
    [
      'nerrowin-v1-ending-gallery',
      JSON.stringify(Object.fromEntries(ENDING_IDS.slice(0, count).map((id) => [id, {}]))),
    ],
  ])

test.each([
  [17, [9]],
  [22, [8, 9, 10, 12]],
  [23, [8, 9, 10, 11, 12, 13, 15]],
])('the first %i endings earn %j', async (count, ids) => {
  const she = await openGame({ store: withEndings(count) })
  await startNewGame(she)
  expect(await earned(she)).toEqual(ids)
})

test('the wallet that the school has emptied earns nothing; a meal counts only when it does her good', async () => {
  const she = await morningOf(1)
  const eatAt = async (health: number) => {
    await continueWith(she, ({ game, story }) => {
      Object.assign(game, { health, inventory: [{ id: 'bread', name: '面包', quantity: 1 }] })
      Object.assign(story.firstMorning ?? {}, { phase: 'done' })
    })
    await goHome(she)
    await walk(she, ['健康', '使用面包', '确认'])
    const ids = await earned(she)
    await she.tap('继续上次游戏')
    return ids
  }
  expect(await eatAt(100)).toEqual([3])
  expect(await eatAt(95)).toEqual([3, 4])
})

test('what another tab has earned stays earned', async () => {
  const she = await openGame({ store: withEndings(17) })
  she.store.set(LEDGER, '{"earned":{"achievement5":true},"moments":{}}')
  await she.inPage((page, key) => page.dispatchEvent(Object.assign(new page.Event('storage'), { key })), LEDGER)
  await startNewGame(she)
  expect(await earned(she)).toEqual([5, 9])
})

test('a host that is not ready or throws is told later, once, and again when it asks', async () => {
  const she = await openGame({ store: withEndings(17) })
  const hostThat = (mood: string) =>
    she.inPage((window, mood) => {
      window.DesktopAchievements = {
        isReady: () => mood !== 'sleeps',
        reportAchievements(list) {
          if (mood === 'throws') throw new Error('no')
          window.document.title += list
          window.dispatchEvent(new window.Event('orbelle-achievements-sync'))
        },
      }
      window.document.title = ''
    }, mood)
  const heard = () => she.inPage(({ document }) => document.title)
  await hostThat('sleeps')
  await startNewGame(she)
  expect(await heard()).toBe('')
  await hostThat('throws')
  await she.wait(3000)
  await hostThat('listens')
  await she.tap('你看到校园墙上的东西没？')
  await she.wait(3000)
  expect(await heard()).toBe('["achievement9"]')
  await she.inPage((window) => window.dispatchEvent(new window.Event('online')))
  expect(await heard()).toBe('["achievement9"]["achievement9"]')
})
