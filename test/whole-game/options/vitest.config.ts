import { defineConfig } from 'vitest/config'
import everyDay from '../../../vitest.config.ts'

export default defineConfig({
  test: { ...everyDay.test, include: ['test/whole-game/options/*.explore.ts'], maxWorkers: 3, testTimeout: 3_600_000 },
})
