/** Everything can be had by taps alone. These tests are one player's life: they share her store, and run in order. */
import { beforeAll, expect, test } from 'vitest'
import { ENDING_IDS, ENDINGS } from '../../src/story/endings/table.script'
import { storeAtTheEnd } from '../main-road'
import { openGame, type Store } from '../player'
import { walk } from '../walk'
import { go } from './every-way'
import { FINISHES, WAYS } from './ways-to-endings'

/**
 * Counted in characters, like the length below, so the limit that is tested is 2,600,000.
 */
const STORE_HOLDS = 5_200_000

let store: Store

// Runs once. Each later test opens a game on this same store and leaves its traces there.
beforeAll(async () => {
  store = await storeAtTheEnd()
})

test.each(WAYS)('from $from.1 to $to', async (way) => {
  // A way may also lead to a finish that is no ending. Then nothing is found here, and only the
  // words of the last page are checked.
  const ending = ENDING_IDS.find((id) => id === way.to)
  const lastPage = await go(await openGame({ store }), way)
  expect(lastPage).toContain(way.to)
  if (ending) expect(lastPage).toContain(ENDINGS[ending].name)
})

// Counts on the ways above having been walked, so it can't pass when run alone.
test('all endings stand in her gallery, and all finishes on her map', async () => {
  const she = await openGame({ store })
  await she.tap('结局图鉴')
  expect(await she.text()).toContain('已收集 24 / 24')
  await walk(she, ['返回游戏主页', '再一次抉择', '第五日'])
  for (const finish of FINISHES) expect(await she.text()).toContain(`番外完 · ${finish}`)
})

test('a host is told of all fifteen achievements', async () => {
  const reports: string[] = []
  const host = { isReady: () => true, reportAchievements: (list: string) => void reports.push(list) }
  await openGame({ store, prepare: (window) => Object.assign(window, { DesktopAchievements: host }) })
  // One report is expected, with the whole list in it, from achievement1 to achievement15.
  expect(reports.map((list) => JSON.parse(list))).toEqual([Array.from({ length: 15 }, (_, n) => `achievement${n + 1}`)])
})

test('all of it leaves half of the browser’s store free', () => {
  // Spreading the store gives pairs, so the keys are counted along with the values.
  expect([...store].flat().join('').length).toBeLessThan(STORE_HOLDS / 2)
})
