import { defineConfig } from 'vitest/config'
import everyDay from '../../../vitest.config.ts'

export default defineConfig({
  test: {
    ...everyDay.test,
    include: ['test/whole-game/options/*.explore.ts', 'test/**/*.test.ts'],
    // Of the other tests only those in which she reloads, here at every line.
    testNamePattern: /every option|reload/,
    env: { RELOADS: 'line' },
    maxWorkers: 3,
    testTimeout: 3_600_000,
  },
})
