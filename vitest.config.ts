import { defineConfig } from 'vitest/config'
import { LongWalksFirst } from './test/order.ts'

export default defineConfig({
  test: {
    include: ['test/**/*.test.{ts,tsx}'],
    globalSetup: 'test/player/build.ts',
    setupFiles: 'test/player/tidy.ts',
    sequence: { sequencer: LongWalksFirst },
    // A worker keeps its process from one file to the next; the modules are put back in test/player/tidy.ts.
    isolate: false,
    maxWorkers: '100%',
    // Every reload leaves a whole page behind, and more room lets it be cleared away at less cost.
    execArgv: ['--max-semi-space-size=128'],
    // The first test that needs a late morning walks all the days before it.
    testTimeout: 240_000,
    hookTimeout: 240_000,
  },
})
