import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['test/**/*.test.{ts,tsx}'],
    globalSetup: 'test/player/build.ts',
    setupFiles: 'test/player/tidy.ts',
    testTimeout: 30_000,
    hookTimeout: 30_000,
  },
})
