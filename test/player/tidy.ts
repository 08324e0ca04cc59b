/** After each test: fails it for any error on a player's page, and closes the pages that it opened. */
import { afterAll, beforeEach, expect, vi } from 'vitest'
import { players } from '../player'
import { closeChromium } from './chromium'

beforeEach(() => {
  const openBefore = new Set(players)
  return async () => {
    const errors = [...players].flatMap((she) => she.errors.splice(0))
    await Promise.all([...players].filter((she) => !openBefore.has(she)).map((she) => she.close()))
    expect(errors, 'errors on the page').toEqual([])
  }
})

afterAll(closeChromium)

// One process runs many files, and each begins with modules that no other has touched.
afterAll(() => void vi.resetModules())
