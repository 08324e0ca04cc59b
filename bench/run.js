/** The bench plays with the tests' player, so it runs as they do. `npm run bench -- wall` takes only the rows with that word. */
import { startVitest } from 'vitest/node'

await startVitest('test', [], {
  watch: false,
  include: ['bench/budgets.ts'],
  testNamePattern: process.argv[2],
  reporters: ['minimal'],
  disableConsoleIntercept: true,
})
