import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['test/**/*.test.{ts,tsx}'],
    globalSetup: 'test/player/build.ts',
    setupFiles: 'test/player/tidy.ts',
    // The first test that needs a late morning walks all the days before it.
    testTimeout: 240_000,
    hookTimeout: 240_000,
  },
})
